#pragma once
#include "Brisol/world/NavRoute.h"
#include "platform/FrameTime.h"

class CBiology;
class CMainRolePlayer;

/// Fights by itself for the local player: goes to the nearest monster, strikes it with all skills in turn,
/// and walks on through the map where none is near. Only where blows are struck in the world. Where the
/// player walks by himself, it waits. While it is off, the player still strikes back.
class AutoBattle {
public:
    explicit AutoBattle(CMainRolePlayer& player) : m_player(player) {}
    AutoBattle(const AutoBattle&) = delete;
    ~AutoBattle();

    bool IsOn() const { return m_bAutoBattle; }
    void Switch(bool bOn);
    NavRoute& Route() { return m_route; }
    /// Walks along those points of the map where it hasn't been yet, until the last one, until it meets an
    /// enemy or until the player walks by himself.
    void StartAutoMove() { m_bAutoMove = m_route.GetCountNavPoint() > 0; }
    /// The player looks to where the points begin. False on a map without any.
    bool EnterSceneJoyRotSync();
    /// The player is held up for so many seconds.
    void Wait(double seconds) { m_wait = m_hitched = seconds; }
    /// True while something forbids it: the player is held up, or has won this place.
    bool InterruptAutoBattle();
    /// All monsters of the place have been beaten; until the next one there is nobody to fight.
    void DoneClientAIFB(bool bDone) { m_bDoneClientAIFB = bDone; }
    /// Nobody is left of those whom the player fought: it looks for others at once.
    void AutoBattleWhenMonsterCleaned();
    /// Strikes a normal attack, or goes on with one, so many times. With the check a monk may rush at his
    /// target instead.
    bool Process_NormalAttack(int nPassCount, bool bCheckAssaultSkill);
    /// A blow has hurt the player.
    void OnStruck() { m_isStruck = true; }
    void Update(const FrameTime& time);

private:
    void FillRoute();
    void Fight();
    void Process_AutoMove();
    void AutoMoveCallBack(Vec2 place, std::uint32_t uSkillID);
    /// To somewhere else than where this leads or the enemy is.
    bool IsOnOwnWay(const CBiology* enemy) const;
    void StrikeBack();

    CMainRolePlayer& m_player;
    NavRoute m_route;
    bool m_bAutoBattle = false, m_bAutoMove = false;
    int m_maxRoute = 0;  // AStar's, which has no limit meanwhile
    double m_wait = 0;
    double m_hitched = 0;  // seconds that the player is still held up
    bool m_bDoneClientAIFB = false;
    Vec2 m_goal{0};           // where it has sent the player last
    bool m_isStruck = false;  // and hasn't struck back yet
};
