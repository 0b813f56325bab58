/*
 * Lists the tower's floors page by page and asks the server for a run from the one picked.
 * SetVisible chooses the page before the base class shows the window, Refresh fills the tabs and
 * the rows of m_nPage, and ResetPos scrolls both lists to where the player stands. A press on a
 * tab changes m_nPage and repeats the filling and the scrolling. A press on a row goes through the
 * entry checks, then a question if the run costs energy, and then the request. The player's tower
 * log supplies both the highest floor and the day's count of runs.
 */
#include "Brisol/fights/WQ_Fight_BabelTowerLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/fights/PanelButton.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/TowerTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "platform/ui/Panel.h"

using enum eString_client_EnumType;
using Self = WQ_Fight_BabelTowerLogic;

namespace {

// Reads the player without a test, so one must exist; SetVisible and Refresh check that before
// they get here.
const SBabelTowerLog& Log() {
    return GameMain::m_GameMainPlayer->Features().m_sBabelTowerLog;
}
const CBabelTowerCheckPointPair* CheckPoint(std::int32_t id) {
    return CBabelTowerCheckPointTable::Instance()->GetBabelTowerCheckPointPair(id);
}
const std::vector<const CBabelTowerCheckPointPair*>& PageOf(std::int32_t page) {
    static const std::vector<const CBabelTowerCheckPointPair*> kNone;
    return CBabelTowerCheckPointTable::Instance()->GetBabelTowerCheckPointByGroup(page);
}
bool IsLocked(const CBabelTowerCheckPointPair& floor) {
    // A floor opens as soon as the top floor equals its unlock floor: with an unlock floor of 20
    // it is locked at 19 and open at 20.
    return Log().m_ustTopFloorNum < floor.m_nUnlockFloorID;
}

/// That with the floor which the player has opened last.
std::int32_t CalcFixTypeTabIndex() {
    // A record above the configured maximum is cut down to it, so 105 with a maximum of 100 leads
    // to the page of floor 100.
    const int top = std::min(Log().m_ustTopFloorNum, Cfg_Data::Instance()->m_ustBabelTower_MaxFloor);
    const CBabelTowerCheckPointPair* last =
        CBabelTowerCheckPointTable::Instance()->GetBabelTowerCheckPointByFloorNum(top);
    // Page 1 serves when no checkpoint has that floor number.
    return last ? last->m_nGroup : 1;
}

/// Empty when a run may begin there.
std::string WhyNoEntry(std::int32_t id) {
    // The first check that fails supplies the text, so their order decides what the player reads
    // when several things stand in the way.
    const Cfg_Data& rules = *Cfg_Data::Instance();
    const CWorldMapCfgPair* here = LocalPlayer::GetMapPair();
    if (here && here->IsTongTianTaMap()) return UICommon::GetString(eEnumType_WQ_JumpUI_Err_BabelTower_Cond1);
    // An unknown id has to be turned away here, as the checks below read the floor.
    const CBabelTowerCheckPointPair* floor = CheckPoint(id);
    if (!floor) return UICommon::GetString(eEnumType_WQ_Fight_BabelTower_Err_CfgNotFound);
    if (floor->m_nEnterFloorID > rules.m_ustBabelTower_MaxFloor)
        return UICommon::GetString(eEnumType_WQ_Fight_BabelTower_Enter_Err_OverTopFloor);
    if (IsLocked(*floor)) return UICommon::GetString(eEnumType_WQ_Fight_BabelTower_Enter_Err_IsLocked);
    // Having no main hero gives the same answer as a hero of too low a level.
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    if (!hero || hero->GetLevel() < rules.m_ustBabelTower_MinLevel)
        return UICommon::GetString(eEnumType_WQ_Fight_BabelTower_Enter_Err_LimitLevel,
                                   rules.m_ustBabelTower_MinLevel);
    // The log counts the runs already made, so the next one is priced: after 2 runs today the
    // price is that of the 3rd. Energy equal to the price is enough.
    if (GameMain::m_GameMainPlayer->GetData(TYPE_ENERGY) <
        Self::CalcEntryNeedJingLi(Log().m_ustEntryCountDaily + 1))
        return UICommon::GetString(eEnumType_WQ_Fight_BabelTower_Enter_Err_JingLiNotEnough);
    return "";
}

}  // namespace

std::uint32_t WQ_Fight_BabelTowerLogic::CalcEntryNeedJingLi(std::int32_t nCalcNum) {
    return static_cast<std::uint32_t>(Cfg_Data::Instance()->m_BabelTowerEntryPrice.Get(nCalcNum));
}

void WQ_Fight_BabelTowerLogic::InitData() {
    const WQ_Fight_BabelTowerUI& ui = *GetUI();
    BindClick(ui.GetButton_CloseObject(), &Self::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
    // These two buttons work on the help panel directly, one to open and one to close it, so this
    // class has no handlers for them.
    BindPanelButton(ui.GetButton_HelpTipsObject(), ui.GetPanel_HelpBoxObject(), true);
    BindPanelButton(ui.GetButton_CloseHelpBoxObject(), ui.GetPanel_HelpBoxObject(), false);
}

void WQ_Fight_BabelTowerLogic::SetVisible(bool bShow) {
    // Chosen before the base call, so that a refresh made while the window is being shown already
    // fills the right page.
    if (bShow && GameMain::m_GameMainPlayer) m_nPage = CalcFixTypeTabIndex();
    Logic::SetVisible(bShow);
    // ResetPos uses the grids and the player's log without testing for them as a whole, so both
    // the UI and the player must be there from here on.
    if (!bShow || !GetUI() || !GameMain::m_GameMainPlayer) return;
    SetText(GetUI()->GetLabel_TowerDescObject(),
            UICommon::GetString(eEnumType_WQ_Fight_BabelTower_TowerDesc));
    SetText(GetUI()->GetLabel_HelpInfoDescObject(),
            UICommon::GetString(eEnumType_WQ_Fight_BabelTower_HelpInfoDesc));
    ResetPos();
}

void WQ_Fight_BabelTowerLogic::Refresh() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    RefreshFloorTypeTab();
    RefreshFloorNumList();
}

void WQ_Fight_BabelTowerLogic::RefreshFloorTypeTab() {
    const std::vector<BabelTowerPageCfg>& pages = Cfg_Data::Instance()->m_lstBabelTowerCfgs;
    FillList<Entry_FloorTypeItemCtrl>(
        GetUI()->GetGrid_FloorTypeListObject(), GetUI()->GetEntry_FloorTypeItemObject(), pages.size(),
        [this](Entry_FloorTypeItemCtrl& tab) { BindClick(&tab, &Self::Evt_SelectFloorType); },
        [&](Entry_FloorTypeItemCtrl& tab, std::size_t i) {
            const BabelTowerPageCfg& page = pages[i];
            // Evt_SelectFloorType reads the number back from the pressed tab, so it has to be
            // stored whenever a tab is filled.
            tab.PageNum = page.PageNum;
            SetText(tab.GetLabel_TitleObject(),
                    UICommon::GetString(eEnumType_WQ_Fight_BabelTower_CheckPointTitle, page.Begin_Id,
                                        page.End_Id));
            // Set on each tab and not just on the current one, so that the mark of the page left
            // behind goes out.
            UICommon::SetButtonColor(tab.Owner(), page.PageNum == m_nPage, eButtonColorType::eType_ToggleBtn);
            if (Toggle* mark = tab.GetRadioButton_FloorTypeObject()) mark->SetValue(page.PageNum == m_nPage);
        });
}

void WQ_Fight_BabelTowerLogic::RefreshFloorNumList() {
    // A page that the config lacks leaves the rows as they are.
    if (!Cfg_Data::Instance()->GetBabelTowerCfg(m_nPage)) return;
    const auto& floors = PageOf(m_nPage);
    FillList<Entry_TowerFloorItemCtrl>(
        GetUI()->GetGrid_FloorNumListObject(), GetUI()->GetEntry_TowerFloorItemObject(), floors.size(),
        [this](Entry_TowerFloorItemCtrl& row) { BindClick(&row, &Self::Evt_SelectFloorNum); },
        [&floors](Entry_TowerFloorItemCtrl& row, std::size_t i) {
            const CBabelTowerCheckPointPair& floor = *floors[i];
            // This is the key of the checkpoint table, which the entry check and the request need,
            // and not the floor number shown in the row.
            row.CheckPointIndex = floor.m_nIndex;
            SetText(row.GetLabel_FloorNumObject(),
                    UICommon::GetString(eEnumType_WQ_Fight_BabelTower_CheckPointFloorTitle,
                                        floor.m_nEnterFloorID));
            SetText(row.GetLabel_UnlockedConditionObject(),
                    UICommon::GetString(eEnumType_WQ_Fight_BabelTower_CheckPointUnlockContidion,
                                        floor.m_nUnlockFloorID));
            // The condition is written for open floors too but shown for locked ones only.
            ShowWidget(row.GetLabel_UnlockedConditionObject(), IsLocked(floor));
            ShowWidget(row.GetSprite_LockedObject(), IsLocked(floor));
        });
}

void WQ_Fight_BabelTowerLogic::ResetPos() {
    const Grid* tabs = GetUI()->GetGrid_FloorTypeListObject();
    const Panel* strip = tabs ? tabs->Owner()->GetAbove<Panel>() : nullptr;
    // How far the right edge of the page's tab lies beyond the strip, with pages counted from 1.
    // With cells 200 wide and a strip of 640, page 5 gives 1000 - 640 = 360 to scroll; page 3
    // gives -40, so the strip isn't moved.
    const float hidden = strip ? tabs->cell.x * static_cast<float>(m_nPage) - strip->ClipRect().width : 0;
    if (hidden > 0) UICommon::SetScrollViewPos(tabs->Owner(), static_cast<std::int32_t>(hidden), 0);
    const Grid* list = GetUI()->GetGrid_FloorNumListObject();
    if (!list) return;
    const auto& floors = PageOf(m_nPage);
    // The number of open floors serves as the place of the last one, which holds as long as the
    // open floors come first on the page. With 4 open and rows 120 high the list goes to -360,
    // three rows down. With none open, the maximum with 0 keeps it at the first row.
    const auto open =
        std::count_if(floors.begin(), floors.end(), [](const auto* floor) { return !IsLocked(*floor); });
    UICommon::SetScrollViewPos(list->Owner(), 0,
                               -static_cast<std::int32_t>(list->cell.y) *
                                   static_cast<std::int32_t>(std::max<std::ptrdiff_t>(open - 1, 0)));
}

void WQ_Fight_BabelTowerLogic::Evt_SelectFloorType(SceneObject* tab) {
    DebugCustom::Log("Evt_SelectFloorType");
    // Must be set before Refresh and ResetPos, which both work from m_nPage.
    m_nPage = tab->Get<Entry_FloorTypeItemCtrl>()->PageNum;
    Refresh();
    ResetPos();
}

void WQ_Fight_BabelTowerLogic::Evt_SelectFloorNum(SceneObject* row) {
    DebugCustom::Log("Evt_SelectFloorNum");
    const std::int32_t id = row->Get<Entry_TowerFloorItemCtrl>()->CheckPointIndex;
    if (const std::string why = WhyNoEntry(id); !why.empty()) return MessageTipsLogic::Tip(why);
    // The answer to the question may come after this method has returned, so the id is captured by
    // value and the button through a Ref instead of a bare pointer.
    const auto enter = [id, button = Ref<Component>(row->Get<Button>())](bool bYes) {
        if (bYes) AskServer(button.Get(), Msg_C_S_Req_Tovu_Entry_BabelTower{static_cast<std::uint16_t>(id)});
    };
    const std::int32_t entry = Log().m_ustEntryCountDaily + 1;
    const std::uint32_t price = CalcEntryNeedJingLi(entry);
    // A run that costs nothing is requested at once, without a question.
    if (price == 0) return enter(true);
    MessageBoxLogic::ShowAlarm(UICommon::GetString(eEnumType_WQ_Fight_BabelTower_Ask_Entry, entry, price),
                               enter, eShowYesOrNoType::eTypeYesNo);
}
