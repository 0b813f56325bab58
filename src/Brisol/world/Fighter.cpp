/*
 * Holds the fighting state of one creature and moves it on with game time: the wait for the usual
 * blow, buffs with their visible effects, statuses and auras. Update counts the wait and the buffs
 * in each call, but looks at the statuses at intervals, for which it adds up the time. A change of
 * the statuses is followed by ApplyStatusAttr, and one of the auras by ApplyAurasAttr, so that the
 * attributes keep up with them. Whoever adds another way to change them has to do the same.
 */
#include "Brisol/world/Fighter.h"

#include "Brisol/config/FightCfg.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/BuffTables.h"
#include "Brisol/world/CFormula.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "platform/World.h"

Fighter::Fighter(CBiology& owner)
    : m_owner(owner), m_status(owner.IsPlayer() ? CCharaFightStatus::kMostStatus : 0) {}

// The local player is recognised by his id, not by his body. For him the fields m_sFightLV1 and
// m_sFightLV2 aren't used, since the record holds his values.
CBaseFightInfo Fighter::Info() {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || player->GetUid() != m_owner.GetUid()) return {m_sFightLV1, m_sFightLV2};
    SCharBaseInfo& record = player->Record().baseinfo;
    return {record.BaseAttr, record.fight};
}

bool Fighter::AddStatus(std::int32_t nStatusID, std::int32_t nStatusLevel, const CBiology& master) {
    const CItemStatus* status = CItemDetail::GetTheItemDetail()->GetStatus(nStatusID, nStatusLevel);
    if (!status || m_owner.IsDied()) return false;
    // Without a body of the player this is null and equals no master, so then only a status put on
    // oneself counts as friendly.
    CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    // What does good is for oneself, and for whom the player doesn't fight.
    const bool isFriend =
        &master == &m_owner || (&master == body && body->Targets().IsInValidAttackTarget(&m_owner));
    if (status->bAvail && !isFriend) return false;
    // A refusal ends it here, before the attributes or the shield are touched.
    if (!m_status.ApplyStatus(nStatusID, nStatusLevel, master.GetUid())) return false;
    ApplyStatusAttr();
    // The shield that its attributes give is whole again.
    m_status.ClearSuckDameMax();
    // Read after ApplyStatusAttr, so the shield follows from the attributes as they are now.
    m_status.AddSuckDamgeMax(Info().m_sFightLV2.sSuckDamMax.GetFinalVal());
    return true;
}

std::string_view Fighter::StatusClip() const {
    constexpr std::string_view kClips[] = {"", "stun", "down", "stand", ""};  // by enumStatusAnim
    // The enum value is the index, so the order of the clips must match enumStatusAnim, and a new
    // value there needs an entry here.
    return kClips[static_cast<std::size_t>(m_status.GetCurStatusAnim())];
}

void Fighter::AddBuff(const CCreatureBuffInfo& buff) {
    const CAltarBuffPair* row = CAltarBuffTable::Instance()->Find(static_cast<std::int32_t>(buff.uBuffID));
    // An entry that exists is left alone, its effect handle included. Repeating a buff therefore
    // neither loses the old effect nor starts a second one.
    const auto [known, isNew] = m_dicBuff.try_emplace(buff.uBuffID, buff);
    if (isNew && row && row->m_nEffectID > 0)
        known->second.uEffectID = GameEffectMgr::CreateBindEffect(
            static_cast<std::uint32_t>(row->m_nEffectID), m_owner.GetFigure());
}

void Fighter::RemoveBuff(std::uint32_t uBuffID) {
    // The entry is taken out of the map before its effect is deleted. An unknown id does nothing.
    if (const auto buff = m_dicBuff.extract(uBuffID)) GameEffectMgr::DeleteEffect(buff.mapped().uEffectID);
}

void Fighter::SyncBuff(std::span<const CCreatureBuffInfo> buffs) {
    // The ids are collected first because RemoveBuff erases from the map that the loop walks
    // through.
    std::vector<std::uint32_t> over;
    for (const auto& [id, buff] : m_dicBuff)
        if (std::ranges::find(buffs, id, &CCreatureBuffInfo::uBuffID) == buffs.end()) over.push_back(id);
    for (const std::uint32_t id : over) RemoveBuff(id);
    for (const CCreatureBuffInfo& buff : buffs) {
        AddBuff(buff);
        // AddBuff doesn't touch the time of a buff that was there already, so it is set here for
        // old and new ones alike.
        m_dicBuff[buff.uBuffID].uLeftTime = buff.uLeftTime;
    }
}

void Fighter::UpdateBuffs(double seconds) {
    std::vector<std::uint32_t> over;
    for (auto& [id, buff] : m_dicBuff)
        if ((buff.uLeftTime -= seconds) <= 0) over.push_back(id);
    for (const std::uint32_t id : over) RemoveBuff(id);
}

std::int16_t Fighter::GetUseElementAtt() const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->GetUid() == m_owner.GetUid()
               ? player->Record().baseinfo.TemporaryInfo.stCurUseElement
               : m_stUseElementAtt;
}

void Fighter::ExitFight() {
    Wounds& wounds = m_owner.GetWounds();
    // Without a known maximum the health stays as it is, instead of being set to zero.
    if (wounds.GetMaxHp() > 0) wounds.SetHp(wounds.GetMaxHp(), wounds.GetMaxHp());
    wounds.SetMp(wounds.GetMaxMp());
    ResetActionValue();
    wounds.GetEnmity().ClearAllEnmity();
    if (m_status.ClearAllStatus()) ApplyStatusAttr();
}

bool Fighter::ClearStatus(std::size_t index) {
    if (!m_status.ClearStatus(index)) return false;
    ApplyStatusAttr();
    return true;
}
bool Fighter::ClearStatusFromID(std::int32_t nStatusID) {
    if (!m_status.ClearStatusFromID(nStatusID)) return false;
    ApplyStatusAttr();
    return true;
}

// What a status adds is the server's business: it comes with the attributes themselves.
void Fighter::ApplyStatusAttr() {
    Info().SetLayer(FightLayer::Status, {}, {});
}

bool Fighter::AddAuras(std::uint16_t shAurasId, std::uint16_t shAurasLevel) {
    if (m_owner.IsDied() || !m_auras.ApplyAuras(shAurasId, shAurasLevel)) return false;
    // Worked out anew only after a real change; an aura that ApplyAuras refuses leaves the
    // attributes as they are.
    m_auras.ApplyAurasAttr(Info());
    return true;
}

bool Fighter::DelAuras(std::uint16_t shAurasId) {
    if (!m_auras.DelAuras(shAurasId)) return false;
    m_auras.ApplyAurasAttr(Info());
    return true;
}

bool Fighter::CanBalance() const {
    return m_owner.CanBeSelected() && !WaitsInArena();
}

bool Fighter::SetAttackSkill(std::int32_t nSkillID, std::int32_t nSkillLv) {
    constexpr std::int32_t kPerUnit = 10;
    const std::vector<std::int32_t>& usual = FightCfg::Instance()->m_lstNormalSkill;
    // Skill 0 stands for the first usual skill, and then the level passed in is ignored in favour
    // of 1. With an empty list the 0 stays and is looked up like any other id.
    const bool isUsual = nSkillID == 0 && !usual.empty();
    m_nAttackSkillID = isUsual ? usual.front() : nSkillID;
    m_nAttackSkillLv = isUsual ? 1 : nSkillLv;
    const CItemSkill* skill = CItemDetail::GetTheItemDetail()->GetSkillByID(m_nAttackSkillID);
    if (!skill || skill->stSkillType != 0) {
        if (skill) DebugCustom::LogError("skilltype error,ID = " + std::to_string(m_nAttackSkillID));
        // An id of 0 tells the readers of GetAttackSkillID that there is no usual blow.
        m_nAttackSkillID = 0;
        return false;
    }
    // The preparation time is scaled by ten on its way into the attributes: 150 goes in as 1500.
    Info().UpdateSingleData(CharAttr_NormalAttackRate, {.i64Value = kPerUnit * skill->ustPrepTime});
    // The divisor is a double, so fractions of a second aren't cut off.
    m_fActionValueMax = Info().m_sFightLV2.sAttSpeed.GetFinalVal() / double{GlobleConfig::RatePer_10000};
    ResetActionValue();
    return true;
}

void Fighter::Update(double seconds) {
    UpdateActionValue(seconds);
    UpdateBuffs(seconds);
    // The exchange returns the old state and stores the new one, which the right side then reads.
    // The result is true just in the call where it goes from alive to dead, so ClearStatusByDead
    // doesn't run again for a body that lies there.
    const bool hasFallen = !std::exchange(m_isDead, m_owner.IsDied()) && m_isDead;
    if (hasFallen && m_status.ClearStatusByDead()) ApplyStatusAttr();
    // The time keeps adding up while this returns early, and the next check gets all of it.
    if ((m_sinceCheck += seconds) < GlobleConfig::Delay_Check_Status_Time) return;
    // Takes milliseconds: 1.05 seconds go in as 1050. It runs before the damage, so a status that
    // ends in this check no longer harms.
    if (m_status.CheckStatusClear(static_cast<std::uint32_t>(m_sinceCheck * 1000))) ApplyStatusAttr();
    if (m_status.GetEnableStatusNum() > 0) CheckCharaBodyStatusDamage();
    LogClearedStatuses();
    m_sinceCheck = 0;
}

void Fighter::CheckCharaBodyStatusDamage() {
    CFormula formula;
    formula.SetStatusTarget(&m_owner);
    for (const SCharacterBodyStatus& status : m_status.GetBodyStatuses()) {
        if (status.IsNull()) continue;
        // Who put the status there may have left the scene since; the null is then passed on, and
        // the status is still worked out.
        CBiology* master = Creatures::Instance()->FindBiology(status.stMasterID);
        formula.SetStatusSrc(master);
        formula.SetStatusInfo(status.StatusID, status.iLevel);
        // Made anew for each status, so the harm of one isn't carried over into the next.
        SAttTargetResult harm;
        if (formula.BalanceStatusDamage() &&
            CFormula::ApplyStatusResult(m_owner, master, formula.GetTargetStatusResult(), harm))
            m_owner.GetWounds().AddDamageResult(harm, 0);
    }
}

void Fighter::LogClearedStatuses() {
    // Only the ids are at hand here, so the name is taken from level 1, and an id without such a
    // row isn't logged.
    for (const std::int32_t id : m_status.GetStatusClearIDs())
        if (const CItemStatus* status = CItemDetail::GetTheItemDetail()->GetStatus(id, 1))
            DebugCustom::Log("清除状态" + status->strItemName +
                             "Time=" + std::to_string(World::Get().Time().now));
    // Without this the same ids would be logged again at the next check.
    m_status.ClearStatusClearID();
}
