/*
 * Reads groups of delete options from the settings, turns a player's own choice into a text and
 * back, and answers whether a chosen option covers an item. The kAttributes tables drive this:
 * ToString writes the members in table order, ToObject reads them back by position, and Read gets
 * them by name. Both ways of filling a group refuse a repeated ID.
 */
#include "Brisol/config/BatchDel.h"

// The order is also that of the stored text.
const Attributes<BatchDelElement_CommonQuality> BatchDelElement_CommonQuality::kAttributes = {
    {"ID", &BatchDelElement_CommonQuality::ID},
    {"String_csv_id", &BatchDelElement_CommonQuality::String_csv_id},
    {"DefSel", &BatchDelElement_CommonQuality::DefSel},
    {"Quality", &BatchDelElement_CommonQuality::Quality},
};
const Attributes<BatchDelElement_DanYao> BatchDelElement_DanYao::kAttributes = {
    {"ID", &BatchDelElement_DanYao::ID},
    {"String_csv_id", &BatchDelElement_DanYao::String_csv_id},
    {"DefSel", &BatchDelElement_DanYao::DefSel},
    {"DanYaoType", &BatchDelElement_DanYao::RestoreType},
};
const Attributes<BatchDelElement_ZhuZao> BatchDelElement_ZhuZao::kAttributes = {
    {"ID", &BatchDelElement_ZhuZao::ID},         {"String_csv_id", &BatchDelElement_ZhuZao::String_csv_id},
    {"DefSel", &BatchDelElement_ZhuZao::DefSel}, {"MinLev", &BatchDelElement_ZhuZao::MinLev},
    {"MaxLev", &BatchDelElement_ZhuZao::MaxLev},
};

namespace {
template <typename Element>
bool HasId(const std::vector<Element>& elements, std::uint16_t id) {
    return std::any_of(elements.begin(), elements.end(), [id](const Element& each) { return each.ID == id; });
}
}  // namespace

template <typename Element>
std::size_t BatchDelGroup<Element>::NowSelCount() const {
    return static_cast<std::size_t>(std::count_if(m_lstElement.begin(), m_lstElement.end(),
                                                  [](const Element& element) { return element.DefSel; }));
}
// An option counts when it is chosen and also holds the value, so an empty group gives false. With
// a chosen level range of 10 to 20, level 20 is held and 21 is not.
template <typename Element>
bool BatchDelGroup<Element>::IsSel(std::int32_t nValue) const {
    return std::any_of(m_lstElement.begin(), m_lstElement.end(),
                       [nValue](const Element& element) { return element.DefSel && element.Holds(nValue); });
}

// Titles 5 and 6 with one chosen quality option of ID 1, text 7 and quality 2 give
// "5*6#1*7*True*2|". A group without options ends at the '#'.
template <typename Element>
std::string BatchDelGroup<Element>::ToString() const {
    std::string text = NumberText(Title_String_csv_id) + '*' + NumberText(Child_Title_String_csv_id) + '#';
    for (const Element& element : m_lstElement) {
        for (const Attribute<Element>& attribute : Element::kAttributes)
            text += attribute.member.Write(&element) + '*';
        // Each value was followed by '*'; the last of these becomes the '|' that ends the option.
        text.back() = '|';
    }
    return text;
}

template <typename Element>
std::optional<BatchDelGroup<Element>> BatchDelGroup<Element>::ToObject(std::string_view str) {
    const std::vector<std::string_view> halves = Split(str, '#');
    if (halves.size() != 2) return std::nullopt;
    const auto titles = ListValues<std::int32_t, std::int32_t>(halves[0]);
    if (!titles) return std::nullopt;
    BatchDelGroup group;
    std::tie(group.Title_String_csv_id, group.Child_Title_String_csv_id) = *titles;
    for (std::string_view part : ListParts(halves[1])) {
        // ToString puts '|' after the last option too, so an empty part is no error.
        if (part.empty()) continue;
        const std::vector<std::string_view> values = Split(part, '*');
        // The count must match before values are paired with attributes by index: four for a
        // quality or restore type, five for a level range.
        if (values.size() != Element::kAttributes.size()) return std::nullopt;
        Element element;
        for (std::size_t i = 0; i < values.size(); ++i)
            if (!Element::kAttributes[i].member.Read(&element, values[i])) return std::nullopt;
        if (HasId(group.m_lstElement, element.ID)) return std::nullopt;
        group.m_lstElement.push_back(element);
    }
    return group;
}

template <typename Element>
void BatchDelGroup<Element>::Read(const SettingsElement& group) {
    const auto read = [&group](std::string_view attribute, std::int32_t& title) {
        group.Try([&] { title = group.Get<std::int32_t>(attribute); });
    };
    if (!std::is_same_v<Element, BatchDelElement_CommonQuality>)  // it stands below another group's title
        read("Title_String_csv_id", Title_String_csv_id);
    read("Child_Title_String_csv_id", Child_Title_String_csv_id);
    group.EachRow("element", [&](const SettingsElement& row) {
        auto element = row.Get<Element>();
        // DefSel is read again as a number, so 1 chooses the option and 0 or 2 does not.
        element.DefSel =
            row.Get<std::uint32_t>("DefSel") == 1;  // nothing else chooses what will be destroyed
        if (HasId(m_lstElement, element.ID))
            throw SettingsError("common.xml Tovu_BatchDelItem->" + std::string(group.Name()) + " Error.");
        m_lstElement.push_back(element);
    });
}

// The member templates are defined here and not in the header, so other sources can link only
// against these three kinds; a new element type needs its own line.
template struct BatchDelGroup<BatchDelElement_CommonQuality>;
template struct BatchDelGroup<BatchDelElement_DanYao>;
template struct BatchDelGroup<BatchDelElement_ZhuZao>;
