#pragma once
#include <string>

class Resource;

/// The bundle with the designs of all windows and the pictures that they use.
constexpr const char* kWindowBundle = "ui_game_main";

/// All windows as one object tree: `<Root>.xml` of the folder where a person has laid a window out, else its
/// default design. The packer calls it.
std::string WriteWindowDesigns(const std::string& folder);

/// Registers the pictures of that bundle and puts its windows on the canvas. False, and logged, without them.
bool LoadWindowDesigns(const Resource& bundle);
