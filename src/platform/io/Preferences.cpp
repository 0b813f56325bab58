/*
 * Keeps named values as text in memory and saves them together as one XML file. The setters only
 * mark a change; Update then writes at most once a second, so many changes in a row cost one
 * write. Save can be called directly to skip that wait. Load has to come before values are set,
 * since it drops what is in memory, unsaved changes included.
 */
#include "platform/io/Preferences.h"

#include "platform/FrameTime.h"
#include "platform/Log.h"
#include "platform/Numbers.h"
#include "platform/Xml.h"
#include "platform/io/KeptFiles.h"

namespace {
constexpr double kSecondsBetweenSaves = 1;

std::string FilePath() {
    return PersistentFolder() + "/preferences.xml";
}
}  // namespace

Preferences& Preferences::Get() {
    // Never deleted, so it can still be used while other statics are destroyed at the end.
    static auto* const s_instance = new Preferences;
    return *s_instance;
}

std::string Preferences::GetText(std::string_view name, std::string_view fallback) const {
    const auto found = m_values.find(name);
    return found == m_values.end() ? std::string(fallback) : found->second;
}
int Preferences::GetInt(std::string_view name, int fallback) const {
    // Text that isn't a number gives the fallback too.
    return ParseNumber<int>(GetText(name)).value_or(fallback);
}
float Preferences::GetFloat(std::string_view name, float fallback) const {
    return ParseNumber<float>(GetText(name)).value_or(fallback);
}

void Preferences::SetText(std::string_view name, std::string_view value) {
    const auto [place, added] = m_values.try_emplace(std::string(name));
    // A new name counts as a change even with an empty value, which the fresh entry already
    // equals.
    if (!added && place->second == value) return;
    place->second = value;
    m_changed = true;
}
void Preferences::SetInt(std::string_view name, int value) {
    SetText(name, NumberText(value));
}
void Preferences::SetFloat(std::string_view name, float value) {
    SetText(name, NumberText(value));
}
void Preferences::Remove(std::string_view name) {
    const auto found = m_values.find(name);
    if (found == m_values.end()) return;
    m_values.erase(found);
    m_changed = true;
}

void Preferences::Update(const FrameTime& time) {
    if (!m_changed || time.realNow < m_nextSave) return;
    // After a save at 10.0 seconds, a change at 10.2 waits until 11.0.
    m_nextSave = time.realNow + kSecondsBetweenSaves;
    Save();
}

void Preferences::Save() {
    if (!m_changed) return;
    // Cleared even if the disk refuses the file: KeepFile then holds the bytes and tries again by
    // itself.
    m_changed = false;
    XmlDocument document;
    XmlElement root = document.MakeRoot("preferences");
    for (const auto& [name, value] : m_values) {
        XmlElement element = root.AddChild("value");
        element.SetAttribute("name", name);
        element.SetAttribute("text", value);
    }
    KeepFile(FilePath(), AsBytes(document.Save()), FileAccess::OwnerOnly);
}

void Preferences::Load() {
    m_values.clear();
    m_changed = false;
    m_nextSave = 0;
    const auto bytes = ReadKeptFile(FilePath());
    if (!bytes) return;
    XmlDocument document;
    if (!document.Parse(AsText(*bytes))) {
        LogError(FilePath() + ": " + document.Error());
        SetFileAside(FilePath());
    }
    // Elements without a name are passed over, a missing text counts as empty, and of two with the
    // same name the first stays.
    for (XmlElement element : document.Root())
        if (const auto name = element.Attribute("name"))
            m_values.emplace(*name, element.Attribute("text").value_or(""));
}
