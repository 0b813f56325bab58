/*
 * Turns blows, told by the server or worked out here, into what their targets feel. Both ways end
 * in one record per target: messages bring the records along, while Strike gets them from CFormula
 * and keeps only those that no server will tell of. Show then hands each record to the cast, or to
 * a bullet that delivers it on arrival. Feel is the last step and puts the record into the
 * target's Wounds. The attacker's present cast is shared by all of this, so CastOf decides first
 * whether it goes on or is replaced.
 */
#include "Brisol/world/WorldFights.h"

#include "Brisol/items/UseItemCom.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/AttackState.h"
#include "Brisol/world/Bullet.h"
#include "Brisol/world/CFormula.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/SkillUse.h"
#include "Brisol/world/Targets.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/World.h"

namespace {

// Queued with no delay, so the target takes it in its next Wounds::Update. Without a skill it
// strikes just once and no table says how it feels. A target that isn't found any more drops the
// record.
void Feel(const SAttTargetResult& result, const CClientSkillPair* skill = nullptr) {
    if (CBiology* target = Creatures::Instance()->FindBiology(result.stTargetWho))
        target->GetWounds().AddDamageResult(result, 0, skill);
}

/// What the attack throws; the blow that it carries is felt where it arrives.
Bullet::Flight Missile(const SkillCastInfo& cast, CBiology& attacker) {
    // The row is used unchecked: callers come here only after IsThrown, which is false for a cast
    // without one.
    const CClientSkillPair& skill = *cast.Row();
    const auto& steps = skill.m_listHitPointReAction;
    Bullet::Flight flight{.caster = &attacker,
                          .speed = static_cast<float>(skill.m_uflySpeed),
                          .delay = static_cast<float>(cast.UntilHit())};
    // The effect of the first step goes before that of the skill, if it is above 0. The floor of 0
    // matters because a negative float has no defined value as an unsigned number: no step and -1
    // give 0, no step and 31 give 31.
    const std::int32_t ofStep = steps.empty() ? 0 : steps.front().m_iCastEffectID;
    flight.effect = static_cast<std::uint32_t>(ofStep > 0 ? ofStep : std::max(skill.m_fcastEffect, 0.0f));
    if (!skill.m_listEffectCurvePoint.empty()) flight.speeds = skill.m_listEffectCurvePoint.front();
    return flight;
}

// A judged blow: the record is fixed now, and the flight only decides when it is felt.
void Shoot(SkillCastInfo& cast, CBiology& attacker, const SAttTargetResult& result) {
    CBiology* target = Creatures::Instance()->FindBiology(result.stTargetWho);
    const CClientSkillPair* row = cast.Row();
    Bullet::Flight flight = Missile(cast, attacker);
    flight.target = target;
    // Must be read before the record is added: the list is still empty for the first missile, so
    // that one is loud and those after it in the same cast are quiet.
    flight.isQuiet = !cast.m_listResult.empty();
    // Added even when the target isn't found, since OnMsgSeeAttack3 compares the length of this
    // list with the number in the message.
    cast.m_listResult.push_back(result);
    flight.onHit = {target, [result, row] { Feel(result, row); }};
    // It has been decided already how the target is.
    flight.onLost = {target, [result, target] { target->GetWounds().Count(result); }};
    // If no bullet can be thrown, the blow waits in the target's queue for the moment of the hit
    // instead, so it isn't lost.
    if (target && !Bullet::Throw(std::move(flight)))
        target->GetWounds().AddDamageResult(result, cast.UntilHit(), row);
}

/// No server judges it: what it does is worked out when it arrives. Who has outrun it isn't hurt.
void ShootUnjudged(const SkillCastInfo& cast, CBiology& attacker, CBiology& target) {
    // The cast is copied into the delivery, because the attacker may have begun another one by the
    // time the missile lands. The attacker itself is held by a Ref and tested then; without it
    // nothing is judged.
    Bullet::Flight flight = Missile(cast, attacker);
    flight.target = &target;
    flight.onHit = {&target, [cast, from = Ref<CBiology>(&attacker), &target] {
                        if (!from) return;
                        SkillCastInfo judged = cast;
                        // Emptied so that only what is worked out now is felt, and not the records
                        // that the cast had when it was thrown.
                        judged.m_listResult.clear();
                        CFormula().OnceCalcByLocalVersion_SingleTarget(target, *from, judged);
                        for (const SAttTargetResult& result : judged.m_listResult) Feel(result, cast.Row());
                    }};
    // Copied first, because the flight is moved away in the next line. When the throw fails, the
    // blow is judged at once, without waiting for the hit.
    const Delegate<void()> hit = flight.onHit;
    if (!Bullet::Throw(std::move(flight))) hit();
}

/// Nobody is there: it flies ahead.
void ShootAhead(const SkillCastInfo& cast, CBiology& attacker) {
    // Metres, as Forward is one metre long. At heading 90 that is (1, 0), so the missile ends 20
    // further along x, at half the height of the figure. It has no onHit, so nobody feels it.
    constexpr float kFar = 20;
    const Vec2 ahead = attacker.Walk().Forward() * kFar;
    Bullet::Flight flight = Missile(cast, attacker);
    flight.to = attacker.GetPos() + Vec3(ahead.x, 0, ahead.y);
    flight.to.y += attacker.GetFigure().Height() / 2;
    Bullet::Throw(std::move(flight));
}

// The cast has no target yet; callers fill in what they know.
SkillCastInfo CastNow(const CClientSkillPair& skill, CBiology& attacker) {
    SkillCastInfo cast = GameSkillMgr::MakeCast(skill.m_uid, attacker, nullptr);
    // Dividing by a double keeps the fraction: at a rate of 1000, a guide time of 1500 adds 1.5
    // seconds and not 1.
    cast.m_fBeginTime =  // once it is prepared
        World::Get().Time().realNow + skill.m_uguideTime / double{GlobleConfig::RatePer_1000};
    cast.m_fLatestHit = AttackState::LatestHit(attacker, skill);
    return cast;
}

/// What the attacker is about goes on; else a new cast begins now.
SkillCastInfo& CastOf(CBiology& attacker, const CClientSkillPair& skill) {
    // A reference to the attacker's own optional, so a new cast is stored there and the result
    // stays valid until the next one replaces it.
    std::optional<SkillCastInfo>& cast = attacker.Cast();
    // A cast left over from an attack that has ended doesn't count as going on; its begin and
    // latest hit would be stale.
    const bool goesOn = attacker.IsInState(StateID::Guide) || attacker.IsInState(StateID::Attack);
    if (!cast || !goesOn) cast = CastNow(skill, attacker);
    // Show starts from an empty list: both the quiet missiles and the count check depend on that.
    // The skill is set again, since a cast that goes on may have begun with another one.
    cast->m_listResult.clear();
    cast->SetSkill(skill);
    return *cast;
}

// Also vouches for the row: whoever gets true may dereference it.
bool IsThrown(const SkillCastInfo& cast) {
    return cast.Row() && cast.Row()->eAttackType == SkillAttackType::eST_BulletAttack;
}

void LogAction(const std::string& text) {
    if (GlobleConfig::m_bLogAction)
        DebugCustom::LogWarning(text + "Time=" + std::to_string(World::Get().Time().realNow));
}

// Null gives false, which Strike relies on when the target of a record can't be found.
bool IsRobot(const CBiology* creature) {
    return dynamic_cast<const CPlayerRobotMonster*>(creature) != nullptr;
}

/// Null, with a line in the log, for a skill that the client doesn't know.
const CClientSkillPair* FindSkill(std::uint16_t skill) {
    const CClientSkillPair* row = CClientSkillTable::Instance()->GetSkillInfo(skill);
    if (!row) DebugCustom::LogWarning("Can`t find skill info.ID:" + std::to_string(skill));
    return row;
}

// Callers stop on null; the name of the message only serves the log.
CBiology* FindAttacker(const MsgHeader& header, const char* message) {
    CBiology* attacker = Creatures::Instance()->FindBiology(header.m_stID);
    if (!attacker) DebugCustom::LogError(std::string(message) + "找不到发动攻击的Player");
    return attacker;
}

// In the order of the records, without the attacker, so that nobody turns to himself. A target
// with two records appears twice.
std::vector<CBiology*> TargetsOf(const CBiology& attacker, const std::vector<SAttTargetResult>& results) {
    std::vector<CBiology*> targets;
    for (const SAttTargetResult& result : results)
        if (CBiology* target = Creatures::Instance()->FindBiology(result.stTargetWho);
            target && target != &attacker)
            targets.push_back(target);
    return targets;
}

}  // namespace

// Call it before messages are to arrive. The item check looks the player up on each call, so it
// may be set before there is one; without a player, body or fighter it allows the item.
void WorldFights::RegisterMessages() {
    UseItemCom::IsCanUseItem = [] {
        const LocalPlayer* player = GameMain::m_GameMainPlayer;
        const Fighter* fighter = player && player->Body() ? player->Body()->GetFighter() : nullptr;
        return !fighter || fighter->Status().IsCanUseItem();
    };
    OnMessage<&WorldFights::OnMsgSeeAttack3>();
    OnMessage<&WorldFights::OnMsgSeeDamage>();
    OnMessage<&WorldFights::OnMsgCastInefficacySkill>();
}

namespace {

/// What the server tells of the player's own blow joins the cast that goes on; the player has seen it
/// already. Null without one: then only the numbers are late.
SkillCastInfo* OwnCast(const LocalPlayer& player, const CClientSkillPair& skill,
                       const std::vector<SAttTargetResult>& results) {
    // The list is emptied because Show fills it anew from the message.
    SkillCastInfo* cast = player.Body() ? player.Body()->Skills().Cast() : nullptr;
    if (cast) {
        cast->m_listResult.clear();
        return cast;
    }
    // No cast to carry them, so health and numbers change at once, without stagger or missile.
    for (const SAttTargetResult& result : results)
        if (CBiology* target = Creatures::Instance()->FindBiology(result.stTargetWho))
            target->GetWounds().Count(result);
    DebugCustom::LogError("需要输出扣血和击中特效,skillID=" + std::to_string(skill.m_uid) +
                          " Time=" + std::to_string(World::Get().Time().realNow));
    return nullptr;
}

/// The player remembers whom he fights.
void NoteAttacked(const LocalPlayer& player, bool isOwn, const std::vector<SAttTargetResult>& results) {
    // The player needs a body, which the caller checks. For his own blow the targets are noted,
    // else the attacker, and only from records that strike him.
    for (const SAttTargetResult& result : results)
        if (isOwn || result.stTargetWho == player.GetUid())
            player.Body()->Targets().AddAttackMonster(isOwn ? result.stTargetWho : result.stAttackerWho);
}

}  // namespace

void WorldFights::OnMsgSeeAttack3(const MsgHeader& header, const MsgSeeAttack3& message) {
    if (message.results.empty()) return;
    CBiology* attacker = FindAttacker(header, "OnMsgSeeAttack3");
    const CClientSkillPair* skill = attacker ? FindSkill(message.ustSkillID) : nullptr;
    if (!skill) return;
    std::vector<SAttTargetResult> results(message.results.begin(), message.results.end());
    // An attacker of 0 or less means the sender of the message. It must be filled in before
    // NoteAttacked and Wounds, which look the attacker up by this number.
    for (SAttTargetResult& result : results)
        if (result.stAttackerWho <= 0) result.stAttackerWho = attacker->GetUid();
    // A differing count is only logged; the blows still take effect.
    const auto show = [&](SkillCastInfo& cast) {
        Show(*attacker, cast, results);
        if (std::ssize(cast.m_listResult) != message.stResultNum)
            DebugCustom::LogError("See3 stResultNum != castinfo.m_listResult.Count");
    };
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const bool isOwn = player && player->GetUid() == attacker->GetUid();
    if (player && player->Body()) NoteAttacked(*player, isOwn, results);
    // The player's own attack ends here: turning him, setting targets or restoring the attack
    // would disturb what he is already doing.
    if (isOwn) {
        LogAction("Start---See3:技能ID=" + std::to_string(message.ustSkillID) +
                  "目标个数=" + std::to_string(results.size()));
        if (SkillCastInfo* cast = OwnCast(*player, *skill, results)) show(*cast);
        return;
    }
    // Only the first target found is faced; with none the heading stays.
    const std::vector<CBiology*> targets = TargetsOf(*attacker, results);
    if (!targets.empty()) attacker->Walk().LookAt(targets.front()->GetPlace());
    if (Fighter* fighter = attacker->GetFighter()) fighter->Targets().SetTargets(targets);
    // Level, place and target are set before RestoreAttack takes the attack up. An attack on a
    // place leaves uTargetID as it was.
    SkillCastInfo& cast = CastOf(*attacker, *skill);
    cast.uSkillLevel = message.ustSkillLevel;
    cast.vCastPos = message.bIsCharTarget ? attacker->GetPos() : message.TargetPos();
    if (message.bIsCharTarget) cast.uTargetID = static_cast<std::uint64_t>(message.TargetID());
    attacker->RestoreAttack(*skill);
    show(cast);
}

void WorldFights::Show(CBiology& attacker, SkillCastInfo& cast,
                       const std::vector<SAttTargetResult>& results) {
    for (const SAttTargetResult& result : results)
        if (IsThrown(cast))
            Shoot(cast, attacker, result);
        else
            cast.AddElement(result);
}

void WorldFights::Strike(CBiology& attacker, const CClientSkillPair& skill,
                         const std::vector<CBiology*>& targets) {
    Strike(attacker, CastOf(attacker, skill), targets);
}

// Only the targets as given decide whether a missile flies ahead; if all of them drop out below,
// none does.
void WorldFights::Strike(CBiology& attacker, SkillCastInfo& cast, const std::vector<CBiology*>& targets) {
    if (Fighter* fighter = attacker.GetFighter()) fighter->Targets().SetTargets(targets);
    if (targets.empty() && IsThrown(cast)) return ShootAhead(cast, attacker);
    std::vector<CBiology*> reached = targets;
    std::erase_if(reached, [](const CBiology* target) {
        return !target->GetFighter() || !target->GetFighter()->CanBalance();
    });
    // True where this client must judge: without a server, or with a robot on either side.
    const auto isOurs = [&attacker](const CBiology* target) {
        return GlobleConfig::LocalVersion || IsRobot(&attacker) || IsRobot(target);
    };
    // These are judged on arrival, so they leave the list, or they would be struck twice.
    if (IsThrown(cast)) {
        for (CBiology* target : reached)
            if (isOurs(target)) ShootUnjudged(cast, attacker, *target);
        std::erase_if(reached, isOurs);
    }
    // A copy, so the cast itself receives only the records that Show gives it.
    SkillCastInfo judged = cast;
    CFormula().OnceCalcByLocalVersion(reached, attacker, judged);
    std::vector<SAttTargetResult> results = std::move(judged.m_listResult);
    // What the server will tell of is dropped, or it would count twice. If a player with a server
    // strikes a monster and a robot, only the robot's record stays.
    std::erase_if(results, [&isOurs](const SAttTargetResult& result) {
        return !isOurs(Creatures::Instance()->FindBiology(result.stTargetWho));
    });
    // Never for missiles: without a server their targets have all left the list above.
    if (GlobleConfig::LocalVersion && TryAttack && reached.size() == 1 && !results.empty()) {
        const CFormula::SATResult duel = TryAttack(attacker, *reached.front());
        // Added as doubles, so the sum can't overflow before it is cut to 32 bits: 120 and 30 give
        // 150.
        results.front().stTagNum =
            CutTo<std::int32_t>(static_cast<double>(duel.stTagNum) + duel.stElementNum);
        results.front().ucStatus = duel.ucStatus;
        results.front().nTagHp = duel.nTagHp;
    }
    Show(attacker, cast, results);
}

void WorldFights::FillTargets(CBiology& attacker, std::int32_t nHitPointIndex) {
    Fighter* fighter = attacker.GetFighter();
    if (!GlobleConfig::LocalVersion || nHitPointIndex < 0 || !fighter || !attacker.Cast()) return;
    SkillCastInfo judged = *attacker.Cast();
    std::vector<CBiology*> all = fighter->Targets().Targets();
    // The search must append to the known targets and leave them in front. With 2 known and 3
    // found, the others are those at 2 to 4.
    const auto known = static_cast<std::ptrdiff_t>(all.size());
    GetSkillBalanceBiology(all, attacker, judged, static_cast<std::size_t>(nHitPointIndex));
    const std::vector<CBiology*> others(all.begin() + known, all.end());
    if (others.empty()) return;
    // From now on they are known, so the next hit point doesn't find them as new again.
    for (CBiology* other : others) fighter->Targets().AddElementToTarget(*other);
    judged.m_listResult.clear();
    CFormula().OnceCalcByLocalVersion(others, attacker, judged);
    // Without the skill, as its row would queue all later hit points too.
    for (const SAttTargetResult& result : judged.m_listResult) Feel(result);
}

// Each record names its own target and attacker, so the header isn't needed.
void WorldFights::OnMsgSeeDamage(const MsgHeader&, const MsgSeeDamage& message) {
    for (const SAttTargetResult& result : message.results) Feel(result);
}

void WorldFights::OnMsgCastInefficacySkill(const MsgHeader& header, const MsgCastInefficacySkill& message) {
    CBiology* attacker = FindAttacker(header, "MsgCastInefficacySkill");
    const CClientSkillPair* skill = attacker ? FindSkill(message.ustSkillID) : nullptr;
    if (!skill) return;
    if (attacker->IsMainRole())  // who strikes already
        return LogAction("MsgCastInefficacySkill:技能ID=" + std::to_string(message.ustSkillID));
    // Others take the attack up as in OnMsgSeeAttack3, but with no records; a missile just flies
    // ahead.
    SkillCastInfo& cast = CastOf(*attacker, *skill);
    cast.uSkillLevel = message.ustSkillLevel;
    attacker->RestoreAttack(*skill);
    if (IsThrown(cast)) ShootAhead(cast, *attacker);
}
