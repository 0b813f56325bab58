/*
 * Lets the player lay equipment from the bag into a few places, shows the materials it would give,
 * and asks the server to smelt it. The selection is kept as unique item ids, 0 for an empty place,
 * and each use looks the piece up in the bag again. Clicks change the selection and then call
 * Refresh, which drops ids that are gone and redraws everything from what remains. The place
 * clicked last is remembered while the selector is open, so that the chosen piece lands there.
 * Nothing is taken from the bag here: the server's answer clears the selection and requests a
 * redraw.
 */
#include "Brisol/home/WQ_Home_SmeltLogic.h"

#include "Brisol/items/EquipTexts.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

// Null for an empty slot as well as for an id without an equipment entry, so callers use it as the
// test for equipment.
const CItemEquip* EquipOf(const SCharItem& item) {
    return item.IsNull()
               ? nullptr
               : CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(item.itembaseinfo.ustItemID);
}
// Null for an empty place (id 0), without a player, or when the piece has left the bag. Callers
// rely on this to detect stale ids.
const SCharItem* InBag(std::int64_t onlyId) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && onlyId != 0 ? player->GetBag().GetItemByOnlyeID(onlyId) : nullptr;
}

/// Blue, as its frame shows it, or better, or refined.
bool IsGood(const SCharItem& item) {
    // Compared with the number of affixes, or with the table's level if there are none. Two
    // affixes on a piece of level 4 count as 2, so it is not good unless refined; no affixes at
    // level 3 is good.
    constexpr std::int32_t kBlue = 3;
    const CItemEquip* equip = EquipOf(item);
    const std::int32_t affixes = item.CountAffixNum();
    return equip &&
           ((affixes > 0 ? affixes : equip->ustLevel) >= kBlue || item.equipdata.m_nIntensifyLevelES > 0);
}

}  // namespace

void WQ_Home_SmeltLogic::InitData() {
    using Self = WQ_Home_SmeltLogic;
    // Places count from 1 in the widget names, but m_selected counts from 0, hence the place - 1
    // elsewhere.
    for (std::int32_t place = 1; place <= kPlaces; ++place)
        BindClick(GetUI()->GetButton_SmithItemObject(place), &Self::Button_SmithItemOnButtonClick);
    BindClick(GetUI()->GetButton_AutoFillObject(), &Self::Button_AutoFillOnButtonClick);
    BindClick(GetUI()->GetButton_StartSmeltObject(), &Self::Button_StartSmeltOnButtonClick);
    BindClick(GetUI()->GetButton_SmithObject(), &Self::Button_SmithOnButtonClick);
    BindClick(GetUI()->GetButton_CloseSelectorObject(), &Self::Button_CloseSelectorOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(GetUI()->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    // Only 1 to 3 affixes are ticked here; the boxes for 0, 4 and 5 keep the state they come with.
    for (Toggle* box : {GetUI()->GetCheckBox_Quality1Object(), GetUI()->GetCheckBox_Quality2Object(),
                        GetUI()->GetCheckBox_Quality3Object()})
        if (box) box->SetValue(true);  // more affixes are worth keeping
    OnAnswer<&Self::OnSmelt>(this);
}

// The selection is dropped on opening, not on closing, so each visit starts with empty places and
// a closed selector.
void WQ_Home_SmeltLogic::SetVisible(bool bShow) {
    if (bShow && GetUI()) {
        ClearSelectedItem();
        ShowWidget(GetUI()->GetPanel_SelectorObject(), false);
    }
    Logic::SetVisible(bShow);
}

void WQ_Home_SmeltLogic::OpenFor(std::int32_t place) {
    // This must come before the choice below, because showing the window clears the selection.
    SetVisible(true);
    // The place counts from 1 and the bag index from 0: place 5 is index 4. A locked piece or one
    // that is no equipment isn't found, and the window then opens empty. Without a player the list
    // is empty, so the pointer in the loop isn't touched.
    for (const SCharItem* item : FindEquipment())
        if (GameMain::m_GameMainPlayer->GetBag().GetItemIndexByOnlyID(item->itembaseinfo.nOnlyInt) ==
            place - 1)
            m_selected[0] = item->itembaseinfo.nOnlyInt;
    Refresh();
}

void WQ_Home_SmeltLogic::Refresh() {
    if (!GetUI()) return;
    // A piece may have been worn or sold meanwhile.
    for (std::int64_t& onlyId : m_selected)
        if (!InBag(onlyId)) onlyId = 0;
    // Asked only after the stale ids are gone; otherwise a selection whose pieces have all left
    // the bag would still count as filled.
    const bool empty = IsEmpty();
    ShowWidget(GetUI()->GetPanel_ResultInfoObject(), !empty);
    ShowWidget(GetUI()->GetPanel_TipsAlertObject(), empty);
    SetText(GetUI()->GetLabel_Smelt_TipsObject(), UICommon::GetString(eEnumType_WQ_SmeltUI_SelectItem_Tips));
    // Start and auto-fill take turns: one needs a selection, the other is offered only without
    // one.
    ShowWidget(GetUI()->GetButton_StartSmeltObject(), !empty);
    ShowWidget(GetUI()->GetButton_AutoFillObject(), empty);
    for (std::int32_t place = 1; place <= kPlaces; ++place) {
        Button* cell = GetUI()->GetButton_SmithItemObject(place);
        if (!cell) continue;
        if (const SCharItem* item = InBag(m_selected[static_cast<std::size_t>(place - 1)]))
            UICommon::SetItemBaseIcon(cell->Owner(), *item, {.bSelected = true});
        else
            UICommon::ClearItemIcon(cell->Owner(), true, true);
    }
    if (!empty) ShowPreview();
}

// Sums over all places what the pieces return. Refining steps run from the hedge level up to, but
// not including, the present level: hedge 2 and level 5 give back steps 2, 3 and 4.
ItemCounts WQ_Home_SmeltLogic::CalcPreviewSmeltItem() const {
    ItemCounts materials;
    for (const std::int64_t onlyId : m_selected) {
        const SCharItem* item = InBag(onlyId);
        const CItemEquip* equip = item ? EquipOf(*item) : nullptr;
        if (!equip) continue;
        // The first entry for exactly this number of affixes whose item exists is used, and the
        // break keeps a piece from matching twice. Two pieces that give 3 and 4 of one material
        // add up to 7.
        for (const SAffixReBItem& given : equip->sAffixReBItem) {
            if (given.stAffixCount != item->CountAffixNum() ||
                !CItemDetail::GetTheItemDetail()->GetItemByID(given.stItemID))
                continue;
            materials[static_cast<std::uint16_t>(given.stItemID)] += given.stItemCount;
            break;
        }
        // What refining has taken comes back.
        for (int level = item->equipdata.m_nIntensifyHedgeLevel; level < item->equipdata.m_nIntensifyLevelES;
             ++level)
            if (const CJingLian_wqPair* step = CJingLian_wqTable::Instance()->GetJingLian_wqPair(level))
                for (const auto& [material, count] : step->m_dictAffixCount) materials[material] += count;
    }
    // Item 1 is left out of the preview. This stands after both sums, since either may have added
    // it.
    materials.erase(1);
    return materials;
}

void WQ_Home_SmeltLogic::ShowPreview() {
    const ItemCounts counts = CalcPreviewSmeltItem();
    // Copied to a vector because the rows are filled by index. The fill function holds it by
    // reference, so it may run only during this call; later clicks read the ItemID stored in the
    // cell.
    const std::vector<std::pair<std::uint16_t, std::int32_t>> materials(counts.begin(), counts.end());
    FillList<Entry_SmeltPreviewItemCtrl>(
        GetUI()->GetGrid_SmeltPreviewItemsObject(), GetUI()->GetEntry_SmeltPreviewItemObject(),
        materials.size(),
        [this](Entry_SmeltPreviewItemCtrl& cell) {
            BindClick(&cell, &WQ_Home_SmeltLogic::Evt_SelectPreviewItemClick);
        },
        [&](Entry_SmeltPreviewItemCtrl& cell, std::size_t i) {
            cell.ItemID = materials[i].first;
            UICommon::SetItemBaseIcon(
                cell.GetItemBaseIconObject(), cell.ItemID,
                {.nCount = materials[i].second, .eCount = IconLook::Count::Number, .bShowItemName = true});
        });
}

// Offers unlocked equipment that isn't selected yet, the least valuable first: by affixes, then
// wear level, item id and unique id. One affix at level 40 thus comes before two at level 10. The
// unique id makes the order the same each time.
std::vector<const SCharItem*> WQ_Home_SmeltLogic::FindEquipment() const {
    std::vector<std::pair<std::array<std::int64_t, 4>, const SCharItem*>> found;
    if (GameMain::m_GameMainPlayer)
        for (const SCharItem& item : GameMain::m_GameMainPlayer->GetBag().GetPackItems())
            if (const CItemEquip* equip = EquipOf(item);
                equip && !item.storageinfo.bIsLocked && !IsSelected(item.itembaseinfo.nOnlyInt))
                found.push_back({{item.CountAffixNum(), equip->ustNeedWearLevel, equip->ustItemID,
                                  item.itembaseinfo.nOnlyInt},
                                 &item});
    std::sort(found.begin(), found.end());
    std::vector<const SCharItem*> items;
    for (const auto& [keys, item] : found) items.push_back(item);
    return items;
}

// Asked with 0 it says yes while a place is empty, so pass only ids of real items.
bool WQ_Home_SmeltLogic::IsSelected(std::int64_t onlyId) const {
    return std::find(m_selected.begin(), m_selected.end(), onlyId) != m_selected.end();
}

void WQ_Home_SmeltLogic::Button_SmithItemOnButtonClick(SceneObject* cell) {
    // The handler is shared by all places, so the cell is compared with each to find its number.
    // m_place must be set before the selector opens, as Evt_SelectMaterialClick puts the piece
    // there.
    for (std::int32_t place = 1; place <= kPlaces; ++place)
        if (const Button* own = GetUI()->GetButton_SmithItemObject(place); own && own->Owner() == cell)
            m_place = static_cast<std::size_t>(place - 1);
    // A click on a filled place only empties it; a second click opens the selector.
    if (m_selected[m_place] != 0) {
        m_selected[m_place] = 0;
        return Refresh();
    }
    ShowWidget(GetUI()->GetPanel_SelectorObject(), true);
    const std::vector<const SCharItem*> items = FindEquipment();
    FillList<Entry_SmeltMaterialCtrl>(
        GetUI()->GetGrid_EntryListObject(), GetUI()->GetEntry_SmeltMaterialObject(), items.size(),
        [this](Entry_SmeltMaterialCtrl& row) {
            // The row chooses the piece, while its icon only shows the details.
            BindClick(&row, &WQ_Home_SmeltLogic::Evt_SelectMaterialClick);
            BindClick(row.GetItemBaseIconObject(), &WQ_Home_SmeltLogic::Evt_SelectMaterialIconClick);
        },
        [&](Entry_SmeltMaterialCtrl& row, std::size_t i) {
            row.ItemOnlyId = items[i]->itembaseinfo.nOnlyInt;
            if (Button* icon = row.GetItemBaseIconObject())
                UICommon::SetItemBaseIcon(icon->Owner(), *items[i],
                                          {.bShowItemName = true, .bShowItemReqLv = true});
        });
    if (Grid* list = GetUI()->GetGrid_EntryListObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void WQ_Home_SmeltLogic::Evt_SelectMaterialClick(SceneObject* row) {
    DebugCustom::Log("Evt_SelectMaterialClick");
    const std::int64_t onlyId = row->Get<Entry_SmeltMaterialCtrl>()->ItemOnlyId;
    ShowWidget(GetUI()->GetPanel_SelectorObject(), false);
    // The piece may have left the bag while the selector was open; the place then stays empty.
    if (InBag(onlyId)) m_selected[m_place] = onlyId;
    Refresh();
}
void WQ_Home_SmeltLogic::Evt_SelectMaterialIconClick(SceneObject* icon) {
    DebugCustom::Log("Evt_SelectMaterialIconClick");
    // The click comes from the icon inside the row, so the id is sought upwards; a preview cell
    // carries its own.
    if (const SCharItem* item = InBag(icon->GetAbove<Entry_SmeltMaterialCtrl>()->ItemOnlyId))
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(*item);
}
void WQ_Home_SmeltLogic::Evt_SelectPreviewItemClick(SceneObject* cell) {
    DebugCustom::Log("Evt_SelectPreviewItemClick");
    ShowWidget(GetUI()->GetPanel_SelectorObject(), false);
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(cell->Get<Entry_SmeltPreviewItemCtrl>()->ItemID);
}
void WQ_Home_SmeltLogic::Button_CloseSelectorOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_SelectorObject(), false);
}

void WQ_Home_SmeltLogic::Button_AutoFillOnButtonClick(SceneObject*) {
    // The position in this array is the number of affixes, so the order matters. Six or more have
    // no box and are passed over.
    const Toggle* const boxes[] = {
        GetUI()->GetCheckBox_Quality0Object(), GetUI()->GetCheckBox_Quality1Object(),
        GetUI()->GetCheckBox_Quality2Object(), GetUI()->GetCheckBox_Quality3Object(),
        GetUI()->GetCheckBox_Quality4Object(), GetUI()->GetCheckBox_Quality5Object()};
    // Must precede FindEquipment, which leaves out selected pieces; otherwise those already laid
    // in could not be chosen again.
    ClearSelectedItem();
    std::size_t place = 0;
    for (const SCharItem* item : FindEquipment()) {
        const int affixes = item->CountAffixNum();
        const Toggle* box = affixes < std::ssize(boxes) ? boxes[affixes] : nullptr;
        // As the list is sorted, the lowest ticked pieces fill the places first. With 1 to 3
        // ticked, pieces of 0, 1, 1 and 4 affixes fill two places.
        if (box && box->Value() && place < m_selected.size())
            m_selected[place++] = item->itembaseinfo.nOnlyInt;
    }
    if (place == 0) MessageTipsLogic::Tip(eEnumType_EmptyBatchDelItemListing);
    Refresh();
}

void WQ_Home_SmeltLogic::Button_StartSmeltOnButtonClick(SceneObject*) {
    if (IsEmpty()) return;
    // The ids are copied now, so the request names the pieces the player was asked about, even if
    // the selection changes while the question is open.
    const auto smelt = [this, pieces = m_selected](bool yes) {
        if (yes) AskServer(GetUI()->GetButton_StartSmeltObject(), Msg_C_S_Req_Tovu_Smelt{pieces});
    };
    const bool good = std::any_of(m_selected.begin(), m_selected.end(), [](std::int64_t onlyId) {
        const SCharItem* item = InBag(onlyId);
        return item && IsGood(*item);
    });
    // Ordinary pieces go without a question; a single good one is enough to ask.
    if (!good) return smelt(true);
    MessageBoxLogic::ShowAlarm(UICommon::GetString(kText_SmeltAskGood), smelt, eShowYesOrNoType::eTypeYesNo);
}

void WQ_Home_SmeltLogic::OnSmelt(const MsgHeader&, const Msg_S_C_Ack_Tovu_Smelt& answer) {
    // On failure the selection stays, so the player can try again.
    if (answer.m_emResualt != answer.emRE_Success) return MessageTipsLogic::Tip(eEnumType_Fail);
    ClearSelectedItem();
    UIUpdate::NeedUpdateUI();
}

void WQ_Home_SmeltLogic::Button_SmithOnButtonClick(SceneObject*) {
    GameLogicManager::GetInstance()->UILogic()->ChangeTo(eUI_WQ_Home_Smelt, eUI_WQ_Home_Smith);
}
