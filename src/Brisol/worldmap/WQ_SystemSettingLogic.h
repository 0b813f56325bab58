#pragma once
#include <string>

#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_SystemSettingUI.h"

struct MsgHeader;
struct Msg_S_C_Ack_Delete_Account;

/// Sounds, the way of steering, the account and its end. A switch works at once, and at the next start.
class WQ_SystemSettingLogic : public LogicOf<WQ_SystemSettingLogic, WQ_SystemSettingUI> {
public:
    void Refresh() override;

protected:
    void InitData() override;

private:
    void OnClose(SceneObject* button);
    void OnCopyID(SceneObject* button);
    void OnExchange(SceneObject* button);
    void OnUrl(SceneObject* label);
    void OnSwitch(SceneObject* toggle);
    void OnBindAccount(SceneObject* button);
    void OnSwitchAccount(SceneObject* button);
    void OnDelAccount(SceneObject* button);
    void OnDeleteTyped(bool bPress);
    void OnDeleteConfirmed(bool bPress);
    void OnAckDeleteAccount(const MsgHeader& header, const Msg_S_C_Ack_Delete_Account& message);

    std::string m_typed;  // what the player has written to confirm
};
