/*
 * Builds the table that ties window ids to a name and to the class that drives the window.
 * PlainWindow and WindowOf turn such a pair into a WindowDefine, and callers get a view of the one
 * table, not a copy.
 */
#include "Brisol/ui/BiologyUI.h"
#include "Brisol/ui/CenterEffectLogic.h"
#include "Brisol/ui/FirstLoadingUI.h"
#include "Brisol/ui/HelpTipsLogic.h"
#include "Brisol/ui/IconAtlasLogic.h"
#include "Brisol/ui/InputMessageBoxLogic.h"
#include "Brisol/ui/LoadingMapLogic.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/WaitServerUI.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> SharedWindows() {
    // Static, because the returned span only points here: a local array would be gone when the
    // caller reads it.
    static const WindowDefine kWindows[] = {
        PlainWindow<BiologyUI>(eUI_BiologyHUD, "BiologyHUD"),
        WindowOf<IconAtlasLogic>(eUI_IconAtlas, "IconAtlas"),
        WindowOf<MessageBoxLogic>(eUI_MessageBox, "MessageBox"),
        WindowOf<MessageTipsLogic>(eUI_MessageTips, "MessageTips"),
        PlainWindow<WaitServerUI>(eUI_WaitServer, "WaitServer"),
        PlainWindow<FirstLoadingUI>(eUI_FirstLoading, "FirstLoading"),
        WindowOf<LoadingMapLogic>(eUI_LoadingMap, "LoadingMap"),
        WindowOf<CenterEffectLogic>(eUI_CenterEffect, "CenterEffect"),
        WindowOf<InputMessageBoxLogic>(eUI_InputMessageBox, "InputMessageBox"),
        WindowOf<HelpTipsLogic>(eUI_HelpTips, "HelpTips"),
    };
    return kWindows;
}
