/*
 * Declares the gift code window, whose message handling is static and whose clicks belong to the
 * instance.
 */
#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_CDKeyGiftUI.h"

// Declaring the messages is enough here, because they are only taken by reference.
struct MsgHeader;
struct Msg_S_C_AckUsePropsCard;

/// Takes a gift code, which the server turns into gifts.
class WQ_CDKeyGiftLogic : public LogicOf<WQ_CDKeyGiftLogic, WQ_CDKeyGiftUI> {
public:
    static void RegisterMessages();

protected:
    void InitData() override;

private:
    // Has no instance of its own and looks the window up when an answer comes.
    static void OnAnswer(const MsgHeader& header, const Msg_S_C_AckUsePropsCard& message);
    void Button_ExchangeOnButtonClick(SceneObject* button);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
};
