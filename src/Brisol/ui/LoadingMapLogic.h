#pragma once
#include <string>

#include "Brisol/ui/LoadingMapUI.h"
#include "Brisol/ui/Logic.h"

/// Covers the change of a map. It stays until the new map's elements have arrived, whoever wants to hide it.
class LoadingMapLogic : public LogicOf<LoadingMapLogic, LoadingMapUI> {
public:
    /// Ignored while the player is on the way into a map.
    void SetVisible(bool bVisable) override;
    void UpdateUI(const FrameTime& time) override;

    /// The present step and how much of the whole is done, 0 to 1.
    void SetLoadingInfo(const std::string& text, float val);
    /// The tip.
    void SetLoadingInfo(const std::string& name);
    void ResetLoadingInfo() { SetProgress(""); }
    /// Lets the tips change every three seconds, until the screen closes.
    void SetTipsInfo() { m_isStart = true; }

private:
    void SetProgress(const std::string& text);
    void GiveUpWaiting(double delta);

    double m_currentTime = 0;  // since the last tip
    double m_waited = 0;       // for the map's elements, since the map stands
    bool m_isStart = false;
};
