/*
 * Runs a pop-up list of usable items from the bag. ShowElixirSelector stores the kind, opens the
 * panel and fills it through Refresh, which filters the bag by that kind; each row keeps its item
 * id, and the click handlers read it back to use the item on the main hero or to show its details.
 * Update closes the panel once the place it was opened for is gone. Whether the list is open is
 * held by the panel's active flag alone, which Refresh and Update test first.
 */
#include "Brisol/worldmap/WQ_GameMain_FightElixirs.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/items/UseItemCom.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameUIManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;
using enum emDanYaoShowType;

namespace {

/// Empty when the main hero may take it.
std::string WhyNotTaken(const CItemCommon& item) {
    // Only experience pills can be refused here, and only while the configuration switch for the
    // main hero is off.
    const bool isExp = static_cast<emDanYaoShowType>(item.nAddResult_Type) == eType_Exp;
    return isExp && !Cfg_Data::Instance()->HeroLevel_MainHeroUseElixirExp
               ? UICommon::GetString(eEnumType_WQ_Profile_AddEXP_Condition_Err1)
               : "";
}

bool InBattle() {
    // Needs a player; Update tests for one before it asks.
    return GameMain::m_GameMainPlayer->GetBattleStage() == eBattleStage::eBattleStage_Ing;
}
bool EscortIsOpen() {
    const Logic* escort = FindLogic(eUI_WQ_YaBiao);
    return escort && escort->IsShow();
}

}  // namespace

void WQ_GameMain_FightElixirs::Init() {
    BindClick(UI().GetButton_AddEnergyProbeObject(),
              &WQ_GameMain_FightElixirs::Button_AddEnergyProbeOnButtonClick);
    BindClick(UI().GetButton_CloseSelectorElixirObject(),
              &WQ_GameMain_FightElixirs::Button_CloseOnButtonClick);
    // Beside the tab, not in it: it can be open while another tab is.
    if (SceneObject* panel = UI().GetPanel_SelectorElixirObject())
        panel->SetParent(m_tab.GetRoot()->Parent());
    // Starts hidden, whatever state the panel was laid out in.
    CloseElixirSelector();
}

void WQ_GameMain_FightElixirs::ShowElixirSelector(emDanYaoShowType eType) {
    // The kind and the active panel must both be in place before Refresh, which filters by the one
    // and returns at once without the other.
    m_eType = eType;
    if (SceneObject* panel = UI().GetPanel_SelectorElixirObject()) {
        panel->SetActive(true);
        GameUIManager::GetInstance()->RaisePart(*panel);  // the escorts may be open over the map
    }
    Refresh();
    if (Grid* list = UI().GetGrid_ElixirListObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void WQ_GameMain_FightElixirs::CloseElixirSelector() {
    ShowWidget(UI().GetPanel_SelectorElixirObject(), false);
}

void WQ_GameMain_FightElixirs::Update() {
    const SceneObject* panel = UI().GetPanel_SelectorElixirObject();
    if (!panel || !panel->ActiveSelf()) return;
    // An energy list, for example, closes as soon as the player is back on the world map or leaves
    // the tab, while a list for the escorts depends on their window and ignores the tab. A battle
    // or the loss of the player closes either.
    const bool onMap = m_tab.IsShow() && m_tab.GetMode() != WQ_GameMain_FightLogic::Mode::WorldMap;
    if (!GameMain::m_GameMainPlayer || InBattle() ||
        !(m_eType == eTypeDanYao_YaBiao ? EscortIsOpen() : onMap))
        CloseElixirSelector();
}

void WQ_GameMain_FightElixirs::Refresh() {
    const SceneObject* panel = UI().GetPanel_SelectorElixirObject();
    if (!panel || !panel->ActiveSelf()) return;
    const std::vector<std::uint16_t> ids = UseItemCom::_filterBagRestoreItems(m_eType);
    // ids lives only for this call and the second lambda holds a reference to it, so the rows must
    // be filled before Refresh returns.
    FillList<Entry_FightElixirCtrl>(
        UI().GetGrid_ElixirListObject(), UI().GetEntry_FightElixirObject(), ids.size(),
        [this](Entry_FightElixirCtrl& row) {
            BindClick(row.GetButton_UseItemObject(), &WQ_GameMain_FightElixirs::Evt_SelectElixirClick);
            BindClick(row.GetItemBaseIconObject(), &WQ_GameMain_FightElixirs::Evt_SelectElixirIconClick);
        },
        [&ids](Entry_FightElixirCtrl& row, std::size_t i) {
            const CItemCommon& item = *CItemDetail::GetTheItemDetail()->GetItemByID(ids[i]);
            row.ItemID = ids[i];
            SetText(row.GetLabel_ValueObject(),
                    UICommon::QualityColorString(item.ustLevel) + UseItemCom::EffectOf(item).Text());
            if (const Button* icon = row.GetItemBaseIconObject())
                UICommon::SetItemBaseIcon(icon->Owner(), ids[i],
                                          {.nCount = GameMain::m_GameMainPlayer->GetItemCount(ids[i]),
                                           .eCount = IconLook::Count::Number});
        });
    SetText(UI().GetLabel_NoElixirTipsObject(), UICommon::GetString(eEnumType_WQ_UseItem_NoItem));
    // With nothing to list the panel stays open and shows this text.
    ShowWidget(UI().GetLabel_NoElixirTipsObject(), ids.empty());
}

void WQ_GameMain_FightElixirs::Evt_SelectElixirClick(SceneObject* button) {
    DebugCustom::Log("Evt_SelectElixirClick");
    const Entry_FightElixirCtrl* row = button->GetAbove<Entry_FightElixirCtrl>();
    // The row found above the button supplies the item; a missing row, item or main hero ends the
    // press without effect.
    const CItemCommon* item = row ? CItemDetail::GetTheItemDetail()->GetItemByID(row->ItemID) : nullptr;
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    if (!item || !hero) return;
    if (const std::string why = WhyNotTaken(*item); !why.empty()) return MessageTipsLogic::Tip(why);
    UseItemCom::UseOnHero(row->ItemID, 1, hero->OnlyID(), button->Get<Button>());
}

void WQ_GameMain_FightElixirs::Evt_SelectElixirIconClick(SceneObject* icon) {
    DebugCustom::Log("Evt_SelectElixirIconClick");
    if (const Entry_FightElixirCtrl* row = icon->GetAbove<Entry_FightElixirCtrl>())
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(row->ItemID);
}

void WQ_GameMain_FightElixirs::Button_AddEnergyProbeOnButtonClick(SceneObject*) {
    // Update would close the list again during a battle, so the player is told the reason instead.
    if (InBattle()) return MessageTipsLogic::Tip(eEnumType_WQ_Fight_UseElixir_Condition_Err1);
    ShowElixirSelector(eType_Energy);
}
