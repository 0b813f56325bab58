#pragma once
#include <string>

struct MsgHeader;
struct MsgShowText;
struct MsgClientShowMsg;

/// Puts texts of the server in front of the player.
class ComProcessNet {
public:
    static void RegisterMessages();
    /// The server marks colours as {#FFrrggbb=text#}; this gives the markup of labels. Every other "="
    /// becomes
    /// "]", too.
    static std::string CheckString(std::string strText);

private:
    static void OnShowText(const MsgHeader& header, const MsgShowText& message);
    static void OnClientShowMsg(const MsgHeader& header, const MsgClientShowMsg& message);
};
