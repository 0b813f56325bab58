#pragma once
#include "Brisol/ui/UIEffectCtrl.h"
#include "platform/SceneObject.h"

/// Begins the effect of its object's UIEffectCtrl anew whenever the object appears:
///     <UIEffectCtrl fLifeTime="1.6" enabled="false"/> <PlayWhenShown effect="vfx_center_done"/>
class PlayWhenShown : public Component {
public:
    std::string effect;

    void OnEnable() override {
        if (UIEffectCtrl* player = Owner()->Get<UIEffectCtrl>()) player->Show(effect);
    }
    void Fields(FieldVisitor& v) override { v("effect", effect); }
};
