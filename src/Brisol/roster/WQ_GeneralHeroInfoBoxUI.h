/*
 * Names the widgets of a box that describes one hero, once as a window of its own and once as a
 * panel inside another window. Each UI_WIDGET gives a widget's type and name, and code reaches the
 * widget through a getter built from that name, as in Getbase_iconObject. Skills are shown in
 * Grid_HeroSkill with SkillIcon as the template, and each such cell is handled through a
 * SkillIconCtrl.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// One cell of the skill grid. ItemID is 0 in a fresh cell, so 0 has to be read as no manual.
struct SkillIconCtrl : RowBinder {
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(SceneObject, SkillZhuanShu, "", "")
    std::uint16_t ItemID = 0;  // of the manual that teaches the skill

    /// A skill, marked if only that hero can learn it.
    void SetSkillItem(std::uint16_t ustSkillID, std::int32_t nHeroID);
};

// Apart from the close button here and Panel_HeroInfo there, the widget names match those of
// HeroInfoPanelUI one for one. Rename or add a widget in both, or code written for either layout
// stops fitting the other.
struct WQ_GeneralHeroInfoBoxUI : Binder {
    WQ_GeneralHeroInfoBoxUI() : Binder("WQ_GeneralHeroInfoBox") {}
    UI_WIDGET(Button, HeroIcon, "", "")
    UI_WIDGET(Label, Label_HeroDescript, "", "")
    UI_WIDGET(Label, Label_Bili_Value, "", "")
    UI_WIDGET(Label, Label_Shenfa_Value, "", "")
    UI_WIDGET(Label, Label_Gengu_Value, "", "")
    UI_WIDGET(Label, Label_Neili_Value, "", "")
    UI_WIDGET(Label, Label_DaoFa_Value, "", "")
    UI_WIDGET(Label, Label_JianShu_Value, "", "")
    UI_WIDGET(Label, Label_QiangGun_Value, "", "")
    UI_WIDGET(Label, Label_QuanJiaoi_Value, "", "")
    UI_WIDGET(Label, Label_ChunYin_Value, "", "")
    UI_WIDGET(Label, Label_ChunYang_Value, "", "")
    UI_WIDGET(Label, Label_QingGong_Value, "", "")
    UI_WIDGET(Grid, Grid_HeroSkill, "", "")
    UI_WIDGET(Button, SkillIcon, "", "template", SkillIconCtrl)
    UI_WIDGET(SceneObject, TianFu, "", "")
    UI_WIDGET(Label, Label_TianFuName, "TianFu", "")
    UI_WIDGET(Label, Label_TianFuDescript, "TianFu", "")
    UI_WIDGET(Button, Button_Panel_HeroInfo_CloseMake, "", "")
};

/// The same in a panel of a window that offers heroes.
struct HeroInfoPanelUI : Binder {
    // Root of the panel, marked hidden. The widgets below name it as their parent, except the two
    // TianFu labels, which name TianFu and so sit one level deeper.
    UI_WIDGET(SceneObject, Panel_HeroInfo, "", "hidden")
    UI_WIDGET(Button, HeroIcon, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_HeroDescript, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_Bili_Value, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_Shenfa_Value, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_Gengu_Value, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_Neili_Value, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_DaoFa_Value, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_JianShu_Value, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_QiangGun_Value, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_QuanJiaoi_Value, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_ChunYin_Value, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_ChunYang_Value, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_QingGong_Value, "Panel_HeroInfo", "")
    UI_WIDGET(Grid, Grid_HeroSkill, "Panel_HeroInfo", "")
    UI_WIDGET(Button, SkillIcon, "Panel_HeroInfo", "template", SkillIconCtrl)
    UI_WIDGET(SceneObject, TianFu, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_TianFuName, "TianFu", "")
    UI_WIDGET(Label, Label_TianFuDescript, "TianFu", "")

protected:
    using Binder::Binder;
};
