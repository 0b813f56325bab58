/*
 * Picks a craft's title or experience out of a level's row, and sorts gatherable things into kinds
 * of map point. The header only declares eMapPoint_MatchType, so its enumerators come from
 * MapPointTables.h here.
 */
#include "Brisol/tables/LiveSkillTables.h"

#include "Brisol/tables/MapPointTables.h"
#include "PellorEngine/ListCell.h"

const std::string& CLiveSkillExp_wqPair::GetLiveSkillTitle(eLiveSkill_wq_Type type) const {
    // The method returns a reference, so the empty title must outlive the call; hence the static.
    static const std::string s_none;
    switch (type) {
        case eLiveSkill_wq_Type::eType_WaKuang:
            return m_strKuangTitle;
        case eLiveSkill_wq_Type::eType_CaiJi:
            return m_strCaiJiTitle;
        case eLiveSkill_wq_Type::eType_LianDan:
            return m_strLianDanTitle;
        case eLiveSkill_wq_Type::eType_ZhuZao:
            return m_strZhuZaoTitle;
        default:
            return s_none;
    }
}

std::int64_t CLiveSkillExp_wqPair::GetLiveSkillExp(eLiveSkill_wq_Type type) const {
    switch (type) {
        case eLiveSkill_wq_Type::eType_WaKuang:
            return m_lKuangExp;
        case eLiveSkill_wq_Type::eType_CaiJi:
            return m_lCaiJiExp;
        case eLiveSkill_wq_Type::eType_LianDan:
            return m_lLianDanExp;
        case eLiveSkill_wq_Type::eType_ZhuZao:
            return m_lZhuZaoExp;
        // eType_None, eType_Max and other values need no experience, just as they have no title.
        default:
            return 0;
    }
}

eMapPoint_MatchType CCollectRes_wqTable::GetPointType(std::int32_t nID) const {
    using enum eMapPoint_MatchType;
    const CCollectRes_wqPair* row = Find(nID);
    // An unknown id is taken for an item lying there, not for an error.
    if (!row) return eMatchType_Material;
    const eCollectRes_wq_MatType type = GetMatType(row->m_strMatType);
    // Ore is mined and jars are opened like treasure boxes. The rest, herbs as well as an empty
    // type, falls through to gathering.
    return type == eCollectRes_wq_MatType::eMatType_KuangShi   ? eMatctType_WaKuang
           : type == eCollectRes_wq_MatType::eMatType_PingGuan ? eMatchType_TreasureBox
                                                               : eMatctType_CaiJi;
}

void CCollectRes_wqTable::LoadPair(CCollectRes_wqPair& row) {
    // Only the shown items are split into a list; m_strDropIDs stays text.
    if (!ListDistinct(row.m_strShowIDs, row.m_lstShowItemIDs)) LogBadCell(row.m_strShowIDs);
}

template TableEntry TableOf<CLiveSkill_wqTable>(std::uint32_t);
template TableEntry TableOf<CLiveSkillExp_wqTable>(std::uint32_t);
template TableEntry TableOf<CCollectRes_wqTable>(std::uint32_t);
