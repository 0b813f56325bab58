#pragma once
#include "Brisol/items/WQ_Common_EquipInfoUI.h"
#include "Brisol/ui/Logic.h"

class CItemEquip;
struct SCharItem;

/// One piece of equipment, in the bag or worn by a hero, on a sheet that follows its changes.
class WQ_Common_EquipInfoLogic : public LogicOf<WQ_Common_EquipInfoLogic, WQ_Common_EquipInfoUI> {
public:
    /// `heroOnlyId`: who wears it; 0 for the bag.
    void ShowEquipInfo(std::int64_t itemOnlyId, std::int64_t heroOnlyId);
    void Refresh() override;

    /// Asks for the hero's equipment without that piece. False, with a tip, when the bag is full.
    static bool TakeOff(std::int64_t itemOnlyId, std::int64_t heroOnlyId);

protected:
    void InitData() override;

private:
    void Button_ExchangeOnButtonClick(SceneObject*);
    void Button_TakeOffOnButtonClick(SceneObject*);
    void Button_UpgradeOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }

    std::int64_t m_itemOnlyId = 0, m_heroOnlyId = 0;
};
