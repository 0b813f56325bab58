/*
 * Shows a help text, chosen by its string id, in a scrollable box; InitData binds the button that
 * hides it again.
 */
#include "Brisol/ui/HelpTipsLogic.h"

#include "Brisol/ui/UICommon.h"

void HelpTipsLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseHelpBoxObject(), &HelpTipsLogic::OnClose);
}

void HelpTipsLogic::ShowOrHide(bool bShow, eString_client_EnumType eText) {
    SetVisible(bShow);
    Label* label = GetUI() ? GetUI()->GetLabel_HelpInfoDescObject() : nullptr;
    if (!bShow || !label) return;
    label->SetText(UICommon::GetString(eText));
    UICommon::ResetPosition_ScrollViewInParent(label->Owner());
}
