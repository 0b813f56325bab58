/*
 * Trades several manuals for one, as a row of the conversion table lays down. Two things make up
 * the state: m_row, the id of the chosen row, and m_slots, the manuals picked for it. Choosing a
 * row clears the picks and shows the window, and Refresh draws everything from those two. The
 * convert button checks on the client what it can before it asks the server; the answer clears the
 * picks and closes the window when no row can be converted any more.
 */
#include "Brisol/roster/WQ_MijiConvertLogic.h"

#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/TellRefusal.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/WindowParts.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

const CMartialConvertPair* FindRow(std::int32_t id) {
    return CMartialConvertTable::Instance()->GetMartialConvertPair(id);
}
// Takes null and hands it on, so TargetOf(FindRow(id)) needs only one check at the end. Null also
// means that the row names a manual the manuals' table doesn't have.
const CMartialCheatsPair* TargetOf(const CMartialConvertPair* row) {
    return row ? CMartialCheatsTable::Instance()->GetMartialCheatsPair(row->m_nMijiId) : nullptr;
}
// Rows whose manual is unknown are left out here, and ShowSheets relies on that when it reads the
// target unchecked. Rows that are used up stay in the list and are drawn gray.
std::vector<const CMartialConvertPair*> Offers() {
    return CMartialConvertTable::Instance()->FindAll(
        [](const CMartialConvertPair& row) { return TargetOf(&row); });
}
/// The character variable counts how often; without one a limit can't be kept.
bool IsUsedUp(const CMartialConvertPair& row) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // A maximum of 0 means no limit. With a maximum of 3, a count of 2 still allows a conversion
    // and a count of 3 doesn't. A limited row without a variable, or asked about while there is no
    // player, counts as used up.
    return row.m_nMaxNum > 0 &&
           (row.m_nQuestId < 1 || !player || player->GetCharVar(row.m_nQuestId) >= row.m_nMaxNum);
}

}  // namespace

void WQ_MijiConvertLogic::InitData() {
    using Self = WQ_MijiConvertLogic;
    const WQ_MijiConvertUI& ui = *GetUI();
    BindClick(ui.GetButton_CloseObject(), &Self::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
    BindClick(ui.GetButton_ConvertObject(), &Self::Button_ConvertOnButtonClick);
    BindClick(ui.GetItemBaseIconObject(), &Self::ItemBaseIconOnButtonClick);
    ManualSlots::Widgets places = ManualSlots::WidgetsOf(
        ui, ui.GetEntry_MaterialMijiObject(), UICommon::GetString(eEnumType_WQ_UseItem_NoMaterial));
    // Has to be set before InitData, which is handed the finished set of widgets.
    places.unknownKind = "bool_dao";
    m_slots.InitData(*this, places);
    OnAnswer<&Self::OnConvert>(this);
}

// An unknown id closes the window rather than leaving the former row on show. The picks go because
// they were made for another row's needs, and m_row is set before SetVisible, which would
// otherwise fall back to the first offer.
void WQ_MijiConvertLogic::ShowConvertMiji(std::int32_t nConvertId) {
    if (!FindRow(nConvertId)) return SetVisible(false);
    m_row = nConvertId;
    m_slots.Clear();
    SetVisible(true);
}

void WQ_MijiConvertLogic::SetVisible(bool bShow) {
    if (!bShow) m_slots.Clear();
    if (bShow && !FindRow(m_row)) {  // nobody has said which: it begins with the first
        const std::vector<const CMartialConvertPair*> rows = Offers();
        // Without a single offer the request to show turns into one to hide. A row that is still
        // in the table is kept, so the window opens again with the one last chosen.
        bShow = !rows.empty();
        m_row = bShow ? rows.front()->m_nID : 0;
    }
    Logic::SetVisible(bShow);
}

void WQ_MijiConvertLogic::Refresh() {
    const CMartialConvertPair* row = FindRow(m_row);
    if (!GetUI() || !row) return;
    // The two panels share one place: either the materials or the note that the limit is reached.
    ShowWidget(GetUI()->GetPanel_ConvertMaterialObject(), !IsUsedUp(*row));
    ShowWidget(GetUI()->GetPanel_ConvertMaxTipsObject(), IsUsedUp(*row));
    RefreshMijiInfo(*row);
    // The slots must learn what the row needs before they are drawn and before WhyNot below judges
    // the picks against it.
    m_slots.Ask(row->m_lstNeedMiji);
    m_slots.Refresh();
    UICommon::ShowReady(GetUI()->GetButton_ConvertObject(), !IsUsedUp(*row) && !m_slots.WhyNot());
    ShowSheets();
}

void WQ_MijiConvertLogic::ShowSheets() {
    const std::vector<const CMartialConvertPair*> rows = Offers();
    FillList<Entry_SheetCtrl>(
        GetUI()->GetGrid_SheetsObject(), GetUI()->GetEntry_SheetObject(), rows.size(),
        [this](Entry_SheetCtrl& cell) {
            // The handler reads the id from the clicked cell and captures no row, so it stays
            // right when the cell is filled with another one later.
            OnClick(&cell, [this](SceneObject* clicked) {
                ShowConvertMiji(clicked->Get<Entry_SheetCtrl>()->Index);
            });
        },
        [this, &rows](Entry_SheetCtrl& cell, std::size_t i) {
            // Index comes first because the selection mark below compares it with m_row.
            cell.Index = rows[i]->m_nID;
            UICommon::SetItemBaseIcon(cell.Owner(), TargetOf(rows[i])->m_nItemId,
                                      {.bShowGray = IsUsedUp(*rows[i]), .bSelected = cell.Index == m_row});
        });
}

void WQ_MijiConvertLogic::RefreshMijiInfo(const CMartialConvertPair& row) {
    const CMartialCheatsPair* target = TargetOf(&row);
    const auto* manual =
        target ? CItemDetail::GetTheItemDetail()->GetItemByID<CItemReel>(target->m_nItemId) : nullptr;
    // An unknown manual, or an item that isn't a CItemReel, ends it here: the icon, rank and
    // description are then left as they were.
    if (!manual) return;
    if (const Button* cell = GetUI()->GetItemBaseIconObject())
        UICommon::SetItemBaseIcon(cell->Owner(), manual->ustItemID, {.bShowItemName = true});
    SetText(GetUI()->GetLabel_MijiRankObject(), TableCommon::GetSkillPinjin(manual->ustLevel));
    const auto& skill = target->GetMijiBaseSkill();
    const CItemSkill* definition = CItemDetail::GetTheItemDetail()->GetSkillByID(skill.ustSkillID);
    const bool tellsDamage = GameLogicManager::GetInstance()->ModuleCfg().SingleSkillVersion();
    // In the single-skill version the description is a pattern that the harm is put into;
    // otherwise it is shown as it stands.
    SetText(GetUI()->GetLabel_MijiDescObject(),
            tellsDamage ? FormatText(skill.strSkillDesc, UICommon::GetBaseHarm(definition, 1))
                        : skill.strSkillDesc);
}

void WQ_MijiConvertLogic::ItemBaseIconOnButtonClick(SceneObject*) {
    if (const CMartialCheatsPair* target = TargetOf(FindRow(m_row)))
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(static_cast<std::uint16_t>(target->m_nItemId));
}

void WQ_MijiConvertLogic::Button_ConvertOnButtonClick(SceneObject*) {
    const CMartialConvertPair* row = FindRow(m_row);
    if (!row) return MessageTipsLogic::Tip(eEnumType_WQ_MarrialConvert_Err2);
    // Must come before IsUsedUp, which is true for this case as well and would give the player the
    // wrong reason.
    if (row->m_nMaxNum > 0 && row->m_nQuestId < 1)
        return MessageTipsLogic::Tip(eEnumType_WQ_MarrialConvert_Err6);
    if (IsUsedUp(*row)) return MessageTipsLogic::Tip(eEnumType_WQ_MarrialConvert_Err7);
    if (const auto reason = m_slots.WhyNot()) {
        using enum ManualSlots::Refusal;
        return MessageTipsLogic::Tip(*reason == Number    ? eEnumType_WQ_MarrialConvert_Err8
                                     : *reason == NotHeld ? eEnumType_WQ_MarrialConvert_Err9
                                     : *reason == Unfit   ? eEnumType_WQ_MarrialConvert_Err10
                                                          : eEnumType_WQ_MarrialConvert_Err11);
    }
    // Only reached when the row exists, has uses left and the slots have no objection. Both ids
    // travel as 16 bits, so table ids must stay within 65535.
    AskServer(GetUI()->GetButton_ConvertObject(),
              Msg_C_S_Req_Tovu_Convert_Miji{static_cast<std::uint16_t>(row->m_nID),
                                            static_cast<std::uint16_t>(row->m_nMijiId), m_slots.Picked()});
}

void WQ_MijiConvertLogic::OnConvert(const MsgHeader&, const Msg_S_C_Ack_Tovu_Convert_Miji& message) {
    // Goes to TellRefusal together with the server's result code, so the order of the entries
    // matters: add new ones where their code belongs.
    constexpr eString_client_EnumType kRefusals[] = {
        eEnumType_WQ_MarrialConvert_Err1,  eEnumType_WQ_MarrialConvert_Err2,
        eEnumType_WQ_MarrialConvert_Err3,  eEnumType_WQ_MarrialConvert_Err4,
        eEnumType_WQ_MarrialConvert_Err5,  eEnumType_WQ_MarrialConvert_Err6,
        eEnumType_WQ_MarrialConvert_Err7,  eEnumType_WQ_MarrialConvert_Err8,
        eEnumType_WQ_MarrialConvert_Err9,  eEnumType_WQ_MarrialConvert_Err10,
        eEnumType_WQ_MarrialConvert_Err11, eEnumType_WQ_MarrialConvert_Err12};
    // Asked for before the result is looked at, so a refusal refreshes the windows too.
    UIUpdate::NeedUpdateUI();
    if (message.ustResult != Msg_S_C_Ack_Tovu_Convert_Miji::e_Convert_Succeed)
        return TellRefusal(message.ustResult, kRefusals);
    m_slots.Clear();
    const auto canConvert = [](const CMartialConvertPair& row) {
        return TargetOf(&row) && !IsUsedUp(row) && ManualSlots::HasAll(row.m_lstNeedMiji);
    };
    // All rows are asked, not just the one on show: the window stays open while any known manual
    // with uses left has all its materials at hand.
    if (CMartialConvertTable::Instance()->FindAll(canConvert).empty()) SetVisible(false);
}
