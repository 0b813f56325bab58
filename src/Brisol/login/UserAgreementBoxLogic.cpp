/*
 * Fills the consent window, routes its buttons and reports acceptance. Accepting closes the window
 * and notifies twice, first through the static OnAccepted and then through the callback given to
 * Show. Each link hands its title and content to UserAgreementContentLogic::OpenLink, which copies
 * an address or opens the text.
 */
#include "Brisol/login/UserAgreementBoxLogic.h"

#include "Brisol/login/UserAgreementContentLogic.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "platform/Application.h"

using enum eUserAgreement_String_EnumType;

void UserAgreementBoxLogic::InitData() {
    UserAgreementBoxUI& ui = *GetUI();
    BindClick(ui.GetButton_AcceptObject(), &UserAgreementBoxLogic::Button_AcceptOnButtonClick);
    BindClick(ui.GetButton_RejectObject(), &UserAgreementBoxLogic::Button_RejectOnButtonClick);
    BindClick(ui.GetButton_Label_AgrObject(1), &UserAgreementBoxLogic::Button_Label_Agr1OnButtonClick);
    BindClick(ui.GetButton_Label_AgrObject(2), &UserAgreementBoxLogic::Button_Label_Agr2OnButtonClick);

    const auto text = [](eUserAgreement_String_EnumType type) {
        return CUserAgreement_StringTable::GetString(type);
    };
    SetText(ui.GetLabel_TitleObject(), text(eEnumType_UserAgreement_FirstInstallTitle));
    SetText(ui.GetLabel_MessageInfoObject(), text(eEnumType_UserAgreement_FirstInstallTips));
    SetLinkText(ui.GetButton_Label_AgrObject(1), text(eEnumType_UserAgreement_Title_Arg1_Hyperlink));
    SetLinkText(ui.GetButton_Label_AgrObject(2), text(eEnumType_UserAgreement_Title_Arg2_Hyperlink));
}

void UserAgreementBoxLogic::Show(AgreeCallBack callback) {
    // Replaces a callback that is still waiting; the earlier one is then not called.
    m_pAgreeCallBack = std::move(callback);
    SetVisible(true);
}

void UserAgreementBoxLogic::Button_AcceptOnButtonClick(SceneObject*) {
    SetVisible(false);
    OnAccepted();
    // The member is emptied before the call, so the callback runs once and may itself call Show
    // with a new one without losing it.
    std::exchange(m_pAgreeCallBack, {})();
}

void UserAgreementBoxLogic::Button_RejectOnButtonClick(SceneObject*) {
    // The window is not closed for the question, so a player who answers no can still accept. Only
    // a yes quits.
    MessageBoxLogic::ShowAlarm(
        CUserAgreement_StringTable::GetString(eEnumType_UserAgreement_Reject_Tips),
        +[](bool bPress) {
            if (bPress) QuitApplication();
        },
        eShowYesOrNoType::eTypeYesNo);
}

void UserAgreementBoxLogic::Button_Label_Agr1OnButtonClick(SceneObject* link) {
    UserAgreementContentLogic::OpenLink(link, eEnumType_UserAgreement_Title_Arg1,
                                        eEnumType_UserAgreement_Content_1);
}

void UserAgreementBoxLogic::Button_Label_Agr2OnButtonClick(SceneObject* link) {
    UserAgreementContentLogic::OpenLink(link, eEnumType_UserAgreement_Title_Arg2,
                                        eEnumType_UserAgreement_Content_2);
}
