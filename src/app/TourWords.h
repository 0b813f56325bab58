#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Math.h"

class SceneObject;

/// What can be read on the screen, and what a finger would press there, for whoever plays without looking at
/// it.
class TourWords {
public:
    /// All that is shown now, or what one window shows.
    explicit TourWords(std::string_view window = {});

    /// A line for each widget: its place in pixels, its name in brackets if it can be pressed, its texts.
    void Print() const;
    /// The place of the first, second ... widget with this text: buttons before mere words, and those that
    /// say more last.
    std::optional<Vec2> PlaceOf(std::string_view text, int which = 1) const;

private:
    struct Widget {
        std::string window, name;  // no name: mere text
        std::vector<std::string> texts;
        Vec2 place{0};  // in pixels
    };
    void Read(const SceneObject& object, std::string_view window);

    std::vector<Widget> m_widgets;
};
