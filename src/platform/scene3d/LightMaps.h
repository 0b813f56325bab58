#pragma once
#include <memory>
#include <vector>

#include "platform/Math.h"

class Texture;

/// Light that was worked out in advance for the world's stage, seen from above. Middle grey is the light of
/// the stage, black is none, white is twice as much.
struct LightMaps {
    struct Entry {
        std::shared_ptr<const Texture> color;
        /// From where the light comes that is more than the stage's: x, y and z from -1 to 1 as parts of full
        /// colour. Null: from everywhere.
        std::shared_ptr<const Texture> direction;
    };
    std::vector<Entry> entries;  // none: all is lit as the stage says
    int things = 0, ground = 0;  // which entry is whose
    Vec2 low{0}, size{1};  // the rectangle that they cover, in x and z; the pictures' top is its far side

    const Entry* Of(bool isGround) const {
        const auto index = static_cast<std::size_t>(isGround ? ground : things);
        return index < entries.size() ? &entries[index] : nullptr;
    }
    static LightMaps& World() {
        static auto* s_world = new LightMaps;
        return *s_world;
    }
};
