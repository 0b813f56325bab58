/*
 * Prices and buys what the player still lacks of a list of things, asking the story for an offer
 * once and keeping the answer until a purchase or a new day drops it.
 */
#include "evening/Market.h"

const std::optional<StoryPlayer::Offer>& Market::OfferOf(int item) {
    if (!m_offers.contains(item)) m_offers[item] = m_story.CheapestOffer(item);
    return m_offers[item];
}

std::optional<std::int64_t> Market::PriceOf(const ItemCounts& things) {
    std::int64_t price = 0;
    for (const auto& [item, count] : things) {
        const std::int64_t missing = count - m_story.player.Count(item);
        if (missing <= 0) continue;
        // Needs 5, has 2: 3 at 10 apiece add 30, unless the offer allows fewer.
        const std::optional<StoryPlayer::Offer>& offer = OfferOf(item);
        if (!offer || missing > offer->most) return {};
        price += offer->price * missing;
    }
    return price;
}

void Market::Buy(const ItemCounts& things) {
    for (const auto& [item, count] : things)
        if (const std::int64_t missing = count - m_story.player.Count(item); missing > 0) {
            m_story.Buy(item, missing);
            m_offers.erase(item);  // some have only so many a day
        }
}
