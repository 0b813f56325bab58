/*
 * Shows which pet the profile's hero carries, lets the player choose another from a list, and asks
 * the server to hand it over or to let it walk or rest. Pet data comes from the pet manager on
 * every refresh; the one thing kept here is the id of the selected list entry. Clicks on the list
 * change that id and redraw the list, while the buttons send requests and leave the display as it
 * is until Refresh is called. When pets are switched off, CurPet answers null, so the hero's place
 * is drawn empty.
 */
#include "Brisol/roster/ProfileAPetSelector.h"

#include "Brisol/messages/PetMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CHero.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/roster/Figures.h"
#include "Brisol/roster/WQ_APetLogic.h"
#include "Brisol/roster/WQ_APetMgr.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/PetTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"

namespace {

constexpr eString_client_EnumType kText_FoodWaits{1597}, kText_Waits{1611};

WQ_APetMgr& Pets() {
    return *WQ_APetMgr::Instance();
}
/// A young one in the bag, which joins once it is used there.
const CItemCommon* YoungOne() {
    // Walks the bag in order and stops at the first pet item; empty places and ids without an item
    // row are passed over. Null means that there is none.
    for (const SCharItem& piece : GameMain::m_GameMainPlayer->GetBag().GetPackItems()) {
        const CItemCommon* item =
            piece.IsNull() ? nullptr
                           : CItemDetail::GetTheItemDetail()->GetItemByID(piece.itembaseinfo.ustItemID);
        if (item && item->Is(enumItemType::ITEMTYPE_PET)) return item;
    }
    return nullptr;
}
/// The server has switched pets off.
bool AreClosed() {
    return GameLogicManager::GetInstance()->ModuleCfg().APet_ForceClose();
}

}  // namespace

void ProfileAPetSelector::InitData() {
    using Self = ProfileAPetSelector;
    const WQ_GameMain_ProfileUI& ui = *m_tab.GetUI();
    m_tab.OnClick(ui.GetButton_APetObject(), {this, &Self::Button_APetOnButtonClick});
    m_tab.OnClick(ui.GetButton_SummonObject(), {this, &Self::Button_SummonOnButtonClick});
    m_tab.OnClick(ui.GetButton_APet_ShowObject(), {this, &Self::Button_APet_ShowOnButtonClick});
    m_tab.OnClick(ui.GetButton_APet_HideObject(), {this, &Self::Button_APet_HideOnButtonClick});
    m_tab.OnClick(ui.GetButton_CloseSelectorAPetObject(), [this](SceneObject*) { Close(); });
}

// The result belongs to the pet manager. It is looked up anew for each use, because the tab may
// have moved on to another hero.
const STovu_AttributePetData* ProfileAPetSelector::CurPet() const {
    return AreClosed() ? nullptr : Pets().GetAPetDataByMasterHeroOnlyID(m_tab.CurOnlyHeroID());
}

void ProfileAPetSelector::Show() {
    SceneObject* panel = m_tab.GetUI()->GetPanel_SelectorAPetObject();
    if (!panel) return;
    // With no selection, RefreshAPetList picks the first pet. The panel has to be active before
    // that call, which skips a hidden list.
    m_selected = 0;
    panel->SetActive(true);
    RefreshAPetList(true);
}
void ProfileAPetSelector::Close() {
    ShowWidget(m_tab.GetUI()->GetPanel_SelectorAPetObject(), false);
}

void ProfileAPetSelector::Refresh(bool bResetPos) {
    // Owning a pet is enough to show the button, even while the menu is still locked; the server's
    // switch overrules both.
    const bool open = !AreClosed() && (Pets().HaAnyAPet() ||
                                       m_tab.IsMenuUnlocked(eSystemLimit_wq_OpenType::eOpenType_Apet, false));
    ShowWidget(m_tab.GetUI()->GetButton_APetObject(), open);
    // Closing first makes the list refresh below return early.
    if (AreClosed()) Close();
    RefreshAPetIcon();
    RefreshAPetList(bResetPos);
}

void ProfileAPetSelector::RefreshAPetIcon() const {
    const WQ_GameMain_ProfileUI& ui = *m_tab.GetUI();
    const STovu_AttributePetData* pet = CurPet();
    // A pet whose kind has no table row is drawn like no pet at all: empty icon and neither
    // button.
    const CAttributePet_wqPair* row =
        pet ? CAttributePet_wqTable::Instance()->GetAttributePet_wqPair(pet->byAttPetCsvID) : nullptr;
    // The manager keeps a single id for the pet that walks, so a carried pet may well be resting.
    // Show and hide buttons thus exclude each other, and both vanish without a pet.
    const bool walks = row && Pets().NowShowAPetOnlyID() == pet->n64APetOnlyID;
    ShowWidget(ui.GetButton_APet_ShowObject(), row && !walks);
    ShowWidget(ui.GetButton_APet_HideObject(), walks);
    ShowPetFigure(ui.GetSprite_APetPicBgObject(), row ? row->m_nAPetID : 0);
    if (!ui.GetButton_APetObject()) return;
    SceneObject* cell = ui.GetButton_APetObject()->Owner();
    UICommon::ShowAlert(cell, false);
    if (row)
        UICommon::SetItemBaseIcon(cell, row->m_strIconFile, {.nQuality = pet->byQuality});
    else
        UICommon::ClearItemIcon(cell, true);
}

void ProfileAPetSelector::RefreshAPetList(bool bResetPos) {
    const WQ_GameMain_ProfileUI& ui = *m_tab.GetUI();
    if (!ui.GetPanel_SelectorAPetObject() || !ui.GetPanel_SelectorAPetObject()->ActiveSelf()) return;
    const std::int64_t hero = m_tab.CurOnlyHeroID();
    const auto pets = Pets().GetAPetDatas(0, hero);
    // The selected pet may be gone, or the id may be 0 after Show or Clear; the first of the list
    // then takes over, so that the summon button has something to act on. An empty list leaves 0.
    if (!Pets().GetAPetData(m_selected)) m_selected = pets.empty() ? 0 : pets.front()->n64APetOnlyID;
    FillList<Entry_ProfileAPetCtrl>(
        ui.GetGrid_APetListObject(), ui.GetEntry_ProfileAPetObject(), pets.size(),
        [this](Entry_ProfileAPetCtrl& cell) {
            m_tab.OnClick(&cell, {this, &ProfileAPetSelector::Evt_SelectAPetClick});
            m_tab.OnClick(cell.Getbtn_iconObject(), {this, &ProfileAPetSelector::Evt_SelectAPetIconClick});
        },
        [&](Entry_ProfileAPetCtrl& cell, std::size_t i) {
            // A cell learns two separate things: whether it is the selected one, and whether this
            // hero already carries its pet.
            cell.UpdateInfo(*pets[i], pets[i]->n64APetOnlyID == m_selected,
                            pets[i]->n64MasterHeroOnlyID == hero);
        });
    if (bResetPos && ui.GetGrid_APetListObject())
        UICommon::ResetPosition_ScrollViewInParent(ui.GetGrid_APetListObject()->Owner());
    const STovu_AttributePetData* selected = Pets().GetAPetData(m_selected);
    // Ready for a free pet and for one that another hero carries, but not for this hero's own. For
    // hero 7, a pet with master 9 is ready and one with master 7 isn't.
    UICommon::ShowReady(ui.GetButton_SummonObject(), selected && selected->n64MasterHeroOnlyID != hero);
    if (Label* none = ui.GetLabel_NoAPetTipsObject()) {
        // The hint for an empty list names the young pet waiting in the bag if there is one, and
        // otherwise gives a number from the player's data. Its text is set even when pets exist,
        // but the label is then hidden.
        const CItemCommon* young = YoungOne();
        none->SetText(young ? UICommon::GetString(kText_Waits, young->strItemName)
                            : UICommon::GetString(kText_FoodWaits, GameMain::m_GameMainPlayer->GetData(
                                                                       TYPE_PET_LEVELUP_ITEMNUM)));
        none->Owner()->SetActive(pets.empty());
    }
}

void ProfileAPetSelector::Evt_SelectAPetClick(SceneObject* cell) {
    DebugCustom::Log("Evt_SelectAPetClick");
    if (const auto* row = cell->Get<Entry_ProfileAPetCtrl>()) m_selected = row->APetOnlyID;
    // The scroll position is kept, so the list doesn't jump away from the cell just clicked.
    RefreshAPetList(false);
}
void ProfileAPetSelector::Evt_SelectAPetIconClick(SceneObject* icon) {
    DebugCustom::Log("Evt_SelectAPetIconClick");
    // The click arrives at the icon button; the row with the pet's id sits on its parent.
    const auto* row = icon->Parent()->Get<Entry_ProfileAPetCtrl>();
    if (WQ_APetLogic* window = WQ_APetLogic::GetInstance(); window && row)
        window->ShowOrHide(row->APetOnlyID, true, true);
}

// Opens the pet's own window when the hero carries one, and the selection list otherwise. The
// unlock condition is the one Refresh uses for the button, tested again at the click.
void ProfileAPetSelector::Button_APetOnButtonClick(SceneObject*) {
    if (!Pets().HaAnyAPet() && !m_tab.IsMenuUnlocked(eSystemLimit_wq_OpenType::eOpenType_Apet, true)) return;
    const STovu_AttributePetData* pet = CurPet();
    if (!pet) return Show();
    if (WQ_APetLogic* window = WQ_APetLogic::GetInstance()) window->ShowOrHide(pet->n64APetOnlyID, true);
}

void ProfileAPetSelector::Button_SummonOnButtonClick(SceneObject*) {
    const std::int64_t hero = m_tab.CurOnlyHeroID();
    const STovu_AttributePetData* pet = Pets().GetAPetData(m_selected);
    if (!pet)
        return MessageTipsLogic::Tip(
            UICommon::GetString(eString_client_EnumType::eEnumType_WQ_UseItem_NoAPet));
    // The hero already carries this pet, so there is nothing to ask for.
    if (pet->n64MasterHeroOnlyID == hero) return;
    const STovu_AttributePetData* old = CurPet();
    // If the pet to be replaced is the one walking, it is sent to rest first, with the same empty
    // request that the hide button uses. This has to precede the wear request, while the old pet
    // is still this hero's.
    if (old && old->n64APetOnlyID == Pets().NowShowAPetOnlyID()) Send(Msg_C_S_Req_TOVU_APet_Show{});
    AskServer(m_tab.GetUI()->GetButton_SummonObject(), Msg_C_S_Req_TOVU_APet_Wear{m_selected, hero});
}

void ProfileAPetSelector::Button_APet_ShowOnButtonClick(SceneObject*) {
    const STovu_AttributePetData* pet = CurPet();
    // A pet that walks already isn't asked for again.
    if (pet && pet->n64APetOnlyID != Pets().NowShowAPetOnlyID())
        AskServer(m_tab.GetUI()->GetButton_APet_ShowObject(), Msg_C_S_Req_TOVU_APet_Show{pet->n64APetOnlyID});
}
void ProfileAPetSelector::Button_APet_HideOnButtonClick(SceneObject*) {
    // An id of 0 means that no pet walks. The request names no pet, so it applies to whichever one
    // is walking.
    if (Pets().NowShowAPetOnlyID() != 0)
        AskServer(m_tab.GetUI()->GetButton_APet_HideObject(), Msg_C_S_Req_TOVU_APet_Show{});
}
