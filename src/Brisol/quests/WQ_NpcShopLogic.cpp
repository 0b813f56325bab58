/*
 * Runs the shop window: the server opens it through OnShow, the goods are listed, a click on one
 * opens a panel for choosing the number, and confirming sends a request whose answer arrives in
 * OnBuy. m_npcId decides where the goods come from: the profiteer's lots are kept with the player,
 * those of other sellers are in a table. m_chosen links the steps, as the range, the total and the
 * request all look the good up by it. Money and stock are checked here just to inform the player;
 * the purchase counts once the server has confirmed it.
 */
#include "Brisol/quests/WQ_NpcShopLogic.h"

#include "Brisol/config/DataAnalyst.h"
#include "Brisol/items/UseItemCom.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CTaskCount.h"
#include "Brisol/player/ClockText.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/UmengApp.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/NpcShopTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

// Upper limit for one purchase of goods that can be bought in numbers; lots of the profiteer don't
// pass through it.
constexpr std::int64_t kMostAtOnce = 99;

const CNpcShopItemPair* FindGood(std::int32_t id) {
    return CNpcShopItemTable::Instance()->GetNpcShopItemPair(id);
}
// Takes null, so that FindItem(FindGood(id)) works for an unknown id. Null means that either the
// shop row or its item is missing.
const CItemCommon* FindItem(const CNpcShopItemPair* good) {
    return good ? CItemDetail::GetTheItemDetail()->GetItemByID(good->m_nItemId) : nullptr;
}

/// The level that a piece needs, or the rank of a manual.
std::string LevelOf(const CItemCommon& item) {
    const auto* equip = dynamic_cast<const CItemEquip*>(&item);
    // Armour that isn't a CItemEquip falls through and yields an empty text, at which FillRow
    // hides the label.
    if (item.Is(enumItemType::ITEMTYPE_ARMOUR) && equip)
        return UICommon::GetString(eEnumType_NeedLevel, equip->ustNeedWearLevel);
    return item.Is(enumItemType::ITEMTYPE_REEL) ? TableCommon::GetSkillPinjin(item.ustLevel) : "";
}

/// What doesn't lie in heaps.
bool IsSoldSingly(const CNpcShopItemPair& good) {
    const CItemCommon* item = FindItem(&good);
    // A good whose item is unknown counts as single, which keeps Pieces at 1 or below.
    return !item || item->IsExclusive() || item->IsEquip();
}

// The profiteer's price covers the whole lot, so the number is ignored there. With a price of 500
// and 20 pieces, a lot costs 500 and ordinary goods cost 10000.
std::int64_t PriceOf(const CNpcShopItemPair& good, std::int64_t num) {
    return good.IsProfiteerShop() ? good.m_nSilverPrice : good.m_nSilverPrice * num;
}

}  // namespace

void WQ_NpcShopLogic::RegisterMessages() {
    OnAnswer<&WQ_NpcShopLogic::OnShow>();
    OnAnswer<&WQ_NpcShopLogic::OnBuy>();
    OnAnswer<&WQ_NpcShopLogic::OnProfiteer>();
}

void WQ_NpcShopLogic::InitData() {
    const WQ_NpcShopUI& ui = *GetUI();
    BindClick(ui.GetButton_CloseObject(), &WQ_NpcShopLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(ui.GetItemBaseInfoObject(), &WQ_NpcShopLogic::OnChosenIcon);
    BindClick(ui.GetButton_ConfirmObject(), &WQ_NpcShopLogic::Button_ConfirmOnButtonClick);
    BindClick(ui.GetButton_CloseConfirmNumObject(), &WQ_NpcShopLogic::Button_CloseConfirmNumOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    // Pieces supplies the range of numbers allowed for the chosen good, and ShowTotal displays
    // what the current number costs.
    m_num.Bind(*this, ui, {this, &WQ_NpcShopLogic::Pieces}, {this, &WQ_NpcShopLogic::ShowTotal});
}

// Serves the profiteer too, whose id is kProfiteer. The id must be in place before the goods are
// drawn, since Refresh selects them by it, and a choice made at the previous seller is dropped.
void WQ_NpcShopLogic::ShowNormalNpcShop(std::int32_t nNpcID) {
    m_npcId = nNpcID;
    HideSelectItemPanel();
    SetVisible(true);
    if (Grid* list = GetUI() ? GetUI()->GetGrid_EntryListShopItemObject() : nullptr)
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void WQ_NpcShopLogic::HideSelectItemPanel() {
    // Reset even when there is no UI, so that no later step can go on with a good from a closed
    // panel.
    m_chosen = 0;
    if (SceneObject* panel = GetUI() ? GetUI()->GetPanel_ConfirmNumObject() : nullptr)
        panel->SetActive(false);
}

void WQ_NpcShopLogic::Refresh() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    ShowWidget(GetUI()->GetLabel_TimeObject(), m_npcId == kProfiteer);
    RefreshTime();
    RefreshGoods();
    // Money or the purchases left may have changed since the good was chosen, so the number
    // chooser is refreshed along with the list.
    if (m_chosen != 0) m_num.Refresh();
}

// Collects the ids from the seller's source first and drops those without a shop row or item
// afterwards, so FillRow can rely on both.
void WQ_NpcShopLogic::RefreshGoods() {
    struct Good {
        std::int32_t id;
        // Position in the list before unknown goods are dropped. If the second of three ids is
        // unknown, the rows shown have the places 0 and 2. For the profiteer this place is sent to
        // the server as the index, so it must not be renumbered.
        std::size_t place;
    };
    std::vector<std::int32_t> ids;
    if (m_npcId == kProfiteer)
        for (const std::uint16_t id : GameMain::m_GameMainPlayer->Features().cShopNpcSellItem)
            ids.push_back(id);
    else
        for (const CNpcShopListPair* row : CNpcShopListTable::Instance()->GetNpcShopItems(m_npcId))
            ids.push_back(row->m_nNpcShopID);
    std::vector<Good> goods;
    for (std::size_t i = 0; i < ids.size(); ++i)
        if (FindItem(FindGood(ids[i]))) goods.push_back({ids[i], i});
    // The second callback holds a reference to the local goods, so it must not be kept beyond this
    // call.
    FillList<Entry_ProfiteerShopItemCtrl>(
        GetUI()->GetGrid_EntryListShopItemObject(), GetUI()->GetEntry_ProfiteerShopItemObject(), goods.size(),
        [this](Entry_ProfiteerShopItemCtrl& row) {
            BindClick(&row, &WQ_NpcShopLogic::OnGood);
            BindClick(row.GetItemBaseIconObject(), &WQ_NpcShopLogic::OnIcon);
        },
        [this, &goods](Entry_ProfiteerShopItemCtrl& row, std::size_t i) {
            FillRow(row, goods[i].id, goods[i].place);
        });
}

void WQ_NpcShopLogic::FillRow(Entry_ProfiteerShopItemCtrl& row, std::int32_t shopItemId, std::size_t place) {
    // Dereferenced without a check, as are the item and the player below: RefreshGoods passes only
    // ids that have both rows, and Refresh has checked the player.
    const CNpcShopItemPair& good = *FindGood(shopItemId);
    row.NpcShopId = shopItemId;
    row.NpcShopIndex = place;
    const std::string level = LevelOf(*FindItem(&good));
    // The icon shows a count just for the profiteer, where the number of pieces is fixed by the
    // lot; elsewhere the buyer chooses it.
    if (Button* icon = row.GetItemBaseIconObject())
        UICommon::SetItemBaseIcon(
            icon->Owner(), good.m_nItemId,
            {.nCount = good.m_nNumber,
             .eCount = good.IsProfiteerShop() ? IconLook::Count::Number : IconLook::Count::None,
             .bShowItemName = true});
    SetText(row.GetLabel_PriceObject(), LogicCommon::FormatMoneyString(good.m_nSilverPrice, true));
    UICommon::SetTextColor(row.GetLabel_PriceObject(),
                           good.m_nSilverPrice <= GameMain::m_GameMainPlayer->GetAllMoney());
    ShowWidget(row.GetLabel_LvObject(), !level.empty());
    SetText(row.GetLabel_LvObject(), level);
    // Three cases: above 0 the remaining number is shown, at 0 the Sprite_ShouQin appears, and at
    // -1, which means no limit, both stay hidden.
    const std::int32_t left = PurchasesLeft(shopItemId);
    ShowWidget(row.GetLabel_MaxObject(), left > 0);
    SetText(row.GetLabel_MaxObject(), std::to_string(left));
    ShowWidget(row.GetSprite_ShouQinObject(), left == 0);
}

std::int32_t WQ_NpcShopLogic::PurchasesLeft(std::int32_t shopItemId) const {
    // The limit belongs to the current seller's list, so the same good may have another one
    // elsewhere. A limit of 5 with a task count of 3 leaves 2; a count of 6 gives 0 and not -1,
    // which would mean unlimited. A limit below 1 and a good that isn't in the list both give -1.
    for (const CNpcShopListPair* row : CNpcShopListTable::Instance()->GetNpcShopItems(m_npcId))
        if (row->m_nNpcShopID == shopItemId)
            return row->m_nTaskCount < 1
                       ? -1
                       : std::max(row->m_nTaskCount - CTaskCount::Instance()->GetTaskCount(row->m_nTaskID),
                                  0);
    return -1;
}

NumberChooser::Range WQ_NpcShopLogic::Pieces() {
    const CNpcShopItemPair* good = FindGood(m_chosen);
    // With nothing chosen, or no player, the range allows no pieces at all.
    if (!good || !GameMain::m_GameMainPlayer) return {.most = 0};
    // Both ends are the size of the lot, so it can't be split.
    if (good->IsProfiteerShop()) return {good->m_nNumber, good->m_nNumber};
    const std::int64_t money = GameMain::m_GameMainPlayer->GetAllMoney();
    // The price is tested first because it is the divisor. With 1000 coins and a price of 30, 33
    // pieces are affordable; with 5 purchases left that becomes 5, and for a good sold singly 1.
    std::int64_t most = good->m_nSilverPrice > 0 ? money / good->m_nSilverPrice : 0;
    // The -1 for unlimited must not reach std::min, or it would become the maximum.
    if (const std::int32_t left = PurchasesLeft(good->m_nID); left > 0)
        most = std::min<std::int64_t>(most, left);
    return {.most = std::min(most, IsSoldSingly(*good) ? 1 : kMostAtOnce)};
}

void WQ_NpcShopLogic::OnGood(SceneObject* object) {
    DebugCustom::Log("Evt_SelectShopItemClick");
    const auto* row = object->Get<Entry_ProfiteerShopItemCtrl>();
    // Goods with no purchases left are turned away before anything changes, so an earlier choice
    // stays as it was.
    if (PurchasesLeft(row->NpcShopId) == 0) return MessageTipsLogic::Tip(eEnumType_WQ_Shop_BuyItemTips);
    const CNpcShopItemPair* good = FindGood(row->NpcShopId);
    const CItemCommon* item = FindItem(good);
    if (!item) return;
    // Pieces and ShowTotal find the good by m_chosen, so it has to be set before m_num is given a
    // number at the end.
    m_chosen = row->NpcShopId;
    m_place = row->NpcShopIndex;
    if (SceneObject* panel = GetUI()->GetPanel_ConfirmNumObject()) panel->SetActive(true);
    if (Button* icon = GetUI()->GetItemBaseInfoObject())
        UICommon::SetItemBaseIcon(icon->Owner(), good->m_nItemId, {.bShowItemName = true});
    SetText(GetUI()->GetLabel_PriceObject(), LogicCommon::FormatMoneyString(good->m_nSilverPrice, true));
    SetText(GetUI()->GetLabel_ItemDescObject(), UseItemCom::DescriptionOf(*item));
    const bool isLot = good->IsProfiteerShop();  // with one price, for all of it
    ShowWidget(GetUI()->GetLabel_PriceObject(), !isLot);
    // The buttons that change the number make no sense for a lot, whose size is fixed.
    for (Button* button : {GetUI()->GetButton_DecMakeNumObject(), GetUI()->GetButton_AddMakeNumObject(),
                           GetUI()->GetButton_MaxMakeNumObject()})
        ShowWidget(button, !isLot);
    m_num.Choose(1);
}

void WQ_NpcShopLogic::OnIcon(SceneObject* icon) {
    DebugCustom::Log("Evt_SelectShopItemIconClick");
    // The click arrives from the icon, so the good's id is read from the row above it in the
    // hierarchy.
    if (const CNpcShopItemPair* good = FindGood(icon->GetAbove<Entry_ProfiteerShopItemCtrl>()->NpcShopId))
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(static_cast<std::uint16_t>(good->m_nItemId));
}
void WQ_NpcShopLogic::OnChosenIcon(SceneObject*) {
    if (const CNpcShopItemPair* good = FindGood(m_chosen))
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(static_cast<std::uint16_t>(good->m_nItemId));
}

void WQ_NpcShopLogic::ShowTotal() {
    const CNpcShopItemPair* good = FindGood(m_chosen);
    if (!good || !GameMain::m_GameMainPlayer) return;
    const std::int64_t price = PriceOf(*good, m_num.Number());
    SetText(GetUI()->GetLabel_TotalPricesObject(), LogicCommon::FormatMoneyString(price, true));
    // Compares the same price with the same money as Button_ConfirmOnButtonClick does, so the
    // colour agrees with what confirming will accept.
    UICommon::SetTextColor(GetUI()->GetLabel_TotalPricesObject(),
                           price <= GameMain::m_GameMainPlayer->GetAllMoney());
}

void WQ_NpcShopLogic::Button_ConfirmOnButtonClick(SceneObject*) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CNpcShopItemPair* good = FindGood(m_chosen);
    // Without a player or a chosen good there is nothing to buy, so the panel just closes.
    if (!player || !good) return HideSelectItemPanel();
    // Asks for an empty place in the bag whatever the good is, even if it could join a heap that
    // is already there.
    if (player->GetNullItemCount() < 1) return MessageTipsLogic::Tip(eEnumType_WQ_NpcShop_Condition_Err13);
    // Checked again at this point because the money may have changed since the number was chosen.
    // A number of 0 leads to the same tip as too little money.
    if (m_num.Number() < 1 || PriceOf(*good, m_num.Number()) > player->GetAllMoney())
        return MessageTipsLogic::Tip(eEnumType_WQ_NpcShop_Condition_Err3);
    // The first field of the request has two meanings: for the profiteer it is the place of the
    // lot in his list, for other sellers the seller's id.
    const auto index = good->IsProfiteerShop() ? m_place : static_cast<std::size_t>(m_npcId);
    // This only sends the request. The panel stays open until OnBuy reports success, and every
    // field is narrowed to 16 bits.
    AskServer(GetUI()->GetButton_ConfirmObject(),
              Msg_C_S_Req_Tovu_BuyNpcShopItem{
                  static_cast<std::uint16_t>(index), static_cast<std::uint16_t>(m_chosen),
                  static_cast<std::uint16_t>(good->m_nItemId), static_cast<std::uint16_t>(m_num.Number())});
}

void WQ_NpcShopLogic::RefreshTime() {
    constexpr std::int32_t kNewGoods = 18;
    // Repeats the checks of Refresh because this override can also be called by itself.
    if (m_npcId != kProfiteer || !GetUI() || !GameMain::m_GameMainPlayer) return;
    const std::int64_t end = GameMain::m_GameMainPlayer->GetLastTime(kNewGoods);
    // An end of 0 leaves the label's text untouched.
    if (end == 0) return;
    // Once the end has passed, the remaining time stays at 0: an end of 1000 at the time 1060
    // gives 0, not -60.
    const std::int64_t left = std::max<std::int64_t>(end - CServerTime::Instance()->GetNowTime(), 0);
    SetText(GetUI()->GetLabel_TimeObject(), UICommon::GetString(eEnumType_WQ_NpcShop_Time, ClockText(left)));
}

void WQ_NpcShopLogic::OnShow(const MsgHeader&, const Msg_S_C_Ack_Tovu_ShowNpcShopItem& message) {
    WQ_NpcShopLogic* window = GetInstance();
    // The window opens only if the server reports success, but the UI is told to update in either
    // case.
    if (window && message.ustResult == Msg_S_C_Ack_Tovu_ShowNpcShopItem::e_Buy_Succeed)
        window->ShowNormalNpcShop(message.ustNpcID);
    UIUpdate::NeedUpdateUI();
}

void WQ_NpcShopLogic::OnBuy(const MsgHeader&, const Msg_S_C_Ack_Tovu_BuyNpcShopItem& message) {
    using Ack = Msg_S_C_Ack_Tovu_BuyNpcShopItem;
    // Each failure returns from this block, so the panel stays open with the good still chosen.
    if (message.ustResult != Ack::e_Buy_Succeed) {
        if (message.ustResult == Ack::e_Buy_NotSilver) return LogicCommon::NotSilverTip();
        const bool known = message.ustResult <= Ack::e_Buy_BagFull;
        // The tips follow Err1 in the order of the results from e_Buy_Faid on, so both enums must
        // keep the same order. A result two above e_Buy_Faid shows the string two after Err1; one
        // beyond e_Buy_BagFull shows Err1 itself.
        const int error = known ? message.ustResult - Ack::e_Buy_Faid : 0;
        return MessageTipsLogic::Tip(static_cast<eString_client_EnumType>(
            static_cast<int>(eEnumType_WQ_NpcShop_Condition_Err1) + error));
    }
    const CNpcShopItemPair* good = FindGood(message.ustID);
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    // A lot is sold once as a whole, so it is cleared from the player's list by the index in the
    // answer. This doesn't depend on the window still existing.
    if (player && good && good->IsProfiteerShop()) player->ClearShopItem(message.ustIndex);
    // Only the reports need the table row; for an unknown good they are skipped and the panel
    // still closes.
    if (good) {
        // Reported with months, days and times padded to two digits, so 5 March, 7:08:09 ends in
        // "03-05  07:08:09".
        const DateTime now = CServerTime::Instance()->GetServerTime();
        DataAnalyst::GAOnGameEventAttribute(
            "BuyShopItem",
            {{"itemID", std::to_string(message.ustItemID)},
             {"count", std::to_string(message.ustItemCount)},
             {"type", good->IsProfiteerShop() ? "1" : "0"},
             {"servertime", FormatText("{0}-{1:d2}-{2:d2}  {3:d2}:{4:d2}:{5:d2}", now.year, now.month,
                                       now.day, now.hour, now.minute, now.second)}});
        DebugCustom::Log("__BuyShopItem " + std::to_string(message.ustItemID));
        if (const UmengApp* reports = UmengApp::Instance())
            reports->Buy(good->m_strcomment, message.ustItemCount, good->m_nSilverPrice);
    }
    if (WQ_NpcShopLogic* window = GetInstance()) window->HideSelectItemPanel();
    UIUpdate::NeedUpdateUI();
}

void WQ_NpcShopLogic::OnProfiteer(const MsgHeader&, const Msg_S_C_Tell_Tovu_Profiteer_ShopIds& message) {
    if (!GameMain::m_GameMainPlayer) return;
    // Stored with the player even when no window exists, since RefreshGoods reads the list from
    // there.
    GameMain::m_GameMainPlayer->Features().cShopNpcSellItem = message.cShopNpcSellItem;
    // The chosen place refers to the list just replaced and could now point to another lot, so the
    // choice is dropped. A choice at an ordinary seller isn't affected.
    if (WQ_NpcShopLogic* window = GetInstance(); window && window->m_npcId == kProfiteer)
        window->HideSelectItemPanel();
    UIUpdate::NeedUpdateUI();
}
