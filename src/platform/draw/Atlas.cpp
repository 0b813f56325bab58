/*
 * Reads an index of sprites into a list of entries and a map from name to place in that list.
 * Lookups go through the map. Finished atlases are shared by name in one registry, and entries
 * share ownership of their textures.
 */
#include "platform/draw/Atlas.h"

#include <pugixml.hpp>

#include "platform/Log.h"
#include "platform/XmlFault.h"
#include "platform/draw/Texture.h"

std::shared_ptr<Atlas> Atlas::Read(std::string_view index, const std::shared_ptr<const Texture>& texture,
                                   std::string_view fileName) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(index.data(), index.size());
    // Null when the parse left no such element. A text with a fault is refused even if its root
    // was read.
    const pugi::xml_node root = document.child("atlas");
    if (!result || !root) {
        LogError(std::string(fileName) +
                 ": no atlas: " + (result ? "<atlas> is missing" : XmlFault(index, result)));
        return nullptr;
    }
    // A sprite's own image wins over the shared one. A picture that is not registered is logged
    // and leaves the entry without a texture, but the atlas is still returned.
    const auto pictureOf = [&](const pugi::xml_node& node, const std::shared_ptr<const Texture>& otherwise) {
        const std::string_view image = node.attribute("image").value();
        if (image.empty()) return otherwise;
        // The registered name has no extension: "ui.png" asks for "ui". Without a dot the whole
        // name is used.
        const std::shared_ptr<const Texture> own =
            Texture::Named(std::string(image.substr(0, image.rfind('.'))));
        if (!own) LogError(std::string(fileName) + ": there is no picture " + std::string(image));
        return own;
    };
    // A texture from the caller wins over the root's image, which is then not looked up.
    const auto shared = texture ? texture : pictureOf(root, nullptr);
    auto atlas = std::make_shared<Atlas>();
    // A missing scale is 1. The lower limit keeps WithBordersOf from dividing by zero.
    atlas->m_scale = std::max(0.1f, root.attribute("scale").as_float(1));
    for (const pugi::xml_node& node : root.children("sprite")) {
        const auto number = [&node](const char* name) { return node.attribute(name).as_int(); };
        // Must come before push_back, while the size is still the index of the new entry. Of two
        // sprites with one name the first is found.
        atlas->m_byName.try_emplace(node.attribute("name").value(), atlas->m_entries.size());
        atlas->m_entries.push_back({node.attribute("name").value(), number("x"), number("y"), number("width"),
                                    number("height"), number("left"), number("right"), number("top"),
                                    number("bottom"), pictureOf(node, shared)});
    }
    return atlas;
}

const Atlas::Entry* Atlas::Find(std::string_view name) const {
    const auto found = m_byName.find(name);
    // Points into this atlas and must not outlive it.
    return found == m_byName.end() ? nullptr : &m_entries[found->second];
}

std::vector<std::string> Atlas::NamesWith(std::string_view prefix) const {
    std::vector<std::string> names;
    // The map is sorted, so names with one prefix stand together. The order is that of text:
    // "run10" comes before "run2".
    for (auto next = m_byName.lower_bound(prefix); next != m_byName.end() && next->first.starts_with(prefix);
         ++next)
        names.push_back(next->first);
    return names;
}

std::shared_ptr<const Atlas> Atlas::WithBordersOf(const Atlas& other) const {
    const auto atlas = std::make_shared<Atlas>(*this);
    const auto scaled = [this, &other](int border) {
        // Borders are in pixels, so they follow the ratio of the scales: 8 at scale 1 becomes 16
        // at scale 2. Halves round away from zero.
        return static_cast<int>(std::lround(static_cast<float>(border) * m_scale / other.m_scale));
    };
    for (Entry& entry : atlas->m_entries) {
        const Entry* model = other.Find(entry.name);
        // Without a namesake the entry keeps its own borders.
        if (!model) continue;
        entry.left = scaled(model->left);
        entry.right = scaled(model->right);
        entry.top = scaled(model->top);
        entry.bottom = scaled(model->bottom);
    }
    return atlas;
}

namespace {
std::map<std::string, std::shared_ptr<const Atlas>>& NamedAtlases() {
    // Never destroyed, so it can still be used while other static objects end.
    static auto* s_atlases = new std::map<std::string, std::shared_ptr<const Atlas>>;
    return *s_atlases;
}
}  // namespace

void Atlas::Register(const std::string& name, std::shared_ptr<const Atlas> atlas) {
    // Replaces an earlier atlas of that name; whoever holds the old one keeps it.
    NamedAtlases()[name] = std::move(atlas);
}

void Atlas::UnregisterAll() {
    NamedAtlases().clear();
}

std::shared_ptr<const Atlas> Atlas::Named(const std::string& name) {
    // Uses find, since the index operator would add an empty entry for an unknown name.
    const auto found = NamedAtlases().find(name);
    return found == NamedAtlases().end() ? nullptr : found->second;
}
