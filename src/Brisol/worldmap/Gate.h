#pragma once
#include "Brisol/player/AutoSceneDataInfo.h"
#include "Brisol/world/CBiology.h"

/// A way to another map: who comes near is asked whether to go there. On a floor of the babel tower it leads
/// to the next one, and from the last one out.
class Gate : public CBiology {
public:
    /// For MapPoints.
    static void RegisterCreator();

    Gate(std::int64_t uid, std::int32_t nTargetMapID, bool bAsks);

    void Configure() override;
    void Update(const FrameTime& time) override;
    /// Asks again.
    void OnTouched() override { m_isArmed = true; }

private:
    void Ask();
    void AskInTower(const std::string& map);
    void OnAnswer(bool bYes);

    std::int32_t m_iTransPortMapID;
    bool m_bAsks;
    bool m_isArmed = false;  // the player has been out of reach since it arrived or was asked
};
