#include "Brisol/quests/GuideLogic.h"
#include "Brisol/quests/StoryLogic.h"
#include "Brisol/quests/WQ_GameMain_TaskLogic.h"
#include "Brisol/quests/WQ_NpcChatDialogLogic.h"
#include "Brisol/quests/WQ_NpcCollectLogic.h"
#include "Brisol/quests/WQ_NpcShopLogic.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> QuestWindows() {
    static const WindowDefine kWindows[] = {
        WindowOf<StoryLogic>("Story"),
        WindowOf<GuideLogic>("Guide"),
        WindowOf<WQ_GameMain_TaskLogic>("WQ_GameMain_Task"),
        WindowOf<WQ_NpcChatDialogLogic>("WQ_NpcChatDialog"),
        WindowOf<WQ_NpcCollectLogic>("WQ_NpcCollect"),
        WindowOf<WQ_NpcShopLogic>("WQ_NpcShop"),
    };
    return kWindows;
}
