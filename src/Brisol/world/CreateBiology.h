#pragma once
#include <cstdint>
#include <memory>

#include "Brisol/tables/SharedEnums.h"

class CBiology;

/// Makes somebody of that class for Creatures: a player by the number of his character, and all others by
/// their number in the table of their kind. Null, with a line in the log, for a class of which nobody is
/// made.
std::unique_ptr<CBiology> CreateBiology(tEntity_Class uClassID, std::int64_t uid, std::int32_t nID);
