#pragma once
#include <string>

struct MsgChat;
struct MsgHeader;
struct MsgOpenUI;
struct MsgShowText;
struct MsgClientShowMsg;

/// Puts what the server wants to be seen in front of the player: texts and windows.
class ComProcessNet {
public:
    static void RegisterMessages();
    /// The server marks colours as {#FFrrggbb=text#}; this gives the markup of labels, in which every other
    /// "=" is a "]", too.
    static std::string CheckString(std::string strText);
    /// An opaque colour (alpha, red, green, blue) as the markup of labels.
    static std::string HexToStr(std::uint32_t nColor);

private:
    /// Nobody reads it here, but a command that was sent as chat is answered with it.
    static void OnChat(const MsgHeader&, const MsgChat&) {}
    static void OnOpenUI(const MsgHeader& header, const MsgOpenUI& message);
    static void OnShowText(const MsgHeader& header, const MsgShowText& message);
    static void OnClientShowMsg(const MsgHeader& header, const MsgClientShowMsg& message);
};
