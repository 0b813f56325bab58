/*
 * Watches areas of a scene and acts when the local player comes into one or goes out. Each frame
 * TriggerArea::Update takes his place into the area's own axes, compares it with the frame before
 * and calls the enter and exit hooks of the derived class. Barriers send him back to his last
 * place outside, zones tell the server their numbers, and bridge areas call a function of their
 * bridge by name. A derived class that overrides Update must call the base's, or it notices
 * nobody.
 */
#include "Brisol/world/SceneTriggers.h"

#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/AdjusFogOfWar.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/SceneObject.h"

namespace {
// Zone 0 and negative ones are silent, so an area may tell only its entrance or only its exit.
void Tell(std::int32_t zone) {
    if (zone > 0) Send(Msg_C_S_Req_Tovu_Zone{static_cast<std::uint16_t>(zone)});
}
}  // namespace

void TriggerArea::Update(const FrameTime&) {
    CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    if (!body) return;
    const Vec2 at = Own(body->GetPos()), off = glm::abs(at);
    const bool isIn = off.x <= size.x / 2 && off.y <= size.y / 2, wasIn = std::exchange(m_isIn, isIn);
    // The count of warps is the same as a frame ago, so he got here by walking and the way between
    // the two places is real.
    const bool hasWalked = std::exchange(m_warps, body->Walk().Warps()) == body->Walk().Warps();
    if (!hasWalked) m_lastOutside.reset();  // who was set there has come from nowhere
    // Outside in both frames, he may still have run through. Only x and z of the old place were
    // kept, so it borrows the present height.
    const bool hasCrossed = !isIn && !wasIn && hasWalked && m_lastOutside &&
                            Crosses(Own({m_lastOutside->x, body->GetPos().y, m_lastOutside->y}), at);
    if ((isIn && !wasIn) || hasCrossed) Notify(*body, true);
    if ((!isIn && wasIn) || hasCrossed) Notify(*body, false);
    // Set after the notices, so that OnTriggerEnter still finds the place before this step.
    if (!isIn) m_lastOutside = body->GetPlace();
}

Vec2 TriggerArea::Own(Vec3 place) const {
    const Vec3 way = glm::inverse(Owner()->WorldRotation()) * (place - Owner()->WorldPosition());
    return Vec2(way.x, way.z) - center;
}

// Clips the way against the strip of each axis; what is left of it lies in both. With size 2 by 2,
// from (-3, 0) to (3, 0), it enters at 1/3 and leaves at 2/3, so it crosses.
bool TriggerArea::Crosses(Vec2 from, Vec2 to) const {
    float enters = 0, leaves = 1;  // parts of the way
    for (int axis = 0; axis < 2; ++axis) {
        const float way = to[axis] - from[axis], half = size[axis] / 2;
        if (way == 0 && std::abs(from[axis]) > half) return false;
        if (way == 0) continue;
        const float a = (-half - from[axis]) / way, b = (half - from[axis]) / way;
        enters = std::max(enters, std::min(a, b));
        leaves = std::min(leaves, std::max(a, b));
    }
    return enters <= leaves;
}

void TriggerArea::Notify(CMainRolePlayer& body, bool bIn) {
    DebugCustom::Log(body.GetFigure().Root().Name() + (bIn ? "进入" : "离开") + LogName() + Owner()->Name());
    if (auto* helper = Owner()->GetAbove<GameObjectHelper>()) helper->OnTrigger(body.GetFigure().Root(), bIn);
    bIn ? OnTriggerEnter(body) : OnTriggerExit();
}

void TriggerController::OnStart() {
    if (Appliiance <= 0) return;
    m_barrier = SceneObject::Create("Barrier", Owner());
    GameEffectMgr::Show(static_cast<std::uint32_t>(Appliiance), *m_barrier);
}

void TriggerController::Look(double now) {
    constexpr double kPause = 1;
    static unsigned s_changes = 0;  // several barriers hear of each
    // The first barrier to look clears the shared flag, so the others learn of the change from the
    // count.
    if (std::exchange(UIUpdate::NeedMapCollider, false)) ++s_changes;
    if (std::exchange(m_lookedAt, s_changes) == s_changes && now < m_nextLook) return;
    m_nextLook = now + kPause;
    m_bCanPass = TableCommon::IsCanPassCollider(m_nMapColliderID, m_why);
}

void TriggerController::Update(const FrameTime& time) {
    // Before the area, so that an entrance in this frame is judged by the fresh answer.
    Look(time.realNow);
    TriggerArea::Update(time);
    if (m_barrier) m_barrier->SetActive(!IsIn() && !m_bCanPass);
}

/// Who stands there says it; where nobody does one reads it.
static void SayNear(Vec2 place, const std::string& text) {
    constexpr float kHeard = 8;  // metres
    CBiology* nearest = nullptr;
    const auto away = [place](const CBiology& one) { return glm::distance(one.GetPlace(), place); };
    for (const auto& one : Creatures::Instance()->All())
        if (dynamic_cast<const CNpc*>(one.get()) && one->IsShown() && away(*one) < kHeard &&
            (!nearest || away(*one) < away(*nearest)))
            nearest = one.get();
    nearest ? nearest->SetCreatureChat(text) : MessageTipsLogic::Tip(text);
}

void TriggerController::OnTriggerEnter(CMainRolePlayer& body) {
    // Without a last place outside he was set down inside or began there, and is let be.
    if (!LastOutside() || m_bCanPass) return;
    SayNear(body.GetPlace(), m_why);
    body.Walk().Warp(*LastOutside());
    body.ForceToStop();
}

void TriggerController::Fields(FieldVisitor& v) {
    TriggerArea::Fields(v);
    v("collider", m_nMapColliderID);
    v("barrier", Appliiance);
}

void ZoneColliderCtrl::Update(const FrameTime& time) {
    // May set m_hasLeft, which is then told in this same frame unless the dialog is open.
    TriggerArea::Update(time);
    const Logic* talk = FindLogic(eUI_WQ_NpcChatDialog);
    if (m_hasLeft && !(talk && talk->IsShow())) {  // a talk that began in the zone ends as one
        m_hasLeft = false;
        Tell(m_nLeaveZoneID);
    }
}

void ZoneColliderCtrl::OnTriggerEnter(CMainRolePlayer&) {
    if (std::exchange(m_hasLeft, false)) return;  // the server takes the player to be there still
    // Offline the entrance isn't sent later either; the player must come in again.
    if (NetworkUtility::IsConnected()) return Tell(m_nEnterZoneID);
    MessageTipsLogic::Tip(eString_client_EnumType::eEnumType_NoNetConnected);
}

void ZoneColliderCtrl::Fields(FieldVisitor& v) {
    TriggerArea::Fields(v);
    v("enter", m_nEnterZoneID);
    v("leave", m_nLeaveZoneID);
}

void BridgeController::IsOn() {
    Owner()->SetEuler({0, 0, 0});
    Owner()->SetPosition({1, 0, 0});
}
void BridgeController::IsOff() {
    Owner()->SetEuler({0, 0, -90});
    Owner()->SetPosition({1.98f, -0.83f, 0});
}

void BridgeController::Call(std::string_view strFunction) {
    if (strFunction == "IsOn") return IsOn();
    if (strFunction == "IsOff") return IsOff();
    DebugCustom::LogError("a bridge has no " + std::string(strFunction));
}

void BridgeArea::OnStart() {
    SceneObject* bridge = SceneObject::Create("Bridge", Owner());
    m_bridge = bridge->Add<BridgeController>();
    if (piece > 0) GameEffectMgr::Show(static_cast<std::uint32_t>(piece), *bridge);
    // Begins as if the player had just left, which by default is the hanging bridge. The bridge
    // must exist by now, as Tell passes over an empty reference.
    Tell(leave);
}

void BridgeArea::Tell(const std::string& function) const {
    if (m_bridge) m_bridge->Call(function);
}

void BridgeArea::Fields(FieldVisitor& v) {
    TriggerArea::Fields(v);
    v("enter", enter);
    v("leave", leave);
    v("piece", piece);
}

void RegisterSceneTriggers() {
    // TriggerArea itself isn't here: it has a pure virtual hook and can't be made.
    RegisterComponent<TriggerController>();
    RegisterComponent<ZoneColliderCtrl>();
    RegisterComponent<BridgeController>();
    RegisterComponent<BridgeArea>();
    RegisterComponent<AdjusFogOfWar>();
    RegisterComponent<FogOfWarPlayer>();
}
