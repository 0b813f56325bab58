#pragma once
#include <cstdint>
#include <memory>
#include <optional>

#include "Brisol/tables/SharedEnums.h"
#include "platform/Math.h"

class CBiology;
class CMonster;

/// The monsters among the creatures of the scene.
class GameMonsterMgr {
public:
    /// All monsters come from here: somebody who fights, a trap, a box, a blocker or a cart. What it is the
    /// monster table says, unless it is told; null for passages and for what only breaks. The point is that
    /// of the map, if it stands on one.
    static std::unique_ptr<CBiology> Create(std::int64_t uid, std::int32_t nMonsterID,
                                            tEntity_Class childKind = {},
                                            std::optional<std::int32_t> nPointIndex = {});
    /// Without a server: one of the table comes there and fights by itself. Null with one, for things and
    /// for an unknown kind.
    static CMonster* CreateMonsterToScenes(std::int32_t nMonsterID, Vec2 place, float heading);

    /// During a cutscene. Call it again for those who come later.
    static void SetHide(bool bHide);
    /// None of them thinks until they may again.
    static void SetAllMonsterStopThink(bool bStop);
    static void SetAllMonsterHideName(bool bHide);
    /// The player has won a place of his own: they stop, and he needn't look for others.
    static void KillAllMonster();

    // Since the player has come to the map: how many have appeared before his eyes, and how many have died.

    static std::int32_t CreateRef() { return m_nCreateRef; }
    static std::int32_t DeadRef() { return m_nDeadRef; }
    /// The last one's number in the monster table.
    static std::int32_t MonsterIDByDead() { return m_nMonsterIDByDead; }
    /// All who have appeared are dead.
    static bool CanLuaCreateMonster() { return m_nDeadRef != 0 && m_nCreateRef == m_nDeadRef; }
    static void OnAppeared(const CMonster& monster);
    static void OnDead(const CMonster& monster);
    /// The map is left.
    static void CleanUp();

private:
    static inline std::int32_t m_nCreateRef = 0, m_nDeadRef = 0, m_nMonsterIDByDead = 0;
};
