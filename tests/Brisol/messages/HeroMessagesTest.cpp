/*
 * Checks the hero messages and the rules of the hero records. The Layout test fixes offsets and
 * sizes; the record tests fill a hero, a skill or the pill counters through their setters and read
 * the results back. The getters share a habit: an index or type out of range yields a fixed value,
 * 0 or -1, and not an error.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/HeroMessages.h"
#include "support/MessageChecks.h"

namespace {

const MessageList<
    Msg_S_C_Ack_Tovu_HeroData, Msg_C_S_Req_Tovu_Hero_Info, Msg_S_C_Ack_Tovu_HeroData_Single,
    Msg_C_S_Req_Tovu_Dissolve_Hero, Msg_S_C_Ack_Tovu_Dissolve_Hero, Msg_C_S_Req_Tovu_Hero_Battle,
    Msg_S_C_Ack_Tovu_HeroData_Battle, Msg_C_S_Req_HeroBattle, MSG_S_C_ACK_HeroBattle,
    MSG_S_C_ACK_UpdateSquadHeroInfo, Msg_C_S_Req_Tovu_Hero_AddBit, Msg_C_S_Req_Tovu_Hero_ResetBit,
    Msg_C_S_Req_Tovu_Hero_WearEquip, Msg_C_S_Req_Tovu_Hero_Medicine_HealthState,
    Msg_C_S_Req_Tovu_Hero_Medicine_Exp, Msg_C_S_Req_Tovu_Hero_ItemUseInfo, MSG_S_C_Tell_Tovu_Hero_ItemUseInfo,
    MSG_S_C_Tell_Tovu_Single_Hero_ItemUseInfo, Msg_C_S_Req_Tovu_Change_HeadIcon,
    Msg_S_C_Ack_Tovu_Change_HeadIcon, Msg_C_S_Req_Tovu_RelationHero_GiveGift,
    Msg_S_C_Ack_Tovu_RelationHero_GiveGift, Msg_C_S_Req_Tovu_RelationHero_Recruit,
    Msg_S_C_Ack_Tovu_RelationHero_Recruit, Msg_S_C_Ack_Tovu_RelationHero_Log, Msg_S_C_Ack_Tovu_PVPHeroInfo,
    Msg_C_S_Req_CharUpLevel, MSG_S_C_ACK_CharUpLevel, Msg_C_S_Req_CharImpactPulse,
    MSG_S_C_ACK_CharImpactPulse, Msg_C_S_Req_RefWinehouseHero, MSG_S_C_ACK_RefWineHouseHero,
    Msg_C_S_Req_BuyWinehouseHero, MSG_S_C_ACK_BuyWineHouseHero, Msg_C_S_Req_HeroConversion,
    Msg_C_S_Req_HeroDecomposition, MSG_S_C_ACK_HeroDecomposition, Msg_C_S_Req_HeroUpgrade,
    Msg_C_S_Req_HeroExchange, Msg_S_C_ACK_HeroExchange, Msg_C_S_Req_HeroLevelUp,
    Msg_S_C_Tell_GemGreatMasterInfo, Msg_S_C_TELL_QHGreatMasterInfo, Msg_S_C_Tell_SX_GreatMasterInfo>
    kMessages;

TEST(HeroMessagesTest, Layout) {
    {
        // The battle type takes two bytes in spite of its prefix, and both hero ids take four, not
        // the eight that the health message of the combat tests uses.
        const Sample<Msg_C_S_Req_HeroBattle> m(28);
        m.At(14, m->nHeroBattleType);
        m.At(16, m->stIndex);
        m.At(18, m->stTargetIndex);
        m.At(20, m->nOnlyHeroID);
        m.At(24, m->nTargetOnlyHeroID);
    }
    {
        const Sample<MSG_S_C_ACK_HeroBattle> m(401);
        m.At(14, m->stResult);
        m.At(16, m->sHeroSquad);
    }
    {
        // The ids fill 240 bytes, 14 to 254, and the use records the 18000 after them, so the size
        // of one record weighs heavily on this message.
        const Sample<MSG_S_C_Tell_Tovu_Hero_ItemUseInfo> m(18254);
        m.At(14, m->lntHeroOnlyID);
        m.At(254, m->lstHeroItemUseInfo);
    }
    {
        const Sample<Msg_S_C_Ack_Tovu_RelationHero_GiveGift> m(144);
        m.At(14, m->ustResult);
        m.At(16, m->ustRelationId);
        m.At(18, m->ustHeroId);
        m.At(20, m->ustItemId);
        m.At(22, m->ustItemCount);
        m.At(24, m->stLog);
    }
}

TEST(HeroRecordsTest, Proficiency) {
    using enum enumTovu_XiuWei;
    TOVUHeroInfo hero;
    hero.SetKungFuRepair(eProficient_DaoFa, 1200);
    hero.SetKungFuRepairToMijiSkill(eProficient_DaoFa, 900);
    // 1200 and 900 would be 2100, but the sum is capped at 1500. The cap works on reading and
    // leaves the parts alone: once the second part is cleared, 1200 is back.
    EXPECT_EQ(hero.GetKungFunRepairAll(eProficient_DaoFa), 1500);
    hero.ClearKungFuRepairToMijiSkill();
    EXPECT_EQ(hero.GetKungFunRepairAll(eProficient_DaoFa), 1200);
    // The setter adds to what is there: 1200 and 400 make 1600, capped at 1500. Calling it twice
    // with the same value therefore counts it twice.
    hero.SetKungFuRepair(eProficient_DaoFa, 400);
    EXPECT_EQ(hero.GetKungFunRepairAll(eProficient_DaoFa), 1500);
    // The end marker of the enum is ignored when written and gives 0 when read.
    hero.SetKungFuRepair(eProficient_Max, 400);
    EXPECT_EQ(hero.GetKungFunRepairAll(eProficient_Max), 0);

    hero.SetKungFuRepair(eProficient_ChunYin, 300);
    hero.SetKungFuRepair(eProficient_ChunYang, 700);
    const struct {
        // Types 10, 11 and 12 give 1500, 700 and 0, which add up to the 2200 below; the 300 is
        // left out beside the larger 700. The types -1 and 13 lie outside and give 0.
        int type, value;
    } kCases[] = {{0, 1500}, {4, 300}, {10, 1500}, {11, 700}, {12, 0}, {9, 0}, {-1, 0}, {13, 0}};
    for (const auto& [type, value] : kCases) EXPECT_EQ(hero.GetXiuWeiVar(type), value) << type;
    EXPECT_EQ(hero.GetSkillClassMaxXiuwei(), 2200);
    // Here the 300 counts as well: 1500, 300 and 700.
    EXPECT_EQ(hero.SumXiuWeiValue(), 2500);
}

TEST(HeroRecordsTest, SmallRules) {
    TOVUHeroInfo hero;
    hero.ubyTianFu = {3, 0, 4};
    // A zero marks an empty place, so two of the three are counted.
    EXPECT_EQ(hero.GetTianFuCount(), 2);
    hero.ustBaseAttrAddPoint[3] = 8;
    EXPECT_EQ(hero.GetBaseAtt(enumTovu_BaseAttr::enumBase_NeiLi), 8);
    EXPECT_EQ(hero.GetBaseAtt(enumTovu_BaseAttr::enumBase_Max), 0);
    EXPECT_TRUE(TOVUHeroInfo::IsVaildSkillSlot(35));
    EXPECT_FALSE(TOVUHeroInfo::IsVaildSkillSlot(36));
    // The level of an empty record is below zero, so the result has to be signed. JianYanLevel
    // further down gives 65535 instead, which is -1 in 16 unsigned bits.
    EXPECT_EQ(TOVUHeroSkillData().NowBaseLevel(), -10);
    // The extra parentheses keep the macro from splitting its argument at the comma between the
    // braces.
    EXPECT_EQ((TOVUHeroSkillData{.ustBreach = 10, .ustAdvanced = 10}.NowBaseLevel()), 100);
    EXPECT_EQ(TOVUHeroSkillData().JianYanLevel(), 65535);
    // An id alone doesn't make the item valid.
    EXPECT_TRUE((MingGeBagItem{.ustMingGeID = 4}.IsNull()));
}

TEST(HeroRecordsTest, PillCounters) {
    TOVUHeroItemUseInfo pills;
    // The first and last items lie just outside the range 5700 to 5999, and counting them must
    // change nothing.
    for (const int item : {5699, 5700, 5999, 6000}) pills.IncrementDanYaoUseCount(item);
    const struct {
        int item, index, count;
    } kCases[] = {{5699, -1, -1}, {5700, 0, 1}, {5999, 299, 1}, {6000, -1, -1}};
    for (const auto& [item, index, count] : kCases) {
        EXPECT_EQ(TOVUHeroItemUseInfo::GetDanYaoIdx(item), index);
        EXPECT_EQ(pills.GetDanYaoUseCount(item), count);
    }
    EXPECT_EQ(TOVUHeroItemUseInfo::GetDaoYaoItemIDByIdx(299), 5999);
    pills.FlushDanYaoUseCount(5700);
    EXPECT_EQ(pills.GetDanYaoUseCount(5700), 0);
}

}  // namespace
