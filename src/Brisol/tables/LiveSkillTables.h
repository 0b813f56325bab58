/*
 * Holds the rows of three tables: the crafts, the levels of the crafts, and what can be gathered.
 * A caller finds a row by its id or level and then asks it, or the table, for what depends on a
 * type. Types are kept as text in the rows, and static helpers turn that text into an enum value
 * when it is needed.
 */
#pragma once
#include "PellorEngine/Table.h"

// An enum with a fixed underlying type can be returned by value from this declaration alone, which
// spares an include. The type here must match the one in the full definition.
enum class eMapPoint_MatchType : std::int32_t;

/// The crafts: mining, gathering, alchemy, forging.
enum class eLiveSkill_wq_Type : std::int32_t {
    eType_None,
    eType_WaKuang,
    eType_CaiJi,
    eType_LianDan,
    eType_ZhuZao,
    // One past the last craft, so 5, the same as the number of texts below.
    eType_Max,
};
// Keep in the order of the enumerators: "LianDan" is at place 3, and eType_LianDan is 3. A new
// craft needs an entry in both.
inline constexpr EnumText kLiveSkill_wq_Type[] = {{""}, {"WaKuang"}, {"CaiJi"}, {"LianDan"}, {"ZhuZao"}};

struct CLiveSkill_wqPair {
    std::int32_t m_nID = 0;
    std::string m_strName;
    std::string m_strIconFile;
    std::string m_strType;  // a name of eLiveSkill_wq_Type
    std::int32_t m_nMaxLevel = 0;
    std::string m_strTitle;
    std::string m_strDesc;
};

class CLiveSkill_wqTable : public Table<CLiveSkill_wqTable, CLiveSkill_wqPair> {
public:
    static constexpr std::string_view kTable = "LiveSkill_wq";
    static inline const Column<CLiveSkill_wqPair> kColumns[] = {
        &CLiveSkill_wqPair::m_nID,         &CLiveSkill_wqPair::m_strName,
        &CLiveSkill_wqPair::m_strIconFile, {&CLiveSkill_wqPair::m_strType, kLiveSkill_wq_Type},
        &CLiveSkill_wqPair::m_nMaxLevel,   &CLiveSkill_wqPair::m_strTitle,
        &CLiveSkill_wqPair::m_strDesc,
    };

    const CLiveSkill_wqPair* GetLiveSkill_wqPair(std::int32_t nID) const { return Find(nID); }
    // Static, so that a cell's text can be turned into a type without a table at hand.
    static eLiveSkill_wq_Type GetType(std::string_view str) {
        return EnumValue<eLiveSkill_wq_Type>(kLiveSkill_wq_Type, str);
    }
};

/// A level of the crafts: the rank title and the experience that each needs.
struct CLiveSkillExp_wqPair {
    // The key by which GetLiveSkillExp_wqPair finds the row.
    std::int32_t m_nLevel = 0;
    std::string m_strKuangTitle;
    std::int64_t m_lKuangExp = 0;
    std::string m_strCaiJiTitle;
    std::int64_t m_lCaiJiExp = 0;
    std::string m_strLianDanTitle;
    std::int64_t m_lLianDanExp = 0;
    std::string m_strZhuZaoTitle;
    std::int64_t m_lZhuZaoExp = 0;

    // The reference is to a member of this row, or to a shared empty string for a type that is no
    // craft; don't keep it longer than the row.
    const std::string& GetLiveSkillTitle(eLiveSkill_wq_Type type) const;
    std::int64_t GetLiveSkillExp(eLiveSkill_wq_Type type) const;
};

// One row serves all four crafts at a level, so a lookup takes two steps: the row by level, then
// the title or experience by craft.
class CLiveSkillExp_wqTable : public Table<CLiveSkillExp_wqTable, CLiveSkillExp_wqPair> {
public:
    static constexpr std::string_view kTable = "LiveSkillExp_wq";
    static inline const Column<CLiveSkillExp_wqPair> kColumns[] = {
        &CLiveSkillExp_wqPair::m_nLevel,      &CLiveSkillExp_wqPair::m_strKuangTitle,
        &CLiveSkillExp_wqPair::m_lKuangExp,   &CLiveSkillExp_wqPair::m_strCaiJiTitle,
        &CLiveSkillExp_wqPair::m_lCaiJiExp,   &CLiveSkillExp_wqPair::m_strLianDanTitle,
        &CLiveSkillExp_wqPair::m_lLianDanExp, &CLiveSkillExp_wqPair::m_strZhuZaoTitle,
        &CLiveSkillExp_wqPair::m_lZhuZaoExp,
    };

    const CLiveSkillExp_wqPair* GetLiveSkillExp_wqPair(std::int32_t nLevel) const { return Find(nLevel); }
};

/// Ore, herbs and jars.
enum class eCollectRes_wq_MatType : std::int32_t {
    eMatType_None,
    eMatType_KuangShi,
    eMatType_CaoYao,
    eMatType_PingGuan,
    eMatType_Max,
};
// Same order as the enumerators, with the empty text for eMatType_None at place 0.
inline constexpr EnumText kCollectRes_wq_MatType[] = {{""}, {"KuangShi"}, {"CaoYao"}, {"PingGuan"}};

struct CCollectRes_wqPair {
    std::int32_t m_nID = 0;
    std::string m_strName;
    std::string m_strDesc;     // for a jar: the text of the result
    std::string m_strMatType;  // a name of eCollectRes_wq_MatType
    std::string m_strDropIDs;
    std::string m_strShowIDs;  // items that it may give
    std::int32_t m_nNeedItem = 0;
    std::int32_t m_nNeedJinglI = 0;
    std::int32_t m_nLevel = 0;  // of the craft
    std::int32_t m_nAddExp = 0;
    std::int32_t m_nCollectTime = 0;  // seconds
    std::int32_t m_nMinNum = 0;
    std::int32_t m_nMaxNum = 0;
    std::int32_t m_nResID = 0;  // of the model
    // Has no column of its own: LoadPair makes it from m_strShowIDs, leaving out repeats.
    std::vector<std::uint16_t> m_lstShowItemIDs;
};

/// What can be gathered on maps.
class CCollectRes_wqTable : public Table<CCollectRes_wqTable, CCollectRes_wqPair> {
public:
    static constexpr std::string_view kTable = "CollectRes_wq";
    // The text type is paired with its list of names, the same list that GetMatType uses, so the
    // two can't drift apart.
    static inline const Column<CCollectRes_wqPair> kColumns[] = {
        &CCollectRes_wqPair::m_nID,          &CCollectRes_wqPair::m_strName,
        &CCollectRes_wqPair::m_strDesc,      {&CCollectRes_wqPair::m_strMatType, kCollectRes_wq_MatType},
        &CCollectRes_wqPair::m_strDropIDs,   &CCollectRes_wqPair::m_strShowIDs,
        &CCollectRes_wqPair::m_nNeedItem,    &CCollectRes_wqPair::m_nNeedJinglI,
        &CCollectRes_wqPair::m_nLevel,       &CCollectRes_wqPair::m_nAddExp,
        &CCollectRes_wqPair::m_nCollectTime, &CCollectRes_wqPair::m_nMinNum,
        &CCollectRes_wqPair::m_nMaxNum,      &CCollectRes_wqPair::m_nResID,
    };

    const CCollectRes_wqPair* GetCollectRes_wqPair(std::int32_t nID) const { return Find(nID); }
    static eCollectRes_wq_MatType GetMatType(std::string_view str) {
        return EnumValue<eCollectRes_wq_MatType>(kCollectRes_wq_MatType, str);
    }
    /// As what it stands in the wild. What can't be gathered is an item that lies there.
    eMapPoint_MatchType GetPointType(std::int32_t nID) const;

    // Must run for a row before m_lstShowItemIDs is read; until then the list is empty.
    void LoadPair(CCollectRes_wqPair& row);
};
