#pragma once
#include <vector>

#include "Brisol/login/WQ_SelectHeadIconUI.h"
#include "Brisol/ui/Logic.h"

/// Who the player is, and which hero's portrait stands for them. Only owned heroes can be chosen.
class WQ_SelectHeadIconLogic : public LogicOf<WQ_SelectHeadIconLogic, WQ_SelectHeadIconUI> {
public:
    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    void OnBackground(SceneObject* button);
    void OnSystemSetting(SceneObject* button);
    void OnJusticeDesc(SceneObject* button);
    void OnCloseTips(SceneObject* button);
    void OnHero(SceneObject* cell);
    /// Owned heroes first; heroes with the same picture once.
    static std::vector<std::uint16_t> Portraits();

    std::uint16_t m_clicked = 0;
};
