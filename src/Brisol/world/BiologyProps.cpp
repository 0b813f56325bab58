/*
 * Turns attribute changes into effects on a creature through tables from id to function, one table
 * each for players, monsters and pets. Health and magic go to the creature's Wounds, fighting
 * values to the Info of its Fighter, and life or death to m_bKilled. Health depends on the highest
 * health: until that is known, single health values are dropped. Each table is built at its first
 * use and shared from then on.
 */
#include "Brisol/world/BiologyProps.h"

#include "Brisol/messages/BiologyPropID.h"
#include "Brisol/tables/SharedRecords.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/Fighter.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"

namespace {

using Value = SCharAttrChangeUnionData;

// Reads the whole-number member of the union, so it only fits attributes that are sent that way.
// The way through double is exact up to 2^53.
std::int32_t Whole(const Value& value) {
    return CutTo<std::int32_t>(static_cast<double>(value.i64Value));
}

// The table's functions aren't told which attribute called them, so the id is built into each
// instance. A creature without a Fighter ignores the value.
template <BiologyPropID id>
void UpdateSingleData(CBiology& obj, const Value& value) {
    if (Fighter* fighter = obj.GetFighter()) fighter->Info().UpdateSingleData(id, value);
}

void SetMaxHp(CBiology& obj, const Value& value) {
    UpdateSingleData<CharAttr_HPMax>(obj, value);
    Wounds& wounds = obj.GetWounds();
    const std::int32_t max = Whole(value);
    // The first maximum also fills the health: with none known, 500 gives 500 of 500. A later 800
    // keeps what is there and gives 500 of 800.
    wounds.SetHp(wounds.GetMaxHp() > 0 ? wounds.GetHp() : max, max);
}

/// Before its highest health nobody knows how well it is. A blow that it dies of may still be on its way.
void SetHp(CBiology& obj, const Value& value) {
    Wounds& wounds = obj.GetWounds();
    if (wounds.GetMaxHp() <= 0) return;
    // Asked before SetHp changes the wounds. With 0 health the creature is killed at once, unless
    // a last blow is awaited: then m_bKilled stays false for now. Any value from 1 up clears the
    // mark.
    const bool falls = !wounds.AwaitsLastBlow();
    wounds.SetHp(Whole(value), wounds.GetMaxHp());
    obj.m_bKilled = Whole(value) < 1 && falls;
}

// The same as SetHp with a log before it, which tells when a health value was set directly.
void OnChangeHPCur(CBiology& obj, const Value& value) {
    if (GlobleConfig::m_bLogKeyAction) {
        if (Whole(value) < 1) DebugCustom::LogWarning("直接设置血量为0");
        DebugCustom::LogWarning("直接设置血量为" + std::to_string(Whole(value)) + " ID " +
                                std::to_string(obj.GetUid()));
    }
    SetHp(obj, value);
}

// Unlike health, this is taken even before the maximum is known.
void SetMp(CBiology& obj, const Value& value) {
    obj.GetWounds().SetMp(Whole(value));
}
void SetMaxMp(CBiology& obj, const Value& value) {
    UpdateSingleData<CharAttr_MPMax>(obj, value);
    obj.GetWounds().SetMaxMp(Whole(value));
}

// Takes effect at once, without asking whether a last blow is still awaited as SetHp does.
void OnDead(CBiology& obj, const Value&) {
    obj.m_bKilled = true;
}
// Brings no health back by itself; that has to come as a value of its own.
void OnLive(CBiology& obj, const Value&) {
    obj.GetWounds().ClearDamageResult();
    obj.m_bKilled = false;
}

// Registered for monsters only; the cast makes it do nothing for another creature.
void OnChangeLevel(CBiology& obj, const Value& value) {
    if (auto* monster = dynamic_cast<CMonster*>(&obj)) monster->SetLevel(Whole(value));
}
void OnChangeMoveRate(CBiology& obj, const Value& value) {
    UpdateSingleData<CharAttr_MoveRate>(obj, value);
    // This attribute is read as a float, not through Whole. The Info receives 0 too, but the
    // walker keeps its old speed then, or the creature would be stuck.
    if (value.fValue > 0) obj.Walk().speed = CMonster::SpeedOf(value.fValue);
}

}  // namespace

// Healing, drugs and skill costs lead to the same functions as plain health and magic, so their
// values must be the new totals and not differences: a heal from 300 to 350 has to arrive as 350.
const ChangeAttrs& CPlayerProp::Routines() {
    // What others have learned is their own business, and how fast they are comes with their steps.
    static const ChangeAttrs s_routines = {
        {CharAttr_HP, &SetHp},
        {CharAttr_HPMax, &SetMaxHp},
        {CharAttr_MP, &SetMp},
        {CharAttr_MPMax, &SetMaxMp},
        {CharAttr_PhysicAtt, &UpdateSingleData<CharAttr_PhysicAtt>},
        {CharAttr_PhysicDef, &UpdateSingleData<CharAttr_PhysicDef>},
        {CharAttr_ExactValue, &UpdateSingleData<CharAttr_ExactValue>},
        {CharAttr_Exact, &UpdateSingleData<CharAttr_Exact>},
        {CharAttr_DodgeValue, &UpdateSingleData<CharAttr_DodgeValue>},
        {CharAttr_Dodge, &UpdateSingleData<CharAttr_Dodge>},
        {CharAttr_CounterValue, &UpdateSingleData<CharAttr_CounterValue>},
        {CharAttr_Counter, &UpdateSingleData<CharAttr_Counter>},
        {CharAttr_CritValue, &UpdateSingleData<CharAttr_CritValue>},
        {CharAttr_CriticalAttackRate, &UpdateSingleData<CharAttr_CriticalAttackRate>},
        {CharAttr_CritDefValue, &UpdateSingleData<CharAttr_CritDefValue>},
        {CharAttr_CritDef, &UpdateSingleData<CharAttr_CritDef>},
        {CharAttr_CriticalAttackMul, &UpdateSingleData<CharAttr_CriticalAttackMul>},
        {CharAttr_DamDeepen, &UpdateSingleData<CharAttr_DamDeepen>},
        {CharAttr_DamCut, &UpdateSingleData<CharAttr_DamCut>},
        {CharAttr_MoveRate, &UpdateSingleData<CharAttr_MoveRate>},
        {CharAttr_NormalAttackRate, &UpdateSingleData<CharAttr_NormalAttackRate>},
        {CharAttr_Death, &OnDead},
        {CharAttr_Relive, &OnLive},
        {CharAttr_HPHeal, &SetHp},
        {CharAttr_HPRestoreEatDrug, &SetHp},
        {CharAttr_SkillHPCost, &SetHp},
        {CharAttr_SkillMPCost, &SetMp},
    };
    return s_routines;
}

// Differs from the players' table in that health is logged, the level is taken and the move rate
// really changes the walking speed.
const ChangeAttrs& CMonsterProp::Routines() {
    static const ChangeAttrs s_routines = {
        {CharAttr_HP, &OnChangeHPCur},          {CharAttr_HPMax, &SetMaxHp}, {CharAttr_Level, &OnChangeLevel},
        {CharAttr_MoveRate, &OnChangeMoveRate}, {CharAttr_Death, &OnDead},   {CharAttr_Relive, &OnLive},
    };
    return s_routines;
}

const ChangeAttrs& CPetProp::Routines() {
    // Death and revival have no entry here, so among these routines a pet's m_bKilled follows from
    // its health alone.
    static const ChangeAttrs s_routines = {{CharAttr_HP, &SetHp}, {CharAttr_HPMax, &SetMaxHp}};
    return s_routines;
}
