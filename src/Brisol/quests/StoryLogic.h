#pragma once
#include <string>
#include <vector>

#include "Brisol/quests/StoryUI.h"
#include "Brisol/ui/Logic.h"

/// The prologue that a new player reads before making a character: its lines slide in and write themselves
/// one after the other, then the button leads on.
class StoryLogic : public LogicOf<StoryLogic, StoryUI> {
public:
    void SetVisible(bool bShow) override;

protected:
    void InitData() override;

private:
    void Button_NextOnButtonClick(SceneObject* = nullptr);
    void PrintContext();
    void ShowPlot(const std::string& strText, const std::string& strPicture);
    /// Brings the next line; after the last one the button appears.
    void StartShow();
    void ClearText();
    void ShowButton(bool bShow);

    static constexpr int m_nCurShowStoryID = 301001;
    std::vector<Ref<SceneObject>> m_lstTextObj;
    std::vector<std::string> m_lstShowPlot;
};
