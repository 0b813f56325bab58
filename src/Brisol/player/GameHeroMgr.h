#pragma once
#include <array>
#include <memory>
#include <span>
#include <vector>

#include "Brisol/player/CHero.h"

/// The player's heroes and their squad as the server has last reported them. A hero's object stays where it
/// is while its record changes, but windows keep ids: a hero may be dismissed.
class GameHeroMgr {
public:
    static constexpr std::size_t kMostHeroes = 30;
    using Squad = std::array<std::int64_t, 5>;  // heroes by position; 0 is a free one

    static GameHeroMgr* GetInstance();

    /// The whole roster in its order; empty records are skipped. Heroes that are not in it are gone.
    void SetHeroes(std::span<const TOVUHeroInfo> heroes);
    /// One hero's record, of a new hero or of one that is there.
    CHero& UpdataHero(const TOVUHeroInfo& info);
    void DelHero(std::int64_t onlyId);
    void ClearAll();
    /// The squad as the server has confirmed it; unsaved changes in WQ_HeroBattleData are dropped.
    void UpDataHeroBattle(const Squad& squad);

    // Null when the player has no such hero.
    /// The log tells of ids that nobody has, so ask only for somebody.
    CHero* FindHero(std::int64_t onlyId) const;
    /// For ids that may be somebody else's, or nobody's.
    CHero* Held(std::int64_t onlyId) const {
        return FindIf([onlyId](const CHero& hero) { return hero.OnlyID() == onlyId; });
    }
    CHero* FindHeroByCsvID(std::uint16_t heroId) const;
    CHero* GetMainHero() const;
    /// 0 without a main hero.
    std::int32_t GetMainHeroLevel() const {
        const CHero* hero = GetMainHero();
        return hero ? hero->GetLevel() : 0;
    }

    /// In the order in which they have come; who comes after somebody has left takes that place.
    std::vector<CHero*> GetHeroList() const;
    std::vector<CHero*> GetHeroListByState(eHeroState state) const;
    /// By quality, the best first; those of one quality aren't in the order of their levels.
    static void SortHero(std::vector<CHero*>& heroes);
    /// Of all states.
    std::int32_t GetHeroListCount() const;
    std::int32_t GetHeroListCount(eHeroState state) const {
        return static_cast<std::int32_t>(GetHeroListByState(state).size());
    }
    /// No more heroes can be taken in.
    bool IsMax() const { return GetHeroList().size() >= kMostHeroes; }

    const Squad& GetBattleHeroList() const { return m_squad; }
    /// The same without free places.
    std::vector<CHero*> GetBattleHeroes() const;
    bool MainHeroIsFight() const;
    /// Of the squad as it is arranged now, or without one of the main hero.
    std::uint32_t GetBattleFightPower() const;

    /// Experience that a won battle has brought the squad; the server is asked about heroes that rise a
    /// level.
    void BattleHeroAddExp(std::int32_t exp);
    /// Once a second: asks the server to settle breakthroughs whose time is over.
    void CheckHeroBreachTime() const;

private:
    template <typename Test>
    CHero* FindIf(Test test) const {
        for (const auto& hero : m_heroes)
            if (hero && test(*hero)) return hero.get();
        return nullptr;
    }

    std::vector<std::unique_ptr<CHero>> m_heroes;  // null where somebody has left
    std::vector<std::size_t> m_left;               // those places, the last one last
    Squad m_squad{};
};
