/*
 * Makes an unseen being that serves as a destination, and removes it when it is touched.
 */
#include "Brisol/world/CSoul.h"

#include "Brisol/world/Creatures.h"
#include "Brisol/world/PlayerWay.h"

CSoul::CSoul(std::int64_t uid, std::int32_t useId, StateID state)
    : CBiology(uid, tEntity_Class::tEntity_Class_Soul), m_useId(useId), m_state(state) {
    m_bInSight = false;
}

CSoul& CSoul::At(Vec2 place, std::int32_t useId, StateID state) {
    Creatures& creatures = *Creatures::Instance();
    CSoul& soul = creatures.Add(std::make_unique<CSoul>(creatures.NewId(), useId, state));
    soul.Walk().Warp(place);
    return soul;
}

void CSoul::OnTouched() {
    // The person is met first, because m_useId belongs to the object that the next line asks to
    // delete.
    if (m_useId > 0) PlayerWay::Meet(m_useId);
    Creatures::Instance()->DeleteBiology(GetUid());
}
