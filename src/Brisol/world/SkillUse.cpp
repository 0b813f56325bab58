/*
 * Takes the local player's skills from a request to a blow. A request that passes the checks
 * becomes a cast in one of two slots: m_cast, which belongs to the player and is shared with it by
 * reference, or m_NextSkillCastInfo, which waits. DoBattle starts what is in m_cast, Strike lands
 * its first blow and any that follow in a combo, and StrikeWith gathers the targets, tells the
 * server and shows the blow. Update has to be called again and again: it lands blows that weren't
 * ready at the start, and once the player no longer strikes, it ends the cast and moves the
 * waiting one up.
 */
#include "Brisol/world/SkillUse.h"

#include "Brisol/config/CSkillConfig.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eSound_Type.h"
#include "Brisol/world/AttackState.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/MoveReport.h"
#include "Brisol/world/Targets.h"
#include "Brisol/world/WorldFights.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/MathEx.h"
#include "Utilites/DebugCustom.h"
#include "platform/TypeName.h"
#include "platform/World.h"

namespace {

const CClientSkillPair* FindRow(std::uint32_t skill) {
    return CClientSkillTable::Instance()->GetSkillInfo(skill);
}

// The conversion cuts toward zero, so whatever is finer than the rate is lost.
std::int32_t Thousandths(float value) {
    return static_cast<std::int32_t>(value * GlobleConfig::Rate_INTchangetoFLOAT);
}

}  // namespace

// m_cast is bound to the player's own optional, so the player must outlive this object, and a cast
// that either side clears is gone for both. Without a config the bar stays empty and no skill is
// added.
SkillUse::SkillUse(CMainRolePlayer& player)
    : m_player(player), m_learned(*GameSkillMgr::GetInstance()), m_cast(player.Cast()) {
    const CPlayerConfigPair* config = CPlayerConfigTable::OfPlayers();
    if (!config) return;
    UpdateMainRoleActiveSkill(config->lstDefaultSkills);
    for (const auto* skills : {&config->lstNormalAttackSkills, &config->lstDefaultSkills})
        for (const std::uint32_t skill : *skills) m_learned.AddSkill({.ustSkillID = skill});
    // 0 means that there is none. GetUltraSkill also gives it while the player is another being,
    // so no entry is made for a skill 0.
    for (const std::uint32_t skill : {config->m_uAssaultSkillID, GetUltraSkill()})
        if (skill != 0) m_learned.AddSkill({.ustSkillID = skill});
}

bool SkillUse::AddSkill(const SCharSkill& skill) {
    UIUpdate::NeedUpdateUI();
    return m_learned.AddSkill(SkillElement::Of(skill));
}
void SkillUse::DelSkill(std::uint32_t ustSkillID) {
    m_learned.DeleteSkill(ustSkillID);
}

// A player without a fighter has no status that could forbid anything, so that check passes.
// Without a local player IsLocked is true, and every skill is refused.
bool SkillUse::CurSkillCanOpertor(std::uint32_t uSkillID) const {
    const Fighter* fighter = m_player.GetFighter();
    return m_learned.IsAvailable(uSkillID) && !m_player.IsDied() && !IsLocked(uSkillID) &&
           (!fighter || fighter->Status().IsCanUseSkill()) && HasSkillInfo(uSkillID);
}

// Only a cast from the bar blocks, and not even that when it is a normal attack. The second test
// may read m_cast because isChosen is true only when there is one.
bool SkillUse::UpdateSkillAvailable() const {
    const bool isChosen = m_cast && GetActiveSkillIndex(m_cast->uSkillID) >= 0;
    return !m_player.InUnContorl() && (!isChosen || IsNormalAttack(m_cast->uSkillID));
}

bool SkillUse::IsLocked(std::uint32_t uSkillID) const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return !player ||
           CSkillConfig::Instance()->IsLockSkill(static_cast<std::uint16_t>(player->GetProfession()),
                                                 static_cast<std::uint16_t>(uSkillID), player->GetLevel());
}

std::int32_t SkillUse::GetActiveSkillIndex(std::uint32_t uSkillID) const {
    const auto& bar = m_lstMainRoleActiveSkills;
    const auto found = std::find(bar.begin(), bar.end(), uSkillID);
    return found == bar.end() ? -1 : static_cast<std::int32_t>(found - bar.begin());
}
std::uint32_t SkillUse::GetActiveSkillId(std::int32_t nSkillIndex) const {
    return nSkillIndex >= 0 && nSkillIndex < std::ssize(m_lstMainRoleActiveSkills)
               ? m_lstMainRoleActiveSkills[static_cast<std::size_t>(nSkillIndex)]
               : GameSkillMgr::kNoSkill;
}
// Filters a copy: the bar keeps its locked skills, so the places that GetActiveSkillIndex gives
// don't shift. An index into this list is not a place on the bar.
std::vector<std::uint32_t> SkillUse::getActiveSkills_UnLock() const {
    std::vector<std::uint32_t> open = m_lstMainRoleActiveSkills;
    std::erase_if(open, [this](std::uint32_t skill) { return IsLocked(skill); });
    return open;
}
// Replaces in place, so the new skill keeps the old one's position. Nothing happens when the old
// one isn't on the bar, and the learned skills aren't touched here.
void SkillUse::OnUpgreadeSkill(std::uint32_t uNewSkillID, std::uint32_t uOldSkillID) {
    std::replace(m_lstMainRoleActiveSkills.begin(), m_lstMainRoleActiveSkills.end(), uOldSkillID,
                 uNewSkillID);
}

std::uint32_t SkillUse::GetUltraSkill() const {
    const CPlayerConfigPair* config = m_player.IsReving() ? nullptr : CPlayerConfigTable::OfPlayers();
    return config ? config->m_uUltraSkill : 0;
}

// With a chain of 11, 12, 13 the skill 11 gives 12, 12 gives 13, and 13 gives 11 again. 0 isn't in
// the chain and gives 11, which is how callers ask for the first blow.
std::uint32_t SkillUse::GetDefualtAttackSkillIDByPlayerConfigID(std::uint32_t nCurSkillID) const {
    const CPlayerConfigPair* config =
        m_player.IsReving() ? nullptr : CPlayerConfigTable::OfPlayers();  // other beings have none
    if (!config) return 0;
    if (config->lstNormalAttackSkills.empty()) {
        DebugCustom::LogWarning("Profession Normal Attack Skill Is Empty.");
        return 0;
    }
    const auto& chain = config->lstNormalAttackSkills;
    const auto found = std::find(chain.begin(), chain.end(), nCurSkillID);
    return found == chain.end() || found + 1 == chain.end() ? chain.front() : found[1];
}

// Goes round the learned skills in order of id, starting behind the last one used. With 5, 8 and 9
// learned and 8 used last, it tries 9, 5, then 8. As upper_bound needs no exact match, this still
// works after the last one was deleted. The turn moves on only when a skill is found.
std::uint32_t SkillUse::GetAutoBattleSkillIdByCanUseSkillList() {
    const CPlayerConfigPair* config = CPlayerConfigTable::OfPlayers();
    const auto& skills = m_learned.GetAllSkill();
    auto next = skills.upper_bound(m_lastAutomatic);
    bool isEmpty = true;
    for (std::size_t i = 0; i < skills.size(); ++i, ++next) {
        if (next == skills.end()) next = skills.begin();
        // The roll and the rush are left out as well as the normal attacks.
        const bool strikes =
            !CPlayerConfigTable::Instance()->IsNormalAttackSkill(next->first) &&
            (!config || (next->first != config->m_udodgeSkill && next->first != config->m_uAssaultSkillID));
        isEmpty &= !strikes;
        if (strikes && CurSkillCanOpertor(next->first)) return m_lastAutomatic = next->first;
    }
    // Warns only when no learned skill qualifies at all; when they merely can't be used at the
    // moment, 0 is returned silently.
    if (isEmpty) DebugCustom::LogWarning("Profession AutoBattle Skill Is Empty.");
    return 0;
}

// A table distance of 4 gives 5 metres, and a skill without a row still reaches 1.
float SkillUse::GetCasterRange(std::uint32_t uSkillID) {
    constexpr float kBodies = 1;  // both have some width
    const CClientSkillPair* row = FindRow(uSkillID);
    return kBodies + (row ? static_cast<float>(row->m_uattackDistance) : 0);
}

// While the player is another being every skill counts as a normal attack. PushSkill then lets
// nothing wait behind a cast.
bool SkillUse::IsNormalAttack(std::uint32_t uSkillID) const {
    return m_player.IsReving() || CPlayerConfigTable::Instance()->IsNormalAttackSkill(uSkillID);
}

bool SkillUse::TryUseSkill(std::uint32_t uSkillID) {
    if (const Fighter* fighter = m_player.GetFighter(); fighter && fighter->WaitsInArena()) return false;
    // A dead player loses the target even though the skill itself is refused just below.
    if (m_player.IsDied()) m_player.Targets().ResetTarget();
    if (m_player.InUnContorl() || !CurSkillCanOpertor(uSkillID)) return false;
    // The running normal attack is given up only after the checks, so a refused skill doesn't
    // interrupt it. The slot has to be emptied before CastSkill, or PushSkill would make the new
    // cast wait. Asking for the same normal attack again doesn't cut it.
    const bool isNormal = m_cast && IsNormalAttack(m_cast->uSkillID) && m_cast->uSkillID != uSkillID;
    if (isNormal) {
        m_player.ChangeState(StateID::Attack);
        m_cast.reset();
    }
    return m_learned.CastSkill(uSkillID, m_player);
}

// A skill that already goes on or waits is refused, so pressing twice doesn't queue it twice. The
// level is taken from the learned skill, whatever the caller put in.
bool SkillUse::SkillCanCast(SkillCastInfo cast) {
    const std::uint32_t skill = cast.uSkillID;
    const bool isUnderWay = (m_cast && m_cast->uSkillID == skill) ||
                            (m_NextSkillCastInfo && m_NextSkillCastInfo->uSkillID == skill);
    if (isUnderWay || !CurSkillCanOpertor(skill)) return false;
    cast.uSkillLevel = static_cast<std::uint32_t>(m_learned.GetSkillLevel(skill));
    // Must be read before PushSkill, which fills the empty slot. If it was free, the result is
    // whether the cast really began; otherwise it is true and nothing starts yet.
    const bool isFree = !m_cast;
    PushSkill(std::move(cast));
    return !isFree || DoBattle();
}

// There is room for one waiting cast. If A is being struck and B waits, pushing C replaces B. A
// normal attack that comes during a cast is dropped.
void SkillUse::PushSkill(SkillCastInfo cast) {
    if (!m_cast) {
        m_cast = std::move(cast);
    } else if (!IsNormalAttack(cast.uSkillID)) {
        DebugCustom::LogWarning("FastManualSKill! ID=" + std::to_string(cast.uSkillID) +
                                "Time=" + std::to_string(World::Get().Time().realNow));
        m_NextSkillCastInfo = std::move(cast);
    }
}

void SkillUse::ClearMasterCastSkill() {
    if (m_cast && GlobleConfig::m_bLogAction)
        DebugCustom::LogWarning("ClearSkill " + std::to_string(m_cast->uSkillID) +
                                " CurTime=" + std::to_string(World::Get().Time().realNow) +
                                "当前状态=" + std::string(EnumName(m_player.State())));
    // The waiting cast must go first: RestoreBattling would otherwise start it instead of leaving
    // both slots empty.
    m_NextSkillCastInfo.reset();
    RestoreBattling();
}

// An attack that goes on is continued, unless a skill waits, which then gets its turn. Otherwise
// the chain starts from its first skill, and m_lastNormal remembers it so that RestoreComboeBattle
// goes on with the second.
bool SkillUse::SetNormalAttackParam() {
    if (!m_NextSkillCastInfo && m_player.ContinueAttack()) return true;
    const std::uint32_t skill = GetDefualtAttackSkillIDByPlayerConfigID(0);
    if (IsLockedAttack() || m_player.InUnContorl() || !m_learned.CastSkill(skill, m_player)) return false;
    m_lastNormal = skill;
    return true;
}

// With a table distance of 8 the reach is 9 metres. An enemy 6 metres away is then rushed at over
// 4.5, which ends 1.5 before it; one within 1.5 leaves nothing to run and is refused.
bool SkillUse::CheckAndCastAssaultSkill(const CBiology& target) {
    constexpr float kUsualSpeed = 15, kBefore = 1.5f;  // metres a second, and to the enemy
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CPlayerConfigPair* config = CPlayerConfigTable::OfPlayers();
    const std::uint32_t skill = config ? config->m_uAssaultSkillID : 0;
    const float distance = glm::distance(target.GetPlace(), m_player.GetPlace());
    const bool isMonk =
        player && player->GetProfession() == static_cast<std::int32_t>(enumQvProfession::QvPro_ShaoLin);
    if (!isMonk || IsLockedAttack() || !CurSkillCanOpertor(skill) || !FindRow(skill) || distance <= kBefore ||
        distance > GetCasterRange(skill))
        return false;
    const Vec2 way = target.GetPlace() - m_player.GetPlace();
    m_player.Walk().TurnTo(MathEx::HeadingOf(way));
    const auto speed = static_cast<float>(config->m_uAssaulteMoveSpeed);
    if (!m_player.Dodge(distance - kBefore, {}, speed > 0 ? speed : kUsualSpeed)) return false;
    // The blow waits while the player rushes. Update does nothing in the Dodge state and starts it
    // afterwards through RestoreBattling. Nothing that waited is overwritten, as IsLockedAttack
    // was false above.
    m_NextSkillCastInfo = GameSkillMgr::MakeCast(skill, m_player, &target);
    return true;
}

void SkillUse::OnSkillLevelUp(std::int32_t stSkillLevel, std::uint16_t ustSkillID) {
    using enum eSound_Type;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // A skill that isn't learned is ignored before its level is set or a sound is played.
    if (!player || !m_learned.GetSkill(ustSkillID)) return;
    m_learned.SetSkill(ustSkillID, stSkillLevel);
    const auto profession = static_cast<std::uint16_t>(player->GetProfession());
    if (CSkillConfig::Instance()->IsLevelUpFightSkill(profession, ustSkillID))
        GameLogicManager::GetInstance()->AutoSound(eRC_Sound_SkillLevelUp);
    else if (CSkillConfig::IsLevelUpPandoricaSkill(ustSkillID))
        GameLogicManager::GetInstance()->AutoSound(eRC_Sound_PandoraSuc);
    UIUpdate::NeedUpdateUI();
}

// Needs a filled m_cast. A roll only starts the movement here: it strikes nobody, and its cooldown
// waits for OnDodged. Any other skill starts to cool down at once, even if its blow lands later.
bool SkillUse::DoBattle() {
    const std::uint32_t skill = m_cast->uSkillID;
    const CClientSkillPair* row = FindRow(skill);
    const bool rolls = IsRoll(skill);
    const bool begins = row && m_learned.GetSkill(skill) &&
                        (rolls ? m_player.Dodge(CPlayerConfigTable::OfPlayers()->m_fdodgeDistance, *row)
                               : m_player.RestoreAttack(*row));
    // A cast that can't begin is discarded, so it doesn't block the next one.
    if (!begins) m_cast.reset();
    if (!begins || rolls) return begins;
    m_learned.SkillBeginCoolDown(skill, static_cast<std::int32_t>(m_cast->uSkillLevel));
    // Both are reset before Strike, which would otherwise take the first blow of this cast for a
    // follow-up of the last.
    m_isStruck = false;
    m_comboe = 0;
    m_player.DownRide();
    Strike();
    return true;
}

// True only with a config, which is why DoBattle may read the dodge distance without a check.
bool SkillUse::IsRoll(std::uint32_t uSkillID) {
    const CPlayerConfigPair* config = CPlayerConfigTable::OfPlayers();
    return config && config->m_udodgeSkill == uSkillID;
}

// The rush of CheckAndCastAssaultSkill starts with m_cast empty, so it puts nothing on cooldown
// here.
void SkillUse::OnDodged() {
    if (m_cast && IsRoll(m_cast->uSkillID))
        m_learned.SkillBeginCoolDown(m_cast->uSkillID, static_cast<std::int32_t>(m_cast->uSkillLevel));
}

// Called by DoBattle and then by every Update while the player strikes, so it must not repeat a
// blow. The first call in the Attack state lands it; later ones act only when the combo index has
// risen. Indices of 0, 0, 1, 1, 2 give blows at the first, third and fifth call.
void SkillUse::Strike() {
    if (!m_cast || IsRoll(m_cast->uSkillID) || !m_player.IsInState(StateID::Attack)) return;
    if (!std::exchange(m_isStruck, true)) {
        m_player.Walk().Stop();
        StrikeWith(m_cast->uSkillID);
    } else if (const std::int32_t comboe = m_player.ComboIndex(); comboe > m_comboe) {
        m_comboe = comboe;
        RestoreComboeBattle();
    }
}

// The blow uses the next skill of the chain, while m_cast keeps the id with which the attack
// began.
void SkillUse::RestoreComboeBattle() {
    m_lastNormal = GetDefualtAttackSkillIDByPlayerConfigID(m_lastNormal);
    StrikeWith(m_lastNormal);
}

// What costs inner force is meant for somebody.
void SkillUse::FindTarget(const CClientSkillPair& row) {
    // A chosen target is kept. Otherwise the search covers the skill's own range, and finding
    // nobody leaves the target null; the blow is struck all the same.
    PlayerTargets& targets = m_player.Targets();
    if (row.eCastCostType != CastCostType::eCT_MP || targets.Target()) return;
    CBiology* found = targets.GetWantToLockTarget({.fCircleRadius = GetCasterRange(row.m_uid)});
    targets.SetTarget(found);
    if (found) DebugCustom::LogWarning("Check Target Is Null,Reset Suc!");
}

void SkillUse::StrikeWith(std::uint32_t uSkillID) {
    const CClientSkillPair* row = FindRow(uSkillID);
    const SkillElement* skill = m_learned.GetSkill(uSkillID);
    if (!row || !skill) return;
    FindTarget(*row);
    // A further blow of a normal attack renews the cast.
    *m_cast = GameSkillMgr::MakeCast(m_cast->uSkillID, m_player, m_player.Targets().Target());
    // MakeCast has replaced the whole record, so the level and both times have to be set after it.
    m_cast->uSkillLevel = static_cast<std::uint32_t>(skill->stSkillLevel);
    m_cast->m_fBeginTime = World::Get().Time().realNow;
    m_cast->m_fLatestHit = AttackState::LatestHit(m_player, *row);
    // Comes before FillTargets, which hands the cast to the search for further targets.
    GameSkillMgr::ApplyMutiPosBySperialSkill(m_player, *m_cast);
    const std::vector<CBiology*> targets = FillTargets();
    // Without targets the player still turns to the nearest being in view, but that one isn't
    // added to the list or sent as a target. IsValidTarget has to refuse null, since seen is used
    // right after it.
    const CBiology* seen =
        !targets.empty() ? targets.front() : GetNearestBiology(m_player, GlobleConfig::AutoRotAttackView);
    if (!targets.empty() || m_player.Targets().IsValidTarget(seen)) m_player.Walk().LookAt(seen->GetPlace());
    MoveReport::Send(m_player.Walk());  // the server judges the blow from there
    SendSkill(*skill, targets);
    m_player.Targets().SyncAttackTargetPos();
    WorldFights::Strike(m_player, *m_cast, targets);
    if (GlobleConfig::m_bLogAction)
        DebugCustom::LogWarning("Send Skill ID=" + std::to_string(skill->ustSkillID) +
                                "目标个数=" + std::to_string(targets.size()) +
                                "Time =" + std::to_string(m_cast->m_fBeginTime));
}

// Without a chosen target the list stays empty and no others are sought. The chosen one must stay
// in front: StrikeWith turns to it and SendSkill names it.
std::vector<CBiology*> SkillUse::FillTargets() {
    std::vector<CBiology*> targets;
    if (CBiology* target = m_player.Targets().Target()) {
        targets.push_back(target);
        GetSkillBalanceBiology(targets, m_player, *m_cast);
    }
    return targets;
}

void SkillUse::SendSkill(const SkillElement& skill, const std::vector<CBiology*>& targets) const {
    if (GlobleConfig::LocalVersion) return;
    const Vec3 place = targets.empty() ? m_player.GetPos() : targets.front()->GetPos();
    MsgQueryAttack2 message{.x = Thousandths(place.x),
                            .y = Thousandths(place.y),
                            .z = Thousandths(place.z),
                            .chSkillCount = 1,
                            .stSkill = static_cast<std::int16_t>(skill.ustSkillID),
                            .stSkillLevel = static_cast<std::int16_t>(skill.stSkillLevel)};
    if (!targets.empty()) {
        message.stWho = static_cast<std::int16_t>(targets.front()->GetUid());
        // The sign of the id decides: 12 is sent as a character, -12 isn't.
        message.bCharTarget = message.stWho >= 0;
    }
    // At most one fewer than there is room for; a longer list is left out.
    if (targets.size() < message.stWhoLst.size())
        message.shWhoCount = static_cast<std::int16_t>(targets.size());
    // Runs by the count in the message instead of the list's size, so a list that was too long
    // isn't written past the array. stWho still names its first target.
    for (std::size_t i = 0; i < static_cast<std::size_t>(message.shWhoCount); ++i)
        message.stWhoLst[i] = static_cast<std::int32_t>(targets[i]->GetUid());
    Send(message);
}

// The order matters: death ends everything, preparing and rolling leave the cast alone, and only a
// player who does none of this and no longer strikes has finished it.
void SkillUse::Update() {
    if (m_player.IsDied()) return ClearMasterCastSkill();
    if (m_player.IsInState(StateID::Guide) || m_player.IsInState(StateID::Dodge)) return;
    if (m_player.IsStriking()) return Strike();
    if (IsLockedAttack()) RestoreBattling();
}

void SkillUse::RestoreBattling() {
    m_player.Targets().ResetLastAttackPos();
    if (Fighter* fighter = m_player.GetFighter()) fighter->Targets().SetTargets({});
    // Ends the present cast even when nothing waits. The popped one has left its slot, so a failed
    // start isn't tried again.
    m_cast = PopSkill();
    if (m_cast) DoBattle();
}
