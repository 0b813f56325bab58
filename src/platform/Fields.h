#pragma once
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Math.h"
#include "platform/Object.h"
#include "platform/TypeName.h"

class SceneObject;

/// Walks the settings of a component or of a part of one. The component names each once:
///     void Fields(FieldVisitor& v) override { v("speed", m_speed); v("target", m_target); }
/// That one list serves reading and writing of files and re-aims references in copies.
class FieldVisitor {
public:
    /// A Ref member of any type. In files it is the path of the node that has the object.
    struct ReferenceSlot {
        void* ref;
        Object* (*get)(const void* ref);
        void (*set)(void* ref, Object* object);         // an object of the member's own type
        bool (*setNode)(void* ref, SceneObject& node);  // the node, or its first component of that type
    };
    /// A list member of any element type with fields of its own, or of plain values.
    struct ListSlot {
        void* list;
        std::size_t (*size)(const void* list);
        void (*resize)(void* list, std::size_t size);
        void (*visit)(void* list, std::size_t index, FieldVisitor& visitor);
    };

    virtual ~FieldVisitor() = default;

    template <typename T>
    void operator()(std::string_view name, T& value) {
        if constexpr (std::is_enum_v<T>) {
            int number = static_cast<int>(value);
            Choice(name, number, detail::kEnumeratorNames<T, 16>);
            value = static_cast<T>(number);
        } else {
            Value(name, value);
        }
    }
    template <typename T>
    void operator()(std::string_view name, Ref<T>& ref);
    template <typename T>
    void operator()(std::string_view name, std::vector<T>& list) {
        List(name, {&list, [](const void* l) { return static_cast<const std::vector<T>*>(l)->size(); },
                    [](void* l, std::size_t size) { static_cast<std::vector<T>*>(l)->resize(size); },
                    [](void* l, std::size_t index, FieldVisitor& v) {
                        T& element = (*static_cast<std::vector<T>*>(l))[index];
                        if constexpr (requires { element.Fields(v); })
                            element.Fields(v);
                        else
                            v("value", element);
                    }});
    }

protected:
    virtual void Value(std::string_view, bool&) {}
    virtual void Value(std::string_view, int&) {}
    virtual void Value(std::string_view, float&) {}
    virtual void Value(std::string_view, std::string&) {}
    virtual void Value(std::string_view, Vec2&) {}
    virtual void Value(std::string_view, Vec3&) {}
    virtual void Value(std::string_view, Color&) {}
    virtual void Choice(std::string_view, int&, std::span<const std::string_view>) {}
    virtual void Reference(std::string_view, const ReferenceSlot&) {}
    virtual void List(std::string_view, const ListSlot& list) {
        for (std::size_t i = 0, size = list.size(list.list); i < size; ++i) list.visit(list.list, i, *this);
    }
};
