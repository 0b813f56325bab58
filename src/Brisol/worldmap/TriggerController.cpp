/*
 * Measures in each update how far the player is from an object and acts when he crosses its
 * radius. TriggerController also sets the barrier and the blocked ground by what TableCommon says
 * of its collider id, and stops a player who comes near while it is closed. ZoneColliderCtrl sends
 * a zone's id on entering or leaving. Both wait until the player has a body and keep the last
 * result in m_bIn; BridgeController just switches between two fixed poses.
 */
#include "Brisol/worldmap/TriggerController.h"

#include "Brisol/frame/GameMain.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/quests/WQ_NpcChatDialogLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/TableCommon.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/LocalPlayer.h"
#include "Brisol/worldmap/JoyStickLogic.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/scene3d/Model.h"

namespace {

CMainRolePlayer* Body() {
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->Body() : nullptr;
}

// The body must exist, which callers check first. Height is left out: a player at (3, 4) is 1 away
// from a place at (3, 9, 5), and exactly on the radius counts as inside.
bool IsPlayerIn(const SceneObject& place, float radius) {
    const Vec3 middle = place.WorldPosition();
    return glm::distance(Body()->GetPlace(), Vec2(middle.x, middle.z)) <= radius;
}

}  // namespace

void TriggerController::Update(const FrameTime&) {
    if (!Body()) return;
    std::string reason;
    const bool canPass = TableCommon::IsCanPassCollider(m_nMapColliderID, reason);
    if (Appliiance) Appliiance->SetActive(!canPass);
    // Without a barrier no ground is blocked, though the tip and the stop still come.
    Block(!canPass && Appliiance);
    // Needs m_bIn from the last update, so it stands before the line that renews it. It is true
    // only on the update in which the player crosses the radius, which keeps the tip from coming
    // again and again.
    const bool comes = IsPlayerIn(*Owner(), radius) && !m_bIn;
    m_bIn = IsPlayerIn(*Owner(), radius);
    if (!comes || canPass) return;
    MessageTipsLogic::Tip(reason);
    Body()->Walk().Stop();
    if (JoyStickLogic* stick = JoyStickLogic::GetInstance()) stick->OnUp();
}

void TriggerController::Block(bool isBlocked) {
    Scene* scene = SceneManager::GetInstance()->GetCurScene();
    // Until the scene is loaded m_isBlocked stays as it is, so the next update tries again.
    if (isBlocked == m_isBlocked || !scene || !scene->IsLoaded()) return;
    if (isBlocked) {
        const auto models = Appliiance->AllBelow<Model>();
        if (models.empty()) return;
        // The bounds start inside out, so that the first box sets both. Models from x 1 to 2 and
        // from 4 to 6 give one stretch from 1 to 6, the gap included.
        m_low = Vec2(std::numeric_limits<float>::max());
        m_high = -m_low;
        for (const Model* model : models) {
            const Box box = model->WorldBounds();
            m_low = glm::min(m_low, Vec2(box.low.x, box.low.z));
            m_high = glm::max(m_high, Vec2(box.high.x, box.high.z));
        }
    }
    m_isBlocked = isBlocked;
    // When the way opens, the corners are those kept from the closing, so the same ground is freed
    // without measuring the models again.
    scene->GetGround().Block(m_low, m_high, isBlocked);
}

void ZoneColliderCtrl::Update(const FrameTime&) {
    if (!Body()) return;
    const bool isIn = IsPlayerIn(*Owner(), radius);
    if (isIn == m_bIn) return;
    // Who is spoken to stays in the zone until the talk is over.
    const WQ_NpcChatDialogLogic* talk = WQ_NpcChatDialogLogic::GetInstance();
    // m_bIn is still true here, so the leaving is noticed again on later updates and told once the
    // talk has closed.
    if (!isIn && talk && talk->IsShow()) return;
    // Set before the connection is looked at, so a lost connection gives one tip per entry and not
    // one per update.
    m_bIn = isIn;
    const std::int32_t zone = isIn ? m_nEnterZoneID : m_nLeaveZoneID;
    if (isIn && !NetworkUtility::IsConnected())
        return MessageTipsLogic::Tip(UICommon::GetString(eString_client_EnumType::eEnumType_NoNetConnected));
    if (zone > 0) Send(Msg_C_S_Req_Tovu_Zone{static_cast<std::uint16_t>(zone)});
}

void BridgeController::IsOn() {
    Owner()->SetEuler({0, 0, 0});
    Owner()->SetPosition({1, 0, 0});
}

void BridgeController::IsOff() {
    Owner()->SetEuler({0, 0, -90});
    Owner()->SetPosition({1.98f, -0.83f, 0});
}
