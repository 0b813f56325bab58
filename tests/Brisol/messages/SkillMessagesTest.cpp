/*
 * Checks that skill messages, once written to bytes, carry their fields at the agreed offsets,
 * since both ends of a connection must cut the bytes at the same places. The types go to the
 * shared MessageList, and four messages with runs of several values are then followed field by
 * field. A Sample takes the whole written size, and At takes the offset where a field begins. The
 * first field of a body stands at 14, right behind the header.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/SkillMessages.h"
#include "support/MessageChecks.h"

namespace {

// Nothing names this object again, so its worth lies in instantiating and constructing the
// template with these types.
const MessageList<
    Msg_C_S_Req_Tovu_Miji_Learn, Msg_C_S_Req_Tovu_MIJI_UpLevel, Msg_C_S_Req_Tovu_MIJI_UpLevel_OverTime,
    Msg_C_S_Req_Tovu_Miji_Breach, Msg_S_C_Ack_Tovu_HeroBreachTime, Msg_C_S_Req_Tovu_Miji_Delete,
    Msg_C_S_Req_Tovu_Miji_Queue, Msg_C_S_Req_Tovu_Hero_Miji_Upgrade, Msg_C_S_Req_Tovu_Skill_AutoBreachTime,
    Msg_S_C_Tell_Tovu_Hero_MijiSkillData, Msg_S_C_Tell_Tovu_Hero_LearnNewSkill, Msg_C_S_Req_Tovu_JifaMiji,
    Msg_S_C_Ack_Tovu_JifaMiji, Msg_C_S_Req_Tovu_Miji_Unlock, Msg_S_C_Tell_Tovu_Unlock_Miji,
    Msg_C_S_Req_Tovu_Hero_JingMai_Grasp, Msg_S_C_Ack_Tovu_JingMai_Grasp,
    Msg_C_S_Req_Tovu_Hero_JingMai_Practice, Msg_S_C_Ack_Tovu_JingMai_Practice,
    Msg_C_S_Req_Tovu_Hero_JingMai_Breach, Msg_S_C_Ack_Tovu_JingMai_Breach, Msg_C_S_Req_Tovu_Convert_Miji,
    Msg_S_C_Ack_Tovu_Convert_Miji, Msg_C_S_Req_Tovu_Miji_OfferReward_Reset,
    Msg_S_C_Ack_Tovu_Miji_OfferReward_Reset, Msg_C_S_Req_Tovu_Miji_OfferReward_Exchange,
    Msg_S_C_Ack_Tovu_Miji_OfferReward_Exchange, Msg_S_C_Ack_Tovu_Miji_OfferReward_Log,
    Msg_C_S_Req_Tovu_Miji_Recycle, Msg_S_C_Ack_Tovu_Miji_Recycle, Msg_S_C_Ack_LiveSkillData_Single,
    MsgReqUpSkill, MsgLearnSkill, Msg_C_S_Req_Master, Msg_C_S_Req_SpecialSkillRefresh,
    Msg_S_C_Ack_RefreshSpecialSkill, Msg_C_S_Req_DeleteSpecialSkill, Msg_S_C_Ack_DelectSpecialSkill,
    Msg_C_S_Req_ChangeFightSkillID, Msg_C_S_Req_CreateCells, Msg_S_C_Ack_CreateCells,
    Msg_C_S_Req_CellColdTime, Msg_C_S_Req_ResetCells, Msg_C_S_Req_UpdateCells, MSG_C_S_REQ_BuyTreasureSkill,
    MSG_S_C_ACK_BuyTreasureSkill, MSG_S_C_ACK_WuKuBag, MsgChangeWuKuSize, MSG_S_C_ACK_AddWuKuBagResult,
    MSG_C_S_REQ_LingWu, Msg_C_S_REQ_LearningSkill, Msg_C_S_REQ_ActivateSkill, Msg_C_S_REQ_SkillLevel,
    Msg_C_S_REQ_SkillTuPo, Msg_S_C_ACK_SkillTuPo, MSG_C_S_REQ_WuGongFenJie>
    kMessages;

TEST(SkillMessagesTest, Layout) {
    {
        // The ID fills the eight bytes from 14 to 22 and the list the other 72 up to 94, so a
        // narrower ID would pull the whole list forward.
        const Sample<Msg_C_S_Req_Tovu_Miji_Queue> m(94);
        m.At(14, m->dwOnlyHeroID);
        m.At(22, m->lstSkillID);
    }
    {
        const Sample<Msg_S_C_Ack_Tovu_Miji_OfferReward_Exchange> m(68);
        m.At(14, m->ustResult);
        m.At(16, m->ustOfferRewardID);
        m.At(18, m->nRewardWuShiPoint);
        m.At(22, m->aryItemID);
        // The log takes the last 34 bytes, from 34 to 68. The item IDs before it have 12, as they
        // do in the next message.
        m.At(34, m->stLog);
    }
    {
        const Sample<Msg_S_C_Ack_Tovu_Convert_Miji> m(32);
        m.At(14, m->ustResult);
        m.At(16, m->ustID);
        m.At(18, m->ustMijiID);
        m.At(20, m->aryItemID);
    }
    {
        const Sample<MSG_C_S_REQ_LingWu> m(40);
        m.At(14, m->nOnlyHeroID);
        // A run of 20 bytes up to 38, which leaves two for nType: the prefix n tells nothing of a
        // width.
        m.At(18, m->nBookID);
        m.At(38, m->nType);
    }
}

}  // namespace
