/*
 * Keeps the ids of one hero and one of its meridians between the call that shows the window and
 * the later refreshes and clicks; closing goes through SetVisible(false).
 */
#pragma once
#include "Brisol/roster/WQ_Profile_VeinInfoUI.h"
#include "Brisol/ui/Logic.h"

/// One meridian of a hero in short.
class WQ_Profile_VeinInfoLogic : public LogicOf<WQ_Profile_VeinInfoLogic, WQ_Profile_VeinInfoUI> {
public:
    void ShowHeroVeinInfo(std::int64_t nHeroOnlyID, std::int32_t nVeinID);
    void Refresh() override;

protected:
    void InitData() override;

private:
    void Button_UnlockVeinOnButtonClick(SceneObject*);
    void Button_UpgradeVeinOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }

    std::int64_t m_nHeroOnlyID = 0;
    std::int32_t m_nVeinID = 0;
};
