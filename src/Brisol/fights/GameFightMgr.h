#pragma once
#include <deque>
#include <span>
#include <vector>

#include "Brisol/messages/CombatRecords.h"

struct CClientSkillPair;
class CItemSkill;
class MainBattleLogic;
class PhotoFighter;

/// Shows the blows that the server has sent (MainBattleData::TurnDatas) with the fighters of the battle's
/// window, each at its time on the battle's clock. What a blow does is seen when it strikes home: numbers,
/// health and falls come in the order of the blows, and none is left out, whatever happens to the figures.
class GameFightMgr {
public:
    static GameFightMgr* GetInstance();

    /// From the beginning; forgets the last battle.
    void Start();
    /// So many seconds of the battle later. True while there is something to see.
    bool Update(double seconds);
    /// All blows that have come have been seen.
    bool IsFinished() const;
    /// Shows at once what is left of them.
    void EndFight();

    /// Bouts between the two sides of the window, who strike in turn, as blows. Bout 0 or 99 is the end, and
    /// so is the fall of a side.
    static std::vector<AttackData> TurnsOf(std::span<const SDamageResultsData> bouts);

    /// The battle's clock.
    double Now() const { return m_now; }

private:
    /// A blow on its way: its targets haven't felt it yet.
    struct Flying {
        AttackData turn;
        int number;
        double latest;  // when they feel it anyway
    };
    void Begin(const AttackData& turn);
    void ShowAttacker(const AttackData& turn, PhotoFighter& attacker);
    void StrikeHome(const AttackData& turn);
    void ShowTarget(const AttackData& turn, const AttackTargetInfo& hit, PhotoFighter& target,
                    PhotoFighter* attacker);
    /// That blow and all before it.
    void OnHit(int number);

    std::deque<Flying> m_flying;
    int m_lastNumber = 0;
    double m_now = 0;
};
