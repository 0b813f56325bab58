#pragma once
#include "Brisol/login/LoginRegisterUI.h"
#include "Brisol/ui/Logic.h"

/// A new account: its name, its password twice, and the agreement. Logging in with it makes it.
class LoginRegisterLogic : public LogicOf<LoginRegisterLogic, LoginRegisterUI> {
public:
    void SetVisible(bool bShow) override;

protected:
    void InitData() override;

private:
    void btn_LoginRegisterOnButtonClick(SceneObject*);
    void btn_ShowProtocolButtonClick(SceneObject*);
    void btn_ReturnOnButtonClick(SceneObject*) { SetVisible(false); }
    void OnAgreement(bool bAgree);
};
