#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

class CHero;
class CItemEquip;
class Component;
struct SCharItem;
enum class enumTovu_Equip : std::int32_t;
enum class eString_client_EnumType : std::int32_t;

/// Which equipment of the bag suits a hero, and the requests that put it on.
class HeroEquips {
public:
    static constexpr std::size_t kParts = 6;
    using Set = std::array<std::int64_t, kParts>;  // unique ids by part, 0 for none

    /// The most powerful first; equals keep their order.
    static void SortHeroEquipsByPower(std::vector<const SCharItem*>& items);
    /// The pieces for a part that the hero can wear now, the best first.
    static std::vector<const SCharItem*> FilterHeroEquips(const CHero& hero, enumTovu_Equip ePart);
    /// The same, and after them those that the hero's sect wears but the hero can't yet.
    static std::vector<const SCharItem*> OfItsSect(const CHero& hero, enumTovu_Equip ePart);
    /// A piece that is better than what the hero wears there; null when there is none.
    static const SCharItem* FindBetter(const CHero& hero, enumTovu_Equip ePart);
    /// "锁子甲更好，但还差6点根骨", when the bag has better pieces than the hero wears, but none that it can
    /// wear yet; otherwise empty.
    static std::string MissingForBetter(const CHero& hero);
    /// Why a hero can't wear a piece, or eEnumType_None.
    static eString_client_EnumType WhyNot(const CHero& hero, const CItemEquip& equip);

    /// What the hero will wear once the server has answered all that was asked. Changes start from this, or
    /// the second of two quick ones would undo the first.
    static Set Wanted(const CHero& hero);
    /// Asks for a whole set. The button, if any, is off until the answer.
    static void Wear(const CHero& hero, const Set& set, Component* button = nullptr);
    /// Shows what the hero in the profile tab could wear on a part, with a piece of the bag chosen.
    static void Offer(const CItemEquip& equip, std::int64_t itemOnlyId);
    /// The piece that was offered last; once.
    static std::int64_t TakeOffered();
    /// The server has reported the hero, or with 0 all.
    static void Answered(std::int64_t heroOnlyId);
};
