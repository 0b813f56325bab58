#pragma once
#include <string>

struct CSpeedUpFight_wqPair;

/// How fast the player watches battles: a row of the table of fight speeds. Monthly cards and the main hero's
/// manuals open the faster ones. LogicCommon::CheckTimeScale lets time pass as fast.
class BattleSpeed {
public:
    /// The main hero has the level for it.
    static bool IsOffered();
    /// The main hero has the level for twice the speed, and the player both monthly cards.
    static bool CanX2Speed();
    /// The row in use, with what the server adds to the player's choice; null without a table.
    static const CSpeedUpFight_wqPair* Current();
    /// The fastest one that is open; the slowest where none is offered.
    static void FirstHeroFightSpeed();
    /// The next one, after the last open one the slowest. Answers what would open the next, or nothing.
    static std::string Step();

private:
    static std::string GetSpeedUpNextTips(const CSpeedUpFight_wqPair& next);
};
