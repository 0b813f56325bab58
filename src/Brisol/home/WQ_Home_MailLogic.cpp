/*
 * Lists the mails of one of two tabs, notices or the system's mails, and sends what the player
 * asks for. The mails belong to MailMgr; the window keeps only the current tab, and Refresh
 * rebuilds the toggles, the list and its buttons from both. Each row stores its mail's ID, from
 * which the click handlers look the mail up again. Within a row the buttons are settled first,
 * since the room for the text depends on them.
 */
#include "Brisol/home/WQ_Home_MailLogic.h"

#include "Brisol/home/MailMgr.h"
#include "Brisol/home/WQ_Home_MailDetailLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "platform/Utf8.h"
#include "platform/draw/TextLayout.h"

using enum eString_client_EnumType;
using enum enumMailType;

namespace {

// Climbs from the pressed widget to its row and looks the mail up anew. The mail may have gone
// since the row was filled, so callers test for null.
const SMailData* MailOf(const SceneObject* widget) {
    return MailMgr::Instance()->GetMail(widget->GetAbove<Entry_MailItemInfoCtrl>()->MailID);
}

// Below 24 it gives hours alone, from there on days and hours: 23 stays 23 hours, 24 becomes 1 day
// and 0 hours, 50 becomes 2 days and 2 hours.
std::string TimeLeft(std::int32_t hours) {
    constexpr std::int32_t kDay = 24;
    if (hours < 0) return {};  // it stays
    return hours < kDay ? UICommon::GetString(eEnumType_DataTime_Hour, hours)
                        : UICommon::GetString(eEnumType_DataTime_Data, hours / kDay, hours % kDay);
}

/// Gives a line of text all the room before the buttons that are shown.
void EndAtButtons(Label* label, SceneObject* buttons) {
    ButtonRow* row = buttons ? buttons->Get<ButtonRow>() : nullptr;
    if (!label || !row) return;
    constexpr float kGap = 16;
    // Reposition lays the row out and tells how far it reaches to the left of its own position.
    // With the label at 20, the buttons at 500 and a reach of 160, the text may end at 340 and
    // gets a width of 340 - 20 - 16 = 304.
    const float left = label->Owner()->Position().x, end = buttons->Position().x - row->Reposition();
    label->SetSize(static_cast<int>(end - left - kGap), label->Height());
}

/// Of a text that is too long, as much as the label's line holds.
void ShowBeginning(Label* label, const std::string& text) {
    SetText(label, text);
    if (!label) return;
    // The label has to hold the text before it can be asked how it laid it out, hence the SetText
    // above.
    std::string line = label->LaidOutText();
    const auto fits = [label](const std::string& shown) {
        return MeasureText(shown, label->FontSize()).x <= label->Width();
    };
    // A text with a line break is shortened even if its first line fits, as the rest would
    // otherwise be dropped without a sign. The loop below removes whole characters, never single
    // bytes, so the UTF-8 stays valid. If nothing fits, the ellipsis is left alone.
    if (text.find('\n') == std::string::npos && fits(text)) return;
    while (!line.empty() && !fits(line + "…")) line.erase(PreviousCharacter(line, line.size()));
    SetText(label, line + "…");
}

}  // namespace

void WQ_Home_MailLogic::InitData() {
    using Self = WQ_Home_MailLogic;
    BindClick(GetUI()->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(GetUI()->GetButton_GetAllObject(), &Self::Button_GetAllOnButtonClick);
    BindClick(GetUI()->GetToggle_NoticeMailObject(), &Self::Toggle_OnCheckBoxChecked);
    BindClick(GetUI()->GetToggle_NormalMailObject(), &Self::Toggle_OnCheckBoxChecked);
    SetText(GetUI()->GetLabel_NoMailWarmObject(), UICommon::GetString(eEnumType_NoMailWarm));
    m_type = eMailType_NoticeMail;
}

// Counts both tabs, whichever is being shown.
bool WQ_Home_MailLogic::HasAlert() const {
    const MailMgr& mails = *MailMgr::Instance();
    return mails.CountNew(eMailType_NoticeMail) + mails.CountNew(eMialType_SystemMail) > 0;
}

void WQ_Home_MailLogic::SetVisible(bool bShow) {
    if (!bShow || !GetUI()) return Logic::SetVisible(bShow);
    MailMgr& mails = *MailMgr::Instance();
    mails.ReqMailList(m_type);
    // Opens on the notices if one of them is new, otherwise on the system's mails, even if nothing
    // is new there either.
    m_type = mails.CountNew(eMailType_NoticeMail) > 0 ? eMailType_NoticeMail : eMialType_SystemMail;
    Logic::SetVisible(true);
    ResetList();
}
void WQ_Home_MailLogic::ResetList() {
    if (Grid* list = GetUI()->GetGrid_MailListObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

// Shows what MailMgr already holds; no list is requested here.
void WQ_Home_MailLogic::ShowTab(enumMailType eMailType) {
    m_type = eMailType;
    Refresh();
    ResetList();
}
void WQ_Home_MailLogic::Toggle_OnCheckBoxChecked(SceneObject* toggle) {
    const Toggle* notices = GetUI()->GetToggle_NoticeMailObject();
    // Both toggles come here. Whatever is not the notice toggle means the system's mails.
    ShowTab(notices && notices->Owner() == toggle ? eMailType_NoticeMail : eMialType_SystemMail);
}

void WQ_Home_MailLogic::Refresh() {
    if (!GetUI()) return;
    for (const auto& [toggle, type] : {std::pair{GetUI()->GetToggle_NoticeMailObject(), eMailType_NoticeMail},
                                       {GetUI()->GetToggle_NormalMailObject(), eMialType_SystemMail}}) {
        if (!toggle) continue;
        toggle->SetValue(type == m_type);
        UICommon::SetButtonColor(toggle->Owner(), type == m_type, eButtonColorType::eType_ToggleBtn);
        UICommon::ShowAlertEx(toggle->Owner(), MailMgr::Instance()->CountNew(type) > 0);
    }
    const auto mails = MailMgr::Instance()->GetMailList(m_type);
    // An empty list says nothing before MailMgr has its mails, so the message waits for IsInited.
    ShowWidget(GetUI()->GetLabel_NoMailWarmObject(), mails.empty() && MailMgr::Instance()->IsInited());
    ShowWidget(
        GetUI()->GetButton_GetAllObject(),
        std::any_of(mails.begin(), mails.end(), [](const auto* mail) { return MailMgr::CanTake(*mail); }));
    // The first function only binds the clicks; all that depends on a mail is written by the
    // second, so a row can be filled again with another mail.
    FillList<Entry_MailItemInfoCtrl>(
        GetUI()->GetGrid_MailListObject(), GetUI()->GetEntry_MailItemInfoObject(), mails.size(),
        [this](Entry_MailItemInfoCtrl& row) {
            using Self = WQ_Home_MailLogic;
            BindClick(row.GetButton_getObject(), &Self::Evt_MailGetClick);
            BindClick(row.GetButton_readObject(), &Self::Evt_MailReadClick);
            // Going to fetch and reading both open the mail's text.
            BindClick(row.GetButton_goGetObject(), &Self::Evt_MailReadClick);
            BindClick(row.GetButton_deleteObject(), &Self::Evt_MailDeleteClick);
            BindClick(row.GetMailItemObject(), &Self::Evt_SelectMailIconClick);
        },
        [&](Entry_MailItemInfoCtrl& row, std::size_t i) { FillRow(row, *mails[i]); });
}

void WQ_Home_MailLogic::FillRow(Entry_MailItemInfoCtrl& row, const SMailData& mail) {
    row.MailID = mail.n64MailID;
    // The two differ: a mail can have items that were already taken, or bring money with no items.
    // The cell shows in either case, with the first item if there is one, otherwise with a money
    // or silver icon.
    const bool canTake = MailMgr::CanTake(mail), hasItems = mail.stAnnexItemCount > 0;
    if (Button* cell = row.GetMailItemObject()) {
        cell->Owner()->SetActive(hasItems || canTake);
        if (hasItems)
            UICommon::SetItemBaseIcon(cell->Owner(), mail.itemData[0], {.eCount = IconLook::Count::Number});
        else if (canTake)
            UICommon::SetItemBaseIcon(cell->Owner(), mail.dwMoney > 0 && mail.dwMoney != SMailData().dwMoney
                                                         ? kMoneyItem
                                                         : kSilverItem);
    }
    SetText(row.GetLabel_MailRemainTimeObject(), TimeLeft(mail.stSaveTimeRemaining));
    SetText(row.GetLabel_MaiSendTimeObject(), CServerTime::DayToDataTime(mail.n64SendTime));
    // A task not yet received swaps the read button for the go button, so exactly one of the two
    // is shown.
    const bool goes = mail.nTask > 0 && !mail.bReceived;
    ShowWidget(row.GetButton_goGetObject(), goes);
    ShowWidget(row.GetButton_readObject(), !goes);
    ShowWidget(row.GetButton_getObject(), canTake);
    // Never beside the take button, and not at all among the notices.
    ShowWidget(row.GetButton_deleteObject(), !canTake && m_type == eMialType_SystemMail);
    ShowWidget(row.GetSprite_ReadObject(), mail.bReceived);
    // Has to come after the buttons are shown or hidden, because EndAtButtons measures the row as
    // it stands. Called earlier, it would leave the text the room of the previous mail's buttons.
    const auto show = [&row](Label* label, const std::string& text) {
        EndAtButtons(label, row.GetButtonsObject());
        ShowBeginning(label, text);
    };
    show(row.GetLabel_MailSenderObject(), mail.szSendName);
    show(row.GetLabel_MailNameObject(), mail.szMailContent);
}

void WQ_Home_MailLogic::Evt_MailGetClick(SceneObject* button) {
    DebugCustom::Log(__func__);
    if (const SMailData* mail = MailOf(button))
        AskServer(
            button->Get<Button>(),
            Msg_C_S_MailReqUpdateMail{mail->n64MailID, Msg_C_S_MailReqUpdateMail::eMail_Update_GetAnnex});
}
void WQ_Home_MailLogic::Evt_MailReadClick(SceneObject* button) {
    DebugCustom::Log(__func__);
    const SMailData* mail = MailOf(button);
    if (!mail) return;
    // A mail already read is not reported to the server again.
    if (!mail->bIsRead) MailMgr::ReqRead(mail->n64MailID);
    WQ_Home_MailDetailLogic::GetInstance()->ShowMailDetail(mail->n64MailID);
}
void WQ_Home_MailLogic::Evt_MailDeleteClick(SceneObject* button) {
    DebugCustom::Log(__func__);
    if (const SMailData* mail = MailOf(button))
        AskServer(button->Get<Button>(), Msg_C_S_MailReqDeleteMail{mail->n64MailID, 0});
}
void WQ_Home_MailLogic::Evt_SelectMailIconClick(SceneObject* icon) {
    DebugCustom::Log(__func__);
    const SMailData* mail = MailOf(icon);
    // Tells of the first item only. A mail that brings just money has none, and the press does
    // nothing.
    if (mail && !mail->itemData[0].IsNull()) WQ_GeneralItemTipsBoxLogic::ShowItemInfo(mail->itemData[0]);
}
void WQ_Home_MailLogic::Button_GetAllOnButtonClick(SceneObject*) {
    // Turned off before anything is sent, so that a second press can't ask again meanwhile. Only
    // the current tab is taken.
    TurnOffUntilAnswer<Msg_C_S_MailReqUpdateMail>(GetUI()->GetButton_GetAllObject());
    MailMgr::Instance()->TakeAll(m_type);
}
