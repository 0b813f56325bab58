/*
 * Declares the mailbox window, whose one piece of state is the tab that the list, the buttons and
 * the take-all request go by.
 */
#pragma once
#include "Brisol/home/WQ_Home_MailUI.h"
#include "Brisol/ui/Logic.h"

enum class enumMailType : std::int32_t;
struct SMailData;

/// The mailbox: notices and the system's mails, and what they bring.
class WQ_Home_MailLogic : public LogicOf<WQ_Home_MailLogic, WQ_Home_MailUI> {
public:
    // Switches the tab, refills the list and scrolls it back.
    void ShowTab(enumMailType eMailType);
    void SetVisible(bool bShow) override;
    void Refresh() override;
    bool HasAlert() const override;

protected:
    void InitData() override;

private:
    /// Scrolls it to its start.
    void ResetList();
    void FillRow(Entry_MailItemInfoCtrl& row, const SMailData& mail);

    void Toggle_OnCheckBoxChecked(SceneObject* toggle);
    void Button_GetAllOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void Evt_MailGetClick(SceneObject* button);
    void Evt_MailReadClick(SceneObject* button);
    void Evt_MailDeleteClick(SceneObject* button);
    void Evt_SelectMailIconClick(SceneObject* icon);

    // The current tab; InitData starts it at the notices and SetVisible chooses it anew on
    // opening.
    enumMailType m_type{};
};
