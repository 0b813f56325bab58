/*
 * Makes heroes from the tables, puts them into a player's roster and keeps their fighting values
 * in step with level, attributes and equipment. AddHero builds on MakeHero, which ends with
 * UpdateFightData; GainExperience calls that again when the level has changed. The fighting values
 * are derived from the rest of the hero, so a change to level, added points or equipment counts
 * only after another UpdateFightData, and the client is shown the hero after that.
 */
#include "server/Heroes.h"

#include <algorithm>
#include <stdexcept>

#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "Brisol/tables/HeroTables.h"
#include "platform/Numbers.h"
#include "server/Game.h"

namespace {

constexpr std::size_t kMaxHeroes = 30;
constexpr int kBaseAttributes = 4;

void SetBase(DataWeight::SStoreIntData& value, int base) {
    value.nbase = base;
    value.UpdateFinal();
}

/// The attributes that one's items raise, by the numbers that the items use.
DataWeight::SStoreIntData* FightValue(FightingHeroDataLV2& fight, int attribute) {
    DataWeight::SStoreIntData* const values[] = {
        &fight.sAttack, &fight.sDef,   &fight.sHPMax, &fight.sDamCut,       &fight.sHit,
        &fight.sDodge,  &fight.sSpeed, &fight.sWard,  &fight.sRestoreHPPer, &fight.sIgnoreDefPer,
    };
    // 1 is sAttack and 10 is sIgnoreDefPer; 0 and 11 give null, which also ends the last loop of
    // UpdateFightData.
    return attribute >= 1 && attribute <= std::ssize(values) ? values[attribute - 1] : nullptr;
}

std::vector<int> Numbers(std::string_view part) {
    // "1*28*2" gives 1, 28 and 2. An empty piece counts as 0, so "5**7" gives 5, 0 and 7, but a
    // star at the very end adds nothing. The std::min calls handle the last piece, which has no
    // star after it.
    std::vector<int> numbers;
    while (!part.empty()) {
        const std::size_t end = std::min(part.find('*'), part.size());
        numbers.push_back(ParseNumber<int>(part.substr(0, end)).value_or(0));
        part.remove_prefix(std::min(end + 1, part.size()));
    }
    return numbers;
}

/// "attribute*base*first*second*third*fourth step", with '|' between them.
void AddEquipment(const ItemList& items, const SCharItem& item, FightingHeroDataLV2& fight) {
    std::string_view cell = items.Cell(item.itembaseinfo.ustItemID, "sAddAttrValue");
    while (!cell.empty()) {
        const std::size_t end = std::min(cell.find('|'), cell.size());
        const std::vector<int> step = Numbers(cell.substr(0, end));
        cell.remove_prefix(std::min(end + 1, cell.size()));
        if (step.size() < 3) continue;
        DataWeight::SStoreIntData* value = FightValue(fight, step[0]);
        // Adds to what other items gave: 1*28*2 on an item of intensify level 3 raises sAttack by
        // 28 + 2 * 3 = 34.
        if (value)
            value->item_extra = value->item_extra + step[1] + step[2] * item.equipdata.m_nIntensifyLevelES;
    }
}

}  // namespace

void UpdateFightData(Game& game, TOVUHeroInfo& hero) {
    FightingHeroDataLV2& fight = hero.m_FightLV2;
    // Starts from nothing, since item_extra is added to and a second call would count the same
    // items twice.
    fight = {};
    const int level = hero.nLevel;
    int base[kBaseAttributes] = {};
    if (const CHeroPair* row = game.Table<CHeroTable>().Find(hero.ustHeroCsvID))
        for (const SSkillGrowValue& born : row->ustBronPro)
            if (born.stProIndex >= 0 && born.stProIndex < kBaseAttributes)
                base[born.stProIndex] = born.stAddValue;
    for (int i = 0; i < kBaseAttributes; ++i)
        base[i] += hero.ustBaseAttrAddPoint[static_cast<std::size_t>(i)];
    SetBase(fight.sBiLi, base[0]);
    SetBase(fight.sShenFa, base[1]);
    SetBase(fight.sGenGu, base[2]);
    SetBase(fight.sNeiLi, base[3]);
    // Dressed for their level, heroes come to the values that content/README.md promises.
    SetBase(fight.sAttack, 12 + 6 * level + base[0] / 4);
    // Whole-number division drops the remainder: at level 15 with 22 in base[2], the defence is 5
    // + 30 + 5 = 40.
    SetBase(fight.sDef, 5 + 2 * level + base[2] / 4);
    SetBase(fight.sHPMax, 150 + 55 * level + base[2]);
    SetBase(fight.sHit, 40 + 2 * level + base[1] / 4);
    SetBase(fight.sDodge, 5 + level / 2 + base[1] / 4);
    SetBase(fight.sSpeed, 20 + level + base[1] / 2);
    SetBase(fight.sWard, 5 + level / 2 + base[3] / 4);
    for (const SCharItem& item : hero.vEquip)
        if (!item.IsNull()) AddEquipment(game.Items(), item, fight);
    // The items have changed item_extra since SetBase, so the final values are worked out again.
    // This also reaches values that get no base here, such as sDamCut.
    for (int attribute = 1; DataWeight::SStoreIntData* value = FightValue(fight, attribute); ++attribute)
        value->UpdateFinal();
}

TOVUHeroInfo MakeHero(Game& game, int heroId, int level) {
    const CHeroPair* row = game.Table<CHeroTable>().Find(heroId);
    if (!row) throw std::out_of_range("no hero " + std::to_string(heroId));
    TOVUHeroInfo hero;
    hero.ustHeroCsvID = static_cast<std::uint16_t>(heroId);
    hero.nOnlyHeroID = game.NewId();
    hero.nLevel = static_cast<std::uint16_t>(level);
    hero.nQuality = static_cast<std::uint16_t>(row->m_nQuality);
    hero.ustCamp = static_cast<std::uint16_t>(row->m_nBronCamp);
    hero.ustHealthState = 100;
    for (const SBronRepairData& repair : row->ustBronRepair)
        if (repair.stIndex >= 0 && repair.stIndex < std::ssize(hero.ustKungFuRepair))
            hero.ustKungFuRepair[static_cast<std::size_t>(repair.stIndex)] =
                static_cast<std::uint16_t>(repair.stVar);
    for (std::size_t i = 0; i < row->ustBronSkill.size(); ++i)
        if (row->ustBronSkill[i] > 0)
            hero.vCharSkill[i] = {static_cast<std::uint16_t>(row->ustBronSkill[i]), 1, 0, 1};
    if (const CHeroTianFu_wqPair* talents = game.Table<CHeroTianFu_wqTable>().Find(heroId)) {
        hero.ustZiZhi = static_cast<std::uint16_t>(talents->m_nzizhi);
        hero.ubyTianFu[0] = static_cast<std::uint8_t>(talents->GetFirstTianFuId());
    }
    // Comes last, as it reads the table number and level set above.
    UpdateFightData(game, hero);
    return hero;
}

TOVUHeroInfo* AddHero(Player& player, int heroId, int level) {
    const bool known =
        std::any_of(player.heroes.begin(), player.heroes.end(),
                    [heroId](const TOVUHeroInfo& hero) { return hero.ustHeroCsvID == heroId; });
    if (known || player.heroes.size() >= kMaxHeroes) return nullptr;
    // The pointer returned refers to the hero inside the roster, so what GiveMainHero sets through
    // it changes the player's own hero.
    TOVUHeroInfo& hero = player.heroes.emplace_back(MakeHero(player.game, heroId, level));
    player.ShowHero(hero);
    return &hero;
}

void GainExperience(Player& player, TOVUHeroInfo& hero, std::int64_t experience) {
    const int before = hero.nLevel;
    hero.nExp += experience;
    const CExpAndLevelTable& levels = player.game.Table<CExpAndLevelTable>();
    // If the rows ask for 100 and 200, 305 experience at level 1 leads to level 3 with 5 left. On
    // the last level of the table nothing is subtracted, so experience goes on gathering there.
    for (const CExpAndLevelPair* row; (row = levels.Find(hero.nLevel)) && hero.nExp >= row->m_lLvexp;) {
        if (!levels.Find(hero.nLevel + 1)) break;
        hero.nExp -= row->m_lLvexp;
        ++hero.nLevel;
    }
    if (hero.nLevel != before) UpdateFightData(player.game, hero);
    player.ShowHero(hero);
    // The player's recorded level follows the main hero alone, and the client hears of a rise
    // once, however many levels it spans.
    if (!hero.bMain || hero.nLevel == before) return;
    player.record.baseinfo.liveinfo.ustLevel = hero.nLevel;
    player.Send(MsgCharacterLevelup{hero.nLevel}, player.Ids());
}
