#pragma once
#include "platform/Component.h"
#include "platform/SceneObject.h"
#include "platform/ui/WidgetEvents.h"

struct CWorldMapCfgPair;

// For developers: what helps in a scene that one walks through without a server. It stands in start/roam.xml.

/// Loads it, and lets the keys F1 to F4 choose how the camera moves. False, and logged, when it isn't there.
bool BeginFreeRoam();

/// Escape opens a menu for maps, camera and light, and closes it. While it is open, the player stands in
/// light, and a circle shows how far his blows reach. What goes wrong stands at the lower edge of the screen.
class AloneRoamMainPlayerAI : public Component {
public:
    void OnStart() override;
    void Update(const FrameTime& time) override;
    void OnDestroy() override;
    /// Whether the player stands where the last walk was to lead.
    static bool IsArriveMapMark();
    void Fields(FieldVisitor& v) override;

private:
    void UpdateBugInfo(std::string text);
    void ShowMenu();

    Ref<SceneObject> m_menu, m_light, m_bugInfo;
    std::vector<std::string> m_bugs;  // the latest last
};

/// A button of that menu that names another map, and leads there: so many rows further in the table of maps.
/// Without a step it leads to the fights.
class AloneRoamMapPage : public Component, public WidgetEvents {
public:
    void Update(const FrameTime&) override;
    void OnClick() override;
    void Fields(FieldVisitor& v) override { v("step", m_step); }

private:
    /// Null where the table ends, and for home, where nobody walks.
    const CWorldMapCfgPair* LeadsTo() const;

    int m_step = 0;
};

/// A button of that menu: another way for the camera, another look for the player, or a picture in
/// Screenshot.png.
class AloneRoamButton : public Component, public WidgetEvents {
public:
    void OnClick() override;
    void Fields(FieldVisitor& v) override;

private:
    int m_camera = -1, m_look = -1;  // a RoamMode, a ShaderType; -1: stays
    std::string m_view;              // of AloneRoamCameraCtrl: "competition" or "fight"
    bool m_capture = false;
    Color m_playerColor;
};

/// Marks where the player walks to. What hangs below it turns to the camera, but stays upright.
class AloneRoamMapMarkCtrl : public Component {
public:
    void OnStart() override;
    void LateUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override { v("mark", m_mark); }

private:
    void ShowMapMark(Vec3 place, Vec3 eye);

    std::int32_t m_mark = 0;  // the resource that is seen there
    Ref<SceneObject> m_pointer;
};

/// How near and how far the main camera circles and follows, and from where it looks at first.
class AloneRoamCameraCtrl : public Component {
public:
    void OnStart() override;
    /// As contests and as fights are seen.
    void CompetionView() const;
    void FightView() const;
    void Fields(FieldVisitor& v) override {
        v("distcMin", distcMin);
        v("distcMax", distcMax);
        v("_angleYLock", m_angleYLock);
        v("_ViewAngleLock", m_ViewAngleLock);
    }

private:
    /// The yaw is in radians, the pitch in degrees.
    void Look(float yaw, float pitch, float offset, float distance) const;

    float distcMin = 4, distcMax = 15;  // metres
    float m_angleYLock = 15.40001f, m_ViewAngleLock = 43;
};

/// Hovers over the player.
class AloneLightRoundPlayer : public Component {
public:
    void OnStart() override;
    void LateUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override { v("Height", m_height); }

private:
    float m_height = 5;
};
