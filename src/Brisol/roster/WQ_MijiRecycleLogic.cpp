/*
 * Lets the player pick manuals from the bag and trade them for martial points. The choice lives in
 * m_picks as unique ids: the one-tap button and the selector list both draw on Manuals(), write
 * ids there and call Refresh, which draws the window anew from them. Items are looked up by id
 * each time, so one that has left the bag is simply not found. Starting sends the ids to the
 * server, after a question if a rare manual is among them, and OnRecycle empties the choice when
 * the server agrees.
 */
#include "Brisol/roster/WQ_MijiRecycleLogic.h"

#include <algorithm>

#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TellRefusal.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/ManualSlots.h"
#include "Brisol/roster/NpcHead.h"
#include "Brisol/roster/WindowParts.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_AskRare{1522};

constexpr std::int32_t kBuyer = 42;      // who takes the manuals
constexpr std::int32_t kRareFrom = 3;    // asks before such a manual goes
constexpr std::int32_t kNeverFrom = 10;  // such manuals aren't taken

// An id of 0 means an empty place and gives null without asking the bag, as does a missing player.
// Callers use the pointer at once and keep only the id.
const CCharItem* FindItem(std::int64_t onlyId) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && onlyId != 0 ? player->GetBag().GetItemByOnlyeID(onlyId) : nullptr;
}
// An item without a definition counts as quality 0, which no quality box stands for.
std::int32_t QualityOf(const CCharItem& item) {
    const CItemCommon* definition = CItemDetail::GetTheItemDetail()->GetItemByID(item.itembaseinfo.ustItemID);
    return definition ? definition->ustLevel : 0;
}
/// For one piece.
std::int32_t PointsFor(const CCharItem& item) {
    // A manual that the table doesn't list is worth 0, both in the total and as the price in the
    // list.
    const auto* row =
        CMartialRecycle_wqTable::Instance()->GetMartialRecycle_wqPair(item.itembaseinfo.ustItemID);
    return row ? row->m_nWuShiPoint : 0;
}

// The order matters: index i stands for quality i + 1, here as in m_qualities. An entry can be
// null, so check it before use.
std::array<Toggle*, 5> QualityBoxes(const WQ_MijiRecycleUI& ui) {
    return {ui.GetCheckBox_Quality1Object(), ui.GetCheckBox_Quality2Object(), ui.GetCheckBox_Quality3Object(),
            ui.GetCheckBox_Quality4Object(), ui.GetCheckBox_Quality5Object()};
}

}  // namespace

void WQ_MijiRecycleLogic::InitData() {
    using Self = WQ_MijiRecycleLogic;
    const WQ_MijiRecycleUI& ui = *GetUI();
    BindClick(ui.GetButton_AutoFillObject(), &Self::Button_AutoFillOnButtonClick);
    BindClick(ui.GetButton_StartRecycleObject(), &Self::Button_StartRecycleOnButtonClick);
    OnClick(ui.GetButton_CloseObject(), [this](SceneObject*) { SetVisible(false); });
    OnClick(ui.GetButton_CloseSelectorObject(),
            [this](SceneObject*) { ShowWidget(GetUI()->GetPanel_SelectorObject(), false); });
    // The places count from 0 in m_picks, the buttons from 1.
    for (std::size_t i = 0; i < kSlots; ++i)
        OnClick(ui.GetButton_RecycleItemObject(static_cast<int>(i) + 1),
                [this, i](SceneObject*) { ClickRecycleItem(i); });
    // The click copies the box's value into m_qualities, which the one-tap choice reads and
    // Refresh writes back to the boxes. A redraw therefore keeps what the player has ticked.
    for (int i = 0; i < kQualities; ++i)
        OnClick(QualityBoxes(ui)[static_cast<std::size_t>(i)], [this, i](SceneObject* box) {
            m_qualities[static_cast<std::size_t>(i)] = box->Get<Toggle>()->Value();
        });
    // The hint shows only while the label is held down. Its text is set on the press, so nothing
    // has to fill it beforehand.
    if (const Label* points = ui.GetLabel_CurWuShiPointObject())
        UIMessageManager::GetInstance()->AddPressNotify(points->Owner(), [this](SceneObject*, bool down) {
            SceneObject* hint = GetUI()->GetPanel_WuShiPointToolTipsObject();
            ShowWidget(hint, down);
            if (hint)
                SetText(hint->GetBelow<Label>(true),
                        LogicCommon::GetItemDetailInfoByID(kWuShiPointItem, false));
        });
    ShowWidget(ui.GetPanel_WuShiPointToolTipsObject(), false);
    OnAnswer<&Self::OnRecycle>(this);
}

// The old choice goes before the window shows, so that it can't be drawn with it. The ticked
// qualities stay as they were.
void WQ_MijiRecycleLogic::ShowRecycle() {
    m_picks = {};
    SetVisible(true);
}

// The selector closes along with the window; otherwise it would still be open the next time. This
// can be called before there is a UI, hence the check.
void WQ_MijiRecycleLogic::SetVisible(bool bShow) {
    if (GetUI() && !bShow) ShowWidget(GetUI()->GetPanel_SelectorObject(), false);
    Logic::SetVisible(bShow);
}

// Leaves out locked items, those of quality 10 or more and whatever has no CItemReel definition.
// The pointers lead to the bag's items, so use them before the bag changes. Without a player the
// list is empty.
std::vector<const CCharItem*> WQ_MijiRecycleLogic::Manuals() {
    std::vector<const CCharItem*> manuals;
    if (const LocalPlayer* player = GameMain::m_GameMainPlayer)
        for (const CCharItem& item : player->GetBag().GetPackItems())
            if (!item.IsNull() && !item.storageinfo.bIsLocked && QualityOf(item) < kNeverFrom &&
                CItemDetail::GetTheItemDetail()->GetItemByID<CItemReel>(item.itembaseinfo.ustItemID))
                manuals.push_back(&item);
    // The minus puts high quality first; ties go by item id, then by unique id, so the order is
    // the same on each call. Qualities 2, 4, 4 with item ids 7, 9, 5 come out as item 5, item 9,
    // item 7.
    std::sort(manuals.begin(), manuals.end(), [](const CCharItem* a, const CCharItem* b) {
        const auto key = [](const CCharItem& item) {
            return std::tuple(-QualityOf(item), item.itembaseinfo.ustItemID, item.itembaseinfo.nOnlyInt);
        };
        return key(*a) < key(*b);
    });
    return manuals;
}

// An id of 0 would match an empty place, so ask only about real items.
bool WQ_MijiRecycleLogic::IsPicked(std::int64_t onlyId) const {
    return std::find(m_picks.begin(), m_picks.end(), onlyId) != m_picks.end();
}

void WQ_MijiRecycleLogic::Refresh() {
    const WQ_MijiRecycleUI* ui = GetUI();
    if (!ui) return;
    std::int32_t points = 0;
    for (std::size_t i = 0; i < kSlots; ++i) {
        const CCharItem* item = FindItem(m_picks[i]);
        const Button* slot = ui->GetButton_RecycleItemObject(static_cast<int>(i) + 1);
        // One piece of each manual counts, whatever the size of its stack. Picks worth 30 and 50
        // make 80, and one no longer in the bag adds nothing and is drawn as an empty place.
        if (item) points += PointsFor(*item);
        if (slot && item)
            UICommon::SetItemBaseIcon(slot->Owner(), item->itembaseinfo.ustItemID,
                                      {.nCount = 1,  // one piece goes at a time
                                       .eCount = IconLook::Count::Number,
                                       .bSelected = true});
        else if (slot)
            UICommon::ClearItemIcon(slot->Owner(), true, true);
    }
    // Goes by the ids, not by the items found. Just one of the two buttons shows at a time, so the
    // one-tap choice is offered only while no place is taken.
    const bool empty = m_picks == Picks{};
    ShowWidget(ui->GetButton_StartRecycleObject(), !empty);
    ShowWidget(ui->GetButton_AutoFillObject(), empty);
    ShowNpc(kBuyer, UICommon::GetString(eEnumType_WQ_MijiRecycle_Npc_ChatInfo),
            {ui->GetSprite_NPCBgObject(), ui->GetLabel_NpcNameObject(), ui->GetLabel_NpcLevelObject(),
             ui->GetLabel_ChatInfoObject()});
    SetText(ui->GetLabel_CurWuShiPointObject(),
            LogicCommon::FormatCommonNumString(UICommon::GetItemCount(kWuShiPointItem)));
    SetText(ui->GetLabel_RewardWuShiPointObject(), std::to_string(points));
    for (int i = 0; i < kQualities; ++i)
        if (Toggle* box = QualityBoxes(*ui)[static_cast<std::size_t>(i)])
            box->SetValue(m_qualities[static_cast<std::size_t>(i)]);
}

// Takes the best manuals of the ticked qualities and fills the places from the first on. With only
// 1 and 2 ticked, as at the start, two manuals of quality 3 are passed over and three of quality 2
// land in places 0 to 2. A stack takes a single place. It doesn't clear the other places, since
// Refresh shows the button only when all are empty.
void WQ_MijiRecycleLogic::Button_AutoFillOnButtonClick(SceneObject*) {
    std::size_t slot = 0;
    for (const CCharItem* item : Manuals()) {
        const std::int32_t quality = QualityOf(*item);
        // The range is checked before the index: quality 0 would read before the array and quality
        // 6 past its end.
        if (slot < kSlots && quality >= 1 && quality <= kQualities &&
            m_qualities[static_cast<std::size_t>(quality - 1)])
            m_picks[slot++] = item->itembaseinfo.nOnlyInt;
    }
    if (slot == 0) MessageTipsLogic::Tip(eEnumType_WQ_MijiRecycle_NoMaterial);
    Refresh();
}

// A tap on a filled place frees it. A place that is empty, or whose manual has left the bag, opens
// the list instead.
void WQ_MijiRecycleLogic::ClickRecycleItem(std::size_t slot) {
    if (!FindItem(m_picks[slot])) return ShowSelector(slot);
    m_picks[slot] = 0;
    Refresh();
}

void WQ_MijiRecycleLogic::ShowSelector(std::size_t slot) {
    const WQ_MijiRecycleUI& ui = *GetUI();
    // Evt_SelectMaterialClick knows only the row that was tapped, so the place it is for must be
    // kept here.
    m_current = slot;
    ShowWidget(ui.GetPanel_SelectorObject(), true);
    const std::vector<const CCharItem*> manuals = Manuals();
    // The second function holds manuals by reference and mustn't outlive this call. The click
    // handlers run later, so they read the ids stored in the row instead.
    FillList<Entry_MijiRecycleMaterialCtrl>(
        ui.GetGrid_EntryListObject(), ui.GetEntry_MijiRecycleMaterialObject(), manuals.size(),
        [this](Entry_MijiRecycleMaterialCtrl& row) {
            BindClick(&row, &WQ_MijiRecycleLogic::Evt_SelectMaterialClick);
            if (SceneObject* icon = row.GetItemBaseIconObject())
                BindClick(icon, [](SceneObject* cell) {
                    DebugCustom::Log("Evt_SelectMaterialIconClick");
                    const auto* shown = cell->GetAbove<Entry_MijiRecycleMaterialCtrl>();
                    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(shown->ItemID, shown->OnlyID);
                });
        },
        [&](Entry_MijiRecycleMaterialCtrl& row, std::size_t i) {
            const SItemBaseInfo& item = manuals[i]->itembaseinfo;
            row.ItemID = item.ustItemID;
            row.OnlyID = item.nOnlyInt;
            UICommon::SetItemBaseIcon(row.GetItemBaseIconObject(), item.ustItemID,
                                      {.nCount = item.ustItemCount,
                                       .eCount = IconLook::Count::Number,
                                       .bShowItemName = true,
                                       .bSelected = IsPicked(item.nOnlyInt)});
            // The price is for one piece, though the icon shows the count of the whole stack.
            SetText(row.GetLabel_PriceObject(), LogicCommon::FormatCommonNumString(PointsFor(*manuals[i])));
        });
    SetText(ui.GetLabel_NoMartialTipsObject(), UICommon::GetString(eEnumType_WQ_MijiRecycle_NoMaterial));
    ShowWidget(ui.GetLabel_NoMartialTipsObject(), manuals.empty());
    if (const Grid* list = ui.GetGrid_EntryListObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void WQ_MijiRecycleLogic::Evt_SelectMaterialClick(SceneObject* row) {
    DebugCustom::Log("Evt_SelectMaterialClick");
    const std::int64_t chosen = row->Get<Entry_MijiRecycleMaterialCtrl>()->OnlyID;
    // A manual already picked moves instead of taking two places: if it is in place 2 and is
    // chosen for place 5, place 2 becomes 0 first. This must come before the next line, or it
    // would wipe the new pick as well.
    std::replace(m_picks.begin(), m_picks.end(), chosen, std::int64_t{0});
    m_picks[m_current] = chosen;
    ShowWidget(GetUI()->GetPanel_SelectorObject(), false);
    Refresh();
}

void WQ_MijiRecycleLogic::Button_StartRecycleOnButtonClick(SceneObject*) {
    if (m_picks == Picks{}) return;
    // Quality 3 asks and quality 2 doesn't. Picks no longer in the bag have no say.
    const bool rare = std::any_of(m_picks.begin(), m_picks.end(), [](std::int64_t id) {
        const CCharItem* item = FindItem(id);
        return item && QualityOf(*item) >= kRareFrom;
    });
    if (!rare) return Send(m_picks);
    // The question keeps its own copy of the picks, so a yes sends exactly what was asked about,
    // even if m_picks has changed meanwhile.
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(kText_AskRare),
        [this, picks = m_picks](bool yes) {
            if (yes) Send(picks);
        },
        eShowYesOrNoType::eTypeYesNo);
}

// Sends all eight places as they stand, with 0 for the empty ones. The picks come as an argument
// because the question hands over its copy.
void WQ_MijiRecycleLogic::Send(const Picks& picks) {
    AskServer(GetUI()->GetButton_StartRecycleObject(), Msg_C_S_Req_Tovu_Miji_Recycle{picks});
}

// A refusal leaves the picks in place, so the player can change them or try again; only success
// empties them.
void WQ_MijiRecycleLogic::OnRecycle(const MsgHeader&, const Msg_S_C_Ack_Tovu_Miji_Recycle& message) {
    UIUpdate::NeedUpdateUI();
    if (message.ustResult != Msg_S_C_Ack_Tovu_Miji_Recycle::emRE_Success)
        return TellRefusal(message.ustResult, {});
    m_picks = {};
    TellWuShiPoints(message.nRewardWuShiPoint);
}
