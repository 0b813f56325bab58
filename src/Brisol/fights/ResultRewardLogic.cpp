/*
 * Fills the window that ends a battle and leads the player out of it. ReftResult picks one of four
 * panels (ranked battle, win, sparring win, loss), and the matching Ref method fills it from
 * MainBattleData, which must still hold the result by then. The buttons leave through HideResult,
 * and some go on to another window. The sparring prize takes a detour: its button asks the server,
 * and OnLottery leaves the battle when the answer comes. The only state changed here is
 * m_hasAskedForPrize, which RefQieCuo clears for each bout.
 */
#include "Brisol/fights/ResultRewardLogic.h"

#include "Brisol/fights/DefeatAdvice.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/WQ_Fight_BabelTowerLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;
using Tab = WQ_GameMainLogic::EShowType;

namespace {

const MainBattleData& Battle() {
    return *MainBattleData::GetInstance();
}
bool IsUnlocked(eSystemLimit_wq_OpenType feature) {
    return LogicCommon::CheckSystemUnlocked(static_cast<std::int32_t>(feature));
}
/// The battle has led back to them, but the player goes elsewhere.
void CloseContests() {
    for (const eAllUIs window : {eUI_WQ_Fight_PaTa, eUI_WQ_YaBiao})
        GameLogicManager::GetInstance()->SetUIVisable(window, false);
}

}  // namespace

void ResultRewardLogic::RegisterMessages() {
    OnAnswer<&ResultRewardLogic::OnLottery>();
}

void ResultRewardLogic::InitData() {
    const ResultRewardUI& ui = *GetUI();
    BindClick(ui.GetButton_ResultRewardSuccObject(),
              &ResultRewardLogic::Button_ResultRewardSuccOnButtonClick);
    BindClick(ui.GetButton_ResultRewardFailObject(),
              &ResultRewardLogic::Button_ResultRewardFailOnButtonClick);
    // The ranked panel has one way out for both results, so it shares the handler of the lost
    // battle, which gives no tip about a full bag.
    BindClick(ui.GetButton_ResultRewardBwObject(), &ResultRewardLogic::Button_ResultRewardFailOnButtonClick);
    BindClick(ui.GetButton_ResultRewardLotteryObject(),
              &ResultRewardLogic::Button_ResultRewardLotteryOnButtonClick);
    BindClick(ui.GetButton_TeamObject(), &ResultRewardLogic::Button_TeamOnButtonClick);
    BindClick(ui.GetButton_ProfileObject(), &ResultRewardLogic::Button_ProfileOnButtonClick);
    BindClick(ui.GetButton_TongTianTaObject(), &ResultRewardLogic::Button_TongTianTaOnButtonClick);
    BindClick(ui.GetButton_LianDanObject(), &ResultRewardLogic::Button_LianDanOnButtonClick);
}

// The four conditions exclude each other, so exactly one panel is on. Ranked comes first, then a
// loss, and only a win looks at the sparring id: with id 12 a win shows the sparring panel, but a
// loss shows the squad's health like any other. The chain of ifs below must keep the same order,
// or a panel would be shown unfilled.
void ResultRewardLogic::ReftResult(bool bWin) {
    SetVisible(true);
    LogicCommon::PlayFrontBgSound(
        false, bWin ? eSound_Type::eRC_Sound_BattleWin : eSound_Type::eRC_Sound_BattleLose);
    const std::int32_t sparring = Battle().NpcQieCuoId();
    const bool ranked = Battle().IsBiWuDaHui();
    ShowWidget(GetUI()->GetPanel_BiWuDaHuiObject(), ranked);
    ShowWidget(GetUI()->GetPanel_ShengliObject(), !ranked && bWin && sparring < 1);
    ShowWidget(GetUI()->GetPanel_QieCuoObject(), !ranked && bWin && sparring > 0);
    ShowWidget(GetUI()->GetPanel_ShibaiObject(), !ranked && !bWin);
    if (ranked)
        RefBiWuDaHui(bWin);
    else if (!bWin)
        RefHeroHealth();
    else if (sparring > 0)
        RefQieCuo(sparring);
    else
        RefReward();
}

// The window isn't hidden here directly: leaving goes through the battle's Leave. The buttons that
// end or change the scene pass true, the two ways out of the sparring prize pass false.
void ResultRewardLogic::HideResult(bool bRemovePt) {
    MainBattleData::GetInstance()->Leave(bRemovePt);
}

// Returns sorted copies and leaves the battle's own list alone. Pieces with a count of 0 or an id
// without a table entry are dropped, and both the sort below and TellRewards dereference the entry
// on the strength of that.
std::vector<SCharItem> ResultRewardLogic::FilterShowItems(const std::vector<SCharItem>& items) {
    const auto kind = [](const SCharItem& item) {
        return CItemDetail::GetTheItemDetail()->GetItemByID(item.itembaseinfo.ustItemID);
    };
    std::vector<SCharItem> shown;
    for (const SCharItem& item : items)
        if (item.itembaseinfo.ustItemCount > 0 && kind(item)) shown.push_back(item);
    // Equipment is ranked by its number of affixes and everything else by its level, on one common
    // scale: a level 5 item comes before equipment with 3 affixes. Type, id and nOnlyInt then
    // break ties, also from high to low, so that pieces that differ in any of them have a fixed
    // order.
    const auto rank = [kind](const SCharItem& item) {
        const CItemCommon& known = *kind(item);
        return std::tuple(known.IsEquip() ? item.CountAffixNum() : std::int32_t{known.ustLevel},
                          known.ucItemType, known.ustItemID, item.itembaseinfo.nOnlyInt);
    };
    std::sort(shown.begin(), shown.end(),
              [rank](const SCharItem& a, const SCharItem& b) { return rank(a) > rank(b); });
    return shown;
}

void ResultRewardLogic::ShowItems(Grid* grid, Button* model) {
    const std::vector<SCharItem> items = FilterShowItems(Battle().RewardItems());
    // The last callback borrows the local list, so the cells must be filled before this method
    // returns.
    FillList<RewardItemCtrl>(
        grid, model, items.size(),
        [this](RewardItemCtrl& cell) { BindClick(&cell, &ResultRewardLogic::RewardItemOnButtonClick); },
        [&items](RewardItemCtrl& cell, std::size_t i) { cell.InitData(items[i]); });
}

void ResultRewardLogic::RefReward() {
    const ResultRewardUI& ui = *GetUI();
    SetText(ui.GetLabel_MessageInfoObject(), CString_clientTable::GetString(eEnumType_Reward));
    SetText(ui.GetLabel_ExpCountObject(), std::to_string(Battle().RewardExp()));
    SetText(ui.GetLabel_MoneyCountObject(), std::to_string(Battle().RewardMoney()));
    SetText(ui.GetLabel_PotentialCountObject(), std::to_string(Battle().RewardPotential()));
    ShowItems(ui.GetGrid_RewardItemObject(), ui.GetRewardItemObject());
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // An empty list has two explanations, and at most one label gives it: a bag with no free
    // place, or simply no items. Without a player the bag counts as not full. If anything is
    // listed, both labels are off.
    const bool hasNone = FilterShowItems(Battle().RewardItems()).empty();
    const bool isFull = player && player->GetNullItemCount() < 1;
    ShowWidget(ui.GetLabel_PackageFullObject(), hasNone && isFull);
    ShowWidget(ui.GetLabel_NoItemsObject(), hasNone && !isFull);
}

void ResultRewardLogic::RefHeroHealth() {
    SetText(GetUI()->GetLabel_FaildInfoObject(), DefeatAdvice());
    const std::vector<CHero*> squad = GameHeroMgr::GetInstance()->GetBattleHeroes();
    FillList<HeroHealthCtrl>(
        GetUI()->GetGrid_HeroHealthObject(), GetUI()->GetHeroHealthObject(), squad.size(),
        [](HeroHealthCtrl&) {},
        [&squad](HeroHealthCtrl& cell, std::size_t i) { cell.UpdateInfo(squad[i]->OnlyID()); });
}

void ResultRewardLogic::RefQieCuo(std::int32_t nNpcQieCuoId) {
    const ResultRewardUI& ui = *GetUI();
    const CNpcQieCuoPair* fight = CNpcQieCuoTable::Instance()->Find(nNpcQieCuoId);
    const CNpcPair* npc = fight ? CNpcTable::Instance()->GetNpcPair(fight->m_nNpcID) : nullptr;
    // Cleared before the early return, so that the first click of a new bout asks the server even
    // when the last bout had left the flag set.
    m_hasAskedForPrize = false;
    // npc is null when either table lacks its row, so past this line fight is known to be there
    // too.
    if (!npc) return;
    SetText(ui.GetLabel_NpcNameObject(), npc->m_strNpcName);
    SetText(ui.GetLabel_NpcLevelObject(), std::to_string(npc->m_nLevel));
    if (Sprite* picture = ui.GetSprite_NPCBgObject()) picture->SetSpriteName(npc->m_strImgPath);
    SetText(ui.GetLabel_ChatInfoObject(), fight->m_strChatTest);
    const std::vector<std::uint16_t>& prizes = fight->m_lstShowItemIDs;
    FillList<Entry_LotteryItemCtrl>(
        ui.GetGrid_LotteryItemObject(), ui.GetEntry_LotteryItemObject(), prizes.size(),
        [this](Entry_LotteryItemCtrl& cell) {
            BindClick(&cell, &ResultRewardLogic::Evt_SelectLotteryItemClick);
        },
        [&prizes](Entry_LotteryItemCtrl& cell, std::size_t i) { cell.UpdateInfo(prizes[i]); });
}

void ResultRewardLogic::RefBiWuDaHui(bool bWin) {
    const ResultRewardUI& ui = *GetUI();
    ShowWidget(ui.GetSprite_ShengLiBwObject(), bWin);
    ShowWidget(ui.GetSprite_ShiBaiBwObject(), !bWin);
    // A ranked battle's exp and money amounts appear under labels of their own, which is why
    // TellRewards keeps silent about them as exp and money.
    SetText(ui.GetLabel_BiWuJiFenContObject(), std::to_string(Battle().RewardExp()));
    SetText(ui.GetLabel_TongXingZhengCountObject(), std::to_string(Battle().RewardMoney()));
    ShowItems(ui.GetGrid_RewardItemBwObject(), ui.GetRewardItemBwObject());
}

// Tells as tips what RefReward shows in the panel: amounts first, then items in the panel's order,
// and last the note about the bag. Amounts of 0 are passed over.
void ResultRewardLogic::TellRewards() const {
    const MainBattleData& battle = Battle();
    const auto tell = [&battle](eString_client_EnumType text, std::int32_t amount) {
        if (amount > 0 && !battle.IsBiWuDaHui())  // which brings points
            MessageTipsLogic::Tip(UICommon::GetString(text, amount));
    };
    tell(eEnumType_WQ_ResultReward_AddExp, battle.RewardExp());
    tell(eEnumType_WQ_ResultReward_AddMoney, battle.RewardMoney());
    tell(eEnumType_WQ_ResultReward_AddPotential, battle.RewardPotential());
    const CItemDetail& known = *CItemDetail::GetTheItemDetail();
    for (const SCharItem& item : FilterShowItems(battle.RewardItems())) {
        const std::int32_t id = item.itembaseinfo.ustItemID;
        if (id == kSilverItem) continue;  // yuanbao is told once
        const CItemCommon& kind = *known.GetItemByID(id);
        // The colour of equipment depends on its affixes; other kinds have none to count and pass
        // -1.
        MessageTipsLogic::Tip(
            UICommon::GetString(eEnumType_WQ_ResultReward_Item,
                                known.GetQualityColor(id, kind.IsEquip() ? item.CountAffixNum() : -1),
                                kind.strItemName, item.itembaseinfo.ustItemCount));
    }
    TellFullBag();
}

void ResultRewardLogic::TellFullBag() {
    if (Battle().NeedBagFullTips()) MessageTipsLogic::Tip(eEnumType_WQ_Battle_BagFullTipsToMail);
}

// Leaves the battle before it looks for the main window, so the battle is over even when this
// returns false. False means that there is no main window or that the tab wasn't opened.
bool ResultRewardLogic::GoToTab(int tab) {
    HideResult(true);
    CloseContests();
    WQ_GameMainLogic* main = WQ_GameMainLogic::GetInstance();
    return main && main->ClickTab(static_cast<Tab>(tab));
}

void ResultRewardLogic::Button_ResultRewardSuccOnButtonClick(SceneObject*) {
    // Asked before HideResult, because the answer comes from the battle that is about to be left.
    TellFullBag();
    HideResult(true);
}
void ResultRewardLogic::Button_ResultRewardFailOnButtonClick(SceneObject*) {
    HideResult(true);
}
void ResultRewardLogic::Button_TeamOnButtonClick(SceneObject*) {
    GoToTab(static_cast<int>(Tab::eType_Team));
}
void ResultRewardLogic::Button_ProfileOnButtonClick(SceneObject*) {
    GoToTab(static_cast<int>(Tab::eType_Profile));
}

void ResultRewardLogic::Button_TongTianTaOnButtonClick(SceneObject*) {
    using enum eSystemLimit_wq_OpenType;
    HideResult(true);
    WQ_Fight_BabelTowerLogic* tower = WQ_Fight_BabelTowerLogic::GetInstance();
    // The battle has been left by now whatever this decides. Both features must be unlocked;
    // otherwise the contest windows stay open and the player remains where the battle led back to.
    if (!IsUnlocked(eOpenType_BabelTower_Level) || !IsUnlocked(eOpenType_BabelTower_Task) || !tower) return;
    CloseContests();
    tower->SetVisible(true);
}

void ResultRewardLogic::Button_LianDanOnButtonClick(SceneObject*) {
    // The tab must open first, since the alchemy window is shown only on top of a successful
    // switch. If the feature is locked, the player still ends up on the home tab.
    if (GoToTab(static_cast<int>(Tab::eType_Home)) && IsUnlocked(eSystemLimit_wq_OpenType::eOpenType_Alchemy))
        GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_Home_Alchemy, true);
}

// The exchange sets the flag and returns its old value: the first click gets false and sends the
// request, a second one gets true and leaves without the prize.
void ResultRewardLogic::Button_ResultRewardLotteryOnButtonClick(SceneObject*) {
    // The button was off for as long as an answer takes: none will come any more.
    if (std::exchange(m_hasAskedForPrize, true)) return HideResult(false);
    AskServer(GetUI()->GetButton_ResultRewardLotteryObject(),
              Msg_C_S_Req_Tovu_LotteryQieCuoItem{Battle().NpcQieCuoId()});
}

void ResultRewardLogic::OnLottery(const MsgHeader&, const Msg_S_C_Ack_Tovu_LotteryQieCuoItem& message) {
    constexpr std::int32_t kRefusals = 7;
    const std::int32_t result = message.ustResult;
    // Also after a refusal: there is no other way out, and nothing to do here about its reasons.
    if (ResultRewardLogic* window = GetInstance(); window && window->IsShow()) window->HideResult(false);
    // Success gives no tip, only a refresh of the windows; whatever follows handles refusals.
    if (result == Msg_S_C_Ack_Tovu_LotteryQieCuoItem::e_Lottery_Succeed) return UIUpdate::NeedUpdateUI();
    // Refusals 1 to 7 map onto seven texts that must stay consecutive in the enum: 1 gives Err1
    // itself, 3 the second after it. From 8 on the general failure text is used.
    const std::int32_t first = static_cast<std::int32_t>(eEnumType_WQ_ResultReward_Condition_Err1);
    MessageTipsLogic::Tip(CString_clientTable::GetString(
        result <= kRefusals ? static_cast<eString_client_EnumType>(first + result - 1) : eEnumType_Fail));
}

void ResultRewardLogic::RewardItemOnButtonClick(SceneObject* item) {
    const RewardItemCtrl& cell = *item->Get<RewardItemCtrl>();
    // Searches the battle's full list, because the cell keeps only the two ids and the tip needs
    // the whole piece. Both must match; if none does, nothing opens.
    for (const SCharItem& piece : Battle().RewardItems())
        if (piece.itembaseinfo.nOnlyInt == cell.OnlyID && piece.itembaseinfo.ustItemID == cell.ItemID)
            return WQ_GeneralItemTipsBoxLogic::ShowItemInfo(piece);
}

void ResultRewardLogic::Evt_SelectLotteryItemClick(SceneObject* item) {
    DebugCustom::Log("Evt_SelectLotteryItemClick");
    // Prizes on offer are known only by table id, not as pieces with affixes of their own, so the
    // tip is opened by id.
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(item->Get<Entry_LotteryItemCtrl>()->ItemID);
}
