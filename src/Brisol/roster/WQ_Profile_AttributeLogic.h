#pragma once
#include "Brisol/roster/WQ_Profile_AttributeUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Profile_AttributeLogic
    : public LogicOf<WQ_Profile_AttributeLogic, WQ_Profile_AttributeUI, eUI_WQ_Profile_Attribute> {
public:
    void ShowAttribute(std::int64_t /*heroOnlyId*/) { SetVisible(true); }
};
