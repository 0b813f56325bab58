/*
 * Plays the world's fight messages on the creatures that they name. An attack turns the attacker,
 * starts the skill's move and hands each result to its target's wounds with a delay that fits the
 * move. Damage without an attack goes to the wounds at once, and a skill without effect shows only
 * the move.
 */
#include "Brisol/combat/WorldFights.h"

#include "Brisol/frame/GameMain.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/LocalPlayer.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

void Feel(const SAttTargetResult& result, float seconds) {
    // A target that isn't found is passed over without a line in the log.
    if (CBiology* target = Creatures::Instance()->FindBiology(result.stTargetWho))
        target->GetWounds().AddDamageResult(result, seconds);
}

/// Null, with a line in the log, for a skill that the client doesn't know.
const CClientSkillPair* FindSkill(std::uint16_t skill) {
    const CClientSkillTable* table = CClientSkillTable::Instance();
    // The table itself may be missing, which ends in the same warning as an unknown skill.
    const CClientSkillPair* row = table ? table->GetSkillInfo(skill) : nullptr;
    if (!row) DebugCustom::LogWarning("Can`t find skill info.ID:" + std::to_string(skill));
    return row;
}

CBiology* FindAttacker(const MsgHeader& header, const char* message) {
    CBiology* attacker = Creatures::Instance()->FindBiology(header.m_stID);
    if (!attacker) DebugCustom::LogError(std::string(message) + "找不到发动攻击的Player");
    return attacker;
}

}  // namespace

void WorldFights::RegisterMessages() {
    OnMessage<&WorldFights::OnMsgSeeAttack3>();
    OnMessage<&WorldFights::OnMsgSeeDamage>();
    OnMessage<&WorldFights::OnMsgCastInefficacySkill>();
}

void WorldFights::OnMsgSeeAttack3(const MsgHeader& header, const MsgSeeAttack3& message) {
    constexpr float kUsualHit = 0.5f, kAfterHit = 0.05f;
    // Also makes the calls of front() below valid.
    if (message.results.empty()) return;
    CBiology* attacker = FindAttacker(header, "OnMsgSeeAttack3");
    const CClientSkillPair* skill = attacker ? FindSkill(message.ustSkillID) : nullptr;
    // Without an attacker or a known skill the results aren't handed on either.
    if (!skill) return;
    const CBiology* target = Creatures::Instance()->FindBiology(message.results.front().stTargetWho);
    // Only the first target decides where the attacker looks, and a skill on himself doesn't turn
    // him.
    if (target && target != attacker) attacker->Walk().LookAt(target->GetPlace());
    attacker->State().Attack(*skill);
    // The first hit time counts for all results: 0.3 s makes them felt at 0.35 s, and a skill
    // without hit times at 0.55 s.
    const float hit = skill->lstHitTime.empty() ? kUsualHit : skill->lstHitTime.front();
    for (const SAttTargetResult& result : message.results) Feel(result, hit + kAfterHit);
}

void WorldFights::OnMsgSeeDamage(const MsgHeader&, const MsgSeeDamage& message) {
    for (const SAttTargetResult& result : message.results) Feel(result, 0);
}

void WorldFights::OnMsgCastInefficacySkill(const MsgHeader& header, const MsgCastInefficacySkill& message) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // While there is no player yet, the move is shown for whoever sent it.
    if (player && header.m_stID == player->GetUid()) return;  // the player has seen it already
    CBiology* attacker = FindAttacker(header, "MsgCastInefficacySkill");
    if (const CClientSkillPair* skill = attacker ? FindSkill(message.ustSkillID) : nullptr)
        attacker->State().Attack(*skill);
}
