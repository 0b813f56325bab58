#pragma once
#include "PellorEngine/Settings.h"

/// Heroes' health, looks and dismissal, and the refinement of their equipment.
struct Cfg_Heroes {
    static const Sections<Cfg_Heroes> kSections;

    // By health status: the lowest health that reaches it, and how much of the attributes count, in per cent.
    DictionaryView<std::uint16_t, std::uint16_t> m_dictHeroHealthStatus;
    DictionaryView<std::uint16_t, std::uint16_t> m_dictHeroHealthCoefficient;
    // By profession, below 17
    DictionaryView<std::uint16_t, std::int32_t> m_dictHeroResIdByProfession;
    DictionaryView<std::uint16_t, std::uint16_t> m_dictHeroWeaponTypeByProfession;
    // By quality
    DictionaryView<std::uint16_t, std::string> m_dcHeroIconEffect;  // effect resources
    DictionaryView<std::int32_t, float> m_mapTovu_Equip_AdddAttri_JingLiangCfg;

    bool m_bDissolve_Hero_Client_Check = true;       // before the request goes out
    bool m_bDissolve_Hero_Check_Break_Skill = true;  // who has a broken-through skill stays

    /// The status (1 is the best) of a hero's health.
    std::uint16_t GetHeroHealthStatus(std::int32_t nHealth) const;
    /// What part of the fight attributes counts at that health, at least 0.25.
    float GetHeroHealthCoefficient(std::uint16_t ustHealth) const;
    /// 0, or an empty text, when the settings don't name the profession or quality.
    std::int32_t GetHeroResIdByProfession(std::uint16_t ustProfession) const {
        return m_dictHeroResIdByProfession.Get(ustProfession);
    }
    std::uint16_t GetHeroWeaponTypeByProfession(std::uint16_t ustProfession) const {
        return m_dictHeroWeaponTypeByProfession.Get(ustProfession);
    }
    std::string GetHeroIconEffectResname(std::uint16_t ustQuality) const {
        return m_dcHeroIconEffect.Get(ustQuality);
    }
    /// The factor of a refined piece's attributes.
    float GeTovu_Equip_AdddAttri_JingLiangCfgByIndex(std::int32_t nQualityLv) const;
};
