/*
 * Shows the heroes who join for gifts, and handles giving gifts and recruiting. Refresh sorts the
 * table's heroes into rows, and each row carries the id that its buttons read back when clicked. A
 * gift or a recruitment is checked here first and then sent to the server; the relationship
 * changes only when an answer brings a new log. TakeLog stores that log with the player and asks
 * for the windows to be updated. The panel with the gifts belongs to one relationship at a time,
 * the one in m_giftTo.
 */
#include "Brisol/home/RelationshipPage.h"

#include <set>

#include "Brisol/home/WQ_Home_RecruitHeroLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TellRefusal.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CColor_Configure.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/RecruitTables.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/HeldButton.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

// Null for an unknown relationship. Callers have to check, as ids also come from answers and from
// m_giftTo, which starts at 0.
const CRelationshipHero_wqPair* RowOf(std::int32_t relationshipID) {
    return CRelationshipHero_wqTable::Instance()->GetRelationshipHero_wqPairByRelationId(relationshipID);
}
const CHeroPair* HeroOf(const CRelationshipHero_wqPair& row) {
    return CHeroTable::Instance()->GetHeroPair(row.m_nHeroID);
}
bool IsOwned(const CRelationshipHero_wqPair& row) {
    return GameHeroMgr::GetInstance()->FindHeroByCsvID(static_cast<std::uint16_t>(row.m_nHeroID)) != nullptr;
}
/// At most what is needed.
std::int32_t ValueOf(const CRelationshipHero_wqPair& row) {
    // With 230 gained of 200 needed this gives 200, so neither the text nor the bar runs past its
    // end. Without a player it is 0.
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player ? std::min(player->GetRecruitRelationshipHeroValue(row.m_nRelationID), row.m_nRelationValue)
                  : 0;
}
// ValueOf stops at the value needed, so this holds exactly when that is reached. A hero who needs
// 0 is reached from the start.
bool IsReached(const CRelationshipHero_wqPair& row) {
    return ValueOf(row) >= row.m_nRelationValue;
}
// 150 of 200 gives 0.75. A hero who needs nothing has a full bar, which also avoids dividing by 0.
float ShareOf(const CRelationshipHero_wqPair& row) {
    return row.m_nRelationValue > 0
               ? static_cast<float>(ValueOf(row)) / static_cast<float>(row.m_nRelationValue)
               : 1;
}
/// Null for what is no gift.
const CItemCommon* GiftOf(std::uint16_t itemID) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(itemID);
    const bool isGift =
        item && item->nAddResult_Type == static_cast<std::int32_t>(emDanYaoShowType::eType_Relation);
    return isGift ? item : nullptr;
}
/// "+60", by how much it raises the relationship.
std::string AmountOf(const CItemCommon& gift) {
    // A nAddResult_VarType other than 0 means a percentage. The pattern has one part each for
    // above, below and equal to 0: 60 becomes "+60", -60 becomes "-60" and 0 leaves nothing.
    return gift.nAddResult_VarType != 0 ? FormatText("{0:+#%;-#%;''}", gift.nAddResult_Var)
                                        : FormatText("{0:+#;-#;''}", gift.nAddResult_Var);
}
// Gives false so that a check can show its tip and end in one return statement.
bool Refuse(eString_client_EnumType reason) {
    MessageTipsLogic::Tip(reason);
    return false;
}

}  // namespace

void RelationshipPage::RegisterMessages() {
    OnAnswer<&RelationshipPage::OnGift>(this);
    OnAnswer<&RelationshipPage::OnRecruit>(this);
    OnMessage<&RelationshipPage::OnLog>(this);
}

void RelationshipPage::Refresh() {
    // The array is the sorting key, compared from left to right: heroes not yet owned come first,
    // then those that the hero table knows, then the lower index, the higher quality and the lower
    // hero id. Quality is negated because the sort is ascending: 5 becomes -5 and so comes before
    // 3 as -3. Rows with a status of 0 or less aren't shown.
    std::vector<std::pair<std::array<std::int32_t, 5>, const CRelationshipHero_wqPair*>> rows;
    for (const CRelationshipHero_wqPair& row : CRelationshipHero_wqTable::Instance()->Rows())
        if (const CHeroPair* hero = HeroOf(row); row.m_nStatus > 0)
            rows.push_back(
                {{IsOwned(row), !hero, row.m_nIndex, hero ? -hero->m_nQuality : 0, row.m_nHeroID}, &row});
    std::sort(rows.begin(), rows.end());
    const WQ_Home_RecruitHeroUI& ui = *m_window.GetUI();
    FillList<Entry_RelationshipHeroInfoCtrl>(
        ui.GetGrid_RelationshipListObject(), ui.GetEntry_RelationshipHeroInfoObject(), rows.size(),
        [this](Entry_RelationshipHeroInfoCtrl& row) {
            using Self = RelationshipPage;
            // The buttons are bound without knowing which hero a row shows. The handlers read
            // RelationshipID from the row at the click, so a row can be filled with another hero
            // and keep its bindings.
            const auto bind = [this](Button* button, void (Self::*onClick)(SceneObject*)) {
                if (button) m_window.BindClick(button->Owner(), UIMsgClickNotify(this, onClick));
            };
            bind(row.GetButton_GiveGiftObject(), &Self::Evt_GiveGiftRelationshipHeroOnButtonClick);
            bind(row.GetButton_RecruitObject(), &Self::Evt_RecruitRelationshipHeroOnButtonClick);
            bind(row.GetHeroBaseIconObject(), &Self::Evt_SelectRelationshipHeroIconClick);
        },
        [&](Entry_RelationshipHeroInfoCtrl& row, std::size_t i) { FillRow(row, *rows[i].second); });
    // An open gift panel shows the same relationship value and the counts of gifts, both of which
    // change with a gift given, so it is filled again along with the list. A closed one is filled
    // when it opens.
    if (ui.GetPanel_SelectorGiftObject() && ui.GetPanel_SelectorGiftObject()->ActiveSelf()) {
        ShowGiftHero();
        ShowGifts();
    }
}

void RelationshipPage::FillRow(Entry_RelationshipHeroInfoCtrl& row, const CRelationshipHero_wqPair& hero) {
    // Exactly one of the three holds, and it decides what the row offers: a mark for an owned
    // hero, the recruit button at 200 of 200, the gift button with bar and numbers at 150 of 200.
    const bool owned = IsOwned(hero), reached = !owned && IsReached(hero), open = !owned && !reached;
    // The click handlers find their hero by this id, so it has to be set on every filling.
    row.RelationshipID = hero.m_nRelationID;
    m_window.ShowHeroIcon(row.GetHeroBaseIconObject(), hero.m_nHeroID);
    SetText(row.GetLabel_ItemDescObject(), HeroOf(hero) ? HeroOf(hero)->m_strDesc : "");
    ShowWidget(row.GetSprite_LearnedObject(), owned);
    ShowWidget(row.GetButton_RecruitObject(), reached);
    ShowWidget(row.GetButton_GiveGiftObject(), open);
    ShowWidget(row.GetLabel_SelectorRelationshipObject(), open);
    ShowWidget(row.GetSlider_SelectorRelationshipObject(), open);
    ShowWidget(row.GetLabel_SelectorRelationshipVarObject(), open);
    SetText(row.GetLabel_SelectorRelationshipVarObject(),
            FormatText("{0}/{1}", ValueOf(hero), hero.m_nRelationValue));
    if (Slider* bar = row.GetSlider_SelectorRelationshipObject()) bar->SetValue(ShareOf(hero));
}

void RelationshipPage::Evt_SelectRelationshipHeroIconClick(SceneObject* icon) {
    DebugCustom::Log(__func__);
    if (const auto* row = RowOf(icon->GetAbove<Entry_RelationshipHeroInfoCtrl>()->RelationshipID))
        m_window.ShowHeroInfo(row->m_nHeroID);
}

// The log is replaced as a whole, not merged with the one before. The update is asked for even
// without a player.
void RelationshipPage::TakeLog(const RelationshipHero_Log& log) {
    if (GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->Features().m_sRelationshipHeroLog = log;
    UIUpdate::NeedUpdateUI();
}
void RelationshipPage::OnLog(const MsgHeader&, const Msg_S_C_Ack_Tovu_RelationHero_Log& answer) {
    TakeLog(answer.stLog);
}

// Gifts

void RelationshipPage::Evt_GiveGiftRelationshipHeroOnButtonClick(SceneObject* button) {
    DebugCustom::Log(__func__);
    const WQ_Home_RecruitHeroUI& ui = *m_window.GetUI();
    // Set before the panel is filled: ShowGiftHero reads it now, and Give reads it at each gift.
    m_giftTo = button->GetAbove<Entry_RelationshipHeroInfoCtrl>()->RelationshipID;
    ShowWidget(ui.GetPanel_SelectorGiftObject(), true);
    ShowGiftHero();
    ShowGifts();
    // The list goes back to its start only when the panel is opened. Refresh leaves the position
    // alone, so the player doesn't lose his place while giving.
    if (const Grid* list = ui.GetGrid_GiftListObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void RelationshipPage::ShowGiftHero() {
    const CRelationshipHero_wqPair* row = RowOf(m_giftTo);
    const CHeroPair* hero = row ? HeroOf(*row) : nullptr;
    // The panel keeps its former texts if the relationship or its hero isn't in the tables.
    if (!hero) return;
    const WQ_Home_RecruitHeroUI& ui = *m_window.GetUI();
    SetText(ui.GetLabel_SelectorGiftTitleObject(), LogicCommon::GetHeroName(*hero));
    SetText(ui.GetLabel_SelectorRelationshipVarObject(),
            FormatText("{0}/{1}", ValueOf(*row), row->m_nRelationValue));
    if (Slider* bar = ui.GetSlider_SelectorRelationshipObject()) bar->SetValue(ShareOf(*row));
}

std::vector<std::uint16_t> RelationshipPage::OwnedGifts() {
    // Holds each kind of gift once, however many stacks of it are in the bag, with the highest
    // item number first: stacks of 301, 305 and 301 give 305, 301.
    std::set<std::uint16_t, std::greater<>> gifts;
    if (GameMain::m_GameMainPlayer)
        for (const CCharItem& item : GameMain::m_GameMainPlayer->GetBag().GetPackItems())
            if (!item.IsNull() && GiftOf(item.itembaseinfo.ustItemID))
                gifts.insert(item.itembaseinfo.ustItemID);
    return {gifts.begin(), gifts.end()};
}

void RelationshipPage::ShowGifts() {
    const WQ_Home_RecruitHeroUI& ui = *m_window.GetUI();
    const std::vector<std::uint16_t> gifts = OwnedGifts();
    FillList<Entry_RelationshipHeroGiftCtrl>(
        ui.GetGrid_GiftListObject(), ui.GetEntry_RelationshipHeroGiftObject(), gifts.size(),
        [this](Entry_RelationshipHeroGiftCtrl& row) {
            using Self = RelationshipPage;
            if (Button* give = row.GetButton_UseItemObject()) {
                // The item is read from the row at the click, not when the button is bound, since
                // filling the list again may have put another gift there.
                m_window.OnClick(give, [this, &row, give](SceneObject*) { Give(row.ItemID, give); });
                // The first call notes which gift the press began with, and later ones go on only
                // while the row still shows it. If the last 305 is used up and 301 moves into the
                // row, 301 differs from m_heldGift and the result is false, so the player doesn't
                // give away something he never chose. Give's own false, after a refusal, is passed
                // on in the same way.
                HeldButton::Add(give, 0.1f, [this, &row, give](bool first) {
                    if (first) m_heldGift = row.ItemID;
                    return row.ItemID == m_heldGift && Give(row.ItemID, give);
                });
            }
            if (Button* icon = row.GetItemBaseIconObject())
                m_window.BindClick(icon->Owner(), UIMsgClickNotify(this, &Self::Evt_SelectGiftIconClick));
        },
        [&gifts](Entry_RelationshipHeroGiftCtrl& row, std::size_t i) {
            // Never null, as OwnedGifts has picked the items by the same test.
            const CItemCommon& gift = *GiftOf(gifts[i]);
            // Comes before the colour and the icon, which read it from the row, as do the clicks
            // later.
            row.ItemID = gifts[i];
            SetText(row.GetLabel_ValueObject(),
                    UICommon::GetString(eEnumType_Nature_Relation) + " " + AmountOf(gift));
            if (Label* value = row.GetLabel_ValueObject())
                value->SetTint(CItemDetail::GetTheItemDetail()->GetQualityColorEx(row.ItemID, -1));
            if (Button* cell = row.GetItemBaseIconObject())
                UICommon::SetItemBaseIcon(
                    cell->Owner(), row.ItemID,
                    {.nCount = UICommon::GetItemCount(row.ItemID), .eCount = IconLook::Count::Number});
        });
    SetText(ui.GetLabel_NoGiftTipsObject(),
            UICommon::GetString(eEnumType_WQ_Home_RecruitHero_UseItem_NoGift));
    ShowWidget(ui.GetLabel_NoGiftTipsObject(), gifts.empty());
}

void RelationshipPage::Evt_SelectGiftIconClick(SceneObject* icon) {
    DebugCustom::Log(__func__);
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(icon->GetAbove<Entry_RelationshipHeroGiftCtrl>()->ItemID);
}

// The result tells only whether a request was sent; the value rises when OnGift receives the
// answer. The checks use what the client knows at that moment, and the first that fails shows its
// tip: unknown relationship, hero already owned, value already reached, none of the item left.
// Since a held button comes here again and again, they are made anew for each gift.
bool RelationshipPage::Give(std::uint16_t itemID, Button* button) {
    DebugCustom::Log("Evt_SelectGiftClick");
    const CRelationshipHero_wqPair* row = RowOf(m_giftTo);
    if (!row) return Refuse(eEnumType_WQ_Home_RelationHero_GiveGift_Condition_Err1);
    if (IsOwned(*row)) return Refuse(eEnumType_WQ_Home_RelationHero_GiveGift_Condition_Err2);
    if (IsReached(*row)) return Refuse(eEnumType_WQ_Home_RelationHero_GiveGift_Condition_Err3);
    if (UICommon::GetItemCount(itemID) < 1)
        return Refuse(eEnumType_WQ_Home_RelationHero_GiveGift_Condition_Err6);
    AskServer(button,
              Msg_C_S_Req_Tovu_RelationHero_GiveGift{static_cast<std::uint16_t>(row->m_nRelationID),
                                                     static_cast<std::uint16_t>(row->m_nHeroID), itemID});
    return true;
}

void RelationshipPage::OnGift(const MsgHeader&, const Msg_S_C_Ack_Tovu_RelationHero_GiveGift& answer) {
    if (answer.ustResult != answer.e_Success) {
        // The answer to the last gift that was needed was lost: from now on the hero can be recruited.
        if (answer.ustResult == answer.e_RelationMax && answer.stLog.stRelationshipLog[0].ustValue > 0)
            TakeLog(answer.stLog);
        return TellRefusal(answer.ustResult, eEnumType_WQ_Home_RelationHero_GiveGift_Condition_Err1, 10);
    }
    // Comes before the lookups, so the new values are kept even if the tables lack the gift or the
    // hero and no tip can be made.
    TakeLog(answer.stLog);
    const CItemCommon* gift = GiftOf(answer.ustItemId);
    const CRelationshipHero_wqPair* row = RowOf(answer.ustRelationId);
    const CHeroPair* hero = row ? HeroOf(*row) : nullptr;
    if (!gift || !hero) return;
    // The hero's name is coloured by his quality, the gift's amount by the gift's level.
    MessageTipsLogic::Tip(UICommon::GetString(
        eEnumType_WQ_Home_RelationHero_GiveGift_Ack_Tips, UICommon::QualityColorString(hero->m_nQuality),
        LogicCommon::GetHeroName(*hero), UICommon::QualityColorString(gift->ustLevel),
        UICommon::GetString(eEnumType_Nature_Relation), AmountOf(*gift)));
}

// Who has had enough of them

bool RelationshipPage::CanRelationHeroRecruit(std::int32_t relationshipID) {
    // Static and given only the id, so that the question's callback can use it without the page. A
    // true result also means that the row and its hero exist.
    const CRelationshipHero_wqPair* row = RowOf(relationshipID);
    if (!row) return Refuse(eEnumType_WQ_Home_RelationHero_Recruit_Condition_Err1);
    if (!HeroOf(*row)) return Refuse(eEnumType_WQ_Home_RelationHero_Recruit_Condition_Err2);
    if (IsOwned(*row)) return Refuse(eEnumType_WQ_Home_RelationHero_Recruit_Condition_Err3);
    return IsReached(*row) || Refuse(eEnumType_WQ_Home_RelationHero_Recruit_Condition_Err5);
}

void RelationshipPage::Evt_RecruitRelationshipHeroOnButtonClick(SceneObject* button) {
    DebugCustom::Log(__func__);
    // The id is taken now, because the row may show another hero by the time the player answers.
    const std::int32_t id = button->GetAbove<Entry_RelationshipHeroInfoCtrl>()->RelationshipID;
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(eEnumType_WQ_Home_RelationHero_Recruit_Ask_Tips),
        [id, pressed = Ref<SceneObject>(button)](bool yes) {
            // Checked after the answer rather than before the question, as things may change while
            // the box is open. A no ends it without a tip.
            if (!yes || !CanRelationHeroRecruit(id)) return;
            // RowOf can't give null here, since CanRelationHeroRecruit has just found the same
            // row.
            const CRelationshipHero_wqPair& row = *RowOf(id);
            // The button may be gone by now; the request is then sent without one.
            AskServer(pressed ? pressed->Get<Button>() : nullptr,
                      Msg_C_S_Req_Tovu_RelationHero_Recruit{static_cast<std::uint16_t>(row.m_nRelationID),
                                                            static_cast<std::uint16_t>(row.m_nHeroID)});
        },
        eShowYesOrNoType::eTypeYesNo);
}

void RelationshipPage::OnRecruit(const MsgHeader&, const Msg_S_C_Ack_Tovu_RelationHero_Recruit& answer) {
    if (answer.ustResult == answer.e_Succeed) {
        // The log is stored before the welcome, and also when the relationship isn't in the table
        // and nobody can be welcomed.
        TakeLog(answer.stLog);
        const CRelationshipHero_wqPair* row = RowOf(answer.ustRelationId);
        return row ? m_window.Welcome(row->m_nHeroID) : void();
    }
    TellRefusal(answer.ustResult, eEnumType_WQ_Home_RelationHero_Recruit_Condition_Err1, 8);
}
