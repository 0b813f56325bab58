/*
 * Shows a title and a text in a scrolling window. Server notices arrive through LoginNet and are
 * opened by way of WindowTurns, while a direct call of ShowBull shows its text at once.
 */
#include "Brisol/login/WQ_BullLogic.h"

#include "Brisol/login/LoginNet.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/WindowTurns.h"
#include "platform/Text.h"

void WQ_BullLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_BullLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    LoginNet::Instance()->OnControl(eControl_Notice, {this, &WQ_BullLogic::ShowNotice});
}

void WQ_BullLogic::ShowNotice(const std::string& text) {
    // The text is captured by value, so the opening may run after the caller's string has gone.
    WindowTurns::Open(*this, [this, text] {
        ShowBull(UICommon::GetString(eString_client_EnumType::eEnumType_Notice), text, false);
    });
}

void WQ_BullLogic::ShowBull(const std::string& strTitle, std::string strInfo, bool bShowBg) {
    SetVisible(true);
    if (!GetUI()) return;
    ReplaceAll(strInfo, "\\n", "\n");
    SetText(GetUI()->GetLabel_TitleObject(), strTitle);
    SetText(GetUI()->GetLabel_InfoObject(), strInfo);
    if (ScrollView* view = GetUI()->GetScrollView_InfoObject()) view->ResetPosition();
    if (Sprite* back = GetUI()->GetSprite_BullBgObject()) back->Owner()->SetActive(bShowBg);
}
