/*
 * Collects a real name and an identity number, tests them locally and, when the configuration asks
 * for it, has the server check them too. The button handler runs CheckRealName and CheckIDCard,
 * then either sends the request and starts a countdown or goes straight on to the story window.
 * Ack_Tell_IDCard_Status receives the verdict, updates the flag in GameMain and, if the player may
 * go on, enters the world with an existing character or opens the story window.
 */
#include "Brisol/login/WQ_IdentityCheckLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/UndueCharConfig.h"
#include "Brisol/login/GameFrame.h"
#include "Brisol/login/IdentityCard.h"
#include "Brisol/login/SelectLogic.h"
#include "Brisol/login/UserAgreementContentLogic.h"
#include "Brisol/messages/AccountMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/UnManagedHelper.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Application.h"
#include "platform/Format.h"
#include "platform/Numbers.h"
#include "platform/Utf8.h"

using enum eString_client_EnumType;

namespace {

constexpr double kLongestWait = 10;  // seconds
constexpr int kAdult = 18;
constexpr std::string_view kSentAccount = "xtepyn";  // the server expects this text

/// What is wrong with the name, or eEnumType_None.
eString_client_EnumType CheckRealName(std::string_view name) {
    if (Trim(name).empty()) return eEnumType_WQ_IdentityCheck_Tips_Err6;
    // The search starts at the second byte, so it finds blanks inside and at the end; a single
    // leading one is left to the next test.
    if (name.find_first_of(" \t\r\n", 1) != std::string_view::npos)
        return eEnumType_WQ_IdentityCheck_Tips_Err7;
    if (!IdentityCard::IsChineseName(name)) return eEnumType_WQ_IdentityCheck_Tips_Err8;
    // The local name filter applies only when the server does not check names itself.
    if (!Cfg_Data::Instance()->IDCardCheckFromServer_CheckName && !IsNameAllowed(name))
        return eEnumType_WQ_IdentityCheck_Tips_Err11;
    // Counted in characters rather than bytes, since a Chinese character takes several bytes in
    // UTF-8.
    const std::size_t length = CharacterCount(name);
    return length >= 2 && length <= 6 ? eEnumType_None : eEnumType_WQ_IdentityCheck_Tips_Err9;
}

eString_client_EnumType CheckIDCard(std::string_view number) {
    if (Trim(number).empty()) return eEnumType_WQ_IdentityCheck_Tips_Err2;
    // The number is measured untrimmed: 18 digits and a trailing space make 19 and fail here.
    if (number.size() != 18 && number.size() != 15) return eEnumType_WQ_IdentityCheck_Tips_Err3;
    const auto birthday = IdentityCard::GetBirthday(number);
    if (!birthday) return eEnumType_WQ_IdentityCheck_Tips_Err4;
    return IdentityCard::GetAge(*birthday, UnManagedHelper::Today()) >= kAdult
               ? eEnumType_None
               : eEnumType_WQ_IdentityCheck_Tips_Err5;
}

}  // namespace

void WQ_IdentityCheckLogic::RegisterMessages() {
    OnAnswer<&WQ_IdentityCheckLogic::Ack_Tell_IDCard_Status>();
}

void WQ_IdentityCheckLogic::InitData() {
    WQ_IdentityCheckUI& ui = *GetUI();
    BindClick(ui.Getbtn_CheckObject(), &WQ_IdentityCheckLogic::btn_CheckOnButtonClick);
    BindClick(ui.Getbtn_ServiesObject(), &WQ_IdentityCheckLogic::btn_ServiesOnButtonClick);
    BindClick(ui.Getbtn_ReturnObject(), &WQ_IdentityCheckLogic::btn_ReturnOnButtonClick);
}

void WQ_IdentityCheckLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow || !GetUI()) return;
    // Each opening starts without consent and without a countdown, whatever the last one left
    // behind. The typed name and number are not touched.
    SetAgreed(false);
    SetWaiting(0);
    SetText(GetUI()->GetLabel_usenameObject(), GameFrame::GetInstance()->GetUseName());
}

void WQ_IdentityCheckLogic::SetAgreed(bool bAgree) {
    if (Toggle* agreed = GetUI()->Getbtn_SelectObject()) agreed->SetValue(bAgree);
}

// Keeps the countdown and its panel in step: 0 or less hides the panel, more shows the seconds
// rounded up, so 9.2 reads as 10.
void WQ_IdentityCheckLogic::SetWaiting(double seconds) {
    m_fCheckWaitingTimeLeft = seconds;
    if (SceneObject* waiting = GetUI()->GetWaitingObject()) waiting->SetActive(seconds > 0);
    if (seconds > 0)
        SetText(GetUI()->GetLabel_WaitingObject(),
                FormatText(CString_clientTable::GetString(eEnumType_WQ_IDCheckWaiting),
                           static_cast<int>(std::ceil(seconds))));
}

void WQ_IdentityCheckLogic::UpdateUI(const FrameTime& time) {
    // The last step may land below 0, which hides the panel and ends the countdown. The request is
    // not sent again.
    if (IsShow() && m_fCheckWaitingTimeLeft > 0) SetWaiting(m_fCheckWaitingTimeLeft - time.realDelta);
}

void WQ_IdentityCheckLogic::ClearInputs() {
    for (Input* input : {GetUI()->GetNameObject(), GetUI()->GetIDCardObject()})
        if (input) input->SetValue("");
}

void WQ_IdentityCheckLogic::btn_CheckOnButtonClick(SceneObject*) {
    const Input *nameField = GetUI()->GetNameObject(), *numberField = GetUI()->GetIDCardObject();
    const Toggle* agreed = GetUI()->Getbtn_SelectObject();
    if (!nameField || !numberField || !agreed) return;
    const std::string &name = nameField->Value(), &number = numberField->Value();
    // The first fault wins, in the order name, number, agreement, so the player sees one alarm at
    // a time.
    eString_client_EnumType fault = CheckRealName(name);
    if (fault == eEnumType_None) fault = CheckIDCard(number);
    if (fault == eEnumType_None && !agreed->Value()) fault = eEnumType_WQ_IdentityCheck_Tips_Err1;
    if (fault != eEnumType_None) return MessageBoxLogic::ShowAlarm(fault);
    if (Cfg_Data::Instance()->IDCardCheckFromServer) {
        Send(Msg_C_S_Req_IDCard_Check{
            .szRealName = name, .szIDCard = number, .szAccount = std::string(kSentAccount)});
        // The window and its inputs stay until the answer comes, so a rejected entry can be
        // corrected.
        return SetWaiting(kLongestWait);
    }
    ClearInputs();
    SetVisible(false);
    GameLogicManager::GetInstance()->SetUIVisable(eUI_Story, true);
}

void WQ_IdentityCheckLogic::Ack_Tell_IDCard_Status(const MsgHeader&,
                                                   const Msg_S_C_Tell_IDCard_Status& message) {
    enum Status { Passed, BeingChecked, Failed, UnderAge };
    const int status = message.byIDCardStatus;
    // At login only Passed lifts the check, so BeingChecked (1) still requires it, and the window
    // is left alone.
    if (message.bLogin) return GameMain::GetInstance()->SetNeedIDCardCheck(status != Passed);
    // After a request BeingChecked is enough: 1 > 1 is false, so the player may go on, while
    // Failed (2) and UnderAge (3) keep the check.
    GameMain::GetInstance()->SetNeedIDCardCheck(status > BeingChecked);
    WQ_IdentityCheckLogic& window = *GetInstance();
    window.SetWaiting(0);
    if (status == UnderAge) return MessageBoxLogic::ShowAlarm(eEnumType_WQ_IdentityCheck_Tips_Err5);
    if (status == Failed) return MessageBoxLogic::ShowAlarm(eEnumType_WQ_IDCheckStatus_Fail);
    // There is no return here: BeingChecked shows its notice and then continues like Passed.
    if (status == BeingChecked) MessageBoxLogic::ShowAlarm(eEnumType_WQ_IDCheckStatus_Ing);
    window.ClearInputs();
    window.IDCardCheckResult_Success();
}

void WQ_IdentityCheckLogic::IDCardCheckResult_Success() {
    // SelectNet lists a character but holds it back while the check is due, so it is sent into the
    // world from here.
    if (SelectLogic::GetInstance()->IsHavePlayer()) {
        GameMain::GetInstance()->SwitchGameState(eGameState::eSelect);
        SelectLogic::GetInstance()->OnTryEnterWorld();
    } else {
        SetVisible(false);
        GameLogicManager::GetInstance()->SetUIVisable(eUI_Story, true);
    }
}

void WQ_IdentityCheckLogic::btn_ServiesOnButtonClick(SceneObject*) {
    using enum eUserAgreement_String_EnumType;
    // Closing the text without agreeing leaves the tick as it was, set or not.
    const UserAgreementContentLogic::AgreeCallBack onAgree = [this](bool bAgree) {
        if (bAgree) SetAgreed(true);
    };
    UserAgreementContentLogic::GetInstance()->Show(eEnumType_UserAgreement_Title_Arg1,
                                                   eEnumType_UserAgreement_Content_1, onAgree);
}

void WQ_IdentityCheckLogic::btn_ReturnOnButtonClick(SceneObject*) {
    QuitApplication();
}
