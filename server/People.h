#pragma once
#include <array>
#include <string>

#include "Brisol/messages/HeroRecords.h"

class Player;

/// Somebody of this server whom nobody plays, so that there is always someone to fight: the same each time.
/// They are numbered from 1, the weakest, to kPeople.
struct Person {
    std::int64_t id = 0;  // between those of characters and of things
    std::string name;     // with the number of the server before it, as contests show names
    int level = 0;
    std::array<TOVUHeroInfo, 5> squad{};  // nobody without an id
    std::int64_t power = 0;
};
constexpr int kPeople = 40;
Person MakePerson(Player& player, int number);
/// Who is of that level, more or less.
int PersonOfLevel(int level);
std::string PersonName(int number);
constexpr std::int64_t PersonId(int number) {
    return 900'000 + number;
}

/// A player's name as others see it in contests.
std::string NameInContests(const Player& player);
/// The heroes who fight for a player, by place.
std::array<TOVUHeroInfo, 5> SquadRecords(Player& player);
/// The fighting power that clients show.
std::int64_t PowerOf(Player& player, const std::array<TOVUHeroInfo, 5>& squad);
