#include "Brisol/tables/LiveSkillTables.h"

#include "PellorEngine/ListCell.h"

const std::string& CLiveSkillExp_wqPair::GetLiveSkillTitle(eLiveSkill_wq_Type type) const {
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
        default:
            return 0;
    }
}

void CCollectRes_wqTable::LoadPair(CCollectRes_wqPair& row) {
    if (!ListDistinct(row.m_strShowIDs, row.m_lstShowItemIDs)) LogBadCell(row.m_strShowIDs);
}

template TableEntry TableOf<CLiveSkill_wqTable>(std::uint32_t);
template TableEntry TableOf<CLiveSkillExp_wqTable>(std::uint32_t);
template TableEntry TableOf<CCollectRes_wqTable>(std::uint32_t);
