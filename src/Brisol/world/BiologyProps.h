#pragma once
#include <cstdint>
#include <map>

class CBiology;
struct SCharAttrChangeUnionData;

// What the new value of an attribute does to a creature, by its BiologyPropID. What isn't there changes
// nothing that one sees here. The local player's own are those of its record, see LocalPlayer::ApplyAttrs.

using ChangeAttr = void (*)(CBiology& obj, const SCharAttrChangeUnionData& newValue);
using ChangeAttrs = std::map<std::uint16_t, ChangeAttr>;

struct CPlayerProp {
    static const ChangeAttrs& Routines();
};
struct CMonsterProp {
    static const ChangeAttrs& Routines();
};
struct CPetProp {
    static const ChangeAttrs& Routines();
};
