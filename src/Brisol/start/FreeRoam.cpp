/*
 * Builds a walkable scene for developers from a file in the package and runs the helpers that
 * stand in it. BeginFreeRoam makes the component types known and then reads the object tree; after
 * that each component acts through its own start, frame and click methods. They meet in the
 * player's body, the main camera and the table of maps rather than in state of their own. The menu
 * buttons reach the camera views through the object named FreeRoam, and the walk mark asks the
 * menu's component whether the player still moves.
 */
#include "Brisol/start/FreeRoam.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/start/MyMapGenerator.h"
#include "Brisol/state/GameData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GameMainCamera.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/world/PlayerCamera.h"
#include "Brisol/world/SkillUse.h"
#include "PellorEngine/scenes/HeGizmosCircle.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/Format.h"
#include "platform/InputState.h"
#include "platform/LastErrors.h"
#include "platform/ObjectTree.h"
#include "platform/World.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Camera.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

namespace {

// Another name for the getter, not a stored body: each Body() asks anew and may give null, so test
// it before use.
constexpr auto& Body = GamePlayerMgr::GetMaster;

/// Of a camera that stands there on its circle; radians from x towards z.
float HeadingOf(float yaw) {
    // Turns radians into degrees, reverses the sense and shifts by a quarter turn. Whole turns
    // stay in the result: 15.7 radians are about 899.5 degrees, which gives -989.5, the same
    // direction as 90.5.
    return -90 - yaw / kDegree;
}

/// Where the player's map stands in the table of maps; behind the last one for an unknown map.
std::int32_t PageOfPlayer() {
    const std::int32_t id = GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->GetMapID() : 0;
    const CWorldMapCfgTable& maps = *CWorldMapCfgTable::Instance();
    // Counts up until the id matches or the table gives null. For an unknown map the result is
    // therefore the number of rows, and a step of -1 from there names the last row.
    std::int32_t page = 0;
    while (maps.GetWorldMapCfgByIndex(page) && maps.GetWorldMapCfgByIndex(page)->m_nMapId != id) ++page;
    return page;
}

const char* NameOf(RoamMode mode) {
    return mode == RoamMode::HalfRoam ? "半漫游" : mode == RoamMode::FullRoam ? "全漫游" : "锁视角";
}

}  // namespace

// The types are registered before the tree is read, since the tree is made of them; a new
// component for roam.xml needs its line here too.
bool BeginFreeRoam() {
    RegisterComponent<AloneRoamMainPlayerAI>();
    RegisterComponent<AloneRoamButton>();
    RegisterComponent<AloneRoamMapMarkCtrl>();
    RegisterComponent<AloneRoamMapPage>();
    RegisterComponent<AloneLightRoundPlayer>();
    RegisterComponent<AloneRoamCameraCtrl>();
    RegisterComponent<HeGizmosCircle>();
    RegisterComponent<MyMapGenerator>();
    if (GameMainCamera* camera = GameMainCamera::Instance()) camera->UseModeKeys();
    const auto scene = ReadFile(PackageFolder() + "/start/roam.xml");
    if (!scene) DebugCustom::LogError("start/roam.xml is missing");
    // The test of scene comes first, so a missing file gives false without being dereferenced.
    return scene && ReadObjectTree(AsText(*scene), "roam.xml");
}

void AloneRoamMainPlayerAI::Fields(FieldVisitor& v) {
    v("menu", m_menu);
    v("light", m_light);
    v("bugInfo", m_bugInfo);
}

// Menu and error text are widgets and move below the canvas root; the light stays where it is in
// the scene.
void AloneRoamMainPlayerAI::OnStart() {
    for (const Ref<SceneObject>& shown : {m_menu, m_bugInfo})
        if (shown) shown->SetParent(&Canvas::Get().Root(), false);
}

// Both were hung below the canvas in OnStart, so they no longer go with this component's owner and
// are destroyed here.
void AloneRoamMainPlayerAI::OnDestroy() {
    SceneObject::Destroy(m_menu);
    SceneObject::Destroy(m_bugInfo);
}

void AloneRoamMainPlayerAI::Update(const FrameTime&) {
    // The camera goes where the player isn't.
    if (Body()) SceneManager::GetInstance()->UpdateAutoMapBorderObjects(Body()->GetPos(), true);
    // Taking the errors comes before the test for a menu, so they are shown even in a scene that
    // has none.
    for (std::string& error : LastErrors::Take()) UpdateBugInfo(std::move(error));
    if (GameMain::GetInstance()->GetGameState() == eGameState::eFight)  // else the world map lies over it
        GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_GameMain_Fight, false);
    if (!m_menu) return;
    // The toggle comes before the light and the texts, so both follow the menu within the same
    // frame.
    if (InputState::Get().KeyUp(Key::Escape)) m_menu->SetActive(!m_menu->ActiveSelf());
    if (m_light) m_light->SetActive(m_menu->ActiveSelf());
    if (m_menu->ActiveSelf()) ShowMenu();
}

void AloneRoamMainPlayerAI::ShowMenu() {
    // A label that the menu lacks is skipped, so the layout may leave some out.
    const auto write = [this](std::string_view label, const std::string& text) {
        if (const SceneObject* object = m_menu->Below(label)) SetText(object->Get<Label>(), text);
    };
    if (const GameMainCamera* camera = GameMainCamera::Instance())
        write("Label_Mode", FormatText("当前相机模式：{0}", NameOf(camera->roam.Mode())));
    const CWorldMapCfgTable& maps = *CWorldMapCfgTable::Instance();
    const std::int32_t map = GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->GetMapID() : 0;
    write("Label_Map", FormatText("{0} 难度：{1}", maps.GetMapPageNameByID(map), maps.GetDifficultyNum(map)));
    HeGizmosCircle* reach = m_light ? m_light->GetBelow<HeGizmosCircle>() : nullptr;
    // Set anew in each frame with the menu open, so the circle follows a change of the player's
    // skills.
    if (reach && Body()) reach->m_Radius = Body()->Skills().NormalRange();
}

void AloneRoamMainPlayerAI::UpdateBugInfo(std::string text) {
    constexpr std::size_t kMost = 6;
    m_bugs.push_back(std::move(text));
    // One line comes in per call, so dropping one is enough to keep six: after a seventh error,
    // the second to the seventh remain.
    if (m_bugs.size() > kMost) m_bugs.erase(m_bugs.begin());
    std::string all;
    for (const std::string& line : m_bugs) all += line + "\n";
    if (m_bugInfo) SetText(m_bugInfo->GetBelow<Label>(), std::move(all));
}

// Tells only that no walk is going on; the goal isn't compared. It is also true without a player,
// on which AloneRoamMapMarkCtrl::LateUpdate relies.
bool AloneRoamMainPlayerAI::IsArriveMapMark() {
    const CMainRolePlayer* body = Body();
    return !body || !body->Walk().IsMoving();
}

void AloneRoamCameraCtrl::OnStart() {
    GameMainCamera* camera = GameMainCamera::Instance();
    if (!camera) return DebugCustom::LogError("没有任何相机并且自动创建相机失败");
    camera->roam.m_FreeDistMin = distcMin;
    camera->roam.m_FreeDistMax = distcMax;
    // Pitch comes first and is in degrees already; only the yaw has to go through HeadingOf.
    camera->roam.SetAngles({m_ViewAngleLock, HeadingOf(m_angleYLock)});
}

void AloneRoamCameraCtrl::CompetionView() const {
    Look(15.7f, 50, 2.5f, 8);
}

void AloneRoamCameraCtrl::FightView() const {
    Look(15.5f, 45, 0.8f, 13);
}

void AloneRoamCameraCtrl::Look(float yaw, float pitch, float offset, float distance) const {
    GameMainCamera* camera = GameMainCamera::Instance();
    if (!camera) return;
    camera->roam.SetMode(RoamMode::Normal);
    camera->roam.SetAngles({pitch, HeadingOf(yaw)});
    // The limit is raised before the distance is set, and stays raised. With distcMax at 10, the
    // fight view's 13 makes it 13; with the default 15 nothing changes.
    camera->roam.m_FreeDistMax = std::max(camera->roam.m_FreeDistMax, distance);
    camera->roam.SetDistance(distance);
    camera->roam.offset = offset;
}

void AloneRoamButton::Fields(FieldVisitor& v) {
    v("camera", m_camera);
    v("look", m_look);
    v("PlayerColor", m_playerColor);
    v("view", m_view);
    v("capture", m_capture);
}

// The parts are independent, so one button may do several things. A view comes after the camera
// mode and wins, because Look sets RoamMode::Normal.
void AloneRoamButton::OnClick() {
    GameMainCamera* camera = GameMainCamera::Instance();
    if (camera && m_camera >= 0) camera->roam.SetMode(static_cast<RoamMode>(m_camera));
    if (Body() && m_look >= 0)
        Body()->GetFigure().ApplyMaterial(static_cast<ShaderType>(m_look), m_playerColor);
    const SceneObject* roam = m_view.empty() ? nullptr : World::Get().Find("FreeRoam");
    if (const auto* views = roam ? roam->Get<AloneRoamCameraCtrl>() : nullptr) {
        // Any other text that isn't empty gives the contest view.
        if (m_view == "fight")
            views->FightView();
        else
            views->CompetionView();
    }
    const Camera* eye = m_capture ? GameData::GetInstance()->m_GameMainRoleCamera.Get() : nullptr;
    if (RadiaBlur* picture = eye ? eye->Owner()->Get<RadiaBlur>() : nullptr) picture->GetCapture();
}

// Counts from the player's present row: from row 3, a step of 2 looks at row 5. A main city there
// gives null and isn't skipped.
const CWorldMapCfgPair* AloneRoamMapPage::LeadsTo() const {
    const CWorldMapCfgPair* map =
        CWorldMapCfgTable::Instance()->GetWorldMapCfgByIndex(PageOfPlayer() + m_step);
    return map && !map->IsMainCity() ? map : nullptr;
}

// Asked in each frame, because the rows shift when the player changes maps. The name is written
// even where the button is disabled.
void AloneRoamMapPage::Update(const FrameTime&) {
    if (m_step == 0) return;
    SetText(Owner()->GetBelow<Label>(),
            CWorldMapCfgTable::Instance()->GetMapPageName(PageOfPlayer() + m_step));
    if (Button* button = Owner()->Get<Button>()) button->SetEnabled(LeadsTo());
}

void AloneRoamMapPage::OnClick() {
    if (m_step == 0) return MapChange::EnterFightMap();
    if (const CWorldMapCfgPair* map = LeadsTo()) GameMain::GetInstance()->ChangeLand(map->m_nMapId);
}

void AloneRoamMapMarkCtrl::OnStart() {
    // The effect hangs on a child, so that it can be hidden and turned while the owner with this
    // component stays active.
    m_pointer = SceneObject::Create("Pointer", Owner());
    GameEffectMgr::Show(static_cast<std::uint32_t>(m_mark), *m_pointer);
}

void AloneRoamMapMarkCtrl::LateUpdate(const FrameTime&) {
    const Camera* camera = Camera::Main();
    if (!m_pointer) return;
    // The order matters: IsArriveMapMark is true without a player, so Body() is dereferenced only
    // when there is one. The same holds for the lines after the return.
    const bool isOnTheWay =
        camera && !AloneRoamMainPlayerAI::IsArriveMapMark() && !Body()->Walk().IsSteered();
    m_pointer->SetActive(isOnTheWay);
    if (!isOnTheWay) return;
    // The goal is flat: its y is the world's z, and the height is taken from the player.
    const Vec2 goal = Body()->Walk().Goal();
    ShowMapMark({goal.x, Body()->GetPos().y, goal.y}, camera->Owner()->WorldPosition());
}

void AloneRoamMapMarkCtrl::ShowMapMark(Vec3 place, Vec3 eye) {
    Owner()->SetWorldPosition(place);
    const Vec3 way = eye - place;
    // Only x and z count, which keeps the pointer upright: a way of (3, 5, 3) gives 45 degrees,
    // whatever the height.
    m_pointer->SetWorldRotation(FromEuler({0, std::atan2(way.x, way.z) / kDegree, 0}));
}

void AloneLightRoundPlayer::OnStart() {
    // Only logged; LateUpdate tests again in each frame and follows a player who comes later.
    if (!Body()) DebugCustom::LogError("没有跟随目标");
}

void AloneLightRoundPlayer::LateUpdate(const FrameTime&) {
    if (Body()) Owner()->SetWorldPosition(Body()->GetPos() + Vec3(0, m_height, 0));
}
