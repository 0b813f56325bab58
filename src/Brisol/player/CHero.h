#pragma once
#include <map>
#include <vector>

#include "Brisol/messages/HeroRecords.h"

enum class eHeroState : std::int32_t;

/// A hero that the player owns, or one of another player's squad: the server's record, and what windows show
/// of it. Types of attributes are numbers of enumTovu_BaseAttr and enumTovu_FightingLV2.
class CHero {
public:
    CHero() = default;
    explicit CHero(TOVUHeroInfo info) : m_HeroInfo(std::move(info)) {}

    TOVUHeroInfo m_HeroInfo;
    /// How many of each pill the hero has taken.
    TOVUHeroItemUseInfo m_HeroItemUseInfo;

    /// The main hero is the player's own character.
    bool IsMainHero() const { return m_HeroInfo.bMain; }
    std::int64_t OnlyID() const { return m_HeroInfo.nOnlyHeroID; }
    /// In the hero table.
    std::uint16_t HeroID() const { return m_HeroInfo.ustHeroCsvID; }
    /// Of the figure that shows the hero; the main hero's follows its profession. 0 when there is none.
    std::int32_t GetResID() const;
    /// As windows and battles show the hero: in the alternate presentation all look alike.
    std::int32_t GetPhotoResID() const;
    /// Chooses the look of a monster for that.
    static void RandMainHeroID();
    std::int32_t GetLevel() const { return m_HeroInfo.nLevel; }
    std::int32_t GetQuality() const { return m_HeroInfo.nQuality; }
    std::uint16_t GetHealth() const { return m_HeroInfo.ustHealthState; }
    std::uint16_t ZiZhi() const { return m_HeroInfo.ustZiZhi; }
    bool IsState(eHeroState state) const { return m_HeroInfo.bBattle == static_cast<std::uint8_t>(state); }
    void SetState(eHeroState state) { m_HeroInfo.bBattle = static_cast<std::uint8_t>(state); }
    /// The manual whose breakthrough runs, or 0, and when it began.
    std::uint16_t BreachMiJiID() const { return m_HeroInfo.ustBreachMiJiID; }
    std::int64_t BreachStartTime() const { return m_HeroInfo.lnBreachStartTime; }

    // Attributes; 0 for types that don't exist

    /// The share that aptitude adds to base attributes, from -0.01 to 1.
    float GetBaseAttributeByZizhi() const;
    std::int32_t GetBaseAttribute(std::int32_t nType) const;
    /// Of them the points that the player has added, and how many there may be.
    std::int32_t GetBaseAttributeEx(std::int32_t nType) const;
    std::int32_t GetAddPointMax() const;
    /// With talents and health.
    std::int32_t GetFightAttribute(std::int32_t nType) const;
    /// The layers of an attribute, all 0 for resistances and damages by weapon.
    DataWeight::SStoreIntData GetFightAttrData(std::int32_t nType) const;

    // Fighting power

    /// As it was last reckoned.
    std::uint32_t GetFight() const { return m_HeroInfo.nFight != 0 ? m_HeroInfo.nFight : GetFighting(); }
    std::uint32_t GetFighting() const;
    void ReCalculateFighting() { m_HeroInfo.nFight = GetFighting(); }
    /// What a value of an attribute, or a skill of the hero, is worth.
    static std::uint32_t GetFihgtByType(std::int32_t nType, std::int64_t nValue);
    std::uint32_t GetFightingBySkillID(std::uint16_t ustSkillID) const;

    // Skills. The last three of the 36 places belong to the fate stones.

    /// Null for a skill that the hero doesn't have.
    const TOVUHeroSkillData* GetSkill(std::int32_t nSkillID) const;
    std::vector<TOVUHeroSkillData> GetSkillList() const;
    /// How many of a class, 0 for all; `bHaveMingGe` tells whether one of them lies in a place of the stones.
    std::int32_t GetNowSkillCount(enumTovu_SkillClass eClass, bool* bHaveMingGe = nullptr) const;
    /// Whether the fate stones open a further place for skills of the class.
    bool IsUnLockSkill_MingGe(enumTovu_SkillClass eClass) const;
    /// How many of its fate stones are good enough for that.
    std::int32_t CountMingGeFor(enumTovu_SkillClass eClass) const;
    /// Of the places for skills the first one that fate stones open; each class has one.
    static constexpr std::size_t kFirstMingGePlace = 33;
    /// Whether a skill has passed its first breakthrough: such a hero isn't dismissed.
    bool HasBreakSkill() const;
    /// Whether the manual, or that of the skill, is one of the three in use.
    bool SkillOnJifaByMijiID(std::uint16_t ustMijiID) const;
    bool SkillOnJifa(std::uint16_t ustSkillID) const;
    /// The skills of the manuals in use; 0 in free places.
    std::array<std::uint16_t, 3> ConverJifaMijisToSkillIDs() const;

    // Meridians 1 to 20

    /// Those that have begun to open.
    std::vector<TOVUCharJingMai> GetJingMaiList() const;
    std::int32_t GetJingMaiCeng(std::int32_t nID) const;
    std::int32_t GetJingMaiLevel(std::int32_t nID) const;
    bool IsJingMaiUnlocked(std::int32_t nID) const { return GetJingMaiCeng(nID) != 0; }
    bool IsJingMaiTopLevel(std::int32_t nID) const;

    // Equipment

    /// Null for an empty part.
    const CCharItem* GetHeroEquipByPart(enumTovu_Equip ePart) const;
    const CCharItem* GetHeroEquipByOnlyID(std::int64_t lOnlyID) const;
    /// 0 for an empty part.
    std::uint16_t GetEquipIDByPart(enumTovu_Equip ePart) const;
    /// The pieces of each suit that the hero wears.
    std::map<std::int32_t, std::vector<std::uint16_t>> GetHeroEquipSuit() const;
};
