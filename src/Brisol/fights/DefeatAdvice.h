#pragma once
#include <string>

/// What a squad that has lost a battle should do first, and where.
std::string DefeatAdvice();
