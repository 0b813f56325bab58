/*
 * Lets a hero open meridians and fill their acupoints layer by layer for items, and turns that
 * progress into fight bonuses. A meridian's state is a pair on the hero: its layer, 0 while
 * unopened, and the points filled in that layer. Both requests check first, answer the first
 * failure with its own code and take the items last, so a refusal costs nothing. Success changes
 * the pair and goes out through Tell, while AddMeridians reads the pairs whenever fight data asks
 * for them.
 */
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MeridianTables.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Quests.h"

namespace {

constexpr int kAcupoints = 7, kLayers = 10;

using Need = CHeroJingMai_wqPair::SNeedSkill::ENeedSkillType;

/// "External" and the like are groups of kinds.
bool IsOfKind(int kind, int wanted) {
    // 10 takes kinds up to 3, 11 takes 4 and 5, 12 takes only 6; any other number must match
    // exactly.
    if (wanted == 10) return kind <= 3;
    if (wanted == 11) return kind == 4 || kind == 5;
    return kind == (wanted == 12 ? 6 : wanted);
}

// The need's stID has two readings: a skill id when one certain skill is asked for, otherwise a
// kind, with stLevel as the lowest quality. A single skill must meet both kind and quality; two
// skills can't share the work.
bool KnowsSkill(Player& player, const TOVUHeroInfo& hero, const CHeroJingMai_wqPair& vein) {
    const auto& need = vein.sNeedSkill;
    if (need.eNeedSkillType == Need::eType_None) return true;
    for (const TOVUHeroSkillData& skill : hero.vCharSkill) {
        if (skill.IsNull()) continue;
        if (need.eNeedSkillType == Need::eType_SkillID) {
            if (skill.ustSkillID == need.stID) return true;
            continue;
        }
        const ItemRow* row = player.game.Items().Find(skill.ustSkillID);
        const auto* manual = row ? player.game.Table<CMartialCheatsTable>().Find(row->manual) : nullptr;
        if (manual && manual->m_nSkillQuality >= need.stLevel && IsOfKind(manual->m_nChildTyp, need.stID))
            return true;
    }
    return false;
}

// Ids count from 1 and places from 0. Null for 0 and for ids past the hero's last meridian, so
// callers must test it.
TOVUCharJingMai* FindVein(TOVUHeroInfo& hero, int veinId) {
    return veinId >= 1 && veinId <= std::ssize(hero.vJingMai)
               ? &hero.vJingMai[static_cast<std::size_t>(veinId - 1)]
               : nullptr;
}

template <typename Answer>
void Tell(Player& player, TOVUHeroInfo& hero) {
    // Comes first, so that the hero shown and the one in the answer carry the new figures.
    UpdateFightData(player, hero);
    player.ShowHero(hero);
    player.Send(Answer{Answer::emRE_Success, hero});
}

void Open(Player& player, const Msg_C_S_Req_Tovu_Hero_JingMai_Grasp& request) {
    using Answer = Msg_S_C_Ack_Tovu_JingMai_Grasp;
    const auto refuse = [&player](Answer::emResult why) { player.Send(Answer{why, {}}); };
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    if (!hero) return refuse(Answer::emRE_HeroNotFound);
    TOVUCharJingMai* vein = FindVein(*hero, request.ustJingMaiID);
    const auto* row = player.game.Table<CHeroJingMai_wqTable>().Find(request.ustJingMaiID);
    if (!vein || !row) return refuse(Answer::emRE_JingMaiNotFound);
    if (vein->nCeng > 0) return refuse(Answer::emRE_AlreadyLearned);
    if (hero->nLevel < row->m_nNeedLevel) return refuse(Answer::emRE_LevelTooLow);
    if (!KnowsSkill(player, *hero, *row)) return refuse(Answer::emRE_SkillRankTooLow);
    // A negative index means that no attribute is asked for.
    if (row->sNeddAttribute.stIndex >= 0 &&
        hero->GetXiuWeiVar(row->sNeddAttribute.stIndex) < row->sNeddAttribute.stVar)
        return refuse(Answer::emRE_XiuWeiTooLow);
    // 65535 stands for no price. Take tests and pays in one step, so any new check belongs above
    // it, or a refused hero would already have paid.
    if (const auto& price = row->sNeedItem;
        price.stItemID != 65535 && !player.Take(price.stItemID, price.stItemCount))
        return refuse(Answer::emRE_MaterialNotEnough);
    *vein = {1, 0};
    Tell<Answer>(player, *hero);
}

void Practise(Player& player, const Msg_C_S_Req_Tovu_Hero_JingMai_Practice& request) {
    using Answer = Msg_S_C_Ack_Tovu_JingMai_Practice;
    const auto refuse = [&player](Answer::emResult why) { player.Send(Answer{why, {}}); };
    TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID);
    if (!hero) return refuse(Answer::emRE_HeroNotFound);
    TOVUCharJingMai* vein = FindVein(*hero, request.ustJingMaiID);
    if (!vein) return refuse(Answer::emRE_JingMaiNotFound);
    if (vein->nCeng == 0) return refuse(Answer::emRE_NotLearn);
    // Both must be at their end: a hero on layer 10 with three points can still go on.
    if (vein->nCeng >= kLayers && vein->nXueWei >= kAcupoints) return refuse(Answer::emRE_TopLevel);
    const auto* row = player.game.Table<CHeroXueWei_wqTable>().GetXueWei(request.ustJingMaiID, vein->nCeng,
                                                                         vein->nXueWei + 1);
    // Points are filled strictly in order: with three filled, only a request for the fourth
    // passes, so a request sent twice doesn't pay for another point.
    if (!row || request.ustXueWei != vein->nXueWei + 1) return refuse(Answer::emRE_CfgNotFound);
    if (!player.Take(row->m_nItemID, row->m_nItemCount)) return refuse(Answer::emRE_MaterialNotEnough);
    ++vein->nXueWei;
    // The seventh point moves the meridian on at once: {3, 6} becomes {4, 0}. Only the last layer
    // ever rests at seven, as {10, 7}.
    if (vein->nXueWei >= kAcupoints && vein->nCeng < kLayers)
        *vein = {static_cast<std::uint16_t>(vein->nCeng + 1), 0};
    Tell<Answer>(player, *hero);
    CountForQuests(player, "Meridian", request.ustJingMaiID);
}

void AddMeridians(Player& player, const TOVUHeroInfo& hero, FightBonus& bonus) {
    const auto add = [&bonus](const std::vector<AttributeEffect>& effects) {
        for (const AttributeEffect& effect : effects) bonus.Add(effect);
    };
    for (std::size_t i = 0; i < hero.vJingMai.size(); ++i) {
        const TOVUCharJingMai& vein = hero.vJingMai[i];
        const int id = static_cast<int>(i) + 1;
        const auto* row = vein.nCeng > 0 ? player.game.Table<CHeroJingMai_wqTable>().Find(id) : nullptr;
        if (!row) continue;
        const bool begins = vein.nXueWei == 0;
        // Finds the row of the point filled last. {4, 2} reads point 2 of layer 4, but {4, 0} has
        // to look back to point 7 of layer 3. A meridian just opened, {1, 0}, asks for layer 0.
        const auto* last = player.game.Table<CHeroXueWei_wqTable>().GetXueWei(
            id, begins ? vein.nCeng - 1 : vein.nCeng, begins ? kAcupoints : vein.nXueWei);
        // The row holds a running total, so the rows before it must not be added as well.
        if (last) add(last->m_lstTotalEffect);  // with what the opening gave
        // Effects under layer 0 count only while no point's row was found, since the totals
        // include them later. The others count once their layer is finished: on layer 4, those of
        // 1 to 3.
        for (const auto& [layer, effects] : row->m_dictExtraEffect)
            if (layer == 0 ? !last : layer < vein.nCeng) add(effects);
    }
}

const Rules kMeridians("Meridians", [](Game& game) {
    game.OnRequest(Open);
    game.OnRequest(Practise);
    game.OnFightData(AddMeridians);
});

}  // namespace
