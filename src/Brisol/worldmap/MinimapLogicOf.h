/*
 * Passes the calls that a window gets, and the clicks on it, to one MapView, so that both minimaps
 * behave alike. A derived window has to give m_view its parts and call BindClicks itself, as
 * MiniMapLogic does in InitData.
 */
#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/world/MapPicture.h"
#include "Brisol/worldmap/MapView.h"

/// The windows of both minimaps. WQ_GameMainLogic::SetMiniMapVisible decides which of them is there.
template <typename Self, typename UI>
class MinimapLogicOf : public LogicOf<Self, UI> {
public:
    /// It comes small, and stays as it is when it is there already.
    void SetVisible(bool bShow) override {
        // Has to be read before the base call, which may change the answer; read afterwards, a
        // change could no longer be seen.
        const bool changes = bShow != this->IsShow();
        Logic::SetVisible(bShow);
        if (changes) m_view.SetLarge(false);
    }
    void Refresh() override { m_view.Refresh(); }
    void RefreshTime() override { m_view.Refresh(); }
    void UpdateUI(const FrameTime&) override {
        // Runs even while the window is hidden; only the view's own step waits until it is shown.
        MapPicture::Present().Update();
        if (this->IsShow()) m_view.Update();
    }

    void ProcessMapPoint(std::int32_t nPoint) { m_view.ProcessMapPoint(nPoint); }
    void Button_MinimapOnButtonClick(SceneObject*) { m_view.SetLarge(true); }
    void Button_CloseOnButtonClick(SceneObject*) { m_view.SetLarge(false); }

protected:
    void BindClicks() {
        const UI& ui = *this->GetUI();
        this->BindClick(ui.GetButton_MinimapObject(), &MinimapLogicOf::Button_MinimapOnButtonClick,
                        &Logic::OnBtnOpenWindowPress);
        this->BindClick(ui.GetButton_CloseObject(), &MinimapLogicOf::Button_CloseOnButtonClick,
                        &Logic::OnBtnCloseWindowPress);
        // A click on the large map's background closes it just as the close button does.
        this->BindClick(ui.GetSprite_BgObject(), &MinimapLogicOf::Button_CloseOnButtonClick,
                        &Logic::OnBtnCloseWindowPress);
    }

    MapView m_view;
};
