#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct SelectServerListItemCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_PingType, "", "")
    UI_WIDGET(Label, Label_ItemInfo, "", "")
    UI_WIDGET(Label, Label_RecommondInfo, "", "")
    UI_WIDGET(Sprite, Sprite_tuijian, "", "")
};

struct LoginUI : Binder {
    LoginUI() : Binder("Login", false) {}
    UI_WIDGET(Button, btn_minortips, "", "caption=未成年人提示")
    UI_WIDGET(SceneObject, panel_login, "", "")
    UI_WIDGET(SceneObject, input, "panel_login", "")
    UI_WIDGET(Input, usename, "input", "caption=账号")
    UI_WIDGET(Toggle, checkbox_usename, "input", "caption=记住账号")
    UI_WIDGET(Input, password, "input", "caption=密码")
    UI_WIDGET(Toggle, checkbox_password, "input", "caption=显示密码")
    UI_WIDGET(Label, Label_BtnName, "panel_login", "")  // the chosen server
    UI_WIDGET(Button, Button_LoginSelectServer, "panel_login", "caption=选择服务器")
    UI_WIDGET(Button, btn_login_ok, "panel_login", "caption=登录")
    UI_WIDGET(Button, btn_login_Register, "panel_login", "caption=注册")
    UI_WIDGET(Toggle, Button_Toggle_Agree, "panel_login", "caption=我已阅读并同意")
    UI_WIDGET(Button, Button_Label_Agr1, "panel_login", "title caption=《用户协议》")
    UI_WIDGET(Button, Button_Label_Agr2, "panel_login", "title caption=《隐私政策》")
    UI_WIDGET(Label, Label_Version, "", "caption=版本")
    UI_WIDGET(SceneObject, panel_selectserver, "", "hidden caption=选择服务器")
    UI_WIDGET(Button, LastServerInfo, "panel_selectserver", "", SelectServerListItemCtrl)
    UI_WIDGET(Grid, Grid_ServerList, "panel_selectserver", "")
    UI_WIDGET(Button, SelectServerListItem, "panel_selectserver", "template", SelectServerListItemCtrl)
    UI_WIDGET(Button, Button_CloseSelect, "panel_selectserver", "caption=关闭")
};
