/*
 * Draws and drives the page that takes a manual from one stage to the next, by waiting, by paying
 * or for nothing. Refresh works out from the next step, its price and a running breakthrough which
 * buttons appear, while RefreshTime redraws the countdown alone. The three starting buttons share
 * Begin; a fourth deals with a breakthrough that is under way. The page keeps no state besides its
 * window, and each click asks the window for the skill anew.
 */
#include "Brisol/roster/SkillBreachPage.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/items/UseItemCom.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CHero.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/TokenTime.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/roster/WQ_Profile_SkillLevelUpLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSkill_TuPo_wqTable.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/AgainButton.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

namespace {

/// What a breakthrough unlocks, or nothing.
void ShowStage(Label* title, Label* text, const CMartialCheatsPair::CMijiBreachSkill* stage) {
    // Both labels are hidden without a stage, so that no text of an earlier manual stays visible.
    ShowWidget(title, stage != nullptr);
    ShowWidget(text, stage != nullptr);
    if (!stage) return;
    SetText(title, TableCommon::GetSkillLevelNotPinjie_WQ(stage->ustUnlockBreach));
    SetText(text, stage->strUnlockDesc);
}

}  // namespace

void SkillBreachPage::InitData() {
    const auto& ui = *m_window.GetUI();
    // The flag says whether the way takes time; it travels through Begin to Request_SkillLevelUp.
    const std::pair<Button*, bool> ways[] = {{ui.GetButton_SKBreakObject(), true},
                                             {ui.GetButton_DYBreakObject(), false},
                                             {ui.GetButton_NormalBreakObject(), false}};
    // The values are copied into the handler, since it outlives both the loop and the local array.
    for (const auto& [button, bTime] : ways)
        m_window.OnClick(button,
                         [this, button = button, bTime = bTime](SceneObject*) { Begin(button, bTime); });
    m_window.OnClick(ui.GetButton_AddBreakTimeObject(),
                     [this](SceneObject* button) { Button_AddBreakTimeOnButtonClick(button); });
}

void SkillBreachPage::Refresh(const HeroSkill& skill) {
    const auto& ui = *m_window.GetUI();
    const TOVUHeroSkillData& data = skill.Data();
    const CSkill_TuPo_wqPair* step = skill.NextStep();
    const auto* stage = skill.Stage();
    // A missing step is accepted only at the top level, so everything below has to cope with a
    // null step.
    if (!stage || (!step && !skill.IsMaxLevel())) return m_window.SetVisible(false);
    SetText(ui.GetLabel_SKBK_CurPJObject(), TableCommon::GetSkillLevel_WQ(data.ustBreach, data.ustAdvanced));
    // A breakthrough lands on the first step of the next stage: from stage 2 the label shows stage
    // 3, step 1.
    SetText(ui.GetLabel_SKBK_NextPJObject(), step ? TableCommon::GetSkillLevel_WQ(data.ustBreach + 1, 1)
                                                  : UICommon::GetString(eEnumType_MijiIsItMaxLevel));
    SetText(ui.GetLabel_SKBK_BaseDescObject(), skill.Description());
    // The second block is found from the first one's unlock level, and stays hidden if no further
    // stage follows.
    ShowStage(ui.GetLabel_SKBK_NextLevel1TitleObject(), ui.GetLabel_SKBK_NextLevel1DescObject(), stage);
    ShowStage(ui.GetLabel_SKBK_NextLevel2TitleObject(), ui.GetLabel_SKBK_NextLevel2DescObject(),
              skill.Manual().GetMijiNextBreachInfo(stage->ustUnlockBreach));

    // An empty price means a free breakthrough. With a price, the timed and the paid button
    // appear; while one runs, the timed one gives way to the button for adding time and the paid
    // one stays visible but disabled. Without a price the normal button stands alone. At the top
    // none of the four is shown.
    const ItemCounts price = step ? step->GetMijiLevelupCossume(skill.Grade()) : ItemCounts();
    const bool running = step && skill.IsBreaking();
    const bool priced = !price.empty();
    ShowWidget(ui.GetButton_AddBreakTimeObject(), running);
    ShowWidget(ui.GetButton_SKBreakObject(), priced && !running);
    ShowWidget(ui.GetButton_DYBreakObject(), priced);
    if (Button* pay = ui.GetButton_DYBreakObject()) pay->SetEnabled(!running);
    ShowWidget(ui.GetButton_NormalBreakObject(), step && !priced && !running);
    m_window.ShowBelow({.costs = ItemCounts(), .breaks = price, .time = running || priced, .atTop = !step});
    RefreshTime(skill);
}

void SkillBreachPage::Appear() {
    Button* pay = m_window.GetUI()->GetButton_DYBreakObject();
    // Looks at what Refresh has made visible, parents included, so it belongs after a Refresh.
    if (pay && pay->Owner()->ActiveInHierarchy()) AgainButton::Rest(pay, [this] { m_window.Refresh(); });
}

void SkillBreachPage::RefreshTime(const HeroSkill& skill) {
    const auto& ui = *m_window.GetUI();
    const CSkill_TuPo_wqPair* step = skill.NextStep();
    if (!step) return;
    const bool running = skill.IsBreaking();
    // With nothing running it shows how long the next breakthrough would take, after WithTokens.
    // The total of 1 is a mere filler there, as the bar is then set to 0.
    const WQ_SkillTool::BreachTime time =
        running ? WQ_SkillTool::GetBreachTime(skill.Hero())
                : WQ_SkillTool::BreachTime{.total = 1,
                                           .left = WithTokens(*GameMain::m_GameMainPlayer,
                                                              step->GetMijiBreachTime(skill.Grade()))};
    SetText(ui.GetLabel_Com_TuPoTimeObject(), LogicCommon::GetTimeSpanString(time.left));
    SetText(ui.GetLabel_Com_TuPoTipObject(),
            UICommon::GetString(running ? eEnumType_WQ_Miji_TuPoTime7 : eEnumType_WQ_Miji_TuPoTime8));
    // Shows the share that has passed: 200 left of 800 gives 1 - 0.25, or 0.75. A running
    // breakthrough with a total of 0 counts as done, which also avoids dividing by zero.
    if (Slider* bar = ui.GetSlider_TuPoTimeObject())
        bar->SetValue(!running          ? 0
                      : time.total == 0 ? 1
                                        : 1 - static_cast<float>(time.left) / static_cast<float>(time.total));
}

void SkillBreachPage::Begin(Component* button, bool bTime) {
    const auto skill = m_window.Skill();
    if (skill && !WQ_Profile_SkillLevelUpLogic::RefuseSecondBreakthrough(*skill))
        m_window.Request_SkillLevelUp(button, bTime);
}

void SkillBreachPage::Button_AddBreakTimeOnButtonClick(SceneObject*) {
    const auto skill = m_window.Skill();
    if (!skill || !skill->IsBreaking()) return;
    const std::uint16_t pill = Cfg_Data::Instance()->m_nBreachTisItemID;
    // At or below the limit the server is asked to end the wait: with a limit of 60, 60 left asks
    // and 61 does not. Above it the pill selector opens, if the profile window exists and the bag
    // holds such pills; failing either, the player is told where to get one.
    if (WQ_SkillTool::GetBreachTime(skill->Hero()).left <= SystemCommon::Instance()->m_nTovu_MijiTuPo_Time)
        AskServer(m_window.GetUI()->GetButton_AddBreakTimeObject(),
                  Msg_C_S_Req_Tovu_MIJI_UpLevel_OverTime{m_window.HeroOnlyID(), m_window.MijiID()});
    else if (auto* profile = WQ_GameMain_ProfileLogic::GetInstance();
             profile && !UseItemCom::_filterBagRestoreItems(emDanYaoShowType::eType_TuPo).empty())
        profile->ShowElixirSelector(emDanYaoShowType::eType_TuPo);
    else
        WQ_Profile_SkillLevelUpLogic::TellWhereToGet(pill, 1);
}
