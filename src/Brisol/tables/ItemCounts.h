#pragma once
#include <tsl/ordered_map.h>

#include <cstdint>

/// Items and how many of each, in the order in which they were first named.
using ItemCounts = tsl::ordered_map<std::uint16_t, std::int64_t>;
