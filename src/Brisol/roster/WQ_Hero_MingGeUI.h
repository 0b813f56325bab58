#pragma once
#include "Brisol/messages/HeroRecords.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

class CHero;

/// One of the eight sockets of a hero.
struct HeroMingGeCtr : RowBinder {
    UI_WIDGET(Sprite, Sprite_Bg, "", "background")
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
    UI_WIDGET(Sprite, base_bg, "", "background")
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, base_count, "", "")
    UI_WIDGET(Label, base_name, "", "")
    UI_WIDGET(Label, base_Pro, "", "")
    UI_WIDGET(Sprite, base_active, "", "")
    MingGeBagItem m_MingGeInfo;

    void UpdateInfo(const MingGeBagItem& item, bool bSelected);
};

/// Stones of a kind that another one may be fed.
struct MingGeIntensifyItemCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "background")
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, base_count, "", "")
    UI_WIDGET(Button, Button_del, "", "caption=-")
    MingGeBagItem m_sMingGeItem;

    /// `nSelCount` of them are chosen; the button that takes one back shows then.
    void UpdateInfo(const MingGeBagItem& item, std::int32_t nSelCount);
};

struct WQ_Hero_MingGeUI : Binder {
    WQ_Hero_MingGeUI() : Binder("WQ_Hero_MingGe") {}
    UI_WIDGET(Label, Label_HeroName, "", "")
    UI_WIDGET(Label, Label_HeroLevel, "", "caption=等级")
    UI_WIDGETS(Button, HeroMingGe, 1, 8, "", "", HeroMingGeCtr)
    UI_WIDGETS(Label, Label_MingGeTips, 1, 3, "", "")
    UI_WIDGET(Button, Button_MingGePro, "", "caption=命格属性")
    UI_WIDGET(Button, Button_GetMingGe, "", "alert caption=获取命格")
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")

    UI_WIDGET(SceneObject, Panel_MingGeInfo, "", "hidden")
    UI_WIDGET(Sprite, CurMingGe_IconBg, "Panel_MingGeInfo", "")
    UI_WIDGET(Sprite, CurMingGe_Icon, "CurMingGe_IconBg", "")
    UI_WIDGET(Label, CurMingGe_Name, "Panel_MingGeInfo", "")
    UI_WIDGET(Label, CurMingGInfo_Level, "Panel_MingGeInfo", "")
    UI_WIDGET(Label, CurMingGe_Pro, "Panel_MingGeInfo", "")
    UI_WIDGET(Button, Button_TiHuan, "Panel_MingGeInfo", "caption=替换")
    UI_WIDGET(Button, Button_XieXia, "Panel_MingGeInfo", "caption=卸下")
    UI_WIDGET(Button, Button_QiangHua, "Panel_MingGeInfo", "caption=强化")
    UI_WIDGET(Button, Button_CloseInfo, "Panel_MingGeInfo", "caption=关闭")

    UI_WIDGET(SceneObject, Panel_MingGeSelect, "", "hidden")
    UI_WIDGET(Label, Label_SelectorTitle, "Panel_MingGeSelect", "caption=选择命格")
    UI_WIDGET(Grid, Grid_MingGeList, "Panel_MingGeSelect", "")
    UI_WIDGET(Button, Entry_MingGeInfo, "Panel_MingGeSelect", "template", Entry_MingGeInfoCtrl)
    UI_WIDGET(Label, Label_NoEquipsTips, "Panel_MingGeSelect", "caption=没有可用的命格")
    UI_WIDGET(Button, Button_Equip, "Panel_MingGeSelect", "")
    UI_WIDGET(Label, Button_Equip_Name, "Button_Equip", "caption=镶嵌")
    UI_WIDGET(Button, Button_CloseSelector, "Panel_MingGeSelect", "caption=关闭")

    UI_WIDGET(SceneObject, Panel_MingGeIntensify, "", "hidden caption=强化命格")
    UI_WIDGET(Button, MingGeIntensifyInfo, "Panel_MingGeIntensify", "background")  // no action
    UI_WIDGET(Sprite, IntensifyInfo_icon, "Panel_MingGeIntensify", "")
    UI_WIDGET(Label, IntensifyInfo_name, "Panel_MingGeIntensify", "")
    UI_WIDGET(Label, IntensifyInfo_Level, "Panel_MingGeIntensify", "caption=等级")
    UI_WIDGET(Label, IntensifyInfo_NLevel, "Panel_MingGeIntensify", "caption=下一级")
    UI_WIDGET(Label, IntensifyInfo_Pro, "Panel_MingGeIntensify", "")
    UI_WIDGET(Label, IntensifyInfo_NextPro, "Panel_MingGeIntensify", "caption=下一级")
    UI_WIDGET(Sprite, Sprite_Max, "Panel_MingGeIntensify", "caption=已满级")
    UI_WIDGET(Slider, Slider_Exp, "Panel_MingGeIntensify", "")
    UI_WIDGET(Label, Label_Exp, "Panel_MingGeIntensify", "")
    UI_WIDGET(Grid, Grid_MingGeIntensifyList, "Panel_MingGeIntensify", "")
    UI_WIDGET(Button, MingGeIntensifyItem, "Panel_MingGeIntensify", "template", MingGeIntensifyItemCtrl)
    UI_WIDGET(Button, Button_del, "MingGeIntensifyItem", "caption=-")        // the row's own
    UI_WIDGET(Toggle, Toggle_FilterateQuality, "Panel_MingGeIntensify", "")  // only shows the filter
    UI_WIDGET(Button, Button_FilterateQuality, "Panel_MingGeIntensify", "caption=保留高品质")
    UI_WIDGET(Button, Button_SelectMingGe, "Panel_MingGeIntensify", "caption=一键选择")
    UI_WIDGET(Button, Button_Intensify, "Panel_MingGeIntensify", "caption=强化")
    UI_WIDGET(Button, Button_CloseIntensify, "Panel_MingGeIntensify", "caption=关闭")
};
