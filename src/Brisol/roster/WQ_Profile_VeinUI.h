/*
 * Names the widgets of the meridian window and of the two kinds of rows in its list. The list
 * nests: a panel stands for a rank, and the grid inside it holds a button for each meridian of
 * that rank. Besides the list there are the name and description of the chosen meridian and two
 * panels, of which the logic shows the one that suits a closed or an open meridian.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// Named here without its definition, which is enough because UpdateInfo takes a reference.
struct CHeroJingMai_wqPair;

struct Entry_ProfileVeinRankPnlCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_bg, "", "")
    UI_WIDGET(Label, Label_Title, "", "")
    UI_WIDGET(Grid, Grid_List, "", "")
};

// A button for one meridian; VeinID ties it to the table.
struct Entry_ProfileVeinBtnCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_Bg, "", "")
    UI_WIDGET(Sprite, Sprite_Select, "", "")
    UI_WIDGET(Sprite, Sprite_UnSkilled, "", "")
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Level, "", "")
    std::int32_t VeinID = 0;

    /// `layer`: that the hero has reached; 0 for a closed meridian.
    void UpdateInfo(const CHeroJingMai_wqPair& vein, std::int32_t layer, bool selected);
};

// The label templates are the row models that FillTexts gets for the conditions, attributes and
// effects.
struct WQ_Profile_VeinUI : Binder {
    WQ_Profile_VeinUI() : Binder("WQ_Profile_Vein") {}
    UI_WIDGET(UITable, Table_VeinList, "", "")
    UI_WIDGET(SceneObject, Entry_ProfileVeinRankPnl, "", "template", Entry_ProfileVeinRankPnlCtrl)
    UI_WIDGET(Button, Entry_ProfileVeinBtn, "", "template grid=Grid_List", Entry_ProfileVeinBtnCtrl)
    UI_WIDGET(Sprite, Sprite_HeroPic, "", "")
    UI_WIDGET(Label, Label_VeinName, "", "")
    UI_WIDGET(Label, Label_VeinLevel, "", "")
    UI_WIDGET(Label, Label_VeinDesc, "", "")
    UI_WIDGET(SceneObject, Panel_Unlock, "", "")
    UI_WIDGET(Grid, Grid_Condition, "Panel_Unlock", "")
    UI_WIDGET(Label, Label_Condition, "Panel_Unlock", "template")
    UI_WIDGET(Label, Label_LearnEffect, "Panel_Unlock", "")
    UI_WIDGET(Label, Label_Material1Name, "Panel_Unlock", "")
    UI_WIDGET(Label, Label_Material1Num, "Panel_Unlock", "")
    UI_WIDGET(Button, Button_UnlockVein, "Panel_Unlock", "")
    UI_WIDGET(SceneObject, Panel_Upgrade, "", "")
    UI_WIDGET(Grid, Grid_FightAttri, "Panel_Upgrade", "")
    UI_WIDGET(Label, Label_FightAttri, "Panel_Upgrade", "template")
    UI_WIDGET(Grid, Grid_RankEffect, "Panel_Upgrade", "")
    UI_WIDGET(Label, Label_RankEffect, "Panel_Upgrade", "template")
    UI_WIDGET(Button, Button_UpgradeVein, "Panel_Upgrade", "")
    UI_WIDGET(Label, Label_TopLevel, "Panel_Upgrade", "")
    UI_WIDGET(Button, Button_Close, "", "")
};
