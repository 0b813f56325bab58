#pragma once
#include "Brisol/login/ProgressBarUI.h"
#include "Brisol/ui/Logic.h"

/// Tells the player that the client is connecting, or making a lost connection again. It follows LoginSession
/// by itself and lies over all other windows.
class ProgressBarLogic : public LogicOf<ProgressBarLogic, ProgressBarUI> {
public:
    /// Nobody opens or closes it.
    void SetVisible(bool) override {}
    void UpdateUI(const FrameTime& time) override;

private:
    double m_busyTime = 0;  // seconds so far
};
