/*
 * Checks identity numbers and names by their form alone, without asking anybody. GetBirthday
 * refuses a number at the first rule it breaks: length, digits, area, check character, date.
 * GetAge takes the date that it returns.
 */
#include "Brisol/login/IdentityCard.h"

#include "platform/Numbers.h"
#include "platform/Utf8.h"

using std::chrono::year_month_day;

namespace {

constexpr int kAreas[] = {11, 12, 13, 14, 15, 21, 22, 23, 31, 32, 33, 34, 35, 36, 37, 41, 42, 43,
                          44, 45, 46, 50, 51, 52, 53, 54, 61, 62, 63, 64, 65, 71, 81, 82, 91};

bool AreDigits(std::string_view text) {
    return std::all_of(text.begin(), text.end(), [](char c) { return c >= '0' && c <= '9'; });
}

int Number(std::string_view digits) {
    return ParseNumber<int>(digits).value_or(0);
}

}  // namespace

/// The last character of an 18-character number follows from the 17 before it (ISO 7064, MOD 11-2).
char IdentityCard::CheckCharacter(std::string_view digits) {
    // One weight for each of the 17 digits, so the caller must pass no more than 17 characters,
    // all of them digits. A sum of 167 leaves 2 when divided by 11, which picks the 'x'.
    constexpr int kWeights[] = {7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2};
    int sum = 0;
    for (std::size_t i = 0; i < digits.size(); ++i) sum += (digits[i] - '0') * kWeights[i];
    return "10x98765432"[sum % 11];
}

std::optional<year_month_day> IdentityCard::GetBirthday(std::string_view strIDCard) {
    const bool isShort = strIDCard.size() == 15;
    if (!isShort && strIDCard.size() != 18) return std::nullopt;
    const std::string_view digits = strIDCard.substr(0, isShort ? 15 : 17);
    if (!AreDigits(digits) || digits[0] == '0') return std::nullopt;
    if (std::find(std::begin(kAreas), std::end(kAreas), Number(digits.substr(0, 2))) == std::end(kAreas))
        return std::nullopt;
    // The bit 0x20 turns 'X' into 'x' and is already set in the digits, so both spellings pass.
    if (!isShort && (strIDCard[17] | 0x20) != (CheckCharacter(digits) | 0x20)) return std::nullopt;
    // The short form has a year of two digits: "800229" from position 6 is 29 February 1980, while
    // "810229" is refused below because 1981 has no such day.
    const std::string_view monthAndDay = digits.substr(isShort ? 8 : 10, 4);
    const int year = isShort ? 1900 + Number(digits.substr(6, 2)) : Number(digits.substr(6, 4));
    const year_month_day birthday{std::chrono::year(year),
                                  std::chrono::month(static_cast<unsigned>(Number(monthAndDay.substr(0, 2)))),
                                  std::chrono::day(static_cast<unsigned>(Number(monthAndDay.substr(2))))};
    // The calendar of the standard library accepts the year 0, hence the second test.
    if (!birthday.ok() || year == 0) return std::nullopt;
    return birthday;
}

int IdentityCard::GetAge(year_month_day birthday, year_month_day today) {
    // Born on 10 March 2000, somebody is 18 after 6570 days, on 6 March 2018: four leap days
    // early.
    return static_cast<int>((std::chrono::sys_days(today) - std::chrono::sys_days(birthday)).count() / 365);
}

bool IdentityCard::IsChineseName(std::string_view strName) {
    for (std::size_t at = 0; at < strName.size();) {
        // Moves the position on by one whole character, which is why the loop has no step of its
        // own.
        const char32_t character = NextCharacter(strName, at);
        if (character < 0x4E00 || character > 0x9FA5) return false;
    }
    return !strName.empty();
}
