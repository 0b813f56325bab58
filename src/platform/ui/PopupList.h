#pragma once
#include <string>
#include <vector>

#include "platform/SceneObject.h"
#include "platform/ui/WidgetEvents.h"

class Label;

/// A widget that shows one of several texts. A click opens them below it, and a click on one of them chooses
/// it.
///     <object name="Server"><PopupList label="Server/Text" row="Server/Row"><items>...
class PopupList : public Component, public WidgetEvents {
public:
    std::vector<std::string> items;
    bool isLocalized = false;  // the texts are keys of others
    Ref<Label> label;          // shows the chosen one
    Ref<SceneObject> row;      // the model of those that open, with a label
    NotCopied<std::vector<Delegate<void()>>> changed;

    const std::string& Value() const { return m_value; }
    void SetValue(const std::string& value);
    bool IsOpen() const { return !m_rows.empty(); }

    /// The list whose `changed` handlers run now, or none.
    static PopupList* Current() { return s_current; }

    void OnClick() override;
    void OnDisable() override { Close(); }
    void Fields(FieldVisitor& v) override;

private:
    void Close();

    std::string m_value;
    NotCopied<std::vector<Ref<SceneObject>>> m_rows;
    static inline PopupList* s_current = nullptr;
};
