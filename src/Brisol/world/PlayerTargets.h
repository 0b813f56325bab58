#pragma once
#include <cstdint>
#include <vector>

#include "platform/Object.h"

class CBiology;
class CMainRolePlayer;
struct TargetArea;

/// Whom the local player fights: the chosen target, and the monsters that are at it.
class PlayerTargets {
public:
    explicit PlayerTargets(CMainRolePlayer& player) : m_player(player) {}
    PlayerTargets(const PlayerTargets&) = delete;

    /// Null when there is none, or no longer.
    CBiology* Target() const;
    /// The server hears of a new one.
    void SetTarget(CBiology* target);
    /// In the midst of a blow: turns to whoever is nearest now.
    void SelectRightTarget();

    /// Whether the player may strike it: alive, in sight, and no player where or while that is forbidden.
    bool IsValidTarget(const CBiology* target) const;
    /// The nearest of those in the area, or null.
    CBiology* GetWantToLockTarget(const TargetArea& area) const;
    /// Whom to attack next within that distance, by GlobleConfig::AutoBattleLockTarget: usually the nearest.
    CBiology* UpdateWantToLockTarget(float fDistance) const;
    /// Goes to that one within the first distance, until it is within the second. Null for nobody.
    CBiology* SearchAndMoveToTarget(float fSearchDistance, float fSkillCastDistance);

    /// Monsters that the player has struck or that have struck it, and that are still there.
    const std::vector<std::int64_t>& AttackedMonsters() const { return m_listAttackMonster; }
    void AddAttackMonster(std::int64_t uid);
    /// Told of each monster that dies on this map.
    void CheckTargetDead(const CBiology& monster);
    /// How many have died since the player came.
    std::int32_t KillMonsterNum() const { return m_nKillMonsterNum; }
    void Update(double seconds);

private:
    void MoveToTargetWhenAttacked();

    CMainRolePlayer& m_player;
    Ref<CBiology> m_target;
    std::vector<std::int64_t> m_listAttackMonster;
    double m_sinceLook = 0;
    std::int32_t m_nKillMonsterNum = 0;
};
