/*
 * Shows one learned skill of a hero and leads to the pages that change it. The window keeps just
 * the ids of the hero and the manual; Refresh and most of the buttons look the skill up anew with
 * HeroSkill::Find, so a skill that is gone closes the window or makes the click do nothing.
 * Upgrading, strengthening and giving back open WQ_Profile_SkillLevelUpLogic on different pages.
 * Where the hero uses a single skill, other buttons appear, and one of them asks the server to put
 * this skill to use.
 */
#include "Brisol/roster/WQ_Profile_SkillInfoLogic.h"

#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CHero.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/HeroSkill.h"
#include "Brisol/roster/WQ_Profile_SkillLevelUpLogic.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;
using Self = WQ_Profile_SkillInfoLogic;
using Page = WQ_Profile_SkillLevelUpLogic::EShowModeType;

namespace {

// Passes ids on instead of the skill, which lives only as long as the click that found it.
void OpenPage(const HeroSkill& skill, Page page) {
    if (auto* window = WQ_Profile_SkillLevelUpLogic::GetInstance())
        window->ShowSkillLevelUp(skill.Hero().OnlyID(), skill.ManualID(), page);
}

}  // namespace

void WQ_Profile_SkillInfoLogic::InitData() {
    BindClick(GetUI()->GetButton_SkillUpgradeObject(), &Self::Button_SkillUpgradeOnButtonClick);
    BindClick(GetUI()->GetButton_MijiQiangHuaObject(), &Self::Button_MijiQiangHuaOnButtonClick);
    BindClick(GetUI()->GetButton_DeleteObject(), &Self::Button_DeleteOnButtonClick);
    BindClick(GetUI()->GetButton_Delete_SingleVersionObject(),
              &Self::Button_Delete_SingleVersionOnButtonClick);
    BindClick(GetUI()->GetButton_UseSkill_SingleVersionObject(),
              &Self::Button_UseSkill_SingleVersionOnButtonClick);
    BindClick(GetUI()->GetButton_CloseMakeObject(), &Self::Button_CloseMakeOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

// The ids are set before the window is shown, since Refresh finds the skill by them. The guide is
// updated last, when the window is already up.
void WQ_Profile_SkillInfoLogic::ShowSkillInfo(std::int64_t nHeroOnlyID, std::uint16_t ustMijiID,
                                              bool bMinGe) {
    HeroOnlyID = nHeroOnlyID;
    MijiID = ustMijiID;
    IsMingGe = bMinGe;
    SetVisible(true);
    UIUpdate::NowUpdateGuide();
}

// Runs on closing as well as on opening, as both change which window is on top.
void WQ_Profile_SkillInfoLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    UIUpdate::NeedUpdateUI();  // the list below glows only while it is on top
}

void WQ_Profile_SkillInfoLogic::Refresh() {
    const auto skill = HeroSkill::Find(HeroOnlyID, MijiID);
    // A skill without a current stage has nothing to describe, so it closes the window just as a
    // missing one does.
    if (!skill || !skill->Stage()) return SetVisible(false);
    const auto& ui = *GetUI();
    const TOVUHeroSkillData& data = skill->Data();
    skill->ShowIcon(ui.GetItemSkillObject());
    SetText(ui.GetLabel_SkillLevelObject(), TableCommon::GetSkillLevel_WQ(data.ustBreach, data.ustAdvanced));
    SetText(ui.GetLabel_SkillPinJieObject(), TableCommon::GetSkillPinjin(skill->Grade()));
    SetText(ui.GetLabel_SkillDescObject(), skill->Story());
    for (int i = 0; i < 3; ++i) {
        const std::string attribute = skill->Attribute(i);
        // An attribute that the skill doesn't have leaves its label blank, without the text around
        // it.
        SetText(ui.GetLabel_ArtObject(i + 1),
                attribute.empty() ? "" : UICommon::GetString(eEnumType_WQ_Skill_XiuWeiAddOfSkill, attribute));
    }
    SetText(ui.GetLabel_Desc_BaseDescObject(), skill->Description());
    ShowStages(*skill);
    // The title follows the same test that decides in Button_SkillUpgradeOnButtonClick whether a
    // second breakthrough is next.
    SetText(ui.GetLabel_SkillUpgradeTitleObject(),
            UICommon::GetString(data.IsAdvancedMax() ? eEnumType_PowerUp3 : eEnumType_PowerUp4));
    // The button appears only if the manual has an entry for level 1 at the present breakthrough;
    // else there is nothing to strengthen.
    ShowWidget(ui.GetButton_MijiQiangHuaObject(),
               skill->Manual().GetMijiUpgradeSkillCfgByJingYanLevel(1, data.ustBreach) != nullptr);

    // With a single skill in use, its own delete button appears, together with either the note
    // that this skill is in use or the button to use it. Otherwise there is just the ordinary
    // delete button.
    const bool choosesOne = GameLogicManager::GetInstance()->ModuleCfg().SingleSkillVersion();
    const bool inUse = skill->Hero().SkillOnJifaByMijiID(MijiID);
    ShowWidget(ui.GetButton_DeleteObject(), !choosesOne);
    ShowWidget(ui.GetButton_Delete_SingleVersionObject(), choosesOne);
    ShowWidget(ui.GetLabel_HaveBeenUsingObject(), choosesOne && inUse);
    ShowWidget(ui.GetButton_UseSkill_SingleVersionObject(), choosesOne && !inUse);
}

// Lists what each breakthrough of the manual brings, with those already reached in another colour.
void WQ_Profile_SkillInfoLogic::ShowStages(const HeroSkill& skill) const {
    const auto& ui = *GetUI();
    // The pairs stand in the order of the stages, as stages[i] is written to rows[i]. A manual
    // with more stages would need more pairs here.
    const std::pair<Label*, Label*> rows[] = {
        {ui.GetLabel_Desc_NextLevel1TitleObject(), ui.GetLabel_Desc_NextLevel1DescObject()},
        {ui.GetLabel_Desc_NextLevel2TitleObject(), ui.GetLabel_Desc_NextLevel2DescObject()},
        {ui.GetLabel_Desc_NextLevel3TitleObject(), ui.GetLabel_Desc_NextLevel3DescObject()},
        {ui.GetLabel_Desc_NextLevel4TitleObject(), ui.GetLabel_Desc_NextLevel4DescObject()},
        {ui.GetLabel_Desc_NextLevel5TitleObject(), ui.GetLabel_Desc_NextLevel5DescObject()}};
    const auto& stages = skill.Manual().m_pArrBreachSkills;
    for (std::size_t i = 0; i < stages.size(); ++i) {
        const auto& stage = stages[i];
        const std::string title = TableCommon::GetSkillLevelNotPinjie_WQ(stage.ustUnlockBreach);
        // At breakthrough 3, a stage that unlocks at 3 counts as reached and one at 4 doesn't. A
        // stage without a skill never does, and it shows the text for nothing instead of a
        // description.
        const bool reached = stage.ustSkillID != 0 && stage.ustUnlockBreach <= skill.Data().ustBreach;
        const std::string color =
            UICommon::GetString(reached ? eEnumType_WQ_MijiSkillInfoUI_UnlockedBreach_Color
                                        : eEnumType_WQ_MijiSkillInfoUI_NotUnlockedBreach_Color);
        const std::string text =
            stage.ustSkillID != 0 ? stage.strUnlockDesc : UICommon::GetString(eEnumType_NoHaveItem);
        SetText(rows[i].first, title);
        // A stage without a title leaves both labels blank, so that no description stands alone.
        SetText(rows[i].second, title.empty() ? "" : FormatText("[{0}]{1}", color, text));
    }
}

// Three cases: with both values at their maximum there is only a message; with just the advance at
// its maximum, a second breakthrough comes next and may be refused; otherwise the page opens
// directly. The first test must stay ahead, or a finished skill would go on to the second one.
void WQ_Profile_SkillInfoLogic::Button_SkillUpgradeOnButtonClick(SceneObject*) {
    const auto skill = HeroSkill::Find(HeroOnlyID, MijiID);
    if (!skill) return;
    if (skill->Data().IsBreachMax() && skill->Data().IsAdvancedMax())
        return MessageTipsLogic::Tip(eEnumType_SkillLevelUp1);
    // A result of true means that the upgrade stops here.
    if (skill->Data().IsAdvancedMax() && WQ_Profile_SkillLevelUpLogic::RefuseSecondBreakthrough(*skill))
        return;
    OpenPage(*skill, Page::eType_Advanced);
}
// A breakthrough that is still running blocks strengthening.
void WQ_Profile_SkillInfoLogic::Button_MijiQiangHuaOnButtonClick(SceneObject*) {
    const auto skill = HeroSkill::Find(HeroOnlyID, MijiID);
    if (!skill) return;
    if (skill->IsBreaking()) return MessageTipsLogic::Tip(eEnumType_WQ_Miji_TuPoTime4);
    OpenPage(*skill, Page::eType_JingYan);
}
// A skill that is exclusive to this hero can't be given back. For others this opens the page for
// returning and deletes nothing by itself.
void WQ_Profile_SkillInfoLogic::Button_DeleteOnButtonClick(SceneObject*) {
    const auto skill = HeroSkill::Find(HeroOnlyID, MijiID);
    if (!skill) return;
    if (skill->Manual().IsItAExclusiveSkillByHeroCsvID(skill->Hero().HeroID()))
        return MessageTipsLogic::Tip(eEnumType_WQ_MijiSkill_OnlySkillCanNotDelete);
    OpenPage(*skill, Page::eType_Return);
}
// Adds the test for a running breakthrough and leaves the rest to the ordinary button, so the rule
// about exclusive skills holds here too.
void WQ_Profile_SkillInfoLogic::Button_Delete_SingleVersionOnButtonClick(SceneObject* button) {
    const auto skill = HeroSkill::Find(HeroOnlyID, MijiID);
    if (!skill) return;
    if (skill->IsBreaking()) return MessageTipsLogic::Tip(eEnumType_WQ_Miji_TuPoTime5);
    Button_DeleteOnButtonClick(button);
}
// Refresh shows this button only while the skill isn't in use, and nothing more is checked before
// the request is sent.
void WQ_Profile_SkillInfoLogic::Button_UseSkill_SingleVersionOnButtonClick(SceneObject*) {
    AskServer(GetUI()->GetButton_UseSkill_SingleVersionObject(),
              Msg_C_S_Req_Tovu_JifaMiji{HeroOnlyID, MijiID});
}
