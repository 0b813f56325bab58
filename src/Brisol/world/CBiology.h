#pragma once
#include <map>

#include "Brisol/tables/CColor_Configure.h"
#include "Brisol/world/CBiologyStatusControl.h"
#include "Brisol/world/CThing.h"
#include "Brisol/world/Figure.h"
#include "Brisol/world/FreezeTimeRecord.h"
#include "Brisol/world/Moving.h"
#include "Brisol/world/ObjectState.h"
#include "Brisol/world/SkillCastInfo.h"
#include "Brisol/world/Walker.h"
#include "Brisol/world/Wounds.h"
#include "platform/FrameTime.h"

class BiologyHUDLogic;
class Fighter;
struct CClientSkillPair;
struct MsgAckCharInfo;
struct SCharAttrChange;

/// What has sent somebody on his way.
enum class eControlMode { eCM_keyboard, eCM_mouse, eCM_keyboardCtrl, eCM_auto };

/// Who shall turn to a place during a blow waits for the end of the one, and then of the other.
enum class eAttackStage {
    eAttackStage_WaitAttackEnd,
    eAttackStage_WaitRotateEnd,
    eAttackStage_WaitGestureSkillEnd,
    eAttackStage_WaitInput,
};

/// Somebody or something in the scene that has an id: players, monsters, people, things to gather. Each kind
/// derives from it, and Creatures holds them all.
class CBiology : public CThing {
public:
    /// Only a component entity puts on clothes.
    CBiology(std::int64_t uid, tEntity_Class kind,
             tEntity_Class childKind = tEntity_Class::tEntity_Class_None,
             eEntityType look = eEntityType::eBoneEntity);
    ~CBiology() override;

    /// Its place is there before its model, and without one.
    Vec3 GetPos() const { return m_walker.Position(); }
    Vec2 GetPlace() const { return {GetPos().x, GetPos().z}; }
    Walker& Walk() { return m_walker; }
    const Walker& Walk() const { return m_walker; }
    Figure& GetFigure() { return m_figure; }
    /// Of its body, in metres: how near others come to it.
    float GetInteractRadius() const { return m_fInteractiveRadius; }
    /// Its highest point, in metres above its place; 0 before its model is there.
    float GetInteractiveHeight() const { return m_fInteractiveHeight; }

    Wounds& GetWounds() { return m_wounds; }
    /// Null for those who don't fight.
    Fighter* GetFighter() const { return m_fighter.get(); }

    bool m_bInSight = true;  // others are there, but nobody sees or strikes them
    /// Whether somebody may choose it for a blow: it lives and is seen, and its id is that of a creature.
    bool CanBeSelected() const;
    bool m_bKilled = false;
    bool m_bHited = false;    // a blow has swept over it,
    double m_fHitedTime = 0;  // by the game's clock

    bool m_bFristEnterScene = false;  // it appears before everybody's eyes

    /// Nobody sees it, though it is there. On the maps of some kinds everybody stays seen. Whom this client
    /// leads stays, too, unless it is meant by that.
    virtual void SetHide(bool bNeedHide, bool bNative);
    bool IsHide() const { return m_bNeedHide; }
    /// It can't be seen for a moment, whether it is hidden or not.
    void SetActive(bool bActive);
    bool IsShown() const { return m_bActive && m_bInSight && !m_bNeedHide; }

    /// It is gone from the scene three updates later, unless it comes back before.
    void LeaveScene() { m_isDisAppear = true; }
    void EnterScene();
    bool IsDisAppear() const { return m_isDisAppear || m_bCache; }
    /// Looks, name and speed anew from its table, where it stands.
    void ReInitConfigure();
    /// The server shows it again, or no longer. Who fights falls first if it has died.
    virtual void OnMsgEnterMySight();
    virtual void OnMsgExitMySight(bool bDie);

    // What it does. Commands wait for its next update. There what it does now may refuse them: a blow is
    // struck to its end, and the dead rise before they do anything else.

    /// Null before the first update.
    StateID State() const { return m_curState ? m_curState->m_StateID : StateID::Null; }
    bool IsInState(StateID id) const { return State() == id; }
    /// Replaces the command that waits, unless that is its death. False when it isn't even considered.
    virtual bool PushCommand(StateID id);
    /// For Dialog, Follow and Navigate: with whom. It ends when they are gone, a talk also when they are far.
    bool PushCommand(StateID id, CBiology& target);
    /// Cuts short what it does, if it is that.
    bool ChangeState(StateID id);
    /// Takes a command at once that no update has seen yet.
    void MakeSureStateProcessInOneFrame();

    /// Told where the walk has ended, and the skill that is wished for there; 65535 for none.
    using StopFindPathFunction = Delegate<void(Vec2 place, std::uint32_t uSkillID)>;
    /// Walks to a place round everything in the way, and stops that far from it. False when there is no way.
    /// The callback hears of the end of this walk, wherever that is.
    bool MoveToPos(Vec2 place, float stopBefore = 0, StopFindPathFunction onStop = {});
    /// Walks in a direction of the world, sliding along walls. Call it in each frame in which it holds.
    void Steer(Vec2 direction);
    /// Is at a place at once, as the server says, and stands.
    void PlayerFlyToPos(Vec2 place, float heading);
    /// Whether it is so far from where it should be.
    bool NeedVerifyPos(Vec2 place, float fVerifyRange) const {
        return glm::distance(place, GetPlace()) >= fVerifyRange;
    }
    /// Turns to a place, after the present blow, and then goes there.
    void SetMoveTo(Vec2 place, bool bMove);
    eControlMode ControlMode() const { return m_controlMode; }
    /// Where it goes to, as seen by itself.
    enumPlayerMoving CurMovingType() const;
    /// Is at a place in the next update, whatever it does.
    void InstantMoveTo(Vec2 place) { m_vInstantTargetPos = place; }
    /// Leaps at somebody with the blow that begins next, until it touches him.
    void AssaultMoveTo(CBiology& target);

    /// Strikes a blow with the movement of a skill, which some prepare first.
    bool RestoreAttack(const CClientSkillPair& skill);
    const CClientSkillPair* CastSkill() const { return m_SkillCastInfo ? m_SkillCastInfo->Row() : nullptr; }
    /// The blow itself, with all that comes of it. It stays when it is over; the player's doesn't.
    std::optional<SkillCastInfo>& Cast() { return m_SkillCastInfo; }
    void PushSkill(SkillCastInfo castInfo) { m_SkillCastInfo = std::move(castInfo); }
    /// One that begins here, at whomever it fights.
    void PushNewSkill(const CClientSkillPair& skill, std::uint32_t uSkillLevel = 1);
    /// It is about a blow: from the preparation to the last movement.
    bool IsStriking() const {
        return IsInState(StateID::Guide) || IsInState(StateID::Attack) || IsInState(StateID::EndAttack);
    }
    /// A normal attack goes on with its next step, see AttackState. False when it can't.
    bool ContinueAttack();
    /// How often it has gone on.
    std::int32_t ComboIndex() const;
    /// Dashes to a place, at a speed of its own unless that is 0. A skill with hit times hides it from the
    /// first of them on until it is there. False when there is no way.
    bool DoDodge(Vec2 place, const CClientSkillPair& skill, float speed = 0);
    struct DodgeInfo {
        float speed = 0;       // metres a second
        float hidesAfter = 0;  // seconds; 0: never
        std::uint32_t effect = 0;
        float effectAfter = 0;  // seconds
    };
    const DodgeInfo& Dodging() const { return m_dodge; }
    /// Has been hit. The clip is the one that the skill asks for, empty for the usual one; the way is where
    /// the blow throws it, and the height how far up if it dies, both in metres.
    void DoStrike(std::string strBeAttackedAction = {}, Vec2 way = Vec2(0), float height = 0);
    const std::string& BeAttackedAction() const { return m_strBeAttackedAction; }
    /// It is thrown, and held for that moment.
    void StartFreezeTime();
    /// Flies off limply that way, and lies where it has come to.
    void EnableRagdoll(Vec2 way, float height);
    /// Is on its feet again, wherever that is.
    void DisableRagdoll() { m_walker.Push(Vec2(0), 0); }
    bool IsInFreezeTime() const { return m_FreezeTimeRecord.IsInFreezeTime(); }
    /// One sees that an aura acts on it. False when it shows that aura already, and for no effect.
    bool AddAurasEffect(std::uint16_t nAurasID, std::int32_t nEffectID);
    bool DelAurasEffect(std::uint16_t nAurasID);
    /// Gathers for so many seconds.
    bool DoPick(double seconds);
    double m_fPickTime = 0;  // that are left

    /// Loses control of itself for so many seconds: it can only be struck and die.
    void EnterHoldTime(double seconds) { m_StatusContorl.Enter(enumFilterStatus::efs_LoseControl, seconds); }
    /// A status makes it run about, lose its senses or lie there.
    bool InUnContorl() const;
    CBiologyStatusControl& GetStatusControl() { return m_StatusContorl; }
    /// Otherwise a walk waits until it can go on.
    bool CanWalk() const;
    /// A status has taken its senses: it stands there until that is over.
    bool IsStunned() const;
    /// Forgets what it does, and begins anew.
    void ClearState();

    /// With whom it has to do; null when there is nobody, or no longer. Whom it fights is told by Fighter.
    CBiology* Target() const { return m_Target.Get(); }
    void SetTarget(CBiology& target) { m_Target = &target; }
    void ResetTarget() { m_Target = nullptr; }

    eAttackStage GetAttackStage() const { return m_eAttackStage; }
    /// The stages follow each other.
    void EnterNextAttackStage(eAttackStage stage);
    void SetAttackStage(eAttackStage stage) { m_eAttackStage = stage; }

    /// Since the last fight, or since it has drawn it.
    bool HoldsWeapon() const { return m_bHoldWeapon; }
    void SyncHoldFlag(bool holdWeapon);
    /// On guard, time has passed: true once it relaxes.
    bool UpdateWarnTime(double seconds) { return (m_fWarnTime -= seconds) <= 0 && !StaysOnGuard(); }
    /// Its size follows the skill's curve from now on; null for its own again.
    void SetScaleAnimationCurve(const CClientSkillPair* skill, double now);
    /// What warns of its blow has served.
    void StopCastRangeEffect();

    // What one reads over its head.

    /// Name and health.
    void ShowHeadTopInfo(bool bShow);
    /// In a bubble, for some seconds.
    void SetCreatureChat(const std::string& text);
    const std::string& GetName() const { return m_strName; }
    /// In any letter case. Nobody has an empty name.
    bool IsNamed(std::string_view name) const;
    /// Coloured by its kind. Without a name nothing is there.
    void SetName(std::string name);
    /// Null before it has a name.
    BiologyHUDLogic* GetHUD() const { return m_hud.Get(); }

    // What differs by kind.

    /// Takes model, name and speed from its table; called once it is in the scene.
    virtual void Configure() {}
    virtual void OnModelLoaded();
    /// Where its name stands, in metres above its place.
    virtual float GetHeadNameHeight() const;
    virtual ColorConfigure GetTextColor() const { return ColorConfigure::CC_BIOLOGY_NPC_NAEM; }
    /// The server tells who it is.
    virtual void SetCharInfo(const MsgAckCharInfo& info);
    /// The server tells new values of its attributes.
    void ApplyAttrs(const std::vector<SCharAttrChange>& lstProp);
    /// In each frame of game time. This one goes on with what it does.
    virtual void Update(const FrameTime& time);
    virtual bool IsDied() const { return m_bKilled; }
    virtual bool IsMainRole() const { return false; }
    /// Its side; 0 for none.
    virtual std::uint8_t GetCampId() const { return 0; }
    /// This client leads it. What the others do the server has decided already.
    virtual bool IsNative() const { return IsBaseMonster(); }
    /// The movement of its walk, or of whatever carries it.
    virtual void PlayWalk() { m_figure.PlayWalk(m_walker.speed, m_bHoldWeapon); }
    /// In each frame of a walk: true when it may not go on.
    virtual bool CheckMove(StateID /*fromstateid*/, const FrameTime&) { return false; }
    /// A walk is over.
    virtual void OnStopMove();
    /// Its dash is over, or can't be seen any more.
    virtual void OnDodged() {}
    /// It has gone on for a while.
    virtual void SendMove() {}
    /// Metres a second; 0 for who never leaps at anybody.
    virtual float GetAssaultMoveSpeed() const { return 0; }
    /// The step with which its next normal attack begins, from 1; and it has struck that of so many.
    virtual std::uint32_t GetNormalAttackIndex() const { return 1; }
    virtual void LoopPlayerActionIndex(std::uint32_t /*uMaxIndex*/) {}
    /// What it would like to strike with; 65535 for nothing.
    virtual std::uint32_t WantToUseSkillID() const { return 65535; }
    /// In each frame in which it stands.
    virtual void CheckStand(const FrameTime& time);
    /// It has nothing to do. True when it has found something; else it stands.
    virtual bool AutoExecuteAI(StateID /*fromId*/) { return false; }
    /// How long it stands before it looks around.
    virtual double StandSeconds() const;
    /// On guard, it has something to do.
    virtual bool LeavesGuard() { return false; }
    /// It doesn't relax after a fight.
    virtual bool StaysOnGuard() const { return false; }
    virtual bool MayDance() const { return true; }
    /// A blow that it survives has hit it: false when it doesn't stagger.
    virtual bool OnStruck() { return true; }
    /// It gets on its mount.
    virtual void OnRiding() {}
    /// It becomes the being that it shall be.
    virtual void OnReving() {}
    /// The clip has come to a moment that the model's file names.
    // The clip tells of a moment: of each one, and of those where it looks for a target or shakes the view.
    void ProcessHitPointFeedback(std::string_view event, bool bInterruptState);
    void ProcessOnGeneralAnimFeedback(std::string_view event);
    virtual void ProcessSearchAnimFeedback(std::string_view /*event*/) {}
    virtual void ProcessOnShakeCameraFeedback(std::string_view /*event*/) {}
    void ProcessFreezeAnimFeedback(std::string_view /*event*/) {}
    /// It has died, and lies there.
    virtual void OnFallen() {}
    /// The player has tapped it, or has come to it after a tap.
    virtual void OnTouched() {}

protected:
    /// A blow still holds it, or it has lost control of itself.
    bool IsHeldFrom(StateID id) const;
    /// Skips the rules by which a frame holds only so many commands.
    bool TakeCommand(StateID id);
    /// What has been commanded and no update has seen yet; Null for nothing.
    StateID WaitingCommand() const;

private:
    bool CheckCommand(StateID id);
    /// It goes wherever its Walker leads, also while it prepares a skill.
    bool IsWalking() const { return IsInState(StateID::Move) || IsInState(StateID::Guide); }
    void UpdateMoveToPos(Vec2 place) const;
    void ActionStatusMove();
    void FaceToTargetDir();
    void CheckUpdateScaleAnimationCurve(double now);
    void SendPosToServer() const;
    /// Slides as far as the blow shoves it, which holds it for that moment.
    void SyncHitPointOffPos(Vec2 way);
    /// False once it is gone from sight.
    bool CheckDisAppear(double seconds);

    Walker m_walker;
    Figure m_figure;
    Wounds m_wounds{*this};
    std::unique_ptr<Fighter> m_fighter;
    std::string m_strName;
    Ref<BiologyHUDLogic> m_hud;
    float m_fInteractiveRadius = 0.5f, m_fInteractiveHeight = 0;
    bool m_bActive = true, m_bNeedHide = false;
    bool m_isDisAppear = false, m_bCache = false;
    double m_disAppearPassTime = 0;
    StateID m_tempState = StateID::Null;  // before it was hidden

    std::unique_ptr<ObjectState> m_curState;
    std::uint64_t m_frameCount = ~0ull;                    // of the last command
    std::uint32_t m_commands = 0, m_comandsInOnFrame = 0;  // a bit for each state
    std::int32_t m_iPushCommandsCountInSameFrame = 0;
    CBiologyStatusControl m_StatusContorl;
    Ref<CBiology> m_Target;
    std::optional<SkillCastInfo> m_SkillCastInfo;
    std::uint32_t m_nCastRangeEffectID = 0;                     // shows how far it will reach
    std::map<std::uint16_t, std::uint32_t> m_dicAurasEffectID;  // handles, by aura
    std::string m_strBeAttackedAction;
    Vec2 m_vHitWay{0};  // metres
    float m_fHitHeight = 0;
    std::optional<Vec2> m_vInstantTargetPos;
    Ref<CBiology> m_assaultTarget;
    FreezeTimeRecord m_FreezeTimeRecord;
    DodgeInfo m_dodge;
    eControlMode m_controlMode = eControlMode::eCM_mouse;
    eAttackStage m_eAttackStage = eAttackStage::eAttackStage_WaitInput;
    Vec2 m_fMovePoint{0};
    bool m_bNeedMove = false;  // there, once it has turned
    StopFindPathFunction m_stopfindpathfun;
    bool m_bHoldWeapon = false;
    double m_fWarnTime = 0;  // seconds
    const CClientSkillPair* m_scaleAnimationCurve = nullptr;
    double m_fCurveScaleStartTime = 0;
    float m_ownScale = 0;  // of the figure, while the skill changes it
};
