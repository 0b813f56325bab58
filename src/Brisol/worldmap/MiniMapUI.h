#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

/// A sign on the map. It bears the present map's name, and is away where that has none.
struct MapInfoItemCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_BtnBg, "", "")
    UI_WIDGET(Label, Label_Name, "", "")
    std::int32_t m_nStationID = 0;

    void UpdateData(std::int32_t nStationID, Vec2 place);
};

struct MapPointWeightCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite, "", "")
    UI_WIDGET(Label, Label, "", "")
    std::int32_t m_nPoint = 0;  // whose mark it is, see CMapPointElement
};

struct MiniMapUI : Binder {
    MiniMapUI() : Binder("MiniMap", true, "UI/Map") {}
    UI_WIDGET(Sprite, Sprite_Bg, "", "hidden")  // can be clicked
    UI_WIDGET(Label, Label_MapName, "", "hidden")
    UI_WIDGET(SceneObject, Map, "", "")
    UI_WIDGET(ScrollView, ScrollView_Worldmap, "Map", "")
    UI_WIDGET(BoxCollider, Sprite_MapBg, "ScrollView_Worldmap", "")  // also the map's texture
    UI_WIDGET(SceneObject, MapInfo, "Sprite_MapBg", "")
    UI_WIDGET(Button, MapInfoItem, "Map", "template grid=-", MapInfoItemCtrl)
    UI_WIDGET(SceneObject, MapPointWeight, "Map", "template grid=-", MapPointWeightCtrl)
    UI_WIDGET(Label, Label_LoadTips, "Map", "")
    UI_WIDGET(Button, Button_Minimap, "", "")
    UI_WIDGET(Sprite, Sprite_Compass, "", "hidden")
    UI_WIDGET(Label, Label_Info, "Sprite_Bg", "")
    UI_WIDGET(Button, Button_BigMap, "Sprite_Bg", "")
    UI_WIDGET(Button, Button_Close, "Sprite_Bg", "")
    UI_WIDGET(SceneObject, Label_CloseTips, "", "hidden")
};
