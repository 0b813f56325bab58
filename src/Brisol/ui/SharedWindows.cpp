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
    static const WindowDefine kWindows[] = {
        PlainWindow<BiologyUI, eUI_BiologyHUD>("BiologyHUD"),
        WindowOf<IconAtlasLogic>("IconAtlas"),
        WindowOf<MessageBoxLogic>("MessageBox"),
        WindowOf<MessageTipsLogic>("MessageTips"),
        PlainWindow<WaitServerUI, eUI_WaitServer>("WaitServer"),
        PlainWindow<FirstLoadingUI, eUI_FirstLoading>("FirstLoading"),
        WindowOf<LoadingMapLogic>("LoadingMap"),
        WindowOf<CenterEffectLogic>("CenterEffect"),
        WindowOf<InputMessageBoxLogic>("InputMessageBox"),
        WindowOf<HelpTipsLogic>("HelpTips"),
    };
    return kWindows;
}
