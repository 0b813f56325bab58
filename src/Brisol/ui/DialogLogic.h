#pragma once
#include "Brisol/ui/Logic.h"
#include "platform/ui/Controls.h"

/// The answers that a box offers.
enum class eShowYesOrNoType { eTypeConfirm, eTypeCancel, eTypeYesNo, eTypeAcceptReject };

/// What the boxes share that ask the player something: one of four sets of buttons.
template <typename Self, typename UI>
class DialogLogic : public LogicOf<Self, UI> {
public:
    /// True for Confirm, Yes and Accept.
    virtual void OnBtnClick(bool bPress) = 0;
    /// Of an unknown set, Self::kKeepsButtons tells whether the last buttons stay or none is shown.
    void SetBtnShowType(eShowYesOrNoType eType) {
        using enum eShowYesOrNoType;
        if (Self::kKeepsButtons && (eType < eTypeConfirm || eType > eTypeAcceptReject)) return;
        const UI& ui = *this->GetUI();
        const std::pair<Button*, eShowYesOrNoType> buttons[] = {
            {ui.GetButton_ConfirmObject(), eTypeConfirm},
            {ui.GetButton_CancleObject(), eTypeCancel},
            {ui.GetButton_YesObject(), eTypeYesNo},
            {ui.GetButton_NoObject(), eTypeYesNo},
            {ui.GetButton_AcceptObject(), eTypeAcceptReject},
            {ui.GetButton_RejectObject(), eTypeAcceptReject}};
        for (const auto& [button, type] : buttons)
            if (button) button->Owner()->SetActive(eType == type);
    }

protected:
    void InitData() override {
        const UI& ui = *this->GetUI();
        for (Button* button :
             {ui.GetButton_ConfirmObject(), ui.GetButton_YesObject(), ui.GetButton_AcceptObject()})
            this->BindClick(button, &DialogLogic::OnPositive);
        for (Button* button :
             {ui.GetButton_CancleObject(), ui.GetButton_NoObject(), ui.GetButton_RejectObject()})
            this->BindClick(button, &DialogLogic::OnNegative);
        SetBtnShowType(eShowYesOrNoType::eTypeConfirm);
    }

private:
    void OnPositive(SceneObject*) { OnBtnClick(true); }
    void OnNegative(SceneObject*) { OnBtnClick(false); }
};
