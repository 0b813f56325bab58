#pragma once
#include "Brisol/items/WQ_OfficialQQUI.h"
#include "Brisol/ui/Logic.h"

/// The number of the players' group and the player's account, to be copied.
class WQ_OfficialQQLogic : public LogicOf<WQ_OfficialQQLogic, WQ_OfficialQQUI> {
public:
    void Refresh() override;

protected:
    void InitData() override;

private:
    static void Copy(const Label* label);
    void Button_CopyQQOnButtonClick(SceneObject*) { Copy(GetUI()->GetLabel_QQObject()); }
    void Button_CopyAccountOnButtonClick(SceneObject*) { Copy(GetUI()->GetLabel_AccountObject()); }
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
};
