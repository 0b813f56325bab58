#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct Entry_PracticeHeroCtrl : RowBinder {
    UI_WIDGET(Button, HeroBaseIcon, "", "herocell")  // clicks go to the row
    std::int64_t OnlyHeroID = 0;
};

struct Entry_PracticeAlchemyCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "itemcell")
    std::uint16_t ItemID = 0;
};

struct WQ_Home_PracticeUI : Binder {
    WQ_Home_PracticeUI() : Binder("WQ_Home_Practice") {}
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")
    UI_WIDGET(SceneObject, Panel_Effect, "", "effect")
    UI_WIDGET(Button, Button_HeroInfo, "", "herocell")
    UI_WIDGET(Label, Label_TipsSelectHero, "", "caption=请选择侠客")
    UI_WIDGET(Label, Label_LeftCount, "", "caption=今日次数")
    UI_WIDGET(Button, Button_ElixirInfo, "", "itemcell")
    UI_WIDGET(Label, Label_TipsSelectElixir, "", "caption=请选择丹药")
    UI_WIDGET(SceneObject, Panel_ExpInfo, "", "")
    UI_WIDGET(Label, Label_ExpTotal, "Panel_ExpInfo", "")
    UI_WIDGET(Label, Label_LeftTime, "Panel_ExpInfo", "")
    UI_WIDGET(Label, Label_Practicing, "", "caption=修炼中")
    UI_WIDGET(Button, Button_Start, "", "caption=开始修炼")

    UI_WIDGET(SceneObject, Panel_Selector, "", "hidden")
    UI_WIDGET(Label, Label_SelectorTitle, "Panel_Selector", "")
    UI_WIDGET(Button, Button_CloseSelector, "Panel_Selector", "caption=关闭")
    UI_WIDGET(Label, Label_MaxLevelTips, "Panel_Selector", "caption=等级过高的侠客不能修炼")
    UI_WIDGET(ScrollView, ScrollView_EntryList, "Panel_Selector", "")
    UI_WIDGET(Grid, Grid_EntryList, "ScrollView_EntryList", "")
    UI_WIDGET(Button, Entry_PracticeHero, "Panel_Selector", "template", Entry_PracticeHeroCtrl)
    UI_WIDGET(Button, Entry_PracticeAlchemy, "Panel_Selector", "template", Entry_PracticeAlchemyCtrl)
    UI_WIDGET(Label, Label_NoElixirTips, "Panel_Selector", "")
    UI_WIDGET(Button, Button_Select, "Panel_Selector", "caption=选择")

    UI_WIDGET(SceneObject, Panel_Result, "", "hidden caption=修炼结果")
    UI_WIDGET(Button, Button_CloseResult, "Panel_Result", "background")  // no action
    UI_WIDGET(SceneObject, ResultHeroIcon, "Panel_Result", "herocell")
    UI_WIDGET(Label, Label_Lv1, "Panel_Result", "caption=等级")
    UI_WIDGET(Label, Label_ResultExp, "Panel_Result", "caption=获得经验")
    UI_WIDGET(Button, Button_ResultOk, "Panel_Result", "caption=领取")
};
