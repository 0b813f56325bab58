#pragma once
#include <array>
#include <vector>

#include "Brisol/messages/CombatRecords.h"

// Who fights, what his skills do, and what acts on him. Whatever counts in a battle ends as a member of
// Combatant, which Combatants.cpp reads: for the whole battle what one wears, eats and knows (Squads.cpp
// takes it from the tables), for a while a Status.

struct Combatant;

/// What acts on somebody for a while.
struct Status {
    struct Change {
        int Combatant::*what = nullptr;
        int by = 0;
        bool isPercent = false;  // of what he has
    };
    int id = 0;    // in the item list, by which the client shows it
    int time = 0;  // as in AttackData::StartTime; 0 lasts until his next blow is over
    std::vector<Change> changes{};
    int healing = 0;  // of a hundred of his health, at once
};

struct Skill {
    int id = 0;
    int harm = 0;   // added to the attack
    int might = 0;  // of a hundred, so much more harm
    int targets = 1;
    std::vector<Status> own{}, foes{};
};

/// The moves of heavenly books that show in battles, by the numbers of their table and of the messages.
enum BookMove { kNoMove, kSurvive, kDaze, kSeal, kWeaken, kStrikeTwice, kStrikeBack, kBookMoves };
struct BookSkill {
    int rate = 0;     // it comes so often of a hundred times
    double luck = 0;  // on the way to the next one
    Status status{};
};

struct Combatant {
    std::int64_t id = 0;  // by which the messages name him
    int attack = 0, defence = 0, speed = 0;
    int health = 0, maxHealth = 0;
    int hit = 0, dodge = 0;  // a dodge that equals the attacker's hit lets one blow of four pass
    int ward = 0;            // 100 parry one blow of two, which does half the harm
    int endurance = 0;       // 400 halve all harm
    // All others count of a hundred.
    int breach = 0, pierce = 0;  // of the other's ward and defence that don't count
    int fury = 0, shelter = 0;   // more harm done, less harm taken
    int antidote = 0;            // so much less is each poison
    // By statuses alone.
    int bleeding = 0, poison = 0;  // what harm takes besides
    int sure = 0;                  // nobody dodges his blows
    int dazed = 0;                 // he misses his turn

    int skill = 1000;  // of his plain blows
    /// What he knows, each in turn: a move and an art with each third blow, steps with the first one and each
    /// third after it.
    std::vector<Skill> moves{}, arts{}, steps{};
    std::array<BookSkill, kBookMoves> book{};
    bool wild = false;  // strikes at all in turn, not at the first who stands

    double parries = 0, dodges = 0;  // on the way to the next one
    struct Acting {
        int id = 0, end = 0;
        std::vector<Status::Change> changes{};
    };
    std::vector<Acting> acting{};
};

struct Battle {
    bool won = false;  // by the first side
    std::vector<AttackData> blows;
};
/// All who live strike by speed, until a side is down. The combatants are afterwards as the battle leaves
/// them. Who hasn't won after sixty blows has lost.
Battle Decide(std::vector<Combatant>& side, std::vector<Combatant>& others);
