/*
 * Names the widgets of the window for one meridian so that its logic can reach them through typed
 * getters. They fall into two panels, one to unlock the meridian and one to upgrade it, besides a
 * name, a description and a close button that stand outside both. Widgets marked as templates are
 * models for list rows and sit in the panel of the list they serve.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

/* A row for one condition; UpdateInfo gets its text and whether it is met. */
struct Entry_VeinUnlockCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_Meet, "", "")
    UI_WIDGET(Sprite, Sprite_UnMeet, "", "")
    UI_WIDGET(Label, Label_Title, "", "")

    void UpdateInfo(const std::string& condition, bool met);
};

struct WQ_Profile_VeinInfoUI : Binder {
    WQ_Profile_VeinInfoUI() : Binder("WQ_Profile_VeinInfo", false) {}
    UI_WIDGET(Label, Label_VeinName, "", "")
    UI_WIDGET(Label, Label_VeinDesc, "", "")
    UI_WIDGET(SceneObject, Panel_Unlock, "", "")
    UI_WIDGET(Grid, Grid_EntryListCondition, "Panel_Unlock", "")
    UI_WIDGET(SceneObject, Entry_VeinUnlock, "Panel_Unlock", "template", Entry_VeinUnlockCtrl)
    UI_WIDGET(Label, Label_Effect, "Panel_Unlock", "")
    UI_WIDGET(SceneObject, Icon_UnlockItem, "Panel_Unlock", "")
    UI_WIDGET(Button, Button_UnlockVein, "Panel_Unlock", "")
    UI_WIDGET(SceneObject, Panel_Upgrade, "", "")
    UI_WIDGET(Label, Label_VeinLevel, "Panel_Upgrade", "")
    UI_WIDGET(Grid, Grid_EntryListFightAttri, "Panel_Upgrade", "")
    UI_WIDGET(Label, Entry_FightAttriLabel, "Panel_Upgrade", "template")
    UI_WIDGET(Grid, Grid_EntryListRankEffect, "Panel_Upgrade", "")
    UI_WIDGET(SceneObject, Entry_VeinRankEffect, "Panel_Upgrade", "template")
    UI_WIDGET(SceneObject, Panel_UpgradeOperate, "Panel_Upgrade", "")
    UI_WIDGET(Button, Button_UpgradeVein, "Panel_UpgradeOperate", "")
    UI_WIDGET(SceneObject, Panel_TopLeve, "Panel_Upgrade", "")
    UI_WIDGET(Button, Button_Close, "", "")
};
