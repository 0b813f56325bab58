#pragma once
#include <string>

#include "Brisol/player/CClientData.h"

class CharInfo;

/// Keeps the local character files, "save/charinfo_<player>.bytes" in the persistent folder. A player is an
/// account with one of its characters. "save/charinfo.bytes" is that of nobody in particular, and the one
/// file that older clients kept.
class RWCharData {
public:
    static RWCharData* Instance();

    static bool HasFile(std::string_view player);
    static void DeleteFileOf(std::string_view player);
    /// Replaces the file of the player whose data these are, as a whole; when it fails, the old one stays.
    bool WriteCharData(const CharInfo& info);
    /// True also when there is no file. A damaged file is set aside, and one of an unknown version stays
    /// until the next is written; nothing is read then.
    bool ReadCharData(CharInfo& info, std::string_view player);
    /// What the server has sent of a character, in place of the file; false while it isn't whole.
    bool ReadClientData(CharInfo& info);
    CClientData m_pServerCharData;
    /// Removes the file of nobody in particular.
    void DeleteCharDataEx();

private:
    enum class Content { Good, Damaged, Unknown };
    static Content Read(ByteView file, CharInfo& info);
    /// Renames a file to "charinfo_error.bytes" or the next name that is free.
    static void DeleteCharData(const std::string& path);

    std::string m_unknown;  // a file that this client can't read
};
