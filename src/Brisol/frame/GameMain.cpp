/*
 * Creates the single GameMain on first use and stores the game's state.
 */
#include "Brisol/frame/GameMain.h"

GameMain::GameMain() : Singleton(true) {}

GameMain* GameMain::GetInstance() {
    static GameMain* m_Instance = new GameMain;
    return m_Instance;
}

void GameMain::SwitchGameState(eGameState state) {
    m_eGameState = state;
}
