#pragma once
#include "PellorEngine/Settings.h"

/// The words that no name may have, in small letters.
class UndueWordConfig : public Settings<UndueWordConfig> {
public:
    static constexpr std::string_view kFile = "UndueWord.xml";
    static const Sections<UndueWordConfig> kSections;

    std::vector<std::string> m_vecUndueStringList;

    /// Whether a name is allowed, in large letters or small ones.
    bool CheckStringInLow(std::string_view szStr, bool bIsSpace) const;
    /// The text with a mark in place of each character of a forbidden word, where it first occurs.
    std::string CheckStringInLowMark(std::string_view szStr, char cMark) const;
};
