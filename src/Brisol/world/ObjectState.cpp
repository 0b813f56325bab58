#include "Brisol/world/ObjectState.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/world/AutoBattle.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GameMainCamera.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"
#include "platform/Random.h"
#include "platform/TypeName.h"
#include "platform/World.h"
#include "platform/scene3d/AfterImages.h"

namespace {

constexpr double kForever = std::numeric_limits<double>::infinity();
constexpr float kNear = 1.5f, kTalks = 4;  // metres to the target
constexpr double kLooksEvery = 0.5;        // seconds, for where the target has gone

/// Whom this client leads. What the others do the server has decided already.
bool IsNative(const CBiology& who) {
    const auto* player = dynamic_cast<const CPlayer*>(&who);
    return player ? player->GetDBid() == 0 : who.GetClassId() == tEntity_Class::tEntity_Class_Monster;
}

bool IsMe(const CBiology& who) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->Body() == &who;
}

/// A place that somebody goes to, also when a blow holds him up.
bool IsSoul(const CBiology* target) {
    return target && target->GetClassId() == tEntity_Class::tEntity_Class_Soul;
}

/// The server says who else dances.
bool MayDance(const CBiology& who) {
    constexpr std::int32_t kFromLevel = 10;
    return !IsMe(who) || GameMain::m_GameMainPlayer->GetLevel() >= kFromLevel;
}

void LogChange(std::string_view text, StateID from, StateID to) {
    if (!GlobleConfig::m_bLogState || from == to) return;
    std::string line(text);
    line.append(EnumName(from)).append("=>").append(EnumName(to));
    DebugCustom::Log(line);
}

/// Who falls has been struck a moment ago; else client and server tell the fight differently.
void CheckLastBlow(CBiology& fallen) {
    constexpr double fCheckTime = 0.2;
    const std::optional<double> since = fallen.GetWounds().SinceLastBlow();
    const std::string uid = std::to_string(fallen.GetUid());
    if (since && *since > fCheckTime) DebugCustom::LogError("最后一击到死亡间隔过长");
    if (!since && dynamic_cast<const CMonster*>(&fallen))
        DebugCustom::LogError("没有最后一击而进入死亡状态" + uid);
    if (GlobleConfig::m_bLogKeyAction)
        DebugCustom::LogWarning(
            (since ? "Has setHitToDie and PlayDieAction ID " : "Hasn't setHitToDie PlayDieAction ID ") + uid);
}

void LogTime(std::string_view text) {
    DebugCustom::Log(std::string(text) + std::to_string(World::Get().Time().now));
}

void ShowBornEffect(Figure& figure) {
    const CPlayerConfigPair* config = CPlayerConfigTable::OfPlayers();
    if (!config || config->bornElement.nEffectResID == 0) return;
    GameEffectMgr::CreateBindEffect(config->bornElement.nEffectResID, figure);
    LogTime("进入场景特效播放时间");
}

/// "ShakePointStart|speed|distance" pushes the player's view ahead, "ShakePointEnd|speed" lets it go.
void ShakeView(std::string_view event) {
    const std::vector<std::string_view> parts = Split(event, '|');
    const bool begins = parts[0] == "ShakePointStart";
    GameMainCamera* camera = GameMainCamera::Instance();
    if (!camera || (!begins && parts[0] != "ShakePointEnd")) return;
    const bool isWhole = parts.size() == (begins ? 3 : 2);
    if (!isWhole) DebugCustom::LogWarning("震屏点字串错误");
    camera->FreezePlayerPos(begins, isWhole ? NumberAt<float>(parts, 1) : 5,
                            isWhole ? NumberAt<float>(parts, 2) : 0.5f);
}

}  // namespace

bool ObjectState::CanWalk() const {
    if (m_filter.IsLoseControl()) return false;
    constexpr float kStep = 0.5f;  // metres that end no blow
    switch (m_id) {
        case StateID::Attack:
            return m_owner.IsPlayer() && m_attack.IsNormalAttack() &&
                   m_owner.Walk().RemainingDistance() > kStep;
        case StateID::EndAttack:
        case StateID::Strike:
        case StateID::Blow:
        case StateID::Down:
        case StateID::Die:
        case StateID::Born:
            return false;
        default:
            return true;
    }
}

bool ObjectState::IsFrozen() const {
    return m_id == StateID::Strike && m_owner.GetWounds().IsInFreezeTime();
}

bool ObjectState::Refuses(StateID id) const {
    const bool walks = m_id == StateID::Move || m_id == StateID::Manual || m_id == StateID::Guide;
    if ((m_filter.IsLoseControl() || IsFrozen()) && id != StateID::Die && id != StateID::Strike) return true;
    if (id == StateID::Weapon) {
        const auto* player = dynamic_cast<const CPlayer*>(&m_owner);
        if (m_id == StateID::Guide || (player && player->IsRiding())) return true;
    }
    switch (m_id) {
        case StateID::Die:
            return m_owner.IsDied();
        case StateID::Attack:
            if (id == StateID::Strike) return m_owner.IsPlayer();
            return id != StateID::Die && id != StateID::Reving;
        case StateID::Blow:
            return id != StateID::Die;
        default:
            break;
    }
    if (!IsNative(m_owner)) return false;
    switch (m_id) {
        case StateID::EndAttack:
            return id != StateID::BattleIng && id != StateID::Dodge && id != StateID::Die;
        case StateID::Dodge:
        case StateID::Down:
            return id != StateID::Die;
        case StateID::Pick:
            return id == StateID::Pick || id == StateID::Dance;
        default:
            return id == StateID::Strike && IsMe(m_owner) && walks;
    }
}

bool ObjectState::PushCommand(StateID id, double seconds) {
    if (Refuses(id)) return false;
    Obey(id);
    m_length = std::max(m_length, seconds);
    return true;
}

bool ObjectState::PushCommand(StateID id, CBiology& target) {
    if (Refuses(id)) return false;
    m_target = &target;
    Obey(id);
    return true;
}

bool ObjectState::Attack(const CClientSkillPair& skill) {
    if (Refuses(StateID::Attack)) return false;
    const bool isReady = skill.m_uguideTime == 0 || (m_id == StateID::Guide && m_skill == &skill);
    m_skill = &skill;
    Obey(isReady ? StateID::Attack : StateID::Guide);
    return true;
}

void ObjectState::InterruptAttack() {
    if (m_id == StateID::Attack || m_id == StateID::EndAttack) Start(StateID::BattleIng);
}

bool ObjectState::Dodge(Vec2 place, const CClientSkillPair& skill) {
    if (Refuses(StateID::Dodge) || !m_owner.Walk().RollTo(place)) return false;
    m_goal = m_owner.Walk().Goal();
    const bool hides = !skill.lstHitTime.empty() && skill.lstHitTime.front() > 0;
    m_hidesAt = hides ? skill.m_fcastActionBeginTime + skill.lstHitTime.front() : kForever;
    Obey(StateID::Dodge);
    m_length = m_owner.Walk().RemainingDistance() / std::max(m_owner.Walk().speed, 0.1f);
    // It rolls once on the way.
    const Animator* animator = m_owner.GetFigure().GetAnimator();
    if (const float once = animator ? animator->Length("dodge") : 0; once > 0 && m_length > 0)
        m_owner.GetFigure().Play("dodge", Animator::Wrap::Loop, once / static_cast<float>(m_length));
    if (Model* model = m_owner.GetFigure().GetModel())
        model->Owner()->GetOrAdd<AfterImages>()->Play(static_cast<float>(m_length));
    return true;
}

bool ObjectState::Strike(std::string_view clip) {
    const StateID before = m_id;
    const double left = m_length - m_time;
    if (!PushCommand(StateID::Strike)) {
        m_bHoldWeapon |= m_owner.IsPlayer() && !m_owner.IsDied();  // it is ready for the next blow
        return false;
    }
    if (before == StateID::Pick || before == StateID::Dialog) {
        m_interrupted = before;
        m_leftOfIt = left;
    }
    if (!clip.empty() && clip != "attacked" && !m_owner.IsPlayer()) PlayOnce(Either(clip, "attacked"));
    return true;
}

void ObjectState::PlayOnce(std::string_view clip) {
    m_owner.GetFigure().Play(clip, Animator::Wrap::Once);
    const Animator* animator = m_owner.GetFigure().GetAnimator();
    m_length = animator ? animator->Length(clip) : 0;
}

std::string_view ObjectState::Either(std::string_view clip, std::string_view other) const {
    const Animator* animator = m_owner.GetFigure().GetAnimator();
    return animator && animator->Has(clip) ? clip : other;
}

void ObjectState::Obey(StateID id) {
    if (GlobleConfig::m_bLogAllState && m_owner.GetClassId() == tEntity_Class::tEntity_Class_Monster)
        DebugCustom::Log(std::string(EnumName(m_owner.GetClassId())) + "创建Monster命令" +
                         std::string(EnumName(id)) + "｛" + std::to_string(m_owner.GetUid()) + "｝");
    if (GlobleConfig::m_bLogState && IsMe(m_owner)) {
        const FrameTime& time = World::Get().Time();
        DebugCustom::Log(std::string(EnumName(m_owner.GetClassId())) + "主角创建命令" +
                         std::string(EnumName(id)) + " Time=" + std::to_string(time.realNow) +
                         " Frame=" + std::to_string(time.frame));
    }
    LogChange("外部压入主角执行命令", m_id, id);
    Start(id);
}

void ObjectState::Start(StateID id) {
    if (m_id == StateID::Dodge) m_owner.GetFigure().SetVisible(m_owner.m_bInSight);
    if (id != StateID::Strike) m_interrupted = StateID::Null;
    const bool liesAlready = m_id == StateID::Down;
    m_id = id;
    m_time = m_length = 0;
    Figure& figure = m_owner.GetFigure();
    switch (id) {
        case StateID::Idle:
            return PlayOnce("standby");
        case StateID::Stand:
            m_bHoldWeapon = false;
            figure.Play("stand");
            m_length = m_owner.StandSeconds();
            return;
        case StateID::Dialog:
            m_owner.Walk().Stop();
            figure.Play("stand");
            m_length = kForever;
            return;
        case StateID::Follow:
        case StateID::Navigate:
            m_owner.Walk().Stop();
            m_time = kLooksEvery;
            m_length = kForever;
            return;
        case StateID::Riding:
        case StateID::Reving:
            m_bHoldWeapon = false;
            return;
        case StateID::BattleIng:
            m_bHoldWeapon = true;
            figure.Play("attackby");
            m_length = Random::Shared().Float(3, 5);
            return;
        case StateID::Guide:
            m_bHoldWeapon = true;
            m_length = m_skill ? m_skill->m_uguideTime / double{GlobleConfig::RatePer_1000} : 0;
            return;
        case StateID::Attack:
            m_bHoldWeapon = true;
            m_attack.Begin(m_skill);
            m_length = kForever;
            return;
        case StateID::EndAttack:
            m_bHoldWeapon = true;
            m_length = kForever;
            return;
        case StateID::Strike:
            m_bHoldWeapon = true;
            return PlayOnce("attacked");
        case StateID::Dodge:
            return m_owner.PlayWalk();
        case StateID::Die:
            m_owner.Walk().Stop();
            if (liesAlready) return;
            PlayOnce("die");
            return figure.Play("die", Animator::Wrap::Hold);
        case StateID::Down:
            m_owner.Walk().Stop();
            PlayOnce(Either("down", "die"));
            return figure.Play(Either("down", "die"), Animator::Wrap::Hold);
        case StateID::Weapon:
            if (m_owner.Walk().IsMoving()) {  // it walks on
                m_bHoldWeapon = !m_bHoldWeapon;
                return;
            }
            return Start(m_bHoldWeapon ? StateID::Stand : StateID::BattleIng);
        case StateID::Pick:
            m_owner.Walk().Stop();
            return figure.Play("gather");
        case StateID::Shake:
            PlayOnce("anim_PickFailed");
            m_length = kForever;
            return;
        case StateID::Dance:
            if (!MayDance(m_owner)) return;
            m_owner.Walk().Stop();
            m_bHoldWeapon = false;
            figure.Play(Either("dance", "standby"));
            m_length = kForever;
            return;
        case StateID::EnterSceneJoy:
            LogTime("播放进场动画时间：");
            [[fallthrough]];
        case StateID::Born:
            return PlayOnce("born");
        default:
            return;
    }
}

void ObjectState::GoOn() {
    switch (m_id) {
        case StateID::Stand:
            return Start(StateID::Idle);
        case StateID::Guide:
            m_owner.Walk().Stop();
            return Start(StateID::Attack);
        case StateID::Attack:
            if (m_attack.BeginEnd()) return Start(StateID::EndAttack);
            [[fallthrough]];
        case StateID::EndAttack:
            return Start(IsSoul(m_target.Get()) ? StateID::Navigate : StateID::BattleIng);
        case StateID::Dodge:
            if (m_hidesAt < m_time) m_owner.Walk().Warp(m_goal);
            return Start(StateID::BattleIng);
        case StateID::Strike: {
            const double left = m_leftOfIt;
            const StateID next = std::exchange(m_interrupted, StateID::Null);
            if (next == StateID::Null) return Start(StateID::BattleIng);
            Start(next);
            m_length = left;
            return;
        }
        case StateID::Down:
            Start(StateID::Strike);  // gets up on guard
            return PlayOnce("up");
        case StateID::Pick:
            if (m_bHoldWeapon) return Start(StateID::BattleIng);
            break;
        case StateID::BattleIng:  // nobody relaxes who fights by himself
            if (IsMe(m_owner) && GameMain::m_GameMainPlayer->Body()->Automatic().IsOn()) return Start(m_id);
            break;
        case StateID::Blow:
            return Start(StateID::Die);
        case StateID::Die:
            m_length = kForever;
            m_owner.GetFigure().ShowFootShadow(false);
            return m_owner.OnFallen();
        default:
            break;
    }
    Start(StateID::Auto);
    if (!m_owner.AutoExecuteAI()) Start(StateID::Stand);
}

bool ObjectState::Pursue() {
    Walker& walk = m_owner.Walk();
    const bool hasTarget = m_target && !m_target->IsDied();
    const float distance = hasTarget ? glm::distance(m_target->GetPlace(), m_owner.GetPlace()) : 0;
    switch (m_id) {
        case StateID::Dodge:
            if (m_hidesAt <= m_time) m_owner.GetFigure().SetVisible(false);
            return true;
        case StateID::Guide:
            if (walk.IsMoving())
                m_owner.PlayWalk();
            else
                m_owner.GetFigure().Play(Either(m_skill ? m_skill->m_strguideAction : "", "attackby"));
            return true;
        case StateID::Dialog:
            // A player only turns there; the others stay turned to him.
            if (!hasTarget || distance > kTalks || walk.IsMoving() || m_owner.IsPlayer()) m_length = 0;
            if (hasTarget) walk.LookAt(m_target->GetPlace());
            return false;
        case StateID::Follow:
        case StateID::Navigate:
            // Another way than its own is an order.
            if (walk.IsSteered() || (walk.IsMoving() && glm::distance(walk.Goal(), m_goal) > 0.01f))
                return false;
            if (!hasTarget) {
                walk.Stop();
                m_length = 0;
            } else if (distance <= kNear + 0.1f && m_id == StateID::Navigate) {
                Start(StateID::Dialog);
                Ref<CBiology>(m_target)->OnTouched();
                return false;
            } else if (m_time >= kLooksEvery) {
                m_time = 0;
                if (distance > kNear + 0.1f) walk.MoveTo(m_target->GetPlace(), kNear);
                m_goal = walk.Goal();
            }
            if (walk.IsMoving())
                m_owner.PlayWalk();
            else
                m_owner.GetFigure().Play("stand");
            return true;
        default:
            return false;
    }
}

void ObjectState::Update(double seconds) {
    const bool lies = m_id == StateID::Die;
    if (m_owner.IsDied() && !lies) {
        CheckLastBlow(m_owner);
        return Start(StateID::Die);
    }
    if (lies && !m_owner.IsDied()) {
        m_owner.GetFigure().ShowFootShadow(true);
        Start(StateID::Born);
        return PlayOnce("up");
    }
    const bool attacks = m_id == StateID::Attack || m_id == StateID::EndAttack;
    if (!attacks) m_attack.End();
    const bool isHeld = m_filter.IsLoseControl();
    m_filter.Process(seconds);
    if (isHeld && m_id != StateID::Strike && m_id != StateID::Die)
        return m_owner.GetFigure().Play(Either("stun", m_bHoldWeapon ? "attackby" : "stand"));
    const Walker& walk = m_owner.Walk();
    if (!Pursue() && walk.IsMoving() && CanWalk()) {
        m_id = walk.IsSteered() ? StateID::Manual : StateID::Move;
        m_target = nullptr;
        m_time = m_length = 0;
        return m_owner.PlayWalk();
    }
    m_time += seconds;
    if (attacks && !m_attack.Update(seconds)) m_length = 0;
    if (m_time < m_length || IsFrozen()) return;
    const StateID before = m_id;
    GoOn();
    LogChange("状态内部逻辑决定，主角创建并执行状态", before, m_id);
}

void ObjectState::OnEvent(std::string_view event) {
    const bool comes = m_id == StateID::Born || m_id == StateID::EnterSceneJoy;
    if (IsMe(m_owner)) {
        ShakeView(event);
        if (comes && event == "FXStart") ShowBornEffect(m_owner.GetFigure());
        if (event == "SearchPoint") GameMain::m_GameMainPlayer->Body()->Targets().SelectRightTarget();
    }
    if (m_id == StateID::Attack) m_attack.OnEvent(event);
}
