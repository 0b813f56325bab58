#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct Entry_BluePrintAlchemyCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "itemcell")
};

struct Entry_AlchemyMaterialCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "itemcell")
};

struct Entry_AlchemyResultItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "itemcell")
};

struct WQ_Home_AlchemyUI : Binder {
    WQ_Home_AlchemyUI() : Binder("WQ_Home_Alchemy") {}
    UI_WIDGET(SceneObject, Panel_Home_Alchemy, "", "")
    UI_WIDGET(Label, Label_title, "Panel_Home_Alchemy", "caption=炼丹")
    UI_WIDGET(Button, Button_Close, "Panel_Home_Alchemy", "caption=关闭")
    UI_WIDGET(Label, Label_RankTitle, "Panel_Home_Alchemy", "")
    UI_WIDGET(Slider, Slider_Experience, "Panel_Home_Alchemy", "")
    UI_WIDGET(Label, Label_ExperienceRate, "Panel_Home_Alchemy", "")
    UI_WIDGET(Button, Button_RankInfo, "Panel_Home_Alchemy", "caption=说明")
    UI_WIDGET(SceneObject, Panel_MakeAlchemy, "Panel_Home_Alchemy", "")
    UI_WIDGET(SceneObject, ItemBaseIcon, "Panel_MakeAlchemy", "itemcell")
    UI_WIDGET(Button, Button_ShowSelector, "Panel_MakeAlchemy", "caption=选择丹方")
    UI_WIDGET(SceneObject, Panel_TipsSelectAlchemy, "Panel_MakeAlchemy", "caption=可更换丹方")
    UI_WIDGET(Button, Panel_MaterialsInfo, "Panel_MakeAlchemy", "caption=所需材料")
    UI_WIDGET(Button, Icon_MaterialItem1, "Panel_MaterialsInfo", "itemcell")
    UI_WIDGET(Button, Icon_MaterialItem2, "Panel_MaterialsInfo", "itemcell")
    UI_WIDGET(Label, Label_Making, "Panel_MakeAlchemy", "")
    UI_WIDGET(Slider, Slider_LeftTime, "Panel_MakeAlchemy", "")
    UI_WIDGET(Label, Label_LeftTime, "Panel_MakeAlchemy", "")
    UI_WIDGET(SceneObject, Panel_RankEffectInfo, "Panel_Home_Alchemy", "caption=成丹几率")
    UI_WIDGETS(Label, Label_MateRate, 1, 6, "Panel_RankEffectInfo", "")
    UI_WIDGETS(Label, Label_RankRate, 1, 6, "Panel_RankEffectInfo", "")
    UI_WIDGET(Button, Button_StartAlchemy, "Panel_Home_Alchemy", "caption=开始炼丹")

    UI_WIDGET(SceneObject, Panel_SelectorAlchemy, "", "hidden caption=选择丹方")
    UI_WIDGET(Button, Button_CloseSelectorAlchemy, "Panel_SelectorAlchemy", "caption=关闭")
    UI_WIDGET(Grid, Grid_EntryListAlchemy, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Button, Entry_BluePrintAlchemy, "Panel_SelectorAlchemy", "template alert",
              Entry_BluePrintAlchemyCtrl)
    UI_WIDGET(Label, Label_ItemName, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Label, Label_ItemDesc, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Label, Label_ItemEffect, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Label, Label_Material1Name, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Label, Label_Material1Num, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Label, Label_Material2Name, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Label, Label_Material2Num, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Button, Button_SelectAlchemy, "Panel_SelectorAlchemy", "caption=选择")
    UI_WIDGET(Button, Button_SourceAlchemy, "Panel_SelectorAlchemy", "caption=前往获取")

    UI_WIDGET(SceneObject, Panel_SelectorMaterial, "", "hidden caption=选择材料")
    UI_WIDGET(Button, Button_CloseSelectorMaterial, "Panel_SelectorMaterial", "caption=关闭")
    UI_WIDGET(Grid, Grid_EntryListMaterial, "Panel_SelectorMaterial", "")
    UI_WIDGET(Button, Entry_AlchemyMaterial, "Panel_SelectorMaterial", "template", Entry_AlchemyMaterialCtrl)
    UI_WIDGET(Label, Label_NoMaterialTips, "Panel_SelectorMaterial", "")
    UI_WIDGET(Button, Button_SelectMaterial, "Panel_SelectorMaterial", "caption=选择")

    UI_WIDGET(SceneObject, Panel_MakeNum, "", "hidden caption=炼制数量")
    UI_WIDGET(Button, Button_CloseMakeNum, "Panel_MakeNum", "caption=关闭")
    UI_WIDGET(Button, Button_DecMakeNum, "Panel_MakeNum", "caption=-")
    UI_WIDGET(Input, Input_SelNum, "Panel_MakeNum", "")
    UI_WIDGET(Button, Button_AddMakeNum, "Panel_MakeNum", "caption=+")
    UI_WIDGET(Button, Button_MaxMakeNum, "Panel_MakeNum", "caption=最大")
    UI_WIDGET(Button, Button_SelMakeNum, "Panel_MakeNum", "caption=确定")

    UI_WIDGET(SceneObject, Panel_Result, "", "hidden caption=炼丹结果")
    UI_WIDGET(Button, Button_CloseResult, "Panel_Result", "background")  // no action
    UI_WIDGET(Label, Label_ResultNum, "Panel_Result", "caption=成丹数量")
    UI_WIDGET(Label, Label_ResultExp, "Panel_Result", "caption=获得经验")
    UI_WIDGET(Grid, Grid_ResultItems, "Panel_Result", "")
    UI_WIDGET(Button, Entry_AlchemyResultItem, "Panel_Result", "template", Entry_AlchemyResultItemCtrl)
    UI_WIDGET(Button, Button_ResultOk, "Panel_Result", "caption=收取")

    UI_WIDGET(SceneObject, Panel_Tips, "", "hidden caption=炼丹说明")
    UI_WIDGET(Button, Button_CloseTips, "Panel_Tips", "caption=关闭")
    UI_WIDGET(Label, Label_AlchemyTips_Desc, "Panel_Tips", "")
};
