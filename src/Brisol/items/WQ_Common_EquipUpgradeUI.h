/*
 * Binds the widgets of the upgrade window, grouped into panels so that the logic can show or hide
 * whole parts: gems and strengthening by position, materials and operation by whether the piece
 * can still rise. The numbered widgets are fetched by a number that starts at 1.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

/* One table row comparing a present value with the next one; the first row holds the level titles
   instead. */
struct Entry_EqupUpAttributeCtrl : RowBinder {
    UI_WIDGET(Label, Label_CurValue, "", "")
    UI_WIDGET(Sprite, Sprite_arrow, "", "")
    UI_WIDGET(Label, Label_NextNext, "", "")
};

/* The two ItemIcon cells match the two entries of m_materials in the logic class, so both must
   change together. */
struct WQ_Common_EquipUpgradeUI : Binder {
    WQ_Common_EquipUpgradeUI() : Binder("WQ_Common_EquipUpgrade") {}
    UI_WIDGET(SceneObject, Panel_EquipInfo, "", "")
    UI_WIDGET(SceneObject, ItemBaseIcon, "Panel_EquipInfo", "")
    UI_WIDGET(UITable, Table_BaseAttribute, "Panel_EquipInfo", "")
    UI_WIDGET(SceneObject, Entry_EqupUpAttribute, "Panel_EquipInfo", "template", Entry_EqupUpAttributeCtrl)
    UI_WIDGET(SceneObject, Panel_Gems, "", "")
    UI_WIDGETS(Button, Icon_Gem, 1, 5, "Panel_Gems", "")
    UI_WIDGETS(Label, Label_Gem, 1, 5, "Panel_Gems", "")
    UI_WIDGET(Label, Label_GemGreatMaster, "Panel_Gems", "")
    UI_WIDGET(SceneObject, Panel_QiangHua, "", "")
    UI_WIDGET(Label, Label_QiangHua, "Panel_QiangHua", "")
    UI_WIDGET(Label, Label_QiangHuaMoney, "Panel_QiangHua", "")
    UI_WIDGET(Button, Button_QiangHua, "Panel_QiangHua", "")
    UI_WIDGET(Button, Button_QiangHuaMax, "Panel_QiangHua", "")
    UI_WIDGET(SceneObject, Panel_Materials, "", "")
    UI_WIDGETS(Button, ItemIcon, 1, 2, "Panel_Materials", "")
    UI_WIDGET(Label, Label_Money, "Panel_Materials", "")
    UI_WIDGET(SceneObject, Panel_Operate, "", "")
    UI_WIDGET(Button, Button_EquipUpgrade, "Panel_Operate", "")
    UI_WIDGET(SceneObject, Panel_MaxLevel, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
};
