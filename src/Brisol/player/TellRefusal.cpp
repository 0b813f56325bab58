/*
 * Turns the result of an answer into a tip on the screen, taking the text either from a list or
 * from a run of neighbouring ids, with eEnumType_Fail for a result that neither covers.
 */
#include "Brisol/player/TellRefusal.h"

#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/MessageTipsLogic.h"

void TellRefusal(std::int32_t result, std::span<const eString_client_EnumType> reasons,
                 std::initializer_list<FormatValue> values) {
    const bool known = result > 0 && result <= std::ssize(reasons);
    const auto reason =
        known ? reasons[static_cast<std::size_t>(result - 1)] : eString_client_EnumType::eEnumType_Fail;
    MessageTipsLogic::Tip(
        FormatText(CString_clientTable::GetString(reason), std::span(values.begin(), values.size())));
}

void TellRefusal(std::int32_t result, eString_client_EnumType first, std::int32_t known) {
    constexpr std::int32_t kFirst = 2;
    // With `known` 3, results 2, 3 and 4 give `first`, `first` + 1 and `first` + 2, while 1 and 5
    // give the failure text.
    const bool hasText = result >= kFirst && result < kFirst + known;
    MessageTipsLogic::Tip(
        hasText ? static_cast<eString_client_EnumType>(static_cast<std::int32_t>(first) + result - kFirst)
                : eString_client_EnumType::eEnumType_Fail);
}
