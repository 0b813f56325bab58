/*
 * Declares the window that shows one mail, opened through ShowMailDetail.
 */
#pragma once
#include "Brisol/home/WQ_Home_MailDetailUI.h"
#include "Brisol/ui/Logic.h"

/// The text of one mail.
class WQ_Home_MailDetailLogic : public LogicOf<WQ_Home_MailDetailLogic, WQ_Home_MailDetailUI> {
public:
    void ShowMailDetail(std::int64_t lMailID);

protected:
    void InitData() override;

private:
    void Button_DeleteOnButtonClick(SceneObject*);
    void Button_ReadCloseOnButtonClick(SceneObject*) { SetVisible(false); }

    // The mail last shown, which the delete button refers to.
    std::int64_t m_mailID = 0;
};
