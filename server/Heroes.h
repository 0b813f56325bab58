#pragma once
#include <atomic>

#include "Brisol/messages/HeroRecords.h"
#include "Brisol/tables/SharedRecords.h"

class Player;

// What the rules of heroes share.

/// Heroes fight with one manual of each class (TOVUHeroInfo::ustJifaMijiID) and not with all that they know.
inline std::atomic<bool> g_oneSkill = false;

/// A hero of the hero table as it is born, with that level. Throws std::out_of_range for an unknown one.
TOVUHeroInfo MakeHero(Player& player, int heroId, int level);
/// The main hero has these attributes, a row of HeroBronPro_wq, in place of those of the hero table.
void BeBornWith(Player& player, int attributes);
/// Puts it into the roster and tells the client. None when the roster is full or has this hero already.
TOVUHeroInfo* AddHero(Player& player, int heroId, int level);
/// At which heroes join who are recruited, bought or won: they have been on the road themselves.
int LevelOfRecruits(const Player& player);
/// Works out the fighting attributes from level, attributes, what the hero wears, and whatever else raises
/// them (Game::OnFightData). After each change of these, and before Player::ShowHero.
void UpdateFightData(Player& player, TOVUHeroInfo& hero);
/// Draws a talent for each place that the hero's aptitude has opened.
void OpenTalents(Player& player, TOVUHeroInfo& hero);
/// The fate stones of a hero who leaves are the player's again.
void TakeStonesOf(Player& player, const TOVUHeroInfo& hero);
/// The numbers of a cell such as "1*28*2"; what is no number gives 0.
std::vector<int> Numbers(std::string_view part, char between = '*');
/// How often a manual was refined. Each time its blows do so many hundredths more harm, and its attributes
/// rise (SkillRules.cpp).
constexpr int kMightOfRefinement = 4;
inline int RefinementOf(const TOVUHeroSkillData& skill) {
    return skill.ustSkillLevel > 1 ? skill.JianYanLevel() : 0;
}
/// What raises the attributes of a hero. Indexes are an enumTovu_BaseAttr and an enumTovu_FightingLV2, the
/// numbers that tables use; others are left out.
class FightBonus {
public:
    void AddBase(int attribute, int value) { Add(m_base, attribute, value); }
    /// From 100 on a number means per cents of the attribute with all that is added to it, such as 101 for
    /// attack.
    void AddFight(int attribute, int value) {
        Add(attribute < kPercent ? m_fight : m_percent, attribute % kPercent, value);
    }
    /// "type*index*value", as suits, acupoints and others write it.
    void Add(const AttributeEffect& effect) {
        const int index = effect.AttriIndex() + (effect.IsPercent() ? kPercent : 0);
        if (effect.AttriType() == AttributeEffect::EAttriType::eType_BaseAttri)
            AddBase(index, effect.AttriValue());
        if (effect.AttriType() == AttributeEffect::EAttriType::eType_FightAttri)
            AddFight(index, effect.AttriValue());
    }
    int Base(int attribute) const { return m_base.at(static_cast<std::size_t>(attribute)); }
    int Fight(int attribute, int whole) const {
        const auto index = static_cast<std::size_t>(attribute);
        // Rounded up: one per cent of little is still something.
        return m_fight.at(index) + (whole * m_percent.at(index) + kPercent - 1) / kPercent;
    }

private:
    static constexpr int kPercent = 100;
    template <typename Values>
    static void Add(Values& values, int index, int value) {
        if (index >= 0 && index < std::ssize(values)) values[static_cast<std::size_t>(index)] += value;
    }
    std::array<int, 4> m_base{};
    std::array<int, 24> m_fight{}, m_percent{};
};
/// The base attributes by enumTovu_BaseAttr as they count and as the client shows them: with aptitude.
std::array<int, 4> BaseAttributes(const TOVUHeroInfo& hero);
/// A fighting attribute as it counts now: with health and talents, cut like the client's.
int FightAttribute(Player& player, const TOVUHeroInfo& hero, int attribute);
/// Raises the level as often as the experience allows. The player's level is that of the main hero, and rises
/// when the client hears of the hero: at once, unless it adds the experience by itself and asks later.
void GainExperience(Player& player, TOVUHeroInfo& hero, std::int64_t experience, bool tell = true);
