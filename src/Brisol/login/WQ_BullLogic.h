#pragma once
#include "Brisol/login/WQ_BullUI.h"
#include "Brisol/ui/Logic.h"

/// A text to read: what the server announces, or what a life skill is about.
class WQ_BullLogic : public LogicOf<WQ_BullLogic, WQ_BullUI> {
public:
    /// Replaces a text that is still shown. "\n" as two characters breaks the line, too.
    void ShowBull(const std::string& strTitle, std::string strInfo, bool bShowBg);

protected:
    void InitData() override;

private:
    void ShowNotice(const std::string& text);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
};
