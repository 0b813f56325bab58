/*
 * Does the part of FillRewards that doesn't depend on the class of the cell: picks the rewards
 * that can be shown, binds the press of a cell and fills it.
 */
#include "Brisol/fights/RewardCells.h"

#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIMessageManager.h"
#include "platform/ui/Label.h"

namespace detail {

Rewards KnownRewards(const ItemCounts& rewards) {
    Rewards known;
    // A count of 0 or less, or an id that the item table lacks, gets no cell, so the list may be
    // shorter than the rewards given.
    for (const auto& [id, count] : rewards)
        if (count > 0 && CItemDetail::GetTheItemDetail()->GetItemByID(id)) known.emplace_back(id, count);
    return known;
}

void BindReward(RewardCell& cell) {
    // The handler reads the id from the pressed cell instead of capturing it, as the cell may
    // since have been filled with another reward.
    UIMessageManager::GetInstance()->AddClickNotify(cell.Owner(), [](SceneObject* pressed) {
        GameLogicManager::GetInstance()->AutoSound(eSound_Type::eRC_SoundClick);
        if (const RewardCell* shown = pressed->Get<RewardCell>())
            WQ_GeneralItemTipsBoxLogic::ShowItemInfo(shown->ItemID);
    });
}

void ShowReward(RewardCell& cell, const Rewards::value_type& reward, Label* number) {
    const auto& [id, count] = reward;
    cell.ItemID = id;
    UICommon::SetItemBaseIcon(cell.Owner(), id);
    if (!number) return;
    number->Owner()->SetActive(true);
    number->SetText(LogicCommon::FormatCommonNumString(count));
}

}  // namespace detail
