/*
 * Fills the field from the current popup list: a localized entry is looked up in the string table,
 * and its raw value serves if nothing is found.
 */
#include "Brisol/ui/UIBaseInput.h"

#include "Brisol/tables/CString_UITable.h"
#include "platform/ui/PopupList.h"

void UIBaseInput::SetCurrentSelection() {
    const PopupList* list = PopupList::Current();
    if (!list) return;
    const CString_UIPair* text =
        list->isLocalized ? CString_UITable::Instance()->GetString_UIPair(list->Value()) : nullptr;
    SetText(text ? text->strInfo() : list->Value());
}

void UIBaseInput::Fields(FieldVisitor& v) {
    Input::Fields(v);
    v("correctState", correctState);
    v("correctStyle", correctStyle);
}
