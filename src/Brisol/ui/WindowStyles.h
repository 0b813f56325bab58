#pragma once
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Math.h"

class SceneObject;
class XmlElement;

/// The one look of all windows. `content/ui/styles.xml` says each style once and tells how designs name it.
class WindowStyles {
public:
    using Settings = std::map<std::string, std::string, std::less<>>;

    /// Without the file, which is logged, designs stay plain.
    explicit WindowStyles(const std::string& file);

    /// Which objects of a design are the widgets of its window: the first of each name gets the tag.
    struct Widgets {
        std::string tag;
        std::set<std::string, std::less<>> names;
    };
    /// Makes the objects of a design below the parent; its own <style>s hold for it alone. Null, and logged,
    /// when the text is none.
    SceneObject* Build(std::string_view design, const std::string& fileName, Widgets widgets,
                       SceneObject* parent) const;

    /// Makes one object with what its style brings; the settings are those of a design.
    SceneObject* Make(std::string_view name, std::string_view style, Settings settings,
                      SceneObject& parent) const;

private:
    struct Element {
        std::string kind;  // "object" or a component's class
        Settings settings;
        std::vector<Element> parts;
        int raise = 0;  // a style's parts lie as much higher as the thing itself

        const std::string* Find(std::string_view setting) const;
    };
    struct Style {
        Settings settings;  // standard values
        std::vector<Element> parts;
        std::set<std::string, std::less<>> blanks;  // what {...} and if="..." name in its parts
    };
    class Dresser;

    static Element ReadElement(const XmlElement& from);
    static void Merge(std::vector<Element>& parts, const std::vector<Element>& more);
    static std::vector<Element> Fill(const std::vector<Element>& parts, const Settings& values);
    static void FindBlanks(const std::vector<Element>& parts, Style& style);
    void Add(Element style, const std::string& fileName);
    /// Several names, apart by spaces, add up. `where` names the user in the log.
    Style Join(std::string_view names, const std::string& where) const;

    std::map<std::string, Style, std::less<>> m_styles;
    Settings m_colors;
};
