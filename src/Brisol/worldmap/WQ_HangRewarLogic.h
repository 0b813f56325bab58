#pragma once
#include <vector>

#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_HangRewarUI.h"

struct CCharItemOverview;
struct MsgHeader;
struct Msg_S_C_TBowl_AckFetchItem;
struct Msg_S_C_TBowl_AckTBowl;

/// What the squad has found where it stays, in a bowl of thirty places. Closing the window takes it all.
class WQ_HangRewarLogic : public LogicOf<WQ_HangRewarLogic, WQ_HangRewarUI> {
public:
    static void RegisterMessages();
    /// What lies in the bowl, the best first.
    static std::vector<CCharItemOverview> Loot();
    /// Nothing more finds room before it is taken.
    static bool IsTanSuoMax();
    /// The same, as the window was drawn last.
    bool bHangRewarMax() const { return m_bHangRewarMax; }

    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    static void AddtBowl(const MsgHeader& header, const Msg_S_C_TBowl_AckTBowl& message);
    static void AckFetchItem(const MsgHeader& header, const Msg_S_C_TBowl_AckFetchItem& message);
    void Button_CloseOnButtonClick(SceneObject* button);
    void OnItem(SceneObject* item);

    bool m_bHangRewarMax = false;
};
