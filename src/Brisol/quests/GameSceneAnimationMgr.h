#pragma once
#include <map>
#include <string>
#include <vector>

#include "PellorEngine/Singleton.h"
#include "platform/SceneObject.h"

/// A step of a cutscene.
struct SceneAnimCmd {
    enum class Type {
        None,
        CreateCreature,   // somebody of the story table comes
        CreatePlayer,     // somebody who looks like the player
        DestroyCreature,  // and leaves
        PlayAnimation,
        CreatureMove,
    };

    Type m_eCmdType = Type::None;
    std::int32_t m_index = 0;      // steps run in this order, from 0
    float m_intervalTime = 0;      // seconds until the next step ...
    bool m_isLink = false;         // ... which otherwise waits for DialogClick
    std::int32_t creature = 0;     // the cutscene's own number of whom it is about
    std::int32_t m_strBaseID = 0;  // in the story table
    Vec2 place{0};                 // x and z where somebody comes or goes
    float heading = 0;             // degrees
    std::string m_strAnimationName;

    void Fields(FieldVisitor& v) {
        v("type", m_eCmdType);
        v("index", m_index);
        v("seconds", m_intervalTime);
        v("goesOn", m_isLink);
        v("creature", creature);
        v("story", m_strBaseID);
        v("place", place);
        v("heading", heading);
        v("animation", m_strAnimationName);
    }
};

/// The steps of a cutscene that is named like its object.
class SceneAnimationClip : public Component {
public:
    std::vector<SceneAnimCmd> m_arrCommand;
    void Fields(FieldVisitor& v) override { v("steps", m_arrCommand); }
};

/// Plays cutscenes in the present scene, one at a time. Everybody else is out of sight then, and the server
/// hears of the end.
class GameSceneAnimationMgr : public Singleton {
public:
    static GameSceneAnimationMgr* Instance();

    /// Keeps all clips below the object.
    void AddClips(const SceneObject& package);
    /// The name in any case. False for an unknown one, during another cutscene and where the player has no
    /// body.
    bool Play(std::string_view name);
    /// Goes on from a step that waits, or holds the cutscene there.
    void DialogClick(bool bContinue);
    /// Ends the cutscene at once; also when the player leaves the map.
    void SkipAll();
    bool IsPlaying() const { return !m_playing.empty(); }
    /// All steps have been run.
    bool IsTheEnd() const { return IsPlaying() && m_next == m_steps.size(); }

    void SingletonUpdate(const FrameTime& time) override;

private:
    GameSceneAnimationMgr() : Singleton(true) {}
    void NextClip();
    void Run(const SceneAnimCmd& step);
    static void ShowOthers(bool isShown);

    std::map<std::string, std::vector<SceneAnimCmd>> m_dicClips;  // by names in small letters
    std::string m_playing;
    std::vector<SceneAnimCmd> m_steps;
    std::size_t m_next = 0;
    double m_fPlayTime = 0;  // seconds since the last step
    bool m_isPaused = false;
    std::map<std::int32_t, std::int64_t> m_actors;  // ids by the cutscene's numbers
};
