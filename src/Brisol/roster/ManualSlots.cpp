/*
 * Lets the player pick manuals from the bag for a list of needs, one slot for each need. A click
 * on a slot leads to `Choose`, which lists what fits; a click in that list writes to `m_picks` and
 * refreshes the window, and `Refresh` draws the pick or, without one, the need. `WhyNot` judges
 * the picks, while `HasAll` asks whether the bag could meet the needs at all, whatever is picked.
 * Locked items are left out throughout, and a pick in one slot lessens what is left for the
 * others.
 */
#include "Brisol/roster/ManualSlots.h"

#include <algorithm>
#include <set>

#include "Brisol/items/ItemCellRow.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/roster/WindowParts.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Sprite.h"

using enum eString_client_EnumType;

namespace {

using NeedType = SNeedMiji::ENeedMijiType;

// Null tells that the item is no manual; `HasAll` and `Choose` sift the bag with it.
const CItemReel* FindManual(std::int32_t itemId) {
    return CItemDetail::GetTheItemDetail()->GetItemByID<CItemReel>(itemId);
}

std::string BookOfKind(std::int32_t kind, const std::string& unknown) {
    static const std::map<std::int32_t, std::string> kBooks = {
        {0, "book_dao"},      {1, "book_jian"},    {2, "book_qiang"},   {3, "book_quan"},
        {4, "book_neigong"},  {5, "book_dao"},     {6, "book_qingong"}, {10, "book_waigong"},
        {11, "book_neigong"}, {12, "book_qingong"}};
    const auto found = kBooks.find(kind);
    return found == kBooks.end() ? unknown : found->second;
}

/// What is locked nobody gives away.
bool IsFree(const SCharItem& item) {
    return !item.IsNull() && !item.storageinfo.bIsLocked;
}
// Adds up the stacks: one of 3 and one of 2 with the same id give 5. Without a player it is 0.
std::int64_t CountFree(std::uint16_t itemId) {
    std::int64_t count = 0;
    if (const LocalPlayer* player = GameMain::m_GameMainPlayer)
        for (const SCharItem& item : player->GetBag().GetPackItems())
            if (IsFree(item) && item.itembaseinfo.ustItemID == itemId)
                count += item.itembaseinfo.ustItemCount;
    return count;
}

/// Whether there is another manual for each need from the nth on.
bool CanMeet(const std::vector<SNeedMiji>& needs, std::size_t n, std::map<std::uint16_t, int>& manuals) {
    // No need is left over, so the manuals taken on the way here suffice. An empty list is met at
    // once.
    if (n == needs.size()) return true;
    for (auto& [id, count] : manuals) {
        // The ids must be those of manuals, as `HasAll` makes sure when it fills the map, since
        // the look-up isn't checked here.
        if (count < 1 || !IsManualWanted(*FindManual(id), needs[n])) continue;
        // Takes a copy, tries the remaining needs, and puts it back if they fail. Say there is one
        // A and one B, the first need accepts both and the second just A: with A taken first the
        // second need fails, so A goes back, B is taken, and A is left for the second. Taking the
        // first match for good would wrongly answer no.
        --count;
        if (CanMeet(needs, n + 1, manuals)) return true;
        ++count;
    }
    return false;
}

}  // namespace

// `wanted` is a group or a single kind. Kind 2 fits the WaiGong group through its range, and a
// wish for kind 2 through the default case, but not a wish for kind 3.
bool IsManualOfKind(std::int32_t kind, std::int32_t wanted) {
    switch (static_cast<enumTovu_XiuWei_Group>(wanted)) {
        case enumTovu_XiuWei_Group::eProficientGrp_WaiGong:
            return kind >= 0 && kind <= 3;
        case enumTovu_XiuWei_Group::eProficientGrp_NeiGong:
            return kind == 4 || kind == 5;
        case enumTovu_XiuWei_Group::eProficientGrp_QingGong:
            return kind == 6;
        default:
            return kind == wanted;
    }
}

bool IsManualWanted(const CItemReel& manual, const SNeedMiji& need) {
    if (need.eNeedMijiType == NeedType::eType_MijiID) return manual.ustItemID == need.stIDorCat;
    // A need that names neither an id nor a rank accepts any manual.
    if (need.eNeedMijiType != NeedType::eType_MijiRank) return true;
    const CMartialCheatsPair* row = WQ_SkillTool::GetMijiCfgBySkill(manual.ustAddSkillID);
    // The rank must be equal, not just reached: a need of rank 3 refuses a manual of rank 4.
    return row && row->m_nSkillQuality == need.stRank && IsManualOfKind(row->m_nChildTyp, need.stIDorCat);
}

void TellWuShiPoints(std::int64_t points) {
    if (CItemDetail::GetTheItemDetail()->GetItemByID(kWuShiPointItem))
        MessageTipsLogic::Tip(UICommon::GetString(eEnumType_GetItemInfo,
                                                  LogicCommon::GetItemColorName(kWuShiPointItem), points));
}

void ManualSlots::InitData(Logic& window, const Widgets& widgets) {
    m_window = &window;
    m_selector = widgets.selector;
    m_list = widgets.list;
    m_row = widgets.row;
    m_none = widgets.none;
    m_unknownKind = widgets.unknownKind;
    m_showsOne = widgets.showsOne;
    SetText(widgets.none ? widgets.none->Owner()->Get<Label>() : nullptr, widgets.nothingFits);
    for (std::size_t i = 0; i < kSlots; ++i) {
        m_slots[i] = widgets.slots[i] ? widgets.slots[i]->Owner() : nullptr;
        // The handlers hold `this`, so the object must stay in place as long as the window can
        // call them. `i` is copied, which gives each slot its own number.
        window.OnClick(widgets.slots[i], [this, i](SceneObject*) { Choose(i); });
    }
    window.OnClick(widgets.close, [this](SceneObject*) { ShowWidget(m_selector.Get(), false); });
}

// Draws no slot: they show the old picks until the next `Refresh`.
void ManualSlots::Clear() {
    m_picks = {};
    ShowWidget(m_selector.Get(), false);
}

std::optional<ManualSlots::Refusal> ManualSlots::WhyNot() const {
    // A pick of 0 is an empty slot, so the filled ones are what remains after the zeros. Too many
    // are refused like too few.
    const auto filled = kSlots - static_cast<std::size_t>(std::count(m_picks.begin(), m_picks.end(), 0));
    if (filled != m_needs.size()) return Refusal::Number;
    // `Left` takes off the picks of the other slots: the same manual in two slots with one copy in
    // the bag leaves 1 - 1 = 0 for either, which is refused.
    for (std::size_t i = 0; i < kSlots; ++i)
        if (m_picks[i] != 0 && Left(m_picks[i], i) < 1) return Refusal::NotHeld;
    for (std::size_t i = 0; i < m_needs.size(); ++i) {
        const CItemReel* manual = FindManual(m_picks[i]);
        if (!manual) return Refusal::NotManual;
        if (!IsManualWanted(*manual, m_needs[i])) return Refusal::Unfit;
    }
    return std::nullopt;
}

bool ManualSlots::HasAll(const std::vector<SNeedMiji>& needs) {
    // `CanMeet` lowers these counts while it tries, so they are gathered anew for each question.
    std::map<std::uint16_t, int> manuals;
    if (const LocalPlayer* player = GameMain::m_GameMainPlayer)
        for (const SCharItem& item : player->GetBag().GetPackItems())
            if (IsFree(item) && FindManual(item.itembaseinfo.ustItemID))
                manuals[item.itembaseinfo.ustItemID] += item.itembaseinfo.ustItemCount;
    return CanMeet(needs, 0, manuals);
}

std::int64_t ManualSlots::Left(std::uint16_t itemId, std::size_t slot) const {
    std::int64_t left = CountFree(itemId);
    // The comparison counts as 1 or 0: with 3 free copies and two other slots that hold the
    // manual, 1 is left. The slot's own pick isn't taken off.
    for (std::size_t i = 0; i < kSlots; ++i) left -= i != slot && m_picks[i] == itemId;
    return left;
}

void ManualSlots::Refresh() {
    for (std::size_t i = 0; i < kSlots; ++i) {
        SceneObject* slot = m_slots[i].Get();
        ShowWidget(slot, i < m_needs.size());
        if (!slot || i >= m_needs.size()) continue;
        // A pick whose last free copy is gone is drawn as a need again, but it stays in `m_picks`,
        // and `WhyNot` then answers `NotHeld`.
        const bool held = m_picks[i] != 0 && CountFree(m_picks[i]) > 0;
        ShowWidget(slot->Child("Sprite_MijiType"), !held);
        if (held)
            UICommon::SetItemBaseIcon(slot, m_picks[i],
                                      {.nCount = 1,
                                       .eCount = m_showsOne ? IconLook::Count::Number : IconLook::Count::None,
                                       .bShowItemName = true,
                                       .bSelected = true});
        else
            ShowNeed(slot, m_needs[i]);
    }
}

void ManualSlots::ShowNeed(SceneObject* slot, const SNeedMiji& need) const {
    // The slot may still show an earlier pick, so that is cleared before the need is written.
    UICommon::ClearItemIcon(slot, true, true);
    std::string title, picture;
    std::int32_t quality = need.stRank;
    // A need by rank has no item to show, so its title is put together from rank and kind, and the
    // picture is a book of that kind. Otherwise the item itself gives name, picture and quality;
    // an unknown one leaves title and picture empty.
    if (need.eNeedMijiType == NeedType::eType_MijiRank) {
        title = TableCommon::GetSkillRankTitle(need.stRank) + TableCommon::GetPotentialTitle(need.stIDorCat);
        picture = BookOfKind(need.stIDorCat, m_unknownKind);
    } else if (const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(need.stIDorCat)) {
        title = item->strItemName;
        picture = item->strIconInItemBag;
        quality = item->ustLevel;
    }
    SceneObject* name = slot->Child("base_name");
    ShowWidget(name, true);
    UICommon::SetQualityText(name ? name->Get<Label>() : nullptr, title, quality);
    SceneObject* kind = slot->Child("Sprite_MijiType");
    if (Sprite* sprite = kind ? kind->Get<Sprite>() : nullptr) sprite->SetSpriteName(picture);
}

void ManualSlots::Choose(std::size_t slot) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (slot >= m_needs.size() || !player) return;
    // Kept for the click on a row, whose handler captures `this` but not the slot.
    m_current = slot;
    ShowWidget(m_selector.Get(), true);
    // A set, so that several stacks of a manual make one row; the greater ids come first.
    std::set<std::uint16_t, std::greater<>> fitting;
    for (const SCharItem& item : player->GetBag().GetPackItems()) {
        const std::uint16_t id = item.itembaseinfo.ustItemID;
        const CItemReel* manual = IsFree(item) ? FindManual(id) : nullptr;
        // The present pick stays in the list even if it doesn't fit the need or the other slots
        // have taken the remaining copies.
        const bool chosen = id == m_picks[slot];
        if (manual && (chosen || (IsManualWanted(*manual, m_needs[slot]) && Left(id, slot) > 0)))
            fitting.insert(id);
    }
    std::vector<std::uint16_t> ids(fitting.begin(), fitting.end());
    // Moves the pick to the front and keeps the order of the others: 9, 7, 4 with 7 picked become
    // 7, 9, 4.
    std::stable_partition(ids.begin(), ids.end(), [&](std::uint16_t id) { return id == m_picks[slot]; });
    FillList<ItemCellRow>(
        m_list.Get(), m_row.Get(), ids.size(),
        [this](ItemCellRow& row) {
            m_window->OnClick(&row, [this](SceneObject* chosen) {
                DebugCustom::Log("Evt_SelectMaterialClick");
                m_picks[m_current] = chosen->Get<ItemCellRow>()->ItemID;
                ShowWidget(m_selector.Get(), false);
                m_window->Refresh();
            });
            // The icon has a click of its own, which shows the tips of the item and picks nothing;
            // it finds the id in the row above it.
            if (SceneObject* icon = row.GetItemBaseIconObject())
                m_window->OnClick(icon->Get<Button>(), [](SceneObject* cell) {
                    DebugCustom::Log("Evt_SelectMaterialIconClick");
                    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(cell->GetAbove<ItemCellRow>()->ItemID);
                });
        },
        [&](ItemCellRow& row, std::size_t i) {
            row.ItemID = ids[i];
            // The number is that of the free copies in the bag, including those that other slots
            // have picked, unlike `Left`.
            UICommon::SetItemBaseIcon(row.GetItemBaseIconObject(), ids[i],
                                      {.nCount = CountFree(ids[i]),
                                       .eCount = IconLook::Count::Number,
                                       .bShowItemName = true,
                                       .bSelected = ids[i] == m_picks[slot]});
        });
    ShowWidget(m_none.Get(), ids.empty());
    if (m_list) UICommon::ResetPosition_ScrollViewInParent(m_list->Owner());
}
