/*
 * Shows a group number and the player's account name, and copies either to the clipboard. Refresh
 * fills the two labels from GameLogicManager and GameFrame. The copy buttons share Copy, which
 * reads the text back from the label, so what is copied is exactly what is displayed.
 */
#include "Brisol/items/WQ_OfficialQQLogic.h"

#include "Brisol/login/GameFrame.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"

void WQ_OfficialQQLogic::InitData() {
    using Self = WQ_OfficialQQLogic;
    BindClick(GetUI()->GetButton_CopyQQObject(), &Self::Button_CopyQQOnButtonClick);
    BindClick(GetUI()->GetButton_CopyAccountObject(), &Self::Button_CopyAccountOnButtonClick);
    BindClick(GetUI()->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_OfficialQQLogic::Refresh() {
    if (!GetUI()) return;
    SetText(GetUI()->GetLabel_QQObject(), GameLogicManager::GetInstance()->GroupNubmer);
    SetText(GetUI()->GetLabel_AccountObject(), GameFrame::GetInstance()->GetUseName());
}

void WQ_OfficialQQLogic::Copy(const Label* label) {
    // With nothing to copy, the clipboard keeps its content and no message of success appears.
    if (!label || label->Text().empty()) return;
    LogicCommon::SetTextToClipBoard(label->Text());
    MessageBoxLogic::ShowAlarm(eString_client_EnumType::eEnumType_CopySucceed);
}
