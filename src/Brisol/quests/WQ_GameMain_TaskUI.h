/*
 * Declares the widgets of the quest log window and of the rows in its lists, which the log's logic
 * reaches through generated getters. Widgets marked as template are the models from which the
 * lists get their rows. Rows of quests and life skills also carry an id, by which a tap finds its
 * way back to the data.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

/* One reward in a row; quests and achievements share it. */
struct RewardTaskItemCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_Item, "", "")
    UI_WIDGET(Label, Label_Count, "", "")
};

/* m_nTaskID has to be set whenever the row is filled: taps, the tracking box and the clock all go
   by it. */
struct TaskItemCtrl : RowBinder {
    UI_WIDGET(Label, Label_Type, "", "")
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Toggle, CheckBox_TaskTrack, "", "")
    UI_WIDGET(Label, Label_Desc, "", "")
    UI_WIDGET(Label, Label_Target, "", "")
    UI_WIDGET(Label, Label_AddExp, "", "")
    UI_WIDGET(Label, Label_AddMoney, "", "")
    UI_WIDGET(Label, Label_AddPotential, "", "")
    UI_WIDGET(Label, Label_RewardTit, "", "")
    UI_WIDGET(Grid, Grid_RewardItem, "", "")
    UI_WIDGET(SceneObject, RewardItem, "", "template", RewardTaskItemCtrl)
    std::int32_t m_nTaskID = 0;
};

/* Adds nothing, but the type of its own lets the log tell an adventure from another quest by a
   cast. */
struct AdventureItemCtrl : TaskItemCtrl {};

/* Has no id, as a tap on an achievement leads nowhere. */
struct AchieveItemCtrl : RowBinder {
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Target, "", "")
    UI_WIDGET(Label, Label_RewardTit, "", "")
    UI_WIDGET(Grid, Grid_RewardItem, "", "")
    UI_WIDGET(SceneObject, RewardItem, "", "template", RewardTaskItemCtrl)
};

/* m_nLiveSkillID is the key with which a tap looks up the title and description in the skill
   table. */
struct SkillLiveItemCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_Bg, "", "")
    UI_WIDGET(Sprite, Sprite_Icon, "", "")
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Level, "", "")
    UI_WIDGET(Slider, UISlider_SkillExp, "", "")
    UI_WIDGET(Label, Label_SliderInfo, "", "")
    std::int32_t m_nLiveSkillID = 0;
};

/* Of the four lists just that of the quests starts visible, which fits the page the log begins
   with. From the first refresh on, the log switches them itself. */
struct WQ_GameMain_TaskUI : Binder {
    WQ_GameMain_TaskUI() : Binder("WQ_GameMain_Task") {}
    UI_WIDGET(Toggle, RadioButton_Task, "", "")
    UI_WIDGET(Toggle, RadioButton_Achievement, "", "hidden")
    UI_WIDGET(Toggle, RadioButton_Adventure, "", "")
    UI_WIDGET(Toggle, RadioButton_Skill, "", "")
    UI_WIDGET(ScrollView, ScrollView_TaskList, "", "")
    UI_WIDGET(UITable, Table_TaskList, "ScrollView_TaskList", "")
    UI_WIDGET(Sprite, TaskItem, "", "template", TaskItemCtrl)
    UI_WIDGET(Label, Label_NoTask, "ScrollView_TaskList", "")
    UI_WIDGET(ScrollView, ScrollView_AchieveList, "", "hidden")
    UI_WIDGET(Grid, Grid_AchieveList, "ScrollView_AchieveList", "")
    UI_WIDGET(SceneObject, AchieveItem, "", "template", AchieveItemCtrl)
    UI_WIDGET(ScrollView, ScrollView_AdventureList, "", "hidden")
    UI_WIDGET(UITable, Table_AdventureList, "ScrollView_AdventureList", "")
    UI_WIDGET(Sprite, AdventureItem, "", "template", AdventureItemCtrl)
    UI_WIDGET(Label, Label_NoAdventure, "ScrollView_AdventureList", "")
    UI_WIDGET(ScrollView, ScrollView_SkillList, "", "hidden")
    UI_WIDGET(Grid, Grid_SkillLiveList, "ScrollView_SkillList", "")
    UI_WIDGET(Button, SkillLiveItem, "", "template", SkillLiveItemCtrl)
    UI_WIDGET(Button, Button_Close, "", "")
};
