/*
 * Names the widgets of the guide's window and where they hang, for GuideLogic to reach through
 * getters.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

struct GuideUI : Binder {
    GuideUI() : Binder("Guide") {}
    // Each line gives a getter, here GetSprite_GuideMaskBgObject(); for numbered widgets it takes
    // the number, counted from 1.
    UI_WIDGET(Sprite, Sprite_GuideMaskBg, "", "")
    UI_WIDGETS(Sprite, Sprite_Shade, 1, 4, "Sprite_GuideMaskBg", "")  // round the control
    UI_WIDGET(SceneObject, Panel_GuildCutOut, "", "")
    UI_WIDGET(Sprite, Sprite_GuildCutOutBg, "Panel_GuildCutOut", "")  // can be clicked
    UI_WIDGET(UITexture, Texture_GuildEffect, "Sprite_GuildCutOutBg", "effect")
    UI_WIDGET(SceneObject, GuildInfo, "Panel_GuildCutOut", "")
    UI_WIDGET(Sprite, Sprite_GuildBg, "GuildInfo", "")
    UI_WIDGET(Label, Label_GuildDesc, "GuildInfo", "")
    UI_WIDGETS(Sprite, Sprite_NsxEvType, 1, 2, "GuildInfo", "hidden")  // arrows and hands
};
