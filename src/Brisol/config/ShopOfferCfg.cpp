/*
 * Turns a shop's offer into a reset time, counts of goods, and waits and prices by step.
 * ShopOfferCfg::Read walks the child elements and hands waits and prices to SteppedValue, which
 * also remembers one value for steps without a row.
 */
#include "Brisol/config/ShopOfferCfg.h"

std::optional<std::int32_t> ParseTimeOfDay(std::string_view text) {
    std::int32_t parts[3] = {};
    std::size_t count = 0;
    for (std::string_view part : Split(text, ':')) {
        const std::optional<std::int32_t> number = ParseNumber<std::int32_t>(part);
        // A fourth part is refused here, before it could be written past the array.
        if (!number || count == std::size(parts)) return std::nullopt;
        parts[count++] = *number;
    }
    // Parts that are left out stay 0, and each one wraps: "5:30" is 19800 and "24:00" is 0.
    return parts[0] % 24 * 3600 + parts[1] % 60 * 60 + parts[2] % 60;
}

void SteppedValue::ReadPrices(const SettingsElement& prices) {
    std::int32_t highest = 0;
    prices.EachRow("price", [&](const SettingsElement& row) {
        const auto number = row.Get<std::int32_t>("num");
        const auto price = row.Get<std::uint32_t>("price");
        m_mapValue.Set(number, price);
        // Rows may come in any order: with prices 10, 50 and 30 for the numbers 1, 5 and 3, number
        // 6 costs 50.
        if (number < highest) return;
        highest = number;
        m_uiMax = price;
    });
}
void SteppedValue::ReadTimes(const SettingsElement& ranks) {
    ranks.EachRow("rank", [&](const SettingsElement& row) {
        const auto time = row.Get<std::uint32_t>("time");
        m_mapValue.Set(row.Get<std::int32_t>("level"), time);
        m_uiMax = std::max(m_uiMax, time);
    });
}

void ShopOfferCfg::Read(const SettingsElement& offer) {
    // The daily time outlives the reset below, so a caller can set a default before reading.
    const std::int32_t daily = m_hrResetDaily;
    *this = {};
    m_hrResetDaily = daily;
    offer.EachRow("", [&](const SettingsElement& child) {
        if (child.Name() == "random_types" || child.Name() == "shelf_types") {
            child.EachRow("", [&](const SettingsElement& type) {
                m_mapTypeItemCount.Set(type.Get<std::int32_t>("type"), type.Get<std::int32_t>("num"));
            });
        } else if (child.Name() == "cool_down") {
            // Daily "h:m:s", or weekly with the weekday after a comma.
            for (std::string_view attribute : {"reset_daily", "reset_cycle"}) {
                const std::string text = child.Text(attribute);
                if (text.empty()) continue;
                const std::vector<std::string_view> parts = Split(text, ',');
                const auto time = ParseTimeOfDay(parts[0]);
                const auto weekday = parts.size() > 1 ? ParseNumber<std::int32_t>(parts[1]) : 0;
                // Without a comma the weekday is a present 0 and passes; the test catches only
                // numbers that couldn't be read.
                if (!time || !weekday) child.FailAt(attribute);
                m_hrResetDaily = *time;
                // Weekday 7 becomes 0, so both mean Sunday. When both attributes are given,
                // reset_cycle comes last and wins.
                m_nResetWeekly = *weekday % 7;
            }
            m_ResetCoolDown.ReadTimes(child);
        } else if (child.Name() == "reset_prices") {
            m_ResetPrice.ReadPrices(child);
        }
    });
}
