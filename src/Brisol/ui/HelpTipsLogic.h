#pragma once
#include "Brisol/tables/eString_client_EnumType.h"
#include "Brisol/ui/HelpTipsUI.h"
#include "Brisol/ui/Logic.h"

/// The longer explanations that the help buttons of other windows open.
class HelpTipsLogic : public LogicOf<HelpTipsLogic, HelpTipsUI> {
public:
    void ShowOrHide(bool bShow, eString_client_EnumType eText);

protected:
    void InitData() override;

private:
    void OnClose(SceneObject*) { SetVisible(false); }
};
