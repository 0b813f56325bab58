/*
 * Lists the forge's widgets and hands the shared crafting code those it works with as a Named, so
 * that this code needn't know the names ending in Smith. Button_Smelt and the labels for type,
 * requirements and attributes stay out of that list, because WQ_Home_SmithLogic reaches them
 * itself.
 */
#pragma once
#include "Brisol/home/CraftUI.h"

struct WQ_Home_SmithUI : CraftUI {
    WQ_Home_SmithUI() : CraftUI("WQ_Home_Smith") {}
    UI_WIDGET(Label, Label_title, "", "")
    UI_WIDGET(Button, Button_StartSmith, "", "")
    UI_WIDGET(Button, Button_Smelt, "", "")
    UI_WIDGET(SceneObject, Panel_TipsSelectSmith, "", "")

    UI_WIDGET(SceneObject, Panel_SelectorSmith, "", "hidden")
    UI_WIDGET(Button, Button_CloseSelectorSmith, "Panel_SelectorSmith", "")
    UI_WIDGET(Grid, Grid_EntryListSmith, "Panel_SelectorSmith", "")
    UI_WIDGET(Button, Entry_BluePrintSmith, "Panel_SelectorSmith", "template", Entry_BluePrintCtrl)
    UI_WIDGET(Label, Label_ItemType, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_EquipReq, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_BaseAttribut, "Panel_SelectorSmith", "")
    UI_WIDGET(Label, Label_AffixAttribut, "Panel_SelectorSmith", "")
    UI_WIDGET(Button, Button_SelectSmith, "Panel_SelectorSmith", "")
    UI_WIDGET(Button, Button_SourceSmith, "Panel_SelectorSmith", "")

    UI_WIDGET(Button, Entry_SmithMaterial, "", "template", Entry_MaterialCtrl)
    UI_WIDGET(Button, Entry_SmithResultItem, "", "template", Entry_ProductCtrl)
    UI_WIDGET(Label, Label_SmithTips_Desc, "", "")

    Named GetNamed() const override {
        /* Filled by position, so the order has to follow Named. Swapped entries of the same type
           would still compile and give, say, the select button the role of the source button. */
        return {GetButton_StartSmithObject(),   GetPanel_TipsSelectSmithObject(),
                GetPanel_SelectorSmithObject(), GetButton_CloseSelectorSmithObject(),
                GetButton_SelectSmithObject(),  GetButton_SourceSmithObject(),
                GetGrid_EntryListSmithObject(), GetEntry_BluePrintSmithObject(),
                GetEntry_SmithMaterialObject(), GetEntry_SmithResultItemObject(),
                GetLabel_SmithTips_DescObject()};
    }
};
