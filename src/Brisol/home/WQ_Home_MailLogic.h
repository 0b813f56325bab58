#pragma once
#include "Brisol/home/WQ_Home_MailUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Home_MailLogic : public LogicOf<WQ_Home_MailLogic, WQ_Home_MailUI, eUI_WQ_Home_Mail> {
public:
    void ShowMail() { SetVisible(true); }
};
