/*
 * Checks the entries for a new account and hands name and password to LoginLogic, which goes on
 * from there. InitData() wires the buttons and input limits, SetVisible() resets the agreement,
 * and the register button reads everything afresh when clicked. The agreement can be ticked
 * directly or through the answer to the protocol window.
 */
#include "Brisol/login/LoginRegisterLogic.h"

#include "Brisol/login/LoginLogic.h"
#include "Brisol/login/UserAgreementContentLogic.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "platform/Device.h"

using enum eString_client_EnumType;

void LoginRegisterLogic::InitData() {
    LoginRegisterUI& ui = *GetUI();
    BindClick(ui.Getbtn_LoginRegisterObject(), &LoginRegisterLogic::btn_LoginRegisterOnButtonClick);
    BindClick(ui.Getbtn_ShowProtocolObject(), &LoginRegisterLogic::btn_ShowProtocolButtonClick);
    BindClick(ui.Getbtn_ReturnObject(), &LoginRegisterLogic::btn_ReturnOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    LoginLogic::LimitAccountInputs(ui.GetusenameObject(), ui.GetpasswordObject());
    // The helper takes one name and one password, so the repeated password needs its own call.
    LoginLogic::LimitAccountInputs(nullptr, ui.Getpassword1Object());
}

// Showing and hiding both untick the agreement, so it has to be given again each time the window
// opens.
void LoginRegisterLogic::SetVisible(bool bShow) {
    if (GetUI()) {
        if (Toggle* agreed = GetUI()->Getbtn_CheckedProtocolObject()) agreed->SetValue(false);
        SetText(GetUI()->GetLabel_VersionObject(), ApplicationVersion());
    }
    Logic::SetVisible(bShow);
}

// The checks run in order: agreement, empty fields, equal passwords. With "abc" and "abd" the
// second tip appears and SetAccountInfo() isn't reached. A missing toggle counts as not agreed, a
// missing input as empty.
void LoginRegisterLogic::btn_LoginRegisterOnButtonClick(SceneObject*) {
    const LoginRegisterUI& ui = *GetUI();
    const Toggle* agreed = ui.Getbtn_CheckedProtocolObject();
    if (!agreed || !agreed->Value()) return MessageBoxLogic::ShowAlarm(eEnumType_WQ_IdentityCheck_Tips_Err1);
    const auto text = [](const Input* input) { return input ? input->Value() : std::string(); };
    const std::string name = text(ui.GetusenameObject()), password = text(ui.GetpasswordObject()),
                      again = text(ui.Getpassword1Object());
    if (name.empty() || password.empty() || again.empty())
        return MessageTipsLogic::Tip(CString_clientTable::GetString(eEnumType_EnterUsePass));
    if (password != again)
        return MessageTipsLogic::Tip(CString_clientTable::GetString(eEnumType_LoginRegister));
    LoginLogic::GetInstance()->SetAccountInfo(name, password);
}

void LoginRegisterLogic::btn_ShowProtocolButtonClick(SceneObject*) {
    using enum eUserAgreement_String_EnumType;
    UserAgreementContentLogic::GetInstance()->Show(eEnumType_UserAgreement_Title_Arg1,
                                                   eEnumType_UserAgreement_Content_1,
                                                   {this, &LoginRegisterLogic::OnAgreement});
}

// Declining leaves an earlier tick in place.
void LoginRegisterLogic::OnAgreement(bool bAgree) {
    Toggle* agreed = GetUI()->Getbtn_CheckedProtocolObject();
    if (bAgree && agreed) agreed->SetValue(true);
}
