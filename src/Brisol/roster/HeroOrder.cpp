/*
 * Keeps the order of a window's heroes as a list of ids: `Heroes` fetches the present heroes,
 * appends the ids it lacks and sorts by place in that list, while `Sort` empties it first.
 */
#include "Brisol/roster/HeroOrder.h"

#include "Brisol/player/WQ_HeroBattleData.h"

void HeroOrder::Sort() {
    m_ids.clear();
    Heroes();
}

std::vector<CHero*> HeroOrder::Heroes() {
    std::vector<CHero*> heroes = WQ_HeroBattleData::GetInstance()->UpdateHeroSortList();
    const auto place = [this](const CHero* hero) { return std::ranges::find(m_ids, hero->OnlyID()); };
    for (const CHero* hero : heroes)
        if (place(hero) == m_ids.end()) m_ids.push_back(hero->OnlyID());
    std::ranges::sort(heroes, {}, place);
    return heroes;
}
