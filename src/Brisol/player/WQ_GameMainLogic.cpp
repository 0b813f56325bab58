/*
 * Switches the main screen between its tabs, driven by the table kTabs that pairs a tab with its
 * button and window. A press runs from OnTab through ClickTab, which may refuse it, to
 * ChangeShowType, which stores m_curShowType and has RefreshShowType open and close windows to
 * match. ShowGameMain and SetVisible reach ChangeShowType without that test. The quest log is
 * opened on top by ClickTab and leaves m_curShowType alone, so CurShowType has to ask its window.
 * The two static delegates stand apart and pass calls on to Skin until they are replaced.
 */
#include "Brisol/player/WQ_GameMainLogic.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/Skin.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"

using enum WQ_GameMainLogic::EShowType;

namespace {

// The button is kept as a pointer to its getter, so the table can be constexpr and the widget is
// looked up in the current UI at each use.
struct Tab {
    WQ_GameMainLogic::EShowType type;
    eAllUIs window;  // none for the quest log, which lies over the last tab
    Button* (WQ_GameMainUI::*button)() const;
};
constexpr Tab kTabs[] = {
    {eType_Home, eUI_WQ_GameMain_Home, &WQ_GameMainUI::GetButton_HomeObject},
    {eType_Fight, eUI_WQ_GameMain_Fight, &WQ_GameMainUI::GetButton_FightObject},
    {eType_Profile, eUI_WQ_GameMain_Profile, &WQ_GameMainUI::GetButton_ProfileObject},
    {eType_Task, eUI_None, &WQ_GameMainUI::GetButton_TaskObject},
    {eType_Team, eUI_WQ_HeroBattle, &WQ_GameMainUI::GetButton_TeamObject},
    {eType_Pack, eUI_WQ_GameMain_Pack, &WQ_GameMainUI::GetButton_PackObject},
};

/// Windows that lie over one tab and have no meaning on another.
constexpr eAllUIs kOverTabs[] = {eUI_WQ_GameMain_Task,
                                 eUI_WQ_Profile_Skill,
                                 eUI_WQ_Shops,
                                 eUI_WQ_Fuli,
                                 eUI_WQ_FirstCharge,
                                 eUI_WQ_QuickBattle,
                                 eUI_WQ_GameMain_StoragePack,
                                 eUI_WQ_Discount,
                                 eUI_WQ_Home_RandomShop,
                                 eUI_WQ_Home_RecruitHero,
                                 eUI_WQ_NpcShop,
                                 eUI_WQ_Profile_Skill_SignleVer,
                                 eUI_WQ_YaBiao,
                                 eUI_WQ_ShengWangShop,
                                 eUI_MiniMap,
                                 eUI_BigMinimap};

// Scale of the lit tab's button; Light sets the others back to 1.
constexpr float kSelected = 1.2f;

// Both have one listener at a time: a setter replaces the function held here and doesn't add to
// it.
Delegate<void(SceneObject&, bool)> s_versionByServerControl = &Skin::VersionByServerControl;
Delegate<void()> s_uiVisible = &Skin::ShowModels;

}  // namespace

void WQ_GameMainLogic::InitData() {
    for (const Tab& tab : kTabs) BindClick((GetUI()->*tab.button)(), &WQ_GameMainLogic::OnTab);
}

// All tabs share this handler, so the pressed scene object is compared with each button's owner to
// find the tab.
void WQ_GameMainLogic::OnTab(SceneObject* button) {
    for (const Tab& tab : kTabs) {
        const Button* own = (GetUI()->*tab.button)();
        if (own && own->Owner() == button) ClickTab(tab.type);
    }
}

// Only eBattleStage_Max lets a press through; any other stage blocks it. A missing player also
// gives false, which is why ClickTab can use the player without a test of its own.
bool WQ_GameMainLogic::CanClickMainMenuItem() const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->GetBattleStage() == eBattleStage::eBattleStage_Max && !IsSquadMoving();
}

WQ_GameMainLogic::EShowType WQ_GameMainLogic::CurShowType() const {
    const Logic* quests = FindLogic(eUI_WQ_GameMain_Task);
    return quests && quests->IsShow() ? eType_Task : m_curShowType;
}

bool WQ_GameMainLogic::ClickTab(EShowType eType) {
    if (!CanClickMainMenuItem()) return false;
    // The log returns before ChangeShowType, so the tab below stays open. Pressed on Pack,
    // m_curShowType remains eType_Pack, CurShowType says eType_Task while the log shows, and Pack
    // again once it is closed.
    if (eType == eType_Task) {
        // ChangeShowType would have stopped the player, but this branch doesn't get there.
        GameMain::m_GameMainPlayer->StandStill();
        LeadTo(eUI_WQ_GameMain_Task);
        return true;
    }
    // Home tells whether a treasure can be dug for.
    if (eType == eType_Home && GameMain::m_GameMainPlayer->Features().m_sTovuXunBao.byCurXBID == 0)
        Send(Msg_C_S_Req_Tovu_XunBao_Get{});
    // Runs for the tab that is already open too, which closes the windows lying over it.
    ChangeShowType(eType);
    UIUpdate::NowUpdateGuide();
    return true;
}

void WQ_GameMainLogic::ShowGameMain(EShowType eType) {
    if (IsShow() && m_curShowType == eType) return;
    // Must be set before SetVisible, which hands this member on to ChangeShowType.
    m_curShowType = eType;
    SetVisible(true);
}

// Hiding leaves m_curShowType as it is, so the next showing comes back to that tab.
void WQ_GameMainLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (bShow) ChangeShowType(m_curShowType);
}

void WQ_GameMainLogic::ChangeShowType(EShowType eType) {
    // This closes both minimaps as well. SetMiniMapVisible opens the fitting one again, so the
    // loop has to come before RefreshShowType.
    for (const eAllUIs window : kOverTabs) GameLogicManager::GetInstance()->SetUIVisable(window, false);
    m_curShowType = eType;
    // Nobody walks on unseen.
    if (GameMain::m_GameMainPlayer && eType != eType_Fight) GameMain::m_GameMainPlayer->StandStill();
    RefreshShowType();
    UIUpdate::NowUpdateAlert();
}

void WQ_GameMainLogic::RefreshShowType() {
    GameLogicManager& windows = *GameLogicManager::GetInstance();
    // Two passes, so that the old window is closed before the new one opens, whatever the order of
    // the table. From Pack to Home, a single pass would open Home in the first row and close Pack
    // in the last.
    for (const Tab& tab : kTabs)
        if (tab.window != eUI_None && tab.type != m_curShowType) windows.SetUIVisable(tab.window, false);
    for (const Tab& tab : kTabs)
        if (tab.window != eUI_None && tab.type == m_curShowType) windows.SetUIVisable(tab.window, true);
    Light(m_curShowType);
    SetMiniMapVisible(m_curShowType);
    // From home it is this way into the world.
    const Button* world = GetUI()->GetButton_FightObject();
    if (SceneObject* glow = world ? world->Owner()->Child("Texture_Effect") : nullptr) {
        // SetActive comes first because the effect is started only on an object that is now
        // active.
        glow->SetActive(m_curShowType == eType_Home);
        if (glow->ActiveSelf()) glow->GetOrAdd<UIEffectCtrl>()->Show("vfx_icon_gold");
    }
}

void WQ_GameMainLogic::Light(EShowType eType) const {
    // Every button gets its scale anew, so nobody has to remember which one was lit before.
    for (const Tab& tab : kTabs)
        if (const Button* button = (GetUI()->*tab.button)())
            button->Owner()->SetScale(Vec3(tab.type == eType ? kSelected : 1));
}

// The quest log can come and go without ChangeShowType, so the light is set again here from
// CurShowType, which knows about the log.
void WQ_GameMainLogic::UpdateUI(const FrameTime&) {
    if (IsShow() && GetUI()) Light(CurShowType());
}

void WQ_GameMainLogic::SetMiniMapVisible(EShowType eType) {
    const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
    // False without a map, and the && below then keeps the null pointer from being used.
    const bool shows = eType == eType_Fight && map;
    GameLogicManager& windows = *GameLogicManager::GetInstance();
    // Both windows are set on each call, so the one that doesn't belong to the map gets closed.
    windows.SetUIVisable(eUI_BigMinimap, shows && (map->IsExploreMap() || map->IsTongTianTaMap()));
    windows.SetUIVisable(eUI_MiniMap, shows && map->IsGuanQiaMap());
}

void WQ_GameMainLogic::Refresh() {
    UIUpdate::NowUpdateAlert();
}

// A tab without a window in the table, or whose window isn't found, is passed over and its alert
// mark stays as it was.
void WQ_GameMainLogic::CheckAlert() {
    if (!GetUI()) return;
    for (const Tab& tab : kTabs) {
        const Logic* window = tab.window == eUI_None ? nullptr : FindLogic(tab.window);
        const Button* button = (GetUI()->*tab.button)();
        if (window && button) UICommon::ShowAlert(button->Owner(), window->HasAlert());
    }
    if (!BattleState::IsFight) LogicCommon::CheckTimeScale(false);
}

void WQ_GameMainLogic::VersionByServerControlCallback(SceneObject& go, bool bVisable) {
    // An empty delegate is logged and the object left as it is.
    if (!s_versionByServerControl) return DebugCustom::Log("m_Callback null ");
    s_versionByServerControl(go, bVisable);
}
void WQ_GameMainLogic::SetCallbackVersionByServerControl(Delegate<void(SceneObject&, bool)> callback) {
    s_versionByServerControl = std::move(callback);
}
void WQ_GameMainLogic::UIVisibleCallback() {
    s_uiVisible();
}
void WQ_GameMainLogic::SetCallbackCallbackUIVisible(Delegate<void()> callback) {
    s_uiVisible = std::move(callback);
}
