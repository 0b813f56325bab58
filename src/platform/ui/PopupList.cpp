/*
 * Opens a list by copying a model row once for each text, and closes it by destroying the copies.
 * A click on a copy leads through its Choice to SetValue, which closes the list, stores the text
 * and tells the handlers.
 */
#include "platform/ui/PopupList.h"

#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

namespace {
/// On a text of an open list.
struct Choice : Component, WidgetEvents {
    Ref<PopupList> list;
    std::string text;

    void OnClick() override {
        if (list) list->SetValue(text);
    }
};
}  // namespace

void PopupList::SetValue(const std::string& value) {
    // Comes before the comparison, so that choosing the present value closes the list as well.
    Close();
    if (value == m_value) return;
    m_value = value;
    if (label) label->SetText(value);
    // A handler may set another list's value; the former list is put back afterwards. The handlers
    // are copied first, so they may alter `changed` while they run.
    PopupList* const before = std::exchange(s_current, this);
    const std::vector<Delegate<void()>> handlers = changed;
    for (const Delegate<void()>& handler : handlers) handler();
    s_current = before;
}

void PopupList::OnClick() {
    if (IsOpen()) return Close();
    const Widget* model = row ? row->Get<Widget>() : nullptr;
    if (!model) return;
    Vec3 place = row->Position();
    for (const std::string& item : items) {
        SceneObject* line = SceneObject::Instantiate(*row, row->Parent());
        line->SetPosition(place);
        // The first copy lies exactly on the model, each further one a row's height lower.
        place.y -= static_cast<float>(model->Height());
        if (Label* text = line->GetBelow<Label>(true)) text->SetText(item);
        line->GetOrAdd<BoxCollider>();
        auto* choice = line->Add<Choice>();
        choice->list = this;
        choice->text = item;
        line->SetActive(true);
        m_rows.emplace_back(line);
    }
}

void PopupList::Close() {
    for (const Ref<SceneObject>& line : m_rows) SceneObject::Destroy(line);
    m_rows.clear();
}

void PopupList::Fields(FieldVisitor& v) {
    v("items", items);
    v("value", m_value);
    v("localized", isLocalized);
    v("label", label);
    v("row", row);
}
