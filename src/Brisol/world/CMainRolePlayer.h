#pragma once
#include "Brisol/world/CBiology.h"
#include "Brisol/world/MoveReport.h"

/// The local player's body: what one sees and steers in a scene. The player itself is LocalPlayer, which also
/// lives where there is no scene.
///     if (CMainRolePlayer* body = player.Body()) body->Walk().MoveTo(place);
class CMainRolePlayer : public CBiology {
public:
    explicit CMainRolePlayer(std::int64_t uid);

    void Configure() override;
    /// Looks like the main hero, and has the companion pet beside it.
    void Update(const FrameTime& time) override;

private:
    MoveReport m_report;
};
