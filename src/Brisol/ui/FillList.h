#pragma once
#include "platform/ui/Binder.h"

/// Lays out the rows of a Grid or UITable that can be seen.
void RepositionList(SceneObject& list);

/// Fills a list of a window with so many rows. `Row` is the RowBinder of the row's widgets, `list` the Grid
/// or UITable that holds them, `model` the window's hidden example of a row, which is copied as often as
/// needed. `bind(row)` runs once for each new row and registers its clicks, `fill(row, i)` runs for every row
/// that is shown. Rows that are not needed now are kept for later.
///     FillList<Entry_PackItemCtrl>(
///         ui->GetGrid_ItemListObject(), ui->GetEntry_PackItemObject(), items.size(),
///         [this](Entry_PackItemCtrl& row) { BindClick(&row, &PackLogic::OnItem); },
///         [&](Entry_PackItemCtrl& row, std::size_t i) { SetText(row.GetNameObject(), items[i].name); });
template <typename Row, typename Bind, typename Fill>
void FillList(Component* list, SceneObject* model, std::size_t count, Bind bind, Fill fill) {
    if (!list || !model) return;
    SceneObject& parent = *list->Owner();
    model->SetActive(false);
    std::vector<Row*> rows;
    for (std::size_t i = 0; i < parent.ChildCount(); ++i)
        if (Row* row = parent.Child(i)->Get<Row>(); row && parent.Child(i) != model) rows.push_back(row);
    for (std::size_t i = 0; i < std::max(count, rows.size()); ++i) {
        if (i == rows.size()) {
            SceneObject* copy = SceneObject::AddChild(&parent, *model);
            if (!copy) return;
            rows.push_back(copy->GetOrAdd<Row>());
            rows.back()->Bind();
            bind(*rows.back());
        }
        rows[i]->Owner()->SetActive(i < count);
        if (i < count) fill(*rows[i], i);
    }
    RepositionList(parent);
}
template <typename Row, typename Bind, typename Fill>
void FillList(Component* list, Component* model, std::size_t count, Bind bind, Fill fill) {
    FillList<Row>(list, model ? model->Owner() : nullptr, count, bind, fill);
}
