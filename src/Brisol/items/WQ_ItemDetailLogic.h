#pragma once
#include "Brisol/items/WQ_ItemDetailUI.h"
#include "Brisol/ui/Logic.h"

/// One item and its number in a small window.
class WQ_ItemDetailLogic : public LogicOf<WQ_ItemDetailLogic, WQ_ItemDetailUI> {
public:
    /// An unknown item closes the window.
    void ShowItemDetail(std::int32_t nItemID, std::int32_t nItemCount);
    /// Forgets the item, and closes the window with `bHide`.
    void ClearItemDetail(bool bHide);
    void Refresh() override;

protected:
    void InitData() override;

private:
    void Button_CloseOnButtonClick(SceneObject*) { ClearItemDetail(true); }

    std::int32_t m_nItemID = 0, m_nItemCount = 0;
};
