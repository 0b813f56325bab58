#pragma once
#include <chrono>
#include <optional>
#include <string>
#include <string_view>

/// What an identity number and a Chinese name say by themselves.
class IdentityCard {
public:
    /// The birthday in a valid number of 18 or (before 2000) 15 characters, else none.
    static std::optional<std::chrono::year_month_day> GetBirthday(std::string_view strIDCard);
    /// Whole years of 365 days on that day: some days more than by the calendar.
    static int GetAge(std::chrono::year_month_day birthday, std::chrono::year_month_day today);
    /// Made only of Chinese characters, and not empty.
    static bool IsChineseName(std::string_view strName);

private:
    static char CheckCharacter(std::string_view digits);
};
