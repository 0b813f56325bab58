#pragma once
#include <string_view>

/// Under this name the model of a creature tells its id, for whoever has struck the model.
constexpr std::string_view kLogicModelID = "LogicModelID";
