#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_CityDetailUI.h"

/// What a city of the world map is, who lives there, and the way to it or into it.
class WQ_CityDetailLogic : public LogicOf<WQ_CityDetailLogic, WQ_CityDetailUI> {
public:
    /// Closes the window for what is no city.
    void ShowCityDetail(std::int32_t nCityID);
    void OpenFor(std::int32_t nCityID) override { ShowCityDetail(nCityID); }
    void Refresh() override;
    void OnCharacterChanged() override { SetVisible(false); }
    /// What a city that gives so much brings the squad that stays there: "20/分".
    static std::string PerMinute(std::int32_t gain);

protected:
    void InitData() override;

private:
    void Button_GoOnButtonClick(SceneObject* button);
    void Button_EnterOnButtonClick(SceneObject* button);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void NpcHeadOnButtonClick(SceneObject* head);
    void RewardItemOnButtonClick(SceneObject* item);

    std::int32_t m_nCityID = 0;
};
