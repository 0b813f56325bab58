#include "Brisol/world/GameSkillMgr.h"

#include <algorithm>
#include <optional>

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CPartDamge.h"
#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/SkillCastInfo.h"
#include "Brisol/world/SkillUse.h"
#include "Brisol/world/Targets.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/MathEx.h"
#include "Utilites/DebugCustom.h"

GameSkillMgr* GameSkillMgr::GetInstance() {
    static GameSkillMgr* Inst = [] {
        CharacterChange::Add([] { GetInstance()->CleanUp(); });
        return new GameSkillMgr;
    }();
    return Inst;
}

namespace {

double RestOf(std::uint32_t skill) {
    const CClientSkillPair* row = CClientSkillTable::Instance()->GetSkillInfo(skill);
    return row ? row->m_ucoolTime / double{GlobleConfig::RatePer_1000} : 0;
}

bool IsKnown(std::uint32_t skill, std::int32_t level, const char* error) {
    if (CClientSkillTable::Instance()->GetSkillInfo(skill)) return true;
    DebugCustom::LogError(error + std::to_string(skill) + "Level=SkillLevel=" + std::to_string(level) + "|");
    return false;
}

void BeginRest(SkillElement& skill) {
    skill.fCDTotalTime = skill.fCDLeftTime = RestOf(skill.ustSkillID);
}

}  // namespace

SkillElement SkillElement::Of(const SCharSkill& skill) {
    return {.ustSkillID = skill.ustSkillID,
            .stSkillLevel = skill.stSkillLevel,
            .bAvailable = skill.bAvailable != 0,
            .dwCurSkillExp = skill.dwCurSkillExp};
}

SkillElement* GameSkillMgr::Find(std::uint32_t uSkillID) {
    const auto found = m_mapSkill.find(uSkillID);
    return found == m_mapSkill.end() ? nullptr : &found->second;
}
const SkillElement* GameSkillMgr::GetSkill(std::uint32_t uSkillID) const {
    const auto found = m_mapSkill.find(uSkillID);
    return found == m_mapSkill.end() ? nullptr : &found->second;
}

void GameSkillMgr::UpdateSkills(const std::vector<SkillElement>& actorSkills) {
    for (const SkillElement& skill : actorSkills) m_mapSkill.insert_or_assign(skill.ustSkillID, skill);
}
bool GameSkillMgr::AddSkill(const SkillElement& element) {
    return m_mapSkill.emplace(element.ustSkillID, element).second;
}
std::int32_t GameSkillMgr::GetSkillLevel(std::uint32_t uSkillID) const {
    const SkillElement* skill = GetSkill(uSkillID);
    return skill ? skill->stSkillLevel : 1;
}
void GameSkillMgr::SetSkill(std::uint32_t uSkillID, std::int32_t stSkillLevel) {
    if (SkillElement* skill = Find(uSkillID)) skill->stSkillLevel = stSkillLevel;
}
void GameSkillMgr::LockSkill(std::uint32_t uSkillID, bool bLock) {
    if (SkillElement* skill = Find(uSkillID)) skill->bLocked = bLock;
}

SkillCastInfo GameSkillMgr::MakeCast(std::uint32_t uSkillID, const CBiology& SkillCaster,
                                     const CBiology* target) {
    SkillCastInfo cast;
    cast.uSkillID = uSkillID;
    cast.vCastPos = target ? target->GetPos() : SkillCaster.GetPos();
    cast.qvCastQuater = target ? MathEx::CalDirection(target->GetPos(), SkillCaster.GetPos())
                               : FromEuler({0, SkillCaster.Walk().Heading(), 0});
    if (target) cast.uTargetID = static_cast<std::uint64_t>(target->GetUid());
    return cast;
}

bool GameSkillMgr::CastSkill(std::uint32_t uSkillID, CMainRolePlayer& SkillCaster) const {
    return SkillCaster.Skills().SkillCanCast(MakeCast(uSkillID, SkillCaster, SkillCaster.Targets().Target()));
}

void GameSkillMgr::ApplyMutiPosBySperialSkill(const CBiology& SkillCaster, SkillCastInfo& castskill) {
    castskill.vlstMultiPos.clear();
    const CClientSkillPair* row = castskill.Row();
    if (!row) {
        DebugCustom::LogWarning("Can`t find skill info! ID:" + std::to_string(castskill.uSkillID));
        return;
    }
    const Vec3 place =
        castskill.uTargetID == SkillCastInfo::kNoTarget ? SkillCaster.GetPos() : castskill.vCastPos;
    const std::size_t hitPoints = std::max<std::size_t>(row->lstHitTime.size(), 1);
    for (std::size_t i = 0; i < hitPoints; ++i)
        if (IsAimedAtPlaces(PartDamgeOf(*row, i)))
            castskill.vlstMultiPos[static_cast<std::uint16_t>(i)] = {place};
}

bool GameSkillMgr::IsAvailable(std::uint32_t uSkillID) const {
    const SkillElement* skill = GetSkill(uSkillID);
    return PublicCD() <= 0 && skill && !skill->bLocked && skill->fCDLeftTime <= 0;
}
double GameSkillMgr::GetSkillLeftCDTime(std::uint32_t uSkillID) const {
    const SkillElement* skill = GetSkill(uSkillID);
    if (!skill) DebugCustom::LogError("技能信息不存在!ID: " + std::to_string(uSkillID));
    return skill ? skill->fCDLeftTime : 0;
}
void GameSkillMgr::SkillBeginCoolDown(std::uint32_t uSkillID, std::int32_t uSkillLevel) {
    if (!IsKnown(uSkillID, uSkillLevel, "当前技能不存在！|ID=")) return;
    SkillElement* skill = Find(uSkillID);
    if (!skill) return DebugCustom::LogError("玩家技能信息不存在!ID: " + std::to_string(uSkillID));
    BeginRest(*skill);
}
void GameSkillMgr::ClearCD() {
    m_fPublicCD = 0;
    for (auto& [id, skill] : m_mapSkill) skill.fCDLeftTime = 0;
}
void GameSkillMgr::CleanUp() {
    m_fPublicCD = 0;
    m_mapSkill.clear();
    m_mapPetSkill.clear();
}

void GameSkillMgr::SingletonAfterUpdate(const FrameTime& time) {
    const auto rest = [&time](Skills& skills) {
        for (auto& [id, skill] : skills) skill.fCDLeftTime = std::max(skill.fCDLeftTime - time.delta, 0.0);
    };
    m_fPublicCD = std::max(m_fPublicCD - time.delta, 0.0);
    rest(m_mapSkill);
    for (auto& [pet, skills] : m_mapPetSkill) rest(skills);
    UpdateAvailable();
}

void GameSkillMgr::UpdateAvailable() {
    CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    const bool isFree = body && m_fPublicCD <= 0 && body->Skills().UpdateSkillAvailable();
    for (auto& [id, skill] : m_mapSkill) {
        if (body && body->Skills().GetActiveSkillIndex(id) >= 0)
            skill.bAvailable = isFree && skill.fCDLeftTime <= 0;
        if (CPlayerConfigTable::Instance()->IsNormalAttackSkill(id)) skill.bAvailable = isFree;
    }
}

std::uint32_t GameSkillMgr::GetCurPhaseState() const {
    constexpr std::uint32_t kFirst = 2348, kLast = 2359;
    // Levels that are still to be learned; none for a skill that the player hasn't.
    const auto left = [this](std::uint32_t id) -> std::optional<std::int32_t> {
        const SkillElement* skill = GetSkill(id);
        const CItemSkill* row =
            skill ? CItemDetail::GetTheItemDetail()->GetSkillByID(static_cast<std::int32_t>(id)) : nullptr;
        return row ? std::optional(row->ustSkillMaxLvl - skill->stSkillLevel) : std::nullopt;
    };
    for (std::uint32_t id = kFirst; id < kLast; ++id) {
        if (left(id) > 0) return id;
        if (left(id) != 0) continue;
        if (!left(id + 1)) return id;
        if (left(id + 1) > 0) return id + 1;
    }
    return kNoSkill;
}

bool GameSkillMgr::AddSkillByPet(std::int64_t uOnlyId, const SkillElement& element) {
    return uOnlyId != 0 && m_mapPetSkill[uOnlyId].emplace(element.ustSkillID, element).second;
}
double GameSkillMgr::GetSkillLeftCDTimeByPet(std::int64_t uOnlyId, std::uint32_t uSkillID) const {
    const auto pet = m_mapPetSkill.find(uOnlyId);
    if (pet == m_mapPetSkill.end()) {
        if (uOnlyId != 0) DebugCustom::LogError("当前英雄不存在!ID: " + std::to_string(uOnlyId));
        return 0;
    }
    const auto skill = pet->second.find(uSkillID);
    if (skill != pet->second.end()) return skill->second.fCDLeftTime;
    DebugCustom::LogError("英雄技能信息不存在!ID: " + std::to_string(uSkillID));
    return 0;
}
void GameSkillMgr::SkillBeginCoolDownByPet(std::int64_t uOnlyId, std::uint32_t uSkillID,
                                           std::int32_t uSkillLevel) {
    if (!IsKnown(uSkillID, uSkillLevel, "当前英雄技能不存在！|ID=")) return;
    const auto pet = m_mapPetSkill.find(uOnlyId);
    if (pet == m_mapPetSkill.end()) return;
    if (const auto skill = pet->second.find(uSkillID); skill != pet->second.end()) BeginRest(skill->second);
}
