#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "platform/SceneObject.h"

class Binder;

/// What a window declares of one of its widgets; binding, tests and the default design all read it.
struct WidgetSpec {
    std::string name;
    std::string_view kind;           // the widget's class
    std::string_view parent;         // the declared widget that it lies in, or empty: the root
    std::string_view traits;         // what the default design needs to know, see WidgetTraits
    const ComponentType* component;  // the widget's class, none for plain objects
    const ComponentType* row;        // the class that binds its children, or none
    std::ptrdiff_t slot;
    void (*put)(Binder& binder, std::ptrdiff_t slot, SceneObject* object);
};

/// Finds the widgets of a window by their names. Each is declared once, with its class, its name, the widget
/// that holds it and its traits, and for rows the class that binds the row's own children:
///     UI_WIDGET(Grid, Grid_ItemList, "ScrollView_ItemList", "")
///     UI_WIDGET(Button, Entry_PackItem, "", "template", Entry_PackItemCtrl)
/// and is then reached through Get<Name>Object(), which answers none where the design lacks it.
class Binder : public Component {
public:
    /// `localized`: the designed texts of its labels are keys of the table of interface texts.
    explicit Binder(std::string root, bool localized = true, std::string_view tag = {});

    const std::string& RootName() const { return m_root; }
    /// The tag that the objects it looks for carry.
    const std::string& WidgetTag() const { return m_tag; }
    bool Localized() const { return m_localized; }
    const std::vector<WidgetSpec>& Specs() const { return m_specs; }

    void OnAwake() override;

protected:
    Binder() = default;
    void Put(const WidgetSpec& spec, SceneObject* object) { spec.put(*this, spec.slot, object); }

private:
    template <typename W, typename Row>
    friend class WidgetSlot;
    std::string m_root, m_tag;
    bool m_localized = false;
    std::vector<WidgetSpec> m_specs;
};

/// Binds the children of one row of a list, or of a part that a window has several times.
class RowBinder : public Binder {
public:
    void OnAwake() override { Bind(); }
    /// At once, for a row that is filled while it can't be seen yet.
    void Bind();
};

template <typename W, typename Row = void>
class WidgetSlot {
public:
    WidgetSlot(Binder* binder, std::string name, std::string_view parent, std::string_view traits) {
        const ComponentType *component = nullptr, *row = nullptr;
        if constexpr (!std::is_same_v<W, SceneObject>) component = &kComponentType<W>;
        if constexpr (!std::is_void_v<Row>) row = &kComponentType<Row>;
        binder->m_specs.push_back({std::move(name), TypeName<W>(), parent, traits, component, row,
                                   reinterpret_cast<char*>(this) - reinterpret_cast<char*>(binder),
                                   [](Binder& owner, std::ptrdiff_t slot, SceneObject* object) {
                                       auto* self = reinterpret_cast<WidgetSlot*>(
                                           reinterpret_cast<char*>(&owner) + slot);
                                       if constexpr (std::is_same_v<W, SceneObject>)
                                           self->m_widget = object;
                                       else
                                           self->m_widget = object ? object->Get<W>() : nullptr;
                                   }});
    }
    W* Get() const { return m_widget.Get(); }

private:
    Ref<W> m_widget;
};

/// Widgets with numbered names, `First` to `Last`.
template <typename W, int First, int Last, typename Row = void>
class WidgetSlots {
public:
    WidgetSlots(Binder* binder, const std::string& name, std::string_view parent, std::string_view traits)
        : WidgetSlots(binder, name, parent, traits, std::make_index_sequence<Last - First + 1>{}) {}
    /// By the number in the name; none outside of the range.
    W* Get(int number) const {
        return number >= First && number <= Last ? m_slots[static_cast<std::size_t>(number - First)].Get()
                                                 : nullptr;
    }

private:
    template <std::size_t... I>
    WidgetSlots(Binder* binder, const std::string& name, std::string_view parent, std::string_view traits,
                std::index_sequence<I...>)
        : m_slots{WidgetSlot<W, Row>(binder, name + std::to_string(First + static_cast<int>(I)), parent,
                                     traits)...} {}
    std::array<WidgetSlot<W, Row>, Last - First + 1> m_slots;
};

#define UI_WIDGET(Kind, Name, Parent, Traits, ...)                                     \
    WidgetSlot<Kind __VA_OPT__(, ) __VA_ARGS__> m_##Name{this, #Name, Parent, Traits}; \
    Kind* Get##Name##Object() const {                                                  \
        return m_##Name.Get();                                                         \
    }

#define UI_WIDGETS(Kind, Name, First, Last, Parent, Traits, ...)                                     \
    WidgetSlots<Kind, First, Last __VA_OPT__(, ) __VA_ARGS__> m_##Name{this, #Name, Parent, Traits}; \
    Kind* Get##Name##Object(int number) const {                                                      \
        return m_##Name.Get(number);                                                                 \
    }
