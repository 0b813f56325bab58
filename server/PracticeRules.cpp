/*
 * Lets a player send one hero at a time to practise and collects the experience afterwards. Begin
 * runs the checks, takes the pill and fills the practice slot in the player's record; IsOver
 * compares the clock with that slot and the kept period, and TakePractice pays out and empties it.
 * Daily counts per hero lie in a log beside the slot. A finished practice blocks the next one
 * until it has been taken.
 */
#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "Brisol/tables/SharedEnums.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Quests.h"
#include "server/Shops.h"

namespace {

using Start = Msg_S_C_Ack_Tovu_Start_Practice;
using Take = Msg_S_C_Ack_Tovu_Take_Practice;
using Result = Msg_S_C_Ack_Tovu_Result_Practice;

Practice_Hero& Practice(Player& player) {
    return player.record.otherdataclient_9.sPracticeHero;
}
/// How long the one that runs takes; a beginner's is short.
std::int32_t& Period(Player& player) {
    return player.Kept<std::int32_t>("practice period");
}

/// How often the hero has practised today.
std::uint16_t* CountOf(Player& player, std::int64_t hero) {
    Practice_Hero_Log& log = player.record.otherdataclient_9.sPracticeHeroLog;
    // The first call on a new day replaces the whole log, which sets the counts of all heroes back
    // to 0 without any timer.
    if (ConvertDataTimeHelper::DayOf(log.nLastResetTime) != player.game.Today())
        log = {.nLastResetTime = player.game.Now()};
    // Entries are claimed from the front, so a hero's own entry is met before the first free one.
    for (Practice_Log& entry : log.stPracticeLog)
        if (entry.nOnlyHeroID == hero || entry.nOnlyHeroID == 0) {
            entry.nOnlyHeroID = hero;
            return &entry.ustCount;
        }
    // Other heroes hold all the entries; Begin treats that like a used-up daily limit.
    return nullptr;
}

Start::emResult Begin(Player& player, std::int64_t onlyId, int itemId) {
    const Cfg_Data& rules = *Cfg_Data::Instance();
    // The slot is still filled: either its time is running, or it is over and waits for
    // TakePractice.
    if (Practice(player).nOnlyHeroID != 0)
        return player.game.Now() < Practice(player).nStartTime + Period(player) ? Start::emRE_AlreadyPractice
                                                                                : Start::emRE_WaitTakeHero;
    const TOVUHeroInfo* hero = player.FindHero(onlyId);
    if (!hero) return Start::emRE_HeroNotFound;
    if (hero->bMain && !rules.HeroLevel_MainHeroUseElixirExp) return Start::emRE_NotMainHero;
    // With a difference of 5 and a player of level 40, a hero of level 44 may practise and one of
    // level 45 may not.
    if (!hero->bMain && hero->nLevel - player.Level() >= rules.HeroLevel_Difference_Value)
        return Start::emRE_LevelTooHigh;
    const auto& pills = rules.m_lstPractice_UseItem;
    if (std::find(pills.begin(), pills.end(), itemId) == pills.end()) return Start::emRE_MaterialIncorrect;
    std::uint16_t* count = CountOf(player, onlyId);
    if (!count || *count >= rules.m_nPractice_MaxNum) return Start::emRE_PracticeMaxNum;
    // Paying comes as the last check, so no refusal can follow once the items are gone, and the
    // count rises only for a paid start.
    if (!player.Take(itemId, rules.m_nPractice_CostItemNum)) return Start::emRE_MaterialNotEnough;
    ++*count;
    const bool beginner =
        player.Variable(rules.m_nPractice_Beginner_TaskID) == rules.m_nPractice_Beginner_TaskState;
    // Must be set before the slot is filled, because StartWithTokens is given this period. It is
    // decided here once, so a quest that moves on later doesn't change a running practice.
    Period(player) = beginner ? rules.m_nPractice_Beginner_Time : rules.m_nPractice_Time;
    // Level and SumXiuWeiValue are noted as they are now; Gain reckons with these, whatever the
    // hero becomes in the meantime.
    Practice(player) = {onlyId, static_cast<std::uint16_t>(itemId), StartWithTokens(player, Period(player)),
                        hero->nLevel, hero->SumXiuWeiValue()};
    return Start::emRE_Success;
}

bool IsOver(Player& player) {
    return Practice(player).nOnlyHeroID != 0 &&
           player.game.Now() >= Practice(player).nStartTime + Period(player);
}

void StartPractice(Player& player, const Msg_C_S_Req_Tovu_Start_Practice& request) {
    const Start::emResult result = Begin(player, request.dwOnlyHeroID, request.ustItemID);
    // The slot goes along with refusals too, so the client sees what is really running.
    player.Send(Start{result, Practice(player)});
    player.Send(Msg_S_C_Ack_Tovu_Practice_Log{player.record.otherdataclient_9.sPracticeHeroLog});
}
void ShowPractice(Player& player, const Msg_C_S_Req_Tovu_Result_Practice&) {
    player.Send(Result{IsOver(player) ? Result::emRE_Success : Result::emRE_Fail, Practice(player)});
}

// A share of the noted sum in ten-thousandths plus the level's base, raised by the pill's
// percentage. A sum of 20000 with factor 500 gives 1000; a base of 200 makes 1200, and a pill of
// 50 makes 1800. 0 when the level or the pill has no row.
std::int64_t Gain(Player& player) {
    const Practice_Hero& practice = Practice(player);
    const auto* level = player.game.Table<CHeroPractice_wqTable>().Find(practice.nStartLevel);
    const ItemRow* pill = player.game.Items().Find(practice.ustItemID);
    if (!level || !pill) return 0;
    const std::int64_t base =
        std::int64_t{practice.nSumXiuWei} * Cfg_Data::Instance()->m_nPractice_ExpFactor / 10000 +
        level->m_lBaseExp;
    return base + base * pill->amount / 100;
}

void TakePractice(Player& player, const Msg_C_S_Req_Tovu_Take_Practice&) {
    // The answer while it isn't over: still practising, or nobody there.
    Take::emResult result =
        Practice(player).nOnlyHeroID != 0 ? Take::emRE_AlreadyPractice : Take::emRE_HeroNotFound;
    if (IsOver(player)) {
        result = Take::emRE_Success;
        // A hero who is gone gets nothing, but the slot is freed all the same.
        if (TOVUHeroInfo* hero = player.FindHero(Practice(player).nOnlyHeroID)) {
            GainExperience(player, *hero, Gain(player));
            player.ShowHero(*hero);
        }
        CountForQuests(player, "Practice", Practice(player).ustItemID);
        // Emptied only after Gain and CountForQuests have read it; the reply then carries the
        // empty slot.
        Practice(player) = {};
    }
    player.Send(Take{result, Practice(player)});
}

/// Who has been on the road for a while has some incense left.
void GiveIncense(Player& player) {
    if (player.Level() > 1) player.Give(5714, 3, false);
}

const Rules kPractice("Practice", [](Game& game) {
    game.OnNewPlayer(GiveIncense);
    game.OnEnter([](Player& player) {  // the quest that has made it short may have gone on since
        if (IsOver(player)) ShowPractice(player, {});
    });
    game.OnRequest(StartPractice);
    game.OnRequest(ShowPractice);
    game.OnRequest(TakePractice);
});

}  // namespace
