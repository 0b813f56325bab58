#pragma once
#include "Brisol/items/WQ_GameMain_StoragePackUI.h"
#include "Brisol/ui/Logic.h"

/// The warehouse beside the bag: things go from one to the other, and more grids can be bought.
class WQ_GameMain_StoragePackLogic
    : public LogicOf<WQ_GameMain_StoragePackLogic, WQ_GameMain_StoragePackUI, eUI_WQ_GameMain_StoragePack> {
public:
    void SetVisible(bool bShow) override;
    void Refresh() override;
    void OnCharacterChanged() override { m_lastAsked = 0; }

    /// Into the bag or out of it. Quest items stay where they are.
    void Move(std::int64_t onlyId, bool intoBag);

protected:
    void InitData() override;

private:
    void OnItem(SceneObject* cell);
    void Button_AddStoreGridOnButtonClick(SceneObject*);
    void Button_AddPackGridOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void BuyGrid(bool yes);

    std::int64_t m_lastAsked = 0;  // server time at which the warehouse was asked for
};
