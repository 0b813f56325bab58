#pragma once
#include <optional>

#include "Brisol/roster/WQ_Profile_VeinUI.h"
#include "Brisol/ui/Logic.h"

class CHero;
struct CHeroJingMai_wqPair;

/// The meridians of a hero: what opens the chosen one, or what it gives by now.
class WQ_Profile_VeinLogic : public LogicOf<WQ_Profile_VeinLogic, WQ_Profile_VeinUI> {
public:
    /// Meridian 0 is the first one.
    void ShowHeroVein(std::int64_t heroOnlyId, std::int32_t nVeinID = 0);
    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    void RefreshVeinList(const CHero& hero);
    void RefreshVeinInfo(const CHero& hero);
    void RefreshLocked(const CHeroJingMai_wqPair& vein, const CHero& hero);
    void RefreshOpen(const CHeroJingMai_wqPair& vein, const CHero& hero);
    void Evt_SelectVeinClick(SceneObject* button);
    void Button_UnlockVeinOnButtonClick(SceneObject*);
    void Button_UpgradeVeinOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }

    std::int64_t m_nHeroOnlyId = 0;
    std::int32_t m_nVeinID = 0;
    std::optional<std::pair<std::int32_t, bool>> m_shown;  // the meridian, and whether it is open
};
