#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "platform/Component.h"
#include "platform/Math.h"

/// A named node of the scene tree with a transform and components. Its parent owns it, the world owns the
/// roots. Others hold a Ref. Coordinates are relative to the parent unless the name says World.
class SceneObject final : public Object {
public:
    /// Makes an active object, below the parent or as a root.
    static SceneObject* Create(std::string name, SceneObject* parent = nullptr);
    /// Copies the whole tree: re-aims references inside it, appends "(Clone)" to the name and runs OnAwake
    /// where active. Keeps the original's own active flag and local transform.
    static SceneObject* Instantiate(const SceneObject& original, SceneObject* parent = nullptr);
    /// Like Instantiate, but with the parent's layer, no rotation, unit scale and at the parent's origin.
    static SceneObject* AddChild(SceneObject* parent, const SceneObject& original);
    /// Ends the object, its children and components at the end of the frame. None and twice do no harm.
    static void Destroy(Ref<SceneObject> object);
    static void Destroy(Ref<Component> component);
    static void DestroyNow(Ref<SceneObject> object);

    SceneObject(const SceneObject&) = delete;
    ~SceneObject() override;

    const std::string& Name() const { return m_name; }
    void SetName(std::string name) { m_name = std::move(name); }
    const std::string& Tag() const { return m_tag; }
    void SetTag(std::string tag) { m_tag = std::move(tag); }
    int Layer() const { return m_layer; }
    void SetLayer(int layer, bool withChildren = false);

    bool ActiveSelf() const { return m_activeSelf; }
    bool ActiveInHierarchy() const { return m_active; }
    void SetActive(bool active);

    SceneObject* Parent() const { return m_parent; }
    /// Keeps the place in the world, or the local transform as it is. Refuses a parent below the object.
    void SetParent(SceneObject* parent, bool keepWorld = true);
    std::size_t ChildCount() const { return m_children.size(); }
    SceneObject* Child(std::size_t index) const { return m_children[index].get(); }
    /// The first direct child of that name, inactive ones included.
    SceneObject* Child(std::string_view name) const;
    /// The first object of that name below this one, depth first, inactive ones included.
    SceneObject* Below(std::string_view name) const;

    Vec3 Position() const { return m_position; }
    Quat Rotation() const { return m_rotation; }
    Vec3 Euler() const { return ToEuler(m_rotation); }
    Vec3 Scale() const { return m_scale; }
    void SetPosition(Vec3 position);
    void SetRotation(Quat rotation);
    void SetEuler(Vec3 degrees) { SetRotation(FromEuler(degrees)); }
    void SetScale(Vec3 scale);
    Vec3 WorldPosition() const { return Vec3(LocalToWorld()[3]); }
    void SetWorldPosition(Vec3 position);
    Quat WorldRotation() const;
    void SetWorldRotation(Quat rotation);
    Vec3 WorldScale() const;
    const Mat4& LocalToWorld() const;
    /// Changes whenever the world transform may have changed.
    std::uint32_t TransformVersion() const { return m_transformVersion; }

    /// Adds a component; on an active object OnAwake and OnEnable run before this returns.
    template <typename T>
    T* Add() {
        return static_cast<T*>(Add(kComponentType<T>));
    }
    Component* Add(const ComponentType& type);
    /// The first component of that class (or of one derived from it), or none. Works on inactive objects.
    template <typename T>
    T* Get() const {
        for (const auto& component : m_components)
            if (T* found = component->template As<T>()) return found;
        return nullptr;
    }
    template <typename T>
    T* GetOrAdd() {
        T* found = Get<T>();
        return found ? found : Add<T>();
    }
    /// The first one on this object or below it, depth first.
    template <typename T>
    T* GetBelow(bool inactiveToo = false) const {
        if (!m_active && !inactiveToo) return nullptr;
        if (T* found = Get<T>()) return found;
        for (const auto& child : m_children)
            if (T* found = child->GetBelow<T>(inactiveToo)) return found;
        return nullptr;
    }
    /// The nearest one on this object or its ancestors.
    template <typename T>
    T* GetAbove() const {
        for (const SceneObject* at = this; at; at = at->m_parent)
            if (T* found = at->Get<T>()) return found;
        return nullptr;
    }
    /// All on this object and below it, in hierarchy order.
    template <typename T>
    std::vector<T*> AllBelow(bool inactiveToo = false) const {
        std::vector<T*> all;
        Visit(
            [&all](SceneObject& object) {
                for (const auto& component : object.m_components)
                    if (T* found = component->template As<T>()) all.push_back(found);
            },
            inactiveToo);
        return all;
    }
    const std::vector<std::unique_ptr<Component>>& Components() const { return m_components; }

    /// Calls f(SceneObject&) for this object and all below it, in hierarchy order.
    template <typename F>
    void Visit(F&& f, bool inactiveToo = false) const {
        if (!m_active && !inactiveToo) return;
        f(const_cast<SceneObject&>(*this));
        for (std::size_t i = 0; i < m_children.size(); ++i) m_children[i]->Visit(f, inactiveToo);
    }

private:
    friend class World;
    friend class ObjectTreeReader;
    friend SceneObject* ReadObjectTree(std::string_view xml, std::string_view fileName, SceneObject* parent);
    SceneObject() = default;
    using CopyMap = std::unordered_map<const Object*, Object*>;
    static std::unique_ptr<SceneObject> CopyTree(const SceneObject& original, CopyMap& map);
    static SceneObject* Attach(std::unique_ptr<SceneObject> object, SceneObject* parent);
    void RefreshActive();
    void TransformChanged();

    std::string m_name;
    std::string m_tag;
    SceneObject* m_parent = nullptr;
    std::vector<std::unique_ptr<SceneObject>> m_children;
    std::vector<std::unique_ptr<Component>> m_components;
    int m_layer = 0;
    bool m_activeSelf = true;
    bool m_active = false;
    bool m_dying = false;
    Vec3 m_position{0};
    Vec3 m_scale{1};
    Quat m_rotation{1, 0, 0, 0};
    mutable Mat4 m_localToWorld{1};
    mutable bool m_matrixValid = false;
    std::uint32_t m_transformVersion = 0;
};

template <typename T>
void FieldVisitor::operator()(std::string_view name, Ref<T>& ref) {
    Reference(name, {&ref, [](const void* r) -> Object* { return static_cast<const Ref<T>*>(r)->Get(); },
                     [](void* r, Object* object) { *static_cast<Ref<T>*>(r) = dynamic_cast<T*>(object); },
                     [](void* r, SceneObject& node) {
                         auto& target = *static_cast<Ref<T>*>(r);
                         if constexpr (std::is_same_v<T, SceneObject>)
                             target = &node;
                         else
                             target = node.Get<T>();
                         return static_cast<bool>(target);
                     }});
}
