/*
 * Lists the items waiting in the player's bowl and requests them when the window is closed with
 * its button. The bowl lies in the player's record: AddtBowl replaces it, AckFetchItem subtracts
 * what was taken, and both then ask for the UI and the alerts to be updated. Loot makes a
 * filtered, sorted copy for Refresh and for the close button. Everything that touches the bowl
 * needs a player, so the handlers test for one first.
 */
#include "Brisol/worldmap/WQ_HangRewarLogic.h"

#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/ActivityTables.h"
#include "Brisol/tables/GameConstants.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_Close{1560};

// Returns a reference into the record, so writing to it changes the player's data. There must be a
// player.
auto& Bowl() {
    return GameMain::m_GameMainPlayer->Record().baseinfo.liveinfo.stTbowlItem;
}
/// The character's variable with the most that there can be. Null where nobody gathers anything.
const CActivityCountPair* Limit() {
    return CActivityCountTable::Instance()->GetActivityCountPair(eActivityCount_13);
}
// Null for a number the item table does not know; Loot uses that to leave such items out.
const CItemCommon* Definition(const CCharItemOverview& item) {
    return CItemDetail::GetTheItemDetail()->GetItemByID(item.m_ustItemID);
}

}  // namespace

void HangRewarItemCtrl::InitData(std::int32_t nItemID, std::int32_t nItemCount) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(nItemID);
    // Leaves before anything is written, so the row keeps its former ItemID and texts.
    if (!item) return;
    ItemID = item->ustItemID;
    SetText(GetLable_NameObject(), LogicCommon::GetItemColorName(nItemID));
    SetText(GetLable_NumObject(), std::to_string(nItemCount));
    UICommon::SetUISpriteIcon(Getbase_iconObject(), nItemID);
    // The frame follows the item's level: level 3 uses the sprite "Icon_3".
    if (Sprite* frame = Getbase_qaObject()) frame->SetSpriteName("Icon_" + std::to_string(item->ustLevel));
}

// Both handlers are static, so the bowl is kept up to date without an instance of the window.
void WQ_HangRewarLogic::RegisterMessages() {
    OnAnswer<&WQ_HangRewarLogic::AddtBowl>();
    OnAnswer<&WQ_HangRewarLogic::AckFetchItem>();
}

void WQ_HangRewarLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_HangRewarLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

// Works on copies, so sorting does not disturb the places in the record. Callers must have checked
// that there is a player.
std::vector<CCharItemOverview> WQ_HangRewarLogic::Loot() {
    std::vector<CCharItemOverview> loot;
    for (const CCharItemOverview& item : Bowl())
        if (item.m_ustItemCount > 0 && Definition(item)) loot.push_back(item);
    // The negated level puts the highest first, and equal levels go by the lower number: level 2
    // number 7, level 5 number 9 and level 5 number 4 come out as 4, 9, 7. Definition can be
    // dereferenced here because the loop above kept only known items.
    std::sort(loot.begin(), loot.end(), [](const CCharItemOverview& a, const CCharItemOverview& b) {
        return std::pair(-Definition(a)->ustLevel, a.m_ustItemID) <
               std::pair(-Definition(b)->ustLevel, b.m_ustItemID);
    });
    return loot;
}

// Adds up the counts of all places, not the places in use, and compares the sum with a character
// variable. With a limit of 30, counts of 10, 15 and 5 are full, while 10, 15 and 4 are not.
// Without a limit entry or a player it is never full.
bool WQ_HangRewarLogic::IsTanSuoMax() {
    if (!Limit() || !GameMain::m_GameMainPlayer) return false;
    std::int32_t count = 0;
    for (const CCharItemOverview& item : Bowl()) count += item.m_ustItemCount;
    return count >= GameMain::m_GameMainPlayer->GetCharVar(Limit()->m_nTaskID);
}

void WQ_HangRewarLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    // The list goes back to its start only on opening; a Refresh while the window is open does not
    // ask for that.
    if (!bShow || !GetUI()) return;
    if (Grid* list = GetUI()->GetGrid_HangRewarObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void WQ_HangRewarLogic::Refresh() {
    if (!GameMain::m_GameMainPlayer) return;
    const std::vector<CCharItemOverview> loot = Limit() ? Loot() : std::vector<CCharItemOverview>();
    // The first function binds a row's click, the second fills row i. The second reads loot by
    // reference and so may run only during this call.
    FillList<HangRewarItemCtrl>(
        GetUI()->GetGrid_HangRewarObject(), GetUI()->GetHangRewarItemObject(), loot.size(),
        [this](HangRewarItemCtrl& row) { BindClick(&row, &WQ_HangRewarLogic::OnItem); },
        [&loot](HangRewarItemCtrl& row, std::size_t i) {
            row.InitData(loot[i].m_ustItemID, loot[i].m_ustItemCount);
        });
    if (Label* nothing = GetUI()->GetLabel_NothingObject()) nothing->Owner()->SetActive(loot.empty());
    m_bHangRewarMax = IsTanSuoMax();
    // The caption tells what closing will do: with loot it announces the reward, without any it is
    // a plain close.
    SetCaption(GetUI()->GetButton_CloseObject(),
               UICommon::GetString(loot.empty() ? kText_Close : eEnumType_GetReward));
}

void WQ_HangRewarLogic::OnItem(SceneObject* item) {
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(item->Get<HangRewarItemCtrl>()->ItemID);
}

void WQ_HangRewarLogic::Button_CloseOnButtonClick(SceneObject*) {
    // The window closes in every case; whether a request follows is decided afterwards.
    SetVisible(false);
    if (!GameMain::m_GameMainPlayer || Loot().empty()) return;
    // At least one free place is required. Otherwise a tip appears, nothing is sent, and the items
    // stay in the bowl.
    if (GameMain::m_GameMainPlayer->GetNullItemCount() < 1)
        return MessageTipsLogic::Tip(eEnumType_AckFetchItem4);
    Send(Msg_C_S_TBowl_ReqFetchItem{});  // everything
}

void WQ_HangRewarLogic::AddtBowl(const MsgHeader&, const Msg_S_C_TBowl_AckTBowl& message) {
    if (!GameMain::m_GameMainPlayer) return;
    // The message carries the whole bowl, so it replaces the old contents rather than adding to
    // them.
    Bowl() = message.sRewardItem;
    UIUpdate::NeedUpdateUI();
    UIUpdate::NowUpdateAlert();
}

void WQ_HangRewarLogic::AckFetchItem(const MsgHeader&, const Msg_S_C_TBowl_AckFetchItem& message) {
    constexpr eString_client_EnumType kRefusals[] = {eEnumType_AckFetchItem1, eEnumType_AckFetchItem2,
                                                     eEnumType_AckFetchItem3, eEnumType_AckFetchItem4};
    if (!GameMain::m_GameMainPlayer) return;
    // The two arrays run in parallel: the count at i belongs to the item number at i. A number of
    // 0 marks an unused entry and matches nothing.
    for (std::size_t i = 0; i < message.ustItemID.size(); ++i) {
        const auto taken = std::find_if(Bowl().begin(), Bowl().end(), [&](const CCharItemOverview& item) {
            return item.m_ustItemID == message.ustItemID[i] && item.m_ustItemID != 0;
        });
        // The smaller of the two is subtracted, so the count stops at 0: 3 held and 5 taken leave
        // 0. The place keeps its number, and Loot then skips it.
        if (taken != Bowl().end())
            taken->m_ustItemCount -= std::min(taken->m_ustItemCount, message.ustItemCnt[i]);
    }
    // Results 1 to 4 pick refusals 0 to 3. A result of 0 becomes -1 and a 5 becomes 4, both
    // outside the array, so neither shows a tip.
    if (const int refusal = message.ustResult - 1; refusal >= 0 && refusal < std::ssize(kRefusals))
        MessageTipsLogic::Tip(kRefusals[refusal]);
    UIUpdate::NeedUpdateUI();
    UIUpdate::NowUpdateAlert();
}
