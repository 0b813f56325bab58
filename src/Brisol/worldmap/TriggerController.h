#pragma once
#include "platform/SceneObject.h"

/// A passage that a quest or the hour opens: until then something stands in the way, and who comes near is
/// told why. In a scene's object tree, with an id of the table MapCollider:
///     <object name="Pass"><TriggerController radius="3" mapCollider="4" barrier="Fence"/>
///         <object name="Fence"/></object>
class TriggerController : public Component {
public:
    float radius = 2;  // metres, on the ground
    std::int32_t m_nMapColliderID = 0;
    Ref<SceneObject> Appliiance;  // what stands in the way; nobody walks through its models

    void Update(const FrameTime& time) override;
    void OnDisable() override { Block(false); }
    void Fields(FieldVisitor& v) override {
        v("radius", radius);
        v("mapCollider", m_nMapColliderID);
        v("barrier", Appliiance);
    }

private:
    void Block(bool isBlocked);

    bool m_bIn = false;
    Vec2 m_low{0}, m_high{0};  // of the ground that is blocked
    bool m_isBlocked = false;
};

/// Tells the server that the player enters or leaves a place that a quest speaks of.
class ZoneColliderCtrl : public Component {
public:
    float radius = 2;
    std::int32_t m_nEnterZoneID = 0, m_nLeaveZoneID = 0;  // 0: nothing is told

    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override {
        v("radius", radius);
        v("enterZone", m_nEnterZoneID);
        v("leaveZone", m_nLeaveZoneID);
    }

private:
    bool m_bIn = false;
};

/// A plank that lies across the water, or leans beside it.
class BridgeController : public Component {
public:
    void IsOn();
    void IsOff();
};
