#pragma once
#include <cstdint>
#include <string_view>

#include "platform/Math.h"

class CPlayer;
class CPlayerRobotMonster;

/// The players among the creatures of the scene, and who of them is drawn.
class GamePlayerMgr {
public:
    /// Null for an unknown one. Letter case doesn't matter.
    static CPlayer* Get(std::string_view name);
    /// By the number of the character.
    static CPlayer* GetByDBID(std::uint32_t id);
    /// Somebody who attacks the local player.
    static CPlayerRobotMonster& CreatePlayerRobot(std::int32_t profession, Vec2 place);

    /// Hides all others, also those who come later; with `bNative` the local player's body too.
    static void SetHide(bool bHide, bool bNative);
    static bool IsShield() { return m_bShield; }
    /// Shows those who may be seen: of a crowd only the nearest.
    static void Update();

private:
    static inline bool m_bShield = false;
};
