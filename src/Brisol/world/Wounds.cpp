/*
 * Keeps a creature's health and the queue of blows under way to it. AddDamageResult puts a blow
 * in; it comes out when its time has run down in Update, or earlier through OnSeeDamage when the
 * attacker's clip reaches a hit point. Both lead to Take, where the first hit point alone changes
 * health through Count, while each one that isn't a miss or healing makes the body react. Count
 * also marks the moment of death, which SetHp revokes as soon as there is life again.
 */
#include "Brisol/world/Wounds.h"

#include "Brisol/combat/GameHUDMgr.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/world/BiologyController.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/PlayerControl.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "platform/World.h"

namespace {
/// What a hit point does to those it strikes; the last one that the table names also stands for later ones.
const HitPointFeedbackParam* FeedbackOf(const CClientSkillPair* skill, std::size_t hitPoint) {
    // Only the first reaction entry is used. With three params, hit point 5 takes index 2; the
    // test for empty comes first, since size() - 1 would wrap round at 0.
    if (!skill || skill->m_listHitPointReAction.empty()) return nullptr;
    const auto& all = skill->m_listHitPointReAction.front().m_ListFeedbackParam;
    return all.empty() ? nullptr : &all[std::min(hitPoint, all.size() - 1)];
}

/// Players' wounds look otherwise than those of monsters, and those that pets make, too.
FightNumberType LookOf(const SAttTargetResult& result, const CBiology& target) {
    using enum FightNumberType;
    const FightNumberType type = GameHUDMgr::GetFightNumberType(result);
    const bool isCrit = type == FNT_Crit;
    // Healing looks the same on everybody, so it is sorted out first. A player as target goes
    // before a pet as attacker.
    if (type == FNT_Restore) return type;
    if (target.IsPlayer()) return isCrit ? FNT_CritMonsterAttackPlayer : FNT_MonsterAttackPlayerNormal;
    const CBiology* attacker = Creatures::Instance()->FindBiology(result.stAttackerWho);
    if (attacker && attacker->GetClassId() == tEntity_Class::tEntity_Class_Pet)
        return isCrit ? FNT_CritPetAttackMonster : FNT_PetAttackMonsterNormal;
    return isCrit ? type : FNT_NormalAttack;
}
}  // namespace

// A highest value of at least 1 keeps the division below valid, and m_max of 0 thus means that
// health was never told. A monster with 150 of 100 keeps 150 and shows a full bar; others are cut
// to 100.
void Wounds::SetHp(std::int32_t hp, std::int32_t max) {
    constexpr std::int32_t kMost = 2'000'000'000;
    const bool mayExceed = m_owner.IsBaseMonster() || m_owner.IsPlayerRobot();
    m_max = std::max(max, 1);
    m_hp = std::clamp(hp, 0, mayExceed ? kMost : m_max);
    if (m_hp > 0) m_owner.ClearHitToDie();
    BiologyHUDLogic* hud = m_owner.GetHUD();
    if (!hud) return;
    hud->ShowState(IsHurt());
    hud->UpdateHPInfo(std::min(static_cast<float>(m_hp) / static_cast<float>(m_max), 1.0f));
}

bool Wounds::AddDamageResult(const SAttTargetResult& result, double seconds, const CClientSkillPair* skill) {
    const CSeeDamgeCompare key{World::Get().Time().realNow + seconds, result.stAttackerWho};
    const auto isKnown = [&key](const Blow& blow) { return blow.key == key; };
    // Only blows still in the queue are compared, and the moments must be exactly equal.
    if (m_owner.IsPlayerRobot() && std::ranges::any_of(m_blows, isKnown)) return false;
    m_blows.push_back({seconds, result, skill, 0, key});
    if (!skill) return true;
    const std::vector<float>& times = skill->lstHitTime;
    // Later hit points keep their distance from the first: with 2 seconds and times 0.25, 0.5 and
    // 1, blows land after 2, 2.25 and 2.75. All carry the same record, but only the one with hit
    // point 0 counts.
    for (std::size_t i = 1; i < times.size(); ++i)
        m_blows.push_back({seconds + times[i] - times[0], result, skill, i, key});
    return true;
}

// Later hit points are left out, as they don't change health.
bool Wounds::AwaitsLastBlow() const {
    return m_max > 0 && std::any_of(m_blows.begin(), m_blows.end(), [](const Blow& blow) {
               return blow.hitPoint == 0 && blow.result.nTagHp <= 0;
           });
}

// The mark of death goes too, since the blow that was to cause it may be among those dropped.
void Wounds::ClearDamageResult() {
    m_blows.clear();
    m_owner.ClearHitToDie();
}

void Wounds::Update(const FrameTime& time) {
    // Before the early return, so enmity goes on changing while no blow is under way.
    m_enmity.UpdateEnmity(time.delta);
    if (m_blows.empty()) return;
    // Due blows are taken out first and felt afterwards, so Take never runs while the queue is
    // being rearranged. Several in one frame are felt in the order of the queue.
    std::vector<Blow> home;
    std::erase_if(m_blows, [&](Blow& blow) {
        if ((blow.seconds -= time.realDelta) > 0) return false;
        home.push_back(blow);
        return true;
    });
    for (const Blow& blow : home) Take(blow, FeedbackOf(blow.skill, blow.hitPoint));
}

// One blow for each call, the first in the queue from this attacker, however long it still had to
// wait. It is copied because erasing ends the iterator.
void Wounds::OnSeeDamage(const CBiology& attacker, const HitPointFeedbackParam& param) {
    const auto isNext = [&](const Blow& blow) { return blow.result.stAttackerWho == attacker.GetUid(); };
    const auto found = std::ranges::find_if(m_blows, isNext);
    if (found == m_blows.end()) return;
    const Blow blow = *found;
    m_blows.erase(found);
    Take(blow, &param);
}

void Wounds::Count(const SAttTargetResult& result) {
    GameHUDMgr* numbers = GameHUDMgr::getSingleton();
    const bool isBroken = m_owner.IsBrokenObject();
    // A miss on a broken object changes nothing, not even its health.
    if (isBroken && GameHUDMgr::GetFightNumberType(result) == FightNumberType::FNT_Miss) return;
    if (numbers && m_owner.m_bInSight && !isBroken)
        numbers->ShowFightNumber(m_owner.GetUid(), m_owner.GetFigure().Root(), LookOf(result, m_owner),
                                 std::abs(result.stTagNum));
    if (m_max > 0) SetHp(result.nTagHp, m_max);  // else nobody has told how healthy it was
    // Once set it stays set here, even if health rises later.
    m_owner.m_bKilled |= m_max > 0 && m_hp == 0;
    // A mark that exists is kept, so the time is that of the first deadly blow. It goes by the
    // record alone and is set even when health was never told.
    if (result.nTagHp > 0 || m_owner.GetSetHitToDieTime()) return;
    m_owner.SetHitToDie(World::Get().Time().realNow);
    if (GlobleConfig::m_bLogKeyAction)
        DebugCustom::LogWarning(" FrameCount " + std::to_string(World::Get().Time().frame) + " SetHitToDie " +
                                std::to_string(m_owner.GetUid()));
}

void Wounds::Take(const Blow& blow, const HitPointFeedbackParam* param) {
    const SAttTargetResult& result = blow.result;
    const FightNumberType type = GameHUDMgr::GetFightNumberType(result);
    if (blow.hitPoint == 0) Count(result);
    // Healing and misses end here: no stagger and no enmity.
    if (type == FightNumberType::FNT_Restore || type == FightNumberType::FNT_Miss) return;
    if (m_owner.IsBaseMonster() || m_owner.IsPlayerRobot())
        PlayerControl::Instance()->AddElement_HTHL(World::Get().Time().realNow, m_owner);
    DirectHitPoint(blow, param);
    // Tested after the strike, so the dying are still thrown. Follow-up hits add no enmity, or one
    // blow would be blamed several times.
    if (m_owner.m_bKilled || blow.hitPoint > 0) return;
    m_enmity.FastFillEnmity(result.stAttackerWho, result.stTagNum);
    // Whoever has the most enmity, not necessarily the one who just struck. Players gather enmity
    // too, but aren't turned by it.
    CBiology* enemy = Creatures::Instance()->FindBiology(m_enmity.GetMaxEnmityChar());
    if (!enemy || m_owner.IsPlayer()) return;
    m_owner.Walk().LookAt(enemy->GetPlace());
    if (Fighter* fighter = m_owner.GetFighter()) fighter->Targets().SetTarget(enemy);
}

void Wounds::DirectHitPoint(const Blow& blow, const HitPointFeedbackParam* param) {
    if (param && param->m_iFeedbackHitEffectID > 0)
        GameEffectMgr::CreateBindEffect(static_cast<std::uint32_t>(param->m_iFeedbackHitEffectID),
                                        m_owner.GetFigure());
    const CBiology* attacker = Creatures::Instance()->FindBiology(blow.result.stAttackerWho);
    // Without an attacker both places are the same, which means no direction.
    const Vec2 here = m_owner.GetPlace(), from = attacker ? attacker->GetPlace() : here;
    if (blow.skill && blow.skill->m_ucameraEffect == 1)
        GameLogicManager::ShakeCamera(from.x, from.y, blow.skill->m_fbeattackActionDuration);
    // Who dies of it is thrown.
    const float distance = !param             ? 0
                           : m_owner.IsDied() ? param->m_fForcePush * param->m_fCriticalForce
                                              : param->m_fTranslate;
    // Normalizing a zero vector would give no number. From (0, 0) to (3, 4) the way is (0.6, 0.8),
    // and a distance of 2 shoves by (1.2, 1.6).
    const Vec2 way = from == here ? Vec2(0) : glm::normalize(here - from);
    auto* orders = BiologyObjectHelper::AddBilogyHelperObject(&m_owner.GetFigure().Root(), false);
    if (orders && param)
        orders->UpdateHitPointFeedbackData(
            *param, way, m_owner.IsDied() ? eHitType::eHitType_Critical : eHitType::eHitType_Translate,
            false);
    // Called without params too, then with neither shove nor lift.
    m_owner.DoStrike(param ? param->m_strFeedbackActionName : "", way * distance,
                     param ? param->m_fForceUp : 0);
}
