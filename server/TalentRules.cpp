/*
 * Draws, redraws and exchanges the talents of heroes. Redraw pays with items to replace the
 * talents that are neither innate nor locked; Exchange swaps one innate talent of the main hero
 * for another; OpenTalents fills places that a hero's ustZiZhi has unlocked. All three write to
 * hero.ubyTianFu, where 0 marks an empty place, and DrawTalent reads it to avoid duplicates.
 */
#include <algorithm>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/tables/CTianFu_wqTable.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "platform/DrawByWeight.h"
#include "server/Game.h"
#include "server/Heroes.h"

namespace {

constexpr std::size_t kPlaces = 5;
constexpr int kChanges = 1101;  // the variable that counts exchanges

using Talent = CTianFu_wqPair;

// An empty place has no talent, so 0 is answered without a search.
const Talent* FindTalent(Player& player, int id) {
    return id == 0 ? nullptr : player.game.Table<CTianFu_wqTable>().Find(id);
}
bool Has(const TOVUHeroInfo& hero, int talent) {
    return std::count(hero.ubyTianFu.begin(), hero.ubyTianFu.end(), talent) > 0;
}

/// One that the hero doesn't have yet; 0 when it has all.
std::uint8_t DrawTalent(Player& player, const TOVUHeroInfo& hero) {
    // Innate talents and those without weight are never drawn.
    const std::vector<const Talent*> talents =
        player.game.Table<CTianFu_wqTable>().FindAll([&hero](const Talent& talent) {
            return !talent.IsXianTian() && talent.m_nWeight > 0 && !Has(hero, talent.m_nID);
        });
    const auto drawn = DrawByWeight(player.game.random, talents, &Talent::m_nWeight);
    return drawn == talents.end() ? std::uint8_t{0} : static_cast<std::uint8_t>((*drawn)->m_nID);
}

void Redraw(Player& player, const Msg_C_S_Req_Tovu_Hero_TianFu_Reset& request) {
    const SystemCommon& rules = *SystemCommon::Instance();
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    if (!hero) return;
    std::uint16_t locks = 0;
    // Empty places stay as well: a redraw doesn't open new ones, which is left to OpenTalents.
    const auto stays = [&](std::uint8_t id) {
        const Talent* talent = FindTalent(player, id);
        return !talent || talent->IsXianTian() ||
               std::count(request.ustLockTianFuID.begin(), request.ustLockTianFuID.end(), id) > 0;
    };
    // Only locks on talents that the hero has are counted; they set both the ustZiZhi needed and
    // the number of items.
    for (const std::uint16_t id : request.ustLockTianFuID) locks += id != 0 && Has(*hero, id);
    const bool draws = !std::all_of(hero->ubyTianFu.begin(), hero->ubyTianFu.end(), stays);
    // Take comes last, so no items are spent when nothing would change or ustZiZhi is too low.
    if (draws && hero->ustZiZhi >= rules.GetTianFuLockNeedZiZhi(locks) &&
        player.Take(rules.m_nTianFu_ChongSu_ItemID, rules.GetResetTianFuItemCount(locks))) {
        // Talents are replaced in place, one by one. Each draw therefore sees those drawn before
        // it, and also the one about to be replaced, so neither can come up.
        for (std::uint8_t& talent : hero->ubyTianFu)
            if (!stays(talent)) talent = DrawTalent(player, *hero);
        UpdateFightData(player, *hero);
    }
    // The answer goes out even when nothing was redrawn, with the talents as they are.
    Msg_S_C_Ack_Tovu_TianFu answer{hero->nOnlyHeroID, {}};
    std::copy(hero->ubyTianFu.begin(), hero->ubyTianFu.end(), answer.ustTianFu.begin());
    player.Send(answer);
    player.ShowHero(*hero);
}

void Exchange(Player& player, const Msg_C_S_Req_Tovu_Hero_TianFu_Change& request) {
    using Answer = Msg_S_C_Ack_Tovu_TianFu_Change;
    const SystemCommon& rules = *SystemCommon::Instance();
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    if (!hero) return player.Send(Answer{request.dwOnlyHeroID, {}, Answer::emRE_Fail});
    // The talents are read when this is called, so the success answer below already holds the new
    // one.
    const auto answer = [&](Answer::emResult why) {
        player.Send(Answer{hero->nOnlyHeroID, hero->ubyTianFu, why});
    };
    const Talent* now = FindTalent(player, request.ustSelID);
    const Talent* wanted = FindTalent(player, request.ustTargetID);
    if (!hero->bMain) return answer(Answer::emRE_NoMain);
    if (!now || !now->IsMainXianTian()) return answer(Answer::emRE_NoXianTian);
    // A talent that the hero already has is refused, which keeps the exchange from making a
    // duplicate.
    if (!wanted || !wanted->IsMainXianTian() || Has(*hero, wanted->m_nID))
        return answer(Answer::emRE_NoMianTF);
    const auto place = std::find(hero->ubyTianFu.begin(), hero->ubyTianFu.end(), now->m_nID);
    if (place == hero->ubyTianFu.end()) return answer(Answer::emRE_NoTianFu);
    // The exchange is free while the variable is 0. It is set to 1 after a success, and from then
    // on the item is needed.
    const int changes = player.Variable(kChanges);
    if (changes > 0 && !player.Take(rules.m_nTianFu_GengGai_ItemID, rules.m_nTianFu_ChangeNeedItemCount))
        return answer(Answer::emRE_NoItem);
    *place = static_cast<std::uint8_t>(wanted->m_nID);
    player.SetVariable(kChanges, 1);
    UpdateFightData(player, *hero);
    answer(Answer::emRE_Success);
    player.ShowHero(*hero);
}

const Rules kTalents("Talents", [](Game& game) {
    game.OnRequest(Redraw);
    game.OnRequest(Exchange);
});

}  // namespace

// Place 0 is left alone, and a filled place is never overwritten. The limits are numbered from 1,
// so index 1 asks for the limit of place 2. Fight data is not renewed here; that is up to the
// caller.
void OpenTalents(Player& player, TOVUHeroInfo& hero) {
    for (std::size_t i = 1; i < kPlaces; ++i)
        if (hero.ubyTianFu[i] == 0 &&
            hero.ustZiZhi >= SystemCommon::Instance()->GetTianFuUnLockMin(static_cast<int>(i) + 1))
            hero.ubyTianFu[i] = DrawTalent(player, hero);
}
