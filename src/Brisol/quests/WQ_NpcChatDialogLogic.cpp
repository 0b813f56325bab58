/*
 * Draws the talk held by WQ_NpcChatDialogData and hands the player's clicks back to it; the words,
 * the answers and the person's number are read from there at each redraw. ShowDialog opens the
 * window, and Refresh fills in the person, the text and the answer rows. A click on a row, on the
 * next button or on the close button becomes a call on the data object. UpdateUI also drives that
 * object's clock, and greets the person once the figure has loaded.
 */
#include "Brisol/quests/WQ_NpcChatDialogLogic.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/WQ_NpcChatDialogData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/GameNpcMgr.h"
#include "platform/Numbers.h"
#include "platform/ui/Panel.h"

namespace {

const WQ_NpcChatDialogData& Talk() {
    return *WQ_NpcChatDialogData::GetInstance();
}

}  // namespace

void WQ_NpcChatDialogLogic::InitData() {
    BindClick(GetUI()->GetButton_NextObject(), &WQ_NpcChatDialogLogic::Button_NextOnButtonClick);
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_NpcChatDialogLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_NpcChatDialogLogic::ShowDialog() {
    // Both IsShow checks must come before SetVisible(true). Forgetting the last person lets
    // UpdateUI greet the same one again in a new talk, while further words in an open window cause
    // no second greeting.
    if (!IsShow()) m_faces = {};
    if (!IsShow() && GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->StandStill();
    SetVisible(true);
    if (Grid* list = GetUI() ? GetUI()->GetGrid_AskInfoObject() : nullptr)
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void WQ_NpcChatDialogLogic::UpdateUI(const FrameTime& time) {
    WQ_NpcChatDialogData::GetInstance()->Update(time.realDelta);
    // The player may have walked on since he asked, and the other one comes anew after a lost connection.
    CNpc* person = IsShow() ? GameNpcMgr::GetByNpcID(Talk().GetNpcID()) : nullptr;
    // While the figure is loading, m_faces stays unset, so the next frame tries again. After that
    // the comparison keeps OnMet to one call for each CNpc object.
    if (!person || person == m_faces.Get() || person->GetFigure().IsLoading()) return;
    m_faces = person;
    person->OnMet();
}

void WQ_NpcChatDialogLogic::Refresh() {
    if (!GetUI()) return;
    ShowPerson();
    ShowText();
    const bool goesOn = Talk().GetKind() == WQ_NpcChatDialogData::Kind::Text && Talk().IsShowNext();
    ShowWidget(GetUI()->GetButton_NextObject(), goesOn);
    const auto& answers = Talk().GetSelectList();
    FillList<AskInfoCtrl>(
        GetUI()->GetGrid_AskInfoObject(), GetUI()->GetAskInfoObject(), answers.size(),
        [this](AskInfoCtrl& row) { BindClick(&row, &WQ_NpcChatDialogLogic::SelectItemOnButtonClick); },
        [&answers](AskInfoCtrl& row, std::size_t i) {
            // The row's object name carries the answer's index; SelectItemOnButtonClick parses it
            // back.
            row.Owner()->SetName(std::to_string(i));
            SetText(row.GetLabel_AskObject(), answers[i].text);
        });
    KeepAnswersBelow(answers.size(), goesOn);
}

void WQ_NpcChatDialogLogic::KeepAnswersBelow(std::size_t count, bool bOverNext) {
    SceneObject* choices = GetUI()->GetChoicesObject();
    const Grid* list = GetUI()->GetGrid_AskInfoObject();
    const Panel* window = list ? list->Owner()->GetAbove<Panel>() : nullptr;
    if (!choices || !window) return;
    // With a clip height of 300 and cells of 60, two answers leave 180 unused, so the list moves
    // to -180, or to -120 when it must clear the next button. Six answers would give -60, which
    // counts as 0, and the list keeps its full height.
    const float unused = window->clipSize.y - static_cast<float>(count) * list->cell.y;
    choices->SetPosition({0, (bOverNext ? list->cell.y : 0) - std::max(unused, 0.0f), 0});
}

void WQ_NpcChatDialogLogic::ShowPerson() {
    if (SceneObject* panel = GetUI()->GetNPCInfoObject()) panel->SetActive(true);
    if (SceneObject* panel = GetUI()->GetMyInfoObject()) panel->SetActive(false);
    // Null for somebody without a table row: the level then reads 0 and the head gets an empty
    // sprite name. The name comes from the talk itself.
    const CNpcPair* npc = CNpcTable::Instance()->GetNpcPair(Talk().GetNpcID());
    for (Component* part : {static_cast<Component*>(GetUI()->GetLabel_NpcNameObject()),
                            static_cast<Component*>(GetUI()->GetLabel_NpcLevelObject()),
                            static_cast<Component*>(GetUI()->GetSprite_NPCBgObject())})
        ShowWidget(part, Talk().IsShowHead());
    SetText(GetUI()->GetLabel_NpcNameObject(), Talk().GetNpcName());
    SetText(GetUI()->GetLabel_NpcLevelObject(), std::to_string(npc ? npc->m_nLevel : 0));
    if (Sprite* head = GetUI()->GetSprite_NPCBgObject()) head->SetSpriteName(npc ? npc->m_strImgPath : "");
}

void WQ_NpcChatDialogLogic::ShowText() {
    std::string text = Talk().GetText();
    if (const std::int64_t left = Talk().GetTimeLeft(); left > 0)
        text += "\n" + UICommon::GetString(eString_client_EnumType::eEnumType_Timer, left);
    // Both labels receive the same text, but at most one is visible, depending on whether the head
    // is shown.
    const bool shows = Talk().GetKind() != WQ_NpcChatDialogData::Kind::Quests;  // their names say enough
    ShowWidget(GetUI()->GetLabel_ChatInfoObject(), shows && Talk().IsShowHead());
    ShowWidget(GetUI()->GetLabel_DialogInfoObject(), shows && !Talk().IsShowHead());
    SetText(GetUI()->GetLabel_ChatInfoObject(), text);
    SetText(GetUI()->GetLabel_DialogInfoObject(), text);
}

// Rewrites the words alone, so the time left counts down without the answer rows being rebuilt.
void WQ_NpcChatDialogLogic::RefreshTime() {
    if (GetUI() && Talk().GetKind() == WQ_NpcChatDialogData::Kind::Text) ShowText();
}

void WQ_NpcChatDialogLogic::SelectItemOnButtonClick(SceneObject* row) {
    // A name that is no number yields no index, and the click is ignored.
    if (const auto index = ParseNumber<std::size_t>(row->Name()))
        WQ_NpcChatDialogData::GetInstance()->SetCurSelItemIndex(*index);
}
void WQ_NpcChatDialogLogic::Button_NextOnButtonClick(SceneObject*) {
    WQ_NpcChatDialogData::GetInstance()->Next();
}
void WQ_NpcChatDialogLogic::Button_CloseOnButtonClick(SceneObject*) {
    WQ_NpcChatDialogData::GetInstance()->CancelScript();
}
