#pragma once
#include <string>
#include <string_view>

/// What a widget's declaration says beside class, name and parent, as words in one text:
///   template      the model of a list's rows; only copies are seen. `grid=Name` names their list when it
///   isn't the
///                 Grid or UITable declared last before it, `grid=-` none
///   hidden        off until the window's code switches it on
///   itemcell, herocell   shows one item or hero
///   title, alert, lock   has a caption, a red dot, a lock mark
///   background    fills its parent behind everything else
///   effect, dragdrop, tween   has a UIEffectCtrl, a DragItem, a Tween (TweenScale, if the design names none)
///   group=N       toggles of which one is lit
///   caption=...   what a player reads on it; always the last
struct WidgetTraits {
    explicit WidgetTraits(std::string_view text);

    bool isTemplate = false, hidden = false, itemCell = false, heroCell = false, title = false, alert = false;
    bool lock = false, background = false, effect = false, dragDrop = false, tween = false;
    int group = 0;
    std::string grid, caption;
};
