/*
 * Loads forbidden words and either refuses a text that contains one or masks them in it.
 */
#include "Brisol/config/UndueWordConfig.h"

#include "platform/Utf8.h"

const Sections<UndueWordConfig> UndueWordConfig::kSections = {
    {"word",
     {},
     [](UndueWordConfig& cfg, const SettingsElement& word) {
         // Every name has an empty text in it.
         if (std::string text = word.Text("str"); !text.empty()) cfg.m_vecUndueStringList.push_back(text);
     }},
};

bool UndueWordConfig::CheckStringInLow(std::string_view szStr, bool bIsSpace) const {
    if (szStr.find_first_of(bIsSpace ? " :%\\/" : ":%\\/") != std::string_view::npos) return false;
    const std::string name = LowerCase(szStr);
    // Only the name is lowered, so the list itself must be in small letters to match.
    return std::none_of(m_vecUndueStringList.begin(), m_vecUndueStringList.end(),
                        [&name](const std::string& word) { return name.find(word) != std::string::npos; });
}

std::string UndueWordConfig::CheckStringInLowMark(std::string_view szStr, char cMark) const {
    // The search runs on the lowered copy and the result keeps its case. Both get the same
    // replacements, so a position found in one fits the other: with "bad" and '*', "A BAD day"
    // becomes "A *** day".
    std::string marked(szStr), searched = LowerCase(szStr);
    for (const std::string& word : m_vecUndueStringList) {
        const std::size_t at = searched.find(word);
        if (at == std::string::npos) continue;
        // Counted in characters, not bytes: a three-byte character gets one mark, which shortens
        // both copies alike.
        const std::string marks(CharacterCount(word), cMark);
        marked.replace(at, word.size(), marks);
        searched.replace(at, word.size(), marks);
    }
    return marked;
}
