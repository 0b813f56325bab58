#pragma once
#include <string_view>

#include "Brisol/ui/eAllUIs.h"
#include "platform/Math.h"

class SceneObject;

/// The one look of all windows: paper, ink and a seal's red. Each function dresses an existing object; sizes
/// are canvas units.

constexpr float kCellSize = 108;  // an icon cell with one item or hero

/// The window's heading, empty for those without one.
std::string_view WindowTitle(eAllUIs type);

enum class WindowButton {
    Plain,
    Main,  // the one that a dialog is about
    Card,  // a row or card that can be pressed
    Close,
    Invisible,  // takes the presses of an area
};

/// The text is a caption before the value that the window writes, where there is room for both.
void MakeLabel(SceneObject& object, std::string_view text, Vec2 size, bool paragraph);
void MakeButton(SceneObject& object, std::string_view caption, Vec2 size, WindowButton look);
void MakeToggle(SceneObject& object, std::string_view caption, Vec2 size, int group);
void MakeInput(SceneObject& object, std::string_view hint, Vec2 size);
void MakeSlider(SceneObject& object, Vec2 size);
/// A picture of the interface atlas, stretched to the size.
void MakeSprite(SceneObject& object, std::string_view sprite, Vec2 size);
/// A small switched-off mark, like the red dot, as a child.
void MakeMark(SceneObject& object, std::string_view name, std::string_view sprite, Vec2 at, float size);
/// The parts of an icon cell under their fixed names.
void MakeIconCell(SceneObject& object, float size);
/// Background, heading and a dimmed surrounding that takes the presses.
void MakePopupFrame(SceneObject& object, std::string_view title, Vec2 size);
/// An inset area with a heading, within a window.
void MakeGroupFrame(SceneObject& object, std::string_view title, Vec2 size);
/// The background of a window that fills the screen.
void MakePageFrame(SceneObject& object, std::string_view title);
