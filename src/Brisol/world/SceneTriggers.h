#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "platform/Component.h"
#include "platform/Math.h"

class CMainRolePlayer;

/// An area of a scene that notices the local player, also when he runs through it between two frames. It
/// turns with its object.
class TriggerArea : public Component {
public:
    Vec2 size{2}, center{0};  // metres, across and along; from the object's place

    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override {
        v("size", size);
        v("center", center);
    }

protected:
    bool IsIn() const { return m_isIn; }
    /// Where the player was last outside; none for who has been inside since the scene began.
    const std::optional<Vec2>& LastOutside() const { return m_lastOutside; }

private:
    virtual void OnTriggerEnter(CMainRolePlayer& body) = 0;
    virtual void OnTriggerExit() {}
    /// What the log calls it when the player comes in or goes out.
    virtual const char* LogName() const { return "碰撞"; }
    /// As the area sees it, from its middle.
    Vec2 Own(Vec3 place) const;
    bool Crosses(Vec2 from, Vec2 to) const;
    void Notify(CMainRolePlayer& body, bool bIn);

    int m_warps = 0;  // of the player, as last seen
    bool m_isIn = false;
    std::optional<Vec2> m_lastOutside;
};

/// A barrier across a way, there as long as a row of the table MapCollider says so. Whom it stops hears why.
/// It opens for who has arrived behind it.
class TriggerController : public TriggerArea {
public:
    std::int32_t m_nMapColliderID = 0;
    std::int32_t Appliiance = 0;  // the resource that is seen there; 0: nothing

    void OnStart() override;
    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    void OnTriggerEnter(CMainRolePlayer& body) override;

    /// Quests that have changed may open it, and so may the hour.
    void Look(double now);

    Ref<SceneObject> m_barrier;
    bool m_bCanPass = false;
    std::string m_why;
    unsigned m_lookedAt = ~0u;  // the change of quests that it knows
    double m_nextLook = 0;
};

/// Tells the server who comes and goes, for quests that ask the player to be somewhere.
class ZoneColliderCtrl : public TriggerArea {
public:
    std::int32_t m_nEnterZoneID = 0, m_nLeaveZoneID = 0;  // 0: isn't told

    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    void OnTriggerEnter(CMainRolePlayer& body) override;
    void OnTriggerExit() override { m_hasLeft = true; }
    const char* LogName() const override { return "任务碰撞"; }

    bool m_hasLeft = false;  // and the server doesn't know yet
};

/// A bridge that lies over the water or hangs down.
class BridgeController : public Component {
public:
    void IsOn();
    void IsOff();
    /// Scene files name what shall happen: "IsOn" or "IsOff". An unknown name is logged.
    void Call(std::string_view strFunction);
};

/// Where a bridge begins: it hears who comes and who goes.
class BridgeArea : public TriggerArea {
public:
    std::string enter = "IsOn", leave = "IsOff";
    std::int32_t piece = 0;  // the bridge's resource

    void OnStart() override;
    void Fields(FieldVisitor& v) override;

private:
    void OnTriggerEnter(CMainRolePlayer&) override { Tell(enter); }
    void OnTriggerExit() override { Tell(leave); }
    void Tell(const std::string& function) const;

    Ref<BridgeController> m_bridge;
};

void RegisterSceneTriggers();
