/*
 * Shows the title and text of one mail looked up in MailMgr by its ID, and offers to delete it
 * once it has nothing left to take.
 */
#include "Brisol/home/WQ_Home_MailDetailLogic.h"

#include "Brisol/home/MailMgr.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

void WQ_Home_MailDetailLogic::InitData() {
    using Self = WQ_Home_MailDetailLogic;
    BindClick(GetUI()->GetButton_DeleteObject(), &Self::Button_DeleteOnButtonClick);
    BindClick(GetUI()->GetButton_ReadCloseObject(), &Self::Button_ReadCloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

// Does nothing if the mail is no longer held, so a window already open keeps the mail it had.
void WQ_Home_MailDetailLogic::ShowMailDetail(std::int64_t lMailID) {
    const SMailData* mail = MailMgr::Instance()->GetMail(lMailID);
    if (!mail || !GetUI()) return;
    // The delete button has no mail of its own; it acts on the ID kept here.
    m_mailID = lMailID;
    SetVisible(true);
    SetText(GetUI()->GetLabel_MailTitleObject(), mail->szSendName);
    SetText(GetUI()->GetLabel_MailContentObject(), mail->szMailContent);
    if (Label* text = GetUI()->GetLabel_MailContentObject())
        UICommon::ResetPosition_ScrollViewInParent(text->Owner());
    // What a mail still brings would be lost with it.
    ShowWidget(GetUI()->GetButton_DeleteObject(), !MailMgr::CanTake(*mail));
}

void WQ_Home_MailDetailLogic::Button_DeleteOnButtonClick(SceneObject*) {
    // Closes at once, without waiting for the server's answer.
    Send(Msg_C_S_MailReqDeleteMail{m_mailID, 0});
    SetVisible(false);
}
