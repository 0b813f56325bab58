/*
 * Works out how far the player's tower floor is explored and handles the requests to go on or to
 * leave. Progress, item count and state are read from the player's run at each call, so nothing is
 * kept here. The explored share decides the colour of the progress label, the terms of leaving and
 * whether an escape is let through. The exit button merely opens the result window; an escape
 * starts from the static request methods.
 */
#include "Brisol/worldmap/WQ_GameMain_FightTower.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/TowerTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"

using enum eString_client_EnumType;
using enum SBabelTowerProg::ETowerState;

namespace {

// Reads through the player, so one must exist; the public checks test for that before they come
// here.
const SBabelTowerProg& Run() {
    return GameMain::m_GameMainPlayer->Features().m_sBabelTowerLog.m_stBabelTowerProg;
}
// Null when the table has no row for the current floor.
const CBabelTowerFloorPair* Floor() {
    return CBabelTowerFloorTable::Instance()->GetBabelTowerFloorPair(Run().m_ustCurFloorNum);
}
// The table counts in ten-thousandths: 6000 is a share of 0.6.
float NeededRate(const CBabelTowerFloorPair& floor) {
    return static_cast<float>(floor.m_nProbeValue_Passed) / 10000;
}
std::string Percent(float rate) {
    // Rounds to whole percent for display: 0.456 reads 46%. Decisions use the unrounded share.
    return std::to_string(std::lround(rate * 100)) + "%";
}

void ShowResult() {
    LeadTo(eUI_WQ_Fight_BabelTower_Result);
}

bool IsTopFloor() {
    return Run().m_ustCurFloorNum >= Cfg_Data::Instance()->m_ustBabelTower_MaxFloor;
}

std::string ExitItem() {
    return LogicCommon::GetItemColorName(Cfg_Data::Instance()->m_ustBabelTower_Escape_Need_ItemId, 0, false);
}

/// Empty when the way out is open.
std::string WhyNoEscape(bool useItem) {
    // An explored floor opens both ways out, so this comes before any question of items.
    if (WQ_GameMain_FightTower::CalcBabelTowerIsPassedFloor()) return "";
    if (useItem)
        return WQ_GameMain_FightTower::IsBabelTowerEnoughExitItemCount()
                   ? ""
                   : UICommon::GetString(eEnumType_WQ_Fight_BabelTower_Escape_Err_ItemNotEnough, ExitItem());
    // Without the item, only the top floor demands exploration. The floor's row is used unchecked
    // here; RequestEscapeBabelTower has already turned back the case where it is missing.
    return IsTopFloor() ? UICommon::GetString(eEnumType_WQ_Fight_BabelTower_Escape_Err_ProbeNoPassed,
                                              Percent(NeededRate(*Floor())))
                        : "";
}

}  // namespace

void WQ_GameMain_FightTower::Init() {
    BindClick(UI().GetButton_ExitPataObject(), &WQ_GameMain_FightTower::Button_ExitPataOnButtonClick);
}

float WQ_GameMain_FightTower::CalcBabelTowerCurProbeRate() {
    const CBabelTowerFloorPair* floor = GameMain::m_GameMainPlayer ? Floor() : nullptr;
    if (!floor) return 0;
    std::int32_t total = 0, done = 0;
    // Each kind weighs by its worth. With worths 10 and 50, totals 4 and 1, and 2 and 1 done, the
    // share is 70 / 90, shown as 78%. The list of those done must be at least as long as that of
    // the totals.
    for (std::size_t kind = 0; kind < Run().m_ucTotalElement.size(); ++kind) {
        const std::int32_t worth = floor->GetElementProbeValue(static_cast<std::int32_t>(kind));
        total += worth * Run().m_ucTotalElement[kind];
        done += worth * Run().m_ucKillElement[kind];
    }
    // A floor with nothing of worth counts as fully explored, which also avoids dividing by zero.
    return total < 1 ? 1 : static_cast<float>(done) / static_cast<float>(total);
}

bool WQ_GameMain_FightTower::CalcBabelTowerIsPassedFloor() {
    constexpr float kNearly = 0.001f;
    const CBabelTowerFloorPair* floor = GameMain::m_GameMainPlayer ? Floor() : nullptr;
    // The tolerance absorbs rounding in the floats: 0.5995 passes a needed 0.6. Without a player
    // or a floor row the answer is no.
    return floor && NeededRate(*floor) - CalcBabelTowerCurProbeRate() < kNearly;
}

std::string WQ_GameMain_FightTower::ExitTerms() {
    constexpr std::int32_t kFree = 1407;  // a text
    const CBabelTowerFloorPair* floor = Floor();
    const std::string explored = Percent(CalcBabelTowerCurProbeRate());
    // A floor without a row gets the free text, although CalcBabelTowerIsPassedFloor says no for
    // it; there is no needed share to name.
    return !floor || CalcBabelTowerIsPassedFloor()
               ? FormatText(CString_clientTable::GetString(kFree), explored)
               : UICommon::GetString(eEnumType_WQ_Fight_BabelTower_Result_Desc_Fighting, explored,
                                     Percent(NeededRate(*floor)), ExitItem());
}

bool WQ_GameMain_FightTower::IsBabelTowerEnoughExitItemCount() {
    return GameMain::m_GameMainPlayer &&
           Run().m_ucExitItemCnt >= Cfg_Data::Instance()->m_ustBabelTower_Escape_Need_ItemNum;
}

void WQ_GameMain_FightTower::Refresh() {
    const bool inTower = m_tab.GetMode() == WQ_GameMain_FightLogic::Mode::Tower;
    ShowWidget(UI().GetLabel_Probe_ProgressObject(), inTower);
    ShowWidget(UI().GetButton_ExitPataObject(), inTower);
    if (!inTower) return;
    SetText(UI().GetLabel_Probe_ProgressObject(), Percent(CalcBabelTowerCurProbeRate()));
    UICommon::SetTextColor(UI().GetLabel_Probe_ProgressObject(), CalcBabelTowerIsPassedFloor());
}

void WQ_GameMain_FightTower::Button_ExitPataOnButtonClick(SceneObject*) {
    // Who was led out while he pressed has nothing left to leave.
    if (m_tab.GetMode() == WQ_GameMain_FightLogic::Mode::Tower) ShowResult();
}

void WQ_GameMain_FightTower::ReqFlyToTowerNextFloor() {
    Send(Msg_C_S_Req_Tovu_NextFloor_BabelTower{});
}

// The run's state decides first: a finished run shows its result, and any state other than
// fighting just quits. Checks for exploration or the item apply to a running fight alone.
void WQ_GameMain_FightTower::RequestEscapeBabelTower(bool bUseItem) {
    if (!GameMain::m_GameMainPlayer) return;
    if (Run().m_ucState == eTowerState_Result) return ShowResult();
    if (Run().m_ucState != eTowerState_Fighting) return Send(Msg_C_S_Req_Tovu_Quit_BabelTower{});
    if (!bUseItem && IsTopFloor() && !Floor()) return;  // nobody can say whether it is explored
    if (const std::string why = WhyNoEscape(bUseItem); !why.empty()) return MessageTipsLogic::Tip(why);
    // The choice of the item goes to the result window; the request that follows is sent without
    // it.
    TellResult(bUseItem);
    Send(Msg_C_S_Req_Tovu_Escape_BabelTower{});
}
