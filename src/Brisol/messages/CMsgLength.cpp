/*
 * Keeps a table of body lengths by message type, filled from XML by Load and asked through one
 * shared instance.
 */
#include "Brisol/messages/CMsgLength.h"

#include "Brisol/messages/MessageNumbers.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/Xml.h"
#include "platform/io/Files.h"

CMsgLength* CMsgLength::Instance() {
    // Not deleted anywhere here, so it stays usable while other statics are destroyed at exit.
    static CMsgLength* s_instance = new CMsgLength;
    return s_instance;
}

bool CMsgLength::Load(const std::string& filePath) {
    const auto bytes = ReadFile(filePath);
    XmlDocument document;
    if (!bytes || !document.Parse(AsText(*bytes))) return false;
    for (const XmlElement entry : document.Root()) {
        const auto type = ParseNumber<int>(entry.Attribute("type").value_or(""));
        const auto length = ParseNumber<int>(entry.Attribute("length").value_or(""));
        // Other or incomplete entries are skipped without failing the load; a type given twice
        // keeps its last length.
        if (entry.Name() == "msg" && type && length) m_mapMsgLength[*type] = *length;
    }
    return true;
}

int CMsgLength::GetMsgLength(int nMsgType) const {
    if (m_mapMsgLength.empty() || nMsgType == MSG_CHAT) return -1;
    const auto found = m_mapMsgLength.find(nMsgType);
    return found == m_mapMsgLength.end() ? 0 : found->second;
}
