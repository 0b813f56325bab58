#pragma once
#include <string>

/// Names and passwords that nobody can guess.
class RandomString {
public:
    enum Characters : unsigned { Digits = 1, LowerCase = 2, UpperCase = 4, Punctuation = 8 };

    /// `custom`, filled up to the length with characters of these kinds.
    static std::string GetRandomString(std::size_t length, unsigned kinds, std::string custom = {});
};
