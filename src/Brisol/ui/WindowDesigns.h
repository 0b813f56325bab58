#pragma once
#include <string>

class Resource;
class SceneObject;
struct WindowDefine;

/// The bundle with the designs of all windows and the pictures that they use.
constexpr const char* kWindowBundle = "ui_game_main";

/// Puts a window below the parent: as `<Root>.xml` of the folder has it, where a person has laid it out, else
/// in its default design.
SceneObject* MakeWindowDesign(const WindowDefine& window, const std::string& folder, SceneObject* parent);

/// All windows as one object tree. The packer calls it.
std::string WriteWindowDesigns(const std::string& folder);

/// Registers the pictures of that bundle and puts its windows on the canvas. False, and logged, without them.
bool LoadWindowDesigns(const Resource& bundle);
