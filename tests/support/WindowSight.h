#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

class SceneObject;

/// How the open windows look, widget by widget: place, size, text, picture, colour, and whether a finger can
/// press it.
class WindowSight {
public:
    static WindowSight Read();
    /// What has come, gone or changed in each window since it was seen last, a line each; takes that as seen.
    /// Windows that look as they did at an earlier time are told by what was said of `when` that was.
    std::vector<std::string> News(WindowSight& seen, const std::string& when) const;

private:
    /// What a widget shows, where, and how.
    using Looks = std::vector<std::string>;
    struct Part {
        std::string name;  // "Label_Price"; the second one of a window ends with "#2"
        Looks looks;
        bool operator==(const Part&) const = default;
    };
    using Window = std::vector<Part>;

    static Looks LooksOf(const SceneObject& object, const SceneObject* row, std::string_view window);
    static void AddTo(Window& window, const SceneObject& object, std::string_view name);
    /// A row of a list, told by what makes it different from the first one.
    static Part RowOf(const SceneObject& row, std::string_view window, Window& first);
    static std::string Difference(const Looks& looks, const Looks* other);
    std::map<std::string_view, Window> m_windows;
    std::map<std::string, std::string> m_times;  // of all that was seen
};
