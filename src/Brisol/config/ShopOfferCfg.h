#pragma once
#include "PellorEngine/Settings.h"

/// Seconds after midnight of "h", "h:m" or "h:m:s"; none when a part is no number.
std::optional<std::int32_t> ParseTimeOfDay(std::string_view text);

/// Values by rank or count, and one for all that the settings don't name.
struct SteppedValue {
    DictionaryView<std::int32_t, std::uint32_t> m_mapValue;
    std::uint32_t m_uiMax = 0;

    std::uint32_t Get(std::int32_t nStep) const {
        const std::uint32_t* value = m_mapValue.Find(nStep);
        return value ? *value : m_uiMax;
    }
    /// Reads "price" rows; the price of the highest number is that of all higher ones.
    void ReadPrices(const SettingsElement& prices);
    /// Reads "rank" rows; the longest time is that of all other ranks.
    void ReadTimes(const SettingsElement& ranks);
};

/// A shop's offer: it changes by itself at a time of the day or week, and earlier for silver.
struct ShopOfferCfg {
    DictionaryView<std::int32_t, std::int32_t> m_mapTypeItemCount;  // goods by kind of shelf
    std::int32_t m_hrResetDaily = 0;                                // server time in seconds after midnight
    std::int32_t m_nResetWeekly = 0;                                // weekday, 0 for Sunday
    SteppedValue m_ResetCoolDown;                                   // seconds after a change, by rank
    SteppedValue m_ResetPrice;                                      // silver for the n-th change

    void Read(const SettingsElement& offer);
};
