/*
 * Merges two files of login settings into one ordered list of lines and writes that list back.
 * ParseIni takes the shipped text first, then LoadLoginConfig lays the kept file over it, and
 * loaded is raised last, when listeners can see the merged values. The password is plain in the
 * list and protected on disk, with both forms remembered between reading and saving.
 */
#include "Brisol/config/Config.h"

#include "platform/Numbers.h"
#include "platform/io/KeptFiles.h"
#include "platform/io/KeyStore.h"

namespace {

constexpr std::string_view kPassword = "AccountPassWord";
constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
constexpr std::size_t kMaxBytes = 1 << 20, kLongestPassword = 20;

std::string Path() {
    return PersistentFolder() + "/LoginConfig.ini";
}

/// Reads "key = value"; the value may have more '='.
bool ReadSetting(std::string_view line, std::string_view& key, std::string_view& value) {
    if (line.starts_with("//")) return false;
    const std::size_t end = line.find('=');
    // Only the first '=' separates: "a = b=c" gives the key "a" and the value "b=c".
    if (end == std::string_view::npos) return false;
    key = Trim(line.substr(0, end));
    value = Trim(line.substr(end + 1));
    return !key.empty();
}

/// None for the protected form of a password whose key is lost, or for a part of one. Files of older clients
/// hold the password itself, or a protected text without the '=' at its end.
std::optional<std::string> ReadPassword(std::string_view value) {
    std::string text(value);
    // Brings back missing '=' by rounding the length up to a multiple of four: 22 characters
    // become 24, and 24 stay 24.
    text.resize((text.size() + 3) / 4 * 4, '=');
    if (auto password = RevealSecret(text)) return password;
    const bool isPassword = value.size() <= kLongestPassword && !IsProtected(text);
    // Returns the value as it was read, because the padded text would add '=' to a plain password.
    return isPassword ? std::optional(std::string(value)) : std::nullopt;
}

}  // namespace

Config* Config::GetInstance() {
    static Config* m_Instance = new Config;
    return m_Instance;
}

std::optional<std::string> Config::GetValue(std::string_view key) const {
    for (const Line& line : m_configInfo)
        if (line.key == key && !key.empty()) return line.value;
    // An empty key finds nothing, although comment lines are stored under one.
    return std::nullopt;
}

// Replaces the value in its place or appends a new line. The key must not be empty, as that would
// match the first comment line.
void Config::SetValue(std::string_view key, std::string_view value) {
    std::string text(value);
    // A setting takes one line of the file, so a break inside a value would split it at the next
    // reading.
    std::erase_if(text, [](char c) { return c == '\r' || c == '\n'; });
    for (Line& line : m_configInfo) {
        if (line.key != key) continue;
        line.value = std::move(text);
        return;
    }
    m_configInfo.push_back({std::string(key), std::move(text)});
}

void Config::ParseIni(std::string_view text) {
    m_configInfo.clear();
    m_strPassword.clear();
    m_strProtected.clear();
    TextLines lines(text);
    for (std::string_view line, key, value; lines.Next(line);) {
        if (ReadSetting(line, key, value))
            SetValue(key, value);
        else
            m_configInfo.push_back({"", std::string(line)});
    }
    // With an empty shipped text the kept file is neither read nor replaced.
    if (!m_configInfo.empty()) LoadLoginConfig();
    loaded();
}

void Config::LoadLoginConfig() {
    const auto bytes = ReadKeptFile(Path(), kMaxBytes);
    const std::string text = bytes ? DecodeText(*bytes) : "";
    TextLines lines(text);
    bool isRead = false;
    for (std::string_view line, key, value; lines.Next(line);) {
        // Comments of the kept file are passed over, since the shipped ones are already in the
        // list.
        if (!ReadSetting(line, key, value)) continue;
        isRead = true;
        if (key == kPassword) {
            const auto password = ReadPassword(value);
            // An unreadable password shows as empty, but its protected text is remembered, so
            // saving can write it back.
            SetValue(key, password.value_or(""));
            m_strPassword = password.value_or("");
            m_strProtected = value;
        } else {
            SetValue(key, value);
        }
    }
    if (isRead) return;
    // A file without a single setting is moved away before the current list is saved in its place.
    if (FileExists(Path())) SetFileAside(Path());
    SaveConfig();
}

std::string Config::WritePassword(const std::string& password) const {
    // Protects anew only for a changed password, or when the remembered text is empty or was a
    // plain password from the file.
    if (m_strProtected.empty() || password != m_strPassword || !IsProtected(m_strProtected)) {
        m_strProtected = password.empty() ? "" : ProtectSecret(password);
        m_strPassword = password;
    }
    return m_strProtected;
}

bool Config::SaveConfig() const {
    std::string text(kByteOrderMark);
    for (const Line& line : m_configInfo) {
        if (!line.key.empty()) text += line.key + '=';
        text += (line.key == kPassword ? WritePassword(line.value) : line.value) + '\n';
    }
    return KeepFile(Path(), AsBytes(text)) && AreFilesKept();
}
