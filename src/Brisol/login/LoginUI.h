/*
 * Binds the controls of the login window and of its server list. The third argument of UI_WIDGET
 * names the parent, so the inputs lie in "input", which itself lies in "panel_login". The server
 * panel is marked hidden and the list item as a template.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// Both the last server and the list item are bound with this row type, so a control added here
// must exist in both. It has to be declared before LoginUI, which names it.
struct SelectServerListItemCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_PingType, "", "")
    UI_WIDGET(Label, Label_ItemInfo, "", "")
    UI_WIDGET(Label, Label_RecommondInfo, "", "")
    UI_WIDGET(Sprite, Sprite_tuijian, "", "")
};

struct LoginUI : Binder {
    LoginUI() : Binder("Login") {}
    UI_WIDGET(Button, btn_minortips, "", "")
    UI_WIDGET(SceneObject, panel_login, "", "")
    UI_WIDGET(SceneObject, input, "panel_login", "")
    UI_WIDGET(Input, usename, "input", "")
    UI_WIDGET(Toggle, checkbox_usename, "input", "")
    UI_WIDGET(Input, password, "input", "")
    UI_WIDGET(Toggle, checkbox_password, "input", "")
    UI_WIDGET(Label, Label_BtnName, "panel_login", "")  // the chosen server
    UI_WIDGET(Button, Button_LoginSelectServer, "panel_login", "")
    UI_WIDGET(Button, btn_login_ok, "panel_login", "")
    UI_WIDGET(Button, btn_login_Register, "panel_login", "")
    UI_WIDGET(Toggle, Button_Toggle_Agree, "panel_login", "")
    UI_WIDGET(Button, Button_Label_Agr1, "panel_login", "")
    UI_WIDGET(Button, Button_Label_Agr2, "panel_login", "")
    UI_WIDGET(Label, Label_Version, "", "")
    UI_WIDGET(SceneObject, panel_selectserver, "", "hidden")
    UI_WIDGET(Button, LastServerInfo, "panel_selectserver", "", SelectServerListItemCtrl)
    UI_WIDGET(Grid, Grid_ServerList, "panel_selectserver", "")
    UI_WIDGET(Button, SelectServerListItem, "panel_selectserver", "template", SelectServerListItemCtrl)
    UI_WIDGET(Button, Button_CloseSelect, "panel_selectserver", "")
};
