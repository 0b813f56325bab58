/*
 * Works out what worn equipment adds to a hero's fight data, and makes new pieces with random
 * affixes. AddEquipment is registered as the equipment source of fight data; it sums each piece's
 * own attributes, grown by refining, and its affixes, then the effects of suits over all that is
 * worn.
 */
#include "server/Equipment.h"

#include <algorithm>

#include "Brisol/tables/EquipTables.h"
#include "platform/DrawByWeight.h"
#include "server/Game.h"
#include "server/Heroes.h"

namespace {

constexpr int kStages = 4, kLevelsPerStage = 10;

/// The stages of refining in which the piece takes part.
std::pair<int, int> StagesOf(const ItemList& items, int itemId) {
    // Takes the first number of a cell, or 0 when it has none. The last stage is held to 3, so
    // AddOwn stays within its four values per level.
    const auto number = [&](std::string_view column) {
        const std::vector<int> cell = Numbers(items.Cell(itemId, column));
        return cell.empty() ? 0 : cell[0];
    };
    return {number("ustQuality_Min"), std::min(number("ustQuality_Max"), kStages - 1)};
}

/// "attribute*value*per level of the four stages", with '|' between them.
void AddOwn(const ItemList& items, const SCharItem& item, FightBonus& bonus) {
    const int id = item.itembaseinfo.ustItemID, level = item.equipdata.m_nIntensifyLevelES;
    const auto [first, last] = StagesOf(items, id);
    for (std::string_view cell = items.Cell(id, "sAddAttrValue"); !cell.empty();) {
        const std::size_t end = std::min(cell.find('|'), cell.size());
        std::vector<int> step = Numbers(cell.substr(0, end));
        // The last entry has no '|' after it, so the step past the separator is held to what is
        // left.
        cell.remove_prefix(std::min(end + 1, cell.size()));
        // Missing values per level become 0, so a short entry can still be read for each stage.
        step.resize(2 + kStages);
        // Each stage adds for its own ten levels. With "7*100*2*3*4*5", stages 0 to 2 and level
        // 25, attribute 7 gets 100 + 2*10 + 3*10 + 4*5 = 170. Were the first stage 1, the 2*10
        // would be missing.
        int value = step[1];
        for (int stage = first; stage <= last; ++stage)
            value += step[static_cast<std::size_t>(2 + stage)] *
                     std::clamp(level - stage * kLevelsPerStage, 0, kLevelsPerStage);
        bonus.AddFight(step[0], value);
    }
}

void AddAffixes(Game& game, const SCharItem& item, FightBonus& bonus) {
    for (const SAffixAttribute& affix : item.equipdata.sEquipAffixAttribute)
        if (const auto* row =
                affix.IsNull() ? nullptr : game.Table<CEquipAffix_wqTable>().Find(affix.ustAttriID))
            bonus.Add({static_cast<AttributeEffect::EAttriType>(row->m_nAddAttr_Type), row->m_nAddAttr_Index,
                       affix.ustAttriValue});
}

/// The highest number of parts that is reached counts, and those below it.
void AddSuits(Game& game, const TOVUHeroInfo& hero, FightBonus& bonus) {
    for (const CEquipSuit_wqPair& suit : game.Table<CEquipSuit_wqTable>().Rows()) {
        // Counts the suit's parts, not the pieces worn: two pieces with the same id make one part.
        const auto worn = std::count_if(
            suit.LstSuitPartItemId.begin(), suit.LstSuitPartItemId.end(), [&hero](std::int32_t itemId) {
                return std::any_of(hero.vEquip.begin(), hero.vEquip.end(), [itemId](const SCharItem& item) {
                    return !item.IsNull() && item.itembaseinfo.ustItemID == itemId;
                });
            });
        for (const auto& [parts, effects] : suit.DictSuitEffects)
            for (const AttributeEffect& effect : effects)
                if (worn >= parts) bonus.Add(effect);
    }
}

void AddEquipment(Player& player, const TOVUHeroInfo& hero, FightBonus& bonus) {
    for (const SCharItem& item : hero.vEquip) {
        if (item.IsNull()) continue;
        AddOwn(player.game.Items(), item, bonus);
        AddAffixes(player.game, item, bonus);
    }
    AddSuits(player.game, hero, bonus);
}

const Rules kEquipment("Equipment",
                       [](Game& game) { game.OnFightData(AddEquipment, Game::FightSource::Equipment); });

}  // namespace

SCharItem MakeEquipment(Game& game, int itemId, int affixes) {
    SCharItem item;
    item.itembaseinfo.ustItemID = static_cast<std::uint16_t>(itemId);
    item.itembaseinfo.ustItemCount = 1;
    item.itembaseinfo.nOnlyInt = game.NewId();
    std::vector<const CEquipAffix_wqPair*> rows;
    for (const CEquipAffix_wqPair& row : game.Table<CEquipAffix_wqTable>().Rows()) rows.push_back(&row);
    for (SAffixAttribute& affix : item.equipdata.sEquipAffixAttribute) {
        // Tested before it is lowered, so 2 fills two places and stops at the third; 0 or less
        // fills none.
        if (affixes-- <= 0) break;
        const auto row = DrawByWeight(game.random, rows, &CEquipAffix_wqPair::m_nWeight);
        if (row == rows.end()) break;
        // Int leaves out its upper bound, so the + 1 lets the highest value be drawn.
        affix = {
            static_cast<std::uint16_t>((*row)->m_nID),
            static_cast<std::uint16_t>(game.random.Int((*row)->m_nAddAttr_Min, (*row)->m_nAddAttr_Max + 1))};
        // A drawn affix leaves the list, so a piece can't have the same one twice. The list holds
        // pointers, and the table itself is untouched.
        rows.erase(row);
    }
    return item;
}
