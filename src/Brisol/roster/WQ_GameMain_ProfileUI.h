/*
 * Declares the widgets of the hero sheet and the rows that fill its lists, so that the logic
 * reaches them through named accessors. The window's binder holds the fixed widgets, and small row
 * binders hold the parts of one repeated entry. Rows for heroes, items, pills and pets also keep
 * ids, which tie an entry on the screen to what it stands for. The filling itself is declared as
 * an UpdateInfo method on those rows.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

// Names are enough for the structs and the class, as the rows take them only by reference. The
// enum states its underlying type and can therefore be passed by value without its list of values.
class CHero;
struct STovu_AttributePetData;
struct SCharItem;
enum class emDanYaoShowType : std::int32_t;

// OnlyHeroID is how a click finds its hero: Evt_SelectHeroClick gets the row from the clicked
// object and compares this id with m_hero. It is 0 until the row is given a hero.
struct Entry_ProfileHeroIconCtrl : RowBinder {
    UI_WIDGET(SceneObject, HeroBaseIcon, "", "")
    std::int64_t OnlyHeroID = 0;

    /// `bAlert`: there is something to do for the hero.
    void UpdateInfo(const CHero& hero, bool bSelected, bool bAlert);
};

// RefreshEquips puts this on each equipment button with GetOrAdd. It needs no id, because the part
// follows from the button's place in kSlots.
struct WQ_GameMain_Profile_Slot : RowBinder {
    UI_WIDGET(Label, Label_IntensifyLv, "", "")
};

// The level of the hero is handed to UpdateInfo, since this row keeps no hero, unlike the one for
// pills.
struct Entry_ProfileEquipCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    std::int64_t ItemOnlyId = 0;
    // Sixteen bits hold ids up to 65535, and a larger value would be cut without an error.
    std::uint16_t ItemID = 0;

    void UpdateInfo(const SCharItem& item, bool bActived, std::int32_t nHeroLevel);
};

// The row has a button of its own for using the pill, and its template is declared as a
// BoxCollider, where the other lists use a Button.
struct Entry_ProfileElixirCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_bg, "", "")
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    UI_WIDGET(Label, Label_Value, "", "")
    UI_WIDGET(Button, Button_UseItem, "", "")
    std::uint16_t ItemID = 0;
    // Kept beside ItemID, so the row itself knows both the pill and the hero it is meant for.
    std::int64_t HeroOnlyID = 0;

    /// The pill with what it raises.
    void UpdateInfo(std::uint16_t nItemID, std::int64_t lnHeroOnlyID);
};

// Being selected and being carried are separate flags, so a pet may be either, both or neither.
// APetOnlyID is 0 until the row is given a pet.
struct Entry_ProfileAPetCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    UI_WIDGET(Button, btn_icon, "", "")
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, base_cnt, "", "")
    UI_WIDGET(Label, base_name, "", "")
    UI_WIDGET(Label, base_owner, "", "")
    UI_WIDGET(Label, base_idle, "", "")
    UI_WIDGET(Sprite, base_active, "", "")
    UI_WIDGET(Sprite, base_select, "", "")
    std::int64_t APetOnlyID = 0;

    /// `bActived`: the hero who is looked at carries it.
    void UpdateInfo(const STovu_AttributePetData& pet, bool bSelected, bool bActived);
};

// The containers named here are themselves declared as widgets, above what lies in them, and they
// can nest: Label_SelectorExperience lies in Panel_SelectorExperience, which lies in
// Panel_SelectorElixir. Turning a container off takes its contents along, which is how
// ProcessUIDisplayerConflict hides the whole column of buttons with Panel_LeftButton alone.
struct WQ_GameMain_ProfileUI : Binder {
    WQ_GameMain_ProfileUI() : Binder("WQ_GameMain_Profile") {}
    // The arguments are the widget's type, its name, its container and a mark, with a row binder
    // as an optional fifth. The name forms the accessor, so this one is reached as
    // GetGrid_HeroListObject, and a renamed widget needs its callers changed too. An empty
    // container stands for none named. The mark "template" is on the entries that lists repeat,
    // and "hidden" is on panels such as the selectors and the help box. The six equipment buttons
    // have a row binder without being templates.
    UI_WIDGET(Grid, Grid_HeroList, "", "")
    UI_WIDGET(Button, Entry_ProfileHeroIcon, "", "template", Entry_ProfileHeroIconCtrl)
    UI_WIDGET(Label, Label_HeroName, "", "")
    UI_WIDGET(Label, Label_Level, "", "")
    UI_WIDGET(Label, Label_Group, "", "")
    UI_WIDGET(Label, Label_FightPower, "", "")
    UI_WIDGET(Button, Button_HelpTips, "", "")
    UI_WIDGET(Label, Label_Status, "", "")
    UI_WIDGET(Slider, Slider_HeroStatus, "", "")
    UI_WIDGET(Label, Label_HeroStatusVar, "", "")
    UI_WIDGET(Button, Button_CureHero, "", "")
    UI_WIDGET(Slider, Slider_Experience, "", "")
    UI_WIDGET(Label, Label_ExperienceVar, "", "")
    UI_WIDGET(Button, Button_AddExperience, "", "")
    UI_WIDGET(SceneObject, Panel_LeftButton, "", "")
    UI_WIDGET(Button, Button_HeroSkill, "Panel_LeftButton", "")
    UI_WIDGET(Button, Button_HeroVein, "Panel_LeftButton", "")
    UI_WIDGET(Button, Button_Attribute, "Panel_LeftButton", "")
    UI_WIDGET(Button, Button_HeroTianFu, "Panel_LeftButton", "")
    UI_WIDGET(Button, Button_MingGe, "Panel_LeftButton", "")
    UI_WIDGET(Button, Button_TianShu, "Panel_LeftButton", "")
    UI_WIDGET(Sprite, Sprite_HeroPicBg, "", "")
    UI_WIDGET(Sprite, Sprite_HeroEff, "", "")
    UI_WIDGET(Button, Button_Weapon, "", "", WQ_GameMain_Profile_Slot)
    UI_WIDGET(Button, Button_Armor, "", "", WQ_GameMain_Profile_Slot)
    UI_WIDGET(Button, Button_Glove, "", "", WQ_GameMain_Profile_Slot)
    UI_WIDGET(Button, Button_Shoe, "", "", WQ_GameMain_Profile_Slot)
    UI_WIDGET(Button, Button_HiddenWeapon, "", "", WQ_GameMain_Profile_Slot)
    UI_WIDGET(Button, Button_Treasure, "", "", WQ_GameMain_Profile_Slot)
    UI_WIDGET(Button, Button_AutoEquip, "", "")
    UI_WIDGET(Sprite, Sprite_APetPicBg, "", "")
    UI_WIDGET(Sprite, Sprite_APetEff, "", "")
    UI_WIDGET(Button, Button_APet, "", "")
    UI_WIDGET(Button, Button_APet_Show, "", "")
    UI_WIDGET(Button, Button_APet_Hide, "", "")
    UI_WIDGET(Label, Label_Attack, "", "")
    UI_WIDGET(Label, Label_Defense, "", "")
    UI_WIDGET(Label, Label_HP, "", "")
    UI_WIDGET(Label, Label_RoleJustice, "", "")
    UI_WIDGET(Button, Button_AddRoleJustice, "", "")
    UI_WIDGET(Button, Button_RecruitHero, "", "")
    UI_WIDGET(Button, Button_DissolveHero, "", "")

    UI_WIDGET(SceneObject, Panel_Selector, "", "hidden")
    UI_WIDGET(Label, Label_SelectorTitle, "Panel_Selector", "")
    UI_WIDGET(Grid, Grid_EquipList, "Panel_Selector", "")
    UI_WIDGET(Button, Entry_ProfileEquip, "Panel_Selector", "template", Entry_ProfileEquipCtrl)
    UI_WIDGET(Label, Label_NoEquipsTips, "Panel_Selector", "")
    UI_WIDGET(Button, Button_Equip, "Panel_Selector", "")
    UI_WIDGET(Button, Button_CloseSelector, "Panel_Selector", "")

    UI_WIDGET(SceneObject, Panel_SelectorElixir, "", "hidden")
    UI_WIDGET(Label, Label_SelectorElixirTitle, "Panel_SelectorElixir", "")
    UI_WIDGET(SceneObject, Panel_SelectorExperience, "Panel_SelectorElixir", "")
    UI_WIDGET(Label, Label_SelectorExperience, "Panel_SelectorExperience", "")
    UI_WIDGET(Slider, Slider_SelectorExperience, "Panel_SelectorExperience", "")
    UI_WIDGET(Label, Label_SelectorExperienceVar, "Panel_SelectorExperience", "")
    UI_WIDGET(SceneObject, Panel_SelectorStatus, "Panel_SelectorElixir", "")
    UI_WIDGET(Label, Label_SelectorStatus, "Panel_SelectorStatus", "")
    UI_WIDGET(Slider, Slider_SelectorStatus, "Panel_SelectorStatus", "")
    UI_WIDGET(Label, Label_SelectorStatusVar, "Panel_SelectorStatus", "")
    UI_WIDGET(SceneObject, Panel_SelectorBreak, "Panel_SelectorElixir", "hidden")
    UI_WIDGET(Label, Label_SelectorBreak, "Panel_SelectorBreak", "")
    UI_WIDGET(Slider, Slider_SelectorBreak, "Panel_SelectorBreak", "")
    UI_WIDGET(Label, Label_SelectorBreakVar, "Panel_SelectorBreak", "")
    UI_WIDGET(Label, Label_SelectorBreak5Minutes, "Panel_SelectorBreak", "")
    UI_WIDGET(ScrollView, ScrollView_ElixirList, "Panel_SelectorElixir", "")
    UI_WIDGET(Grid, Grid_ElixirList, "ScrollView_ElixirList", "")
    UI_WIDGET(BoxCollider, Entry_ProfileElixir, "Panel_SelectorElixir", "template", Entry_ProfileElixirCtrl)
    UI_WIDGET(Label, Label_NoElixirTips, "Panel_SelectorElixir", "")
    UI_WIDGET(Button, Button_CloseSelectorElixir, "Panel_SelectorElixir", "")

    UI_WIDGET(SceneObject, Panel_SelectorAPet, "", "hidden")
    UI_WIDGET(Label, Label_SelectorTitleAPet, "Panel_SelectorAPet", "")
    UI_WIDGET(Grid, Grid_APetList, "Panel_SelectorAPet", "")
    UI_WIDGET(Button, Entry_ProfileAPet, "Panel_SelectorAPet", "template", Entry_ProfileAPetCtrl)
    UI_WIDGET(Label, Label_NoAPetTips, "Panel_SelectorAPet", "")
    UI_WIDGET(Button, Button_Summon, "Panel_SelectorAPet", "")
    UI_WIDGET(Button, Button_CloseSelectorAPet, "Panel_SelectorAPet", "")

    UI_WIDGET(SceneObject, Panel_HelpBox, "", "hidden")
    UI_WIDGET(Label, Label_HelpInfoDesc, "Panel_HelpBox", "")
    UI_WIDGET(Button, Button_CloseHelpBox, "Panel_HelpBox", "")
};
