/*
 * Checks the bytes of world messages: where single fields lie, and how two kinds of packs are
 * taken apart again. The layout test gives each Sample its written size and follows the offsets
 * from 14, behind the header. The pack tests build buffers by hand and give them to the
 * LoadPackMsg of CPosChangePackage or CEnterMySightPackage. A position pack carries all its heads
 * before all its bodies, while a sight pack carries whole messages of a fixed size one after
 * another. In both, the claimed count and the bytes present decide together how many records come
 * out.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CEnterMySightPackage.h"
#include "Brisol/messages/CPosChangePackage.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MovementMessages.h"
#include "Brisol/messages/SightMessages.h"
#include "support/MessageChecks.h"

namespace {

const MessageList<
    MsgPlayerEnterMySight, MsgEnterMySightPack, MsgNPCEnterMySight, MsgItemEnterMySight,
    MsgItemExEnterMySight, MsgExitMySight, MsgQueryCharInfo, MsgAckCharInfo, Msg_C_S_CheckMovePos,
    MsgPlayerMovingPosToServer, MsgPlayerMovingPosAndDirToServer, MsgPlayerPosToServer, MsgPlayerDirToServer,
    MsgPlayerPosAndDirToServer, MsgMovePathEx, MsgPosChange, MsgHitchMoveTargetPos, MsgVerifyPlayerMovingPos,
    MsgUpdateMoveSpeed, MsgChangeMap, MsgFlyToMap, Msg_C_S_Req_Tovu_FlyToMap, Msg_S_C_Ack_Tovu_FlyToMap,
    Msg_C_S_Req_Tovu_MapLoaded, Msg_S_C_Ack_Tovu_ResetMap, Msg_C_S_ReturnMainCity, Msg_S_C_AckReturnMainCity,
    Msg_C_S_Req_Tovu_SaveMapElement, Msg_S_C_AckSaveMapElement, Msg_S_C_AckMapElement,
    Msg_C_S_Req_Tovu_DelMapElement, Msg_S_C_AckDelMapElement, MsgAllNpcOnTheMap, MSG_S_C_AckMapPointNpcShow,
    Msg_S_C_AckMapNpcIDInfo, MSG_S_C_CreateNpcShow, Msg_C_S_REQ_ChangeHangMapID,
    Msg_S_C_Ack_Tovu_ChangeHangMapID, Msg_C_S_Req_GuaJiMap, MSG_S_C_ACK_GuaJiMap, Msg_C_S_PlayAnimationEnd,
    Msg_C_S_Req_ChangeMapLevelsData, Msg_C_S_Req_Tovu_Zone>
    kMessages;

TEST(WorldMessagesTest, Layout) {
    {
        // Fields follow each other without padding: ucCountry takes the single byte at 46, so the
        // two-byte stModelID begins at the odd offset 47. A field that changes its width moves all
        // those behind it.
        const Sample<MsgPlayerEnterMySight> m(191);
        m.At(14, m->stX);
        m.At(16, m->stY);
        m.At(18, m->fX);
        m.At(22, m->fY);
        m.At(26, m->fHeight);
        m.At(30, m->fWantToTargetX);
        m.At(34, m->fWantToTargetY);
        m.At(38, m->fWantToTargetHeight);
        // One float only, from 42 to 46, where an NPC's vDir below takes three.
        m.At(42, m->vDirY);
        m.At(46, m->ucCountry);
        m.At(47, m->stModelID);
        m.At(49, m->stCharType);
        m.At(51, m->stMasterId);
        m.At(53, m->n64GuildId);
        m.At(61, m->dwPlayerCharacterID);
        m.At(65, m->fMoveRate);
        m.At(69, m->fNormalAttackRate);
        m.At(73, m->stAction);
        m.At(75, m->shDromeId);
        m.At(77, m->bySubAction);
        m.At(78, m->nHp);
        m.At(82, m->nHpMax);
        m.At(86, m->nMp);
        m.At(90, m->nMpMax);
        m.At(94, m->fight_status);
        m.At(95, m->sex);
        m.At(96, m->profession);
        // This run has 24 bytes and the three after it have 12 each, which fits twelve entries of
        // two bytes beside twelve of one.
        m.At(97, m->stVisualItemID);
        m.At(121, m->ucIntensifyLevelES);
        m.At(133, m->ucLocalIntensifyLevel);
        m.At(145, m->ucQualityES);
        m.At(157, m->nHairColorIndex);
        m.At(161, m->isShowHelmet);
        m.At(162, m->currSuitIndex);
        m.At(166, m->byOfficialLevel);
        m.At(167, m->stLevel);
        m.At(169, m->ucCharStatus);
        m.At(170, m->bRideEMS);
        m.At(171, m->stVipLevel);
        m.At(173, m->stVipCardLevel);
        m.At(175, m->ucGodClan);
        m.At(176, m->stGodLevel);
        m.At(178, m->ucGodSkillPoint);
        m.At(179, m->nGodValue);
        m.At(183, m->nGodTotlaValue);
        m.At(187, m->nBattleValue);
    }
    {
        const Sample<MsgNPCEnterMySight> m(93);
        m.At(14, m->fX);
        m.At(18, m->fY);
        // Twelve bytes, enough for three floats, so ucCountry follows at 34.
        m.At(22, m->vDir);
        m.At(34, m->ucCountry);
        m.At(35, m->stModelID);
        m.At(37, m->stCharType);
        m.At(39, m->dwShowFlag);
        m.At(43, m->fMoveRate);
        m.At(47, m->fMoveStep);
        m.At(51, m->fNormalAttackRate);
        m.At(55, m->stDodge);
        m.At(57, m->stLuck);
        m.At(59, m->stLevel);
        m.At(61, m->stMonsterType);
        m.At(63, m->bySubAction);
        m.At(64, m->nHp);
        m.At(68, m->nHpMax);
        m.At(72, m->stPhysicDef);
        m.At(74, m->bMask);
        m.At(75, m->ucGodClan);
        m.At(76, m->stGodLevel);
        m.At(78, m->ucGodSkillPoint);
        m.At(79, m->nGodValue);
        m.At(83, m->nGodTotlaValue);
        m.At(87, m->bHasHide);
        m.At(88, m->dwMasterDBID);
        m.At(92, m->bBornStatus);
    }
    {
        const Sample<MsgItemEnterMySight> m(37);
        m.At(14, m->fX);
        m.At(18, m->fY);
        m.At(22, m->byClientDisplayDelaySecond);
        m.At(23, m->ustItemId);
        m.At(25, m->ustItemCount);
        m.At(27, m->m_szQualityES);
        m.At(28, m->m_nIntensifyLevelES);
        m.At(29, m->nMasterID);
        m.At(33, m->nMonsterID);
    }
    {
        const Sample<MsgItemExEnterMySight> m(355);
        // This leading count of four bytes moves the fields shared with MsgItemEnterMySight: fX
        // stands at 18 instead of 14, and ustItemCount at 29 instead of 25.
        m.At(14, m->iChangeCount);
        m.At(18, m->fX);
        m.At(22, m->fY);
        m.At(26, m->byClientDisplayDelaySecond);
        m.At(27, m->ustItemId);
        m.At(29, m->ustItemCount);
        // The rest of the message, 355 - 31 = 324 bytes, belongs to this one field.
        m.At(31, m->sItemCharEx);
    }
    {
        const Sample<MsgEnterMySightPack> m(416);
        m.At(14, m->nIsCompress);
        m.At(15, m->nCharNum);
        // 416 - 16 leaves 400 bytes, room for two players of 191 bytes but not for a third. The
        // last test of the file counts on this.
        m.At(16, m->szBuff);
    }
    {
        const Sample<MsgAckCharInfo> m(210);
        m.At(14, m->stChar);
        m.At(16, m->szDisplayName);
        m.At(49, m->szSpecialName);
        m.At(82, m->stLevel);
        m.At(84, m->nHp);
        m.At(88, m->nHpMax);
        m.At(92, m->nMp);
        m.At(96, m->nMpMax);
        m.At(100, m->m_ucSitStatus);
        m.At(101, m->m_ucFightStatus);
        m.At(102, m->m_ucSex);
        m.At(103, m->m_ucProfession);
        m.At(104, m->stModelID);
        m.At(106, m->ulCRCCode);
        m.At(110, m->szGuildName);
        m.At(126, m->szReputeName);
        m.At(144, m->shGuildTitle);
        m.At(146, m->shGuildInfluence);
        m.At(148, m->usCurRepute);
        m.At(152, m->sRank);
        m.At(184, m->ownAttribute);
        m.At(188, m->bCityMaster);
        m.At(189, m->shBattleFlag);
        m.At(191, m->uchCurTitle);
        m.At(192, m->stChar_SYSPet);
        m.At(194, m->ucRMBRank);
        m.At(195, m->ustExtraItemItemID);
        m.At(197, m->shNPCType);
        // The next offset checked is 206, seven bytes on, so this is no plain number of four bytes
        // in spite of its prefix.
        m.At(199, m->nVIP);
        m.At(206, m->nRealSoulWingSkinID);
        m.At(208, m->nRealFashionSkinID);
    }
    {
        const Sample<MsgChangeMap> m(39);
        m.At(14, m->dwMapId);
        m.At(18, m->new_map_x);
        m.At(20, m->new_map_y);
        m.At(22, m->byDir);
        m.At(23, m->nGameMapId);
        m.At(27, m->fX);
        m.At(31, m->fY);
        m.At(35, m->fZ);
    }
    {
        const Sample<Msg_C_S_CheckMovePos> m(59);
        m.At(14, m->vStartPos);
        m.At(26, m->vEndPos);
        m.At(38, m->lServerTime);
        m.At(46, m->lClientTime);
        m.At(54, m->bMove);
        m.At(55, m->nSpeed);
    }
    {
        const Sample<Msg_C_S_Req_Tovu_DelMapElement> m(31);
        m.At(14, m->lOnlyID);
        m.At(22, m->nMapPointID);
        m.At(26, m->bCancel);
        m.At(27, m->nMapID);
    }
    {
        const Sample<Msg_S_C_AckMapElement> m(1831);
        m.At(14, m->bRecover);
        // The elements take 1800 bytes, from 15 to 1815, and the three fields after them depend on
        // that length.
        m.At(15, m->vecElement);
        m.At(1815, m->nMapID);
        m.At(1819, m->nElementMaxCount);
        m.At(1823, m->n64RestMapTime);
    }
}

// Each number gets a Writer of its own, which works because a Writer adds to the end of the bytes
// it is given. The inner Put is the Writer's, not this function again.
void Put(Bytes& out, std::initializer_list<float> numbers) {
    for (const float number : numbers) Writer(out).Put(number);
}
// A head is the 16-bit ID and then the type. The type decides which numbers the body must hold
// later.
void PutHead(Bytes& out, std::int16_t id, CPosChangePackage::MsgType type) {
    Writer(out).Put(id);
    Writer(out).Put(type);
}

TEST(CPosChangePackageTest, HeadsFirstThenWhatTheyNeed) {
    using enum CPosChangePackage::MsgType;
    // The count must agree with the heads that follow, because nothing else marks where heads end
    // and bodies begin.
    MsgPosChange pack{.nCharNum = 4};
    PutHead(pack.szBuff, 7, PACK_MSG_PLAYERMOVINGPOSANDDIR);
    PutHead(pack.szBuff, -2, PACK_MSG_UNPLAYERCLOSINGTOLOCKTARGET);
    PutHead(pack.szBuff, 8, PACK_MSG_PLAYERMOVINGPOS);
    PutHead(pack.szBuff, 9, PACK_MSG_UNPLAYERMOVINGTOPOS);
    // The direction comes first, then the position with its height last: 1.5, 2.5, 0.25 on the
    // wire becomes Vec3(1.5, 0.25, 2.5).
    Put(pack.szBuff, {0, 90, 0, 1.5f, 2.5f, 0.25f});
    // The types with UNPLAYER in their names send thousandths. The fraction is cut before the
    // division, so 3000.9 gives 3, while 1500 further down still gives 1.5. The height is last
    // here too, hence Vec3(1, 3, 2).
    Put(pack.szBuff, {1000, 2000, 3000.9f});
    // The target's ID belongs to the second record and stands behind its position. Without it the
    // third record would begin two bytes too early.
    Writer(pack.szBuff).Put(std::int16_t{12});
    Put(pack.szBuff, {3, 4, 5});
    // Six numbers for the fourth record, of which the last three are the end position.
    Put(pack.szBuff, {1, 2, 3, 1500, 2500, 0});

    const std::vector<POSCHANGEINFO> records = CPosChangePackage::LoadPackMsg(pack);
    ASSERT_EQ(records.size(), 4u);
    EXPECT_EQ(records[0].nID, 7);
    EXPECT_EQ(records[0].vDir, Vec3(0, 90, 0));
    EXPECT_EQ(records[0].vPos, Vec3(1.5f, 0.25f, 2.5f));
    EXPECT_EQ(records[1].nID, -2);
    EXPECT_EQ(records[1].nTargetID, 12);
    EXPECT_EQ(records[1].vPos, Vec3(1, 3, 2));
    EXPECT_EQ(records[2].vPos, Vec3(3, 5, 4));
    EXPECT_EQ(records[3].vEndPos, Vec3(1.5f, 0, 2.5f));

    // One byte less spoils the last body only. The three records before it are still returned,
    // although the pack goes on claiming four.
    pack.szBuff.pop_back();
    EXPECT_EQ(CPosChangePackage::LoadPackMsg(pack).size(), 3u);
}

TEST(CPosChangePackageTest, BadPacks) {
    using enum CPosChangePackage::MsgType;
    // A count of 201 yields nothing, and neither does a single record of which only three bytes
    // have come.
    EXPECT_TRUE(CPosChangePackage::LoadPackMsg({.nCharNum = 201, .szBuff = {1, 2, 3}}).empty());
    EXPECT_TRUE(CPosChangePackage::LoadPackMsg({.nCharNum = 1, .szBuff = {1, 0, 0}}).empty());
    MsgPosChange pack{.nCharNum = 3};
    // A type without a meaning has no body, so its record is kept and takes no numbers from those
    // behind it.
    PutHead(pack.szBuff, 1, static_cast<CPosChangePackage::MsgType>(9));
    PutHead(pack.szBuff, 2, PACK_MSG_PLAYERPOS);
    PutHead(pack.szBuff, 3, PACK_MSG_PLAYERPOS);
    // The infinite number drops record 2, but its three numbers must still be used up. Otherwise
    // record 3 would not find 4, 5, 6 as its own.
    Put(pack.szBuff, {1, std::numeric_limits<float>::infinity(), 1, 4, 5, 6});
    const std::vector<POSCHANGEINFO> records = CPosChangePackage::LoadPackMsg(pack);
    ASSERT_EQ(records.size(), 2u);
    EXPECT_EQ(records[0].nID, 1);
    EXPECT_EQ(records[1].nID, 3);
}

TEST(CEnterMySightPackageTest, WholePlayersOnly) {
    MsgEnterMySightPack pack;
    for (int i = 0; i < 2; ++i) {
        // The object given for the header comes back as header.m_stID, and nHp is 100 or 101, so
        // that each player can be told from the other.
        const Bytes player =
            WriteMessage(MsgPlayerEnterMySight{.nHp = 100 + i}, {.object = static_cast<std::int16_t>(5 + i)});
        // The step is the written size of the message, 191. The second player ends at 382, and the
        // 18 bytes left over are no player.
        std::copy(player.begin(), player.end(), pack.szBuff.begin() + i * 191);
    }
    // A claim of 40 is accepted and cut to the two players that fit, while 41 refuses the whole
    // pack. Claims of 0 and 1 win over the bytes present.
    const struct {
        std::uint8_t claimed;
        std::size_t players;
    } kCases[] = {{0, 0}, {1, 1}, {2, 2}, {40, 2}, {41, 0}};
    for (const auto& [claimed, expected] : kCases) {
        pack.nCharNum = claimed;
        const auto players = CEnterMySightPackage::LoadPackMsg(pack);
        ASSERT_EQ(players.size(), expected);
        for (std::size_t i = 0; i < players.size(); ++i) {
            EXPECT_EQ(players[i].header.m_stID, static_cast<int>(5 + i));
            EXPECT_EQ(players[i].message.nHp, static_cast<int>(100 + i));
        }
    }
}

}  // namespace
