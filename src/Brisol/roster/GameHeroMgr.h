#pragma once
#include <memory>
#include <vector>

#include "Brisol/roster/CHero.h"

/// The player's heroes as the server has reported them.
class GameHeroMgr {
public:
    static GameHeroMgr* GetInstance();

    void AddHero(std::unique_ptr<CHero> hero) { m_heroes.push_back(std::move(hero)); }
    void ClearAll() { m_heroes.clear(); }

    // Null when the player has no such hero.
    CHero* FindHero(std::int64_t onlyId) const;
    CHero* FindHeroByCsvID(std::uint16_t heroId) const;
    CHero* GetMainHero() const;

private:
    template <typename Test>
    CHero* FindIf(Test test) const {
        for (const auto& hero : m_heroes)
            if (test(*hero)) return hero.get();
        return nullptr;
    }
    std::vector<std::unique_ptr<CHero>> m_heroes;
};
