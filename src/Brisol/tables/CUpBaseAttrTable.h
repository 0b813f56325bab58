/*
 * Holds the starting attributes of a profession twice: as named members and as an array for access
 * by number. The columns fill the members, then LoadPair copies 32 of them into nAttr by walking
 * the same column list. The order of kColumns therefore fixes the meaning of the array's indexes
 * as well. Lookups go by the row's key or by a profession counted from 0.
 */
#pragma once
#include <array>

#include "PellorEngine/Table.h"

struct CUpBaseAttrPair {
    // The key is shifted by one: profession 0 has its row under 1, and GetBaseAttr does the shift.
    std::int32_t m_nPreIndex = 0;  // profession + 1
    std::string m_strPreName;
    std::string m_strPreNameES;
    // The first of the 32 numbers that nAttr repeats, so it is nAttr[0].
    std::int32_t m_nBiLi = 0;
    std::int32_t m_nGenGu = 0;
    std::int32_t m_nDingLi = 0;
    std::int32_t m_nDanShi = 0;
    std::int32_t m_nJiMing = 0;
    std::int32_t m_nWuXing = 0;
    std::int32_t m_nFuYuan = 0;
    std::int32_t m_nYu1 = 0;
    std::int32_t m_nYu2 = 0;
    std::int32_t m_nYu3 = 0;
    std::int32_t m_nDodgeValue = 0;
    std::int32_t m_nHitValue = 0;
    std::int32_t m_nCounterValue = 0;
    std::int32_t m_nCritValue = 0;
    std::int32_t m_nCritDefValue = 0;
    std::int32_t m_nCounterRate = 0;
    std::int32_t m_nDodgeRate = 0;
    std::int32_t m_nHitRate = 0;
    std::int32_t m_nCritRate = 0;
    std::int32_t m_nCritDefRate = 0;
    std::int32_t m_nAttSpeed = 0;
    std::int32_t m_nCritMul = 0;
    std::int32_t m_nAtt = 0;
    std::int32_t m_nDef = 0;
    std::int32_t m_nHpMax = 0;
    std::int32_t m_nMpMax = 0;
    std::int32_t m_nDamDeepen = 0;
    std::int32_t m_nDamCut = 0;
    std::int32_t m_nSuckDamRate = 0;
    std::int32_t m_nSuckDamMax = 0;
    std::int32_t m_nLearnSkillCon = 0;
    // The last of the numbers, nAttr[31]. A number added after it needs a larger array to be
    // copied too.
    std::int32_t m_nMoveRate = 0;

    // A copy made once by LoadPair; a later change to a named member doesn't reach it.
    std::array<std::int32_t, 32> nAttr{};  // the numbers above, from m_nBiLi on
};

/// What the heroes of each profession start from.
class CUpBaseAttrTable : public Table<CUpBaseAttrTable, CUpBaseAttrPair> {
public:
    static constexpr std::string_view kTable = "UpBaseAttr";
    // Three columns, the key and two names, come before the numbers. From index 3 on, the entries
    // must be std::int32_t members, since LoadPair reads them as such.
    static inline const Column<CUpBaseAttrPair> kColumns[] = {
        &CUpBaseAttrPair::m_nPreIndex,    &CUpBaseAttrPair::m_strPreName,
        &CUpBaseAttrPair::m_strPreNameES, &CUpBaseAttrPair::m_nBiLi,
        &CUpBaseAttrPair::m_nGenGu,       &CUpBaseAttrPair::m_nDingLi,
        &CUpBaseAttrPair::m_nDanShi,      &CUpBaseAttrPair::m_nJiMing,
        &CUpBaseAttrPair::m_nWuXing,      &CUpBaseAttrPair::m_nFuYuan,
        &CUpBaseAttrPair::m_nYu1,         &CUpBaseAttrPair::m_nYu2,
        &CUpBaseAttrPair::m_nYu3,         &CUpBaseAttrPair::m_nDodgeValue,
        &CUpBaseAttrPair::m_nHitValue,    &CUpBaseAttrPair::m_nCounterValue,
        &CUpBaseAttrPair::m_nCritValue,   &CUpBaseAttrPair::m_nCritDefValue,
        &CUpBaseAttrPair::m_nCounterRate, &CUpBaseAttrPair::m_nDodgeRate,
        &CUpBaseAttrPair::m_nHitRate,     &CUpBaseAttrPair::m_nCritRate,
        &CUpBaseAttrPair::m_nCritDefRate, &CUpBaseAttrPair::m_nAttSpeed,
        &CUpBaseAttrPair::m_nCritMul,     &CUpBaseAttrPair::m_nAtt,
        &CUpBaseAttrPair::m_nDef,         &CUpBaseAttrPair::m_nHpMax,
        &CUpBaseAttrPair::m_nMpMax,       &CUpBaseAttrPair::m_nDamDeepen,
        &CUpBaseAttrPair::m_nDamCut,      &CUpBaseAttrPair::m_nSuckDamRate,
        &CUpBaseAttrPair::m_nSuckDamMax,  &CUpBaseAttrPair::m_nLearnSkillCon,
        &CUpBaseAttrPair::m_nMoveRate,
    };

    // Takes the key as the file has it, not the profession.
    const CUpBaseAttrPair* GetUpBaseAttrPair(std::int32_t nID) const { return Find(nID); }
    /// The row of a profession, from 0.
    const CUpBaseAttrPair* GetBaseAttr(std::int16_t sProfession) const { return Find(sProfession + 1); }

    void LoadPair(CUpBaseAttrPair& row) {
        // Skips the three leading columns: i = 0 reads kColumns[3], m_nBiLi; i = 22 reads
        // kColumns[25], m_nAtt; i = 31 reads kColumns[34], m_nMoveRate, the last entry.
        for (std::size_t i = 0; i < row.nAttr.size(); ++i)
            row.nAttr[i] = kColumns[i + 3].member.template In<std::int32_t>(&row);
    }
};
