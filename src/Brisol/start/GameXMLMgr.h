#pragma once
#include <map>
#include <string>
#include <string_view>

#include "PellorEngine/XMLManager.h"

/// Keeps the settings files of the XML pack until the game reads them.
class GameXMLMgr : public XMLWrapper {
public:
    static GameXMLMgr* Instance();

    /// The first text of a name stays. Names are the same in any letter case and with either slash.
    void AddFile(std::string_view name, std::string text) override;
    /// Empty, and logged, when the pack had no such file. The text lives until InitAllXml.
    const std::string& GetFileEx(std::string_view name) const;
    /// Has every settings class read its file, and forgets the texts.
    void InitAllXml();
    void Clear() { m_files.clear(); }

private:
    std::map<std::string, std::string> m_files;
};
