#pragma once
#include "Brisol/tables/eString_client_EnumType.h"

// Texts that windows of several areas say.

/// "{0}级" and "需要{0}".
inline constexpr eString_client_EnumType kText_Level{1371}, kText_Needs{1528};
