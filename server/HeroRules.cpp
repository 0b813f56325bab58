/*
 * Handles what a player does with his heroes: who fights, what they wear, where their attribute
 * points go and who leaves. The methods share player.heroes; a hero's bBattle and player.squad
 * both tell who fights and have to change together. Changes to equipment or points run
 * UpdateFightData before ShowHero. For a hero the player has, the client gets the present state
 * even after a refusal, which sets its window right. The main hero must stay in the squad and
 * can't be dismissed.
 */
#include <algorithm>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/BiologyPropID.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/player/CHero.h"
#include "Brisol/tables/HeroTables.h"
#include "server/Equipment.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Pets.h"
#include "server/Quests.h"

namespace {

constexpr int kMainHero = 1, kWoodenSword = 401;  // everybody in the story knows him with it
// Resetting is free up to and including level 30; above that it costs one of the item.
constexpr int kFreeResetLevel = 30, kResetItem = 60053;
enum : std::uint8_t { kIdle, kFighting };

void GiveMainHero(Player& player) {
    TOVUHeroInfo* hero = AddHero(player, kMainHero, player.Level());
    hero->bMain = true;
    hero->bBattle = kFighting;
    const ItemRow& sword = *player.game.Items().Find(kWoodenSword);
    hero->vEquip.at(static_cast<std::size_t>(sword.part)) = MakeEquipment(player.game, sword.id, 0);
    UpdateFightData(player, *hero);
    player.squad[0] = hero->nOnlyHeroID;
    player.record.baseinfo.aptotic.ucHeadPic = kMainHero;
}

void SendSquad(Player& player) {
    player.Send(Msg_S_C_Ack_Tovu_HeroData_Battle{player.squad});
}
void SendHeroes(Player& player) {
    for (TOVUHeroInfo& hero : player.heroes) UpdateFightData(player, hero);  // the save may be of older rules
    Msg_S_C_Ack_Tovu_HeroData roster;
    // The copy doesn't check for room: the list in the message must have a place for each hero.
    std::copy(player.heroes.begin(), player.heroes.end(), roster.lstHeroData.begin());
    player.Send(roster);
    SendSquad(player);
}
void SendHero(Player& player, const Msg_C_S_Req_Tovu_Hero_Info& request) {
    if (const TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID)) player.ShowHero(*hero);
}

/// The character's own attributes are those of the main hero, as windows show them.
void ShowAttributes(Player& player) {
    const struct {
        std::size_t place;
        BiologyPropID attribute;
        enumTovu_BaseAttr ofHero;
    } attributes[] = {{0, CharAttr_Strength, enumTovu_BaseAttr::enumBase_BiLi},
                      {1, CharAttr_Constitution, enumTovu_BaseAttr::enumBase_GenGu},
                      {2, CharAttr_Agility, enumTovu_BaseAttr::enumBase_ShenFa},
                      {5, CharAttr_Charm, enumTovu_BaseAttr::enumBase_NeiLi}};
    const CHero hero(player.MainHero());
    MsgCharAttrChanged message;
    for (const auto& [place, attribute, ofHero] : attributes) {
        const std::int32_t value = hero.GetBaseAttribute(static_cast<std::int32_t>(ofHero));
        auto& own = player.record.baseinfo.BaseAttr[place];
        // Only differences are sent, so the repeated call from the clock is silent while nothing
        // changes.
        if (own.GetFinalVal() == value) continue;
        own.Clear();
        own.nbase = value;
        own.UpdateFinal();
        message.changes.push_back({.ustWhichAttr = static_cast<std::uint16_t>(attribute),
                                   .data = {static_cast<float>(value), value}});
    }
    message.iChangeCount = static_cast<std::int32_t>(message.changes.size());
    if (!message.changes.empty()) player.Send(message, player.Ids());
}

// The squad.

bool CanFight(Player& player, const std::array<std::int64_t, 5>& squad) {
    std::vector<std::int64_t> heroes;
    for (const std::int64_t id : squad)
        if (id != 0) heroes.push_back(id);
    const auto known = [&player](std::int64_t id) { return player.FindHero(id) != nullptr; };
    // Sorted because adjacent_find sees only neighbours and binary_search needs the order: 7, 0, 7
    // has become 7, 7 and is refused as a hero named twice.
    std::sort(heroes.begin(), heroes.end());
    return std::all_of(heroes.begin(), heroes.end(), known) &&
           std::adjacent_find(heroes.begin(), heroes.end()) == heroes.end() &&
           std::ssize(heroes) <= SystemCommon::Instance()->GetMaxFightHero(player.Level()) &&
           std::binary_search(heroes.begin(), heroes.end(), player.MainHero().nOnlyHeroID);
}

void ChangeSquad(Player& player, const Msg_C_S_Req_Tovu_Hero_Battle& request) {
    if (CanFight(player, request.dwOnlyHeroID)) {
        player.squad = request.dwOnlyHeroID;
        for (TOVUHeroInfo& hero : player.heroes) {
            const bool fights = std::count(player.squad.begin(), player.squad.end(), hero.nOnlyHeroID) > 0;
            // A hero who neither fought nor fights now keeps whatever state he has.
            if (fights || hero.bBattle == kFighting) hero.bBattle = fights ? kFighting : kIdle;
        }
        CountSquad(player);
    }
    SendSquad(player);
}

// Equipment.

/// Why the hero can't wear it; empty when it can.
std::string_view WhyNot(Player& player, const TOVUHeroInfo& hero, const SCharItem& item, int part) {
    const ItemList& items = player.game.Items();
    const ItemRow* row = items.Find(item.itembaseinfo.ustItemID);
    if (!row || row->kind != "armour" || row->part != part) return "这件东西穿不到那里。";
    if (hero.nLevel < row->level) return "等级不足，穿不了。";
    const std::array attributes = BaseAttributes(hero);
    // Each piece between bars holds two numbers, an attribute's index and its least value: 0 and
    // 50 ask for 50 of the first. Pieces of another form or with an unknown index ask for nothing.
    for (std::string_view needs = items.Cell(row->id, "sNeedWearPro"); !needs.empty();) {
        const std::size_t end = std::min(needs.find('|'), needs.size());
        const std::vector<int> need = Numbers(needs.substr(0, end));
        // The last piece has no bar after it, so the step past it is held to the length that is
        // left; remove_prefix must not go beyond.
        needs.remove_prefix(std::min(end + 1, needs.size()));
        if (need.size() == 2 && need[0] >= 0 && need[0] < std::ssize(attributes) &&
            attributes[static_cast<std::size_t>(need[0])] < need[1])
            return "属性不足，穿不了。";
    }
    return {};
}

/// The request names all six parts. What is worn already stays, what is missing comes off.
void Dress(Player& player, const Msg_C_S_Req_Tovu_Hero_WearEquip& request) {
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    if (!hero) return;
    // Each part is settled by itself: a refused one stays as it was and the others still change.
    for (std::size_t part = 0; part < hero->vEquip.size(); ++part) {
        SCharItem& worn = hero->vEquip[part];
        const std::int64_t wanted = request.dwOnlyEquipID[part];
        if (wanted == (worn.IsNull() ? 0 : worn.itembaseinfo.nOnlyInt)) continue;
        // A copy, as worn is overwritten before the old piece goes back to the bag.
        const SCharItem before = worn;
        if (wanted != 0) {
            SCharItem* item = player.FindItem(wanted);
            if (!item) continue;
            if (const std::string_view why = WhyNot(player, *hero, *item, static_cast<int>(part));
                !why.empty()) {
                player.Tell(why);
                continue;
            }
            worn = *item;
            // Moved out only after it was copied, and before the old piece is given back. A swap
            // therefore doesn't ask for a free place, while mere taking off does.
            player.MoveOut(*item);
        } else if (player.FreePlaces() == 0) {
            player.Tell("背包满了。");
            continue;
        } else {
            worn = {};
        }
        if (!before.IsNull()) player.Give(before, false);
    }
    UpdateFightData(player, *hero);
    player.ShowHero(*hero);
    CountSquad(player);
}

// Attribute points.

int MostPoints(const TOVUHeroInfo& hero) {
    const SystemCommon& rules = *SystemCommon::Instance();
    const int rate = rules.m_nTovu_BaseAttr_Rate;
    // The limit rises evenly from the rate at level 0 to the maximum at level 100; the 99 rounds
    // up. With 20 and 70, level 15 gives 20 + (50 * 15 + 99) / 100 = 28.
    return rate + ((rules.m_nTovu_BaseAttr_Max - rate) * hero.nLevel + 99) / 100;
}

void AddPoints(Player& player, const Msg_C_S_Req_Tovu_Hero_AddBit& request) {
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    if (!hero) return;
    std::int64_t sum = 0;
    bool fits = true;
    for (std::size_t i = 0; i < request.vBaseAttr.size(); ++i) {
        sum += request.vBaseAttr[i];
        // A negative number would take points back from one attribute to pay for another, so it
        // spoils the whole request. The limit is on the points added by hand, not on the attribute
        // itself.
        fits = fits && request.vBaseAttr[i] >= 0 &&
               std::int64_t{hero->ustBaseAttrAddPoint[i]} + request.vBaseAttr[i] <= MostPoints(*hero);
    }
    // All or nothing: with 5 free points a request for 3 and 4 changes nothing. The check also
    // keeps the subtraction below from going under 0.
    if (fits && sum <= hero->ustAssignPoint) {
        for (std::size_t i = 0; i < request.vBaseAttr.size(); ++i)
            hero->ustBaseAttrAddPoint[i] =
                static_cast<std::uint16_t>(hero->ustBaseAttrAddPoint[i] + request.vBaseAttr[i]);
        hero->ustAssignPoint = static_cast<std::uint16_t>(hero->ustAssignPoint - sum);
        UpdateFightData(player, *hero);
    }
    player.ShowHero(*hero);
    CountSquad(player);
}

void ResetPoints(Player& player, const Msg_C_S_Req_Tovu_Hero_ResetBit& request) {
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    if (!hero) return;
    // Take runs only above the free level, so nobody pays without need, and a missing item leaves
    // the points as they are.
    if (hero->nLevel <= kFreeResetLevel || player.Take(kResetItem)) {
        hero->ustBaseAttrAddPoint = {};
        hero->ustAssignPoint = hero->ustAssignPointToal;
        UpdateFightData(player, *hero);
    }
    player.ShowHero(*hero);
}

// Farewell.

using Farewell = Msg_S_C_Ack_Tovu_Dissolve_Hero;

// The first reason that holds is the answer, so the order decides what the player is told. The
// null check has to stay first, as the rest looks into hero.
Farewell::emResult WhyStay(Player& player, const TOVUHeroInfo* hero) {
    if (!hero) return Farewell::e_NotHeroInfo;
    const CHeroPair* row = player.game.Table<CHeroTable>().Find(hero->ustHeroCsvID);
    if (!row) return Farewell::e_NotHeroCfg;
    if (hero->bMain) return Farewell::e_MainHero;
    if (row->m_nCanDissolve == 0 || IsCompanionOfQuests(player, hero->ustHeroCsvID))
        return Farewell::e_HeroCfgLimit;
    // A fighting hero is still in the squad, which would otherwise name somebody who is gone.
    if (hero->bBattle == kFighting) return Farewell::e_StateBattle;
    if (std::any_of(hero->vEquip.begin(), hero->vEquip.end(),
                    [](const SCharItem& item) { return !item.IsNull(); }))
        return Farewell::e_HasEquipItem;
    const auto broken = [](const TOVUHeroSkillData& skill) {
        return !skill.IsNull() && skill.ustBreach >= 2;
    };
    if (Cfg_Data::Instance()->m_bDissolve_Hero_Check_Break_Skill &&
        std::any_of(hero->vCharSkill.begin(), hero->vCharSkill.end(), broken))
        return Farewell::e_HasBreakSkill;
    if (player.record.otherdataclient_9.sPracticeHero.nOnlyHeroID == hero->nOnlyHeroID)
        return Farewell::e_IsPracticing;
    return Farewell::e_Succeed;
}

void Dismiss(Player& player, const Msg_C_S_Req_Tovu_Dissolve_Hero& request) {
    const TOVUHeroInfo* leaving = player.FindHero(request.dwDelHeroOnlyID);
    const Farewell::emResult result = WhyStay(player, leaving);
    if (result == Farewell::e_Succeed) {
        // Must come before the erasing, as leaving points into player.heroes and can't be used
        // afterwards. That's why the pet is freed by the number in the request.
        TakeStonesOf(player, *leaving);
        std::erase_if(player.heroes, [&request](const TOVUHeroInfo& hero) {
            return hero.nOnlyHeroID == request.dwDelHeroOnlyID;
        });
        FreePetOf(player, request.dwDelHeroOnlyID);
    }
    player.Send(Farewell{result, request.dwDelHeroOnlyID});
}

void ChangeHead(Player& player, const Msg_C_S_Req_Tovu_Change_HeadIcon& request) {
    using Answer = Msg_S_C_Ack_Tovu_Change_HeadIcon;
    const bool known =
        std::any_of(player.heroes.begin(), player.heroes.end(),
                    [&request](const TOVUHeroInfo& hero) { return hero.ustHeroCsvID == request.ucHeroId; });
    if (known) player.record.baseinfo.aptotic.ucHeadPic = request.ucHeroId;
    player.Send(Answer{known ? Answer::emRE_Success : Answer::emRE_Fail, request.ucHeroId});
}

const Rules kHeroes("Heroes", [](Game& game) {
    game.OnNewPlayer(GiveMainHero, Game::Entry::Heroes);
    game.OnEnter(SendHeroes, Game::Entry::Heroes);
    game.OnEnter(ShowAttributes, Game::Entry::Heroes);
    // Dress, AddPoints and ResetPoints show the hero but don't send the character's own
    // attributes; this call picks such changes up.
    game.OnSecond(ShowAttributes);
    game.OnRequest(SendHero);
    game.OnRequest(ChangeSquad);
    game.OnRequest(Dress);
    game.OnRequest(AddPoints);
    game.OnRequest(ResetPoints);
    game.OnRequest(Dismiss);
    game.OnRequest(ChangeHead);
});

}  // namespace
