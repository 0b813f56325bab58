#pragma once
#include <string>

// What can't be right in any window, whatever it is about. Each tells what is wrong with what can be seen
// now, or nothing.

/// A list that goes along a table, and leaves out its first or its last row.
std::string FindCutList();
/// Chances that stand side by side and miss the hundred by a little.
std::string FindOddShares();
