/*
 * Collects what the player receives and shows it in a box that waits for its turn among the
 * windows. AddGetItem gathers gains in m_gains and either refreshes the open box or queues it.
 * LeaveOut takes a gain back, or notes it in m_shownElsewhere for an AddGetItem still to come, so
 * the two calls may arrive in either order.
 */
#include "Brisol/items/GeneralGetItemTipsBoxLogic.h"

#include <algorithm>

#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/WindowTurns.h"

void Entry_ItemIconCtrl::SetItemInfo(std::uint16_t id, std::uint32_t count) {
    ItemID = id;
    ItemCount = count;
    // Clears the ID of a certain piece that the cell may have shown before.
    ItemOnlyID = 0;
    UICommon::SetItemBaseIcon(GetItemIconObject(), id,
                              {.nCount = count, .eCount = IconLook::Count::Number, .bShowItemName = true});
}
void Entry_ItemIconCtrl::SetItemInfo(const SCharItem& item) {
    ItemID = item.itembaseinfo.ustItemID;
    ItemCount = item.itembaseinfo.ustItemCount;
    ItemOnlyID = item.itembaseinfo.nOnlyInt;
    UICommon::SetItemBaseIcon(GetItemIconObject(), item,
                              {.eCount = IconLook::Count::Number, .bShowItemName = true});
}

void GeneralGetItemTipsBoxLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseObject(), &GeneralGetItemTipsBoxLogic::OnClose);
    BindClick(GetUI()->GetButton_CloseMakeObject(), &GeneralGetItemTipsBoxLogic::OnClose);
}

void GeneralGetItemTipsBoxLogic::AddGetItem(std::uint16_t ustItemID, std::uint32_t ustItemCount) {
    if (!GetUI() || !CItemDetail::GetTheItemDetail()->GetItemByID(ustItemID)) return;
    // Each note counts for one gain only; the next equal one is shown again.
    if (const auto shown = Find(m_shownElsewhere, ustItemID, ustItemCount); shown != m_shownElsewhere.end()) {
        m_shownElsewhere.erase(shown);
        return;
    }
    const bool waits = WindowTurns::IsWaiting(*this);
    // Neither open nor waiting means that the list is left from a box already closed. While the
    // box waits, the gains add up.
    if (!IsShow() && !waits) m_gains.clear();
    m_gains.push_back({ustItemID, ustItemCount});
    if (IsShow())
        Refresh();
    else if (!waits)
        WindowTurns::Open(*this);
}

// ID and count must both match: a note for 5 pieces doesn't cover gains of 3 and 2.
std::vector<GeneralGetItemTipsBoxLogic::Gain>::iterator GeneralGetItemTipsBoxLogic::Find(
    std::vector<Gain>& gains, std::uint16_t itemId, std::uint32_t count) {
    return std::find_if(gains.begin(), gains.end(),
                        [=](const Gain& one) { return one.itemId == itemId && one.count == count; });
}

// Only a waiting box gives a gain back. With the box open or the gain not found, the note is kept
// for later.
void GeneralGetItemTipsBoxLogic::LeaveOut(std::uint16_t itemId, std::uint32_t count) {
    const auto gain = WindowTurns::IsWaiting(*this) ? Find(m_gains, itemId, count) : m_gains.end();
    if (gain == m_gains.end()) return m_shownElsewhere.push_back({itemId, count});
    m_gains.erase(gain);
    // With nothing left to show, the box mustn't take its turn.
    if (m_gains.empty()) WindowTurns::GiveUp(*this);
}

void GeneralGetItemTipsBoxLogic::SetVisible(bool bShow) {
    // Has to be found out before the base class changes IsShow. Showing an open box again keeps
    // its scroll position.
    const bool opens = bShow && !IsShow();
    Logic::SetVisible(bShow);
    if (opens && GetUI()) UICommon::ResetPosition_ScrollViewInParent(GetUI()->GetGridObject()->Owner());
}

void GeneralGetItemTipsBoxLogic::Refresh() {
    if (!GetUI()) return;
    FillList<Entry_ItemIconCtrl>(
        GetUI()->GetGridObject(), GetUI()->GetEntry_ItemIconObject(), m_gains.size(),
        [this](Entry_ItemIconCtrl& row) { BindClick(&row, &GeneralGetItemTipsBoxLogic::OnItem); },
        [this](Entry_ItemIconCtrl& row, std::size_t i) {
            row.SetItemInfo(m_gains[i].itemId, m_gains[i].count);
        });
}

void GeneralGetItemTipsBoxLogic::OnClose(SceneObject*) {
    SetVisible(false);
}

void GeneralGetItemTipsBoxLogic::OnItem(SceneObject* cell) {
    if (const auto* row = cell->Get<Entry_ItemIconCtrl>())
        WQ_GeneralItemTipsBoxLogic::GetInstance()->ShowItemInfo(row->ItemID);
}
