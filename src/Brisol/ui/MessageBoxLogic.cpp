/*
 * Show fills the box and keeps one callback; OnBtnClick hands the answer to it and then hides the
 * box, unless it is to stay. SetVisible guards both ways of closing: while a dead player owes an
 * answer it changes nothing, not even the callback.
 */
#include "Brisol/ui/MessageBoxLogic.h"

#include "Brisol/tables/CString_clientTable.h"
#include "platform/ui/Label.h"
#include "platform/ui/Panel.h"

// The flag is set by a click and cleared by the next Show, so an answered box can be hidden even
// while the player is dead.
bool MessageBoxLogic::PlayerMustAnswer() const {
    return !m_bIsCanCloseUI && IsShow() && LocalPlayerIsDead();
}

void MessageBoxLogic::Show(const std::string& strTitleInfo, const std::string& strInfo,
                           MessageBoxBtnClickCallBack callback, eShowYesOrNoType eType, bool bIsShow,
                           bool bDisableNeedCall) {
    MessageBoxUI* ui = GetUI();
    if (!ui || (IsShow() && !bIsShow && LocalPlayerIsDead())) return;
    ++m_shows;
    m_bIsCanCloseUI = false;
    m_bDisableNeedCall = bDisableNeedCall;
    SetText(ui->GetLabel_TitleObject(), strTitleInfo);
    SetText(ui->GetLabel_MessageInfoObject(), strInfo);
    SetBtnShowType(eType);
    m_MessageBoxOnClickCallBack = std::move(callback);
    SetVisible(true);
    Panel::ShowNew(GetRoot());
}

void MessageBoxLogic::ShowAlarm(const std::string& strInfo, MessageBoxBtnClickCallBack callback,
                                eShowYesOrNoType eType, bool bStays) {
    if (MessageBoxLogic* box = GetInstance())
        box->Show(CString_clientTable::GetString(eString_client_EnumType::eEnumType_WarmAlarm), strInfo,
                  std::move(callback), eType, bStays, bStays);
}

void MessageBoxLogic::ShowAlarm(eString_client_EnumType eInfo, MessageBoxBtnClickCallBack callback,
                                eShowYesOrNoType eType) {
    ShowAlarm(CString_clientTable::GetString(eInfo), std::move(callback), eType);
}

void MessageBoxLogic::SetVisible(bool bVisable) {
    if (PlayerMustAnswer()) return;
    if (!bVisable) m_MessageBoxOnClickCallBack = {};
    Logic::SetVisible(bVisable);
}

void MessageBoxLogic::OnBtnClick(bool bPress) {
    const int shows = m_shows;
    // Taken out before the call, so that a callback which calls Show can store its own successor.
    // The changed count then keeps the new box from being hidden below.
    const auto callback = std::exchange(m_MessageBoxOnClickCallBack, {});
    if (m_bDisableNeedCall) {
        callback(bPress);
        return;
    }
    m_bIsCanCloseUI = true;
    callback(bPress);
    if (shows == m_shows) SetVisible(false);
}

void MessageBoxLogic::ClearEnable() {
    m_bDisableNeedCall = false;
    SetVisible(false);
}
