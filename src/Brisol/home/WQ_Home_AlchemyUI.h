#pragma once
#include "Brisol/home/CraftUI.h"

struct WQ_Home_AlchemyUI : CraftUI {
    WQ_Home_AlchemyUI() : CraftUI("WQ_Home_Alchemy") {}
    UI_WIDGET(Label, Label_title, "", "caption=炼丹")
    UI_WIDGET(Button, Button_StartAlchemy, "", "caption=开始炼丹")
    UI_WIDGET(SceneObject, Panel_TipsSelectAlchemy, "", "caption=可更换丹方")

    UI_WIDGET(SceneObject, Panel_SelectorAlchemy, "", "hidden caption=选择丹方")
    UI_WIDGET(Button, Button_CloseSelectorAlchemy, "Panel_SelectorAlchemy", "caption=关闭")
    UI_WIDGET(Grid, Grid_EntryListAlchemy, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Button, Entry_BluePrintAlchemy, "Panel_SelectorAlchemy", "template alert", Entry_BluePrintCtrl)
    UI_WIDGET(Label, Label_ItemDesc, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Label, Label_ItemEffect, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Button, Button_SelectAlchemy, "Panel_SelectorAlchemy", "caption=选择")
    UI_WIDGET(Button, Button_SourceAlchemy, "Panel_SelectorAlchemy", "caption=前往获取")

    UI_WIDGET(Button, Entry_AlchemyMaterial, "", "template", Entry_MaterialCtrl)
    UI_WIDGET(Button, Entry_AlchemyResultItem, "", "template", Entry_ProductCtrl)
    UI_WIDGET(Label, Label_AlchemyTips_Desc, "", "")

    Named GetNamed() const override {
        return {GetButton_StartAlchemyObject(),   GetPanel_TipsSelectAlchemyObject(),
                GetPanel_SelectorAlchemyObject(), GetButton_CloseSelectorAlchemyObject(),
                GetButton_SelectAlchemyObject(),  GetButton_SourceAlchemyObject(),
                GetGrid_EntryListAlchemyObject(), GetEntry_BluePrintAlchemyObject(),
                GetEntry_AlchemyMaterialObject(), GetEntry_AlchemyResultItemObject(),
                GetLabel_AlchemyTips_DescObject()};
    }
};
