/*
 * Names the widgets that BigMinimapLogic passes to its view or uses for the border.
 */
#pragma once
#include "Brisol/worldmap/MiniMapUI.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// Sprite_Line and MapPointWeight are patterns for copies: one for the border points, the other for
// the marks. The logic copes without Sprite_Bian or Sprite_Line by drawing no border.
struct BigMinimapUI : Binder {
    BigMinimapUI() : Binder("BigMinimap") {}
    UI_WIDGET(Sprite, Sprite_Bg, "", "hidden")  // can be clicked
    UI_WIDGET(Label, Label_MapName, "", "hidden")
    UI_WIDGET(Sprite, Sprite_MapBg, "", "")
    UI_WIDGET(ScrollView, ScrollView_BigMinimap, "Sprite_MapBg", "")
    UI_WIDGET(Sprite, Sprite_BigMinimap, "ScrollView_BigMinimap", "")
    UI_WIDGET(UITexture, Texture_Mask, "Sprite_BigMinimap", "")
    UI_WIDGET(Sprite, Sprite_Bian, "Sprite_BigMinimap", "")
    UI_WIDGET(Sprite, Sprite_Line, "Sprite_MapBg", "template grid=-")
    UI_WIDGET(SceneObject, MapPointWeight, "Sprite_MapBg", "template grid=-", MapPointWeightCtrl)
    UI_WIDGET(Button, Button_Minimap, "", "")
    UI_WIDGET(Button, Button_Close, "Sprite_Bg", "")
    UI_WIDGET(SceneObject, Label_CloseTips, "", "hidden")
};
