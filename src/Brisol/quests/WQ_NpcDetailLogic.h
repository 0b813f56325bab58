/*
 * Ties a window to its widgets and its id, and shows it on request.
 */
#pragma once
#include "Brisol/quests/WQ_NpcDetailUI.h"
#include "Brisol/ui/Logic.h"

class WQ_NpcDetailLogic : public LogicOf<WQ_NpcDetailLogic, WQ_NpcDetailUI, eUI_WQ_NpcDetail> {
public:
    void ShowNpcDetail(std::int32_t /*nNpcID*/) { SetVisible(true); }
};
