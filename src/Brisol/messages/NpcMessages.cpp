/*
 * Puts a text into a script message, unless it is too long; then the old text stays.
 */
#include "Brisol/messages/NpcMessages.h"

#include "Utilites/DebugCustom.h"
#include "platform/Utf8.h"

bool MsgAckScript::SetString(std::string_view text) {
    constexpr std::size_t kMost = 1022;  // characters
    if (CharacterCount(text) > kMost) {
        DebugCustom::LogError("字符串过长");
        return false;
    }
    szString = std::string(text);
    return true;
}
