/*
 * Declares the widgets of the pet window and of two smaller rows that are bound to an object of
 * their own. The code that fills them reaches a widget through a getter built from its name, such
 * as GetLabel_NowObject for Label_Now, so renaming an entry also renames its getter. Where the
 * third argument of an entry is a name, it is that of a widget declared earlier in the same
 * struct. Getters are tested for null in several places before use, and new code should do the
 * same.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

/// A small card of a pet for lists: who carries it, and whether it walks beside the player.
struct Item_APet_SMallIconCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_BG, "", "")
    UI_WIDGET(SceneObject, ItemObj, "", "")
    UI_WIDGET(Sprite, Sprite_NowShow, "", "")
    UI_WIDGET(Sprite, Sprite_Sel, "", "")
    UI_WIDGET(Label, Label_APetName, "", "")
    UI_WIDGET(Label, Label_MasterName, "", "")
    std::int64_t APetOnlyID = 0;

    // Keeps the id in APetOnlyID even when no such pet is stored; the cell then shows no name and
    // no pet icon.
    void ShowAPet(std::int64_t n64APetOnlyID, bool bIsSel);
};

// One attribute in the level view, with its amount now and after the rise. FillLevel attaches it
// with GetOrAdd, so a later fill finds the same binder again.
struct WQ_APet_BastAtt : RowBinder {
    UI_WIDGET(Label, Label_Now, "", "")
    UI_WIDGET(Label, Label_Next, "", "")
};

// The window that WQ_APetLogic fills. The level view has three numbered attribute objects, each
// with a WQ_APet_BastAtt, while the grade view has three fixed pairs of labels. The count of 3 is
// repeated in FillLevel and FillGrade and has to change together with the entries here.
struct WQ_APetUI : Binder {
    WQ_APetUI() : Binder("WQ_APet") {}
    UI_WIDGET(Label, Label_APetName, "", "")
    UI_WIDGET(Sprite, Sprite_APetPic, "", "")
    UI_WIDGET(SceneObject, PetBaseIcon, "", "")
    UI_WIDGET(UITable, Table_BaseAtt, "", "")
    UI_WIDGET(Label, Label_BaseAtt, "", "template")
    UI_WIDGET(UITable, Table_TianFuAtt, "", "")
    UI_WIDGET(Label, Label_TFAtt, "", "template")
    UI_WIDGET(Button, Button_Change, "", "")
    UI_WIDGET(Button, Button_UnWear, "", "")
    UI_WIDGET(Button, Button_Upgrade_Level, "", "")
    UI_WIDGET(Button, Button_Upgrade_GradeLevel, "", "")
    UI_WIDGET(Button, Button_CloseMask, "", "")

    UI_WIDGET(SceneObject, UgradeLevel_And_GradeLevel_Panel, "", "hidden")
    UI_WIDGET(Label, Label_Upgrade_APetName, "UgradeLevel_And_GradeLevel_Panel", "")
    UI_WIDGET(SceneObject, UpgradeItem, "UgradeLevel_And_GradeLevel_Panel", "")
    UI_WIDGET(SceneObject, UpgradeNeedItem, "UgradeLevel_And_GradeLevel_Panel", "")
    UI_WIDGET(Label, Label_NeedItemCount, "UgradeLevel_And_GradeLevel_Panel", "")
    UI_WIDGET(SceneObject, Upgrade_Level, "UgradeLevel_And_GradeLevel_Panel", "")
    UI_WIDGET(Label, Label_UpgradeLevel_NowLevel, "Upgrade_Level", "")
    UI_WIDGET(Label, Label_UpgradeLevel_NextLevel, "Upgrade_Level", "")
    UI_WIDGETS(SceneObject, UpgradeLevel_BastAtt, 1, 3, "Upgrade_Level", "", WQ_APet_BastAtt)
    UI_WIDGET(Button, Button_UpgradeLevel_Submit, "Upgrade_Level", "")
    UI_WIDGET(Label, Label_UpgradeLevel_MaxLevel, "Upgrade_Level", "")
    UI_WIDGET(SceneObject, Upgrade_GradeLevel, "UgradeLevel_And_GradeLevel_Panel", "")
    UI_WIDGET(Label, Label_UpgradeGradeLevel_Now, "Upgrade_GradeLevel", "")
    UI_WIDGET(Label, Label_UpgradeGradeLevel_Next, "Upgrade_GradeLevel", "")
    UI_WIDGET(Label, Label_UpgradeGradeLevel_BastAtt1_Now, "Upgrade_GradeLevel", "")
    UI_WIDGET(Label, Label_UpgradeGradeLevel_BastAtt1_Next, "Upgrade_GradeLevel", "")
    UI_WIDGET(Label, Label_UpgradeGradeLevel_BastAtt2_Now, "Upgrade_GradeLevel", "")
    UI_WIDGET(Label, Label_UpgradeGradeLevel_BastAtt2_Next, "Upgrade_GradeLevel", "")
    UI_WIDGET(Label, Label_UpgradeGradeLevel_BastAtt3_Now, "Upgrade_GradeLevel", "")
    UI_WIDGET(Label, Label_UpgradeGradeLevel_BastAtt3_Next, "Upgrade_GradeLevel", "")
    UI_WIDGET(Label, Label_UpgradeGradeLevel_TianFu1_Name, "Upgrade_GradeLevel", "")
    UI_WIDGET(Label, Label_UpgradeGradeLevel_TianFu1_Att, "Upgrade_GradeLevel", "")
    UI_WIDGET(Label, Label_UpgradeGradeLevel_TianFu2_Name, "Upgrade_GradeLevel", "")
    UI_WIDGET(Label, Label_UpgradeGradeLevel_TianFu2_Att, "Upgrade_GradeLevel", "")
    UI_WIDGET(Button, Button_UpgradeGradeLevel_Submit, "Upgrade_GradeLevel", "")
    UI_WIDGET(Label, Label_UpgradeGradeLevel_MaxLevel, "Upgrade_GradeLevel", "")
    UI_WIDGET(Button, Button_CloseMask_Upgrade, "UgradeLevel_And_GradeLevel_Panel", "")
};
