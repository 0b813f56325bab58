#pragma once
#include <string>

#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_GameMain_HomeUI.h"

/// The home tab: who the player is, what they own, and the ways to production, shops, mail and gifts.
class WQ_GameMain_HomeLogic : public LogicOf<WQ_GameMain_HomeLogic, WQ_GameMain_HomeUI> {
public:
    /// The growth fund can be bought, or has steps left to claim.
    static bool IsShowJiJin();

    void SetVisible(bool bShow) override;
    void Refresh() override;
    void CheckAlert() override;
    bool HasAlert() const override { return m_anyAlert; }

protected:
    void InitData() override;

private:
    void RefreshRoleInfo();
    void RefreshADReward();
    void ShowState(Button* button, bool unlocked, bool alert);
    void OnFeature(SceneObject* button);
    void OnVip(SceneObject* button);
    void OnReche(SceneObject* button);
    void Button_ADRewardOnButtonClick(SceneObject* button);
    void OnRoleInfo(SceneObject* button);
    void OnQQTips(SceneObject* button);
    void ParseRecConfig(const std::string& text);
    void ParseQQTipConfig(const std::string& text);

    bool m_anyAlert = false;
    bool m_Control_QQTipsForceClose = false;  // the server has closed the players' contact group
};
