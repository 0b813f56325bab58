/*
 * Works out what blows do and turns it into records for the cast. The attacker, the targets and
 * the skill are set first; the Balance methods then fill one result for each target and one for
 * what comes back to the attacker, and the Apply methods read both. A target's index in the list
 * is also the index of its two results, so the list must not change between these steps.
 * CalcAttack stands apart: it settles a single blow from its arguments alone. Health and mana are
 * changed here only under GlobleConfig::LocalVersion; otherwise the numbers are merely reported.
 */
#include "Brisol/world/CFormula.h"

#include "Brisol/combat/GameHUDMgr.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CcharmodulusTable.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/SkillCastInfo.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"

namespace {

constexpr std::int32_t kTenThousand = 10'000;

// Compared by id, not by pointer, so it also holds for a body that is not the one GamePlayerMgr
// returns. Without a local player nobody is local.
bool IsLocal(const CBiology& creature) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->GetUid() == creature.GetUid();
}

/// As the server told it last.
DamageEffects::Vitals VitalsOf(CBiology& creature) {
    // The local player's values are kept in LocalPlayer, everybody else's in their Wounds. Read
    // them through here, or the two sources get mixed up.
    if (!IsLocal(creature)) return {creature.GetWounds().GetHp(), creature.GetWounds().GetMp()};
    const auto value = [](enUpdataType type) {
        return CutTo<std::int32_t>(static_cast<double>(GameMain::m_GameMainPlayer->GetData(type)));
    };
    return {value(TYPE_HP), value(TYPE_MP)};
}
std::int32_t HpOf(CBiology& creature) {
    return VitalsOf(creature).nHp;
}
void SetVitals(CBiology& creature, DamageEffects::Vitals vitals) {
    Wounds& wounds = creature.GetWounds();
    // While the maximum is unknown the health is left alone, but the mana is still set.
    if (wounds.GetMaxHp() > 0) wounds.SetHp(vitals.nHp, wounds.GetMaxHp());
    wounds.SetMp(vitals.nMp);
    // VitalsOf reads the local player from these two values. Without this step the next read would
    // return the old health and mana.
    if (!IsLocal(creature)) return;
    GameMain::m_GameMainPlayer->UpdateData(TYPE_HP, vitals.nHp);
    GameMain::m_GameMainPlayer->UpdateData(TYPE_MP, vitals.nMp);
}

/// Products of attributes may not fit into 32 bits, and no blow heals.
std::int32_t Damage(double damage) {
    return CutTo<std::int32_t>(std::max(damage, 0.0));
}
// The damage is 64 bits wide so that sums of two 32-bit numbers fit. With 50 health, 70 damage
// leaves 0, and a damage of -20, which is a healing, leaves 70.
std::int32_t Left(std::int32_t hp, std::int64_t damage) {
    return static_cast<std::int32_t>(std::max<std::int64_t>(hp - damage, 0));
}

void Report(Msg_C_S_Req_MonsterDead& report, const CBiology& dead) {
    SMonsterDeadInfo info{.bIsMainRole = IsLocal(dead)};
    const auto* monster = dynamic_cast<const CMonster*>(&dead);
    // The robot is asked for first wherever a choice is made below. It goes by its own id, a
    // monster by MonsterID, and that pointer is read only when the creature is no robot.
    const bool isRobot = dynamic_cast<const CPlayerRobotMonster*>(&dead);
    if (monster || isRobot) {
        report.emT = isRobot ? report.emT_ArnRobot : report.emT_Monster;
        info.nMonsterID = isRobot ? static_cast<std::int32_t>(dead.GetUid()) : monster->MonsterID();
        // Sent as whole thousandths: 12.5 becomes 12500. The second coordinate is the z of the
        // world, since y is the height.
        info.nfX = CutTo<std::int32_t>(dead.GetPos().x * 1000);
        info.nfY = CutTo<std::int32_t>(dead.GetPos().z * 1000);
    }
    report.AddResult(info);
}

/// The server has told its health, and that it has none left.
bool IsToldDead(CBiology& creature) {
    return creature.m_bInSight && creature.GetWounds().GetMaxHp() > 0 && HpOf(creature) <= 0;
}

}  // namespace

void CFormula::Reset() {
    m_pAttacker = nullptr;
    ResetTarget();
}
// The attacker and the skill stay, so the same one can strike at a new list. The results go
// together with the targets because they are found by the same index.
void CFormula::ResetTarget() {
    m_pTarget.clear();
    m_TargetLastResult = m_SrcLastResult = {};
}
// Null is ignored and the former attacker stays; only Reset takes him away.
void CFormula::SetAttacker(CBiology* attacker) {
    if (attacker) m_pAttacker = attacker;
}
void CFormula::AddTarget(CBiology* target) {
    // Those beyond MAX_TARGET are dropped without a word, and so are nulls.
    if (target && m_pTarget.size() < MAX_TARGET) m_pTarget.push_back(target);
}
void CFormula::FastTarget(const std::vector<CBiology*>& targets) {
    for (CBiology* target : targets) AddTarget(target);
}
bool CFormula::SetSkill(std::uint32_t skill) {
    // An id that the table doesn't know is stored as 0, not kept from the call before.
    m_skill = CClientSkillTable::Instance()->GetSkillInfo(skill) ? skill : 0;
    return m_skill != 0;
}

// The steps below read attributes and statuses from the Fighter, so whoever has none is passed
// over. He keeps his index all the same.
bool CFormula::CanCalcByCharObject(const CBiology& creature) {
    return creature.GetFighter() != nullptr;
}

std::int32_t CFormula::Profession(std::int32_t which) const {
    constexpr auto kNone = static_cast<std::int32_t>(enumQvProfession::QvPro_Max);
    // The named roles are compared first; any other number from 0 on is the index of a target.
    const CBiology* who = which == enWhich_Attacker       ? m_pAttacker
                          : which == enWhich_StatusTarget ? m_pStatusTarget
                          : which == enWhich_StatusSrc    ? m_pStatusSrc
                          : which >= 0                    ? GetTarget(static_cast<std::size_t>(which))
                                                          : nullptr;
    // Only the local player's profession is known here. For everybody else, and for nobody, the
    // answer is QvPro_Max, and BalanceAttack looks up its row with that.
    return who && IsLocal(*who) ? GameMain::m_GameMainPlayer->GetProfession() : kNone;
}

void CFormula::OnceCalcByLocalVersion(const std::vector<CBiology*>& targets, CBiology& attacker,
                                      SkillCastInfo& cast) {
    constexpr std::int32_t kSkillEnmity = 1000;
    // Must come first, as it would wipe out the targets and the attacker. The results have to be
    // balanced before they are applied, for applying only reads them.
    Reset();
    FastTarget(targets);
    SetAttacker(&attacker);
    SetSkill(cast.uSkillID);
    BalanceAttack();
    ApplyToAttTargetResult(cast, kSkillEnmity);
}

void CFormula::BalanceAttack(bool bNormalAttack) {
    if (!IsAttackable()) return;
    const CcharmodulusPair* row =
        CcharmodulusTable::Instance()->GetCharModulusByID(Profession(enWhich_Attacker));
    for (std::size_t n = 0; n < m_pTarget.size(); ++n) {
        if (!CanCalcByCharObject(*m_pTarget[n])) continue;
        // The miss is settled before the damage, because BalanceDamage stops at a blow that has
        // missed.
        BalanceMiss(n, row, bNormalAttack);
        BalanceDamage(n, row, bNormalAttack);
    }
}

void CFormula::BalanceMiss(std::size_t n, const CcharmodulusPair* row, bool bNormalAttack) {
    // Leaving here keeps the flag as ResetTarget has left it, and no roll is made.
    if (!NormalAttackBuffer::CheckRow(row) || !m_pAttacker->GetFighter() ||
        !CanCalcBySkillApply(m_pTarget[n]))
        return;
    const FightingDataLV2& strong = m_pAttacker->GetFighter()->Info().m_sFightLV2;
    const FightingDataLV2& weak = m_pTarget[n]->GetFighter()->Info().m_sFightLV2;
    const std::int32_t chance = NormalAttackBuffer::BalanceMiss(strong.sHitRate.GetFinalVal() / 100,
                                                                weak.sDodgeRate.GetFinalVal() / 100);
    const std::int32_t roll = Roll();
    const bool mayDodge = !m_pTarget[n]->IsBaseMonster();  // no normal blow misses a monster
    m_TargetLastResult[n].m_bMiss = bNormalAttack ? mayDodge && chance * 100 < roll : roll != 0;
}

// The order matters: a critical hit multiplies the bare damage, immunity then takes all of it
// away, the shield takes its share of what is left, and only damage that has come through brings
// the attacker a gain or is thrown back at him.
void CFormula::BalanceDamage(std::size_t n, const CcharmodulusPair* row, bool bNormalAttack) {
    SResult &result = m_TargetLastResult[n], &source = m_SrcLastResult[n];
    if (CalcDamageTooSmall(&result)) {
        result.m_bFailed = true;
        return DebugCustom::LogError("初始化结算数据失败!");
    }
    if (result.m_bMiss) return;
    result.m_iPhysicalDamage = CalcPhysicalDamage_Qv(n, row, bNormalAttack);
    if (const CItemSkill* skill =
            CItemDetail::GetTheItemDetail()->GetSkillByID(static_cast<std::int32_t>(m_skill)))
        std::copy(skill->ustClearStatus.begin(), skill->ustClearStatus.end(), result.m_dwClearStatus.begin());
    TryCriticalDamage_Qv(result);
    CBiology& target = *m_pTarget[n];
    if (target.GetFighter()->Status().IsHurtImmunity(0)) {
        // 0 stands for immunity to physical blows and 1 for magic; ApplySingleTargetResult turns
        // them into flags. So 0 is not the value for "none".
        result.m_shImmunity = 0;
        result.m_iPhysicalDamage = 0;
    }
    AbsorbDamage(result, target);
    BalanceOtherDamage(result, source, target);
}

std::int32_t CFormula::CalcPhysicalDamage_Qv(std::size_t n, const CcharmodulusPair* row,
                                             bool bNormalAttack) const {
    // Only a normal attack gets a number here. Any other blow yields 0, and then neither a
    // critical hit nor a gain follows.
    if (!m_pAttacker->GetFighter() || !m_pTarget[n]->GetFighter() || !bNormalAttack) return 0;
    return NormalAttackBuffer::BalanceDamage_Physic(
        m_pAttacker->GetFighter()->Info().m_sFightLV2.sAtt.GetFinalVal(), row);
}

void CFormula::TryCriticalDamage_Qv(SResult& result) {
    // Returns before the roll when there is nothing to multiply, so a blow without damage is not
    // marked as critical.
    if (!m_pAttacker->GetFighter() || result.m_iPhysicalDamage < 1) return;
    const FightingDataLV2& strong = m_pAttacker->GetFighter()->Info().m_sFightLV2;
    if (Roll() > strong.sCritRate.GetFinalVal()) return;
    // A plain factor; those of whom nobody has told have none.
    const std::int32_t factor = std::max(strong.sCritMul.GetFinalVal(), 1);
    result.m_iPhysicalDamage = Damage(static_cast<double>(result.m_iPhysicalDamage) * factor);
    result.m_bCriticalHit = true;
}

// A share of each blow, until the shield is used up.
void CFormula::AbsorbDamage(SResult& result, CBiology& target) {
    CCharaFightStatus& status = target.GetFighter()->Status();
    const auto rate = static_cast<float>(target.GetFighter()->Info().m_sFightLV2.sSuckDamRate.GetFinalVal());
    // One part is a plain share, the other counts ten-thousandths. With 0.1 and a rate of 500 the
    // share is 0.15, so a blow of 200 asks for 30.
    status.SetSuckDamge(static_cast<float>(result.m_iPhysicalDamage) *
                        (status.Values().fSuckPer + rate / kTenThousand));
    const std::int32_t absorbed = std::min(status.GetSuckDamge(), status.GetSuckDamgeMax());
    status.SetSuckDamgeMax(absorbed);
    result.m_iPhysicalDamage = std::max(result.m_iPhysicalDamage - absorbed, 0);
}

void CFormula::BalanceOtherDamage(SResult& result, SResult& source, CBiology& target) const {
    const Fighter* fighter = m_pAttacker->GetFighter();
    if (result.m_iPhysicalDamage <= 0 || !fighter) return;
    // Worked out from the health the target has before this blow. The same number heals the
    // attacker, fills his mana and is added to the damage.
    const std::int32_t gain = fighter->Status().Values().Gained(HpOf(target));
    // What is thrown back is taken from the damage before the gain is added to it. It goes into
    // the attacker's own result, which ApplySingleSrcResult reads later.
    source.m_iPhysicalDamage = target.GetFighter()->Status().Values().Reflected(result.m_iPhysicalDamage);
    source.m_iHPRestore = source.m_iMPRestore = gain;
    result.m_iPhysicalDamage = Damage(static_cast<double>(result.m_iPhysicalDamage) + gain);
    result.m_nDamageMp = GetBurnMp();
}

void CFormula::ApplyToAttTargetResult(SkillCastInfo& cast, std::int32_t nSkillEnmity) {
    if (!IsAttackable()) return;
    Msg_C_S_Req_MonsterDead report;
    CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    for (std::size_t n = 0; n < m_pTarget.size(); ++n) {
        CBiology& target = *m_pTarget[n];
        if (!CanCalcByCharObject(target)) continue;
        const SResult& result = m_TargetLastResult[n];
        const double damage = static_cast<double>(result.m_iPhysicalDamage) + result.m_iMagicDamage;
        // A blow that misses still counts with the enmity of the skill alone. With 1000 for the
        // skill and 250 damage it is 1250, though an attacker who is not known yet is only entered
        // this first time.
        target.GetWounds().GetEnmity().FastFillEnmity(
            m_pAttacker->GetUid(), CutTo<std::int32_t>(nSkillEnmity + std::max(damage, 0.0)));
        if (body == m_pAttacker) body->Targets().AddAttackMonster(target.GetUid());
        if (body == &target) body->Targets().AddAttackMonster(m_pAttacker->GetUid());
        // Looks at the health already known, not at what this blow would leave. Whoever falls by
        // these numbers alone is not reported here.
        if (IsToldDead(target)) Report(report, target);
        ApplySingleTargetResult(n, cast);
        ApplySingleSrcResult(n, cast);
    }
    // All the dead of one blow share one message, and it is not sent when there are none.
    if (report.nCount > 0) Send(report);
}

void CFormula::ApplySingleTargetResult(std::size_t n, SkillCastInfo& cast) const {
    CBiology& target = *m_pTarget[n];
    const SResult& result = m_TargetLastResult[n];
    const std::int32_t total = Damage(static_cast<double>(result.m_iPhysicalDamage) + result.m_iMagicDamage);
    // Only a forecast for the record: the target's own health isn't touched here. With 100 health,
    // 130 damage is written down in full, while what is left is 0.
    const std::int32_t hp = HpOf(target), left = Left(hp, total);
    const int flags = (result.m_bMiss ? eFIGHT_MISS : 0) | (result.m_bCriticalHit ? eFIGHT_CRITICALHIT : 0) |
                      (result.m_shImmunity == 1   ? eFIGHT_IMMUMITY_MAGIC
                       : result.m_shImmunity == 0 ? eFIGHT_IMMUMITY_PHYSIC
                                                  : 0);
    cast.m_listResult.push_back({.stTargetWho = target.GetUid(),
                                 .stAttackerWho = m_pAttacker->GetUid(),
                                 .stTagNum = total,
                                 .ucStatus = static_cast<std::int16_t>(flags),
                                 .nTagHp = left,
                                 .nSrcHp = HpOf(*m_pAttacker)});
    const Fighter* fighter = m_pAttacker->GetFighter();
    // The bonus is for the blow that takes the last health: somebody who was at 0 before brings
    // nothing, and neither does a player.
    if (hp <= 0 || left > 0 || target.IsPlayer() || !fighter) return;
    const float bonus = fighter->Status().GetKillBiologyAttr(CharAttr_HP);
    // Less than one whole point is not worth a call, and Restore does nothing outside the local
    // version.
    if (bonus >= 1) Restore(ERT_HP, *m_pAttacker, CutTo<std::int32_t>(bonus));
}

void CFormula::ApplySingleSrcResult(std::size_t n, SkillCastInfo& cast) const {
    SAttTargetResult record;
    // The roles are exchanged: the attacker is the one something happens to, and the one he struck
    // is named as its source. The record is kept only if something has changed.
    if (ApplyStatusResult(*m_pAttacker, m_pTarget[n], m_SrcLastResult[n], record))
        cast.m_listResult.push_back(record);
}

bool CFormula::Restore(EnumRestoreType type, CBiology& creature, std::int32_t amount) {
    // The dead are not healed, so this can't bring anybody back.
    if (!GlobleConfig::LocalVersion || creature.IsDied()) return false;
    DamageEffects::Vitals vitals = VitalsOf(creature);
    std::int32_t& value = type == ERT_HP ? vitals.nHp : vitals.nMp;
    // Added as doubles, since two large 32-bit numbers could overflow before they are cut.
    value = CutTo<std::int32_t>(static_cast<double>(value) + amount);
    SetVitals(creature, vitals);
    return true;
}

void CFormula::ApplyHPRestore(CBiology& creature, const SResult& result, SAttTargetResult& record,
                              bool& bChanged) {
    if (result.m_iHPRestore == 0) return;
    Restore(ERT_HP, creature, result.m_iHPRestore);
    // Healing is written as negative damage: 40 points appear as -40.
    record.stTagNum = -result.m_iHPRestore;
    record.stSrcNum = 0;
    bChanged = true;
}
void CFormula::ApplyMPRestore(CBiology& creature, const SResult& result, SAttTargetResult& record,
                              bool& bChanged) {
    if (result.m_iMPRestore == 0) return;
    Restore(ERT_MP, creature, result.m_iMPRestore);
    record.stTagNum = -result.m_iMPRestore;
    record.stSrcNum = 0;
    bChanged = true;
}

void CFormula::ApplyPhysicDamage(CBiology& creature, const SResult& result, SAttTargetResult& record,
                                 bool& bChanged, std::int32_t& nTotalDamage) {
    if (result.m_iPhysicalDamage <= 0) return;
    // No more than there is to lose: of 50 damage to somebody with 30 health, 30 are counted. This
    // only writes the number down and leaves the health as it is.
    record.stTagNum = std::min(HpOf(creature), result.m_iPhysicalDamage);
    record.stSrcNum = 0;
    nTotalDamage += record.stTagNum;
    bChanged = true;
}

void CFormula::ApplyMagicDamage(CBiology& creature, const SResult& result, SAttTargetResult& record,
                                bool& bChanged, std::int32_t& nTotalDamage) {
    // Burnt mana alone is reason enough to go on, even without magic damage.
    if (!creature.GetFighter() || (result.m_iMagicDamage <= 0 && result.m_nDamageMp == 0)) return;
    const DamageEffects::Vitals before = VitalsOf(creature);
    const DamageEffects::Vitals after = creature.GetFighter()->Status().Values().ApplyMagicDamage(
        before, result.m_iMagicDamage, result.m_nDamageMp);
    if (GlobleConfig::LocalVersion) SetVitals(creature, after);
    // Counts what was really lost, not what was asked for: from 100 to 60 makes 40, whatever the
    // blow was meant to do.
    const std::int32_t damage = before.nHp - after.nHp;
    // The number in the record is added only if ApplyPhysicDamage has just written it. Otherwise
    // it may be the negative number of a healing, which doesn't belong in the damage.
    record.stTagNum = damage + (result.m_iPhysicalDamage > 0 ? record.stTagNum : 0);
    record.nTagMp = after.nMp;
    nTotalDamage += damage;
    bChanged = true;
}

bool CFormula::ApplyStatusResult(CBiology& target, CBiology* attacker, const SResult& result,
                                 SAttTargetResult& record) {
    Fighter* fighter = target.GetFighter();
    if (!fighter) return false;
    // Read before anything is applied, because a restore may change it. The health left is counted
    // from this value further down.
    const std::int32_t hp = HpOf(target);
    bool isChanged = attacker && (result.m_ustMeAddStatusID > 0 || result.m_ustDstAddStatusID > 0);
    std::int32_t damage = 0;
    record = {.stTargetWho = target.GetUid(),
              .stAttackerWho = attacker ? attacker->GetUid() : 0,
              .cBalanceType = static_cast<std::uint8_t>(result.m_stBalanceType),
              .ucStatus = static_cast<std::int16_t>(
                  (result.m_bRelive ? eFIGHT_RELIVE : 0) | (result.m_bCriticalHit ? eFIGHT_CRITICALHIT : 0) |
                  (result.m_bWard ? eFIGHT_WARD : 0) | (result.m_bResist ? eFIGHT_RESIST : 0)),
              .nTagMp = VitalsOf(target).nMp};
    // Healing comes before damage on purpose of the record: each step replaces stTagNum, so damage
    // is what remains in it when there are both.
    ApplyHPRestore(target, result, record, isChanged);
    ApplyMPRestore(target, result, record, isChanged);
    ApplyPhysicDamage(target, result, record, isChanged, damage);
    ApplyMagicDamage(target, result, record, isChanged, damage);
    // Both count here: 80 health, 30 damage and 10 restored leave 60.
    record.nTagHp = Left(hp, std::int64_t{damage} - result.m_iHPRestore);
    for (std::size_t i = 0; i < CCharaFightStatus::kMostStatus; ++i)
        if (result.m_dwSubComboStatus >> i & 1) isChanged |= fighter->ClearStatus(i);
    for (const std::uint32_t status : result.m_dwClearStatus)
        if (status != 0) isChanged |= fighter->ClearStatusFromID(static_cast<std::int32_t>(status));
    // Without an attacker his health and mana stay at their defaults in the record.
    if (!attacker) return isChanged;
    const DamageEffects::Vitals own = VitalsOf(*attacker);
    record.nSrcHp = own.nHp;
    record.nSrcMp = own.nMp;
    if (target.IsDied() && own.nHp == 0) DebugCustom::LogError("HP === 0");
    return isChanged;
}

// Only notes the two keys; BalanceStatusDamage looks up the row, so call this first.
void CFormula::SetStatusInfo(std::int16_t id, std::int16_t level) {
    m_ustTargetStatusID = id;
    m_ustTargetStatusLevel = level;
}

bool CFormula::BalanceStatusDamage() {
    const CItemStatus* status =
        CItemDetail::GetTheItemDetail()->GetStatus(m_ustTargetStatusID, m_ustTargetStatusLevel);
    if (!status || !m_pStatusTarget) return false;
    m_pStatus = status;
    // Cleared only once the row and the target are there. When the answer is false, the former
    // status and its results are still in place.
    m_TargetStatusResult = m_SrcStatusResult = {};
    return true;
}

void CFormula::ApplyResult(CBiology& target, const SATResult& result) {
    if (GameHUDMgr::GetFightNumberType(result.ucStatus) == FightNumberType::FNT_Miss) return;
    DamageEffects::Vitals vitals = VitalsOf(target);
    // The result carries the health that is left, not a loss, so it replaces the old value.
    // Applying it twice does no harm, but a later result must not be overtaken by an earlier one.
    vitals.nHp = result.nTagHp;
    if (GlobleConfig::LocalVersion) SetVitals(target, vitals);
}

CFormula::SATResult CFormula::CalcAttack(CBiology& attacker, CBiology& target, bool bCounter) {
    // Starts out as a miss with the health unchanged, which is what each early return hands back.
    SATResult result{.ucStatus = eFIGHT_MISS, .nTagHp = HpOf(target), .nSrcHp = HpOf(attacker)};
    if (!attacker.GetFighter() || !target.GetFighter()) return result;
    const FightingDataLV2& strong = attacker.GetFighter()->Info().m_sFightLV2;
    const FightingDataLV2& weak = target.GetFighter()->Info().m_sFightLV2;
    const auto difference = [&](auto attribute, auto other) {
        return std::int64_t{(strong.*attribute).GetFinalVal()} - (weak.*other).GetFinalVal();
    };
    using Data = FightingDataLV2;
    // The chance is never less than 1, so a roll of 0 hits even somebody whose dodge rate is far
    // higher.
    if (Roll() >= std::max<std::int64_t>(difference(&Data::sHitRate, &Data::sDodgeRate), 1)) return result;

    const std::int64_t attack = strong.sAtt.GetFinalVal(), defence = weak.sDef.GetFinalVal();
    const std::int64_t sum = attack + 3 * defence;
    // Defence weakens a blow but never turns it negative: attack 100 against defence 100 gives
    // 10000 / 400 = 25, and against 0 the full 100. The check keeps a sum of 0 from being divided
    // by.
    double damage = static_cast<double>(sum == 0 ? 0 : attack * attack / sum);
    damage += 1 + static_cast<double>(difference(&Data::fDamDeepen, &Data::fDamCut)) / kTenThousand;
    // A counter blow is never critical, and no roll is made for it.
    const bool isCritical = !bCounter && Roll() < difference(&Data::sCritRate, &Data::sCritRate);
    if (isCritical) damage *= static_cast<double>(strong.sCritMul.GetFinalVal()) / kTenThousand;
    result.stTagNum = Damage(damage);
    const std::int32_t element = attacker.GetFighter()->GetUseElementAtt();
    // Element 0 means none. The part of the element is cut at 0 by itself, so a strong resistance
    // can't eat into the physical damage.
    if (element > 0 && element < std::ssize(strong.sElements))
        result.stElementNum = Damage(static_cast<double>(strong.sElements[element].GetFinal_Att()) -
                                     weak.sElements[element].GetFinal_Def());
    const std::int64_t total = std::int64_t{result.stTagNum} + result.stElementNum;
    // A blow that has hit but does nothing is shown as a miss too, and ApplyResult may then pass
    // over it.
    result.ucStatus =
        static_cast<std::int16_t>((total == 0 ? eFIGHT_MISS : 0) | (isCritical ? eFIGHT_CRITICALHIT : 0));
    result.nTagHp = Left(result.nTagHp, total);
    return result;
}
