/*
 * Estimates how many evenings of play pay for each way of getting stronger. The constructor hooks
 * into the talk with the server, and Hear adds up in m_income what its answers bring; Tell, called
 * afterwards, sets that against the whole price of each ladder from PricesOf. Prices and income
 * meet in the same units: gems as those of the first level, draws of stones as silver.
 */
#include "evening/Ladders.h"

#include <algorithm>
#include <iostream>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/config/XiangQianConfig.h"
#include "Brisol/items/CXiangQianMgr.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/tables/BagTables.h"
#include "Brisol/tables/CSkill_TuPo_wqTable.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MeridianTables.h"
#include "Brisol/tables/MingGeTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/NpcShopTables.h"
#include "Brisol/tables/PetTables.h"

namespace {

constexpr std::uint16_t kGem = 531;  // all gems are counted in those of the first level

/// How many of the first level are in it.
std::int64_t GemsIn(int level) {
    std::int64_t gems = 1;
    // If level 2 takes 3 of level 1, and level 3 takes 4 of level 2, then level 3 holds 12. Level
    // 1 passes the loop by and is 1.
    for (; level > 1; --level)
        gems *= XiangQianConfig::Instance()->GetGemLevelCfg(level)->m_byCOFNeedLastLevGemCount;
    return gems;
}

/// With all that is combined on the way, and what fails.
ItemCounts PriceOfGem(int level) {
    if (level == 1) return {{kGem, 1}};
    const CXQ_GemLevelCfg& step = *XiangQianConfig::Instance()->GetGemLevelCfg(level);
    ItemCounts price;
    // Everything below is needed once for each gem that goes in, the money of the lower steps too.
    for (const auto& [item, count] : PriceOfGem(level - 1))
        price[item] = count * step.m_byCOFNeedLastLevGemCount;
    // A success rate of 40 in 100 means 2.5 tries on average, so 500 coins become 1250. The gems
    // aren't multiplied for failures.
    price[kMoneyItem] += step.m_unCOFMoney * 100 / step.m_byCOFSuccessRate;
    price[kSilverItem] += step.m_unCOFGold * 100 / step.m_byCOFSuccessRate;
    return price;
}

/// In silver, for whom the stones of all draws feed one.
std::int64_t PriceOfStone(Game& game) {
    // The draws needed are the experience for all levels divided by the mean of one draw. Rows
    // without a stone add to the draws but bring nothing: with weights 3 and 1, where only the
    // first brings 20, a draw is worth 60 / 4 = 15, and 3000 experience take 200 draws.
    std::int64_t needed = 0, drawn = 0, draws = 0;
    for (const CMingGe_Exp_wqPair& level : game.Table<CMingGe_Exp_wqTable>().Rows()) needed += level.m_lExp;
    for (const CMingGe_Random_wqPair& row : game.Table<CMingGe_Random_wqTable>().Rows()) {
        const auto* stone = row.m_nType == 1 ? game.Table<CMingGe_wqTable>().Find(row.m_nItemID) : nullptr;
        draws += row.m_nProbability;
        if (stone) drawn += std::int64_t{row.m_nProbability} * row.m_nCount * stone->m_nExchangeExp;
    }
    return needed * draws / drawn * SystemCommon::Instance()->nMingGe_SingleLottery;
}

/// What somebody always sells is a matter of coins.
ItemCounts InCoins(Game& game, const ItemCounts& price) {
    ItemCounts left;
    for (const auto& [item, count] : price) {
        const auto sellsIt = [&, item = item](const CNpcShopListPair& row) {
            const auto* goods = game.Table<CNpcShopItemTable>().Find(row.m_nNpcShopID);
            return row.m_nNpcID > 0 && row.m_nTaskCount == 0 && goods && goods->m_nItemId == item;
        };
        // The first row that fits sets the price, not the cheapest.
        if (const auto* row = game.Table<CNpcShopListTable>().FindIf(sellsIt))
            left[kMoneyItem] +=
                count * game.Table<CNpcShopItemTable>().Find(row->m_nNpcShopID)->m_nSilverPrice;
        else
            left[item] += count;
    }
    return left;
}

/// From the first step to the last: what the main hero can have, and all pets.
std::map<std::string_view, ItemCounts> PricesOf(Game& game) {
    constexpr int kPieces = 6, kStones = 8;  // that a hero wears
    std::map<std::string_view, ItemCounts> ladders;
    const auto add = [](ItemCounts& price, const ItemCounts& more, int times = 1) {
        for (const auto& [item, count] : more) price[item] += count * times;
    };
    for (const CMartialCheatsPair& manual : game.Table<CMartialCheatsTable>().Rows())
        for (const CSkill_TuPo_wqPair& step : game.Table<CSkill_TuPo_wqTable>().Rows())
            if (!manual.IsItAExclusiveSkill())
                add(ladders["武功"], step.GetMijiLevelupCossume(manual.m_nSkillQuality));
    for (const CHeroXueWei_wqPair& point : game.Table<CHeroXueWei_wqTable>().Rows())
        ladders["经脉"][point.m_nItemID] += point.m_nItemCount;
    const auto addPets = [&](const auto& steps) {
        for (const CAttributePet_Level_wqPair& step : steps)
            ladders["灵宠"][static_cast<std::uint16_t>(step.m_nNeedItemID)] += step.m_nNedItemCount;
    };
    addPets(game.Table<CAttributePet_Level_wqTable>().Rows());
    addPets(game.Table<CAttributePet_GradeLevel_wqTable>().Rows());
    for (const CJingLian_wqPair& step : game.Table<CJingLian_wqTable>().Rows()) {
        add(ladders["精炼"], step.m_dictAffixCount, kPieces);
        add(ladders["精炼"], {{kMoneyItem, step.m_nMoney}}, kPieces);
    }
    // Each hole of each piece gets a gem of level kGemLevels.
    add(ladders["宝石"], PriceOfGem(XiangQianConfig::kGemLevels), kPieces * CXiangQianMgr::kHoles);
    ladders["命格"][kSilverItem] = PriceOfStone(game) * kStones;
    for (const CAddBagSizePair& place : game.Table<CAddBagSizeTable>().Rows())
        ladders["行囊"][static_cast<std::uint16_t>(place.m_nNeedItemID)] += place.m_nNeedItemCount;
    for (const CAddStorageGridPair& place : game.Table<CAddStorageGridTable>().Rows())
        ladders["仓库"][static_cast<std::uint16_t>(place.m_nNeedItemID)] += place.m_nNeedItemCount;
    return ladders;
}

}  // namespace

Ladders::Ladders(GameTalk& talk) : m_game(talk.game) {
    // The earlier listener is moved into the new one before that takes its place, and is still
    // called first. The new one holds this, so the object has to stay where it is as long as the
    // talk goes on.
    talk.onHeard = [this, others = std::move(talk.onHeard)](int request, const Player::Heard& heard) {
        others(request, heard);
        Hear(request, heard);
    };
}

void Ladders::Hear(int request, const Player::Heard& heard) {
    if (request == MsgUnEquip::kMsg.type || request == Msg_C_S_Req_HeCheng::kMsg.type) return;  // had before
    const SystemCommon& rules = *SystemCommon::Instance();
    // A level of 0 stands for what is no gem. Three gems of a level that holds 12 count as 36; an
    // item for the lottery counts as the silver that a draw would cost.
    for (const auto& [item, count] : heard.given)
        if (const int level = CXiangQianMgr::LevelOf(item))
            m_income[kGem] += static_cast<double>(count * GemsIn(level));
        else if (item == rules.nMingGe_LotteryItemID)
            m_income[kSilverItem] += static_cast<double>(count * rules.nMingGe_SingleLottery);
        else
            m_income[item] += static_cast<double>(count);
}

bool Ladders::Tell(int evenings) const {
    constexpr double kMost = 400;  // about a year
    bool isRight = true;
    std::cout << "\nEvenings to the last step:\n";
    for (const auto& [name, price] : PricesOf(m_game)) {
        std::pair<double, int> longest;  // and for which item
        for (const auto& [item, count] : InCoins(m_game, price)) {
            // The ladder is as long as its slowest item, since all come in side by side. 3000
            // needed and 150 earned in 10 evenings make 200 evenings; what never came in makes
            // 1e9, which is too long in any case.
            const auto income = m_income.find(item);
            if (count > 0)
                longest = std::max(
                    longest,
                    {income == m_income.end() ? 1e9 : static_cast<double>(count) * evenings / income->second,
                     item});
        }
        const bool isTooLong = longest.first > kMost;
        isRight &= !isTooLong;
        std::cout << "- " << name << ": " << static_cast<int>(longest.first) << ", for "
                  << m_game.Items().Find(longest.second)->name << (isTooLong ? ": TOO LONG" : "") << "\n";
    }
    return isRight;
}
