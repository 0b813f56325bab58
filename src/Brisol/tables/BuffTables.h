/*
 * Describes the rows of two tables of lasting effects, auras and altar buffs, and lists which
 * fields are read from their files. An altar buff is complete once its columns are read. An aura
 * also carries packed text, which CAurasTable::LoadPair turns into a target type and two maps of
 * attribute changes. Both tables are then searched by id.
 */
#pragma once
#include <map>

#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

enum class eAuras_CastTargetType : std::int32_t {
    eCastTargetType_None,
    eCastTargetType_casttarget_friendlive,
    eCastTargetType_Max,
};
// Entries stand at the places of the enumerators above. LoadPair compares the cell with entry 1,
// so a change of order here changes what it recognises.
inline constexpr EnumText kAuras_CastTargetType[] = {{""}, {"casttarget_friendlive"}};

/// An aura: a lasting effect of a creature on those around it, within a circle, a fan or a rectangle.
struct CAurasPair {
    std::int32_t m_nID = 0;
    std::string m_strName;
    std::string m_strNameES;
    std::string m_strDesc;
    std::string m_strDescES;
    float m_fCircleRadius = 0;  // of the circle or fan
    float m_fAngle = 0;         // of the fan
    float m_fRectWidth = 0;
    float m_fRectHeight = 0;
    float m_fCastDistance = 0;
    std::int32_t m_nEffectID = 0;  // on the owner; below 1: none
    std::int32_t m_nTargetEffectID = 0;
    std::string m_strCastTargetType;
    // LoadPair reads it into m_FightLV1 as pairs of attribute and 16-bit change, with '#' as the
    // separator.
    std::string m_strAddFightLV1;
    // Read into m_FightLV2 in the same way, but with the changes taken as double, since one of
    // them may be a fraction.
    std::string m_strAddFightLV2;
    // Stays at casttarget_max unless the cell names the one known target, so that value means that
    // no target type was recognised.
    enumCastTarget m_eCastTargetType = enumCastTarget::casttarget_max;
    std::map<std::int32_t, std::int16_t> m_FightLV1;              // changes by enumBaseAttr
    // The change of attribute 16 lies in fValue, that of any other in i64Value. Look at the key
    // before reading the union.
    std::map<std::int32_t, SCharAttrChangeUnionData> m_FightLV2;  // changes by enumFightLV2Attr
};

class CAurasTable : public Table<CAurasTable, CAurasPair> {
public:
    static constexpr std::string_view kTable = "Auras";
    // An entry names a field but no column title, so keep the order of the list in step with the
    // file. The three derived fields at the end of CAurasPair are left out on purpose: LoadPair
    // fills them.
    static inline const Column<CAurasPair> kColumns[] = {
        &CAurasPair::m_nID,
        &CAurasPair::m_strName,
        &CAurasPair::m_strNameES,
        &CAurasPair::m_strDesc,
        &CAurasPair::m_strDescES,
        &CAurasPair::m_fCircleRadius,
        &CAurasPair::m_fAngle,
        &CAurasPair::m_fRectWidth,
        &CAurasPair::m_fRectHeight,
        &CAurasPair::m_fCastDistance,
        &CAurasPair::m_nEffectID,
        &CAurasPair::m_nTargetEffectID,
        {&CAurasPair::m_strCastTargetType, kAuras_CastTargetType},
        &CAurasPair::m_strAddFightLV1,
        &CAurasPair::m_strAddFightLV2,
    };

    /// An aura is the same at every level.
    const CAurasPair* GetAuras(std::uint16_t shId, std::uint16_t /*shLevel*/) const { return Find(shId); }

    // Needs the text columns of the row to be filled already.
    void LoadPair(CAurasPair& row);
};

struct CAltarBuffPair {
    std::int32_t m_nID = 0;  // the status id
    std::string m_strName;
    std::string m_strDesc;
    std::int32_t m_nEffectID = 0;
    std::string m_strIconName;
    std::int32_t m_nQuality = 0;
    std::int32_t m_nComposition = 0;
    std::int32_t m_nClassIndex = 0;
    std::int32_t m_nBackCityClear = 0;
    std::int32_t m_nDeadClear = 0;
    std::int32_t m_nKeepTimeOfStatus = 0;  // duration
    float m_fMoveSpeed = 0;
    std::int32_t m_nFightSpeed = 0;
    float m_fExpMut = 0;
    float m_fLiLianMut = 0;
    float m_fMoneyMut = 0;
    float m_fAllAtt = 0;
    float m_fAllDef = 0;
    std::int32_t m_nHealthValue = 0;
};

/// The buffs that the main hero can receive at an altar.
class CAltarBuffTable : public Table<CAltarBuffTable, CAltarBuffPair> {
public:
    static constexpr std::string_view kTable = "AltarBuff";
    // Covers each field of CAltarBuffPair in the order of declaration. A field added there without
    // an entry here keeps its default.
    static inline const Column<CAltarBuffPair> kColumns[] = {
        &CAltarBuffPair::m_nID,
        &CAltarBuffPair::m_strName,
        &CAltarBuffPair::m_strDesc,
        &CAltarBuffPair::m_nEffectID,
        &CAltarBuffPair::m_strIconName,
        &CAltarBuffPair::m_nQuality,
        &CAltarBuffPair::m_nComposition,
        &CAltarBuffPair::m_nClassIndex,
        &CAltarBuffPair::m_nBackCityClear,
        &CAltarBuffPair::m_nDeadClear,
        &CAltarBuffPair::m_nKeepTimeOfStatus,
        &CAltarBuffPair::m_fMoveSpeed,
        &CAltarBuffPair::m_nFightSpeed,
        &CAltarBuffPair::m_fExpMut,
        &CAltarBuffPair::m_fLiLianMut,
        &CAltarBuffPair::m_fMoneyMut,
        &CAltarBuffPair::m_fAllAtt,
        &CAltarBuffPair::m_fAllDef,
        &CAltarBuffPair::m_nHealthValue,
    };

    // None for an unknown status id.
    const CAltarBuffPair* GetAltarBuffPair(std::int32_t nID) const { return Find(nID); }
};
