/*
 * Drives the hero sheet, whose central state is m_hero, the id of the hero that is looked at.
 * InitData binds the buttons once, and their handlers read m_hero when they are clicked, so
 * choosing another hero means changing the id and calling Refresh. Refresh reads the heroes anew
 * and redraws the list, the sheet and the three selectors. Requests from other windows pass
 * through OpenTab, which closes the selectors before one of them is shown. Two controls that
 * arrive through LoginNet can shut a feature regardless of what the hero has reached.
 */
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/items/HeroEquips.h"
#include "Brisol/login/ControlSwitch.h"
#include "Brisol/login/LoginNet.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/roster/Figures.h"
#include "Brisol/roster/HeroDismissal.h"
#include "Brisol/roster/Tovu_GameHeroPhotoMgr.h"
#include "Brisol/roster/WQ_Hero_MingGeLogic.h"
#include "Brisol/roster/WQ_Hero_TianFuLogic.h"
#include "Brisol/roster/WQ_Hero_TianShuLogic.h"
#include "Brisol/roster/WQ_Profile_AttributeLogic.h"
#include "Brisol/roster/WQ_Profile_SkillLogic.h"
#include "Brisol/roster/WQ_Profile_Skill_SignleVerLogic.h"
#include "Brisol/roster/WQ_Profile_TipsLogic.h"
#include "Brisol/roster/WQ_Profile_VeinLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIFigure.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;
using enum eSystemLimit_wq_OpenType;

namespace {

using UI = WQ_GameMain_ProfileUI;

// The index into this table is cast to enumTovu_Equip in InitData and RefreshEquips, so the order
// has to follow the values of that enum.
constexpr Button* (UI::*kSlots[])() const = {
    &UI::GetButton_WeaponObject, &UI::GetButton_ArmorObject,        &UI::GetButton_GloveObject,
    &UI::GetButton_ShoeObject,   &UI::GetButton_HiddenWeaponObject, &UI::GetButton_TreasureObject};
// Stops the build when the number of parts changes. It doesn't notice two entries that changed
// places, which would put items on the wrong buttons.
static_assert(std::size(kSlots) == HeroEquips::kParts);

// Callers pass 0 as the hero for features that don't belong to a single hero, such as recruiting.
bool IsUnlocked(eSystemLimit_wq_OpenType type, std::int64_t hero, bool tips = false) {
    return LogicCommon::CheckSystemUnlocked(static_cast<std::int32_t>(type), hero, tips);
}
bool SingleVersion() {
    return GameLogicManager::GetInstance()->ModuleCfg().SingleSkillVersion();
}
/// Shows a window's hero, if the game has the window.
template <typename Window, typename... A>
void OpenWindow(void (Window::*open)(std::int64_t, A...), std::int64_t hero, A... more) {
    // The types in A are deduced from the method and from the arguments, and both must agree
    // exactly. A literal 0 therefore fits only a parameter of type int.
    if (Window* window = Window::GetInstance()) (window->*open)(hero, more...);
}
// Shared by RefreshHeroInfo and ResetPhotoModelAngle, so that a new figure and a reset one face
// the same way.
constexpr float kTurned = 200;  // degrees, of the figure

/// A window that follows the hero that is looked at.
template <typename Window>
void Follow(void (Window::*open)(std::int64_t), std::int64_t hero) {
    // Unlike OpenWindow, this leaves a closed window closed, so picking a hero in the list doesn't
    // open windows that the player hasn't asked for.
    Window* window = Window::GetInstance();
    if (window && window->IsShow()) (window->*open)(hero);
}

}  // namespace

// Takes the hero as a parameter instead of using m_hero, because the list and HasAlert ask it
// about other heroes too. With the minimum of 20, a hero with 19 points gives false, and one with
// 20 gives true if the attributes are unlocked for that hero.
bool WQ_GameMain_ProfileLogic::HasPoints(const CHero& hero) {
    return hero.m_HeroInfo.ustAssignPoint >= HeroAssignPoing_RedTipsMinCount &&
           IsUnlocked(eOpenType_HeroAttribute, hero.OnlyID());
}

void WQ_GameMain_ProfileLogic::InitData() {
    m_equips.InitData();
    m_elixirs.InitData();
    m_pets.InitData();
    // The index is captured by value, so each button keeps its own part after the loop has ended.
    for (std::size_t part = 0; part < std::size(kSlots); ++part)
        OnClick((GetUI()->*kSlots[part])(), [this, part](SceneObject*) {
            m_equips.ShowEquipInfoOrSelector(static_cast<enumTovu_Equip>(part));
        });
    BindWays();
    BindTips();
    // A text that ControlSwitch can't read leaves the flag as it was, through value_or. The lambda
    // captures nothing and the handlers hold a copy of it, so it can be used after InitData has
    // returned.
    const auto take = [](bool& closed, const std::string& text) {
        closed = ControlSwitch(text).value_or(closed);
        UIUpdate::NeedUpdateUI();
    };
    // This switch doesn't hide its button. The click handler in BindWays tests it and answers with
    // a tip.
    LoginNet::Instance()->OnControl(eControl_FateStones, [this, take](const std::string& text) {
        take(m_Control_ShowMingGeForceClose, text);
    });
    // This switch works through RefreshHeroInfo, which hides the button, as the click handler
    // doesn't test it.
    LoginNet::Instance()->OnControl(eControl_HeavenlyBook, [this, take](const std::string& text) {
        take(m_Control_TianShuForceClose, text);
    });
}

// Exactly one of the two skill windows is asked to open, by the module's configuration. The guide
// is updated last, after that request.
void WQ_GameMain_ProfileLogic::ShowSkills() const {
    if (SingleVersion())
        OpenWindow(&WQ_Profile_Skill_SignleVerLogic::ShowHeroSkill, m_hero);
    else
        OpenWindow(&WQ_Profile_SkillLogic::ShowHeroSkill, m_hero);
    UIUpdate::NowUpdateGuide();
}

// A locked feature keeps a working button: the click asks IsMenuUnlocked with tips on, and
// RefreshHeroInfo only draws the lock. The skills are opened without such a test.
void WQ_GameMain_ProfileLogic::BindWays() {
    OnClick(GetUI()->GetButton_HeroSkillObject(), [this](SceneObject*) { ShowSkills(); });
    OnClick(GetUI()->GetButton_HeroVeinObject(), [this](SceneObject*) {
        // The 0 has to be written out, because default arguments don't apply to a call through a
        // method pointer.
        if (IsMenuUnlocked(eOpenType_HeroVein, true))
            OpenWindow(&WQ_Profile_VeinLogic::ShowHeroVein, m_hero, 0);
    });
    OnClick(GetUI()->GetButton_AttributeObject(), [this](SceneObject*) {
        if (IsMenuUnlocked(eOpenType_HeroAttribute, true))
            OpenWindow(&WQ_Profile_AttributeLogic::ShowAttribute, m_hero);
    });
    OnClick(GetUI()->GetButton_HeroTianFuObject(), [this](SceneObject*) {
        if (IsMenuUnlocked(eOpenType_HeroTianFu, true))
            OpenWindow(&WQ_Hero_TianFuLogic::ShowHeroInfo, m_hero);
    });
    OnClick(GetUI()->GetButton_MingGeObject(), [this](SceneObject*) {
        // The hero's own lock is tested before the switch, so a hero who hasn't reached the
        // feature is told about that first.
        if (!IsMenuUnlocked(eOpenType_MingGe, true)) return;
        if (m_Control_ShowMingGeForceClose)
            MessageTipsLogic::Tip(eEnumType_TemporarilyNotOpened);
        else
            OpenWindow(&WQ_Hero_MingGeLogic::ShowHeroMingGe, m_hero);
    });
    // The conditions for this window stand in RefreshHeroInfo, which hides the button when one of
    // them fails. The click itself tests nothing.
    OnClick(GetUI()->GetButton_TianShuObject(),
            [this](SceneObject*) { OpenWindow(&WQ_Hero_TianShuLogic::Show, m_hero); });
    OnClick(GetUI()->GetButton_RecruitHeroObject(), [](SceneObject*) {
        // Both conditions must hold. The second isn't asked when the first fails, so one click
        // asks for one tip at most.
        if (!IsUnlocked(eOpenType_RecruitHeroFast_Level, 0, true) ||
            !IsUnlocked(eOpenType_RecruitHeroFast_Task, 0, true))
            return;
        LeadTo(eUI_WQ_Home_RecruitHero);
    });
    OnClick(GetUI()->GetButton_DissolveHeroObject(),
            [this](SceneObject*) { HeroDismissal::Ask(m_hero, GetUI()->GetButton_DissolveHeroObject()); });
    OnClick(GetUI()->GetButton_HelpTipsObject(), [this](SceneObject*) {
        // The text is fetched at each opening, so it isn't kept from the time of binding.
        SetText(GetUI()->GetLabel_HelpInfoDescObject(),
                UICommon::GetString(eEnumType_WQ_Profile_HelpInfoDesc));
        ShowWidget(GetUI()->GetPanel_HelpBoxObject(), true);
    });
    OnClick(GetUI()->GetButton_CloseHelpBoxObject(),
            [this](SceneObject*) { ShowWidget(GetUI()->GetPanel_HelpBoxObject(), false); });
}

void WQ_GameMain_ProfileLogic::BindTips() {
    using enum eTipsType;
    const std::pair<Label*, eTipsType> told[] = {
        {GetUI()->GetLabel_LevelObject(), eTips_Profile_Level},
        {GetUI()->GetLabel_GroupObject(), eTips_Profile_Sects},
        {GetUI()->GetLabel_FightPowerObject(), eTips_Profile_FightPower},
        {GetUI()->GetLabel_StatusObject(), eTips_Profile_Injury},
        {GetUI()->GetLabel_AttackObject(), eTips_Profile_Add_Attack},
        {GetUI()->GetLabel_DefenseObject(), eTips_Profile_Add_Def},
        {GetUI()->GetLabel_HPObject(), eTips_Profile_Add_HP},
    };
    for (const auto& [label, type] : told) {
        if (!label) continue;
        // The label's object needs a collider to receive presses. GetOrAdd keeps one that is
        // already there.
        label->Owner()->GetOrAdd<BoxCollider>();
        // Press and release arrive at the same handler. A press hands over the type, the widget
        // and the current hero, while a release hands over eTips_Max, null and 0. The type is
        // copied into the lambda because the array it comes from is gone once BindTips returns.
        UIMessageManager::GetInstance()->AddPressNotify(
            label->Owner(), [this, type = type](SceneObject* widget, bool down) {
                OnBtnPress(widget, down);
                if (auto* tips = WQ_Profile_TipsLogic::GetInstance())
                    tips->ShowTips(down, down ? type : eTips_Max, down ? widget : nullptr, down ? m_hero : 0);
            });
    }
}

// The pointer is looked up from the id at each call and not stored, so a change in the roster
// can't leave an old one in this class. Callers have to expect null.
CHero* WQ_GameMain_ProfileLogic::CurHero() const {
    return GameHeroMgr::GetInstance()->Held(m_hero);  // it may have left
}
// The answer belongs to m_hero, so it can change with the selection and must be asked again after
// m_hero is set.
bool WQ_GameMain_ProfileLogic::IsMenuUnlocked(eSystemLimit_wq_OpenType eType, bool bShowTips) const {
    return IsUnlocked(eType, m_hero, bShowTips);
}

// The selectors are closed first, even if the tab then fails to open. The result is true when the
// tab was already showing or ClickTab succeeds, and false when there is no tab window. Callers
// show their selector only on true, which keeps two of them from being open together.
bool WQ_GameMain_ProfileLogic::OpenTab() {
    m_equips.Close();
    m_elixirs.Close();
    m_pets.Close();
    WQ_GameMainLogic* tabs = WQ_GameMainLogic::GetInstance();
    return IsShow() || (tabs && tabs->ClickTab(WQ_GameMainLogic::EShowType::eType_Profile));
}
void WQ_GameMain_ProfileLogic::ShowEquipSelector(enumTovu_Equip ePart) {
    if (OpenTab()) m_equips.Show(ePart);
}
void WQ_GameMain_ProfileLogic::ShowElixirSelector(emDanYaoShowType eType) {
    if (OpenTab()) m_elixirs.Show(eType);
}
void WQ_GameMain_ProfileLogic::ShowAPetSelector() {
    if (OpenTab()) m_pets.Show();
}

// True means that the tab is open. It doesn't tell whether a skill window existed to be shown.
bool WQ_GameMain_ProfileLogic::OpenSkills() {
    if (!OpenTab()) return false;
    ShowSkills();
    return true;
}

// Showing goes through ShowProfile with its default of 0, so it starts at the front of the roster
// and not at the hero seen last. Hiding calls the base class first and then clears the figure and
// the choices.
void WQ_GameMain_ProfileLogic::SetVisible(bool bShow) {
    if (bShow) return ShowProfile();
    Logic::SetVisible(false);
    Clear();
}

// An id other than 0 is taken without a look at the roster, and Refresh replaces it if no such
// hero is held. With 0 and an empty roster m_hero stays as it was.
void WQ_GameMain_ProfileLogic::ShowProfile(std::int64_t nHeroOnlyID) {
    const auto heroes = GameHeroMgr::GetInstance()->GetHeroList();
    if (nHeroOnlyID != 0)
        m_hero = nHeroOnlyID;
    else if (!heroes.empty())
        m_hero = heroes.front()->OnlyID();
    // The order is sorted here and not in Refresh, which only reads it.
    m_order.Sort();
    // A window that is already open is redrawn. A closed one is shown with the base method, since
    // this class's own SetVisible(true) leads back here and would never end.
    IsShow() ? Refresh() : Logic::SetVisible(true);
    // Comes after the window is shown, because CheckAlert does nothing while IsShow is false.
    CheckAlert();
    // Only ShowProfile resets the scroll view. A click on a hero goes through Refresh and skips
    // this step.
    if (GetUI() && GetUI()->GetGrid_HeroListObject())
        UICommon::ResetPosition_ScrollViewInParent(GetUI()->GetGrid_HeroListObject()->Owner());
}

// Asks for the state of the other windows at each UpdateUI, so they needn't report when they open
// or close. A window without an instance counts as not shown.
void WQ_GameMain_ProfileLogic::ProcessUIDisplayerConflict() {
    const auto shown = [](const Logic* window) { return window && window->IsShow(); };
    if (SceneObject* column = IsShow() ? GetUI()->GetPanel_LeftButtonObject() : nullptr)
        column->SetActive(!shown(WQ_Profile_Skill_SignleVerLogic::GetInstance()) &&
                          !shown(FindLogic(eUI_WQ_Home_RecruitHero)));
}

void WQ_GameMain_ProfileLogic::Refresh() {
    // RefreshValues reads the record of m_GameMainPlayer without a test of its own and relies on
    // this one.
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    // Has to come before the list and the sheet: the list marks its selected cell by m_hero, and
    // RefreshHeroInfo draws nothing when CurHero is null.
    if (!CurHero() && heroes.GetMainHero()) m_hero = heroes.GetMainHero()->OnlyID();  // it was dismissed
    RefreshHeroList();
    RefreshHeroInfo();
    m_equips.Refresh();
    m_elixirs.Refresh();
    m_pets.Refresh();
}

void WQ_GameMain_ProfileLogic::RefreshHeroList() {
    const std::vector<CHero*> heroes = m_order.Heroes();
    // The filling callback refers to the local vector, so it is valid only while this method runs.
    FillList<Entry_ProfileHeroIconCtrl>(
        GetUI()->GetGrid_HeroListObject(), GetUI()->GetEntry_ProfileHeroIconObject(), heroes.size(),
        [this](Entry_ProfileHeroIconCtrl& cell) {
            BindClick(&cell, &WQ_GameMain_ProfileLogic::Evt_SelectHeroClick);
        },
        [&](Entry_ProfileHeroIconCtrl& cell, std::size_t i) {
            const CHero& hero = *heroes[i];
            // The cell's alert joins the two tests that RefreshHeroInfo shows separately on the
            // attribute and skill buttons, so a marked cell leads to a marked button.
            cell.UpdateInfo(hero, hero.OnlyID() == m_hero,
                            HasPoints(hero) || WQ_SkillTool::CanLearnSkill_AnySkillClass(hero));
        });
}

// m_hero is set before anything else is called, as all the later steps read it. A click on the
// hero already shown changes nothing.
void WQ_GameMain_ProfileLogic::Evt_SelectHeroClick(SceneObject* cell) {
    DebugCustom::Log("Evt_SelectHeroClick");
    const auto* row = cell->Get<Entry_ProfileHeroIconCtrl>();
    if (!row || row->OnlyHeroID == m_hero) return;
    m_hero = row->OnlyHeroID;
    Refresh();
    // Needs the Refresh before it, which registers the figure under the new id. The figure is
    // looked up by that id here.
    ResetPhotoModelAngle();
    auto* attributes = WQ_Profile_AttributeLogic::GetInstance();
    // When the new hero hasn't reached the attributes, their open window is closed with a tip.
    // Follow then finds it hidden and leaves it so.
    if (attributes && attributes->IsShow() && !IsMenuUnlocked(eOpenType_HeroAttribute, true))
        attributes->SetVisible(false);
    Follow(&WQ_Profile_AttributeLogic::ShowAttribute, m_hero);
    Follow(&WQ_Profile_Skill_SignleVerLogic::ShowHeroSkill, m_hero);
    Follow(&WQ_Profile_SkillLogic::ShowHeroSkill, m_hero);
}

// Clear finds the figure by m_hero, so the id may be set to 0 only afterwards.
void WQ_GameMain_ProfileLogic::OnCharacterChanged() {
    Clear();
    m_hero = 0;
}
// m_hero itself is kept, so CurHero still answers while the window is hidden.
void WQ_GameMain_ProfileLogic::Clear() {
    m_equips.Clear();
    m_pets.Clear();
    auto& photos = *Tovu_GameHeroPhotoMgr::GetInstance();
    photos.RemovePhoto(photos.Get(m_hero));
}
void WQ_GameMain_ProfileLogic::ResetPhotoModelAngle() const {
    if (UIFigure* figure = Tovu_GameHeroPhotoMgr::GetInstance()->Get(m_hero)) figure->Turn(kTurned);
}

// Expects m_hero to be settled by Refresh, and leaves the sheet untouched if the hero isn't found.
void WQ_GameMain_ProfileLogic::RefreshHeroInfo() {
    const CHero* hero = CurHero();
    if (!hero) return;
    const UI& ui = *GetUI();
    // A single UIFigure on the background sprite serves one hero after another. Add registers it
    // under the current id, by which Clear and ResetPhotoModelAngle find it.
    if (Sprite* place = ui.GetSprite_HeroPicBgObject()) {
        constexpr float kUnitsPerMetre = 180;
        UIFigure* figure = place->Owner()->GetOrAdd<UIFigure>();
        figure->Show(hero->GetPhotoResID(), kUnitsPerMetre, kTurned);
        Dress(*figure, *hero);
        Tovu_GameHeroPhotoMgr::GetInstance()->Add(hero->OnlyID(), *figure);
    }
    RefreshValues(*hero);
    RefreshEquips(*hero);

    // The row may be null. A hero other than the main one then counts as not rare enough.
    const CHeroPair* row = CHeroTable::Instance()->GetHeroPair(hero->HeroID());
    constexpr std::int32_t kRareFrom = 6;
    const bool main = hero->IsMainHero();
    // Hidden only for the main hero, and only when the configuration doesn't let that hero use
    // experience elixirs.
    ShowWidget(ui.GetButton_AddExperienceObject(),
               !main || Cfg_Data::Instance()->HeroLevel_MainHeroUseElixirExp);
    ShowWidget(ui.GetButton_DissolveHeroObject(), HeroDismissal::IsPossible(*hero));
    // All four conditions must hold. A hero of quality 5 who isn't the main one never gets the
    // button, while one of quality 6 gets it from exactly nTianShu_OpenTianShuLv on, if the other
    // two allow it.
    ShowWidget(ui.GetButton_TianShuObject(),
               (main || (row && row->m_nQuality >= kRareFrom)) && IsUnlocked(eOpenType_BiWu, 0) &&
                   hero->GetLevel() >= SystemCommon::Instance()->nTianShu_OpenTianShuLv &&
                   !m_Control_TianShuForceClose);
    // Tips are off here, since a redraw is not a click and shouldn't bring up messages.
    for (const auto& [button, feature] : {std::pair(ui.GetButton_AttributeObject(), eOpenType_HeroAttribute),
                                          {ui.GetButton_HeroVeinObject(), eOpenType_HeroVein},
                                          {ui.GetButton_HeroTianFuObject(), eOpenType_HeroTianFu},
                                          {ui.GetButton_MingGeObject(), eOpenType_MingGe}})
        if (button) UICommon::ShowBtnLock(button->Owner(), !IsMenuUnlocked(feature, false));
    const auto alert = [](Button* button, bool shown) {
        if (button) UICommon::ShowAlertEx(button->Owner(), shown);
    };
    // The alert on the MingGe button is not set here but in CheckAlert.
    alert(ui.GetButton_AttributeObject(), HasPoints(*hero));
    alert(ui.GetButton_HeroSkillObject(), WQ_SkillTool::CanLearnSkill_AnySkillClass(*hero));
}

void WQ_GameMain_ProfileLogic::RefreshValues(const CHero& hero) {
    const UI& ui = *GetUI();
    const TOVUHeroInfo& info = hero.m_HeroInfo;
    UICommon::SetQualityText(ui.GetLabel_HeroNameObject(), LogicCommon::GetHeroName(hero), hero.GetQuality());
    const auto number = [](std::int64_t value) { return LogicCommon::FormatCommonNumString(value); };
    SetText(ui.GetLabel_LevelObject(), std::to_string(hero.GetLevel()));
    SetText(ui.GetLabel_GroupObject(), TableCommon::GetCampTitle(info.ustCamp));
    SetText(ui.GetLabel_FightPowerObject(), number(hero.GetFight()));
    // Attributes are written out in full, unlike fight power and experience, which go through
    // FormatCommonNumString.
    const auto attribute = [&hero](enumTovu_FightingLV2 type) {
        return std::to_string(hero.GetFightAttribute(static_cast<std::int32_t>(type)));
    };
    SetText(ui.GetLabel_AttackObject(), attribute(enumTovu_FightingLV2::eFightingLV2_sAttack));
    SetText(ui.GetLabel_DefenseObject(), attribute(enumTovu_FightingLV2::eFightingLV2_sDef));
    SetText(ui.GetLabel_HPObject(), attribute(enumTovu_FightingLV2::eFightingLV2_sHPMax));
    // Justice is the player's, whom the main hero stands for.
    SetText(ui.GetLabel_RoleJusticeObject(),
            std::to_string(GameMain::m_GameMainPlayer->Record().baseinfo.liveinfo.ustTransfer));
    ShowWidget(ui.GetLabel_RoleJusticeObject(), hero.IsMainHero());
    ShowWidget(ui.GetButton_AddRoleJusticeObject(), hero.IsMainHero());

    constexpr std::int32_t kHealthy = 100;
    // The slider gets a fraction, so a health of 75 gives 0.75.
    if (Slider* bar = ui.GetSlider_HeroStatusObject())
        bar->SetValue(static_cast<float>(hero.GetHealth()) / kHealthy);
    SetText(ui.GetLabel_StatusObject(), LogicCommon::FormatHealthStatus(hero.GetHealth()));
    SetText(ui.GetLabel_HeroStatusVarObject(),
            UICommon::GetString(eEnumType_WQ_Profile_StatusVar, hero.GetHealth(), kHealthy));

    // A level without a row in the table needs 0 experience, and the test below then sets the bar
    // to 0 instead of dividing by zero. With 50 of 200 the bar stands at 0.25.
    const CExpAndLevelPair* level = CExpAndLevelTable::Instance()->GetExpAndLevelPair(hero.GetLevel());
    const std::int64_t need = level ? level->m_lLvexp : 0;
    if (Slider* bar = ui.GetSlider_ExperienceObject())
        bar->SetValue(need > 0 ? static_cast<float>(info.nExp) / static_cast<float>(need) : 0);
    SetText(ui.GetLabel_ExperienceVarObject(), number(info.nExp) + "/" + number(need));
}

void WQ_GameMain_ProfileLogic::RefreshEquips(const CHero& hero) {
    for (std::size_t i = 0; i < std::size(kSlots); ++i) {
        const Button* button = (GetUI()->*kSlots[i])();
        if (!button) continue;
        SceneObject* slot = button->Owner();
        const auto part = static_cast<enumTovu_Equip>(i);
        const SCharItem* worn = hero.GetHeroEquipByPart(part);
        // Asked for empty slots too, where the answer goes to ClearItemIcon. The alert in the next
        // line is only for a slot with something worn.
        const bool better = HeroEquips::FindBetter(hero, part) != nullptr;
        UICommon::ShowAlert(slot, worn && better);
        auto* row = slot->GetOrAdd<WQ_GameMain_Profile_Slot>();
        // Hidden at level 0, so no "+0" appears. A level of 3 reads "+3".
        ShowWidget(row->GetLabel_IntensifyLvObject(), worn && worn->equipdata.m_nIntensifyLevelES > 0);
        if (worn) {
            UICommon::SetItemBaseIcon(slot, *worn);
            SetText(row->GetLabel_IntensifyLvObject(),
                    FormatText("+{0}", worn->equipdata.m_nIntensifyLevelES));
            continue;
        }
        UICommon::ClearItemIcon(slot, true, better);
        SceneObject* empty = slot->Child("base_null");
        // Only an empty weapon slot names a kind. It is found from the same ustCamp that gives the
        // group label, so it fits the hero and not an item.
        SceneObject* kind =
            part == enumTovu_Equip::eWeaponPart && empty ? empty->Child("Label_WeaponType") : nullptr;
        if (kind)
            SetText(kind->Get<Label>(),
                    TableCommon::GetWeaponTypeTitle(
                        Cfg_Data::Instance()->GetHeroWeaponTypeByProfession(hero.m_HeroInfo.ustCamp)));
    }
}

// The alert needs both the feature unlocked for the current hero and at least one item for a draw
// in the player's possession.
void WQ_GameMain_ProfileLogic::CheckAlert() {
    const Button* button = IsShow() ? GetUI()->GetButton_MingGeObject() : nullptr;
    if (!button) return;
    const std::int32_t draws = SystemCommon::Instance()->nMingGe_LotteryItemID;
    UICommon::ShowAlert(button->Owner(),
                        IsMenuUnlocked(eOpenType_MingGe, false) && UICommon::GetItemCount(draws) > 0);
}

// Looks through the whole roster and needs no open window. Skills that could be learnt count for
// the cells in the list but not here.
bool WQ_GameMain_ProfileLogic::HasAlert() const {
    const auto heroes = GameHeroMgr::GetInstance()->GetHeroList();
    return std::any_of(heroes.begin(), heroes.end(), [](const CHero* hero) { return HasPoints(*hero); });
}
