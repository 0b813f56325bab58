/*
 * Lets the player choose a hero and an elixir, start a practice with them, and see its remaining
 * time and its result. HeroPractice holds the running or ended practice, and GetState decides
 * whether the window shows that record or the player's own choice. The selector works on a
 * provisional pair, m_shownHeroID and m_shownElixirID, which becomes the choice in m_heroID and
 * m_elixirID only when the select button is pressed. Refresh redraws the whole window from these,
 * and starting or taking the result is left to the server.
 */
#include "Brisol/home/WQ_Home_PracticeLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TokenTime.h"
#include "Brisol/roster/Figures.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;

namespace {

// The last level that may still practise: 199 passes the test in Button_StartOnButtonClick, 200 is
// refused.
constexpr std::int32_t kHighestLevel = 199;
constexpr eString_client_EnumType kText_NoIncense{1612};

// Null both for no choice, which is 0, and for a hero the player no longer has.
const CHero* HeroOf(std::int64_t onlyId) {
    return onlyId > 0 ? GameHeroMgr::GetInstance()->FindHero(onlyId) : nullptr;
}
// Null for an unknown item and also for one whose effect is not experience, so callers need only
// one test.
const CItemCommon* ElixirOf(std::uint16_t itemID) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(itemID);
    return item && item->nAddResult_Type == static_cast<std::int32_t>(emDanYaoShowType::eType_Exp) ? item
                                                                                                   : nullptr;
}
// Levels by which a hero is ahead of the main hero: 45 against 40 gives 5, 38 against 40 gives -2.
std::int32_t Lead(const CHero& hero) {
    return hero.GetLevel() - GameHeroMgr::GetInstance()->GetMainHeroLevel();
}

}  // namespace

void WQ_Home_PracticeLogic::InitData() {
    using Self = WQ_Home_PracticeLogic;
    BindClick(GetUI()->GetButton_HeroInfoObject(), &Self::Button_HeroInfoOnButtonClick);
    BindClick(GetUI()->GetButton_ElixirInfoObject(), &Self::Button_ElixirInfoOnButtonClick);
    BindClick(GetUI()->GetButton_StartObject(), &Self::Button_StartOnButtonClick);
    BindClick(GetUI()->GetButton_SelectObject(), &Self::Button_SelectOnButtonClick);
    BindClick(GetUI()->GetButton_ResultOkObject(), &Self::Button_ResultOkOnButtonClick);
    BindClick(GetUI()->GetButton_CloseSelectorObject(), &Self::Button_CloseSelectorOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    for (Button* close : {GetUI()->GetButton_CloseObject(), GetUI()->GetButton_CloseResultObject()})
        BindClick(close, &Self::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
}

// The selector is closed on opening, so one left open last time doesn't come back. Clearing
// m_toldGone lets the message about a missing hero appear once more per opening.
void WQ_Home_PracticeLogic::SetVisible(bool bShow) {
    if (bShow && GetUI()) ShowWidget(GetUI()->GetPanel_SelectorObject(), false);
    m_toldGone = 0;
    Logic::SetVisible(bShow);
}

// Forgets both the choice and the provisional pair, as their IDs belong to the previous character.
// Refresh uses it as well.
void WQ_Home_PracticeLogic::OnCharacterChanged() {
    m_heroID = m_shownHeroID = 0;
    m_elixirID = m_shownElixirID = 0;
}

// Returns the hero's own gain and what the elixir adds to it, or two zeros if the elixir or the
// level's row is missing. With sumXiuWei 50000, a factor of 2000 and a base of 500, own is 10000 +
// 500 = 10500; an elixir of 20 percent adds 2100.
std::pair<std::int64_t, std::int64_t> WQ_Home_PracticeLogic::CalcExp(std::int32_t level,
                                                                     std::int32_t sumXiuWei,
                                                                     std::uint16_t itemID) {
    const CItemCommon* elixir = ElixirOf(itemID);
    const CHeroPractice_wqPair* row = CHeroPractice_wqTable::Instance()->Find(level);
    if (!elixir || !row) return {};
    // Widened before multiplying, since the product can exceed 32 bits. Both divisions drop the
    // fraction.
    const std::int64_t own =
        std::int64_t{sumXiuWei} * Cfg_Data::Instance()->m_nPractice_ExpFactor / 10000 + row->m_lBaseExp;
    return {own, own * elixir->nAddResult_Var / 100};
}

// What is seen

std::int64_t WQ_Home_PracticeLogic::CurHeroID() const {
    // The player's choice counts only while there is no practice; a running or ended one is shown
    // from its record.
    return GetState() == State::None ? m_heroID : HeroPractice::Instance()->GetRecord().nOnlyHeroID;
}
std::uint16_t WQ_Home_PracticeLogic::CurElixirID() const {
    return GetState() == State::None ? m_elixirID : HeroPractice::Instance()->GetRecord().ustItemID;
}

void WQ_Home_PracticeLogic::Refresh() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    // Safe for what follows, because CurHeroID and CurElixirID read the record in these states and
    // not the cleared fields.
    if (GetState() != State::None) OnCharacterChanged();  // the next practice begins with the choice
    const bool practising = GetState() == State::Practicing;
    ShowWidget(GetUI()->GetButton_StartObject(), !practising);
    ShowWidget(GetUI()->GetLabel_PracticingObject(), practising);
    ShowWidget(GetUI()->GetPanel_EffectObject(), practising);
    const CHero* hero = HeroOf(CurHeroID());
    ShowHero(hero);
    ShowElixir(CurElixirID(), hero);
    // Looks only at whether both are chosen; levels, counts and stock are tested when the button
    // is pressed.
    UICommon::ShowReady(GetUI()->GetButton_StartObject(), hero && CurElixirID() != 0);
    ShowResult();
    RefreshTime();
}

void WQ_Home_PracticeLogic::ShowHero(const CHero* hero) {
    ShowWidget(GetUI()->GetLabel_TipsSelectHeroObject(), !hero);
    ShowWidget(GetUI()->GetLabel_LeftCountObject(), hero != nullptr);
    Button* cell = GetUI()->GetButton_HeroInfoObject();
    // Cleared first, so that without a hero the previous one doesn't stay in the cell.
    if (cell) UICommon::ClearItemIcon(cell->Owner(), true, true);
    constexpr float kUnitsPerMetre = 125;
    ShowSittingHero(GetUI()->GetSprite_HeroPicObject(), hero, kUnitsPerMetre);
    if (!hero) return;
    if (cell) UICommon::SetHeroBaseIcon(cell->Owner(), *hero);
    // Has to precede GetPracticeLogCount, here as in the start button, so that the count is
    // brought up to date before it is read.
    GameMain::m_GameMainPlayer->CheckPracticeLogCount();
    const std::int32_t most = Cfg_Data::Instance()->m_nPractice_MaxNum;
    // Never below 0: with a limit of 3 and 5 practices logged, the label says 0/3.
    const std::int32_t left =
        std::max(most - GameMain::m_GameMainPlayer->GetPracticeLogCount(hero->OnlyID()), 0);
    SetText(GetUI()->GetLabel_LeftCountObject(), FormatText("{0}/{1}", left, most));
}

void WQ_Home_PracticeLogic::ShowElixir(std::uint16_t itemID, const CHero* hero) {
    // The gain depends on the hero's level, so without a hero the elixir counts as not chosen,
    // whatever its ID.
    const CItemCommon* elixir = hero ? ElixirOf(itemID) : nullptr;
    ShowWidget(GetUI()->GetLabel_TipsSelectElixirObject(), !elixir);
    ShowWidget(GetUI()->GetPanel_ExpInfoObject(), elixir != nullptr);
    Button* cell = GetUI()->GetButton_ElixirInfoObject();
    if (cell) UICommon::ClearItemIcon(cell->Owner(), true, true);
    if (!elixir) return;
    if (cell) UICommon::SetItemBaseIcon(cell->Owner(), itemID, {.bShowItemName = true});
    const auto [own, more] = CalcExp(hero->GetLevel(), hero->m_HeroInfo.SumXiuWeiValue(), itemID);
    SetText(GetUI()->GetLabel_ExpTotalObject(),
            UICommon::GetString(eEnumType_Practice_TotalExp, LogicCommon::FormatCommonNumString(own),
                                LogicCommon::FormatCommonNumString(more),
                                std::to_string(elixir->nAddResult_Var) + "%"));
}

void WQ_Home_PracticeLogic::RefreshTime() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    // While practising this is the time left; otherwise it is how long a practice would take, with
    // the player's tokens reckoned in.
    const std::int64_t left =
        GetState() == State::Practicing
            ? HeroPractice::Instance()->Left()
            : WithTokens(*GameMain::m_GameMainPlayer, Cfg_Data::Instance()->GetHeroPracticeTime());
    SetText(GetUI()->GetLabel_LeftTimeObject(),
            UICommon::GetString(eEnumType_Practice_LeftTime, LogicCommon::GetTimeSpanString(left)));
}

void WQ_Home_PracticeLogic::ShowResult() {
    const bool over = GetState() == State::Ending;
    const Practice_Hero& record = HeroPractice::Instance()->GetRecord();
    const CHero* hero = HeroOf(record.nOnlyHeroID);
    ShowWidget(GetUI()->GetPanel_ResultObject(), over && hero);
    if (!over) return;
    // The panel needs a hero to show. If he has gone, a message takes its place, and confirming it
    // ends the practice.
    if (!hero) return TellGone(record.nStartTime);
    // Reckoned from the level and value recorded at the start, so the result doesn't shift if the
    // hero has grown since. The level label below shows his present one.
    const auto [own, more] = CalcExp(record.nStartLevel, record.nSumXiuWei, record.ustItemID);
    SetText(GetUI()->GetLabel_ResultExpObject(), LogicCommon::FormatCommonNumString(own + more));
    SetText(GetUI()->GetLabel_Lv1Object(), std::to_string(hero->GetLevel()));
    UICommon::ClearItemIcon(GetUI()->GetResultHeroIconObject(), true);
    UICommon::SetHeroBaseIcon(GetUI()->GetResultHeroIconObject(), *hero);
}

void WQ_Home_PracticeLogic::TellGone(std::int64_t practice) {
    // Refresh can come here many times for the same practice. Its start time identifies it, and
    // the exchange both remembers it and tells whether it was already announced.
    if (std::exchange(m_toldGone, practice) == practice) return;
    MessageBoxLogic::ShowAlarm(eEnumType_WQ_Hero_Practice_Condition_Err2, [this](bool) {
        Button_ResultOkOnButtonClick(nullptr);  // the next one can practise
    });
}

void WQ_Home_PracticeLogic::Button_ResultOkOnButtonClick(SceneObject*) {
    AskServer(GetUI()->GetButton_ResultOkObject(), Msg_C_S_Req_Tovu_Take_Practice{});
}

// Who, and with what

void WQ_Home_PracticeLogic::OpenSelector(bool heroes) {
    // While a practice runs or waits to be taken, the hero and elixir are fixed by its record.
    if (GetState() != State::None) return;
    m_choosesHero = heroes;
    // The selector starts from the present choice and changes only these copies, so closing it
    // without selecting leaves the choice as it was.
    m_shownHeroID = m_heroID;
    m_shownElixirID = m_elixirID;
    ShowWidget(GetUI()->GetPanel_SelectorObject(), true);
    SetText(GetUI()->GetLabel_SelectorTitleObject(),
            UICommon::GetString(heroes ? eEnumType_Practice_Select_Hero : eEnumType_Practice_Select_Alchemy));
    ShowWidget(GetUI()->GetLabel_MaxLevelTipsObject(), heroes);
    // Both fill the same grid, and the kind not being chosen is filled with no rows, which clears
    // what it left there. ShowElixirs comes second because its message for heroes depends on the
    // m_shownHeroID that ShowHeroes may set.
    ShowHeroes();
    ShowElixirs();
    if (Grid* list = GetUI()->GetGrid_EntryListObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}
void WQ_Home_PracticeLogic::Button_HeroInfoOnButtonClick(SceneObject*) {
    OpenSelector(true);
}
void WQ_Home_PracticeLogic::Button_ElixirInfoOnButtonClick(SceneObject*) {
    OpenSelector(false);
}

void WQ_Home_PracticeLogic::ShowHeroes() {
    const Cfg_Data& rules = *Cfg_Data::Instance();
    // The array is the sort key, compared from left to right. False sorts before true, so the main
    // hero comes first, then those in the fight state; negated numbers put the greater first, as
    // -900 comes before -700. OnlyID settles what is still equal.
    std::vector<std::pair<std::array<std::int64_t, 6>, const CHero*>> heroes;
    // Stays empty when an elixir is being chosen. Unless the rule admits the main hero, he is left
    // out along with those too far ahead: with a limit of 5 and the main hero at 40, level 44 is
    // listed and 45 is not.
    if (m_choosesHero)
        for (const CHero* hero : GameHeroMgr::GetInstance()->GetHeroList())
            if (rules.HeroLevel_MainHeroUseElixirExp ||
                (!hero->IsMainHero() && Lead(*hero) < rules.HeroLevel_Difference_Value))
                heroes.push_back(
                    {{!hero->IsMainHero(), !hero->IsState(eHeroState::eHS_Fight),
                      -std::int64_t{hero->GetFight()}, -hero->GetLevel(), -hero->HeroID(), hero->OnlyID()},
                     hero});
    std::sort(heroes.begin(), heroes.end());
    const auto isShown = [this](const auto& hero) { return hero.second->OnlyID() == m_shownHeroID; };
    // If the provisional hero is not in the list, the first one takes his place. An empty list
    // leaves the ID alone, so choosing an elixir doesn't disturb the hero.
    if (!heroes.empty() && std::none_of(heroes.begin(), heroes.end(), isShown))
        m_shownHeroID = heroes[0].second->OnlyID();
    FillList<Entry_PracticeHeroCtrl>(
        GetUI()->GetGrid_EntryListObject(), GetUI()->GetEntry_PracticeHeroObject(), heroes.size(),
        [this](Entry_PracticeHeroCtrl& row) {
            BindClick(&row, &WQ_Home_PracticeLogic::Evt_SelectHeroClick);
            BindClick(row.GetHeroBaseIconObject(), &WQ_Home_PracticeLogic::Evt_SelectHeroClick);
        },
        [&](Entry_PracticeHeroCtrl& row, std::size_t i) {
            row.OnlyHeroID = heroes[i].second->OnlyID();
            // Selected marks the confirmed choice and active the provisional one; they differ
            // until the select button is pressed.
            if (Button* cell = row.GetHeroBaseIconObject())
                UICommon::SetHeroBaseIcon(
                    cell->Owner(), *heroes[i].second,
                    {.bSelected = row.OnlyHeroID == m_heroID, .bActive = isShown(heroes[i])});
        });
}

std::vector<std::uint16_t> WQ_Home_PracticeLogic::OwnedElixirs() {
    // A copy, so that erasing leaves the configuration whole. Its order is kept, and the first one
    // left is what ShowElixirs falls back on.
    std::vector<std::uint16_t> elixirs = Cfg_Data::Instance()->m_lstPractice_UseItem;
    std::erase_if(elixirs, [](std::uint16_t id) { return UICommon::GetItemCount(id) < 1; });
    return elixirs;
}

std::uint16_t WQ_Home_PracticeLogic::AutoSelectElixir() {
    const std::vector<std::uint16_t> elixirs = OwnedElixirs();
    const auto level = [](std::uint16_t id) {
        const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(id);
        return item ? item->ustLevel : 0;
    };
    // Takes the highest level and, among equals, the first in the configured order: of levels 10,
    // 30 and 30 it is the second item. An item without details counts as level 0.
    const auto best =
        std::max_element(elixirs.begin(), elixirs.end(),
                         [level](std::uint16_t a, std::uint16_t b) { return level(a) < level(b); });
    // 0 means that none is owned, and Refresh then shows no elixir.
    return best == elixirs.end() ? std::uint16_t{0} : *best;
}

void WQ_Home_PracticeLogic::ShowElixirs() {
    const std::vector<std::uint16_t> elixirs = m_choosesHero ? std::vector<std::uint16_t>() : OwnedElixirs();
    // Keeps the provisional elixir while it is still owned, otherwise moves to the first, or to 0
    // if there is none.
    if (!m_choosesHero && std::find(elixirs.begin(), elixirs.end(), m_shownElixirID) == elixirs.end())
        m_shownElixirID = elixirs.empty() ? std::uint16_t{0} : elixirs[0];
    FillList<Entry_PracticeAlchemyCtrl>(
        GetUI()->GetGrid_EntryListObject(), GetUI()->GetEntry_PracticeAlchemyObject(), elixirs.size(),
        [this](Entry_PracticeAlchemyCtrl& row) {
            BindClick(&row, &WQ_Home_PracticeLogic::Evt_SelectElixirClick);
            BindClick(row.GetItemBaseIconObject(), &WQ_Home_PracticeLogic::Evt_SelectElixirIconClick);
        },
        [&](Entry_PracticeAlchemyCtrl& row, std::size_t i) {
            row.ItemID = elixirs[i];
            if (Button* cell = row.GetItemBaseIconObject())
                UICommon::SetItemBaseIcon(cell->Owner(), row.ItemID,
                                          {.nCount = UICommon::GetItemCount(row.ItemID),
                                           .eCount = IconLook::Count::Number,
                                           .bShowItemName = true,
                                           .bSelected = row.ItemID == m_elixirID,
                                           .bActive = row.ItemID == m_shownElixirID});
        });
    // One label serves both lists: it says that no hero is available or that no elixir is owned.
    SetText(
        GetUI()->GetLabel_NoElixirTipsObject(),
        UICommon::GetString(m_choosesHero ? eEnumType_WQ_Hero_Practice_Condition_Err16 : kText_NoIncense));
    ShowWidget(GetUI()->GetLabel_NoElixirTipsObject(), m_choosesHero ? m_shownHeroID == 0 : elixirs.empty());
}

void WQ_Home_PracticeLogic::Evt_SelectHeroClick(SceneObject* rowOrIcon) {
    DebugCustom::Log("Evt_SelectHeroClick");
    // Pressed from the row or from its icon, so the search upward has to begin with the widget
    // itself.
    m_shownHeroID = rowOrIcon->GetAbove<Entry_PracticeHeroCtrl>()->OnlyHeroID;
    // Filled again to move the active mark to the new row.
    ShowHeroes();
}
void WQ_Home_PracticeLogic::Evt_SelectElixirClick(SceneObject* row) {
    DebugCustom::Log("Evt_SelectElixirClick");
    m_shownElixirID = row->Get<Entry_PracticeAlchemyCtrl>()->ItemID;
    ShowElixirs();
}
void WQ_Home_PracticeLogic::Evt_SelectElixirIconClick(SceneObject* icon) {
    DebugCustom::Log("Evt_SelectElixirIconClick");
    const auto* row = icon->GetAbove<Entry_PracticeAlchemyCtrl>();
    // The first press chooses, the next one asks what it is.
    if (row->ItemID != m_shownElixirID) return Evt_SelectElixirClick(row->Owner());
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(row->ItemID);
}
void WQ_Home_PracticeLogic::Button_SelectOnButtonClick(SceneObject*) {
    if (m_choosesHero) m_heroID = m_shownHeroID;
    // Confirming a hero also picks the elixir anew and replaces an earlier choice of it.
    // Confirming an elixir leaves the hero as he is.
    m_elixirID = m_choosesHero ? AutoSelectElixir() : m_shownElixirID;
    ShowWidget(GetUI()->GetPanel_SelectorObject(), false);
    Refresh();
}
void WQ_Home_PracticeLogic::Button_CloseSelectorOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_SelectorObject(), false);
}

void WQ_Home_PracticeLogic::Button_StartOnButtonClick(SceneObject*) {
    // The tests run from the hero to the elixir to the stock, and the first that fails gives its
    // message and ends the attempt. What the window shows may have become outdated, so everything
    // is looked up again here.
    const Cfg_Data& rules = *Cfg_Data::Instance();
    LocalPlayer& player = *GameMain::m_GameMainPlayer;
    const std::int64_t heroID = CurHeroID();
    const std::uint16_t elixirID = CurElixirID();
    const CHero* hero = HeroOf(heroID);
    const CItemCommon* elixir = CItemDetail::GetTheItemDetail()->GetItemByID(elixirID);
    // No hero chosen is told apart from one who was chosen but can't be found any more.
    if (heroID == 0) return MessageTipsLogic::Tip(eEnumType_WQ_Hero_Practice_Condition_Err1);
    if (!hero) return MessageTipsLogic::Tip(eEnumType_WQ_Hero_Practice_Condition_Err2);
    if (hero->GetLevel() > kHighestLevel)
        return MessageTipsLogic::Tip(eEnumType_WQ_Hero_Practice_Condition_Err17);
    if (hero->IsMainHero() && !rules.HeroLevel_MainHeroUseElixirExp)
        return MessageTipsLogic::Tip(eEnumType_WQ_Hero_Practice_Condition_Err16);
    // The same limit as in ShowHeroes, tested again because levels can change after the choice.
    if (!hero->IsMainHero() && Lead(*hero) >= rules.HeroLevel_Difference_Value)
        return MessageTipsLogic::Tip(UICommon::GetString(eEnumType_WQ_Profile_AddEXP_Condition_Err2,
                                                         rules.HeroLevel_Difference_Value));
    if (!CHeroTable::Instance()->GetHeroPair(hero->HeroID()))
        return MessageTipsLogic::Tip(eEnumType_WQ_Hero_Practice_Condition_Err3);
    player.CheckPracticeLogCount();
    if (player.GetPracticeLogCount(heroID) >= rules.m_nPractice_MaxNum)
        return MessageTipsLogic::Tip(eEnumType_WQ_Hero_Practice_Condition_Err4);
    if (!elixir) return MessageTipsLogic::Tip(eEnumType_WQ_Hero_Practice_Condition_Err5);
    // Owning one is enough to be listed, but starting takes m_nPractice_CostItemNum of them. If
    // there are too few, the jump window opens for this item after the message.
    if (player.GetItemCount(elixirID) < rules.m_nPractice_CostItemNum) {
        MessageTipsLogic::Tip(eEnumType_WQ_Hero_Practice_Condition_Err6);
        return WQ_JumpToLogic::GetInstance()->ShowInfo(
            elixirID, UICommon::GetString(eEnumType_WQ_JumpUI_Title, elixir->strItemName), GetLogicType());
    }
    // Nothing is changed here; the window goes on showing the choice until HeroPractice reports
    // another state.
    AskServer(GetUI()->GetButton_StartObject(), Msg_C_S_Req_Tovu_Start_Practice{heroID, elixirID});
}
