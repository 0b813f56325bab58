#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

class Label;
class SceneObject;

/// Coins, silver, points and the like: content/tables/README.md lists them.
bool IsAmount(int itemId);

/// Whether a text has the amount, in one of the ways in which this game writes amounts of that item.
bool Writes(std::string_view text, int itemId, std::int64_t amount);

/// What one can read in the open windows at one moment, also where another window lies over it.
struct Screen {
    struct Line {
        std::string widget;  // "WQ_Shops/Label_Price"
        std::string text;
    };
    /// A picture of a thing, and the number beside it.
    struct Thing {
        std::string window, icon, count;
    };
    std::map<const Label*, Line> lines;
    std::vector<Thing> things;

    static Screen Read();
    /// What a part of a window says.
    void Add(const SceneObject& part, std::string_view window);
    /// What one window says ("WQ_Shops/"), or a question, without all others.
    Screen Of(std::string_view window) const;
    Screen Question() const;
    bool Tells(int itemId, std::int64_t amount) const;
    /// The same, or the price of a piece and the number of pieces.
    bool TellsPrice(int itemId, std::int64_t price) const;
    /// Whether it stands beside a picture of the item, or is the sum of several, or in a text that names it.
    bool TellsThing(std::string_view name, std::string_view icon, std::int64_t count) const;
};
