#include "Brisol/world/LifeStates.h"

#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/world/CBiology.h"
#include "Brisol/world/GameEffectMgr.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "platform/World.h"

namespace {

/// Who falls has been struck a moment ago; else client and server tell the fight differently.
void CheckLastBlow(CBiology& fallen) {
    constexpr double fCheckTime = 0.2;
    const std::optional<double> since = fallen.GetSetHitToDieTime();
    const std::string uid = std::to_string(fallen.GetUid());
    if (since && World::Get().Time().realNow - *since > fCheckTime)
        DebugCustom::LogError("最后一击到死亡间隔过长");
    if (!since && (fallen.IsMonster() || fallen.IsBoss()))
        DebugCustom::LogError("没有最后一击而进入死亡状态" + uid);
    if (GlobleConfig::m_bLogKeyAction)
        DebugCustom::LogWarning(
            (since ? "Has setHitToDie and PlayDieAction ID " : "Hasn't setHitToDie PlayDieAction ID ") + uid);
}

void LogTime(std::string_view text) {
    DebugCustom::Log(std::string(text) + std::to_string(World::Get().Time().now));
}

}  // namespace

void BattleIngState::Begin() {
    m_obj.SyncHoldFlag(true);
    m_obj.GetFigure().Play("attackby");
}

void BattleIngState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    if (m_obj.Walk().IsMoving() || m_obj.UpdateWarnTime(time.delta) || m_obj.LeavesGuard())
        m_aimStateID = StateID::Auto;
}

void DieState::StartCommand(const FrameTime& time, StateID FromId) {
    CheckLastBlow(m_obj);
    Fall(time, FromId);
}

void DieState::Fall(const FrameTime& time, StateID FromId) {
    SetAnimOnceTrigger();
    m_obj.Walk().Stop();
    m_obj.ResetTarget();
    m_obj.StopCastRangeEffect();
    m_obj.StartFreezeTime();        // the blow may throw it
    double length = 0.01;           // one sees it fall, also without a clip
    if (FromId != StateID::Down) {  // else it lies already
        length = std::max(length, PlayOnce("die"));
        m_obj.GetFigure().Play("die", Animator::Wrap::Hold);
    }
    AddTimeEvent(time.now + length, [this](const FrameTime&) {
        m_obj.GetFigure().ShowFootShadow(false);
        m_obj.OnFallen();
    });
}

void DieState::CheckState(const FrameTime& time) {
    if (m_obj.IsDied() || m_Restore) return CheckEvent(time);
    m_Restore = true;
    m_obj.DisableRagdoll();
    ClearTimeEvent();
    AddTimeEvent(time.now + PlayOnce("up"), [this](const FrameTime&) { m_aimStateID = StateID::Stand; });
}

void DieState::Destroy() {
    m_obj.GetFigure().ShowFootShadow(true);
}

void WeaponState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    m_aimStateID = m_obj.HoldsWeapon() ? StateID::Stand : StateID::BattleIng;
}

void WeaponState::TerminalCommand(StateID FromId) {
    if (FromId == StateID::Move) m_obj.SyncHoldFlag(!m_obj.HoldsWeapon());
}

void RevingState::StartCommand(const FrameTime&, StateID) {
    m_obj.SyncHoldFlag(false);
    m_obj.OnReving();
}

void RevingState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    m_aimStateID = StateID::Auto;
}

void BornState::Begin() {
    SetAnimOnceTrigger();
    PlayOnce("born");
}

void BornState::CheckState(const FrameTime& time) {
    CheckEvent(time);
    if (HasPlayed("born")) m_aimStateID = StateID::Auto;
}

void BornState::OnEvent(std::string_view event) {
    const CPlayerConfigPair* config = m_obj.IsMainRole() ? CPlayerConfigTable::OfPlayers() : nullptr;
    if (event != "FXStart" || !config || config->bornElement.nEffectResID == 0) return;
    GameEffectMgr::CreateBindEffect(config->bornElement.nEffectResID, m_obj.GetFigure());
    LogTime("进入场景特效播放时间");
}

void EnterSceneState::Begin() {
    LogTime("播放进场动画时间：");
    BornState::Begin();
}
