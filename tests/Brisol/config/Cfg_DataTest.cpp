/*
 * Loads fragments of the common settings into a Cfg_Data and checks the lookups built on them. The
 * fixture wraps a fragment in its root element, and one config and one log serve a whole test. A
 * second Load therefore meets an object that already holds values, and the error counts add up
 * from load to load. Much of what is pinned down here concerns the edges: values between two rows,
 * numbers just out of range, repeated keys and attributes left out.
 */
#include "Brisol/config/Cfg_Data.h"

#include <gtest/gtest.h>

#include "platform/Log.h"

namespace {
class Cfg_DataTest : public testing::Test {
protected:
    // Supplies the root element, so a test writes just the sections it needs; several sections can
    // follow each other in one call.
    void Load(std::string_view sections) { m_cfg.LoadXML("<common>" + std::string(sections) + "</common>"); }
    // With no text it counts all errors since the test began, so a number expected after a second
    // Load includes those of the first.
    int Errors(std::string_view text = "") const { return m_log.Count(LogLevel::Error, text); }

    // Members are constructed in the order of declaration and destroyed in reverse, so the log
    // exists before the config and outlives it.
    LogCapture m_log;
    Cfg_Data m_cfg;
};
}  // namespace

TEST_F(Cfg_DataTest, ListsOfNumbersAndPairs) {
    Load(
        "<GameAdsReward taskid='1' adstaskid='11|12|13' rewardCnt='1' maxCount='5'/>"
        "<TianXiaBang ChallengeTime='1' ChallengeCount='2' ClearCD='3' win='1*10|2*20|3'/>"
        "<SkillLingWuNum><a pro='1' exp='70'/></SkillLingWuNum>");
    EXPECT_EQ(Errors(), 0);
    // The number counts from 1: in 11|12|13, 1 gives 11 and 3 gives 13, while 0 and 4 lie outside
    // the list and give 0.
    EXPECT_EQ(m_cfg.GetAdsTaskID(1), 11);
    EXPECT_EQ(m_cfg.GetAdsTaskID(3), 13);
    EXPECT_EQ(m_cfg.GetAdsTaskID(0), 0);
    EXPECT_EQ(m_cfg.GetAdsTaskID(4), 0);
    // The last entry of 1*10|2*20|3 has no second number. It is left out without an error, so two
    // pairs remain.
    EXPECT_EQ(m_cfg.m_mapPVPWin.Count(), 2u);
    EXPECT_EQ(m_cfg.m_mapPVPWin.Get(2), 20);
    // The row written with pro 1 is the one found for quality 0.
    EXPECT_EQ(m_cfg.GetSkillLingWuNeedExpbyQuality(0).nExp, 70);

    // Unlike an incomplete pair, a key that comes twice, here 1, is logged.
    Load("<TianXiaBang ChallengeTime='1' ChallengeCount='2' ClearCD='3' win='1*10|1*20'/>");
    EXPECT_EQ(Errors("TianXiaBang->win"), 1);
}

TEST_F(Cfg_DataTest, ManualSlots) {
    Load(
        "<Tovu_Wuxue><unlockSlots><a min_xiuwei_value='0' slots='1'/><a min_xiuwei_value='500' slots='2'/>"
        "<a min_xiuwei_value='1500' slots='12'/></unlockSlots><mijiUnlockShare value='true'/></Tovu_Wuxue>");
    // The value is matched against the rows' thresholds: 499 hasn't reached 500 and stays with the
    // first row, 500 already belongs to the second, and 60000 keeps the last.
    EXPECT_EQ(m_cfg.GetTovuWuxueUnlockSlots(0), 1);
    EXPECT_EQ(m_cfg.GetTovuWuxueUnlockSlots(499), 1);
    EXPECT_EQ(m_cfg.GetTovuWuxueUnlockSlots(500), 2);
    EXPECT_EQ(m_cfg.GetTovuWuxueUnlockSlots(60000), 12);
    EXPECT_EQ(m_cfg.GetTovuWuxueUnlockSlotsNeedXiuWei(2), 500);
    // No row grants exactly 4 slots, so the answer comes from the row with 12, which needs 1500.
    EXPECT_EQ(m_cfg.GetTovuWuxueUnlockSlotsNeedXiuWei(4), 1500);
    EXPECT_EQ(m_cfg.MaxCanUnlockSlots(), 12);
    EXPECT_FALSE(m_cfg.Tovu_Wuxue_MijiUnlockShare);  // only "1" switches it on

    // The order of the file counts.
    Load(
        "<Tovu_Wuxue><unlockSlots><a min_xiuwei_value='500' slots='2'/><a min_xiuwei_value='0' slots='1'/>"
        "</unlockSlots></Tovu_Wuxue>");
    // 100 falls short of the 500 in the first row and gets 0 slots, although the second row, with
    // threshold 0, would have granted 1.
    EXPECT_EQ(m_cfg.GetTovuWuxueUnlockSlots(100), 0);
    // The rows grant 2 and 1 slots, yet the answer is 9, so it isn't simply the largest number in
    // the file.
    EXPECT_EQ(m_cfg.MaxCanUnlockSlots(), 9);

    // 65536 is one more than 16 unsigned bits can hold. The number is refused with an error
    // instead of being cut down, and the field stays 0.
    Load("<Tovu_Wuxue><forgetFee itemid='65536' value='1'/></Tovu_Wuxue>");
    EXPECT_EQ(Errors("readin common.xml error! Tovu_Wuxue->forgetFee->itemid"), 1);
    EXPECT_EQ(m_cfg.m_ustTovu_Wuxue_ForgetFee_Itemid, 0);
}

TEST_F(Cfg_DataTest, HealthOfHeroes) {
    // The lower limit of 0.25 already holds before anything is loaded.
    EXPECT_EQ(m_cfg.GetHeroHealthCoefficient(90), 0.25f);
    Load(
        "<Tovu_HeroStatus_Health><a index='1' value='80' Coefficient='100'/>"
        "<a index='2' value='50' Coefficient='80'/><a index='3' value='20' Coefficient='10'/>"
        "<a index='4' value='1' Coefficient='30'/></Tovu_HeroStatus_Health>");
    // A row applies from its value upwards and its Coefficient is a percentage: 90 is at least 80
    // and gets status 1 with 100 / 100 = 1, and 60 is at least 50 and gets 80 / 100 = 0.8.
    EXPECT_EQ(m_cfg.GetHeroHealthStatus(90), 1);
    EXPECT_EQ(m_cfg.GetHeroHealthCoefficient(90), 1);
    EXPECT_EQ(m_cfg.GetHeroHealthCoefficient(60), 0.8f);
    // Health 20 matches the third row, whose 10 percent would be 0.1; the limit raises it to 0.25.
    EXPECT_EQ(m_cfg.GetHeroHealthCoefficient(20), 0.25f);  // never less
    // Health 0 is below even the last threshold of 1 and still gets the last row, with its 0.3.
    EXPECT_EQ(m_cfg.GetHeroHealthStatus(0), 4);
    EXPECT_EQ(m_cfg.GetHeroHealthCoefficient(0), 0.3f);
}

TEST_F(Cfg_DataTest, ProfessionsAndWeaponsOutOfRangeAreLeftOut) {
    Load(
        "<Tovu_HeroResIdByProfession><a value='16' res_id='5'/><a value='17' res_id='6'/>"
        "</Tovu_HeroResIdByProfession><Tovu_HeroWeaponTypeByProfession><a value='1' weapon_type='4'/>"
        "<a value='2' weapon_type='5'/></Tovu_HeroWeaponTypeByProfession>");
    // Profession 16 and weapon type 4 are the highest accepted here; 17 and 5 are dropped, and
    // their lookups give 0. Dropping them logs nothing, as the error count at the end shows.
    EXPECT_EQ(m_cfg.GetHeroResIdByProfession(16), 5);
    EXPECT_EQ(m_cfg.GetHeroResIdByProfession(17), 0);
    EXPECT_EQ(m_cfg.GetHeroWeaponTypeByProfession(1), 4);
    EXPECT_EQ(m_cfg.GetHeroWeaponTypeByProfession(2), 0);
    // No section loaded here sets this value, so 1 is what a config answers without one.
    EXPECT_EQ(m_cfg.GeTovu_Equip_AdddAttri_JingLiangCfgByIndex(3), 1);
    EXPECT_EQ(Errors(), 0);
}

TEST_F(Cfg_DataTest, TreasureDigsGetDearer) {
    // Turns a missing row into -1, so that a null result can be compared like a price.
    const auto price = [this](std::uint16_t dig) {
        const CXunbao_DigCfg* found = m_cfg.GetTovuXunBaoDigCfg(dig);
        return found ? found->ustYuanBao : -1;
    };
    EXPECT_EQ(price(1), -1);
    Load(
        "<Tovu_XunBao><digCfg><a digCount='1' yuanBao='5' yinLiang='0'/><a digCount='3' yuanBao='6' "
        "yinLiang='0'/>"
        "<a digCount='6' yuanBao='7' yinLiang='0'/></digCfg></Tovu_XunBao>");
    // A row holds from its digCount until the next row begins: dig 2 still costs the 5 of row 1,
    // dig 3 starts the price of 6, and digs past the last row, such as 600, keep paying 7.
    EXPECT_EQ(price(2), 5);
    EXPECT_EQ(price(3), 6);
    EXPECT_EQ(price(600), 7);
    // Dig 0 comes before the first row, but it gets the last row's price and not null.
    EXPECT_EQ(price(0), 7);
    Load("<Tovu_XunBao><digCfg><a digCount='3' yuanBao='6' yinLiang='0'/></digCfg></Tovu_XunBao>");
    // The new list has replaced the old one, or dig 2 would still cost 5. With a single row
    // starting at 3, nothing covers dig 2.
    EXPECT_EQ(price(2), -1);
    // 256 is one more than 8 unsigned bits can hold. The logged path uses the tag found in the
    // file, here item where the other lists have a.
    Load("<Tovu_XunBao><digCfg><item digCount='256' yuanBao='6' yinLiang='0'/></digCfg></Tovu_XunBao>");
    EXPECT_EQ(Errors("readin common.xml error! Tovu_XunBao->digCfg->item->digCount"), 1);
}

TEST_F(Cfg_DataTest, FirstChargeGift) {
    std::string items;
    // Makes exactly ten items, the largest number accepted without an error; the second Load adds
    // an eleventh to cross the limit.
    for (int i = 1; i <= 10; ++i) items += "<item itemid='" + std::to_string(i) + "' count='1'/>";
    Load(
        "<Tovu_FirstChargeGiftBag><miji><a profession='1' itemid='7'/><a profession='1' itemid='8'/></miji>" +
        items + "<hero><a profession='2' heroid='9'/></hero></Tovu_FirstChargeGiftBag>");
    // The repeated profession costs one error and the first itemid, 7, stays. The items and the
    // hero that follow are still read.
    EXPECT_EQ(Errors("Tovu_FirstChargeGiftBag->miji->profession 1 Repeat!!!"), 1);
    EXPECT_EQ(Errors(), 1);
    EXPECT_EQ(m_cfg.m_mapFirstCharge_Miji.Get(1), 7);
    EXPECT_EQ(m_cfg.m_mapFirstCharge_GiveHero.Get(2), 9);
    EXPECT_EQ(m_cfg.m_lstFirstCharge_Item.size(), 10u);
    Load("<Tovu_FirstChargeGiftBag>" + items + "<item itemid='11' count='1'/></Tovu_FirstChargeGiftBag>");
    EXPECT_EQ(Errors("Tovu_FirstChargeGiftBag->item Count > 10"), 1);

    // One attribute isn't a number and the others are absent. The fields hold 100 and 2000 and
    // nothing is logged: the total of 2 errors comes from the repeated profession and the eleventh
    // item.
    Load("<Tovu_MonthlyCalendarSign buQianYuanBao='abc'/>");
    EXPECT_EQ(m_cfg.m_unTovu_MonthlyCalendarSign, 100u);
    EXPECT_EQ(m_cfg.m_usTovu_MonthlyCalendarSign_IsClaimCharVar, 2000);
    EXPECT_EQ(Errors(), 2);
}

TEST_F(Cfg_DataTest, TimesOfDay) {
    // A number by itself means hours, and the result is in seconds.
    EXPECT_EQ(ParseTimeOfDay("5"), 5 * 3600);
    EXPECT_EQ(ParseTimeOfDay("4:30"), 4 * 3600 + 30 * 60);
    // Each part wraps by itself and carries nothing over: 25 hours become 1 and 70 minutes become
    // 10, which gives 3600 + 600.
    EXPECT_EQ(ParseTimeOfDay("25:70:00"), 3600 + 10 * 60);
    // A negative hour keeps its sign, so a caller can get a result below 0.
    EXPECT_EQ(ParseTimeOfDay("-1"), -3600);
    // Nothing at all, a part that isn't a number, an empty part after a colon and a fourth part
    // all give no time, which differs from a time of 0.
    for (std::string_view bad : {"", "a", "1:", "1:2:3:4"})
        EXPECT_EQ(ParseTimeOfDay(bad), std::nullopt) << bad;
}

TEST_F(Cfg_DataTest, ListsThatComeAgainStartAnew) {
    Load(
        "<Tovu_Profile_UseItemList><a value='1' id='5'/><a value='2' id='6'/></Tovu_Profile_UseItemList>"
        "<Tovu_Profile_UseItemList><a value='1' id='7'/></Tovu_Profile_UseItemList>"
        "<Tovu_Practice_UseItemList><a id='5'/></Tovu_Practice_UseItemList>"
        "<Tovu_Practice_UseItemList><a id='5'/></Tovu_Practice_UseItemList>"
        "<HeroIcon_Effect><item quality='1' resname='a'/></HeroIcon_Effect>"
        "<HeroIcon_Effect><item quality='2' resname='b'/></HeroIcon_Effect>"
        "<Tovu_Blueprint_Equip><a value='1' unlock_level='1'/></Tovu_Blueprint_Equip>"
        "<Tovu_Blueprint_Equip><a value='2' unlock_level='9'/></Tovu_Blueprint_Equip>");
    // The attribute value chooses the list: 1 is experience, 2 is health. The second section
    // empties both before it is read, so the 6 is gone from the health list although that section
    // has no row for it.
    EXPECT_EQ(m_cfg.m_lstProfile_UseItem_Exp, std::vector<std::uint16_t>{7});
    EXPECT_TRUE(m_cfg.m_lstProfile_UseItem_Health.empty());
    EXPECT_EQ(m_cfg.m_lstPractice_UseItem, std::vector<std::uint16_t>{5});
    EXPECT_EQ(m_cfg.GetHeroIconEffectResname(1), "");
    EXPECT_EQ(m_cfg.GetHeroIconEffectResname(2), "b");
    EXPECT_EQ(m_cfg.m_dictUnlock_Blueprint_Equip.Count(), 2u);  // but this one goes on
}

TEST_F(Cfg_DataTest, OffersAndTheirPrices) {
    Load(
        "<Tovu_LotteryItemCfg><prices><price num='10' price='1' repeat_price='2' ticket='3' "
        "repeat_ticket='4'/>"
        "</prices></Tovu_LotteryItemCfg>"
        "<Tovu_RecruitHeroCfg><cool_down reset_daily='5'><rank level='1' time='3600'/>"
        "<rank level='2' time='7200'/><rank level='3' time='1800'/></cool_down>"
        "<reset_prices><price num='1' price='10'/><price num='3' price='30'/><price num='2' price='20'/>"
        "</reset_prices></Tovu_RecruitHeroCfg>"
        "<Tovu_RandomShopCfg><alert_switch alert_item_quality_reset='4' show_price_reset='True'"
        " alert_item_type_reset='3|3|25|7'/></Tovu_RandomShopCfg>");
    EXPECT_EQ(Errors(), 0);
    // The flag chooses the repeat price or ticket of the row with that num; a num without a row,
    // such as 5, gives 0.
    EXPECT_EQ(m_cfg.GetLotteryPrice(10, false), 1u);
    EXPECT_EQ(m_cfg.GetLotteryPrice(10, true), 2u);
    EXPECT_EQ(m_cfg.GetLotteryTicket(10, false), 3u);
    EXPECT_EQ(m_cfg.GetLotteryTicket(5, false), 0u);
    const ShopOfferCfg& recruits = m_cfg.m_RecruitHeroOffer;
    // The hour in the file is kept as seconds.
    EXPECT_EQ(recruits.m_hrResetDaily, 5 * 3600);
    EXPECT_EQ(recruits.m_ResetCoolDown.Get(3), 1800u);
    // A level past the rows gets the largest time, 7200 from rank 2, and not the 1800 of the last
    // row. Prices work alike: num 9 gets 30, although that row stands in the middle.
    EXPECT_EQ(recruits.m_ResetCoolDown.Get(9), 7200u);
    EXPECT_EQ(recruits.m_ResetPrice.Get(2), 20u);
    EXPECT_EQ(recruits.m_ResetPrice.Get(9), 30u);
    // Here the word True switches the setting on, whereas mijiUnlockShare wants a 1.
    EXPECT_TRUE(m_cfg.m_bRandomShopShowPrice_Reset);
    // Of 3|3|25|7 the second 3 is dropped as a repeat and 25 is left out too, neither with an
    // error.
    EXPECT_EQ(m_cfg.m_listRanRandomShopAlertItemType_Reset, (std::vector<std::uint16_t>{3, 7}));
}

TEST_F(Cfg_DataTest, BabelTower) {
    // Before any load the entry price is 200; rows from the file take its place.
    EXPECT_EQ(m_cfg.m_BabelTowerEntryPrice.Get(1), 200u);
    Load(
        "<Tovu_BabelTowerCfg><Entry_Prices><price num='1' price='10'/><price num='2' "
        "price='20'/></Entry_Prices>"
        "<cool_down><rank level='1' time='3600'/></cool_down><TabPage>"
        "<page page_num='1' begin_id='1' end_id='10'/><page page_num='2' begin_id='11' end_id='20'/>"
        "<page page_num='1' begin_id='5' end_id='6'/></TabPage></Tovu_BabelTowerCfg>");
    // A fifth entry has no row and pays the highest price given.
    EXPECT_EQ(m_cfg.m_BabelTowerEntryPrice.Get(5), 20u);
    // The maximum stays at 86400 although the one row read says 3600.
    EXPECT_EQ(m_cfg.m_BabelTowerResetCoolDown.m_uiMax, 86400u);
    // When page 1 comes twice the first range stays, so it ends at 10 and not at 6.
    EXPECT_EQ(m_cfg.GetBabelTowerCfg(1)->End_Id, 10);
    EXPECT_EQ(m_cfg.GetBabelTowerCfg(3), nullptr);
}

TEST_F(Cfg_DataTest, BatchDeleteOptionsTravelAsText) {
    Load(
        "<Tovu_BatchDelItem><ZhuZao Title_String_csv_id='101' Child_Title_String_csv_id='102'>"
        "<element ID='1' String_csv_id='103' MinLev='5' MaxLev='9' DefSel='1'/>"
        "<element ID='2' String_csv_id='104' MinLev='10' MaxLev='20' "
        "DefSel='2'/></ZhuZao></Tovu_BatchDelItem>");
    const BatchDel_ZhuZao& group = m_cfg.m_BatchDel_ZhuZao;
    // The two title ids stand before the hash sign. Each option then follows as ID, string id,
    // selected or not, lowest and highest level, closed by a bar. DefSel 2 reads as False, since 1
    // is what selects.
    EXPECT_EQ(group.ToString(), "101*102#1*103*True*5*9|2*104*False*10*20|");
    EXPECT_EQ(group.NowSelCount(), 1u);
    // Both ends of 5 to 9 belong to the range. Level 4 lies outside it, and 10 and 15 fall in the
    // second option, which isn't selected.
    EXPECT_TRUE(group.IsSel(5));
    EXPECT_TRUE(group.IsSel(9));
    for (int level : {4, 10, 15}) EXPECT_FALSE(group.IsSel(level)) << level;
    EXPECT_EQ(BatchDel_ZhuZao::ToObject(group.ToString())->ToString(), group.ToString());

    // A group without options is valid text, unlike the broken ones below.
    EXPECT_EQ(BatchDel_CommonQuality::ToObject("101*102#")->m_lstElement.size(), 0u);
    EXPECT_TRUE(BatchDel_CommonQuality::ToObject("101*102#1*103*TRUE*1|")->IsSel(1));
    // The cases in turn: no text, a missing child title, no hash sign, a word that is neither true
    // nor false, a missing quality, an ID used twice, and an ID too large for 16 bits. One bad
    // option makes the whole text fail.
    for (std::string_view bad :
         {"", "101#1*2*True*3|", "101*102", "101*102#1*103*yes*1|", "101*102#1*103*True|",
          "101*102#1*103*true*1|1*104*False*2|", "101*102#70000*103*True*1|"})
        EXPECT_FALSE(BatchDel_CommonQuality::ToObject(bad)) << bad;

    // Both DanYao options have ID 1: the second is dropped with one error, and the first, of type
    // 6, stays.
    Load(
        "<Tovu_BatchDelItem><CommonQuality Title_String_csv_id='5' Child_Title_String_csv_id='6'/>"
        "<DanYao Title_String_csv_id='2' Child_Title_String_csv_id='1'>"
        "<element ID='1' String_csv_id='1' DanYaoType='6' DefSel='1'/>"
        "<element ID='1' String_csv_id='1' DanYaoType='5' DefSel='1'/></DanYao></Tovu_BatchDelItem>");
    EXPECT_EQ(Errors("common.xml Tovu_BatchDelItem->DanYao Error."), 1);
    EXPECT_EQ(m_cfg.m_BatchDel_DanYao.ToString(), "2*1#1*1*True*6|");
    EXPECT_EQ(m_cfg.m_BatchDel_CommonQuality.ToString(), "0*6#");
}
