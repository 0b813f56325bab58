#include "Brisol/world/CBiology.h"

CBiology::CBiology(std::int64_t uid, tEntity_Class kind) : m_uId(uid), m_classId(kind), m_figure("Biology") {
    m_figure.onLoaded = {this, &CBiology::OnModelLoaded};
}

CBiology::~CBiology() = default;

void CBiology::Update(const FrameTime& time) {
    m_walker.Update(time.delta);
    m_figure.Place(m_walker.Position(), m_walker.Heading());
    m_acts = m_walker.IsMoving() ? 0 : std::max(m_acts - time.delta, 0.0);
    if (IsDied() || m_acts > 0) return;
    if (m_walker.IsMoving())
        m_figure.PlayWalk(m_walker.speed);
    else
        m_figure.Play("stand");
}

void CBiology::Act(std::string_view clip) {
    const Animator* animator = m_figure.GetAnimator();
    if (IsDied() || !animator || !animator->Has(clip)) return;
    m_acts = animator->Length(clip);
    m_figure.Play(clip, Animator::Wrap::Once);
}

void CBiology::OnEnterSight() {
    m_bInSight = true;
    m_figure.SetVisible(true);
}

void CBiology::OnExitSight() {
    m_bInSight = false;
    m_figure.SetVisible(false);
}
