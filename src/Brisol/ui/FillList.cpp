/*
 * Repositions the Grid and the UITable of a list, whichever it has.
 */
#include "Brisol/ui/FillList.h"

#include "platform/ui/Layout.h"

void RepositionList(SceneObject& list) {
    if (Grid* grid = list.Get<Grid>()) grid->Reposition();
    if (UITable* table = list.Get<UITable>()) table->Reposition();
}
