/*
 * Checks combat messages in two ways: their layout in bytes, and the small rules of the records
 * they carry. Those rules concern fixed room: reports refuse an entry when they are full, and a
 * target count that came with the data is held to the room there is. The last test reads one set
 * of three numbers both as a target id and as a position.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CombatMessages.h"
#include "support/MessageChecks.h"

namespace {

const MessageList<MsgQueryAttack2, MsgLockTarget, MsgAttackLockTarget, MsgSeeAttack3, MsgSeeDamage,
                  MsgCastInefficacySkill, MsgUseSkillHintMessage, MsgUpdateBodyStatus, MsgPKStateChange,
                  Msg_S_C_Update_CharLifeToViewClient, Msg_C_S_Req_ChangeMonsterPos, Msg_C_S_Req_MonsterDead,
                  Msg_C_S_Req_CheckpointChallenge, MSG_S_C_ACK_CheckpointChallenge,
                  Msg_S_C_Ack_Tovu_FightItem, Msg_S_C_Ack_CombatFlow, Msg_C_S_Req_Tovu_FightResult,
                  Msg_S_C_Ack_FightSpeed, Msg_S_C_Ack_Tovu_BattleMonster, Msg_C_S_Req_Tovu_FightFront,
                  Msg_S_C_Ack_Tovu_FightFront, MSG_C_S_REQ_QuickBattle, MSG_S_C_ACK_QuickBattle,
                  MSG_S_C_ACK_AddHangUpOnline, Msg_S_C_Ack_Tovu_HealthState, Msg_S_C_Ack_Tovu_FightingLv2,
                  Msg_S_C_Ack_MainroleStatusInfo, Msg_C_S_Req_ChangeElementAtt, Msg_S_C_Ack_EctypeSettlement,
                  Msg_S_C_EctypeSettlementInfo>
    kMessages;

TEST(CombatMessagesTest, Layout) {
    {
        // The list at the end has 64 bytes, 37 to 101, which is room for 32 ids of two bytes, the
        // width stWho has at 15.
        const Sample<MsgQueryAttack2> m(101);
        m.At(14, m->bCharTarget);
        m.At(15, m->stWho);
        m.At(17, m->x);
        m.At(21, m->y);
        m.At(25, m->z);
        m.At(29, m->chSkillCount);
        m.At(30, m->stSkill);
        m.At(32, m->stSkillLevel);
        m.At(34, m->isAction);
        m.At(35, m->shWhoCount);
        m.At(37, m->stWhoLst);
    }
    {
        const Sample<Msg_C_S_Req_CheckpointChallenge> m(26);
        m.At(14, m->nMapID);
        m.At(18, m->nElementID);
        m.At(22, m->nPaTa);
    }
    {
        const Sample<Msg_S_C_Ack_Tovu_BattleMonster> m(114);
        m.At(14, m->sMonsterID);
    }
    {
        // nMonster is a run of 20 bytes, so the main monster's id starts at 34 and not at 18.
        const Sample<Msg_S_C_Ack_Tovu_FightFront> m(46);
        m.At(14, m->nMonster);
        m.At(34, m->nMainMonsterID);
        m.At(38, m->nMonsterHardLv);
        m.At(42, m->nElementID);
    }
    {
        const Sample<MSG_S_C_ACK_QuickBattle> m(148);
        m.At(14, m->stResult);
        m.At(16, m->dwExp);
        m.At(20, m->dwMoney);
        m.At(24, m->dwPotential);
        m.At(28, m->sRewardItem);
    }
    {
        // The hero id takes eight bytes here, 14 to 22.
        const Sample<Msg_S_C_Ack_Tovu_HealthState> m(24);
        m.At(14, m->nOnlyHeroID);
        m.At(22, m->ustHealthState);
    }
    {
        const Sample<Msg_S_C_Ack_Tovu_FightingLv2> m(570);
        m.At(14, m->lnHeroOnlyID);
        m.At(22, m->sFightLV2);
    }
}

TEST(CombatMessagesTest, ReportsHoldTwenty) {
    Msg_C_S_Req_ChangeMonsterPos positions;
    Msg_C_S_Req_MonsterDead dead;
    for (int i = 0; i < 20; ++i) {
        EXPECT_TRUE(positions.AddElement({.nBiologyID = 5}));
        EXPECT_TRUE(dead.AddResult({.nMonsterID = 6}));
    }
    // The twenty-first entry is refused by the return value, and the count below stays at 20, so a
    // sender with more to report has to start another message.
    EXPECT_FALSE(positions.AddElement({}));
    EXPECT_FALSE(dead.AddResult({}));
    EXPECT_EQ(positions.info[19].nBiologyID, 5u);
    EXPECT_EQ(dead.nCount, 20);
}

TEST(CombatMessagesTest, NoMoreTargetsThanThereAre) {
    EXPECT_EQ((AttackData{.TargetCount = 2}.GetTargets().size()), 2u);
    // TargetCount may claim more than the record holds; 600 is cut to the 5 there are, so walking
    // the result stays inside the array.
    EXPECT_EQ((AttackData{.TargetCount = 600}.GetTargets().size()), 5u);
}

TEST(CombatMessagesTest, TargetOfAnAttack) {
    // The first number serves as id or as coordinate. 0x1fffe keeps 0xfffe in its low 16 bits,
    // which is -2 as a signed value, while TargetPos takes the whole number.
    const MsgSeeAttack3 attack{.target = {0x1fffe, -3, 4}};
    EXPECT_EQ(attack.TargetID(), -2);
    EXPECT_EQ(attack.TargetPos(), Vec3(0x1fffe, -3, 4));
}

}  // namespace
