/*
 * Asks the player for a text and passes the button's answer to a callback. Show fills the widgets,
 * stores the callback and brings the window up; OnBtnClick calls it and then hides the box, and
 * InputValue reads the field meanwhile.
 */
#include "Brisol/ui/InputMessageBoxLogic.h"

#include "platform/ui/Panel.h"

void InputMessageBoxLogic::Show(const std::string& strTitle, const std::string& strMessage,
                                eShowYesOrNoType eType, InputMessageBoxBtnClickCallBack callBack) {
    const InputMessageBoxUI* ui = GetUI();
    if (!ui) return;
    ++m_shows;
    m_MessageBoxOnClickCallBack = std::move(callBack);
    SetText(ui->GetLabel_TitleObject(), strTitle);
    SetText(ui->GetLabel_MessageInfoObject(), strMessage);
    if (Input* input = ui->GetInputLabelObject()) input->SetValue("");
    SetBtnShowType(eType);
    // Ties the Enter key to the agreeing button in use. It goes by which buttons are active, so it
    // has to follow SetBtnShowType; of several active ones the last wins.
    for (const Button* yes :
         {ui->GetButton_ConfirmObject(), ui->GetButton_YesObject(), ui->GetButton_AcceptObject()})
        if (Input* input = ui->GetInputLabelObject(); input && yes && yes->Owner()->ActiveSelf())
            input->enter = yes->Owner();
    SetVisible(true);
    Panel::ShowNew(GetRoot());
}

std::string InputMessageBoxLogic::InputValue() const {
    const Input* input = GetUI() ? GetUI()->GetInputLabelObject() : nullptr;
    return input ? input->Value() : std::string();
}

void InputMessageBoxLogic::OnBtnClick(bool bPress) {
    const int shows = m_shows;
    // The member is emptied before the call, so a callback that calls Show can store its successor
    // there.
    std::exchange(m_MessageBoxOnClickCallBack, {})(bPress);
    // If m_shows was 3 and the callback called Show, it is 4 now and the new question stays open.
    if (shows == m_shows) SetVisible(false);
}
