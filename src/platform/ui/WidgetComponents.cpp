/*
 * Registers the widget, tween and 3D components in one call, by handing a list of types to a
 * template that calls `RegisterComponent` for each.
 */
#include "platform/ui/WidgetComponents.h"

#include "platform/scene3d/Animator.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/ModelView.h"
#include "platform/scene3d/Particles.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/MoreBelow.h"
#include "platform/ui/Panel.h"
#include "platform/ui/PopupList.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Tween.h"

// The fold over the comma operator registers the types one after the other, in the order of the
// list.
template <typename... T>
static void RegisterAll() {
    (RegisterComponent<T>(), ...);
}

void RegisterWidgetComponents() {
    // A new component type needs its header above and its name here to be registered by this call.
    RegisterAll<Widget, BoxCollider, Panel, Label, Sprite, UITexture, Viewport, Button, Toggle, Slider, Input,
                PopupList, DragItem, Grid, UITable, ButtonRow, SnugSheet, MoreBelow, ScrollView, CoverScreen,
                Backdrop, TallScreen, TweenPosition, TweenScale, TweenAlpha, ClipAnimation, ModelView, Model,
                Animator, Particles, Solid, Camera>();
}
