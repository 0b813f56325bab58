#include "Brisol/quests/GuideUI.h"
#include "Brisol/quests/StoryLogic.h"
#include "Brisol/quests/WQ_GameMain_TaskUI.h"
#include "Brisol/quests/WQ_NpcChatDialogUI.h"
#include "Brisol/quests/WQ_NpcCollectUI.h"
#include "Brisol/quests/WQ_NpcDetailUI.h"
#include "Brisol/quests/WQ_NpcShopUI.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> QuestWindows() {
    static const WindowDefine kWindows[] = {
        WindowOf<StoryLogic>("Story"),
        PlainWindow<GuideUI, eUI_Guide>("Guide"),
        PlainWindow<WQ_GameMain_TaskUI, eUI_WQ_GameMain_Task>("WQ_GameMain_Task"),
        PlainWindow<WQ_NpcDetailUI, eUI_WQ_NpcDetail>("WQ_NpcDetail"),
        PlainWindow<WQ_NpcChatDialogUI, eUI_WQ_NpcChatDialog>("WQ_NpcChatDialog"),
        PlainWindow<WQ_NpcCollectUI, eUI_WQ_NpcCollect>("WQ_NpcCollect"),
        PlainWindow<WQ_NpcShopUI, eUI_WQ_NpcShop>("WQ_NpcShop"),
    };
    return kWindows;
}
