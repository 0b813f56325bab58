#include "Brisol/world/CBiology.h"

CBiology::CBiology(std::int64_t uid, tEntity_Class kind) : m_uId(uid), m_classId(kind), m_figure("Biology") {
    m_figure.onLoaded = {this, &CBiology::OnModelLoaded};
}

CBiology::~CBiology() = default;

void CBiology::Update(const FrameTime& time) {
    m_walker.Update(time.delta);
    m_figure.Place(m_walker.Position(), m_walker.Heading());
    if (IsDied()) return;
    if (m_walker.IsMoving())
        m_figure.PlayWalk(m_walker.speed);
    else
        m_figure.Play("stand");
}

void CBiology::OnEnterSight() {
    m_bInSight = true;
    m_figure.SetVisible(true);
}

void CBiology::OnExitSight() {
    m_bInSight = false;
    m_figure.SetVisible(false);
}
