#pragma once
#include "PellorEngine/Settings.h"
#include "platform/Math.h"

/// How a recast star level looks.
struct S_ProStarData {
    std::int32_t nStarLevel = 0;
    Color dwColorInfo{0, 0, 0, 0};
    std::string wstrText;
};

struct S_WingsDate {
    std::uint16_t usWingsID1 = 0;
    std::uint16_t usWingsID2 = 0;
    std::uint16_t usWingsID3 = 0;
    std::int32_t nIndex = 0;
};

/// The effect on icons of a quality; level 0 for a quality that the settings don't name.
struct S_QualityEff {
    std::uint16_t usQualityLev = 0;
    std::string wstrText;  // resource; empty for none
};

/// A reward for activity points and the task counter that notes it.
struct SLivenessReward {
    std::int16_t stValue = 0;
    std::uint16_t ustItemID = 0;
    std::int32_t nTaskID = 0;
};

/// How often a team may enter its dungeon.
struct TeamEctypeEnterInfo {
    std::int32_t m_nFreeCount = 0;
    std::int32_t m_nFreeCountTaskID = -1;
    std::int32_t m_nVIPCountTaskID = -1;
    std::uint16_t m_ustBuyGold = 5;
    DictionaryView<std::uint16_t, std::uint16_t> m_mapVIPEnterCount;  // that can be bought, by VIP level
    static const Attributes<TeamEctypeEnterInfo> kAttributes;

    std::int32_t GetCanEnterCount(std::uint16_t ustVipLevel) const {
        return m_nFreeCount + m_mapVIPEnterCount.Get(ustVipLevel);
    }
};

/// Settings of maps, and of features that open at a level.
class CMap_Config : public Settings<CMap_Config> {
public:
    static constexpr std::string_view kFile = "map.xml";
    static const Sections<CMap_Config> kSections;

    bool m_bUseOneObject = true;  // one character for each account
    bool m_bCanDelChar = false;

    std::int32_t m_nBattleMapID = 0;  // the battlefield
    std::int32_t m_nYaDianNaMapID = 0;
    std::vector<std::int32_t> m_mapMapScriptFile;           // maps whose monsters follow the player's level
    std::vector<std::int32_t> m_mapMapScriptFileMonsterID;  // except these
    TeamEctypeEnterInfo m_TeamEctypeEnterInfo;

    DictionaryView<std::int32_t, S_QualityEff> m_mapQualityEff;
    bool m_bRecastingLockMuch = false;
    DictionaryView<std::int32_t, S_ProStarData> m_mapProStarLevel;
    std::array<std::uint8_t, 8> m_bEquipParts{};  // the old id of each part of the equipment
    std::vector<SLivenessReward> m_vecLivenessReward;

    std::int32_t m_nWingsOpenLevel = 0;
    std::int32_t m_nWingsTrainOpenLevel = 0;
    std::uint16_t m_nWingsStartID = 0;
    DictionaryView<std::int32_t, S_WingsDate> m_mapWingsInfo;

    // Of mounts; no element gives them.
    std::uint16_t m_nDromeItemID = 0;
    std::int32_t m_nDromeMoney = 0;
    std::int32_t m_nDromeTime = 0;
    std::int32_t m_nOnceCount = 0;

    std::int32_t m_nSortShowNum = 0;
    std::int32_t m_nSortOpenLevel = 0;
    std::int32_t m_nRegisterQuestID = 0;
    std::int32_t m_nRegisterOpenLevel = 0;
    std::int32_t m_nPandoricaOpenLevel = 0;
    std::int32_t m_nActypeOpenLevel = 0;
    std::int32_t m_nArenaOpenLevel = 0;
    std::vector<std::string> m_lstDescription;
    std::vector<std::string> m_lstNotice;

    S_QualityEff GetQualityEffbyLev(std::int32_t nLevel) const { return m_mapQualityEff.Get(nLevel); }
    bool IsMapScriptFile(std::int32_t nMapID) const;
    bool IsMapScriptFileMonsterID(std::int32_t nMonsterID) const;
    S_ProStarData GetRecastingProStarData(std::int32_t nLevel) const { return m_mapProStarLevel.Get(nLevel); }
    S_WingsDate GetSpecifiedLevelWingsData(std::int32_t nLevel) const { return m_mapWingsInfo.Get(nLevel); }
    /// The wings that one of the ids belongs to, or zeros.
    S_WingsDate GetWingsIdData(std::uint16_t id) const;
    /// The part of the equipment with an old id; 255 for none.
    std::uint8_t GetNewParts(std::int32_t oldID) const;
};
