#pragma once
#include <cstdint>
#include <map>
#include <string_view>
#include <vector>

#include "platform/Math.h"
#include "platform/Object.h"

class CMainRolePlayer;
class CPlayer;
class CPlayerRobotMonster;

/// The players among the creatures of the scene, and who of them is drawn.
class GamePlayerMgr {
public:
    /// The local player's body; null while no scene is shown.
    static CMainRolePlayer* GetMaster();
    /// Null for an unknown one. Letter case doesn't matter.
    static CPlayer* Get(std::string_view name);
    /// By the number of the character.
    static CPlayer* GetByDBID(std::uint32_t id);
    /// He dances, with those of that team.
    static void AddDance(CPlayer& player, std::int32_t nTeamID);
    static void RemoveDance(const CPlayer& player);
    static bool IsDancer(const CPlayer& player);
    /// The first of a team, or null.
    static CPlayer* GetDanceTeamer(std::int32_t nTeamID);
    /// Somebody who attacks the local player.
    static CPlayerRobotMonster& CreatePlayerRobot(std::int32_t profession, Vec2 place);

    /// Hides all others, also those who come later; with `bNative` the local player's body too.
    static void SetHide(bool bHide, bool bNative);
    /// Hides all others during a cutscene. Afterwards they are seen again, unless a developer has hidden
    /// them.
    static void ShieldPlayer(bool bHide) { SetHide(bHide || m_bHideClient, false); }
    /// For developers: hides them, or shows them again, with the monsters.
    static void ShieldNonNativePlayer();
    static bool IsShield() { return m_bShield; }
    /// Those who have come along with the local player stand round him.
    static void OnArrived();
    /// Shows those who may be seen: of a crowd only the nearest.
    static void Update();

private:
    static inline bool m_bShield = false, m_bHideClient = false;
    static inline std::map<std::int32_t, std::vector<Ref<CPlayer>>> m_dicDanceTeamPlayer;
};
