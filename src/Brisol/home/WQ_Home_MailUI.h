/*
 * Binds the mailbox's controls: two toggles that serve as tabs, a grid filled from a template row,
 * a text for the empty list and a button to take everything.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

/* MailID leads from a pressed widget back to its mail. It is an ID and not a pointer, so a mail
   that has gone is simply not found. Buttons is the parent whose layout decides how wide the two
   text labels may be. */
struct Entry_MailItemInfoCtrl : RowBinder {
    UI_WIDGET(Button, MailItem, "", "")
    UI_WIDGET(Label, Label_MailSender, "", "")
    UI_WIDGET(Label, Label_MailName, "", "")
    UI_WIDGET(Label, Label_MaiSendTime, "", "")
    UI_WIDGET(Label, Label_MailRemainTime, "", "")
    UI_WIDGET(SceneObject, Buttons, "", "")
    UI_WIDGET(Button, Button_goGet, "", "")
    UI_WIDGET(Button, Button_read, "", "")
    UI_WIDGET(Button, Button_get, "", "")
    UI_WIDGET(Button, Button_delete, "", "")
    UI_WIDGET(Sprite, Sprite_Read, "", "")
    std::int64_t MailID = 0;
};

struct WQ_Home_MailUI : Binder {
    WQ_Home_MailUI() : Binder("WQ_Home_Mail") {}
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(Toggle, Toggle_NoticeMail, "", "")
    UI_WIDGET(Toggle, Toggle_NormalMail, "", "")
    UI_WIDGET(Grid, Grid_MailList, "", "")
    UI_WIDGET(SceneObject, Entry_MailItemInfo, "", "template", Entry_MailItemInfoCtrl)
    UI_WIDGET(Label, Label_NoMailWarm, "", "")
    UI_WIDGET(Button, Button_GetAll, "", "")
};
