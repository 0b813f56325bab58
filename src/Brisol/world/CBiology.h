#pragma once
#include "Brisol/tables/CColor_Configure.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/world/Figure.h"
#include "Brisol/world/ObjectState.h"
#include "Brisol/world/Walker.h"
#include "Brisol/world/Wounds.h"
#include "platform/FrameTime.h"

class BiologyHUDLogic;
class Fighter;
struct MsgAckCharInfo;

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
    /// What it does at the moment.
    ObjectState& State() { return m_state; }
    const ObjectState& State() const { return m_state; }

    Wounds& GetWounds() { return m_wounds; }
    /// Null for those who don't fight.
    Fighter* GetFighter() const { return m_fighter.get(); }

    bool m_bInSight = true;  // others are there, but nobody sees or strikes them
    bool m_bKilled = false;
    float fInteractiveRadius = 1;  // metres around its place that belong to it
    bool m_bHited = false;         // a blow has swept over it,
    double m_fHitedTime = 0;       // by the game's clock

    bool m_bFristEnterScene = false;  // it appears before everybody's eyes

    // What one reads over its head.

    const std::string& GetName() const { return m_strName; }
    /// Coloured by its kind. Without a name nothing is there.
    void SetName(std::string name);
    /// Null before it has a name.
    BiologyHUDLogic* GetHUD() const { return m_hud.Get(); }

    // What differs by kind.

    /// Takes model, name and speed from its table; called once it is in the scene.
    virtual void Configure() {}
    virtual void OnModelLoaded();
    virtual ColorConfigure GetTextColor() const { return ColorConfigure::CC_BIOLOGY_NPC_NAEM; }
    /// The server tells who it is.
    virtual void SetCharInfo(const MsgAckCharInfo& info);
    /// In each frame of game time. This one walks, and goes on with what it does.
    virtual void Update(const FrameTime& time);
    virtual bool IsDied() const { return m_bKilled; }
    /// The movement of its walk, or of whatever carries it.
    virtual void PlayWalk() { m_figure.PlayWalk(m_walker.speed, m_state.HoldsWeapon()); }
    /// It stands and has nothing to do. True when it has found something; else it stands on.
    virtual bool AutoExecuteAI() { return false; }
    /// How long it stands before it looks around.
    virtual double StandSeconds() const;
    /// It has died, and lies there.
    virtual void OnFallen() {}
    /// The player has tapped it, or has come to it after a tap.
    virtual void OnTouched() {}

private:
    void OnEvent(std::string_view event) { m_state.OnEvent(event); }

    std::int64_t m_uId;
    tEntity_Class m_classId;
    Walker m_walker;
    Figure m_figure;
    ObjectState m_state{*this};
    Wounds m_wounds{*this};
    std::unique_ptr<Fighter> m_fighter;
    std::string m_strName;
    Ref<BiologyHUDLogic> m_hud;
};
