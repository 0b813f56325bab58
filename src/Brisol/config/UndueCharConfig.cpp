/*
 * Loads the forbidden characters, tests names against them, and joins that test with the one for
 * words in IsNameAllowed.
 */
#include "Brisol/config/UndueCharConfig.h"

#include "Brisol/config/UndueWordConfig.h"

const Sections<UndueCharConfig> UndueCharConfig::kSections = {
    {"word",
     {},
     [](UndueCharConfig& cfg, const SettingsElement& word) {
         // Every name has an empty text in it.
         if (std::string text = word.Text("str"); !text.empty()) cfg.m_vecUndueCharList.push_back(text);
     }},
};

bool UndueCharConfig::CheckCharInLow(std::string_view szStr, bool bIsSpace) const {
    // The full-width space takes three bytes in UTF-8, so it is searched for as a text.
    constexpr std::string_view kWideSpace = "\u3000";
    const auto has = [szStr](std::string_view text) { return szStr.find(text) != std::string_view::npos; };
    // This comes first, so without a list even blanks and quotes pass here.
    if (m_vecUndueCharList.empty()) return true;
    if (bIsSpace && (has(" ") || has(kWideSpace))) return false;
    if (has("\"") || has("&")) return false;
    return std::none_of(m_vecUndueCharList.begin(), m_vecUndueCharList.end(), has);
}

// Passing true makes both checks refuse blanks.
bool IsNameAllowed(std::string_view strName) {
    return UndueWordConfig::Instance()->CheckStringInLow(strName, true) &&
           UndueCharConfig::Instance()->CheckCharInLow(strName, true);
}
