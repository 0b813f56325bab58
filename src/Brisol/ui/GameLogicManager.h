#pragma once
#include <memory>
#include <span>
#include <string>
#include <string_view>

#include "Brisol/config/TovuModuleCfgMgr.h"
#include "Brisol/ui/eSound_Type.h"
#include "PellorEngine/Singleton.h"
#include "platform/Delegate.h"
#include "platform/Math.h"

class AllUIDefines;
enum eAllUIs : std::int32_t;
class Entity;
enum class SoundGroup : std::int32_t;
enum class eGameState;
class Logic;
class SceneObject;

/// Owns the window registry: finds windows, runs their frames and shows or hides them by id.
class GameLogicManager : public Singleton {
public:
    static GameLogicManager* GetInstance();

    /// Builds the registry. Call it once, when the designs of all windows stand in the scene.
    void InitAllLogicsData();
    bool IsInited() const { return m_bInited; }
    /// Builds the controller of one window alone, for tests and tools; it stays as visible as its design is.
    Logic* InitLogicData(eAllUIs type);
    /// Forgets all windows.
    void Clear();
    /// Null before the registry exists.
    AllUIDefines* UILogic() const { return m_pAllUIDefines.get(); }
    Logic* FindLogicModule(eAllUIs type) const;
    void SetUIVisable(eAllUIs type, bool bVisible);

    /// Closes all windows and opens those that belong to a state of the game.
    void SwitchGameStateUI(eGameState state);
    /// For cutscenes that hide the windows. Theirs covers them.
    static void SetUIAllVisible(bool /*visible*/, Logic* /*window*/, bool /*showMoney*/) {}
    /// Puts an object and some of those below it on a layer.
    static void SetLayer(SceneObject* object, std::span<SceneObject* const> children, int layer);
    /// Replays "Click", "Press" or "Hover" on a widget as the player would raise it, without its sounds.
    void SimulationButtonEventFromGameObject(SceneObject* object, std::string_view strEvent, bool flag);

    /// Plays a sound of the game and gives its handle, or kNoSound when nothing is heard.
    std::uint32_t AutoSound(eSound_Type type, bool bLoop = false);
    /// The same for any sound resource. `notify` hears when it has loaded.
    static std::uint32_t AutoSound(std::uint32_t nResID, SoundGroup eGroup,
                                   Delegate<void(Entity&)> notify = {}, float fVolume = 1,
                                   bool bLoop = false);

    /// Ends a sound that AutoSound has begun.
    static void ForceSound(std::uint32_t handle);
    static bool IsSounding(std::uint32_t handle);

    /// Shakes the camera for some seconds; the farther the player is from the place on the ground, the less.
    /// See GameMainCamera.cpp.
    static void ShakeCamera(float x, float y, float fDuration);
    /// The speed value that a creature walks with, from the server's.
    static std::uint16_t GetChangeClientMove(float fServerSpeed);
    /// The direction of an angle in degrees.
    static Vec2 GetAngleTo2D(float fAngle);

    /// Where the server closes features or chooses between their rules.
    TovuModuleCfgMgr& ModuleCfg() { return m_pTovuModuleCfg; }
    /// The players' contact group, as the server names it.
    std::string GroupNubmer;

    /// The story and the identity check before a new character; developers' builds may skip them.
    static inline bool m_bIgnoreIDCheck = false;

    void SingletonUpdate(const FrameTime& time) override;

private:
    GameLogicManager();

    std::unique_ptr<AllUIDefines> m_pAllUIDefines;
    TovuModuleCfgMgr m_pTovuModuleCfg;
    bool m_bInited = false;
};
