#pragma once
#include "Brisol/tables/CClientSkillTable.h"
#include "PellorEngine/entities/EffectObject.h"

class CBiology;

/// Something that flies to a creature, wherever it goes meanwhile, or to a place, and is gone there; also
/// when one of the two creatures is gone. It is an effect of the effect table, which also names the bones
/// that it leaves and strikes.
///     Bullet::Throw({.effect = 813, .caster = &archer, .target = &wolf, .speed = 12, .onHit = done});
class Bullet : public EffectObject {
public:
    struct Flight {
        std::uint32_t effect = 0;
        Ref<CBiology> caster{};  // or from a place:
        Vec3 from{0};
        Ref<CBiology> target{};  // or to a place:
        Vec3 to{0};
        float speed = 0;            // metres a second; 0: 30
        SkillCurvePoints speeds{};  // in place of it, over the seconds of the flight
        /// Flies in a high curve, after it has hung in the air unseen for a second. It is there after three
        /// tenths of this time.
        float arcSeconds = 0;
        float delay = 0;       // seconds until it is thrown
        bool isQuiet = false;  // of several at once one is heard
        Delegate<void()> onHit{};
        Delegate<void()> onLost{};  // in place of it: one of them is gone, or the target has outrun it
    };
    /// Gives its handle; see GameEffectMgr. 0 for an unknown effect.
    static std::uint32_t Throw(Flight flight);
    explicit Bullet(Flight flight);

    void Update(const FrameTime& time) override;
    bool IsAlive() const override { return !m_isOver; }

protected:
    bool WaitsToSound() const override { return true; }

private:
    void Begin();
    Vec3 Goal() const;
    void Fly(float seconds);
    void End(bool isThere);

    Flight m_flight;
    Vec3 m_bulge{0};
    float m_time = 0, m_longest = 0;  // seconds since it was thrown, and how many it flies at most
    bool m_hasCaster, m_hasTarget, m_hasBegun = false, m_isOver = false;
};
