#include "Brisol/roster/HeroOrder.h"

#include "Brisol/player/WQ_HeroBattleData.h"

void HeroOrder::Sort() {
    m_ids.clear();
    Heroes();
}

std::vector<CHero*> HeroOrder::Heroes() {
    for (const CHero* hero : WQ_HeroBattleData::GetInstance()->UpdateHeroSortList())
        if (std::find(m_ids.begin(), m_ids.end(), hero->OnlyID()) == m_ids.end())
            m_ids.push_back(hero->OnlyID());
    std::vector<CHero*> heroes;
    for (const std::int64_t id : m_ids)
        if (CHero* hero = GameHeroMgr::GetInstance()->FindHero(id)) heroes.push_back(hero);
    return heroes;
}
