/*
 * Holds the statuses a character is under and the values that follow from them, such as whether it
 * may attack. ApplyStatus puts one into a slot that FindPlace picks, CheckStatusClear lets time
 * pass, and the Clear methods remove by a test. Whenever they fill or empty a slot,
 * CheckBodyStatusVal works out m_values anew. What ends or is removed goes to m_ended, apart from
 * statuses on the real clock that run out.
 */
#include "Brisol/combat/CCharaFightStatus.h"

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/state/CServerTime.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

namespace {

constexpr std::int64_t kHour = 3'600'000;  // milliseconds

// Null for an empty slot and for a status without a definition; FindPlace may reuse both.
const CItemStatus* Definition(const SCharacterBodyStatus& slot) {
    return slot.IsNull() ? nullptr : CItemDetail::GetTheItemDetail()->GetStatus(slot.StatusID, slot.iLevel);
}

/// The server's clock in ticks of 100 ns since the year 1, as the records count.
std::int64_t NowTicks() {
    constexpr std::int64_t kYear1970 = 62'135'596'800;  // seconds
    return (CServerTime::Instance()->GetNowTime() + kYear1970) * 10'000'000;
}

// Time runs in two ways. With stActualTime the end is a moment on the server's clock, kept in
// nInt64StartTime, and milliseconds is not used: 25,000,000 ticks left are 2,500 ms. Otherwise
// dwDurationTime is counted down.
bool HasRunOut(SCharacterBodyStatus& slot, const CItemStatus& status, std::uint32_t milliseconds) {
    if (status.stActualTime > 0) {
        const std::int64_t left = (slot.nInt64StartTime - NowTicks()) / 10'000;
        slot.dwDurationTime = CutTo<std::uint32_t>(static_cast<double>(left));
        return left <= 0;
    }
    // Compared before subtracting, as the unsigned rest would wrap around with 50 left and 100
    // passed.
    if (slot.dwDurationTime <= milliseconds) return true;
    slot.dwDurationTime -= milliseconds;
    return false;
}

}  // namespace

// False, with the slots untouched, when the status has no definition or duration, its type lies
// outside of 0 to 499, or FindPlace has nothing. A dwDurationTime of 0 takes the definition's own.
bool CCharaFightStatus::ApplyStatus(std::int32_t iStatusID, std::int32_t iStatusLevel,
                                    std::int64_t iStatusMaster, std::uint32_t dwDurationTime,
                                    std::uint32_t dwMasterDbId) {
    constexpr int kTypes = 500;
    // Levels above 10 count as 10. The slot keeps this level, so Definition later finds the same
    // entry.
    const std::int32_t level = std::min(iStatusLevel, 10);
    const CItemStatus* status = CItemDetail::GetTheItemDetail()->GetStatus(iStatusID, level);
    if (!status || status->stType < 0 || status->stType >= kTypes) return false;
    const bool isReal = status->stActualTime > 0;
    if (!isReal && status->iDurationTime <= 0) return false;
    SCharacterBodyStatus* place = FindPlace(*status);
    if (!place) return false;
    // stActualTime counts hours, 2 being 7,200,000 ms; iDurationTime is in milliseconds already.
    if (dwDurationTime == 0)
        dwDurationTime = isReal ? CutTo<std::uint32_t>(static_cast<double>(status->stActualTime * kHour))
                                : static_cast<std::uint32_t>(status->iDurationTime);
    *place = {};
    place->StatusID = static_cast<std::int16_t>(iStatusID);
    place->iLevel = static_cast<std::int16_t>(level);
    // Cut to 16 bits; ClearStatusByCharID cuts its argument alike before comparing.
    place->stMasterID = static_cast<std::int16_t>(iStatusMaster);
    place->dwDurationTime = dwDurationTime;
    place->bIsNeedRet = status->IsNeedRet();
    place->dwPlayerDBID = dwMasterDbId;
    // This is the end, not the start: for 2 hours, 72,000,000,000 ticks from now.
    if (isReal) place->nInt64StartTime = NowTicks() + status->stActualTime * kHour * 10'000;
    CheckBodyStatusVal();
    return true;
}

// With none of its type present, a status gets a free slot, or null if there is none. One that
// does not stack replaces the first of its type with the same or a lower priority and fails
// against higher ones. One that stacks up to 3 takes a free slot beside two others; the fourth
// replaces the one with the least time left.
SCharacterBodyStatus* CCharaFightStatus::FindPlace(const CItemStatus& status) {
    SCharacterBodyStatus *free = nullptr, *weaker = nullptr, *shortest = nullptr;
    std::int32_t alike = 0;
    for (SCharacterBodyStatus& slot : m_slots) {
        const CItemStatus* other = Definition(slot);
        if (!other && !free) free = &slot;
        if (!other || other->stType != status.stType) continue;
        ++alike;
        if (!weaker && other->stPriority <= status.stPriority) weaker = &slot;
        if (!shortest || slot.dwDurationTime < shortest->dwDurationTime) shortest = &slot;
    }
    if (alike == 0) return free;
    if (!status.bIsCanCong) return weaker;
    return alike < status.nSuperpositionCount ? free : shortest;
}

bool CCharaFightStatus::CheckStatusClear(std::uint32_t milliseconds) {
    bool hasEnded = false;
    for (SCharacterBodyStatus& slot : m_slots) {
        const CItemStatus* status = Definition(slot);
        // HasRunOut also counts down, so a slot must come by here just once per call.
        if (!status || !HasRunOut(slot, *status, milliseconds)) continue;
        if (status->stActualTime <= 0) Remember(slot);
        slot = {};
        hasEnded = true;
    }
    if (hasEnded) CheckBodyStatusVal();
    return hasEnded;
}

// While m_ended is full, further ones are dropped.
void CCharaFightStatus::Remember(const SCharacterBodyStatus& slot) {
    if (m_ended.size() < kMostStatus) m_ended.push_back(slot);
}

// Slots without a definition stay, whatever the test says. True when at least one slot was
// emptied.
bool CCharaFightStatus::Clear(const Test& test, bool onlyFirst) {
    bool isAny = false;
    for (SCharacterBodyStatus& slot : m_slots) {
        const CItemStatus* status = Definition(slot);
        if (!status || !test(slot, *status)) continue;
        Remember(slot);
        if (m_nStatusClear.size() < kMostStatus) m_nStatusClear.push_back(slot.StatusID);
        slot = {};
        isAny = true;
        if (onlyFirst) break;
    }
    if (isAny) CheckBodyStatusVal();
    return isAny;
}

bool CCharaFightStatus::ClearStatus(std::size_t index) {
    return Clear([&](const auto& slot, const auto&) { return &slot == m_slots.data() + index; });
}
bool CCharaFightStatus::ClearStatusFromID(std::int32_t StatusID) {
    return Clear([=](const auto& slot, const auto&) { return slot.StatusID == StatusID; });
}
// The ID merely names a type: the first status of that type goes, even one with another ID.
bool CCharaFightStatus::ClearStatusByStatus(std::int32_t nStatusId, std::int32_t nStatusLevel) {
    const CItemStatus* like = CItemDetail::GetTheItemDetail()->GetStatus(nStatusId, nStatusLevel);
    return like &&
           Clear([=](const auto&, const auto& status) { return status.stType == like->stType; }, true);
}
bool CCharaFightStatus::ClearStatusByCharID(std::int64_t shCharID, bool IsClearDebuff) {
    return Clear([=](const auto& slot, const auto& status) {
        // With IsClearDebuff, those marked bAvail stay.
        return slot.stMasterID == static_cast<std::int16_t>(shCharID) && !(IsClearDebuff && status.bAvail);
    });
}
bool CCharaFightStatus::ClearStatusByDead() {
    // Set back even if no status goes.
    m_suckMax = 0;
    return Clear([](const auto&, const auto& status) { return status.bIsClearByDead; });
}
bool CCharaFightStatus::ClearAllStatus() {
    m_suckMax = 0;
    return Clear([](const auto&, const auto&) { return true; });
}

SCharacterBodyStatus CCharaFightStatus::GetBodyStatusByID(std::int32_t nStatusID) const {
    for (const SCharacterBodyStatus& slot : m_slots)
        if (!slot.IsNull() && slot.StatusID == nStatusID) return slot;
    return {};
}

std::size_t CCharaFightStatus::GetEnableStatusNum() const {
    return static_cast<std::size_t>(
        std::count_if(m_slots.begin(), m_slots.end(), [](const auto& slot) { return !slot.IsNull(); }));
}

bool CCharaFightStatus::CreateFromData(std::span<const SCharacterBodyStatus> pData) {
    // Refused before anything changes, so the old slots stay.
    if (pData.size() > kMostStatus) return false;
    m_slots.assign(pData.begin(), pData.end());
    CheckBodyStatusVal();
    return true;
}

void CCharaFightStatus::CheckBodyStatusVal() {
    // Starts from the defaults, since below the flags can just be cleared and the sums just grow;
    // an ended status would otherwise go on working.
    m_values = {};
    for (const SCharacterBodyStatus& slot : m_slots) {
        const CItemStatus* status = Definition(slot);
        if (!status) continue;
        m_values.bUsePhysicsSkillFlag &= !status->bNotAttack;
        m_values.bUseMagicSkillFlag &= !status->bNotChant;
        // Negative additions count as 0: 0.5 and -0.2 give 0.5.
        m_values.fExpMulAdd += std::max(status->fAddExpMul, 0.0f);
        m_values.fSkillExpMulAdd += std::max(status->fAddSkillExpMul, 0.0f);
    }
}

bool CCharaFightStatus::IsHurtImmunity(std::int32_t Att_Type) const {
    const auto& types = m_values.bHurtImmunity;
    return Att_Type >= 0 && Att_Type < std::ssize(types) && types[static_cast<std::size_t>(Att_Type)];
}

namespace {
std::int16_t OfSkillType(const std::array<std::int16_t, StatusValues::kSkillTypes>& values,
                         std::int32_t type) {
    return type > 0 && type < std::ssize(values) ? values[static_cast<std::size_t>(type)] : std::int16_t{0};
}
}  // namespace
std::int16_t CCharaFightStatus::GetChangedSkill_Hurt(std::int32_t i) const {
    return OfSkillType(m_values.stChangedSkill_Hurt, i);
}
std::int16_t CCharaFightStatus::GetChangedSkill_HurtPer(std::int32_t i) const {
    return OfSkillType(m_values.stChangedSkill_HurtPer, i);
}

void CCharaFightStatus::SetSuckDamge(float fDamge) {
    // Lasts until CheckBodyStatusVal next resets m_values.
    m_values.stSuckMaxTemp = CutTo<std::int16_t>(std::max(fDamge, 0.0f));
}

float CCharaFightStatus::GetKillBiologyAttr(std::int32_t AttrIndex) const {
    const auto found = m_killAttrs.find(AttrIndex);
    return found == m_killAttrs.end() ? -1 : found->second;
}

const std::map<std::int32_t, float>* CCharaFightStatus::GetLossAttrGetAttr(std::int32_t AttrIndex) const {
    const auto found = m_lossAttrs.find(AttrIndex);
    // Points into m_lossAttrs, so it is good for as long as the entry is there.
    if (found != m_lossAttrs.end()) return &found->second;
    DebugCustom::LogError("No Find The GetAttr! " + std::to_string(AttrIndex));
    return nullptr;
}
