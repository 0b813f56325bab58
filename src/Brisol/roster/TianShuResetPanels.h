#pragma once
#include <cstdint>
#include <string>

class SceneObject;
class WQ_Hero_TianShuLogic;

/// The panels of the heavenly book that draw other moves for it, which the player may take or leave, and that
/// give it a name.
class TianShuResetPanels {
public:
    explicit TianShuResetPanels(WQ_Hero_TianShuLogic& window) : m_window(window) {}

    void InitData();
    void Close();
    void Refresh();

private:
    void ShowResetInfo(SceneObject*);
    void Reset(bool draws);
    void ChangeName(SceneObject*);
    void CheckNameOnButton(SceneObject*);

    WQ_Hero_TianShuLogic& m_window;
};
