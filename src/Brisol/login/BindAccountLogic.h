#pragma once
#include "Brisol/login/BindAccountUI.h"
#include "Brisol/login/LoginLogic.h"
#include "Brisol/ui/Logic.h"

struct MsgHeader;
struct MsgAckBindAccountID;
struct MsgBindAccountID;

/// Gives the account that is logged in a name and a password of the player's own, before the entry into the
/// world or in it.
class BindAccountLogic : public LogicOf<BindAccountLogic, BindAccountUI> {
public:
    static void OnAnswer(const MsgHeader& header, const MsgAckBindAccountID& message);
    /// After a lost connection: the account may have its new name, and the answer is lost.
    void AskAgain();
    void OnCharacterChanged() override { m_isAsked = false; }

protected:
    void InitData() override;

private:
    void btn_BindAccountOnButtonClick(SceneObject*);
    void btn_ReturnOnButtonClick(SceneObject*) { SetVisible(false); }
    void Finish(std::int32_t nRes);
    MsgBindAccountID Request() const;

    SAccountInfo m_bound;    // of the last request
    bool m_isAsked = false;  // and not answered
};
