#pragma once
#include "Brisol/config/ShopOfferCfg.h"
#include "Brisol/tables/MoneyItems.h"
#include "platform/DrawByWeight.h"
#include "server/Game.h"

// What the shops share that make each player an offer of their own.

/// The rows that hold, drawn by their weights, at most `count` of them and none twice.
template <typename Row, typename Test>
std::vector<const Row*> DrawRows(Game& game, const std::vector<Row>& rows, std::size_t count, Test holds) {
    std::vector<const Row*> left, drawn;
    for (const Row& row : rows)
        if (row.m_nWeight > 0 && holds(row)) left.push_back(&row);
    while (!left.empty() && drawn.size() < count) {
        const auto at = DrawByWeight(game.random, left, &Row::m_nWeight);
        drawn.push_back(*at);
        left.erase(at);
    }
    return drawn;
}

/// On the clocks of the players; the offers' day begins at their own hour.
inline std::int64_t DayOf(const ShopOfferCfg& rules, std::int64_t time) {
    return ConvertDataTimeHelper::DayOf(time - rules.m_hrResetDaily);
}
/// Whether an offer that was made then changes by itself.
inline bool IsDue(const ShopOfferCfg& rules, std::int64_t made, std::int64_t now) {
    const std::int64_t pause = rules.m_ResetCoolDown.Get(1);
    return DayOf(rules, made) != DayOf(rules, now) || (pause > 0 && now >= made + pause);
}

/// Too early asks who hasn't heard of the last change: he is told what is on offer.
enum class Change { Done, TooEarly, TooPoor };
/// Takes the silver for another offer, unless it is due anyway, and counts it. `log` has the members of the
/// records that say when an offer was made and how many the player has paid for today.
template <typename Log>
Change PayChange(Player& player, Log& log, const ShopOfferCfg& rules, bool due) {
    const std::int64_t now = player.game.Now(), made = log.nLastResetTime;
    if (due && !IsDue(rules, made, now)) return Change::TooEarly;
    if (DayOf(rules, made) != DayOf(rules, now)) log.ustResetCountDaily = 0;
    if (!due && !player.Take(kSilverItem, rules.m_ResetPrice.Get(log.ustResetCountDaily + 1)))
        return Change::TooPoor;
    if (!due) ++log.ustResetCountDaily;
    log.nLastResetTime = now;
    return Change::Done;
}
