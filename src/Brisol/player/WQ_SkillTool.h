#pragma once
#include <cstdint>
#include <string>
#include <vector>

class CHero;
class CItemSkill;
enum class enumTovu_FightingLV2 : std::int32_t;
enum class enumTovu_SkillClass : std::int32_t;
enum class enumTovu_XiuWei : std::int32_t;
struct CMartialCheatsPair;
struct TOVUHeroSkillData;

/// The rules of martial-arts manuals and of the skills that heroes learn from them. They change nothing.
class WQ_SkillTool {
public:
    /// The manual that carries a skill, or null.
    static const CMartialCheatsPair* GetMijiCfgBySkill(std::uint16_t ustSkill);
    /// What attribute 0, 1 or 2 of the skill is worth at its grade, and one step further; 0 for others.
    static std::int32_t GetMijiArrValue(const TOVUHeroSkillData& skill, const CItemSkill& definition,
                                        std::int32_t nArrIdx);
    static std::int32_t GetMijiArrValue_NextPinjie(const TOVUHeroSkillData& skill,
                                                   const CItemSkill& definition, std::int32_t nArrIdx);
    static bool IsItMaxMijiLevel(std::int32_t nLev) { return nLev > 99; }

    /// How much the player has of what skills cost: silver, potential, or an item.
    static std::int64_t GetCmeCurrencyBalance(std::uint16_t ustConsumeItemID);
    static std::string GetCmeCurrencyBalanceToString(std::uint16_t ustConsumeItemID);

    /// The player has opened the manual for all heroes, or could do so with what the bag holds.
    static bool Miji_IsActivated(std::int32_t nMijiID);
    static bool CanActivatedMiji(const CMartialCheatsPair& miji);

    static constexpr std::int32_t kEveryUse = -1;
    /// The hero's skills of a class or a proficiency, in the order of their places. Classes outside of 1 to 3
    /// and proficiencies outside of 0 to 6 mean all.
    static std::vector<TOVUHeroSkillData> FilterShowSkills(enumTovu_SkillClass eType, const CHero& hero,
                                                           std::int32_t nUseTyp = kEveryUse);
    static std::vector<TOVUHeroSkillData> FilterShowSkills(enumTovu_XiuWei eType, const CHero& hero,
                                                           std::int32_t nUseTyp = kEveryUse);
    /// The ids of the hero's skills of every class.
    static std::vector<std::uint16_t> FilterShowSkillsOnlySkillID(const CHero& hero,
                                                                  std::int32_t nUseType = kEveryUse);
    /// The manuals of a class that the hero may still learn; all that it isn't barred from.
    static std::vector<const CMartialCheatsPair*> FilterCanLearnMijis(enumTovu_SkillClass eType,
                                                                      const CHero& hero);
    static std::vector<const CMartialCheatsPair*> FilterAllMijisExcludeExclusive(enumTovu_SkillClass eType,
                                                                                 const CHero& hero);
    /// The skill that the hero has of a manual, or null.
    static const TOVUHeroSkillData* GetHeroMijiSkill_byMijiID(const CHero& hero, std::int32_t nMijiID);

    /// How long the breakthrough that a hero is in takes, and how much of it is left, in seconds. Both are 0
    /// when there is none.
    struct BreachTime {
        std::int64_t total = 0, left = 0;
    };
    static BreachTime GetBreachTime(const CHero& hero);

    /// How many skills of a class a hero with that proficiency may have. `bCheckMingGe` counts the place that
    /// the fate stones open.
    static std::int32_t GetTovuWuxueUnlockSlots(std::uint16_t ustXiuWei, const CHero& hero,
                                                enumTovu_SkillClass eType, bool bCheckMingGe);
    /// The class whose proficiency raises an attribute; eWqSkillClass_max for those that none does.
    static enumTovu_SkillClass GetFightLV2Arrt_XiuweiSkillClass(enumTovu_FightingLV2 emArrType);
    /// How much of its own value a skill of that proficiency gains by the hero's best one of the class.
    static float GetWuxue_XiuweiAdd(const CHero& hero, enumTovu_SkillClass emSkillClass,
                                    enumTovu_XiuWei emXiuWei);
    /// What proficiency adds to an attribute of a skill, at least 1.
    static std::int32_t GetXiuWeiAddOfSkillArrt(const CHero& hero, enumTovu_FightingLV2 emArrType,
                                                std::int32_t nArrValue, enumTovu_XiuWei emXiuWei);
    /// Whether the hero can learn the manual now. `bNowMijiUnlockShare`: an opened manual serves all heroes.
    static bool CanLearnMijiSkill(const CMartialCheatsPair& miji, const CHero& hero,
                                  bool bNowMijiUnlockShare);
    /// Whether there is a manual of a class, or of any, that the hero can learn now.
    static bool CanLearnSkill(enumTovu_SkillClass eType, const CHero& hero);
    static bool CanLearnSkill_AnySkillClass(const CHero& hero);
};
