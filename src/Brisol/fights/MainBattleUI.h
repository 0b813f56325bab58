#pragma once
#include <string>
#include <vector>

#include "Brisol/fights/Battleground.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

/// What hangs over a fighter: its health and the last three of its statuses.
struct FightInfo : RowBinder {
    UI_WIDGET(Slider, Slider_PlayerHP, "", "")
    UI_WIDGETS(Sprite, Sprite_Statu_, 1, 3, "", "hidden")

    void ShowAsFoe();
    /// A part of the whole; nobody sees that of the fallen.
    void SetHP(float fPercent);
    /// By the item that describes the status, until a moment of the battle's clock. One that is there already
    /// keeps its end.
    void AddStatu(std::int32_t nStatusID, double until);
    void RemoveStatu(std::int32_t nStatusID);
    bool HasStatu() const { return !m_status.empty(); }
    /// Takes away those whose time is over.
    void EndStatus(double now);
    void Clear();

private:
    struct StatuInfo {
        std::int32_t StatuID;
        double EndTime;
    };
    void UpdateIcon();
    std::vector<StatuInfo> m_status;  // the oldest first
};

/// One of the portraits below the battle: a hero of the squad, or the skill that it uses.
struct PlayerIcon : RowBinder {
    UI_WIDGET(Sprite, Icon_quality, "", "")
    UI_WIDGET(SceneObject, Texture_Effect, "", "effect")
    UI_WIDGET(SceneObject, SkillZhuanShu, "", "")
    UI_WIDGET(SceneObject, base_lock, "", "")

    void ShowHero(std::int32_t nHeroID, std::int32_t nQuality);
    /// `nHeroID` is who uses it.
    void ShowSkill(std::int32_t nSkillID, std::int32_t nHeroID);
    /// A place where nobody stands; one that the squad doesn't have yet is locked.
    void Clear(bool bLock);

private:
    void Show(const std::string& icon, std::int32_t nQuality);
};

struct MainBattleUI : Binder {
    MainBattleUI() : Binder("MainBattle", false) {}
    UI_WIDGET(UITexture, Scenery, "", "", Battleground)
    UI_WIDGET(BoxCollider, Texture_FightBg1, "", "")
    UI_WIDGET(Sprite, Sprite_HurtBg, "", "hidden")
    UI_WIDGET(SceneObject, MonsterInfo, "", "")
    UI_WIDGET(Sprite, Sprite_MonsterSkillHead, "MonsterInfo", "")
    UI_WIDGET(Label, Label_MonsterName, "MonsterInfo", "")
    UI_WIDGET(Slider, Slider_MonsterHP, "MonsterInfo", "")
    UI_WIDGET(Label, Label_MonsterHpVar, "MonsterInfo", "")
    UI_WIDGETS(Label, Label__MonsterPro, 1, 4, "MonsterInfo", "hidden")
    UI_WIDGET(Sprite, Sprite_FightIconbg2, "", "hidden")
    UI_WIDGET(Sprite, Sprite_FightIcon2, "", "hidden")  // tens of the bout number
    UI_WIDGET(Sprite, Sprite_FightIconbg1, "", "hidden")
    UI_WIDGET(Sprite, Sprite_FightIcon1, "", "hidden")  // its units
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
    UI_WIDGET(Button, Button_SpeedUp, "", "")
    UI_WIDGET(Label, Label_NextSpeedUpTips, "", "hidden")
    UI_WIDGETS(Button, Button_Speed, 1, 3, "", "hidden")
    UI_WIDGET(Label, Label_X3Tips, "", "hidden")
    UI_WIDGET(Button, Button_Skip, "", "hidden")
    UI_WIDGET(SceneObject, FightInfo, "", "template grid=-", FightInfo)
    UI_WIDGET(Label, Label_MonsterSpecialSkills, "", "template grid=- tween")
    UI_WIDGET(Label, Label_MonsterSpecialTianShu, "", "template grid=- tween")
    UI_WIDGET(Label, Label_PlayerSpecialSkills, "", "template grid=- tween")
    UI_WIDGET(Label, Label_PlayerSpecialTianShu, "", "template grid=- tween")
};
