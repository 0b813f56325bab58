#pragma once
#include <vector>

#include "PellorEngine/Singleton.h"

class Logic;
class SceneObject;
enum class Tovu_OpenClientUI : std::int32_t;

/// The windows that are open. Each lies over those that were opened before it; only what belongs to the main
/// screen stays below them all, and guide, questions, tips and loading screens above.
class GameUIManager : public Singleton {
public:
    static GameUIManager* GetInstance();

    void OpenUI(Logic* logic);
    void CloseUI(Logic* logic);
    /// Puts a part of a window over all open windows: one that another window lets the player choose from.
    void RaisePart(SceneObject& part) const;
    /// Opens a feature's window for the server; what the argument means is the window's affair
    /// (Logic::OpenFor).
    void OpenSpecifiedUI(Tovu_OpenClientUI nFlag, std::int32_t nUiEx);
    const std::vector<Logic*>& ActiveUI() const { return m_curActiveUI; }

private:
    int TopDepth() const;
    GameUIManager() : Singleton(false) {}
    std::vector<Logic*> m_curActiveUI;
};
