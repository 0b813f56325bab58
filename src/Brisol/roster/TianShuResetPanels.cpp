/*
 * Lets the player draw other moves for a heavenly book, take them over, and change the book's
 * name. Drawn moves wait in byReserveID beside those in use in bySkillID, and Refresh shows the
 * two rows next to each other. Drawing and taking over are the same message with a different flag.
 * The code here only sends requests and never writes to the book, so new moves become visible when
 * Refresh runs after the window's book has changed.
 */
#include "Brisol/roster/TianShuResetPanels.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/config/UndueCharConfig.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/roster/WQ_Hero_TianShuLogic.h"
#include "Brisol/roster/WindowParts.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/UICommon.h"
#include "platform/Utf8.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_NamePrice{1511};

constexpr int kSlots = 4;
// Slots run from 0 to 3, so 4 can't be mistaken for one of them. It has to stay outside that range
// if kSlots ever changes.
constexpr std::uint8_t kWholeBook = 4;  // instead of a slot
constexpr int kLongestName = 10;        // what travels to the server has room for it

}  // namespace

void TianShuResetPanels::InitData() {
    const WQ_Hero_TianShuUI& ui = *m_window.GetUI();
    if (Input* name = ui.GetInput_NameObject()) name->limit = kLongestName;
    m_window.OnClick(ui.GetButton_ResetUIObject(), {this, &TianShuResetPanels::ShowResetInfo});
    // True draws new moves into the reserve; false, on the other button, takes over those that
    // were drawn.
    m_window.OnClick(ui.GetButton_ResetObject(), [this](SceneObject*) { Reset(true); });
    m_window.OnClick(ui.GetButton_ReplaceObject(), [this](SceneObject*) { Reset(false); });
    m_window.OnClick(ui.GetButton_CloseResetInfoObject(), [this](SceneObject*) {
        ShowWidget(m_window.GetUI()->GetPanel_ResetInfoObject(), false);
    });
    m_window.OnClick(ui.GetButton_ChangeNameObject(), {this, &TianShuResetPanels::ChangeName});
    m_window.OnClick(ui.GetButton_ConfirmObject(), {this, &TianShuResetPanels::CheckNameOnButton});
    m_window.OnClick(ui.GetButton_ChangeCancelObject(), [this](SceneObject*) {
        ShowWidget(m_window.GetUI()->GetPanel_ChangeNameObject(), false);
    });
}

void TianShuResetPanels::Close() {
    ShowWidget(m_window.GetUI()->GetPanel_ResetInfoObject(), false);
    ShowWidget(m_window.GetUI()->GetPanel_ChangeNameObject(), false);
}

// Other moves.

void TianShuResetPanels::ShowResetInfo(SceneObject*) {
    // The panel has to be shown first, because Refresh returns at once while it is hidden.
    ShowWidget(m_window.GetUI()->GetPanel_ResetInfoObject(), true);
    Refresh();
}

void TianShuResetPanels::Refresh() {
    const WQ_Hero_TianShuUI& ui = *m_window.GetUI();
    const STianShuData* book = m_window.Book();
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // Makes Refresh harmless to call at any time: without a book, a player or an open panel it
    // leaves the widgets alone.
    if (!book || !player || !IsPartShown(ui.GetPanel_ResetInfoObject())) return;
    const std::int64_t owned = player->GetData(TYPE_CharAttr_NiZhuanXuanJing);
    SetText(ui.GetLabel_NzxjObject(), std::to_string(owned));
    SetCostText(ui.GetLabel_ReplaceNeedItemObject(), owned,
                SystemCommon::Instance()->nTianShu_ResetItemCount);
    // One drawn move is enough to offer the exchange: a reserve of 0, 0, 7, 0 turns the button on,
    // four zeros turn it off.
    bool drawn = false;
    for (int slot = 0; slot < kSlots; ++slot) {
        const auto i = static_cast<std::size_t>(slot);
        // The cell's component is added on the first pass and found again on later ones. Moves in
        // use may show the add sign on an empty open slot; the drawn ones below pass false and
        // never do.
        if (const Button* now = ui.GetCurSkill_ZhaoShiObject(slot + 1))
            now->Owner()->GetOrAdd<ZhaoShiCtrl>()->InitData(book->bySkillID[i], book->byLevel, slot, true);
        if (const Button* later = ui.GetReplaceSkill_ZhaoShiObject(slot + 1))
            later->Owner()->GetOrAdd<ZhaoShiCtrl>()->InitData(book->byReserveID[i], book->byLevel, slot,
                                                              false);
        drawn = drawn || book->byReserveID[i] != 0;
    }
    EnableButton(ui.GetButton_ReplaceObject(), drawn);
}

void TianShuResetPanels::Reset(bool draws) {
    const WQ_Hero_TianShuUI& ui = *m_window.GetUI();
    // kWholeBook goes where a slot would, so the request concerns all four slots at once.
    AskServer(ui.GetButton_ResetObject(),
              Msg_C_S_Req_TianShu_Reset{draws, m_window.CurOnlyHeroID(), kWholeBook});
    // Nobody takes over moves that they haven't seen yet.
    TurnOffUntilAnswer<Msg_C_S_Req_TianShu_Reset>(ui.GetButton_ReplaceObject());
}

// The name.

void TianShuResetPanels::ChangeName(SceneObject*) {
    const WQ_Hero_TianShuUI& ui = *m_window.GetUI();
    const STianShuData* book = m_window.Book();
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!book || !player) return;
    // A book without a name gets its first one free; after that the price is shown. The texts
    // below are set in both cases, as only their visibility depends on this.
    const bool named = !book->szName.empty();
    ShowWidget(ui.GetPanel_ChangeNameObject(), true);
    ShowWidget(ui.GetLabel_FreeObject(), !named);
    ShowWidget(ui.GetLabel_ChangeConsumeObject(), named);
    const std::int32_t price = SystemCommon::Instance()->nTianShu_ResetNameNeedSilver;
    SetText(ui.GetLabel_ChangeConsumeObject(), UICommon::GetString(kText_NamePrice, price));
    // Owning exactly the price counts as enough.
    UICommon::SetTextColor(ui.GetLabel_ChangeConsumeObject(), player->GetAllSliver() >= price);
    // Clears what was typed the last time the panel was open.
    if (Input* name = ui.GetInput_NameObject()) name->SetValue("");
}

void TianShuResetPanels::CheckNameOnButton(SceneObject*) {
    const Input* input = m_window.GetUI()->GetInput_NameObject();
    const std::string name = input ? input->Value() : std::string();
    // A missing input field counts as an empty name. The length is checked here as well as in the
    // field: ten characters pass, eleven don't. After the alarm the panel stays open with the text
    // in it, so that the player can correct it.
    if (name.empty() || CharacterCount(name) > kLongestName || !IsNameAllowed(name))
        return MessageBoxLogic::ShowAlarm(eEnumType_NameError);
    const STianShuData* book = m_window.Book();
    if (book && name != book->szName)  // who keeps it pays nothing
        AskServer(m_window.GetUI()->GetButton_ConfirmObject(),
                  Msg_C_S_Req_TianShu_ChangeName{m_window.CurOnlyHeroID(), name});
    // Reached for an unchanged name too, in which case the panel closes without a request.
    ShowWidget(m_window.GetUI()->GetPanel_ChangeNameObject(), false);
}
