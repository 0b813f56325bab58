#pragma once
#include "platform/Component.h"
#include "platform/Curve.h"

/// Changes something of its object over time. It plays while it is enabled and switches itself off at the
/// end.
class Tween : public Component {
public:
    enum class Ease { Linear, In, Out, InOut, Spring };
    enum class Repeat { Once, Loop, PingPong };

    float seconds = 1, delay = 0;
    Ease ease = Ease::InOut;
    Repeat repeat = Repeat::Once;
    bool realTime = false;
    /// How many steps the movement is made of; 0 for as many as there are frames. A screen on which nothing
    /// has changed since the last frame costs nothing, so endless movements take few.
    int steps = 0;
    NotCopied<std::vector<Delegate<void()>>> finished;

    void PlayForward() { Play(1); }
    void ResetToBeginning();
    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

protected:
    virtual void Apply(float t) = 0;

private:
    void Play(int direction);
    void ApplyStep();
    float m_at = 0;  // 0 to 1
    float m_waited = 0;
    int m_direction = 1;
};

class TweenPosition : public Tween {
public:
    Vec3 from{0}, to{0};
    void Fields(FieldVisitor& v) override;

protected:
    void Apply(float t) override;
};

class TweenScale : public Tween {
public:
    Vec3 from{1}, to{1};
    void Fields(FieldVisitor& v) override;

protected:
    void Apply(float t) override;
};

/// Fades the object's panel, or else its widget.
class TweenAlpha : public Tween {
public:
    float from = 0, to = 1;
    void Fields(FieldVisitor& v) override;

protected:
    void Apply(float t) override;
};

/// Moves the object to a place relative to its parent; a second call replaces the first.
void MoveTo(SceneObject& object, Vec3 position, float seconds, Tween::Ease ease);

/// A short authored motion: curves over seconds for the place (added to where the object is or goes
/// meanwhile), the scale and the transparency. Empty curves change nothing.
class ClipAnimation : public Component {
public:
    Curve x, y, scale, alpha;
    NotCopied<std::vector<Delegate<void()>>> finished;
    /// What the object's owner shall do at its end: the design names it, and he is told.
    std::string call;
    NotCopied<Delegate<void(const std::string& call)>> called;

    /// From its start; it must be enabled to move on.
    void PlayForward();
    /// Stands at its start.
    void Stop();
    bool IsPlaying() const { return m_playing && Enabled(); }
    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    void Apply();
    Vec3 m_offset{0};
    float m_at = 0;
    bool m_playing = false;
};
