#pragma once
#include <string>

#include "Brisol/ui/DialogLogic.h"
#include "Brisol/ui/InputMessageBoxUI.h"

/// A question with a text field. A second Show replaces the first, whose callback is never called.
class InputMessageBoxLogic : public DialogLogic<InputMessageBoxLogic, InputMessageBoxUI> {
public:
    static constexpr bool kKeepsButtons = true;
    /// True for Confirm, Yes and Accept.
    using InputMessageBoxBtnClickCallBack = Delegate<void(bool bPress)>;

    void Show(const std::string& strTitle, const std::string& strMessage, eShowYesOrNoType eType,
              InputMessageBoxBtnClickCallBack callBack);
    /// What the player has typed, until the next Show.
    std::string InputValue() const;
    void OnBtnClick(bool bPress) override;

private:
    InputMessageBoxBtnClickCallBack m_MessageBoxOnClickCallBack;
    int m_shows = 0;  // tells whether a callback has opened the box again
};
