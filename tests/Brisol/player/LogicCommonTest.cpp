/*
 * Covers the helpers in LogicCommon: texts for numbers, money and times, the order of heroes and
 * materials, unlocking of features, purchases, and the fighting value and speed of battles. Each
 * test fills just the tables it reads, with short rows in place of the real content. The managers
 * and tables are shared singletons, so a test sets up its own state, and several clear it again at
 * the end. Tests on LogicCommonTips also open the window for tips, because a refusal is seen there
 * as text.
 */
#include "Brisol/player/LogicCommon.h"

#include <gtest/gtest.h>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/player/ClockText.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/tables/CSpeedUpFight_wqTable.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/JumpTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Utilites/net/MsgMgrInstance.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Application.h"
#include "platform/Log.h"
#include "support/TableText.h"
#include "support/TestItems.h"
#include "support/TestPlayer.h"
#include "support/WindowFixture.h"

namespace {
/// Refusals show as tips.
class LogicCommonTips : public WindowFixture {
protected:
    using Texts = std::vector<std::string>;
    // The window has to be open before the first refusal, since Tips reads the texts from it.
    void SetUp() override {
        WindowFixture::SetUp();
        Open<MessageTipsLogic>();
    }
};
}  // namespace

TEST(LogicCommonTexts, Counts) {
    // Numbers from 10000 on are shortened with two digits that are cut, not rounded: 99999 is
    // 9.99万. The cut goes downwards, so -12345, or -1.2345万, becomes -1.24万. 11400 guards against
    // floating point, where 1.14 * 100 comes out just below 114 and would give 1.13.
    const std::pair<double, const char*> kCases[] = {
        {0, "0"},           {9999, "9999"},        {-5, "-5"},
        {10000, "1.00万"},  {12345, "1.23万"},     {99999, "9.99万"},
        {11400, "1.14万"},  {123456789, "1.23亿"}, {1.5e11, "1.50千亿"},
        {-12345, "-1.24万"}};
    for (const auto& [count, text] : kCases) EXPECT_EQ(LogicCommon::FormatCommonNumString(count), text);
    // The plus is asked for in both lines, but 500 isn't shortened and goes without it.
    EXPECT_EQ(LogicCommon::FormatCommonNumString(500, true), "500");
    EXPECT_EQ(LogicCommon::FormatCommonNumString(50000, true), "+5.00万");
}

TEST(LogicCommonTexts, Money) {
    // 1000文 make 1两, and from 10000两 on the amount is given in 万两, later in 亿两. The unit is chosen
    // before rounding: 99999999999 coins are just under 1亿两, so they stay in 万 and round up to
    // 10000.
    const std::pair<std::int64_t, const char*> kCases[] = {{0, "0文"},
                                                           {999, "999文"},
                                                           {1000, "1两"},
                                                           {1005, "1两5文"},
                                                           {1500, "1两500文"},
                                                           {10000000, "1万两"},
                                                           {15000000, "1.5万两"},
                                                           {250000000000, "2.5亿两"},
                                                           {-500, "-500文"},
                                                           {99999999999, "10000万两"},
                                                           {-1500, "1两500文"}};
    for (const auto& [coins, text] : kCases) EXPECT_EQ(LogicCommon::FormatMoneyString(coins), text);
    // The second argument brings the minus back for amounts of 1两 and more. The -500 above has it
    // without being asked.
    EXPECT_EQ(LogicCommon::FormatMoneyString(-1500, true), "-1两500文");
    // The lowest 64-bit value has no positive counterpart, so it can't simply be negated. Divided
    // by 1000 coins and then by 1亿 it leaves 92233720.
    EXPECT_EQ(LogicCommon::FormatMoneyString(std::numeric_limits<std::int64_t>::min(), true),
              "-92233720亿两");
}

TEST(LogicCommonTexts, Times) {
    // Text 94 is the pattern for times of a day and more. Shorter times are written as a clock and
    // don't need it.
    FillTable<CString_clientTable>("94,,{0}天{1}时{2}分,\n");
    const std::pair<int, const char*> kCases[] = {{59, "00:00:59"},
                                                  {3661, "01:01:01"},
                                                  {86399, "23:59:59"},
                                                  {86400, "1天0时0分"},
                                                  {86400 + 3661, "1天1时1分"}};
    for (const auto& [seconds, text] : kCases) EXPECT_EQ(LogicCommon::GetTimeString(seconds), text);
    // Hours run on past a day: 90061 = 25 * 3600 + 61. Without hours, the minutes run on in the
    // same way, 3665 = 61 * 60 + 5.
    EXPECT_EQ(ClockText(90061), "25:01:01");
    EXPECT_EQ(ClockText(3665, false), "61:05");
    // Negative times count as 0. Units above the largest one in use are left out, and the days
    // have no leading zero.
    constexpr std::pair<int, std::string_view> kSpans[] = {
        {-1, "00秒"}, {59, "59秒"}, {3661, "01时01分01秒"}, {90061, "1天01时01分01秒"}};
    for (const auto& [seconds, text] : kSpans) EXPECT_EQ(LogicCommon::GetTimeSpanString(seconds), text);
    EXPECT_EQ(LogicCommon::ConvertChineseNumString(12), "十二");
    // Numbers outside the known numerals give an empty text.
    EXPECT_EQ(LogicCommon::ConvertChineseNumString(13), "");
    EXPECT_EQ(LogicCommon::ConvertChineseNumString(-1), "");
    EXPECT_EQ(LogicCommon::FormatChronoTime(11), "亥");
    // A chrono lasts 600 seconds and twelve of them make a round of 7200, after which counting
    // starts again at 0.
    const std::pair<float, int> kChronos[] = {{0, 0}, {599, 0}, {600, 1}, {7199, 11}, {7200, 0}};
    for (const auto& [seconds, chrono] : kChronos)
        EXPECT_EQ(LogicCommon::CalculateSecondToChrono(seconds), chrono);
    // 13 is one round of twelve and 1 more, so it gives the start of chrono 1.
    EXPECT_EQ(LogicCommon::CalculateChronoToSecond(13), 600);
    EXPECT_TRUE(LogicCommon::CheckFloatZero(1e-6f));
    // The sign doesn't matter, only the distance from zero.
    EXPECT_FALSE(LogicCommon::CheckFloatZero(-2e-6f));
}

TEST(LogicCommonTexts, TheMainHeroHasThePlayersName) {
    FillTable<CHeroTable>(SparseRow<CHeroTable>({{0, "1"}, {1, "主角"}}) +
                          SparseRow<CHeroTable>({{0, "2"}, {1, "阿青"}}));
    GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    // The manager is shared, so heroes left by another test have to go first.
    heroes.ClearAll();
    heroes.UpdataHero(TOVUHeroInfo{.bMain = true, .ustHeroCsvID = 1, .nOnlyHeroID = 11});
    heroes.UpdataHero(TOVUHeroInfo{.ustHeroCsvID = 2, .nOnlyHeroID = 12});
    const TestPlayer player;
    EXPECT_EQ(LogicCommon::GetHeroNameByID(1), "林清风");
    EXPECT_EQ(LogicCommon::GetHeroNameByOnlyID(11), "林清风");
    EXPECT_EQ(LogicCommon::GetHeroNameByOnlyID(12), "阿青");
    // Neither the table nor the manager knows hero 9.
    EXPECT_EQ(LogicCommon::GetHeroNameByID(9), "");
    heroes.ClearAll();
    // Without any heroes the name still comes from the table.
    EXPECT_EQ(LogicCommon::GetHeroNameByID(2), "阿青");
}

TEST(LogicCommonRules, Orders) {
    CHero a(TOVUHeroInfo{.nOnlyHeroID = 1, .nLevel = 9, .nQuality = 2});
    CHero b(TOVUHeroInfo{.nOnlyHeroID = 2, .nLevel = 5, .nQuality = 3});
    CHero c(TOVUHeroInfo{.nOnlyHeroID = 3, .nLevel = 9, .nQuality = 2});
    CHero d(TOVUHeroInfo{.bMain = true, .nOnlyHeroID = 4, .nLevel = 1, .nQuality = 1});
    CHero e(TOVUHeroInfo{.nOnlyHeroID = 5, .nLevel = 10, .nQuality = 2});
    std::vector<const CHero*> heroes{&d, &c, &a, &e, &b};
    // Higher quality goes first, then the higher level, then the lower id, which puts a before c.
    // Being the main hero doesn't count here.
    LogicCommon::SortComHero(heroes);
    EXPECT_EQ(heroes, (std::vector<const CHero*>{&b, &e, &a, &c, &d}));
    // The main hero moves to the front despite the lowest quality, and the others keep their
    // order.
    LogicCommon::SortHero(heroes);
    EXPECT_EQ(heroes, (std::vector<const CHero*>{&d, &b, &e, &a, &c}));

    TestItems items;
    // The level follows from the id: 101 has level 1, 103 has level 3.
    for (std::uint16_t id : {101, 102, 103})
        items.Add<CItemCommon>(id, enumItemType::ITEMTYPE_OTHER, "铁", [id](CItemCommon& item) {
            item.ustLevel = static_cast<std::uint16_t>(id - 100);
        });
    CItemDetail::GetTheItemDetail()->Load(items.File());
    TestPlayer player;
    player.Give(101, 100);
    player.Give(102, 5);
    player.Give(103, 1);
    std::vector<std::uint16_t> materials{999, 103, 102, 101};
    // With 0 the order matches the numbers held: 100, 5, 1 and nothing of 999.
    LogicCommon::SortItemByNumWithQuality(materials, 0);
    EXPECT_EQ(materials, (std::vector<std::uint16_t>{101, 102, 103, 999}));
    // Now five pieces are asked for. 101 and 102 have enough and come first, the higher level
    // leading, so the 5 of 102 go before the 100 of 101.
    LogicCommon::SortItemByNumWithQuality(materials, 5);
    EXPECT_EQ(materials, (std::vector<std::uint16_t>{102, 101, 103, 999}));
}

TEST_F(LogicCommonTips, FeaturesOpenByLevelOrQuest) {
    using Limit = CSystemLimit_wqTable;
    FillTable<CString_clientTable>("223,,暂未开放,\n");
    // The columns given are the id, the kind of limit, the level, the quest, the quest state
    // needed and the text of the refusal.
    const auto row = [](const char* id, const char* type, const char* level, const char* quest) {
        return SparseRow<Limit>({{0, id}, {3, type}, {4, level}, {5, quest}, {6, "2"}, {9, "还不行"}});
    };
    FillTable<Limit>(row("1", "Level", "10", "0") + row("2", "Level", "-1", "0") +
                     row("3", "Task", "0", "3070") + row("4", "Level", "0", "0"));
    // A feature without a row is open.
    EXPECT_TRUE(LogicCommon::CheckSystemUnlocked(99));
    // There is no player yet: the feature stays closed, but no tip is shown.
    EXPECT_FALSE(LogicCommon::CheckSystemUnlocked(1));
    EXPECT_EQ(Tips(), Texts{});

    TestPlayer player;
    GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    heroes.UpdataHero(TOVUHeroInfo{.bMain = true, .nOnlyHeroID = 1, .nLevel = 9});
    heroes.UpdataHero(TOVUHeroInfo{.nOnlyHeroID = 2, .nLevel = 10});
    // Without a second argument the main hero counts, who has level 9 of the 10 needed.
    EXPECT_FALSE(LogicCommon::CheckSystemUnlocked(1));
    // A level of -1 keeps the feature closed at any level, with text 223 as the tip instead of the
    // row's own.
    EXPECT_FALSE(LogicCommon::CheckSystemUnlocked(2));
    // The second argument names another hero to judge by, and that one has level 10.
    EXPECT_TRUE(LogicCommon::CheckSystemUnlocked(1, 2));
    EXPECT_TRUE(LogicCommon::CheckSystemUnlocked(4));
    EXPECT_FALSE(LogicCommon::CheckSystemUnlocked(3));
    player.SetQuest(3070, 1);
    // The last argument turns the tip off, so this refusal is missing from the texts below.
    EXPECT_FALSE(LogicCommon::CheckSystemUnlocked(3, 0, false));
    player.SetQuest(3070, 2);
    EXPECT_TRUE(LogicCommon::CheckSystemUnlocked(3));
    // A finished quest has state -1, which is below the 2 needed but still opens the feature.
    player.SetQuest(3070, -1);
    EXPECT_TRUE(LogicCommon::CheckSystemUnlocked(3));
    EXPECT_EQ(Tips(), (Texts{"还不行", "暂未开放", "还不行"}));
    heroes.ClearAll();
}

TEST_F(LogicCommonTips, BuyingWhatIsMissing) {
    FillTable<CString_clientTable>(
        "146,,缺少铜钱,\n929,,无,\n930,,错,\n931,,数量,\n932,,物品,\n933,,元宝,\n934,,背包,\n");
    // The shop rows hold the row number, the item and the price of one piece, here 10.
    FillTable<CJumpToShop_wqTable>("5,201,10,99,\n6,777,10,99,\n");
    TestItems items;
    items.Add<CItemCommon>(201, enumItemType::ITEMTYPE_OTHER, "布");
    CItemDetail::GetTheItemDetail()->Load(items.File());
    TestPlayer player;
    player.SetMoney(500);
    EXPECT_TRUE(LogicCommon::HaveThisMoney(500));
    EXPECT_FALSE(LogicCommon::HaveThisMoney(800));
    // The tip names what is missing, 800 - 500 = 300.
    EXPECT_EQ(Tips(), Texts{"缺少铜钱*300"});

    MsgMgrInstance* queue = MsgMgrInstance::GetInstance();
    queue->Reset();
    NetworkUtility::InitSocket({});
    player.SetSilver(30);
    const auto buy = [](int item, int row, int count) {
        LogicCommon::JumpToShopBuyGoodsInfoConfirmCallBackFun(item, 0, row, count);
    };
    // Each call breaks one rule, in the order of the texts below: no such row, an item that isn't
    // the row's, a count of 0, an unknown item, 40 silver where 30 are held, and a pack without
    // room.
    buy(201, 4, 1);
    buy(202, 5, 1);
    buy(201, 5, 0);
    buy(777, 6, 1);
    buy(201, 5, 4);
    player.GetBag().SetPackSize(0);
    buy(201, 5, 3);
    EXPECT_EQ(queue->Count(), 0u);
    EXPECT_EQ(Tips(), (Texts{"无", "错", "数量", "物品", "元宝", "背包"}));
    // One free place is enough for three pieces, and 3 * 10 uses up the silver exactly, so the
    // request goes out.
    player.GetBag().SetPackSize(1);
    buy(201, 5, 3);
    EXPECT_EQ(queue->Count(), 1u);
    queue->Reset();
    NetworkUtility::Reset();
}

TEST(LogicCommonRules, TheFirstVersionOfAKeyCounts) {
    // The second entry for 3 is ignored, "x" isn't a number, and 5 has no value and so reads as 0.
    LogicCommon::ParseVersionByServerContorl("3*1|3*2|x*1|4*7|5");
    EXPECT_EQ(LogicCommon::GetVersionInfo(3), 1);
    EXPECT_EQ(LogicCommon::GetVersionInfo(4), 7);
    EXPECT_EQ(LogicCommon::GetVersionInfo(5), 0);
    // Bits are counted modulo 32, so 33 sets the same bit as 1.
    EXPECT_TRUE(LogicCommon::IS_OPEN_INDEX_TITLE(LogicCommon::OPEN_INDEX_TITLE(0, 33), 1));
    // 3 has the bits 0 and 1 set, and closing bit 0 leaves 2.
    EXPECT_EQ(LogicCommon::CLOSE_INDEX_TITLE(3, 0), 2u);
}

TEST(LogicCommonFights, RefinedEquipment) {
    const auto equip = [](std::uint8_t kind, std::uint16_t from) {
        return [=](CItemEquip& piece) {
            piece.ucAddAttriCalcType = kind;
            piece.ustQuality_Min = from;
            piece.ustQuality_Max = 3;
            // Both values belong to attribute 1 and are added up, which gives the 15 in the sums
            // below.
            piece.sAddAttrValue[0] = {.stAttrIndex = 1,
                                      .stBaseValue = 10,
                                      .stJingLian1Value = 1,
                                      .stJingLian2Value = 2,
                                      .stJingLian3Value = 3,
                                      .stJingLian4Value = 4,
                                      .aryAddAttrValue = {3}};
            piece.sAddAttrValue[1] = {.stAttrIndex = 1, .stBaseValue = 5};
        };
    };
    TestItems items;
    items.Add<CItemEquip>(301, enumItemType::ITEMTYPE_WEAPON, "剑", equip(1, 0));
    items.Add<CItemEquip>(302, enumItemType::ITEMTYPE_WEAPON, "刀", equip(1, 1));
    items.Add<CItemEquip>(303, enumItemType::ITEMTYPE_WEAPON, "棍", equip(2, 0));
    items.Add<CItemEquip>(304, enumItemType::ITEMTYPE_WEAPON, "棒", equip(3, 0));
    CItemDetail::GetTheItemDetail()->Load(items.File());
    const auto attack = [](int item, int level) {
        return LogicCommon::GetEquipJingLianAddAttribute(item, level, 2)[1];
    };
    // Ten levels make a stage with its own value per level: 10 * 1, 10 * 2 and the last 5 * 3 on
    // top of the base of 15.
    EXPECT_EQ(attack(301, 25), 15 + 10 + 20 + 15);
    EXPECT_EQ(attack(301, 30), 15 + 10 + 20 + 30);
    // The four stages end at level 40. Beyond that only the base is left.
    EXPECT_EQ(attack(301, 41), 15);
    // This piece starts at quality 1, so the 10 of the first stage are missing.
    EXPECT_EQ(attack(302, 25), 15 + 20 + 15);
    SystemCommon* system = SystemCommon::Instance();
    Cfg_Data* common = Cfg_Data::Instance();
    common->LoadXML(
        "<c><Tovu_Equip_AdddAttri_JingLiang><element index='2' var='1.5'/>"
        "</Tovu_Equip_AdddAttri_JingLiang></c>");
    // Kind 2 multiplies by the 1.5 from the configuration: (10 + 3) * 1.5 and 5 * 1.5. Each part
    // is rounded up by itself, since the sum of 27 would otherwise come out.
    EXPECT_EQ(attack(303, 1), 20 + 8);  // 19.5 and 7.5
    // Has to exist before the call to catch its warning. Kind 3 is unknown and gives no attribute
    // at all.
    LogCapture log;
    EXPECT_EQ(attack(304, 1), 0);
    EXPECT_EQ(log.Count(LogLevel::Warning, "Equip[id:304]"), 1);

    system->m_nFightPer_Attack = 35;
    // 150 * 35 / 100 is 52.5, and the fraction is cut.
    EXPECT_EQ(LogicCommon::GetFightByType(1, 150), 52);
    EXPECT_EQ(LogicCommon::GetFightByType(24, 150), 0);
    FillTable<CEquipAffix_wqTable>("9,1,膂力,3*0*1*9,1,\n");
    SCharItem item;
    item.itembaseinfo.ustItemID = 301;
    item.equipdata.sEquipAffixAttribute[0] = {9, 300};
    system->m_nFightPre_BaseAtt_BiLi = 100;
    EXPECT_EQ(LogicCommon::GetEquipFighting(item), 5 + 300);  // 15 attack are worth 5.25
    // The places between the first and the fifth are empty, so the count must not stop at the
    // first gap.
    item.equipdata.sEquipAffixAttribute[4] = {9, 200};
    EXPECT_EQ(LogicCommon::GetEquipFighting(item), 5 + 300 + 200);
    // Without an entry in the item table even the affixes are worth nothing.
    item.itembaseinfo.ustItemID = 999;
    EXPECT_EQ(LogicCommon::GetEquipFighting(item), 0);
}

TEST(LogicCommonFights, Speed) {
    TestPlayer player;
    FillTable<CSpeedUpFight_wqTable>("1,慢,0,2,\n2,快,10,8,\n");
    MainBattleData::nHeroSpeed = 2;
    LogicCommon::CheckTimeScale(true);
    EXPECT_EQ(Application::timeScale, 5);
    LogicCommon::CheckTimeScale(false);
    // The time scale is global, so it also has to be back at 1 for whatever runs next.
    EXPECT_EQ(Application::timeScale, 1);
    SystemCommon::Instance()->m_nFightTimeX2 = 30;
    CServerTime::Instance()->SetServerTime("Tue Mar 10 08:05:09 2026");
    // The card runs out 60 seconds after the server time set above, so it is still valid and
    // brings the 30 set in m_nFightTimeX2.
    player.QZ_SetMonthlyCardActivationTime(2, CServerTime::Instance()->GetNowTime() + 60);
    EXPECT_EQ(LogicCommon::CalcFightSpeedUpScore(), 30);
}
