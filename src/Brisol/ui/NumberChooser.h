#pragma once
#include <cstdint>

#include "Brisol/ui/Logic.h"

class Button;
class Input;

/// Lets the player choose how many pieces to buy or to make: one more, one less, held for faster, all at
/// once, or typed. A part of a window, whose widgets have the same names everywhere.
class NumberChooser {
public:
    /// `fewest` gives way to `most`, which is 0 when not even one piece is possible. Where they leave no
    /// choice, the widgets are off.
    struct Range {
        std::int64_t fewest = 1, most = 1;
    };

    /// `range` is asked again at each change, since the player's money changes meanwhile; `changed` shows
    /// what the number costs.
    template <typename UI>
    void Bind(Logic& window, const UI& ui, Delegate<Range()> range, Delegate<void()> changed = {}) {
        m_field = ui.GetInput_SelNumObject();
        m_less = ui.GetButton_DecMakeNumObject();
        m_more = ui.GetButton_AddMakeNumObject();
        m_all = ui.GetButton_MaxMakeNumObject();
        m_range = std::move(range);
        m_changed = std::move(changed);
        BindWidgets(window);
    }

    std::int64_t Number() const { return m_number; }
    /// As near to it as the range allows.
    void Choose(std::int64_t number);
    /// The range may be another one. What the player is typing stays.
    void Refresh();

private:
    void BindWidgets(Logic& window);
    void Set(std::int64_t number);
    void ShowNumber();
    void OnTyped();

    Ref<Input> m_field;
    Ref<Button> m_less, m_more, m_all;
    Delegate<Range()> m_range;
    Delegate<void()> m_changed;
    std::int64_t m_number = 1;
};
