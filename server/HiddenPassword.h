#pragma once
#include <string>
#include <string_view>

/// Salt and digest, from which nobody gets the password back.
std::string HidePassword(std::string_view password);
bool IsHiddenPassword(std::string_view hidden, std::string_view password);
