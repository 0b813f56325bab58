/*
 * Shows the next tower floor with its leader, power and rewards, and lets the player fight it or
 * sweep the floors already done. What is shown follows from the number of floors done,
 * GetCurMatchID, and from tables: a floor leads to a map point, and that to its monsters. The
 * window keeps no state of its own, so each handler looks up floor and price afresh. A fight goes
 * out through MainBattleData, a sweep through a question and then AskServer.
 */
#include "Brisol/fights/WQ_Fight_PaTaLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/SquadFaces.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/CPaTaTable.h"
#include "Brisol/tables/CRefreshConsumeTable.h"
#include "Brisol/tables/CSceneMapPointTable.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

namespace {

// Dereferences the player without a check, so there must be one. Refresh returns early for that
// reason before it calls anything that comes here.
const LocalPlayer& Player() {
    return *GameMain::m_GameMainPlayer;
}

// Null for a floor that the table does not have. Callers use this to notice that the tower is
// finished.
const CPaTaPair* FloorOf(std::int32_t layer) {
    return CPaTaTable::Instance()->GetPaTaPair(layer);
}

/// What the next sweep costs; null when there is none.
const CRefreshConsumePair* SweepPrice() {
    // The configuration names a character variable, and the value of that variable is the row of
    // the price table. The price therefore moves on as the variable changes.
    return CRefreshConsumeTable::Instance()->GetRefreshConsumePairByID(
        Player().GetCharVar(Cfg_Data::Instance()->m_nPaTaSaoDang_TaskID));
}

std::int64_t GetMonsterPower(const std::vector<std::int32_t>& monsters) {
    std::int64_t power = 0;
    // An id that is listed twice counts twice, and one that the table does not know adds nothing:
    // two monsters of 300 and an unknown one give 600.
    for (const std::int32_t id : monsters)
        if (const CMonsterPair* monster = CMonsterTable::Instance()->GetMonsterPair(id))
            power += monster->m_nInitialPower;
    return power;
}

std::string ListOf(const ItemCounts& rewards) {
    std::string list;
    // Gives text such as "Potion*5 Stone*2 ", with a space after each entry. Items without a
    // description are left out.
    for (const auto& [id, count] : rewards)
        if (const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(id))
            list += item->strItemName + "*" + std::to_string(count) + " ";
    return list;
}

}  // namespace

std::int32_t WQ_Fight_PaTaLogic::GetPaTaLayer() {
    // The floor to fight next, not the last one done: after 7 floors this is 8. Past the top it
    // names a floor that does not exist, so the result has to be looked up before use.
    return Player().GetCurMatchID() + 1;
}

void WQ_Fight_PaTaLogic::InitData() {
    const WQ_Fight_PaTaUI& ui = *GetUI();
    BindClick(ui.GetButton_OKObject(), &WQ_Fight_PaTaLogic::Button_OKOnButtonClick);
    BindClick(ui.GetButton_SaoDangObject(), &WQ_Fight_PaTaLogic::Button_SaoDangOnButtonClick);
    BindClick(ui.GetButton_HelpObject(), &WQ_Fight_PaTaLogic::Button_HelpOnButtonClick);
    BindClick(ui.GetButton_CloseHelpBoxObject(), &WQ_Fight_PaTaLogic::Button_CloseHelpBoxOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(ui.GetButton_CloseObject(), &WQ_Fight_PaTaLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_Fight_PaTaLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow || !GetUI()) return;
    if (const Grid* list = GetUI()->GetGrid_PaTaRewardListObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void WQ_Fight_PaTaLogic::Refresh() {
    if (!GameMain::m_GameMainPlayer) return;
    // Comes before the floor is looked up, so the price is brought up to date even when the lookup
    // below fails and the rest is skipped.
    ShowSweep();
    std::int32_t layer = GetPaTaLayer();
    // With 50 floors and all of them done, the layer is 51, has no row and goes back to 50.
    if (!FloorOf(layer)) --layer;  // all are done: the last one stays
    const CPaTaPair* floor = FloorOf(layer);
    const CSceneMapPointPair* point =
        floor ? CSceneMapPointTable::Instance()->GetSceneMapPointPair(floor->m_nMatchMonsterID) : nullptr;
    // The first boss leads if the point has one, otherwise its first monster.
    const CMonsterPair* leader =
        point ? CMonsterTable::Instance()->GetMonsterPair(point->IsHaveBoss() ? point->GetBossID(0)
                                                                              : point->GetMonsterID(0))
              : nullptr;
    // A leader can only be found through a floor and a point, so this one test covers all three
    // pointers used below.
    if (!leader) return;
    const WQ_Fight_PaTaUI& ui = *GetUI();
    SetText(ui.GetTitle_LabelObject(), std::to_string(layer));
    SetText(ui.GetLabel_MonsterNameObject(), leader->m_strMonsterName);
    SetText(ui.GetLabel_MonsterInfoObject(), leader->m_strDesc);
    if (Sprite* head = ui.GetHeroBattle_icon_1Object()) head->SetSpriteName(leader->m_strIconId);
    const std::int64_t power = GetMonsterPower(point->m_lstPaTaMonsters);
    SetText(ui.GetLabel_BattleNumObject(), std::to_string(power));
    ShowStrength(ui.GetLabel_BattleNumObject(), power);

    std::vector<std::pair<std::int32_t, std::int64_t>> rewards;
    const bool hasFirst = floor->m_pMatch_FirstReward.nItemID > 0;
    // The reward for the first win must go in before the normal ones, since the mark further down
    // is given to index 0.
    if (hasFirst)
        rewards.emplace_back(floor->m_pMatch_FirstReward.nItemID, floor->m_pMatch_FirstReward.nItemCnt);
    for (const auto& [id, count] : floor->m_lstMatch_NormalReward) rewards.emplace_back(id, count);
    FillList<PaTa_FightRewardItemCtrl>(
        ui.GetGrid_PaTaRewardListObject(), ui.GetPaTa_FightRewardItemObject(), rewards.size(),
        [this](PaTa_FightRewardItemCtrl& cell) {
            BindClick(&cell, &WQ_Fight_PaTaLogic::Evt_SelecttRewardItem);
        },
        [&](PaTa_FightRewardItemCtrl& cell, std::size_t i) {
            const auto& [id, count] = rewards[i];
            cell.ItemID = static_cast<std::uint16_t>(id);
            UICommon::SetItemBaseIcon(cell.GetItemBaseIconObject(), id,
                                      {.nCount = count, .eCount = IconLook::Count::Number});
            // Set for each cell, on or off, so that a cell filled again with another reward does
            // not keep the mark.
            if (Sprite* mark = cell.Getbase_shoushengObject()) mark->Owner()->SetActive(hasFirst && i == 0);
        });
}

void WQ_Fight_PaTaLogic::ShowSweep() {
    const CRefreshConsumePair* price = SweepPrice();
    if (!price) return;
    // Having exactly the price is enough, and the sweep button's handler draws the line at the
    // same point. Change both together, or the look of the button and its effect will differ.
    const bool isEnough = Player().GetData(TYPE_Silver) >= price->m_nSDSliver;
    SetText(GetUI()->GetLabel_NeedSilverObject(), std::to_string(price->m_nSDSliver));
    UICommon::SetTextColor(GetUI()->GetLabel_NeedSilverObject(), isEnough);
    UICommon::ShowReady(GetUI()->GetButton_SaoDangObject(), isEnough, "button");
}

void WQ_Fight_PaTaLogic::Button_OKOnButtonClick(SceneObject*) {
    const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
    if (Player().IsDisgustingPlayer()) return;
    // No fight can be started from here while the player is already on a tower map.
    if (map && map->IsTongTianTaMap())
        return MessageTipsLogic::Tip(CString_clientTable::GetString(eEnumType_WQ_PaTa_4));
    if (!FloorOf(GetPaTaLayer()))
        return MessageTipsLogic::Tip(CString_clientTable::GetString(eEnumType_WQ_PaTa_5));
    // The window closes only if the request was accepted for sending; otherwise it stays open for
    // another try. The floor goes in the third argument, and the 0 before it stands where a map
    // monster's id would be.
    if (MainBattleData::GetInstance()->SendMainBattle(Player().GetMapID(), 0, GetPaTaLayer()))
        SetVisible(false);
}

void WQ_Fight_PaTaLogic::Button_SaoDangOnButtonClick(SceneObject*) {
    const CRefreshConsumePair* price = SweepPrice();
    const std::int32_t done = Player().GetCurMatchID(), least = Cfg_Data::Instance()->m_nPaTaSaoDang_Min;
    if (!price) return;
    // This check comes before the one for silver, so a player who has done too few floors learns
    // of that first. With a least of 10 and 9 done, the tip names 10.
    if (done < least) return MessageTipsLogic::Tip(UICommon::GetString(eEnumType_Saodang1, least));
    if (Player().GetData(TYPE_Silver) < price->m_nSDSliver) return LogicCommon::NotSilverTip();
    // The sweep is described by the last floor done, not the next one, and by that floor's
    // m_lstMatch_AllReward rather than the normal rewards that Refresh lists.
    const CPaTaPair* floor = FloorOf(done);
    const std::string rewards = floor ? ListOf(floor->m_lstMatch_AllReward) : "";
    MessageBoxLogic::ShowAlarm(
        price->m_nSDSliver > 0 ? UICommon::GetString(eEnumType_WQ_PaTa_2, price->m_nSDSliver, done, rewards)
                               : UICommon::GetString(eEnumType_WQ_PaTa_3, done, rewards),
        {this, &WQ_Fight_PaTaLogic::PaTaSaoDangCallBack}, eShowYesOrNoType::eTypeYesNo);
}

void WQ_Fight_PaTaLogic::PaTaSaoDangCallBack(bool bPress) {
    // Nothing is sent or changed on a no. The floors done and the silver were checked before the
    // question and are not looked at again here.
    if (bPress)
        AskServer(GetUI()->GetButton_SaoDangObject(),
                  Msg_C_S_REQ_PaTaSaoDang{.shType = Msg_C_S_REQ_PaTa::ePaTa_Match});
}

void WQ_Fight_PaTaLogic::Button_HelpOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_HelpBoxObject(), true);
    SetText(GetUI()->GetLabel_HelpInfoDescObject(),
            CString_clientTable::GetString(eEnumType_WQ_PaTa_MiaoShu));
}
void WQ_Fight_PaTaLogic::Button_CloseHelpBoxOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_HelpBoxObject(), false);
}

void WQ_Fight_PaTaLogic::Evt_SelecttRewardItem(SceneObject* item) {
    // The id was put into the cell when Refresh filled the list.
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(item->Get<PaTa_FightRewardItemCtrl>()->ItemID);
}
