/*
 * Runs the pill panel inside the hero profile tab: it opens for one kind of pill, draws the value
 * that kind raises, lists the matching items of the bag and passes the use of one on to
 * UseItemCom. The kind in m_type is set by Show and steers what follows: which bar appears, how
 * the bag is filtered and which checks a click must pass. The hero is not stored here but read
 * from the tab at each call, so a redraw follows whoever is current. InitData wires the buttons
 * first; Refresh and RefreshTime do nothing while the panel is closed.
 */
#include "Brisol/roster/ProfileElixirSelector.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/items/UseItemCom.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameUIManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;
using enum emDanYaoShowType;

namespace {

// A text id given by number. RefreshList uses it for an empty list of the eTypeDanYao_ZiZhi kind.
constexpr eString_client_EnumType kText_NoZiZhi{1574};

// The ceiling of ZiZhi for this hero, used both as the full length of the bar and as the limit at
// which a click on a pill is turned down.
std::int32_t MostZiZhi(const CHero& hero) {
    return CHeroTianFu_wqTable::Instance()->GetMostZiZhi(hero.HeroID());
}

// The bar may be null. With most at 0 or below it is drawn empty instead of dividing by zero: 30
// of 120 gives 0.25 and "30/120", 30 of 0 gives an empty bar and "30/0". Words, if not empty,
// replace the numbers in the text only.
void SetBar(Slider* bar, Label* text, std::int64_t value, std::int64_t most, const std::string& words = {}) {
    if (bar) bar->SetValue(most > 0 ? static_cast<float>(value) / static_cast<float>(most) : 0);
    SetText(text, words.empty() ? FormatText("{0}/{1}", value, most) : words);
}

}  // namespace

void ProfileElixirSelector::InitData() {
    const WQ_GameMain_ProfileUI& ui = *m_tab.GetUI();
    // Experience passes through a handler that checks the level rules before opening; health and
    // justice open the panel directly.
    m_tab.OnClick(ui.GetButton_AddExperienceObject(),
                  {this, &ProfileElixirSelector::Button_AddExperienceOnButtonClick});
    m_tab.OnClick(ui.GetButton_CureHeroObject(), [this](SceneObject*) { Show(eType_Health); });
    m_tab.OnClick(ui.GetButton_AddRoleJusticeObject(), [this](SceneObject*) { Show(eType_Justice); });
    m_tab.OnClick(ui.GetButton_CloseSelectorElixirObject(), [this](SceneObject*) { Close(); });
}

// The panel's own active flag is the record of being open, so no second flag can drift from it. A
// missing panel counts as closed.
bool ProfileElixirSelector::IsOpen() const {
    const SceneObject* panel = m_tab.GetUI()->GetPanel_SelectorElixirObject();
    return panel && panel->ActiveSelf();
}
void ProfileElixirSelector::Close() {
    ShowWidget(m_tab.GetUI()->GetPanel_SelectorElixirObject(), false);
}

void ProfileElixirSelector::Show(emDanYaoShowType eType) {
    // The kind must be set and the panel active before Refresh, which returns at once on a closed
    // panel and draws everything by m_type.
    m_type = eType;
    if (SceneObject* panel = m_tab.GetUI()->GetPanel_SelectorElixirObject()) {
        panel->SetActive(true);
        GameUIManager::GetInstance()->RaisePart(*panel);  // windows of the hero may be open over the tab
    }
    Refresh(true);
}

void ProfileElixirSelector::Refresh(bool bResetPos) {
    if (!IsOpen() || !m_tab.CurHero()) return;
    // A BreachMiJiID of 0 means that no manual is breaking through, so pills of this kind have
    // nothing left to shorten.
    if (m_type == eType_TuPo && m_tab.CurHero()->BreachMiJiID() == 0) return Close();  // it is over
    RefreshHero();
    RefreshList(bResetPos);
}

// Needs a current hero, which Refresh has checked before calling.
void ProfileElixirSelector::RefreshHero() {
    const WQ_GameMain_ProfileUI& ui = *m_tab.GetUI();
    const CHero& hero = *m_tab.CurHero();
    SetText(ui.GetLabel_SelectorElixirTitleObject(), LogicCommon::GetHeroName(hero));
    ShowWidget(ui.GetPanel_SelectorExperienceObject(), m_type == eType_Exp);
    // Health and ZiZhi share this panel, so each of their branches below writes both label and
    // bar; otherwise the text of the other kind would remain. A kind that matches none of the
    // three, such as eType_Justice, leaves them all hidden.
    ShowWidget(ui.GetPanel_SelectorStatusObject(), m_type == eType_Health || m_type == eTypeDanYao_ZiZhi);
    ShowWidget(ui.GetPanel_SelectorBreakObject(), m_type == eType_TuPo);
    if (m_type == eType_Exp) {
        // The row of the current level gives the full length of the bar. Without a row it is 0,
        // which SetBar draws as empty.
        const CExpAndLevelPair* level = CExpAndLevelTable::Instance()->GetExpAndLevelPair(hero.GetLevel());
        SetText(ui.GetLabel_SelectorExperienceObject(), std::to_string(hero.GetLevel()));
        SetBar(ui.GetSlider_SelectorExperienceObject(), ui.GetLabel_SelectorExperienceVarObject(),
               hero.m_HeroInfo.nExp, level ? level->m_lLvexp : 0);
    } else if (m_type == eType_Health) {
        SetText(ui.GetLabel_SelectorStatusObject(), LogicCommon::FormatHealthStatus(hero.GetHealth()));
        SetBar(ui.GetSlider_SelectorStatusObject(), ui.GetLabel_SelectorStatusVarObject(), hero.GetHealth(),
               100, UICommon::GetString(eEnumType_WQ_Profile_StatusVar, hero.GetHealth(), 100));
    } else if (m_type == eTypeDanYao_ZiZhi) {
        SetText(ui.GetLabel_SelectorStatusObject(), UICommon::GetString(eEnumType_WQ_HeroZiZhi_Tips4));
        SetBar(ui.GetSlider_SelectorStatusObject(), ui.GetLabel_SelectorStatusVarObject(), hero.ZiZhi(),
               MostZiZhi(hero));
    }
    RefreshTime();
}

// Redraws the countdown alone, without rebuilding the list. RefreshHero calls it for every kind,
// hence its own test for eType_TuPo.
void ProfileElixirSelector::RefreshTime() {
    const CHero* hero = m_tab.CurHero();
    if (!hero || !IsOpen() || m_type != eType_TuPo) return;
    const WQ_GameMain_ProfileUI& ui = *m_tab.GetUI();
    const TOVUHeroSkillData* skill = WQ_SkillTool::GetHeroMijiSkill_byMijiID(*hero, hero->BreachMiJiID());
    // Two lookups lead to the name: the manual's id to the hero's skill data, then its skill id to
    // the definition. If either finds nothing, the label keeps its former text.
    if (const CItemSkill* definition =
            skill ? CItemDetail::GetTheItemDetail()->GetSkillByID(skill->ustSkillID) : nullptr)
        SetText(ui.GetLabel_SelectorBreakObject(), LogicCommon::GetItemColorName(definition->ustItemID));
    const WQ_SkillTool::BreachTime time = WQ_SkillTool::GetBreachTime(*hero);
    // The bar shows time passed: a total of 600 with 150 left gives 450 of 600, or 0.75. A total
    // of 0 becomes 1 of 1, a full bar, where SetBar would otherwise draw an empty one.
    SetBar(ui.GetSlider_SelectorBreakObject(), ui.GetLabel_SelectorBreakVarObject(),
           time.total > 0 ? time.total - time.left : 1, std::max<std::int64_t>(time.total, 1),
           LogicCommon::GetTimeSpanString(time.left));
}

void ProfileElixirSelector::RefreshList(bool bResetPos) {
    const WQ_GameMain_ProfileUI& ui = *m_tab.GetUI();
    const std::vector<std::uint16_t> pills = UseItemCom::_filterBagRestoreItems(m_type);
    FillList<Entry_ProfileElixirCtrl>(
        ui.GetGrid_ElixirListObject(), ui.GetEntry_ProfileElixirObject(), pills.size(),
        [this](Entry_ProfileElixirCtrl& cell) {
            m_tab.OnClick(cell.GetButton_UseItemObject(),
                          {this, &ProfileElixirSelector::Evt_SelectElixirClick});
            m_tab.OnClick(cell.GetItemBaseIconObject(),
                          {this, &ProfileElixirSelector::Evt_SelectElixirIconClick});
        },
        [&](Entry_ProfileElixirCtrl& cell, std::size_t i) {
            // This callback holds pills by reference, so it may run only until RefreshList
            // returns.
            cell.UpdateInfo(pills[i], m_tab.CurOnlyHeroID());
        });
    // Show asks for the reset; a plain Refresh leaves the list where the player had scrolled it.
    if (bResetPos && ui.GetScrollView_ElixirListObject())
        ui.GetScrollView_ElixirListObject()->ResetPosition();
    if (Label* none = ui.GetLabel_NoElixirTipsObject()) {
        none->SetText(UICommon::GetString(m_type == eType_Health        ? eEnumType_WQ_UseItem_NoMedicine
                                          : m_type == eTypeDanYao_ZiZhi ? kText_NoZiZhi  // not sold as others
                                                                        : eEnumType_WQ_UseItem_NoElixir));
        none->Owner()->SetActive(pills.empty());
    }
}

// The main hero needs the switch in the configuration, the others must not be too far ahead of the
// main hero. With a difference value of 5 and the main hero at 20, a hero at 24 passes and one at
// 25 is refused. If either hero is missing the answer is no, without a tip.
bool ProfileElixirSelector::CanAddExperience() const {
    const CHero* hero = m_tab.CurHero();
    const CHero* main = GameHeroMgr::GetInstance()->GetMainHero();
    const Cfg_Data& rules = *Cfg_Data::Instance();
    if (!hero || !main) return false;
    if (hero->IsMainHero() && !rules.HeroLevel_MainHeroUseElixirExp) {
        MessageTipsLogic::Tip(eEnumType_WQ_Profile_AddEXP_Condition_Err1);
        return false;
    }
    if (!hero->IsMainHero() && hero->GetLevel() - main->GetLevel() >= rules.HeroLevel_Difference_Value) {
        MessageTipsLogic::Tip(UICommon::GetString(eEnumType_WQ_Profile_AddEXP_Condition_Err2,
                                                  rules.HeroLevel_Difference_Value));
        return false;
    }
    return true;
}

void ProfileElixirSelector::Button_AddExperienceOnButtonClick(SceneObject*) {
    if (CanAddExperience()) Show(eType_Exp);
}

void ProfileElixirSelector::Evt_SelectElixirIconClick(SceneObject* icon) {
    DebugCustom::Log("Evt_SelectElixirIconClick");
    if (const auto* row = icon->Parent()->Get<Entry_ProfileElixirCtrl>())
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(row->ItemID, 0, {.heroOnlyId = row->HeroOnlyID});
}

void ProfileElixirSelector::Evt_SelectElixirClick(SceneObject* button) {
    DebugCustom::Log("Evt_SelectElixirClick");
    const auto* row = button->Parent()->Get<Entry_ProfileElixirCtrl>();
    const CHero* hero = m_tab.CurHero();
    if (!row || !hero) return;
    if (!CItemDetail::GetTheItemDetail()->GetItemByID(row->ItemID))
        return MessageTipsLogic::Tip(eEnumType_AckFetchItem3);
    if (m_type == eType_TuPo && hero->BreachMiJiID() == 0) return Close();
    // Tested at the click, as the value may have reached its ceiling since the list was drawn.
    if (m_type == eTypeDanYao_ZiZhi && hero->ZiZhi() >= MostZiZhi(*hero))
        return MessageTipsLogic::Tip(eEnumType_WQ_HeroZiZhi_Max);
    // Repeats the check made at opening, because levels can change while the panel stays open. It
    // shows its own tip.
    if (m_type == eType_Exp && !CanAddExperience()) return;
    // One pill for each click, and for the hero who is current now rather than the one noted in
    // the cell.
    UseItemCom::UseOnHero(row->ItemID, 1, hero->OnlyID(), button->Get<Button>());
}
