#pragma once
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/world/Figure.h"
#include "Brisol/world/Walker.h"
#include "platform/FrameTime.h"

/// Somebody or something in the scene that has an id: players, monsters, people, things to gather. Each kind
/// derives from it, and Creatures holds them all.
class CBiology : public Object {
public:
    CBiology(std::int64_t uid, tEntity_Class kind);
    ~CBiology() override;

    std::int64_t GetUid() const { return m_uId; }
    tEntity_Class GetClassId() const { return m_classId; }
    bool IsPlayer() const { return m_classId == tEntity_Class::tEntity_Class_Player; }

    /// Its place is there before its model, and without one.
    Vec3 GetPos() const { return m_walker.Position(); }
    Vec2 GetPlace() const { return {GetPos().x, GetPos().z}; }
    Walker& Walk() { return m_walker; }
    const Walker& Walk() const { return m_walker; }
    Figure& GetFigure() { return m_figure; }

    // Where it stands in the server's eyes.

    bool m_bInSight = true;  // others are hidden, but come back under the same id
    bool m_bLeaving = false;
    bool m_bKilled = false;

    // What differs by kind.

    /// Takes model, name and speed from its table; called once it is in the scene.
    virtual void Configure() {}
    virtual void OnModelLoaded() {}
    /// Plays a movement once, unless it walks on. A missing one changes nothing.
    void Act(std::string_view clip);
    /// In each frame of game time. This one walks, and plays "move" or "stand".
    virtual void Update(const FrameTime& time);
    virtual bool IsDied() const { return m_bKilled; }
    virtual void OnEnterSight();
    virtual void OnExitSight();
    /// The player has tapped it, or has come to it after a tap.
    virtual void OnTouched() {}

private:
    std::int64_t m_uId;
    tEntity_Class m_classId;
    Walker m_walker;
    Figure m_figure;
    double m_acts = 0;  // so many seconds more
};
