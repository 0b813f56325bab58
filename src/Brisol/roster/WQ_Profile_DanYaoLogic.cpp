/*
 * Runs the window in which a hero takes pills of one kind. ShowDanYao stores the hero, the kind
 * and perhaps a chosen pill, and Pills() turns them into m_pills, which Refresh draws without
 * sorting it again. ListAnew rebuilds that order when the filter is switched or the last piece of
 * the chosen pill is gone. Refresh settles the selection before it fills the rows and calls
 * ShowInfo, because both depend on it.
 */
#include "Brisol/roster/WQ_Profile_DanYaoLogic.h"

#include "Brisol/items/UseItemCom.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/ui/AgainButton.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;
using Self = WQ_Profile_DanYaoLogic;

namespace {

// Can be null for an id without an item, so callers test it before they read a field.
const CItemCommon* Definition(std::uint16_t pill) {
    return CItemDetail::GetTheItemDetail()->GetItemByID(pill);
}
// A negative count is treated as none taken.
std::int32_t Taken(const CHero& hero, std::uint16_t pill) {
    return std::max(hero.m_HeroItemUseInfo.GetDanYaoUseCount(pill), 0);
}
/// Pills without a limit can be taken as often as one likes.
bool IsUsedUp(const CHero& hero, std::uint16_t pill) {
    // With a limit of 10, the tenth pill uses it up; with a limit of 0 the count doesn't matter.
    // The pill must have a definition, as it is read here without a test.
    const std::int32_t most = Definition(pill)->nLimitUseCount;
    return most > 0 && Taken(hero, pill) >= most;
}

}  // namespace

void WQ_Profile_DanYaoLogic::InitData() {
    BindClick(GetUI()->GetButton_ShowAllDanYaoObject(), &Self::Button_ShowAllDanYaoOnButtonClick);
    BindClick(GetUI()->GetButton_UseObject(), &Self::Button_UseOnButtonClick);
    BindClick(GetUI()->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    SetText(GetUI()->GetLabel_EmptyTipsObject(), UICommon::GetString(eEnumType_WQ_Empty));
}

// The fields and m_pills are set before the window is shown, as Refresh draws from them and
// doesn't build the list itself. With `pill` 0 the former choice stays, and Refresh replaces it if
// it isn't in the new list.
void WQ_Profile_DanYaoLogic::ShowDanYao(std::int64_t curOnlyHeroID, emDanYaoShowType showType,
                                        std::uint16_t pill) {
    _CurOnlyHeroID = curOnlyHeroID;
    _ShowDanYaoType = showType;
    if (pill != 0) _CurSelDanYaoItemID = pill;
    m_pills = Pills();
    SetVisible(true);
    ScrollToStart();
}
// Does nothing while pieces of the chosen pill are left, so the selection and the scroll position
// stay as they are.
void WQ_Profile_DanYaoLogic::RefUseItemSelectUI() {
    if (!IsShow() || !Definition(_CurSelDanYaoItemID) || UICommon::GetItemCount(_CurSelDanYaoItemID) > 0)
        return;
    // With 0 chosen, Refresh takes the first pill of the new list. That matters when all pills are
    // shown, because the one that ran out is still listed there.
    _CurSelDanYaoItemID = 0;
    ListAnew();
    Button* use = GetUI()->GetButton_UseObject();  // it takes another kind now
    // ListAnew has just set whether the button is enabled, so this test concerns the newly chosen
    // pill. The Refresh passed along works that state out again from the number held.
    if (use && use->Enabled() && use->Owner()->ActiveInHierarchy())
        AgainButton::Rest(use, [this] { Refresh(); });
}
// Sorting comes first, since Refresh reads m_pills, both to check the selection and to fill the
// rows.
void WQ_Profile_DanYaoLogic::ListAnew() {
    m_pills = Pills();
    Refresh();
    ScrollToStart();
}
void WQ_Profile_DanYaoLogic::ScrollToStart() const {
    if (ScrollView* list = GetUI()->GetScrollView_ListObject()) list->ResetPosition();
}

// Gives an empty list when the hero can't be found.
std::vector<std::uint16_t> WQ_Profile_DanYaoLogic::Pills() const {
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(_CurOnlyHeroID);
    if (!hero) return {};
    std::vector<std::pair<std::array<std::int64_t, 4>, std::uint16_t>> keyed;
    for (const std::uint16_t pill : CItemDetail::GetTheItemDetail()->GetDanYaoItemIDList(_ShowDanYaoType)) {
        // Must come before IsUsedUp, which reads the definition unchecked.
        if (!Definition(pill)) continue;
        const bool usedUp = IsUsedUp(*hero, pill);
        const std::int64_t held = UICommon::GetItemCount(pill);
        if (!_ShowAllDanYao && (held == 0 || usedUp)) continue;
        // Sorted ascending, so larger numbers are negated to come first. Five pieces at level 2
        // give {0, -5, -2, id} and stand before two pieces at level 9 with {0, -2, -9, id}. A
        // used-up pill starts with 1 and goes to the end, where its count is left out and the
        // level decides. The id settles ties, which keeps the order definite.
        keyed.push_back({{usedUp, usedUp ? 0 : -held, -Definition(pill)->ustLevel, pill}, pill});
    }
    std::sort(keyed.begin(), keyed.end());
    std::vector<std::uint16_t> pills;
    for (const auto& [keys, pill] : keyed) pills.push_back(pill);
    return pills;
}

// Counts and limits are read anew here while the order of m_pills stays, so a row doesn't jump
// away after a pill is taken. Without the hero the window closes.
void WQ_Profile_DanYaoLogic::Refresh() {
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(_CurOnlyHeroID);
    if (!hero) return SetVisible(false);
    const auto& ui = *GetUI();
    // Keeps the choice if it is still listed, else takes the first pill, or 0 for an empty list.
    // The rows below compare against the result.
    if (std::find(m_pills.begin(), m_pills.end(), _CurSelDanYaoItemID) == m_pills.end())
        _CurSelDanYaoItemID = m_pills.empty() ? 0 : m_pills[0];
    FillList<Item_DanYao_InfoCtrl>(
        ui.GetGridObject(), ui.GetItem_DanYao_InfoObject(), m_pills.size(),
        [this](Item_DanYao_InfoCtrl& row) { BindClick(&row, &Self::OnPill); },
        [&](Item_DanYao_InfoCtrl& row, std::size_t i) {
            row.DanYaoItemID = m_pills[i];
            UICommon::SetItemBaseIcon(row.GetItemBaseIconObject(), m_pills[i],
                                      {.nCount = UICommon::GetItemCount(m_pills[i]),
                                       .eCount = IconLook::Count::Number,
                                       .bShowItemName = true,
                                       .bSelected = m_pills[i] == _CurSelDanYaoItemID});
        });
    ShowWidget(ui.GetLabel_EmptyTipsObject(), m_pills.empty());
    if (const Button* all = ui.GetButton_ShowAllDanYaoObject())
        ShowWidget(all->Owner()->Child("Sprite_Sel"), _ShowAllDanYao);
    ShowInfo(*hero);
}

// The two reasons against taking a pill look different: at the limit the button gives way to a
// label, while with none held it stays visible but disabled.
void WQ_Profile_DanYaoLogic::ShowInfo(const CHero& hero) const {
    const auto& ui = *GetUI();
    const CItemCommon* pill = _CurSelDanYaoItemID == 0 ? nullptr : Definition(_CurSelDanYaoItemID);
    ShowWidget(ui.GetPanel_InfoObject(), pill != nullptr);
    if (!pill) return;
    const std::int64_t held = UICommon::GetItemCount(_CurSelDanYaoItemID);
    const bool usedUp = IsUsedUp(hero, _CurSelDanYaoItemID);
    SetText(ui.GetLabel_DanYaoNameObject(), pill->strItemName);
    SetText(ui.GetLabel_DanYaoDescObject(),
            pill->strItemDesc + "\n[47763b]" + UseItemCom::EffectOf(*pill).Text());
    SetText(ui.GetLabel_NowHaveCountObject(), std::to_string(held));
    SetText(ui.GetLabel_UseCountObject(),
            pill->nLimitUseCount > 0
                ? UICommon::GetString(eEnumType_WQ_HeroUseDanYao_NowUseCount,
                                      Taken(hero, _CurSelDanYaoItemID), pill->nLimitUseCount)
                : "");
    // A pill without a limit is never used up, so its button stays and the line with the count
    // above is blank.
    ShowWidget(ui.GetButton_UseObject(), !usedUp);
    ShowWidget(ui.GetLabel_CanUseFullObject(), usedUp);
    if (Button* use = ui.GetButton_UseObject()) use->SetEnabled(held > 0);
}

// The row carries its pill id from the last Refresh, so no index into m_pills is needed.
void WQ_Profile_DanYaoLogic::OnPill(SceneObject* row) {
    _CurSelDanYaoItemID = row->Get<Item_DanYao_InfoCtrl>()->DanYaoItemID;
    Refresh();
}
void WQ_Profile_DanYaoLogic::Button_ShowAllDanYaoOnButtonClick(SceneObject*) {
    _ShowAllDanYao = !_ShowAllDanYao;
    ListAnew();
}
// Asks for one piece per click. The list isn't touched here; RefUseItemSelectUI follows up once a
// pill has been taken.
void WQ_Profile_DanYaoLogic::Button_UseOnButtonClick(SceneObject*) {
    UseItemCom::UseOnHero(_CurSelDanYaoItemID, 1, _CurOnlyHeroID, GetUI()->GetButton_UseObject());
}
