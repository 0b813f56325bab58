#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

struct Entry_BookItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "itemcell")
    UI_WIDGET(Button, Button_Info, "", "caption=详情")
    UI_WIDGET(Label, Label_MoneyNum, "", "")
    UI_WIDGET(Button, Button_Buy, "", "caption=购买")
    UI_WIDGET(Sprite, Sprite_Learned, "", "caption=已学会")
    UI_WIDGET(Label, Label_Unlock, "", "")
    std::int32_t BookID = 0;
};

struct WQ_Home_BookStoreUI : Binder {
    WQ_Home_BookStoreUI() : Binder("WQ_Home_BookStore") {}
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")
    UI_WIDGET(Toggle, RadioButton_Smith, "", "title group=1 caption=锻造图谱")
    UI_WIDGET(Toggle, RadioButton_Alchemy, "", "title group=1 caption=炼丹丹方")
    UI_WIDGETS(Toggle, RadioButton_Page, 1, 4, "", "title group=2")
    UI_WIDGET(Grid, Grid_BookList, "", "")
    UI_WIDGET(BoxCollider, Entry_BookItem, "", "template", Entry_BookItemCtrl)

    UI_WIDGET(SceneObject, Panel_SmithInfo, "", "hidden caption=图谱详情")
    UI_WIDGET(Button, Button_CloseSmithInfo, "Panel_SmithInfo", "caption=关闭")
    UI_WIDGET(SceneObject, SmithItemBaseIcon, "Panel_SmithInfo", "itemcell")
    UI_WIDGET(Label, Label_SmithType, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithEquipReq, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithBaseAttribut, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithAffixAttribut, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithMaterial1Name, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithMaterial1Num, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithMaterial2Name, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithMaterial2Num, "Panel_SmithInfo", "")

    UI_WIDGET(SceneObject, Panel_AlchemyInfo, "", "hidden caption=丹方详情")
    UI_WIDGET(Button, Button_CloseAlchemyInfo, "Panel_AlchemyInfo", "caption=关闭")
    UI_WIDGET(SceneObject, AlchemyItemBaseIcon, "Panel_AlchemyInfo", "itemcell")
    UI_WIDGET(Label, Label_AlchemyDesc, "Panel_AlchemyInfo", "")
    UI_WIDGET(Label, Label_AlchemyEffect, "Panel_AlchemyInfo", "")
    UI_WIDGET(Label, Label_AlchemyMaterial1Name, "Panel_AlchemyInfo", "")
    UI_WIDGET(Label, Label_AlchemyMaterial1Num, "Panel_AlchemyInfo", "")
    UI_WIDGET(Label, Label_AlchemyMaterial2Name, "Panel_AlchemyInfo", "")
    UI_WIDGET(Label, Label_AlchemyMaterial2Num, "Panel_AlchemyInfo", "")
};
