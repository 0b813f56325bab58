#include "Brisol/world/CFormula.h"

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "PellorEngine/GlobleConfig.h"

namespace {

constexpr std::int16_t kMiss = 2, kCriticalHit = 16;
constexpr std::int32_t kTenThousand = 10'000;

bool IsLocal(const CBiology& creature) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->GetUid() == creature.GetUid();
}

/// As the server told it last. Only the player has MP.
DamageEffects::Vitals VitalsOf(CBiology& creature) {
    if (!IsLocal(creature)) return {creature.GetWounds().GetHp(), 0};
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
    if (wounds.GetMaxHp() > 0) wounds.SetHp(vitals.nHp, wounds.GetMaxHp());
    if (!IsLocal(creature)) return;
    GameMain::m_GameMainPlayer->UpdateData(TYPE_HP, vitals.nHp);
    GameMain::m_GameMainPlayer->UpdateData(TYPE_MP, vitals.nMp);
}

/// Products of attributes may not fit into 32 bits, and no blow heals.
std::int32_t Damage(double damage) {
    return CutTo<std::int32_t>(std::max(damage, 0.0));
}
std::int32_t Left(std::int32_t hp, std::int64_t damage) {
    return static_cast<std::int32_t>(std::max<std::int64_t>(hp - damage, 0));
}

void Report(Msg_C_S_Req_MonsterDead& report, const CBiology& dead) {
    SMonsterDeadInfo info{.bIsMainRole = IsLocal(dead)};
    const auto* monster = dynamic_cast<const CMonster*>(&dead);
    const bool isRobot = dynamic_cast<const CPlayerRobotMonster*>(&dead);
    if (monster || isRobot) {
        report.emT = isRobot ? report.emT_ArnRobot : report.emT_Monster;
        info.nMonsterID = isRobot ? static_cast<std::int32_t>(dead.GetUid()) : monster->MonsterID();
        info.nfX = CutTo<std::int32_t>(dead.GetPos().x * 1000);
        info.nfY = CutTo<std::int32_t>(dead.GetPos().z * 1000);
    }
    report.AddResult(info);
}

}  // namespace

std::int32_t CFormula::BalanceMiss(std::int32_t hitRate, std::int32_t dodgeRate) {
    const std::int32_t hit = std::max(hitRate / 100, 0), dodge = std::max(dodgeRate / 100, 1);
    return std::clamp(hit - dodge, 0, 100);
}

std::vector<SAttTargetResult> CFormula::OnceCalcByLocalVersion(CBiology& attacker,
                                                               const std::vector<CBiology*>& targets) {
    constexpr std::size_t kMostTargets = 16;
    constexpr std::int32_t kSkillEnmity = 1000;
    std::vector<SAttTargetResult> results;
    Msg_C_S_Req_MonsterDead report;
    if (!attacker.GetFighter()) return results;
    const FightingDataLV2& strong = attacker.GetFighter()->Info().m_sFightLV2;
    for (std::size_t i = 0; i < std::min(targets.size(), kMostTargets); ++i) {
        CBiology& target = *targets[i];
        if (!target.GetFighter()) continue;
        const FightingDataLV2& weak = target.GetFighter()->Info().m_sFightLV2;
        const std::int32_t hp = HpOf(target);
        SAttTargetResult result{.stTargetWho = target.GetUid(),
                                .stAttackerWho = attacker.GetUid(),
                                .nTagHp = hp,
                                .nSrcHp = HpOf(attacker)};
        const std::int32_t chance = BalanceMiss(strong.sHitRate.GetFinalVal(), weak.sDodgeRate.GetFinalVal());
        if (chance * 100 < Roll()) {
            result.ucStatus = kMiss;
        } else {
            result.stTagNum = std::max(strong.sAtt.GetFinalVal(), 1);
            if (Roll() <= strong.sCritRate.GetFinalVal()) {
                // A plain factor; those of whom nobody has told have none.
                const std::int32_t factor = std::max(strong.sCritMul.GetFinalVal(), 1);
                result.stTagNum = Damage(static_cast<double>(result.stTagNum) * factor);
                result.ucStatus = kCriticalHit;
            }
            result.nTagHp = Left(hp, result.stTagNum);
        }
        const auto enmity = CutTo<std::int32_t>(static_cast<double>(kSkillEnmity) + result.stTagNum);
        target.GetWounds().GetEnmity().FastFillEnmity(attacker.GetUid(), enmity);
        if (hp > 0 && result.nTagHp == 0 && target.m_bInSight) {
            Report(report, target);
            if (!target.IsPlayer()) Restore(attacker, attacker.GetFighter()->Effects().nKillHp, 0);
        }
        results.push_back(result);
    }
    if (report.nCount > 0) Send(report);
    return results;
}

bool CFormula::ApplyResults(const std::vector<SAttTargetResult>& results, const CClientSkillPair& skill) {
    constexpr float kUsualHit = 0.5f;
    if (!GlobleConfig::LocalVersion) return false;
    const float hit = skill.lstHitTime.empty() ? kUsualHit : skill.lstHitTime.front();
    for (const SAttTargetResult& result : results)
        if (CBiology* target = Creatures::Instance()->FindBiology(result.stTargetWho))
            target->GetWounds().AddDamageResult(result, hit, &skill);
    return true;
}

bool CFormula::Restore(CBiology& creature, std::int32_t hp, std::int32_t mp) {
    if (!GlobleConfig::LocalVersion || creature.IsDied()) return false;
    const DamageEffects::Vitals now = VitalsOf(creature);
    SetVitals(creature, {CutTo<std::int32_t>(static_cast<double>(now.nHp) + hp),
                         CutTo<std::int32_t>(static_cast<double>(now.nMp) + mp)});
    return true;
}

bool CFormula::ApplyMagicDamage(CBiology& creature, std::int32_t magic, std::int32_t mpDamage) {
    if (!GlobleConfig::LocalVersion || !creature.GetFighter()) return false;
    SetVitals(creature,
              creature.GetFighter()->Effects().ApplyMagicDamage(VitalsOf(creature), magic, mpDamage));
    return true;
}

bool CFormula::ApplyStatusResult(CBiology& target, CBiology* attacker, const SResult& result,
                                 SAttTargetResult& record) {
    constexpr int kRelive = 1, kWard = 256, kResist = 512;
    Fighter* fighter = target.GetFighter();
    if (!fighter) return false;
    Restore(target, result.m_iHPRestore, result.m_iMPRestore);
    const DamageEffects::Vitals before = VitalsOf(target);
    const DamageEffects::Vitals after =
        fighter->Effects().ApplyMagicDamage(before, result.m_iMagicDamage, result.m_nDamageMp);
    if (GlobleConfig::LocalVersion) SetVitals(target, after);
    const std::int32_t blow = std::clamp(result.m_iPhysicalDamage, 0, after.nHp);
    bool isChanged = result.m_iHPRestore != 0 || result.m_iMPRestore != 0 || result.m_iPhysicalDamage != 0 ||
                     result.m_iMagicDamage != 0 || result.m_nDamageMp != 0;
    if (attacker) isChanged |= result.m_ustMeAddStatusID > 0 || result.m_ustDstAddStatusID > 0;
    for (std::size_t i = 0; i < CCharaFightStatus::kMostStatus; ++i)
        if (result.m_dwSubComboStatus >> i & 1) isChanged |= fighter->ClearStatus(i);
    for (const std::int32_t status : result.m_dwClearStatus)
        if (status != 0) isChanged |= fighter->ClearStatusFromID(status);

    record = {.stTargetWho = target.GetUid(),
              .stAttackerWho = attacker ? attacker->GetUid() : 0,
              .stTagNum = before.nHp - after.nHp + blow,
              .cBalanceType = static_cast<std::uint8_t>(result.m_stBalanceType),
              .ucStatus = static_cast<std::int16_t>(
                  (result.m_bRelive ? kRelive : 0) | (result.m_bCriticalHit ? kCriticalHit : 0) |
                  (result.m_bWard ? kWard : 0) | (result.m_bResist ? kResist : 0)),
              .nTagHp = after.nHp - blow,
              .nTagMp = after.nMp};
    if (!attacker) return isChanged;
    const DamageEffects::Vitals own = VitalsOf(*attacker);
    record.nSrcHp = own.nHp;
    record.nSrcMp = own.nMp;
    return isChanged;
}

CFormula::SATResult CFormula::CalcAttack(CBiology& attacker, CBiology& target, std::int32_t element,
                                         bool bCounter) {
    SATResult result{.ucStatus = kMiss, .nTagHp = HpOf(target), .nSrcHp = HpOf(attacker)};
    if (!attacker.GetFighter() || !target.GetFighter()) return result;
    const FightingDataLV2& strong = attacker.GetFighter()->Info().m_sFightLV2;
    const FightingDataLV2& weak = target.GetFighter()->Info().m_sFightLV2;
    const auto difference = [&](auto attribute, auto other) {
        return std::int64_t{(strong.*attribute).GetFinalVal()} - (weak.*other).GetFinalVal();
    };
    using Data = FightingDataLV2;
    if (Roll() >= std::max<std::int64_t>(difference(&Data::sHitRate, &Data::sDodgeRate), 1)) return result;

    const std::int64_t attack = strong.sAtt.GetFinalVal(), defence = weak.sDef.GetFinalVal();
    const std::int64_t sum = attack + 3 * defence;
    double damage = static_cast<double>(sum == 0 ? 0 : attack * attack / sum);
    damage += 1 + static_cast<double>(difference(&Data::fDamDeepen, &Data::fDamCut)) / kTenThousand;
    const bool isCritical = !bCounter && Roll() < difference(&Data::sCritRate, &Data::sCritRate);
    if (isCritical) damage *= static_cast<double>(strong.sCritMul.GetFinalVal()) / kTenThousand;
    result.stTagNum = Damage(damage);
    if (element > 0 && element < std::ssize(strong.sElements))
        result.stElementNum = Damage(static_cast<double>(strong.sElements[element].GetFinal_Att()) -
                                     weak.sElements[element].GetFinal_Def());
    const std::int64_t total = std::int64_t{result.stTagNum} + result.stElementNum;
    result.ucStatus = static_cast<std::int16_t>((total == 0 ? kMiss : 0) | (isCritical ? kCriticalHit : 0));
    result.nTagHp = Left(result.nTagHp, total);
    return result;
}
