/*
 * Shows what a tower run has found and lets the player leave, keep the finds or give them up. The
 * run's record, held with the player's features, drives the view: ChangeShowType picks buttons and
 * words from its state, its outcome and whether the pack holds anything, and RefreshRewardItemList
 * lists the pack. The buttons send requests and leave the record alone, so the view follows once
 * the record has changed and Refresh runs. ShowReward either opens the window or, if the player
 * has left by an exit item while it was open, quits the run at once.
 */
#include "Brisol/fights/WQ_Fight_BabelTower_ResultLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/PanelButton.h"
#include "Brisol/fights/WQ_Fight_MonsterInfoLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/shop/AdsStrategy.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/worldmap/WQ_GameMain_FightTower.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;
using Self = WQ_Fight_BabelTower_ResultLogic;
using Run = SBabelTowerProg;
using Retain = Msg_C_S_Req_Tovu_Retain_Reward_BabelTower;

namespace {

const Run& TheRun() {
    return GameMain::m_GameMainPlayer->Features().m_sBabelTowerLog.m_stBabelTowerProg;
}
const Cfg_Data& Rules() {
    return *Cfg_Data::Instance();
}
bool IsRetained() {
    return TheRun().m_ucRetainReward == Run::eAskRewardType_Retain;
}
/// The first time costs nothing.
bool IsRetainFree() {
    return GameMain::m_GameMainPlayer->GetCharVar(Rules().m_stRetainReward_Ads_FirstSkipAds_CharVarID) < 1;
}
// Null when the config names an item that the table lacks, so callers test it before use.
const CItemCommon* ExitItem() {
    return CItemDetail::GetTheItemDetail()->GetItemByID(Rules().m_ustBabelTower_Escape_Need_ItemId);
}

/// What was found, the best first.
std::vector<BabelPackItem> Found() {
    // The four keys are compared from left to right in ascending order: type, quality, item id,
    // then the piece's own id to settle ties. The first three are negated to put larger values
    // first, so quality 5 becomes -5 and comes before quality 3 as -3.
    std::vector<std::pair<std::array<std::int64_t, 4>, BabelPackItem>> found;
    for (const BabelPackItem& item : GameMain::m_GameMainPlayer->TowerBag()) {
        if (item.IsNull()) continue;
        const CItemCommon* kind = CItemDetail::GetTheItemDetail()->GetItemByID(item.ustItemID);
        if (!kind) {  // newer than this client, and still the player's
            // The first key of a known item is its type negated, so a 1 here puts unknown items
            // behind them.
            found.push_back({{1, 0, -item.ustItemID, item.nOnlyInt}, item});
            continue;
        }
        const CCharItem* piece = GameMain::m_GameMainPlayer->GetBag().GetItemByOnlyeID(item.nOnlyInt);
        // Equipment is ranked by its number of affixes and other things by their level. Equipment
        // that isn't found in the bag counts as -1, which places it after a piece with 0 affixes.
        const std::int64_t quality = !kind->IsEquip() ? kind->ustLevel : piece ? piece->CountAffixNum() : -1;
        found.push_back(
            {{-static_cast<std::int64_t>(kind->ucItemType), -quality, -item.ustItemID, item.nOnlyInt}, item});
    }
    // Compares the keys alone; the items themselves take no part in the order.
    std::sort(found.begin(), found.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
    std::vector<BabelPackItem> items;
    for (const auto& [keys, item] : found) items.push_back(item);
    return items;
}

}  // namespace

void WQ_GameMain_FightTower::TellResult(bool bUseItem) {
    // Without an instance of the window the news is dropped.
    if (auto* result = Self::GetInstance()) result->IsEscapeBabelByUseItemManual = bUseItem;
}

void WQ_Fight_BabelTower_ResultLogic::InitData() {
    const WQ_Fight_BabelTower_ResultUI& ui = *GetUI();
    BindClick(ui.GetButton_CloseObject(), &Self::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
    BindClick(ui.GetButton_CancelRewardObject(), &Self::Button_CancelRewardOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(ui.GetButton_ExitBabelObject(), &Self::Button_ExitBabelOnButtonClick);
    // These three buttons send the very same request, which carries no word of which was pressed;
    // ChangeShowType decides which of them the player can see.
    BindClick(ui.GetButton_ReceiveRewardObject(), &Self::Request_Quit_BabelTower);
    BindClick(ui.GetButton_QuitNoRewardObject(), &Self::Request_Quit_BabelTower);
    BindClick(ui.GetButton_GiveUpRewardObject(), &Self::Request_Quit_BabelTower);
    BindClick(ui.GetButton_RetainRewardObject(), &Self::Button_RetainRewardOnButtonClick);
    BindClick(ui.GetButton_FetchExitItem_BuyObject(), &Self::Button_FetchExitItem_BuyOnButtonClick);
    BindPanelButton(ui.GetButton_FetchExitItem_CancelObject(), ui.GetPanel_MessageBox_FetchExitItemObject(),
                    false);
    BindClick(ui.GetButton_RetainReward_AdsObject(), &Self::Request_Retain_Reward_Ads);
    ShowWidget(ui.GetButton_FetchExitItem_AdsObject(), false);  // nothing is behind it
}

void WQ_Fight_BabelTower_ResultLogic::SetVisible(bool bShow) {
    // Each showing starts with the flag cleared, so it counts only if TellResult sets it after the
    // window was opened. ShowReward relies on that.
    if (bShow) IsEscapeBabelByUseItemManual = false;
    Logic::SetVisible(bShow);
    if (!bShow || !GetUI() || !GameMain::m_GameMainPlayer) return;
    // Closes an offer to buy the exit item that was left open the last time.
    ShowWidget(GetUI()->GetPanel_MessageBox_FetchExitItemObject(), false);
    if (const Grid* list = GetUI()->GetGrid_Tower_RewardItemObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void WQ_Fight_BabelTower_ResultLogic::ShowReward() {
    // Opens the window unless it is already open and the player has used an exit item; in that
    // case there is nothing left to ask, and the run is quit below.
    if (!IsShow() || !IsEscapeBabelByUseItemManual) return SetVisible(true);
    // Nobody pressed a button here, hence the null, which Request_Quit_BabelTower allows for.
    Request_Quit_BabelTower(nullptr);
    SetVisible(false);
}

void WQ_Fight_BabelTower_ResultLogic::ShowRewardEx() {
    // The battle is left first, so that the result doesn't come up while it is still on.
    MainBattleData::GetInstance()->Leave(true);
    ShowReward();
}

void WQ_Fight_BabelTower_ResultLogic::Refresh() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    ChangeShowType();
    RefreshRewardItemList();
}

void WQ_Fight_BabelTower_ResultLogic::ChangeShowType() {
    const WQ_Fight_BabelTower_ResultUI& ui = *GetUI();
    // Later states count as ended as well as Result itself, while eTowerState_Max and above don't.
    const bool hasEnded =
        TheRun().m_ucState >= Run::eTowerState_Result && TheRun().m_ucState < Run::eTowerState_Max;
    const bool won = TheRun().m_bIsWin, found = !Found().empty();
    // The player has to choose only after a defeat with finds that aren't retained yet. Once they
    // are retained, or after a win, the button to receive them takes the place of the choice.
    const bool mustChoose = hasEnded && found && !won && !IsRetained();
    ShowWidget(ui.GetButton_ExitBabelObject(), !hasEnded);
    ShowWidget(ui.GetButton_CancelRewardObject(), !hasEnded);
    ShowWidget(ui.GetLabel_NothingObject(), !hasEnded && !found);  // the end has words of its own for it
    // After the end just one of three cases holds: nothing was found, the finds can be received,
    // or a choice is due. A defeat with 3 items not yet retained shows the buttons to give up, to
    // retain and to retain by ads, and neither of the other two.
    ShowWidget(ui.GetButton_QuitNoRewardObject(), hasEnded && !found);
    ShowWidget(ui.GetButton_ReceiveRewardObject(), hasEnded && found && !mustChoose);
    ShowWidget(ui.GetButton_GiveUpRewardObject(), mustChoose);
    ShowWidget(ui.GetButton_RetainRewardObject(), mustChoose);
    ShowWidget(ui.GetButton_RetainReward_AdsObject(), mustChoose);
    ShowWidget(ui.GetLabel_RetainReward_Ads_FirstFreeObject(), IsRetainFree());
    ShowWidget(ui.GetSprite_Result_SuccessObject(), hasEnded && won);
    ShowWidget(ui.GetSprite_Result_FailObject(), hasEnded && !won);
    SetText(ui.GetLabel_RetainReward_PriceObject(),
            IsRetainFree() ? UICommon::GetString(eEnumType_BiWuZhiLu_MianFei)
                           : std::to_string(Rules().m_uiBabelTower_RetainRewardPrice));
    // During the run the text gives the terms for leaving; afterwards it is one of four, by
    // whether anything was found and whether the run was won.
    SetText(ui.GetLabel_Result_DescObject(),
            !hasEnded ? WQ_GameMain_FightTower::ExitTerms()
                      : UICommon::GetString(found && won ? eEnumType_WQ_Fight_BabelTower_Result_Desc_Success
                                            : found      ? eEnumType_WQ_Fight_BabelTower_Result_Desc_Fial
                                            : won ? eEnumType_WQ_Fight_BabelTower_Result_Desc_Success_NoReward
                                                  : eEnumType_WQ_Fight_BabelTower_Result_Desc_Fial_NoReward));
}

void WQ_Fight_BabelTower_ResultLogic::RefreshRewardItemList() {
    const std::vector<BabelPackItem> found = Found();
    FillList<Entry_Tower_RewardItemCtrl>(
        GetUI()->GetGrid_Tower_RewardItemObject(), GetUI()->GetEntry_Tower_RewardItemObject(), found.size(),
        [this](Entry_Tower_RewardItemCtrl& row) { BindClick(&row, &Self::Evt_SelecttRewardItem); },
        [&found](Entry_Tower_RewardItemCtrl& row, std::size_t i) {
            // The cell keeps a copy of the item, which Evt_SelecttRewardItem reads when the row is
            // pressed.
            row.m_sBabelItem = found[i];
            SceneObject* cell = row.GetItemBaseIconObject();
            const CCharItem* piece = GameMain::m_GameMainPlayer->GetBag().GetItemByOnlyeID(found[i].nOnlyInt);
            const IconLook look{.nCount = found[i].ustItemCount, .eCount = IconLook::Count::Number};
            // What isn't in the bag has no record of its own to draw from, so its item id has to
            // do.
            if (!piece) return UICommon::SetItemBaseIcon(cell, found[i].ustItemID, look);
            // A copy, since the count is replaced by that of the pack and the piece in the bag
            // must keep its own.
            SCharItem shown = *piece;
            shown.itembaseinfo.ustItemCount = found[i].ustItemCount;
            UICommon::SetItemBaseIcon(cell, shown, look);
        });
}

void WQ_Fight_BabelTower_ResultLogic::Request_Quit_BabelTower(SceneObject* button) {
    // The button is null when ShowReward calls this without a press.
    AskServer(button ? button->Get<Button>() : nullptr, Msg_C_S_Req_Tovu_Quit_BabelTower{});
    Send(Msg_C_S_Req_Tovu_FightFront{GameMain::m_GameMainPlayer->GetMapID(), 1, true});
    // The monster window may not exist; if it does, it is told to forget the uid that it holds.
    if (auto* monsters = WQ_Fight_MonsterInfoLogic::GetInstance()) monsters->Forget(monsters->GetUid());
}

void WQ_Fight_BabelTower_ResultLogic::Button_CloseOnButtonClick(SceneObject*) {
    // The window can be closed this way only during the fighting. After the end the press does
    // nothing, and the player leaves through one of the buttons for the result.
    if (TheRun().m_ucState == Run::eTowerState_Fighting) SetVisible(false);
}

void WQ_Fight_BabelTower_ResultLogic::AskExit() {
    MessageBoxLogic::ShowAlarm(
        eEnumType_WQ_Fight_BabelTower_Ask_ExitUseItem,
        [](bool bYes) {
            if (bYes) WQ_GameMain_FightTower::ReqExitTowerUseItem();
        },
        eShowYesOrNoType::eTypeYesNo);
}

void WQ_Fight_BabelTower_ResultLogic::Button_ExitBabelOnButtonClick(SceneObject*) {
    // On a passed floor the request goes out at once, without a question and without a look at the
    // number of exit items.
    if (WQ_GameMain_FightTower::CalcBabelTowerIsPassedFloor())
        return WQ_GameMain_FightTower::ReqExitTowerUseItem();
    // With enough exit items the player is just asked whether to use one; otherwise the panel
    // below offers to buy it.
    if (WQ_GameMain_FightTower::IsBabelTowerEnoughExitItemCount()) return AskExit();
    const WQ_Fight_BabelTower_ResultUI& ui = *GetUI();
    ShowWidget(ui.GetPanel_MessageBox_FetchExitItemObject(), true);
    SetText(ui.GetLabel_Title_FetchExitItemObject(), UICommon::GetString(eEnumType_WarmAlarm));
    SetText(ui.GetLabel_MessageInfo_FetchExitItemObject(),
            UICommon::GetString(eEnumType_WQ_Fight_BabelTower_Ask_By_EixtItem,
                                ExitItem() ? ExitItem()->strItemName : ""));
    SetText(ui.GetLabel_FetchExitItem_PriceObject(),
            std::to_string(Rules().m_uiBabelTower_Escape_Item_SilverPrice));
}

void WQ_Fight_BabelTower_ResultLogic::Button_FetchExitItem_BuyOnButtonClick(SceneObject*) {
    const std::int64_t price = Rules().m_uiBabelTower_Escape_Item_SilverPrice;
    // The conditions are tested at the press, since an item may have come or silver gone while the
    // panel was open.
    if (!ExitItem()) return MessageTipsLogic::Tip(eEnumType_WQ_Fight_BabelTower_Err_CfgNotFound);
    if (WQ_GameMain_FightTower::IsBabelTowerEnoughExitItemCount())
        return MessageTipsLogic::Tip(eEnumType_WQ_Fight_BabelTower_BuyItem_Err_HasItem);
    // Silver equal to the price is enough.
    if (GameMain::m_GameMainPlayer->GetAllSliver() < price)
        return MessageTipsLogic::Tip(eEnumType_WQ_Fight_BabelTower_BuyItem_Err_SilverNotEnough);
    // The panel has asked already: its button names the price.
    AskServer(GetUI()->GetButton_ExitBabelObject(), Msg_C_S_Req_Tovu_Buy_ExitItem_BabelTower{});
    // Closes right after the request is sent, without waiting for the answer.
    ShowWidget(GetUI()->GetPanel_MessageBox_FetchExitItemObject(), false);
}

void WQ_Fight_BabelTower_ResultLogic::Button_RetainRewardOnButtonClick(SceneObject* button) {
    const std::int64_t price = Rules().m_uiBabelTower_RetainRewardPrice;
    // With the finds already retained there is nothing more to pay for, so the press quits the run
    // instead.
    if (IsRetained()) return Request_Quit_BabelTower(button);
    // Stricter than the test in ChangeShowType: only the Result state itself takes a choice, not
    // the states after it.
    if (TheRun().m_ucState != Run::eTowerState_Result)
        return MessageTipsLogic::Tip(eEnumType_WQ_Fight_BabelTower_Retain_Err_NotWaitSelect);
    // Comes before the look at the silver, so that a player who can't pay still gets the free one.
    // It needs no question, as nothing is spent.
    if (IsRetainFree()) return AskServer(button->Get<Button>(), Retain{Retain::eRetainType_CharVar});
    if (GameMain::m_GameMainPlayer->GetAllSliver() < price)
        return MessageTipsLogic::Tip(eEnumType_WQ_Fight_BabelTower_Retain_Err_SilverNotEnough);
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(eEnumType_WQ_Fight_BabelTower_Ask_RetainReward, price),
        [this](bool bYes) {
            if (bYes) AskServer(GetUI()->GetButton_RetainRewardObject(), Retain{Retain::eRetainType_Silver});
        },
        eShowYesOrNoType::eTypeYesNo);
}

void WQ_Fight_BabelTower_ResultLogic::Request_Retain_Reward_Ads(SceneObject* button) {
    // Finds already retained are refused with a tip here, whereas Button_RetainRewardOnButtonClick
    // quits the run in that case.
    if (TheRun().m_ucState != Run::eTowerState_Result || IsRetained())
        return MessageTipsLogic::Tip(eEnumType_WQ_Fight_BabelTower_Retain_Err_NotWaitSelect);
    // Until the server's time is known the press has no effect, not even for the free one.
    if (!CServerTime::Instance()->IsInitedTime()) return;
    // The free one is the same as that of the silver button, told by the same character variable,
    // and it skips the ad.
    if (IsRetainFree()) return AskServer(button->Get<Button>(), Retain{Retain::eRetainType_CharVar});
    // This only asks for the ad to be played; no request to retain is sent from here.
    AdsStrategy::Instance()->ReqAdsPlay(eFuncAdsType::FAT_AdsBabel_Retain);
}

void WQ_Fight_BabelTower_ResultLogic::Evt_SelecttRewardItem(SceneObject* row) {
    DebugCustom::Log("Evt_SelecttRewardItem");
    const BabelPackItem& item = row->Get<Entry_Tower_RewardItemCtrl>()->m_sBabelItem;
    // A find that isn't in the bag is shown by its item id, with 0 in place of its own id.
    const bool isInBag = GameMain::m_GameMainPlayer->GetBag().GetItemByOnlyeID(item.nOnlyInt) != nullptr;
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(item.ustItemID, isInBag ? item.nOnlyInt : 0);
}
