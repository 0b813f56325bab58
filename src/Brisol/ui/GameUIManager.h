#pragma once
#include <vector>

#include "PellorEngine/Singleton.h"

class Logic;

/// The windows that are open, in the order in which they were opened.
class GameUIManager : public Singleton {
public:
    static GameUIManager* GetInstance();

    void OpenUI(Logic* logic);
    void CloseUI(Logic* logic);
    const std::vector<Logic*>& ActiveUI() const { return m_curActiveUI; }

private:
    GameUIManager() : Singleton(false) {}
    std::vector<Logic*> m_curActiveUI;
};
