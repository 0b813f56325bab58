/*
 * Keeps the characters that the server reports and turns the chosen one into a request to enter
 * the world. AddPlayer fills the list and takes the first index from the saved settings. Changes
 * of the list or the index redraw the panel through RefeashUIRoleInfo, which shows the first
 * entry, while ChosenPlayer decides who enters. The request goes through GameMain, which gets
 * EnterWorldTimedOut as its callback.
 */
#include "Brisol/login/SelectLogic.h"

#include "Brisol/config/CMap_Config.h"
#include "Brisol/config/Config.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/messages/EnterWorldMessages.h"
#include "Brisol/state/GameData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CColor_Configure.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/Numbers.h"

static constexpr eString_client_EnumType kText_LV{1590};
// The settings key under which SetCurSelUI stores the index and AddPlayer finds it again.
static constexpr std::string_view kSelectPlayerIndex = "SelectPlayerIndex";

void SelectLogic::InitData() {
    SelectUI& ui = *GetUI();
    BindClick(ui.Getbtn_EnterOKObject(), &SelectLogic::btn_EnterOKOnButtonClick);
    BindClick(ui.Getbtn_BindUserObject(), &SelectLogic::btn_BindUserOnButtonClick);
    BindClick(ui.GetReturnSelectObject(), &SelectLogic::ReturnSelectOnButtonClick);
    SceneObject* player = ui.GetPlayer_0Object();
    if (!player) return;
    // RefeashUIRoleInfo fetches this component with Get and uses it unchecked, so it has to be
    // added here first.
    const PlayerInfoCtrl& panel = *player->GetOrAdd<PlayerInfoCtrl>();
    BindClick(panel.Getbtn_CreateObject(), &SelectLogic::OnCreateBtnClick);
    BindClick(panel.GetBtn_ProfessionObject(), &SelectLogic::OnPlayerBtnClick);
}

void SelectLogic::AddPlayer(const MsgAckChar2& message) {
    // The character ID is the key: a second message about the same character overwrites its entry
    // in place, so the list does not grow.
    const auto known = std::find_if(
        m_listPlayer.begin(), m_listPlayer.end(),
        [&](const SPlayerInfo_SL& player) { return player.SlotCharacterID == message.dwCharacterID; });
    SPlayerInfo_SL& player = known == m_listPlayer.end() ? m_listPlayer.emplace_back() : *known;
    player = {.SlotCharacterID = message.dwCharacterID,
              .stWhichSlot = message.stWhichSlot,
              .bIsDel = message.bIsDel,
              .name = message.baseinfo.aptotic.szCharacterName,
              .level = message.baseinfo.liveinfo.ustLevel,
              .profession = message.baseinfo.aptotic.usProfession,
              .sex = message.baseinfo.aptotic.ucSex};
    const auto remembered =
        ParseNumber<int>(Config::GetInstance()->GetValue(kSelectPlayerIndex).value_or(""));
    // Below 0 means that nothing was chosen since the last clear; then the saved index counts, or
    // 0 if none can be read.
    if (m_nCurSelIndex < 0) m_nCurSelIndex = remembered.value_or(0);
    // The saved index may come from a longer list: a saved 2 with a single entry becomes 0.
    if (m_nCurSelIndex < 0 || m_nCurSelIndex >= std::ssize(m_listPlayer)) m_nCurSelIndex = 0;
    RefeashUIRoleInfo();
}

void SelectLogic::SetCurSelUI(int nIndex) {
    m_nCurSelIndex = nIndex;
    Config::GetInstance()->SetValue(kSelectPlayerIndex, NumberText(nIndex));
    RefeashUIRoleInfo();
}

void SelectLogic::ClearSelectLogicInfo() {
    m_listPlayer.clear();
    // Makes the next AddPlayer read the saved index again.
    m_nCurSelIndex = -1;
    RefeashUIRoleInfo();
}

// Offers slot 0 or nothing: the answer is -1 as soon as one entry holds slot 0, whatever other
// slots are in the list.
int SelectLogic::GetNullIndex() const {
    const bool taken = std::any_of(m_listPlayer.begin(), m_listPlayer.end(),
                                   [](const SPlayerInfo_SL& player) { return player.stWhichSlot == 0; });
    return taken ? -1 : 0;
}

// Null for an index outside the list, such as the -1 after a clear, and for an entry whose ID is
// 0. The pointer goes into m_listPlayer, so do not keep it past a change of the list.
const SPlayerInfo_SL* SelectLogic::ChosenPlayer() const {
    const bool isChosen = m_nCurSelIndex >= 0 && m_nCurSelIndex < std::ssize(m_listPlayer);
    const SPlayerInfo_SL* player =
        isChosen ? &m_listPlayer[static_cast<std::size_t>(m_nCurSelIndex)] : nullptr;
    return player && player->SlotCharacterID != 0 ? player : nullptr;
}

void SelectLogic::RefeashUIRoleInfo() {
    if (!GetUI() || !GetUI()->GetPlayer_0Object()) return;
    const PlayerInfoCtrl& panel = *GetUI()->GetPlayer_0Object()->Get<PlayerInfoCtrl>();
    const SPlayerInfo_SL* player = m_listPlayer.empty() ? nullptr : &m_listPlayer.front();
    SetText(panel.GetLabel_PlayerNameObject(), player ? player->name : "");
    if (Label* level = panel.GetLabel_LevelProObject()) {
        level->SetText(player ? UICommon::GetString(kText_LV, player->level) : "");
        level->SetTint(CColor_Configure::Instance()->getColorex(ColorConfigure::CC_NUMBER_DEFAULT));
    }
    if (Sprite* head = panel.GetSprite_BtnBgObject())
        head->SetSpriteName(player ? GameMain::GetPlayerImage(player->profession) : "");
    // A click selects index 0, so the button is of use only while another index is chosen.
    if (Button* choose = panel.GetBtn_ProfessionObject()) choose->SetEnabled(player && m_nCurSelIndex != 0);
    if (Button* create = panel.Getbtn_CreateObject()) create->Owner()->SetActive(!player);
    OnPlayerShow(player ? player->profession : -1, player ? player->sex : 0);
}

void SelectLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (bShow) GameData::GetInstance()->OpenSelectLightMap();
}

void SelectLogic::UpdateUI(const FrameTime&) {
    Button* enter = IsShow() && GetUI() ? GetUI()->Getbtn_EnterOKObject() : nullptr;
    if (!enter) return;
    const SPlayerInfo_SL* player = ChosenPlayer();
    // The button follows the list and LoginSession from here, so neither has to tell this window
    // about a change.
    enter->SetEnabled(player && !player->name.empty() && !player->bIsDel &&
                      !LoginSession::GetInstance()->IsBusy());
    if (UIEffectCtrl* glow = enter->Owner()->Get<UIEffectCtrl>()) glow->SetEnabled(enter->Enabled());
}

void SelectLogic::OnTryEnterWorld() {
    const SPlayerInfo_SL* player = ChosenPlayer();
    // A second call while a request is under way does nothing, so the click and the server's list
    // may both lead here.
    if (!player || GameMain::GetInstance()->IsReqEnterWorld()) return;
    GameMain::GetInstance()->ReqEnterWorld(player->stWhichSlot, player->SlotCharacterID,
                                           {this, &SelectLogic::EnterWorldTimedOut});
    // Puts the index into the settings before SaveConfig is called; the other order would leave it
    // out of that save.
    SetCurSelUI(m_nCurSelIndex);
    Config::GetInstance()->SaveConfig();
    GameLogicManager::GetInstance()->SetUIVisable(eUI_LoadingMap, true);
}

void SelectLogic::EnterWorldTimedOut() {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_LoadingMap, false);
    MessageBoxLogic::ShowAlarm(eString_client_EnumType::eEnumType_TimeLongConnectFailed);
}

void SelectLogic::ReturnSelectOnButtonClick(SceneObject*) {
    // These entries belong to the account that is being left; kept, they would mix with those of
    // the next login.
    ClearSelectLogicInfo();
    LoginSession::GetInstance()->Leave();
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
}

void SelectLogic::btn_BindUserOnButtonClick(SceneObject*) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_BindAccount, true);
}

void SelectLogic::HideBindAccount() {
    Button* bind = GetUI() ? GetUI()->Getbtn_BindUserObject() : nullptr;
    if (bind) bind->Owner()->SetActive(false);
}

void SelectLogic::OnCreateBtnClick(SceneObject*) {
    // With m_bUseOneObject set, one character is the limit; otherwise creation opens however many
    // there are.
    if (CMap_Config::Instance()->m_bUseOneObject && IsHavePlayer())
        return MessageBoxLogic::ShowAlarm(eString_client_EnumType::eEnumType_PlayerFull);
    GameMain::GetInstance()->SwitchGameState(eGameState::eCreate);
}
