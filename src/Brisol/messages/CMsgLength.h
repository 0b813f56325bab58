#pragma once
#include <string>
#include <unordered_map>

/// How long the bodies of messages are, by type number.
class CMsgLength {
public:
    static CMsgLength* Instance();

    /// Adds the entries of an XML file: <msg type="2012" length="98"/>. False when it can't be read.
    bool Load(const std::string& filePath);
    /// -1 as long as nothing is loaded and for the chat, whose length varies; 0 for an unknown type.
    int GetMsgLength(int nMsgType) const;

private:
    std::unordered_map<int, int> m_mapMsgLength;
};
