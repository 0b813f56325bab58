#pragma once
#include <vector>

#include "Brisol/items/GeneralGetItemTipsBoxUI.h"
#include "Brisol/ui/Logic.h"

/// What the player has just received. The box opens in its turn (WindowTurns); what comes until it is closed
/// joins what is in it.
class GeneralGetItemTipsBoxLogic : public LogicOf<GeneralGetItemTipsBoxLogic, GeneralGetItemTipsBoxUI> {
public:
    /// An item that the game doesn't know opens nothing.
    void AddGetItem(std::uint16_t ustItemID, std::uint32_t ustItemCount);
    /// Another window shows it: a box that still waits for its turn needn't, nor one that would open next.
    void LeaveOut(std::uint16_t itemId, std::uint32_t count);
    void LeaveNothingOut() { m_shownElsewhere.clear(); }
    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    struct Gain {
        std::uint16_t itemId;
        std::uint32_t count;
    };
    void OnClose(SceneObject* button);
    void OnItem(SceneObject* cell);

    static std::vector<Gain>::iterator Find(std::vector<Gain>& gains, std::uint16_t itemId,
                                            std::uint32_t count);

    std::vector<Gain> m_gains, m_shownElsewhere;
};
