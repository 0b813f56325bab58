/*
 * Declares the window that lists items under a title; the list lives in its cells alone, and a
 * click on the mask around it hides the window again.
 */
#pragma once
#include <string>
#include <vector>

#include "Brisol/items/WQ_Common_ItemsShowUI.h"
#include "Brisol/ui/Logic.h"

/// Shows what a reward holds.
class WQ_Common_ItemsShowLogic : public LogicOf<WQ_Common_ItemsShowLogic, WQ_Common_ItemsShowUI> {
public:
    /// Without counts none are shown.
    void ShowItems(const std::string& strTitle, const std::vector<std::uint16_t>& items,
                   const std::vector<std::uint16_t>& counts = {});

protected:
    void InitData() override;

private:
    void OnItem(SceneObject* cell);
    void Button_MaskCloseOnButtonClick(SceneObject*) { SetVisible(false); }
};
