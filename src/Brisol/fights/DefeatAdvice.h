#pragma once
#include <string>

/// All that would help a squad that has lost a battle, and where it is done.
std::string DefeatAdvice();
