/*
 * Keeps the gems a player has set into the holes of his equipment positions and turns their levels
 * into fighting strength. The holes belong to the player, not to a piece of equipment or a hero.
 * Requests to set, take out or combine gems pay from the bag; AddGems reads the holes when fight
 * data are worked out. So a change must be in its hole before ShowChange is called.
 */
#include "Brisol/config/XiangQianConfig.h"
#include "Brisol/items/CXiangQianMgr.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Game.h"
#include "server/GreatMaster.h"
#include "server/Heroes.h"

namespace {

using Answer = Msg_S_C_Ack_XQOP;

// A hole is free only with this item number, so 0 would count as a gem.
constexpr std::uint16_t kNoGem = 65535;

SXiangQian& GemsOf(Player& player) {
    return player.Kept<SXiangQian>("gems");
}
// Null when the number names no hole. The pointer leads into the kept data, so writing through it
// changes the player.
SXiangQian_Hole* FindHole(Player& player, std::uint16_t where) {
    const auto at = CXiangQianMgr::HoleAt(where);
    return at ? &GemsOf(player).m_sMember[at->first].m_sHole[at->second] : nullptr;
}

const CXQ_GemLevelCfg* PriceOf(int gem) {
    return XiangQianConfig::Instance()->GetGemLevelCfg(
        CXiangQianMgr::LevelOf(static_cast<std::uint16_t>(gem)));
}

bool Lucky(Player& player, int rate) {
    return player.game.random.Int(0, 100) < rate;
}

int TotalLevel(Player& player) {
    int sum = 0;
    for (const SXiangQian_Member& position : GemsOf(player).m_sMember)
        for (const SXiangQian_Hole& hole : position.m_sHole) sum += hole.ustGemLev;
    return sum;
}
GreatMaster MasterOf(Player& player) {
    return {XiangQianConfig::Instance()->m_mapGemGreatMasterCfg, TotalLevel(player)};
}

void ShowGems(Player& player) {
    player.Send(Msg_S_C_Ack_XQInfo{GemsOf(player)});
    player.Send(Msg_S_C_Tell_GemGreatMasterInfo{MasterOf(player).Info()});
}
// UpdateFightData has to come before ShowHero, or the client would be shown the old strength. The
// main hero is enough, as AddGems gives nothing to others.
void ShowChange(Player& player) {
    ShowGems(player);
    UpdateFightData(player, player.MainHero());
    player.ShowHero(player.MainHero());
}

// A refusal costs nothing, but a failed draw costs money and silver and leaves the gem in the bag.
Answer::emXQ_Result SetGem(Player& player, const MsgEquipToWhere& request) {
    const auto at = CXiangQianMgr::HoleAt(request.ustWhere);
    SXiangQian_Hole* hole = FindHole(player, request.ustWhere);
    // FindHole is null exactly when at is empty, so past this line at can be used unchecked.
    if (!hole || hole->ustGemItemID != kNoGem) return Answer::emXQ_HoleCanNotXQ;
    if (request.ustPackIndex >= player.BagSize() || player.bag[request.ustPackIndex].IsNull())
        return Answer::emXQ_MaterialNotEnough;
    SCharItem& gem = player.bag[request.ustPackIndex];
    const std::uint16_t id = gem.itembaseinfo.ustItemID;
    const XiangQianConfig& config = *XiangQianConfig::Instance();
    const CXQ_HoleCfg& cfg = config.m_sXPosition[at->first].m_sHoleCfg[at->second];
    const CXQ_GemCfg* kind = config.GetGemCfgByItemID(id);
    const CXQ_GemLevelCfg* price = PriceOf(id);
    if (player.Level() < config.m_bySysOpenLevel) return Answer::emXQ_LevelNotEnoughOpenSysReq;
    if (player.Level() < cfg.m_byOpenLevel) return Answer::emXQ_RoleLevNotEnough;
    if (!kind || !price || kind->m_byGemTypeID != cfg.m_byXGemTypeID) return Answer::emXQ_NotAllowedGem;
    if (player.Count(kMoneyItem) < price->m_unConsumeMoney) return Answer::emXQ_MoneyNotEnough;
    if (player.Count(kSilverItem) < price->m_unConsumeGold) return Answer::emXQ_GoldNotEnough;
    player.Take(kMoneyItem, price->m_unConsumeMoney);
    player.Take(kSilverItem, price->m_unConsumeGold);
    if (!Lucky(player, price->m_bySuccessRate)) return Answer::emXQ_Fail;
    player.TakeFrom(gem, 1);
    *hole = {id, static_cast<std::uint16_t>(CXiangQianMgr::LevelOf(id))};
    ShowChange(player);
    return Answer::emXQ_Success;
}

Answer::emXQ_Result TakeGemOut(Player& player, const MsgUnEquip& request) {
    SXiangQian_Hole* hole = FindHole(player, request.ustWhere);
    const CXQ_GemLevelCfg* price = hole ? PriceOf(hole->ustGemItemID) : nullptr;
    if (!price) return Answer::emXQ_Other;
    if (player.Count(kMoneyItem) < price->m_unFlodDownMoney) return Answer::emXQ_MoneyNotEnough;
    if (player.Count(kSilverItem) < price->m_unFlodDownGold) return Answer::emXQ_GoldNotEnough;
    // Given before anything is paid or cleared: when there is no room, the gem stays in its hole
    // and the player keeps his money.
    if (!player.Give(hole->ustGemItemID)) return Answer::emXQ_BagEnoughSpace;
    player.Take(kMoneyItem, price->m_unFlodDownMoney);
    player.Take(kSilverItem, price->m_unFlodDownGold);
    *hole = {};
    ShowChange(player);
    return Answer::emXQ_Success;
}

template <auto kDo, typename Request>
void Change(Player& player, const Request& request) {
    // kDo runs first, so on success the new gems and the hero reach the client before the result
    // does.
    player.Send(Answer{kDo(player, request)});
}

Msg_S_C_Ack_HeCheng::emResult Combine(Player& player, int gem) {
    using Result = Msg_S_C_Ack_HeCheng;
    const CXQ_GemLevelCfg* price = PriceOf(gem);
    if (!price || price->m_byCOFNeedLastLevGemCount == 0) return Result::emRE_HCItemNotExist;
    // The material is the item numbered one lower, so the numbers of a gem's levels must follow
    // each other. If the row asks for 4, four of gem - 1 become one gem.
    if (player.Count(gem - 1) < price->m_byCOFNeedLastLevGemCount) return Result::emRE_MaterialNotEnough;
    if (player.Count(kMoneyItem) < price->m_unCOFMoney || player.Count(kSilverItem) < price->m_unCOFGold)
        return Result::emRE_MoneyNotEnough;
    const bool done = Lucky(player, price->m_byCOFSuccessRate);
    // Give comes before the materials leave, so the places they would free don't help. A failed
    // draw skips it and costs money and silver but no materials.
    if (done && !player.Give(gem)) return Result::emRE_BagEnoughSpace;
    player.Take(kMoneyItem, price->m_unCOFMoney);
    player.Take(kSilverItem, price->m_unCOFGold);
    if (!done) return Result::emRE_Fail;
    player.Take(gem - 1, price->m_byCOFNeedLastLevGemCount);
    return Result::emRE_Success;
}
void CombineGems(Player& player, const Msg_C_S_Req_HeCheng& request) {
    player.Send(Msg_S_C_Ack_HeCheng{Combine(player, request.m_ustHCItem), request.m_ustHCItem});
}

void AddGems(Player& player, const TOVUHeroInfo& hero, FightBonus& bonus) {
    // What a gem of the first level adds, by its type. Its description says the same.
    constexpr struct {
        enumTovu_FightingLV2 attribute;
        int value;
    } kFirst[] = {{enumTovu_FightingLV2::eFightingLV2_sAttack, 4},
                  {enumTovu_FightingLV2::eFightingLV2_sDef, 3},
                  {enumTovu_FightingLV2::eFightingLV2_sHPMax, 30},
                  {enumTovu_FightingLV2::eFightingLV2_sDodge, 2}};
    if (!hero.bMain) return;
    MasterOf(player).AddTo(bonus, hero.ustCamp);
    for (const SXiangQian_Member& position : GemsOf(player).m_sMember)
        for (const SXiangQian_Hole& hole : position.m_sHole) {
            const CXQ_GemCfg* kind = XiangQianConfig::Instance()->GetGemCfgByItemID(hole.ustGemItemID);
            // Type 1 is the first row. Type 0 wraps round to a huge number and, like an item that
            // is no gem, fails the check below.
            const std::size_t type = kind ? kind->m_byGemTypeID - 1u : std::size(kFirst);
            // A gem of level n gives its first value 1 + 2 + ... + n times: attack at level 3 is 4
            // * 3 * 4 / 2 = 24. Of two neighbouring numbers one is even, so halving last loses
            // nothing.
            if (type < std::size(kFirst))
                bonus.AddFight(static_cast<int>(kFirst[type].attribute),
                               kFirst[type].value * hole.ustGemLev * (hole.ustGemLev + 1) / 2);
        }
}

const Rules kGems("Gems", [](Game& game) {
    game.OnRequest(Change<SetGem, MsgEquipToWhere>);
    game.OnRequest(Change<TakeGemOut, MsgUnEquip>);
    game.OnRequest(CombineGems);
    game.OnFightData(AddGems, Game::FightSource::Equipment);
    game.OnEnter(ShowGems);
});

}  // namespace
