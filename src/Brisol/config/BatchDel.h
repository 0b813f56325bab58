#pragma once
#include "Brisol/tables/SharedEnums.h"
#include "PellorEngine/Settings.h"

// The options with which a player chooses what the bag's batch-delete window destroys.

struct BatchDelElement_Base {
    std::uint16_t ID = 0;
    std::int32_t String_csv_id = 0;  // client text
    bool DefSel = false;             // whether it is chosen
};
struct BatchDelElement_CommonQuality : BatchDelElement_Base {
    std::uint16_t Quality = 0;
    static const Attributes<BatchDelElement_CommonQuality> kAttributes;
    bool Holds(std::int32_t nQuality) const { return nQuality == Quality; }
};
struct BatchDelElement_DanYao : BatchDelElement_Base {
    std::int32_t RestoreType = 0;  // eMaterial_RestoreChildType_Tovu
    static const Attributes<BatchDelElement_DanYao> kAttributes;
    bool Holds(std::int32_t nType) const { return nType == RestoreType; }
};
struct BatchDelElement_ZhuZao : BatchDelElement_Base {
    std::uint16_t MinLev = 0;
    std::uint16_t MaxLev = 0;
    static const Attributes<BatchDelElement_ZhuZao> kAttributes;
    bool Holds(std::int32_t nLevel) const { return nLevel >= MinLev && nLevel <= MaxLev; }
};

/// A group of options under two titles. The settings give the group that players start with; their own
/// choice is kept as a text.
template <typename Element>
struct BatchDelGroup {
    std::int32_t Title_String_csv_id = 0;  // client texts
    std::int32_t Child_Title_String_csv_id = 0;
    std::vector<Element> m_lstElement;

    std::size_t NowSelCount() const;
    /// Whether a chosen option holds an item of that quality, restore type or level.
    bool IsSel(std::int32_t nValue) const;

    /// "title*subtitle#", then "id*text*True*value|" for each option; a level range has two values.
    std::string ToString() const;
    /// None unless ToString could have written it.
    static std::optional<BatchDelGroup> ToObject(std::string_view str);

    void Read(const SettingsElement& group);
};
using BatchDel_CommonQuality = BatchDelGroup<BatchDelElement_CommonQuality>;
using BatchDel_DanYao = BatchDelGroup<BatchDelElement_DanYao>;
using BatchDel_ZhuZao = BatchDelGroup<BatchDelElement_ZhuZao>;
