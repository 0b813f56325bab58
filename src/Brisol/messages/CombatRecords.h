/*
 * Holds the building blocks of the combat messages: results of single blows, attacks of a replayed
 * battle, timed statuses and the line-up of monsters. An AttackData embeds its targets, and
 * GetTargets gives the part in use. The status records tell by IsNull whether a slot is free.
 * Their sizes enter into those of the messages that embed them, so a change here alters those too.
 */
#pragma once
#include "Utilites/net/Message.h"

// Blows.

struct SAttTargetResult {
    // Ids have 64 bits here, more than the 16 and 32 bits that MsgQueryAttack2 sends.
    std::int64_t stTargetWho = 0;
    std::int64_t stAttackerWho = 0;
    std::int32_t stTagNum = 0;  // shown on the target: damage, or what was restored
    std::int32_t stSrcNum = 0;  // shown on the attacker
    std::uint8_t cBalanceType = 0;
    std::int16_t ucStatus = 0;
    std::int32_t nTagHp = 0;
    std::int32_t nSrcHp = 0;
    std::int32_t nTagMp = 0;
    std::int32_t nSrcMp = 0;
};
static_assert(wire_size<SAttTargetResult> == 43);

struct SAttTargetDamResult {
    float fTime = 0;  // when to show it, in seconds on the real clock
    SAttTargetResult result{};
};
static_assert(wire_size<SAttTargetDamResult> == 47);

struct SDamageResultsData {
    std::int32_t nHuiHe = 0;
    std::int32_t nSkill = 0;
    std::uint32_t dwDamage = 0;
    std::uint32_t dwAddHP = 0;
    bool bDodge = false;
    std::int32_t nHeroCsvID = 0;
};
static_assert(wire_size<SDamageResultsData> == 21);

struct AttackTargetInfo {
    std::int64_t TargetID = 0;
    std::int32_t Damage = 0;
    std::int32_t HP = 0;
    std::int32_t HuiFu = 0;    // healing
    std::int32_t ZhongDu = 0;  // poison
    std::int32_t LiuXue = 0;   // bleeding
    bool bZhaoJia = false;     // parried
    std::uint8_t byTianShu = 0;
    std::uint16_t JiaSheng = 0;
};
static_assert(wire_size<AttackTargetInfo> == 32);

/// One attack of a battle.
struct AttackData {
    std::int32_t StartTime = -1;
    std::int64_t AttackerID = 0;  // 0 in entries without an attack
    std::uint16_t SkillID = 0;
    std::int32_t XiXue = 0;  // life drained
    std::uint16_t TargetCount = 0;
    std::uint16_t NeiGong = 0;
    std::uint16_t QingGong = 0;
    std::uint8_t byTianShu = 0;
    std::array<AttackTargetInfo, 5> Targets{};

    /// The targets that count.
    std::span<const AttackTargetInfo> GetTargets() const {
        // The count comes with the data and may exceed the array: 7 gives 5 targets, 0 an empty
        // span. The span points into this object, so it must not be used after the AttackData is
        // gone.
        return std::span(Targets).first(std::min<std::size_t>(TargetCount, Targets.size()));
    }
};
static_assert(wire_size<AttackData> == 185);

// Statuses.

struct SCharacterBodyStatus {
    std::int16_t StatusID = -1;
    std::int16_t iLevel = -1;
    std::int16_t stMasterID = -1;
    std::int32_t nEffectID = -1;
    Bool32 bLastEffect{};
    std::uint32_t dwStartTime = 0;
    std::uint32_t dwPreDamage = 0;
    std::uint32_t dwDurationTime = 0;
    Bool32 bIsNeedRet{};
    std::uint32_t dwPlayerDBID = 0;
    std::int64_t nInt64StartTime = -1;

    // One value below 1 is enough: status 12 at level 0 is null, and so is a fresh record with its
    // -1 in both.
    bool IsNull() const { return StatusID < 1 || iLevel < 1; }
};
static_assert(wire_size<SCharacterBodyStatus> == 42);

struct CMainRoleStatusInfo {
    std::int32_t nStatusID = 0;
    std::int32_t nActualTime = 0;
    std::int32_t nClassIndex = 0;
    std::int64_t dwRealStartTime = 0;

    // Here all three must be 0, unlike in SCharacterBodyStatus. nClassIndex is left out, so a slot
    // in which only that is set still counts as free.
    bool IsNull() const { return nStatusID == 0 && nActualTime == 0 && dwRealStartTime == 0; }
};
static_assert(wire_size<CMainRoleStatusInfo> == 20);

/// What strengthens the player for a time.
struct CMainRoleBuff {
    std::array<CMainRoleStatusInfo, 5> sMainRoleBuff{};
};
static_assert(wire_size<CMainRoleBuff> == 100);

// The monsters of a battle.

struct SMonsterInfo {
    std::int64_t nOnlyID = 0;
    std::int32_t nMonsterID = 0;
    std::int32_t nPos = 0;  // squad position
};
static_assert(wire_size<SMonsterInfo> == 16);

struct SFightMonsterID {
    std::int32_t nElementID = 0;
    std::int32_t nMapID = 0;
    std::int32_t nHardLv = 0;
    std::int32_t nNpcID = 0;
    std::int32_t nFightType = 0;
    // Five entries whatever the number of monsters: 20 + 5 * 16 = 100 bytes. An entry not filled
    // in keeps 0 in both ids.
    std::array<SMonsterInfo, 5> lstMonster{};
};
static_assert(wire_size<SFightMonsterID> == 100);
