/*
 * Fixes the byte layout of the lottery, mail, pet and talent messages. The list hands all of them
 * to the general tests in MessagesTest.cpp, which check reading and writing, while Layout picks a
 * few whose fields have mixed widths or end in a nested record. A wrong width in such a message
 * shows up as a shifted offset for everything behind it.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/messages/MailMessages.h"
#include "Brisol/messages/PetMessages.h"
#include "Brisol/messages/TalentMessages.h"
#include "support/MessageChecks.h"

namespace {

// A type left out here is not tried by the general tests, and its number is then reported by
// EveryTypeHasItsMessage if kMessageTypes covers it. A type listed twice fails there as well.
const MessageList<
    Msg_C_S_Req_Tovu_Lottery_Reset, Msg_S_C_Ack_Tovu_Lottery_Reset, Msg_C_S_Req_Tovu_Lottery_Item,
    Msg_S_C_Ack_Tovu_Lottery_Item, Msg_S_C_Ack_Tovu_Lottery_Log, Msg_C_S_Req_Tovu_RandomShop_Reset,
    Msg_S_C_Ack_Tovu_RandomShop_Reset, Msg_C_S_Req_Tovu_RandomShop_Buy, Msg_S_C_Ack_Tovu_RandomShop_Buy,
    Msg_S_C_Ack_Tovu_RandomShop_Log, Msg_C_S_Req_Tovu_RecruitHero_Reset, Msg_S_C_Ack_Tovu_RecruitHero_Reset,
    Msg_C_S_Req_Tovu_RecruitHero_Buy, Msg_S_C_Ack_Tovu_RecruitHero_Buy, Msg_S_C_Ack_Tovu_RecruitHero_Log,
    Msg_C_S_Req_Tovu_LotteryQieCuoItem, Msg_S_C_Ack_Tovu_LotteryQieCuoItem, Msg_C_S_MailReqMailList,
    Msg_S_C_MailAckMailList, Msg_C_S_MailReqUpdateMail, Msg_S_C_MailAckUpdateMail, Msg_C_S_MailReqDeleteMail,
    Msg_S_C_MailAckDeleteMail, Msg_S_C_MailAckSendMail, Msg_S_C_MailTelReceivedNewMail,
    Msg_C_S_Req_TOVU_APet_Data, Msg_S_C_TOVU_Tell_APet_Data, Msg_C_S_Req_TOVU_APet_Show,
    Msg_S_C_TOVU_Ack_APet_Show, Msg_C_S_Req_TOVU_APet_Upgrade_Level, Msg_S_C_TOVU_Ack_APet_Upgrade_Level,
    Msg_C_S_Req_TOVU_APet_Upgrade_GradeLevel, Msg_S_C_TOVU_Ack_APet_Upgrade_GradeLevel,
    Msg_C_S_Req_TOVU_APet_Wear, Msg_S_C_TOVU_Ack_APet_Wear, Msg_C_S_Req_Tovu_Hero_TianFu_Reset,
    Msg_S_C_Ack_Tovu_TianFu, Msg_C_S_Req_Tovu_Hero_TianFu_Change, Msg_S_C_Ack_Tovu_TianFu_Change,
    Msg_S_C_Ack_Tovu_ZiZhi, Msg_C_S_Req_Tovu_MingGeRandom, Msg_S_C_Ack_Tovu_MingGeRandom,
    Msg_C_S_Req_Tovu_MingGeUpLevel, Msg_S_C_Ack_Tovu_MingGeUpLevel, Msg_C_S_Req_Tovu_MingGeMosaic,
    Msg_S_C_Ack_Tovu_MingGeMosaic, Msg_S_C_Ack_Tovu_MingGeBag, Msg_C_S_Req_TianShu_UpLevel,
    Msg_C_S_Req_TianShu_Reset, Msg_C_S_Req_TianShu_ChangeName, Msg_S_C_Ack_TianShu_Data>
    kMessages;

TEST(LotteryMessagesTest, Layout) {
    {
        // Three two-byte fields bring stLog to 20, and its 365 bytes end at 385. That is also the
        // room m_sRandomShopLog has in the character record.
        const Sample<Msg_S_C_Ack_Tovu_RandomShop_Buy> m(385);
        m.At(14, m->ustResult);
        m.At(16, m->ustIndex);
        m.At(18, m->ustRandomShopId);
        m.At(20, m->stLog);
    }
    {
        const Sample<Msg_S_C_MailAckUpdateMail> m(1125);
        m.At(14, m->sMailData);
        m.At(1121, m->_Results);
    }
    {
        // byPos is a single byte, so curItem starts at the odd offset 23 and fills the remaining
        // 320 bytes.
        const Sample<Msg_C_S_Req_Tovu_MingGeUpLevel> m(343);
        m.At(14, m->n64HeroOnlyId);
        m.At(22, m->byPos);
        m.At(23, m->curItem);
    }
    {
        const Sample<Msg_S_C_Ack_TianShu_Data> m(76);
        m.At(14, m->byResult);
        m.At(15, m->n64HeroOnlyID);
        m.At(23, m->byIndex);
        m.At(24, m->ustAddVar);
        m.At(26, m->ustBlCsvID);
        m.At(28, m->sData);
    }
    {
        // The result takes four bytes, unlike the one-byte byResult of the message above, so the
        // hero id starts at 18 and not at 15.
        const Sample<Msg_S_C_Ack_Tovu_MingGeMosaic> m(125);
        m.At(14, m->emResualt);
        m.At(18, m->nHeroOnlyId);
        m.At(26, m->byPos);
        m.At(27, m->ustMingGeID);
        m.At(29, m->sMingGe);
    }
    {
        // Two ids of eight bytes follow the header: 14 + 8 + 8 = 30.
        const Sample<Msg_C_S_Req_TOVU_APet_Wear> m(30);
        m.At(14, m->n64APetOnlyID);
        m.At(22, m->n64TargetHeroOnlyID);
    }
}

}  // namespace
