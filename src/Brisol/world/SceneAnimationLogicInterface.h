#pragma once
#include <optional>
#include <vector>

#include "Brisol/world/GameSceneItemMgr.h"
#include "Brisol/world/SceneAnimCmd.h"
#include "platform/SceneObject.h"

class CBiology;
class StoryTalk;

/// What a cutscene shows: its people, effects and sounds, and the flights of its camera. All of it goes when
/// the cutscene ends, and the world is as it was.
class SceneAnimationLogicInterface {
public:
    /// Takes the screen, which may be none.
    void Begin(StoryTalk* screen);
    /// What a step needs and isn't there is left out.
    void Run(const SceneAnimCmd& step);
    /// Ends what the step has begun.
    void Skip(const SceneAnimCmd& step);
    void Update(double seconds);
    void End();

private:
    static void PlayAnimation(CBiology& actor, const SceneAnimCmd& step);
    void Come(const SceneAnimCmd& step);
    void Fly(double seconds);
    /// The camera follows the player again.
    void Land();
    /// Everybody who has no part in it is out of sight.
    void ShowOthers(bool isShown) const;

    Ref<StoryTalk> m_screen;
    GameSceneItemMgr m_scene;
    std::int32_t m_double = -1;  // the number of who looks like the player
    std::vector<std::pair<std::uint32_t, std::uint32_t>> m_effects;  // in the effect table, and their handles
    std::vector<std::uint32_t> m_sounds;
    std::vector<CameraKey> m_flight;
    double m_flown = 0;  // seconds
    struct View {
        bool orthographic;
        float fieldOfView;
    };
    std::optional<View> m_viewBefore;
};
