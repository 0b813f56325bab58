/*
 * Splits a line into words once, in the constructor, and later compares them or tests a text for
 * the form of a number.
 */
#include "Brisol/messages/CScriptWords2.h"

#include <algorithm>

#include "platform/Text.h"

namespace {

constexpr std::size_t kMaxWords = 32;

bool IsSeparator(char c) {
    // Without the cast, bytes above 127 would be negative where char is signed and would part
    // words.
    return static_cast<unsigned char>(c) <= ' ' || c == '^';
}

}  // namespace

CScriptWords2::CScriptWords2(std::string_view pszScriptLine) {
    auto at = pszScriptLine.begin();
    const auto end = pszScriptLine.end();
    while (m_words2.size() < kMaxWords && (at = std::find_if_not(at, end, IsSeparator)) != end) {
        const auto start = at;
        at = std::find_if(at, end, IsSeparator);
        m_words2.emplace_back(start, at);
    }
}

bool CScriptWords2::Compare(int i, std::string_view text) const {
    return !text.empty() && LowerCase(GetWord(i)) == LowerCase(text);
}

bool CScriptWords2::IsNumber(std::string_view text) {
    if (!text.empty() && (text[0] == '+' || text[0] == '-')) text.remove_prefix(1);
    // Empty text, a lone sign and a lone point pass too, so a conversion afterwards has to cope
    // with them.
    return std::count(text.begin(), text.end(), '.') <= 1 &&
           text.find_first_not_of("0123456789.") == std::string_view::npos;
}
