#pragma once
#include <chrono>
#include <string>

#include "Brisol/state/LauncherLog.h"
#include "PellorEngine/resources/Resource.h"
#include "platform/Component.h"

/// The way from the first frame to the login screen: patches from the file server, configuration packs, the
/// windows. It runs on the root component, since the screens change under it.
class GameLaunch {
public:
    static GameLaunch* Instance();

    void OnStartLauncher(Component& host);
    /// Something is missing; the screen says what, and waits for the player to try again.
    bool HasFailed() const { return m_isWaiting; }
    /// Called once, when everything is loaded.
    Delegate<void()> DataLoaded;

private:
    Routine Load();
    static void Clear();
    Routine LoadVersion();
    Routine PatchVersion();
    Routine PatchFiles();
    Routine LoadNecessary();
    /// Leaves the resource in m_resource, loaded or not.
    Routine Fetch(ResInfoPtr info);
    Routine LoadPack(std::string_view name, ResType type);
    /// Gives m_resource back; whether it had loaded.
    bool Release();
    // What begins now, for the player and for the times in the log.
    void Stage(eResLoadStage stage);
    void Stage(eLauncherLogType step, float fraction, const std::string& file = {});
    static void Show(std::string_view text, float fraction);
    void Time(std::string_view next);
    /// Ends the road: something is missing.
    void Fail(std::string_view text) { m_failure = text; }
    /// Says on the screen and in the log what is missing; the player can try again.
    void Warn();
    void Finish();

    Ref<Component> m_host;
    ResourcePtr m_resource;
    std::string m_failure;
    bool m_isWaiting = false;  // for the player, to try again
    bool m_isCut = false;      // a download has ended halfway: it goes on later
    bool m_isBroken = false;   // a file of the installation is damaged: only a new one helps
    std::string m_stage, m_times;
    std::chrono::steady_clock::time_point m_begin, m_stageBegin;
};
