#pragma once
#include "Brisol/world/CPlayer.h"

struct CClientSkillPair;

/// Looks like a player, and attacks the local one by itself. Only this client knows it.
class CPlayerRobotMonster : public CPlayer {
public:
    /// The profession, from 1 to 3, decides on its skills; others only have the normal attack.
    CPlayerRobotMonster(std::int64_t uid, std::int32_t profession, std::int32_t nResID = 0)
        : CPlayer(uid, 0, nResID, tEntity_Class::tEntity_Class_Player,
                  tEntity_Class::tEntity_Class_PlayerRobot),
          m_profession(profession) {}

    /// Goes for him at once.
    void RobotAutoBattle() { PushCommand(StateID::Auto); }
    bool AutoExecuteAI(StateID fromId) override;
    double StandSeconds() const override { return 0.5; }
    void OnFallen() override;

private:
    const CClientSkillPair* UseSkill() const;

    std::int32_t m_profession;
};
