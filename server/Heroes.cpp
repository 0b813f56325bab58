/*
 * Makes heroes, puts them into a player's roster, levels them and works out the numbers they fight
 * with. UpdateFightData is the centre: it studies the manuals, gathers bonuses from the parts that
 * the game lists, settles the four base attributes and derives the fighting ones from them into
 * hero.m_FightLV2. MakeHero, BeBornWith and a gained level in GainExperience all run it.
 * FightAttribute reads that stored result and applies talents and health at the moment of asking,
 * so neither is part of what is stored.
 */
#include "server/Heroes.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/player/CHero.h"
#include "Brisol/tables/CTianFu_wqTable.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "platform/Numbers.h"
#include "server/Game.h"

namespace {

constexpr std::size_t kMaxHeroes = 30;
// These are indexes: the arrays from BornAttributes, ustBaseAttrAddPoint and the attributes list
// in UpdateFightData are walked side by side in this order.
enum { kStrength, kAgility, kConstitution, kForce, kBaseAttributes };
constexpr int kPointsPerLevel = 5;

/// How much an aptitude of 1 to 500 adds to the attributes, cut to hundredths.
double AptitudeFactor(int aptitude) {
    // An aptitude of 100 gives (51.6 + 30 - 8) / 1000 = 0.0736, cut to 0.07; 500 gives exactly 1.
    // Very low ones come out slightly negative: 1 gives -0.0075, which rounds to -0.01.
    const double factor = (aptitude * 0.516 + aptitude * 0.003 * aptitude - 8) / 1000;
    return std::round(std::clamp(factor, -0.01, 1.0) * 100) / 100;
}

// Attribute numbers start at 1, so 1 is sAttack and 15 sToxicDeepenPer. Null for other numbers is
// also what ends the loop in UpdateFightData. The pointer leads into the given fight and lives no
// longer than it.
DataWeight::SStoreIntData* FightValue(FightingHeroDataLV2& fight, int attribute) {
    DataWeight::SStoreIntData* const values[] = {
        &fight.sAttack,       &fight.sDef,          &fight.sHPMax,          &fight.sDamCut,
        &fight.sHit,          &fight.sDodge,        &fight.sSpeed,          &fight.sWard,
        &fight.sRestoreHPPer, &fight.sIgnoreDefPer, &fight.sDamDeepenPer,   &fight.sDamCutPer,
        &fight.sWardCutPer,   &fight.sToxicCutPer,  &fight.sToxicDeepenPer,
    };
    return attribute >= 1 && attribute <= std::ssize(values) ? values[attribute - 1] : nullptr;
}

/// The row that the player drew; 0 for none.
std::int32_t& Born(Player& player) {
    return player.Kept<std::int32_t>("born with");
}
std::array<int, kBaseAttributes> BornAttributes(Player& player, const TOVUHeroInfo& hero) {
    // Heroes other than the main one look up row 0, as does a main hero who has drawn nothing;
    // they reach the hero table below because that finds no row.
    if (const auto* drawn = player.game.Table<CHeroBronPro_wqTable>().Find(hero.bMain ? Born(player) : 0))
        return {drawn->m_nBiLi, drawn->m_nShenFa, drawn->m_nGengGu, drawn->m_nNeiLi};
    // Attributes that the table doesn't name stay 0, as do all four for an unknown hero. If an
    // index occurs twice, the later entry counts.
    std::array<int, kBaseAttributes> base{};
    if (const CHeroPair* row = player.game.Table<CHeroTable>().Find(hero.ustHeroCsvID))
        for (const SSkillGrowValue& born : row->ustBronPro)
            if (born.stProIndex >= 0 && born.stProIndex < kBaseAttributes)
                base[static_cast<std::size_t>(born.stProIndex)] = born.stAddValue;
    return base;
}

/// The manuals that the hero studies lend proficiency in their kind: a point for each level, more to who was
/// born for it. Of each class he uses the first until he chooses another.
void StudyManuals(Player& player, TOVUHeroInfo& hero) {
    // Proficiency is built anew from the skills at each call, so what a forgotten manual lent has
    // to go first.
    hero.ClearKungFuRepairToMijiSkill();
    // The old choice is set aside and the list emptied, so a manual that the hero no longer has
    // can't keep its class.
    const auto chosen = std::exchange(hero.ustJifaMijiID, {});
    const CHeroPair* born = player.game.Table<CHeroTable>().Find(hero.ustHeroCsvID);
    for (const TOVUHeroSkillData& skill : hero.vCharSkill) {
        const ItemRow* row = skill.IsNull() ? nullptr : player.game.Items().Find(skill.ustSkillID);
        const auto* manual = row ? player.game.Table<CMartialCheatsTable>().Find(row->manual) : nullptr;
        if (!manual) continue;
        // Classes count from 1 in the table. The at() below throws for a class out of range, and
        // so also guards the plain index into chosen.
        const auto manualClass = static_cast<std::size_t>(manual->m_nMartialTyp - 1);
        std::uint16_t& used = hero.ustJifaMijiID.at(manualClass);
        // With manuals 7 and 9 of one class and 9 chosen, 7 takes the empty place first and 9 then
        // replaces it. With 7 chosen, 9 changes nothing. While g_oneSkill is off, the list stays
        // empty.
        if (g_oneSkill && (used == 0 || chosen[manualClass] == manual->m_nMijiId))
            used = static_cast<std::uint16_t>(manual->m_nMijiId);
        const float aptitude =
            born ? born->GetBronRepair(manual->m_nChildTyp).GetAptitudeProportionalValue() : 1;
        // Fractions are dropped: an aptitude of 1.5 at level 3 gives 4. Levels below 0 count as 0,
        // since a negative float has no defined conversion to an unsigned number.
        hero.SetKungFuRepairToMijiSkill(
            static_cast<enumTovu_XiuWei>(manual->m_nChildTyp),
            static_cast<std::uint16_t>(aptitude * static_cast<float>(std::max(skill.NowBaseLevel(), 0))));
    }
}

}  // namespace

void BeBornWith(Player& player, int attributes) {
    // Born returns a reference to the kept value, so this assignment stores the row; it must come
    // before the update, which reads it through BornAttributes.
    Born(player) = attributes;
    UpdateFightData(player, player.MainHero());
}

std::vector<int> Numbers(std::string_view part, char between) {
    std::vector<int> numbers;
    while (!part.empty()) {
        // Without a further separator the rest is the last number. "1**2" gives 1, 0, 2, while a
        // separator at the very end adds nothing: "1*" gives just 1.
        const std::size_t end = std::min(part.find(between), part.size());
        numbers.push_back(ParseNumber<int>(part.substr(0, end)).value_or(0));
        part.remove_prefix(std::min(end + 1, part.size()));
    }
    return numbers;
}

void UpdateFightData(Player& player, TOVUHeroInfo& hero) {
    StudyManuals(player, hero);
    FightingHeroDataLV2& fight = hero.m_FightLV2;
    // Nothing of an earlier calculation may remain, as fight is a reference to what the hero
    // keeps.
    fight = {};
    const int level = hero.nLevel;
    using Value = DataWeight::SStoreIntData;
    // The position here is the number of the source that comes with each part and indexes bonuses
    // below. Reordering this list without that enumeration would book bonuses under the wrong
    // source.
    constexpr decltype(&Value::nbase) kSources[] = {&Value::item_extra, &Value::skill_extra,
                                                    &Value::auras_extra, &Value::other_extra};
    std::array<FightBonus, std::size(kSources)> bonuses;
    for (const auto& [part, source] : player.game.FightParts())
        part(player, hero, bonuses[static_cast<std::size_t>(source)]);
    std::array<int, kBaseAttributes> base = BornAttributes(player, hero);
    DataWeight::SStoreIntData* const attributes[] = {&fight.sBiLi, &fight.sShenFa, &fight.sGenGu,
                                                     &fight.sNeiLi};
    for (std::size_t i = 0; i < base.size(); ++i) {
        // Born value and points spent by the player make up the base; the bonuses are kept apart
        // by source.
        attributes[i]->nbase = base[i] + hero.ustBaseAttrAddPoint[i];
        for (std::size_t source = 0; source < bonuses.size(); ++source)
            attributes[i]->*kSources[source] = bonuses[source].Base(static_cast<int>(i));
        attributes[i]->UpdateFinal();
        // From here on base holds the final values, so that strength from an item, for example,
        // also raises attack and hit.
        base[i] = attributes[i]->final;
    }
    // What an attribute adds is what the client shows beside a free point. Dressed for their level, heroes
    // come to the values that content/README.md promises.
    const SFightingLV2Cfg quality = SystemCommon::Instance()->GetFightingLV2CfgByQuality(hero.nQuality);
    // Only the part that comes from level is cut to 80 per cent for companions; what attributes
    // add is not.
    const double aptitude = 1 + AptitudeFactor(hero.ustZiZhi), share = hero.bMain ? 1 : 0.8;
    const auto set = [&](DataWeight::SStoreIntData& value, std::size_t attribute, int coefficient,
                         double ofLevel) {
        // Attack at level 10, with aptitude 100, strength 50 and a coefficient of 200: the level
        // gives 4 * 10 - 8 = 32, for a companion 25.6, and strength 1.07 * 50 * 200 / 100 = 107.
        // The companion has 132.6, cut to 132.
        value.nbase = static_cast<int>(share * ofLevel + aptitude * base[attribute] * coefficient / 100);
    };
    set(fight.sAttack, kStrength, quality.nTovu_Coefficient_Attack, 4 * level - 8);
    set(fight.sDef, kForce, quality.nTovu_Coefficient_Def, level - 12);
    set(fight.sHPMax, kConstitution, quality.nTovu_Coefficient_HPMax, 125 + 54 * level);
    set(fight.sDamCut, kConstitution, quality.nTovu_Coefficient_DamCut, 0);
    set(fight.sHit, kStrength, quality.nTovu_Coefficient_Hit, 20 + level);
    set(fight.sDodge, kAgility, quality.nTovu_Coefficient_Dodge, 0);
    set(fight.sSpeed, kAgility, quality.nTovu_Coefficient_Speed, level);
    set(fight.sWard, kForce, quality.nTovu_Coefficient_Ward, 0);
    // Covers all the attributes of FightValue, also those that set() left at 0 and that live from
    // bonuses alone.
    for (int attribute = 1; DataWeight::SStoreIntData* value = FightValue(fight, attribute); ++attribute) {
        int whole = value->nbase;
        // A whole of 0 makes Fight return the plain amount without per cents. So whole is the base
        // with the plain bonuses of all sources, and per cents don't compound: with base 100, 20
        // from items and 10 per cent from skills, whole is 120 and the skills add 12.
        for (const FightBonus& bonus : bonuses) whole += bonus.Fight(attribute, 0);
        for (std::size_t source = 0; source < bonuses.size(); ++source)
            value->*kSources[source] = bonuses[source].Fight(attribute, whole);
        value->UpdateFinal();
    }
}

// The hero isn't in a roster yet. The level must be at least 1, or the points below would wrap
// round.
TOVUHeroInfo MakeHero(Player& player, int heroId, int level) {
    Game& game = player.game;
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
    // A skill keeps its position from the table, and a position without one stays empty.
    for (std::size_t i = 0; i < row->ustBronSkill.size(); ++i)
        if (row->ustBronSkill[i] > 0)
            hero.vCharSkill[i] = {static_cast<std::uint16_t>(row->ustBronSkill[i]), 1, 1, 1};
    // Aptitude has to be set before OpenTalents, which draws by it.
    if (const CHeroTianFu_wqPair* talents = game.Table<CHeroTianFu_wqTable>().Find(heroId)) {
        hero.ustZiZhi = static_cast<std::uint16_t>(talents->m_nzizhi);
        hero.ubyTianFu[0] = static_cast<std::uint8_t>(talents->GetFirstTianFuId());
        OpenTalents(player, hero);
    }
    // Four levels above the first make 20 points, the same as GainExperience would have given on
    // the way.
    hero.ustAssignPoint = hero.ustAssignPointToal = static_cast<std::uint16_t>(kPointsPerLevel * (level - 1));
    // Comes last, since it reads the skills, quality, aptitude and level set above.
    UpdateFightData(player, hero);
    return hero;
}

TOVUHeroInfo* AddHero(Player& player, int heroId, int level) {
    const bool known =
        std::any_of(player.heroes.begin(), player.heroes.end(),
                    [heroId](const TOVUHeroInfo& hero) { return hero.ustHeroCsvID == heroId; });
    // Checked before MakeHero, so a refused hero uses up no id. An unknown heroId throws there and
    // leaves the roster as it was.
    if (known || player.heroes.size() >= kMaxHeroes) return nullptr;
    TOVUHeroInfo& hero = player.heroes.emplace_back(MakeHero(player, heroId, level));
    player.ShowHero(hero);
    return &hero;
}

int LevelOfRecruits(const Player& player) {
    // A player of level 20 gets recruits of level 17; up to level 4 they start at 1.
    return std::max(player.Level() - 3, 1);
}

std::array<int, kBaseAttributes> BaseAttributes(const TOVUHeroInfo& hero) {
    std::array<int, kBaseAttributes> values;
    const CHero shown(hero);
    for (int i = 0; i < kBaseAttributes; ++i) values[static_cast<std::size_t>(i)] = shown.GetBaseAttribute(i);
    return values;
}

int FightAttribute(Player& player, const TOVUHeroInfo& hero, int attribute) {
    // A copy, because FightValue hands out pointers that can be written through and this hero is
    // const.
    FightingHeroDataLV2 fight = hero.m_FightLV2;
    const DataWeight::SStoreIntData* value = FightValue(fight, attribute);
    if (!value) return 0;
    float talents = 1;
    for (const std::uint8_t talent : hero.ubyTianFu) {
        const CTianFu_wqPair* row = player.game.Table<CTianFu_wqTable>().Find(talent);
        if (!row || talent == 0) continue;
        // Talents add up instead of multiplying: 10 and 5 per cent make 1.15.
        if (const auto found = row->arrFightAttribute.find(attribute); found != row->arrFightAttribute.end())
            talents += static_cast<float>(found->second) / 100;
    }
    const float health = Cfg_Data::Instance()->GetHeroHealthCoefficient(hero.ustHealthState);
    // The product is cut once, at the end: a final value of 101 at half health with 10 per cent
    // from talents is 55.55 and counts as 55.
    return static_cast<int>(talents * (health * static_cast<float>(value->final)));
}

void GainExperience(Player& player, TOVUHeroInfo& hero, std::int64_t experience, bool tell) {
    const int before = hero.nLevel;
    hero.nExp += experience;
    const CExpAndLevelTable& levels = player.game.Table<CExpAndLevelTable>();
    // The row of a level says what it costs to leave it, and that is spent. If level 5 costs 100
    // and level 6 costs 150, a hero of level 5 with 270 reaches level 7 with 20 left.
    for (const CExpAndLevelPair* row; (row = levels.Find(hero.nLevel)) && hero.nExp >= row->m_lLvexp;) {
        // At the last level of the table experience stops at the full amount; without the break
        // the loop would never end, as the condition stays true.
        if (!levels.Find(hero.nLevel + 1)) {
            hero.nExp = row->m_lLvexp;
            break;
        }
        hero.nExp -= row->m_lLvexp;
        ++hero.nLevel;
        hero.ustAssignPoint += kPointsPerLevel;
        hero.ustAssignPointToal += kPointsPerLevel;
    }
    if (hero.nLevel != before) UpdateFightData(player, hero);
    if (tell) player.ShowHero(hero);
}
