#include "Brisol/ui/GameUIManager.h"

GameUIManager* GameUIManager::GetInstance() {
    static GameUIManager* Inst = new GameUIManager;
    return Inst;
}

void GameUIManager::OpenUI(Logic* logic) {
    if (std::find(m_curActiveUI.begin(), m_curActiveUI.end(), logic) == m_curActiveUI.end())
        m_curActiveUI.push_back(logic);
}

void GameUIManager::CloseUI(Logic* logic) {
    std::erase(m_curActiveUI, logic);
}
