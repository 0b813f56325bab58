/*
 * Runs a window with two pages: an offer of heroes and items to buy, and the relationships, which
 * m_relationships draws by itself. The offer is read from the log in the player's record, and rows
 * carry both their place in it and the offer's id. Buying goes from the question to a check after
 * the player's yes, then to the server; a reset goes through m_reset. Successful answers bring a
 * new log, which replaces the old one before the window is redrawn. Details of a hero, the preview
 * and the help text open as panels over the pages.
 */
#include "Brisol/home/WQ_Home_RecruitHeroLogic.h"

#include <set>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TellRefusal.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/HeroInfoPanel.h"
#include "Brisol/roster/WQ_GeneralHeroInfoBoxLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/RecruitTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_Joins{1534};

// The values of m_nItemType. For any other value both HeroOf and ItemOf give null, and the row
// gets no button.
constexpr std::int32_t kHero = 1, kItem = 2;

// Falls back to an empty log while there is no player. Otherwise it refers to the live record, so
// take what is needed from it before TakeLog runs.
const RecruitHeroShop_Log& GetLog() {
    static const RecruitHeroShop_Log kNone;
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->Features().m_sRecruitHeroShopLog : kNone;
}
const CRecruitShops_wqPair* RowOf(std::uint16_t id) {
    return CRecruitShops_wqTable::Instance()->Find(id);
}
/// Null for an offer of something else.
const CHeroPair* HeroOf(const CRecruitShops_wqPair& offer) {
    return offer.m_nItemType == kHero ? CHeroTable::Instance()->GetHeroPair(offer.m_nItemID) : nullptr;
}
// Null for a hero, and also for an item the item table doesn't know. An offer that is null here
// and in HeroOf can't be sold.
const CItemCommon* ItemOf(const CRecruitShops_wqPair& offer) {
    return offer.m_nItemType == kItem ? CItemDetail::GetTheItemDetail()->GetItemByID(offer.m_nItemID)
                                      : nullptr;
}
OfferPrice PriceOf(const CRecruitShops_wqPair& offer) {
    return {offer.m_nSilverPrice, offer.m_nMoneyPrice};
}
// Looks for a hero of this kind by table id, not for one particular hero of the player's.
bool IsOwned(std::int32_t heroID) {
    return GameHeroMgr::GetInstance()->FindHeroByCsvID(static_cast<std::uint16_t>(heroID)) != nullptr;
}
// Gives false in every case, so a check can tell the reason and fail in one return, also behind an
// ||.
bool Refuse(eString_client_EnumType reason) {
    MessageTipsLogic::Tip(reason);
    return false;
}

}  // namespace

WQ_Home_RecruitHeroLogic::WQ_Home_RecruitHeroLogic()
    : m_reset(&OfferReset::Ask<Msg_C_S_Req_Tovu_RecruitHero_Reset>) {}

void WQ_Home_RecruitHeroLogic::InitData() {
    using Self = WQ_Home_RecruitHeroLogic;
    const WQ_Home_RecruitHeroUI& ui = *GetUI();
    BindClick(ui.GetButton_CloseObject(), &Self::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
    // The four panels share one handler, which finds out from the pressed button which panel to
    // close.
    for (Button* button :
         {ui.GetButton_CloseHelpBoxObject(), ui.GetButton_CloseHeroInfoObject(),
          ui.GetButton_CloseRecruitHeroPreviewObject(), ui.GetButton_CloseSelectorGiftObject()})
        BindClick(button, &Self::Button_ClosePanelOnButtonClick, &Logic::OnBtnCloseWindowPress);
    BindClick(ui.GetRadioButton_Page1Object(), &Self::RadioButton_PageOnCheckBoxChecked);
    BindClick(ui.GetRadioButton_Page2Object(), &Self::RadioButton_PageOnCheckBoxChecked);
    BindClick(ui.GetButton_RefreshHeroObject(), &Self::Button_RefreshHeroOnButtonClick);
    BindClick(ui.GetButton_RecruitHeroPreviewObject(), &Self::Button_RecruitHeroPreviewOnButtonClick);
    BindClick(ui.GetButton_HelpTipsObject(), &Self::Button_HelpTipsOnButtonClick);
    OnAnswer<&Self::OnReset>(this);
    OnAnswer<&Self::OnBuy>(this);
    OnMessage<&Self::OnLog>(this);
    // The second page receives its own messages, so it has to be registered along with the
    // window's.
    m_relationships.RegisterMessages();
}

// Opens on the recruit page with every panel closed, however the window was left. The lists are
// scrolled back only once the window is shown.
void WQ_Home_RecruitHeroLogic::SetVisible(bool bShow) {
    if (!bShow || !GetUI()) return Logic::SetVisible(bShow);
    m_reset.Clear();
    for (SceneObject* panel :
         {GetUI()->GetPanel_HelpBoxObject(), GetUI()->GetPanel_HeroInfoObject(),
          GetUI()->GetPanel_RecruitHeroPreviewObject(), GetUI()->GetPanel_SelectorGiftObject()})
        ShowWidget(panel, false);
    // Set directly and not through ShowPage, which would also redraw and scroll while the window
    // is still hidden.
    m_recruits = true;
    Logic::SetVisible(true);
    ResetLists();
}

void WQ_Home_RecruitHeroLogic::ResetLists() {
    for (const Grid* list : {GetUI()->GetGrid_RecruitListObject(), GetUI()->GetGrid_RelationshipListObject()})
        if (list) UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}
// Both page buttons arrive here. The first one's owner means recruits, any other sender the
// relationships.
void WQ_Home_RecruitHeroLogic::RadioButton_PageOnCheckBoxChecked(SceneObject* toggle) {
    const Toggle* recruits = GetUI()->GetRadioButton_Page1Object();
    ShowPage(recruits && recruits->Owner() == toggle);
}
// The page has to be stored first, as Refresh decides by m_recruits what to draw.
void WQ_Home_RecruitHeroLogic::ShowPage(bool recruits) {
    m_recruits = recruits;
    Refresh();
    ResetLists();
}

// Another offer

std::int64_t WQ_Home_RecruitHeroLogic::NextChange() {
    return OfferReset::NextChange(Cfg_Data::Instance()->m_RecruitHeroOffer, GetLog().nLastResetTime);
}
// Asks for the price of the coming reset: with 0 resets today that of the first, with 4 that of
// the fifth.
std::int64_t WQ_Home_RecruitHeroLogic::CalcRecruitResetPrice() {
    return Cfg_Data::Instance()->m_RecruitHeroOffer.m_ResetPrice.Get(GetLog().ustResetCountDaily + 1);
}
// Works only while the window is shown and a player exists; without one, the empty log would give
// a reset time that means nothing.
void WQ_Home_RecruitHeroLogic::UpdateUI(const FrameTime& time) {
    if (IsShow() && GameMain::m_GameMainPlayer) m_reset.Update(NextChange(), time.realNow);
}
void WQ_Home_RecruitHeroLogic::RefreshTime() {
    SetText(GetUI()->GetLabel_LeftTimeObject(), OfferReset::TimeLeft(NextChange()));
}

// Only heroes can raise the warning, since items and unknown ids give no hero. The limit itself
// counts: with a limit of 4, quality 4 warns and quality 3 doesn't.
bool WQ_Home_RecruitHeroLogic::IsNeedAlertHeroQuality() {
    const auto& ids = GetLog().ustRecruitID;
    return std::any_of(ids.begin(), ids.end(), [](std::uint16_t id) {
        const CRecruitShops_wqPair* offer = RowOf(id);
        const CHeroPair* hero = offer ? HeroOf(*offer) : nullptr;
        return hero && hero->m_nQuality >= Cfg_Data::Instance()->m_ustRecruitHeroAlertHeroQuality_Reset;
    });
}

// A valuable hero on offer brings its own question, which takes the place of the one naming the
// price. With neither, the question is empty.
void WQ_Home_RecruitHeroLogic::Button_RefreshHeroOnButtonClick(SceneObject*) {
    const std::int64_t price = CalcRecruitResetPrice();
    std::string question;
    if (IsNeedAlertHeroQuality())
        question = UICommon::GetString(eEnumType_WQ_Home_RecruitHero_Ask_Reset_HeroHighQuality);
    else if (Cfg_Data::Instance()->m_bRecruitHeroShowPrice_Reset)
        question = UICommon::GetString(eEnumType_WQ_Home_RecruitHero_Ask_Reset_ShowPrice, price);
    OfferReset::Wish wish{price, question, eEnumType_WQ_Home_RecruitHero_Tips_ResetCD};
    // The text for a price too high is set only when there is a question. Otherwise the wish keeps
    // its default for it.
    if (!question.empty()) wish.tooDear = eEnumType_WQ_Home_RecruitHero_Reset_Condition_Err3;
    m_reset.Pay(GetUI()->GetButton_RefreshHeroObject(), wish);
}

// The log is exchanged whole, and rows on screen stay as they were until the redraw. That is why
// buying compares place and id once more.
void WQ_Home_RecruitHeroLogic::TakeLog(const RecruitHeroShop_Log& log) {
    if (GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->Features().m_sRecruitHeroShopLog = log;
    UIUpdate::NeedUpdateUI();
}
// The wait is ended first, for success and refusal alike. On success nothing is said, as the new
// offer is seen in the redraw.
void WQ_Home_RecruitHeroLogic::OnReset(const MsgHeader&, const Msg_S_C_Ack_Tovu_RecruitHero_Reset& answer) {
    m_reset.Answered();
    if (answer.ustResult == answer.e_Succeed) return TakeLog(answer.stLog);
    if (m_reset.TellsRefusal())
        TellRefusal(answer.ustResult, eEnumType_WQ_Home_RecruitHero_Reset_Condition_Err1, 3);
}
void WQ_Home_RecruitHeroLogic::OnLog(const MsgHeader&, const Msg_S_C_Ack_Tovu_RecruitHero_Log& answer) {
    m_reset.Answered();
    TakeLog(answer.stLog);
}

// The offer

void WQ_Home_RecruitHeroLogic::Refresh() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    ShowWidget(GetUI()->GetPanel_RecruitListObject(), m_recruits);
    ShowWidget(GetUI()->GetPanel_RelationshipListObject(), !m_recruits);
    // Both buttons are set from m_recruits, so they are right even when the page was chosen by
    // SetVisible and not by a click.
    for (const auto& [toggle, lit] : {std::pair{GetUI()->GetRadioButton_Page1Object(), m_recruits},
                                      {GetUI()->GetRadioButton_Page2Object(), !m_recruits}}) {
        if (!toggle) continue;
        toggle->SetValue(lit);
        UICommon::SetButtonColor(toggle->Owner(), lit, eButtonColorType::eType_ToggleBtn);
    }
    // The relationships page needs nothing of what follows, so price, time and offer rows are left
    // as they are.
    if (!m_recruits) return m_relationships.Refresh();

    SetText(GetUI()->GetLabel_RefreshPriceObject(), std::to_string(CalcRecruitResetPrice()));
    RefreshTime();
    const auto& ids = GetLog().ustRecruitID;
    // Holds the places whose id has a table row. With ids {7, 0, 9} and no row for 0 it is {0, 2},
    // so the second row stands for place 2.
    std::vector<std::size_t> filled;
    for (std::size_t i = 0; i < ids.size(); ++i)
        if (RowOf(ids[i])) filled.push_back(i);
    // Without a row model the count passed is 0, so no row is asked for.
    const BoxCollider* model = GetUI()->GetEntry_RecruitItemInfoObject();
    FillList<Entry_RecruitItemInfoCtrl>(
        GetUI()->GetGrid_RecruitListObject(), GetUI()->GetEntry_RecruitItemInfoObject(),
        model ? filled.size() : 0,
        [this](Entry_RecruitItemInfoCtrl& row) {
            using Self = WQ_Home_RecruitHeroLogic;
            BindClick(row.GetButton_RecruitObject(), &Self::Evt_RecruitHeroOnButtonClick);
            BindClick(row.GetItemBaseIconObject(), &Self::Evt_SelectRecruitHeroIconClick);
            BindClick(row.GetHeroBaseIconObject(), &Self::Evt_SelectRecruitHeroIconClick);
        },
        [&](Entry_RecruitItemInfoCtrl& row, std::size_t i) {
            // Place and id are stored together, because a purchase must name both and both are
            // compared with the log.
            row.Index = filled[i];
            row.RecruitCfgID = ids[filled[i]];
            FillRow(row, *RowOf(row.RecruitCfgID));
        });
    SetText(GetUI()->GetLabel_NoRecruitHeroObject(),
            UICommon::GetString(eEnumType_WQ_Home_RecruitHero_NoHero));
    ShowWidget(GetUI()->GetLabel_NoRecruitHeroObject(), filled.empty());
}

// Does nothing without a cell or for an unknown hero. FillRow counts on this and passes 0 for an
// offer without a hero, whose icon it has just hidden.
void WQ_Home_RecruitHeroLogic::ShowHeroIcon(Button* cell, std::int32_t heroID) {
    const CHeroPair* hero = CHeroTable::Instance()->GetHeroPair(heroID);
    if (!cell || !hero) return;
    HeroInfoPanel::ShowIcon(cell->Owner(), heroID);
    HeroInfoPanel::ShowGlow(cell->Owner(), hero->m_nQuality);
}

// Sets each icon, label and background either way, so nothing depends on what the row showed
// before. An offer with neither hero nor item keeps its price but loses its button.
void WQ_Home_RecruitHeroLogic::FillRow(Entry_RecruitItemInfoCtrl& row, const CRecruitShops_wqPair& offer) {
    const CHeroPair* hero = HeroOf(offer);
    const CItemCommon* item = ItemOf(offer);
    ShowWidget(row.GetHeroBaseIconObject(), hero != nullptr);
    ShowWidget(row.GetItemBaseIconObject(), item != nullptr);
    ShowHeroIcon(row.GetHeroBaseIconObject(), hero ? offer.m_nItemID : 0);
    if (Button* cell = item ? row.GetItemBaseIconObject() : nullptr)
        UICommon::SetItemBaseIcon(
            cell->Owner(), offer.m_nItemID,
            {.nCount = offer.m_nItemCount, .eCount = IconLook::Count::Number, .bShowItemName = true});
    // The offer's own text goes first, then the hero's, then the item's, and at last an empty one.
    SetText(row.GetLabel_ItemDescObject(), !offer.m_strItemDesc.empty() ? offer.m_strItemDesc
                                           : hero                       ? hero->m_strDesc
                                           : item                       ? item->strItemDesc
                                                                        : "");
    SetText(row.GetLabel_titleObject(),
            UICommon::GetString(hero ? eEnumType_WQ_Home_RecruitHero_BtnTitleHero
                                     : eEnumType_WQ_Home_RecruitHero_BtnTitleItem));
    ShowWidget(row.GetButton_RecruitObject(), hero || item);
    SetText(row.GetLabel_MoneyNumObject(), PriceOf(offer).Text());
    UICommon::SetTextColor(row.GetLabel_MoneyNumObject(), PriceOf(offer).CanPay());
    ShowWidget(row.GetSprite_SilverBgObject(), PriceOf(offer).InSilver());
    ShowWidget(row.GetSprite_MoneyBgObject(), !PriceOf(offer).InSilver());
}

// An empty result means that the offer can't be sold and that the player has already been told
// why, so the caller just stops. Price and name are filled into the text in this order, for items
// followed by their number.
std::string WQ_Home_RecruitHeroLogic::Question(const CRecruitShops_wqPair& offer) {
    const OfferPrice price = PriceOf(offer);
    if (const CHeroPair* hero = HeroOf(offer))
        return UICommon::GetString(price.InSilver() ? eEnumType_WQ_Home_RecruitHero_Recruit_Ask_Silver_Tips
                                                    : eEnumType_WQ_Home_RecruitHero_Recruit_Ask_Money_Tips,
                                   price.Text(), LogicCommon::GetHeroName(*hero));
    if (const CItemCommon* item = ItemOf(offer))
        return UICommon::GetString(price.InSilver() ? eEnumType_WQ_Home_RecruitHero_BuyItem_Ask_Silver_Tips
                                                    : eEnumType_WQ_Home_RecruitHero_BuyItem_Ask_Money_Tips,
                                   price.Text(), item->strItemName, offer.m_nItemCount);
    Refuse(offer.m_nItemType == kHero ? eEnumType_WQ_Home_RecruitHero_Buy_Condition_Err7
                                      : eEnumType_WQ_Home_RecruitHero_Buy_Condition_Err11);
    return "";
}

// The id stored in the row is enough for the question. Whether that offer still lies in its place
// matters only after the answer.
void WQ_Home_RecruitHeroLogic::Evt_RecruitHeroOnButtonClick(SceneObject* button) {
    DebugCustom::Log(__func__);
    const auto* row = button->GetAbove<Entry_RecruitItemInfoCtrl>();
    const CRecruitShops_wqPair* offer = RowOf(row->RecruitCfgID);
    if (!offer) return void(Refuse(eEnumType_WQ_Home_RecruitHero_Buy_Condition_Err2));
    const std::string question = Question(*offer);
    if (question.empty()) return;
    MessageBoxLogic::ShowAlarm(
        question,
        [pressed = Ref<SceneObject>(button), index = row->Index, id = row->RecruitCfgID](bool yes) {
            if (yes && CanRecruitShopHeroItem(index, id))
                AskServer(pressed ? pressed->Get<Button>() : nullptr,
                          Msg_C_S_Req_Tovu_RecruitHero_Buy{static_cast<std::uint16_t>(index), id});
        },
        eShowYesOrNoType::eTypeYesNo);
}

// Tells the first reason that stands in the way and gives false, or gives true without a word. The
// order matters: the index must be known to lie inside the log before the id at that place is
// compared, and the offer must be known before its price is read.
bool WQ_Home_RecruitHeroLogic::CanRecruitShopHeroItem(std::size_t index, std::uint16_t id) {
    const CRecruitShops_wqPair* offer = RowOf(id);
    if (!offer) return Refuse(eEnumType_WQ_Home_RecruitHero_Buy_Condition_Err2);
    const auto& ids = GetLog().ustRecruitID;
    if (index >= ids.size()) return Refuse(eEnumType_WQ_Home_RecruitHero_Buy_Condition_Err1);
    if (ids[index] != id) return Refuse(eEnumType_WQ_Home_RecruitHero_Buy_Condition_Err4);
    if (!PriceOf(*offer).CanPay()) {
        // Lack of money has a plain text here, while lack of silver has a tip of its own that
        // returns nothing, hence the separate false.
        if (!PriceOf(*offer).InSilver()) return Refuse(eEnumType_WQ_Home_RecruitHero_Buy_Condition_Err6);
        LogicCommon::NotSilverTip();
        return false;
    }
    // An item needs an empty slot and is then done. What follows is for heroes, where the one must
    // not be owned already and there must be room for another.
    if (offer->m_nItemType == kItem)
        return GameMain::m_GameMainPlayer->GetNullItemCount() > 0 ||
               Refuse(eEnumType_WQ_Home_RecruitHero_Buy_Condition_Err12);
    if (IsOwned(offer->m_nItemID)) return Refuse(eEnumType_WQ_Home_RecruitHero_Buy_Condition_Err8);
    return !GameHeroMgr::GetInstance()->IsMax() || Refuse(eEnumType_WQ_Home_RecruitHero_Buy_Condition_Err9);
}

// The log is taken first, and by then the place may hold something else. So what was bought is
// looked up by the id in the answer, not through the log.
void WQ_Home_RecruitHeroLogic::OnBuy(const MsgHeader&, const Msg_S_C_Ack_Tovu_RecruitHero_Buy& answer) {
    if (answer.ustResult == answer.e_Succeed) {
        TakeLog(answer.stLog);
        const CRecruitShops_wqPair* offer = RowOf(answer.ustRecruitId);
        // The void() gives both branches the same type, so that nothing happens for an item. Only
        // a hero is welcomed.
        return offer && HeroOf(*offer) ? Welcome(offer->m_nItemID) : void();
    }
    TellRefusal(answer.ustResult, eEnumType_WQ_Home_RecruitHero_Buy_Condition_Err1, 13);
}

// Needs only the id, not the place: the table tells what to show even if the offer has changed
// since the row was drawn.
void WQ_Home_RecruitHeroLogic::Evt_SelectRecruitHeroIconClick(SceneObject* icon) {
    DebugCustom::Log(__func__);
    const CRecruitShops_wqPair* offer = RowOf(icon->GetAbove<Entry_RecruitItemInfoCtrl>()->RecruitCfgID);
    if (!offer) return;
    if (HeroOf(*offer))
        ShowHeroInfo(offer->m_nItemID);
    else
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(static_cast<std::uint16_t>(offer->m_nItemID));
}

// Panels

void WQ_Home_RecruitHeroLogic::ShowHeroInfo(std::int32_t heroID) {
    // An unknown hero leaves the panel closed instead of opening it with the last hero's details.
    // Offer rows and preview rows both come through here.
    if (!CHeroTable::Instance()->GetHeroPair(heroID)) return;
    ShowWidget(GetUI()->GetPanel_HeroInfoObject(), true);
    HeroInfoPanel(*GetUI()).Show(heroID);
}

// The box and the tip go together: if the hero or the box is missing, neither is shown.
void WQ_Home_RecruitHeroLogic::Welcome(std::int32_t heroID) {
    const CHeroPair* hero = CHeroTable::Instance()->GetHeroPair(heroID);
    WQ_GeneralHeroInfoBoxLogic* box = WQ_GeneralHeroInfoBoxLogic::GetInstance();
    if (!hero || !box) return;
    box->Welcome(static_cast<std::uint16_t>(heroID));
    MessageTipsLogic::Tip(UICommon::GetString(kText_Joins, LogicCommon::GetHeroName(*hero)));
}

void WQ_Home_RecruitHeroLogic::Button_RecruitHeroPreviewOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_RecruitHeroPreviewObject(), true);
    // The rows are filled before the list is scrolled back, so the position is reset for the new
    // content.
    ShowPreview();
    if (const Grid* list = GetUI()->GetGrid_EntryRecruitHeroPreviewObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

// Built from the whole table, not from the log, so it shows what can turn up and not what is on
// offer now. Offers without a positive weight and heroes below kRare are left out.
void WQ_Home_RecruitHeroLogic::ShowPreview() {
    constexpr std::int32_t kRare = 5;
    // Quality is negated so that the ascending order puts the highest first; equal qualities go by
    // id. Hero 12 of quality 5 in two offers and hero 30 of quality 6 give (-6, 30), (-5, 12),
    // (-5, 12).
    std::multiset<std::pair<std::int32_t, std::int32_t>> heroes;  // the best first, once for each offer
    for (const CRecruitShops_wqPair& offer : CRecruitShops_wqTable::Instance()->Rows())
        if (const CHeroPair* hero = offer.m_nWeight > 0 ? HeroOf(offer) : nullptr;
            hero && hero->m_nQuality >= kRare)
            heroes.insert({-hero->m_nQuality, offer.m_nItemID});
    // Copied because the rows are filled by index, which a multiset doesn't offer.
    const std::vector<std::pair<std::int32_t, std::int32_t>> rows(heroes.begin(), heroes.end());
    FillList<Entry_RecruitHeroPreviewCtrl>(
        GetUI()->GetGrid_EntryRecruitHeroPreviewObject(), GetUI()->GetEntry_RecruitHeroPreviewObject(),
        rows.size(),
        [this](Entry_RecruitHeroPreviewCtrl& row) {
            BindClick(&row, &WQ_Home_RecruitHeroLogic::Evt_SelectPreviewHeroClick);
        },
        [&rows](Entry_RecruitHeroPreviewCtrl& row, std::size_t i) {
            row.HeroID = rows[i].second;
            HeroInfoPanel::ShowIcon(row.GetHeroBaseIconObject(), row.HeroID);
            ShowWidget(row.GetLabel_OwnedObject(), IsOwned(row.HeroID));
        });
}
// The click is bound to the row itself, so the row type is on the sender and not somewhere above
// it as with the offer's buttons.
void WQ_Home_RecruitHeroLogic::Evt_SelectPreviewHeroClick(SceneObject* row) {
    DebugCustom::Log(__func__);
    ShowHeroInfo(row->Get<Entry_RecruitHeroPreviewCtrl>()->HeroID);
}

void WQ_Home_RecruitHeroLogic::Button_HelpTipsOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_HelpBoxObject(), true);
    SetText(GetUI()->GetLabel_HelpInfoDescObject(),
            UICommon::GetString(eEnumType_WQ_Home_RecruitHero_HelpInfoDesc));
}
// Closes the panel that has this very button below it. The name only finds a candidate; comparing
// the pointers keeps a panel open whose button merely has the same name.
void WQ_Home_RecruitHeroLogic::Button_ClosePanelOnButtonClick(SceneObject* button) {
    for (SceneObject* panel :
         {GetUI()->GetPanel_HelpBoxObject(), GetUI()->GetPanel_HeroInfoObject(),
          GetUI()->GetPanel_RecruitHeroPreviewObject(), GetUI()->GetPanel_SelectorGiftObject()})
        if (panel && panel->Below(button->Name()) == button) panel->SetActive(false);
}
