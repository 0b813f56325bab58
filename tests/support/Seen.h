#pragma once
#include <pugixml.hpp>
#include <sstream>
#include <string>

#include "platform/ObjectTree.h"

/// An object as one sees it, with all that belongs to it, as text: what is hidden or empty doesn't count.
/// Good for comparing what is used again with a new one.
inline std::string SeenOf(const SceneObject& object) {
    pugi::xml_document tree;
    tree.load_string(WriteObjectTree(object).c_str());
    constexpr const char *kHidden = "//object[@active='false' and not(ancestor::object[@active='false'])]",
                         *kEmpty = "//object[not(*)]";
    for (const char* unseen : {kHidden, kEmpty})
        for (const pugi::xpath_node& node : tree.select_nodes(unseen))
            node.parent().remove_child(node.node());
    std::ostringstream text;
    tree.save(text);
    return text.str();
}
