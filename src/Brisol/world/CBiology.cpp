#include "Brisol/world/CBiology.h"

#include "Brisol/messages/SightMessages.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/MapPicture.h"
#include "Brisol/world/MovementActions.h"
#include "Brisol/world/Outfit.h"
#include "PellorEngine/StateMachine.h"
#include "platform/Random.h"

CBiology::CBiology(std::int64_t uid, tEntity_Class kind)
    : m_uId(uid),
      m_classId(kind),
      m_figure("Biology", IsPlayer() ? eEntityType::eComponentEntity : eEntityType::eBoneEntity) {
    m_figure.onLoaded = {this, &CBiology::OnModelLoaded};
    if (IsPlayer() || kind == tEntity_Class::tEntity_Class_Monster)
        m_fighter = std::make_unique<Fighter>(*this);
}

CBiology::~CBiology() {
    BiologyHUDLogic::Remove(m_hud);
}

void CBiology::SetName(std::string name) {
    m_strName = std::move(name);
    if (!m_hud && !m_strName.empty()) {
        m_hud = BiologyHUDLogic::CreateBiologyHUD();
        if (m_hud) m_hud->SetMainPlayerStatePicBg(false, m_classId == tEntity_Class::tEntity_Class_Monster);
        if (m_wounds.GetMaxHp() > 0) m_wounds.SetHp(m_wounds.GetHp(), m_wounds.GetMaxHp());  // shows it
    }
    if (m_hud) m_hud->ChangeCreatureName(m_strName, CColor_Configure::Instance()->getColorex(GetTextColor()));
}

void CBiology::SetCharInfo(const MsgAckCharInfo& info) {
    SetName(info.szDisplayName);
}

void CBiology::OnModelLoaded() {
    if (Animator* animator = m_figure.GetAnimator()) {
        m_figure.GetObjectHelper()->SetCallBackOnGeneralAnimPoint({this, &CBiology::OnEvent});
        if (m_state.IsInState(StateID::Die)) animator->SetTime(animator->Length("die"));  // it lies already
        // A figure may bring movements of its own, which begin with its clips.
        if (auto* machine = m_figure.Root().GetBelow<StateMachine>(true)) {
            BiologyObjectHelper::AddBilogyHelperObject(*this);
            animator->onPlay = {machine, [machine](std::string_view clip) { machine->SendEvent(clip); }};
        }
    }
    if (std::exchange(m_bFristEnterScene, false)) m_state.PushCommand(StateID::Born);
}

void CBiology::Update(const FrameTime& time) {
    if (m_fighter && m_fighter->WaitsInArena()) m_walker.Stop();
    if (m_state.CanWalk()) m_walker.Update(time.delta);
    m_figure.Place(m_walker.Position(), m_walker.Heading());
    m_wounds.Update(time.delta);
    if (m_fighter) m_fighter->Update(time.delta);
    m_state.Update(time.delta);
    if (IsPlayer()) m_figure.Wear().HoldWeapons(m_state.HoldsWeapon());
    if (!m_hud) return;
    constexpr float kAbove = 0.2f;
    m_hud->head = GetPos() + Vec3(0, m_figure.Height() + kAbove, 0);
    m_hud->isShown = m_bInSight && !IsDied() && MapPicture::Present().IsSeen(GetPlace());
}

double CBiology::StandSeconds() const {
    return Random::Shared().Float(5, 10);
}
