/*
 * Wraps pugixml so that callers see only elements, never text or comment nodes. An XmlElement is a
 * bare pointer into the tree that XmlDocument owns; Parse and MakeRoot replace that tree, and
 * elements taken earlier must not be used afterwards. Reading, changing and Save all work on this
 * one tree.
 */
#include "platform/Xml.h"

#include <pugixml.hpp>

#include "platform/XmlFault.h"

namespace {
constexpr int kMaxDepth = 200;

// The node itself if it is an element, else the next sibling that is one, else null. Iteration and
// Parent rest on this.
pugi::xml_node_struct* Element(pugi::xml_node node) {
    while (node && node.type() != pugi::node_element) node = node.next_sibling();
    return node.internal_object();
}

// Walks without recursion, so that a very deep text cannot exhaust the stack before it is refused.
// The root counts as 1, its children as 2.
bool IsDeeperThan(pugi::xml_node root, int maxDepth) {
    int depth = 1;
    pugi::xml_node node = root;
    while (true) {
        if (node.first_child()) {
            node = node.first_child();
            if (++depth > maxDepth) return true;
            continue;
        }
        // Climbs until a node has a next sibling. It stops at the root, whose own siblings are not
        // part of the walk.
        while (node != root && !node.next_sibling()) {
            node = node.parent();
            --depth;
        }
        if (node == root) return false;
        node = node.next_sibling();
    }
}
}  // namespace

std::string_view XmlElement::Name() const {
    return pugi::xml_node(m_node).name();
}
std::string_view XmlElement::Text() const {
    // The first text child only; text after a child element is not joined to it.
    return pugi::xml_node(m_node).child_value();
}

std::optional<std::string_view> XmlElement::Attribute(std::string_view name) const {
    // Compares views, since pugixml's own lookup wants a text that ends in a null character.
    for (const pugi::xml_attribute& attribute : pugi::xml_node(m_node).attributes())
        if (name == attribute.name()) return attribute.value();
    return std::nullopt;
}

std::vector<std::pair<std::string_view, std::string_view>> XmlElement::Attributes() const {
    std::vector<std::pair<std::string_view, std::string_view>> all;
    for (const pugi::xml_attribute& attribute : pugi::xml_node(m_node).attributes())
        all.emplace_back(attribute.name(), attribute.value());
    return all;
}

XmlElement XmlElement::Child(std::string_view name) const {
    for (XmlElement child : *this)
        if (child.Name() == name) return child;
    return {};
}

XmlElement XmlElement::Parent() const {
    // Above the root stands the document node, which is no element and has no siblings, so the
    // result is none.
    return XmlElement(Element(pugi::xml_node(m_node).parent()));
}

XmlElement XmlElement::AddChild(std::string_view name) {
    return XmlElement(pugi::xml_node(m_node).append_child(std::string(name).c_str()).internal_object());
}

void XmlElement::SetAttribute(std::string_view name, std::string_view value) {
    pugi::xml_node node(m_node);
    const std::string key(name);
    // An existing attribute keeps its place and gets the new value; a new one goes to the end.
    pugi::xml_attribute attribute = node.attribute(key.c_str());
    if (!attribute) attribute = node.append_attribute(key.c_str());
    attribute.set_value(std::string(value).c_str());
}

void XmlElement::SetText(std::string_view text) {
    // Replaces the first text child or adds one; child elements stay.
    pugi::xml_node(m_node).text().set(std::string(text).c_str());
}

XmlElement::Iterator XmlElement::begin() const {
    return Iterator(Element(pugi::xml_node(m_node).first_child()));
}
XmlElement::Iterator& XmlElement::Iterator::operator++() {
    // Null after the last element, which equals end().
    m_node = Element(pugi::xml_node(m_node).next_sibling());
    return *this;
}

std::string XmlFault(std::string_view text, const pugi::xml_parse_result& result) {
    const std::string_view before = text.substr(0, static_cast<std::size_t>(result.offset));
    return "line " + std::to_string(std::count(before.begin(), before.end(), '\n') + 1) + ": " +
           result.description();
}

// These members are defined here because the header only declares xml_document, and unique_ptr
// needs the whole type to delete it.
XmlDocument::XmlDocument() : m_document(std::make_unique<pugi::xml_document>()) {}
XmlDocument::XmlDocument(XmlDocument&&) noexcept = default;
XmlDocument& XmlDocument::operator=(XmlDocument&&) noexcept = default;
XmlDocument::~XmlDocument() = default;

bool XmlDocument::Parse(std::string_view text) {
    m_error.clear();
    // pugixml works on its own copy, so the text need not outlive this call.
    const pugi::xml_parse_result result = m_document->load_buffer(text.data(), text.size());
    const XmlElement root = Root();
    // The first check that fails gives the message. The third steps from the first top-level
    // element to the next, which must be the end.
    if (!result)
        m_error = XmlFault(text, result);
    else if (!root)
        m_error = "no element";
    else if (++XmlElement(m_document->internal_object()).begin() != XmlElement().end())
        m_error = "more than one root element";
    else if (IsDeeperThan(m_document->document_element(), kMaxDepth))
        m_error = "elements nest too deep";
    if (m_error.empty()) return true;
    // pugixml can keep the part it read before a fault, and a tree refused by the later checks is
    // complete; both are dropped.
    m_document->reset();
    return false;
}

XmlElement XmlDocument::Root() const {
    return XmlElement(m_document->document_element().internal_object());
}

XmlElement XmlDocument::MakeRoot(std::string_view name) {
    m_document->reset();
    // The document node is handled as an element here, so that AddChild can hang the root below
    // it.
    return XmlElement(m_document->internal_object()).AddChild(name);
}

std::string XmlDocument::Save() const {
    struct Writer : pugi::xml_writer {
        std::string text;
        // May be called several times for one document, so the pieces are appended.
        void write(const void* data, std::size_t size) override {
            text.append(static_cast<const char*>(data), size);
        }
    } writer;
    m_document->save(writer, "  ");
    return std::move(writer.text);
}
