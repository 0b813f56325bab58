/*
 * Draws the player's bag as a sorted list under tabs and handles the purchase of further places.
 * Refresh reads the current player's bag and m_type, and FilterShowItems picks and orders what the
 * grid shows; a click on another tab goes through ShowPack, which sets m_type first. A purchase
 * starts in Button_AddPackCellOnButtonClick, passes a question unless m_bAutoUseItem is set, and
 * ends in BuyPlace, which checks everything again before it asks the server. The warehouse window
 * borrows both FilterShowItems and this purchase.
 */
#include "Brisol/items/WQ_GameMain_PackLogic.h"

#include "Brisol/items/OverlapItem.h"
#include "Brisol/items/WQ_GeneralBuyGoodsInfoLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/BagTables.h"
#include "Brisol/tables/JumpTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_AskPlace{1526};

using Self = WQ_GameMain_PackLogic;

/// Kinds without a tab of their own lie with the others.
Self::EShowType TabOf(const CItemCommon& item) {
    using enum enumItemType;
    // Equipment is tested first, so it goes to its own tab whatever the later tests would say. A
    // quest item that is not equipment matches none of the tests and ends in eType_Other.
    if (item.IsEquip()) return Self::eType_Equip;
    if (item.Is(ITEMTYPE_RESTORE)) return Self::eType_Elixir;
    return item.Is(ITEMTYPE_REEL) ? Self::eType_MijiReel : Self::eType_Other;
}

// The table is keyed by the number of the place to be bought: a bag of 40 looks up row 41. Null
// means that the bag has reached kPlaces or that the table has no such row. The player must exist.
const CAddBagSizePair* NextPlace() {
    const std::int32_t size = GameMain::m_GameMainPlayer->GetBag().GetNowBagSize();
    return size < CItemBag2::kPlaces ? CAddBagSizeTable::Instance()->GetAddBagSizePair(size + 1) : nullptr;
}

/// Else says so, and offers the item for silver where that is possible.
bool HasItemsFor(const CAddBagSizePair& place) {
    // With 5 needed and 2 held, missing is 3, and the purchase dialog is opened with 3 as its
    // first choice. Zero or less means there are enough.
    const std::int64_t missing =
        place.m_nNeedItemCount -
        GameMain::m_GameMainPlayer->GetItemCount(static_cast<std::uint16_t>(place.m_nNeedItemID));
    if (missing <= 0) return true;
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(place.m_nNeedItemID);
    // The item is used without a test, so callers must first make sure that the table knows
    // m_nNeedItemID, as both do.
    MessageTipsLogic::Tip(UICommon::GetString(eEnumType_AddBagCellInfo_NoItem, item->strItemName));
    const CJumpToShop_wqPair* offer = CJumpToShop_wqTable::Instance()->GetJumpOptionByID(place.m_nNeedItemID);
    // Without a shop row the tip is all the player gets. Buying the items does not go on to buy
    // the place: the result is false either way, and the player has to ask for the place again.
    if (auto* dialog = WQ_GeneralBuyGoodsInfoLogic::GetInstance(); dialog && offer)
        dialog->ShowBuyInfo({.nTargetID = place.m_nNeedItemID,
                             .nPrice = offer->m_nSilverPrice,
                             .nExtendParam = offer->m_nIndex,
                             .nOnceMax = offer->m_nOnceMax,
                             .nBuyCount = static_cast<std::int32_t>(missing)},
                            &LogicCommon::JumpToShopBuyGoodsInfoConfirmCallBackFun);
    return false;
}

}  // namespace

void WQ_GameMain_PackLogic::InitData() {
    for (Toggle* tab : Tabs()) BindClick(tab, &Self::OnTab);
    BindClick(GetUI()->GetButton_AddPackCellObject(), &Self::Button_AddPackCellOnButtonClick);
    BindClick(GetUI()->GetButton_SortObject(), &Self::Button_SortOnButtonClick);
    BindClick(GetUI()->GetButton_AutoUseObject(), &Self::Button_AutoUseOnButtonClick);
    BindClick(GetUI()->GetButton_YesObject(), &Self::Button_YesOnButtonClick);
    BindClick(GetUI()->GetButton_NoObject(), &Self::Button_NoOnButtonClick);
}

void WQ_GameMain_PackLogic::SetVisible(bool bShow) {
    // The tab is reset before the base class opens the window, so that anything drawn on the way
    // already uses it.
    if (bShow) m_type = eType_Other;
    Logic::SetVisible(bShow);
    if (!bShow) return;
    // Closes a question that was still open when the window was last hidden.
    ShowQuestion(false);
    ScrollToStart();
}

void WQ_GameMain_PackLogic::ShowPack(EShowType type) {
    m_type = type;
    Refresh();
    // Comes after the refill, so that the new list starts at its top and not where the old one was
    // scrolled to.
    ScrollToStart();
}

void WQ_GameMain_PackLogic::ScrollToStart() const {
    if (const Grid* grid = GetUI() ? GetUI()->GetGrid_ItemListObject() : nullptr)
        UICommon::ResetPosition_ScrollViewInParent(grid->Owner());
}

// True as soon as one occupied place holds an item of kind ITEMTYPE_OTHER with bPickUseitem set.
// Without a player there is no alert.
bool WQ_GameMain_PackLogic::HasAlert() const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && std::ranges::any_of(player->GetBag().GetPackItems(), [](const CCharItem& item) {
               const CItemCommon* row =
                   CItemDetail::GetTheItemDetail()->GetItemByID(item.itembaseinfo.ustItemID);
               return !item.IsNull() && row && row->Is(enumItemType::ITEMTYPE_OTHER) && row->bPickUseitem;
           });
}

void WQ_GameMain_PackLogic::Refresh() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || !GetUI()) return;
    const auto tabs = Tabs();
    // The index is used as an EShowType, so Tabs must keep the order of the enum. Just the toggle
    // at m_type is switched on.
    for (std::size_t i = 0; i < tabs.size(); ++i)
        if (tabs[i]) tabs[i]->SetValue(m_type == static_cast<EShowType>(i));
    const auto places = player->GetBag().GetPackItems();
    // The result holds pointers into places, so places has to stay alive and unchanged until the
    // list is filled.
    const auto items = FilterShowItems(m_type, places);
    FillList<Entry_PackItemCtrl>(
        GetUI()->GetGrid_ItemListObject(), GetUI()->GetEntry_PackItemObject(), items.size(),
        [this](Entry_PackItemCtrl& cell) { BindClick(&cell, &Self::OnItem); },
        [&items](Entry_PackItemCtrl& cell, std::size_t i) { cell.ShowItem(*items[i]); });
    ShowWidget(GetUI()->GetLabel_NothingObject(), items.empty());
    const std::int32_t size = player->GetBag().GetNowBagSize();
    // Shows the places in use: a bag of 40 with 12 empty ones gives 28.
    SetText(GetUI()->GetLabel_PackCellNumObject(), std::to_string(size - player->GetNullItemCount()));
    SetText(GetUI()->GetLabel_PackCellMaxObject(), std::to_string(size));
    ShowTabTitles(places);
}

void WQ_GameMain_PackLogic::ShowTabTitles(std::span<const CCharItem> items) const {
    // Counts occupied places and not pieces, so a stack of 20 adds 1. The whole bag is counted
    // whichever tab is open. TabOf never returns eType_All, so that slot stays 0 and has no title
    // below.
    std::array<int, eType_Max> counts{};
    for (const CCharItem& item : items)
        if (const auto* definition =
                item.IsNull() ? nullptr
                              : CItemDetail::GetTheItemDetail()->GetItemByID(item.itembaseinfo.ustItemID))
            ++counts[TabOf(*definition)];
    const auto tabs = Tabs();
    for (const auto& [tab, title] : {std::pair(eType_Equip, eEnumType_WQ_Pack_ItemCount_Equip),
                                     std::pair(eType_Elixir, eEnumType_WQ_Pack_ItemCount_Elixir),
                                     std::pair(eType_MijiReel, eEnumType_WQ_Pack_ItemCount_SkillBook),
                                     std::pair(eType_Other, eEnumType_WQ_Pack_ItemCount_Other)})
        if (SceneObject* label = tabs[tab] ? tabs[tab]->Owner()->Child("Label_Title") : nullptr)
            SetText(label->Get<Label>(), UICommon::GetString(title, counts[tab]));
}

std::vector<const CCharItem*> WQ_GameMain_PackLogic::FilterShowItems(EShowType type,
                                                                     std::span<const CCharItem> items) {
    // The best first: by quality, then kind, then id.
    std::vector<std::pair<std::array<std::int64_t, 4>, const CCharItem*>> found;
    // The sort keys are stored beside each pointer, so the comparison of pairs does the whole
    // ordering without a comparator.
    for (const CCharItem& item : items) {
        const SItemBaseInfo& info = item.itembaseinfo;
        const CItemCommon* definition = CItemDetail::GetTheItemDetail()->GetItemByID(info.ustItemID);
        // An item unknown to the table belongs to no tab, but eType_All still shows it.
        if (item.IsNull() || (type != eType_All && (!definition || TabOf(*definition) != type))) continue;
        // Equipment is ranked by its number of affixes, other items by their level. Unknown items
        // get -1 and so come after those of quality 0 or more.
        const std::int32_t quality = !definition             ? -1
                                     : definition->IsEquip() ? item.CountAffixNum()
                                                             : definition->ustLevel;
        // Kind separates items just in the full list. Under a single tab it is 0 for all, so there
        // the id decides straight after quality.
        const auto kind =
            definition && type == eType_All ? static_cast<std::int32_t>(definition->ucItemType) : 0;
        // The sort is ascending, so negated keys put high values first: qualities 5, 3 and -1
        // become -5, -3 and 1 and appear in that order. A higher id also comes first, while
        // nOnlyInt settles equal ids from low to high.
        found.push_back({{-quality, kind, -info.ustItemID, info.nOnlyInt}, &item});
    }
    std::sort(found.begin(), found.end());
    std::vector<const CCharItem*> shown;
    for (const auto& [keys, item] : found) shown.push_back(item);
    return shown;
}

std::array<Toggle*, WQ_GameMain_PackLogic::eType_Max> WQ_GameMain_PackLogic::Tabs() const {
    // The order must match EShowType, because callers index this array with its values. An entry
    // may be null, which Refresh, OnTab and ShowTabTitles test for.
    return {GetUI()->GetRadioButton_AllObject(), GetUI()->GetRadioButton_EquipObject(),
            GetUI()->GetRadioButton_ElixirObject(), GetUI()->GetRadioButton_SkillBookObject(),
            GetUI()->GetRadioButton_OtherObject()};
}

void WQ_GameMain_PackLogic::OnTab(SceneObject* tab) {
    const auto tabs = Tabs();
    // The click brings the scene object and not the toggle, so owners are compared. A click on the
    // tab already open changes nothing and keeps the scroll position.
    for (std::size_t i = 0; i < tabs.size(); ++i)
        if (tabs[i] && tabs[i]->Owner() == tab && m_type != static_cast<EShowType>(i))
            return ShowPack(static_cast<EShowType>(i));
}

void WQ_GameMain_PackLogic::OnItem(SceneObject* cell) {
    DebugCustom::Log("Evt_SelectItemClick");
    const auto* item = cell->Get<Entry_PackItemCtrl>();
    if (item) WQ_GeneralItemTipsBoxLogic::ShowItemInfo(item->ItemID, item->OnlyID, {.justShow = false});
}

void WQ_GameMain_PackLogic::Button_SortOnButtonClick(SceneObject*) {
    // The button is turned off only if OverlapItemInfo returns true; otherwise it would wait for
    // an answer that was not asked for.
    if (OverlapItem::GetInstance()->OverlapItemInfo(GameMain::m_GameMainPlayer, EOVERLAPTYPE::EO_PACK))
        TurnOffUntilAnswer<MsgTelOverlapItemEnd>(GetUI()->GetButton_SortObject());
}

// One more place

void WQ_GameMain_PackLogic::Button_AddPackCellOnButtonClick(SceneObject*) {
    if (!GameMain::m_GameMainPlayer) return;
    // The checks run from the place to its price: a next place, a known item, enough pieces of it.
    // Silver is left to BuyPlace, so the question can appear to a player who is short of it.
    const CAddBagSizePair* place = NextPlace();
    if (!place) return MessageTipsLogic::Tip(eEnumType_WQ_BagSizeMaxTips);
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(place->m_nNeedItemID);
    if (!item) return MessageTipsLogic::Tip(eEnumType_WQ_BagSize_Condition_Err4);
    if (!HasItemsFor(*place)) return;
    // With the switch on there is no question, but BuyPlace still makes its own checks.
    if (m_bAutoUseItem) return BuyPlace();
    const std::string question =
        UICommon::GetString(kText_AskPlace, item->strItemName, place->m_nNeedItemCount, place->m_nNeedSilver);
    // The panel for the question belongs to this window, so while the window is hidden a message
    // box has to ask instead.
    if (!IsShow())  // the warehouse asks
        return MessageBoxLogic::ShowAlarm(
            question,
            [this](bool yes) {
                if (yes) BuyPlace();
            },
            eShowYesOrNoType::eTypeYesNo);
    SetText(GetUI()->GetLabel_MessageInfoObject(), question);
    ShowQuestion(true);
}

// Looks up the place and its price anew, since the bag, the items or the silver may have changed
// while the question was open. It changes no bag data itself but asks the server for 1 place.
void WQ_GameMain_PackLogic::BuyPlace() {
    const CAddBagSizePair* place = GameMain::m_GameMainPlayer ? NextPlace() : nullptr;
    if (!place || !CItemDetail::GetTheItemDetail()->GetItemByID(place->m_nNeedItemID)) return;
    if (GameMain::m_GameMainPlayer->GetAllSliver() < place->m_nNeedSilver) return LogicCommon::NotSilverTip();
    if (HasItemsFor(*place))
        AskServer(GetUI()->GetButton_AddPackCellObject(),
                  Msg_C_S_Req_Tovu_Change_PackSize{.ustAddPackSize = 1});
}

void WQ_GameMain_PackLogic::Button_YesOnButtonClick(SceneObject*) {
    ShowQuestion(false);
    BuyPlace();
}
void WQ_GameMain_PackLogic::Button_NoOnButtonClick(SceneObject*) {
    // Refusing also clears the switch, so the next attempt asks again even if the player had just
    // turned it on.
    ShowAutoUse(false);
    ShowQuestion(false);
}
void WQ_GameMain_PackLogic::Button_AutoUseOnButtonClick(SceneObject*) {
    ShowAutoUse(!m_bAutoUseItem);
}
void WQ_GameMain_PackLogic::ShowAutoUse(bool on) {
    // The flag is kept apart from the toggle, so it can be cleared on a change of character even
    // when there are no widgets.
    m_bAutoUseItem = on;
    if (Toggle* toggle = GetUI() ? GetUI()->GetToggle_AutoUseObject() : nullptr) toggle->SetValue(on);
}
void WQ_GameMain_PackLogic::ShowQuestion(bool show) {
    if (SceneObject* panel = GetUI() ? GetUI()->GetPanel_BuyPackObject() : nullptr) panel->SetActive(show);
}
