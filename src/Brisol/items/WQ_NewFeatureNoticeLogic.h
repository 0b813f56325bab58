#pragma once
#include "Brisol/items/WQ_NewFeatureNoticeUI.h"
#include "Brisol/ui/Logic.h"

/// The features that are still to come, with the quests that unlock them.
class WQ_NewFeatureNoticeLogic : public LogicOf<WQ_NewFeatureNoticeLogic, WQ_NewFeatureNoticeUI> {
public:
    void SetVisible(bool bShow) override;
    void Refresh() override;
    /// Nothing is left to tell.
    static bool HasUnlockAll();

protected:
    void InitData() override;

private:
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
};
