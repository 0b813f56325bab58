#pragma once
#include "Brisol/quests/WQ_NpcChatDialogUI.h"
#include "Brisol/ui/Logic.h"

class WQ_NpcChatDialogLogic
    : public LogicOf<WQ_NpcChatDialogLogic, WQ_NpcChatDialogUI, eUI_WQ_NpcChatDialog> {};
