/*
 * Shows the moves of a heavenly book in cells and panels: a single move, the list of all moves,
 * and a summary of the book. A move's level is not stored but worked out from the book's level,
 * and that level picks the value put into its description. The window supplies the current book
 * and its level row, which the summary reads each time it opens. Clicking a row in the list of all
 * moves leads to the same panel that ShowSkillInfo fills for a single move. Move id 0 stands for
 * an empty slot throughout.
 */
#include "Brisol/roster/TianShuMovePanels.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/HeroRecords.h"
#include "Brisol/roster/WQ_Hero_TianShuLogic.h"
#include "Brisol/roster/WindowParts.h"
#include "Brisol/tables/TianShuTables.h"
#include "Brisol/ui/CommonTexts.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_OpensAt{1517}, kText_Move{1519};

using Move = CTianShu_ZSPair;
using UI = WQ_Hero_TianShuUI;

// Null both for id 0, which is not even looked up, and for an id that the table lacks. Callers
// have to handle null before they read a move.
const Move* FindMove(std::int32_t id) {
    return id != 0 ? CTianShu_ZSTable::Instance()->GetTianShu_ZSPair(id) : nullptr;
}
void SetSprite(Sprite* sprite, const std::string& name) {
    if (sprite) sprite->SetSpriteName(name);
}
std::string Effect(const Move& move, std::int32_t moveLevel) {
    return FormatText(move.m_strDesc, move.GetAddProVar(moveLevel));
}

}  // namespace

// The range includes both ends: eType_1 and eType_6 get the second text. Every number outside it,
// also one that the enum doesn't name, gets the first.
const std::string& TianShuData::GetSkillTypeDesc(std::int32_t nType) {
    const auto type = static_cast<eTianShu_ZS_Type>(nType);
    const bool isRate = type >= eTianShu_ZS_Type::eType_1 && type <= eTianShu_ZS_Type::eType_6;
    return CString_clientTable::GetString(isRate ? eEnumType_TianShu_ZhaoShi_Type2
                                                 : eEnumType_TianShu_ZhaoShi_Type1);
}

// Fills one cell from nothing but its arguments and the tables, so that a reused cell keeps
// nothing of its former move: without a move, icons are hidden and texts emptied.
void ZhaoShiCtrl::InitData(std::int32_t moveId, std::int32_t bookLevel, std::int32_t slot, bool mayAdd) {
    const std::int32_t opens = SystemCommon::Instance()->GetTianShuOpenLevelByIndex(slot);
    const Move* move = FindMove(moveId);
    SetSprite(Getbase_iconObject(), move ? move->m_strIcon : "");
    ShowWidget(Getbase_iconObject(), move != nullptr);
    SetSprite(Getbase_typeObject(), move ? move->m_strTypeIcon : "");
    ShowWidget(Getbase_typeObject(), move != nullptr);
    SetText(GetLabel_NameObject(), move ? move->m_strName : "");
    SetText(GetLabel_LevelObject(), move ? std::to_string(move->GetZhaoShiLevel(bookLevel)) : "");
    ShowWidget(GetLabel_LevelObject(), move != nullptr);
    // The add sign and the lock text exclude each other by level. If a slot opens at 20, an empty
    // one shows the lock text at book level 19; at 20 that goes and the add sign appears, provided
    // the caller allows adding.
    ShowWidget(Getbase_addObject(), mayAdd && moveId == 0 && bookLevel >= opens);
    SetText(GetLabel_lockTipsObject(), UICommon::GetString(kText_OpensAt, opens));
    ShowWidget(GetLabel_lockTipsObject(), bookLevel < opens);
}

void TianShuMovePanels::InitData() {
    const UI& ui = *m_window.GetUI();
    m_window.OnClick(ui.GetButton_ShowSkillAllObject(), {this, &TianShuMovePanels::ShowAllSkill});
    m_window.OnClick(ui.GetButton_TotalProObject(), {this, &TianShuMovePanels::Panel_TianShuInfo});
    // Each closing button is paired with the one panel that it hides. A new panel of this kind
    // belongs here and also in Close, which hides them without a click.
    const std::pair<Button*, SceneObject*> closing[] = {
        {ui.GetButton_CloseMakeObject(), ui.GetPanel_SkillInfoObject()},
        {ui.GetButton_CloseShowSkillObject(), ui.GetPanel_ScrollViewShowSkillObject()},
        {ui.GetButton_CloseTianShuInfoObject(), ui.GetPanel_TianShuInfoObject()},
    };
    // The handler keeps a Ref and asks it for the panel at the click, rather than holding on to
    // the raw pointer from now.
    for (const auto& [button, panel] : closing)
        m_window.OnClick(button, [panel = Ref(panel)](SceneObject*) { ShowWidget(panel.Get(), false); });
}

void TianShuMovePanels::Close() {
    const UI& ui = *m_window.GetUI();
    for (SceneObject* panel : {ui.GetPanel_SkillInfoObject(), ui.GetPanel_ScrollViewShowSkillObject(),
                               ui.GetPanel_TianShuInfoObject()})
        ShowWidget(panel, false);
}

void TianShuMovePanels::ShowSkillInfo(std::int32_t moveId, std::int32_t bookLevel, bool next) {
    const Move* move = FindMove(moveId);
    // For an empty slot or an unknown move the panel stays as it is, neither opened nor closed.
    if (!move) return;
    const UI& ui = *m_window.GetUI();
    // `later` is the book level at which the move reaches its next level. With the move at level 3
    // it is asked for level 4; a result of zero or less counts as no further level and hides the
    // part about what comes next.
    const std::int32_t level = move->GetZhaoShiLevel(bookLevel),
                       later = move->GetZhaoShiUnLockLevel(level + 1);
    const std::string& type = TianShuData::GetSkillTypeDesc(move->m_nType);
    ShowWidget(ui.GetPanel_SkillInfoObject(), true);
    SetSprite(ui.GetBase_SkilliconObject(), move->m_strIcon);
    SetSprite(ui.GetBase_SkillTypeObject(), move->m_strTypeIcon);
    SetText(ui.GetBase_SkillNameObject(), move->m_strName);
    SetText(ui.GetLabel_SkillLevelObject(), UICommon::GetString(kText_Level, level));
    SetText(ui.GetLabel_Name_XGObject(), type);
    SetText(ui.GetLabel_SkillDescObject(), Effect(*move, level));
    ShowWidget(ui.GetPanel_NextAttributeObject(), next && later > 0);
    SetText(ui.GetLabel_NextName_XGObject(), type);
    SetText(ui.GetLabel_NextSkillDescObject(), Effect(*move, level + 1));
    SetText(ui.GetLabel_LockDescObject(), UICommon::GetString(eEnumType_TianShu_ZhaoShi_Type3, later));
}

void TianShuMovePanels::ShowAllSkill(SceneObject*) {
    const UI& ui = *m_window.GetUI();
    const std::vector<Move>& moves = CTianShu_ZSTable::Instance()->Rows();
    ShowWidget(ui.GetPanel_ScrollViewShowSkillObject(), true);
    // The first function ties a row to its click, the second gives it its move. nPairID carries
    // the move's id from the one to the other, as the click handler is given only the row.
    FillList<Entry_TianShuSkillCtrl>(
        ui.GetGrid_EntrySkillObject(), ui.GetEntry_TianShuSkillObject(), moves.size(),
        [this](Entry_TianShuSkillCtrl& row) {
            m_window.OnClick(&row, {this, &TianShuMovePanels::TianShuSkillOnButtonClick});
        },
        [&moves](Entry_TianShuSkillCtrl& row, std::size_t i) {
            row.nPairID = moves[i].m_nID;
            SetSprite(row.Getbase_iconObject(), moves[i].m_strIcon);
            SetSprite(row.Getbase_typeObject(), moves[i].m_strTypeIcon);
            SetText(row.Getbase_nameObject(), moves[i].m_strName);
        });
    if (const Grid* list = ui.GetGrid_EntrySkillObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}
// The list isn't about the player's own book, so a move is shown as a book of the highest level
// has it. Nothing comes after that, hence no next part.
void TianShuMovePanels::TianShuSkillOnButtonClick(SceneObject* row) {
    ShowSkillInfo(row->Get<Entry_TianShuSkillCtrl>()->nPairID, CTianShu_LvTable::Instance()->GetLevelMax(),
                  false);
}

// Two lines, the move's name with its level and then its effect. The empty result for a slot
// without a move clears the label that it goes to.
std::string TianShuMovePanels::GetTSInfo_ZS(std::int32_t bookLevel, std::int32_t moveId) {
    const Move* move = FindMove(moveId);
    if (!move) return {};
    const std::int32_t level = move->GetZhaoShiLevel(bookLevel);
    return UICommon::GetString(kText_Move, move->m_strName, level) + "\n" + Effect(*move, level);
}

void TianShuMovePanels::Panel_TianShuInfo(SceneObject*) {
    const STianShuData* book = m_window.Book();
    const CTianShu_LvPair* level = m_window.LevelRow();
    if (!book || !level) return;
    const UI& ui = *m_window.GetUI();
    ShowWidget(ui.GetPanel_TianShuInfoObject(), true);
    SetText(ui.GetLabel_TSInfo_LevelObject(), UICommon::GetString(eEnumType_NeedLevel, book->byLevel));
    SetText(ui.GetLabel_TSInfo_NameObject(),
            book->szName.empty() ? SystemCommon::Instance()->strTianShu_Name : std::string(book->szName));
    // The book's own value and the total of its level row are separate amounts and are added only
    // here: 120 of its own and 300 from the level show as "+420". Attack and defence work the same
    // way.
    SetText(ui.GetLabel_TSInfo_HpObject(), FormatText("+{0}", book->ustHp + level->m_nTotalHp));
    SetText(ui.GetLabel_TSInfo_AttObject(), FormatText("+{0}", book->ustAtt + level->m_nTotalAtt));
    SetText(ui.GetLabel_TSInfo_DefObject(), FormatText("+{0}", book->ustDef + level->m_nTotalDef));
    for (int slot = 0; slot < std::ssize(book->bySkillID); ++slot) {
        const std::uint8_t move = book->bySkillID[static_cast<std::size_t>(slot)];
        // The first one is open from the beginning.
        const bool open = slot == enumZS_Pos1 ||
                          book->byLevel >= SystemCommon::Instance()->GetTianShuOpenLevelByIndex(slot);
        SetText(ui.GetLabel_TSInfo_ZSObject(slot + 1), GetTSInfo_ZS(book->byLevel, move));
        // A slot without a move shows exactly one of the two marks, depending on whether it is
        // open. Slots count from 0, their widgets from 1.
        ShowWidget(ui.GetLabel_TSInfo_UnLockObject(slot + 1), open && move == 0);
        ShowWidget(ui.GetLabel_TSInfo_LockObject(slot + 1), !open);
    }
}
