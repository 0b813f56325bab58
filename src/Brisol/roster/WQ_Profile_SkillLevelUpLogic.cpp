/*
 * Runs the window in which a hero's manual is raised, broken through, refined or forgotten.
 * ShowSkillLevelUp stores the hero, the manual and the page; Refresh then looks the manual up
 * anew, picks the page again and hands the skill to the page object that draws it. ShowBelow and
 * Request_SkillLevelUp are there for the pages to share. Nothing here changes the hero, so a new
 * level shows only when a later Refresh finds it.
 */
#include "Brisol/roster/WQ_Profile_SkillLevelUpLogic.h"

#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CHero.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/tables/CSkill_TuPo_wqTable.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"

using enum eString_client_EnumType;
using enum WQ_Profile_SkillLevelUpLogic::EShowModeType;
using Self = WQ_Profile_SkillLevelUpLogic;

namespace {

/// For steps and breakthroughs the manual itself decides.
WQ_Profile_SkillLevelUpLogic::EShowModeType PageFor(const std::optional<HeroSkill>& skill,
                                                    WQ_Profile_SkillLevelUpLogic::EShowModeType asked) {
    // The manual's data overrules the caller: a request for eType_Advanced turns into eType_Breach
    // once IsAdvancedMax() holds, and the reverse. The other pages, and a manual that isn't found,
    // keep what was asked.
    if (!skill || (asked != eType_Advanced && asked != eType_Breach)) return asked;
    return skill->Data().IsAdvancedMax() ? eType_Breach : eType_Advanced;
}

/// "12/5", in the colour that tells whether it is enough.
std::string CostText(std::uint16_t itemId, std::int64_t count) {
    // Only the held amount is coloured. Exactly enough counts as enough: with 5 held and 5 asked,
    // 5 < 5 is false and the satisfied colour is used.
    const std::int64_t held = WQ_SkillTool::GetCmeCurrencyBalance(itemId);
    return FormatText("[{0}]{1}[-]/{2}",
                      UICommon::GetString(held < count ? eEnumType_WQ_LearnSkillCurrencyNotSatisfied_Color
                                                       : eEnumType_WQ_LearnSkillCurrencySatisfied_Color),
                      WQ_SkillTool::GetCmeCurrencyBalanceToString(itemId),
                      LogicCommon::FormatCommonNumString(count));
}

}  // namespace

void WQ_Profile_SkillLevelUpLogic::InitData() {
    m_advanced.InitData();
    m_breach.InitData();
    m_return.InitData();
    m_jingYan.InitData();
    BindClick(GetUI()->GetButton_HelpsObject(), &Self::Button_HelpsOnButtonClick);
    BindClick(GetUI()->GetButton_CloseHelpBoxObject(), &Self::Button_CloseHelpBoxOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(GetUI()->GetButton_CloseMakeObject(), &Self::Button_CloseMakeOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_Profile_SkillLevelUpLogic::ShowSkillLevelUp(std::int64_t nHeroOnlyID, std::uint16_t ustMijiID,
                                                    EShowModeType eType) {
    m_hero = nHeroOnlyID;
    m_manual = ustMijiID;
    // Skill() reads m_hero and m_manual, so both must be set before this line.
    m_page = PageFor(Skill(), eType);
    SetVisible(true);
    UIUpdate::NowUpdateGuide();
}

void WQ_Profile_SkillLevelUpLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (GetUI()) ShowWidget(GetUI()->GetPanel_HelpBoxObject(), false);
    UIUpdate::NeedUpdateUI();  // the windows below glow only while they are on top
}

void WQ_Profile_SkillLevelUpLogic::Refresh() {
    const auto skill = Skill();
    if (!skill) return SetVisible(false);
    // Stores the new page and keeps the former one. When the manual has become ready for a
    // breakthrough, m_page goes from eType_Advanced to eType_Breach here, and Appear() below runs
    // for that change only. A window opened straight on the breach page has m_page set already and
    // skips it.
    const EShowModeType before = std::exchange(m_page, PageFor(skill, m_page));
    const auto& ui = *GetUI();
    skill->ShowIcon(ui.GetItemSkillObject());
    ShowWidget(ui.GetPanel_SkillUPLevelObject(), m_page == eType_Advanced);
    ShowWidget(ui.GetPanel_SkillBreakObject(), m_page == eType_Breach);
    ShowWidget(ui.GetPanel_SkillReturnObject(), m_page == eType_Return);
    ShowWidget(ui.GetPanel_JingYanObject(), m_page == eType_JingYan);
    ShowWidget(ui.GetPanel_CommandObject(), m_page != eType_JingYan);
    if (m_page == eType_Advanced) m_advanced.Refresh(*skill);
    if (m_page == eType_Breach) m_breach.Refresh(*skill);
    if (m_page == eType_Breach && before == eType_Advanced) m_breach.Appear();
    if (m_page == eType_Return) m_return.Refresh(*skill);
    if (m_page == eType_JingYan) m_jingYan.Refresh(*skill);
}
void WQ_Profile_SkillLevelUpLogic::RefreshTime() {
    if (const auto skill = m_page == eType_Breach ? Skill() : std::nullopt) m_breach.RefreshTime(*skill);
}

void WQ_Profile_SkillLevelUpLogic::ShowCosts(const ItemCounts& costs) const {
    auto cost = costs.begin();
    for (Label* line : {GetUI()->GetLabel_Com_Xiaohao1Object(), GetUI()->GetLabel_Com_Xiaohao2Object()}) {
        // A price is used up only by a line that shows it. With one price the first line takes it,
        // cost reaches the end and the second line is hidden; a third price would find no line.
        const bool shown = line && cost != costs.end();
        ShowWidget(line, shown);
        if (!shown) continue;
        UICommon::SetItemBaseIcon(line->Owner(), cost->first);
        line->SetText(CostText(cost->first, cost->second));
        ++cost;
    }
    ShowWidget(GetUI()->GetLabel_Com_Xiaohao_TitleObject(), !costs.empty());
}
void WQ_Profile_SkillLevelUpLogic::ShowBelow(const Below& below) const {
    const auto& ui = *GetUI();
    // No value and an empty list differ: without a value the lines keep what they showed, while an
    // empty list makes ShowCosts hide both lines and the title.
    if (below.costs) ShowCosts(*below.costs);
    ShowWidget(ui.GetLabel_Com_MaxMijiLevelObject(), below.atTop);
    SetText(ui.GetLabel_Com_MaxMijiLevelObject(), UICommon::GetString(eEnumType_MijiIsItMaxLevel));
    ShowWidget(ui.GetLabel_Com_TuPoTipObject(), below.time);
    ShowWidget(ui.GetSlider_TuPoTimeObject(), below.time);
    ShowWidget(ui.GetLabel_Com_TuPoTimeObject(), below.time);
    constexpr std::uint16_t kInsight = 5892;  // what breakthroughs take where no price is set
    // At the top the breakthrough price is hidden even if the caller passes one. Of a price with
    // several items just the first is shown, and an empty one is written as 0 of kInsight.
    const bool breaks = below.breaks && !below.atTop;
    ShowWidget(ui.GetLabel_Com_TuPoXiaohaoObject(), breaks);
    if (breaks)
        SetText(ui.GetLabel_Com_TuPoXiaohaoObject(),
                below.breaks->empty()
                    ? CostText(kInsight, 0)
                    : CostText(below.breaks->begin()->first, below.breaks->begin()->second));
}

bool WQ_Profile_SkillLevelUpLogic::Request_SkillLevelUp(Component* button, bool bTime) const {
    const auto skill = Skill();
    if (!skill) return false;
    const CSkill_TuPo_wqPair* step = skill->NextStep();
    if (!step) {
        MessageTipsLogic::Tip(
            UICommon::GetString(skill->IsMaxLevel() ? eEnumType_MijiIsItMaxLevel : eEnumType_Fail));
        return false;
    }
    // Time replaces the price, so with bTime the balances aren't looked at. Otherwise the first
    // item that falls short ends the request: 3 held of 5 asked sends the player off for 2.
    if (!bTime)
        for (const auto& [item, count] : step->GetMijiLevelupCossume(skill->Grade()))
            if (const std::int64_t held = WQ_SkillTool::GetCmeCurrencyBalance(item); held < count) {
                TellWhereToGet(item, count - held);
                return false;
            }
    AskServer(button, Msg_C_S_Req_Tovu_MIJI_UpLevel{m_hero, m_manual, bTime});
    return true;
}

bool WQ_Profile_SkillLevelUpLogic::RefuseSecondBreakthrough(const HeroSkill& skill) {
    const CHero& hero = skill.Hero();
    // Zero stands for no breakthrough under way, and a manual that is itself breaking through
    // isn't refused. If the stored id leads to no manual, nothing is told and nothing is refused.
    if (hero.BreachMiJiID() == 0 || skill.IsBreaking()) return false;
    const auto other = HeroSkill::Find(hero.OnlyID(), hero.BreachMiJiID());
    if (other)
        MessageTipsLogic::Tip(UICommon::GetString(eEnumType_WQ_Miji_TuPoTime6, "", other->ColorName()));
    return other.has_value();
}

void WQ_Profile_SkillLevelUpLogic::TellWhereToGet(std::uint16_t itemId, std::int64_t missing) {
    // During the guide of this window a short tip must do, as ShowInfo would lead the player away
    // from it.
    if (UIUpdate::IsGuiding(eUI_WQ_Profile_SkillLevelUp))
        return MessageTipsLogic::Tip(eEnumType_NotEnoughItem);
    // ShowInfo is given a 32-bit count, so a larger shortage is capped before the cast:
    // 3,000,000,000 becomes 2,147,483,647.
    if (auto* ways = WQ_JumpToLogic::GetInstance())
        ways->ShowInfo(itemId, "",
                       {eUI_WQ_Profile_Skill, eUI_WQ_Profile_Skill_SignleVer, eUI_WQ_Profile_SkillInfo,
                        eUI_WQ_Profile_SkillLevelUp},
                       static_cast<std::int32_t>(
                           std::min<std::int64_t>(missing, std::numeric_limits<std::int32_t>::max())));
}

void WQ_Profile_SkillLevelUpLogic::Button_HelpsOnButtonClick(SceneObject*) {
    const auto skill = Skill();
    if (!skill) return;
    SetText(GetUI()->GetLabel_HelpInfoDescObject(), skill->Manual().m_strUpgradeHelpDescript);
    ShowWidget(GetUI()->GetPanel_HelpBoxObject(), true);
}
void WQ_Profile_SkillLevelUpLogic::Button_CloseHelpBoxOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_HelpBoxObject(), false);
}
void WQ_Profile_SkillLevelUpLogic::Button_CloseMakeOnButtonClick(SceneObject*) {
    // When ContinueGuide returns true, the click has served the guide and the window stays open.
    if (!UIUpdate::ContinueGuide(GetLogicType())) SetVisible(false);
}
