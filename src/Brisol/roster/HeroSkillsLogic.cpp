/*
 * Shows the skill places of one class for a hero and reacts to clicks on them. `Refresh` settles
 * which hero is meant, has `Places` build the list and hands it to `ShowPlaces` of the derived
 * window. The cell keeps its place in `ShowPlace`, and `OnPlace` reads it back at a click to open
 * the details or the manuals. `m_hero`, `m_class` and `IsMingGe` carry the choice between these
 * steps. `InitLogic` comes first, since the others work on the widgets that it adds.
 */
#include "Brisol/roster/HeroSkillsLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/roster/HeroSkill.h"
#include "Brisol/roster/WQ_Profile_SkillBookLogic.h"
#include "Brisol/roster/WQ_Profile_SkillInfoLogic.h"
#include "Brisol/roster/WQ_Profile_SkillQueueLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;
using enum enumTovu_SkillClass;

namespace {

/// By rank, the manual's id last. Where one chooses the manual that is used, that one comes first.
void Sort(std::vector<TOVUHeroSkillData>& skills, const CHero& hero, bool usedFirst) {
    // The key is compared from left to right, and the negated numbers put the higher ones first.
    // With `usedFirst`, a used skill of level 2 has (0, -2, ...) and comes before unused ones of
    // level 5, (1, -5, ...), and level 3, (1, -3, ...). Without it, the first number is 1
    // throughout and decides nothing.
    std::vector<std::pair<std::array<std::int32_t, 4>, TOVUHeroSkillData>> keyed;
    for (const TOVUHeroSkillData& skill : skills) {
        const CItemSkill& definition = *CItemDetail::GetTheItemDetail()->GetSkillByID(skill.ustSkillID);
        keyed.push_back({{usedFirst && hero.SkillOnJifa(skill.ustSkillID) ? 0 : 1, -definition.ustLevel,
                          -definition.nMijiId, skill.ustSkillID},
                         skill});
    }
    std::sort(keyed.begin(), keyed.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
    for (std::size_t i = 0; i < skills.size(); ++i) skills[i] = keyed[i].second;
}

std::string HelpText(enumTovu_SkillClass type) {
    return UICommon::GetString(
        type == eWqSKillClass_WaiGong   ? eEnumType_WQ_SkillUI_WuXue_NumberDescripts_Waigong
        : type == eWqSkillClass_NeiGong ? eEnumType_WQ_SkillUI_WuXue_NumberDescripts_Neigong
                                        : eEnumType_WQ_SkillUI_WuXue_NumberDescripts_Qinggong);
}

/// The external proficiency that opens places: the hero's best, and that of his sect among equals.
enumTovu_XiuWei BestWeapon(const TOVUHeroInfo& info) {
    using enum enumTovu_XiuWei;
    // Starts with the kind of the sect, and another must be strictly greater to replace it: at 50
    // against 50 the sect's stays, at 51 the other takes over.
    enumTovu_XiuWei best = TableCommon::GetCampMajorWuXueType(info.ustCamp);
    for (const enumTovu_XiuWei kind :
         {eProficient_DaoFa, eProficient_JianShu, eProficient_QiangGun, eProficient_QuanJiao})
        if (info.GetKungFunRepairAll(kind) > info.GetKungFunRepairAll(best)) best = kind;
    return best;
}

}  // namespace

std::vector<SkillPlace> HeroSkillsLogic::Places(const CHero& hero, enumTovu_SkillClass skillClass,
                                                bool withFate) {
    const std::int32_t open = WQ_SkillTool::GetTovuWuxueUnlockSlots(
        hero.m_HeroInfo.GetSkillClassMaxXiuwei(skillClass), hero, skillClass, withFate);
    const std::int32_t learned = hero.GetNowSkillCount(skillClass);
    const bool fateOpen = withFate && hero.IsUnLockSkill_MingGe(skillClass);
    // Classes count from 1, hence the -1: class 1 has its fate place at `kFirstMingGePlace`
    // itself, class 3 two places further on.
    const TOVUHeroSkillData ofFate =
        withFate
            ? hero.m_HeroInfo.vCharSkill[CHero::kFirstMingGePlace + static_cast<std::size_t>(skillClass) - 1]
            : TOVUHeroSkillData();
    const bool fateFree = fateOpen && ofFate.IsNull();

    using enum SkillPlace::Kind;
    std::vector<SkillPlace> places;
    std::vector<TOVUHeroSkillData> skills = WQ_SkillTool::FilterShowSkills(skillClass, hero);
    Sort(skills, hero, withFate);
    for (const TOVUHeroSkillData& skill : skills) {
        // An ordinary skill always counts. The one in the fate place does so just while that place
        // is open; otherwise it is still listed, but `OnPlace` answers with a tip.
        const bool fate = skill.ustSkillID == ofFate.ustSkillID;
        places.push_back({Skill, skill, fate, !fate || fateOpen});
    }
    // The free fate place is part of `open` but gets an entry of its own below, so one less is
    // added here. With 4 open, 2 learned and the fate place free, `i` runs from 3 to 3: one
    // ordinary free place, then that of fate, four entries in all.
    for (std::int32_t i = learned + (fateFree ? 1 : 0); i < open; ++i) places.push_back({Free});
    if (fateFree) places.push_back({.kind = Free, .ofFate = true});
    const std::int32_t most = Cfg_Data::Instance()->MaxCanUnlockSlots();
    // At most one locked place is listed, and none once the open or the learned ones reach the
    // limit of the configuration.
    if (learned < most && open < most) places.push_back({Locked});
    return places;
}

bool HeroSkillCell::CanShow(const SkillPlace& shown, const CHero& hero) {
    return shown.kind != SkillPlace::Kind::Skill || HeroSkill::Of(hero, shown.skill);
}
std::optional<HeroSkill> HeroSkillCell::ShowPlace(const SkillPlace& shown, const CHero& hero) {
    // Stored before the early return below, because `OnPlace` needs it for places without a skill
    // too.
    place = shown;
    const auto skill =
        place.kind == SkillPlace::Kind::Skill ? HeroSkill::Of(hero, place.skill) : std::nullopt;
    ShowWidget(GetItemSkillObject(), skill.has_value());
    ShowWidget(GetLabel_LevelObject(), skill.has_value());
    ShowWidget(GetLabel_IdelSkillObject(), !skill);
    if (!skill) return std::nullopt;
    skill->ShowIcon(GetItemSkillObject());
    SetText(GetLabel_LevelObject(),
            TableCommon::GetSkillLevel_WQ(place.skill.ustBreach, place.skill.ustAdvanced));
    return skill;
}

std::string HeroSkillCell::WhatOpensNext(eString_client_EnumType text, const CHero& hero,
                                         enumTovu_SkillClass skillClass) {
    const TOVUHeroInfo& info = hero.m_HeroInfo;
    // The external class is measured by a single weapon kind, the hero's best; the other two by
    // the number of their group.
    const std::int32_t kind =
        skillClass == eWqSKillClass_WaiGong
            ? static_cast<std::int32_t>(BestWeapon(info))
            : static_cast<std::int32_t>(skillClass == eWqSkillClass_NeiGong
                                            ? enumTovu_XiuWei_Group::eProficientGrp_NeiGong
                                            : enumTovu_XiuWei_Group::eProficientGrp_QingGong);
    const Cfg_Data& rules = *Cfg_Data::Instance();
    // This count follows from proficiency alone and leaves out the fate place, which proficiency
    // doesn't open. With 2 open, the need shown is that of place 3.
    const std::int32_t open = rules.GetTovuWuxueUnlockSlots(info.GetSkillClassMaxXiuwei(skillClass));
    return UICommon::GetString(text, TableCommon::GetPotentialTitle(kind),
                               rules.GetTovuWuxueUnlockSlotsNeedXiuWei(static_cast<std::uint16_t>(open + 1)),
                               info.GetXiuWeiVar(kind));
}

void HeroSkillsLogic::InitLogic(const std::string& strRootName) {
    Logic::InitLogic(strRootName);
    if (!GetRoot()) return;
    m_ui = AddWidgets(*GetRoot());
    LocalizeLabels(*m_ui);
    BindClick(m_ui->GetButton_ShowSkillBooksObject(), &HeroSkillsLogic::Button_ShowSkillBooksOnButtonClick,
              &Logic::OnBtnOpenWindowPress);
    BindClick(m_ui->GetButton_SettingObject(), &HeroSkillsLogic::Button_SettingOnButtonClick,
              &Logic::OnBtnOpenWindowPress);
    BindClick(m_ui->GetButton_HelpsObject(), &HeroSkillsLogic::Button_HelpsOnButtonClick);
    BindClick(m_ui->GetHelpBoxObject(), &HeroSkillsLogic::HelpBoxOnButtonClick);
    for (Button* close : {m_ui->GetButton_CloseObject(), m_ui->GetButton_CloseMakeObject()})
        BindClick(close, &HeroSkillsLogic::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
    // Comes last, so that a derived window finds the widgets added and the clicks bound.
    InitData();
}

void HeroSkillsLogic::SetVisible(bool bShow) {
    // Forgotten at opening and closing alike, or the button for the manuals would still ask for
    // those of the fate place.
    IsMingGe = false;
    Logic::SetVisible(bShow);
    if (!bShow || !m_ui) return;
    ShowWidget(m_ui->GetHelpBoxObject(), false);
    ScrollToStart();
}
void HeroSkillsLogic::Open(std::int64_t heroOnlyId) {
    // Set before the window shows, so that a refresh during the opening already finds the right
    // hero.
    m_hero = heroOnlyId;
    SetVisible(true);
}
void HeroSkillsLogic::ChangeShowType(enumTovu_SkillClass type) {
    m_class = type;
    IsMingGe = false;
    Refresh();
    // Scrolls after the refresh, when the list holds the places of the new class.
    ScrollToStart();
}
void HeroSkillsLogic::ScrollToStart() const {
    if (const Grid* grid = m_ui->GetGrid_SkillListObject())
        UICommon::ResetPosition_ScrollViewInParent(grid->Owner());
}

void HeroSkillsLogic::Refresh() {
    const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    // An id of 0 means that no hero was asked for. That case and a hero who is gone both lead to
    // the main hero.
    const CHero* hero = m_hero != 0 ? heroes.FindHero(m_hero) : nullptr;
    if (!hero) hero = heroes.GetMainHero();
    if (!hero || !m_ui) return;
    // Kept, so that clicks and the windows opened from here act on the hero who is shown, even if
    // he was the fallback.
    m_hero = hero->OnlyID();
    // This alert covers all classes, whereas `ShowPlaces` below is told about the shown class
    // alone.
    if (const Button* books = m_ui->GetButton_ShowSkillBooksObject())
        UICommon::ShowAlertEx(books->Owner(), WQ_SkillTool::CanLearnSkill_AnySkillClass(*hero));
    // The open places are counted by the same call as in `Places`, so the number fits the list.
    SetText(
        m_ui->GetLabel_NowSkillCountObject(),
        UICommon::GetString(
            eEnumType_WQ_Skill_HaveCount, TableCommon::GetSkillClass_WQ(static_cast<std::int32_t>(m_class)),
            hero->GetNowSkillCount(m_class),
            WQ_SkillTool::GetTovuWuxueUnlockSlots(hero->m_HeroInfo.GetSkillClassMaxXiuwei(m_class), *hero,
                                                  m_class, m_withFate)));
    SetText(m_ui->GetLabel_HelpObject(), HelpText(m_class));
    ShowPlaces(*hero, Places(*hero, m_class, m_withFate), WQ_SkillTool::CanLearnSkill(m_class, *hero));
}

bool HeroSkillsLogic::HasAlert() const {
    const auto heroes = GameHeroMgr::GetInstance()->GetHeroList();
    return std::any_of(heroes.begin(), heroes.end(),
                       [](const CHero* hero) { return WQ_SkillTool::CanLearnSkill_AnySkillClass(*hero); });
}

void HeroSkillsLogic::OnPlace(SceneObject* cell) {
    const auto* row = cell->Get<HeroSkillCell>();
    // Looked up anew, as the hero may have gone since the cell was drawn.
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(m_hero);
    if (!row || !hero || row->place.kind == SkillPlace::Kind::Locked) return;
    if (!row->place.counts) return MessageTipsLogic::Tip(eEnumType_WQ_MingGe_Err18);
    // Must be set before `ShowSkillBooks`, which passes it on.
    IsMingGe = row->place.ofFate;
    if (row->place.kind == SkillPlace::Kind::Free) return ShowSkillBooks();
    const auto skill = HeroSkill::Of(*hero, row->place.skill);
    if (auto* info = WQ_Profile_SkillInfoLogic::GetInstance(); info && skill)
        info->ShowSkillInfo(m_hero, skill->ManualID(), IsMingGe);
}

void HeroSkillsLogic::ShowSkillBooks() const {
    if (auto* books = WQ_Profile_SkillBookLogic::GetInstance())
        books->ShowSkillBookInfo(m_class, m_hero, IsMingGe);
}
void HeroSkillsLogic::Button_SettingOnButtonClick(SceneObject*) {
    if (auto* order = WQ_Profile_SkillQueueLogic::GetInstance()) order->ShowHeroSkill(m_hero);
}
void HeroSkillsLogic::Button_HelpsOnButtonClick(SceneObject*) {
    ShowWidget(m_ui->GetHelpBoxObject(), true);
}
// The box is itself the button that hides it.
void HeroSkillsLogic::HelpBoxOnButtonClick(SceneObject*) {
    ShowWidget(m_ui->GetHelpBoxObject(), false);
}
