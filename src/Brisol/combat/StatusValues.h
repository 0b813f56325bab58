#pragma once
#include <array>

#include "Brisol/combat/DamageEffects.h"

/// How somebody stands there whom a status holds.
enum class enumStatusAnim { eNone, eStun, eFallOver, eFreeze, eMax };

/// What somebody's statuses make of him. This is he without any.
struct StatusValues : DamageEffects {
    static constexpr std::size_t kAttackTypes = 6, kSkillTypes = 4, kBaseAttrs = 6;

    enumStatusAnim nCurStatusAnim = enumStatusAnim::eNone;
    bool bHide = false;
    bool bMoveFlag = true, bUseItemFlag = true;
    bool bUsePhysicsSkillFlag = true, bUseMagicSkillFlag = true;
    bool bRandRun = false, bIsRandRun = false, bIsRafferty = false;
    bool bIsPetSupport = false, bNotUseDrome = false;
    bool bCanBeFindByMonster = true, bAttackByMonsterFirst = false;
    bool bClearStatusInAttack = false, bAddDeBuffer = false, bCsedAddBuffer = false;
    bool bIsWeaponFormula = true, bHedgeNull = false;
    bool bNeedCalcDailyPkValue = true;

    std::int32_t iChangeSight = -1;
    std::int16_t stMagicShieldKid = -1, stStatusAddHole = 0;
    float fExpMulAdd = 0, fSkillExpMulAdd = 0;  // 0.5 for half as much again
    float fAddIntonateRate = 0, fActionTimeChangMod = 0;
    float fMpIncreasePer = 0, fHpIncreasePer = 0, fPkvalueMulAdd = 0;
    std::int16_t stComposeOdds = 0, stIntensifyOdds = 0;

    std::array<bool, kAttackTypes> bHurtImmunity{};  // by attack type
    std::array<std::int16_t, kSkillTypes> stChangedSkill_Hurt{}, stChangedSkill_HurtPer{};
    std::int16_t stChangedPhy_Hurt = 0, stChangedPhy_HurtPer = 0;
    std::array<std::int32_t, kBaseAttrs> nAddBaseAttr{};

    /// He doesn't do what he wants to.
    bool InUnContorl() const { return bIsRandRun || bIsRafferty || nCurStatusAnim != enumStatusAnim::eNone; }
};
