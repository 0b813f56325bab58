#pragma once
#include <functional>
#include <string>

#include "platform/Reader.h"

/// The item database, made of the text of items.csv (content/README.md describes it). `complain` hears of
/// each cell that is wrong, by row and column; its item is left out.
Bytes PackItems(std::string_view csv, const std::function<void(const std::string&)>& complain);
