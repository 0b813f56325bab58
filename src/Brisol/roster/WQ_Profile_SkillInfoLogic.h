#pragma once
#include "Brisol/roster/WQ_Profile_SkillInfoUI.h"
#include "Brisol/ui/Logic.h"

class HeroSkill;

/// What a hero can do with a manual, and the ways to raise, refine, use and forget it.
class WQ_Profile_SkillInfoLogic : public LogicOf<WQ_Profile_SkillInfoLogic, WQ_Profile_SkillInfoUI> {
public:
    void ShowSkillInfo(std::int64_t nHeroOnlyID, std::uint16_t ustMijiID, bool bMinGe = false);
    void SetVisible(bool bShow) override;
    /// Closes the window when the hero doesn't have the manual any more.
    void Refresh() override;

    bool IsMingGe = false;  // what it shows lies in the place that the hero's fate stones open

protected:
    void InitData() override;

private:
    void ShowStages(const HeroSkill& skill) const;
    void Button_SkillUpgradeOnButtonClick(SceneObject*);
    void Button_MijiQiangHuaOnButtonClick(SceneObject*);
    void Button_DeleteOnButtonClick(SceneObject*);
    void Button_Delete_SingleVersionOnButtonClick(SceneObject* button);
    void Button_UseSkill_SingleVersionOnButtonClick(SceneObject*);
    void Button_CloseMakeOnButtonClick(SceneObject*) { SetVisible(false); }

    std::int64_t HeroOnlyID = 0;
    std::uint16_t MijiID = 0;
};
