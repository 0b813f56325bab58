#pragma once
#include <map>
#include <string>

#include "platform/Delegate.h"

struct MsgHeader;
struct Msg_S_C_Update;
struct Msg_S_C_Control_ModelEX;

/// The control texts that features take themselves.
enum eControlText {
    eControl_Notice = 1100,
    eControl_GroupNumber = 1102,
    eControl_FateStones = 1312,
    eControl_Recharge = 1315,
    eControl_Arena = 1316,
    eControl_HeavenlyBook = 1317,
    eControl_ContactGroup = 1318,
};

/// What the login server says beside its answer to a login: a newer version is there, and texts that set
/// something in the client.
class LoginNet {
public:
    using Control = Delegate<void(const std::string& text)>;

    static LoginNet* Instance();
    /// Registers all that the login area receives, not only what comes here.
    void RegisterMessages();

    /// Who takes the text of an index, an eControlText. Those that nobody takes switch features, see
    /// TovuModuleCfgMgr.
    void OnControl(int nIndex, Control control) { m_controls[nIndex] = std::move(control); }

    /// Nobody can log in before the client is updated.
    bool IsUpdate() const { return m_bUpdate; }
    /// Shows the notice, which leads to the download. A player can only decline a recommended one.
    void MustUpdate();

private:
    void MsgAckUpDate(const MsgHeader& header, const Msg_S_C_Update& message);
    void OnMsgAckControl_ModelEx(const MsgHeader& header, const Msg_S_C_Control_ModelEX& message);
    void JumpDownCallBack(bool bPress);
    void TakeGroupNumber(const std::string& text);
    /// The server chooses how the client shows itself.
    static void TakePresentation(const std::string& text);

    std::map<int, Control> m_controls;
    bool m_bUpdate = false;
    bool m_bWaits = false;  // a login, until the notice is declined
    std::string m_strMustUpdateURL;
    std::string m_strUpdateText;
};
