#pragma once
#include <string>

#include "Brisol/login/UserAgreementContentUI.h"
#include "Brisol/tables/CUserAgreement_StringTable.h"
#include "Brisol/ui/Logic.h"

/// Shows one of the long texts that a player agrees to. Lines with a web address copy it when they are
/// touched.
class UserAgreementContentLogic : public LogicOf<UserAgreementContentLogic, UserAgreementContentUI> {
public:
    /// True when the player agrees, false when they just close the text.
    using AgreeCallBack = Delegate<void(bool bAgree)>;

    void Show(eUserAgreement_String_EnumType eTitle, eUserAgreement_String_EnumType eContent,
              AgreeCallBack callback = {});

    /// What a touch of a link to a document does: it copies the web address in the link's text, or opens the
    /// client's own document when the text has none.
    static void OpenLink(SceneObject* link, eUserAgreement_String_EnumType eTitle,
                         eUserAgreement_String_EnumType eContent);

protected:
    void InitData() override;

private:
    void btn_AgreeOnButtonClick(SceneObject*) { Close(true); }
    void btn_CloseOnButtonClick(SceneObject*) { Close(false); }
    void _url_text_click(SceneObject* line);
    void Close(bool bAgree);

    AgreeCallBack m_pAgreeCallBack;
};

/// Sets the text of a button that is a link.
void SetLinkText(const Component* link, std::string text);
