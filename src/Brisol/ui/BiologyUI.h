#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

/// What a creature says, in a bubble over it.
struct UISceneCreatureChatCtrl : RowBinder {
    UI_WIDGET(SceneObject, chatTrans, "", "hidden")
    UI_WIDGET(SceneObject, chatItem, "", "template grid=-")
    UI_WIDGET(Sprite, bg, "chatItem", "")
    UI_WIDGET(SceneObject, content, "chatItem", "")
    UI_WIDGET(Label, chatText, "", "template grid=-")
    UI_WIDGET(Sprite, eIcon, "", "template grid=-")

    /// Shows it for some seconds in place of what was said before. "/e012" is an expression.
    void CreatureSceneChat(std::string_view text);
    /// Silent again.
    void Reuse() { SceneObject::Destroy(std::exchange(m_lastItem, {})); }

private:
    Ref<SceneObject> m_lastItem;
};

struct UISceneCreatureNameCtrl : RowBinder {
    UI_WIDGET(SceneObject, nameParent, "", "")
    UI_WIDGET(SceneObject, frame_repute, "nameParent", "")
    UI_WIDGET(Label, text_repute, "frame_repute", "hidden")
    UI_WIDGET(Sprite, pic_repute, "frame_repute", "hidden")
    UI_WIDGET(Sprite, pic_battlefield, "nameParent", "hidden")
    UI_WIDGET(Sprite, pic_Fight, "nameParent", "hidden")
    UI_WIDGET(Label, nameGO, "nameParent", "")
    UI_WIDGET(Label, masterName, "nameParent", "hidden")
    UI_WIDGET(SceneObject, item, "nameParent", "hidden")
};

struct UISceneCreatureStateCtrl : RowBinder {
    UI_WIDGET(SceneObject, transPanel, "", "")
    UI_WIDGET(SceneObject, state, "transPanel", "")
    UI_WIDGET(BoxCollider, StateObject, "state", "")
    UI_WIDGET(Sprite, Sprite_StateBg, "state", "")
    UI_WIDGET(Slider, SliderHp, "state", "")
    UI_WIDGET(Sprite, Sprite_StatePicBg, "SliderHp", "")  // the filled part
};

// The root is cloned for each creature; the clones find these by component.
struct BiologyUI : Binder {
    BiologyUI() : Binder("BiologyHUD", false) {}
    UI_WIDGET(SceneObject, uiCreatureChatCtrl, "", "", UISceneCreatureChatCtrl)
    UI_WIDGET(SceneObject, uiCreatureNameCtrl, "", "", UISceneCreatureNameCtrl)
    UI_WIDGET(SceneObject, uiCreatureStateCtrl, "", "", UISceneCreatureStateCtrl)
};
