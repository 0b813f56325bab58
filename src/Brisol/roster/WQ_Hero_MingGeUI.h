/*
 * Names the widgets of the fate stone window and of the three kinds of cell inside it, so that the
 * logic reaches them through getters such as GetButton_EquipObject. Each cell type pairs its
 * widgets with one method that fills them from a record. The list and feeding cells also keep
 * their bag item, which lets a click on a cell be traced back to a stone.
 */
#pragma once
#include "Brisol/messages/HeroRecords.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// Declared without its header, as it is only passed by reference here.
class CHero;

/// One of the eight sockets of a hero.
struct HeroMingGeCtr : RowBinder {
    // Of base_add, Label_Level and Label_lockTips, InitData shows exactly one: the first for a
    // free socket, the second for a filled one, the third for a locked one. The icon and frame
    // follow the stone alone.
    UI_WIDGET(Sprite, Sprite_Bg, "", "")
    UI_WIDGET(Sprite, base_quality, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Sprite, base_add, "", "")
    UI_WIDGET(Label, Label_Level, "", "")
    UI_WIDGET(Label, Label_lockTips, "", "")

    /// With its stone, as free, or with the level that opens it. The first socket is 0.
    void InitData(const CHero& hero, std::int32_t nIndex);
};

/// Stones of a kind in the bag.
struct Entry_MingGeInfoCtrl : RowBinder {
    // base_active marks the chosen row. The window sets it through UpdateInfo and draws the whole
    // list again when the choice moves.
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, base_count, "", "")
    UI_WIDGET(Label, base_name, "", "")
    UI_WIDGET(Label, base_Pro, "", "")
    UI_WIDGET(Sprite, base_active, "", "")
    MingGeBagItem m_MingGeInfo;

    // Copies the item into m_MingGeInfo, even if the table has no such stone; in that case the
    // widgets keep what they showed before.
    void UpdateInfo(const MingGeBagItem& item, bool bSelected);
};

/// Stones of a kind that another one may be fed.
struct MingGeIntensifyItemCtrl : RowBinder {
    // Unlike the list row above, this cell is still filled for a stone that the table lacks: no
    // icon, the frame of quality 1, and the count.
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, base_count, "", "")
    UI_WIDGET(Button, Button_del, "", "")
    MingGeBagItem m_sMingGeItem;

    /// `nSelCount` of them are chosen; the button that takes one back shows then.
    void UpdateInfo(const MingGeBagItem& item, std::int32_t nSelCount);
};

// The whole window, with its three panels for info, selection and feeding. The third argument
// names the parent widget, the fourth marks panels that start hidden and entries that serve as
// templates for rows.
struct WQ_Hero_MingGeUI : Binder {
    WQ_Hero_MingGeUI() : Binder("WQ_Hero_MingGe") {}
    // UI_WIDGETS declares numbered widgets, here HeroMingGe 1 to 8 and Label_MingGeTips 1 to 3.
    // Code that counts from 0 has to add 1: socket 0 is HeroMingGe 1 and socket 7 is HeroMingGe 8.
    UI_WIDGET(Label, Label_HeroName, "", "")
    UI_WIDGET(Label, Label_HeroLevel, "", "")
    UI_WIDGETS(Button, HeroMingGe, 1, 8, "", "", HeroMingGeCtr)
    UI_WIDGETS(Label, Label_MingGeTips, 1, 3, "", "")
    UI_WIDGET(Button, Button_MingGePro, "", "")
    UI_WIDGET(Button, Button_GetMingGe, "", "")
    UI_WIDGET(Button, Button_Close, "", "")

    UI_WIDGET(SceneObject, Panel_MingGeInfo, "", "hidden")
    UI_WIDGET(Sprite, CurMingGe_IconBg, "Panel_MingGeInfo", "")
    UI_WIDGET(Sprite, CurMingGe_Icon, "CurMingGe_IconBg", "")
    UI_WIDGET(Label, CurMingGe_Name, "Panel_MingGeInfo", "")
    UI_WIDGET(Label, CurMingGInfo_Level, "Panel_MingGeInfo", "")
    UI_WIDGET(Label, CurMingGe_Pro, "Panel_MingGeInfo", "")
    UI_WIDGET(Button, Button_TiHuan, "Panel_MingGeInfo", "")
    UI_WIDGET(Button, Button_XieXia, "Panel_MingGeInfo", "")
    UI_WIDGET(Button, Button_QiangHua, "Panel_MingGeInfo", "")
    UI_WIDGET(Button, Button_CloseInfo, "Panel_MingGeInfo", "")

    UI_WIDGET(SceneObject, Panel_MingGeSelect, "", "hidden")
    UI_WIDGET(Label, Label_SelectorTitle, "Panel_MingGeSelect", "")
    UI_WIDGET(Grid, Grid_MingGeList, "Panel_MingGeSelect", "")
    UI_WIDGET(Button, Entry_MingGeInfo, "Panel_MingGeSelect", "template", Entry_MingGeInfoCtrl)
    UI_WIDGET(Label, Label_NoEquipsTips, "Panel_MingGeSelect", "")
    UI_WIDGET(Button, Button_Equip, "Panel_MingGeSelect", "")
    UI_WIDGET(Label, Button_Equip_Name, "Button_Equip", "")
    UI_WIDGET(Button, Button_CloseSelector, "Panel_MingGeSelect", "")

    UI_WIDGET(SceneObject, Panel_MingGeIntensify, "", "hidden")
    UI_WIDGET(Button, MingGeIntensifyInfo, "Panel_MingGeIntensify", "")  // no action
    UI_WIDGET(Sprite, IntensifyInfo_icon, "Panel_MingGeIntensify", "")
    UI_WIDGET(Label, IntensifyInfo_name, "Panel_MingGeIntensify", "")
    UI_WIDGET(Label, IntensifyInfo_Level, "Panel_MingGeIntensify", "")
    UI_WIDGET(Label, IntensifyInfo_NLevel, "Panel_MingGeIntensify", "")
    UI_WIDGET(Label, IntensifyInfo_Pro, "Panel_MingGeIntensify", "")
    UI_WIDGET(Label, IntensifyInfo_NextPro, "Panel_MingGeIntensify", "")
    UI_WIDGET(Sprite, Sprite_Max, "Panel_MingGeIntensify", "")
    UI_WIDGET(Slider, Slider_Exp, "Panel_MingGeIntensify", "")
    UI_WIDGET(Label, Label_Exp, "Panel_MingGeIntensify", "")
    UI_WIDGET(Grid, Grid_MingGeIntensifyList, "Panel_MingGeIntensify", "")
    UI_WIDGET(Button, MingGeIntensifyItem, "Panel_MingGeIntensify", "template", MingGeIntensifyItemCtrl)
    UI_WIDGET(Button, Button_del, "MingGeIntensifyItem", "")                 // the row's own
    UI_WIDGET(Toggle, Toggle_FilterateQuality, "Panel_MingGeIntensify", "")  // only shows the filter
    UI_WIDGET(Button, Button_FilterateQuality, "Panel_MingGeIntensify", "")
    UI_WIDGET(Button, Button_SelectMingGe, "Panel_MingGeIntensify", "")
    UI_WIDGET(Button, Button_Intensify, "Panel_MingGeIntensify", "")
    UI_WIDGET(Button, Button_CloseIntensify, "Panel_MingGeIntensify", "")
};
