#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct Entry_BluePrintSmithCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "itemcell")
};

struct Entry_SmithMaterialCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "itemcell")
};

struct Entry_SmithResultItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "itemcell")
};

struct WQ_Home_SmithUI : Binder {
    WQ_Home_SmithUI() : Binder("WQ_Home_Smith") {}
    UI_WIDGET(SceneObject, Panel_Home_Smith, "", "")
    UI_WIDGET(Label, Label_title, "Panel_Home_Smith", "caption=锻造")
    UI_WIDGET(Button, Button_Close, "Panel_Home_Smith", "caption=关闭")
    UI_WIDGET(Label, Label_RankTitle, "Panel_Home_Smith", "")
    UI_WIDGET(Slider, Slider_Experience, "Panel_Home_Smith", "")
    UI_WIDGET(Label, Label_ExperienceRate, "Panel_Home_Smith", "")
    UI_WIDGET(Button, Button_RankInfo, "Panel_Home_Smith", "caption=说明")
    UI_WIDGET(SceneObject, Panel_MakeSmith, "Panel_Home_Smith", "")
    UI_WIDGET(SceneObject, ItemBaseIcon, "Panel_MakeSmith", "itemcell")
    UI_WIDGET(Button, Button_ShowSelector, "Panel_MakeSmith", "caption=选择图谱")
    UI_WIDGET(SceneObject, Panel_TipsSelectSmith, "Panel_MakeSmith", "caption=可更换图谱")
    UI_WIDGET(Button, Panel_MaterialsInfo, "Panel_MakeSmith", "caption=所需材料")
    UI_WIDGET(Button, Icon_MaterialItem1, "Panel_MaterialsInfo", "itemcell")
    UI_WIDGET(Button, Icon_MaterialItem2, "Panel_MaterialsInfo", "itemcell")
    UI_WIDGET(Label, Label_Making, "Panel_MakeSmith", "")
    UI_WIDGET(Slider, Slider_LeftTime, "Panel_MakeSmith", "")
    UI_WIDGET(Label, Label_LeftTime, "Panel_MakeSmith", "")
    UI_WIDGET(SceneObject, Panel_RankEffectInfo, "Panel_Home_Smith", "caption=锻造几率")
    UI_WIDGETS(Label, Label_MateRate, 1, 6, "Panel_RankEffectInfo", "")
    UI_WIDGETS(Label, Label_RankRate, 1, 6, "Panel_RankEffectInfo", "")
    UI_WIDGET(Button, Button_StartSmith, "Panel_Home_Smith", "caption=开始锻造")
    UI_WIDGET(Button, Button_Smelt, "Panel_Home_Smith", "caption=熔炼")

    UI_WIDGET(SceneObject, Panel_SelectorSmith, "", "hidden caption=选择图谱")
    UI_WIDGET(Button, Button_CloseSelectorSmith, "Panel_SelectorSmith", "caption=关闭")
    UI_WIDGET(Grid, Grid_EntryListSmith, "Panel_SelectorSmith", "")
    UI_WIDGET(Button, Entry_BluePrintSmith, "Panel_SelectorSmith", "template alert", Entry_BluePrintSmithCtrl)
    UI_WIDGET(Label, Label_ItemName, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_ItemType, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_EquipReq, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_BaseAttribut, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_AffixAttribut, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_Material1Name, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_Material1Num, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_Material2Name, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_Material2Num, "Panel_SelectorSmith", "")
    UI_WIDGET(Button, Button_SelectSmith, "Panel_SelectorSmith", "caption=选择")
    UI_WIDGET(Button, Button_SourceSmith, "Panel_SelectorSmith", "caption=前往获取")

    UI_WIDGET(SceneObject, Panel_SelectorMaterial, "", "hidden caption=选择材料")
    UI_WIDGET(Button, Button_CloseSelectorMaterial, "Panel_SelectorMaterial", "caption=关闭")
    UI_WIDGET(Grid, Grid_EntryListMaterial, "Panel_SelectorMaterial", "")
    UI_WIDGET(Button, Entry_SmithMaterial, "Panel_SelectorMaterial", "template", Entry_SmithMaterialCtrl)
    UI_WIDGET(Label, Label_NoMaterialTips, "Panel_SelectorMaterial", "")
    UI_WIDGET(Button, Button_SelectMaterial, "Panel_SelectorMaterial", "caption=选择")

    UI_WIDGET(SceneObject, Panel_MakeNum, "", "hidden caption=锻造数量")
    UI_WIDGET(Button, Button_CloseMakeNum, "Panel_MakeNum", "caption=关闭")
    UI_WIDGET(Button, Button_DecMakeNum, "Panel_MakeNum", "caption=-")
    UI_WIDGET(Input, Input_SelNum, "Panel_MakeNum", "")
    UI_WIDGET(Button, Button_AddMakeNum, "Panel_MakeNum", "caption=+")
    UI_WIDGET(Button, Button_MaxMakeNum, "Panel_MakeNum", "caption=最大")
    UI_WIDGET(Button, Button_SelMakeNum, "Panel_MakeNum", "caption=确定")

    UI_WIDGET(SceneObject, Panel_Result, "", "hidden caption=锻造结果")
    UI_WIDGET(Button, Button_CloseResult, "Panel_Result", "background")  // no action
    UI_WIDGET(Label, Label_ResultNum, "Panel_Result", "caption=成品数量")
    UI_WIDGET(Label, Label_ResultExp, "Panel_Result", "caption=获得经验")
    UI_WIDGET(Grid, Grid_ResultItems, "Panel_Result", "")
    UI_WIDGET(Button, Entry_SmithResultItem, "Panel_Result", "template", Entry_SmithResultItemCtrl)
    UI_WIDGET(Button, Button_ResultOk, "Panel_Result", "caption=收取")

    UI_WIDGET(SceneObject, Panel_Tips, "", "hidden caption=锻造说明")
    UI_WIDGET(Button, Button_CloseTips, "Panel_Tips", "caption=关闭")
    UI_WIDGET(Label, Label_SmithTips_Desc, "Panel_Tips", "")
};
