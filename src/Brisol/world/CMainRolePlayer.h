#pragma once
#include <optional>

#include "Brisol/world/CPlayer.h"
#include "Brisol/world/MoveReport.h"
#include "Brisol/world/PlayerTargets.h"

class AutoBattle;
class CSoul;
class LocalPlayer;
class SkillUse;

/// The local player's body: what one sees and steers in a scene. The player itself is LocalPlayer, which also
/// lives where there is no scene.
///     if (CMainRolePlayer* body = player.Body()) body->MoveToPos(place);
class CMainRolePlayer : public CPlayer {
public:
    explicit CMainRolePlayer(std::int64_t uid);
    ~CMainRolePlayer() override;

    /// Somebody or something holds the player up: for a second nothing moves it.
    void ForceToStop();

    /// It stands there, and nobody steers it, nor has a moment ago: who only changes the direction is on the
    /// way past.
    bool HasStopped() const;
    /// It has stopped for him, or for that: for the one whom the player has chosen, else for the nearest, and
    /// for nobody else there.
    bool HasComeTo(const CBiology& creature);

    /// Walks to a place, through other maps if need be. With a number of the NPC table it then talks with
    /// that person. False when it can't.
    bool NavigateTo(Vec2 place, std::int32_t nMapID, std::int32_t nUseID = 0);
    /// The ground has changed: what stands in its way now is walked round.
    void NotifyGridBlock();

    /// It may stay on this map for so many seconds only.
    void StartShowCountdowm(std::int64_t nLifeTime);
    void StopShowCountdown() { m_mapEndsAt.reset(); }
    /// Seconds that are left of them; none on maps without an end.
    std::optional<std::int64_t> GetMapTime() const;

    /// Whether an object of the scene is the player's own figure.
    static bool IsMainRoleObj(const SceneObject* obj);

    /// After a fight the player stays where it was for a while.
    static bool IsFightCD();

    PlayerTargets& Targets() { return m_targets; }
    SkillUse& Skills() { return *m_skills; }
    AutoBattle& Automatic() { return *m_autoBattle; }
    /// Whether blows are struck there and then: on the maps whose beasts the server leads.
    bool IsEctypeMap() const;
    /// The last tap or look of a finger has met the ground, and nobody who stands there.
    bool IsClickMoveInvalid() const;
    /// Where it looks: x and z of a metre ahead, and between them its heading.
    Vec3 ChangeMoveDir() const { return {Walk().Forward().x, Walk().Heading(), Walk().Forward().y}; }
    /// Where a finger has meant its next roll to go.
    void SetLastTapPos(std::optional<Vec2> pos) { m_vLastTapPos = pos; }
    /// Rolls so many metres to there, or to where it looks, at three times its speed or at the one that is
    /// given. False when it can't.
    bool Dodge(float metres, const CClientSkillPair& skill, float speed = 0);
    /// Without a server: monsters come to it; see CalcNewPosAndRotate for the flag.
    void SummonMonster(std::int32_t nMonsterId, int nCount, float fRadius, int nPosFlag) const;
    /// Heals it, and shows by how much.
    void AddHP(std::int32_t nValue);
    void AddMP(std::int32_t nValue);
    /// What stands over its head: title, signs and health.
    void HideName(bool bHide);
    /// A ring round its feet says that it has something to do here.
    void ShowTask();

    /// Remembers the mount, so that a long walk sits up again.
    void DownRide() override;
    void PlayWalk() override;
    void SendMove() override { MoveReport::Send(Walk()); }
    void OnDodged() override;
    /// A mount takes the blow, and nothing interrupts a skill.
    bool OnStruck() override;
    void OnReving() override;
    std::uint32_t WantToUseSkillID() const override;

    void Configure() override;
    /// As its record has it now.
    void SetTitle() override;
    /// Looks like the main hero, and has the companion pet beside it.
    void Update(const FrameTime& time) override;
    bool IsDied() const override;
    bool IsMainRole() const override { return true; }
    bool IsNative() const override { return true; }
    bool StaysOnGuard() const override;
    /// With some practice.
    bool MayDance() const override;
    void ProcessSearchAnimFeedback(std::string_view event) override;
    void ProcessOnShakeCameraFeedback(std::string_view event) override;
    void OnModelLoaded() override;
    /// Asks whether the player wants to be carried home.
    void OnFallen() override { m_untilQuestion = 0; }

private:
    void ShowLook() override;
    /// With which it strikes when nobody tells it how.
    void SetUsualAttack();
    void SoundRun();
    void CheckFightCD(const FrameTime& time);
    void TakeHealth(const LocalPlayer& player);
    void TellHealth(LocalPlayer& player);
    void ReqReLive(const FrameTime& time);
    void OnReLive(bool bGoHome);
    void DanceAgain(const FrameTime& time);
    void CheckSteering(double seconds);
    /// One sees what strengthens it.
    void ShowBuffs(const LocalPlayer& player);

    bool m_hasArrived = false;
    std::uint32_t m_uCurRunSoundHandler;
    MoveReport m_report;
    PlayerTargets m_targets{*this};
    std::unique_ptr<SkillUse> m_skills;
    std::unique_ptr<AutoBattle> m_autoBattle;
    double m_sinceCrowd = 0;
    std::int32_t m_lastRide = 0;
    std::uint32_t m_taskEnt = 0;
    bool m_isInFightCD = false;
    double m_untilTip = 0;
    std::int64_t m_hp = -1, m_hpMax = -1;  // of the record, as last seen
    double m_untilQuestion = std::numeric_limits<double>::infinity();
    bool m_bOpenReliveUI = false;  // the question is on the screen
    double m_untilDance = 0;
    double m_sinceSteered = std::numeric_limits<double>::infinity();  // real seconds
    bool m_isSteeredAway = false;                                     // from whom it had chosen
    std::optional<Vec2> m_vLastTapPos, m_metAt;                       // where it has come to somebody
    Ref<CSoul> m_persuit;                                             // marks where it goes to talk
    std::optional<std::int64_t> m_mapEndsAt;                          // by the server's clock
};
