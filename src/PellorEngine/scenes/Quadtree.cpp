#include "PellorEngine/scenes/Quadtree.h"

#include "PellorEngine/resources/Arrival.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/Frustum.h"
#include "platform/scene3d/Model.h"

namespace {
constexpr float kLeaf = 16;         // metres; no node is shorter than half of it
constexpr double kCacheTime = 10;   // seconds
constexpr float kMargin = 1;        // metres round what is seen: nothing pops up at the edge of the screen
constexpr float kWithoutModel = 3;  // metres that something else reaches, such as smoke

/// The middle of all its models, and how far they reach from there.
std::pair<Vec3, float> BallAround(const SceneObject& object) {
    Box box{Vec3(std::numeric_limits<float>::max()), Vec3(std::numeric_limits<float>::lowest())};
    for (const Model* model : object.AllBelow<Model>()) {
        const Box part = model->WorldBounds();
        box = {glm::min(box.low, part.low), glm::max(box.high, part.high)};
    }
    if (box.low.x > box.high.x) return {object.WorldPosition(), kWithoutModel};
    return {box.Center(), glm::length(box.Size()) / 2};
}
}  // namespace

struct Quadtree::EntityMonoInfo {
    EntityBaseInfo info;
    ResourcePtr resource;     // none while it is gone
    Ref<SceneObject> entity;  // none before it has come
    Vec3 center{0};
    float radius = 0;
    double fCachetime = kCacheTime;  // until it goes, while it is hidden
};

Quadtree::Quadtree(SceneObject& parent, Vec2 size, float visibleRange,
                   const std::vector<EntityBaseInfo>& things)
    : m_parent(&parent), m_visibleRange(visibleRange), m_root{Vec2(0), size, {}, {}} {
    for (const EntityBaseInfo& thing : things) {
        if (thing.m_nResID == 0) continue;
        auto entity = std::make_unique<EntityMonoInfo>();
        entity->info = thing;
        entity->resource = ResourceManagerFactory::LoadResource(thing.m_nResID, {});
        if (entity->resource) m_entities.push_back(std::move(entity));
    }
}

Quadtree::~Quadtree() {
    for (const auto& entity : m_entities) ResourceManagerFactory::UnLoadResource(entity->resource);
}

float Quadtree::GetFirstLoadProcess() const {
    Arrival arrival;
    for (const auto& entity : m_entities) arrival.Add(*entity->resource);
    return arrival.Share();
}

void Quadtree::Build() {
    for (const auto& entity : m_entities) {
        Create(*entity);
        if (!entity->entity) continue;
        std::tie(entity->center, entity->radius) = BallAround(*entity->entity);
        entity->radius = entity->radius * m_visibleRange + kMargin;
        m_root.Add(*entity);
    }
}

// What reaches over the edge of the ground stays with the root, as all that lies in no single child does.
void Quadtree::Node::Add(EntityMonoInfo& entity) {
    const Vec2 at(entity.center.x, entity.center.z), middle = (low + high) * 0.5f;
    bottom = std::min(bottom, entity.center.y - entity.radius);
    top = std::max(top, entity.center.y + entity.radius);
    const Vec2 from(at.x < middle.x ? low.x : middle.x, at.y < middle.y ? low.y : middle.y);
    const Vec2 to = from + (high - low) * 0.5f;
    const bool fits = glm::all(glm::greaterThan(at - entity.radius, from)) &&
                      glm::all(glm::lessThan(at + entity.radius, to));
    if (!fits || std::max(to.x - from.x, to.y - from.y) < kLeaf / 2) return entities.push_back(&entity);
    auto& child = children[(at.x < middle.x ? 0 : 1) + (at.y < middle.y ? 0 : 2)];
    if (!child) child = std::make_unique<Node>(Node{from, to, {}, {}});
    child->Add(entity);
}

void Quadtree::Create(EntityMonoInfo& entity) {
    const EntityBaseInfo& info = entity.info;
    entity.entity = entity.resource->IsLoaded() ? entity.resource->Instantiate(m_parent.Get()) : nullptr;
    if (!entity.entity) return;
    entity.entity->SetPosition(info.m_vPos);
    entity.entity->SetRotation(RotationOrNone(info.m_vRotate));
    entity.entity->SetScale(info.m_vScale);
    entity.entity->SetLayer(info.ilayer, true);
}

void Quadtree::ProcessVisible(const Frustum& view, double seconds) {
    Cull(m_root, view, seconds, true);
}

void Quadtree::Cull(Node& node, const Frustum& view, double seconds, bool isSeen) {
    for (EntityMonoInfo* entity : node.entities)
        isSeen&& view.Sees(entity->center, entity->radius) ? Show(*entity) : Hide(*entity, seconds);
    for (const auto& child : node.children) {
        if (!child) continue;
        const Vec3 low(child->low.x, child->bottom, child->low.y),
            high(child->high.x, child->top, child->high.y);
        Cull(*child, view, seconds,
             isSeen && view.Sees((low + high) * 0.5f, glm::distance(low, high) * 0.5f));
    }
}

void Quadtree::Show(EntityMonoInfo& entity) {
    if (!entity.resource) entity.resource = ResourceManagerFactory::LoadResource(entity.info.m_nResID, {});
    if (!entity.entity) Create(entity);
    if (entity.entity) entity.entity->SetActive(true);
    entity.fCachetime = kCacheTime;
}

void Quadtree::Hide(EntityMonoInfo& entity, double seconds) {
    if (!entity.resource) return;
    if (entity.entity) entity.entity->SetActive(false);
    entity.fCachetime -= seconds;
    if (entity.fCachetime > 0) return;
    SceneObject::Destroy(std::exchange(entity.entity, {}));
    ResourceManagerFactory::UnLoadResource(std::exchange(entity.resource, {}));
}
