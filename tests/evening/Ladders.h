#pragma once
#include <map>

#include "server/GameTalk.h"

/// How long it takes to raise something to its last step, by what comes in on an evening.
class Ladders {
public:
    explicit Ladders(GameTalk& talk);

    /// False when there is a ladder that nobody would ever climb.
    bool Tell(int evenings) const;

private:
    void Hear(int request, const Player::Heard& heard);

    Game& m_game;
    std::map<int, double> m_income;  // by item
};
