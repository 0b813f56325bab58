/*
 * Lets a player pay money to strengthen equipment positions, and turns the levels into fight
 * values of the main hero. Raise checks a request and calls RaiseOnce for one level or as many as
 * possible; AddLevels supplies the bonuses when fight data is worked out. The levels belong to the
 * position, not to the piece worn there, and LevelsOf is the one access to them.
 */
#include "Brisol/config/QiangHuaConfig.h"
#include "Brisol/items/CQiangHuMgr.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Game.h"
#include "server/GreatMaster.h"

namespace {

using Answer = Msg_S_C_AckQHOP;

SQiangHuInfo& LevelsOf(Player& player) {
    return player.Kept<SQiangHuInfo>("strengthened");
}
GreatMaster MasterOf(Player& player) {
    int total = 0;
    // The master bonus rests on the sum over all positions: levels 10, 12 and 8 with the rest at 0
    // make 30.
    for (const SQiangHuValue& position : LevelsOf(player).m_sQHValue) total += position.m_ustQHLev;
    return {QiangHuaConfig::Instance()->m_mapQHGreatMasterCfg, total};
}

void ShowLevels(Player& player) {
    player.Send(Msg_S_C_Ack_QHInfo{LevelsOf(player)});
    player.Send(Msg_S_C_TELL_QHGreatMasterInfo{MasterOf(player).Info()});
}

// Checks and price concern the next level: from 5, the price of 6 is paid. Since level refers to
// the kept record, raising it here is what stores it. Nothing is taken unless every check has
// passed.
Answer::emQH_Result RaiseOnce(Player& player, std::uint16_t& level) {
    if (!CQiangHuMgr::CheckQHLev(level + 1)) return Answer::emQH_ReachSysQHMaxLev;
    if (level >= CQiangHuMgr::HighestLevel(player.Level())) return Answer::emQH_ReachCurRoleQHMaxLev;
    const std::uint32_t price = CQiangHuMgr::GetQHNeedMoney(level + 1);
    if (player.Count(kMoneyItem) < price) return Answer::emQH_MoneyNotEnough;
    player.Take(kMoneyItem, price);
    ++level;
    return Answer::emQH_Success;
}

Answer::emQH_Result Raise(Player& player, const Msg_C_S_Req_QHOP& request) {
    // This must come before the position is used as an index below.
    if (request.m_ustQHXPosition >= CQiangHuMgr::kPositions) return Answer::emQH_Other;
    if (player.Level() < QiangHuaConfig::Instance()->m_bySysOpenLev) return Answer::emQH_RoleLevNotEnough;
    std::uint16_t& level = LevelsOf(player).m_sQHValue[request.m_ustQHXPosition].m_ustQHLev;
    // The first raise decides the answer. With m_bIntensifyMax more follow until one is refused,
    // for want of money or at a limit, and that refusal is not reported.
    const Answer::emQH_Result result = RaiseOnce(player, level);
    if (result != Answer::emQH_Success) return result;
    while (request.m_bIntensifyMax && RaiseOnce(player, level) == Answer::emQH_Success) continue;
    ShowLevels(player);
    // The fight data is renewed after the levels have changed and before the hero is shown, so
    // that the new values are sent.
    UpdateFightData(player, player.MainHero());
    player.ShowHero(player.MainHero());
    return result;
}
void Strengthen(Player& player, const Msg_C_S_Req_QHOP& request) {
    player.Send(Answer{Raise(player, request)});
}

void AddLevels(Player& player, const TOVUHeroInfo& hero, FightBonus& bonus) {
    // Indexed by the part's type, so the order must match that of the types below emPrtType_Max.
    constexpr enumTovu_FightingLV2 kAttributes[] = {enumTovu_FightingLV2::eFightingLV2_sAttack,
                                                    enumTovu_FightingLV2::eFightingLV2_sHPMax,
                                                    enumTovu_FightingLV2::eFightingLV2_sDef};
    if (!hero.bMain) return;
    MasterOf(player).AddTo(bonus, hero.ustCamp);
    for (std::size_t position = 0; position < CQiangHuMgr::kPositions; ++position) {
        // A hero without a camp, 0, uses the settings of camp 1.
        const auto part = CQiangHuMgr::GetQHCfgPrt(
            std::max<int>(hero.ustCamp, 1), LevelsOf(player).m_sQHValue[position].m_ustQHLev, position);
        if (part && part->m_emPrtType < emPrtType_Max)
            bonus.AddFight(static_cast<int>(kAttributes[part->m_emPrtType]),
                           static_cast<int>(part->m_unPrtValue));
    }
}

const Rules kStrengthen("Strengthen", [](Game& game) {
    game.OnRequest(Strengthen);
    game.OnFightData(AddLevels, Game::FightSource::Equipment);
    game.OnEnter(ShowLevels);
});

}  // namespace
