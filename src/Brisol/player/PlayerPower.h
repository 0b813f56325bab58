#pragma once
#include <cstdint>

struct SCharTemporaryInfo;

/// What the player's strongest blows use up, and the points that come with it. The server tells both; on the
/// maps where the player fights it also grows back by itself.
///     if (player.Power().IsMeetPower(30)) player.Power().CrossPower(30);
class PlayerPower {
public:
    /// Whoever enters the world has none.
    explicit PlayerPower(SCharTemporaryInfo& record);

    std::int16_t GetPower() const;
    std::int16_t GetPowerMax() const { return m_stPowerMax; }
    std::int16_t GetPowerPoint() const;

    // As they are.

    void SetPower(std::int16_t stPower);
    void SetPower(std::int16_t stPower, std::int16_t stPowerMax);
    void SetPowerPoint(std::int16_t stPoint);

    // Neither gets above its maximum nor below 0.

    void ChangePower(std::int32_t stPower, std::int16_t stPowerMax);
    /// The most stays as it is.
    void ChangePower(std::int32_t stPower) { ChangePower(stPower, m_stPowerMax); }
    void ChangePowerPoint(std::int16_t stPowerPoint, std::int16_t stPowerPointMax);

    bool IsMeetPower(std::int16_t stValue) const { return stValue < 1 || GetPower() >= stValue; }
    /// Uses so much up; nothing if there isn't enough, and nothing without a server.
    void CrossPower(std::int16_t stValue);
    /// Once a second, with what grows back in that time.
    void CheckAddPower(std::int32_t nXPRestore);

private:
    SCharTemporaryInfo& m_record;
    std::int16_t m_stPowerMax = 0;
};
