#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct SkillIconCtrl : RowBinder {
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(SceneObject, SkillZhuanShu, "", "caption=专属")
    std::uint16_t ItemID = 0;  // of the manual that teaches the skill

    /// A skill, marked if only that hero can learn it.
    void SetSkillItem(std::uint16_t ustSkillID, std::int32_t nHeroID);
};

struct WQ_GeneralHeroInfoBoxUI : Binder {
    WQ_GeneralHeroInfoBoxUI() : Binder("WQ_GeneralHeroInfoBox") {}
    UI_WIDGET(Button, HeroIcon, "", "herocell")
    UI_WIDGET(Label, Label_HeroDescript, "", "")
    UI_WIDGET(Label, Label_Bili_Value, "", "caption=臂力")
    UI_WIDGET(Label, Label_Shenfa_Value, "", "caption=身法")
    UI_WIDGET(Label, Label_Gengu_Value, "", "caption=根骨")
    UI_WIDGET(Label, Label_Neili_Value, "", "caption=内力")
    UI_WIDGET(Label, Label_DaoFa_Value, "", "caption=刀法")
    UI_WIDGET(Label, Label_JianShu_Value, "", "caption=剑术")
    UI_WIDGET(Label, Label_QiangGun_Value, "", "caption=枪棍")
    UI_WIDGET(Label, Label_QuanJiaoi_Value, "", "caption=拳脚")
    UI_WIDGET(Label, Label_ChunYin_Value, "", "caption=纯阴")
    UI_WIDGET(Label, Label_ChunYang_Value, "", "caption=纯阳")
    UI_WIDGET(Label, Label_QingGong_Value, "", "caption=轻功")
    UI_WIDGET(Grid, Grid_HeroSkill, "", "")
    UI_WIDGET(Button, SkillIcon, "", "template", SkillIconCtrl)
    UI_WIDGET(SceneObject, TianFu, "", "caption=天赋")
    UI_WIDGET(Label, Label_TianFuName, "TianFu", "")
    UI_WIDGET(Label, Label_TianFuDescript, "TianFu", "")
    UI_WIDGET(Button, Button_Panel_HeroInfo_CloseMake, "", "caption=关闭")
};
