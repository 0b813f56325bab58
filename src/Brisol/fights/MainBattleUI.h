#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

struct FightInfo : RowBinder {
    UI_WIDGET(Slider, Slider_PlayerHP, "", "")
    UI_WIDGETS(Sprite, Sprite_Statu_, 1, 3, "", "hidden")
};

struct PlayerIcon : RowBinder {
    UI_WIDGET(Sprite, Icon_quality, "", "")
    UI_WIDGET(SceneObject, Texture_Effect, "", "effect")
    UI_WIDGET(SceneObject, SkillZhuanShu, "", "")
    UI_WIDGET(SceneObject, base_lock, "", "")
};

struct MainBattleUI : Binder {
    MainBattleUI() : Binder("MainBattle", false) {}
    UI_WIDGET(BoxCollider, Texture_FightBg1, "", "background")
    UI_WIDGET(Sprite, Sprite_HurtBg, "", "background")
    UI_WIDGET(SceneObject, MonsterInfo, "", "")
    UI_WIDGET(Sprite, Sprite_MonsterSkillHead, "MonsterInfo", "")
    UI_WIDGET(Label, Label_MonsterName, "MonsterInfo", "")
    UI_WIDGET(Slider, Slider_MonsterHP, "MonsterInfo", "")
    UI_WIDGET(Label, Label_MonsterHpVar, "MonsterInfo", "")
    UI_WIDGETS(Label, Label__MonsterPro, 1, 4, "MonsterInfo", "")
    UI_WIDGET(Sprite, Sprite_FightIconbg2, "", "")
    UI_WIDGET(Sprite, Sprite_FightIcon2, "", "")  // tens of the bout number
    UI_WIDGET(Sprite, Sprite_FightIconbg1, "", "")
    UI_WIDGET(Sprite, Sprite_FightIcon1, "", "")  // its units
    UI_WIDGETS(Sprite, Sprite_Monster_, 1, 5, "", "")
    UI_WIDGET(SceneObject, monster_fightpos, "", "")
    UI_WIDGET(Label, Label_MonsterUseSkill, "", "hidden tween")
    UI_WIDGET(SceneObject, fightCDTimeAnim, "", "effect")
    UI_WIDGET(SceneObject, restore_fightpos, "", "")
    UI_WIDGET(Label, Label_PlayerUseSkill, "", "hidden tween")
    UI_WIDGET(SceneObject, player_fightpos, "", "")
    UI_WIDGETS(Sprite, Sprite_Player_, 1, 5, "", "")
    UI_WIDGET(SceneObject, PlayerInfo, "", "")
    UI_WIDGET(Sprite, Sprite_PlayerSkillHead, "PlayerInfo", "")
    UI_WIDGET(Label, Label_PlayerName, "PlayerInfo", "")
    UI_WIDGET(Label, Slider_PlayerHP, "PlayerInfo", "")
    UI_WIDGETS(Label, Label__PlayerPro, 1, 4, "PlayerInfo", "")
    UI_WIDGETS(Sprite, PlayerIcon_, 1, 5, "", "tween", PlayerIcon)
    UI_WIDGET(Button, Button_SpeedUp, "", "caption=加速")
    UI_WIDGET(Label, Label_NextSpeedUpTips, "", "hidden")
    UI_WIDGETS(Button, Button_Speed, 1, 3, "", "hidden caption=倍速")
    UI_WIDGET(Label, Label_X3Tips, "", "hidden")
    UI_WIDGET(Button, Button_Skip, "", "hidden caption=跳过")
    UI_WIDGET(SceneObject, FightInfo, "", "template grid=-", FightInfo)
    UI_WIDGET(Label, Label_MonsterSpecialSkills, "", "template grid=- tween")
    UI_WIDGET(Label, Label_MonsterSpecialTianShu, "", "template grid=- tween")
    UI_WIDGET(Label, Label_PlayerSpecialSkills, "", "template grid=- tween")
    UI_WIDGET(Label, Label_PlayerSpecialTianShu, "", "template grid=- tween")
};
