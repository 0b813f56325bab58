/*
 * Turns the text of a settings file into callbacks, one for each element below the root, and
 * carries the attribute reads that those callbacks make. Faults travel as SettingsError up to the
 * nearest Try, which hands their text to the one report of the file. How much a fault costs thus
 * depends on where Try stands: around a callback, a row or a single attribute.
 */
#include "PellorEngine/Settings.h"

#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

namespace {
// Goes depth first, an element before its children. Only the callback stands inside Try, so the
// children are still visited when their parent's callback fails.
void ReadChildren(XmlElement parent, const std::string& path, SettingsReport& report,
                  const std::function<void(std::string_view, const SettingsElement&)>& read) {
    for (XmlElement child : parent) {
        const std::string childPath = path + std::string(child.Name());
        const SettingsElement element(child, report);
        element.Try([&] { read(childPath, element); });
        ReadChildren(child, childPath + '/', report, read);
    }
}
}  // namespace

void SettingsReport::Add(const std::string& text) {
    if (m_said.insert(text).second) DebugCustom::LogError(text);
}

void ReadSettings(std::string_view text, std::string_view file,
                  const std::function<void(std::string_view path, const SettingsElement& element)>& read) {
    XmlDocument document;
    // A text that doesn't parse ends here without a callback, so Settings::LoadXML, which has
    // reset the object before, leaves it at its defaults.
    if (!document.Parse(text)) return DebugCustom::LogError(std::string(file) + ": " + document.Error());
    // Elements point to this report, so none may be kept after the call.
    SettingsReport report(file);
    if (document.Root().begin() == document.Root().end()) report.Add(std::string(file) + " is empty");
    ReadChildren(document.Root(), "", report, read);
}

bool MatchesPath(std::string_view pattern, std::string_view path) {
    while (!pattern.empty() && !path.empty()) {
        const std::string_view name = pattern.substr(0, pattern.find('/'));
        const std::string_view step = path.substr(0, path.find('/'));
        if (name != "*" && name != step) return false;
        // The last name has no '/' after it, so the cut is limited to what is left.
        pattern.remove_prefix(std::min(name.size() + 1, pattern.size()));
        path.remove_prefix(std::min(step.size() + 1, path.size()));
    }
    return pattern.empty() && path.empty();
}

std::string SettingsElement::Text(std::string_view attribute) const {
    return std::string(m_element.Attribute(attribute).value_or(std::string_view()));
}

void SettingsElement::EachRow(std::string_view name,
                              const std::function<void(const SettingsElement& row)>& take) const {
    for (XmlElement child : m_element) {
        const SettingsElement row(child, *m_report);
        if (name.empty() || row.Name() == name) row.Try([&] { take(row); });
    }
}

void SettingsElement::Try(const std::function<void()>& read) const {
    try {
        read();
    } catch (const SettingsError& error) {
        m_report->Add(error.what());
    }
}

// Climbs to the root, whose name is left out because it has no parent: boss/buy gives "boss->buy".
std::string SettingsElement::Place() const {
    std::string path(Name());
    for (XmlElement above = m_element.Parent(); above && above.Parent(); above = above.Parent())
        path = std::string(above.Name()) + "->" + path;
    return "readin " + m_report->File() + " error! " + path;
}

void SettingsElement::Fail(std::string_view message) const {
    throw SettingsError(Place() + ' ' + std::string(message));
}
void SettingsElement::FailAt(std::string_view attribute) const {
    const std::string place = Place() + "->" + std::string(attribute);
    const std::optional<std::string_view> text = m_element.Attribute(attribute);
    throw SettingsError(text ? place + "=\"" + std::string(*text) + '"' : place + " is missing");
}

void SettingsElement::Read(std::string_view attribute, TextMember member, void* record) const {
    const std::optional<std::string_view> text = m_element.Attribute(attribute);
    // Text takes whatever is there, so it can't fail.
    if (member.Type() == TextMember::Kind::Text) {
        member.In<std::string>(record) = text.value_or(std::string_view());
        return;
    }
    if (!text) FailAt(attribute);
    // Numbers are tried first, so "2" is true; other texts go on to the member's own Read.
    if (member.Type() == TextMember::Kind::Bool) {
        if (const std::optional<std::int32_t> number = ParseNumber<std::int32_t>(*text)) {
            member.In<bool>(record) = *number != 0;
            return;
        }
    }
    // A failed Read may have changed the member, so its old value is kept as text and put back
    // before FailAt throws.
    const std::string before = member.Write(record);
    if (member.Read(record, *text)) return;
    member.Read(record, before);
    FailAt(attribute);
}
