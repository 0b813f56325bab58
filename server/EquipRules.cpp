/*
 * Refines a piece of armour by one level for money and materials. The piece is looked up on a hero
 * or in the bag, its highest level is worked out from its quality, and the cost comes from the
 * table row of its present level. Refusals come before anything is taken.
 */
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Quests.h"

namespace {

constexpr int kLevelsPerRank = 10, kMostLevels = 40;

/// Where the piece is: worn by the hero, or in the bag when no hero is named.
SCharItem* FindPiece(Player& player, TOVUHeroInfo* hero, std::int64_t onlyId) {
    if (!hero) return player.FindItem(onlyId);
    for (SCharItem& worn : hero->vEquip)
        if (!worn.IsNull() && worn.itembaseinfo.nOnlyInt == onlyId) return &worn;
    return nullptr;
}

// Ten levels for each rank, up to 40: a highest quality of 2 gives (2 + 1) * 10 = 30, and 5 gives
// 60, cut to 40. What isn't armour gets 0, so Refine answers that its level is the highest.
int HighestLevel(const Player& player, int itemId) {
    const ItemList& items = player.game.Items();
    const ItemRow* row = items.Find(itemId);
    if (!row || row->kind != "armour") return 0;
    const int ranks = ParseNumber<int>(items.Cell(itemId, "ustQuality_Max")).value_or(0) + 1;
    return std::min(ranks * kLevelsPerRank, kMostLevels);
}

void Refine(Player& player, const Msg_C_S_Req_Tovu_Equip_Refine& request) {
    using Answer = Msg_S_C_Ack_Tovu_Equip_Refine;
    TOVUHeroInfo* hero = player.FindHero(request.dwHeroOnlyID);
    SCharItem* item = FindPiece(player, hero, request.dwItemOnlyID);
    const auto refuse = [&](Answer::emResult why) { player.Send(Answer{why, request.dwHeroOnlyID, {}}); };
    if (!item) return refuse(Answer::emRE_Fail);
    std::uint8_t& level = item->equipdata.m_nIntensifyLevelES;
    if (level >= HighestLevel(player, item->itembaseinfo.ustItemID)) return refuse(Answer::emRE_LevelMax);
    const CJingLian_wqPair* step = player.game.Table<CJingLian_wqTable>().GetJingLian_wqPair(level);
    if (!step) return refuse(Answer::emRE_CfgNotFound);
    // Money is checked before the materials are taken, so a player short of money loses no
    // materials.
    if (player.Count(kMoneyItem) < step->m_nMoney) return refuse(Answer::emRE_MoneyNotEnough);
    if (!player.Take(step->m_dictAffixCount)) return refuse(Answer::emRE_MaterialNotEnough);
    player.Take(kMoneyItem, step->m_nMoney);
    ++level;
    // A worn piece changes the hero's fight data, which must be worked out again before ShowHero
    // sends the hero below.
    if (hero)
        UpdateFightData(player, *hero);
    else
        player.ShowItem(*item);
    player.Send(Answer{Answer::emRE_Success, request.dwHeroOnlyID, *item});
    if (hero) player.ShowHero(*hero);
    CountForQuests(player, "Refine", item->itembaseinfo.ustItemID);
}

const Rules kEquip("Equip", [](Game& game) { game.OnRequest(Refine); });

}  // namespace
