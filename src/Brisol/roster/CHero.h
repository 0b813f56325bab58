#pragma once
#include "Brisol/messages/HeroRecords.h"

/// A hero that the player owns.
class CHero {
public:
    explicit CHero(TOVUHeroInfo info) : m_HeroInfo(std::move(info)) {}

    TOVUHeroInfo m_HeroInfo;

    /// The main hero is the player's own character.
    bool IsMainHero() const { return m_HeroInfo.bMain; }
    std::int64_t OnlyID() const { return m_HeroInfo.nOnlyHeroID; }
    /// In the hero table.
    std::uint16_t HeroID() const { return m_HeroInfo.ustHeroCsvID; }
    std::int32_t GetLevel() const { return m_HeroInfo.nLevel; }
    std::int32_t GetQuality() const { return m_HeroInfo.nQuality; }
};
