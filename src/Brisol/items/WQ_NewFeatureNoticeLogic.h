#pragma once
#include "Brisol/items/WQ_NewFeatureNoticeUI.h"
#include "Brisol/ui/Logic.h"

class WQ_NewFeatureNoticeLogic
    : public LogicOf<WQ_NewFeatureNoticeLogic, WQ_NewFeatureNoticeUI, eUI_WQ_NewFeatureNotice> {};
