#pragma once
#include <map>

#include "Brisol/world/CBiology.h"

class CMainRolePlayer;
struct CMonsterPair;

/// A clock of a monster's: it runs out after so many seconds of real time, again and again.
struct tagAITimer {
    static constexpr std::uint16_t kForEver = 65535;
    double dwStartTime = 0;  // 0: it stands
    double dwDelay = 0;
    std::uint16_t wCount = kForEver;  // times that are left
};

enum class CreatureSound { Idle, Attack, BeHit, Dead };

/// A monster of a map, the leader of its team. It strolls about its place; who comes near may fight it.
class CMonster : public CBiology {
public:
    /// For MapPoints.
    static void RegisterCreator();

    /// What it is among monsters its table says, unless it is told.
    CMonster(std::int64_t uid, std::int32_t nPointIndex, std::int32_t nMonsterID,
             tEntity_Class childKind = tEntity_Class::tEntity_Class_None);
    ~CMonster() override;

    /// In the monster table.
    std::int32_t MonsterID() const { return m_nMonsterID; }

    /// That of its kind until the server tells another one.
    std::int32_t GetLevel() const { return m_nLevel; }
    void SetLevel(std::int32_t nLevel);
    /// By how dangerous one of that kind and level is for the main hero.
    static ColorConfigure GetMonsterNameColor(const CMonsterPair* row, std::int32_t nLevel);

    /// From how far it strikes somebody: both stand there with their bodies.
    float GetCasterRange(const CBiology& enemy) const {
        return GetInteractRadius() + enemy.GetInteractRadius();
    }

    /// Metres a second, by the rate that the server tells.
    static float SpeedOf(float fMoveRate) { return fMoveRate / 2; }
    /// The server moves it, and it doesn't go anywhere by itself.
    bool m_isLed = false;
    /// No server tells what it does or how strong it is: it goes after who has struck it, strikes him with
    /// the skills of its table row, and goes home when he is beaten or gone.
    void SetClientAI();
    /// It stays as it is until it may think again.
    bool m_bStopThinking = false;
    /// Without an enemy it takes the player for one.
    void AutoLockTarget();
    /// Others come to its help; see CMainRolePlayer.
    static bool SummonMonster(std::int32_t nMonsterId, int nCount, float fRadius, int nPosFlag);

    // Clocks and numbers that it keeps for its thinking. Those beyond the last one are nobody's.
    void SetTimer(std::size_t nIndex, double fDelay, std::uint16_t nCount = tagAITimer::kForEver);
    void DelTimer(std::size_t nIndex);
    /// Those that have run out begin anew.
    void OnTime(double now);
    void SetArray(std::size_t nIndex, std::uint16_t nValue);
    std::uint16_t GetArray(std::size_t nIndex) const;

    /// The first part of the names of its sounds; without one nobody hears it.
    void SetCreatureSound(std::string prefix) { m_strCreateSound = std::move(prefix); }
    void PlayCreatureSound(CreatureSound kind) const;

    // A gesture may cut it open. That is a status, and stays for some seconds.

    void Knife(float fLiveTime, float fMod);
    bool HasCutState() const;
    void ClearCutState();
    static bool IsCutState(std::int32_t nStatusID);
    /// The effect that shows it, which ends with it. Knife gives it the usual one.
    void SetKnifeEffectID(std::uint32_t uEffectID);
    float GetKnife_LifeTime() const { return m_fKnifeLifeTime; }
    float GetKnife_Mod() const { return m_fKnifeMod; }

    /// It dies of itself.
    void SelfMurder();
    /// Sweeps it off its feet, far away from who has struck it. If it lives it gets up again.
    void Simualtion(const CBiology& striker);

    void Configure() override;
    void Update(const FrameTime& time) override;
    bool AutoExecuteAI(StateID fromId) override;
    bool LeavesGuard() override;
    double StandSeconds() const override;
    float GetAssaultMoveSpeed() const override { return 5; }
    /// It has come near enough to its enemy.
    bool CheckMove(StateID fromstateid, const FrameTime& time) override;
    void OnModelLoaded() override;
    void OnFallen() override;
    ColorConfigure GetTextColor() const override { return GetMonsterNameColor(MonsterInfo(), m_nLevel); }
    /// Its name is that of its kind.
    void SetCharInfo(const MsgAckCharInfo&) override {}
    void OnTouched() override { m_isArmed = true; }

private:
    const CMonsterPair* MonsterInfo() const;
    // See MonsterMeeting.cpp.

    /// Tells why there can't be a fight, or stops the player and begins one.
    void Meet(CMainRolePlayer& body) const;
    void Forget() const;

    /// Whom it fights. Who can't fight any more is forgotten.
    CBiology* Enemy();
    /// What it begins to do is heard nearby.
    void CheckSound(const CMainRolePlayer* body);
    /// It has thought for long enough, and its usual blow has had its time.
    bool IsReadyToStrike() const;
    /// One step of a fight; false when it doesn't fight.
    bool Thinking(const CMonsterPair& row);

    std::int32_t m_nPointIndex;
    std::int32_t m_nMonsterID;
    std::int32_t m_nLevel = 0;
    Vec2 m_VecBornPos{0};  // its place
    bool m_bClientAI = false;
    double m_nextBlow = 0;            // by the game's clock
    bool m_isArmed = true;            // it hasn't met the player since he has come near
    StateID m_heard = StateID::Null;  // what it did when it was last heard
    std::string m_strCreateSound;
    float m_fKnifeLifeTime = 0, m_fKnifeMod = 0;
    std::uint32_t m_uKnifeEffectID = 0;
    std::map<std::size_t, tagAITimer> m_lstAITimer;
    std::map<std::size_t, std::uint16_t> m_LstArray;
};
