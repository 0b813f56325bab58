#pragma once
#include <cstdint>

class CMonster;

/// The monsters among the creatures of the scene.
class GameMonsterMgr {
public:
    /// During a cutscene. Call it again for those who come later.
    static void SetHide(bool bHide);
    /// None of them thinks until they may again.
    static void SetAllMonsterStopThink(bool bStop);
    static void SetAllMonsterHideName(bool bHide);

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
    static void CleanUp() { m_nCreateRef = m_nDeadRef = 0; }

private:
    static inline std::int32_t m_nCreateRef = 0, m_nDeadRef = 0, m_nMonsterIDByDead = 0;
};
