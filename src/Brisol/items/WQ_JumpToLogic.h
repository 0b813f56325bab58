#pragma once
#include <vector>

#include "Brisol/items/WQ_JumpToUI.h"
#include "Brisol/ui/Logic.h"

struct CJumpToUI_wqPair;

/// Tells where something can be had that the player lacks, and leads there.
class WQ_JumpToLogic : public LogicOf<WQ_JumpToLogic, WQ_JumpToUI> {
public:
    /// Where to get an item (its id), or money (1), silver (2) and the like. `lstOriginUI` are the windows
    /// that ask: they close once the player has gone elsewhere. When no way is known, a tip says what is
    /// missing.
    void ShowInfo(std::int32_t nJumpID, const std::string& strTitle, std::vector<eAllUIs> lstOriginUI,
                  std::int32_t nCount = 1);
    void ShowInfo(std::int32_t nJumpID, const std::string& strTitle = {}, eAllUIs origin = {}) {
        ShowInfo(nJumpID, strTitle, std::vector{origin});
    }

    /// Leads to somebody in a town, whom some ways name; QuestWay does.
    static inline Delegate<void(std::int32_t nNpcID)> visit;

protected:
    void InitData() override;

private:
    void Evt_JumpToClick(SceneObject* button);
    /// Goes there, see WQ_JumpToPlaces.cpp. The window that it has opened, or none.
    eAllUIs JumpTo(const CJumpToUI_wqPair& way);
    void JumpToGeneralBuyGoodsInfo() const;
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }

    std::vector<eAllUIs> m_lstOriginUI;
    std::int32_t m_nJumpID = 0, m_nCount = 1;  // what can be bought right here
};
