/*
 * Lets the player hand in manuals for a bounty and get WuShi points for them. The bounties live in
 * the player's task log, which the server sends whole; the window keeps only m_index, a position
 * in that log, and the picks in m_slots. Refresh draws from these, and WhyNot decides both whether
 * the button looks ready and what a click says. Every log that arrives goes through Keep, which
 * replaces the player's copy and asks for a redraw.
 */
#include "Brisol/roster/WQ_MijiOfferRewardLogic.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/TellRefusal.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/NpcHead.h"
#include "Brisol/roster/WindowParts.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

using Bounty = CMartialOfferRewardTask_wqPair;

/// Null for an index that no bounty has.
const OfferRewardTask* FindTask(std::int32_t index) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return nullptr;
    // The result points into the player's log. Keep overwrites that log, so look the task up again
    // after an answer instead of holding on to the pointer.
    const auto& tasks = player->Features().m_sMijiOfferRewardTaskLog.stOfferRewardTask;
    // With three tasks the indices 0 to 2 give a task, while -1 and 3 give null. The loops further
    // down count up from 0 and end at that null, so they need no size and do nothing without a
    // player.
    return index >= 0 && index < std::ssize(tasks) ? &tasks[static_cast<std::size_t>(index)] : nullptr;
}
// Null for no task, and null for a task whose id the bounty table doesn't have; callers that must
// tell the two apart check the task first.
const Bounty* RowOf(const OfferRewardTask* task) {
    return task ? CMartialOfferRewardTask_wqTable::Instance()->GetMartialOfferRewardTask_wqPair(
                      task->ustOfferID)
                : nullptr;
}
bool IsUsedUp(const OfferRewardTask& task, const Bounty& row) {
    // A maximum of 0 means no limit. With a maximum of 2, one exchange leaves the bounty open and
    // the second uses it up.
    return row.m_nMaxNum > 0 && task.ustExchangeCount >= row.m_nMaxNum;
}

}  // namespace

void WQ_MijiOfferRewardLogic::InitData() {
    using Self = WQ_MijiOfferRewardLogic;
    const WQ_MijiOfferRewardUI& ui = *GetUI();
    BindClick(ui.GetButton_CloseObject(), &Self::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
    BindClick(ui.GetButton_OfferObject(), &Self::Button_OfferOnButtonClick);
    ManualSlots::Widgets places =
        ManualSlots::WidgetsOf(ui, ui.GetEntry_MijiOfferRewardMaterialObject(),
                               UICommon::GetString(eEnumType_WQ_MijiOfferReward_NoMaterial));
    places.showsOne = true;
    m_slots.InitData(*this, places);
    // Three answers bring a new log: to a reset, to an exchange, and the log by itself.
    OnAnswer<&Self::OnReset>(this);
    OnAnswer<&Self::OnExchange>(this);
    OnAnswer<&Self::OnLog>(this);
}

// Takes a position in the log, not a bounty's id. One that has no bounty closes the window;
// otherwise the picks made for the former bounty are dropped before the new one shows.
void WQ_MijiOfferRewardLogic::ShowOfferReward(std::int32_t nOfferRewardIndex) {
    if (!RowOf(FindTask(nOfferRewardIndex))) return SetVisible(false);
    m_index = nOfferRewardIndex;
    m_slots.Clear();
    SetVisible(true);
}

void WQ_MijiOfferRewardLogic::SetVisible(bool bShow) {
    if (!bShow) m_slots.Clear();
    Logic::SetVisible(bShow);
}

void WQ_MijiOfferRewardLogic::Refresh() {
    const OfferRewardTask* task = FindTask(m_index);
    const Bounty* row = RowOf(task);
    if (!GetUI() || !task) return;
    // A task without a table row skips this part but is still drawn below: 0 points, and a button
    // that isn't ready since WhyNot finds a reason.
    if (row) {
        const WQ_MijiOfferRewardUI& ui = *GetUI();
        const bool usedUp = IsUsedUp(*task, *row);
        ShowWidget(ui.GetPanel_ResultPreviewObject(), !usedUp);
        ShowWidget(ui.GetPanel_OfferRewardMaterialObject(), !usedUp);
        ShowWidget(ui.GetPanel_OfferRewardMaxTipsObject(), usedUp);
        ShowNpc(row->m_nNpcId, row->m_strNpcText,
                {ui.GetSprite_NPCBgObject(), ui.GetLabel_NpcNameObject(), ui.GetLabel_NpcLevelObject(),
                 ui.GetLabel_ChatInfoObject()});
        // The needs go in first; WhyNot, asked below for the button, compares the picks with them.
        m_slots.Ask(row->m_lstNeedMiji);
        m_slots.Refresh();
    }
    SetText(GetUI()->GetLabel_RewardWuShiPointObject(), std::to_string(row ? row->m_nWuShiPoint : 0));
    UICommon::ShowReady(GetUI()->GetButton_OfferObject(), !WhyNot());
    ShowSheets();
}

void WQ_MijiOfferRewardLogic::ShowSheets() {
    std::vector<std::int32_t> bounties;
    // Tasks without a table row get no sheet, but the loop goes on past them. If task 1 of 0 to 2
    // has none, the sheets stand for 0 and 2, which is why the positions are collected instead of
    // using the place in the grid.
    for (std::int32_t i = 0; const OfferRewardTask* task = FindTask(i); ++i)
        if (RowOf(task)) bounties.push_back(i);
    FillList<Entry_SheetCtrl>(
        GetUI()->GetGrid_SheetsObject(), GetUI()->GetEntry_SheetObject(), bounties.size(),
        [this](Entry_SheetCtrl& cell) {
            OnClick(&cell, [this](SceneObject* clicked) {
                ShowOfferReward(clicked->Get<Entry_SheetCtrl>()->Index);
            });
        },
        [this, &bounties](Entry_SheetCtrl& cell, std::size_t i) {
            // Neither lookup can give null here, as the loop above took only positions that have
            // both a task and a row.
            const OfferRewardTask& task = *FindTask(bounties[i]);
            const Bounty& row = *RowOf(&task);
            // The position in the log, as ShowOfferReward expects it from the click handler; the
            // selection mark below compares it with m_index.
            cell.Index = bounties[i];
            UICommon::ClearItemIcon(cell.Owner(), true);
            UICommon::SetItemSelect(cell.Owner(), cell.Index == m_index);
            UICommon::SetIconEnable(cell.Owner(), !IsUsedUp(task, row));
            // An item cell serves for a person here: the head takes the place of the item's icon.
            // A cell without that child is left without a head.
            if (SceneObject* head = cell.Owner()->Child("base_icon")) {
                head->SetActive(true);
                ShowNpc(row.m_nNpcId, "", {.head = head->Get<Sprite>()});
            }
        });
}

// Looks at every bounty and not only the one on show, and stops at the first that has a row, has
// uses left and whose manuals the player holds.
bool WQ_MijiOfferRewardLogic::CanHandInMore() {
    for (std::int32_t i = 0; const OfferRewardTask* task = FindTask(i); ++i)
        if (const Bounty* row = RowOf(task);
            row && !IsUsedUp(*task, *row) && ManualSlots::HasAll(row->m_lstNeedMiji))
            return true;
    return false;
}

// Gives the first reason that applies, or nothing when the bounty can be handed in. The task and
// its row are checked before the limit, which needs both, and the picks come last. Err3 and Err9
// aren't given here; they are only in the list for the server's refusals.
std::optional<eString_client_EnumType> WQ_MijiOfferRewardLogic::WhyNot() const {
    const OfferRewardTask* task = FindTask(m_index);
    const Bounty* row = RowOf(task);
    if (!task) return eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err1;
    if (!row) return eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err2;
    if (IsUsedUp(*task, *row)) return eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err4;
    const auto reason = m_slots.WhyNot();
    if (!reason) return std::nullopt;
    using enum ManualSlots::Refusal;
    return *reason == Number    ? eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err5
           : *reason == NotHeld ? eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err6
           : *reason == Unfit   ? eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err7
                                : eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err8;
}

void WQ_MijiOfferRewardLogic::Button_OfferOnButtonClick(SceneObject*) {
    if (const auto reason = WhyNot()) return MessageTipsLogic::Tip(*reason);
    // FindTask can't give null at this point, because WhyNot would have returned a reason. The
    // server is told the bounty's id, not its position in the log.
    AskServer(GetUI()->GetButton_OfferObject(),
              Msg_C_S_Req_Tovu_Miji_OfferReward_Exchange{FindTask(m_index)->ustOfferID, m_slots.Picked()});
}

// Only sends the request; the window changes when OnReset gets the new log.
void WQ_MijiOfferRewardLogic::ReqReset(bool bTimeEnd) {
    Send(Msg_C_S_Req_Tovu_Miji_OfferReward_Reset{bTimeEnd});
}

// Answers.

void WQ_MijiOfferRewardLogic::Keep(const MijiOfferRewardTaskLog& log) {
    // The whole log is replaced, not merged. Without a player the log is dropped, yet the windows
    // are still asked to redraw.
    if (GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->Features().m_sMijiOfferRewardTaskLog = log;
    UIUpdate::NeedUpdateUI();
}

void WQ_MijiOfferRewardLogic::OnReset(const MsgHeader&,
                                      const Msg_S_C_Ack_Tovu_Miji_OfferReward_Reset& message) {
    // Begins with the general failure, unlike the list for conversions. It is handed over with the
    // result code, so keep the order.
    constexpr eString_client_EnumType kRefusals[] = {
        eEnumType_Fail, eEnumType_WQ_MijiOfferReward_Reset_Condition_Err1,
        eEnumType_WQ_MijiOfferReward_Reset_Condition_Err2, eEnumType_WQ_MijiOfferReward_Reset_Condition_Err3};
    if (message.ustResult == Msg_S_C_Ack_Tovu_Miji_OfferReward_Reset::e_Succeed) return Keep(message.stLog);
    TellRefusal(message.ustResult, kRefusals);
}

void WQ_MijiOfferRewardLogic::OnExchange(const MsgHeader&,
                                         const Msg_S_C_Ack_Tovu_Miji_OfferReward_Exchange& message) {
    constexpr eString_client_EnumType kRefusals[] = {eEnumType_Fail,
                                                     eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err1,
                                                     eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err2,
                                                     eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err3,
                                                     eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err4,
                                                     eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err5,
                                                     eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err6,
                                                     eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err7,
                                                     eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err8,
                                                     eEnumType_WQ_MijiOfferReward_Exchange_Condition_Err9};
    // A refusal leaves the log and the picks as they are, so the player can change a pick and try
    // again.
    if (message.ustResult != Msg_S_C_Ack_Tovu_Miji_OfferReward_Exchange::emRE_Success)
        return TellRefusal(message.ustResult, kRefusals);
    TellWuShiPoints(message.nRewardWuShiPoint);
    // Has to come before CanHandInMore, which reads the counts from the player's log. With the old
    // log, a bounty limited to one exchange would still have a count of 0 and look open.
    Keep(message.stLog);
    m_slots.Clear();
    if (!CanHandInMore()) SetVisible(false);
}

void WQ_MijiOfferRewardLogic::OnLog(const MsgHeader&, const Msg_S_C_Ack_Tovu_Miji_OfferReward_Log& message) {
    // This answer has no result to check: the log is taken as it comes, and the picks stay.
    Keep(message.stLog);
}
