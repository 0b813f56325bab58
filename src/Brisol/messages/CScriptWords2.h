#pragma once
#include <string>
#include <string_view>
#include <vector>

/// The words of a line of a script or a quest text, the first 32. Blanks, control characters and '^' part
/// them.
class CScriptWords2 {
public:
    explicit CScriptWords2(std::string_view pszScriptLine);

    int GetWordCount() const { return static_cast<int>(m_words2.size()); }
    /// Empty for a word that is not there.
    std::string_view GetWord(int i) const {
        return i >= 0 && i < GetWordCount() ? std::string_view(m_words2[i]) : std::string_view();
    }
    /// Whether word i is that text, in any case of its letters. An empty text equals no word.
    bool Compare(int i, std::string_view text) const;

    /// A sign, digits and one point, each of which may be missing.
    static bool IsNumber(std::string_view text);

private:
    std::vector<std::string> m_words2;
};
