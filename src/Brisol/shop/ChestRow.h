#pragma once
#include <cstdint>
#include <span>
#include <string>

#include "Brisol/tables/ItemCounts.h"

class Button;
class Component;
class SceneObject;
struct WQ_FuliUI;

/// Chests that open at numbers of points or digs. Of those that are due the lowest must be taken first: the
/// record keeps only the last one, and all below it count as taken.
struct ChestRow {
    struct Chest {
        std::int32_t need;
        Button* (WQ_FuliUI::*button)() const;
    };
    struct Content {
        std::string title;
        ItemCounts items;
    };

    std::span<const Chest> chests;
    std::int32_t reached, taken;

    bool IsDue(const Chest& chest) const { return reached >= chest.need && taken < chest.need; }
    bool HasDue() const;
    void Show(const WQ_FuliUI& ui) const;
    /// One that is due has the lowest one taken, if the bag has room for it; another one shows what it holds.
    void Press(const WQ_FuliUI& ui, const SceneObject* pressed, Content (*contentOf)(const Chest& chest),
               void (*take)(Component* button, const Chest& chest)) const;
};
