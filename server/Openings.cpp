/*
 * Turns away requests for features that are not open to the player yet. WhyTooEarly matches the
 * request's number against a fixed table, looks up the limit of the feature and has IsOpen judge
 * it by a hero's level or by the state of a quest. The first limit that isn't met supplies the
 * text to show. An empty text lets the request pass, and requests that the table doesn't list get
 * that too.
 */
#include "server/Openings.h"

#include "Brisol/messages/EscortMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/messages/RankingMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "server/Game.h"
#include "server/Quests.h"

namespace {

using enum eSystemLimit_wq_OpenType;

/// What a request begins, which must be open to the main hero, or to the one whom the request names first.
struct Opening {
    int request;
    eSystemLimit_wq_OpenType feature;
    // When true, the body must begin with the hero's 64-bit id, which is read from offset 0.
    bool isForHero = false;
};
template <typename Request>
constexpr int kOf = Request::kMsg.type;

// A request may stand in several rows and must then pass each of them, as
// Msg_C_S_Req_Tovu_Entry_BabelTower does.
constexpr Opening kOpenings[] = {
    {kOf<Msg_C_S_Req_Tovu_Start_Practice>, eOpenType_Practice},
    {kOf<Msg_C_S_Req_Tovu_Start_Alchemy>, eOpenType_Alchemy},
    {kOf<Msg_C_S_Req_Tovu_Start_Smith>, eOpenType_Smith},
    {kOf<Msg_C_S_Req_Tovu_Smelt>, eOpenType_Smelt},
    {kOf<Msg_C_S_Req_Tovu_Buy_Elixir_Book>, eOpenType_BookStore},
    {kOf<Msg_C_S_Req_Tovu_Buy_Equip_Book>, eOpenType_BookStore},
    {kOf<Msg_C_S_Req_Tovu_Lottery_Reset>, eOpenType_LotteryItem},
    {kOf<Msg_C_S_Req_Tovu_Lottery_Item>, eOpenType_LotteryItem},
    {kOf<Msg_C_S_Req_Tovu_RandomShop_Reset>, eOpenType_RandomShop},
    {kOf<Msg_C_S_Req_Tovu_RandomShop_Buy>, eOpenType_RandomShop},
    {kOf<Msg_C_S_Req_Tovu_RecruitHero_Reset>, eOpenType_RecruitHeroFast_Task},
    {kOf<Msg_C_S_Req_Tovu_RecruitHero_Buy>, eOpenType_RecruitHeroFast_Task},
    {kOf<Msg_C_S_Req_Tovu_RelationHero_GiveGift>, eOpenType_RecruitHeroFast_Task},
    {kOf<Msg_C_S_Req_Tovu_RelationHero_Recruit>, eOpenType_RecruitHeroFast_Task},
    {kOf<Msg_C_S_Req_Tovu_Entry_BabelTower>, eOpenType_BabelTower_Level},
    {kOf<Msg_C_S_Req_Tovu_Entry_BabelTower>, eOpenType_BabelTower_Task},
    {kOf<Msg_C_S_REQ_PaTaSaoDang>, eOpenType_PaTa},
    {kOf<Msg_C_S_Req_Tovu_YunBiao>, eOpenType_YaBiao},
    {kOf<Msg_C_S_Req_Tovu_QiangJie>, eOpenType_YaBiao},
    {kOf<Msg_C_S_Req_BiWuDaHui_Fight>, eOpenType_BiWu},
    {kOf<Msg_C_S_Req_Tovu_Hero_AddBit>, eOpenType_HeroAttribute, true},
    {kOf<Msg_C_S_Req_Tovu_Hero_JingMai_Grasp>, eOpenType_HeroVein, true},
    {kOf<Msg_C_S_Req_Tovu_Hero_JingMai_Practice>, eOpenType_HeroVein, true},
    {kOf<Msg_C_S_Req_Tovu_Hero_TianFu_Reset>, eOpenType_HeroTianFu, true},
    {kOf<Msg_C_S_Req_Tovu_MingGeMosaic>, eOpenType_MingGe, true},
};

bool IsOpen(Player& player, const CSystemLimit_wqPair& limit, int level) {
    using enum eSystemLimit_wq_LimitType;
    // A need of 0 is met by anyone and a negative one by nobody; a need of 20 is met from 20 on.
    const auto isReached = [](int need, int has) { return need == 0 || (need > 0 && has >= need); };
    if (limit.LimitType == eLimitType_Level) return isReached(limit.GetNeedLevel(), level);
    const int quest = limit.GetNeedID(), state = player.Variable(quest);
    // Limits that are neither of level nor of task are open. A state of -1 opens whatever status
    // is needed. With m_nStatus 2 and a state of 1, HasDoneStep decides.
    return limit.LimitType != eLimitType_Task || quest == 0 || state == -1 ||
           (quest > 0 && (state >= limit.m_nStatus || HasDoneStep(player, quest)));
}

}  // namespace

std::string_view WhyTooEarly(Player& player, int request, ByteView body) {
    for (const Opening& opening : kOpenings) {
        if (opening.request != request) continue;
        const auto* limit = player.game.Table<CSystemLimit_wqTable>().Find(static_cast<int>(opening.feature));
        const TOVUHeroInfo* hero =
            opening.isForHero ? player.FindHero(At<std::int64_t>(body, 0)) : &player.MainHero();
        // A feature without a limit, or a hero whom the player doesn't have, gives no reason to
        // refuse here. The text is a view into the table's row, not a copy.
        if (limit && hero && !IsOpen(player, *limit, hero->nLevel))
            return limit->m_strTips.empty() ? "暂未开放" : std::string_view(limit->m_strTips);
    }
    return {};
}
