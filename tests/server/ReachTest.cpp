/*
 * Lays out the game's economy as ways, each with needs, gifts and sometimes a level or window, and
 * checks what a new player can come to. Each Ways constant holds a function that fills a Reach,
 * mostly from table rows, and by requests to a live GameTalk where the server's rules decide. At
 * sets the window and its conditions for the Add calls after it, so their order matters. The tests
 * then ask the shared Reach whether spots can be reached, things have a use, jump rows lead to the
 * right window and features open by the time they are announced.
 */
#include <gtest/gtest.h>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/config/XiangQianConfig.h"
#include "Brisol/home/CLotteryItem_wqTable.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/shop/DiscountTables.h"
#include "Brisol/tables/ActivityTables.h"
#include "Brisol/tables/ArenaTables.h"
#include "Brisol/tables/BagTables.h"
#include "Brisol/tables/CMonthlyCalendarSign_wqTable.h"
#include "Brisol/tables/CPaTaTable.h"
#include "Brisol/tables/CSceneMapPointTable.h"
#include "Brisol/tables/CSkill_TuPo_wqTable.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/CTianFu_wqTable.h"
#include "Brisol/tables/CYaBiao_wqTable.h"
#include "Brisol/tables/CreputelistTable.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/JumpTables.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MartialExchangeTables.h"
#include "Brisol/tables/MeridianTables.h"
#include "Brisol/tables/MingGeTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/PetTables.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/tables/RecruitTables.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/tables/ShopTables.h"
#include "Brisol/tables/TaskTables.h"
#include "Brisol/tables/TianShuTables.h"
#include "Brisol/tables/XunBaoTables.h"
#include "Brisol/world/ReputeListMgr.h"
#include "server/Equipment.h"
#include "server/Heroes.h"
#include "server/Mails.h"
#include "support/Reach.h"

// The ways of things: who makes, sells and gives them, and what they are good for. Those of the world are in
// WorldReachTest.cpp. A test that fails names what is out of reach or useless, with the ways that would help.

namespace {

using enum eSystemLimit_wq_OpenType;
using enum Tovu_OpenClientUI;

// AtPerson and kContests put their ways in this window. WhoLacksSomethingIsSentWhereItIs compares
// window names with m_strJumpType as plain text, so the spelling has to be that of the jump table.
constexpr char kWorldMap[] = "WQ_GameMain_Fight";

/// What nobody can come to, and why that is right.
const std::map<Spot, std::string_view> kOutOfReach = {
    {{Kind::Payment, 1}, "everything can be had without"},
    {{Kind::Map, 25}, "演武场, where developers try fights"},
};
/// What things are good for that no way takes.
const std::map<Spot, std::string_view> kOtherUse = {
    {{Kind::Thing, kExpItem}, "the next level"},
    {{Kind::Thing, kJusticeItem}, "none, as its window says: people remember"},
};

// Read from a fresh level 1 player, so a change to what the server hands out at the start shows up
// here by itself. These ways have no needs, which gives the search something to start from.
const Ways kBeginning([](Reach& reach) {
    GameTalk beginner(1);
    Player& player = beginner.player;
    // Generic because the bag, the items of a mail and the equipment of a hero are handed to it
    // alike. Empty slots are null items and must not become things.
    const auto add = [&reach](const auto& items) {
        for (const SCharItem& item : items)
            if (!item.IsNull()) reach.Add("the beginning", {}, Thing(item.itembaseinfo.ustItemID));
    };
    add(player.bag);
    for (const SMailData& mail : player.Kept<KeptList<SMailData>>("mails")) add(mail.itemData);
    for (const TOVUHeroInfo& hero : player.heroes) {
        add(hero.vEquip);
        reach.Add("the beginning", {}, Of(Kind::Hero, hero.ustHeroCsvID));
    }
    reach.Add("sleep", {}, Thing(kEnergyItem));
});

// A feature asks for a level and, if its row names a quest, for that quest at the step m_nStatus.
// A row with task 0 and level 12 has no needs and opens at level 12 alone; with task 7 it waits
// for that quest too.
const Ways kFeatures([](Reach& reach) {
    for (const CSystemLimit_wqPair& row : reach.Rows<CSystemLimit_wqTable>()) {
        const Spot feature{Kind::Feature, row.m_nID};
        reach.Name(feature, row.m_strName);
        reach.Add(row.m_strName, row.m_nTaskId > 0 ? Of(Kind::Quest, row.m_nTaskId, row.m_nStatus) : Spots(),
                  {feature}, row.m_nLevel);
    }
});

// Offers.

/// Somebody opens that window, whom players find on the map of the world.
void AtPerson(Reach& reach, Tovu_OpenClientUI window, const char* name) {
    // The window itself is the condition here, where other places pass a Feature. Nothing in this
    // function gives that spot, so the offers that follow stay out of reach until some way gives
    // it.
    const Spot opened{Kind::Window, static_cast<int>(window)};
    reach.Name(opened, name);
    reach.At(kWorldMap, {opened});
}

const Ways kShops([](Reach& reach) {
    constexpr auto kHeroes = static_cast<int>(emTOVU_Shops_GoodsShelf::eShopsGoodsShelf_Hero);
    // Payment 1 stands in kOutOfReach and nothing here gives it. The way from payment to silver
    // therefore can't make silver reachable for who pays nothing; another way has to.
    const Spots silver = Thing(kSilverItem), payment = Of(Kind::Payment, 1);
    reach.At("WQ_Shops", Feature(eOpenType_Shop));
    reach.Add("充值", payment, silver);
    // The shelf decides what the goods id means: on the hero shelf it is a hero's id, elsewhere an
    // item's. Number 7 is a different spot in each case.
    for (const CShops_wqPair& good : reach.Rows<CShops_wqTable>())
        reach.Add("商城", silver,
                  Of(good.m_nGoodsShelf == kHeroes ? Kind::Hero : Kind::Thing, good.m_nGoodsID));
    reach.At("WQ_GeneralBuyGoodsInfo");
    for (const CJumpToShop_wqPair& good : reach.Rows<CJumpToShop_wqTable>())
        reach.Add("直接购买", silver, Thing(good.m_nItemID));
    reach.At("WQ_Discount", Feature(eOpenType_Discount));
    // A diamond id goes before silver: a pack with both counts as one that takes payment, and its
    // silver price is not looked at.
    for (const CDiscount_wqPair& pack : reach.Rows<CDiscount_wqTable>())
        reach.Add("特惠礼包", pack.m_nDiamondID > 0 ? payment : Thing(pack.m_nSilver > 0 ? kSilverItem : 0),
                  Things(pack.ustItemIDs), pack.m_nUnlockLv);
});

/// Shops whose offer is drawn, of some kinds of shelf.
template <typename Table, typename Price>
void AddDrawn(Reach& reach, const char* name, const ShopOfferCfg& offer, Price price) {
    // Two conditions must hold for a good to turn up: a weight of its own and a place in the offer
    // for its kind of shelf. A good of weight 10 on shelf kind 3 is left out if the offer draws 0
    // from kind 3. The price callable returns the id of the coin, not an amount.
    for (const auto& good : reach.Rows<Table>())
        if (good.m_nWeight > 0 && offer.m_mapTypeItemCount.Get(good.m_nShelfKind) > 0)
            reach.Add(name, Thing(price(good)), Thing(good.m_nItemID), good.m_nMinLevel);
}
// The first shop opens with a feature, the other two with a person. Each AtPerson has to stand
// before its AddDrawn, or the goods would be listed under the window of the shop before.
const Ways kDrawnShops([](Reach& reach) {
    const SystemCommon& rules = *SystemCommon::Instance();
    reach.At("WQ_Home_RandomShop", Feature(eOpenType_RandomShop));
    AddDrawn<CRandomShop_wqTable>(
        reach, "随机商店", Cfg_Data::Instance()->m_RandomShopOffer,
        [](const auto& good) { return good.m_nSilverPrice > 0 ? kSilverItem : kMoneyItem; });
    AtPerson(reach, emWQOpenUI_WuShiShop, "武师商店");
    AddDrawn<CWuShiShop_wqTable>(reach, "武师商店", rules.m_WuShiShopOffer,
                                 [](const auto&) { return kWuShiPointItem; });
    AtPerson(reach, emWQOpenUI_ShengWangShop, "声望商店");
    AddDrawn<CShengWangShop_wqTable>(reach, "声望商店", rules.m_ShengWangShopOffer,
                                     [](const auto&) { return kShengWangPointItem; });
});

/// Each manual that is asked for by itself, as if the others were there.
const Ways kManualTrade([](Reach& reach) {
    // A need of type eType_MijiID names one manual by its item id; other needs take any manual of
    // that quality and category. A trade that asks for one certain manual and for any of a group
    // of four makes five ways, each with a single manual as its need and the same gifts.
    const auto add = [&reach](const char* name, const std::vector<SNeedMiji>& needs, const Spots& gives) {
        for (const SNeedMiji& need : needs)
            for (const CMartialCheatsPair& manual : reach.Rows<CMartialCheatsTable>())
                if (need.eNeedMijiType == SNeedMiji::ENeedMijiType::eType_MijiID
                        ? manual.m_nItemId == need.stIDorCat
                        : manual.m_nSkillQuality == need.stRank && manual.m_nChildTyp == need.stIDorCat)
                    reach.Add(name, Thing(manual.m_nItemId), gives);
    };
    AtPerson(reach, emWQOpenUI_MijiConvert, "秘籍兑换");
    // Conversion rows name the manual by m_nMijiId, while things go by item id, so the manual's
    // own row translates between them. A row whose manual is not found adds nothing. The recycling
    // rows below hold item ids already.
    for (const CMartialConvertPair& row : reach.Rows<CMartialConvertTable>())
        if (const auto* manual = reach.In<CMartialCheatsTable>().Find(row.m_nMijiId))
            add("秘籍兑换", row.m_lstNeedMiji, Thing(manual->m_nItemId));
    AtPerson(reach, emWQOpenUI_MijiOfferReward, "悬赏");
    for (const CMartialOfferRewardTask_wqPair& row : reach.Rows<CMartialOfferRewardTask_wqTable>())
        add("悬赏", row.m_lstNeedMiji, Thing(kWuShiPointItem));
    AtPerson(reach, emWQOpenUI_MijiRecycle, "秘籍回收");
    for (const CMartialRecycle_wqPair& row : reach.Rows<CMartialRecycle_wqTable>())
        reach.Add("秘籍回收", Thing(row.m_nItemId), Thing(kWuShiPointItem));
});

// What days and contests bring.

const Ways kWelfare([](Reach& reach) {
    // Three features share the window WQ_Fuli. At is called again for each, so that rewards depend
    // on their own feature and not on the one named before.
    reach.At("WQ_Fuli", Feature(eOpenType_Welfare));
    for (const CMonthlyCalendarSign_wqPair& day : reach.Rows<CMonthlyCalendarSign_wqTable>())
        reach.Add("签到", {}, Things(day.m_lstReward));
    for (const CDailyTasks_BaoXiang_wqPair& box : reach.Rows<CDailyTasks_BaoXiang_wqTable>())
        for (const SReward& reward : box.m_lstReward) reach.Add("每日活跃", {}, Thing(reward.nItemID));
    reach.At("WQ_Fuli", Feature(eOpenType_ADReward));
    reach.Add("广告奖励", {}, Thing(kLotteryTicketItem));
    reach.At("WQ_Fuli", Feature(eOpenType_XunBao));
    for (const CXunBao_Ku_wqPair& found : reach.Rows<CXunBao_Ku_wqTable>())
        reach.Add("寻宝", Thing(kMoneyItem), Thing(found.KuItemID));
    for (const CXunBao_Tu_wqPair& map : reach.Rows<CXunBao_Tu_wqTable>())
        for (const ItemCounts& box : {map.m_BaoXiang30, map.m_BaoXiang60, map.m_BaoXiang90})
            reach.Add("寻宝", Thing(kSilverItem), Things(box));
    reach.At("WQ_Home_Lottery", Feature(eOpenType_LotteryItem));
    // Two ways for each prize, one for each coin, so either silver or a ticket is enough. Tickets
    // come from the advertisement reward above. Prizes without weight are never drawn and are left
    // out.
    for (const CLotteryItem_wqPair& prize : reach.Rows<CLotteryItem_wqTable>())
        for (const int coin : {kSilverItem, kLotteryTicketItem})
            if (prize.m_nWeight > 0) reach.Add("抽奖", Thing(coin), Thing(prize.m_nItemID));
});

/// Their buttons stand on the map of the world.
const Ways kContests([](Reach& reach) {
    reach.At(kWorldMap, Feature(eOpenType_PaTa));
    // Besides its rewards, a floor makes its guards known as monsters, for ways that need one. The
    // guards stand in the row of the map point that m_nMatchMonsterID names; without such a row
    // the floor gives only its rewards.
    for (const CPaTaPair& floor : reach.Rows<CPaTaTable>()) {
        reach.Add("千层楼", {}, Things(floor.m_lstMatch_NormalReward));
        reach.Add("千层楼", {}, Thing(floor.m_pMatch_FirstReward.nItemID));
        if (const auto* guards = reach.In<CSceneMapPointTable>().Find(floor.m_nMatchMonsterID))
            for (const int monster : guards->m_lstPaTaMonsters)
                reach.Add("千层楼", {}, Of(Kind::Monster, monster));
    }
    reach.At(kWorldMap, Feature(eOpenType_YaBiao));
    for (const CYaBiao_wqPair& cart : reach.Rows<CYaBiao_wqTable>())
        reach.Add("押镖", {}, Things(cart.m_dicRewardItem));
    reach.At(kWorldMap, Feature(eOpenType_BiWu));
    for (const CBiWuDaHuiPair& rank : reach.Rows<CBiWuDaHuiTable>())
        reach.Add("比武大会", {}, Things(rank.m_lstShowItem));
    for (const CBiWuZhiLuPair& step : reach.Rows<CBiWuZhiLuTable>())
        reach.Add("比武之路", {}, Thing(step.m_sFreeReward.ustItemId));
});

// Crafts at home.

/// Who has bought a recipe knows it at once, as if he had read its book.
template <typename Table, typename Products>
void AddRecipes(Reach& reach, Products products) {
    // A book with three materials makes one way to the recipe and three to its products, each of
    // these needing the recipe, coins and one of the materials. A book without materials makes no
    // way to its products. The level of the book holds for buying and for making.
    for (const auto& book : reach.Rows<Table>()) {
        const Spots recipe = Thing(book.m_nItemID), coins = Thing(kMoneyItem);
        reach.Add("书店", Feature(eOpenType_BookStore) + coins, recipe, book.m_nUnlockLv);
        for (const std::uint16_t material : book.m_lstMaterialItemIDs)
            reach.Add("making " + book.m_strcomment, recipe + coins + Thing(material), products(book),
                      book.m_nUnlockLv);
    }
}
const Ways kCrafts([](Reach& reach) {
    // The window has to be set before AddRecipes, which adds the buying of the books under it as
    // well. That is why buying names the bookstore's feature as a need of its own.
    reach.At("WQ_Home_Smith", Feature(eOpenType_Smith));
    AddRecipes<CBook_Equip_wqTable>(reach, [](const auto& book) { return Thing(book.m_nProductItemID); });
    reach.At("WQ_Home_Alchemy", Feature(eOpenType_Alchemy));
    // An elixir can come out in several qualities, each an item of its own, so one way gives them
    // all; a piece of equipment has a single product.
    AddRecipes<CBook_Elixir_wqTable>(reach, [](const auto& book) { return Things(book.m_aryQualityItemID); });
    reach.At("WQ_Home_Practice", Feature(eOpenType_Practice));
    for (const std::uint16_t incense : Cfg_Data::Instance()->m_lstPractice_UseItem)
        reach.Add("修炼", Thing(incense), Thing(kExpItem));
    reach.At("WQ_Home_Smelt", Feature(eOpenType_Smelt));
    // Smelting is asked of the server instead of being read from a table. Each kind of armour is
    // tried with 0 to 5 affixes, six tries a piece, so that yields which depend on the number of
    // affixes are seen too.
    GameTalk talk;
    for (const ItemRow* row : reach.Items().FindAll([](const ItemRow& one) { return one.kind == "armour"; }))
        for (int affixes = 0; affixes <= 5; ++affixes) {
            // Empties the slots but keeps their number. Otherwise the yields of earlier tries
            // would pile up until the next piece found no room.
            talk.player.bag.assign(talk.player.bag.size(), {});
            const SCharItem piece = MakeEquipment(talk.game, row->id, affixes);
            talk.player.Give(piece);
            reach.Try("熔炼", talk, Msg_C_S_Req_Tovu_Smelt{{piece.itembaseinfo.nOnlyInt}});
        }
});

// What things are good for.

/// From the bag. Boxes hold now this, now that.
void AddUse(Reach& reach, GameTalk& talk, const ItemRow& item) {
    // One use shows only one of the things a box may hold, so the finds of many uses are gathered
    // in a set. Something with a chance of 1 in 100 is missed by all 500 with a probability of
    // 0.99^500, about 0.7 percent.
    constexpr int kTimes = 500;
    std::set<Spot> found;
    bool isUsed = false;
    for (int i = 0; i < kTimes; ++i) {
        // With an empty bag the item lands in the first slot, which is why the message below can
        // name index 0.
        talk.player.bag.assign(talk.player.bag.size(), {});
        if (!talk.player.Give(item.id)) return;
        talk.Say(MsgUseGoods{.ustItemIndex = 0, .stItemCount = 1});
        const Player::Heard& heard = talk.player.LastHeard();
        // A refusal at the first try leaves isUsed false, and the item gets no way from here. A
        // refusal later ends the tries but keeps what was found.
        if (!heard.refusal.empty()) break;
        isUsed = true;
        for (const Spot& thing : Things(heard.given)) found.insert(thing);
        // An item that is used up without giving anything needs no more tries. It still gets a
        // way, with no gifts, and that counts as a use.
        if (heard.given.empty()) break;
    }
    if (isUsed) reach.Add("using " + item.name, Thing(item.id), {found.begin(), found.end()});
}

/// By a hero who is hurt and at the end of a stage, after a robbery.
void AddPill(Reach& reach, GameTalk& talk, const ItemRow& item) {
    // Needs a player with at least two heroes, as at(1) throws otherwise. Health and task count
    // are set anew for each pill, because the one taken before may have changed them.
    TOVUHeroInfo& hero = talk.player.heroes.at(1);
    hero.ustHealthState = 1;
    talk.player.SetTaskCount(SystemCommon::Instance()->m_nTaskid_jb, 1);
    talk.player.Give(item.id);
    reach.Try("taking " + item.name, talk,
              Msg_C_S_Req_Tovu_UseItem{hero.nOnlyHeroID, static_cast<std::uint16_t>(item.id), 1});
}

/// From the level on at which there is a hole for it.
void AddGem(Reach& reach, const ItemRow& item) {
    // Each hole that fits the gem's type makes a way without gifts, at the level at which the hole
    // opens. With fitting holes from level 10 and level 30 the gem is of use from 10 on. Items
    // that are no gems end here.
    const XiangQianConfig& config = *XiangQianConfig::Instance();
    const auto id = static_cast<std::uint16_t>(item.id);
    const CXQ_GemCfg* gem = config.GetGemCfgByItemID(id);
    if (!gem) return;
    for (const CXQ_XPosition& position : config.m_sXPosition)
        for (const CXQ_HoleCfg& hole : position.m_sHoleCfg)
            if (hole.m_byXGemTypeID == gem->m_byGemTypeID)
                reach.Add("镶嵌", Thing(id), {}, hole.m_byOpenLevel);
    // Grades of a gem have item ids in a row and share one configuration, so comparing the
    // pointers tells whether the next id is the next grade. With grades 101 to 105, item 104
    // combines into 105, while 105 gets no such way.
    if (config.GetGemCfgByItemID(id + 1) == gem) reach.Add("合成", Thing(id), Thing(id + 1));
}

// One GameTalk serves all items, since starting one for each would gain nothing: AddUse clears the
// bag before each try and AddPill sets the state it depends on.
const Ways kUses([](Reach& reach) {
    GameTalk talk;
    for (const ItemRow* item : reach.Items().FindAll(
             [](const ItemRow& row) { return row.kind != "skill" && row.kind != "status"; })) {
        // EachThingIsGoodForSomething walks through the names, so naming an item is what makes
        // that test ask for its use.
        reach.Name({Kind::Thing, item->id}, item->name);
        AddUse(reach, talk, *item);
        AddGem(reach, *item);
        if (item->kind == "restore") AddPill(reach, talk, *item);
        if (item->kind == "armour") reach.Add("wearing it", Thing(item->id), {}, item->level);
    }
});

/// What makes heroes, pets and bags better.
const Ways kPrices([](Reach& reach) {
    // These ways give nothing that is tracked. They exist for their needs: a thing that is a price
    // somewhere counts as useful once the way can be reached.
    const SystemCommon& rules = *SystemCommon::Instance();
    const auto pay = [&reach](const char* name, const Spots& price) { reach.Add(name, price, {}); };
    for (const auto& row : reach.Rows<CAddBagSizeTable>()) pay("扩充背包", Thing(row.m_nNeedItemID));
    for (const auto& row : reach.Rows<CAddStorageGridTable>()) pay("扩充仓库", Thing(row.m_nNeedItemID));
    for (const auto& row : reach.Rows<CJingLian_wqTable>()) pay("精炼", Things(row.m_dictAffixCount));
    // The cost differs by grade, so all five are asked for; a manual or material needed only at
    // grade 5 would otherwise look useless.
    for (const auto& row : reach.Rows<CSkill_TuPo_wqTable>())
        for (int grade = 1; grade <= 5; ++grade) pay("进阶", Things(row.GetMijiLevelupCossume(grade)));
    for (const auto& row : reach.Rows<CHeroXueWei_wqTable>()) pay("打通穴位", Thing(row.m_nItemID));
    for (const auto& row : reach.Rows<CTianShu_LvTable>())
        for (const SReward& price : {row.m_ConsumeItem, row.m_ThroughItem}) pay("天书", Thing(price.nItemID));
    for (const auto& row : reach.Rows<CAttributePet_Level_wqTable>())
        pay("灵宠升级", Thing(row.m_nNeedItemID));
    for (const auto& row : reach.Rows<CAttributePet_GradeLevel_wqTable>())
        pay("灵宠升阶", Thing(row.m_nNeedItemID));
    pay("重置天书招式", Thing(rules.nTianShu_ResetItemID));
    pay("重塑天赋", Thing(rules.m_nTianFu_ChongSu_ItemID));
    pay("更改先天天赋", Thing(rules.m_nTianFu_GengGai_ItemID));
    pay("离开通天塔", Thing(Cfg_Data::Instance()->m_ustBabelTower_Escape_Need_ItemId));
    constexpr int kForgets = 60053;
    GameTalk master(45);
    // The item must be in the bag before the request is tried, as the server decides here and no
    // table row is read.
    master.player.Give(kForgets);
    reach.Try("重置属性点", master, Msg_C_S_Req_Tovu_Hero_ResetBit{master.player.MainHero().nOnlyHeroID});
});

// Heroes, and what they can have of their own.

const Ways kHeroes([](Reach& reach) {
    for (const CHeroPair& hero : reach.Rows<CHeroTable>())
        reach.Name({Kind::Hero, hero.m_nID}, hero.m_strName);
    reach.At("WQ_Home_RecruitHero",
             Feature(eOpenType_RecruitHeroFast_Level) + Feature(eOpenType_RecruitHeroFast_Task));
    // Item type 1 means that m_nItemID is a hero; otherwise it is an item. An offer with no silver
    // price is paid with money. Those without weight are never drawn.
    for (const CRecruitShops_wqPair& offer : reach.Rows<CRecruitShops_wqTable>())
        if (offer.m_nWeight > 0)
            reach.Add("招募", Thing(offer.m_nSilverPrice > 0 ? kSilverItem : kMoneyItem),
                      Of(offer.m_nItemType == 1 ? Kind::Hero : Kind::Thing, offer.m_nItemID));
    constexpr auto kGift = static_cast<int>(emDanYaoShowType::eType_Relation);
    // Any gift can win any hero whose row has a positive status, so each pair gets its way: 3
    // gifts and 20 such heroes make 60.
    for (const ItemRow* gift : reach.Items().FindAll([](const ItemRow& row) { return row.raises == kGift; }))
        for (const CRelationshipHero_wqPair& row : reach.Rows<CRelationshipHero_wqTable>())
            if (row.m_nStatus > 0) reach.Add("赠礼", Thing(gift->id), Of(Kind::Hero, row.m_nHeroID));
});

/// By heroes who have taken all pills for it, and put their points where the manual wants them.
const Ways kManuals([](Reach& reach) {
    constexpr std::uint16_t kMostOfPills = 500, kPoints = 70;
    GameTalk master(45);
    Player& player = master.player;
    // All heroes join before the manuals are tried, so that each manual can be offered to each of
    // them.
    for (const CHeroPair& hero : reach.Rows<CHeroTable>()) AddHero(player, hero.m_nID, player.Level());
    for (const CMartialCheatsPair& manual : reach.Rows<CMartialCheatsTable>()) {
        const Spot learned{Kind::Manual, manual.m_nMijiId};
        reach.Name(learned, manual.m_strMijiName);
        // Every hero is put back into the same state before each try: no skills learned, pills and
        // points as above. Without that, manuals learned earlier could decide whether the next is
        // accepted. UpdateFightData comes after the changes, so that it works from the new values.
        for (TOVUHeroInfo& hero : player.heroes) {
            hero.vCharSkill = {};
            hero.ustKungFuRepair.fill(kMostOfPills);
            hero.ustBaseAttrAddPoint.fill(kPoints);
            UpdateFightData(player, hero);
            player.Give(manual.m_nItemId);
            master.Say(
                Msg_C_S_Req_Tovu_Miji_Learn{hero.nOnlyHeroID, static_cast<std::uint16_t>(manual.m_nMijiId)});
            // No refusal means that the hero has learned it. The way needs both the manual and
            // this hero, so a manual is within reach as soon as one hero who can learn it is.
            if (player.LastHeard().refusal.empty())
                reach.Add("学武", Thing(manual.m_nItemId) + Of(Kind::Hero, hero.ustHeroCsvID), {learned});
        }
    }
    reach.At("WQ_Profile_Vein", Feature(eOpenType_HeroVein));
    // A vein wants a manual of one category and of at least a given quality. If it asks for
    // category 4 and quality 3, manuals of category 4 with quality 3 or 4 each make a way, and one
    // with quality 2 does not.
    for (const CHeroJingMai_wqPair& vein : reach.Rows<CHeroJingMai_wqTable>()) {
        const auto& need = vein.sNeedSkill;
        reach.Name({Kind::Meridian, vein.m_nID}, vein.m_strName);
        for (const CMartialCheatsPair& manual : reach.Rows<CMartialCheatsTable>())
            if (manual.m_nChildTyp == need.stID && manual.m_nSkillQuality >= need.stLevel)
                reach.Add(vein.m_strName, Of(Kind::Manual, manual.m_nMijiId) + Thing(vein.sNeedItem.stItemID),
                          Of(Kind::Meridian, vein.m_nID), vein.m_nNeedLevel);
    }
});

const Ways kGifts([](Reach& reach) {
    reach.At("WQ_Hero_MingGe", Feature(eOpenType_MingGe));
    for (const CMingGe_wqPair& row : reach.Rows<CMingGe_wqTable>())
        reach.Name({Kind::Stone, row.m_nID}, row.m_strName);
    for (const CMingGe_Random_wqPair& row : reach.Rows<CMingGe_Random_wqTable>())
        for (const int coin : {int{kSilverItem}, SystemCommon::Instance()->nMingGe_LotteryItemID})
            if (row.m_nProbability > 0)
                reach.Add("探脉", Thing(coin),
                          Of(row.m_nType == 1 ? Kind::Stone : Kind::Thing, row.m_nItemID));
    reach.At("WQ_Hero_TianFu", Feature(eOpenType_HeroTianFu));
    // Talents that are not inborn and have weight can be drawn by any hero, so they need nothing
    // here; the item that a new draw costs is entered in kPrices. The loop below ties inborn and
    // main talents to the hero who has them.
    for (const CTianFu_wqPair& row : reach.Rows<CTianFu_wqTable>()) {
        const Spot talent{Kind::Talent, row.m_nID};
        reach.Name(talent, row.m_strItemName);
        if (!row.IsXianTian() && row.m_nWeight > 0) reach.Add("重塑天赋", {}, {talent});
    }
    for (const CHeroTianFu_wqPair& row : reach.Rows<CHeroTianFu_wqTable>())
        for (const auto& talents : {row.m_lstXianTian, row.m_lstMainTF})
            for (const int talent : talents)
                reach.Add(row.m_strName, Of(Kind::Hero, row.m_nID), Of(Kind::Talent, talent));
    reach.At("WQ_APet", Feature(eOpenType_Apet));
    for (const CAttributePet_wqPair& pet : reach.Rows<CAttributePet_wqTable>())
        reach.Name({Kind::Pet, pet.m_nAPetID}, pet.m_strName);
    // The first number in the cell shUseGetSkill is the id of the pet that the item becomes. An
    // item of kind "pet" with no number there makes at(0) throw.
    for (const ItemRow* young : reach.Items().FindAll([](const ItemRow& row) { return row.kind == "pet"; }))
        reach.Add(young->name, Thing(young->id),
                  Of(Kind::Pet, Numbers(reach.Items().Cell(young->id, "shUseGetSkill")).at(0)));
});

/// Somebody has done whatever deeds there are.
const Ways kTitles([](Reach& reach) {
    // All deeds are set up first, then time passes and the game ticks once, and only then are the
    // titles read from the player's record. A deed added after Tick would not be counted.
    GameTalk master(45);
    Player& player = master.player;
    player.Kept<std::int32_t>("safe escorts") = 100;
    player.Kept<std::int32_t>("days as the first") = 1;
    player.SetVariable(SystemCommon::Instance()->m_nMatch_Cur100, 1);
    for (const CHeroPair& hero : reach.Rows<CHeroTable>()) AddHero(player, hero.m_nID, 1);
    for (const int medicine : Cfg_Data::Instance()->m_lstProfile_UseItem_Health)
        for (int i = 0; i < 100; ++i) player.Pills(player.MainHero()).IncrementDanYaoUseCount(medicine);
    master.game.PassTime(std::chrono::seconds(2));
    master.game.Tick();
    for (const CreputelistPair& row : reach.Rows<CreputelistTable>()) {
        const Spot title{Kind::Title, row.m_nReputeID};
        reach.Name(title, row.m_strReputeName);
        if (ReputeListMgr::is_open_index_title(player.record.baseinfo.liveinfo, row.m_nReputeID))
            reach.Add("deeds", {}, {title});
    }
});

// An exception in kOutOfReach holds only while the list that Missing gives with the spot is empty.
// Once there is something in it, the spot is reported although it is excepted.
TEST(ReachTest, WhoStartsWithNothingCanComeToEverything) {
    const Reach& reach = Reach::Instance();
    for (const auto& [spot, lost] : reach.Missing())
        if (!kOutOfReach.contains(spot) || !lost.empty())
            ADD_FAILURE() << reach.NameOf(spot) << " is out of reach." << reach.Explain(spot);
}

TEST(ReachTest, EachThingIsGoodForSomething) {
    Reach& reach = Reach::Instance();
    std::set<Spot> used;
    // Only ways that can be reached count: a recipe nobody can get does not make its materials
    // useful. LevelOf returns an optional, and what is tested is whether there is a level, not how
    // high it is.
    for (const Way& way : reach.AllWays())
        if (reach.LevelOf(way)) used.insert(way.needs.begin(), way.needs.end());
    for (const auto& [thing, name] : reach.Names())
        if (thing.kind == Kind::Thing && !used.contains(thing) && !kOtherUse.contains(thing))
            ADD_FAILURE() << reach.NameOf(thing) << " has no use: no price, recipe or quest takes it.";
    for (const ItemRow* item : reach.Items().FindAll([](const ItemRow& row) { return row.raises > 0; }))
        EXPECT_GT(item->amount, 0) << item->name << " does nothing for who takes it or gives it away";
}

TEST(ReachTest, WhoLacksSomethingIsSentWhereItIs) {
    Reach& reach = Reach::Instance();
    const CJumpToUI_wqTable& jumps = reach.In<CJumpToUI_wqTable>();
    // Each thing in a jump row must be given by at least one reachable way in the very window the
    // row opens. Ids that are not named as things are passed over, as the rows are also looked up
    // by the ids of daily tasks.
    for (const CJumpToUI_wqPair& row : jumps.Rows())
        for (const int id : row.m_lstJumpID) {
            const Spot thing{Kind::Thing, id};
            const auto leadsThere = [&](const Way& way) {
                return way.window == row.m_strJumpType && std::ranges::count(way.gives, thing) > 0 &&
                       reach.LevelOf(way);
            };
            if (reach.Names().contains(thing) && std::ranges::none_of(reach.AllWays(), leadsThere))
                ADD_FAILURE() << "JumpToUI_wq.csv " << row.m_nID << " " << row.m_strTitle << ": "
                              << row.m_strJumpType << " has no " << reach.NameOf(thing);
        }
    constexpr int kFirstMaterial = 3;  // those below are recipes
    // The opposite direction: the loop above checks where the rows lead, this one that each
    // material has a row at all.
    for (const ItemRow* item :
         reach.Items().FindAll([](const ItemRow& row) { return row.material >= kFirstMaterial; }))
        EXPECT_FALSE(jumps.GetJumpOptionByID(item->id).empty()) << "JumpToUI_wq.csv lacks " << item->name;
    for (const CDailyTasks_wqPair& task : reach.Rows<CDailyTasks_wqTable>())
        EXPECT_FALSE(jumps.GetJumpOptionByID(task.m_nJumoToUI).empty())
            << "JumpToUI_wq.csv lacks " << task.m_nJumoToUI << " for " << task.m_strTitle;
}

TEST(ReachTest, WhatIsAnnouncedOpensInTime) {
    Reach& reach = Reach::Instance();
    for (const CNewFeatureNoticePair& row : reach.Rows<CNewFeatureNoticeTable>()) {
        // A negative status means the end of the quest. The notice is shown until that step, so a
        // feature that opens at level 12 is in time for a step reached at 15, and too late for one
        // reached at 10. If the step can't be reached, its optional is empty and sorts before
        // every number, so a feature with a level fails.
        const int step = row.m_nUnlockTaskStatus < 0 ? kDone : row.m_nUnlockTaskStatus;
        const std::optional<int> announced = reach.LevelOf(Spot{Kind::Quest, row.m_nUnlockTaskID, step});
        for (const int limit : row.m_lstLimits)
            EXPECT_LE(reach.LevelOf(Spot{Kind::Feature, limit}), announced) << row.m_strTitle;
    }
    // The tip must name the level at which the feature opens, if that is above 1: for level 30 it
    // has to contain 30级. This keeps the text and the number in the same row from drifting apart.
    for (const CSystemLimit_wqPair& row : reach.Rows<CSystemLimit_wqTable>()) {
        const std::string promised = row.m_nLevel > 1 ? std::to_string(row.m_nLevel) + "级" : "";
        EXPECT_NE(row.m_strTips.find(promised), std::string::npos) << row.m_strTips;
    }
}

}  // namespace
