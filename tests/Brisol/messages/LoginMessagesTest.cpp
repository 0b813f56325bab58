/*
 * Pins the wire form of the login, character and world entry messages, and checks some of the
 * records they carry. Layout holds fixed sizes and offsets, while the later tests write whole
 * messages, read them back or hand them to NetworkUtility. Several messages share the same
 * records, so a field that grows in one record moves numbers in more than one block. The login
 * counter is the only state the tests change outside themselves, and the test that uses it starts
 * and resets the network layer on its own.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/EnterWorldMessages.h"
#include "Brisol/messages/LoginMessages.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Log.h"
#include "server/ServerMessages.h"
#include "support/MessageChecks.h"

namespace {

// Nothing reads this constant by name. Building it is what makes the types known to
// MessageCases(), which the tests in MessagesTest.cpp walk through, so it must stay even though it
// looks unused.
const MessageList<MsgRightCheck2, MsgLogin2, MsgAckLogin, MsgSwitchGate, Msg_G2GW_AllocClient,
                  Msg_ServerAllocSuc, MsgGetCharacter, MsgEndAckChar, MsgReqCreateCheckName,
                  MsgAckCreateCheckName, MsgCreateChar2, MsgAckCreateChar, MsgAckDeleteChar,
                  MsgAckCancelDelChar, MsgEnterWorld, MsgMapLoaded, MsgReLogin, MsgAckChar2,
                  MsgAckEnterWorld2>
    kMessages;

// Sample takes the whole size and At the offset of a field. The header fills the first 14 bytes,
// so the first field of a message sits at 14. Fields follow each other without padding: the port
// of MsgAckLogin takes 53 and 54, and dwAccountID starts at the odd offset 55.
TEST(LoginMessagesTest, Layout) {
    {
        const Sample<MsgRightCheck2> m(163);
        m.At(14, m->dwGameVerSion);
        m.At(30, m->szGameVersion);
        m.At(42, m->szUserName);
        m.At(75, m->checkplayer);
    }
    {
        const Sample<MsgLogin2> m(414);
        m.At(14, m->szUserName);
        m.At(47, m->szPassword);
        m.At(80, m->stModelID);
        m.At(82, m->szGameVersion);
        m.At(94, m->szIP);
        m.At(158, m->isSoftKeboardChar);
        m.At(162, m->dwGameVerSion);
        m.At(178, m->checkkey);
        m.At(242, m->m_szMac);
        m.At(262, m->checkplayer);
        m.At(350, m->m_szBundleId);
    }
    {
        const Sample<MsgAckLogin> m(112);
        m.At(14, m->stErrorCode);
        m.At(16, m->szJabberServerName);
        m.At(49, m->dwJabberServerIP);
        m.At(53, m->uiJabberServerPort);
        m.At(55, m->dwAccountID);
        m.At(59, m->dwSessionKey);
        m.At(67, m->strBornTime);
        m.At(100, m->iCurYear);
        m.At(104, m->iCurMonth);
        m.At(108, m->iCurDay);
    }
    {
        const Sample<MsgSwitchGate> m(90);
        m.At(14, m->uGatePort);
        m.At(16, m->szGateIP);
        m.At(80, m->eType);
        m.At(84, m->m_stPortIndex);
        m.At(86, m->m_dwServerID);
    }
    {
        const Sample<Msg_G2GW_AllocClient> m(55);
        m.At(14, m->dwTheOnlyVerification);
        m.At(22, m->szUserName);
    }
    {
        const Sample<MsgGetCharacter> m(63);
        m.At(14, m->nSessionKey);
        m.At(22, m->nAccountID);
        m.At(26, m->szAccount);
        m.At(59, m->dwEnterWorldTime);
    }
    {
        const Sample<MsgReqCreateCheckName> m(47);
        m.At(14, m->szName);
    }
    {
        const Sample<MsgAckCreateCheckName> m(15);
        m.At(14, m->bResult);
    }
    {
        const Sample<MsgCreateChar2> m(69);
        m.At(14, m->stWhichSlot);
        m.At(16, m->shModelId);
        m.At(18, m->m_dwAccountID);
        m.At(22, m->create);
        m.At(65, m->m_nServerID);
    }
    {
        // baseinfo takes 2543 bytes (17 to 2560) and visual 924 (2560 to 3484). SCharInfoClient2
        // below starts with the same two, so a change to either moves both layouts.
        const Sample<MsgAckChar2> m(3488);
        m.At(14, m->stWhichSlot);
        m.At(16, m->bIsDel);
        m.At(17, m->baseinfo);
        m.At(2560, m->visual);
        m.At(3484, m->dwCharacterID);
    }
    {
        const Sample<MsgEnterWorld> m(24);
        m.At(14, m->stWhichSlot);
        m.At(16, m->dwCharacterID);
        m.At(20, m->dwEnterWorldTime);
    }
    {
        // charinfo starts at 16 and takes the 33943 bytes checked for SCharInfoClient2 below,
        // which puts dwCurrentTime at 33959.
        const Sample<MsgAckEnterWorld2> m(33975);
        m.At(14, m->bSuccess);
        m.At(15, m->cMoveSerial);
        m.At(16, m->charinfo);
        m.At(33959, m->dwCurrentTime);
        m.At(33963, m->dwStartTime);
        m.At(33967, m->dwPlayerCharacterID);
        m.At(33971, m->nGameMapID);
    }
    {
        const Sample<MsgReLogin> m(96);
        m.At(14, m->nSessionKey);
        m.At(22, m->nAccountID);
        m.At(26, m->szAccount);
        m.At(59, m->dwEnterWorldTime);
        m.At(63, m->m_strMD5);
    }
    {
        // The 0 stands for the missing header: this is a record inside a message, so its offsets
        // count from its own start.
        const Sample<SCharInfoClient2> m(33943, 0);
        m.At(0, m->baseinfo);
        m.At(2543, m->visual);
        m.At(3467, m->otherdataclient_1);
        m.At(3845, m->otherdataclient_5);
        m.At(8023, m->otherdataclient_6);
        m.At(8183, m->otherdataclient_7);
        m.At(8241, m->otherdataclient_8);
        m.At(10562, m->otherdataclient_9);
        m.At(26491, m->ItemBagData);
    }
    {
        // Its 15929 bytes are the gap in the record above between otherdataclient_9 at 10562 and
        // ItemBagData at 26491.
        const Sample<SCharOtherDataClient_9> m(15929, 0);
        m.At(0, m->sHeroPack);
        m.At(2310, m->sHeroSquad);
        m.At(2695, m->sWinehouseHero);
        m.At(2715, m->dwAddSuccRateHeroOnlyID);
        m.At(2719, m->sLiveSkillData);
        m.At(2775, m->Equip_Book);
        m.At(2925, m->Elixir_Book);
        m.At(3025, m->nAddSecondTaskID);
        m.At(3029, m->sPracticeHeroLog);
        m.At(3337, m->sPracticeHero);
        m.At(3363, m->sSmithPro);
        m.At(3393, m->sAlchemyPro);
        m.At(3423, m->sQuestTimeData);
        m.At(3483, m->masterInfo);
        m.At(14163, m->cMartialCheats);
        m.At(14283, m->cShopNpcSellItem);
        m.At(14299, m->m_sTovuXunBao);
        m.At(14590, m->m_sTovuMonthlyCalendar);
        m.At(14621, m->m_sLotteryLog);
        m.At(14669, m->m_sRecruitHeroShopLog);
        m.At(14689, m->m_sRelationshipHeroLog);
        m.At(14809, m->m_sRandomShopLog);
        m.At(15174, m->m_sBabelTowerLog);
        m.At(15232, m->m_sMijiOfferRewardTaskLog);
        m.At(15266, m->m_sWuShiShopLog);
        m.At(15300, m->m_sShengWangShopLog);
        m.At(15342, m->m_sMainRoleBuff);
        m.At(15442, m->m_sYaBiao);
        m.At(15452, m->nPetLevelupItemNum);
        m.At(15460, m->nPetGradelvItemNum);
        m.At(15468, m->m_sMingGeBag);
        m.At(15788, m->sBiWuZhiLu);
        m.At(15801, m->sBwdhEnemy);
        m.At(15849, m->stCurrency);
    }
}

TEST(LoginMessagesTest, WhatTheServerGetsByDefault) {
    const Bytes login = WriteMessage(MsgLogin2{.szUserName = "wang"}, {.server = 7});
    EXPECT_EQ(login.size(), 414u);
    // The length in the header counts the header too, so it equals the size of the whole buffer.
    EXPECT_EQ(ReadHeader(login).m_nlength, 414);
    EXPECT_EQ(ReadHeader(login).m_nServerID, 7);
    // 14 + 68 is 82, the offset of szGameVersion in the layout above. The caller set only the user
    // name, so the version is a default of the struct.
    EXPECT_EQ(AsText(ByteView(login).subspan(14 + 68, 7)), "1.0.0.0");
    // The last 64 bytes are m_szBundleId, from 350 to 414, which goes out as zeros when nobody
    // sets it.
    EXPECT_EQ(Bytes(login.end() - 64, login.end()), Bytes(64));
}

int s_logins = 0;
void CountLogin(const MsgHeader&, const MsgAckLogin&) {
    ++s_logins;
}

TEST(LoginMessagesTest, AShortAnswerReachesNobody) {
    NetworkUtility::InitSocket({});
    // The handler's second parameter is what tells which message it wants, as no type is passed
    // here.
    OnMessage<&CountLogin>();
    LogCapture log;
    Bytes answer = WriteMessage(MsgAckLogin{});
    NetworkUtility::ProcessMsg(answer);
    EXPECT_EQ(s_logins, 1);
    EXPECT_TRUE(log.Lines().empty());
    // Drops one byte of the body while the header still announces the full length. The message
    // must then be logged once and must not reach the handler, so the count stays at 1.
    answer.pop_back();
    NetworkUtility::ProcessMsg(answer);
    EXPECT_EQ(s_logins, 1);
    EXPECT_EQ(log.Lines().size(), 1u);
    NetworkUtility::Reset();
}

TEST(LoginMessagesTest, Proof) {
    MsgCheckPlayerEnterWorld proof, other;
    EXPECT_TRUE(proof.AddResult(5, 1234));
    EXPECT_EQ(proof.nNum, 5);
    EXPECT_EQ(proof.nInstead, 1234);
    // Five results fill the entries 0 to 4 and leave entry 5 at zero.
    EXPECT_NE(proof.fCheckNum[4], 0);
    EXPECT_EQ(proof.fCheckNum[5], 0);
    EXPECT_FALSE(proof.AddResult(21, 1));
    EXPECT_FALSE(proof.AddResult(-1, 1));
    EXPECT_TRUE(other.AddResult(5, 1234));
    // The same number and value must give the same results each time, so nothing random may go
    // into them.
    EXPECT_EQ(proof.fCheckNum, other.fCheckNum);
}

TEST(CharacterRecordTest, AsTheServerSendsIt) {
    const Bytes answer =
        WorldEntry({.name = "青衫客", .id = 77, .level = 5, .mapId = 2, .mapX = 40, .mapZ = 12});
    const OnHeap<MsgAckEnterWorld2> message;
    // ReadBody wants the bytes after the header, so the header is cut off first.
    ASSERT_TRUE(ReadBody(ByteView(answer).subspan(wire_size<MsgHeader>), message.value));
    EXPECT_EQ(message.value.dwPlayerCharacterID, 77u);
    EXPECT_EQ(message.value.nGameMapID, 2);
    const SCharInfoClient2& info = message.value.charinfo;
    EXPECT_EQ(info.baseinfo.aptotic.szCharacterName, "青衫客");
    EXPECT_EQ(info.baseinfo.aptotic.usProfession, 1);
    EXPECT_EQ(info.baseinfo.liveinfo.ustLevel, 5);
    // A character enters with full health: the highest value worked out from the attribute equals
    // the current one.
    EXPECT_EQ(info.baseinfo.fight.sHPMax.GetFinalVal(), info.baseinfo.TemporaryInfo.nHp);
    EXPECT_EQ(info.baseinfo.fight.sMPMax.GetFinalVal(), info.baseinfo.TemporaryInfo.nMp);
    EXPECT_EQ(info.baseinfo.fight.sMoveRate.GetFinalVal(), 5);
    EXPECT_EQ(info.otherdataclient_1.sclient0.pos.dwMapID, 2u);
    // The position travels in thousandths, so mapX 40 arrives as 40000.
    EXPECT_EQ(info.otherdataclient_1.sclient0.pos.nMapX, 40000);
    // What nobody filled holds the same as a record of our own.
    const OnHeap<SCharInfoClient2> fresh;
    // Compares the written bytes, so the records need no comparison of their own and padding in
    // memory can't matter.
    const auto same = [](const auto& received, const auto& expected) {
        Bytes a, b;
        WriteBody(received, a);
        WriteBody(expected, b);
        return a == b;
    };
    EXPECT_TRUE(same(info.visual, fresh.value.visual));
    // Only parts of liveinfo and otherdataclient_1 are compared, since the level and the position
    // checked above live in them.
    EXPECT_TRUE(same(info.baseinfo.liveinfo.stWuKuBag, fresh.value.baseinfo.liveinfo.stWuKuBag));
    EXPECT_TRUE(same(info.otherdataclient_1.skills, fresh.value.otherdataclient_1.skills));
    EXPECT_TRUE(same(info.otherdataclient_5, fresh.value.otherdataclient_5));
    EXPECT_TRUE(same(info.otherdataclient_7, fresh.value.otherdataclient_7));
    EXPECT_TRUE(same(info.otherdataclient_8, fresh.value.otherdataclient_8));
    EXPECT_TRUE(same(info.otherdataclient_9, fresh.value.otherdataclient_9));
    EXPECT_TRUE(same(info.ItemBagData, fresh.value.ItemBagData));
}

TEST(CharacterRecordTest, CountersOfAMap) {
    // One 64-bit number packs three counters: 5 from bit 32 up, 2 in bits 16 to 31 and 3 in the
    // low 16 bits. The ll is needed, as an int can't be shifted by 32.
    const SMapLevelsData levels{.n64AllCnt = (5ll << 32) | (2 << 16) | 3, .n64WinCnt = 0xffff};
    EXPECT_EQ(levels.FightCnt(), 5);
    EXPECT_EQ(levels.FightBossCnt(), 2);
    EXPECT_EQ(levels.FightEBossCnt(), 3);
    EXPECT_EQ(levels.WinCnt(), 0);
    // The low 16 bits are read as a signed number, so 0xffff gives -1 and doesn't spill into
    // WinCnt.
    EXPECT_EQ(levels.EBossWinCnt(), -1);
}

TEST(CharacterRecordTest, CountersStopAtTheirHighest) {
    // 4294967295 is the highest 32-bit value. One more death must leave it there and not wrap to
    // 0, while the kill counter still goes from 4 to 5.
    CPlayerScore score{.KillPlayerCnt = 4, .DieCnt = 4294967295};
    score.KillPlayer();
    score.Die();
    EXPECT_EQ(score.KillPlayerCnt, 5u);
    EXPECT_EQ(score.DieCnt, 4294967295);
}

}  // namespace
