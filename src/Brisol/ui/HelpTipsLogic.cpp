#include "Brisol/ui/HelpTipsLogic.h"

#include "Brisol/ui/UICommon.h"

void HelpTipsLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseHelpBoxObject(), &HelpTipsLogic::OnClose);
}

void HelpTipsLogic::ShowOrHide(bool bShow, eString_client_EnumType eText) {
    SetVisible(bShow);
    if (bShow && GetUI()) SetText(GetUI()->GetLabel_HelpInfoDescObject(), UICommon::GetString(eText));
}
