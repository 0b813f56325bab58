/*
 * Builds, copies, moves and destroys the nodes of the scene tree. New and copied nodes enter it
 * through Attach, which gives them to their owner's list and then calls TransformChanged and
 * RefreshActive. These two carry changes down the tree, while LocalToWorld works its matrix out on
 * demand from the ancestors. RefreshActive runs component hooks that may change the same tree, so
 * the loops go by index and state is set before a hook runs.
 */
#include "platform/SceneObject.h"

#include "platform/Log.h"
#include "platform/World.h"

SceneObject::~SceneObject() = default;

namespace {
/// Makes the references of a copy point to the copies of what the original referred to.
class ReferenceFixer : public FieldVisitor {
public:
    explicit ReferenceFixer(const std::unordered_map<const Object*, Object*>& copies) : m_copies(copies) {}

protected:
    // A hit means the target was copied along. A reference to something outside the copied tree,
    // or to nothing, stays as it is.
    void Reference(std::string_view, const ReferenceSlot& slot) override {
        const auto found = m_copies.find(slot.get(slot.ref));
        if (found != m_copies.end()) slot.set(slot.ref, found->second);
    }

private:
    const std::unordered_map<const Object*, Object*>& m_copies;
};
}  // namespace

// The node must be in its list with its parent set before RefreshActive, which reads the parent's
// state and runs hooks. A new node starts with m_active false, so below an active parent it counts
// as changed and its children awake too.
SceneObject* SceneObject::Attach(std::unique_ptr<SceneObject> object, SceneObject* parent) {
    SceneObject* raw = object.get();
    raw->m_parent = parent;
    auto& siblings = parent ? parent->m_children : World::Get().m_roots;
    siblings.push_back(std::move(object));
    raw->TransformChanged();
    raw->RefreshActive();
    return raw;
}

SceneObject* SceneObject::Create(std::string name, SceneObject* parent) {
    std::unique_ptr<SceneObject> object(new SceneObject);
    object->m_name = std::move(name);
    if (parent) object->m_layer = parent->m_layer;
    return Attach(std::move(object), parent);
}

// Builds the copy detached, so no hooks run yet. Nodes and components both go into the map, since
// a reference may aim at either.
std::unique_ptr<SceneObject> SceneObject::CopyTree(const SceneObject& original, CopyMap& map) {
    std::unique_ptr<SceneObject> copy(new SceneObject);
    map[&original] = copy.get();
    copy->m_name = original.m_name;
    copy->m_tag = original.m_tag;
    copy->m_layer = original.m_layer;
    copy->m_activeSelf = original.m_activeSelf;
    copy->m_position = original.m_position;
    copy->m_rotation = original.m_rotation;
    copy->m_scale = original.m_scale;
    for (const auto& component : original.m_components) {
        if (!component->m_type->copy) {
            LogError("Instantiate " + original.m_name + ": " + std::string(component->ClassName()) +
                     " can't be copied");
            continue;
        }
        auto twin = component->m_type->copy(*component);
        twin->m_owner = copy.get();
        twin->m_type = component->m_type;
        map[component.get()] = twin.get();
        copy->m_components.push_back(std::move(twin));
    }
    for (const auto& child : original.m_children) {
        auto childCopy = CopyTree(*child, map);
        childCopy->m_parent = copy.get();
        copy->m_children.push_back(std::move(childCopy));
    }
    return copy;
}

// References are fixed after the whole copy stands, as they may aim at nodes further on, and
// before Attach, whose OnAwake hooks may use them.
SceneObject* SceneObject::Instantiate(const SceneObject& original, SceneObject* parent) {
    CopyMap map;
    auto copy = CopyTree(original, map);
    ReferenceFixer fixer(map);
    copy->m_name += "(Clone)";
    // Inactive nodes must be included: the copy isn't attached yet, so a plain Visit would return
    // at once.
    copy->Visit(
        [&fixer](SceneObject& object) {
            for (const auto& component : object.m_components) component->Fields(fixer);
        },
        true);
    return Attach(std::move(copy), parent);
}

// The resets come after Instantiate, so OnAwake still sees the original's transform and layer.
SceneObject* SceneObject::AddChild(SceneObject* parent, const SceneObject& original) {
    SceneObject* child = Instantiate(original, parent);
    child->SetPosition({0, 0, 0});
    child->SetRotation({1, 0, 0, 0});
    child->SetScale({1, 1, 1});
    if (parent) child->SetLayer(parent->Layer(), true);
    return child;
}

void SceneObject::Destroy(Ref<SceneObject> object) {
    if (object) World::Get().m_marked.push_back(std::move(object));
}

void SceneObject::Destroy(Ref<Component> component) {
    if (component) World::Get().m_markedComponents.push_back(std::move(component));
}

// Hooks run while the tree still stands; the object leaves its list last. The m_dying mark makes a
// second call, even from one of those hooks, return at once.
void SceneObject::DestroyNow(Ref<SceneObject> ref) {
    SceneObject* object = ref.Get();
    if (!object || object->m_dying) return;
    object->m_dying = true;
    object->SetActive(false);
    object->Visit(
        [](SceneObject& below) {
            below.m_dying = true;
            for (std::size_t i = 0; i < below.m_components.size(); ++i) {
                Component& component = *below.m_components[i];
                // A component that never awoke gets no OnDestroy.
                if (component.m_awake) World::Guard(component, "OnDestroy", [&] { component.OnDestroy(); });
            }
        },
        true);
    auto& siblings = object->m_parent ? object->m_parent->m_children : World::Get().m_roots;
    // Looked up only now, because the hooks above may have changed the list.
    const auto found =
        std::find_if(siblings.begin(), siblings.end(), [object](const auto& o) { return o.get() == object; });
    const auto dead = std::move(*found);  // out of the list first: destructors may look at the tree
    siblings.erase(found);
}

void SceneObject::SetLayer(int layer, bool withChildren) {
    m_layer = layer;
    if (!withChildren) return;
    for (const auto& child : m_children) child->SetLayer(layer, true);
}

void SceneObject::SetActive(bool active) {
    if (m_activeSelf == active) return;
    m_activeSelf = active;
    RefreshActive();
}

// Derives m_active from the own flag and the parent's, so a node switched on below an inactive
// parent stays inactive. If a hook switches the object, the nested call has already done the work
// for the new state, and the outer one stops.
void SceneObject::RefreshActive() {
    const bool active = m_activeSelf && (!m_parent || m_parent->m_active);
    const bool changed = active != m_active;
    m_active = active;
    auto& world = World::Get();
    // By index: hooks add components and children.
    for (std::size_t i = 0; i < m_components.size(); ++i) {
        Component& component = *m_components[i];
        if (active && !component.m_awake) {
            // Set before the hook, so that a nested RefreshActive, as from Add inside OnAwake,
            // doesn't awake it twice.
            component.m_awake = true;
            World::Guard(component, "OnAwake", [&] { component.OnAwake(); });
            if (m_active != active) return;  // a hook has switched the object
        }
        if (component.m_awake) world.SetRunning(component, active && component.m_enabled);
        if (changed && !active) component.StopRoutines();
        if (m_active != active) return;
    }
    // Children depend on m_active alone; when it is unchanged, as after Add on an active object,
    // they need no visit.
    if (!changed) return;
    for (std::size_t i = 0; i < m_children.size(); ++i) {
        m_children[i]->RefreshActive();
        if (m_active != active) return;
    }
}

void SceneObject::SetParent(SceneObject* parent, bool keepWorld) {
    if (parent == m_parent) return;
    // Walks from the new parent to the root; meeting this object there would close a loop. A null
    // parent skips the walk and makes a root.
    for (const SceneObject* at = parent; at; at = at->m_parent) {
        if (at != this) continue;
        LogError("SetParent: " + parent->m_name + " is below " + m_name);
        return;
    }
    // Taken before m_parent changes, since they are computed through it.
    const Vec3 position = WorldPosition();
    const Quat rotation = WorldRotation();
    const Vec3 scale = WorldScale();
    auto& from = m_parent ? m_parent->m_children : World::Get().m_roots;
    const auto found =
        std::find_if(from.begin(), from.end(), [this](const auto& o) { return o.get() == this; });
    // Ownership is moved out first, or erase would delete this object.
    auto self = std::move(*found);
    from.erase(found);
    m_parent = parent;
    (parent ? parent->m_children : World::Get().m_roots).push_back(std::move(self));
    if (keepWorld) {
        SetWorldPosition(position);
        SetWorldRotation(rotation);
        // World scale 2 below a parent of 4 gives a local 0.5. Where the parent's scale is 0, the
        // world value is kept instead of dividing.
        const Vec3 above = parent ? parent->WorldScale() : Vec3(1);
        for (int i = 0; i < 3; ++i) m_scale[i] = above[i] != 0 ? scale[i] / above[i] : scale[i];
    }
    // Needed even if no setter noticed a difference: the same local values mean another place
    // below another parent.
    TransformChanged();
    RefreshActive();
    // Inactive nodes are skipped and get no OnParentChanged.
    Visit([](SceneObject& object) {
        for (std::size_t i = 0; i < object.m_components.size(); ++i)
            object.m_components[i]->OnParentChanged();
    });
}

SceneObject* SceneObject::Child(std::string_view name) const {
    for (const auto& child : m_children)
        if (child->m_name == name) return child.get();
    return nullptr;
}

// A match deep below the first child wins over a second child of that name.
SceneObject* SceneObject::Below(std::string_view name) const {
    for (const auto& child : m_children) {
        if (child->m_name == name) return child.get();
        if (SceneObject* found = child->Below(name)) return found;
    }
    return nullptr;
}

void SceneObject::TransformChanged() {
    ++m_transformVersion;
    m_matrixValid = false;
    for (const auto& child : m_children) child->TransformChanged();
}

void SceneObject::SetPosition(Vec3 position) {
    if (position == m_position) return;
    m_position = position;
    TransformChanged();
}

void SceneObject::SetRotation(Quat rotation) {
    rotation = RotationOrNone(rotation);
    if (rotation == m_rotation) return;
    m_rotation = rotation;
    TransformChanged();
}

void SceneObject::SetScale(Vec3 scale) {
    if (scale == m_scale) return;
    m_scale = scale;
    TransformChanged();
}

// A valid matrix implies valid ancestors, because TransformChanged clears the whole subtree.
const Mat4& SceneObject::LocalToWorld() const {
    if (m_matrixValid) return m_localToWorld;
    Mat4 local = glm::mat4_cast(m_rotation);
    // Scaling the columns applies scale before rotation, then position: unrotated, x = 1 with
    // scale 2 and position 10 lands at 12.
    for (int i = 0; i < 3; ++i) local[i] *= m_scale[i];
    local[3] = Vec4(m_position, 1);
    m_localToWorld = m_parent ? m_parent->LocalToWorld() * local : local;
    m_matrixValid = true;
    return m_localToWorld;
}

void SceneObject::SetWorldPosition(Vec3 position) {
    SetPosition(m_parent ? Vec3(glm::inverse(m_parent->LocalToWorld()) * Vec4(position, 1)) : position);
}

Quat SceneObject::WorldRotation() const {
    return m_parent ? m_parent->WorldRotation() * m_rotation : m_rotation;
}

void SceneObject::SetWorldRotation(Quat rotation) {
    SetRotation(m_parent ? glm::inverse(m_parent->WorldRotation()) * rotation : rotation);
}

// Multiplies axis by axis and leaves rotations out.
Vec3 SceneObject::WorldScale() const {
    return m_parent ? m_parent->WorldScale() * m_scale : m_scale;
}

// Owner and type are set before RefreshActive can run OnAwake. On an inactive object the component
// waits for the first activation.
Component* SceneObject::Add(const ComponentType& type) {
    auto made = type.create();
    Component* component = made.get();
    component->m_owner = this;
    component->m_type = &type;
    m_components.push_back(std::move(made));
    if (m_active) RefreshActive();
    return component;
}
