#pragma once
#include <string>

#include "platform/SceneObject.h"

class Entity;

/// Shows an effect on its widget: an object of a `vfx_` bundle, which stands below the widget while it plays.
/// Enabling the component starts the effect, disabling it or hiding the widget ends it, and then only
/// enabling starts it again. To play one again: `effect->OnDisable(); effect->SetEnabled(true);`
/// Designs may lack the component, so ask for it with GetOrAdd.
class UIEffectCtrl : public Component {
public:
    using CallBack = Delegate<void()>;

    std::string strResName;  // the bundle
    Vec3 offset{0}, UIEffectScale{1};
    float fLifeTime = 0;          // seconds of real time; 0: until it is ended
    bool IsClearResName = false;  // what has ended is forgotten
    bool bControl = false;        // all its particles move on while the game stands still

    /// Plays that effect, or none for an empty name. One that plays already goes on, so that a window can say
    /// whenever it draws which lasting effect a widget has.
    void Show(const std::string& name);
    /// Plays another effect for so many seconds, and forgets it then.
    void AddCenterRes(const std::string& name, float showTime);
    /// A tenth of its life time is over.
    bool IsInDelayTime() const { return m_played * 10 >= static_cast<double>(fLifeTime); }
    /// None while it loads, and when there is no such effect.
    SceneObject* GetUIEffect() const { return m_UIEffect.Get(); }
    /// Called after each playing whose life time is over, also when there was nothing to see: the game may
    /// wait for it. Without a life time it never comes, nor when the effect is ended before.
    void SetPlayComplateCallFun(CallBack callback) { m_pPlayComplateCallFun = std::move(callback); }

    void OnEnable() override;
    void LateUpdate(const FrameTime& time) override;
    void OnDisable() override;
    void Fields(FieldVisitor& v) override;

private:
    void Load();
    void OnLoaded(Entity& entity);

    Ref<SceneObject> m_UIEffect;
    NotCopied<Ref<Entity>> m_entity;
    NotCopied<CallBack> m_pPlayComplateCallFun;
    double m_played = 0;
    bool m_waitsForTables = false;
};
