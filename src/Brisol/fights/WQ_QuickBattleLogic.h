#pragma once
#include "Brisol/fights/WQ_QuickBattleUI.h"
#include "Brisol/ui/Logic.h"

struct MsgHeader;
struct MSG_S_C_ACK_QuickBattle;

/// Sells what two hours of battles bring, at once. WQ_OutLineRewardLogic shows it.
class WQ_QuickBattleLogic : public LogicOf<WQ_QuickBattleLogic, WQ_QuickBattleUI> {
public:
    static void RegisterMessages();

    void Refresh() override;

protected:
    void InitData() override;

private:
    static void MsgAckQuickBattleInfo(const MsgHeader& header, const MSG_S_C_ACK_QuickBattle& message);
    void Button_SpeedOnButtonClick(SceneObject* button);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
};
