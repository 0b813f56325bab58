/*
 * Ties a button's click to showing or hiding a panel, with the sound that fits.
 */
#include "Brisol/fights/PanelButton.h"

#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UIMessageManager.h"
#include "platform/ui/Controls.h"

void BindPanelButton(Button* button, SceneObject* panel, bool bShows) {
    if (!button) return;
    UIMessageManager::GetInstance()->AddClickNotify(
        button->Owner(), [held = Ref<SceneObject>(panel), bShows](SceneObject*) {
            GameLogicManager::GetInstance()->AutoSound(bShows ? eSound_Type::eRC_SoundClick
                                                              : eSound_Type::eRC_Sound_CloseWindow);
            ShowWidget(held.Get(), bShows);
        });
}
