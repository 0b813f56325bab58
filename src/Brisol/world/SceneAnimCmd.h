#pragma once
#include <string>
#include <vector>

#include "Brisol/world/GameSceneItemMgr.h"
#include "platform/Component.h"
#include "platform/Math.h"

/// Where the camera of a cutscene is at a moment of its flight.
struct CameraKey {
    float seconds = 0;  // since the flight began; rising
    Vec3 place{0}, target{0};
    float fieldOfView = 40;  // degrees

    void Fields(FieldVisitor& v) {
        v("seconds", seconds);
        v("place", place);
        v("target", target);
        v("fieldOfView", fieldOfView);
    }
};

enum class eSceneAnimCmd : std::int32_t {
    SAC_NULL,
    SAC_MoveCamera,         // flies, and stays where the flight ends
    SAC_CreateCreature,     // somebody of the story table comes
    SAC_CreateCPlayer,      // somebody who looks like the player, who isn't seen meanwhile
    SAC_DestoryCreature,    // and leaves
    SAC_PlayAnimation,      // once or several times
    SAC_CreateBindEffect,   // on somebody
    SAC_DestoryBindEffect,  // effects end by themselves or with the cutscene: this and SAC_DestorySceneEffect
    SAC_CreateSceneEffect,  // change nothing
    SAC_DestorySceneEffect,
    SAC_CreatureMove,
    SAC_CreatureTalk,    // a text of the story table, before its picture; one that isn't there ends the talk
    SAC_SceneFadeInout,  // to black and back
    SAC_CreateSound,
};

/// A step of a cutscene.
struct SceneAnimCmd {
    eSceneAnimCmd m_eCmdType = eSceneAnimCmd::SAC_NULL;
    std::int32_t m_index = 0;   // steps run in this order, one for each number
    float m_intervalTime = 0;   // seconds until the next step ...
    bool m_isLink = false;      // ... which otherwise waits for the player
    bool m_showplate = false;   // the name of who comes is written on the screen; steps without it end that
    std::int32_t creature = 0;  // the cutscene's own number of whom it is about
    eSceneItemType type{};      // what comes; somebody unless the step says another kind
    std::int32_t m_strBaseID = 0;  // in the story table
    Vec2 place{0};                 // x and z where somebody comes or goes, or an effect is
    float height = 0;              // metres above the ground at which something of the story table comes
    float heading = 0;             // degrees
    Vec2 tilt{0};                  // how far it leans forwards and to the side, in degrees
    float speed = 0;               // metres a second; of a fade, how much of it a second
    bool m_bHide = false;          // comes unseen, until it does something
    std::string m_strAnimationName;
    std::int32_t m_nPlayCnt = 1;
    std::int32_t m_nEffectID = 0;  // in the effect table
    std::string m_strSound;        // its bundle
    std::vector<CameraKey> flight;

    void Fields(FieldVisitor& v) {
        v("type", m_eCmdType);
        v("index", m_index);
        v("seconds", m_intervalTime);
        v("goesOn", m_isLink);
        v("showsName", m_showplate);
        v("creature", creature);
        v("kind", type);
        v("story", m_strBaseID);
        v("place", place);
        v("height", height);
        v("heading", heading);
        v("tilt", tilt);
        v("speed", speed);
        v("hidden", m_bHide);
        v("animation", m_strAnimationName);
        v("times", m_nPlayCnt);
        v("effect", m_nEffectID);
        v("sound", m_strSound);
        v("flight", flight);
    }
};

/// A cutscene, named like its object.
class SceneAnimationClip : public Component {
public:
    std::vector<SceneAnimCmd> m_arrCommand;
    /// Who comes into the scene sees it by itself only while the quest is in that state; 0: always.
    std::int32_t quest = 0, questState = 0;
    /// It is seen when the player has ended that quest, wherever he is; 0: with none.
    std::int32_t afterQuest = 0;
    std::vector<std::int32_t> m_lstRelatedResource;  // are loaded before it begins

    void Fields(FieldVisitor& v) override {
        v("quest", quest);
        v("questState", questState);
        v("afterQuest", afterQuest);
        v("needs", m_lstRelatedResource);
        v("steps", m_arrCommand);
    }
};
