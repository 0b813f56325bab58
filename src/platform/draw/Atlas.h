#pragma once
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Math.h"

class Texture;

/// Many small pictures in one texture or a few, found by name.
class Atlas {
public:
    struct Entry {
        std::string name;
        int x = 0, y = 0, width = 0, height = 0;       // pixels of the texture, from its upper left
        int left = 0, right = 0, top = 0, bottom = 0;  // borders that keep their size when it is stretched
        std::shared_ptr<const Texture> texture;
    };

    /// From an index such as
    ///     <atlas image="ui.png" scale="2"><sprite name="button" x="0" y="0" width="96" height="96" left="32"
    ///     .../></atlas>
    /// where `scale` is how many pixels a canvas unit has, and `image` the registered texture of that name,
    /// unless one is given here. A sprite may lie on another `image`. Null, and logged, for anything else.
    static std::shared_ptr<Atlas> Read(std::string_view index, const std::shared_ptr<const Texture>& texture,
                                       std::string_view fileName);

    const Entry* Find(std::string_view name) const;
    /// The names that begin like this, in their order: the pictures of a short film.
    std::vector<std::string> NamesWith(std::string_view prefix) const;
    /// The same pictures, stretched like those of the same names in the other atlas.
    std::shared_ptr<const Atlas> WithBordersOf(const Atlas& other) const;
    float PixelsPerUnit() const { return m_scale; }

    /// Atlases that designs name. Null for an unknown one.
    static void Register(const std::string& name, std::shared_ptr<const Atlas> atlas);
    static void UnregisterAll();
    static std::shared_ptr<const Atlas> Named(const std::string& name);

private:
    std::vector<Entry> m_entries;
    std::map<std::string, std::size_t, std::less<>> m_byName;
    float m_scale = 1;
};
