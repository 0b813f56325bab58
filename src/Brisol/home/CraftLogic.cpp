/*
 * Runs the window of a craft, from choosing recipe, material and number to taking the products.
 * What is being looked at in a list is kept apart from what has been chosen, and only the select
 * buttons carry the one over to the other. Starting goes in two steps: the start button opens the
 * number panel, whose confirm button sends the request. CraftJob takes the answer and owns the
 * state of the batch, from which Refresh decides what is visible. A running batch takes precedence
 * over the choices made here.
 */
#include "Brisol/home/CraftLogic.h"

#include "Brisol/home/CraftUI.h"
#include "Brisol/home/WQ_Home_BookStoreLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;

namespace {

// In the first material slot of a record it means that the batch names no material; GetMaterial
// then falls back to the choice.
constexpr std::uint16_t kNoMaterial = 65535;

// Null for an unknown ID, which callers use to tell whether the item exists.
const CItemCommon* ItemOf(std::int32_t id) {
    return CItemDetail::GetTheItemDetail()->GetItemByID(id);
}

}  // namespace

void CraftLogic::InitLogic(const std::string& strRootName) {
    using Self = CraftLogic;
    Logic::InitLogic(strRootName);
    // Without a root m_ui stays unset. SetVisible, Refresh and RefreshTime test for that before
    // they touch a widget.
    if (!GetRoot()) return;
    m_ui = AddWidgets(*GetRoot());
    LocalizeLabels(*m_ui);
    const CraftUI::Named named = m_ui->GetNamed();
    // These share the press handler for closing a window, while the buttons in the next list are
    // bound without it.
    for (const auto& [button, onClick] : {
             std::pair{m_ui->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick},
             // What is done waits for a bag with room.
             {m_ui->GetButton_CloseResultObject(), &Self::Button_CloseOnButtonClick},
             {named.closeSelector, &Self::Button_CloseSelectorOnButtonClick},
             {m_ui->GetButton_CloseSelectorMaterialObject(),
              &Self::Button_CloseSelectorMaterialOnButtonClick},
             {m_ui->GetButton_CloseMakeNumObject(), &Self::Button_CloseMakeNumOnButtonClick},
             {m_ui->GetButton_CloseTipsObject(), &Self::Button_CloseTipsOnButtonClick},
         })
        BindClick(button, onClick, &Logic::OnBtnCloseWindowPress);
    for (const auto& [button, onClick] : {
             std::pair{m_ui->GetButton_ShowSelectorObject(), &Self::Button_ShowSelectorOnButtonClick},
             {named.select, &Self::Button_SelectOnButtonClick},
             {named.source, &Self::Button_SourceOnButtonClick},
             {named.start, &Self::Button_StartOnButtonClick},
             {m_ui->GetButton_RankInfoObject(), &Self::Button_RankInfoOnButtonClick},
             {m_ui->GetIcon_MaterialItem1Object(), &Self::Icon_MaterialItem1OnButtonClick},
             {m_ui->GetButton_SelectMaterialObject(), &Self::Button_SelectMaterialOnButtonClick},
             {m_ui->GetButton_SelMakeNumObject(), &Self::Button_SelMakeNumOnButtonClick},
             {m_ui->GetButton_ResultOkObject(), &Self::Button_ResultOkOnButtonClick},
         })
        BindClick(button, onClick);
    // The recipe's icon opens the selector as its button does. It stays visible during a batch
    // when the button is hidden, so the handler itself has to turn such presses away.
    BindClick(m_ui->GetItemBaseIconObject(), {this, &Self::Button_ShowSelectorOnButtonClick});
    // The chooser gets its limits from Pieces, which works them out from the recipe, the material
    // and what the player holds.
    m_pieces.Bind(*this, *m_ui, {this, &CraftLogic::Pieces});
}

void CraftLogic::SetVisible(bool bShow) {
    if (!bShow || !m_ui) return Logic::SetVisible(bShow);
    // Opening the window forgets what was already asked for, so a lost answer or a failed batch
    // gets another try.
    m_job.AskAgain();
    // Panels left open the last time are closed. The result panel isn't among them, since
    // ShowResult decides on it by the state of the batch.
    for (SceneObject* panel : {m_ui->GetNamed().selector, m_ui->GetPanel_SelectorMaterialObject(),
                               m_ui->GetPanel_MakeNumObject(), m_ui->GetPanel_TipsObject()})
        ShowWidget(panel, false);
    Logic::SetVisible(true);
}

void CraftLogic::Choose(std::int32_t bookID) {
    // Another recipe may not accept the same material, so that choice is dropped. Choosing the
    // same recipe again keeps it, and 0 clears both.
    if (m_bookID != bookID) m_materialID = 0;
    m_bookID = bookID;
}

CraftLogic::EShowType CraftLogic::GetShowType() const {
    // The batch is asked first, so a recipe chosen here counts only while the craft is idle.
    // Comparisons with eType_Selected elsewhere rely on Empty and Selected coming before Producing
    // and Ending in the enum.
    const CraftJob::State state = m_job.GetState();
    if (state == CraftJob::State::Ending) return EShowType::eType_Ending;
    if (state == CraftJob::State::Producing) return EShowType::eType_Producing;
    return m_bookID != 0 ? EShowType::eType_Selected : EShowType::eType_Empty;
}

const SRecipeBook* CraftLogic::GetBook() const {
    const bool busy = m_job.GetState() != CraftJob::State::Idle;
    // During a batch the recipe is the one in the record, whatever was chosen here. Null when
    // nothing is chosen or the recipe isn't found.
    return busy ? m_job.GetBook() : Recipes::Find(m_kind.recipes, m_bookID);
}

std::uint16_t CraftLogic::GetMaterial(const SRecipeBook& book) const {
    // A batch shows the material it was begun with. Otherwise the player's choice holds if this
    // recipe accepts it, and BestMaterial steps in if not, as after Choose has reset it to 0. The
    // test against the recipe also lets the selector ask about one that isn't chosen yet.
    const std::uint16_t used = m_job.GetRecord().ustItemID[0];
    if (m_job.GetState() != CraftJob::State::Idle && used != kNoMaterial) return used;
    const auto& materials = book.m_lstMaterialItemIDs;
    const bool fits = std::find(materials.begin(), materials.end(), m_materialID) != materials.end();
    return fits ? m_materialID : Recipes::BestMaterial(book);
}

void CraftLogic::UpdateUI(const FrameTime&) {
    // It may be called over and over, as TakeFailedBatch asks once for a batch. While the window
    // is hidden a failed batch waits, so that the player gets to see the tip.
    if (IsShow()) m_job.TakeFailedBatch();
}

// What is seen

void CraftLogic::Refresh() {
    // The player is needed further down: SkillLevel and ShowRank use it without a test of their
    // own.
    if (!m_ui || !GameMain::m_GameMainPlayer) return;
    if (m_job.GetState() != CraftJob::State::Idle) Choose(0);  // the next batch begins with the choice
    const EShowType type = GetShowType();
    const bool selected = type == EShowType::eType_Selected, producing = type == EShowType::eType_Producing;
    const CraftUI::Named named = m_ui->GetNamed();
    ShowWidget(m_ui->GetPanel_RankEffectInfoObject(), type != EShowType::eType_Empty);
    ShowWidget(m_ui->GetPanel_MaterialsInfoObject(), selected);
    ShowWidget(named.changeHint, selected);
    ShowWidget(named.start, selected);
    ShowWidget(m_ui->GetButton_ShowSelectorObject(), type <= EShowType::eType_Selected);
    ShowWidget(m_ui->GetLabel_MakingObject(), producing);
    ShowWidget(m_ui->GetLabel_LeftTimeObject(), producing);
    ShowWidget(m_ui->GetSlider_LeftTimeObject(), producing);

    const SRecipeBook* book = GetBook();
    const std::uint16_t material = book ? GetMaterial(*book) : std::uint16_t{0};
    // Cleared first, so that no icon of an earlier recipe stays when there is none now.
    UICommon::ClearItemIcon(m_ui->GetItemBaseIconObject(), true, true);
    if (book)
        UICommon::SetItemBaseIcon(m_ui->GetItemBaseIconObject(), book->m_nItemID, {.bShowItemName = true});
    if (book && selected) ShowNeeds(*book, material);
    ShowRank();
    ShowRates(material);
    ShowResult();
    RefreshTime();
    m_pieces.Refresh();
}

void CraftLogic::ShowNeeds(const SRecipeBook& book, std::uint16_t material) {
    // Both cells show the need of a single piece, beside what the player holds. Money is shown as
    // an item like the material. A cell is emptied even if its item is unknown, so nothing old
    // remains in it.
    const auto show = [](Button* cell, std::int32_t item, std::int32_t need) {
        if (!cell) return;
        UICommon::ClearItemIcon(cell->Owner(), true, true);
        if (ItemOf(item))
            UICommon::SetItemBaseIcon(cell->Owner(), item,
                                      {.nCount = need,
                                       .eCount = IconLook::Count::Held,
                                       .eMeetColorType = eMeetTextColorType::eType_MeetSet2});
    };
    show(m_ui->GetIcon_MaterialItem1Object(), material, book.m_nNeedItemNum);
    show(m_ui->GetIcon_MaterialItem2Object(), kMoneyItem, book.m_nNeedMoney);
}

void CraftLogic::RefreshTime() {
    if (!m_ui || GetShowType() != EShowType::eType_Producing) return;
    const Product_Smith& job = m_job.GetRecord();
    const std::int64_t now = CServerTime::Instance()->GetNowTime(), end = m_job.EndTime();
    // The time left is kept between 0 and the whole, so a clock before the start or past the end
    // can't push the bar or the count out of range.
    const std::int64_t whole = end - job.nStartTime, left = std::clamp<std::int64_t>(end - now, 0, whole);
    // Whole division counts a piece once its time is full. With a start at 1000 and 3 pieces of
    // 60, the whole is 180; at 1130 there are 50 left, 3 * 130 / 180 gives 2, and the bar stands
    // at about 0.72. A batch without duration counts as fully made, which also avoids dividing by
    // zero.
    const std::int64_t made = whole > 0 ? job.ustNum * (whole - left) / whole : job.ustNum;
    SetText(m_ui->GetLabel_LeftTimeObject(), LogicCommon::GetTimeSpanString(left));
    SetText(m_ui->GetLabel_MakingObject(), FormatText("{0}/{1}", made, job.ustNum));
    if (Slider* bar = m_ui->GetSlider_LeftTimeObject())
        bar->SetValue(whole > 0 ? 1 - static_cast<float>(left) / static_cast<float>(whole) : 1);
}

// Needs a player; here it is reached through Refresh, which returns early without one.
std::int32_t CraftLogic::SkillLevel() const {
    return GameMain::m_GameMainPlayer->GetLiveSkillLevel(static_cast<std::int32_t>(m_kind.skill));
}

void CraftLogic::ShowRank() {
    const std::int32_t id = static_cast<std::int32_t>(m_kind.skill), level = SkillLevel();
    const auto* levels = CLiveSkillExp_wqTable::Instance();
    const CLiveSkill_wqPair* skill = CLiveSkill_wqTable::Instance()->Find(id);
    const CLiveSkillExp_wqPair* row = levels->Find(level);
    // An unknown craft leaves the labels and the bar as they are.
    if (!skill) return;
    if (!row) {  // who hasn't learned the craft reads where it begins
        const CLiveSkillExp_wqPair* first = levels->Find(1);
        SetText(m_ui->GetLabel_RankTitleObject(), first ? first->GetLiveSkillTitle(m_kind.skill) : "");
        SetText(m_ui->GetLabel_ExperienceRateObject(), "");
        if (Slider* bar = m_ui->GetSlider_ExperienceObject()) bar->SetValue(0);
        return;
    }
    // A craft without data of its own counts as having no experience yet.
    const SLiveSkillData* own = GameMain::m_GameMainPlayer->GetLiveSkill(id);
    const std::int64_t has = own ? own->n64CurSkillExp : 0, need = row->GetLiveSkillExp(m_kind.skill);
    // If the table has no row for the next level there is nothing to climb to: the text says so
    // and the bar is full. Otherwise the bar is the share reached, so 150 of 600 gives 0.25, and a
    // need of 0 gives an empty bar instead of a division by zero.
    const bool maxed = level > skill->m_nMaxLevel || !levels->Find(level + 1);
    SetText(m_ui->GetLabel_RankTitleObject(), row->GetLiveSkillTitle(m_kind.skill));
    SetText(m_ui->GetLabel_ExperienceRateObject(),
            maxed ? UICommon::GetString(eEnumType_SkillLevelUp1) : FormatText("{0}/{1}", has, need));
    if (Slider* bar = m_ui->GetSlider_ExperienceObject())
        bar->SetValue(maxed ? 1 : need > 0 ? static_cast<float>(has) / static_cast<float>(need) : 0);
}

void CraftLogic::ShowRates(std::uint16_t material) {
    const CItemCommon* item = ItemOf(material);
    // Kept in a variable because base and own point into it; they would dangle if it were a
    // temporary.
    const CLiveSkillRate rates = m_kind.rates();
    const auto* base = item ? rates.GetQualityRate(item->ustLevel, 0) : nullptr;
    const auto* own = item ? rates.GetQualityRate(item->ustLevel, SkillLevel()) : nullptr;
    // The first label is the chance from the material alone, the second what the craft's level
    // adds. With 2500 at level 0 and 3150 at the player's level they read 25 and 6.5. A chance
    // that shrinks with the level, as that of failing may, shows a gain of 0. Outcome 0 goes to
    // the labels numbered 1, and a material without chances shows zeros.
    for (int i = 0; i < 6; ++i) {
        const auto outcome = static_cast<std::size_t>(i);
        const std::int32_t chance = base ? (*base)[outcome] : 0;
        const std::int32_t gain = base && own ? std::max((*own)[outcome] - chance, 0) : 0;
        SetText(m_ui->GetLabel_MateRateObject(i + 1), FormatText("{0:0.##}", chance / 100.0));
        SetText(m_ui->GetLabel_RankRateObject(i + 1), FormatText("{0:0.##}", gain / 100.0));
    }
}

void CraftLogic::ShowResult() {
    const Product_Smith& job = m_job.GetRecord();
    const std::int32_t made = m_job.SumProduct();
    // A batch of which nothing came never opens this panel; TakeFailedBatch clears it away.
    const bool shown = GetShowType() == EShowType::eType_Ending && made > 0;
    ShowWidget(m_ui->GetPanel_ResultObject(), shown);
    if (!shown) return;
    const SRecipeBook* book = GetBook();
    SetText(m_ui->GetLabel_ResultNumObject(), FormatText("{0}/{1}", made, job.ustNum));
    // Experience counts the pieces begun, not those that came out: 5 begun, 3 made and 20 each
    // read 3/5 and 100.
    SetText(m_ui->GetLabel_ResultExpObject(),
            std::to_string(book ? std::int64_t{job.ustNum} * book->m_nRewardExp : 0));
    // The number above comes from the record, but forged pieces come with a separate answer. Until
    // then this list is empty, and the UI update after that answer fills it.
    const std::vector<CraftProduct> products = m_job.GetProducts();
    FillList<Entry_ProductCtrl>(
        m_ui->GetGrid_ResultItemsObject(), m_ui->GetNamed().product, products.size(),
        [this](Entry_ProductCtrl& row) { BindClick(&row, &CraftLogic::Evt_ResultItemClick); },
        [&products](Entry_ProductCtrl& row, std::size_t i) {
            // The row keeps the item for its click handler, which runs when this local list is
            // long gone.
            row.Item = products[i].item;
            const SItemBaseInfo& info = row.Item.itembaseinfo;
            UICommon::SetItemBaseIcon(
                row.GetItemBaseIconObject(), info.ustItemID,
                {.nQuality = products[i].quality,
                 .nCount = info.ustItemCount,
                 .eCount = info.ustItemCount > 1 ? IconLook::Count::Number : IconLook::Count::None,
                 .bShowItemName = true});
        });
}

void CraftLogic::Evt_ResultItemClick(SceneObject* row) {
    DebugCustom::Log(std::string("Evt_") + m_kind.name + "ResultItemClick");
    const SCharItem& item = row->Get<Entry_ProductCtrl>()->Item;
    // An item that is null as a record still has its ID, so the tips then describe the kind of
    // item instead of this piece.
    if (item.IsNull())
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(item.itembaseinfo.ustItemID);
    else
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(item);
}

void CraftLogic::Button_ResultOkOnButtonClick(SceneObject*) {
    // The panel stays open here. It closes through Refresh once the server's answer has changed
    // the record, so a refusal leaves the products in view.
    m_kind.take(m_ui->GetButton_ResultOkObject());
}

void CraftLogic::Button_RankInfoOnButtonClick(SceneObject*) {
    ShowWidget(m_ui->GetPanel_TipsObject(), true);
    SetText(m_ui->GetNamed().help, UICommon::GetString(m_kind.help));
}
void CraftLogic::Button_CloseTipsOnButtonClick(SceneObject*) {
    ShowWidget(m_ui->GetPanel_TipsObject(), false);
}

// Recipes

void CraftLogic::Button_ShowSelectorOnButtonClick(SceneObject*) {
    // The recipe can't be changed during a batch or before its products are taken.
    if (GetShowType() > EShowType::eType_Selected) return;
    ShowWidget(m_ui->GetNamed().selector, true);
    // Browsing begins at the chosen recipe and leaves m_bookID alone, so closing the selector
    // changes nothing.
    m_shownBookID = m_bookID;
    ShowBooks();
    if (Grid* list = m_ui->GetNamed().books) UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}
void CraftLogic::Button_CloseSelectorOnButtonClick(SceneObject*) {
    ShowWidget(m_ui->GetNamed().selector, false);
}

void CraftLogic::ShowBooks() {
    const CraftUI::Named named = m_ui->GetNamed();
    // What one can make, the best first; then what one could learn, the easiest first.
    std::vector<std::pair<std::array<std::int32_t, 4>, const SRecipeBook*>> books;
    for (const SRecipeBook* book : Recipes::All(m_kind.recipes)) {
        const bool learned = Recipes::IsLearned(m_kind.recipes, book->m_nID);
        const CItemCommon* item = ItemOf(book->m_nItemID);
        const std::int32_t level = item ? item->ustLevel : 0;
        // The keys compare from left to right: learned before unlearned, then recipes whose
        // product exists. Learned levels are negated, so 50 comes before 30, while unlearned ones
        // go from 30 to 50. The recipe's ID settles ties and keeps the order the same from one
        // call to the next.
        books.push_back({{!learned, !item, learned ? -level : level, book->m_nID}, book});
    }
    std::sort(books.begin(), books.end());
    const auto isShown = [this](const auto& book) { return book.second->m_nID == m_shownBookID; };
    // If nothing is chosen yet, or the recipe isn't in the list, the first one is shown, so the
    // details below have something to describe.
    if (!books.empty() && std::none_of(books.begin(), books.end(), isShown))
        m_shownBookID = books[0].second->m_nID;
    FillList<Entry_BluePrintCtrl>(
        named.books, named.book, books.size(),
        [this](Entry_BluePrintCtrl& row) { BindClick(&row, &CraftLogic::Evt_SelectBookClick); },
        [&](Entry_BluePrintCtrl& row, std::size_t i) {
            const SRecipeBook& book = *books[i].second;
            row.BookID = book.m_nID;
            UICommon::SetItemBaseIcon(row.GetItemBaseIconObject(), book.m_nItemID,
                                      {.bShowItemName = true, .bSelected = isShown(books[i])});
            // The alert marks recipes that are learned and can be made now, so the player needn't
            // open them one by one.
            UICommon::ShowAlertEx(row.Owner(), Recipes::IsLearned(m_kind.recipes, book.m_nID) &&
                                                   Recipes::CanMake(m_kind.recipes, book));
        });

    const SRecipeBook* book = Recipes::Find(m_kind.recipes, m_shownBookID);
    const bool learned = Recipes::IsLearned(m_kind.recipes, m_shownBookID);
    // A learned recipe can be selected, an unlearned one leads to where it is found. Without a
    // recipe both buttons are hidden.
    ShowWidget(named.select, book && learned);
    ShowWidget(named.source, book && !learned);
    if (!book) return;
    // This recipe is only being looked at, so the material chosen earlier counts if it fits here
    // too; otherwise its best one is shown.
    Recipes::ShowNeeds(*book, GetMaterial(*book),
                       {m_ui->GetLabel_Material1NameObject(), m_ui->GetLabel_Material1NumObject(),
                        m_ui->GetLabel_Material2NameObject(), m_ui->GetLabel_Material2NumObject()});
    ShowRecipe(*book);
}

void CraftLogic::Evt_SelectBookClick(SceneObject* row) {
    DebugCustom::Log(std::string("Evt_Select") + m_kind.name + "Click");
    m_shownBookID = row->Get<Entry_BluePrintCtrl>()->BookID;
    // Filling the list anew moves the mark and also renews the details and the two buttons.
    ShowBooks();
}

void CraftLogic::Button_SelectOnButtonClick(SceneObject*) {
    // Only here does the recipe looked at become the chosen one, and a different one resets the
    // material.
    Choose(m_shownBookID);
    ShowWidget(m_ui->GetNamed().selector, false);
    Refresh();
}

void CraftLogic::Button_SourceOnButtonClick(SceneObject*) {
    const SRecipeBook* book = Recipes::Find(m_kind.recipes, m_shownBookID);
    if (!GameLogicManager::GetInstance()->UILogic()->ChangeTo(GetLogicType(), eUI_WQ_Home_BookStore) || !book)
        return;
    // The store is first set to the kind and rank of the recipe, so that the recipe is listed when
    // it is scrolled to. It also learns from which window the player came.
    WQ_Home_BookStoreLogic::GetInstance()->ShowBookStore(m_kind.recipes, book->m_nRank);
    WQ_Home_BookStoreLogic::GetInstance()->ScrollToTarget(book->m_nID);
    WQ_Home_BookStoreLogic::GetInstance()->SetSource(GetLogicType());
}

// Materials

void CraftLogic::Icon_MaterialItem1OnButtonClick(SceneObject*) {
    const SRecipeBook* book = GetBook();
    // The icon can be pressed in other states too, but the material is open to choice only before
    // a batch.
    if (GetShowType() != EShowType::eType_Selected || !book) return;
    ShowWidget(m_ui->GetPanel_SelectorMaterialObject(), true);
    // Begins at the material that would be used now, be it chosen or the best one.
    m_shownMaterialID = GetMaterial(*book);
    ShowMaterials();
    if (Grid* list = m_ui->GetGrid_EntryListMaterialObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void CraftLogic::ShowMaterials() {
    const SRecipeBook* book = GetBook();
    if (!book) return;
    // A copy, because the materials the player has none of are struck out and the recipe's own
    // list must stay whole.
    std::vector<std::uint16_t> materials = book->m_lstMaterialItemIDs;
    std::erase_if(materials, [](std::uint16_t id) { return UICommon::GetItemCount(id) < 1; });
    FillList<Entry_MaterialCtrl>(
        m_ui->GetGrid_EntryListMaterialObject(), m_ui->GetNamed().material, materials.size(),
        [this](Entry_MaterialCtrl& row) {
            BindClick(&row, &CraftLogic::Evt_SelectMaterialClick);
            // The icon has a handler of its own, as a second press on it opens the item's
            // description.
            BindClick(row.GetItemBaseIconObject(), &CraftLogic::Evt_SelectMaterialIconClick);
        },
        [&](Entry_MaterialCtrl& row, std::size_t i) {
            row.ItemID = materials[i];
            if (Button* cell = row.GetItemBaseIconObject())
                UICommon::SetItemBaseIcon(cell->Owner(), row.ItemID,
                                          {.nCount = UICommon::GetItemCount(row.ItemID),
                                           .eCount = IconLook::Count::Number,
                                           .bShowItemName = true,
                                           .bSelected = row.ItemID == GetMaterial(*book),
                                           .bActive = row.ItemID == m_shownMaterialID});
        });
    SetText(m_ui->GetLabel_NoMaterialTipsObject(), UICommon::GetString(eEnumType_WQ_UseItem_NoMaterial));
    ShowWidget(m_ui->GetLabel_NoMaterialTipsObject(), materials.empty());
}

void CraftLogic::Evt_SelectMaterialClick(SceneObject* row) {
    DebugCustom::Log("Evt_SelectMaterialClick");
    m_shownMaterialID = row->Get<Entry_MaterialCtrl>()->ItemID;
    ShowMaterials();
}
void CraftLogic::Evt_SelectMaterialIconClick(SceneObject* icon) {
    DebugCustom::Log("Evt_SelectMaterialIconClick");
    // The press arrives at the icon, so its row is looked up above it. The row's own object is
    // passed on, since the other handler expects that.
    const auto* row = icon->GetAbove<Entry_MaterialCtrl>();
    // The first press chooses, the next one asks what it is.
    if (row->ItemID != m_shownMaterialID) return Evt_SelectMaterialClick(row->Owner());
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(row->ItemID);
}
void CraftLogic::Button_SelectMaterialOnButtonClick(SceneObject*) {
    // GetMaterial tests the choice against the recipe each time it is asked, so nothing needs
    // testing here.
    m_materialID = m_shownMaterialID;
    ShowWidget(m_ui->GetPanel_SelectorMaterialObject(), false);
    Refresh();
}
void CraftLogic::Button_CloseSelectorMaterialOnButtonClick(SceneObject*) {
    ShowWidget(m_ui->GetPanel_SelectorMaterialObject(), false);
}

// How many

NumberChooser::Range CraftLogic::Pieces() {
    const SRecipeBook* book = GetBook();
    if (!book) return {};
    // The smallest limit wins. With at most 10 pieces, 23 of a material that takes 3 each allow 7,
    // and 5000 money at 900 each allows 5, so the answer is 5. A need of 0 sets no limit and is
    // skipped, as it would divide by zero. The result may be 0, which the confirm button refuses.
    std::int64_t most = m_kind.mostPieces;
    if (book->m_nNeedItemNum > 0)
        most = std::min(most, UICommon::GetItemCount(GetMaterial(*book)) / book->m_nNeedItemNum);
    if (book->m_nNeedMoney > 0)
        most = std::min(most, UICommon::GetItemCount(kMoneyItem) / book->m_nNeedMoney);
    return {.most = most};
}

void CraftLogic::Button_StartOnButtonClick(SceneObject*) {
    const SRecipeBook* book = GetBook();
    const std::uint16_t material = book ? GetMaterial(*book) : std::uint16_t{0};
    const CItemCommon* item = ItemOf(material);
    // These tests ask whether a single piece could be made and send nothing. A product needs at
    // least one free slot, so the bag comes first.
    if (GameMain::m_GameMainPlayer->GetNullItemCount() < 1)
        return MessageTipsLogic::Tip(eEnumType_AckFetchItem4);
    if (!book) return m_job.Refuse(CraftJob::kNoBook);
    if (!item) return m_job.Refuse(CraftJob::kWrongMaterial);
    if (!UICommon::CheckNeed(kMoneyItem, book->m_nNeedMoney)) {
        // The tip gives the reason, and the window opened after it deals with the item that is
        // lacking. The material below is handled the same way.
        m_job.Refuse(CraftJob::kLittleMoney);
        return WQ_JumpToLogic::GetInstance()->ShowInfo(kMoneyItem, UICommon::GetString(eEnumType_Money),
                                                       GetLogicType());
    }
    if (!UICommon::CheckNeed(material, book->m_nNeedItemNum)) {
        m_job.Refuse(CraftJob::kFewMaterials);
        return WQ_JumpToLogic::GetInstance()->ShowInfo(
            material, UICommon::GetString(eEnumType_WQ_JumpUI_Title, item->strItemName), GetLogicType());
    }
    ShowWidget(m_ui->GetPanel_MakeNumObject(), true);
    // Starts at the greatest number possible, which the player can then lower.
    m_pieces.Choose(Pieces().most);
}

void CraftLogic::Button_CloseMakeNumOnButtonClick(SceneObject*) {
    ShowWidget(m_ui->GetPanel_MakeNumObject(), false);
}

void CraftLogic::Button_SelMakeNumOnButtonClick(SceneObject*) {
    // Closed before the tests, so a refusal ends the choice as well and the player begins again at
    // the start button.
    ShowWidget(m_ui->GetPanel_MakeNumObject(), false);
    const std::int64_t number = m_pieces.Number();
    const EShowType type = GetShowType();
    const SRecipeBook* book = GetBook();
    const std::uint16_t material = book ? GetMaterial(*book) : std::uint16_t{0};
    // The panel may have been open for a while, so what held at the start button is tested again,
    // now for the whole number. The state comes before the recipe because during a batch GetBook
    // would return the recipe of that batch.
    if (number < 1) return m_job.Refuse(CraftJob::kWrongNumber);
    if (type == EShowType::eType_Producing) return m_job.Refuse(CraftJob::kProducing);
    if (type == EShowType::eType_Ending) return m_job.Refuse(CraftJob::kEnding);
    if (!book) return m_job.Refuse(CraftJob::kNoBook);
    if (!Recipes::IsLearned(m_kind.recipes, book->m_nID)) return m_job.Refuse(CraftJob::kNotLearned);
    if (!ItemOf(material)) return m_job.Refuse(CraftJob::kWrongMaterial);
    // The number has 64 bits, so the product is worked out in 64 bits too: 5 pieces at 900 need
    // 4500.
    if (!UICommon::CheckNeed(kMoneyItem, book->m_nNeedMoney * number))
        return m_job.Refuse(CraftJob::kLittleMoney);
    if (!UICommon::CheckNeed(material, book->m_nNeedItemNum * number))
        return m_job.Refuse(CraftJob::kFewMaterials);
    // The start button is passed on rather than the one pressed, whose panel has just been closed.
    // The recipe, material and number go as 16-bit values, and Pieces offers no more than the
    // craft's mostPieces, 99 or 10.
    m_kind.start(m_ui->GetNamed().start, static_cast<std::uint16_t>(book->m_nID), material,
                 static_cast<std::uint16_t>(number));
}
