#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_NpcDetailUI.h"

/// Who somebody is.
class WQ_NpcDetailLogic : public LogicOf<WQ_NpcDetailLogic, WQ_NpcDetailUI> {
public:
    /// By the number in the content table; the card closes for nobody. An open one stays as it is.
    void ShowNpcDetail(std::int32_t nNpcID);
    void Refresh() override;
    void OnCharacterChanged() override { SetVisible(false); }

protected:
    void InitData() override;

private:
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }

    std::int32_t m_nNpcID = 0;
};
