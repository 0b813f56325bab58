#pragma once
#include <vector>

#include "PellorEngine/Singleton.h"

class Logic;
enum class Tovu_OpenClientUI : std::int32_t;

/// The windows that are open, in the order in which they were opened.
class GameUIManager : public Singleton {
public:
    static GameUIManager* GetInstance();

    void OpenUI(Logic* logic);
    void CloseUI(Logic* logic);
    /// Opens a feature's window for the server; what the argument means is the window's affair
    /// (Logic::OpenFor).
    void OpenSpecifiedUI(Tovu_OpenClientUI nFlag, std::int32_t nUiEx);
    const std::vector<Logic*>& ActiveUI() const { return m_curActiveUI; }

private:
    GameUIManager() : Singleton(false) {}
    std::vector<Logic*> m_curActiveUI;
};
