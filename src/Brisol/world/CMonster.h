#pragma once
#include "Brisol/world/CBiology.h"

class CMainRolePlayer;
struct CMonsterPair;

/// A monster of a map, the leader of its team. It strolls about its place; who comes near may fight it.
class CMonster : public CBiology {
public:
    /// For MapPoints.
    static void RegisterCreator();

    CMonster(std::int64_t uid, std::int32_t nPointIndex, std::int32_t nMonsterID);
    ~CMonster() override;

    /// In the monster table.
    std::int32_t MonsterID() const { return m_nMonsterID; }

    /// That of its kind until the server tells another one.
    std::int32_t GetLevel() const { return m_nLevel; }
    void SetLevel(std::int32_t nLevel);

    /// The server moves it, and it doesn't go anywhere by itself.
    bool m_isLed = false;
    /// No server tells what it does or how strong it is: it goes after who has struck it, strikes him with
    /// the skills of its table row, and goes home when he is beaten or gone.
    void SetClientAI();

    void Configure() override;
    void Update(const FrameTime& time) override;
    bool AutoExecuteAI() override;
    double StandSeconds() const override;
    void OnFallen() override;
    ColorConfigure GetTextColor() const override;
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
    /// One step of a fight; false when it doesn't fight.
    bool Thinking(const CMonsterPair& row);

    std::int32_t m_nPointIndex;
    std::int32_t m_nMonsterID;
    std::int32_t m_nLevel = 0;
    Vec2 m_VecBornPos{0};  // its place
    bool m_bClientAI = false;
    bool m_isArmed = false;  // the player has been out of reach since it arrived or met it
};
