/*
 * Runs the shop window where stones and items are drawn, once or many at a time, for tickets or
 * silver. Draw and DrawAgain both go through Pay, which settles the currency and the player's
 * consent; Draw then plays an effect before the request goes out, while DrawAgain sends it
 * directly. OnRandom shows the answer in a result panel, or as tips if the window has been closed
 * meanwhile. m_hero plays no part in a draw and is kept for the way back to the hero's window.
 */
#include "Brisol/roster/WQ_Hero_MingGe_ShopLogic.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/items/GeneralGetItemTipsBoxLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/FateStones.h"
#include "Brisol/roster/WQ_Hero_MingGeLogic.h"
#include "Brisol/roster/WindowParts.h"
#include "Brisol/tables/MingGeTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/AgainButton.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/ui/Panel.h"

using enum eString_client_EnumType;

namespace {

constexpr std::uint16_t kStone = 1;  // a reward; all others are items
constexpr eString_client_EnumType kText_Tickets{1503};

// The two prices are alternatives: a draw costs the tickets or the silver, not a mix.
struct Price {
    std::int32_t tickets, silver;
};
Price PriceOf(bool many) {
    const SystemCommon& rules = *SystemCommon::Instance();
    return many ? Price{rules.nMingGe_ManyLotteryItem, rules.nMingGe_ManyLottery}
                : Price{rules.nMingGe_SingleLotteryItem, rules.nMingGe_SingleLottery};
}
// Counts what the player holds of the item that pays for draws.
std::int64_t Tickets() {
    return UICommon::GetItemCount(SystemCommon::Instance()->nMingGe_LotteryItemID);
}

/// A stone or an item; the cell is empty for what the tables lack.
void ShowReward(SceneObject* cell, const SRewardItemsData& reward, bool named) {
    if (!cell) return;
    // Cleared first because cells are used again: a stone missing from the table returns early
    // below and must not leave the previous reward on show.
    UICommon::ClearItemIcon(cell, true);
    // dwDamage is the amount of the reward here, for items and stones alike.
    const IconLook look{.nCount = reward.dwDamage, .eCount = IconLook::Count::Number, .bShowItemName = named};
    if (reward.usType != kStone) return UICommon::SetItemBaseIcon(cell, reward.usItemID, look);
    // Stones have a table and an icon atlas of their own, so the item id alone would not find
    // their picture.
    const CMingGe_wqPair* stone = FateStones::Find(reward.usItemID);
    if (!stone) return;
    UICommon::SetItemBaseIcon(cell, stone->m_strIcon,
                              {.nQuality = stone->m_nQuality,
                               .nCount = reward.dwDamage,
                               .eCount = IconLook::Count::Number,
                               .eShowAtlasType = eAtlasShowType::eShowType_MingGe});
    // The look passed above says nothing about a name, so for a stone it is shown and coloured by
    // hand.
    SceneObject* name = cell->Child("base_name");
    ShowWidget(name, named);
    if (name) UICommon::SetQualityText(name->Get<Label>(), stone->m_strName, stone->m_nQuality);
}

}  // namespace

void WQ_Hero_MingGe_ShopLogic::InitData() {
    const WQ_Hero_MingGe_ShopUI& ui = *GetUI();
    // Ties a widget to the panel it closes. The panel is held through Ref and fetched at the
    // click, not kept as a bare pointer.
    const auto closes = [this](Component* widget, SceneObject* panel) {
        OnClick(widget, [panel = Ref(panel)](SceneObject*) { ShowWidget(panel.Get(), false); });
    };
    BindClick(ui.GetButton_CloseObject(), &WQ_Hero_MingGe_ShopLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    OnClick(ui.GetButton_TanMai_OnceObject(), [this](SceneObject*) { Draw(false); });
    OnClick(ui.GetButton_TanMai_MultiObject(), [this](SceneObject*) { Draw(true); });
    OnClick(ui.GetButton_RepeatOnceObject(),
            [this](SceneObject*) { DrawAgain(false, GetUI()->GetButton_RepeatOnceObject()); });
    OnClick(ui.GetButton_RepeatMultiObject(),
            [this](SceneObject*) { DrawAgain(true, GetUI()->GetButton_RepeatMultiObject()); });
    OnClick(ui.GetButton_YuLanObject(), [this](SceneObject*) { ShowPreview(); });
    // m_once holds the last single reward; its type decides which window can explain the id.
    OnClick(ui.GetMingGeItemBaseIconObject(), [this](SceneObject*) {
        if (m_once.usType == kStone)
            ShowMingGeInfo(m_once.usItemID);
        else
            WQ_GeneralItemTipsBoxLogic::ShowItemInfo(m_once.usItemID);
    });
    OnClick(ui.GetButton_HelpObject(), [this](SceneObject*) {
        SetText(GetUI()->GetLabel_HelpObject(), UICommon::GetString(eEnumType_WQ_MingGe_MiaoShu));
        ShowWidget(GetUI()->GetPanel_TipsObject(), true);
    });
    // The help panel closes itself on a tap, so it is both the widget and, through its owner, the
    // thing to hide.
    closes(ui.GetPanel_TipsObject(), ui.GetPanel_TipsObject() ? ui.GetPanel_TipsObject()->Owner() : nullptr);
    closes(ui.GetButton_CloseResultOnceObject(), ui.GetPanel_Result_OnceObject());
    closes(ui.GetButton_ResultOnceObject(), ui.GetPanel_Result_OnceObject());
    closes(ui.GetButton_CloseMultiObject(), ui.GetPanel_Result_MultiObject());
    closes(ui.GetButton_ResultMultiObject(), ui.GetPanel_Result_MultiObject());
    closes(ui.GetButton_CloseItemPreviewObject(), ui.GetPanel_MingGe_ShopItemPreviewObject());
    closes(ui.GetButton_CloseInfoObject(), ui.GetPanel_MingGeInfoObject());
    OnAnswer<&WQ_Hero_MingGe_ShopLogic::OnRandom>(this);
    // SetVisible leaves the result panels alone, so they have to be hidden once here.
    HideResults();
}

void WQ_Hero_MingGe_ShopLogic::HideResults() {
    for (SceneObject* panel : {GetUI()->GetPanel_Result_OnceObject(), GetUI()->GetPanel_Result_MultiObject()})
        ShowWidget(panel, false);
}

void WQ_Hero_MingGe_ShopLogic::ShowMingGeShop(std::int64_t heroOnlyId) {
    m_hero = heroOnlyId;
    SetVisible(true);
}

void WQ_Hero_MingGe_ShopLogic::SetVisible(bool bShow) {
    // Reset on opening and on closing, and before the UI check. If the window closes while the
    // draw effect plays, a flag left set would make Draw refuse from then on.
    m_bWaitLottery = false;
    if (!GetUI()) return;
    // What was drawn stays until its own button closes it.
    for (SceneObject* panel :
         {GetUI()->GetPanel_MingGe_ShopItemPreviewObject(), GetUI()->GetPanel_MingGeInfoObject()})
        ShowWidget(panel, false);
    ShowWidget(GetUI()->GetPanel_TipsObject(), false);
    // The draw effect is stopped either way and waits for Turn to start it; the idle one runs as
    // long as the window is shown.
    if (SceneObject* draw = GetUI()->GetTexture_Effect1Object()) draw->GetOrAdd<UIEffectCtrl>()->OnDisable();
    if (SceneObject* idle = GetUI()->GetTexture_Effect2Object())
        idle->GetOrAdd<UIEffectCtrl>()->SetEnabled(bShow);
    Logic::SetVisible(bShow);
}

// Shows one price of the two, by the same ticket test as Payment, so the label names the currency
// that a draw will take. If a draw costs 10 tickets, a player with 10 sees the ticket price and
// one with 9 the silver price, even when the silver is short.
void WQ_Hero_MingGe_ShopLogic::ShowPrice(bool many, Label* silver, Label* ticket) const {
    const Price price = PriceOf(many);
    const bool paysTickets = Tickets() >= price.tickets;
    SetText(silver, std::to_string(price.silver));
    SetText(ticket, UICommon::GetString(kText_Tickets, price.tickets));
    ShowWidget(silver, !paysTickets);
    ShowWidget(ticket, paysTickets);
}

void WQ_Hero_MingGe_ShopLogic::Refresh() {
    const WQ_Hero_MingGe_ShopUI* ui = GetUI();
    if (!ui) return;
    SetText(ui->GetLabel_SilverObject(),
            LogicCommon::FormatCommonNumString(UICommon::GetItemCount(kSilverItem)));
    SetText(ui->GetLabel_ItemObject(), LogicCommon::FormatCommonNumString(Tickets()));
    // Each price appears twice, at the draw button and at the repeat button of its result panel,
    // and both must follow the balance.
    ShowPrice(false, ui->GetLabel_Silver_OnceObject(), ui->GetLabel_Item_OnceObject());
    ShowPrice(true, ui->GetLabel_Silver_MultiObject(), ui->GetLabel_Item_MultiObject());
    ShowPrice(false, ui->GetLabel_RepeatOncePriceObject(), ui->GetLabel_RepeatOnceItemObject());
    ShowPrice(true, ui->GetLabel_RepeatMultiPriceObject(), ui->GetLabel_RepeatMultiItemObject());
}

// Gives true for tickets, false for silver, and nothing when neither suffices, in which case the
// player has already been told. Tickets go first and are not topped up with silver: with 9 of 10
// tickets the full silver price is due.
std::optional<bool> WQ_Hero_MingGe_ShopLogic::Payment(bool many) const {
    const Price price = PriceOf(many);
    if (Tickets() >= price.tickets) return true;
    if (UICommon::GetItemCount(kSilverItem) >= price.silver) return false;
    LogicCommon::NotSilverTip();
    return std::nullopt;
}

void WQ_Hero_MingGe_ShopLogic::Pay(bool many, bool again, Delegate<void(bool tickets)> draw) {
    constexpr eString_client_EnumType kOnce{1356}, kTenTimes{1357};
    // Tests whether there is an answer at all, not the bool inside: a contained false means silver
    // and must go on to the consent.
    if (const std::optional<bool> tickets = Payment(many))
        m_consent.Pay(*tickets ? 0 : PriceOf(many).silver, UICommon::GetString(many ? kTenTimes : kOnce),
                      again, [draw = std::move(draw), tickets = *tickets] { draw(tickets); });
}

void WQ_Hero_MingGe_ShopLogic::Draw(bool many) {
    // One draw at a time: while the effect of the last one plays, its request hasn't been sent
    // yet.
    if (m_bWaitLottery) return MessageTipsLogic::Tip(eEnumType_WQ_Lottery_Tips_Lottering);
    Pay(many, false, [this, many](bool tickets) { Turn(many, tickets); });
}

// Plays the draw effect and sends the request when it ends, or at once if there is nothing to
// play.
void WQ_Hero_MingGe_ShopLogic::Turn(bool many, bool tickets) {
    Component* button =
        many ? GetUI()->GetButton_TanMai_MultiObject() : GetUI()->GetButton_TanMai_OnceObject();
    // Captures by value, since it can run long after Turn has returned. The flag is cleared first
    // so that the next draw is possible again.
    const auto ask = [this, button, request = Msg_C_S_Req_Tovu_MingGeRandom{tickets, many}] {
        m_bWaitLottery = false;
        AskServer(button, request);
    };
    SceneObject* place = GetUI()->GetTexture_Effect1Object();
    if (!place) return ask();
    auto* effect = place->GetOrAdd<UIEffectCtrl>();
    // Stops whatever is left of an earlier run before the effect starts over.
    effect->OnDisable();
    // Without a positive life time there is no end to wait for, so the request goes out directly
    // and the flag stays clear.
    if (effect->fLifeTime <= 0) return ask();
    m_bWaitLottery = true;
    // Set before the effect is switched on, so that its end can't come before there is something
    // to call.
    effect->SetPlayComplateCallFun(ask);
    effect->SetEnabled(true);
}

// Repeats a draw from the result panel, without the effect and so without m_bWaitLottery. The
// button is held through Ref, because the consent may come after this method has returned.
void WQ_Hero_MingGe_ShopLogic::DrawAgain(bool many, Component* button) {
    Pay(many, true, [many, button = Ref<Component>(button)](bool tickets) {
        AskServer(button.Get(), Msg_C_S_Req_Tovu_MingGeRandom{tickets, many});
    });
}

void WQ_Hero_MingGe_ShopLogic::OnRandom(const MsgHeader&, const Msg_S_C_Ack_Tovu_MingGeRandom& message) {
    using Answer = Msg_S_C_Ack_Tovu_MingGeRandom;
    // Asked for on refusals as well, so that balances and prices are brought up to date.
    UIUpdate::NeedUpdateUI();
    switch (message.emResualt) {
        case Answer::emRE_Success:
            // The draw has been made even if the window is closed by now, so the rewards are told
            // one by one as tips instead.
            if (!IsShow()) return void(std::ranges::for_each(message.sReward, &Tell));
            // A single draw is read from the first slot; the rest are looked at only for a
            // multiple one.
            return message.bMulti ? ShowLotteryResultPanelMulti(message)
                                  : ShowLotteryResultPanelOnce(message.sReward[0]);
        case Answer::emRE_NoSilver:
            return LogicCommon::NotSilverTip();
        case Answer::emRE_NotItem:
            return MessageTipsLogic::Tip(eEnumType_NotEnoughItem);
        default:
            return MessageTipsLogic::Tip(eEnumType_Unknown);
    }
}

void WQ_Hero_MingGe_ShopLogic::Tell(const SRewardItemsData& reward) {
    // An id of 0 marks an unused slot. Such slots do turn up here, as OnRandom passes all of them
    // on.
    if (reward.usItemID == 0) return;
    // Items use the common tip for things received; a stone is found in its own table and gets a
    // message with its coloured name and the amount.
    if (reward.usType != kStone)
        return GeneralGetItemTipsBoxLogic::GetInstance()->AddGetItem(reward.usItemID, reward.dwDamage);
    if (const CMingGe_wqPair* stone = FateStones::Find(reward.usItemID))
        MessageTipsLogic::Tip(UICommon::GetString(
            eEnumType_GetItemInfo, UICommon::QualityColorString(stone->m_nQuality) + stone->m_strName,
            reward.dwDamage));
}

void WQ_Hero_MingGe_ShopLogic::ShowLotteryResultPanelOnce(const SRewardItemsData& reward) {
    // Kept for the click on the cell, which comes after the answer has gone.
    m_once = reward;
    Panel::ShowNew(GetUI()->GetPanel_Result_OnceObject());
    AgainButton::Rest(GetUI()->GetButton_RepeatOnceObject());
    if (const Button* cell = GetUI()->GetMingGeItemBaseIconObject()) ShowReward(cell->Owner(), reward, true);
}

void WQ_Hero_MingGe_ShopLogic::ShowLotteryResultPanelMulti(const Msg_S_C_Ack_Tovu_MingGeRandom& answer) {
    // The lowest quality that gets the glow: a stone of 5 has it, a stone of 4 doesn't.
    constexpr std::int32_t kRare = 5;
    // Unused slots are dropped first so that the grid has no gaps: ids 7, 0 and 9 make two rows.
    std::vector<SRewardItemsData> rewards;
    for (const SRewardItemsData& reward : answer.sReward)
        if (reward.usItemID != 0) rewards.push_back(reward);
    Panel::ShowNew(GetUI()->GetPanel_Result_MultiObject());
    AgainButton::Rest(GetUI()->GetButton_RepeatMultiObject());
    Grid* list = GetUI()->GetGrid_ResultMultiItemsObject();
    FillList<Entry_MingGeResultItemCtrl>(
        list, GetUI()->GetEntry_MingGeResultItemObject(), rewards.size(),
        [this](Entry_MingGeResultItemCtrl& row) { BindClick(&row, &WQ_Hero_MingGe_ShopLogic::OnReward); },
        [&rewards](Entry_MingGeResultItemCtrl& row, std::size_t i) {
            // The row remembers id and kind, because the rewards vector is gone by the time
            // OnReward handles a click.
            row.ID = rewards[i].usItemID;
            row.IsStone = rewards[i].usType == kStone;
            ShowReward(row.GetItemBaseIconObject(), rewards[i], false);
            // The id of an item must not be looked up among the stones, where the same number
            // could belong to something else. Items therefore never glow.
            const CMingGe_wqPair* stone = row.IsStone ? FateStones::Find(row.ID) : nullptr;
            ShowWidget(row.GetTexture_Effect_SelectObject(), stone && stone->m_nQuality >= kRare);
        });
    if (list) UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

// Opens the explanation that fits the row's kind, as the click on the single result does with
// m_once.
void WQ_Hero_MingGe_ShopLogic::OnReward(SceneObject* cell) {
    const auto* row = cell->Get<Entry_MingGeResultItemCtrl>();
    if (row->IsStone)
        ShowMingGeInfo(row->ID);
    else
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(row->ID);
}

// Lists the stones of the table in the order GetMingGeSorted gives, filled anew at each opening
// and scrolled back to the start.
void WQ_Hero_MingGe_ShopLogic::ShowPreview() {
    ShowWidget(GetUI()->GetPanel_MingGe_ShopItemPreviewObject(), true);
    const std::vector<const CMingGe_wqPair*> stones = CMingGe_wqTable::Instance()->GetMingGeSorted();
    Grid* list = GetUI()->GetGrid_EntryItemPreviewObject();
    FillList<Entry_MingGe_ItemPreviewCtrl>(
        list, GetUI()->GetEntry_MingGe_ItemPreviewObject(), stones.size(),
        [this](Entry_MingGe_ItemPreviewCtrl& row) {
            // Captures the row, not an id: MingGeID is read at the click, so a row that has been
            // filled again opens the stone it shows now.
            BindClick(row.Owner(), [this, &row](SceneObject*) { ShowMingGeInfo(row.MingGeID); });
        },
        [&stones](Entry_MingGe_ItemPreviewCtrl& row, std::size_t i) {
            row.MingGeID = stones[i]->m_nID;
            FateStones::ShowIcon(row.Getbase_iconObject(), row.Getbase_qaObject(), *stones[i]);
            UICommon::SetQualityText(row.Getbase_nameObject(), stones[i]->m_strName, stones[i]->m_nQuality);
        });
    if (list) UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

// Describes a stone as such, not one that a hero wears, so it is used for single and multiple
// results and for the preview. An unknown id leaves the panel as it is.
void WQ_Hero_MingGe_ShopLogic::ShowMingGeInfo(std::int32_t stoneId) {
    const CMingGe_wqPair* stone = FateStones::Find(stoneId);
    if (!stone) return;
    const WQ_Hero_MingGe_ShopUI& ui = *GetUI();
    ShowWidget(ui.GetPanel_MingGeInfoObject(), true);
    UICommon::SetQualityText(ui.GetCurMingGe_NameObject(), stone->m_strName, stone->m_nQuality);
    // Shows the range a stone can cover: its attribute at level 1 and at the highest level.
    SetText(ui.GetCurMingGe_ProObject(), FateStones::Attribute(*stone, 1));
    SetText(ui.GetCurMingGe_ProMaxObject(), FateStones::Attribute(*stone, FateStones::kHighestLevel));
    FateStones::ShowIcon(ui.GetCurMingGe_IconObject(), nullptr, *stone);
}

// Closing by the button goes back to the stones of the hero the shop was opened for;
// SetVisible(false) by itself doesn't.
void WQ_Hero_MingGe_ShopLogic::Button_CloseOnButtonClick(SceneObject*) {
    SetVisible(false);
    if (auto* stones = WQ_Hero_MingGeLogic::GetInstance()) stones->ShowHeroMingGe(m_hero);
}
