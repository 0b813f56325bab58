#pragma once
#include <string>

#include "platform/SceneObject.h"

struct UISceneCreatureNameCtrl;
struct UISceneCreatureStateCtrl;

/// What one sees over a creature's head: its name, with a title, the mark of a quest or the sign of a fight
/// above it, and its health below. It is a copy of the window "BiologyHUD", lies below all other windows, and
/// is gone with its object.
class BiologyHUDLogic : public Component {
public:
    using CopiedAnew = void;

    /// Null in programs without that window.
    static BiologyHUDLogic* CreateBiologyHUD();

    Vec3 head{0};         // the place above it, in the world
    bool isShown = true;  // as long as the camera sees the place

    void ChangeCreatureName(const std::string& name, Color color);
    /// An empty one takes it away.
    void CreateTitle(const std::string& title);
    void CreateTaskTitle(bool bShow);
    /// In place of the name.
    void SetShowFightIcon(bool bShow);
    /// The bar below the name; `share` is between 0 and 1.
    void ShowState(bool bShow);
    void UpdateHPInfo(float share);

    void LateUpdate(const FrameTime& time) override;

private:
    Ref<SceneObject> m_display;
    Ref<UISceneCreatureNameCtrl> m_name;
    Ref<UISceneCreatureStateCtrl> m_state;
};
