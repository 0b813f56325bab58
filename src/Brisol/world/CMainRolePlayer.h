#pragma once
#include "Brisol/world/CPlayer.h"
#include "Brisol/world/MoveReport.h"

/// The local player's body: what one sees and steers in a scene. The player itself is LocalPlayer, which also
/// lives where there is no scene.
///     if (CMainRolePlayer* body = player.Body()) body->Walk().MoveTo(place);
class CMainRolePlayer : public CPlayer {
public:
    explicit CMainRolePlayer(std::int64_t uid);
    ~CMainRolePlayer() override;

    /// Somebody or something holds the player up: for a second keys and the stick do nothing.
    void ForceToStop();

    /// Looks like the main hero, and has the companion pet beside it.
    void Update(const FrameTime& time) override;
    bool IsDied() const override;
    /// Is carried home.
    void OnFallen() override;

private:
    void SoundRun();

    double m_heldUp = 0;  // seconds that it still lasts
    std::uint32_t m_uCurRunSoundHandler;
    MoveReport m_report;
};
