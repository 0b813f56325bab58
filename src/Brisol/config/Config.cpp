#include "Brisol/config/Config.h"

#include "platform/Numbers.h"
#include "platform/io/Files.h"
#include "platform/io/KeyStore.h"

namespace {

constexpr std::string_view kPassword = "AccountPassWord";
constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
constexpr std::size_t kMaxBytes = 1 << 20;

std::string Path() {
    return PersistentFolder() + "/LoginConfig.ini";
}

/// Reads "key = value"; the value may have more '='.
bool ReadSetting(std::string_view line, std::string_view& key, std::string_view& value) {
    if (line.starts_with("//")) return false;
    const std::size_t end = line.find('=');
    if (end == std::string_view::npos) return false;
    key = Trim(line.substr(0, end));
    value = Trim(line.substr(end + 1));
    return !key.empty();
}

std::string WritePassword(std::string_view password) {
    return password.empty() ? std::string() : ProtectSecret(password);
}

/// Files of older clients hold the password itself, or a protected text without the '=' at its end.
std::string ReadPassword(std::string_view value) {
    std::string text(value);
    text.resize((text.size() + 3) / 4 * 4, '=');
    return RevealSecret(text).value_or(std::string(value));
}

}  // namespace

Config* Config::GetInstance() {
    static Config* m_Instance = new Config;
    return m_Instance;
}

std::optional<std::string> Config::GetValue(std::string_view key) const {
    for (const Line& line : m_configInfo)
        if (line.key == key && !key.empty()) return line.value;
    return std::nullopt;
}

void Config::SetValue(std::string_view key, std::string_view value) {
    std::string text(value);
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
    TextLines lines(text);
    for (std::string_view line, key, value; lines.Next(line);) {
        if (ReadSetting(line, key, value))
            SetValue(key, value);
        else
            m_configInfo.push_back({"", std::string(line)});
    }
    if (!m_configInfo.empty()) LoadLoginConfig();
    loaded();
}

void Config::LoadLoginConfig() {
    if (!FileExists(Path())) SaveConfig();
    const auto bytes = ReadFile(Path(), kMaxBytes);
    if (!bytes) return;
    const std::string text = DecodeText(*bytes);
    TextLines lines(text);
    for (std::string_view line, key, value; lines.Next(line);)
        if (ReadSetting(line, key, value)) SetValue(key, key == kPassword ? ReadPassword(value) : value);
}

bool Config::SaveConfig() const {
    std::string text(kByteOrderMark);
    for (const Line& line : m_configInfo) {
        if (!line.key.empty()) text += line.key + '=';
        text += (line.key == kPassword ? WritePassword(line.value) : line.value) + '\n';
    }
    return WriteFile(Path(), text);
}
