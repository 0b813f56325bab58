#pragma once
#include "platform/Reader.h"

class CharInfo;

/// Keeps the local character file, "save/charinfo.bytes" in the persistent folder.
class RWCharData {
public:
    static RWCharData* Instance();

    /// Replaces the file as a whole; when it fails, the old one stays.
    bool WriteCharData(const CharInfo& info);
    /// True also when there is no file. A damaged file is set aside, and one of an unknown version stays
    /// until the next is written; nothing is read then.
    bool ReadCharData(CharInfo& info);
    void DeleteCharDataEx();

private:
    enum class Content { Good, Damaged, Unknown };
    static Content Read(ByteView file, CharInfo& info);
    /// Renames the file to "charinfo_error.bytes" or the next name that is free.
    static void DeleteCharData();

    bool m_isUnknown = false;  // the file is none that this client can read
};
