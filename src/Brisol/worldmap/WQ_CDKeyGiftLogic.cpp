/*
 * Sends a typed gift code to the server and shows the answer as an alarm. A click on the exchange
 * button trims the text and turns away an empty one without asking the server. The answer arrives
 * at OnAnswer, which is static and so does its work whether or not the window exists.
 */
#include "Brisol/worldmap/WQ_CDKeyGiftLogic.h"

#include "Brisol/messages/PaymentMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Numbers.h"

using enum eString_client_EnumType;

// The leading colons pick the free template, since inside the class the bare name would find the
// member OnAnswer.
void WQ_CDKeyGiftLogic::RegisterMessages() {
    ::OnAnswer<&WQ_CDKeyGiftLogic::OnAnswer>();
}

void WQ_CDKeyGiftLogic::InitData() {
    BindClick(GetUI()->GetButton_ExchangeObject(), &WQ_CDKeyGiftLogic::Button_ExchangeOnButtonClick);
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_CDKeyGiftLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_CDKeyGiftLogic::Button_ExchangeOnButtonClick(SceneObject*) {
    const Input* code = GetUI()->Getinput_CDKeyObject();
    if (!code) return;
    const std::string typed(Trim(code->Value()));  // who copies a code often takes a space with it
    // A code of nothing but spaces is empty after trimming and ends here too.
    if (typed.empty()) return MessageBoxLogic::ShowAlarm(eEnumType_EPCARDTYPE_PCardError);
    AskServer(GetUI()->GetButton_ExchangeObject(), Msg_C_S_ReqUsePropsCard{typed});
}

void WQ_CDKeyGiftLogic::OnAnswer(const MsgHeader&, const Msg_S_C_AckUsePropsCard& message) {
    using enum Msg_S_C_AckUsePropsCard::EPCARD;
    // Built at the first answer and kept for later ones.
    static const std::map<Msg_S_C_AckUsePropsCard::EPCARD, eString_client_EnumType> kTexts = {
        {EPCARDTYPE_Success, eEnumType_EPCARDTYPE_Success},
        {EPCARDTYPE_AccoutError, eEnumType_EPCARDTYPE_AccoutError},
        {EPCARDTYPE_PCardError, eEnumType_EPCARDTYPE_PCardIDError},
        {EPCARDTYPE_PCardCanNotUse, eEnumType_EPCARDTYPE_PCardCanNotUse},
        {EPCARDTYPE_PCardHaveUsed, eEnumType_EPCARDTYPE_PCardHaveUsed},
        {EPCARDTYPE_PCardIDError, eEnumType_EPCARDTYPE_PCardIDError},
        {EPCARDTYPE_PCadiDoruIDError, eEnumType_EPCARDTYPE_PCadiDoruIDError},
        {EPCARDTYPE_PCardAccoutHaveUsedCardID, eEnumType_PCardAccoutHaveUsedCardID},
        {EPCARDTYPE_PCardSystemError, eEnumType_PCardSystemError},
    };
    // A result that is not in the table shows no alarm, but the input is emptied all the same.
    if (const auto text = kTexts.find(message.ePCardType); text != kTexts.end())
        MessageBoxLogic::ShowAlarm(text->second);
    const WQ_CDKeyGiftLogic* window = GetInstance();
    // The window, its widgets and the input are each tested, as an answer can come when there is
    // no window. Success and refusal both clear the code.
    if (Input* code = window && window->GetUI() ? window->GetUI()->Getinput_CDKeyObject() : nullptr)
        code->SetValue("");
}
