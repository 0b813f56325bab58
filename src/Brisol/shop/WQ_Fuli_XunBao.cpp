#include "Brisol/config/Cfg_Data.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/ChestRow.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/WQ_FuliLogic.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/XunBaoTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/CappedSum.h"

using enum eString_client_EnumType;
using UI = WQ_FuliUI;

namespace {

constexpr eString_client_EnumType kText_ChestsFirst{1553};

constexpr ChestRow::Chest kChests[] = {
    {30, &UI::GetButton_XB_Box30Object},
    {60, &UI::GetButton_XB_Box60Object},
    {90, &UI::GetButton_XB_Box90Object},
};

STovu_XunBao& Map() {
    return GameMain::m_GameMainPlayer->Features().m_sTovuXunBao;
}
const CXunBao_Tu_wqPair* MapRow() {
    return CXunBao_Tu_wqTable::Instance()->GetXunBao_Tu_wqPair(Map().byCurXBID);
}
ChestRow Chests() {
    return {kChests, Map().byXBCount, Map().byClaimBaoXiang};
}
ChestRow::Content ContentOf(const ChestRow::Chest& chest) {
    const CXunBao_Tu_wqPair* map = MapRow();
    if (!map) return {};
    if (chest.need == 30) return {UICommon::GetString(eEnumType_WQ_XunBao_BaoXiang30), map->m_BaoXiang30};
    if (chest.need == 60) return {UICommon::GetString(eEnumType_WQ_XunBao_BaoXiang60), map->m_BaoXiang60};
    return {UICommon::GetString(eEnumType_WQ_XunBao_BaoXiang90), map->m_BaoXiang90};
}
/// None in a place that is still closed.
std::uint16_t FoundAt(std::size_t gridIdx) {
    const auto* found = CXunBao_Ku_wqTable::Instance()->GetXunBao_Ku_wqPair(Map().usrXBKu[gridIdx]);
    return found ? found->KuItemID : 0;
}
const CXunbao_DigCfg* NextPrice() {
    return Cfg_Data::Instance()->GetTovuXunBaoDigCfg(static_cast<std::uint16_t>(Map().ustTodayXBCount + 1));
}
std::string PriceText(const CXunbao_DigCfg& price) {
    if (price.ustYuanBao != 0)
        return std::to_string(price.ustYuanBao) + UICommon::GetString(eEnumType_Silver);
    return LogicCommon::FormatMoneyString(price.ustYinLiang, true) +
           UICommon::GetString(eEnumType_WQ_Yinding);
}
std::string MainItems(const CXunBao_Tu_wqPair& map) {
    std::string names;
    for (const std::uint16_t item : map.m_ulstZhuYaoItemID)
        if (const std::string name = LogicCommon::GetItemColorName(item); !name.empty())
            names += (names.empty() ? "" : "、") + name;
    return names;
}

}  // namespace

void WQ_FuliLogic::InitXunBao() {
    for (const auto& chest : kChests) BindClick((GetUI()->*chest.button)(), &WQ_FuliLogic::OnXunBaoBox);
    BindClick(GetUI()->GetButton_XB_ResetObject(), &WQ_FuliLogic::Button_XB_ResetOnButtonClick);
    BindClick(GetUI()->GetButton_ShowItemObject(), &WQ_FuliLogic::Button_ShowItemOnButtonClick);
    BindClick(GetUI()->GetButton_CloseShowItemObject(), &WQ_FuliLogic::Button_CloseShowItemOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    // One digs by touching a place.
    ShowWidget(GetUI()->GetButton_XB_WaiJueObject(), false);
    ShowWidget(GetUI()->GetLabel_XB_XiaohaoObject(), false);
}

bool WQ_FuliLogic::NeedRedPoint_XunBao() {
    const CXunbao_DigCfg* price = GameMain::m_GameMainPlayer ? NextPrice() : nullptr;
    return price && price->ustYuanBao == 0 && Map().byXBCount < Map().usrXBKu.size();
}

void WQ_FuliLogic::RefreshXunBao() {
    const WQ_FuliUI& ui = *GetUI();
    const std::int32_t digs = Map().byXBCount;
    SetText(ui.GetLabel_XB_CountObject(), std::to_string(digs));
    if (Slider* bar = ui.GetXB_ProgressObject())
        bar->SetValue(static_cast<float>(digs) / static_cast<float>(Map().usrXBKu.size()));
    Chests().Show(ui);
    const CXunBao_Tu_wqPair* map = MapRow();
    SetText(ui.GetLabel_XB_ZhuTiObject(), map ? MainItems(*map) : "");
    RefreshXunBaoTime();
    FillList<XB_ItemGridCtrl>(
        ui.GetXB_GridObject(), ui.GetXB_ItemGridObject(), map ? Map().usrXBKu.size() : 0,
        [this](XB_ItemGridCtrl& cell) { BindClick(cell.GetItemObject(), &WQ_FuliLogic::OnGrid); },
        [this](XB_ItemGridCtrl& cell, std::size_t i) {
            const std::uint16_t found = FoundAt(i);
            cell.GridIdx = i;
            ShowWidget(cell.Getsprite_closeObject(), Map().usrXBKu[i] == 0);
            ShowWidget(cell.Getsprite_selObject(), m_selGrid == i && Map().usrXBKu[i] == 0);
            if (!cell.GetItemObject()) return;
            if (found != 0)
                UICommon::SetItemBaseIcon(cell.GetItemObject()->Owner(), found);
            else
                UICommon::ClearItemIcon(cell.GetItemObject()->Owner());
        });
}

void WQ_FuliLogic::RefreshXunBaoTime() {
    constexpr std::int64_t kDay = 86400;
    if (!GameMain::m_GameMainPlayer || Map().lnStartTime < 1) return;
    SetText(GetUI()->GetLabel_XB_ResetTimeObject(),
            TimeSpanText(std::max<std::int64_t>(
                CappedSum(Map().lnStartTime, kDay - CServerTime::Instance()->GetNowTime()), 0)));
}

void WQ_FuliLogic::OnGrid(SceneObject* cell) {
    const std::size_t gridIdx = cell->GetAbove<XB_ItemGridCtrl>()->GridIdx;
    if (Map().usrXBKu[gridIdx] != 0) return WQ_GeneralItemTipsBoxLogic::ShowItemInfo(FoundAt(gridIdx));
    if (!BagHasRoom()) return;
    m_selGrid = gridIdx;
    RefreshXunBao();
    AskDig(gridIdx);
}

void WQ_FuliLogic::AskDig(std::size_t gridIdx) {
    const CXunbao_DigCfg* price = NextPrice();
    if (!price) return MessageTipsLogic::Tip(eEnumType_Fail);
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(eEnumType_WQ_XunBao_WaJue, PriceText(*price)),
        [this, gridIdx, asked = *price](bool yes) {
            if (yes && GameMain::m_GameMainPlayer) Dig(gridIdx, asked);
        },
        eShowYesOrNoType::eTypeYesNo);
}

void WQ_FuliLogic::Dig(std::size_t gridIdx, const CXunbao_DigCfg& price) {
    if (Map().usrXBKu[gridIdx] != 0) return;  // of the last map, or dug meanwhile
    const CXunbao_DigCfg* now = NextPrice();
    if (!now || PriceText(*now) != PriceText(price)) return AskDig(gridIdx);
    if (AllSilver() < price.ustYuanBao) return LogicCommon::NotSilverTip();
    if (GameMain::m_GameMainPlayer->GetAllMoney() < price.ustYinLiang)
        return MessageTipsLogic::Tip(eEnumType_NotMoney);
    Button* place = nullptr;
    for (const auto* cell : GetUI()->GetXB_GridObject()->Owner()->AllBelow<XB_ItemGridCtrl>())
        if (cell->GridIdx == gridIdx) place = cell->GetItemObject();
    AskServer(place, Msg_C_S_Req_Tovu_XunBao_Push{static_cast<std::uint8_t>(gridIdx)});
}

void WQ_FuliLogic::OnXunBaoBox(SceneObject* pressed) {
    Chests().Press(*GetUI(), pressed, &ContentOf, [](Component* button, const ChestRow::Chest& chest) {
        AskServer(button, Msg_C_S_Req_Tovu_XunBao_BaoXiang_Get{static_cast<std::uint8_t>(chest.need)});
    });
}

void WQ_FuliLogic::Button_XB_ResetOnButtonClick(SceneObject*) {
    // Another map would take the chests away that are due on this one.
    if (Chests().HasDue()) return MessageTipsLogic::Tip(kText_ChestsFirst);
    const std::int64_t price = Cfg_Data::Instance()->m_ustTovu_XunBao_ResetYuanBao;
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(eEnumType_WQ_XunBao_RefreshNeedYuanBao, price),
        [this, price](bool yes) {
            if (!yes) return;
            if (AllSilver() < price) return LogicCommon::NotSilverTip();
            AskServer(GetUI()->GetButton_XB_ResetObject(), Msg_C_S_Req_Tovu_XunBao_Refresh{});
        },
        eShowYesOrNoType::eTypeYesNo);
}

void WQ_FuliLogic::Button_ShowItemOnButtonClick(SceneObject*) {
    std::vector<std::pair<std::uint16_t, std::int64_t>> items;
    for (const auto& [item, count] : CXunBao_Ku_wqTable::Instance()->GetShowItem())
        if (CItemDetail::GetTheItemDetail()->GetItemByID(item)) items.emplace_back(item, count);
    ShowWidget(GetUI()->GetPanel_ShowItemObject(), true);
    FillList<Entry_ItemBaseIconCtrl>(
        GetUI()->GetGrid_EntryShowItemObject(), GetUI()->GetEntry_ItemBaseIconObject(), items.size(),
        [this](Entry_ItemBaseIconCtrl& cell) { BindClick(&cell, &WQ_FuliLogic::OnShownItem); },
        [&items](Entry_ItemBaseIconCtrl& cell, std::size_t i) {
            cell.ItemID = items[i].first;
            ShowReward(&cell, cell.ItemID, items[i].second, true);
            if (Sprite* frame = cell.GetSprite_bgObject())
                frame->SetSpriteName(
                    "Icon_" +
                    std::to_string(CItemDetail::GetTheItemDetail()->GetItemByID(cell.ItemID)->ustLevel));
        });
}
void WQ_FuliLogic::Button_CloseShowItemOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_ShowItemObject(), false);
}
void WQ_FuliLogic::OnShownItem(SceneObject* cell) {
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(cell->Get<Entry_ItemBaseIconCtrl>()->ItemID);
}

void WQ_FuliLogic::AckXunBao_Push(const MsgHeader&, const Msg_S_C_Ack_Tovu_XunBao_Push& message) {
    if (!GameMain::m_GameMainPlayer) return;
    if (message.byGridIdx >= Map().usrXBKu.size()) return MessageTipsLogic::Tip(eEnumType_Fail);
    Map().byXBCount = message.byXBCount;
    Map().ustTodayXBCount = message.usTodayXBCount;
    Map().usrXBKu[message.byGridIdx] = message.ustKuID;
    Map().usrXBTuStatus[message.byGridIdx] = 1;
    UIUpdate::NeedUpdateUI();
}

void WQ_FuliLogic::AckXunBao_Info(const MsgHeader&, const Msg_S_C_Tell_Tovu_XunBao_Info& message) {
    if (!GameMain::m_GameMainPlayer) return;
    Map() = message.sXunBao;
    UIUpdate::NeedUpdateUI();
}

void WQ_FuliLogic::AckXunBao_BaoXiangGet(const MsgHeader&,
                                         const Msg_S_C_Tell_Tovu_XunBao_BaoXiang_Get& message) {
    if (message.byResult != 0) return MessageTipsLogic::Tip(eEnumType_Fail);
    if (GameMain::m_GameMainPlayer) Map().byClaimBaoXiang = message.byBaoXiangIdx;
    UIUpdate::NeedUpdateUI();
}
