#pragma once
#include "Brisol/home/CraftUI.h"

struct WQ_Home_SmithUI : CraftUI {
    WQ_Home_SmithUI() : CraftUI("WQ_Home_Smith") {}
    UI_WIDGET(Label, Label_title, "", "caption=锻造")
    UI_WIDGET(Button, Button_StartSmith, "", "caption=开始锻造")
    UI_WIDGET(Button, Button_Smelt, "", "caption=熔炼")
    UI_WIDGET(SceneObject, Panel_TipsSelectSmith, "", "caption=可更换图谱")

    UI_WIDGET(SceneObject, Panel_SelectorSmith, "", "hidden caption=选择图谱")
    UI_WIDGET(Button, Button_CloseSelectorSmith, "Panel_SelectorSmith", "caption=关闭")
    UI_WIDGET(Grid, Grid_EntryListSmith, "Panel_SelectorSmith", "")
    UI_WIDGET(Button, Entry_BluePrintSmith, "Panel_SelectorSmith", "template alert", Entry_BluePrintCtrl)
    UI_WIDGET(Label, Label_ItemType, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_EquipReq, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_BaseAttribut, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_AffixAttribut, "Panel_SelectorSmith", "")
    UI_WIDGET(Button, Button_SelectSmith, "Panel_SelectorSmith", "caption=选择")
    UI_WIDGET(Button, Button_SourceSmith, "Panel_SelectorSmith", "caption=前往获取")

    UI_WIDGET(Button, Entry_SmithMaterial, "", "template", Entry_MaterialCtrl)
    UI_WIDGET(Button, Entry_SmithResultItem, "", "template", Entry_ProductCtrl)
    UI_WIDGET(Label, Label_SmithTips_Desc, "", "")

    Named GetNamed() const override {
        return {GetButton_StartSmithObject(),   GetPanel_TipsSelectSmithObject(),
                GetPanel_SelectorSmithObject(), GetButton_CloseSelectorSmithObject(),
                GetButton_SelectSmithObject(),  GetButton_SourceSmithObject(),
                GetGrid_EntryListSmithObject(), GetEntry_BluePrintSmithObject(),
                GetEntry_SmithMaterialObject(), GetEntry_SmithResultItemObject(),
                GetLabel_SmithTips_DescObject()};
    }
};
