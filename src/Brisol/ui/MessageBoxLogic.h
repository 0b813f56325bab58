#pragma once
#include <string>

#include "Brisol/tables/eString_client_EnumType.h"
#include "Brisol/ui/DialogLogic.h"
#include "Brisol/ui/MessageBoxUI.h"

/// The one confirmation window of the game. A second Show replaces texts, buttons and callback of the first.
class MessageBoxLogic : public DialogLogic<MessageBoxLogic, MessageBoxUI> {
public:
    static constexpr bool kKeepsButtons = false;
    /// True for Confirm, Yes and Accept.
    using MessageBoxBtnClickCallBack = Delegate<void(bool bPress)>;

    /// `bIsShow`: replaces even the box that a dead player must answer. `bDisableNeedCall`: the box stays
    /// after the click, until ClearEnable.
    void Show(const std::string& strTitleInfo, const std::string& strInfo,
              MessageBoxBtnClickCallBack callback = {},
              eShowYesOrNoType eType = eShowYesOrNoType::eTypeConfirm, bool bIsShow = false,
              bool bDisableNeedCall = false);
    /// The same with the usual heading, if there are windows to show it in. `bStays`: both flags of Show.
    static void ShowAlarm(const std::string& strInfo, MessageBoxBtnClickCallBack callback = {},
                          eShowYesOrNoType eType = eShowYesOrNoType::eTypeConfirm, bool bStays = false);
    static void ShowAlarm(eString_client_EnumType eInfo, MessageBoxBtnClickCallBack callback = {},
                          eShowYesOrNoType eType = eShowYesOrNoType::eTypeConfirm);
    /// Hiding drops the callback without calling it. Refused while a dead player has not answered the box.
    void SetVisible(bool bVisable) override;
    /// Ends the mode in which the box stays, and hides it.
    void ClearEnable();
    void OnBtnClick(bool bPress) override;

    bool IsCanCloseUI() const { return m_bIsCanCloseUI; }

private:
    static bool LocalPlayerIsDead();  // see LocalPlayer.cpp
    bool PlayerMustAnswer() const;

    MessageBoxBtnClickCallBack m_MessageBoxOnClickCallBack;
    int m_shows = 0;  // tells whether a callback has opened the box again
    bool m_bIsCanCloseUI = false;
    bool m_bDisableNeedCall = false;
};
