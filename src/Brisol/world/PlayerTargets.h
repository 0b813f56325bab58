#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "platform/Math.h"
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
    /// Whoever it is shines from then on.
    void SetTarget(CBiology* target);
    void ResetTarget();
    /// In the midst of a blow: turns to whoever is nearest now.
    void SelectRightTarget();

    /// Whether the player may strike it: alive, in sight, and no player where or while that is forbidden.
    bool IsValidTarget(const CBiology* target) const;
    /// Whether the present cast may strike it, or any blow without one: the player is in control, and the
    /// skill has rested.
    bool IsValidAttack(const CBiology* target) const;
    /// Nobody, the player himself, and who belongs to the side of peace.
    bool IsInValidAttackTarget(const CBiology* target) const;
    /// The nearest of those in the area, or null. The others are candidates.
    CBiology* GetWantToLockTarget(const TargetArea& area);
    /// Of the last search, the nearest first.
    std::vector<CBiology*> WantToLockTargets() const;
    void ClearWantToLockTargets() { m_lstWantToLockTarget.clear(); }
    /// Whom to attack next within that distance, by GlobleConfig::AutoBattleLockTarget: usually the nearest.
    CBiology* UpdateWantToLockTarget(float fDistance);
    /// The nearest monster within GlobleConfig::AutoBattleDistance, or null.
    CBiology* FindMonsterWhenAutoBattle() const;
    /// Goes to that one within the first distance, until it is within the second. Null for nobody.
    CBiology* SearchAndMoveToTarget(float fSearchDistance, float fSkillCastDistance);

    /// Monsters that the player has struck or that have struck it, and that are still there.
    const std::vector<std::int64_t>& AttackedMonsters() const { return m_listAttackMonster; }
    void AddAttackMonster(std::int64_t uid);
    // A struck monster stands where a blow of the player's reaches it: it follows his steps.

    /// He strikes from here.
    void SyncAttackTargetPos();
    /// He has left the place from where he struck.
    bool IsInSyncTargetPos() const;
    void ResetLastAttackPos() { m_VecLastAttackPos.reset(); }

    /// Told of each monster that dies on this map.
    void CheckTargetDead(const CBiology& monster);
    /// How many have died since the player came.
    void SetKillMonsterNum(std::int32_t nNum) { m_nKillMonsterNum = std::max(nNum, 0); }
    std::int32_t KillMonsterNum() const { return m_nKillMonsterNum; }
    void Update(double seconds);

private:
    void MoveToTargetWhenAttacked();
    void FollowPlayer();
    /// Nothing waits for the end of a blow that isn't struck any more.
    void CheckAttackStage();

    CMainRolePlayer& m_player;
    Ref<CBiology> m_target;
    std::vector<Ref<CBiology>> m_lstWantToLockTarget;
    std::optional<Vec2> m_VecLastAttackPos;
    std::vector<std::int64_t> m_listAttackMonster;
    double m_sinceLook = 0;
    std::int32_t m_nKillMonsterNum = 0;
};
