#pragma once
#include "Brisol/quests/WQ_NpcChatDialogUI.h"
#include "Brisol/ui/Logic.h"

class CNpc;

/// Shows what WQ_NpcChatDialogData holds of a talk: what is said, and the answers.
class WQ_NpcChatDialogLogic : public LogicOf<WQ_NpcChatDialogLogic, WQ_NpcChatDialogUI> {
public:
    /// Opens, or shows the next words, with the answers from their start.
    void ShowDialog();
    void Refresh() override;
    void RefreshTime() override;
    void UpdateUI(const FrameTime& time) override;
    void OnCharacterChanged() override { SetVisible(false); }

protected:
    void InitData() override;

private:
    void ShowPerson();
    void ShowText();
    /// However few there are, the last one lies at the window's lower edge, under the thumb, or over the
    /// button there.
    void KeepAnswersBelow(std::size_t count, bool bOverNext);
    void SelectItemOnButtonClick(SceneObject* row);
    void Button_NextOnButtonClick(SceneObject* button);
    void Button_CloseOnButtonClick(SceneObject* button);

    Ref<CNpc> m_faces;  // whom the player has turned to
};
