#pragma once
#include "Brisol/world/CBiology.h"

/// A place to go to, as somebody whom nobody sees:
///     body.PushCommand(StateID::Navigate, CSoul::At(place, nNpcID));
/// It is gone once somebody has come to it.
class CSoul : public CBiology {
public:
    /// Whoever comes there talks with that person of the NPC table, 0 for nobody, or does something else.
    static CSoul& At(Vec2 place, std::int32_t useId = 0, StateID state = StateID::Dialog);

    CSoul(std::int64_t uid, std::int32_t useId, StateID state);
    StateID WantedState() const { return m_state; }
    void Update(const FrameTime&) override {}
    void OnTouched() override;

private:
    std::int32_t m_useId;
    StateID m_state;
};
