#pragma once
#include "PellorEngine/Settings.h"

/// The course of a fight in seconds, and the normal attacks.
class FightCfg : public Settings<FightCfg> {
public:
    static constexpr std::string_view kFile = "FightCfg.xml";
    static const Sections<FightCfg> kSections;

    float m_fMinFindTime = 9;
    float m_fBossFindTime = 3;
    float m_fBeginReadyTime = 2;
    float m_fEndReadyTime = 2;
    float m_fFreeTime = 0.5f;
    float m_fFlyTime = 1;
    float m_fBeHitTime = 0.5f;
    std::vector<std::int32_t> m_lstNormalSkill;  // may be empty
};
