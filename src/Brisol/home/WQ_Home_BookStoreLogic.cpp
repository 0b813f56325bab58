/*
 * Runs the shop window for recipe books: a type and a rank choose the page, the page lists its
 * books, and a purchase goes through a question box to the server. m_type and m_rank hold the
 * page, and the code that changes them calls ScrollToTarget, which refreshes the list before it
 * scrolls. Rows carry just a book ID, and the click handlers look the book up again in the table
 * of m_type. The player's learned books are replaced only from the server's answer, in OnBuy.
 * SetSource has to come after the opening, since SetVisible(true) clears the source.
 */
#include "Brisol/home/WQ_Home_BookStoreLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/DataAnalyst.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

// Has to match the RadioButton_Page widgets that the UI declares, numbered 1 to 4.
constexpr std::int32_t kRanks = 4;

// Used both before asking the server and for its answer, so both tell a missing book in the same
// words.
eString_client_EnumType NoSuchBook(eRecipe type) {
    return type == eRecipe::eType_Smith ? eEnumType_WQ_BookStore_Buy_Tip4 : eEnumType_WQ_BookStore_Buy_Tip5;
}

}  // namespace

void WQ_Home_BookStoreLogic::InitData() {
    using Self = WQ_Home_BookStoreLogic;
    BindClick(GetUI()->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    // Either button hides both info panels, as only one of them is shown at a time.
    for (Button* button :
         {GetUI()->GetButton_CloseSmithInfoObject(), GetUI()->GetButton_CloseAlchemyInfoObject()})
        BindClick(button, &Self::Button_CloseInfoOnButtonClick, &Logic::OnBtnCloseWindowPress);
    BindClick(GetUI()->GetRadioButton_SmithObject(), &Self::RadioButton_OnCheckBoxChecked);
    BindClick(GetUI()->GetRadioButton_AlchemyObject(), &Self::RadioButton_OnCheckBoxChecked);
    for (std::int32_t rank = 1; rank <= kRanks; ++rank)
        BindClick(GetUI()->GetRadioButton_PageObject(rank), &Self::RadioButton_OnCheckBoxChecked);
    // One template serves both answers. Its body can stay in this source file because it is
    // instantiated here.
    OnAnswer<&Self::OnBuy<Msg_S_C_Ack_Buy_Equip_Book>>(this);
    OnAnswer<&Self::OnBuy<Msg_S_C_Ack_Buy_Elixir_Book>>(this);
}

void WQ_Home_BookStoreLogic::Button_CloseOnButtonClick(SceneObject*) {
    // The source is taken out before anything is closed, so it is used for one closing only.
    // SetVisible(false) returns early and would leave it set.
    const eAllUIs source = std::exchange(m_source, eUI_None);
    SetVisible(false);
    if (source != eUI_None) GameLogicManager::GetInstance()->SetUIVisable(source, true);
}

void WQ_Home_BookStoreLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    // The page is reset on opening, not on closing. The UI is looked at only after the base call.
    if (!bShow || !GetUI()) return;
    m_source = eUI_None;
    Button_CloseInfoOnButtonClick(nullptr);
    m_type = eRecipe::eType_Smith;
    m_rank = 1;
    ScrollToTarget(0);
}

void WQ_Home_BookStoreLogic::ShowBookStore(eRecipe eType, std::int32_t nRank) {
    // This has to come first: it resets the page to forge, rank 1, and would overwrite a type and
    // rank set before it. A rank outside 1 to 4 therefore opens rank 1: asking for alchemy with
    // rank 7 shows alchemy, rank 1.
    SetVisible(true);
    m_type = eType;
    if (nRank >= 1 && nRank <= kRanks) m_rank = nRank;
    ScrollToTarget(0);
}

// Rebuilds the page first, then counts rows until it meets the book. With cells 110 high, a book
// in the third row has place 2 and the list moves to -220. If no row has the ID, the list goes
// back to its top, which is how a change of page uses it with 0.
void WQ_Home_BookStoreLogic::ScrollToTarget(std::int32_t nBookID) {
    Grid* list = GetUI() ? GetUI()->GetGrid_BookListObject() : nullptr;
    if (!list) return;
    Refresh();
    std::size_t place = 0;
    for (const Entry_BookItemCtrl* row : list->Owner()->AllBelow<Entry_BookItemCtrl>()) {
        if (row->BookID == nBookID)
            return UICommon::SetScrollViewPos(
                list->Owner(), 0, -static_cast<std::int32_t>(static_cast<float>(place) * list->cell.y));
        ++place;
    }
    UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void WQ_Home_BookStoreLogic::RadioButton_OnCheckBoxChecked(SceneObject* toggle) {
    // All the tabs share this handler, so the pressed one is found by comparing its owner with the
    // object clicked.
    const auto is = [toggle](const Component* widget) { return widget && widget->Owner() == toggle; };
    const std::pair before(m_type, m_rank);
    if (is(GetUI()->GetRadioButton_SmithObject())) m_type = eRecipe::eType_Smith;
    if (is(GetUI()->GetRadioButton_AlchemyObject())) m_type = eRecipe::eType_Alchemy;
    for (std::int32_t rank = 1; rank <= kRanks; ++rank)
        if (is(GetUI()->GetRadioButton_PageObject(rank))) m_rank = rank;
    // Pressing the tab that is already chosen only lights it again; the list keeps its place.
    if (before == std::pair(m_type, m_rank)) return ShowTabs();  // the press has put out its light
    ScrollToTarget(0);
}

// Decides only how a rank tab looks. A locked rank can still be opened, and each book on it is
// then judged by its own unlock level. A rank without a configured level counts as locked, and so
// does every rank while there is no main hero.
bool WQ_Home_BookStoreLogic::IsBookRankUnlock(std::int32_t nRank) const {
    const Cfg_Data& settings = *Cfg_Data::Instance();
    const auto& levels = m_type == eRecipe::eType_Smith ? settings.m_dictUnlock_Blueprint_Equip
                                                        : settings.m_dictUnlock_Blueprint_Elixir;
    const std::int32_t* level = levels.Find(nRank);
    return level && GameHeroMgr::GetInstance()->GetMainHero() &&
           GameHeroMgr::GetInstance()->GetMainHeroLevel() >= *level;
}

void WQ_Home_BookStoreLogic::ShowTabs() {
    const auto show = [](Toggle* tab, bool lit, bool open) {
        if (!tab) return;
        tab->SetValue(lit);
        // A locked rank stays grey and is not highlighted, even while its page is the one shown.
        UICommon::SetButtonColor(tab->Owner(), lit && open,
                                 open ? eButtonColorType::eType_ToggleBtn : eButtonColorType::eType_GrayBtn);
    };
    show(GetUI()->GetRadioButton_SmithObject(), m_type == eRecipe::eType_Smith, true);
    show(GetUI()->GetRadioButton_AlchemyObject(), m_type == eRecipe::eType_Alchemy, true);
    for (std::int32_t rank = 1; rank <= kRanks; ++rank) {
        Toggle* tab = GetUI()->GetRadioButton_PageObject(rank);
        if (SceneObject* title = tab ? tab->Owner()->Below("Label_Title") : nullptr)
            SetText(title->Get<Label>(), TableCommon::GetBookRankTitle(rank));
        show(tab, rank == m_rank, IsBookRankUnlock(rank));
    }
}

void WQ_Home_BookStoreLogic::Refresh() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    ShowTabs();
    std::vector<const SRecipeBook*> books = Recipes::All(m_type);
    std::erase_if(books, [this](const SRecipeBook* book) { return book->m_nRank != m_rank; });
    // Sorts by learned first, then by unlock level. As false comes before true, books still to be
    // bought stand on top: a learned book of level 10 and unlearned ones of levels 30 and 20 are
    // listed as 20, 30, 10. Equal books keep the order of the table.
    std::stable_sort(books.begin(), books.end(), [this](const SRecipeBook* a, const SRecipeBook* b) {
        return std::pair(Recipes::IsLearned(m_type, a->m_nID), a->m_nUnlockLv) <
               std::pair(Recipes::IsLearned(m_type, b->m_nID), b->m_nUnlockLv);
    });
    FillList<Entry_BookItemCtrl>(
        GetUI()->GetGrid_BookListObject(), GetUI()->GetEntry_BookItemObject(), books.size(),
        [this](Entry_BookItemCtrl& row) {
            // The handlers read the row's BookID when clicked, so a row that is filled with
            // another book needs no new binding.
            BindClick(row.GetButton_InfoObject(), &WQ_Home_BookStoreLogic::Evt_SelectBookClick);
            BindClick(row.GetButton_BuyObject(), &WQ_Home_BookStoreLogic::Evt_BuyBookClick);
        },
        [&](Entry_BookItemCtrl& row, std::size_t i) {
            const SRecipeBook& book = *books[i];
            const bool learned = Recipes::IsLearned(m_type, book.m_nID);
            const bool unlocked = GameHeroMgr::GetInstance()->GetMainHeroLevel() >= book.m_nUnlockLv;
            row.BookID = book.m_nID;
            UICommon::SetItemBaseIcon(row.GetItemBaseIconObject(), book.m_nItemID, {.bShowItemName = true});
            SetText(row.GetLabel_UnlockObject(),
                    UICommon::GetString(eEnumType_WQ_BookStore_UnlockLv, book.m_nUnlockLv));
            SetText(row.GetLabel_MoneyNumObject(), LogicCommon::FormatMoneyString(book.m_nPrice, true));
            // The price is coloured by whether the player can pay it now. The buy button does not
            // depend on that; Evt_BuyBookClick tells the player when money is short.
            UICommon::SetTextColor(row.GetLabel_MoneyNumObject(),
                                   UICommon::CheckNeed(kMoneyItem, book.m_nPrice));
            // A book is in one of three states. Learned shows only the mark; unlocked shows the
            // price and the buy button; locked shows the price and the level needed. At hero level
            // 30, an unlearned book of level 35 is locked.
            ShowWidget(row.GetLabel_MoneyNumObject(), !learned);
            ShowWidget(row.GetButton_BuyObject(), !learned && unlocked);
            ShowWidget(row.GetSprite_LearnedObject(), learned);
            ShowWidget(row.GetLabel_UnlockObject(), !learned && !unlocked);
        });
}

void WQ_Home_BookStoreLogic::Evt_SelectBookClick(SceneObject* button) {
    DebugCustom::Log("Evt_SelectBookClick");
    if (const SRecipeBook* book = Recipes::Find(m_type, button->GetAbove<Entry_BookItemCtrl>()->BookID))
        ShowInfo(*book);
}

// Needs a book from the table of m_type: the type picks the panel and also decides which pair the
// book is cast to. A book of the other type would be read as the wrong structure.
void WQ_Home_BookStoreLogic::ShowInfo(const SRecipeBook& book) {
    const WQ_Home_BookStoreUI& ui = *GetUI();
    const bool smith = m_type == eRecipe::eType_Smith;
    ShowWidget(ui.GetPanel_SmithInfoObject(), smith);
    ShowWidget(ui.GetPanel_AlchemyInfoObject(), !smith);
    UICommon::SetItemBaseIcon(smith ? ui.GetSmithItemBaseIconObject() : ui.GetAlchemyItemBaseIconObject(),
                              book.m_nItemID, {.bShowItemName = true});
    // Worked out once and passed on, as both branches list their needs for this same material.
    const std::uint16_t material = Recipes::BestMaterial(book);
    if (smith) {
        Recipes::ShowEquip(static_cast<const CBook_Equip_wqPair&>(book),
                           {ui.GetLabel_SmithTypeObject(), ui.GetLabel_SmithEquipReqObject(),
                            ui.GetLabel_SmithBaseAttributObject(), ui.GetLabel_SmithAffixAttributObject()});
        return Recipes::ShowNeeds(
            book, material,
            {ui.GetLabel_SmithMaterial1NameObject(), ui.GetLabel_SmithMaterial1NumObject(),
             ui.GetLabel_SmithMaterial2NameObject(), ui.GetLabel_SmithMaterial2NumObject()});
    }
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(book.m_nItemID);
    SetText(ui.GetLabel_AlchemyDescObject(), item ? item->strItemDesc : "");
    SetText(ui.GetLabel_AlchemyEffectObject(), static_cast<const CBook_Elixir_wqPair&>(book).m_strEffect);
    Recipes::ShowNeeds(book, material,
                       {ui.GetLabel_AlchemyMaterial1NameObject(), ui.GetLabel_AlchemyMaterial1NumObject(),
                        ui.GetLabel_AlchemyMaterial2NameObject(), ui.GetLabel_AlchemyMaterial2NumObject()});
}

void WQ_Home_BookStoreLogic::Button_CloseInfoOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_SmithInfoObject(), false);
    ShowWidget(GetUI()->GetPanel_AlchemyInfoObject(), false);
}

void WQ_Home_BookStoreLogic::Evt_BuyBookClick(SceneObject* button) {
    DebugCustom::Log("Evt_BuyBookClick");
    const SRecipeBook* book = Recipes::Find(m_type, button->GetAbove<Entry_BookItemCtrl>()->BookID);
    const CItemCommon* item = book ? CItemDetail::GetTheItemDetail()->GetItemByID(book->m_nItemID) : nullptr;
    // The checks run from missing book to level, learned and money, and the first that fails gives
    // the only tip. A book whose item is unknown counts as missing, because the question needs the
    // item's name.
    if (!item) return MessageTipsLogic::Tip(NoSuchBook(m_type));
    if (GameHeroMgr::GetInstance()->GetMainHeroLevel() < book->m_nUnlockLv)
        return MessageTipsLogic::Tip(eEnumType_WQ_BookStore_Buy_Tip1);
    if (Recipes::IsLearned(m_type, book->m_nID))
        return MessageTipsLogic::Tip(eEnumType_WQ_BookStore_Buy_Tip2);
    if (!UICommon::CheckNeed(kMoneyItem, book->m_nPrice))
        return MessageTipsLogic::Tip(eEnumType_WQ_BookStore_Buy_Tip3);
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(eEnumType_WQ_BookStore_Buy_Confirm,
                            LogicCommon::FormatMoneyString(book->m_nPrice, true), item->strItemName),
        [this, type = m_type, id = static_cast<std::uint16_t>(book->m_nID),
         pressed = Ref<SceneObject>(button)](bool yes) {
            if (yes) SendBuy(pressed ? pressed->Get<Button>() : nullptr, type, id);
        },
        eShowYesOrNoType::eTypeYesNo);
}

void WQ_Home_BookStoreLogic::SendBuy(Component* button, eRecipe eType, std::uint16_t bookID) {
    if (eType == eRecipe::eType_Smith)
        AskServer(button, Msg_C_S_Req_Tovu_Buy_Equip_Book{bookID});
    else
        AskServer(button, Msg_C_S_Req_Tovu_Buy_Elixir_Book{bookID});
    // Looked up by the given type, not by m_type, for the same reason. The event is reported
    // without waiting for the server's answer.
    const SRecipeBook* book = Recipes::Find(eType, bookID);
    if (const CItemCommon* item =
            book ? CItemDetail::GetTheItemDetail()->GetItemByID(book->m_nItemID) : nullptr)
        DataAnalyst::GAOnGameEventAttribute(
            "Buy", {{"item", item->strItemName}, {"amount", "1"}, {"price", std::to_string(book->m_nPrice)}});
}

template <typename T>
void WQ_Home_BookStoreLogic::OnBuy(const MsgHeader&, const T& answer) {
    constexpr bool kSmith = std::is_same_v<T, Msg_S_C_Ack_Buy_Equip_Book>;
    using Result = Msg_S_C_Ack_Buy_Equip_Book;
    // Each answer has only one of the two lists, so the choice has to be made at compile time;
    // with a plain if, the other branch would not compile. The reference avoids copying the list.
    const auto& learned = [&answer]() -> const auto& {
        if constexpr (kSmith)
            return answer.cEquip_Book;
        else
            return answer.cElixir_Book;
    }
    ();
    // Who has learned it already hasn't heard the answer to an earlier purchase.
    const bool isNews = answer.m_emResualt == Result::emRE_Success ||
                        (answer.m_emResualt == Result::emRE_AlreadyLearned && learned[0] != 0);
    // The answer's list replaces the player's whole list. An answer of AlreadyLearned whose list
    // begins with 0 is not taken over, so it leaves the known books as they are. Without a player
    // nothing is stored, but the tip below is still shown.
    if (LocalPlayer* player = isNews ? GameMain::m_GameMainPlayer : nullptr) {
        const std::vector<std::uint8_t> ids(learned.begin(), learned.end());
        kSmith ? player->UpdateEquipBookIDs(ids) : player->UpdateElixirBookIDs(ids);
        UIUpdate::NeedUpdateUI();
    }
    switch (answer.m_emResualt) {
        case Result::emRE_Success:
            return;
        case Result::emRE_AlreadyLearned:
            return MessageTipsLogic::Tip(eEnumType_WQ_BookStore_Buy_Tip2);
        case Result::emRE_BookNotFound:
            // The type comes from the kind of answer, as m_type may have changed since the
            // request.
            return MessageTipsLogic::Tip(NoSuchBook(kSmith ? eRecipe::eType_Smith : eRecipe::eType_Alchemy));
        case Result::emRE_MoneyNotEnough:
            return MessageTipsLogic::Tip(eEnumType_WQ_BookStore_Buy_Tip3);
        case Result::emRE_LevelTooLow:
            return MessageTipsLogic::Tip(eEnumType_WQ_BookStore_Buy_Tip1);
        default:
            return MessageTipsLogic::Tip(eEnumType_Fail);
    }
}
