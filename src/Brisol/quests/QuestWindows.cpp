/*
 * Lists the windows of the quest system, tying the logic class behind each one to its window
 * number and name. The table is built on the first call and lives until the program ends, so the
 * returned span stays valid.
 */
#include "Brisol/quests/GuideLogic.h"
#include "Brisol/quests/StoryLogic.h"
#include "Brisol/quests/WQ_GameMain_TaskLogic.h"
#include "Brisol/quests/WQ_NpcChatDialogLogic.h"
#include "Brisol/quests/WQ_NpcCollectLogic.h"
#include "Brisol/quests/WQ_NpcShopLogic.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> QuestWindows() {
    static const WindowDefine kWindows[] = {
        WindowOf<StoryLogic>(eUI_Story, "Story"),
        WindowOf<GuideLogic>(eUI_Guide, "Guide"),
        WindowOf<WQ_GameMain_TaskLogic>(eUI_WQ_GameMain_Task, "WQ_GameMain_Task"),
        WindowOf<WQ_NpcChatDialogLogic>(eUI_WQ_NpcChatDialog, "WQ_NpcChatDialog"),
        WindowOf<WQ_NpcCollectLogic>(eUI_WQ_NpcCollect, "WQ_NpcCollect"),
        WindowOf<WQ_NpcShopLogic>(eUI_WQ_NpcShop, "WQ_NpcShop"),
    };
    return kWindows;
}
