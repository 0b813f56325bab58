/*
 * Keeps a chosen number within a range that is asked for anew at each change. Buttons, holding and
 * typing lead to Choose, which limits the number through Set, writes it to the field and reports
 * it; Refresh does the same when only the range may have changed.
 */
#include "Brisol/ui/NumberChooser.h"

#include "Brisol/ui/HeldButton.h"
#include "platform/Numbers.h"
#include "platform/ui/Controls.h"

void NumberChooser::BindWidgets(Logic& window) {
    for (const auto& [button, step] : {std::pair(m_less.Get(), -1), {m_more.Get(), 1}}) {
        window.OnClick(button, [this, step = step](SceneObject*) { Choose(m_number + step); });
        constexpr float kRepeat = 0.2f;
        HeldButton::Add(
            button, kRepeat,
            [this, step = step](bool) {
                const std::int64_t before = m_number;
                Choose(m_number + step);
                // False at the end of the range, where a further step changes nothing.
                return m_number != before;
            },
            HeldButton::Pace::Faster);
    }
    window.OnClick(m_all.Get(), [this](SceneObject*) { Choose(m_range().most); });
    if (!m_field) return;
    m_field->characters = Input::Characters::Digits;
    m_field->changed.push_back([this] { OnTyped(); });
    // On submitting, a field left empty shows the number that counts.
    m_field->submitted.push_back([this] { ShowNumber(); });
}

void NumberChooser::Set(std::int64_t number) {
    const Range range = m_range();
    // The upper limit is applied last and wins: with fewest 1 and most 0 the number is 0.
    m_number = std::min(std::max(number, range.fewest), range.most);
    for (const auto& button : {m_less, m_more, m_all})
        if (button) button->SetEnabled(range.most > range.fewest);
    if (m_field) m_field->SetEnabled(range.most > range.fewest);
}

void NumberChooser::Choose(std::int64_t number) {
    Set(number);
    ShowNumber();
    if (m_changed) m_changed();
}

void NumberChooser::Refresh() {
    const std::int64_t before = m_number;
    Set(m_number);
    if (m_number != before) ShowNumber();
    if (m_changed) m_changed();
}

void NumberChooser::ShowNumber() {
    const std::string text = std::to_string(m_number);
    if (m_field && m_field->Value() != text) m_field->SetValue(text);
}

void NumberChooser::OnTyped() {
    // Text that already matches needs nothing; this also ends the round if ShowNumber's own
    // writing is reported as a change.
    if (m_field->Value() == std::to_string(m_number)) return;
    if (const auto typed = ParseNumber<std::int64_t>(m_field->Value())) return Choose(*typed);
    Set(1);  // the field stays as it is: the player has deleted a number to type another one
    if (m_changed) m_changed();
}
