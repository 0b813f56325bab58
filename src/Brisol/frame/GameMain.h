#pragma once
#include "PellorEngine/Singleton.h"

enum class eGameState {
    eLoadGameFirstData,
    eLogin,
    eSelect,
    eCreate,
    eLoading,
    eGame,
    eArena,
    eProbe,
    eFight,
    eEditor,
    eGameStateMax,
};

/// What the frame and the windows ask of the local player's character.
class LocalPlayer {
public:
    virtual ~LocalPlayer() = default;
    virtual bool IsDied() const = 0;
};

/// The game main object: the game's state and the local player.
class GameMain : public Singleton {
public:
    static GameMain* GetInstance();

    eGameState GetGameState() const { return m_eGameState; }
    void SwitchGameState(eGameState state);

    /// Null outside of the world.
    static inline LocalPlayer* m_GameMainPlayer = nullptr;

private:
    GameMain();

    eGameState m_eGameState = eGameState::eLoadGameFirstData;
};
