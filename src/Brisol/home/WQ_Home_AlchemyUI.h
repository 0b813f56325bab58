/*
 * Binds the widgets of the alchemy window and hands those that the shared crafting code works with
 * to it through GetNamed.
 */
#pragma once
#include "Brisol/home/CraftUI.h"

struct WQ_Home_AlchemyUI : CraftUI {
    WQ_Home_AlchemyUI() : CraftUI("WQ_Home_Alchemy") {}
    UI_WIDGET(Label, Label_title, "", "")
    UI_WIDGET(Button, Button_StartAlchemy, "", "")
    UI_WIDGET(SceneObject, Panel_TipsSelectAlchemy, "", "")

    UI_WIDGET(SceneObject, Panel_SelectorAlchemy, "", "hidden")
    UI_WIDGET(Button, Button_CloseSelectorAlchemy, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Grid, Grid_EntryListAlchemy, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Button, Entry_BluePrintAlchemy, "Panel_SelectorAlchemy", "template", Entry_BluePrintCtrl)
    UI_WIDGET(Label, Label_ItemDesc, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Label, Label_ItemEffect, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Button, Button_SelectAlchemy, "Panel_SelectorAlchemy", "")
    UI_WIDGET(Button, Button_SourceAlchemy, "Panel_SelectorAlchemy", "")

    UI_WIDGET(Button, Entry_AlchemyMaterial, "", "template", Entry_MaterialCtrl)
    UI_WIDGET(Button, Entry_AlchemyResultItem, "", "template", Entry_ProductCtrl)
    UI_WIDGET(Label, Label_AlchemyTips_Desc, "", "")

    Named GetNamed() const override {
        /* Filled by position, so the order has to follow the fields of Named. Neighbours such as
           the close, select and source buttons share a type; swapping two of them would still
           compile, but each would then do the other's work. A field added to Named needs its
           getter here at the same place. */
        return {GetButton_StartAlchemyObject(),   GetPanel_TipsSelectAlchemyObject(),
                GetPanel_SelectorAlchemyObject(), GetButton_CloseSelectorAlchemyObject(),
                GetButton_SelectAlchemyObject(),  GetButton_SourceAlchemyObject(),
                GetGrid_EntryListAlchemyObject(), GetEntry_BluePrintAlchemyObject(),
                GetEntry_AlchemyMaterialObject(), GetEntry_AlchemyResultItemObject(),
                GetLabel_AlchemyTips_DescObject()};
    }
};
