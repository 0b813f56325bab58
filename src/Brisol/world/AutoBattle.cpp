/*
 * Steers the local player's fights frame by frame, both while the mode is on and, in a smaller
 * way, while it is off. Update drives it: walking along the route comes first, then either
 * StrikeBack or, once m_wait has run out, Fight. The route holds the monsters' places and is
 * filled on switching on and on entering a scene. Each walk ordered here leaves its end in m_goal,
 * and a walk that leads elsewhere is taken as the player's own will, before which the fight stands
 * back.
 */
#include "Brisol/world/AutoBattle.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/world/SkillUse.h"
#include "Brisol/world/Targets.h"
#include "PellorEngine/AStar.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "platform/World.h"

// AStar::maxRoute is static and outlives this object, so the limit must be put back. While the
// mode is off m_maxRoute may still be 0 and must not be written.
AutoBattle::~AutoBattle() {
    if (m_bAutoBattle) AStar::maxRoute = m_maxRoute;
}

void AutoBattle::Switch(bool bOn) {
    // A repeated setting changes nothing. Without this a second "on" would save the lifted limit
    // as if it were the usual one.
    if (std::exchange(m_bAutoBattle, bOn) == bOn) return;
    m_player.Targets().ResetTarget();
    m_player.Walk().Stop();
    m_wait = 0;
    m_isStruck = m_bAutoMove = false;
    if (bOn) {
        FillRoute();
        m_maxRoute = std::exchange(AStar::maxRoute, std::numeric_limits<int>::max());
    } else {
        AStar::maxRoute = m_maxRoute;
    }
}

// Offers the route's points to the walker until MoveToPos accepts one. When none is left,
// m_bAutoMove falls and the walk along the points is over.
void AutoBattle::Process_AutoMove() {
    Walker& walk = m_player.Walk();
    const bool isOwnWay = walk.IsSteered() || (walk.IsMoving() && walk.Goal() != m_goal);
    if (isOwnWay || m_player.IsDied()) m_bAutoMove = false;
    if (!m_bAutoMove || walk.IsMoving()) return;
    auto next = m_route.GetNextNavPoint();
    while (next && !m_player.MoveToPos(*next, 0, {this, &AutoBattle::AutoMoveCallBack}))
        next = m_route.GetNextNavPoint();
    // Read after MoveToPos, or the next frame would take this very walk for the player's own and
    // end it.
    m_goal = walk.Goal();
    m_bAutoMove = next.has_value();
}

// There it strikes if the player has wished for that, and else goes on.
void AutoBattle::AutoMoveCallBack(Vec2 place, std::uint32_t uSkillID) {
    // Further than this from the last point it was another walk that ended, and the next Update
    // decides.
    constexpr float kThere = 2;
    const auto point = m_route.GetLastNavPoint();
    if (uSkillID != GameSkillMgr::kNoSkill)
        m_player.Skills().TryUseSkill(uSkillID);
    else if (m_bAutoMove && point && glm::distance(*point, place) < kThere)
        Process_AutoMove();
}

// More than a question: while the player is held up it also stops a walk that he doesn't steer.
// m_hitched runs down in Update only while the mode is on.
bool AutoBattle::InterruptAutoBattle() {
    if (m_hitched <= 0) return m_bDoneClientAIFB;
    if (!m_player.Walk().IsSteered()) m_player.Walk().Stop();
    return true;
}

// A blow that waits comes first.
void AutoBattle::AutoBattleWhenMonsterCleaned() {
    // The mode is tested first, so that InterruptAutoBattle can't stop a walk while it is off.
    if (!m_bAutoBattle || InterruptAutoBattle() || m_player.Skills().IsLockedAttack()) return;
    if (GlobleConfig::m_bLogAttackInfo) DebugCustom::LogError("怪物清理完成，进入自动战斗状态");
    m_player.PushCommand(StateID::Auto);
}

// Without a target the nearest creature serves for the rush alone; it isn't made the target here.
// The passes don't stop at the first success, and one that succeeds is enough for true.
bool AutoBattle::Process_NormalAttack(int nPassCount, bool bCheckAssaultSkill) {
    const CBiology* target = m_player.Targets().Target();
    if (!target && bCheckAssaultSkill) target = GetNearestBiology(m_player, GlobleConfig::AutoBattleDistance);
    if (bCheckAssaultSkill && m_player.Targets().IsValidTarget(target) &&
        m_player.Skills().CheckAndCastAssaultSkill(*target))
        return true;
    bool strikes = false;
    for (int i = 0; i < nPassCount; ++i) strikes |= m_player.Skills().SetNormalAttackParam();
    return strikes;
}

bool AutoBattle::EnterSceneJoyRotSync() {
    // A new scene has monsters again, so the mark of a beaten place must go before the next
    // Update.
    m_bDoneClientAIFB = false;
    FillRoute();
    const auto first = m_route.GetFristNavPoint();
    if (first) m_player.Walk().LookAt(*first);
    return first.has_value();
}

// Where the map's monsters live.
void AutoBattle::FillRoute() {
    // Points lie on the ground: the second coordinate of a Vec2 is the world's z, hence index 2 of
    // the tile's centre. Without a player only the points of the made map are taken.
    std::vector<Vec2> points;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (player)
        for (const CMapPointPair* point : CMapPointTable::Instance()->GetMapPointCSV(player->GetMapID()))
            if (CMapPointTable::GetMatchType(point->m_strMatchType) ==
                eMapPoint_MatchType::eMatchType_Monster)
                points.push_back({point->m_fX, point->m_fY});
    // A map that was made has them elsewhere each time.
    for (const auto& [number, point] : MapPoints::Instance()->All())
        if (point.m_type == eMapPoint_MatchType::eMatchType_Monster)
            points.push_back({point.m_vTileCenter[0], point.m_vTileCenter[2]});
    m_route.Fill(std::move(points));
}

void AutoBattle::Update(const FrameTime& time) {
    constexpr double kLooksEvery = 0.1, kAfterOwnWay = 1;
    // Stands before the test of the mode, because StartAutoMove works without it too.
    if (m_bAutoMove) Process_AutoMove();
    if (!m_bAutoBattle) return StrikeBack();
    if (!m_player.IsEctypeMap() || m_player.IsDied()) return Switch(false);
    m_wait -= time.delta;
    m_hitched -= time.delta;
    const CBiology* enemy = m_player.Targets().Target();
    const bool goesAway = IsOnOwnWay(enemy);
    // Set anew in each frame of the player's own way, so the fight resumes one second after that
    // way has ended.
    if (goesAway) m_wait = kAfterOwnWay;  // the player knows better
    if (m_player.Skills().IsLockedAttack()) {
        if (enemy && !goesAway) m_player.ContinueAttack();
        m_wait = kLooksEvery;  // so that one can walk away between blows
    }
    // With frames of 0.03 s the wait goes 0.1, 0.07, 0.04, 0.01, -0.02: it looks again in the
    // fourth frame.
    if (m_wait > 0 || BattleState::IsFight || InterruptAutoBattle()) return;
    m_wait = kLooksEvery;
    Fight();
    // Whatever walk Fight has begun is noted here, so that IsOnOwnWay doesn't count it as the
    // player's.
    m_goal = m_player.Walk().Goal();
}

// A walk to a goal other than m_goal still isn't his own if it ends near the enemy: 1.5 from the
// enemy belongs to the fight, 3 is a way elsewhere.
bool AutoBattle::IsOnOwnWay(const CBiology* enemy) const {
    constexpr float kBeside = 2;
    const Walker& walk = m_player.Walk();
    if (walk.IsSteered()) return true;
    if (!walk.IsMoving() || walk.Goal() == m_goal) return false;
    return !enemy || glm::distance(walk.Goal(), enemy->GetPlace()) > kBeside;
}

// Answers the one with the most enmity. The blow stays remembered over several frames until an
// attack is accepted or one of the conditions fails.
void AutoBattle::StrikeBack() {
    if (!m_isStruck || m_player.IsInState(StateID::Strike)) return;
    PlayerTargets& targets = m_player.Targets();
    CBiology* enemy = Creatures::Instance()->FindBiology(m_player.GetWounds().GetEnmity().GetMaxEnmityChar());
    // The enemy is used below without another test, so IsValidTarget has to refuse a null one.
    m_isStruck =
        m_player.IsEctypeMap() && !BattleState::IsFight && !IsOnOwnWay(enemy) && targets.IsValidTarget(enemy);
    if (!m_isStruck) return;
    const float reach = m_player.Skills().NormalRange();
    if (glm::distance(enemy->GetPlace(), m_player.GetPlace()) > reach) {
        // Out of reach the blow is kept only while the player walks; if he stands, it is forgotten
        // and he isn't sent after the enemy.
        m_isStruck = m_player.Walk().IsMoving();  // to that enemy
        return;
    }
    targets.SetTarget(enemy);
    m_isStruck = !Process_NormalAttack(1, false);
}

// One decision for each look: find a target, come within reach of it, or strike it. Most branches
// return after one order, and the next look goes on from there.
void AutoBattle::Fight() {
    PlayerTargets& targets = m_player.Targets();
    SkillUse& skills = m_player.Skills();
    const float reach = skills.NormalRange();
    CBiology* target = targets.Target();
    const TargetArea around{.fCircleRadius = GlobleConfig::AutoBattleDistance};
    // A walk under way is only broken off when somebody within the circle can be locked.
    if (!target && m_player.Walk().IsMoving() && !targets.GetWantToLockTarget(around))
        return;  // on the way to the next point
    if (!target) {
        target = targets.SearchAndMoveToTarget(GlobleConfig::AutoBattleDistance, reach);
        targets.SetTarget(target);
        // Finding an enemy ends the walk along the points; finding none leaves it as it was.
        m_bAutoMove &= !target;
        if (target) return m_route.SetMoveToNextNavigatorFlag(false);
        if (const auto next = m_route.MoveNextNavigator(m_player.GetPlace(), reach))
            m_player.MoveToPos(*next);
        else
            StartAutoMove();
        return;
    }
    if (glm::distance(target->GetPlace(), m_player.GetPlace()) > reach) {
        if (skills.CheckAndCastAssaultSkill(*target)) return;
        // Asks for one less than the reach, so with a reach of 3 it wants to come within 2 and a
        // small step of the target doesn't undo the approach. If no way leads there, the target is
        // dropped and the next look searches afresh.
        if (!m_player.MoveToPos(target->GetPlace(), reach - 1)) targets.ResetTarget();
        return;
    }
    if (!targets.IsValidAttack(target)) return;
    const std::uint32_t skill = skills.GetAutoBattleSkillIdByCanUseSkillList();
    // 0 means that no skill can be used now. Then, or if the skill is refused, a normal attack or
    // a rush takes its place.
    if (skill == 0 || !skills.TryUseSkill(skill)) {
        Process_NormalAttack(1, true);
    } else if (GlobleConfig::m_bLogAttackInfo) {
        DebugCustom::Log("AutoBattleStartTime:" + std::to_string(World::Get().Time().now) +
                         "SkillID=" + std::to_string(skill));
    }
}
