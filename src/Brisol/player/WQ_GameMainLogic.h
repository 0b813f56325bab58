#pragma once
#include "Brisol/player/WQ_GameMainUI.h"
#include "Brisol/ui/Logic.h"

/// The tab bar below the main screen. It decides which of the tabs' windows is open. Nothing changes tabs
/// while a battle is asked for or runs, nor while the squad travels on the world map.
class WQ_GameMainLogic : public LogicOf<WQ_GameMainLogic, WQ_GameMainUI> {
public:
    enum class EShowType {
        eType_Home,
        eType_Fight,
        eType_Profile,
        eType_Task,
        eType_Team,
        eType_Pack,
        eType_Max
    };

    /// Task while the quest log lies over another tab.
    EShowType CurShowType() const;
    bool CanClickMainMenuItem() const;
    /// From city to city over the world map: see WQ_GameMain_FightData.cpp.
    static bool IsSquadMoving();
    /// Goes to a tab as if the player had pressed it; false when that is not possible now.
    bool ClickTab(EShowType eType);
    /// Shows the bar with a tab, whatever runs.
    void ShowGameMain(EShowType eType);
    /// The minimap that belongs to the tab and to the map the player is on.
    void SetMiniMapVisible(EShowType eType);

    // The alternate presentation hears of both, for it hides some of the main screen. Another one may take
    // its place.

    /// Shows or hides what the server opens and closes.
    static void VersionByServerControlCallback(SceneObject& go, bool bVisable);
    static void SetCallbackVersionByServerControl(Delegate<void(SceneObject& go, bool bVisable)> callback);
    /// A window of the main screen opens.
    static void UIVisibleCallback();
    static void SetCallbackCallbackUIVisible(Delegate<void()> callback);

    void SetVisible(bool bShow) override;
    void Refresh() override;
    void CheckAlert() override;
    void UpdateUI(const FrameTime& time) override;
    void OnCharacterChanged() override { m_curShowType = EShowType::eType_Fight; }

protected:
    void InitData() override;

private:
    void OnTab(SceneObject* button);
    void ChangeShowType(EShowType eType);
    void RefreshShowType();
    /// Its button grows, the others don't.
    void Light(EShowType eType) const;

    EShowType m_curShowType = EShowType::eType_Fight;
};
