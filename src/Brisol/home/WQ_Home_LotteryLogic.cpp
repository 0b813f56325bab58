/*
 * Runs the lottery window, where prizes are drawn from a plate of cells for tickets or silver. A
 * draw moves through m_stage: Idle, then Asked until the server answers; a first single draw goes
 * on through Turning and Landed to Result, while other draws go straight to Result. UpdateUI
 * drives the timed steps, and closing the result leads back to Idle. The plate is read from the
 * player's lottery log, which each successful answer replaces. m_prizes holds the last draw and
 * m_revealed how many of its prizes the player has been shown; the rest are told when the window
 * is opened or closed.
 */
#include "Brisol/home/WQ_Home_LotteryLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/home/CLotteryItem_wqTable.h"
#include "Brisol/items/GeneralGetItemTipsBoxLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CStorage.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/AgainButton.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/CappedSum.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/ui/Panel.h"

using enum eString_client_EnumType;

namespace {

// Without a player this gives a static empty log, so callers get a valid reference and need no
// test for null.
const Lottery_Log& GetLog() {
    static const Lottery_Log kNone;
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->Features().m_sLotteryLog : kNone;
}
/// The prize on a cell, or null.
const CLotteryItem_wqPair* PrizeAt(std::size_t cell) {
    // Cells count from 0 here, while the icon widgets count from 1. A prize whose item is unknown
    // is treated as an empty cell, so callers can use its item ID without another check.
    const CLotteryItem_wqPair* prize = CLotteryItem_wqTable::Instance()->Find(GetLog().ustLotteryID[cell]);
    return prize && CItemDetail::GetTheItemDetail()->GetItemByID(prize->m_nItemID) ? prize : nullptr;
}
/// Whether the player has the manual, or has learned from it.
bool IsOwned(std::uint16_t scrollID) {
    // Needs a player. If the scroll is unknown or leads to no manual, only the bag and the storage
    // are searched.
    const auto* scroll = CItemDetail::GetTheItemDetail()->GetItemByID<CItemReel>(scrollID);
    const CMartialCheatsPair* manual =
        scroll ? WQ_SkillTool::GetMijiCfgBySkill(scroll->ustAddSkillID) : nullptr;
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    return (manual && WQ_SkillTool::Miji_IsActivated(manual->m_nMijiId)) ||
           player.GetBag().IsHaveItemById(scrollID) || player.GetStorage().Page().GetItemByItemID(scrollID);
}

}  // namespace

WQ_Home_LotteryLogic::WQ_Home_LotteryLogic() : m_reset(&OfferReset::Ask<Msg_C_S_Req_Tovu_Lottery_Reset>) {}

// The one list of ways to draw: button, price label, ticket label, number of draws, and whether it
// is a repeat. Binding, price display and click handling all go through it, so a change here
// reaches all three. The last two rows are the repeat buttons.
std::array<WQ_Home_LotteryLogic::DrawButton, 4> WQ_Home_LotteryLogic::DrawButtons() const {
    const WQ_Home_LotteryUI& ui = *GetUI();
    return {{{ui.GetButton_LotteryOnceObject(), ui.GetLabel_LotteryOncePriceObject(),
              ui.GetLabel_LotteryOnceTicketObject(), kOnce, false},
             {ui.GetButton_LotteryMultiObject(), ui.GetLabel_LotteryMultiPriceObject(),
              ui.GetLabel_LotteryMultiTicketObject(), kMulti, false},
             {ui.GetButton_RepeatOnceObject(), ui.GetLabel_RepeatOncePriceObject(),
              ui.GetLabel_RepeatOnceTicketObject(), kOnce, true},
             {ui.GetButton_RepeatMultiObject(), ui.GetLabel_RepeatMultiPriceObject(),
              ui.GetLabel_RepeatMultiTicketObject(), kMulti, true}}};
}

void WQ_Home_LotteryLogic::InitData() {
    using Self = WQ_Home_LotteryLogic;
    const WQ_Home_LotteryUI& ui = *GetUI();
    // All four buttons share one handler, which finds its row again by the button's owner.
    for (const DrawButton& draw : DrawButtons()) BindClick(draw.button, &Self::Button_LotteryOnButtonClick);
    for (int cell = 1; cell <= LotteryHalo::kCells; ++cell)
        BindClick(ui.GetIcon_LotteryItemObject(cell), &Self::Icon_LotteryItemOnButtonClick);
    BindClick(ui.GetButton_ResultOnceObject(), &Self::Button_ResultOnButtonClick);
    BindClick(ui.GetButton_ResultMultiObject(), &Self::Button_ResultOnButtonClick);
    BindClick(ui.GetLotteryItemBaseIconObject(), &Self::LotteryItemBaseIconOnButtonClick);
    BindClick(ui.GetButton_ResetLotteryItemsObject(), &Self::Button_ResetLotteryItemsOnButtonClick);
    BindClick(ui.GetButton_HelpInfoObject(), &Self::Button_HelpInfoOnButtonClick);
    BindClick(ui.GetButton_ItemPreviewObject(), &Self::Button_ItemPreviewOnButtonClick);
    BindClick(ui.GetButton_RechargeObject(), &Self::Button_RechargeOnButtonClick);
    BindClick(ui.GetButton_CloseTipsObject(), &Self::Button_CloseTipsOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(ui.GetButton_CloseItemPreviewObject(), &Self::Button_CloseItemPreviewOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(ui.GetButton_CloseObject(), &Self::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
    OnAnswer<&Self::OnLottery>(this);
    OnAnswer<&Self::OnReset>(this);
    OnAnswer<&Self::OnLog>(this);
}

// Drops the former character's prizes without telling them, so that they are not announced to the
// next one.
void WQ_Home_LotteryLogic::OnCharacterChanged() {
    m_reset.Clear();
    m_halo = {};
    m_prizes.clear();
    m_stage = Stage::Idle;
}

// Opening and closing clean up alike, so the window starts at Idle with no panel open. Prizes not
// yet revealed are told first, or a player who closes the window during a reveal would not hear of
// them. Before the UI exists there is nothing to clean up.
void WQ_Home_LotteryLogic::SetVisible(bool bShow) {
    if (!GetUI()) return Logic::SetVisible(bShow);
    TellUnseen();
    m_reset.Clear();
    m_halo.Stop();
    Enter(Stage::Idle);
    HideResults();
    for (SceneObject* panel : {GetUI()->GetPanel_LotteryItemPreviewObject(), GetUI()->GetPanel_TipsObject()})
        ShowWidget(panel, false);
    Logic::SetVisible(bShow);
}

// Restarts the stage's clock along with the stage. Setting m_stage alone would let the next stage
// inherit the time already spent and end too early.
void WQ_Home_LotteryLogic::Enter(Stage stage) {
    m_stage = stage;
    m_inStage = 0;
}

void WQ_Home_LotteryLogic::UpdateUI(const FrameTime& time) {
    if (!IsShow() || !GameMain::m_GameMainPlayer) return;
    m_reset.Update(NextChange(), time.realNow);
    m_inStage += time.realDelta;
    // Limits in the unit of realDelta: how long to wait for an answer, how long the halo rests on
    // its cell, and the pause between two revealed prizes.
    constexpr double kPatience = 5, kLanding = 0.8, kReveal = 0.5;
    // Gives up waiting so that the player can draw again. An answer that comes later is still
    // handled, as OnLottery does not look at the stage.
    if (m_stage == Stage::Asked && m_inStage >= kPatience) Enter(Stage::Idle);
    if (m_stage == Stage::Turning) {
        m_halo.Update(time.realDelta);
        // Drawn before the test below, so the frame in which the halo stops also lights the effect
        // on its last cell. Enter then sets the clock to 0, and the landing gets its full 0.8.
        ShowHalo(true);
        if (m_halo.Runs()) return;
        Enter(Stage::Landed);
    }
    if (m_stage == Stage::Landed && m_inStage >= kLanding) {
        DebugCustom::Log("==CallBack_ShowLotteryItemEffect");
        ShowResultOnce();
    }
    // Reveals one prize each time 0.5 has passed. Ten prizes are all shown after about 5; a single
    // long frame still adds only one. Single draws and repeats arrive here with everything
    // revealed and are passed over.
    if (m_stage == Stage::Result && m_revealed < m_prizes.size() && m_inStage >= kReveal) {
        m_inStage = 0;
        ++m_revealed;
        ShowResultMulti();
    }
}

// The plate

std::int64_t WQ_Home_LotteryLogic::NextChange() {
    // The time of the last reset plus the configured span: a reset at 1000 with a span of 600
    // gives 1600.
    return CappedSum(GetLog().nResetTime, Cfg_Data::Instance()->m_uiLotteryResetSpanTime);
}
void WQ_Home_LotteryLogic::RefreshTime() {
    SetText(GetUI()->GetLabel_ResetLeftTimeObject(), OfferReset::TimeLeft(NextChange()));
}

void WQ_Home_LotteryLogic::Refresh() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    UpdateMoney();
    RefreshTime();
    // While a draw is shown, the plate stays as it was when it was drawn from.
    if (m_stage == Stage::Idle) ShowPlate();
}

// Tickets are taken only if they cover the whole draw; they are not mixed with silver. If a draw
// needs 10 tickets and the player has 9, the full silver price is returned. An amount below 1 can
// come back when no price is set, and Draw refuses it.
WQ_Home_LotteryLogic::Cost WQ_Home_LotteryLogic::CostOf(std::uint16_t num, bool bRepeat) const {
    const Cfg_Data& rules = *Cfg_Data::Instance();
    const std::int64_t tickets = rules.GetLotteryTicket(num, bRepeat);
    if (tickets > 0 && UICommon::CheckNeed(kLotteryTicketItem, tickets)) return {true, tickets};
    return {false, rules.GetLotteryPrice(num, bRepeat)};
}

void WQ_Home_LotteryLogic::UpdateMoney() {
    const WQ_Home_LotteryUI& ui = *GetUI();
    SetText(ui.GetLabel_SilverObject(),
            LogicCommon::FormatCommonNumString(UICommon::GetItemCount(kSilverItem)));
    SetText(ui.GetLabel_TicketObject(),
            LogicCommon::FormatCommonNumString(UICommon::GetItemCount(kLotteryTicketItem)));
    SetText(ui.GetLabel_ResetLotteryPriceObject(),
            std::to_string(Cfg_Data::Instance()->m_uiLotteryResetItemsPrice));
    // The buttons show the result of the same CostOf that a click uses. Just one of the two labels
    // is visible on each button.
    for (const DrawButton& draw : DrawButtons()) {
        const Cost cost = CostOf(draw.num, draw.bRepeat);
        SetText(cost.bTicket ? draw.ticket : draw.price, std::to_string(cost.amount));
        ShowWidget(draw.ticket, cost.bTicket);
        ShowWidget(draw.price, !cost.bTicket);
    }
}

void WQ_Home_LotteryLogic::ShowPlate() {
    constexpr std::int32_t kRank = 3;
    const std::int32_t* most = Cfg_Data::Instance()->m_mapLotteryGuarantee.Find(kRank);
    // Counts down to the guaranteed prize. Rank 3 is at index 2 of the log: with a guarantee of 50
    // and 47 counted, 3 are left. At 0 or below, the text for the next draw is shown instead, and
    // without a configured guarantee the label is empty.
    const std::int32_t left = most ? *most - GetLog().ustLotteryNum[kRank - 1] : 0;
    SetText(GetUI()->GetLabel_GuaranteeInfoObject(),
            !most      ? ""
            : left > 0 ? UICommon::GetString(eEnumType_WQ_Lottery_Guarantee1_Prediction, left)
                       : UICommon::GetString(eEnumType_WQ_Lottery_Guarantee1_Next));
    // Puts out the light that the last turn left on its cell.
    ShowHalo(false);
    for (int i = 0; i < LotteryHalo::kCells; ++i) {
        Button* cell = GetUI()->GetIcon_LotteryItemObject(i + 1);
        if (!cell) continue;
        const CLotteryItem_wqPair* prize = PrizeAt(static_cast<std::size_t>(i));
        if (prize)
            UICommon::SetItemBaseIcon(
                cell->Owner(), prize->m_nItemID,
                {.nCount = prize->m_nItemNum, .eCount = IconLook::Count::Number, .bShowItemName = true});
        else
            UICommon::ClearItemIcon(cell->Owner(), true);
    }
}

void WQ_Home_LotteryLogic::ShowHalo(bool shown) {
    for (int i = 0; i < LotteryHalo::kCells; ++i) {
        Button* cell = GetUI()->GetIcon_LotteryItemObject(i + 1);
        if (!cell) continue;
        const bool lit = shown && i == m_halo.Cell();
        UICommon::SetItemSelect(cell->Owner(), lit);
        // While the halo runs, its cell is only marked as selected; the effect waits until it has
        // stopped.
        if (auto* parts = cell->Owner()->Get<WQ_Home_Lottery_Cell>())
            ShowEffect(parts->GetTexture_Effect_SelectObject(), lit && !m_halo.Runs());
    }
}
void WQ_Home_LotteryLogic::ShowEffect(SceneObject* effect, bool shown) {
    if (!effect) return;
    if (shown) DebugCustom::Log("==PlayLotteryItemEffect");
    effect->SetActive(shown);
    // The control is added on first use, so the layout need not contain it.
    effect->GetOrAdd<UIEffectCtrl>()->Show(shown ? "vfx_icon_gold" : "");
}

void WQ_Home_LotteryLogic::Icon_LotteryItemOnButtonClick(SceneObject* cell) {
    for (int i = 0; i < LotteryHalo::kCells; ++i) {
        const Button* own = GetUI()->GetIcon_LotteryItemObject(i + 1);
        const CLotteryItem_wqPair* prize = PrizeAt(static_cast<std::size_t>(i));
        // A click on an empty cell finds no prize and does nothing.
        if (own && own->Owner() == cell && prize)
            WQ_GeneralItemTipsBoxLogic::ShowItemInfo(static_cast<std::uint16_t>(prize->m_nItemID));
    }
}

// Replaces the whole log and asks for a redraw. The plate follows only in Idle, as Refresh leaves
// it alone in the other stages.
void WQ_Home_LotteryLogic::TakeLog(const Lottery_Log& log) {
    if (GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->Features().m_sLotteryLog = log;
    UIUpdate::NeedUpdateUI();
}
void WQ_Home_LotteryLogic::OnLog(const MsgHeader&, const Msg_S_C_Ack_Tovu_Lottery_Log& answer) {
    // A log also ends the waiting for a reset, just as the answer to a reset does.
    m_reset.Answered();
    m_halo.Rewind();
    TakeLog(answer.stLog);
}
void WQ_Home_LotteryLogic::OnReset(const MsgHeader&, const Msg_S_C_Ack_Tovu_Lottery_Reset& answer) {
    m_reset.Answered();
    m_halo.Rewind();
    if (answer.ustResult == answer.e_Succeed) return TakeLog(answer.stLog);
    // m_reset decides whether a refusal is worth a tip; otherwise it passes in silence.
    if (!m_reset.TellsRefusal()) return;
    if (answer.ustResult == answer.e_NoSilver) return LogicCommon::NotSilverTip();
    MessageTipsLogic::Tip(answer.ustResult == answer.e_Colddown ? eEnumType_WQ_Lottery_Condition_Err2
                                                                : eEnumType_WQ_Lottery_Condition_Err1);
}
void WQ_Home_LotteryLogic::Button_ResetLotteryItemsOnButtonClick(SceneObject*) {
    // A reset is refused while a draw is under way, as it would change the plate that is being
    // drawn from.
    if (!CanLottery()) return;
    const std::int64_t price = Cfg_Data::Instance()->m_uiLotteryResetItemsPrice;
    m_reset.Pay(GetUI()->GetButton_ResetLotteryItemsObject(),
                {price, UICommon::GetString(eEnumType_WQ_Lottery_Tips_Reset, price),
                 eEnumType_WQ_Lottery_Tips_ResetCD});
}

// Drawing

bool WQ_Home_LotteryLogic::CanLottery() const {
    if (m_stage != Stage::Idle && m_stage != Stage::Result)
        MessageTipsLogic::Tip(eEnumType_WQ_Lottery_Tips_Lottering);
    else if (m_reset.Waits())
        MessageTipsLogic::Tip(eEnumType_WQ_Lottery_Tips_ResetCD);
    else
        return true;
    return false;
}

void WQ_Home_LotteryLogic::Button_LotteryOnButtonClick(SceneObject* button) {
    // While prizes are still being revealed, a press on a draw button shows the rest of them and
    // does not buy another draw.
    if (m_stage == Stage::Result && m_revealed < m_prizes.size()) return Button_ResultOnButtonClick(nullptr);
    if (!CanLottery()) return;
    for (const DrawButton& draw : DrawButtons()) {
        if (!draw.button || draw.button->Owner() != button) continue;
        const Cost cost = CostOf(draw.num, draw.bRepeat);  // as the button says
        // Nobody is asked before a repeat, unless the tickets have run out since.
        if (draw.bRepeat && (cost.bTicket || !m_bUseTicketWhenAsk)) return Draw(draw, cost);
        MessageBoxLogic::ShowAlarm(
            UICommon::GetString(
                eEnumType_WQ_Lottery_Confirm_Tips, cost.amount,
                UICommon::GetString(cost.bTicket ? eEnumType_lottery_ticket : eEnumType_Silver),
                LogicCommon::ConvertChineseNumString(draw.num)),
            [this, draw, cost, offer = m_reset.CurrentOffer()](bool yes) {
                if (yes && offer == m_reset.CurrentOffer() && CanLottery()) Draw(draw, cost);
            },
            eShowYesOrNoType::eTypeYesNo);
    }
}

void WQ_Home_LotteryLogic::Draw(const DrawButton& draw, const Cost& cost) {
    if (cost.amount < 1) return MessageTipsLogic::Tip(eEnumType_WQ_Lottery_Condition_Err6);
    // Checked again here, since money and bag space may have changed while the question was open.
    // The bag needs one free place for each draw, whatever the prizes turn out to be.
    if (!UICommon::CheckNeed(cost.bTicket ? kLotteryTicketItem : kSilverItem, cost.amount))
        return cost.bTicket ? MessageTipsLogic::Tip(eEnumType_WQ_Lottery_Condition_Err8)
                            : LogicCommon::NotSilverTip();
    if (GameMain::m_GameMainPlayer->GetNullItemCount() < draw.num)
        return MessageTipsLogic::Tip(eEnumType_WQ_Lottery_Condition_Err7);
    // Remembered for the next repeat, which compares its own way of paying with this one.
    m_bUseTicketWhenAsk = cost.bTicket;
    Enter(Stage::Asked);
    AskServer(draw.button, Msg_C_S_Req_Tovu_Lottery_Item{draw.num, draw.bRepeat, cost.bTicket});
}

void WQ_Home_LotteryLogic::OnLottery(const MsgHeader&, const Msg_S_C_Ack_Tovu_Lottery_Item& answer) {
    using Answer = Msg_S_C_Ack_Tovu_Lottery_Item;
    if (answer.ustResult != Answer::e_Succeed) {
        // Back to Idle at once, so the player need not wait for the time limit before trying
        // again.
        Enter(Stage::Idle);
        switch (answer.ustResult) {
            case Answer::e_NumTooMuch:
                return MessageTipsLogic::Tip(eEnumType_WQ_Lottery_Condition_Err5);
            case Answer::e_NoNumCfg:
                return MessageTipsLogic::Tip(eEnumType_WQ_Lottery_Condition_Err6);
            case Answer::e_NoSilver:
                return LogicCommon::NotSilverTip();
            case Answer::e_BagFull:
                return MessageTipsLogic::Tip(eEnumType_WQ_Lottery_Condition_Err7);
            case Answer::e_NoTicket:
                return MessageTipsLogic::Tip(eEnumType_WQ_Lottery_Condition_Err8);
            default:
                return MessageTipsLogic::Tip(eEnumType_WQ_Lottery_Condition_Err4);
        }
    }
    // The stage is not Idle while an answer is awaited, so the redraw this asks for leaves the old
    // plate in place for the halo to run over.
    TakeLog(answer.stLog);
    m_prizes.assign(answer.stItems.begin(), answer.stItems.end());
    m_revealed = 0;
    // The window was closed before the answer came. As m_revealed is 0, every prize goes to the
    // item tips except silver.
    if (!IsShow()) {
        TellUnseen();
        return Enter(Stage::Idle);
    }
    // Only a first single draw turns the halo. A single repeat shows its prize at once; a multiple
    // draw opens its own panel.
    if (answer.ustLotteryNum == kOnce && !answer.bRepeat) {
        m_halo.Start(answer.ucLotteryIndex[0]);
        return Enter(Stage::Turning);
    }
    if (answer.ustLotteryNum == kOnce) return ShowResultOnce();
    m_halo.Rewind();
    // A repeated multiple draw shows all its prizes together; a first one starts at 0 and UpdateUI
    // adds them one by one.
    if (answer.bRepeat) m_revealed = m_prizes.size();
    Enter(Stage::Result);
    Panel::ShowNew(GetUI()->GetPanel_Result_MultiObject());
    ShowResultMulti();
}

void WQ_Home_LotteryLogic::TellUnseen() {
    // Starts at the first prize not yet shown and moves m_revealed along, so calling it twice
    // tells nothing twice. With 4 of 10 revealed, it goes through the last 6.
    for (; m_revealed < m_prizes.size(); ++m_revealed) {
        const SItemBaseInfo& prize = m_prizes[m_revealed].itembaseinfo;
        if (prize.ustItemID != kSilverItem)  // yuanbao is told when it comes
            GeneralGetItemTipsBoxLogic::GetInstance()->AddGetItem(prize.ustItemID, prize.ustItemCount);
    }
}

void WQ_Home_LotteryLogic::HideResults() {
    for (SceneObject* panel : {GetUI()->GetPanel_Result_OnceObject(), GetUI()->GetPanel_Result_MultiObject()})
        ShowWidget(panel, false);
}

void WQ_Home_LotteryLogic::ShowResultOnce() {
    Enter(Stage::Result);
    // Marks the prize as seen; otherwise closing the window would announce it again.
    m_revealed = m_prizes.size();
    Panel::ShowNew(GetUI()->GetPanel_Result_OnceObject());
    AgainButton::Rest(GetUI()->GetButton_RepeatOnceObject());
    Button* cell = GetUI()->GetLotteryItemBaseIconObject();
    if (cell && !m_prizes.empty())
        UICommon::SetItemBaseIcon(cell->Owner(), m_prizes[0],
                                  {.eCount = IconLook::Count::Number, .bShowItemName = true});
}

void WQ_Home_LotteryLogic::ShowResultMulti() {
    // The list has as many rows as there are revealed prizes, so it grows with each call.
    // m_revealed never exceeds the number of prizes here, which keeps m_prizes[i] in range.
    FillList<Entry_LotteryResultItemCtrl>(
        GetUI()->GetGrid_ResultMultiItemsObject(), GetUI()->GetEntry_LotteryResultItemObject(), m_revealed,
        [this](Entry_LotteryResultItemCtrl& row) {
            BindClick(&row, &WQ_Home_LotteryLogic::Evt_SelectLotteryItemClick);
        },
        [this](Entry_LotteryResultItemCtrl& row, std::size_t i) {
            row.Index = i;
            UICommon::SetItemBaseIcon(row.GetItemBaseIconObject(), m_prizes[i],
                                      {.eCount = IconLook::Count::Number, .bShowItemName = true});
            // The newest row has the effect while more are to come: with 3 of 10 revealed it is
            // row index 2. Once all are shown, no row has it.
            ShowEffect(row.GetTexture_Effect_SelectObject(),
                       i + 1 == m_revealed && m_revealed < m_prizes.size());
        });
    if (m_revealed == m_prizes.size()) AgainButton::Rest(GetUI()->GetButton_RepeatMultiObject());
}

void WQ_Home_LotteryLogic::Button_ResultOnButtonClick(SceneObject*) {
    // The first press completes the reveal and keeps the panel open; the next one closes it.
    if (m_revealed < m_prizes.size()) {  // the player doesn't want to wait
        m_revealed = m_prizes.size();
        return ShowResultMulti();
    }
    HideResults();
    // Idle has to come before Refresh, which would otherwise skip the plate and leave the prizes
    // from before the draw.
    Enter(Stage::Idle);
    Refresh();
}
void WQ_Home_LotteryLogic::LotteryItemBaseIconOnButtonClick(SceneObject*) {
    if (!m_prizes.empty()) WQ_GeneralItemTipsBoxLogic::ShowItemInfo(m_prizes[0]);
}
void WQ_Home_LotteryLogic::Evt_SelectLotteryItemClick(SceneObject* row) {
    DebugCustom::Log(__func__);
    const std::size_t index = row->Get<Entry_LotteryResultItemCtrl>()->Index;
    // Checked because m_prizes can be replaced or cleared while an older row still holds its
    // index.
    if (index < m_prizes.size()) WQ_GeneralItemTipsBoxLogic::ShowItemInfo(m_prizes[index]);
}

// Around it

void WQ_Home_LotteryLogic::Button_HelpInfoOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_TipsObject(), true);
    SetText(GetUI()->GetLabel_LotteryTips_DescObject(),
            UICommon::GetString(eEnumType_WQ_Lottery_HelpInfoDesc));
}
void WQ_Home_LotteryLogic::Button_CloseTipsOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_TipsObject(), false);
}
void WQ_Home_LotteryLogic::Button_RechargeOnButtonClick(SceneObject*) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_ChongZhi, true);
}

void WQ_Home_LotteryLogic::Button_ItemPreviewOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_LotteryItemPreviewObject(), true);
    const std::vector<std::uint16_t> manuals = CLotteryItem_wqTable::Instance()->GetLotteryMijiSorted();
    Grid* list = GetUI()->GetGrid_EntryItemPreviewObject();
    FillList<Entry_LotteryItemPreviewCtrl>(
        list, GetUI()->GetEntry_LotteryItemPreviewObject(), manuals.size(),
        [this](Entry_LotteryItemPreviewCtrl& row) {
            BindClick(&row, &WQ_Home_LotteryLogic::Evt_SelectPreviewItemClick);
        },
        [&manuals](Entry_LotteryItemPreviewCtrl& row, std::size_t i) {
            // Kept in the row because the list of manuals is local and gone by the time of a
            // click.
            row.ItemID = manuals[i];
            UICommon::SetItemBaseIcon(row.GetItemBaseIconObject(), row.ItemID, {.bShowItemName = true});
            // Worked out when the preview is opened; a manual gained later is marked at the next
            // opening.
            ShowWidget(row.GetLabel_OwnedObject(), IsOwned(row.ItemID));
        });
    if (list) UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}
void WQ_Home_LotteryLogic::Button_CloseItemPreviewOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_LotteryItemPreviewObject(), false);
}
void WQ_Home_LotteryLogic::Evt_SelectPreviewItemClick(SceneObject* row) {
    DebugCustom::Log(__func__);
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(row->Get<Entry_LotteryItemPreviewCtrl>()->ItemID);
}
