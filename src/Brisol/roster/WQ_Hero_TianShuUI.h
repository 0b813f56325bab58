/*
 * Declares the widgets of the book window as data for the binder, with no logic of its own.
 * Entries give a widget's type and name, and those inside a panel give the panel's name as well.
 * The main view is declared first; the six panels marked "hidden" follow it and are for
 * breakthroughs, exchanging moves, renaming, totals, the list of moves and one move's details.
 * ZhaoShiCtrl serves four groups of four buttons, so a change to it shows in the main view, the
 * breakthrough panel and both halves of the reset panel.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

/// A place for a move.
struct ZhaoShiCtrl : RowBinder {
    // These names are looked for per row, so each button of a group has its own set. The window
    // has a Label_Name and a Label_Level too, which tell of the book; the ones here tell of a
    // single move. Take the getter from the row and not from the window when filling a place.
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Sprite, base_add, "", "")
    UI_WIDGET(Sprite, base_type, "", "")
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Level, "", "")
    UI_WIDGET(Label, Label_lockTips, "", "")

    /// As a book of that level has it. The first slot is 0. `mayAdd`: an open place without a move invites to
    /// draw one.
    void InitData(std::int32_t moveId, std::int32_t bookLevel, std::int32_t slot, bool mayAdd);
};

// Goes with the template Entry_TianShuSkill, one cell for each move in Grid_EntrySkill. The cell
// carries the id of its move, so that a click handler can read from the clicked cell which move is
// meant. The id is 0 until the cell is filled.
struct Entry_TianShuSkillCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_bg, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Sprite, base_type, "", "")
    UI_WIDGET(Label, base_name, "", "")
    std::int32_t nPairID = 0;  // of the move
};

// The getters that the logic calls are made from the names: Button_Close is reached by
// GetButton_CloseObject. Renaming a widget therefore changes its getter, and the name must still
// be the one in the window's scene.
struct WQ_Hero_TianShuUI : Binder {
    WQ_Hero_TianShuUI() : Binder("WQ_Hero_TianShu") {}
    // A panel's name comes back as a string in its children, Pane_Button for instance in five
    // entries, so a rename has to reach them all. Panels nest: Panel_NextAttribute lies in
    // Panel_SkillInfo and Panel_AdvUpInfo in Panel_AdvancedInfo, so the inner one is seen only
    // while the outer one is. Groups count from 1 while ZhaoShiCtrl::InitData counts slots from 0:
    // ZhaoShi 1 to 4 are slots 0 to 3. Label_TSInfo_Lock runs from 2 to 4 and has three labels
    // where its neighbours have four.
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Level, "", "")
    UI_WIDGET(Label, Label_Lgs, "", "")
    UI_WIDGET(Label, Label_Pzs, "", "")
    UI_WIDGET(SceneObject, Sprite_TianShuEff, "", "")
    UI_WIDGETS(Button, ZhaoShi, 1, 4, "", "", ZhaoShiCtrl)
    UI_WIDGET(SceneObject, Panel_BasePro, "", "")
    UI_WIDGET(Label, Label_LevelPro, "Panel_BasePro", "")
    UI_WIDGET(Slider, Slider_Hp, "Panel_BasePro", "")
    UI_WIDGET(Label, Label_HpVar, "Panel_BasePro", "")
    UI_WIDGET(Slider, Slider_Att, "Panel_BasePro", "")
    UI_WIDGET(Label, Label_AttVar, "Panel_BasePro", "")
    UI_WIDGET(Slider, Slider_Def, "Panel_BasePro", "")
    UI_WIDGET(Label, Label_DefVar, "Panel_BasePro", "")
    UI_WIDGET(Label, Label_CanWu, "Panel_BasePro", "")
    UI_WIDGET(Label, Label_TuPo, "Panel_BasePro", "")
    UI_WIDGET(SceneObject, Panel_ProMax, "", "")
    UI_WIDGET(Sprite, Sprite_Max, "Panel_ProMax", "")
    UI_WIDGET(Label, Label_HpMax, "Panel_ProMax", "")
    UI_WIDGET(Label, Label_AttMax, "Panel_ProMax", "")
    UI_WIDGET(Label, Label_DefMax, "Panel_ProMax", "")
    UI_WIDGET(Button, Button_UpLevel, "", "")
    UI_WIDGET(Label, Label_UpLvBtnName, "Button_UpLevel", "")
    UI_WIDGET(SceneObject, Pane_Button, "", "")
    UI_WIDGET(Button, Button_ShowSkillAll, "Pane_Button", "")
    UI_WIDGET(Button, Button_TotalPro, "Pane_Button", "")
    UI_WIDGET(Button, Button_ResetUI, "Pane_Button", "")
    UI_WIDGET(Button, Button_ChangeName, "Pane_Button", "")
    UI_WIDGET(Button, Button_Help, "Pane_Button", "")
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(Sprite, Sprite_BaoJi, "", "tween hidden")

    UI_WIDGET(SceneObject, Panel_AdvancedInfo, "", "hidden")
    UI_WIDGET(Sprite, Sprite_Advanced, "Panel_AdvancedInfo", "tween")
    UI_WIDGET(Label, Label_Old_Level, "Panel_AdvancedInfo", "")
    UI_WIDGET(Label, Label_New_Level, "Panel_AdvancedInfo", "")
    UI_WIDGET(Label, Label_Old_Hp, "Panel_AdvancedInfo", "")
    UI_WIDGET(Label, Label_New_Hp, "Panel_AdvancedInfo", "")
    UI_WIDGET(Label, Label_Old_Att, "Panel_AdvancedInfo", "")
    UI_WIDGET(Label, Label_New_Att, "Panel_AdvancedInfo", "")
    UI_WIDGET(Label, Label_Old_Def, "Panel_AdvancedInfo", "")
    UI_WIDGET(Label, Label_New_Def, "Panel_AdvancedInfo", "")
    UI_WIDGET(SceneObject, Panel_AdvUpInfo, "Panel_AdvancedInfo", "")
    UI_WIDGETS(Button, New_ZhaoShi, 1, 4, "Panel_AdvUpInfo", "", ZhaoShiCtrl)
    UI_WIDGET(Button, Button_CloseAdvancedInfo, "Panel_AdvancedInfo", "")

    UI_WIDGET(SceneObject, Panel_ResetInfo, "", "hidden")
    UI_WIDGET(Label, Label_Nzxj, "Panel_ResetInfo", "")
    UI_WIDGETS(Button, CurSkill_ZhaoShi, 1, 4, "Panel_ResetInfo", "", ZhaoShiCtrl)
    UI_WIDGETS(Button, ReplaceSkill_ZhaoShi, 1, 4, "Panel_ResetInfo", "", ZhaoShiCtrl)
    UI_WIDGET(Label, Label_ReplaceNeedItem, "Panel_ResetInfo", "")
    UI_WIDGET(Button, Button_Reset, "Panel_ResetInfo", "")
    UI_WIDGET(Button, Button_Replace, "Panel_ResetInfo", "")
    UI_WIDGET(Button, Button_CloseResetInfo, "Panel_ResetInfo", "")

    UI_WIDGET(SceneObject, Panel_ChangeName, "", "hidden")
    UI_WIDGET(Label, Label_Usename, "Panel_ChangeName", "")
    UI_WIDGET(Input, Input_Name, "Panel_ChangeName", "")
    UI_WIDGET(Label, Label_Free, "Panel_ChangeName", "")
    UI_WIDGET(Label, Label_ChangeConsume, "Panel_ChangeName", "")
    UI_WIDGET(Button, Button_Confirm, "Panel_ChangeName", "")
    UI_WIDGET(Button, Button_ChangeCancel, "Panel_ChangeName", "")

    UI_WIDGET(SceneObject, Panel_TianShuInfo, "", "hidden")
    UI_WIDGET(Label, Label_TSInfo_Level, "Panel_TianShuInfo", "")
    UI_WIDGET(Label, Label_TSInfo_Name, "Panel_TianShuInfo", "")
    UI_WIDGET(Label, Label_TSInfo_Hp, "Panel_TianShuInfo", "")
    UI_WIDGET(Label, Label_TSInfo_Att, "Panel_TianShuInfo", "")
    UI_WIDGET(Label, Label_TSInfo_Def, "Panel_TianShuInfo", "")
    UI_WIDGETS(Label, Label_TSInfo_ZS, 1, 4, "Panel_TianShuInfo", "")
    UI_WIDGETS(Label, Label_TSInfo_UnLock, 1, 4, "Panel_TianShuInfo", "")
    UI_WIDGETS(Label, Label_TSInfo_Lock, 2, 4, "Panel_TianShuInfo", "")
    UI_WIDGET(Button, Button_CloseTianShuInfo, "Panel_TianShuInfo", "")

    UI_WIDGET(SceneObject, Panel_ScrollViewShowSkill, "", "hidden")
    UI_WIDGET(Grid, Grid_EntrySkill, "Panel_ScrollViewShowSkill", "")
    UI_WIDGET(Button, Entry_TianShuSkill, "Panel_ScrollViewShowSkill", "template", Entry_TianShuSkillCtrl)
    UI_WIDGET(Button, Button_CloseShowSkill, "Panel_ScrollViewShowSkill", "")

    UI_WIDGET(SceneObject, Panel_SkillInfo, "", "hidden")
    UI_WIDGET(Sprite, Base_Skillicon, "Panel_SkillInfo", "")
    UI_WIDGET(Sprite, Base_SkillType, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Base_SkillName, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_SkillLevel, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_Name_XG, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_SkillDesc, "Panel_SkillInfo", "")
    UI_WIDGET(SceneObject, Panel_NextAttribute, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_NextName_XG, "Panel_NextAttribute", "")
    UI_WIDGET(Label, Label_NextSkillDesc, "Panel_NextAttribute", "")
    UI_WIDGET(Label, Label_LockDesc, "Panel_NextAttribute", "")
    UI_WIDGET(Button, Button_CloseMake, "Panel_SkillInfo", "")
};
