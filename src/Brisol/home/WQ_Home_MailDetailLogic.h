#pragma once
#include "Brisol/home/WQ_Home_MailDetailUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Home_MailDetailLogic
    : public LogicOf<WQ_Home_MailDetailLogic, WQ_Home_MailDetailUI, eUI_WQ_Home_MailDetail> {};
