/*
 * Drives the fight tab by passing its events to seven parts, each built with a reference to the
 * window. GetMode derives world map, probe or tower from the player's current map on each call, so
 * no mode is stored, and the result decides which parts do work. Refresh rebuilds the tab,
 * RefreshTime updates what counts down and UpdateUI does the work of each frame. Without a player
 * these do nothing, apart from the elixir list, which has to close in that case.
 */
#include "Brisol/worldmap/WQ_GameMain_FightLogic.h"

#include "Brisol/messages/ItemRecords.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/GameNpcMgr.h"
#include "Brisol/worldmap/WQ_GameMain_FightBuffs.h"
#include "Brisol/worldmap/WQ_GameMain_FightData.h"
#include "Brisol/worldmap/WQ_GameMain_FightElixirs.h"
#include "Brisol/worldmap/WQ_GameMain_FightFeatures.h"
#include "Brisol/worldmap/WQ_GameMain_FightMap.h"
#include "Brisol/worldmap/WQ_GameMain_FightProbe.h"
#include "Brisol/worldmap/WQ_GameMain_FightTasks.h"
#include "Brisol/worldmap/WQ_GameMain_FightTower.h"
#include "Brisol/worldmap/WQ_HangRewarLogic.h"

namespace {

constexpr eString_client_EnumType kText_Leave{1561}, kText_Return{1562};

}  // namespace

// The parts get the window while it is still being built, so those with an Init wait for InitData
// before they bind widgets.
WQ_GameMain_FightLogic::WQ_GameMain_FightLogic()
    : m_map(std::make_unique<WQ_GameMain_FightMap>(*this)),
      m_probe(std::make_unique<WQ_GameMain_FightProbe>(*this)),
      m_tasks(std::make_unique<WQ_GameMain_FightTasks>(*this)),
      m_tower(std::make_unique<WQ_GameMain_FightTower>(*this)),
      m_buffs(std::make_unique<WQ_GameMain_FightBuffs>(*this)),
      m_elixirs(std::make_unique<WQ_GameMain_FightElixirs>(*this)),
      m_features(std::make_unique<WQ_GameMain_FightFeatures>(*this)) {}
// Defined here because unique_ptr needs the complete part types to delete them.
WQ_GameMain_FightLogic::~WQ_GameMain_FightLogic() = default;

void WQ_GameMain_FightLogic::InitData() {
    m_probe->Init();
    m_tower->Init();
    m_buffs->Init();
    m_elixirs->Init();
    m_features->Init();
}

WQ_GameMain_FightLogic::Mode WQ_GameMain_FightLogic::GetMode() {
    const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
    if (map && map->IsTongTianTaMap()) return Mode::Tower;
    // The && binds tighter than the ?:, so a missing map counts as WorldMap, like a map of another
    // kind.
    return map && (map->IsExploreMap() || map->IsGuanQiaMap()) ? Mode::Probe : Mode::WorldMap;
}

bool WQ_GameMain_FightLogic::HaveHangReward() {
    const WQ_GameMain_FightLogic* window = GetInstance();
    const Button* trophy = window && window->GetUI() ? window->GetUI()->GetButton_TrophyObject() : nullptr;
    // The features part activates the trophy button only in WorldMap mode, so loot raises no alert
    // on other maps.
    return GameMain::m_GameMainPlayer && trophy && trophy->Owner()->ActiveSelf() &&
           !WQ_HangRewarLogic::Loot().empty();
}

void WQ_GameMain_FightLogic::SetOperateVisible(bool bVisible) {
    if (SceneObject* panel = GetUI() ? GetUI()->GetPanel_BottomBtnObject() : nullptr)
        panel->SetActive(bVisible);
}

void WQ_GameMain_FightLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow || !GameMain::m_GameMainPlayer || !GetUI()) return;
    // UpdateUI leaves the marker alone while the tab is hidden, so it is brought up to date on
    // showing.
    m_map->ShowMarker(true);
}

void WQ_GameMain_FightLogic::Refresh() {
    if (!GameMain::m_GameMainPlayer) return;
    GameNpcMgr::OnChangeTaskState();
    const Mode mode = GetMode();
    const bool onWorldMap = mode == Mode::WorldMap;
    for (SceneObject* panel : {GetUI()->GetPanel_GameTopObject(), GetUI()->GetPanel_GameCenterObject()})
        if (panel) panel->SetActive(onWorldMap);
    if (SceneObject* panel = GetUI()->GetPanel_GameTop_ProbeObject()) panel->SetActive(!onWorldMap);
    if (Button* home = GetUI()->GetButton_ReturnCityObject()) {
        const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
        // Tower mode does not offer this button.
        home->Owner()->SetActive(mode == Mode::Probe);
        if (const SceneObject* title = home->Owner()->Child("Label_Title"))
            SetText(title->Get<Label>(),
                    UICommon::GetString(map && map->m_bIsCity ? kText_Leave : kText_Return));
    }
    SetOperateVisible(GameMain::m_GameMainPlayer->GetBattleStage() != eBattleStage::eBattleStage_Ing);
    if (onWorldMap) {
        m_map->Refresh();
    } else {
        m_probe->Refresh();
        m_tasks->RefreshTaskList();
        m_buffs->Refresh();
    }
    m_tasks->InitGuildArrow();
    m_tower->Refresh();
    m_features->Refresh();
    m_elixirs->Refresh();
    // Has to follow the refresh of m_features: HaveHangReward reads whether the trophy button is
    // active, and the button rows are laid out only after their visibility is set.
    CheckAlert();
}

void WQ_GameMain_FightLogic::CheckAlert() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    if (const Button* trophy = GetUI()->GetButton_TrophyObject())
        UICommon::ShowAlert(trophy->Owner(), HaveHangReward());
    m_features->CheckAlert();
}

void WQ_GameMain_FightLogic::RefreshTime() {
    if (!GameMain::m_GameMainPlayer) return;
    m_features->CheckDiscount();
    m_tasks->InitGuildArrow();  // people come and go
    // The countdowns below belong to probe and tower maps.
    if (GetMode() == Mode::WorldMap) return;
    m_probe->UpdatMapTime();
    m_tasks->RefreshTaskTime();
    m_buffs->CheckBuffTime();
}

void WQ_GameMain_FightLogic::UpdateUI(const FrameTime&) {
    if (!GetUI()) return;
    // Stands before the test of IsShow, because the list lies outside the tab and must also close
    // once the tab is hidden.
    m_elixirs->Update();
    if (!IsShow() || !GameMain::m_GameMainPlayer) return;
    m_tasks->CheckDistance();
    // On the world map the marker is updated only while the squad travels, which spares the work
    // when it rests.
    if (GetMode() != Mode::WorldMap)
        m_probe->UpdateLocation();
    else if (WQ_GameMain_FightData::GetInstance()->IsMoving())
        m_map->ShowMarker(true);
}
