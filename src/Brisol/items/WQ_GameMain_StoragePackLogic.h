#pragma once
#include "Brisol/items/WQ_GameMain_StoragePackUI.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/Logic.h"

/// The warehouse beside the bag: things go from one to the other, and more grids can be bought.
class WQ_GameMain_StoragePackLogic : public LogicOf<WQ_GameMain_StoragePackLogic, WQ_GameMain_StoragePackUI> {
public:
    void SetVisible(bool bShow) override;
    void Refresh() override;
    void RefreshTime() override;
    void OnCharacterChanged() override { LastRefreshStorageTime = 0; }

    /// The server has told what lies in the warehouse.
    void PageArrived();
    /// The warehouse may have changed since: asks for it at once, or when the window opens.
    void PageIsOld();

protected:
    void InitData() override;

private:
    void OnItem(SceneObject* cell);
    void ServeTipsWindows();
    /// Moves a piece; quest items stay where they are.
    void CallBack_By_GeneralItemTipsBox_ChangeStorePack(std::int64_t n64ItemOnlyID,
                                                        emStoreTakeType emTakeType);
    void Button_AddStoreGridOnButtonClick(SceneObject*);
    void Button_AddPackGridOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void BuyGrid(bool yes);

    /// The server's time at which the page was asked for or arrived.
    std::int64_t LastRefreshStorageTime = 0;
};
