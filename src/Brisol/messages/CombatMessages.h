/*
 * Declares what is exchanged about fighting: single blows in the world, whole battles that the
 * client replays, and the rewards and states that follow. For a replayed battle
 * MSG_S_C_ACK_CheckpointChallenge brings the outcome and a key, Msg_S_C_Ack_CombatFlow brings the
 * attacks, and Msg_C_S_Req_Tovu_FightResult returns the key. Lists come in two kinds: plain
 * arrays, which take their full size however few entries are filled, and counted lists with a
 * separate count. The Add methods refuse an entry when the list is full and keep the count right
 * otherwise.
 */
#pragma once
#include "Brisol/messages/CombatRecords.h"
#include "Brisol/messages/CommonRecords.h"
#include "Brisol/messages/FightingHeroDataLV2.h"
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"
#include "platform/Math.h"

// Blows in the world.

struct MsgQueryAttack2 {
    static constexpr MsgInfo kMsg{1004};
    bool bCharTarget = false;
    // -1 stands for no target, as 0 could be taken for an id.
    std::int16_t stWho = -1;  // the locked target
    // A position of 12.5 units is sent as 12500.
    std::int32_t x = 0;       // thousandths of a world unit
    std::int32_t y = 0;
    std::int32_t z = 0;
    std::uint8_t chSkillCount = 0;
    std::int16_t stSkill = 0;
    std::int16_t stSkillLevel = 0;
    bool isAction = false;
    std::int16_t shWhoCount = 0;
    // Takes 64 of the 87 bytes even when nobody is hit; unused entries stay 0, so shWhoCount is
    // needed to tell them from ids.
    std::array<std::int32_t, 16> stWhoLst{};  // those hit
};
static_assert(wire_size<MsgQueryAttack2> == 87);

struct MsgLockTarget {
    static constexpr MsgInfo kMsg{1063};
    std::int16_t stWho = -1;
};
static_assert(wire_size<MsgLockTarget> == 2);

// Has no fields: the number is the whole message, so the target has to be known from before, as
// from MsgLockTarget.
struct MsgAttackLockTarget {
    static constexpr MsgInfo kMsg{1064};
};

struct MsgSeeAttack3 {
    static constexpr MsgInfo kMsg{2044};
    enum eAttackHand : std::int16_t { e_Rhand, e_Lhand, e_max };
    std::int16_t stAttackerX = 0;
    std::int16_t stAttackerY = 0;
    std::uint16_t ustSkillID = 0;
    std::uint16_t ustSkillLevel = 0;
    std::uint32_t dwActionTime = 0;
    std::uint32_t dwHoldTime = 0;
    bool bIsCharTarget = false;
    // One array serves two purposes, and bIsCharTarget decides which: with it set, only the first
    // number has a meaning as an id, otherwise all three are a position. Set the flag together
    // with the array.
    std::array<std::int32_t, 3> target{};  // see TargetID and TargetPos
    ListCount<std::int16_t> stResultNum{};
    eAttackHand stAttackerHand{};
    CountedList<SAttTargetResult, 2000> results{};

    /// Who was aimed at when bIsCharTarget is set; else where, as x, y, z.
    std::int16_t TargetID() const { return static_cast<std::int16_t>(target[0]); }
    // Hands on the three numbers as they are, without scaling.
    Vec3 TargetPos() const { return {target[0], target[1], target[2]}; }
    /// False when there is no room left.
    bool AddResult(const SAttTargetResult& result) {
        // The limit is that of the list's type and must change with it. It also keeps the size
        // within the 16 bits of stResultNum, which end at 32767.
        if (results.size() >= 2000) return false;
        results.push_back(result);
        // Taken from the list after the push, so count and list agree even if the count was
        // changed before.
        stResultNum = static_cast<std::int16_t>(results.size());
        return true;
    }
};

// The same results as in MsgSeeAttack3, but without attacker, skill or target. It has no method
// that updates stResultNum as entries are added.
struct MsgSeeDamage {
    static constexpr MsgInfo kMsg{2043};
    ListCount<std::int16_t> stResultNum{};
    CountedList<SAttTargetResult, 2000> results{};
};

struct MsgCastInefficacySkill {
    static constexpr MsgInfo kMsg{2112};
    std::uint16_t ustSkillID = 0;
    std::uint16_t ustSkillLevel = 0;
    std::uint32_t dwActionTime = 0;
    std::uint32_t dwHoldTime = 0;
    bool bIsCharTarget = false;
    // Read by the same rule as in MsgSeeAttack3: an id in the first number when bIsCharTarget is
    // set, else x, y, z.
    std::array<std::int32_t, 3> target{};
};
static_assert(wire_size<MsgCastInefficacySkill> == 25);

struct MsgUseSkillHintMessage {
    static constexpr MsgInfo kMsg{2098};
    enum enumSkillHint : std::int16_t {
        eOutAttackRangeHint,
        eUnfaceToTarget,
        eNoEnoughHpToUseSkill,
        eNoEnoughMpToUseSkill,
        eNoEnoughItemToUseSkill,
        eNoEnoughWeaponToUseSkill,
        eCannotUsePassivitySkill,
        eCannotUseSkillInCurStatus,
        eSkillIsInColdDown,
        eBannedPK,
        eServerCannotFindSkill,
        eSkillTargetNotExist,
        eSkillTargetWrong,
        eTargetNumIsZero,
        eCannotUseSkillWhenMounting,
        eCannotUseSkillWhenPrivateShop,
        eCannotUseSkillInSkillAvailable,
        eCannotUseSkillWhenTaskIsnotEmpty,
        eCannotUsePhysicsSkill,
        eCannotUseMagicSkill,
        eCancelSkill,
        eHintMax
    };
    // Starts at 0, which is eOutAttackRangeHint and thus a real hint. A sender that forgets to set
    // it reports a target out of range.
    enumSkillHint shHintId{};
    std::int16_t TargetID = 0;
    std::int32_t nSkillID = 0;
    std::int16_t shSkillLevel = 0;
    bool isAction = false;
};
static_assert(wire_size<MsgUseSkillHintMessage> == 11);

struct MsgUpdateBodyStatus {
    static constexpr MsgInfo kMsg{2060};
};

struct MsgPKStateChange {
    static constexpr MsgInfo kMsg{2147};
};

struct Msg_S_C_Update_CharLifeToViewClient {
    static constexpr MsgInfo kMsg{2366};
    std::int32_t nHp = 0;
    std::int32_t nHpMax = 0;
    std::int32_t nMp = 0;
    std::int32_t nMpMax = 0;
};
static_assert(wire_size<Msg_S_C_Update_CharLifeToViewClient> == 16);

// What the client tells of the monsters that it moves.

struct SMonsterPosElement {
    std::uint32_t nBiologyID = 0;
    std::int32_t fX = 0;  // thousandths of a world unit
    std::int32_t fY = 0;
    std::int32_t fZ = 0;
    std::int32_t fFreezeTime = 0;  // thousandths of a second
};
static_assert(wire_size<SMonsterPosElement> == 20);

// Takes 4 + 20 * 20 = 404 bytes even for a single monster. To move 45 monsters takes three
// messages, with 20, 20 and 5 entries.
struct Msg_C_S_Req_ChangeMonsterPos {
    static constexpr MsgInfo kMsg{1554};
    std::int32_t nCount = 0;
    std::array<SMonsterPosElement, 20> info{};

    /// False when it is full.
    bool AddElement(const SMonsterPosElement& element) {
        // Checked before writing, so nCount stays within 0 to 20 and a refused element changes
        // nothing. The caller has to act on false, or that monster's move is lost.
        if (nCount >= std::ssize(info)) return false;
        // Writes at the old count and then raises it: the first element goes to index 0 and leaves
        // nCount at 1.
        info[nCount++] = element;
        return true;
    }
};
static_assert(wire_size<Msg_C_S_Req_ChangeMonsterPos> == 404);

struct SMonsterDeadInfo {
    std::int32_t nMonsterID = 0;
    std::int32_t nfX = 0;  // thousandths of a world unit
    std::int32_t nfY = 0;
    bool bIsMainRole = false;
};
static_assert(wire_size<SMonsterDeadInfo> == 13);

struct Msg_C_S_Req_MonsterDead {
    static constexpr MsgInfo kMsg{1555};
    enum emType : std::int32_t { emT_Monster, emT_ArnRobot, emT_ArnHero };
    // One type for the whole message, so deaths of different types need separate messages. Left
    // unset it means emT_Monster.
    emType emT{};
    std::int32_t nCount = 0;
    std::array<SMonsterDeadInfo, 20> info{};

    /// False when it is full.
    bool AddResult(const SMonsterDeadInfo& dead) {
        // The 21st entry is refused and the 20 before it stay, as in Msg_C_S_Req_ChangeMonsterPos.
        if (nCount >= std::ssize(info)) return false;
        info[nCount++] = dead;
        return true;
    }
};
static_assert(wire_size<Msg_C_S_Req_MonsterDead> == 268);

// A battle, which the client replays.

struct Msg_C_S_Req_CheckpointChallenge {
    static constexpr MsgInfo kMsg{1600};
    std::int32_t nMapID = 0;
    std::int32_t nElementID = 0;
    std::int32_t nPaTa = 0;
};
static_assert(wire_size<Msg_C_S_Req_CheckpointChallenge> == 12);

struct MSG_S_C_ACK_CheckpointChallenge {
    static constexpr MsgInfo kMsg{2652};
    std::uint8_t byNeedBagFullTips = 0;
    bool bWin = false;
    // Five entries are sent whatever their number, 40 bytes in all, while stItems below goes by
    // its count ucItemCnt.
    std::array<SRewardItemsData, 5> sReward{};
    std::int32_t nTotalMoney = 0;
    std::int32_t nTotalExp = 0;
    std::int32_t nTotalPotential = 0;
    std::int32_t nTotalJustice = 0;
    std::int32_t nNpcQieCuoId = 0;
    ListCount<std::uint8_t> ucItemCnt{};
    // Keep it until the replay is over, as the closing message has nothing else to name the battle
    // by.
    std::int64_t n64Key = 0;  // Msg_C_S_Req_Tovu_FightResult sends it back
    CountedList<SCharItem, 5> stItems{};
};

struct Msg_S_C_Ack_Tovu_FightItem {
    static constexpr MsgInfo kMsg{2999};
    ListCount<std::uint8_t> ucItemCnt{};
    // Up to 32 items, against 5 in the answer that begins a battle.
    CountedList<SCharItem, 32> stItems{};
};

/// The next attacks of a battle.
struct Msg_S_C_Ack_CombatFlow {
    static constexpr MsgInfo kMsg{3001};
    bool bComplete = false;
    // A batch with fewer attacks is just as long, 1 + 100 * 185 = 18501 bytes. The rest are
    // entries with AttackerID 0, which a reader must skip. A battle of 250 attacks needs three
    // messages.
    std::array<AttackData, 100> TurnsData{};
};
static_assert(wire_size<Msg_S_C_Ack_CombatFlow> == 18501);

// Carries no outcome: whether the battle was won came in bWin of the answer that also brought the
// key.
struct Msg_C_S_Req_Tovu_FightResult {
    static constexpr MsgInfo kMsg{1884};
    std::int64_t n64Key = 0;  // of the answer that began the battle
};
static_assert(wire_size<Msg_C_S_Req_Tovu_FightResult> == 8);

struct Msg_S_C_Ack_FightSpeed {
    static constexpr MsgInfo kMsg{2972};
    std::int32_t nFightSpeed = 0;
};
static_assert(wire_size<Msg_S_C_Ack_FightSpeed> == 4);

// Before a battle: who waits there.

struct Msg_S_C_Ack_Tovu_BattleMonster {
    static constexpr MsgInfo kMsg{2891};
    SFightMonsterID sMonsterID{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_BattleMonster> == 100);

struct Msg_C_S_Req_Tovu_FightFront {
    static constexpr MsgInfo kMsg{1847};
    std::int32_t nMapID = 0;
    std::int32_t nElementID = 0;
    bool bEscape = false;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_FightFront> == 9);

struct Msg_S_C_Ack_Tovu_FightFront {
    static constexpr MsgInfo kMsg{2910};
    std::array<std::int32_t, 5> nMonster{};
    std::int32_t nMainMonsterID = 0;
    std::int32_t nMonsterHardLv = 0;
    // The answer names the element but not the map, although the request gave both, so the client
    // has to remember nMapID.
    std::int32_t nElementID = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_FightFront> == 32);

// Battles that need no watching.

struct MSG_C_S_REQ_QuickBattle {
    static constexpr MsgInfo kMsg{1610};
};

struct MSG_S_C_ACK_QuickBattle {
    static constexpr MsgInfo kMsg{2671};
    // Starts at 2, so a message in which nobody set the result differs from one that holds 0.
    std::int16_t stResult = 2;
    std::uint32_t dwExp = 0;
    std::uint32_t dwMoney = 0;
    std::uint32_t dwPotential = 0;
    // No count goes with it: 30 entries of 4 bytes are sent each time, and the unused ones have to
    // be told by their content.
    std::array<CCharItemOverview, 30> sRewardItem{};
};
static_assert(wire_size<MSG_S_C_ACK_QuickBattle> == 134);

struct MSG_S_C_ACK_AddHangUpOnline {
    static constexpr MsgInfo kMsg{2653};
    std::uint32_t dwExp = 0;
    std::uint32_t dwMoney = 0;
    std::uint32_t dwPotential = 0;
};
static_assert(wire_size<MSG_S_C_ACK_AddHangUpOnline> == 12);

// The state of heroes and player.

struct Msg_S_C_Ack_Tovu_HealthState {
    static constexpr MsgInfo kMsg{2896};
    std::int64_t nOnlyHeroID = 0;
    std::uint16_t ustHealthState = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_HealthState> == 10);

struct Msg_S_C_Ack_Tovu_FightingLv2 {
    static constexpr MsgInfo kMsg{2916};
    std::int64_t lnHeroOnlyID = 0;
    FightingHeroDataLV2 sFightLV2{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_FightingLv2> == 556);

struct Msg_S_C_Ack_MainroleStatusInfo {
    static constexpr MsgInfo kMsg{2971};
    // The five slots are sent together, free ones included; IsNull of a slot tells whether it is
    // in use.
    CMainRoleBuff sMRStatuseInfo{};
};
static_assert(wire_size<Msg_S_C_Ack_MainroleStatusInfo> == 100);

struct Msg_C_S_Req_ChangeElementAtt {
    static constexpr MsgInfo kMsg{1590};
    std::int16_t stCurUseElement = 0;
};
static_assert(wire_size<Msg_C_S_Req_ChangeElementAtt> == 2);

// Instances.

struct Msg_S_C_Ack_EctypeSettlement {
    static constexpr MsgInfo kMsg{2607};
    std::int32_t m_nIndex = -1;
    // A plain array here, unlike the counted item lists of the battle messages: 4 + 4 * 69 = 280
    // bytes, even without a single item.
    std::array<SCharItem, 4> m_stItem{};
};
static_assert(wire_size<Msg_S_C_Ack_EctypeSettlement> == 280);

struct Msg_S_C_EctypeSettlementInfo {
    static constexpr MsgInfo kMsg{2608};
    // -1 means not filled in, so that 0 stars remain a value of their own.
    std::int32_t nCurStarNum = -1;
    std::int32_t nCopyTime = -1;
};
static_assert(wire_size<Msg_S_C_EctypeSettlementInfo> == 8);

// Nobody uses these any more.

struct MsgAckQueryAttack2 {
    static constexpr MsgInfo kMsg{2011};
    enum EMsgid : std::int16_t { AckQueryAttack2Ok, AckQueryAttack2Fail };
    // Starts as AckQueryAttack2Ok, so a failure has to be set explicitly.
    EMsgid Msgid{};
};
static_assert(wire_size<MsgAckQueryAttack2> == 2);

struct MsgDisableUseSpecialSkill {
    static constexpr MsgInfo kMsg{2087};
};

struct MsgReadytoUseSpecialSkill {
    static constexpr MsgInfo kMsg{1066};
};

struct MsgUseSpecialSkill {
    static constexpr MsgInfo kMsg{1067};
};

struct MsgSkillExpUp {
    static constexpr MsgInfo kMsg{2144};
    std::int64_t dwSkillExp = 0;
    std::uint16_t ustSkillID = 0;
    std::int16_t stSkilllevel = 0;
};
static_assert(wire_size<MsgSkillExpUp> == 12);

struct MsgChangePKFlag {
    static constexpr MsgInfo kMsg{1112};
    std::int16_t shFlag = 0;
};
static_assert(wire_size<MsgChangePKFlag> == 2);

struct SEffectDamage {
    std::int16_t stWho = 0;
    std::uint32_t dwState = 0;
    std::int16_t stDamage = 0;
};
static_assert(wire_size<SEffectDamage> == 8);

struct MsgDamageOfEffect {
    static constexpr MsgInfo kMsg{1220};
    std::int32_t iDamageNum = 0;
    std::uint16_t ustSkillID = 0;
    // Sent in full, 500 * 8 bytes plus 6 in front, even for one entry; MsgSeeDamage uses a counted
    // list instead.
    std::array<SEffectDamage, 500> results{};
};
static_assert(wire_size<MsgDamageOfEffect> == 4006);

struct Msg_C_S_Req_Seek_FihgtInfo_PlayerRobot {
    static constexpr MsgInfo kMsg{1529};
};

struct Msg_S_C_Ack_Seek_FightInfo_PlayerRobot {
    static constexpr MsgInfo kMsg{2581};
};

struct SFightingData {
    std::uint32_t dwFightMax = 0;
    std::int32_t nWuxing = 0;
    std::int32_t nGengu = 0;
    std::int32_t nBili = 0;
    std::int32_t nShenfa = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxPlayerName> szPlayerName{};
};
static_assert(wire_size<SFightingData> == 53);

/// Whom or where an older skill aims at.
struct Msg_Intonate_unionTarget {
    struct SPos {
        std::int16_t x = 0;
        std::int16_t y = 0;
    };
    std::int16_t ustTargetID = -1;
    SPos pos{};
};
