#pragma once
#include <functional>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "PellorEngine/TextMember.h"
#include "platform/Xml.h"

// How to write the settings of an XML file
//
// A class names its members once, with their defaults, and lists for each element of the file which attribute
// fills which of them:
//
//     class CSmeltCfg : public Settings<CSmeltCfg> {
//     public:
//         static constexpr std::string_view kFile = "Smelt.xml";
//
//         std::int32_t m_nSmelt_OpenLev = 0;
//         std::map<std::int16_t, S_SmeltPoint> m_mapSmelpPoint;
//
//         void AddPoint(const SettingsElement& equip);
//         static inline const Section<CSmeltCfg> kSections[] = {
//             {"smelt/alert", {{"openlev", &CSmeltCfg::m_nSmelt_OpenLev}}},
//             {"smelt/equip", {}, &CSmeltCfg::AddPoint},  // what no attribute fills by itself has a reader
//         };
//     };
//
// A file that is too large for one class is a class of parts, plain structs with members and kSections of
// their own:
//     class Cfg_Data : public Settings<Cfg_Data, Cfg_Practice, Cfg_Lottery> { ... };
//
// Elements are read in file order, each list from left to right. The first attribute that is missing or no
// value of its member's type ends the reading with an error line; what was read before stays.

/// Ends the reading of a file; its text goes to the log as it is.
struct SettingsError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// An attribute and the member of a record that it fills. An absent text reads as empty.
template <typename Record>
struct Attribute {
    /// Optional: one that is absent or empty leaves the member as it is.
    enum Need { Required, Optional };

    template <typename T>
    Attribute(std::string_view attribute, T Record::*field, Need need = Required)
        : name(attribute), member(field), optional(need == Optional) {}

    std::string_view name;
    TextMember member;
    bool optional;
};

/// An element of a settings file while it is read. What fails ends the reading (SettingsError).
class SettingsElement {
public:
    SettingsElement(XmlElement element, std::string_view file) : m_element(element), m_file(file) {}

    std::string_view Name() const { return m_element.Name(); }
    /// The attribute's text, empty when it is absent.
    std::string Text(std::string_view attribute) const;
    /// The attribute as a number or switch; for a switch, "true", "false" and numbers other than 0 will do.
    template <typename T>
    T Get(std::string_view attribute) const {
        struct Value {
            T value{};
        } read;
        Read(attribute, TextMember(&Value::value), &read);
        return read.value;
    }
    /// Fills a record by its own list, `static inline const Attribute<Record> kAttributes[]`.
    template <typename Record>
    void Fill(Record& record) const {
        Fill(record, Record::kAttributes);
    }
    template <typename Record, typename Attributes>
    void Fill(Record& record, const Attributes& attributes) const {
        for (const Attribute<Record>& attribute : attributes)
            if (!attribute.optional || !Text(attribute.name).empty())
                Read(attribute.name, attribute.member, &record);
    }
    /// The child elements of that name, or all. An element without any child ends the reading.
    std::vector<SettingsElement> Rows(std::string_view name = {}) const;
    /// Ends the reading with a line that names file and element.
    [[noreturn]] void Fail(std::string_view message) const;

private:
    void Read(std::string_view attribute, TextMember member, void* record) const;

    XmlElement m_element;
    std::string_view m_file;
};

/// What fills the members of a settings class from one kind of element. The path leads there from the root's
/// children;
/// '*' stands for any name.
template <typename Part>
struct Section {
    std::string_view path;
    std::initializer_list<Attribute<Part>> attributes;
    void (Part::*reader)(const SettingsElement&) = nullptr;  // runs after the attributes
};

/// Calls back for every element below the root of an XML text, with the names that lead there
/// ("smelt/equip"). The first failure, in the text or thrown by the callback, ends it with an error line.
void ReadSettings(std::string_view text, std::string_view file,
                  const std::function<void(std::string_view path, const SettingsElement& element)>& read);

bool MatchesPath(std::string_view pattern, std::string_view path);

template <typename Class, typename... Parts>
class Settings : public Parts... {
public:
    /// The one object. Until its file is read it holds the defaults.
    static Class* Instance() {
        static auto* const s_instance = new Class;
        return s_instance;
    }

    void LoadXML(std::string_view strContent) {
        Class& settings = static_cast<Class&>(*this);
        settings.InitData();
        ReadSettings(strContent, Class::kFile, [&](std::string_view path, const SettingsElement& element) {
            if constexpr (sizeof...(Parts) == 0)
                ReadSections<Class>(settings, path, element);
            else
                (ReadSections<Parts>(settings, path, element), ...);
        });
    }
    /// A class that must forget something before it reads a file again replaces this.
    void InitData() {}

private:
    template <typename Part>
    static void ReadSections(Part& part, std::string_view path, const SettingsElement& element) {
        for (const Section<Part>& section : Part::kSections) {
            if (!MatchesPath(section.path, path)) continue;
            element.Fill(part, section.attributes);
            if (section.reader) (part.*section.reader)(element);
        }
    }
};
