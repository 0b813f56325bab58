#pragma once
#include <cstdint>
#include <initializer_list>
#include <span>

#include "Brisol/tables/eString_client_EnumType.h"
#include "platform/Format.h"

// Tells why the server has refused a request, by the result of its answer. A result without a text of its own
// says that it failed.

/// `reasons` has the texts of the results from 1 on, `values` what stands in them.
void TellRefusal(std::int32_t result, std::span<const eString_client_EnumType> reasons,
                 std::initializer_list<FormatValue> values = {});
inline void TellRefusal(std::int32_t result, std::initializer_list<eString_client_EnumType> reasons,
                        std::initializer_list<FormatValue> values = {}) {
    TellRefusal(result, std::span(reasons.begin(), reasons.size()), values);
}
/// For texts that stand side by side in the table: `known` of them, that of result 2 first.
void TellRefusal(std::int32_t result, eString_client_EnumType first, std::int32_t known);
