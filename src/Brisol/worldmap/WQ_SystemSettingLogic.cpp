/*
 * Runs the settings window: sound, music and controls, the account, and the deletion of that
 * account. The table kSettings ties each pair of toggles to a getter and a setter, so InitData,
 * Refresh and OnSwitch treat all settings alike. The current values stay with their owners, and
 * Refresh reads them back from there. Deletion passes through two questions, a typed key and the
 * server's answer before the device forgets the account.
 */
#include "Brisol/worldmap/WQ_SystemSettingLogic.h"

#include "Brisol/config/Config.h"
#include "Brisol/login/GameFrame.h"
#include "Brisol/login/LoginLogic.h"
#include "Brisol/messages/AccountMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/InputMessageBoxLogic.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/JoyStickLogic.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Application.h"
#include "platform/Device.h"
#include "platform/draw/Window.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_SwitchAccount{1573}, kText_GuestSwitches{1614};

using UI = WQ_SystemSettingUI;

SoundManager& Sounds() {
    return *SoundManager::GetInstance();
}
std::string ClientText(eString_client_EnumType text) {
    return CString_clientTable::GetString(text);
}

/// Two toggles stand for one setting: the first for true, the second for false.
struct Setting {
    // For sound and music the value means closed, so this is the toggle that silences them; for
    // the controls it is the joystick.
    Toggle* (UI::*on)() const;
    Toggle* (UI::*off)() const;
    bool (*get)();
    void (*set)(bool);
    const char* key;  // in the login settings; none for what is kept at once
};
constexpr Setting kSettings[] = {
    {&UI::GetToggle_CloseSoundObject, &UI::GetToggle_OpenSoundObject,
     [] { return Sounds().IsCloseSoundEffect(); }, [](bool on) { Sounds().SetCloseSoundEffect(on); },
     "CloseSoundEffect"},
    {&UI::GetToggle_CloseMusicObject, &UI::GetToggle_OpenMusicObject,
     [] { return Sounds().IsCloseBgMusic(); }, [](bool on) { Sounds().SetCloseBgMusic(on); }, "CloseBgMusic"},
    {&UI::GetToggle_OperateJoystickObject, &UI::GetToggle_OperateTouchObject, &JoyStickLogic::UseJoyStick,
     &JoyStickLogic::SetUseJoy, nullptr},
};

}  // namespace

void WQ_SystemSettingLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_SystemSettingLogic::OnClose);
    BindClick(GetUI()->GetButton_CopyIDObject(), &WQ_SystemSettingLogic::OnCopyID);
    BindClick(GetUI()->GetButton_ExchangePanelObject(), &WQ_SystemSettingLogic::OnExchange);
    BindClick(GetUI()->GetButton_DelAccountObject(), &WQ_SystemSettingLogic::OnDelAccount);
    BindClick(GetUI()->GetLabel_UrlObject(), &WQ_SystemSettingLogic::OnUrl);
    // Both toggles of a pair get the same handler, which tells them apart by their owner.
    for (const Setting& setting : kSettings)
        for (const auto toggle : {setting.on, setting.off})
            BindClick((GetUI()->*toggle)(), &WQ_SystemSettingLogic::OnSwitch);
    BindClick(GetUI()->GetButton_BindAccountObject(), &WQ_SystemSettingLogic::OnBindAccount);
    BindClick(GetUI()->GetButton_SwitchAccountObject(), &WQ_SystemSettingLogic::OnSwitchAccount);
    OnAnswer<&WQ_SystemSettingLogic::OnAckDeleteAccount>(this);
}

void WQ_SystemSettingLogic::Refresh() {
    const bool inWorld = GameMain::m_GameMainPlayer != nullptr;
    // The account name is shown only when there is a player. Otherwise the label is empty, and
    // OnCopyID then has nothing to copy.
    const std::string account = inWorld ? GameFrame::GetInstance()->GetUseName() : std::string();
    SetText(GetUI()->GetLabel_DeviceIDObject(), account);
    ShowWidget(GetUI()->GetButton_BindAccountObject(), LoginLogic::IsGuest(account));
    SetText(GetUI()->GetLabel_VersionObject(), ApplicationVersion());
    SetText(GetUI()->GetLabel_UrlObject(), ClientText(eEnumType_SystemSettingUrl));
    for (const Setting& setting : kSettings) {
        // Both toggles are set from the one value, so they always end up opposite to each other.
        const bool on = setting.get();
        if (Toggle* toggle = (GetUI()->*setting.on)()) toggle->SetValue(on);
        if (Toggle* toggle = (GetUI()->*setting.off)()) toggle->SetValue(!on);
    }
}

// What counts is which toggle was clicked, not its state. A click on Toggle_OpenMusic is found
// with on false and calls SetCloseBgMusic(false). Clicking the one already chosen sets the same
// value again.
void WQ_SystemSettingLogic::OnSwitch(SceneObject* toggle) {
    for (const Setting& setting : kSettings)
        for (const bool on : {true, false}) {
            const Toggle* own = (GetUI()->*(on ? setting.on : setting.off))();
            if (own && own->Owner() == toggle) setting.set(on);
        }
    // All settings with a key are written, not just the changed one, with values read back through
    // their getters. The joystick has no key and is left out.
    for (const Setting& setting : kSettings)
        if (setting.key) Config::GetInstance()->SetValue(setting.key, setting.get() ? "True" : "False");
    Config::GetInstance()->SaveConfig();
    // Brings the other toggle of the pair into line with the new value.
    Refresh();
}

void WQ_SystemSettingLogic::OnClose(SceneObject*) {
    SetVisible(false);
}

void WQ_SystemSettingLogic::OnCopyID(SceneObject*) {
    const Label* account = GetUI()->GetLabel_DeviceIDObject();
    // Without a label or a name nothing is copied, and no message claims that it was.
    if (!account || account->Text().empty()) return;
    LogicCommon::SetTextToClipBoard(account->Text());
    MessageBoxLogic::ShowAlarm(ClientText(eEnumType_CopySucceed));
}

void WQ_SystemSettingLogic::OnExchange(SceneObject*) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_CDKeyGift, true);
}

void WQ_SystemSettingLogic::OnUrl(SceneObject*) {
    const Label* label = GetUI()->GetLabel_UrlObject();
    // The address is taken out of the label's text, so what opens is what the label holds. If none
    // is found, the click does nothing.
    const std::string url = label ? UICommon::AnalyzeURLFromUILabel(label->Text()) : std::string();
    if (!url.empty()) OpenWebLink(url);
}

void WQ_SystemSettingLogic::OnBindAccount(SceneObject*) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_BindAccount, true);
}

/// Another account begins at the login window. This device then forgets that of a guest.
void WQ_SystemSettingLogic::OnSwitchAccount(SceneObject*) {
    // Being a guest changes only the question; a yes leaves the game in both cases.
    const bool isGuest = LoginLogic::IsGuest(GameFrame::GetInstance()->GetUseName());
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(isGuest ? kText_GuestSwitches : kText_SwitchAccount),
        [](bool yes) {
            if (yes) GameMain::GetInstance()->ExitGame();
        },
        eShowYesOrNoType::eTypeYesNo);
}

// The first of two questions, and the one that takes the typed text. A no at either ends the
// matter with nothing sent.
void WQ_SystemSettingLogic::OnDelAccount(SceneObject*) {
    InputMessageBoxLogic::GetInstance()->Show(
        ClientText(eEnumType_WarmAlarm), ClientText(eEnumType_DeleteAccount_Tips_1),
        eShowYesOrNoType::eTypeYesNo, {this, &WQ_SystemSettingLogic::OnDeleteTyped});
}
void WQ_SystemSettingLogic::OnDeleteTyped(bool bPress) {
    if (!bPress) return;
    // Kept in a member because it is compared only after the second box has been answered.
    m_typed = InputMessageBoxLogic::GetInstance()->InputValue();
    MessageBoxLogic::ShowAlarm(eEnumType_DeleteAccount_Tips_2,
                               {this, &WQ_SystemSettingLogic::OnDeleteConfirmed},
                               eShowYesOrNoType::eTypeYesNo);
}
void WQ_SystemSettingLogic::OnDeleteConfirmed(bool bPress) {
    if (!bPress) return;
    // Without the text an empty input would do.
    const std::string key = ClientText(eEnumType_DeleteAccount_ConfirmKey);
    // The text must match the key exactly. A mismatch gives a tip and ends the attempt, so the
    // player has to start again from the button.
    if (key.empty() || m_typed != key)
        return MessageTipsLogic::Tip(ClientText(eEnumType_DeleteAccount_Tips_Err_ConfirmKey));
    // Nothing is forgotten on the device yet; that waits for OnAckDeleteAccount.
    Send(Msg_C_S_Req_Delete_Account{.szConfirmDelKey = m_typed});
}
void WQ_SystemSettingLogic::OnAckDeleteAccount(const MsgHeader&, const Msg_S_C_Ack_Delete_Account& message) {
    // Any code other than 0 is a refusal: it shows the same tip as a wrong key and leaves the
    // stored account alone.
    if (message.byCode != 0)
        return MessageTipsLogic::Tip(ClientText(eEnumType_DeleteAccount_Tips_Err_ConfirmKey));
    // Comes before the message, so the account is already forgotten while the box is still open.
    // The box's answer is ignored: either one quits the application.
    LoginLogic::GetInstance()->ForgetAccount();
    MessageBoxLogic::ShowAlarm(eEnumType_DeleteAccount_Tips_Success, [](bool) { QuitApplication(); });
}
