#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "PellorEngine/IniManager.h"
#include "platform/Delegate.h"

/// The login settings, which the player's device keeps from start to start: the last server and character,
/// the account with its remembered password, sound and chat switches. "LoginConfig.ini" in the persistent
/// folder goes before the file that comes with the client.
class Config : public IniWrapper {
public:
    static Config* GetInstance();
    static IniWrapper* CreateIni() { return GetInstance(); }

    /// None for a key that neither file has. "AccountPassWord" gives the password itself.
    std::optional<std::string> GetValue(std::string_view key) const;
    /// Kept in memory only, until the next SaveConfig. Line breaks are left out.
    void SetValue(std::string_view key, std::string_view value);
    /// The password is written in protected form. False, and logged, while the disk doesn't take the file or
    /// the key.
    bool SaveConfig() const;

    /// Raised each time the settings have been read.
    Delegate<void()> loaded;

protected:
    void ParseIni(std::string_view text) override;

private:
    struct Line {
        std::string key;  // empty for a comment, an empty line or one without '='
        std::string value;
    };
    void LoadLoginConfig();
    std::string WritePassword(const std::string& password) const;

    std::vector<Line> m_configInfo;  // in the order of the files
    // The protected form in the file and what it protects: nothing is written where nothing has changed, and
    // a password whose key is lost stays until there is another one.
    mutable std::string m_strPassword, m_strProtected;
};
