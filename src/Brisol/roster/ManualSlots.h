#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Brisol/tables/MartialExchangeTables.h"
#include "Brisol/ui/Logic.h"

class CItemReel;
class Component;

/// Whether a manual of a kind (m_nChildTyp) counts where a kind is asked for, or a group of kinds.
bool IsManualOfKind(std::int32_t kind, std::int32_t wanted);
/// Whether the manual is what somebody asks for.
bool IsManualWanted(const CItemReel& manual, const SNeedMiji& need);
/// "+20 martial points", once the server has paid them.
void TellWuShiPoints(std::int64_t points);

/// Up to six places for manuals that somebody asks for, and the list to choose each from. Manuals that have
/// left the bag stay chosen, but with the last piece their places show again what is asked for.
class ManualSlots {
public:
    static constexpr std::size_t kSlots = 6;
    using Picks = std::array<std::uint16_t, kSlots>;  // by item id; 0 for an empty place

    struct Widgets {
        std::array<Component*, kSlots> slots{};
        SceneObject* selector = nullptr;
        Component *list = nullptr, *row = nullptr;  // the row is an ItemCellRow
        Component *none = nullptr, *close = nullptr;
        std::string nothingFits;
        std::string unknownKind = "book_dao";  // the picture of a kind without a book of its own
        bool showsOne = false;                 // a filled place says that it takes one piece
    };
    /// Those of a window; such windows name them alike, but for the row.
    template <typename UI>
    static Widgets WidgetsOf(const UI& ui, Component* row, std::string nothingFits) {
        Widgets widgets{.selector = ui.GetPanel_SelectorObject(),
                        .list = ui.GetGrid_EntryListObject(),
                        .row = row,
                        .none = ui.GetLabel_NoMartialTipsObject(),
                        .close = ui.GetButton_CloseSelectorObject(),
                        .nothingFits = std::move(nothingFits)};
        for (std::size_t i = 0; i < kSlots; ++i)
            widgets.slots[i] = ui.GetButton_MaterialItemObject(static_cast<int>(i) + 1);
        return widgets;
    }
    /// The window is refreshed after each choice.
    void InitData(Logic& window, const Widgets& widgets);

    /// What is asked for. What was chosen before stays.
    void Ask(std::vector<SNeedMiji> needs) { m_needs = std::move(needs); }
    void Clear();
    void Refresh();

    const Picks& Picked() const { return m_picks; }
    enum class Refusal {
        Number,     // other than what is asked for
        NotHeld,    // the bag has too few of them
        Unfit,      // something else was asked for
        NotManual,  // nobody knows it as a manual
    };
    /// Why they can't be given away; the first reason.
    std::optional<Refusal> WhyNot() const;
    /// Whether the bag holds all that somebody asks for.
    static bool HasAll(const std::vector<SNeedMiji>& needs);

private:
    void ShowNeed(SceneObject* slot, const SNeedMiji& need) const;
    void Choose(std::size_t slot);
    /// How many pieces of an item are left for a place.
    std::int64_t Left(std::uint16_t itemId, std::size_t slot) const;

    Logic* m_window = nullptr;
    std::array<Ref<SceneObject>, kSlots> m_slots;
    Ref<SceneObject> m_selector;
    Ref<Component> m_list, m_row, m_none;
    std::vector<SNeedMiji> m_needs;
    Picks m_picks{};
    std::string m_unknownKind;
    std::size_t m_current = 0;  // the place that the list is for
    bool m_showsOne = false;
};
