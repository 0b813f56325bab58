/*
 * Finds, checks and keeps whom the local player strikes. A search gathers the creatures of an
 * area, IsValidTarget sifts them, and the rest stay in m_lstWantToLockTarget, sorted by distance,
 * for UpdateWantToLockTarget to choose from. The chosen target is kept apart in m_target and is
 * checked again whenever Target reads it. Update drives what happens by itself: it frees a stuck
 * attack stage, sends a struck player to his enemy, draws a struck monster along and keeps the
 * list of attackers. CheckTargetDead shortens that list, too, and tells the automatic battle when
 * it is empty.
 */
#include "Brisol/world/PlayerTargets.h"

#include <algorithm>

#include "Brisol/config/SceneMonsterCfg.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/world/AutoBattle.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameZoneMgr.h"
#include "Brisol/world/Moving.h"
#include "Brisol/world/PlayerControl.h"
#include "Brisol/world/SkillUse.h"
#include "Brisol/world/Targets.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/MathEx.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"

namespace {

// Takes null, so that the result of a lookup or of Target can be passed on unchecked.
bool IsMonster(const CBiology* creature) {
    return creature && creature->IsBaseMonster();
}

/// Monsters' leaders, and other players.
bool IsDangerous(const CBiology& creature) {
    // A monster without a row in the table doesn't count as dangerous.
    const auto* monster = dynamic_cast<const CMonster*>(&creature);
    const CMonsterPair* row = monster ? CMonsterTable::Instance()->Find(monster->MonsterID()) : nullptr;
    return creature.IsPlayer() || (row && row->GetMonsterType() == eMonster_MonsterType::eMonsterType_Boss);
}

// Draws the searched area for debugging. The rectangle is given by its half sides, and a circle
// without an angle is drawn with the full 360 degrees.
void Show(const CBiology& source, const TargetArea& area) {
    const Quat view = FromEuler({0, source.Walk().Heading(), 0});
    if (area.GetCheckAurasDistanceType() == ECheckAurasType::eCAT_Rect)
        MathEx::DrawRect(source.GetPos(), view, area.fRectWidth / 2, area.fRectHeight / 2,
                         area.fCastDistance);
    else
        MathEx::DrawAreaEx(source.GetPos(), view, area.fCircleRadius, area.fAngle > 0 ? area.fAngle : 360);
}

// Fills the list with those in the area and returns the nearest, who may still be no valid target:
// the caller has to check. An unknown shape gives null and leaves the list as it was.
CBiology* FindNearest(std::vector<CBiology*>& all, const CBiology& source, const TargetArea& area) {
    if (GlobleConfig::m_bLogAttackInfo) Show(source, area);
    switch (area.GetCheckAurasDistanceType()) {
        case ECheckAurasType::eCAT_Circle:
            return GetNearestBiologyInCircle(all, source, area.fCircleRadius);
        case ECheckAurasType::eCAT_FanShape:
            return GetNearestBiologyInFanShape(all, source, area.fCircleRadius, area.fAngle);
        case ECheckAurasType::eCAT_Rect:
            return GetNearestBiologyInRect(all, source, area.fRectWidth, area.fRectHeight,
                                           area.fCastDistance);
        default:
            return nullptr;
    }
}

// A place that belongs to no zone permits fights between players.
bool IsInPKDisableZone(const CBiology& player) {
    const CClientZoneInfo* zone = GameZoneMgr::CheckZoneInfo(player.GetPlace());
    return zone && !zone->CanPK;
}

}  // namespace

CBiology* PlayerTargets::Target() const {
    // A target that can't be struck for now, perhaps because it is out of sight, gives null but
    // stays in m_target, and is returned again as soon as it is valid.
    return m_target && IsValidTarget(&*m_target) ? m_target.Get() : nullptr;
}

void PlayerTargets::SetTarget(CBiology* target) {
    // The same target again changes nothing, not even the outline. With null the target is
    // cleared, but PlayerControl isn't told.
    if (m_target.Get() == target) return;
    m_target = target;
    if (target) PlayerControl::Instance()->HightLightCreature(target);
}

void PlayerTargets::ResetTarget() {
    if (GlobleConfig::m_bLogAttackInfo) DebugCustom::Log("ResetTarget");
    SetTarget(nullptr);
}

void PlayerTargets::SelectRightTarget() {
    // SetTarget also gets a null result, so a search without success drops the former target.
    CBiology* found = GetWantToLockTarget({.fCircleRadius = GlobleConfig::AutoBattleDistance});
    SetTarget(found);
    if (found)
        m_player.Walk().LookAt(found->GetPlace());
    else
        DebugCustom::Log("需要扩大搜索范围并移动到攻击范围");
}

bool PlayerTargets::IsValidTarget(const CBiology* target) const {
    // Has to come first, as it also catches null; everything after it reads the target.
    if (IsInValidAttackTarget(target) || target->IsDied() || !target->m_bInSight) return false;
    // Accepted before the rules for fights between players, so neither PK mode nor zones hold for
    // these.
    if (dynamic_cast<const CPlayerRobotMonster*>(target)) return true;
    const SMsgZS_PropertyPublic& own = m_player.PropertyPublic();
    const auto* other = dynamic_cast<const CPlayer*>(target);
    // Without the test for an empty name, two players who have no family would count as members of
    // the same one.
    const bool isOfOwnFamily =
        other && !own.szFamilyName.empty() && other->PropertyPublic().szFamilyName == own.szFamilyName;
    if (!IsTargetCanPK(target, PKMode{own.nPKMode}, isOfOwnFamily)) return false;
    // One of the two standing in a zone without PK is enough to forbid the blow. Monsters may be
    // struck there.
    return !target->IsPlayer() || (!IsInPKDisableZone(m_player) && !IsInPKDisableZone(*target));
}

// True means that it must not be struck, the reverse of IsValidTarget.
bool PlayerTargets::IsInValidAttackTarget(const CBiology* target) const {
    constexpr int kOfPeace = 9;
    return !target || target == &m_player || target->GetCampId() == kOfPeace;
}

bool PlayerTargets::IsValidAttack(const CBiology* target) const {
    if (m_player.InUnContorl()) return false;
    // Without a cast, the tests of the skill are skipped and just control and target decide. With
    // one, the skill needs its row, an entry for its level, and to have cooled down.
    const SkillCastInfo* cast = m_player.Skills().Cast();
    if (cast && !cast->Row()) {
        DebugCustom::LogWarning("Can`t find skill info.ID:" + std::to_string(cast->uSkillID));
        return false;
    }
    if (cast && (!HasSkillInfo(cast->uSkillID, cast->uSkillLevel) ||
                 !m_player.Skills().IsSkillColdDownById(cast->uSkillID)))
        return false;
    return IsValidTarget(target);
}

CBiology* PlayerTargets::GetWantToLockTarget(const TargetArea& area) {
    std::vector<CBiology*> found;
    // Taken before the list is sifted, so it may be invalid. With a dead creature at distance 2
    // and valid ones at 4 and 6, the nearest fails the check below and the one at 4 is returned.
    CBiology* nearest = FindNearest(found, m_player, area);
    std::erase_if(found, [this](const CBiology* one) { return !IsValidTarget(one); });
    SortByDistance(found, m_player);
    // Each search replaces the candidates of the one before, even with an empty list.
    m_lstWantToLockTarget.assign(found.begin(), found.end());
    return IsValidTarget(nearest) ? nearest : found.empty() ? nullptr : found.front();
}

std::vector<CBiology*> PlayerTargets::WantToLockTargets() const {
    std::vector<CBiology*> present;
    // Leaves out those who no longer exist, but doesn't check again whether the others are still
    // valid.
    for (const Ref<CBiology>& one : m_lstWantToLockTarget)
        if (one) present.push_back(one.Get());
    return present;
}

CBiology* PlayerTargets::FindMonsterWhenAutoBattle() const {
    // The first that fits is taken, so the order of GetNearestBiologys decides. Target and
    // candidates stay as they are.
    for (CBiology* found : GetNearestBiologys(m_player, {.fCircleRadius = GlobleConfig::AutoBattleDistance}))
        if (IsMonster(found) && IsValidTarget(found)) return found;
    return nullptr;
}

CBiology* PlayerTargets::UpdateWantToLockTarget(float fDistance) {
    const CBiology* nearest = GetWantToLockTarget({.fCircleRadius = fDistance});
    const std::int64_t enemy = m_player.GetWounds().GetEnmity().GetMaxEnmityChar();
    // The candidates come nearest first, so of several dangerous ones the nearest wins. By
    // Priority, a leader at 8 goes before a common monster at 3.
    for (CBiology* found : WantToLockTargets()) {
        const bool isWanted =
            GlobleConfig::AutoBattleLockTarget == EAUTOBATTLELOCKTAEGET::MostEnmity ? found->GetUid() == enemy
            : GlobleConfig::AutoBattleLockTarget == EAUTOBATTLELOCKTAEGET::Priority ? IsDangerous(*found)
                                                                                    : found == nearest;
        if (isWanted) return found;
    }
    // Nobody fits the rule, perhaps because the one with the most enmity is beyond fDistance: then
    // it is the nearest candidate.
    return m_lstWantToLockTarget.empty() ? nullptr : m_lstWantToLockTarget.front().Get();
}

void PlayerTargets::SyncAttackTargetPos() {
    m_VecLastAttackPos = m_player.GetPlace();
}
bool PlayerTargets::IsInSyncTargetPos() const {
    // False as long as no place is noted. The comparison is exact, so the smallest step counts.
    return m_VecLastAttackPos && *m_VecLastAttackPos != m_player.GetPlace();
}

void PlayerTargets::FollowPlayer() {
    const SkillCastInfo* cast = m_player.Skills().Cast();
    CBiology* target = Target();
    const bool isThrown =
        cast && cast->Row() && cast->Row()->eAttackType == SkillAttackType::eST_BulletAttack;
    if (!IsInSyncTargetPos() || isThrown || !IsMonster(target)) return;
    // Noted before the tests below, so that one step of the player is dealt with once, even if the
    // monster can't be moved.
    SyncAttackTargetPos();
    const Vec2 here = m_player.GetPlace(), way = target->GetPlace() - here;
    // A way of length zero has no direction and can't be normalized.
    if (way == Vec2(0)) return;
    // The two then just touch. With the player at (0, 0), a monster at (10, 0) and radii of 1 and
    // 2, the monster is put at (3, 0); one at (1, 0) is pushed out to there.
    const float reach = m_player.GetInteractRadius() + target->GetInteractRadius();
    const Vec2 place = here + glm::normalize(way) * reach;
    DebugCustom::Log("MainRole 1302 Pos x=" + std::to_string(here.x) + "y=" + std::to_string(here.y));
    if (!SceneManager::GetInstance()->IsBlock(place)) target->Walk().Warp(place);
}

CBiology* PlayerTargets::SearchAndMoveToTarget(float fSearchDistance, float fSkillCastDistance) {
    constexpr float kWellInside = 1;
    if (GlobleConfig::m_bLogAttackInfo) DebugCustom::Log("extend search radiaus and move to the right pos ");
    CBiology* found = UpdateWantToLockTarget(fSearchDistance);
    if (!found) return nullptr;
    m_player.Walk().LookAt(found->GetPlace());
    // Asks for a distance one unit inside the reach, so that the blow doesn't fail at its very
    // edge: with a reach of 5 and an enemy at 12, it is 4. A reach below 1 gives 0 instead of a
    // negative distance.
    if (glm::distance(found->GetPlace(), m_player.GetPlace()) > fSkillCastDistance)
        m_player.MoveToPos(found->GetPlace(), std::max(fSkillCastDistance - kWellInside, 0.0f));
    return found;
}

void PlayerTargets::AddAttackMonster(std::int64_t uid) {
    // Passes over ids already listed and those that belong to no present monster, so Update can
    // call it each time.
    const auto found = std::find(m_listAttackMonster.begin(), m_listAttackMonster.end(), uid);
    if (found != m_listAttackMonster.end() || !IsMonster(Creatures::Instance()->FindBiology(uid))) return;
    m_listAttackMonster.push_back(uid);
}

// Who stands there and is struck goes to who strikes him.
void PlayerTargets::MoveToTargetWhenAttacked() {
    // Candidates of an earlier search also hold him back, until they are cleared or gone.
    const bool isFree = !Target() && WantToLockTargets().empty() && !m_player.Walk().IsMoving();
    if (!m_player.IsInState(StateID::Strike) || !isFree) return;
    std::vector<CBiology*> monsters;
    for (const auto& creature : Creatures::Instance()->All())
        if (IsMonster(creature.get())) monsters.push_back(creature.get());
    const CBiology* enemy = FightTargets::GetNearesetBiologyInAttacker(m_player, monsters);
    if (!enemy) return;
    // Without a place to fight from, he heads for the enemy's own position, and SetMoveTo is told
    // which of the two it is.
    const auto place = TryBattle(m_player.GetPlace(), enemy->GetPlace(), SkillUse::GetCasterRange(0));
    m_player.SetMoveTo(place.value_or(enemy->GetPlace()), place.has_value());
}

void PlayerTargets::CheckTargetDead(const CBiology& monster) {
    std::erase(m_listAttackMonster, monster.GetUid());
    m_player.GetWounds().GetEnmity().RemoveEnmity(monster.GetUid());
    // With 7 and 9 on the list, the death of 7 changes nothing more, and that of 9 starts this. A
    // monster that was never listed does so as well if the list is empty.
    if (m_listAttackMonster.empty()) m_player.Automatic().AutoBattleWhenMonsterCleaned();
}

void PlayerTargets::CheckAttackStage() {
    using enum eAttackStage;
    // An idle player has no blow under way whose end could still change the stage, so the two
    // waiting stages go back to waiting for input. Others are left alone.
    const eAttackStage stage = m_player.GetAttackStage();
    if (!m_player.IsInState(StateID::Idle) ||
        (stage != eAttackStage_WaitAttackEnd && stage != eAttackStage_WaitGestureSkillEnd))
        return;
    m_player.SetAttackStage(eAttackStage_WaitInput);
    if (GlobleConfig::m_bLogAttackInfo) DebugCustom::LogWarning("强制设定为等候输入状态");
}

void PlayerTargets::Update(double seconds) {
    CheckAttackStage();
    MoveToTargetWhenAttacked();
    FollowPlayer();
    AddAttackMonster(m_player.GetWounds().GetEnmity().GetMaxEnmityChar());
    // The list is cleared up about once a second. The time beyond the second is dropped: after 0.4
    // three times it starts from 0 again, not from 0.2.
    if ((m_sinceLook += seconds) < 1) return;
    m_sinceLook = 0;
    // Catches monsters that went away without a call of CheckTargetDead. The automatic battle
    // isn't told of an empty list here.
    std::erase_if(m_listAttackMonster, [](std::int64_t uid) {
        const CBiology* monster = Creatures::Instance()->FindBiology(uid);
        return !IsMonster(monster) || monster->IsDied();
    });
}
