/*
 * Copies each effect row into its own EffectData as it loads, which GetEffect then hands out by
 * id.
 */
#include "Brisol/tables/CEffectTable.h"

const EffectData* CEffectTable::GetEffect(std::uint32_t uID) const {
    const CEffectPair* row = Find(static_cast<std::int32_t>(uID));
    // Points into the row, so it is valid only while the table keeps that row.
    return row ? &row->m_data : nullptr;
}

void CEffectTable::LoadPair(CEffectPair& row) {
    EffectData& data = row.m_data;
    data.nEffectID = row.m_uEffectID;
    data.nResID = row.m_uResID;
    data.strDesc = row.m_strEffectDesc;
    data.eLiveType = static_cast<eEffectLiveType>(row.m_nLiveType);
    data.fLiveTime = row.m_fLiveTime;
    data.strBindBone1 = row.m_strBindBone1;
    data.strBindBone2 = row.m_strBindBone2;
    data.uSoundID = static_cast<std::uint32_t>(row.m_nsoundID);
    // A bad cell is only logged; the fields above are filled by then.
    if (!data.AddMoodSound(row.m_strmoodsoundid)) LogBadCell(row.m_strmoodsoundid);
}

template TableEntry TableOf<CEffectTable>(std::uint32_t);
