/*
 * Takes the server's answers about a tower run, stores the run's log with the player and moves the
 * windows on. RegisterMessages has to run first: it ties the answers to their handlers and hooks
 * into lost battles and arrivals on a map. A step that succeeds usually goes through Keep, which
 * overwrites the whole log and asks for a redraw. A refusal goes through Refuse, which shows a
 * text and leaves the log alone. CheckEnded and ShowDefeat open the result window outside of any
 * answer, from the stored state or from the fight mode.
 */
#include "Brisol/fights/BabelTowerNet.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/WQ_Fight_BabelTowerLogic.h"
#include "Brisol/fights/WQ_Fight_BabelTower_ResultLogic.h"
#include "Brisol/messages/AdvertMessages.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TellRefusal.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/TowerTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/worldmap/WQ_GameMain_FightLogic.h"
#include "Brisol/worldmap/WQ_GameMain_FightTower.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

// A reference into the player's record, so assigning to it replaces the stored log. Callers must
// know that there is a player.
SBabelTowerLog& Log() {
    return GameMain::m_GameMainPlayer->Features().m_sBabelTowerLog;
}
// Without a player the log is dropped, but the redraw is asked for all the same.
void Keep(const SBabelTowerLog& log) {
    if (GameMain::m_GameMainPlayer) Log() = log;
    UIUpdate::NeedUpdateUI();
}

// The callers lay out their lists by the answer's result codes, with the general text in the place
// of success. A new code therefore needs its text at the matching place. The values fill in the
// texts that have blanks for them.
void Refuse(std::initializer_list<eString_client_EnumType> refusals, std::int32_t result,
            std::initializer_list<FormatValue> values = {}) {
    UIUpdate::NeedUpdateUI();
    TellRefusal(result, refusals, values);
}

std::string NeededShare() {
    // The table holds hundredths of a percent, so 6000 reads as 60%. Without a player or a row for
    // the current floor it falls back to 50%.
    const CBabelTowerFloorPair* floor = GameMain::m_GameMainPlayer
                                            ? CBabelTowerFloorTable::Instance()->GetBabelTowerFloorPair(
                                                  Log().m_stBabelTowerProg.m_ustCurFloorNum)
                                            : nullptr;
    return std::to_string(floor ? floor->m_nProbeValue_Passed / 100 : 50) + "%";
}
bool IsOnFloor() {
    // Goes by the fight mode and not by the log, since a log can be stored while the player is
    // elsewhere.
    return WQ_GameMain_FightLogic::GetMode() == WQ_GameMain_FightLogic::Mode::Tower;
}
std::string ExitItem() {
    return LogicCommon::GetItemColorName(Cfg_Data::Instance()->m_ustBabelTower_Escape_Need_ItemId, 0, false);
}

}  // namespace

void BabelTowerNet::RegisterMessages() {
    OnAnswer<&BabelTowerNet::OnEntry>();
    OnAnswer<&BabelTowerNet::OnNextFloor>();
    OnAnswer<&BabelTowerNet::OnEscape>();
    OnAnswer<&BabelTowerNet::OnRetain>();
    OnAnswer<&BabelTowerNet::OnTake>();
    OnAnswer<&BabelTowerNet::OnQuit>();
    OnAnswer<&BabelTowerNet::OnBuy>();
    OnAnswer<&BabelTowerNet::OnAdvert>();
    OnAnswer<&BabelTowerNet::OnLog>();
    // Both hooks are plain assignments, so they replace whatever was set there before.
    MainBattleData::onLost = &BabelTowerNet::ShowDefeat;
    MapChange::OnArrived = &BabelTowerNet::CheckEnded;
}

void BabelTowerNet::OnEntry(const MsgHeader&, const Msg_S_C_Ack_Tovu_Entry_BabelTower& message) {
    // A refusal keeps the old log and leaves the tower window as it is. The minimum level goes
    // along for the text about the level limit.
    if (message.ustResult != Msg_S_C_Ack_Tovu_Entry_BabelTower::emRE_Success)
        return Refuse(
            {eEnumType_Fail, eEnumType_WQ_Fight_BabelTower_Err_LogNotFound,
             eEnumType_WQ_Fight_BabelTower_Err_CfgNotFound, eEnumType_WQ_Fight_BabelTower_Err_StateIncorrect,
             eEnumType_WQ_Fight_BabelTower_Enter_Err_IsLocked,
             eEnumType_WQ_Fight_BabelTower_Enter_Err_LimitLevel,
             eEnumType_WQ_Fight_BabelTower_Enter_Err_JingLiNotEnough,
             eEnumType_WQ_Fight_BabelTower_Enter_Err_NotEnterMap,
             eEnumType_WQ_Fight_BabelTower_Enter_Err_OverTopFloor},
            message.ustResult, {Cfg_Data::Instance()->m_ustBabelTower_MinLevel});
    Keep(message.stLog);
    if (auto* window = WQ_Fight_BabelTowerLogic::GetInstance()) window->SetVisible(false);  // the floor opens
}

void BabelTowerNet::OnNextFloor(const MsgHeader&, const Msg_S_C_Ack_Tovu_NextFloor_BabelTower& message) {
    if (message.ustResult == Msg_S_C_Ack_Tovu_NextFloor_BabelTower::emRE_Success) return Keep(message.stLog);
    // NeededShare reads the floor from the stored log. That is still the floor the player wanted
    // to leave, because a refusal doesn't replace the log.
    Refuse({eEnumType_Fail, eEnumType_WQ_Fight_BabelTower_Err_LogNotFound,
            eEnumType_WQ_Fight_BabelTower_Err_CfgNotFound, eEnumType_WQ_Fight_BabelTower_Err_StateIncorrect,
            eEnumType_WQ_Fight_BabelTower_Next_Err_ProbeNoPassed,
            eEnumType_WQ_Fight_BabelTower_Next_Err_NotEnterMap,
            eEnumType_WQ_Fight_BabelTower_Next_Err_AlreadyTopFloor},
           message.ustResult, {NeededShare()});
}

void BabelTowerNet::OnEscape(const MsgHeader&, const Msg_S_C_Ack_Tovu_Escape_BabelTower& message) {
    if (message.ustResult != Msg_S_C_Ack_Tovu_Escape_BabelTower::emRE_Success)
        return Refuse(
            {eEnumType_Fail, eEnumType_WQ_Fight_BabelTower_Err_LogNotFound,
             eEnumType_WQ_Fight_BabelTower_Err_CfgNotFound, eEnumType_WQ_Fight_BabelTower_Err_StateIncorrect,
             eEnumType_WQ_Fight_BabelTower_Escape_Err_ItemNotEnough},
            message.ustResult, {ExitItem()});
    // Stored before the result window is touched, so that the window opens over the new state.
    Keep(message.stLog);
    auto* result = WQ_Fight_BabelTower_ResultLogic::GetInstance();
    // An escape can succeed with the run in another state, and then no rewards are shown. This
    // asks for exactly the result state, while CheckEnded takes the later ones too.
    if (result && message.stLog.m_stBabelTowerProg.m_ucState == SBabelTowerProg::eTowerState_Result)
        result->ShowReward();
}

void BabelTowerNet::OnRetain(const MsgHeader&, const Msg_S_C_Ack_Tovu_Retain_Reward_BabelTower& message) {
    // Two codes count as success, the plain one and the repeat, and the comparison takes both by
    // their order. The list below begins with two general texts for the same reason: they fill the
    // places of these two codes.
    if (message.ustResult <= Msg_S_C_Ack_Tovu_Retain_Reward_BabelTower::emRE_Success_Repeat)
        return Keep(message.stLog);
    Refuse({eEnumType_Fail, eEnumType_Fail, eEnumType_WQ_Fight_BabelTower_Err_LogNotFound,
            eEnumType_WQ_Fight_BabelTower_Err_CfgNotFound,
            eEnumType_WQ_Fight_BabelTower_Retain_Err_NotWaitSelect,
            eEnumType_WQ_Fight_BabelTower_Retain_Err_SilverNotEnough,
            eEnumType_WQ_Fight_BabelTower_Retain_Err_FirstSkipAdsError},
           message.ustResult);
}

void BabelTowerNet::OnTake(const MsgHeader&, const Msg_S_C_Ack_Tovu_Take_Reward_BabelTower& message) {
    Keep(message.stLog);  // a refusal carries it as well
    // The new log is in place by now, so a refusal adds its text without holding back the state
    // that came with it.
    if (message.ustResult != Msg_S_C_Ack_Tovu_Take_Reward_BabelTower::e_Success)
        Refuse({eEnumType_Fail}, message.ustResult);
}

void BabelTowerNet::OnQuit(const MsgHeader&, const Msg_S_C_Ack_Tovu_Quit_BabelTower& message) {
    // A refused quit returns here, so the result window stays open and the player can choose
    // again.
    if (message.ustResult != Msg_S_C_Ack_Tovu_Quit_BabelTower::emRE_Success)
        return Refuse(
            {eEnumType_Fail, eEnumType_WQ_Fight_BabelTower_Err_LogNotFound,
             eEnumType_WQ_Fight_BabelTower_Err_CfgNotFound, eEnumType_WQ_Fight_BabelTower_Err_StateIncorrect,
             eEnumType_WQ_Fight_BabelTower_Quit_Err_NotEixtMap},
            message.ustResult);
    Keep(message.stLog);
    if (auto* window = WQ_Fight_BabelTower_ResultLogic::GetInstance()) window->SetVisible(false);
}

void BabelTowerNet::OnBuy(const MsgHeader&, const Msg_S_C_Ack_Tovu_Buy_ExitItem_BabelTower& message) {
    auto* window = WQ_Fight_BabelTower_ResultLogic::GetInstance();
    if (message.ustResult == Msg_S_C_Ack_Tovu_Buy_ExitItem_BabelTower::emRE_Success) {
        Keep(message.stLog);
        // With the result window still showing, the purchase leads straight on to the request to
        // leave with the item. If the window has been closed in the meantime, just the log is
        // updated.
        if (window && window->IsShow()) WQ_GameMain_FightTower::ReqExitTowerUseItem();
        return;
    }
    Refuse({eEnumType_Fail, eEnumType_WQ_Fight_BabelTower_Err_LogNotFound,
            eEnumType_WQ_Fight_BabelTower_Err_CfgNotFound, eEnumType_WQ_Fight_BabelTower_Err_StateIncorrect,
            eEnumType_WQ_Fight_BabelTower_BuyItem_Err_SilverNotEnough},
           message.ustResult);
}

void BabelTowerNet::OnAdvert(const MsgHeader&, const Msg_S_C_Ack_Tovu_GameAdsReward_BabelTower& message) {
    // Nothing is stored from this answer, so a success does no more than redraw.
    UIUpdate::NeedUpdateUI();
    if (const auto result = static_cast<std::int32_t>(message.ustResult); result != 0)
        Refuse(
            {eEnumType_Fail, eEnumType_WQ_Fight_BabelTower_Err_LogNotFound,
             eEnumType_WQ_Fight_BabelTower_Err_CfgNotFound, eEnumType_WQ_Fight_BabelTower_Err_StateIncorrect},
            result);
}

void BabelTowerNet::OnLog(const MsgHeader&, const Msg_S_C_Ack_Tovu_BabelTower_Log& message) {
    // There is no result code to test here, so this log replaces the stored one outright.
    Keep(message.stLog);
}

void BabelTowerNet::CheckEnded() {
    const auto state = Log().m_stBabelTowerProg.m_ucState;
    auto* result = WQ_Fight_BabelTower_ResultLogic::GetInstance();
    // Takes the result state and the states after it, up to but not including eTowerState_Max. The
    // mode is tested as well, so a finished run doesn't open the window on an ordinary map.
    if (result && IsOnFloor() && state >= SBabelTowerProg::eTowerState_Result &&
        state < SBabelTowerProg::eTowerState_Max)
        result->ShowReward();
}

bool BabelTowerNet::ShowDefeat() {
    auto* result = WQ_Fight_BabelTower_ResultLogic::GetInstance();
    // False means that nothing was shown here: the battle wasn't on a floor, or the result window
    // doesn't exist.
    if (!IsOnFloor() || !result) return false;
    result->ShowRewardEx();
    return true;
}
