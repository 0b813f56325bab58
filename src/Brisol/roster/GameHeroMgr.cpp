/*
 * Searches the player's heroes by handing a test to FindIf, which returns the first match or null.
 */
#include "Brisol/roster/GameHeroMgr.h"

GameHeroMgr* GameHeroMgr::GetInstance() {
    // Created at the first call and never deleted.
    static GameHeroMgr* Inst = new GameHeroMgr;
    return Inst;
}

CHero* GameHeroMgr::FindHero(std::int64_t onlyId) const {
    return FindIf([onlyId](const CHero& hero) { return hero.OnlyID() == onlyId; });
}
CHero* GameHeroMgr::FindHeroByCsvID(std::uint16_t heroId) const {
    return FindIf([heroId](const CHero& hero) { return hero.HeroID() == heroId; });
}
CHero* GameHeroMgr::GetMainHero() const {
    return FindIf([](const CHero& hero) { return hero.IsMainHero(); });
}
