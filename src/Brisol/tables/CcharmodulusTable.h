/*
 * Holds three fight modifiers for each profession and finds them by the profession's number.
 */
#pragma once
#include "PellorEngine/Table.h"

struct CcharmodulusPair {
    // Used as the key unchanged, unlike CUpBaseAttrPair::m_nPreIndex, which is one higher than the
    // profession.
    std::int32_t m_nProIndex = 0;  // the profession
    std::int32_t m_nCriticalMod1 = 0;
    std::int32_t m_nCriticalMod2 = 0;
    std::int32_t m_nCounterMod = 0;
};

/// What the formulas of a fight take from the fighter's profession.
class CcharmodulusTable : public Table<CcharmodulusTable, CcharmodulusPair> {
public:
    static constexpr std::string_view kTable = "charmodulus";
    // Keep the key first and the modifiers in file order.
    static inline const Column<CcharmodulusPair> kColumns[] = {
        &CcharmodulusPair::m_nProIndex,
        &CcharmodulusPair::m_nCriticalMod1,
        &CcharmodulusPair::m_nCriticalMod2,
        &CcharmodulusPair::m_nCounterMod,
    };

    const CcharmodulusPair* GetCharModulusByID(std::int32_t nID) const { return Find(nID); }
};
