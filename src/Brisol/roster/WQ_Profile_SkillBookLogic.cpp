/*
 * Runs the window in which a hero learns skills from manuals, in place of the list of skills.
 * ShowSkillBookInfo sets the hero and class; Refresh then draws the tabs, the sorted manuals and
 * the details of the selected one. ShowInfo keeps in m_whyNot the first need that isn't met, and
 * the Learn button either shows that text or sends the request. Manuals can also be activated when
 * the server shares unlocked ones. Closing the window brings the list of skills back.
 */
#include "Brisol/roster/WQ_Profile_SkillBookLogic.h"

#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/roster/HeroSkill.h"
#include "Brisol/roster/WQ_Profile_SkillLogic.h"
#include "Brisol/roster/WQ_Profile_Skill_SignleVerLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;
using Self = WQ_Profile_SkillBookLogic;

namespace {

// While this is off, activation plays no part: GroupOf leaves out both groups for it, and the
// Activate button stays hidden.
bool Shared() {
    return GameLogicManager::GetInstance()->ModuleCfg().MijiUnlockShare();
}

/// Which of them the player sees is the server's choice.
HeroSkillsLogic* ListOfSkills() {
    if (GameLogicManager::GetInstance()->ModuleCfg().SingleSkillVersion())
        return WQ_Profile_Skill_SignleVerLogic::GetInstance();
    return WQ_Profile_SkillLogic::GetInstance();
}

/// The order in the list: what the hero can learn comes first, what it has learned last.
enum class Group { CanLearn, CanActivate, Activated, Other, Learned };
// The first test that fits decides. A learned manual is recognised before the tests for
// activation, so it goes last even if it has been activated as well.
Group GroupOf(const CMartialCheatsPair& manual, const CHero& hero) {
    const bool shared = Shared();
    if (WQ_SkillTool::CanLearnMijiSkill(manual, hero, shared)) return Group::CanLearn;
    if (WQ_SkillTool::GetHeroMijiSkill_byMijiID(hero, manual.m_nMijiId)) return Group::Learned;
    if (shared && WQ_SkillTool::CanActivatedMiji(manual)) return Group::CanActivate;
    return shared && WQ_SkillTool::Miji_IsActivated(manual.m_nMijiId) ? Group::Activated : Group::Other;
}

/// What the hero would know of the manual at first.
std::optional<HeroSkill> FirstSkill(const CHero& hero, std::uint16_t manualId) {
    const CMartialCheatsPair* manual = CMartialCheatsTable::Instance()->GetMartialCheatsPair(manualId);
    // An unknown manual gives nullopt, on which ShowInfo hides the details.
    return manual ? HeroSkill::Of(hero, {manual->GetMijiBaseSkill().ustSkillID, 1, 1, 1}) : std::nullopt;
}

// Returns the colour code that goes between square brackets in a label's text.
std::string NeedColor(bool met) {
    return UICommon::GetString(met ? eEnumType_WQ_LearnSkillArrSatisfied_Color
                                   : eEnumType_WQ_LearnSkillArrNotSatisfied_Color);
}
// A need below 1 asks for nothing, so its line is blank.
std::string NeedText(bool met, const std::string& name, std::int32_t need) {
    return need < 1 ? "" : FormatText("[{0}]{1} {2}", NeedColor(met), name, need);
}

}  // namespace

// Both close buttons lead to the same handler, so either one brings the list of skills back.
void WQ_Profile_SkillBookLogic::InitData() {
    for (Button* tab : Tabs()) BindClick(tab, &Self::OnTab);
    BindClick(GetUI()->GetButton_LearnObject(), &Self::Button_LearnOnButtonClick);
    BindClick(GetUI()->GetButton_ActivatedObject(), &Self::Button_ActivatedOnButtonClick);
    for (Button* close : {GetUI()->GetButton_CloseObject(), GetUI()->GetButton_CloseMakeObject()})
        BindClick(close, &Self::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
    SetText(GetUI()->GetLabel_EmptyObject(), UICommon::GetString(eEnumType_WQ_Empty));
}
// The position gives the class: index 0 is class 1. Refresh and OnTab both add 1, so the order
// must stay.
std::array<Button*, 3> WQ_Profile_SkillBookLogic::Tabs() const {
    return {GetUI()->GetButton_SkillType1Object(), GetUI()->GetButton_SkillType2Object(),
            GetUI()->GetButton_SkillType3Object()};
}
const CHero* WQ_Profile_SkillBookLogic::Hero() const {
    return GameHeroMgr::GetInstance()->FindHero(CurHeroID);
}

// If the window is already open, the list of skills was hidden before and is left alone. CurHeroID
// has to be set before ChangeShowBookType, which looks the hero up to decide on the place.
void WQ_Profile_SkillBookLogic::ShowSkillBookInfo(enumTovu_SkillClass showClass, std::int64_t nCurHeroID,
                                                  bool bMingGe) {
    if (HeroSkillsLogic* list = IsShow() ? nullptr : ListOfSkills()) list->SetVisible(false);
    CurHeroID = nCurHeroID;
    ChangeShowBookType(showClass, bMingGe);
    SetVisible(true);
    ScrollToStart();
}
bool WQ_Profile_SkillBookLogic::CheckMingGeSkill(enumTovu_SkillClass type, bool bChosen) const {
    const CHero* hero = Hero();
    if (!hero) return false;
    // The places that are open without the one from fate stones; ShowNeeds passes true for the
    // last argument instead.
    const std::int32_t common = WQ_SkillTool::GetTovuWuxueUnlockSlots(
        hero->m_HeroInfo.GetSkillClassMaxXiuwei(type), *hero, type, false);
    bool taken = false;
    // The call also fills `taken`, so it has to run before the line below reads it.
    const bool full = hero->GetNowSkillCount(type, &taken) >= common;
    // With 3 common places and 3 skills, the extra place is used even if the player didn't choose
    // it. With 2 skills it is used only when chosen. Either way it must be unlocked and not taken.
    return (full || bChosen) && !taken && hero->IsUnLockSkill_MingGe(type);
}
// Clearing the selection makes ShowManuals pick the first manual of the class. IsMingGe is settled
// here and not in Refresh, so it holds until the class is set again.
void WQ_Profile_SkillBookLogic::ChangeShowBookType(enumTovu_SkillClass type, bool bMingGe) {
    CurShowBookType = type;
    NowSelMijiID = 0;
    IsMingGe = CheckMingGeSkill(type, bMingGe);
}
// The scroll view is found from the grid's owner upwards.
void WQ_Profile_SkillBookLogic::ScrollToStart() const {
    if (const Grid* grid = GetUI()->GetGrid_SkillListObject())
        UICommon::ResetPosition_ScrollViewInParent(grid->Owner());
}

// ShowManuals goes before ShowInfo, since it replaces a selection that isn't in the list. Without
// the hero the window closes.
void WQ_Profile_SkillBookLogic::Refresh() {
    const CHero* hero = Hero();
    if (!hero) return SetVisible(false);
    const auto tabs = Tabs();
    for (std::size_t i = 0; i < tabs.size(); ++i) {
        if (!tabs[i]) continue;
        const auto type = static_cast<enumTovu_SkillClass>(i + 1);
        tabs[i]->Owner()->GetOrAdd<WQ_Profile_Skill_Tab>()->ShowChosen(CurShowBookType == type);
        // The alert marks a class in which the hero can learn something, whether or not its tab is
        // open.
        UICommon::ShowAlertEx(tabs[i]->Owner(), WQ_SkillTool::CanLearnSkill(type, *hero));
    }
    ShowManuals(*hero);
    ShowInfo(*hero);
}

// Fills the list for the current class and makes sure that NowSelMijiID names one of its manuals,
// or is 0 when there are none.
void WQ_Profile_SkillBookLogic::ShowManuals(const CHero& hero) {
    struct Entry {
        std::array<std::int32_t, 3> order;
        const CMartialCheatsPair* manual;
    };
    std::vector<Entry> entries;
    bool selected = false;
    for (const CMartialCheatsPair* manual :
         WQ_SkillTool::FilterAllMijisExcludeExclusive(CurShowBookType, hero)) {
        // Compared from left to right, ascending: the group, then the higher quality, then the
        // lower item id. {0, -5, 200} comes before {0, -3, 100}, and both before {1, -6, 50}.
        entries.push_back(
            {{static_cast<std::int32_t>(GroupOf(*manual, hero)), -manual->m_nSkillQuality, manual->m_nItemId},
             manual});
        selected = selected || manual->m_nMijiId == NowSelMijiID;
    }
    std::sort(entries.begin(), entries.end(),
              [](const Entry& a, const Entry& b) { return a.order < b.order; });
    // Has to wait for the sort, as entries[0] is to be the manual at the top of the list.
    if (!selected)
        NowSelMijiID = entries.empty() ? 0 : static_cast<std::uint16_t>(entries[0].manual->m_nMijiId);
    FillList<Item_SKBK_SkillCtrl>(
        GetUI()->GetGrid_SkillListObject(), GetUI()->GetItem_SKBK_SkillObject(), entries.size(),
        [this](Item_SKBK_SkillCtrl& row) { BindClick(&row, &Self::OnManual); },
        [&](Item_SKBK_SkillCtrl& row, std::size_t i) {
            const auto& [order, manual] = entries[i];
            row.MijiID = static_cast<std::uint16_t>(manual->m_nMijiId);
            ShowWidget(row.GetSprite_SelObject(), row.MijiID == NowSelMijiID);
            // order[0] is the group worked out above, so the alert agrees with the place in the
            // list.
            UICommon::ShowAlert(row.Owner(), order[0] == static_cast<std::int32_t>(Group::CanLearn));
            SceneObject* icon = row.GetItemSkillObject();
            if (!icon) return;
            UICommon::SetItemBaseIcon(icon, manual->m_nItemId, {.bShowItemName = true});
            ShowWidget(icon->Child("SkillZhuanShu"), manual->IsItAExclusiveSkillByHeroCsvID(hero.HeroID()));
        });
    ShowWidget(GetUI()->GetLabel_EmptyObject(), entries.empty());
}

// Fills the details of the selected manual and decides between the two buttons, which share the
// panel and are never shown together.
void WQ_Profile_SkillBookLogic::ShowInfo(const CHero& hero) {
    const auto& ui = *GetUI();
    const auto skill = FirstSkill(hero, NowSelMijiID);
    ShowWidget(ui.GetPanel_InfoObject(), skill.has_value());
    if (!skill) return;
    SetText(ui.GetLabel_SkillNameObject(), skill->Definition().strSkillName);
    SetText(ui.GetLabel_SkillQAObject(), TableCommon::GetSkillPinjin(skill->Grade()));
    SetText(ui.GetLabel_SkillDescObject(), skill->Story());
    SetText(ui.GetLabel_Skill_XG_DescObject(), skill->Description());
    // Attributes count from 0, their labels from 1.
    for (int i = 0; i < 3; ++i) SetText(ui.GetLabel_ArtObject(i + 1), skill->Attribute(i));
    // Kept for the Learn button, which doesn't check the needs again.
    m_whyNot = ShowNeeds(hero, *skill);
    // Activation is offered only if something keeps the hero from learning the manual. One that
    // can be learned at once shows Learn, even if it could be activated too.
    const bool activates = !m_whyNot.empty() && Shared() && WQ_SkillTool::CanActivatedMiji(skill->Manual());
    ShowWidget(ui.GetButton_ActivatedObject(), activates);
    ShowWidget(ui.GetButton_LearnObject(), !activates);
}

// Each need is checked and written even after one has failed, so that the player sees them all.
// The order of the checks decides which refusal is returned: place, proficiency, base attributes,
// then the book.
std::string WQ_Profile_SkillBookLogic::ShowNeeds(const CHero& hero, const HeroSkill& skill) const {
    const CItemSkill& definition = skill.Definition();
    const TOVUHeroInfo& info = hero.m_HeroInfo;
    std::string missing;
    // Keeps the first refusal and hands `met` back, so that the same result can colour the line.
    const auto check = [&missing](bool met, eString_client_EnumType refusal) {
        if (!met && missing.empty()) missing = UICommon::GetString(refusal);
        return met;
    };

    const auto type = static_cast<enumTovu_SkillClass>(definition.stSkillClass);
    const std::int32_t places =
        WQ_SkillTool::GetTovuWuxueUnlockSlots(info.GetSkillClassMaxXiuwei(type), hero, type, true);
    // A skill that goes into the place from fate stones needs no common one, so the count isn't
    // looked at then.
    const bool free =
        check(IsMingGe || hero.GetNowSkillCount(type) < places, eEnumType_WQ_Skill_CantLearn_NeedIdleSlot);
    SetText(GetUI()->GetLabel_Need_ArrObject(1),
            UICommon::GetString(eEnumType_WQ_IdelSkillSlot, NeedColor(free)));

    const SSkillGrowValue& proficiency = definition.sNeedRepair;
    const bool skilled = check(info.GetXiuWeiVar(proficiency.stProIndex) >= proficiency.stAddValue,
                               eEnumType_WQ_Skill_CantLearn_NeedXiuwei);
    SetText(GetUI()->GetLabel_Need_ArrObject(2),
            NeedText(skilled,
                     TableCommon::GetPotentialTitle(proficiency.stProIndex) +
                         UICommon::GetString(eEnumType_WQ_Xuewei),
                     proficiency.stAddValue));

    constexpr int kFirstLine = 3, kLastLine = 6;
    int line = kFirstLine;
    for (const SSkillGrowValue& need : definition.sNeedPro) {
        if (need.stAddValue < 1) continue;
        const bool met = check(hero.GetBaseAttribute(need.stProIndex) >= need.stAddValue,
                               eEnumType_WQ_Skill_CantLearn_NeedArrt);
        SetText(GetUI()->GetLabel_Need_ArrObject(line++),
                NeedText(met, TableCommon::GetBaseAttriTitle(need.stProIndex), need.stAddValue));
    }
    for (; line <= kLastLine; ++line) SetText(GetUI()->GetLabel_Need_ArrObject(line), "");

    // Called whatever is missing so far, because it also writes the line about the book.
    const std::string book = ShowBookNeed(hero, skill);
    const bool learned = WQ_SkillTool::GetHeroMijiSkill_byMijiID(hero, skill.ManualID());
    // For a learned manual the answer is that it has been learned, even if a need above isn't met.
    // Otherwise an earlier refusal goes before the one about the book, and an empty answer means
    // that nothing is missing.
    return learned || missing.empty() ? book : missing;
}

// Three cases in order: already learned, which is itself a refusal; activated and shared, where no
// book is needed; and else at least one book in the bag.
std::string WQ_Profile_SkillBookLogic::ShowBookNeed(const CHero& hero, const HeroSkill& skill) const {
    Label* line = GetUI()->GetLabel_NeedMijiBookObject();
    if (WQ_SkillTool::GetHeroMijiSkill_byMijiID(hero, skill.ManualID())) {
        const std::string learned = UICommon::GetString(eEnumType_WQ_Skill_HaveBeenLearn);
        SetText(line, learned);
        return learned;
    }
    if (Shared() && WQ_SkillTool::Miji_IsActivated(skill.ManualID())) {
        SetText(line, UICommon::GetString(eEnumType_WQ_Skill_HaveBeenUnlock));
        return {};
    }
    const std::int32_t item = skill.Manual().m_nItemId;
    const std::int64_t held = UICommon::GetItemCount(item);
    const std::string name = LogicCommon::GetItemColorName(item);
    // Two questions choose among four texts: whether a book is held, and whether unlocking is
    // shared. The texts also take the name, the number held and the 1 that is needed.
    const auto text = held > 0
                          ? (Shared() ? eEnumType_WQ_Skill_NotUnlock_NeedMiji_Satisfied
                                      : eEnumType_WQ_Skill_NotUnlock_NeedMiji_Satisfied_NotUnlockShare)
                          : (Shared() ? eEnumType_WQ_Skill_NotUnlock_NeedMiji_NotSatisfied
                                      : eEnumType_WQ_Skill_NotUnlock_NeedMiji_NotSatisfied_NotUnlockShare);
    SetText(line, UICommon::GetString(text, name, held, 1));
    return held > 0 ? "" : UICommon::GetString(eEnumType_WQ_Skill_CantLearn_NeedMiji, name);
}

// Another tab is opened without the choice of the extra place, so IsMingGe then becomes true only
// if the common places are full. Clicking the open tab also clears the selection.
void WQ_Profile_SkillBookLogic::OnTab(SceneObject* tab) {
    const auto tabs = Tabs();
    for (std::size_t i = 0; i < tabs.size(); ++i)
        if (tabs[i] && tabs[i]->Owner() == tab)
            ChangeShowBookType(static_cast<enumTovu_SkillClass>(i + 1), false);
    Refresh();
    ScrollToStart();
}
// Doesn't scroll, so the row that was clicked stays where it is.
void WQ_Profile_SkillBookLogic::OnManual(SceneObject* row) {
    NowSelMijiID = row->Get<Item_SKBK_SkillCtrl>()->MijiID;
    Refresh();
}

// Relies on m_whyNot from the last ShowInfo. A selection of 0, as after activating a manual, sends
// nothing.
void WQ_Profile_SkillBookLogic::Button_LearnOnButtonClick(SceneObject*) {
    if (!Hero() || NowSelMijiID == 0) return;
    if (!m_whyNot.empty()) return MessageTipsLogic::Tip(m_whyNot);
    // The request is built from the fields before the window closes, and the window doesn't wait
    // for the answer.
    AskServer(GetUI()->GetButton_LearnObject(),
              Msg_C_S_Req_Tovu_Miji_Learn{CurHeroID, NowSelMijiID, IsMingGe});
    Button_CloseOnButtonClick(nullptr);
    if (HeroSkillsLogic* list = ListOfSkills()) list->ChangeShowType(CurShowBookType);  // there it will be
}
// The same choice of list as in ShowSkillBookInfo, so the one that was hidden there comes back.
void WQ_Profile_SkillBookLogic::Button_CloseOnButtonClick(SceneObject*) {
    if (HeroSkillsLogic* list = ListOfSkills()) list->SetVisible(true);
    SetVisible(false);
}
// The server is told which piece in the bag to use up, by its own id and not by that of the
// manual. Without such a piece nothing is sent.
void WQ_Profile_SkillBookLogic::Button_ActivatedOnButtonClick(SceneObject*) {
    const CMartialCheatsPair* manual = CMartialCheatsTable::Instance()->GetMartialCheatsPair(NowSelMijiID);
    const CCharItem* book = manual && GameMain::m_GameMainPlayer
                                ? GameMain::m_GameMainPlayer->GetBag().GetItemByItemID(
                                      static_cast<std::uint16_t>(manual->m_nItemId))
                                : nullptr;
    if (!book) return;
    AskServer(GetUI()->GetButton_ActivatedObject(),
              Msg_C_S_Req_Tovu_Miji_Unlock{book->itembaseinfo.nOnlyInt});
    NowSelMijiID = 0;  // what can be learned then comes first
}
