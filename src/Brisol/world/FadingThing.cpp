/*
 * Lets a thing stay visible for a while after its end: OnFallen starts the fading, and Update
 * counts the time from then on and deletes the creature once kDisAppearTime is exceeded.
 */
#include "Brisol/world/FadingThing.h"

#include "Brisol/world/Creatures.h"

void FadingThing::Remove(std::int64_t uid) {
    Creatures& creatures = *Creatures::Instance();
    // The cast gives null for an unknown id as well, which DeleteBiology then ignores.
    if (auto* thing = dynamic_cast<FadingThing*>(creatures.FindBiology(uid)))
        thing->m_bKilled = true;
    else
        creatures.DeleteBiology(uid);
}

void FadingThing::OnMsgExitMySight(bool bDie) {
    if (bDie)
        m_bKilled = true;
    else
        LeaveScene();
}

void FadingThing::OnFallen() {
    m_isDisAppear = true;
    GetFigure().FadeAway();
}

void FadingThing::Update(const FrameTime& time) {
    CBiology::Update(time);
    if (m_isDisAppear && (m_disAppearPassTime += time.delta) > Figure::kDisAppearTime)
        Creatures::Instance()->DeleteBiology(GetUid());
}
