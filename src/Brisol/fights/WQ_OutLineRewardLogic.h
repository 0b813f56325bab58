#pragma once
#include <span>
#include <vector>

#include "Brisol/fights/WQ_OutLineRewardUI.h"
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/ui/Logic.h"

struct MsgHeader;
struct Msg_S_C_TBowl_AckOutTimeReward;

/// What the squad has brought in without the player: while they were away, or in a quick battle. The server
/// has given it already.
class WQ_OutLineRewardLogic : public LogicOf<WQ_OutLineRewardLogic, WQ_OutLineRewardUI> {
public:
    struct Reward {
        std::int64_t lTime = 0;  // seconds that it covers
        std::int64_t lAddMoney = 0, lAddPotential = 0;
        bool bQuickBattle = false;
        std::int64_t lAddExp = 0;
    };
    static void RegisterMessages();

    /// Opens the window in its turn.
    void UpdateOutTimeReward(const Reward& reward, std::span<const CCharItemOverview> lstRewardItem);
    void Refresh() override;
    void OnCharacterChanged() override { SetVisible(false); }

protected:
    void InitData() override;

private:
    static void AckOutTimeReward(const MsgHeader& header, const Msg_S_C_TBowl_AckOutTimeReward& message);
    using Items = std::vector<std::pair<std::uint16_t, std::int64_t>>;  // ids and counts
    void ShowReward(const Reward& reward, Items items);
    void OnItem(SceneObject* item);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }

    Reward m_reward;
    Items m_lstDropItem;
};
