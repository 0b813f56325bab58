/*
 * Brings texts and windows from the server before the player. RegisterMessages ties one handler to
 * each message type, and the handlers pass the content on to tips, an alarm box or GameUIManager.
 * CheckString and HexToStr turn the server's colours into the markup of labels.
 */
#include "Brisol/login/ComProcessNet.h"

#include <charconv>

#include "Brisol/login/LoginSession.h"
#include "Brisol/messages/ChatMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/ui/GameUIManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Text.h"

void ComProcessNet::RegisterMessages() {
    OnAnswer<&ComProcessNet::OnShowText>();
    OnAnswer<&ComProcessNet::OnClientShowMsg>();
    OnAnswer<&ComProcessNet::OnOpenUI>();
    OnAnswer<&ComProcessNet::OnChat>();
}

std::string ComProcessNet::CheckString(std::string strText) {
    // The pairs are applied in turn to the whole text: "{#FFff0000=Hi#}" becomes "[ff0000]Hi[-]".
    // The last pair turns a written backslash and n into a real line break.
    for (const auto& [what, by] :
         {std::pair{"{#FF", "["}, {"{#ff", "["}, {"=", "]"}, {"#}", "[-]"}, {"\\n", "\n"}})
        ReplaceAll(strText, what, by);
    return strText;
}

std::string ComProcessNet::HexToStr(std::uint32_t nColor) {
    char buffer[8];
    // Eight digits fill the buffer exactly, which is enough because to_chars writes no terminating
    // zero.
    const std::string digits(buffer, std::to_chars(buffer, std::end(buffer), nColor, 16).ptr);
    // Cuts off the two digits of alpha: 0xFF00FF80 gives "[00ff80]". As leading zeros are not
    // written, alpha must be at least 0x10 for the cut to fall in the right place. A single digit
    // is refused, since substr(2) would throw.
    if (digits.size() > 1) return "[" + digits.substr(2) + "]";
    DebugCustom::LogError("HexToStr error");
    return "[]";
}

void ComProcessNet::OnShowText(const MsgHeader&, const MsgShowText& message) {
    if (message.szText.empty()) return;
    // Without bTile the text is a passing tip with its colours converted. With it, the text is
    // also kept in the session and shown in an alarm box as it came.
    if (!message.bTile) return MessageTipsLogic::Tip(CheckString(message.szText));
    LoginSession::GetInstance()->SetServerText(message.szText);
    MessageBoxLogic::ShowAlarm(message.szText);
}

void ComProcessNet::OnOpenUI(const MsgHeader&, const MsgOpenUI& message) {
    GameUIManager::GetInstance()->OpenSpecifiedUI(message.uiFlag, message.uiEx);
}

void ComProcessNet::OnClientShowMsg(const MsgHeader&, const MsgClientShowMsg& message) {
    MessageTipsLogic::Tip(message.szMsg);
}
