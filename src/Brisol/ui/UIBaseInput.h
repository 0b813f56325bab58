#pragma once
#include "platform/ui/Controls.h"

/// The text field of a chat panel.
class UIBaseInput : public Input {
public:
    enum class CorrectStyle { Null, Health, Energy, Time };
    // Nothing is corrected yet.
    bool correctState = false;
    CorrectStyle correctStyle = CorrectStyle::Null;

    void SetText(std::string text) { SetValue(std::move(text)); }
    const std::string& GetText() const { return Value(); }
    /// At the caret, also while another field has the focus.
    void InsertText(std::string_view text) { Insert(text); }
    /// Takes what was just chosen from a popup list; for the handlers of its `changed`.
    void SetCurrentSelection();

    void Fields(FieldVisitor& v) override;
};
