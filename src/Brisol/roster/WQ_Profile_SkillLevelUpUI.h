/*
 * Lists the controls of the window that raises, breaks through, refines or forgets a manual. The
 * logic class shows one of four page panels at a time: Panel_SkillUPLevel, Panel_SkillBreak,
 * Panel_SkillReturn or Panel_JingYan. Panel_Command is shared by the first three and hidden with
 * the fourth, which has its own labels for the condition and the top level. The skill icon, the
 * help button and the close button name no panel, as they serve whichever page is shown.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

/* One row of the list on the return page, with Item_SKUP_Return as its template. It must be
   declared before the window's binder, whose entry names it as the type of the row. ItemID is a
   plain field beside the bound icon and stays 0 until a row is given an item. */
struct Item_SKUP_ReturnCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemSkill, "", "")
    std::uint16_t ItemID = 0;
};

/* The name of an entry also forms its getter: Panel_HelpBox is reached as
   GetPanel_HelpBoxObject(), so renaming an entry means changing the calls to it as well. ShowCosts
   walks exactly Label_Com_Xiaohao1 and Label_Com_Xiaohao2; a third price line would need a place
   in that loop besides an entry here. */
struct WQ_Profile_SkillLevelUpUI : Binder {
    WQ_Profile_SkillLevelUpUI() : Binder("WQ_Profile_SkillLevelUp") {}
    UI_WIDGET(SceneObject, ItemSkill, "", "")
    UI_WIDGET(SceneObject, Panel_SkillUPLevel, "", "")
    UI_WIDGET(Label, Label_SKUP_CurPJ, "Panel_SkillUPLevel", "")
    UI_WIDGET(Label, Label_SKUP_NextPJ, "Panel_SkillUPLevel", "")
    UI_WIDGET(Label, Label_SKUP_Arr1_Cur, "Panel_SkillUPLevel", "")
    UI_WIDGET(Sprite, Sprite_arrow_Arr1, "Panel_SkillUPLevel", "")
    UI_WIDGET(Label, Label_SKUP_Arr1_Next, "Panel_SkillUPLevel", "")
    UI_WIDGET(Label, Label_SKUP_Arr2_Cur, "Panel_SkillUPLevel", "")
    UI_WIDGET(Sprite, Sprite_arrow_Arr2, "Panel_SkillUPLevel", "")
    UI_WIDGET(Label, Label_SKUP_Arr2_Next, "Panel_SkillUPLevel", "")
    UI_WIDGET(Label, Label_SKUP_Arr3_Cur, "Panel_SkillUPLevel", "")
    UI_WIDGET(Sprite, Sprite_arrow_Arr3, "Panel_SkillUPLevel", "")
    UI_WIDGET(Label, Label_SKUP_Arr3_Next, "Panel_SkillUPLevel", "")
    UI_WIDGET(Button, Button_SKUP, "Panel_SkillUPLevel", "")
    UI_WIDGET(SceneObject, Panel_SkillBreak, "", "")
    UI_WIDGET(Label, Label_SKBK_CurPJ, "Panel_SkillBreak", "")
    UI_WIDGET(Label, Label_SKBK_NextPJ, "Panel_SkillBreak", "")
    UI_WIDGET(Label, Label_SKBK_BaseDesc, "Panel_SkillBreak", "")
    UI_WIDGET(Label, Label_SKBK_NextLevel1Title, "Panel_SkillBreak", "")
    UI_WIDGET(Label, Label_SKBK_NextLevel1Desc, "Panel_SkillBreak", "")
    UI_WIDGET(Label, Label_SKBK_NextLevel2Title, "Panel_SkillBreak", "")
    UI_WIDGET(Label, Label_SKBK_NextLevel2Desc, "Panel_SkillBreak", "")
    UI_WIDGET(Button, Button_SKBreak, "Panel_SkillBreak", "")
    UI_WIDGET(Button, Button_AddBreakTime, "Panel_SkillBreak", "")
    UI_WIDGET(Button, Button_DYBreak, "Panel_SkillBreak", "")
    UI_WIDGET(Button, Button_NormalBreak, "Panel_SkillBreak", "")
    UI_WIDGET(SceneObject, Panel_SkillReturn, "", "")
    UI_WIDGET(UITable, Table_BKR, "Panel_SkillReturn", "")
    UI_WIDGET(Button, Item_SKUP_Return, "Panel_SkillReturn", "template", Item_SKUP_ReturnCtrl)
    UI_WIDGET(Label, Label_SKUPR_Empty_Refund, "Panel_SkillReturn", "")
    UI_WIDGET(Button, Button_SKReturn, "Panel_SkillReturn", "")
    UI_WIDGET(SceneObject, Panel_JingYan, "", "")
    UI_WIDGET(SceneObject, SKJY_ItemSkill_Cur, "Panel_JingYan", "")
    UI_WIDGET(SceneObject, SKJY_ItemSkill_Next, "Panel_JingYan", "")
    UI_WIDGET(Label, Label_SKJY_CurPJ, "Panel_JingYan", "")
    UI_WIDGET(Label, Label_SKJY_NextPJ, "Panel_JingYan", "")
    UI_WIDGET(Label, Label_SKJY_Arr1_Cur, "Panel_JingYan", "")
    UI_WIDGET(Sprite, Sprite_arrow_Arr1_SKJY, "Panel_JingYan", "")
    UI_WIDGET(Label, Label_SKJY_Arr1_Next, "Panel_JingYan", "")
    UI_WIDGET(Label, Label_SKJY_Arr2_Cur, "Panel_JingYan", "")
    UI_WIDGET(Sprite, Sprite_arrow_Arr2_SKJY, "Panel_JingYan", "")
    UI_WIDGET(Label, Label_SKJY_Arr2_Next, "Panel_JingYan", "")
    UI_WIDGET(Label, Label_SKJY_Arr3_Cur, "Panel_JingYan", "")
    UI_WIDGET(Sprite, Sprite_arrow_Arr3_SKJY, "Panel_JingYan", "")
    UI_WIDGET(Label, Label_SKJY_Arr3_Next, "Panel_JingYan", "")
    UI_WIDGET(Label, Label_SKJY_Condition, "Panel_JingYan", "")
    UI_WIDGET(Button, SKJY_ItemSkill_Xiaohao, "Panel_JingYan", "")
    UI_WIDGET(Button, Button_SKJY, "Panel_JingYan", "")
    UI_WIDGET(Label, Label_SKJY_MaxMijiLevel, "Panel_JingYan", "")
    UI_WIDGET(SceneObject, Panel_Command, "", "")
    UI_WIDGET(Label, Label_Com_TuPoTip, "Panel_Command", "")
    UI_WIDGET(Slider, Slider_TuPoTime, "Panel_Command", "")
    UI_WIDGET(Label, Label_Com_TuPoTime, "Panel_Command", "")
    UI_WIDGET(Label, Label_Com_TuPoXiaohao, "Panel_Command", "")
    UI_WIDGET(Label, Label_Com_Xiaohao_Title, "Panel_Command", "")
    UI_WIDGET(Label, Label_Com_Xiaohao1, "Panel_Command", "")
    UI_WIDGET(Label, Label_Com_Xiaohao2, "Panel_Command", "")
    UI_WIDGET(Label, Label_Com_MaxMijiLevel, "Panel_Command", "")
    UI_WIDGET(Button, Button_Helps, "", "")
    UI_WIDGET(Button, Button_CloseMake, "", "")

    UI_WIDGET(SceneObject, Panel_HelpBox, "", "hidden")
    UI_WIDGET(Label, Label_HelpInfoDesc, "Panel_HelpBox", "")
    UI_WIDGET(Button, Button_CloseHelpBox, "Panel_HelpBox", "")
};
