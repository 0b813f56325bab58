/*
 * Asks the server to give the current account a name and password chosen by the player, and takes
 * them over once it agrees. The button handler stores the input in m_bound, sends the request and
 * marks it as open. OnAnswer hands the result to Finish, which ends the wait, shows a tip and on
 * success updates the stored account. AskAgain repeats an open request from the same stored
 * values.
 */
#include "Brisol/login/BindAccountLogic.h"

#include "Brisol/login/GameFrame.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/login/SelectLogic.h"
#include "Brisol/messages/AccountMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Utilites/net/MsgMgrInstance.h"

using enum eString_client_EnumType;

void BindAccountLogic::InitData() {
    BindClick(GetUI()->Getbtn_BindAccountObject(), &BindAccountLogic::btn_BindAccountOnButtonClick);
    BindClick(GetUI()->Getbtn_ReturnObject(), &BindAccountLogic::btn_ReturnOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    // The fields get the same input limits as those of the login window.
    LoginLogic::LimitAccountInputs(GetUI()->GetusenameObject(), GetUI()->GetpasswordObject());
}

void BindAccountLogic::btn_BindAccountOnButtonClick(SceneObject*) {
    const Input *name = GetUI()->GetusenameObject(), *password = GetUI()->GetpasswordObject();
    if (!name || !password) return;
    if (name->Value().empty() || password->Value().empty())
        return MessageTipsLogic::Tip(CString_clientTable::GetString(eEnumType_EnterUsePass));
    // The input is copied because the player can edit the fields while the answer is on its way.
    // Finish and AskAgain must use what was really sent.
    m_bound = {name->Value(), password->Value()};
    m_isAsked = true;
    AskServer(GetUI()->Getbtn_BindAccountObject(), Request());
    LoginSession::GetInstance()->Asked();
}

// Carries the present name and account id beside the new ones. Built from m_bound, so a repeated
// request asks for the same name and password.
MsgBindAccountID BindAccountLogic::Request() const {
    return {.szBindUserName = m_bound.szID,
            .szBindPassword = m_bound.szPwd,
            .szUserName = GameFrame::GetInstance()->GetUseName(),
            .dwAccountID = LoginSession::GetInstance()->AccountID()};
}

void BindAccountLogic::AskAgain() {
    // Repeats only a request that is still open, and not while MsgMgrInstance holds one of this
    // type, so that it does not go out twice.
    if (m_isAsked && !MsgMgrInstance::GetInstance()->Holds(MsgBindAccountID::kMsg.type)) Send(Request());
}

void BindAccountLogic::OnAnswer(const MsgHeader&, const MsgAckBindAccountID& message) {
    GetInstance()->Finish(message.nRes);
}

void BindAccountLogic::Finish(std::int32_t nRes) {
    // The result code is the index, so the order is fixed by the protocol: 0 is success, 2 a name
    // already in use. Codes outside the table, such as -1 or 5, get the general failure text.
    static constexpr eString_client_EnumType kTips[] = {
        eEnumType_BindAccount_Succ, eEnumType_BindAccount_NoAccount, eEnumType_PlayerNameSame,
        eEnumType_BindAccount_ErrAccount, eEnumType_BindAccount_FailOperation};
    LoginSession::GetInstance()->Answered();
    // Cleared for failures too, so that a later AskAgain does not repeat a request that has been
    // answered.
    m_isAsked = false;
    const bool isKnown = nRes >= 0 && nRes < std::ssize(kTips);
    MessageTipsLogic::Tip(
        CString_clientTable::GetString(isKnown ? kTips[nRes] : eEnumType_BindAccount_FailOperation));
    if (nRes != 0) return;  // the player may choose another name
    // Only result 0 comes here. GameFrame and LoginLogic both take over the new account, then the
    // window closes and the selection screen drops its offer to bind.
    GameFrame::GetInstance()->SetAccount(m_bound.szID, m_bound.szPwd);
    LoginLogic::GetInstance()->UseAccount(m_bound);
    LoginLogic::KeepSecondCopy();
    SetVisible(false);
    SelectLogic::GetInstance()->HideBindAccount();
}
