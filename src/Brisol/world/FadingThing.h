#pragma once
#include "Brisol/world/CBiology.h"

/// A thing that fades away, green, once it is used up.
class FadingThing : public CBiology {
public:
    using CBiology::CBiology;
    /// Whoever is no such thing is gone at once.
    static void Remove(std::int64_t uid);

    void Update(const FrameTime& time) override;
    void OnMsgExitMySight(bool bDie) override;
    void OnFallen() override;

private:
    bool m_isDisAppear = false;
    double m_disAppearPassTime = 0;
};
