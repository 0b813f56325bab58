/*
 * Keeps the unused part of the protocol under test by listing its messages and records for the
 * general checks in MessagesTest.cpp. There are no tests here, because the types need only the
 * common checks: that they come back unchanged, refuse short bodies and survive random bytes. Both
 * lists do their work when they are built at program start, so the file matters only when it is
 * linked together with those tests.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/messages/ArenaMessages.h"
#include "Brisol/messages/ChatMessages.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/EscortMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/LoginMessages.h"
#include "Brisol/messages/MailMessages.h"
#include "Brisol/messages/MovementMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/PaymentMessages.h"
#include "Brisol/messages/PetMessages.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/messages/RankingMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/messages/SightMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/messages/TrainingRecords.h"
#include "Brisol/messages/WelfareMessages.h"
#include "support/MessageChecks.h"

// What the protocol still names, but nobody sends any more.

namespace {

// These messages still own their numbers. If one is taken out, EveryTypeHasItsMessage misses its
// type as long as kMessageTypes covers it. If one comes into use again, move it to the list of the
// file for its subject and don't copy it, since a number found twice fails the same test. The name
// kMessages also stands in the other test files; the unnamed namespace keeps them apart.
const MessageList<
    Msg_C_S_TBowl_ReqRefresh, Msg_C_S_TBowl_ReqTBowl, Msg_C_S_TBowl_ReqItemList, Msg_C_S_Req_OutlineExp,
    Msg_C_S_Req_SigleActivity, Msg_S_C_TBowl_AckRefresh, Msg_S_C_TBowl_AckUserLog, Msg_S_C_TBowl_AckItemList,
    Msg_S_C_TBowl_TellRecord, Msg_S_C_TBowl_TellReset, Msg_S_C_OutlineExp, Msg_S_C_TBowl_AckTBowl_Multi,
    Msg_S_Push_Activity_CallRewardLua, Msg_S_C_UpdateCountNumbers_Activity, Msg_S_C_Ack_SigleActivity,
    MsgSendOnLineTime, Msg_C_S_Req_Arena_StartFight, Msg_C_S_Req_CreateGuildWar, MsgAckQueryAttack2,
    MsgDisableUseSpecialSkill, MsgReadytoUseSpecialSkill, MsgUseSpecialSkill, MsgSkillExpUp, MsgChangePKFlag,
    MsgDamageOfEffect, Msg_C_S_Req_Seek_FihgtInfo_PlayerRobot, Msg_S_C_Ack_Seek_FightInfo_PlayerRobot,
    Msg_S_C_UnAdult_Exit, MsgShowTimeTop, MsgShutDownTimeTop, Msg_Req_Call_LuaScript,
    MSG_S_C_ACK_HeroConversion, MSG_S_C_ACK_UpdateHeroInfo, Msg_S_C_ACK_HeroUpgrade, MsgChangeHeroSize,
    MSG_S_C_ACK_HeroLevelUp, Msg_C_S_Req_IntensifyTransfer, Msg_C_S_Req_EquipLevelUp, Msg_S_C_Ack_BatchReduce,
    MsgUpdateStorage, MsgAckStorageMoveItem2, MsgUpdateSortedPack, MsgUpdateSortedStorage,
    MsgConfirmSortedStorage, MsgGetShop, MsgAckBuyOrSellGoods, MsgRetShopCenterItemCnt, MsgAckEquip,
    MsgChangeItemPos, MsgAckGlodCovSilver, MsgGlodCovSilver, MsgDeleteChar, MsgCancelDelChar,
    Msg_GWDC_GWorldInfo, Msg_GWDC_GateInfo, Msg_GWDC2C_GWorldInfo, Msg_GW2G_RetAllocClient,
    MsgAckEnterWorldPack, MsgGameServer_Client_SessionKey, Msg_C_S_MailReqSendMail, MsgMovedToPos,
    MsgPlayerMoving, MsgMoveStop, MsgMoveAStep, MsgS_C_SaveMapPos, Msg_C_S_ChancelState, MsgCanControlMoving,
    MsgScriptShow, Msg_ChangeVipCardInfo, Msg_S_C_Ack_ActiveVip, MsgUpdateVisualDrome, MsgAckAskForReputeName,
    MsgDelReputeName, Msg_C_S_Req_RankingList_Signle, Msg_S_C_TianXiaBangRanking,
    Msg_S_C_TianXiaBangChallenge, MsgAckShowEmsmrg, Msg_C_S_Req_LoadShopCenterData,
    Msg_C_S_Req_UpdateShopCenterData, MsgReqEmsmrg, MsgEffectEnterMySight, MsgBuildingEnterMySight,
    Msg_S_C_ChangeFightSkill, Msg_S_C_Ack_Master, MSG_S_C_ACK_LingWu, Msg_S_C_ACK_LearningSkill,
    Msg_S_C_ACK_ActivateSkill, Msg_S_C_ACK_SkillLevel, Msg_S_C_ACK_WuGongFenJie, MsgAddSkill,
    Msg_S_C_UpdateSignIn>
    kMessages;
// Records have no header and travel only inside something else, so no message above would show a
// mistake in one that nothing carries any more. Listing them puts them through the same round
// trip, short body and random byte checks as a message. The test for unique numbers skips type 0,
// so entries without a number of their own don't collide.
const MessageList<CTBowlItem, SRuneTatter, SRune, SRuneMatch_Data, SRune_CSVData, SRune_Data, SRune_Rival,
                  SSoulAthleticsSingleInfo, SSALogInfo, SSoulAthletics_PlayerInfo, SSA_SingleInfo_Seek,
                  FriendDBInfo, FriendInfo, SEffectDamage, SFightingData, STovuModuleCfg, TOVU_JieBiao,
                  TOVU_JieBiaoLog, S_EquipSmelt, SEnchaseHole, SPrivateShopItem, SDMBaseData, SDromeMorph,
                  SUseDataElement, SPetSkill, SPetRunes, SPetPropertyLevelUp, SPetShowFashion, SPetSpeak,
                  SPrivateShopPet, SACTOR_BRUSH_STRPROPDATA, STxbRoleData, SShopCenterRestoreItem, SShareInfo,
                  SBaoZangData, SBaoZangList, SBaseAtt_Coefficient, SGodPro, SHeroTeamElement, S_TrainData,
                  S_TotalTrain, S_WingsTocultivate>
    kRecords;

}  // namespace
