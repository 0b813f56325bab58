/*
 * Draws the arena window from BiWuDaHuiData and sends the player's choices to the server.
 * SetVisible asks for new data, and Refresh repaints the ranking, the player's own standing, the
 * opponents, the log and the alert marks from whatever has arrived. Rows keep the character id of
 * whom they show, and a click uses that id to find the record again or to name the opponent in a
 * request. A fight takes two steps: Button_Fight opens the panel of opponents, and the button
 * inside an opponent's row sends the request. UpdateUI then closes the window once the battle
 * runs.
 */
#include "Brisol/fights/WQ_Fight_BiWuDaHuiLogic.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/fights/BiWuDaHuiData.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/PanelButton.h"
#include "Brisol/fights/SquadFaces.h"
#include "Brisol/fights/WQ_Fight_BiWuZhiLuLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/RankingMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/ArenaTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;
using Self = WQ_Fight_BiWuDaHuiLogic;

namespace {

constexpr eString_client_EnumType kText_RankFrom{1547}, kText_Refreshes{1548}, kText_MostRefreshes{1549};

// Has to agree with the numbered Entry_EnemyInfo widgets of the UI struct, which run from 1 to 3.
constexpr int kEnemies = 3;

BiWuDaHuiData& Data() {
    return *BiWuDaHuiData::Instance();
}
// Reads through m_GameMainPlayer without a test, so callers must have made sure that there is a
// player.
const SBiWuZhiLuData& Road() {
    return GameMain::m_GameMainPlayer->Features().sBiWuZhiLu;
}
// True while a reached level has not been drawn yet: level 5 with 3 drawn gives true, 5 with 5
// gives false.
bool Check_BiWuZhiLu() {
    return Road().byDrawLevel < Road().byLevel;
}
// Anything below 1 counts as having no value: 0 gives the text for none, 1 gives "1".
std::string NumberOr(std::int32_t number, eString_client_EnumType none) {
    return number < 1 ? UICommon::GetString(none) : std::to_string(number);
}

/// The first of the heroes whom that player leads into the arena.
void ShowFace(const SceneObject& row, const SBiWuDaHuiClientData& one) {
    const SbwdhHeroCfg& hero = one.sHeroInfo[0];
    // An id below 1 is a place without a hero, for which no icon is looked up.
    if (hero.nCsvID > 0)
        UICommon::SetHeroBaseIcon(row.Child("Face"), hero.nCsvID, 0, {.nQuality = hero.nQuality});
}

// Fills one line of the ranking. The id is stored for OnRank, which gets nothing but the row's
// object when the line is clicked.
void Fill(Entry_RankInfoCtrl& row, const SBiWuDaHuiClientData& one) {
    row.n64CharacterID = one.n64CharacterID;
    ShowFace(*row.Owner(), one);
    // The first three ranks have a medal sprite instead of a number: rank 2 leaves the label empty
    // and shows base_Rank2, rank 4 shows "4" and no medal.
    SetText(row.GetLabel_RankObject(), one.nRank > 3 ? std::to_string(one.nRank) : "");
    SetText(row.GetLabel_NameObject(), BiWuDaHuiData::GetCharName(one.charName));
    SetText(row.GetLabel_FightObject(), LogicCommon::FormatCommonNumString(one.n64Fight));
    SetText(row.GetLabel_PointsObject(), std::to_string(one.nPoints));
    ShowWidget(row.Getbase_Rank1Object(), one.nRank == 1);
    ShowWidget(row.Getbase_Rank2Object(), one.nRank == 2);
    ShowWidget(row.Getbase_Rank3Object(), one.nRank == 3);
}

void Fill(Entry_LogInfoCtrl& row, const BiWuDaHui_Log& log) {
    // The sprite name tells the two kinds of fight apart; type 0 takes "JinGong" and every other
    // value "FangShou".
    if (Sprite* type = row.Getbase_TypeObject())
        type->SetSpriteName(log.byType != 0 ? "FangShou" : "JinGong");
    SetText(row.GetLabel_NameObject(), BiWuDaHuiData::GetCharName(log.charName));
    SetText(row.GetLabel_FightObject(), LogicCommon::FormatCommonNumString(log.nFight));
    // The sign and the colour come from bWin, not from the number: 12 points give "[299325]+12"
    // after a win and "[ee2907]-12" after a defeat.
    SetText(row.GetLabel_PointsObject(),
            (log.bWin ? "[299325]+" : "[ee2907]-") + std::to_string(log.nPoints));
    // The points and the description take turns: a fight that moved no points shows Label_Desc in
    // place of a bare "+0" or "-0".
    ShowWidget(row.GetLabel_PointsObject(), log.nPoints != 0);
    ShowWidget(row.GetLabel_DescObject(), log.nPoints == 0);
    ShowWidget(row.Getbase_WinObject(), log.bWin);
    ShowWidget(row.Getbase_FailObject(), !log.bWin);
}

// Turns a range of ranks into text. 5 to 5 gives "5", 2 to 2 gives nothing, and 11 to 20 gives
// "11-20". A maximum below the minimum marks a range without an end, so 101 to 0 gives the
// kText_RankFrom text with 101.
std::string RanksOf(const CBiWuDaHui_ShowRankPair& row) {
    if (row.m_nMin == row.m_nMax) return row.m_nMin > 3 ? std::to_string(row.m_nMin) : "";  // medals tell
    if (row.m_nMax < row.m_nMin) return UICommon::GetString(kText_RankFrom, row.m_nMin);
    return FormatText("{0}-{1}", row.m_nMin, row.m_nMax);
}

void Fill(Entey_RankRewardCtrl& row, const CBiWuDaHui_ShowRankPair& ranks) {
    // The look of the row follows the first rank of its range, so a range from 1 to 3 would be
    // dressed like rank 1. Exactly one background is shown for any place from 1 up, and a Color
    // sprite only for the first three.
    const std::int32_t place = ranks.m_nMin;
    SetText(row.GetLable_RankingObject(), RanksOf(ranks));
    ShowWidget(row.GetbgObject(), place > 3);
    ShowWidget(row.Getbg1Object(), place == 1);
    ShowWidget(row.Getbg2Object(), place == 2);
    ShowWidget(row.Getbg3Object(), place == 3);
    ShowWidget(row.GetColor1Object(), place == 1);
    ShowWidget(row.GetColor2Object(), place == 2);
    ShowWidget(row.GetColor3Object(), place == 3);
    // MyType selects which of the two reward lists of the row is shown: 0 takes the new one, any
    // other value the old one. Refresh_MyInfo passes the same type when it looks up the player's
    // own rewards.
    FillRewards<RankRewarItemCtrl>(row.GetRR_RewardGridObject(), row.GetRankRewarItemObject(),
                                   Data().MyType() != 0 ? ranks.m_lstOldRewardItem : ranks.m_lstNewRewardItem,
                                   &RankRewarItemCtrl::GetLable_NumObject);
}

}  // namespace

void WQ_Fight_BiWuDaHuiLogic::InitData() {
    const WQ_Fight_BiWuDaHuiUI& ui = *GetUI();
    // The last argument tells whether the button opens its panel or closes it. These panels need
    // no handler of their own here; the buttons bound with BindClick below have more to do than
    // switch a panel.
    BindPanelButton(ui.GetButton_ChallengCloseObject(), ui.GetChallengeEnemyInfoObject(), false);
    BindPanelButton(ui.GetButton_OKObject(), ui.GetEnemyInfoObject(), false);
    BindPanelButton(ui.GetButton_LogObject(), ui.GetFightLogObject(), true);
    BindPanelButton(ui.GetButton_CloseLogObject(), ui.GetFightLogObject(), false);
    BindPanelButton(ui.GetButton_CloseRankObject(), ui.GetPanel_RankRewardObject(), false);
    BindPanelButton(ui.GetButton_HelpObject(), ui.GetPanel_HelpBoxObject(), true);
    BindPanelButton(ui.GetButton_CloseHelpBoxObject(), ui.GetPanel_HelpBoxObject(), false);
    BindClick(ui.GetButton_BgMarkObject(), &Self::Button_BgMarkOnButtonClick, &Logic::OnBtnCloseWindowPress);
    BindClick(ui.GetButton_FightObject(), &Self::Button_FightOnButtonClick);
    BindClick(ui.GetButton_ReplaceObject(), &Self::Button_ReplaceOnButtonClick);
    BindClick(ui.GetButton_RankListObject(), &Self::Button_RankListOnButtonClick);
    BindClick(ui.GetButton_YesterDayObject(), &Self::Button_YesterDayOnButtonClick);
    BindClick(ui.GetButton_BiWuZhiLuObject(), &Self::Button_BiWuZhiLuOnButtonClick);
    // Each opponent has two targets for a click: the row itself shows his heroes through OnEnemy,
    // while the button inside it asks for the fight. The widget and its row binder are both looked
    // up with a test for null, since either lookup may find nothing.
    for (int i = 1; i <= kEnemies; ++i) {
        Button* enemy = ui.GetEntry_EnemyInfoObject(i);
        BindClick(enemy, &Self::OnEnemy);
        if (auto* row = enemy ? enemy->Owner()->Get<Entry_EnemyInfoCtrl>() : nullptr)
            BindClick(row->GetButton_ReqFightObject(), &Self::Button_ReqFightOnButtonClick);
    }
}

// The base class switches the window first; the rest prepares an opening and is skipped when
// hiding. Data is requested anew each time, and until the answer comes the window can show only
// what BiWuDaHuiData already holds.
void WQ_Fight_BiWuDaHuiLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow || !GetUI() || !GameMain::m_GameMainPlayer) return;
    Data().OpenUIToRequestData();
    // Neither UpdateUI nor Button_BgMark closes this panel when hiding the window, so without this
    // line it could still be open from the last fight.
    ShowWidget(GetUI()->GetChallengeEnemyInfoObject(), false);
    SetText(GetUI()->GetLabel_HelpInfoDescObject(), UICommon::GetString(eEnumType_BiWuDaHui_Tips7));
    // Refresh does not touch the time labels, so they have to be set here for the window to open
    // with the right ones.
    RefreshTime();
    if (const Grid* list = GetUI()->GetGrid_ItemListObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

// This test covers the private Refresh_ methods, which use the UI without testing it. A new caller
// of one of them has to make the same sure.
void WQ_Fight_BiWuDaHuiLogic::Refresh() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    Refresh_Rank();
    Refresh_MyInfo();
    Refresh_Enemies();
    Refresh_Log();
    CheckAlert();
}

// The first lambda ties a row to its click, the second writes the record of the given index into
// it. The ranking is held by reference, not copied, so the rows are filled from the list that
// BiWuDaHuiData keeps.
void WQ_Fight_BiWuDaHuiLogic::Refresh_Rank() {
    const std::vector<SBiWuDaHuiClientData>& best = Data().RankData();
    FillList<Entry_RankInfoCtrl>(
        GetUI()->GetGrid_ItemListObject(), GetUI()->GetEntry_RankInfoObject(), best.size(),
        [this](Entry_RankInfoCtrl& row) { BindClick(&row, &Self::OnRank); },
        [&best](Entry_RankInfoCtrl& row, std::size_t i) { Fill(row, best[i]); });
}

void WQ_Fight_BiWuDaHuiLogic::Refresh_MyInfo() {
    const WQ_Fight_BiWuDaHuiUI& ui = *GetUI();
    SetText(ui.GetLabel_MyRankObject(), NumberOr(Data().MyRank(), eEnumType_BiWuZhiLu_ZanWuPaiMing));
    SetText(ui.GetLabel_MyPointsObject(), NumberOr(Data().MyPoints(), eEnumType_BiWuZhiLu_ZanWuJiFen));
    // The label gets the fights left and then the most allowed: 10 allowed and 3 used give 7 and
    // 10. The lower bound keeps a count above the limit from showing as a negative number.
    const std::int32_t most = CBwdh_FightRewardTable::Instance()->GetMax();
    SetText(ui.GetLabel_FightCountObject(),
            UICommon::GetString(eEnumType_BiWuDaHui_Tips8, std::max(most - BiWuDaHuiData::FightsUsed(), 0),
                                most));

    // The rewards depend on both type and rank. If the table has no row for them, an empty list is
    // passed on instead of skipping the call.
    const CBiWuDaHuiPair* own =
        CBiWuDaHuiTable::Instance()->GetBiWuDaHuiPair(Data().MyType(), Data().MyRank());
    FillRewards<Entry_NeedIemCtrl>(ui.GetGrid_GetItemListObject(), ui.GetEntry_NeedIemObject(),
                                   own ? own->m_lstShowItem : ItemCounts(),
                                   &Entry_NeedIemCtrl::Getbase_cntObject);

    // Three cases follow from the next fight. No next fight leaves the price empty and the button
    // not ready; a price below 1 shows the MianFei text without the silver icon; a price of 50
    // shows "50" with the icon.
    const CBwdh_FightRewardPair* next = BiWuDaHuiData::NextFight();
    const std::int32_t price = next ? next->m_nNeedSilver : 0;
    SetText(ui.GetLabel_NeedSilverObject(), !next       ? ""
                                            : price < 1 ? UICommon::GetString(eEnumType_BiWuZhiLu_MianFei)
                                                        : std::to_string(price));
    ShowWidget(ui.Getbase_NeedSilverIconObject(), price > 0);
    UICommon::ShowReady(ui.GetButton_FightObject(), next != nullptr);
}

// Also called by Button_Fight just before the panel opens. Widgets count from 1 and the data from
// 0, hence the i - 1 in the call to GetEnemy.
void WQ_Fight_BiWuDaHuiLogic::Refresh_Enemies() {
    for (int i = 1; i <= kEnemies; ++i) {
        Button* button = GetUI()->GetEntry_EnemyInfoObject(i);
        auto* row = button ? button->Owner()->Get<Entry_EnemyInfoCtrl>() : nullptr;
        if (!row) continue;
        const auto [cfg, enemy] = Data().GetEnemy(static_cast<std::size_t>(i - 1));
        // Both OnEnemy and Button_ReqFight read this id from the row, so it has to change together
        // with the name and numbers shown. Otherwise the player would challenge someone other than
        // the one he sees.
        row->n64CharacterID = enemy.n64CharacterID;
        ShowFace(*row->Owner(), enemy);
        // A place without an opponent has an id of 0 and is hidden as a whole; the labels are
        // still written but cannot be seen.
        ShowWidget(button, enemy.n64CharacterID > 0);
        SetText(row->GetLabel_NameObject(), BiWuDaHuiData::GetCharName(enemy.charName));
        SetText(row->GetLabel_PointsObject(), std::to_string(enemy.nPoints));
        SetText(row->GetLabel_WinPointsObject(), "+" + std::to_string(cfg.nWinPoints));
        SetText(row->GetLabel_FightingObject(), LogicCommon::FormatCommonNumString(enemy.n64Fight));
        ShowStrength(row->GetLabel_FightingObject(), enemy.n64Fight);
    }
    // Counted like the fights: a limit of 5 with 2 used shows 3 and 5, and never less than 0.
    const std::int32_t most = SystemCommon::Instance()->nBiWuDaHui_EnemyTaskMax;
    SetText(GetUI()->GetLabel_RefreshCountObject(),
            UICommon::GetString(kText_Refreshes, std::max(most - BiWuDaHuiData::RefreshesUsed(), 0), most));
}

// The first lambda is empty because nothing happens on a click on a log row. Label_NoLog stands in
// when there are no rows.
void WQ_Fight_BiWuDaHuiLogic::Refresh_Log() {
    const std::vector<BiWuDaHui_Log>& log = Data().Log();
    FillList<Entry_LogInfoCtrl>(
        GetUI()->GetGrid_LogListObject(), GetUI()->GetEntry_LogInfoObject(), log.size(),
        [](Entry_LogInfoCtrl&) {}, [&log](Entry_LogInfoCtrl& row, std::size_t i) { Fill(row, log[i]); });
    ShowWidget(GetUI()->GetLabel_NoLogObject(), log.empty());
}

// At most one of the two labels is visible: the time left while it is above 0, the end label
// afterwards. Both stay hidden while the road has no n64LastTime, even if WeekLeft gives a number.
void WQ_Fight_BiWuDaHuiLogic::RefreshTime() {
    const bool runs = GameMain::m_GameMainPlayer && Road().n64LastTime > 0;
    const std::int64_t left = BiWuDaHuiData::WeekLeft();
    ShowWidget(GetUI()->GetLabel_RefreshTimeObject(), runs && left > 0);
    ShowWidget(GetUI()->GetLabel_EndTimeObject(), runs && left <= 0);
    SetText(GetUI()->GetLabel_RefreshTimeObject(), LogicCommon::GetTimeSpanString(left));
}

// The window closes when the battle is there, not when the fight is requested, so a request that
// leads to no battle leaves the player where he was.
void WQ_Fight_BiWuDaHuiLogic::UpdateUI(const FrameTime&) {
    if (IsShow() && MainBattleData::GetInstance()->IsBiWuDaHui()) SetVisible(false);  // until it is over
}

// Marks the two buttons inside the window, so there is nothing to do while it is closed. HasAlert
// answers from the data alone and also works then.
void WQ_Fight_BiWuDaHuiLogic::CheckAlert() {
    if (!IsShow() || !GameMain::m_GameMainPlayer) return;
    if (Button* road = GetUI()->GetButton_BiWuZhiLuObject())
        UICommon::ShowAlert(road->Owner(), Check_BiWuZhiLu());
    if (Button* claim = GetUI()->GetButton_YesterDayObject())
        UICommon::ShowAlert(claim->Owner(), Data().Check_YesterDay());
}

// Besides the two marks of CheckAlert, a next fight with a price below 1 counts too. If there is
// no next fight, the other two decide.
bool WQ_Fight_BiWuDaHuiLogic::HasAlert() const {
    if (!GameMain::m_GameMainPlayer) return false;
    const CBwdh_FightRewardPair* next = BiWuDaHuiData::NextFight();
    return (next && next->m_nNeedSilver < 1) || Check_BiWuZhiLu() || Data().Check_YesterDay();
}

// The opponents are filled in before the panel appears, so it never opens with those of an earlier
// fight.
void WQ_Fight_BiWuDaHuiLogic::Button_FightOnButtonClick(SceneObject*) {
    if (!BiWuDaHuiData::CheckFight()) return;
    Refresh_Enemies();
    ShowWidget(GetUI()->GetChallengeEnemyInfoObject(), true);
}

void WQ_Fight_BiWuDaHuiLogic::Button_ReqFightOnButtonClick(SceneObject* button) {
    // The clicked button sits inside the opponent's row, so the row binder is found on its parent.
    const auto* row = button->Parent()->Get<Entry_EnemyInfoCtrl>();
    // CheckPrice comes last so that it runs only when the row really holds an opponent.
    if (!row || row->n64CharacterID < 1 || !BiWuDaHuiData::CheckPrice()) return;
    // The request carries nothing but the id, so the name is handed to MainBattleData here, while
    // the record is at hand.
    if (const SBiWuDaHuiClientData* rival = Data().Find(row->n64CharacterID))
        MainBattleData::RivalName = BiWuDaHuiData::GetCharName(rival->charName);
    AskServer(button->Get<Button>(), Msg_C_S_Req_BiWuDaHui_Fight{row->n64CharacterID});
}

void WQ_Fight_BiWuDaHuiLogic::Button_ReplaceOnButtonClick(SceneObject* button) {
    // Tested before asking, so that a used up limit gives a tip and sends no request: with a limit
    // of 5, the sixth click ends here.
    if (BiWuDaHuiData::RefreshesUsed() >= SystemCommon::Instance()->nBiWuDaHui_EnemyTaskMax)
        return MessageTipsLogic::Tip(kText_MostRefreshes);
    AskServer(button->Get<Button>(), Msg_C_S_Req_BiWuDaHui_Refresh{});
}

// The reward table is filled on each click and not in Refresh. Fill picks the list by MyType, so
// this also takes up a type that has changed since the last opening.
void WQ_Fight_BiWuDaHuiLogic::Button_RankListOnButtonClick(SceneObject*) {
    const CBiWuDaHui_ShowRankTable* table = CBiWuDaHui_ShowRankTable::Instance();
    Grid* list = GetUI()->GetGrid_RankRewardListObject();
    ShowWidget(GetUI()->GetPanel_RankRewardObject(), true);
    if (!list) return;
    FillList<Entey_RankRewardCtrl>(
        list, GetUI()->GetEntey_RankRewardObject(), table->Rows().size(), [](Entey_RankRewardCtrl&) {},
        [table](Entey_RankRewardCtrl& row, std::size_t i) { Fill(row, table->Rows()[i]); });
    UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

// No test is made here whether a reward is due; Check_YesterDay only drives the alert mark on this
// button.
void WQ_Fight_BiWuDaHuiLogic::Button_YesterDayOnButtonClick(SceneObject* button) {
    AskServer(button->Get<Button>(), Msg_C_S_Req_BiWuDaHui_Reward{});
}

// Gives way to the road window, whose Button_BgMark leads back here.
void WQ_Fight_BiWuDaHuiLogic::Button_BiWuZhiLuOnButtonClick(SceneObject*) {
    SetVisible(false);
    if (auto* road = WQ_Fight_BiWuZhiLuLogic::GetInstance()) road->SetVisible(true);
}

// The rows of opponents and of the ranking have different binders, so each needs its own handler;
// both only pass the id on.
void WQ_Fight_BiWuDaHuiLogic::OnEnemy(SceneObject* row) {
    ShowHeroInfo(row->Get<Entry_EnemyInfoCtrl>()->n64CharacterID);
}
void WQ_Fight_BiWuDaHuiLogic::OnRank(SceneObject* row) {
    ShowHeroInfo(row->Get<Entry_RankInfoCtrl>()->n64CharacterID);
}

// Serves both lists, since Find needs only the id. An id it does not know leaves the panel as it
// is.
void WQ_Fight_BiWuDaHuiLogic::ShowHeroInfo(std::int64_t n64CharacterID) {
    const SBiWuDaHuiClientData* one = Data().Find(n64CharacterID);
    if (!one) return;
    // The size matches the numbered HeroBattle_ widgets of the UI struct, 1 to 5. The heroes are
    // copied into the plain form that ShowSquad takes.
    std::array<SquadMember, 5> squad;
    for (std::size_t i = 0; i < squad.size(); ++i) {
        const SbwdhHeroCfg& hero = one->sHeroInfo[i];
        squad[i] = {hero.nCsvID, hero.nQuality, hero.byTianShuLevel};
    }
    ShowWidget(GetUI()->GetEnemyInfoObject(), true);
    SetText(GetUI()->GetLabel_Enemy_FightObject(), LogicCommon::FormatCommonNumString(one->n64Fight));
    ShowStrength(GetUI()->GetLabel_Enemy_FightObject(), one->n64Fight);
    SetText(GetUI()->GetLabel_Enemy_NameObject(), BiWuDaHuiData::GetCharName(one->charName));
    ShowSquad(*GetUI(), squad);
}
