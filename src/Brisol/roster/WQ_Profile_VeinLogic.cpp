/*
 * Fills a window that lists a hero's meridians by rank and shows one chosen meridian in detail.
 * ShowHeroVein stores the two ids that the rest works from; Refresh looks the hero up by id, draws
 * the list, then draws the panel for a closed or an open meridian. A click on a row changes the
 * stored meridian and refreshes. Opening a meridian is handed to VeinRules and upgrading to
 * another window, both with the stored ids.
 */
#include "Brisol/roster/WQ_Profile_VeinLogic.h"

#include <algorithm>

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/roster/Figures.h"
#include "Brisol/roster/VeinRules.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/roster/WQ_Profile_VeinAcupointLogic.h"
#include "Brisol/tables/MeridianTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;

namespace {

using Vein = CHeroJingMai_wqPair;

/// The meridians of a rank in the order in which heroes can open them.
std::vector<const Vein*> VeinsOfRank(std::int32_t rank) {
    // A copy, so that sorting leaves the table's own order alone.
    std::vector<const Vein*> veins = CHeroJingMai_wqTable::Instance()->GetHeroJingMaiPairByRank(rank);
    // The id settles ties, because std::sort leaves the order of equal levels open: level and id
    // (10, 9), (20, 3), (10, 7) become (10, 7), (10, 9), (20, 3).
    std::sort(veins.begin(), veins.end(), [](const Vein* a, const Vein* b) {
        return std::pair(a->m_nNeedLevel, a->m_nID) < std::pair(b->m_nNeedLevel, b->m_nID);
    });
    return veins;
}

void ScrollToStart(const Component* list) {
    if (list) UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

}  // namespace

void Entry_ProfileVeinBtnCtrl::UpdateInfo(const Vein& vein, std::int32_t layer, bool selected) {
    // Evt_SelectVeinClick reads this back to learn which meridian was clicked.
    VeinID = vein.m_nID;
    Owner()->SetName("Entry_ProfileVeinBtn" + std::to_string(VeinID));
    SetText(GetLabel_NameObject(), vein.m_strName);
    SetText(GetLabel_LevelObject(), std::to_string(layer));
    // Layer 3 shows the number 3 and hides the mark for a closed meridian; layer 0 does the
    // reverse.
    ShowWidget(GetLabel_LevelObject(), layer > 0);
    ShowWidget(GetSprite_UnSkilledObject(), layer == 0);
    ShowWidget(GetSprite_SelectObject(), selected);
}

void WQ_Profile_VeinLogic::InitData() {
    using Self = WQ_Profile_VeinLogic;
    BindClick(GetUI()->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(GetUI()->GetButton_UnlockVeinObject(), &Self::Button_UnlockVeinOnButtonClick);
    BindClick(GetUI()->GetButton_UpgradeVeinObject(), &Self::Button_UpgradeVeinOnButtonClick);
}

void WQ_Profile_VeinLogic::ShowHeroVein(std::int64_t heroOnlyId, std::int32_t nVeinID) {
    if (!GetUI()) return;
    m_nHeroOnlyId = heroOnlyId;
    m_nVeinID = nVeinID;
    const CHeroJingMai_wqTable* table = CHeroJingMai_wqTable::Instance();
    // front() needs a list with something in it; with no meridian in rank 1 the id stays 0.
    if (nVeinID == 0 && !table->GetHeroJingMaiPairByRank(1).empty())
        m_nVeinID = table->GetHeroJingMaiPairByRank(1).front()->m_nID;
    // Forgets what was drawn before, so the next Refresh that gets through moves the detail lists
    // to their start even for the same meridian.
    m_shown.reset();
    // Has to be the base version: the override below calls ShowHeroVein again while the profile
    // tab exists, and the two would recurse without end.
    Logic::SetVisible(true);
    ScrollToStart(GetUI()->GetTable_VeinListObject());
}

void WQ_Profile_VeinLogic::SetVisible(bool bShow) {
    // Who comes here for want of something comes to the hero that the tab shows.
    const auto* tab = WQ_GameMain_ProfileLogic::GetInstance();
    if (bShow && tab)
        ShowHeroVein(tab->CurOnlyHeroID());
    else
        Logic::SetVisible(bShow);
}

void WQ_Profile_VeinLogic::Refresh() {
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(m_nHeroOnlyId);
    // A hero that is not found leaves the window as it was drawn last.
    if (!GetUI() || !hero) return;
    RefreshVeinList(*hero);
    RefreshVeinInfo(*hero);
    // Other lists appear with another meridian, and when one opens.
    const std::pair shown(m_nVeinID, hero->IsJingMaiUnlocked(m_nVeinID));
    // exchange stores the new pair and returns the former one. An upgrade of open meridian 5
    // compares (5, true) with (5, true) and the player's scroll positions stay; opening it
    // compares (5, false) with (5, true) and the lists go back to their start.
    if (std::exchange(m_shown, shown) == shown) return;
    ScrollToStart(GetUI()->GetGrid_ConditionObject());
    ScrollToStart(GetUI()->GetGrid_FightAttriObject());
    ScrollToStart(GetUI()->GetGrid_RankEffectObject());
}

void WQ_Profile_VeinLogic::RefreshVeinList(const CHero& hero) {
    SceneObject* model = GetUI()->GetEntry_ProfileVeinRankPnlObject();
    const Button* button = GetUI()->GetEntry_ProfileVeinBtnObject();
    if (!model || !button) return;
    FillList<Entry_ProfileVeinRankPnlCtrl>(
        GetUI()->GetTable_VeinListObject(), model,
        static_cast<std::size_t>(CHeroJingMai_wqTable::Instance()->GetHeroJinMaiRankCount()),
        [](Entry_ProfileVeinRankPnlCtrl&) {},
        [&](Entry_ProfileVeinRankPnlCtrl& panel, std::size_t i) {
            // The title texts must have consecutive numbers, one for each rank: index 2 gives the
            // one two after eEnumType_VeinTitleName1, while the ranks themselves start at 1, hence
            // i + 1 below.
            const auto title = static_cast<std::int32_t>(eEnumType_VeinTitleName1) + static_cast<int>(i);
            SetText(panel.GetLabel_TitleObject(),
                    UICommon::GetString(static_cast<eString_client_EnumType>(title)));
            const std::vector<const Vein*> veins = VeinsOfRank(static_cast<std::int32_t>(i) + 1);
            FillList<Entry_ProfileVeinBtnCtrl>(
                panel.GetGrid_ListObject(), GetUI()->GetEntry_ProfileVeinBtnObject(), veins.size(),
                [this](Entry_ProfileVeinBtnCtrl& row) {
                    BindClick(&row, &WQ_Profile_VeinLogic::Evt_SelectVeinClick);
                },
                [&](Entry_ProfileVeinBtnCtrl& row, std::size_t k) {
                    const std::int32_t id = veins[k]->m_nID;
                    row.UpdateInfo(*veins[k], hero.GetJingMaiCeng(id), id == m_nVeinID);
                });
        });
}

void WQ_Profile_VeinLogic::Evt_SelectVeinClick(SceneObject* button) {
    DebugCustom::Log("Evt_SelectVeinClick");
    m_nVeinID = button->Get<Entry_ProfileVeinBtnCtrl>()->VeinID;
    Refresh();
}

void WQ_Profile_VeinLogic::RefreshVeinInfo(const CHero& hero) {
    const Vein* vein = VeinRules::Vein(m_nVeinID);
    const bool open = hero.IsJingMaiUnlocked(m_nVeinID);
    ShowWidget(GetUI()->GetPanel_UnlockObject(), !open);
    ShowWidget(GetUI()->GetPanel_UpgradeObject(), open);
    ShowWidget(GetUI()->GetLabel_VeinLevelObject(), open);
    constexpr float kUnitsPerMetre = 230;
    ShowSittingHero(GetUI()->GetSprite_HeroPicObject(), &hero, kUnitsPerMetre);
    // Without a table row for the id, the panels and the picture are already set, but names and
    // lists keep their former content.
    if (!vein) return;
    SetText(GetUI()->GetLabel_VeinNameObject(), vein->m_strName);
    SetText(GetUI()->GetLabel_VeinDescObject(), vein->m_strDesc);
    if (open)
        RefreshOpen(*vein, hero);
    else
        RefreshLocked(*vein, hero);
}

void WQ_Profile_VeinLogic::RefreshLocked(const Vein& vein, const CHero& hero) {
    FillTexts(GetUI()->GetGrid_ConditionObject(), GetUI()->GetLabel_ConditionObject(),
              VeinRules::Conditions(vein, hero));
    SetText(GetUI()->GetLabel_LearnEffectObject(), VeinRules::OpeningEffect(vein));
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(vein.sNeedItem.stItemID);
    SetText(GetUI()->GetLabel_Material1NameObject(), item ? item->strItemName : "");
    // An item that is not found gets an empty name and no count.
    ShowWidget(GetUI()->GetLabel_Material1NumObject(), item != nullptr);
    SetCostText(GetUI()->GetLabel_Material1NumObject(), UICommon::GetItemCount(vein.sNeedItem.stItemID),
                vein.sNeedItem.stItemCount);
}

void WQ_Profile_VeinLogic::RefreshOpen(const Vein& vein, const CHero& hero) {
    const std::int32_t layer = hero.GetJingMaiCeng(vein.m_nID), acupoint = hero.GetJingMaiLevel(vein.m_nID);
    const bool complete = hero.IsJingMaiTopLevel(vein.m_nID);
    // The upgrade button and the label for the top level take turns; a complete meridian offers no
    // upgrade.
    ShowWidget(GetUI()->GetButton_UpgradeVeinObject(), !complete);
    ShowWidget(GetUI()->GetLabel_TopLevelObject(), complete);
    SetText(GetUI()->GetLabel_VeinLevelObject(),
            UICommon::GetString(eEnumType_VeinInfo_Level, LogicCommon::ConvertChineseNumString(layer),
                                acupoint, VeinRules::kAcupoints));
    FillTexts(GetUI()->GetGrid_FightAttriObject(), GetUI()->GetLabel_FightAttriObject(),
              VeinRules::Sum(vein, hero));
    FillTexts(GetUI()->GetGrid_RankEffectObject(), GetUI()->GetLabel_RankEffectObject(),
              VeinRules::LayerEffects(vein, hero));
}

void WQ_Profile_VeinLogic::Button_UnlockVeinOnButtonClick(SceneObject*) {
    VeinRules::Open(m_nHeroOnlyId, m_nVeinID, GetUI()->GetButton_UnlockVeinObject(), GetLogicType());
}
void WQ_Profile_VeinLogic::Button_UpgradeVeinOnButtonClick(SceneObject*) {
    // Nothing is upgraded here; the acupoint window takes over with the same hero and meridian.
    if (auto* window = WQ_Profile_VeinAcupointLogic::GetInstance())
        window->ShowHeroVeinAcupoint(m_nHeroOnlyId, m_nVeinID);
}
