#pragma once
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace pugi {
struct xml_node_struct;
class xml_document;
}  // namespace pugi

/// An element of a document, or none. It lives as long as the document.
///     for (XmlElement child : element) ...   // its child elements in file order
class XmlElement {
public:
    XmlElement() = default;
    explicit XmlElement(pugi::xml_node_struct* node) : m_node(node) {}
    explicit operator bool() const { return m_node; }

    std::string_view Name() const;
    std::string_view Text() const;
    /// None when the element has no such attribute; an empty one is an empty text.
    std::optional<std::string_view> Attribute(std::string_view name) const;
    /// Names and values in file order.
    std::vector<std::pair<std::string_view, std::string_view>> Attributes() const;
    /// The first child element of that name, or none.
    XmlElement Child(std::string_view name) const;
    /// None for the root.
    XmlElement Parent() const;

    XmlElement AddChild(std::string_view name);
    void SetAttribute(std::string_view name, std::string_view value);
    void SetText(std::string_view text);

    class Iterator {
    public:
        explicit Iterator(pugi::xml_node_struct* node) : m_node(node) {}
        XmlElement operator*() const { return XmlElement(m_node); }
        Iterator& operator++();
        bool operator==(const Iterator&) const = default;

    private:
        pugi::xml_node_struct* m_node;
    };
    Iterator begin() const;
    Iterator end() const { return Iterator(nullptr); }

private:
    pugi::xml_node_struct* m_node = nullptr;
};

/// An XML text as a tree of elements. Nothing here throws.
class XmlDocument {
public:
    XmlDocument();
    XmlDocument(XmlDocument&&) noexcept;
    XmlDocument& operator=(XmlDocument&&) noexcept;
    ~XmlDocument();

    /// False leaves the document without elements; Error tells why. Elements may nest 200 deep, so that
    /// readers may call themselves for each child.
    bool Parse(std::string_view text);
    const std::string& Error() const { return m_error; }
    /// None while the document is empty.
    XmlElement Root() const;

    /// Starts a new tree.
    XmlElement MakeRoot(std::string_view name);
    std::string Save() const;

private:
    std::unique_ptr<pugi::xml_document> m_document;
    std::string m_error;
};
