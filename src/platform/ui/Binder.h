#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "platform/SceneObject.h"

class Binder;

/// The class of a widget, and the class that binds its children, if it is a row.
struct WidgetKind {
    std::string_view name;
    const ComponentType* component;  // none for plain objects
    const ComponentType* row;
    void (*put)(void* slot, SceneObject* object);
};

/// What a window declares of one of its widgets; binding, tests and a window without a design all read it.
struct WidgetSpec {
    std::string name;
    const WidgetKind* kind;
    std::string_view parent;  // the declared widget that it lies in, or empty: the root
    std::string_view traits;  // words, see WidgetTraits
    std::ptrdiff_t slot;      // where the binder keeps the widget
};

/// Finds the widgets of a window by their names. Each is declared once, with its class, its name, the widget
/// that holds it and its traits, and for rows the class that binds the row's own children:
///     UI_WIDGET(Grid, Grid_ItemList, "ScrollView_ItemList", "")
///     UI_WIDGET(Button, Entry_PackItem, "", "template", Entry_PackItemCtrl)
/// and is then reached through Get<Name>Object(), which answers none where the design lacks it.
class Binder : public Component {
public:
    using CopiedAnew = void;
    /// `localized`: the designed texts of its labels are keys of the table of interface texts.
    explicit Binder(std::string root, bool localized = true, std::string_view tag = {});

    Binder(const Binder&) = delete;

    /// The tag that the objects it looks for carry.
    const std::string& WidgetTag() const { return m_tag; }
    bool Localized() const { return m_localized; }
    const std::vector<WidgetSpec>& Specs() const { return m_specs; }

    void OnAwake() override;

protected:
    Binder() = default;
    void Put(const WidgetSpec& spec, SceneObject* object) {
        spec.kind->put(reinterpret_cast<char*>(this) + spec.slot, object);
    }

private:
    template <typename W, typename Row>
    friend class WidgetSlot;
    /// A number of 0 or more is added to the name.
    void Declare(const WidgetKind& kind, const char* name, const char* parent, const char* traits, int number,
                 const void* slot) noexcept;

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

/// Holds one widget of a binder. There are thousands, so the compiler gets as little to do for each as
/// possible.
template <typename W, typename Row = void>
class WidgetSlot {
public:
    WidgetSlot(Binder* binder, const char* name, const char* parent, const char* traits,
               int number = -1) noexcept {
        binder->Declare(kKind, name, parent, traits, number, this);
    }
    W* Get() const { return m_widget.Get(); }

private:
    static const ComponentType* TypeOf(auto tag) {
        using T = typename decltype(tag)::type;
        if constexpr (std::is_void_v<T> || std::is_same_v<T, SceneObject>)
            return nullptr;
        else
            return &kComponentType<T>;
    }
    static void Put(void* slot, SceneObject* object) {
        Ref<W>& widget = static_cast<WidgetSlot*>(slot)->m_widget;
        if constexpr (std::is_same_v<W, SceneObject>)
            widget = object;
        else
            widget = object ? object->Get<W>() : nullptr;
    }
    static inline const WidgetKind kKind{TypeName<W>(), TypeOf(std::type_identity<W>()),
                                         TypeOf(std::type_identity<Row>()), &Put};

    Ref<W> m_widget;
};

/// Widgets with numbered names, `First` to `Last`.
template <typename W, int First, int Last, typename Row = void>
class WidgetSlots {
public:
    WidgetSlots(Binder* binder, const char* name, const char* parent, const char* traits) noexcept
        : WidgetSlots(binder, name, parent, traits, std::make_integer_sequence<int, Last - First + 1>{}) {}
    /// By the number in the name; none outside of the range.
    W* Get(int number) const {
        return number >= First && number <= Last ? m_slots[static_cast<std::size_t>(number - First)].Get()
                                                 : nullptr;
    }

private:
    template <int... I>
    WidgetSlots(Binder* binder, const char* name, const char* parent, const char* traits,
                std::integer_sequence<int, I...>) noexcept
        : m_slots{WidgetSlot<W, Row>(binder, name, parent, traits, First + I)...} {}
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
