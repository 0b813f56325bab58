#pragma once
#include <map>
#include <optional>

#include "support/StoryPlayer.h"

/// What people in the towns sell today, as far as he has asked.
class Market {
public:
    explicit Market(StoryPlayer& story) : m_story(story) {}

    void BeginDay() { m_offers.clear(); }
    const std::optional<StoryPlayer::Offer>& OfferOf(int item);
    /// Of what he lacks; none when somebody has to look for a thing, or to wait for tomorrow.
    std::optional<std::int64_t> PriceOf(const ItemCounts& things);
    void Buy(const ItemCounts& things);

private:
    StoryPlayer& m_story;
    std::map<int, std::optional<StoryPlayer::Offer>> m_offers;
};
