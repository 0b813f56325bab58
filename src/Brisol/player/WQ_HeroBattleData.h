#pragma once
#include <cstdint>
#include <vector>

#include "Brisol/player/GameHeroMgr.h"

/// The squad as the player is arranging it. It starts from the server's, and is asked for with the squad
/// window's save.
class WQ_HeroBattleData {
public:
    static WQ_HeroBattleData* GetInstance();

    /// Back to the squad that the server has confirmed.
    void UpdateBattleHeroPos() { m_vBattleHero = GameHeroMgr::GetInstance()->GetBattleHeroList(); }
    /// Heroes by position; 0 is a free one.
    const GameHeroMgr::Squad& GetBattleHeroIDsList() const { return m_vBattleHero; }
    /// A position outside of 0 to 4 is ignored.
    void SetBattleHeroInfo(std::int32_t nIndex, std::int64_t lOnlyID);
    void DelBattleHeroInfo(std::int64_t lOnlyID);

    // -1 when there is none.
    std::int32_t GetEmptyIndex() const { return GetBattleHeroIndex(0); }
    std::int32_t GetBattleHeroIndex(std::int64_t lOnlyID) const;

    std::int32_t GetFightHeroCount() const;
    /// 1 when somebody is in the squad.
    std::int32_t GetBattleHeroCount() const { return GetFightHeroCount() > 0 ? 1 : 0; }
    bool IsBattleHero(std::int64_t lOnlyID) const { return lOnlyID > 0 && GetBattleHeroIndex(lOnlyID) >= 0; }
    /// All heroes as the squad window lists them: the main hero, the squad, then the best.
    std::vector<CHero*> UpdateHeroSortList() const;

private:
    GameHeroMgr::Squad m_vBattleHero{};
};
