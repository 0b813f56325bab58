#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct Entry_MailItemInfoCtrl : RowBinder {
    UI_WIDGET(Button, MailItem, "", "itemcell")
    UI_WIDGET(Label, Label_MailName, "", "")
    UI_WIDGET(Label, Label_MaiSendTime, "", "")
    UI_WIDGET(Label, Label_MailRemainTime, "", "")
    UI_WIDGET(SceneObject, Buttons, "", "")
    UI_WIDGET(Button, Button_goGet, "", "caption=前往")
    UI_WIDGET(Button, Button_read, "", "caption=查看")
    UI_WIDGET(Button, Button_get, "", "caption=领取")
    UI_WIDGET(Button, Button_delete, "", "caption=删除")
    UI_WIDGET(Sprite, Sprite_Read, "", "caption=已领取")
    std::int64_t MailID = 0;
};

struct WQ_Home_MailUI : Binder {
    WQ_Home_MailUI() : Binder("WQ_Home_Mail") {}
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")
    UI_WIDGET(Toggle, Toggle_NoticeMail, "", "title group=1 caption=公告邮件")
    UI_WIDGET(Toggle, Toggle_NormalMail, "", "title group=1 caption=系统邮件")
    UI_WIDGET(Grid, Grid_MailList, "", "")
    UI_WIDGET(SceneObject, Entry_MailItemInfo, "", "template", Entry_MailItemInfoCtrl)
    UI_WIDGET(Label, Label_NoMailWarm, "", "")
    UI_WIDGET(Button, Button_GetAll, "", "caption=全部领取")
};
