#pragma once
#include "PellorEngine/Table.h"

struct CcreaturesoundPair {
    std::int32_t m_nid = 0;          // an eSound_Type
    std::int32_t m_ntype = 0;        // a SoundGroup
    std::int32_t m_nResourceID = 0;  // -1: none
    std::string m_strdescribe;
    std::int32_t m_nskinResID = 0;  // of the alternate presentation; 0: the same
};

/// The sounds that the game plays by name.
class CcreaturesoundTable : public Table<CcreaturesoundTable, CcreaturesoundPair> {
public:
    static constexpr std::string_view kTable = "creaturesound";
    static inline const Column<CcreaturesoundPair> kColumns[] = {
        &CcreaturesoundPair::m_nid,         &CcreaturesoundPair::m_ntype,
        &CcreaturesoundPair::m_nResourceID, &CcreaturesoundPair::m_strdescribe,
        &CcreaturesoundPair::m_nskinResID,
    };

    const CcreaturesoundPair* GetcreaturesoundPair(std::int32_t nID) const { return Find(nID); }
};
