#pragma once
#include "PellorEngine/EffectData.h"
#include "PellorEngine/Table.h"

struct CEffectPair {
    std::uint32_t m_uEffectID = 0;
    std::uint32_t m_uResID = 0;
    std::string m_strEffectDesc;
    std::int32_t m_nLiveType = 0;  // an eEffectLiveType
    float m_fLiveTime = 0;         // seconds
    std::string m_strBindBone1;
    std::string m_strBindBone2;
    std::int32_t m_nsoundID = 0;
    std::string m_strmoodsoundid;  // sound and chance in percent
    EffectData m_data;             // the same as the effect layer takes it
};

/// The visual effects that characters, skills and drops play.
class CEffectTable : public Table<CEffectTable, CEffectPair> {
public:
    static constexpr std::string_view kTable = "Effect";
    static inline const Column<CEffectPair> kColumns[] = {
        &CEffectPair::m_uEffectID,    &CEffectPair::m_uResID,    &CEffectPair::m_strEffectDesc,
        &CEffectPair::m_nLiveType,    &CEffectPair::m_fLiveTime, &CEffectPair::m_strBindBone1,
        &CEffectPair::m_strBindBone2, &CEffectPair::m_nsoundID,  &CEffectPair::m_strmoodsoundid,
    };

    const EffectData* GetEffect(std::uint32_t uID) const;

    void LoadPair(CEffectPair& row);
};
