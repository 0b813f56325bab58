/*
 * Reads and writes power and power points straight in the character record given at construction,
 * so the record must outlive this object. Just the maximum is kept here. The changing methods
 * clamp first and then go through the plain setters, and each write of power asks for a UI update.
 */
#include "Brisol/player/PlayerPower.h"

#include <algorithm>

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/UIUpdate.h"
#include "PellorEngine/GlobleConfig.h"

namespace {
std::int16_t Within(std::int32_t value, std::int32_t max) {
    // A negative maximum counts as 0, since std::clamp needs its lower bound not to exceed the
    // upper: Within(50, -1) gives 0.
    return static_cast<std::int16_t>(std::clamp(value, 0, std::max(max, 0)));
}
}  // namespace

PlayerPower::PlayerPower(SCharTemporaryInfo& record) : m_record(record) {
    m_record.stPower = std::min<std::int16_t>(m_record.stPower, 0);
}

std::int16_t PlayerPower::GetPower() const {
    return m_record.stPower;
}
std::int16_t PlayerPower::GetPowerPoint() const {
    return m_record.stPowerPoint;
}

void PlayerPower::SetPower(std::int16_t stPower) {
    m_record.stPower = stPower;
    UIUpdate::NeedUpdateUI();
}
void PlayerPower::SetPower(std::int16_t stPower, std::int16_t stPowerMax) {
    SetPower(stPower);
    m_stPowerMax = stPowerMax;
}
void PlayerPower::SetPowerPoint(std::int16_t stPoint) {
    m_record.stPowerPoint = stPoint;
}

void PlayerPower::ChangePower(std::int32_t stPower, std::int16_t stPowerMax) {
    SetPower(Within(stPower, stPowerMax), stPowerMax);
}
void PlayerPower::ChangePowerPoint(std::int16_t stPowerPoint, std::int16_t stPowerPointMax) {
    SetPowerPoint(Within(stPowerPoint, stPowerPointMax));
}

void PlayerPower::CrossPower(std::int16_t stValue) {
    // IsMeetPower accepts values below 1, so the separate test for a positive value is what keeps
    // a negative cost from adding power.
    if (!GlobleConfig::LocalVersion && stValue > 0 && IsMeetPower(stValue)) ChangePower(GetPower() - stValue);
}

void PlayerPower::CheckAddPower(std::int32_t nXPRestore) {
    // Capping the addend at the maximum keeps the int32 sum from overflowing; ChangePower then
    // clamps the sum, so 95 of 100 plus 10 ends at 100.
    if (nXPRestore > 0 && GetPower() < m_stPowerMax)
        ChangePower(GetPower() + std::min<std::int32_t>(nXPRestore, m_stPowerMax));
}
