#pragma once
#include <map>
#include <set>
#include <string>
#include <vector>

#include "Brisol/world/SceneAnimationLogicInterface.h"
#include "PellorEngine/Singleton.h"
#include "PellorEngine/resources/Resource.h"
#include "platform/Delegate.h"

/// Plays cutscenes in the present scene, one at a time. Everybody else is out of sight then, and the server
/// hears of the end. A cutscene always ends: without the screen that hears the player's taps its steps follow
/// each other by themselves.
class GameSceneAnimationMgr : public Singleton {
public:
    static GameSceneAnimationMgr* Instance();

    /// Keeps all clips below the object, and moves the screen for them, if there is one, to the windows.
    void AddClips(const SceneObject& package);
    /// The name in any case. False for an unknown one, during another cutscene and where the player has no
    /// body.
    bool Play(std::string_view name);
    /// The cutscene that the present scene begins with, if it is time for it and the player hasn't seen it
    /// since the start of the program.
    void PlayOpening();
    /// What follows the end of a quest comes in its turn (WindowTurns).
    void PlayAfter(std::int32_t quest);
    bool HasEnding(std::int32_t quest) const;
    /// Goes on from a step that waits, or holds the cutscene there.
    void DialogClick(bool bContinue);
    /// The player taps the screen: goes on with a talk, and where the cutscene waits.
    void OnTouched();
    /// Ends what the present step shows; the cutscene goes on as it would.
    void Skip();
    /// Ends the cutscene at once; also when the player leaves the map, is attacked or asked something.
    void SkipAll();
    bool IsPlaying() const { return !m_playing.empty(); }
    /// It plays and doesn't wait for the player.
    bool GetState() const { return IsPlaying() && !m_isPaused; }
    /// All steps have been run.
    bool IsTheEnd() const { return IsPlaying() && m_next == m_steps.size(); }

    void SingletonUpdate(const FrameTime& time) override;

    /// Hears the name of each cutscene that is over.
    Delegate<void(const std::string& name)> onend;

private:
    struct Clip {
        std::vector<SceneAnimCmd> steps;
        std::int32_t quest, questState, afterQuest;
        std::vector<std::int32_t> resources;
    };

    GameSceneAnimationMgr();
    void NextClip();
    void Prepare(const std::vector<std::int32_t>& resources);
    bool IsPrepared() const;

    std::map<std::string, Clip> m_dicClips;  // by names in small letters
    std::set<std::string> m_openings;        // that this character has seen
    std::string m_playing;
    std::vector<SceneAnimCmd> m_steps;
    std::size_t m_next = 0;
    std::vector<ResourcePtr> m_resources;
    double m_fPlayTime = 0;  // seconds since the last step
    bool m_isPaused = false;
    SceneAnimationLogicInterface m_stage;
    Ref<StoryTalk> m_screen;
};
