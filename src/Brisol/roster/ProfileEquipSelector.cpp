/*
 * Dresses the hero of the profile tab, either with one piece chosen from a list for a single part
 * or on all parts at once. Show records the part and a first choice, Refresh draws the list from
 * HeroEquips, a click on a row moves the choice and redraws, and the equip button wears it. The
 * steps share m_part and m_selected; the choice is kept as the unique id of an item, not as a
 * pointer, and is looked up in the bag again before use. Both equip buttons start from
 * HeroEquips::Wanted, change slots in that set and hand the whole of it to HeroEquips::Wear.
 */
#include "Brisol/roster/ProfileEquipSelector.h"

#include "Brisol/items/EquipTexts.h"
#include "Brisol/items/HeroEquips.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/player/CHero.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;

void ProfileEquipSelector::InitData() {
    using Self = ProfileEquipSelector;
    const WQ_GameMain_ProfileUI& ui = *m_tab.GetUI();
    m_tab.OnClick(ui.GetButton_EquipObject(), {this, &Self::Button_EquipOnButtonClick});
    m_tab.OnClick(ui.GetButton_AutoEquipObject(), {this, &Self::Button_AutoEquipOnButtonClick});
    m_tab.OnClick(ui.GetButton_CloseSelectorObject(), [this](SceneObject*) { Close(); });
}

void ProfileEquipSelector::ShowEquipInfoOrSelector(enumTovu_Equip ePart) {
    const CHero* hero = m_tab.CurHero();
    if (!hero) return;
    if (const SCharItem* worn = hero->GetHeroEquipByPart(ePart))
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(*worn, {.heroOnlyId = hero->OnlyID(), .justShow = false});
    else
        Show(ePart);
}

void ProfileEquipSelector::Show(enumTovu_Equip ePart) {
    SceneObject* panel = m_tab.GetUI()->GetPanel_SelectorObject();
    if (!panel) return;
    m_part = ePart;
    // The offered id is only a proposal: if the list for this part does not contain it, Refresh
    // replaces it.
    m_selected = HeroEquips::TakeOffered();
    // Has to come before Refresh, which returns at once while the panel is inactive.
    panel->SetActive(true);
    Refresh(true);
}

void ProfileEquipSelector::Close() {
    ShowWidget(m_tab.GetUI()->GetPanel_SelectorObject(), false);
}

void ProfileEquipSelector::Refresh(bool bResetPos) {
    const WQ_GameMain_ProfileUI& ui = *m_tab.GetUI();
    const CHero* hero = m_tab.CurHero();
    if (!hero || !ui.GetPanel_SelectorObject() || !ui.GetPanel_SelectorObject()->ActiveSelf()) return;
    const auto items = HeroEquips::OfItsSect(*hero, m_part);
    const bool there = std::any_of(items.begin(), items.end(), [this](const SCharItem* item) {
        return item->itembaseinfo.nOnlyInt == m_selected;
    });
    // Keeps the choice while its item is listed, otherwise takes the first item, or 0 for an empty
    // list. With items 11, 12 and 13 a choice of 12 stays; once 12 has gone it becomes 11. This
    // must be settled before the cells are filled, since they compare themselves with m_selected.
    if (!there) m_selected = items.empty() ? 0 : items.front()->itembaseinfo.nOnlyInt;
    SetText(ui.GetLabel_SelectorTitleObject(), TableCommon::GetEquipTitle(static_cast<std::int32_t>(m_part)));
    FillList<Entry_ProfileEquipCtrl>(
        ui.GetGrid_EquipListObject(), ui.GetEntry_ProfileEquipObject(), items.size(),
        [this](Entry_ProfileEquipCtrl& cell) {
            m_tab.OnClick(&cell, {this, &ProfileEquipSelector::Evt_SelectEquipClick});
            m_tab.OnClick(cell.GetItemBaseIconObject(),
                          {this, &ProfileEquipSelector::Evt_SelectEquipIconClick});
        },
        [&](Entry_ProfileEquipCtrl& cell, std::size_t i) {
            // Works on the local list by reference, so it may run only until Refresh returns; the
            // click handlers read ids from the row instead.
            cell.UpdateInfo(*items[i], items[i]->itembaseinfo.nOnlyInt == m_selected, hero->GetLevel());
        });
    if (bResetPos && ui.GetGrid_EquipListObject())
        UICommon::ResetPosition_ScrollViewInParent(ui.GetGrid_EquipListObject()->Owner());
    UICommon::ShowReady(ui.GetButton_EquipObject(), !items.empty());
    if (Label* none = ui.GetLabel_NoEquipsTipsObject()) {
        none->SetText(UICommon::GetString(eEnumType_WQ_UseItem_NoEquips));
        none->Owner()->SetActive(items.empty());
    }
}

void ProfileEquipSelector::Evt_SelectEquipClick(SceneObject* cell) {
    DebugCustom::Log("Evt_SelectEquipClick");
    const auto* row = cell->Get<Entry_ProfileEquipCtrl>();
    if (!row) return;
    // Only the id changes here. The redraw moves the mark and leaves the scroll position alone.
    m_selected = row->ItemOnlyId;
    Refresh();
}
void ProfileEquipSelector::Evt_SelectEquipIconClick(SceneObject* icon) {
    DebugCustom::Log("Evt_SelectEquipIconClick");
    if (const auto* row = icon->Parent()->Get<Entry_ProfileEquipCtrl>())
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(row->ItemID, row->ItemOnlyId);
}

void ProfileEquipSelector::Button_EquipOnButtonClick(SceneObject*) {
    const CHero* hero = m_tab.CurHero();
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // The piece may have left the bag since the list was drawn, so the id is resolved anew.
    // Without a player the item is null and ends in the second tip.
    const SCharItem* item = player ? player->GetBag().GetItemByOnlyeID(m_selected) : nullptr;
    if (!hero) return MessageTipsLogic::Tip(eEnumType_WQ_WearEquip_Condition_Err1);
    if (!item || item->IsNull()) return MessageTipsLogic::Tip(eEnumType_WQ_WearEquip_Condition_Err2);
    const auto* equip =
        CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(item->itembaseinfo.ustItemID);
    // The part is used as an index into the set below, so a value of kParts or more has to stop
    // here.
    if (!equip || equip->ustCanEquipPart >= HeroEquips::kParts)
        return MessageTipsLogic::Tip(eEnumType_WQ_WearEquip_Condition_Err3);
    // WhyNot answers with the text of the reason; eEnumType_None means that nothing stands against
    // wearing it.
    if (const auto why = HeroEquips::WhyNot(*hero, *equip); why != eEnumType_None)
        return MessageTipsLogic::Tip(why);
    // Only one slot is replaced, so the other parts go out as they were wanted already.
    HeroEquips::Set set = HeroEquips::Wanted(*hero);
    set[equip->ustCanEquipPart] = m_selected;
    HeroEquips::Wear(*hero, set, m_tab.GetUI()->GetButton_EquipObject());
    Close();
}

void ProfileEquipSelector::Button_AutoEquipOnButtonClick(SceneObject*) {
    const CHero* hero = m_tab.CurHero();
    if (!hero) return;
    HeroEquips::Set set = HeroEquips::Wanted(*hero);
    // A part for which nothing better is found keeps its wanted piece.
    for (std::size_t part = 0; part < set.size(); ++part)
        if (const SCharItem* better = HeroEquips::FindBetter(*hero, static_cast<enumTovu_Equip>(part)))
            set[part] = better->itembaseinfo.nOnlyInt;
    // Comparing with Wanted tells whether the loop changed a slot. If none changed, Wear is not
    // called, and the tip names what is missing for something better, or says the general text
    // when that is empty.
    if (set == HeroEquips::Wanted(*hero)) {
        const std::string missing = HeroEquips::MissingForBetter(*hero);
        return MessageTipsLogic::Tip(missing.empty() ? UICommon::GetString(kText_NothingBetter) : missing);
    }
    HeroEquips::Wear(*hero, set, m_tab.GetUI()->GetButton_AutoEquipObject());
}
