/*
 * Changes the place, scale or transparency of an object frame by frame. A `Tween` moves `m_at`
 * between 0 and 1 in `Update`; `ApplyStep` eases it and hands it to the subclass's `Apply`, which
 * blends `from` into `to`. `ClipAnimation` reads curves at a time in seconds instead. Both apply
 * the last values before they call `finished`.
 */
#include "platform/ui/Tween.h"

#include "platform/SceneObject.h"
#include "platform/ui/Panel.h"

namespace {

float Eased(Tween::Ease ease, float t) {
    switch (ease) {
        case Tween::Ease::Linear:
            return t;
        case Tween::Ease::In:
            return t * t;
        case Tween::Ease::Out:
            return 1 - (1 - t) * (1 - t);
        case Tween::Ease::InOut:
            return t * t * (3 - 2 * t);
        // Overshoots before it settles: at t = 0.35 the result is about 1.11, so `Apply` must bear
        // values above 1.
        case Tween::Ease::Spring:
            return 1 - std::exp(-5 * t) * std::cos(9 * t) * (1 - t);
    }
    return t;
}

void SetAlphaOf(SceneObject& object, float alpha) {
    if (Panel* panel = object.Get<Panel>())
        panel->SetAlpha(alpha);
    else if (Widget* widget = object.Get<Widget>())
        widget->SetAlpha(alpha);
}

}  // namespace

void Tween::Play(int direction) {
    m_direction = direction;
    m_waited = 0;
    SetEnabled(true);
}

// Rounds the eased value, not the time: with 4 steps, 0.3 becomes round(1.2) / 4 = 0.25.
void Tween::ApplyStep() {
    const auto count = static_cast<float>(steps);
    const float t = Eased(ease, m_at);
    Apply(steps > 0 ? std::round(t * count) / count : t);
}

void Tween::ResetToBeginning() {
    m_at = m_direction > 0 ? 0.0f : 1.0f;
    m_waited = 0;
    ApplyStep();
}

void Tween::Update(const FrameTime& time) {
    const auto delta = static_cast<float>(realTime ? time.realDelta : time.delta);
    if (m_waited < delay) {
        m_waited += delta;
        return;
    }
    // Without a duration the whole way is done in one frame.
    m_at += static_cast<float>(m_direction) * (seconds > 0 ? delta / seconds : 1.0f);
    const bool ended = m_at >= 1 || m_at <= 0;
    // Keeps the excess, so 1.25 goes on at 0.25 and the rhythm holds.
    if (ended && repeat == Repeat::Loop) m_at -= std::floor(m_at);
    if (ended && repeat == Repeat::PingPong) m_direction = m_at >= 1 ? -1 : 1;
    m_at = std::clamp(m_at, 0.0f, 1.0f);
    ApplyStep();
    if (!ended || repeat != Repeat::Once) return;
    // Switched off before the handlers run, so that one of them can start it again.
    SetEnabled(false);
    CallAll(finished);
}

void Tween::Fields(FieldVisitor& v) {
    v("seconds", seconds);
    v("delay", delay);
    v("ease", ease);
    v("repeat", repeat);
    v("realTime", realTime);
    v("steps", steps);
}

void TweenPosition::Apply(float t) {
    Owner()->SetPosition(from + (to - from) * t);
}
void TweenPosition::Fields(FieldVisitor& v) {
    Tween::Fields(v);
    v("from", from);
    v("to", to);
}

void TweenScale::Apply(float t) {
    Owner()->SetScale(from + (to - from) * t);
}
void TweenScale::Fields(FieldVisitor& v) {
    Tween::Fields(v);
    v("from", from);
    v("to", to);
}

void TweenAlpha::Apply(float t) {
    SetAlphaOf(*Owner(), from + (to - from) * t);
}
void TweenAlpha::Fields(FieldVisitor& v) {
    Tween::Fields(v);
    v("from", from);
    v("to", to);
}

void MoveTo(SceneObject& object, Vec3 position, float seconds, Tween::Ease ease) {
    auto* tween = object.GetOrAdd<TweenPosition>();
    tween->from = object.Position();
    tween->to = position;
    tween->seconds = seconds;
    tween->ease = ease;
    // Must precede the reset, which takes the starting end from the direction.
    tween->PlayForward();
    tween->ResetToBeginning();
}

void ClipAnimation::PlayForward() {
    // A restart while playing keeps the old offset, so that `Apply` takes it back instead of
    // adding to it.
    if (!m_playing) m_offset = Vec3(0);
    m_at = 0;
    m_playing = true;
    Apply();
}

void ClipAnimation::Stop() {
    PlayForward();
    m_playing = false;
}

void ClipAnimation::Apply() {
    const Vec3 offset(x.At(m_at), y.At(m_at), 0);
    // Adds just the difference, so movement by others survives: from offset 10 to 14 the object
    // moves by 4.
    if (offset != m_offset) Owner()->SetPosition(Owner()->Position() + offset - m_offset);
    m_offset = offset;
    if (!scale.keys.empty()) Owner()->SetScale(Vec3(scale.At(m_at)));
    if (!alpha.keys.empty()) SetAlphaOf(*Owner(), alpha.At(m_at));
}

void ClipAnimation::Update(const FrameTime& time) {
    if (!m_playing) return;
    m_at += static_cast<float>(time.delta);
    Apply();
    if (m_at < std::max({x.End(), y.End(), scale.End(), alpha.End()})) return;
    m_playing = false;
    // A handler may destroy this component; `call` is read only if it is still there.
    const Ref<ClipAnimation> self = this;
    CallAll(finished);
    if (self && !call.empty()) called(std::string(call));
}

void ClipAnimation::Fields(FieldVisitor& v) {
    v("x", x.keys);
    v("y", y.keys);
    v("scale", scale.keys);
    v("alpha", alpha.keys);
    v("call", call);
}
