#pragma once
#include "PellorEngine/Settings.h"

/// The characters that no name may have.
class UndueCharConfig : public Settings<UndueCharConfig> {
public:
    static constexpr std::string_view kFile = "UndueChar.xml";
    static const Sections<UndueCharConfig> kSections;

    std::vector<std::string> m_vecUndueCharList;

    /// Whether a name is allowed. Without a list every name is.
    bool CheckCharInLow(std::string_view szStr, bool bIsSpace) const;
};

/// Whether a player may give somebody this name: it passes both lists and has no blanks.
bool IsNameAllowed(std::string_view strName);
