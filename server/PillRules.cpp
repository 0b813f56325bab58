/*
 * Lets heroes take pills and other goods that work on them. UseItem checks the request and calls
 * Eat for one piece at a time; Eat picks the effect by the item's type and says whether it worked.
 * Only then is the piece taken from the bag and counted for that hero. Some effects change the
 * hero at once, while those on attributes live in the counts alone, which AddPills turns into a
 * bonus whenever fight data is reckoned.
 */
#include <algorithm>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Quests.h"

namespace {

using Answer = Msg_S_C_Ack_Tovu_UseItem;
using Type = emDanYaoShowType;

constexpr int kMaxHealth = 100;
constexpr int kMinute = 60;

// Gives experience within the limits of the settings, and reports a full value if nothing was
// gained, so that the pill is kept.
Answer::emResult EatExperience(Player& player, TOVUHeroInfo& hero, const ItemRow& pill) {
    if (pill.raisesWhich != 0) return Answer::e_UseItem_Faid;  // incense, for practice only
    const Cfg_Data& rules = *Cfg_Data::Instance();
    if (hero.bMain && !rules.HeroLevel_MainHeroUseElixirExp) return Answer::e_UseItem_NotMainHero;
    // With the player at level 20 and a difference of 5, a hero of level 24 may still eat and one
    // of 25 may not.
    if (hero.nLevel >= player.Level() + rules.HeroLevel_Difference_Value)
        return Answer::e_UseItem_LevelTooHigh;
    const std::pair before(hero.nLevel, hero.nExp);
    GainExperience(player, hero, pill.amount);
    // Pairs compare the level first, so going from level 10 with 900 to level 11 with 50 counts as
    // growth.
    const bool grows = std::pair(hero.nLevel, hero.nExp) > before;  // not at the end of the last level
    return grows ? Answer::e_UseItem_Succeed : Answer::e_UseItem_ValueFull;
}

Answer::emResult EatForHealth(TOVUHeroInfo& hero, const ItemRow& pill) {
    if (hero.ustHealthState >= kMaxHealth) return Answer::e_UseItem_ValueFull;
    // The surplus is lost: 95 and a pill of 10 make 100.
    hero.ustHealthState = static_cast<std::uint16_t>(std::min(hero.ustHealthState + pill.amount, kMaxHealth));
    return Answer::e_UseItem_Succeed;
}

Answer::emResult EatForAptitude(Player& player, TOVUHeroInfo& hero, const ItemRow& pill) {
    const CHeroTianFu_wqPair* row = player.game.Table<CHeroTianFu_wqTable>().Find(hero.ustHeroCsvID);
    if (!row || hero.ustZiZhi >= row->m_nzizhiMax) return Answer::e_UseItem_ValueFull;
    // For these pills raisesWhich names no attribute: it is the lower end of the range from which
    // the gain is drawn, and amount sets the upper end.
    const int gain = player.game.random.Int(pill.raisesWhich, pill.amount + 1);
    hero.ustZiZhi = static_cast<std::uint16_t>(std::min(hero.ustZiZhi + gain, row->m_nzizhiMax));
    // Follows the new aptitude, since talents are opened by the hero as it is now.
    OpenTalents(player, hero);
    player.Send(
        Msg_S_C_Ack_Tovu_ZiZhi{hero.nOnlyHeroID, hero.ustZiZhi, Msg_S_C_Ack_Tovu_ZiZhi::emRE_Success});
    return Answer::e_UseItem_Succeed;
}

/// The breakthrough that runs ends so many minutes earlier.
Answer::emResult EatForBreakthrough(TOVUHeroInfo& hero, const ItemRow& pill) {
    // Without a breakthrough under way there is nothing to shorten.
    if (hero.ustBreachMiJiID == 0) return Answer::e_UseItem_Faid;
    // Moving the start back shortens the wait and leaves its length alone: 30 minutes move it by
    // 1800 seconds.
    hero.lnBreachStartTime -= std::int64_t{pill.amount} * kMinute;
    return Answer::e_UseItem_Succeed;
}

/// Robberies of today that don't count any more.
Answer::emResult RobAgain(Player& player, int times) {
    const int task = SystemCommon::Instance()->m_nTaskid_jb, today = player.TaskCount(task);
    // With no robbery to take back the use fails, and the item stays in the bag.
    if (today < 1) return Answer::e_UseItem_UseCountMax;
    // Never falls below 0: after 3 robberies, 5 more chances still leave 0.
    player.SetTaskCount(task, std::max(today - times, 0));
    return Answer::e_UseItem_Succeed;
}

/// Tea is no pill, rice is given away, and a cloak is worn.
bool IsSwallowed(const ItemRow& pill) {
    // Matters only for quests that count pills; the effects themselves are chosen in Eat.
    const auto type = static_cast<Type>(pill.raises);
    return type != Type::eType_Justice && type != Type::eTypeDanYao_YaBiao && type != Type::eType_Energy;
}

// Applies one piece to the hero but neither takes nor counts it, which UseItem does on success.
Answer::emResult Eat(Player& player, TOVUHeroInfo& hero, const ItemRow& pill) {
    // The limit holds for each hero and item separately, and 0 means there is none.
    if (pill.maxUses > 0 && player.Pills(hero).GetDanYaoUseCount(pill.id) >= pill.maxUses)
        return Answer::e_UseItem_UseCountMax;
    switch (static_cast<Type>(pill.raises)) {
        case Type::eType_Exp:
            return EatExperience(player, hero, pill);
        case Type::eType_Health:
            return EatForHealth(hero, pill);
        case Type::eTypeDanYao_ZiZhi:
            return EatForAptitude(player, hero, pill);
        case Type::eType_TuPo:
            return EatForBreakthrough(hero, pill);
        case Type::eType_Justice:
            player.Give(kJusticeItem, pill.amount);
            return Answer::e_UseItem_Succeed;
        case Type::eType_Energy:
            player.Give(kEnergyItem, pill.amount);
            return Answer::e_UseItem_Succeed;
        case Type::eTypeDanYao_YaBiao:
            return RobAgain(player, pill.amount);
        case Type::eType_XiuWeiSkill:
            // Here raisesWhich selects the kind of value that is set.
            hero.SetKungFuRepair(static_cast<enumTovu_XiuWei>(pill.raisesWhich),
                                 static_cast<std::uint16_t>(pill.amount));
            return Answer::e_UseItem_Succeed;
        case Type::eType_BaseAtt:
        case Type::eType_FightAtt:
            return Answer::e_UseItem_Succeed;  // the count says how much: AddPills
        // An item of any other type fails and so isn't used up.
        default:
            return Answer::e_UseItem_Faid;
    }
}

void UseItem(Player& player, const Msg_C_S_Req_Tovu_UseItem& request) {
    Answer answer{request.dwOnlyHeroID, request.ustItemID, 0, Answer::e_UseItem_Succeed};
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    const ItemRow* pill = player.game.Items().Find(request.ustItemID);
    if (!hero)
        answer.ustResult = Answer::e_UseItem_NotHero;
    else if (!pill || request.ustCount == 0 || player.Count(request.ustItemID) < request.ustCount)
        answer.ustResult = Answer::e_UseItem_NotItem;
    // Pieces go one by one because a limit may be reached on the way. With health 85, five pills
    // of 10 lead to 95 and 100; the third is refused, so two are taken and the answer says two.
    while (answer.ustResult == Answer::e_UseItem_Succeed && answer.ustCount < request.ustCount) {
        answer.ustResult = Eat(player, *hero, *pill);
        if (answer.ustResult != Answer::e_UseItem_Succeed) break;
        ++answer.ustCount;
        player.Take(pill->id);
        // Has to come before the fight data is reckoned below, as AddPills reads this count.
        player.Pills(*hero).IncrementDanYaoUseCount(pill->id);
    }
    if (answer.ustCount > 0) {
        answer.ustResult = Answer::e_UseItem_Succeed;  // some were of use
        UpdateFightData(player, *hero);
        player.ShowHero(*hero);
        // Reported once for a request, however many pieces were taken.
        if (IsSwallowed(*pill)) CountForQuests(player, "Pill", request.ustItemID);
    }
    player.Send(answer);
}

// These requests carry no amount and mean one piece; the rest, the answer included, is left to
// UseItem.
template <typename T>
void TakePill(Player& player, const T& request) {
    UseItem(player, {request.dwOnlyHeroID, request.ustItemID, 1});
}

/// What helps the player and no hero is taken from the bag itself.
bool Drink(Player& player, const ItemRow& item) {
    // False for other items, which need a hero and go through UseItem.
    if (static_cast<Type>(item.raises) != Type::eType_Energy) return false;
    player.Give(kEnergyItem, item.amount);
    return true;
}

// Works out the lasting bonus from the counts each time, so nothing is added to the hero for good.
void AddPills(Player& player, const TOVUHeroInfo& hero, FightBonus& bonus) {
    const TOVUHeroItemUseInfo& taken = player.Pills(hero);
    for (std::size_t i = 0; i < taken.lustUseCount.size(); ++i) {
        const int id = TOVUHeroItemUseInfo::GetDaoYaoItemIDByIdx(static_cast<int>(i));
        // The place in the list gives the item's number. Places with a count of 0 are skipped
        // without a lookup.
        const ItemRow* pill = taken.lustUseCount[i] > 0 ? player.game.Items().Find(id) : nullptr;
        if (!pill) continue;
        // The effect grows evenly: three pills of 5 add 15.
        const int sum = pill->amount * taken.lustUseCount[i];
        if (static_cast<Type>(pill->raises) == Type::eType_FightAtt) bonus.AddFight(pill->raisesWhich, sum);
        if (static_cast<Type>(pill->raises) == Type::eType_BaseAtt) bonus.AddBase(pill->raisesWhich, sum);
    }
}

void SendCounts(Player& player, const Msg_C_S_Req_Tovu_Hero_ItemUseInfo& request) {
    // A known hero gets an answer about itself, id 0 one about all heroes, and an unknown id none.
    if (const TOVUHeroInfo* hero = player.FindHero(request.lnHeroOnlyID))
        return player.Send(MSG_S_C_Tell_Tovu_Single_Hero_ItemUseInfo{hero->nOnlyHeroID, player.Pills(*hero)});
    if (request.lnHeroOnlyID != 0) return;
    MSG_S_C_Tell_Tovu_Hero_ItemUseInfo all;
    for (std::size_t i = 0; i < player.heroes.size(); ++i) {
        // The id and the counts stand at the same index, which is how they belong together.
        all.lntHeroOnlyID[i] = player.heroes[i].nOnlyHeroID;
        all.lstHeroItemUseInfo[i] = player.Pills(player.heroes[i]);
    }
    player.Send(all);
}

const Rules kPills("Pills", [](Game& game) {
    game.OnRequest(UseItem);
    // Both older ways of taking a single pill end in UseItem and so obey the same limits.
    game.OnRequest(TakePill<Msg_C_S_Req_Tovu_Hero_Medicine_HealthState>);
    game.OnRequest(TakePill<Msg_C_S_Req_Tovu_Hero_Medicine_Exp>);
    game.OnRequest(SendCounts);
    game.OnUse(Drink);
    game.OnFightData(AddPills, Game::FightSource::Pills);
});

}  // namespace
