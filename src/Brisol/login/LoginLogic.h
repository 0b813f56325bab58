#pragma once
#include <string>

#include "Brisol/login/LoginUI.h"
#include "Brisol/ui/Logic.h"

struct ServerInfo;

struct SAccountInfo {
    std::string szID;
    std::string szPwd;
};

/// The login window: the chosen server, the account, the agreement, and the list of servers.
class LoginLogic : public LogicOf<LoginLogic, LoginUI> {
public:
    enum class EShowLoginUI { eShow_SelServer, eShow_Login };

    /// Every display asks the chosen server for its notices. The first one takes up the remembered server and
    /// account, and logs in with them.
    void SetVisible(bool bShow) override;
    void UpdateUI(const FrameTime& time) override;

    /// Shows the login or the servers.
    void SetCurShowLoginUI(EShowLoginUI eShow);
    /// Logs in with the account of the fields.
    void StartLogin();
    /// Logs in with an account that was just made.
    void SetAccountInfo(const std::string& strName, const std::string& strPwd);
    /// There is no server to log in to: somebody has to bring the player into the world.
    static inline Delegate<void()> OnLocalVersion;
    /// There is a new version to install. The player is asked about it before the game logs in by itself, and
    /// this gets his answer.
    static inline Delegate<void(bool bYes)> OnNewVersion;
    /// The next login will use it, also after a restart unless the player doesn't want that.
    void UseAccount(const SAccountInfo& account);
    /// The account in use was ended: who starts again gets a new one.
    void ForgetAccount();
    /// The player has entered the world: the preferences get a copy of the remembered account, which helps
    /// when the login settings are lost.
    static void KeepSecondCopy();

    /// Whether the game has made up the name, for somebody who had none.
    static bool IsGuest(std::string_view name);

    /// Fields take no more than the login message holds.
    static void LimitAccountInputs(Input* name, Input* password);

protected:
    void InitData() override;

private:
    const ServerInfo* ChosenServer() const;
    void ChooseServer(std::int32_t nIndex);
    static std::int32_t RememberedServer();
    void InitServerList();
    bool FirstDisplay();
    void FillAccount();
    /// False when the player wants it kept and the disk doesn't take it.
    bool RememberAccount(const SAccountInfo& account);
    void NewVersionRead(bool bYes);
    void GoOn();
    void ShowNotices();
    void ShowMinorTip();
    /// Where things are in the second presentation.
    void ChangeSkinPos(bool bOn);
    void UnsavedAccountRead(bool);

    void btn_login_okOnButtonClick(SceneObject*);
    void btn_login_RegisterOnButtonClick(SceneObject*);
    void Button_LoginSelectServerOnButtonClick(SceneObject*) {
        SetCurShowLoginUI(EShowLoginUI::eShow_SelServer);
    }
    void Button_CloseSelectOnButtonClick(SceneObject*) { SetCurShowLoginUI(EShowLoginUI::eShow_Login); }
    void OnListSpriteClick(SceneObject* row);
    void checkbox_passwordOnCheckBoxChecked(SceneObject*);
    void Button_Toggle_Agree(SceneObject*);
    void Button_Label_Agr1(SceneObject* link);
    void Button_Label_Agr2(SceneObject* link);
    void Button_minortipsOnButtonClick(SceneObject*);
    void FirstInstallAccepted();
    void MinorTipRead(bool);

    Vec3 m_okPlace{0};
    bool m_bIsInited = false;
    bool m_bLogsIn = false;       // by itself
    bool m_bIsWarned = false;     // that the account isn't kept
    std::int32_t m_nServer = -1;  // its place in the list
};
