/*
 * Registers the handlers of the login area and deals with two kinds of server message itself. An
 * update message is stored, interrupts a login under way and shows a notice, whose buttons lead to
 * JumpDownCallBack(). A control text is looked up by its index in m_controls, which OnControl()
 * fills; an index without an entry goes to the module configuration instead.
 */
#include "Brisol/login/LoginNet.h"

#include "Brisol/config/TovuModuleCfgMgr.h"
#include "Brisol/login/BindAccountLogic.h"
#include "Brisol/login/ControlSwitch.h"
#include "Brisol/login/CreateLogic.h"
#include "Brisol/login/LoginLogic.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/login/SelectNet.h"
#include "Brisol/login/WQ_IdentityCheckLogic.h"
#include "Brisol/messages/AccountMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/LoginMessages.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/draw/Window.h"

static constexpr int kPresentation = 1104;  // "0|1" switches to the second look, "0|0" back

// Created on the first call and not deleted, so the handlers bound to this object stay valid.
LoginNet* LoginNet::Instance() {
    static LoginNet* Inst = new LoginNet;
    return Inst;
}

void LoginNet::RegisterMessages() {
    LoginSession::GetInstance()->RegisterMessages();
    SelectNet::RegisterMessages();
    OnAnswer<&CreateLogic::OnCheckName>();
    WQ_IdentityCheckLogic::RegisterMessages();
    OnAnswer<&BindAccountLogic::OnAnswer>();
    OnAnswer<&LoginNet::MsgAckUpDate>(this);
    OnAnswer<&LoginNet::OnMsgAckControl_ModelEx>(this);
    OnControl(eControl_GroupNumber, {this, &LoginNet::TakeGroupNumber});
    OnControl(kPresentation, &LoginNet::TakePresentation);
    // Empty entries keep these indexes away from ModuleCfg().Analyze(), which takes whatever
    // m_controls doesn't list.
    for (const int unused : {1024, 1025, 1101, 1103, 1211}) OnControl(unused, {});
}

// A required update is shown each time it arrives, a recommended one only while
// LoginLogic::OnNewVersion is unset.
void LoginNet::MsgAckUpDate(const MsgHeader&, const Msg_S_C_Update& message) {
    m_bUpdate = message.m_bUpdate;
    m_strMustUpdateURL = message.szURL;
    m_strUpdateText = message.szText;
    const bool isAsked = static_cast<bool>(LoginLogic::OnNewVersion);  // about the same one
    if (!m_bUpdate && (!message.bRecomUpdate || isAsked)) return;
    // On the way into the game nobody could read it.
    m_bWaits = LoginSession::GetInstance()->IsBusy();
    // IsBusy() has to be read before this: Leave() sets the step to None, and the interrupted
    // login would be forgotten.
    if (m_bWaits) LoginSession::GetInstance()->Leave();
    MustUpdate();
}

void LoginNet::MustUpdate() {
    std::string text = CString_clientTable::GetString(eString_client_EnumType::eEnumType_GengXin);
    if (!m_strUpdateText.empty()) text += "\n" + m_strUpdateText;
    const auto buttons = m_bUpdate ? eShowYesOrNoType::eTypeConfirm : eShowYesOrNoType::eTypeYesNo;
    constexpr bool kStays = true;
    MessageBoxLogic::ShowAlarm(text, {this, &LoginNet::JumpDownCallBack}, buttons, kStays);
}

// Opening the link leaves m_bWaits as it is, so declining afterwards still resumes the login. The
// exchange clears it, so one interruption starts one login.
void LoginNet::JumpDownCallBack(bool bPress) {
    if (bPress) return static_cast<void>(OpenWebLink(m_strMustUpdateURL));
    MessageBoxLogic::GetInstance()->ClearEnable();
    if (std::exchange(m_bWaits, false)) LoginLogic::GetInstance()->StartLogin();
}

void LoginNet::TakeGroupNumber(const std::string& text) {
    GameLogicManager::GetInstance()->GroupNubmer = text;
}

// A text without a valid switch value changes nothing, and neither does one that repeats the
// present state.
void LoginNet::TakePresentation(const std::string& text) {
    const auto isOn = ControlSwitch(text);
    if (isOn && *isOn != LogicCommon::m_bQuarn) LogicCommon::SetQuarn(*isOn);
}

void LoginNet::OnMsgAckControl_ModelEx(const MsgHeader&, const Msg_S_C_Control_ModelEX& message) {
    const auto control = m_controls.find(message.m_nIndex);
    if (control != m_controls.end())
        control->second(message.m_strText);
    else
        GameLogicManager::GetInstance()->ModuleCfg().Analyze(message.m_strText);
}
