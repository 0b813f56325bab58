#pragma once
#include <functional>
#include <set>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "PellorEngine/ListCell.h"
#include "PellorEngine/TextMember.h"
#include "Utilites/DictionaryView.h"
#include "platform/Xml.h"

// How to write the settings of an XML file
//
// The header of the class has its members with their defaults:
//
//     class CFightCfg : public Settings<CFightCfg> {
//     public:
//         static constexpr std::string_view kFile = "FightCfg.xml";
//         static const Sections<CFightCfg> kSections;
//
//         float m_fFreeTime = 0.5f;
//         DictionaryView<std::int32_t, std::int32_t> m_mapPrice;  // by level
//     };
//
// Its source lists for each element of the file which attribute fills which of them:
//
//     const Sections<CFightCfg> CFightCfg::kSections = {
//         {"skill/time", {{"free", &CFightCfg::m_fFreeTime}}},
//         {"prices", {}, AddRows("price", "level", &CFightCfg::m_mapPrice, "silver")},
//     };
//
// What no attribute fills by itself has a reader: one for rows (see below), or any function of the object and
// the element. Records in lists have an attribute list of their own, kAttributes.
//
// A file that is too large for one class is a class of parts, plain structs with members and kSections of
// their own:
//     class Cfg_Data : public Settings<Cfg_Data, Cfg_Growth, Cfg_World> { ... };
//
// Elements are read in file order, each list from left to right. An attribute that is missing or no value of
// its member's type is logged with the way there ("readin common.xml error! boss->buy is missing"). It leaves
// its member as it was, or costs the row of a list in which it stands; all the rest is read. An element that
// comes twice is read twice, so the later one counts.

/// What is wrong in a settings file. Each fault is logged once, however many lists meet it.
class SettingsReport {
public:
    explicit SettingsReport(std::string_view file) : m_file(file) {}
    const std::string& File() const { return m_file; }
    void Add(const std::string& text);

private:
    std::string m_file;
    std::set<std::string> m_said;
};

/// Ends the reading of a row or of a section's reader; its text goes to the log as it is.
struct SettingsError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// An attribute and the member of a record that it fills. An absent text reads as empty.
template <typename Record>
struct Attribute {
    /// Optional: one that is absent or empty leaves the member as it is.
    enum Need { Required, Optional };

    /// The member may belong to a base of the record.
    template <typename T, typename Class>
    Attribute(std::string_view attribute, T Class::*field, Need need = Required)
        : name(attribute), member(static_cast<T Record::*>(field)), optional(need == Optional) {}

    std::string_view name;
    TextMember member;
    bool optional;
};
template <typename Record>
using Attributes = std::vector<Attribute<Record>>;

/// An element of a settings file while it is read. What fails throws a SettingsError.
class SettingsElement {
public:
    SettingsElement(XmlElement element, SettingsReport& report) : m_element(element), m_report(&report) {}

    std::string_view Name() const { return m_element.Name(); }
    /// The attribute's text, empty when it is absent.
    std::string Text(std::string_view attribute) const;
    /// The attribute as a number, switch or text; for a switch, "true", "false" and numbers other than 0 will
    /// do. A record with an attribute list of its own is filled from the whole element.
    template <typename T>
    T Get(std::string_view attribute = {}) const {
        struct Value {
            T value{};
        } read;
        if constexpr (requires { T::kAttributes; })
            Fill(read.value);
        else
            Read(attribute, TextMember(&Value::value), &read);
        return read.value;
    }
    /// The low bits of a whole number, for attributes where -1 and 65535 mean the same.
    template <typename T>
    T GetBits(std::string_view attribute) const {
        return static_cast<T>(Get<std::int32_t>(attribute));
    }
    /// The numbers of a list; an empty place in it counts 0. None for an absent or empty attribute.
    template <typename T>
    std::vector<T> GetList(std::string_view attribute, char separator = '|') const {
        const std::string text = Text(attribute);
        std::vector<T> numbers;
        for (std::string_view part : ListParts(text, separator)) {
            const std::optional<T> number = part.empty() ? std::optional(T{}) : ParseNumber<T>(part);
            if (!number) FailAt(attribute);
            numbers.push_back(*number);
        }
        return numbers;
    }
    /// The numbers of a list "key*value|key*value". Parts that read otherwise are left out, and so are
    /// repeated keys, which are logged.
    template <typename Key, typename Value>
    DictionaryView<Key, Value> GetPairs(std::string_view attribute) const {
        DictionaryView<Key, Value> pairs;
        ListEach<Key, Value>(Text(attribute), [&](Key key, Value value) {
            if (pairs.ContainsKey(key)) Try([&] { FailAt(attribute); });
            pairs.Add(key, value);
        });
        return pairs;
    }
    /// Fills a record by its own list, or by another one.
    template <typename Record>
    void Fill(Record& record) const {
        Fill(record, Record::kAttributes);
    }
    template <typename Record, typename List>
    void Fill(Record& record, const List& attributes) const {
        for (const Attribute<Record>& attribute : attributes) Fill(record, attribute);
    }
    template <typename Record>
    void Fill(Record& record, const Attribute<Record>& attribute) const {
        if (!attribute.optional || !Text(attribute.name).empty())
            Read(attribute.name, attribute.member, &record);
    }
    /// Hands over each child element of that name, or all. One that fails is logged and left out.
    void EachRow(std::string_view name, const std::function<void(const SettingsElement& row)>& take) const;
    /// Logs what fails in there, and goes on.
    void Try(const std::function<void()>& read) const;

    /// These fail with a line that leads to the element or to the attribute.
    [[noreturn]] void Fail(std::string_view message) const;
    [[noreturn]] void FailAt(std::string_view attribute) const;

private:
    void Read(std::string_view attribute, TextMember member, void* record) const;
    std::string Place() const;

    XmlElement m_element;
    SettingsReport* m_report;
};

template <typename Part>
using SettingsReader = std::function<void(Part&, const SettingsElement&)>;

/// What fills the members of a settings class from one kind of element. The path leads there from the root's
/// children; '*' stands for any name.
template <typename Part>
struct Section {
    std::string_view path;
    Attributes<Part> attributes;
    SettingsReader<Part> reader{};  // runs after the attributes
};
template <typename Part>
using Sections = std::vector<Section<Part>>;

// Readers for the rows of an element: its child elements named `row`, or all when that is empty. An entry is
// the attribute `value`, or without one a record that the row fills.

/// A key that an element repeats is logged, and its first row counts; a later element replaces the rows of an
/// earlier one.
template <typename Part, typename Key, typename Value>
SettingsReader<Part> AddRows(std::string_view row, std::string_view key,
                             DictionaryView<Key, Value> Part::*map, std::string_view value = {}) {
    return [=](Part& part, const SettingsElement& element) {
        std::set<Key> seen;
        element.EachRow(row, [&](const SettingsElement& each) {
            const Key id = each.Get<Key>(key);
            Value entry = each.Get<Value>(value);
            if (!seen.insert(id).second) each.Fail("repeats " + std::string(key) + ' ' + NumberText(id));
            (part.*map).Set(id, std::move(entry));
        });
    };
}
/// Of a repeated key, the last row counts.
template <typename Part, typename Key, typename Value>
SettingsReader<Part> SetRows(std::string_view row, std::string_view key,
                             DictionaryView<Key, Value> Part::*map, std::string_view value = {}) {
    return [=](Part& part, const SettingsElement& element) {
        element.EachRow(row, [&](const SettingsElement& each) {
            (part.*map).Set(each.Get<Key>(key), each.Get<Value>(value));
        });
    };
}
template <typename Part, typename Value>
SettingsReader<Part> AppendRows(std::string_view row, std::vector<Value> Part::*list,
                                std::string_view value = {}) {
    return [=](Part& part, const SettingsElement& element) {
        element.EachRow(row,
                        [&](const SettingsElement& each) { (part.*list).push_back(each.Get<Value>(value)); });
    };
}

/// Like SetRows or AppendRows, but an element that comes again keeps none of the earlier rows.
template <typename Part, typename Key, typename Value>
SettingsReader<Part> NewRows(std::string_view row, std::string_view key,
                             DictionaryView<Key, Value> Part::*map, std::string_view value = {}) {
    return [map, read = SetRows(row, key, map, value)](Part& part, const SettingsElement& element) {
        (part.*map).Clear();
        read(part, element);
    };
}
template <typename Part, typename Value>
SettingsReader<Part> NewRows(std::string_view row, std::vector<Value> Part::*list,
                             std::string_view value = {}) {
    return [list, read = AppendRows(row, list, value)](Part& part, const SettingsElement& element) {
        (part.*list).clear();
        read(part, element);
    };
}

/// Calls back for every element below the root of an XML text, with the names that lead there
/// ("smelt/equip"). A callback that fails is logged, and the next element follows.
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

    /// Starts from the defaults again.
    void LoadXML(std::string_view strContent) {
        Class& settings = static_cast<Class&>(*this);
        settings = Class();
        ReadSettings(strContent, Class::kFile, [&](std::string_view path, const SettingsElement& element) {
            if constexpr (sizeof...(Parts) == 0)
                ReadSections<Class>(settings, path, element);
            else
                (ReadSections<Parts>(settings, path, element), ...);
        });
    }

private:
    template <typename Part>
    static void ReadSections(Part& part, std::string_view path, const SettingsElement& element) {
        for (const Section<Part>& section : Part::kSections) {
            if (!MatchesPath(section.path, path)) continue;
            for (const Attribute<Part>& attribute : section.attributes)
                element.Try([&] { element.Fill(part, attribute); });
            if (section.reader) element.Try([&] { section.reader(part, element); });
        }
    }
};
