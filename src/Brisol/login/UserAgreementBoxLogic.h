#pragma once
#include "Brisol/login/UserAgreementBoxUI.h"
#include "Brisol/ui/Logic.h"

/// Asks a player at the first start to accept the agreement and the privacy terms. Who rejects them leaves.
class UserAgreementBoxLogic : public LogicOf<UserAgreementBoxLogic, UserAgreementBoxUI> {
public:
    using AgreeCallBack = Delegate<void()>;

    void Show(AgreeCallBack callback);
    /// Once he has accepted them, for whoever waited for that.
    static inline Delegate<void()> OnAccepted;

protected:
    void InitData() override;

private:
    void Button_AcceptOnButtonClick(SceneObject*);
    void Button_RejectOnButtonClick(SceneObject*);
    void Button_Label_Agr1OnButtonClick(SceneObject* link);
    void Button_Label_Agr2OnButtonClick(SceneObject* link);

    AgreeCallBack m_pAgreeCallBack;
};
