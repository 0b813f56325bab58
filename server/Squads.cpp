/*
 * Turns table rows and hero records into the Combatant values that a battle works with.
 * MonsterFighter builds one from a monster's row; SquadOf collects the player's heroes and hands
 * them to FightersOf, which fills in attributes, skills and the moves of the heavenly book.
 * ReadSkill and ReadStatus translate cells of the item table along the way. The kAttributes array
 * links attribute numbers to fields, both for the changes a status makes and for a hero's own
 * values.
 */
#include <algorithm>

#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/TianShuTables.h"
#include "server/Battles.h"
#include "server/Game.h"
#include "server/Heroes.h"

// What tables and records say of those who fight.

namespace {

constexpr int kHeroBlow = 1000, kMonsterBlow = 1001;
// A full hundred per cent; in a status's attribute list it is also the offset that marks a
// percentage.
constexpr int kAll = 100;
constexpr int kDazed = 2601;  // the status of the first move of heavenly books that has one

/// By enumTovu_FightingLV2.
constexpr int Combatant::*kAttributes[] = {nullptr,
                                           &Combatant::attack,
                                           &Combatant::defence,
                                           &Combatant::maxHealth,
                                           &Combatant::endurance,
                                           &Combatant::hit,
                                           &Combatant::dodge,
                                           &Combatant::speed,
                                           &Combatant::ward,
                                           nullptr,
                                           &Combatant::pierce,
                                           &Combatant::fury,
                                           &Combatant::shelter,
                                           &Combatant::breach,
                                           &Combatant::antidote};

// An empty cell counts as 0, so callers needn't tell a missing value from a zero.
int FirstNumber(std::string_view cell) {
    const std::vector<int> numbers = Numbers(cell);
    return numbers.empty() ? 0 : numbers[0];
}

Status ReadStatus(const ItemList& items, int id) {
    // A duration of 1500 becomes 1500 * 800 / 1000 = 1200. Multiplying first keeps the integer
    // division from losing the fraction of a second.
    constexpr int kUnits = 800;  // of a battle's times, in a second
    const auto number = [&](std::string_view column) { return FirstNumber(items.Cell(id, column)); };
    Status status{.id = id, .time = number("iDurationTime") * kUnits / 1000, .healing = number("nHuiFu")};
    // Null fields and zero amounts are dropped here, so the gaps in kAttributes and the empty
    // columns below need no checks of their own.
    const auto add = [&status](int Combatant::*what, int by, bool isPercent = false) {
        if (what && by != 0) status.changes.push_back({what, by, isPercent});
    };
    add(&Combatant::bleeding, number("nLiuXue"));
    add(&Combatant::poison, number("nZhongDu"));
    add(&Combatant::sure, number("bBiZhong"));
    add(&Combatant::breach, number("bBiPo") * kAll);
    add(&Combatant::dazed, number("bNotAttack"));
    // The two lists belong together by position. A short list of values is filled up with zeros,
    // which add then ignores.
    const std::vector<int> attributes = Numbers(items.Cell(id, "nChangeAttrIndex"), '|');
    std::vector<int> values = Numbers(items.Cell(id, "nChangeAttrValue"), '|');
    values.resize(attributes.size());
    // For example, 3 changes maxHealth by a plain amount and 103 changes it by per cents, since
    // 103 % 100 = 3. A negative number turns into a huge index and fails the bounds check.
    for (std::size_t i = 0; i < attributes.size();
         ++i)  // from 100 on, a number means per cents of an attribute
        if (const auto index = static_cast<std::size_t>(attributes[i] % kAll); index < std::size(kAttributes))
            add(kAttributes[index], values[i], attributes[i] >= kAll);
    return status;
}

/// "the skill's level*status", with '|' between them.
std::vector<Status> ReadStatuses(const ItemList& items, std::string_view cell) {
    std::vector<Status> statuses;
    while (!cell.empty()) {
        const std::size_t end = std::min(cell.find('|'), cell.size());
        const std::vector<int> entry = Numbers(cell.substr(0, end));
        cell.remove_prefix(std::min(end + 1, cell.size()));
        // The level in entry[0] is not used; an entry without a second number is skipped.
        if (entry.size() > 1) statuses.push_back(ReadStatus(items, entry[1]));
    }
    return statuses;
}

Skill ReadSkill(const ItemList& items, int id, int refined = 0) {
    // An empty target cell reads as 0 and is raised to 1, so a skill has from one to five targets.
    return {.id = id,
            .harm = FirstNumber(items.Cell(id, "sHeroHarm")),
            .might = kMightOfRefinement * refined,
            .targets = std::clamp(FirstNumber(items.Cell(id, "shMaxTargetNum")), 1, 5),
            .own = ReadStatuses(items, items.Cell(id, "ustMeAddStatusID")),
            .foes = ReadStatuses(items, items.Cell(id, "ustDstAddStatusID"))};
}

void AddSkill(Combatant& who, const ItemList& items, const TOVUHeroSkillData& known) {
    using enum enumTovu_SkillClass;
    Skill skill = ReadSkill(items, known.ustSkillID, RefinementOf(known));
    // The kind is read before the skill is moved into a list. A WaiGong skill becomes a move even
    // without statuses of its own; the other kinds need at least one to be kept.
    const auto kind = static_cast<enumTovu_SkillClass>(FirstNumber(items.Cell(skill.id, "stSkillClass")));
    if (kind == eWqSKillClass_WaiGong)
        who.moves.push_back(std::move(skill));
    else if (skill.own.empty())
        return;  // it only raises attributes
    else if (kind == eWqSkillClass_NeiGong)
        who.arts.push_back(std::move(skill));
    else if (kind == eWqSkillClass_QingGong)
        who.steps.push_back(std::move(skill));
}

// While g_oneSkill is set, a skill counts only if its manual is among those in ustJifaMijiID;
// otherwise any skill with an item row does.
bool IsUsed(const TOVUHeroInfo& hero, const ItemRow* skill) {
    const auto& used = hero.ustJifaMijiID;
    return skill && (!g_oneSkill || std::find(used.begin(), used.end(), skill->manual) != used.end());
}

void AddBook(Combatant& who, Player& player, const STianShuData& book) {
    for (const std::uint8_t id : book.bySkillID) {
        const CTianShu_ZSPair* move = id == 0 ? nullptr : player.game.Table<CTianShu_ZSTable>().Find(id);
        // Both bounds are exclusive, which keeps the type a valid index into who.book. Two ids of
        // the same type share one entry, and the later one wins.
        if (!move || move->m_nType <= kNoMove || move->m_nType >= kBookMoves) continue;
        BookSkill& skill = who.book[static_cast<std::size_t>(move->m_nType)];
        skill.rate = static_cast<int>(move->GetAddProVar(move->GetZhaoShiLevel(book.byLevel)));
        skill.luck = player.game.random.Int(0, kAll);  // most battles are too short for the first to come
        // Statuses follow the order of the move types: kDaze gets 2601, the type after it 2602,
        // and so on up to kWeaken. Reordering those types would give moves the wrong status.
        if (move->m_nType >= kDaze && move->m_nType <= kWeaken)
            skill.status = ReadStatus(player.game.Items(), kDazed + move->m_nType - kDaze);
    }
}

}  // namespace

Combatant MonsterFighter(Player& player, int monsterId) {
    const CMonsterPair* row = player.game.Table<CMonsterTable>().Find(monsterId);
    Combatant monster{.id = player.game.NewId()};
    // An unknown monster still gets an id, but none of the values below.
    if (!row) return monster;
    monster.attack = row->m_nAttack;
    monster.defence = row->m_nDef;
    monster.endurance = row->m_nDamCut;
    monster.speed = row->m_nSpeed;
    monster.ward = row->m_nWard;
    monster.hit = row->m_nHit;
    monster.dodge = row->m_nDodge;
    monster.health = monster.maxHealth = row->m_nHp;
    monster.skill = kMonsterBlow;
    monster.wild = true;
    const std::vector<int> skills = Numbers(row->m_strSkillID, '|');
    // The second skill of the list is the one used as a move; a list with a single entry adds
    // none.
    if (skills.size() > 1) monster.moves.push_back(ReadSkill(player.game.Items(), skills[1]));
    return monster;
}

std::vector<Combatant> FightersOf(Player& player, std::span<const TOVUHeroInfo> heroes) {
    std::vector<Combatant> fighters;
    for (const TOVUHeroInfo& hero : heroes) {
        if (hero.nOnlyHeroID == 0) continue;
        Combatant& fighter = fighters.emplace_back(Combatant{.id = hero.nOnlyHeroID, .skill = kHeroBlow});
        // The position in kAttributes is also the number of the attribute asked for, so the array
        // must keep the order of enumTovu_FightingLV2.
        for (std::size_t i = 0; i < std::size(kAttributes); ++i)
            if (kAttributes[i]) fighter.*kAttributes[i] = FightAttribute(player, hero, static_cast<int>(i));
        // Everyone starts at full health, and with at least 1 even when the attribute comes out as
        // 0 or less.
        fighter.health = fighter.maxHealth = std::max(fighter.maxHealth, 1);
        for (const TOVUHeroSkillData& skill : hero.vCharSkill)
            if (IsUsed(hero, player.game.Items().Find(skill.ustSkillID)))
                AddSkill(fighter, player.game.Items(), skill);
        AddBook(fighter, player, hero.sTianShu);
    }
    return fighters;
}

std::vector<Combatant> SquadOf(Player& player) {
    std::vector<TOVUHeroInfo> heroes;
    // Ids without a hero are passed over, and the rest keep the order of the squad.
    for (const std::int64_t id : player.squad)
        if (const TOVUHeroInfo* hero = player.FindHero(id)) heroes.push_back(*hero);
    return FightersOf(player, heroes);
}
