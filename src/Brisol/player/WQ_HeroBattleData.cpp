/*
 * Edits a local row of hero ids, in which 0 marks a free position, and sorts the hero list with
 * the squad near the top. Lookups go through GetBattleHeroIndex, whose -1 for a missing id is
 * ignored by SetBattleHeroInfo. Removing a hero who isn't in the squad therefore changes nothing.
 */
#include "Brisol/player/WQ_HeroBattleData.h"

WQ_HeroBattleData* WQ_HeroBattleData::GetInstance() {
    static WQ_HeroBattleData* Inst = new WQ_HeroBattleData;
    return Inst;
}

void WQ_HeroBattleData::SetBattleHeroInfo(std::int32_t nIndex, std::int64_t lOnlyID) {
    if (nIndex >= 0 && nIndex < std::ssize(m_vBattleHero))
        m_vBattleHero[nIndex] = std::max<std::int64_t>(lOnlyID, 0);
}

void WQ_HeroBattleData::DelBattleHeroInfo(std::int64_t lOnlyID) {
    // An id of 0 would find a free position, so it is kept out.
    if (lOnlyID > 0) SetBattleHeroInfo(GetBattleHeroIndex(lOnlyID), 0);
}

std::int32_t WQ_HeroBattleData::GetBattleHeroIndex(std::int64_t lOnlyID) const {
    const auto found = std::find(m_vBattleHero.begin(), m_vBattleHero.end(), lOnlyID);
    return found == m_vBattleHero.end() ? -1 : static_cast<std::int32_t>(found - m_vBattleHero.begin());
}

std::int32_t WQ_HeroBattleData::GetFightHeroCount() const {
    return static_cast<std::int32_t>(
        std::count_if(m_vBattleHero.begin(), m_vBattleHero.end(), [](std::int64_t id) { return id > 0; }));
}

std::vector<CHero*> WQ_HeroBattleData::UpdateHeroSortList() const {
    std::vector<CHero*> heroes = GameHeroMgr::GetInstance()->GetHeroList();
    // Tuples compare from left to right with the smaller first, hence the negated flags and
    // numbers. The unique id comes last and settles ties.
    const auto rank = [this](const CHero* hero) {
        return std::tuple(!hero->IsMainHero(), !IsBattleHero(hero->OnlyID()), -hero->GetQuality(),
                          -std::int64_t{hero->GetFight()}, -hero->GetLevel(), -std::int32_t{hero->HeroID()},
                          hero->OnlyID());
    };
    std::sort(heroes.begin(), heroes.end(),
              [&rank](const CHero* a, const CHero* b) { return rank(a) < rank(b); });
    return heroes;
}
