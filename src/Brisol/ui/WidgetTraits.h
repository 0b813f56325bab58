#pragma once
#include <string>
#include <string_view>

/// What a widget's declaration says beside class, name and parent, as words in one text:
///   template   the model of a list's rows; only copies are seen
///   grid=Name  their list, when it isn't the Grid or UITable declared last before it; `grid=-` for none
///   hidden     off until the window's code switches it on
///   effect, dragdrop, tween   has a UIEffectCtrl, a DragItem, a Tween (TweenScale, if the design names none)
struct WidgetTraits {
    explicit WidgetTraits(std::string_view text);

    bool isTemplate = false, hidden = false, effect = false, dragDrop = false, tween = false;
    std::string grid;
};
