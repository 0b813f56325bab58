#pragma once
#include <string>

#include "Brisol/login/WQ_IdentityCheckUI.h"
#include "Brisol/tables/eString_client_EnumType.h"
#include "Brisol/ui/Logic.h"

struct MsgHeader;
struct Msg_S_C_Tell_IDCard_Status;

/// Asks for the player's real name and identity number where the server wants them checked. Both leave the
/// window as soon as they have been looked at.
class WQ_IdentityCheckLogic : public LogicOf<WQ_IdentityCheckLogic, WQ_IdentityCheckUI> {
public:
    static void RegisterMessages();

    void SetVisible(bool bShow) override;
    void UpdateUI(const FrameTime& time) override;

protected:
    void InitData() override;

private:
    static void Ack_Tell_IDCard_Status(const MsgHeader& header, const Msg_S_C_Tell_IDCard_Status& message);
    void IDCardCheckResult_Success();
    void SetWaiting(double seconds);
    void SetAgreed(bool bAgree);
    void ClearInputs();

    void btn_CheckOnButtonClick(SceneObject*);
    void btn_ServiesOnButtonClick(SceneObject*);
    void btn_ReturnOnButtonClick(SceneObject*);

    double m_fCheckWaitingTimeLeft = 0;
};
