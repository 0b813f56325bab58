/*
 * Reads a tree of scene objects with their components from XML and writes it back. Both ways run
 * through the component's Fields: FieldReader fills the members from attributes, FieldWriter makes
 * attributes of them. Reading takes two passes: ObjectTreeReader builds the nodes and collects
 * references as paths, then looks the paths up once the whole tree stands; after that the tree is
 * attached to its parent. Writing leaves out much of what reading would assume anyway, so the
 * defaults on both sides must agree. A setting that can't be read is logged, and the rest is still
 * loaded.
 */
#include "platform/ObjectTree.h"

#include <pugixml.hpp>
#include <sstream>

#include "platform/Log.h"
#include "platform/Numbers.h"
#include "platform/SceneObject.h"
#include "platform/XmlFault.h"

namespace {

// Takes exactly N numbers with spaces between them: "1 2" and "1 2 3 4" both fail for three.
// Numbers before a fault have already been stored by then.
template <std::size_t N>
bool ParseFloats(std::string_view text, std::array<float, N>& values) {
    std::size_t at = 0;
    for (float& value : values) {
        const std::size_t begin = text.find_first_not_of(' ', at);
        if (begin == std::string_view::npos) return false;
        at = std::min(text.find(' ', begin), text.size());
        const auto number = ParseNumber<float>(text.substr(begin, at - begin));
        if (!number) return false;
        value = *number;
    }
    return text.find_first_not_of(' ', at) == std::string_view::npos;
}

std::string FloatsText(std::initializer_list<float> values) {
    std::string text;
    for (const float value : values) text += (text.empty() ? "" : " ") + NumberText(value);
    return text;
}

/// "RRGGBB" or "RRGGBBAA".
bool ParseColor(std::string_view text, Color& color) {
    std::uint32_t bits = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), bits, 16);
    if (error != std::errc{} || end != text.data() + text.size() || (text.size() != 6 && text.size() != 8))
        return false;
    // "ff8000" becomes ff8000ff, which is opaque, and the shifts then take red 255, green 128,
    // blue 0 and alpha 255.
    if (text.size() == 6) bits = bits << 8 | 0xff;
    const auto part = [bits](int shift) { return static_cast<float>(bits >> shift & 0xff) / 255.0f; };
    color = {part(24), part(16), part(8), part(0)};
    return true;
}

std::string ColorText(Color color) {
    static constexpr char kDigits[] = "0123456789abcdef";
    std::string text;
    for (const float part : {color.r, color.g, color.b, color.a}) {
        const int value = static_cast<int>(std::lround(std::clamp(part, 0.0f, 1.0f) * 255));
        text += kDigits[value >> 4];
        text += kDigits[value & 15];
    }
    // The text has eight digits here, so this looks at alpha alone: (1, 0.5, 0, 1) gives
    // "ff8000ff" and is cut to "ff8000".
    if (text.ends_with("ff")) text.resize(6);
    return text;
}

// A reference whose target may not have been read yet. `slot` points at the member itself, which
// must stay where it is until the path has been looked up; `where` is kept for the error message.
struct PendingReference {
    FieldVisitor::ReferenceSlot slot;
    std::string path;
    std::string where;
};

/// Sets a component's fields from the attributes of its element; lists are child elements of the field's
/// name.
class FieldReader : public FieldVisitor {
public:
    // Keeps `object` by reference, so the function must outlive the reader. `list` is the reader
    // of the element around this one if this is an entry of a list.
    FieldReader(pugi::xml_node node, const std::function<std::string()>& object,
                std::vector<PendingReference>& references, const FieldReader* list = nullptr)
        : m_node(node), m_object(object), m_references(references), m_list(list) {}

    // Has to run after Fields, since m_known fills while the component asks for its settings. What
    // is left over was asked for by no field, a misspelled name for example.
    void ReportUnknown() const {
        for (const pugi::xml_attribute& attribute : m_node.attributes())
            if (std::find(m_known.begin(), m_known.end(), attribute) == m_known.end())
                LogError(Where() + ": there is no setting " + attribute.name());
    }

protected:
    void Value(std::string_view name, bool& value) override {
        Read(name, [&](std::string_view text) {
            const auto read = ParseBool(text);
            if (read) value = *read;
            return read.has_value();
        });
    }
    void Value(std::string_view name, int& value) override { Number(name, value); }
    void Value(std::string_view name, float& value) override { Number(name, value); }
    void Value(std::string_view name, std::string& value) override {
        Read(name, [&](std::string_view text) {
            value = text;
            return true;
        });
    }
    void Value(std::string_view name, Vec2& value) override {
        Read(name, [&](std::string_view text) {
            // Read into an array first, so a text such as "1 x" leaves the field as it was.
            std::array<float, 2> parts{};
            if (!ParseFloats(text, parts)) return false;
            value = {parts[0], parts[1]};
            return true;
        });
    }
    void Value(std::string_view name, Vec3& value) override {
        Read(name, [&](std::string_view text) {
            std::array<float, 3> parts{};
            if (!ParseFloats(text, parts)) return false;
            value = {parts[0], parts[1], parts[2]};
            return true;
        });
    }
    void Value(std::string_view name, Color& value) override {
        Read(name, [&](std::string_view text) { return ParseColor(text, value); });
    }
    void Choice(std::string_view name, int& value, std::span<const std::string_view> names) override {
        Read(name, [&](std::string_view text) {
            const auto found = std::find(names.begin(), names.end(), text);
            if (text.empty() || found == names.end()) return false;
            value = static_cast<int>(found - names.begin());
            return true;
        });
    }
    void Reference(std::string_view name, const ReferenceSlot& slot) override {
        Read(name, [&](std::string_view text) {
            m_references.push_back({slot, std::string(text), Where() + "." + std::string(name)});
            return true;
        });
    }
    void List(std::string_view name, const ListSlot& list) override {
        const std::string element(name);
        const auto children = m_node.children(element.c_str());
        const auto count = static_cast<std::size_t>(std::distance(children.begin(), children.end()));
        // Without such elements the list keeps what it held before.
        if (count == 0) return;
        // Sized once before the entries are visited, as pending references may point into them and
        // would be left dangling if the list grew later.
        list.resize(list.list, count);
        std::size_t index = 0;
        for (const pugi::xml_node& child : children) {
            FieldReader reader(child, m_object, m_references, this);
            list.visit(list.list, index++, reader);
            reader.ReportUnknown();
        }
    }

private:
    // Thousands of objects are read at the start, and each has many more fields than attributes.
    template <typename F>
    void Read(std::string_view name, F&& parse) {
        // A missing attribute leaves the member at its default. A found one is noted as known
        // before it is parsed, so an unreadable value gives one error and not a second one as an
        // unknown setting.
        for (const pugi::xml_attribute& attribute : m_node.attributes()) {
            if (attribute.name() != name) continue;
            m_known.push_back(attribute);
            if (!parse(std::string_view(attribute.value())))
                LogError(Where() + ": " + attribute.name() + "=\"" + attribute.value() + "\" can't be read");
            return;
        }
    }
    // An entry of the list "steps" in the component "Mover" of the object "Door" gives "a.xml:
    // Door/Mover.steps".
    std::string Where() const { return (m_list ? m_list->Where() + "." : m_object() + "/") + m_node.name(); }
    template <typename T>
    void Number(std::string_view name, T& value) {
        Read(name, [&](std::string_view text) {
            const auto read = ParseNumber<T>(text);
            if (read) value = *read;
            return read.has_value();
        });
    }

    pugi::xml_node m_node;
    const std::function<std::string()>& m_object;  // its file and name
    std::vector<pugi::xml_attribute> m_known;
    std::vector<PendingReference>& m_references;
    const FieldReader* m_list;  // whose element this is
};

// Goes down one name at a time from the root, whose own name is not part of the path:
// "door/handle" is the child "handle" of the child "door". Gives null as soon as a name isn't
// found.
SceneObject* FindPath(SceneObject& root, std::string_view path) {
    if (path == ".") return &root;
    SceneObject* at = &root;
    while (at && !path.empty()) {
        const std::size_t slash = std::min(path.find('/'), path.size());
        at = at->Child(path.substr(0, slash));
        path.remove_prefix(std::min(slash + 1, path.size()));
    }
    return at;
}

/// Collects a component's fields as text, for writing.
class FieldWriter : public FieldVisitor {
public:
    FieldWriter(pugi::xml_node node, const SceneObject& root) : m_node(node), m_root(root) {}

protected:
    void Value(std::string_view name, bool& value) override { Write(name, value ? "true" : "false"); }
    void Value(std::string_view name, int& value) override { Write(name, NumberText(value)); }
    void Value(std::string_view name, float& value) override { Write(name, NumberText(value)); }
    void Value(std::string_view name, std::string& value) override { Write(name, value); }
    void Value(std::string_view name, Vec2& value) override { Write(name, FloatsText({value.x, value.y})); }
    void Value(std::string_view name, Vec3& value) override {
        Write(name, FloatsText({value.x, value.y, value.z}));
    }
    void Value(std::string_view name, Color& value) override { Write(name, ColorText(value)); }
    void Choice(std::string_view name, int& value, std::span<const std::string_view> names) override {
        Write(name, names[static_cast<std::size_t>(value)]);
    }
    void Reference(std::string_view name, const ReferenceSlot& slot) override {
        const Object* target = slot.get(slot.ref);
        const auto* component = dynamic_cast<const Component*>(target);
        // A component is written as the path of its owner; when reading, setNode finds the
        // component on that node by the member's type.
        const auto* object = component ? component->Owner() : dynamic_cast<const SceneObject*>(target);
        if (!object) return;
        std::string path;
        // Climbs to the root and puts each name in front: "handle", then "door/handle". If it runs
        // out of parents first, the target lies outside this tree and nothing is written.
        for (; object && object != &m_root; object = object->Parent())
            path = object->Name() + (path.empty() ? "" : "/" + path);
        if (object) Write(name, path.empty() ? "." : path);
    }
    void List(std::string_view name, const ListSlot& list) override {
        for (std::size_t i = 0, size = list.size(list.list); i < size; ++i) {
            FieldWriter element(m_node.append_child(std::string(name).c_str()), m_root);
            list.visit(list.list, i, element);
        }
    }

private:
    void Write(std::string_view name, std::string_view text) {
        m_node.append_attribute(std::string(name).c_str()).set_value(std::string(text).c_str());
    }
    pugi::xml_node m_node;
    const SceneObject& m_root;
};

void WriteObject(pugi::xml_node parent, const SceneObject& object, const SceneObject& root) {
    pugi::xml_node node = parent.append_child("object");
    node.append_attribute("name").set_value(object.Name().c_str());
    if (!object.Tag().empty()) node.append_attribute("tag").set_value(object.Tag().c_str());
    // Written if it differs from what ReadNode would hand down. The root is compared with 0 even
    // if it has a parent, as that parent is not in the file.
    if (object.Layer() != (&object == &root || !object.Parent() ? 0 : object.Parent()->Layer()))
        node.append_attribute("layer").set_value(object.Layer());
    if (!object.ActiveSelf()) node.append_attribute("active").set_value(false);
    // The standards below are the ones that ReadNode assumes for a missing attribute; change both
    // together.
    const auto write = [&node](const char* name, Vec3 value, Vec3 standard) {
        if (value != standard)
            node.append_attribute(name).set_value(FloatsText({value.x, value.y, value.z}).c_str());
    };
    write("position", object.Position(), {0, 0, 0});
    write("rotation", object.Euler(), {0, 0, 0});
    write("scale", object.Scale(), {1, 1, 1});
    for (const auto& component : object.Components()) {
        const std::string name(component->ClassName());
        pugi::xml_node element = node.append_child(name.c_str());
        if (!component->Enabled()) element.append_attribute("enabled").set_value(false);
        FieldWriter writer(element, root);
        component->Fields(writer);
        // What a new component has anyway is not worth a word.
        const ComponentType* type = FindComponentType(name);
        if (!type) continue;
        pugi::xml_document standard;
        FieldWriter standardWriter(standard.append_child(name.c_str()), root);
        // Writes a fresh component in the same way and compares the texts: with a default speed of
        // 2, speed="2" goes and speed="3" stays. A default changed in the code therefore also
        // changes what files that left it out mean.
        type->create()->Fields(standardWriter);
        for (const pugi::xml_attribute& attribute : standard.first_child().attributes()) {
            const pugi::xml_attribute own = element.attribute(attribute.name());
            if (own && std::string_view(own.value()) == attribute.value()) element.remove_attribute(own);
        }
    }
    for (std::size_t i = 0; i < object.ChildCount(); ++i) WriteObject(node, *object.Child(i), root);
}

}  // namespace

/// Builds a tree without waking it, so that references are set before any hook runs.
class ObjectTreeReader {
public:
    ObjectTreeReader(std::string_view fileName) : m_file(fileName) {}

    std::unique_ptr<SceneObject> Read(const pugi::xml_node& root, int layer) {
        auto object = ReadNode(root, layer);
        // Runs when the whole tree exists, so a reference may point to a node further down in the
        // file. setNode fails if the node has no component of the wanted type.
        for (const PendingReference& reference : m_references) {
            SceneObject* target = FindPath(*object, reference.path);
            if (!target || !reference.slot.setNode(reference.slot.ref, *target))
                LogError(reference.where + ": there is no fitting object " + reference.path);
        }
        return object;
    }

private:
    // Hands the layer down: a node without its own takes `layer`, and its children get the result.
    std::unique_ptr<SceneObject> ReadNode(const pugi::xml_node& node, int layer) {
        std::unique_ptr<SceneObject> object(new SceneObject);
        object->m_name = node.attribute("name").value();
        object->m_tag = node.attribute("tag").value();
        object->m_layer = node.attribute("layer").as_int(layer);
        object->m_activeSelf = node.attribute("active").as_bool(true);
        // A named std::function, since FieldReader keeps a reference to it; a bare lambda would be
        // converted to a temporary that is gone after the constructor call.
        const std::function<std::string()> where = [&] { return m_file + ": " + object->m_name; };
        const auto read = [&](const char* name, Vec3 standard) {
            const pugi::xml_attribute attribute = node.attribute(name);
            std::array<float, 3> parts{};
            if (!attribute) return standard;
            if (!ParseFloats(attribute.value(), parts)) LogError(where() + ": " + name + " can't be read");
            return Vec3(parts[0], parts[1], parts[2]);
        };
        object->m_position = read("position", {0, 0, 0});
        object->m_rotation = FromEuler(read("rotation", {0, 0, 0}));
        object->m_scale = read("scale", {1, 1, 1});
        for (const pugi::xml_node& child : node.children()) {
            // The name "object" means a child node; any other element is looked up as a component
            // type.
            if (std::string_view(child.name()) == "object") {
                auto below = ReadNode(child, object->m_layer);
                // Points to the node on the heap, which stays in place when its unique_ptr is
                // moved into the parent's list.
                below->m_parent = object.get();
                object->m_children.push_back(std::move(below));
                continue;
            }
            const ComponentType* type = FindComponentType(child.name());
            if (!type) {
                LogError(where() + ": there is no component " + child.name());
                continue;
            }
            auto component = type->create();
            component->m_owner = object.get();
            component->m_type = type;
            component->m_enabled = child.attribute("enabled").as_bool(true);
            // A copy of the handle and not of the element, so the attribute disappears from the
            // document itself. It has to go after its value is read above, or ReportUnknown would
            // complain about a setting that no field asks for.
            pugi::xml_node settings = child;
            settings.remove_attribute("enabled");
            FieldReader reader(settings, where, m_references);
            component->Fields(reader);
            reader.ReportUnknown();
            object->m_components.push_back(std::move(component));
        }
        return object;
    }

    std::string m_file;
    std::vector<PendingReference> m_references;
};

SceneObject* ReadObjectTree(std::string_view xml, std::string_view fileName, SceneObject* parent) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
    const pugi::xml_node root = document.child("object");
    // pugixml keeps what it read before a fault, so an object element may be there although the
    // parse failed: both are checked.
    if (!result || !root) {
        LogError(std::string(fileName) +
                 ": no object tree: " + (result ? "<object> is missing" : XmlFault(xml, result)));
        return nullptr;
    }
    auto object = ObjectTreeReader(fileName).Read(root, parent ? parent->Layer() : 0);
    return SceneObject::Attach(std::move(object), parent);
}

std::string WriteObjectTree(const SceneObject& root) {
    pugi::xml_document document;
    // The top node is given twice, as the object to write and as the start of the reference paths.
    WriteObject(document, root, root);
    std::ostringstream text;
    document.save(text, "  ", pugi::format_indent | pugi::format_no_declaration);
    return text.str();
}
