#pragma once
#include <map>

#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

/// A meridian: what a hero needs to learn it and what it brings.
struct CHeroJingMai_wqPair {
    std::int32_t m_nID = 0;
    std::string m_strName;
    std::string m_strDesc;
    std::int32_t m_nRank = 0;       // its panel in the window, from 1 without gaps
    std::int32_t m_nNeedLevel = 0;  // of the hero
    std::string m_strNeedSkill;
    std::string m_strNeddAttribute;
    std::string m_strNeedItem;
    std::string m_strEffect0;  // when it is learned; the others at the layer of that number
    std::string m_strEffect1;
    std::string m_strEffect3;
    std::string m_strEffect5;
    std::string m_strEffect7;
    std::string m_strEffect9;

    struct SNeedSkill {
        enum class ENeedSkillType {
            eType_None,
            eType_SkillRank,  // stID is an enumTovu_XiuWei, stLevel the rank of skill needed in it
            eType_SkillID,    // stID is the skill
        };
        ENeedSkillType eNeedSkillType = ENeedSkillType::eType_None;
        std::int32_t stID = -1;
        std::int32_t stLevel = 0;
    };
    struct SNeedAttribute {
        std::int32_t stIndex = -1;  // an enumTovu_XiuWei
        std::int32_t stVar = 0;
    };
    struct SNeedItem {
        std::uint16_t stItemID = 65535;
        std::uint16_t stItemCount = 0;
    };
    SNeedSkill sNeedSkill;
    SNeedAttribute sNeddAttribute;
    SNeedItem sNeedItem;
    std::map<std::int32_t, std::vector<AttributeEffect>> m_dictExtraEffect;  // by layer, 0 is the learning
};

class CHeroJingMai_wqTable : public Table<CHeroJingMai_wqTable, CHeroJingMai_wqPair> {
public:
    static constexpr std::string_view kTable = "HeroJingMai_wq";
    static inline const Column<CHeroJingMai_wqPair> kColumns[] = {
        &CHeroJingMai_wqPair::m_nID,
        &CHeroJingMai_wqPair::m_strName,
        &CHeroJingMai_wqPair::m_strDesc,
        &CHeroJingMai_wqPair::m_nRank,
        &CHeroJingMai_wqPair::m_nNeedLevel,
        &CHeroJingMai_wqPair::m_strNeedSkill,
        &CHeroJingMai_wqPair::m_strNeddAttribute,
        &CHeroJingMai_wqPair::m_strNeedItem,
        &CHeroJingMai_wqPair::m_strEffect0,
        &CHeroJingMai_wqPair::m_strEffect1,
        &CHeroJingMai_wqPair::m_strEffect3,
        &CHeroJingMai_wqPair::m_strEffect5,
        &CHeroJingMai_wqPair::m_strEffect7,
        &CHeroJingMai_wqPair::m_strEffect9,
    };

    const CHeroJingMai_wqPair* GetHeroJingMai_wqPair(std::int32_t nID) const { return Find(nID); }
    const std::vector<const CHeroJingMai_wqPair*>& GetHeroJingMaiPairByRank(std::int32_t nRank) const {
        return m_ranks.Get(nRank);
    }
    std::int32_t GetHeroJinMaiRankCount() const { return static_cast<std::int32_t>(m_ranks.Size()); }

    void LoadPair(CHeroJingMai_wqPair& row);

private:
    RowGroups<CHeroJingMai_wqPair> m_ranks;
};

/// An acupoint: seven to a layer, ten layers to a meridian.
struct CHeroXueWei_wqPair {
    std::int32_t m_nID = 0;
    std::string m_strName;
    std::string m_strDesc;
    std::int32_t m_nJIngMainID = 0;  // of the meridian
    std::int32_t m_nRank = 0;        // layer
    std::int32_t m_nLevel = 0;       // place in the layer, from 1
    std::string m_strNeedMaterial;
    std::string m_strActiveEffect;       // of this acupoint alone
    std::string m_strTotalActiveEffect;  // of the whole meridian once it is lit
    std::uint16_t m_nItemID = 0;
    std::int32_t m_nItemCount = 0;
    AttributeEffect m_stEffect;
    std::vector<AttributeEffect> m_lstTotalEffect;
};

class CHeroXueWei_wqTable : public Table<CHeroXueWei_wqTable, CHeroXueWei_wqPair> {
public:
    static constexpr std::string_view kTable = "HeroXueWei_wq";
    static inline const Column<CHeroXueWei_wqPair> kColumns[] = {
        &CHeroXueWei_wqPair::m_nID,
        &CHeroXueWei_wqPair::m_strName,
        &CHeroXueWei_wqPair::m_strDesc,
        &CHeroXueWei_wqPair::m_nJIngMainID,
        &CHeroXueWei_wqPair::m_nRank,
        &CHeroXueWei_wqPair::m_nLevel,
        &CHeroXueWei_wqPair::m_strNeedMaterial,
        &CHeroXueWei_wqPair::m_strActiveEffect,
        &CHeroXueWei_wqPair::m_strTotalActiveEffect,
    };

    const CHeroXueWei_wqPair* GetHeroXueWei_wqPair(std::int32_t nID) const { return Find(nID); }
    /// The acupoint at that place of a meridian's layer, or none.
    const CHeroXueWei_wqPair* GetXueWei(std::int32_t nVeinID, std::int32_t nRank, std::int32_t nLevel) const;
    /// The whole layer in file order.
    std::vector<const CHeroXueWei_wqPair*> GetXueWei(std::int32_t nVeinID, std::int32_t nRank) const;

    void LoadPair(CHeroXueWei_wqPair& row);
};
