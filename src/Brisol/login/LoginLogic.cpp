/*
 * Runs the login window from its first display to the call of LoginSession. The first display
 * applies the saved switches, picks a server and decides whether to log in without a click; later
 * ones only refresh the window. An account passes through the input fields, which StartLogin
 * reads, and through the login settings, which RememberAccount writes; the preferences hold a
 * second copy that RememberedAccount falls back on. Questions to the player are chained by
 * callbacks: new version first, then the login, then the agreement or the daily tip.
 */
#include "Brisol/login/LoginLogic.h"

#include "Brisol/config/Config.h"
#include "Brisol/config/ServerListXML.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/login/LoginNet.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/login/RandomString.h"
#include "Brisol/login/UserAgreementBoxLogic.h"
#include "Brisol/login/UserAgreementContentLogic.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameData.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/HelpTipsLogic.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/Skin.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/HashHelper.h"
#include "Utilites/UnManagedHelper.h"
#include "platform/Device.h"
#include "platform/Format.h"
#include "platform/Numbers.h"
#include "platform/io/KeyStore.h"
#include "platform/io/Preferences.h"

using enum eString_client_EnumType;
using Agreement = eUserAgreement_String_EnumType;

namespace {

// Its text gets the account's name and password, in this order, so that the player can write them
// down.
constexpr eString_client_EnumType kText_NotKept{1554};

constexpr int kLongestName = 32, kLongestPassword = 20;  // bytes
constexpr std::string_view kServerName = "ServerName", kServerId = "ServerID", kAccountName = "AccountName",
                           kAccountPassword = "AccountPassWord";
constexpr std::string_view kGuest = "zq";  // and eight digits
// The length of the whole name, 2 + 8, as IsGuest compares it.
constexpr std::size_t kGuestName = 10;
constexpr std::string_view kAgreed = "AgreeUserAgreement", kFirstInstall = "FirstInstall",
                           kMinorTipDay = "weichengniantishi";

// A missing setting and an empty one are the same to the callers.
std::string Remembered(std::string_view key) {
    return Config::GetInstance()->GetValue(key).value_or("");
}

/// Of the login settings and their second copy the one that one can log in with, or else what they know of
/// it. Without a name nobody has logged in yet.
SAccountInfo RememberedAccount() {
    const SAccountInfo account{Remembered(kAccountName), Remembered(kAccountPassword)};
    const std::string password = Preferences::Get().GetText(kAccountPassword);
    // A password stored without protection is taken as it stands. A protected one that can't be
    // revealed becomes empty, so that the copy doesn't count as whole and its scrambled text never
    // gets into the field.
    const std::string unreadable = IsProtected(password) ? "" : password;
    const SAccountInfo copy{Preferences::Get().GetText(kAccountName),
                            RevealSecret(password).value_or(unreadable)};
    const bool isWhole = !account.szID.empty() && !account.szPwd.empty();
    // Of one account the copy has the password that has led into the world; the other may be mistyped.
    if (!copy.szID.empty() && !copy.szPwd.empty() && (!isWhole || account.szID == copy.szID)) return copy;
    // A name may come back without a password. FillAccount then shows the name and leaves the
    // password to the player, since only a missing name makes it invent an account.
    return {account.szID.empty() ? copy.szID : account.szID, account.szPwd};
}

bool HasAgreed() {
    return Preferences::Get().GetInt(kAgreed) == 1;
}

/// 20260310 for the tenth of March.
int Today() {
    const auto today = UnManagedHelper::Today();
    return static_cast<int>(today.year()) * 10000 +
           static_cast<int>(static_cast<unsigned>(today.month()) * 100 + static_cast<unsigned>(today.day()));
}

/// The player's own switches, which other parts of the client ask for.
void ApplySwitches() {
    const std::pair<std::string_view, bool*> switches[] = {
        {"SellEquipQuality1", &GlobleConfig::SellEquipQuality1},
        {"SellEquipQuality2", &GlobleConfig::SellEquipQuality2},
        {"SellEquipQuality3", &GlobleConfig::SellEquipQuality3},
        {"SellEquipQuality4", &GlobleConfig::SellEquipQuality4},
        {"CloseChat", &GlobleConfig::CloseChat},
    };
    // A setting that is missing or can't be parsed leaves the switch at the value it had.
    for (const auto& [key, value] : switches) *value = ParseBool(Remembered(key)).value_or(*value);
    SoundManager& sounds = *SoundManager::GetInstance();
    if (sounds.IsCloseMusic()) return;  // everything was switched off at once, over these two
    if (const auto closed = ParseBool(Remembered("CloseBgMusic"))) sounds.SetCloseBgMusic(*closed);
    if (const auto closed = ParseBool(Remembered("CloseSoundEffect"))) sounds.SetCloseSoundEffect(*closed);
}

std::string ServerCaption(const ServerInfo& server) {
    return FormatText(CString_clientTable::GetString(eEnumType_SelServerInfo), server.nServerID,
                      server.strServerName);
}

void UpdateServerNode(const SelectServerListItemCtrl& row, const ServerInfo& server) {
    SetText(row.GetLabel_ItemInfoObject(), ServerCaption(server));
    // Set both ways, because the row of the last server is used again for each server chosen.
    if (Sprite* mark = row.GetSprite_tuijianObject()) mark->Owner()->SetActive(server.IsNew);
}

}  // namespace

void LoginLogic::InitData() {
    LoginUI& ui = *GetUI();
    BindClick(ui.Getbtn_login_okObject(), &LoginLogic::btn_login_okOnButtonClick);
    BindClick(ui.Getbtn_login_RegisterObject(), &LoginLogic::btn_login_RegisterOnButtonClick);
    BindClick(ui.GetButton_LoginSelectServerObject(), &LoginLogic::Button_LoginSelectServerOnButtonClick);
    BindClick(ui.GetButton_CloseSelectObject(), &LoginLogic::Button_CloseSelectOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    // The row shows the server already chosen, so a click on it just leads back to the login, like
    // the close button.
    BindClick(ui.GetLastServerInfoObject(), &LoginLogic::Button_CloseSelectOnButtonClick);
    BindClick(ui.Getcheckbox_passwordObject(), &LoginLogic::checkbox_passwordOnCheckBoxChecked);
    BindClick(ui.GetButton_Toggle_AgreeObject(), &LoginLogic::Button_Toggle_Agree);
    BindClick(ui.GetButton_Label_Agr1Object(), &LoginLogic::Button_Label_Agr1);
    BindClick(ui.GetButton_Label_Agr2Object(), &LoginLogic::Button_Label_Agr2);
    BindClick(ui.Getbtn_minortipsObject(), &LoginLogic::Button_minortipsOnButtonClick);
    SetLinkText(
        ui.GetButton_Label_Agr1Object(),
        CUserAgreement_StringTable::GetString(Agreement::eEnumType_UserAgreement_Title_Arg1_Hyperlink));
    SetLinkText(
        ui.GetButton_Label_Agr2Object(),
        CUserAgreement_StringTable::GetString(Agreement::eEnumType_UserAgreement_Title_Arg2_Hyperlink));
    LimitAccountInputs(ui.GetusenameObject(), ui.GetpasswordObject());
    // Captures no pointer to the window but looks for it when called, so that a change of skin
    // without a login window does nothing.
    Skin::OnChangeSkinPos("Login", [](bool bOn) {
        if (LoginLogic* login = GetInstance()) login->ChangeSkinPos(bOn);
    });
}

// The place to go back to is read from the button when the skin goes on. Calls must therefore
// alternate, beginning with true: a second true in a row would save kPlace as the old place.
void LoginLogic::ChangeSkinPos(bool bOn) {
    constexpr Vec3 kPlace{0, -247, 0};
    Button* ok = GetUI() ? GetUI()->Getbtn_login_okObject() : nullptr;
    if (!ok) return;
    if (bOn) m_okPlace = ok->Owner()->Position();
    ok->Owner()->SetPosition(bOn ? kPlace : m_okPlace);
}

void LoginLogic::LimitAccountInputs(Input* name, Input* password) {
    if (name) name->limit = kLongestName;
    if (!password) return;
    password->limit = kLongestPassword;
    password->password = true;
    // The flag is a plain field, so the label has to be redrawn by hand after it changes.
    password->RefreshLabel();
}

void LoginLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow || !GetUI()) return;
    // Without a server there is nothing to log in to: the window hides again and hands over,
    // before any of the login's own set-up runs.
    if (GlobleConfig::LocalVersion) {
        Logic::SetVisible(false);
        return OnLocalVersion();
    }
    GameData::GetInstance()->OpenLoginLightMap();
    LogicCommon::PlayFrontBgSound(true, eSound_Type::eRC_SoundNone);
    const LoginUI& ui = *GetUI();
    if (SceneObject* input = ui.GetinputObject()) input->SetActive(SystemCommon::Instance()->m_bLoginUseAcc);
    SetText(ui.GetLabel_VersionObject(), ApplicationVersion());
    if (Toggle* agree = ui.GetButton_Toggle_AgreeObject()) agree->SetValue(HasAgreed());
    const bool isFirst = !std::exchange(m_bIsInited, true);
    // Must come before FillAccount. FirstDisplay judges whether an account was remembered, and
    // FillAccount would already have stored a made-up one. It also ticks the box that
    // RememberAccount reads when FillAccount saves.
    m_bLogsIn = isFirst && FirstDisplay();
    FillAccount();
    if (const ServerInfo* server = ChosenServer()) LoginSession::GetInstance()->AskServerInfo(*server);
    // With a new version waiting, the login and the notices are put off until NewVersionRead has
    // the answer.
    if (!OnNewVersion) return GoOn();
    MessageBoxLogic::ShowAlarm(eEnumType_GengXin, {this, &LoginLogic::NewVersionRead},
                               eShowYesOrNoType::eTypeYesNo);
}

void LoginLogic::NewVersionRead(bool bYes) {
    // The delegate is emptied before it is called, so the question is put once for each time it is
    // set. Either answer goes on to the login.
    std::exchange(OnNewVersion, {})(bYes);
    GoOn();
}

void LoginLogic::GoOn() {
    // The flag is used up here, so one decision of FirstDisplay starts one login at most.
    if (std::exchange(m_bLogsIn, false)) StartLogin();
    ShowNotices();
}

/// Whether to log in at once.
bool LoginLogic::FirstDisplay() {
    ApplySwitches();
    InitServerList();
    const ServerListXML& servers = *ServerListXML::Instance();
    // Read before ChooseServer, which overwrites the remembered name and id. Afterwards a newly
    // picked server would look like one the player had used.
    const std::int32_t remembered = RememberedServer();
    ChooseServer(remembered >= 0 ? remembered : servers.GetNewServer());
    // Where the window doesn't use accounts, the device stands in for one and nothing has to be
    // remembered.
    const bool hasAccount = !SystemCommon::Instance()->m_bLoginUseAcc || !RememberedAccount().szPwd.empty();
    SetCurShowLoginUI(EShowLoginUI::eShow_Login);
    if (Toggle* remember = GetUI()->Getcheckbox_usenameObject()) remember->SetValue(true);
    // A start without a click needs all three: a server known from before, an account, and the
    // agreement. A first start on the newest server therefore waits for the player.
    return remembered >= 0 && hasAccount && HasAgreed();
}

void LoginLogic::UpdateUI(const FrameTime&) {
    Button* ok = IsShow() && GetUI() ? GetUI()->Getbtn_login_okObject() : nullptr;
    // Asked in every frame, so the button comes back by itself as soon as the session is no longer
    // busy.
    if (ok) ok->SetEnabled(!LoginSession::GetInstance()->IsBusy());
}

void LoginLogic::ShowNotices() {
    if (LoginNet::Instance()->IsUpdate()) return;
    // A missing value counts as 1, a first installation. The agreement goes first and
    // FirstInstallAccepted calls the tip after it, so the two boxes don't open together.
    if (Preferences::Get().GetInt(kFirstInstall, 1) == 1)
        UserAgreementBoxLogic::GetInstance()->Show({this, &LoginLogic::FirstInstallAccepted});
    else
        ShowMinorTip();
}

// Later changes of the tick box touch only kAgreed. Taking the tick away blocks the login button
// but doesn't bring this box back.
void LoginLogic::FirstInstallAccepted() {
    Preferences::Get().SetInt(kFirstInstall, 0);
    Preferences::Get().SetInt(kAgreed, 1);
    if (Toggle* agree = GetUI()->GetButton_Toggle_AgreeObject()) agree->SetValue(true);
    ShowMinorTip();
}

void LoginLogic::ShowMinorTip() {
    // Compares for equality, so any other day shows the tip, even an earlier one after the clock
    // was set back.
    if (Preferences::Get().GetInt(kMinorTipDay) != Today())
        MessageBoxLogic::ShowAlarm(eEnumType_WQ_WeiChengNianTiShi, {this, &LoginLogic::MinorTipRead});
}

void LoginLogic::MinorTipRead(bool) {
    // The day is stored when the tip is closed, not when it opens. Quitting with the tip open
    // shows it again the same day; opened on 20260310 and closed after midnight, it counts for
    // 20260311.
    Preferences::Get().SetInt(kMinorTipDay, Today());
}

// The servers

void LoginLogic::InitServerList() {
    const ServerListXML& servers = *ServerListXML::Instance();
    const auto count = static_cast<std::size_t>(servers.GetNodeCount());
    // Row i shows node i of the server list. OnListSpriteClick depends on this, as it takes the
    // row's place among its siblings for the server's index.
    FillList<SelectServerListItemCtrl>(
        GetUI()->GetGrid_ServerListObject(), GetUI()->GetSelectServerListItemObject(), count,
        [this](SelectServerListItemCtrl& row) { BindClick(&row, &LoginLogic::OnListSpriteClick); },
        [&servers](SelectServerListItemCtrl& row, std::size_t i) {
            UpdateServerNode(row, *servers.GetNode(static_cast<std::int32_t>(i)));
        });
    // With one server or none there is nothing to choose.
    if (Button* choose = GetUI()->GetButton_LoginSelectServerObject()) choose->Owner()->SetActive(count > 1);
}

// Null when m_nServer names no server, as with the initial -1; callers have to test for it.
const ServerInfo* LoginLogic::ChosenServer() const {
    return ServerListXML::Instance()->GetNode(m_nServer);
}

/// Several servers may have one name: the one that the player was on goes first, then the one that is meant
/// for this version.
std::int32_t LoginLogic::RememberedServer() {
    const ServerListXML& servers = *ServerListXML::Instance();
    const std::string name = Remembered(kServerName), id = Remembered(kServerId);
    // With the name "A" and the id 3 remembered, a list of A/1 and A/3 gives index 1. If no entry
    // has both, the second loop goes by the name alone.
    for (std::int32_t i = 0; i < servers.GetNodeCount(); ++i)
        if (servers.GetNode(i)->strServerName == name && NumberText(servers.GetNode(i)->nServerID) == id)
            return i;
    // The lookup by name gives a node, not its place, so the loop searches for the same pointer.
    for (std::int32_t i = 0; i < servers.GetNodeCount(); ++i)
        if (servers.GetNode(i) == servers.GetNode(name)) return i;
    // Makes FirstDisplay take the new server instead and wait for a click.
    return -1;
}

// An index without a server clears the remembered name and id and hides the last server's row.
// SaveConfig isn't called here but in RememberAccount, when an account is put to use.
void LoginLogic::ChooseServer(std::int32_t nIndex) {
    m_nServer = nIndex;
    const ServerInfo* server = ChosenServer();
    Config::GetInstance()->SetValue(kServerName, server ? server->strServerName : "");
    Config::GetInstance()->SetValue(kServerId, server ? NumberText(server->nServerID) : "");
    SetText(GetUI()->GetLabel_BtnNameObject(), server ? ServerCaption(*server) : "");
    Button* last = GetUI()->GetLastServerInfoObject();
    if (!last) return;
    last->Owner()->SetActive(server != nullptr);
    // The button of the last server may lack the row component that UpdateServerNode fills, so it
    // is added when needed.
    if (server) UpdateServerNode(*last->Owner()->GetOrAdd<SelectServerListItemCtrl>(), *server);
}

// Finds the index by the row's position, which holds while the list has just the rows of
// InitServerList in their order.
void LoginLogic::OnListSpriteClick(SceneObject* row) {
    const SceneObject& list = *row->Parent();
    for (std::size_t i = 0; i < list.ChildCount(); ++i)
        if (list.Child(i) == row) ChooseServer(static_cast<std::int32_t>(i));
    SetCurShowLoginUI(EShowLoginUI::eShow_Login);
}

// The account

void LoginLogic::SetCurShowLoginUI(EShowLoginUI eShow) {
    // The two panels are switched together, so one of them shows and the other doesn't.
    if (!GetUI()) return;
    const LoginUI& ui = *GetUI();
    const bool isLogin = eShow == EShowLoginUI::eShow_Login;
    if (SceneObject* panel = ui.Getpanel_loginObject()) panel->SetActive(isLogin);
    if (SceneObject* panel = ui.Getpanel_selectserverObject()) panel->SetActive(!isLogin);
}

// The fields have the account that the next login uses; the settings keep it for the next start.

/// As the player left it, or else the remembered account, or a new one for who has none.
void LoginLogic::FillAccount() {
    Input *name = GetUI()->GetusenameObject(), *password = GetUI()->GetpasswordObject();
    if (!name || !password) return;
    // The name alone decides. If one is in the field, the typed account stays, even when its
    // password is still empty.
    const bool isEmpty = name->Value().empty();
    const SAccountInfo known = isEmpty ? RememberedAccount() : SAccountInfo{};
    const bool isNew = isEmpty && known.szID.empty();
    using enum RandomString::Characters;
    // UseAccount also saves the new account, so the next start finds the same one and doesn't make
    // another.
    if (isNew)
        UseAccount({RandomString::GetRandomString(kGuestName, Digits, std::string(kGuest)),
                    RandomString::GetRandomString(5, Digits | LowerCase | UpperCase)});
    else if (isEmpty)
        UseAccount(known);
    // Who gets a new password must be able to read it.
    if (Toggle* show = GetUI()->Getcheckbox_passwordObject()) show->SetValue(isNew);
    // Set here as well as through the check box, which may be missing. An account that isn't new
    // has its password hidden again at every display.
    password->password = !isNew;
    password->RefreshLabel();
}

// Goes by the form only: "zq12345678" is a guest and "zq1234567a" isn't. A player who types such a
// name himself counts as a guest too.
bool LoginLogic::IsGuest(std::string_view name) {
    return name.size() == kGuestName && name.starts_with(kGuest) &&
           name.find_first_not_of("0123456789", kGuest.size()) == std::string_view::npos;
}

// Works without a loaded window as well: the fields are then skipped and the settings still get
// the account.
void LoginLogic::UseAccount(const SAccountInfo& account) {
    Input* name = GetUI() ? GetUI()->GetusenameObject() : nullptr;
    Input* password = GetUI() ? GetUI()->GetpasswordObject() : nullptr;
    if (name) name->SetValue(account.szID);
    if (password) password->SetValue(account.szPwd);
    RememberAccount(account);
}

void LoginLogic::ForgetAccount() {
    // Compared before UseAccount clears the settings, since afterwards the two names could no
    // longer match.
    const bool isCopied = Preferences::Get().GetText(kAccountName) == Remembered(kAccountName);
    UseAccount({});
    // The settings are empty now, so this empties the copy too. Otherwise RememberedAccount would
    // bring the ended account back. A copy of some other account is left alone.
    if (isCopied) KeepSecondCopy();
    if (IsShow()) FillAccount();
}

bool LoginLogic::RememberAccount(const SAccountInfo& account) {
    const Toggle* remember = GetUI() ? GetUI()->Getcheckbox_usenameObject() : nullptr;
    // Without the check box the account is kept.
    const bool isWanted = !remember || remember->Value();
    // If the player doesn't want it kept, empty values are written, which also wipes an account
    // saved earlier.
    const SAccountInfo kept = isWanted ? account : SAccountInfo{};
    Config& config = *Config::GetInstance();
    config.SetValue(kAccountName, kept.szID);
    config.SetValue(kAccountPassword, kept.szPwd);
    // SaveConfig stands first so that it runs in both cases. A failure matters only if there was
    // something to keep.
    return config.SaveConfig() || !isWanted;
}

void LoginLogic::KeepSecondCopy() {
    const std::string password = Remembered(kAccountPassword);
    Preferences& preferences = Preferences::Get();
    preferences.SetText(kAccountName, Remembered(kAccountName));
    const std::string before = preferences.GetText(kAccountPassword);
    // The stored text is protected, so it is revealed for the comparison and rewritten only if the
    // password differs. One that can't be revealed counts as empty, and so is replaced once there
    // is a password.
    if (RevealSecret(before).value_or("") != password)
        preferences.SetText(kAccountPassword, password.empty() ? "" : ProtectSecret(password));
}

void LoginLogic::SetAccountInfo(const std::string& strName, const std::string& strPwd) {
    // Has to come first, because StartLogin takes the account from the fields.
    UseAccount({strName, strPwd});
    StartLogin();
}

void LoginLogic::StartLogin() {
    const ServerInfo* server = ChosenServer();
    // Checked before the account is read or saved, so a missing server changes nothing.
    if (!server || server->strServerIP.empty()) return MessageBoxLogic::ShowAlarm(eEnumType_IPIsNull);
    SAccountInfo account;
    if (SystemCommon::Instance()->m_bLoginUseAcc) {
        const Input *name = GetUI()->GetusenameObject(), *password = GetUI()->GetpasswordObject();
        // If a field is missing, the account stays empty and the prompt below stops the login.
        if (name && password) account = {name->Value(), password->Value()};
        if (account.szID.empty() || account.szPwd.empty())
            return MessageBoxLogic::GetInstance()->Show(
                CString_clientTable::GetString(eEnumType_Prompt),
                CString_clientTable::GetString(eEnumType_EnterUsePass));
        // Counted in bytes: a Chinese character takes three in UTF-8, so a name of ten fits with
        // 30 and one of eleven is refused with 33.
        if (account.szID.size() > kLongestName || account.szPwd.size() > kLongestPassword)
            return MessageBoxLogic::ShowAlarm(eEnumType_UsePassError_1);
        // Nobody knows a made-up password by heart.
        if (!RememberAccount(account) && !std::exchange(m_bIsWarned, true))
            return MessageBoxLogic::ShowAlarm(UICommon::GetString(kText_NotKept, account.szID, account.szPwd),
                                              {this, &LoginLogic::UnsavedAccountRead});
    } else {
        // This way leaves the remembered account alone: the fields are neither read nor saved.
        account = {HashHelper::GetMD5(DeviceId()), Remembered("DeviceLoginPassword")};
    }
    LoginSession::GetInstance()->Login(*server, account.szID, account.szPwd);
}

// The second attempt isn't stopped again, because m_bIsWarned was set before the box opened. It
// logs in even if saving fails once more, and the warning doesn't return until the next start.
void LoginLogic::UnsavedAccountRead(bool) {
    StartLogin();
}

// What the player touches

void LoginLogic::btn_login_okOnButtonClick(SceneObject*) {
    // Reads the stored answer, not the tick box; Button_Toggle_Agree keeps the two alike. The
    // automatic login made the same test in FirstDisplay.
    if (!HasAgreed())
        return MessageBoxLogic::ShowAlarm(
            CUserAgreement_StringTable::GetString(Agreement::eEnumType_UserAgreement_NeedReadAndAgree));
    if (LoginNet::Instance()->IsUpdate()) return LoginNet::Instance()->MustUpdate();
    StartLogin();
}

void LoginLogic::btn_login_RegisterOnButtonClick(SceneObject*) {
    if (LoginNet::Instance()->IsUpdate()) return LoginNet::Instance()->MustUpdate();
    GameLogicManager::GetInstance()->SetUIVisable(eUI_LoginRegister, true);
}

void LoginLogic::checkbox_passwordOnCheckBoxChecked(SceneObject*) {
    Input* password = GetUI()->GetpasswordObject();
    if (!password) return;
    // A tick means readable, hence the negation. The box needs no null test, as its own click
    // leads here.
    password->password = !GetUI()->Getcheckbox_passwordObject()->Value();
    password->RefreshLabel();
}

// Stored at once, so that the login button and the automatic login of the next start both go by
// it.
void LoginLogic::Button_Toggle_Agree(SceneObject*) {
    Preferences::Get().SetInt(kAgreed, GetUI()->GetButton_Toggle_AgreeObject()->Value() ? 1 : 0);
}

void LoginLogic::Button_Label_Agr1(SceneObject* link) {
    UserAgreementContentLogic::OpenLink(link, Agreement::eEnumType_UserAgreement_Title_Arg1,
                                        Agreement::eEnumType_UserAgreement_Content_1);
}

void LoginLogic::Button_Label_Agr2(SceneObject* link) {
    UserAgreementContentLogic::OpenLink(link, Agreement::eEnumType_UserAgreement_Title_Arg2,
                                        Agreement::eEnumType_UserAgreement_Content_2);
}

// Opens the tips on request at any time and leaves the day stored by MinorTipRead as it is.
void LoginLogic::Button_minortipsOnButtonClick(SceneObject*) {
    HelpTipsLogic::GetInstance()->ShowOrHide(true, eEnumType_Login_MinorTips);
}
