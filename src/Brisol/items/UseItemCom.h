#pragma once
#include <cstdint>
#include <string>
#include <vector>

class CItemCommon;
class Component;

enum class emDanYaoShowType : std::int32_t;
struct SCharItem;
using CCharItem = SCharItem;

/// Uses items: the player's own from the bag, and pills on heroes.
class UseItemCom {
public:
    static void RegisterMessages();

    /// Puts on, mounts or uses what lies at a place of the bag, by what it is. False when that can't be; some
    /// refusals are told by a tip. The answer takes it out of the bag.
    static bool UseItem(std::int32_t place, std::uint16_t count = 0);
    static bool UseItem(const CCharItem* item);

    /// Has a piece of the bag put on, where such pieces are worn. With `bAlter` what it refuses is remembered
    /// first, for a good piece that binds itself to its wearer.
    static void EquipItemWithAlter(bool bAlter, std::int32_t place, std::int32_t where);

    /// What a pill raises and by how much: "攻击" and "+5". Either is empty where there is nothing to tell.
    struct PillEffect {
        std::string what, amount;

        std::string Text() const { return what.empty() || amount.empty() ? what : what + " " + amount; }
    };
    static PillEffect EffectOf(const CItemCommon& pill);
    /// What is said of any item, and of a pill its effect in a line of its own.
    static std::string DescriptionOf(const CItemCommon& item);
    /// The pills of a kind that the bag holds and heroes may take, each once, the highest id first.
    static std::vector<std::uint16_t> _filterBagRestoreItems(emDanYaoShowType eType);

    /// Whether the player's present state lets him use things. The world answers; without one he can.
    static inline bool (*IsCanUseItem)() = nullptr;

    /// False, with a tip, when the player has fewer.
    static bool UseOnHero(std::uint16_t itemId, std::uint16_t count, std::int64_t heroOnlyId,
                          Component* button = nullptr);

private:
    static void SendEquipMsgToWhere();
    static void ReqEquip(std::int32_t place, std::int32_t where);
};
