/*
 * Creates a scene's static objects, shows those near and in view, and deletes those that stay
 * hidden for some time. The constructor creates and shows them; Build then measures the ones that
 * are ready and sorts their records into a tree over the ground plane. After that ProcessVisible,
 * given the frustum and the time passed, either walks the tree or takes one record per call, and
 * both ways end in Process, which picks Show or Hide. The records belong to m_entities and outlast
 * their entities; the nodes only point to them.
 */
#include "PellorEngine/scenes/Quadtree.h"

#include <chrono>

#include "PellorEngine/entities/EntityManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/Format.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/scene3d/Frustum.h"

namespace {
constexpr float kCacheTime = 10;    // seconds
constexpr float kMargin = 1;        // metres round what is seen: nothing pops up at the edge of the screen
constexpr float kWithoutModel = 3;  // metres that something else reaches, such as smoke
}  // namespace

// The flag goes from eDSEF_INNER (shown) to eDSEF_OUTTER (hidden, counting down), eDSEF_UNLOAD
// (due to go) and, once the entity is deleted, eDSEF_NONE. Show can lead back to eDSEF_INNER from
// each of these; eDSEF_CREATE marks a failed attempt. Center and radius are kept after deletion,
// so an entity created again needs no new Build.
struct Quadtree::EntityMonoInfo {
    EntityBaseInfo info;
    std::uint32_t entity = 0;  // 0 while it is gone
    StaticEntiyFlag flag = eDSEF_NONE;
    Vec3 center{0};
    float radius = 0;
    double fCachetime = kCacheTime;  // until it goes, while it is hidden
    double fLastNotActiveTime = 0;   // when it was hidden, in real time
};

Quadtree::Quadtree(SceneObject& parent, Vec2 size, float visibleRange,
                   const std::vector<EntityBaseInfo>& things)
    : m_visibleRange(visibleRange), m_root{Vec2(0), size, {}, {}} {
    for (const EntityBaseInfo& thing : things) {
        if (thing.m_nResID == 0) continue;
        EntityMonoInfo& entity = *m_entities.emplace_back(std::make_unique<EntityMonoInfo>());
        entity.info = thing;
        entity.info.m_parent = &parent;
        Show(entity);
    }
}

Quadtree::~Quadtree() {
    for (const auto& entity : m_entities) EntityManager::DeleteEntity(entity->entity);
}

float Quadtree::GetSceneLoadPercent() const {
    constexpr float kAlmost = 0.999f;  // sums of parts aren't exact
    float here = 0, wanted = 0;
    bool isOver = true;
    for (const auto& info : m_entities) {
        const Entity* entity = EntityManager::GetEntity(info->entity);
        if (!entity) continue;
        ++wanted;
        isOver &= entity->IsSettled();
        here += entity->IsSettled() ? 1 : entity->GetDownLoadProcess();
    }
    // Without entities the result is 1, which also avoids 0 / 0. One settled and one half loaded
    // give (1 + 0.5) / 2 = 0.75.
    return isOver ? 1 : std::min(here / wanted, kAlmost);
}

void Quadtree::Build() {
    using Clock = std::chrono::steady_clock;
    const auto start = Clock::now();
    for (const auto& info : m_entities) {
        const Entity* entity = EntityManager::GetEntity(info->entity);
        // What isn't inited gets into no node, so Cull won't reach it.
        if (!entity || !entity->IsInited()) continue;
        const Box box = entity->GetMeshBounds();
        const float reach = glm::length(box.Size()) / 2;
        info->center = box.Center();
        info->radius = (reach > 0 ? reach : kWithoutModel) * m_visibleRange + kMargin;
        const Vec2 low(box.low.x, box.low.z), high(box.high.x, box.high.z);
        if (glm::any(glm::greaterThan(low, m_root.high)) || glm::any(glm::lessThan(high, m_root.low)))
            DebugCustom::LogError(info->info.m_strName +
                                  FormatText(",无法找到场景节点,位置：({0}, {1}, {2})大小：({3}, {4}, {5})",
                                             info->info.m_vPos.x, info->info.m_vPos.y, info->info.m_vPos.z,
                                             box.Size().x, box.Size().y, box.Size().z));
        Tracing(info->center, info->radius).entities.push_back(info.get());
    }
    const auto took = std::chrono::duration_cast<std::chrono::milliseconds>(Clock::now() - start);
    DebugCustom::Log("build tree took: " + std::to_string(took.count()) + " ms");
}

// What reaches over the edge of the ground stays with the root, as all that lies in no single child does.
Quadtree::Node& Quadtree::Tracing(Vec3 center, float radius) {
    const Vec2 at(center.x, center.z);
    for (Node* node = &m_root;;) {
        const Vec2 low = node->low, high = node->high, middle = (low + high) * 0.5f;
        // Widened on each node along the way down, so that a node's height span covers all that
        // lies below it, as Cull relies on.
        node->bottom = std::min(node->bottom, center.y - radius);
        node->top = std::max(node->top, center.y + radius);
        const Vec2 from(at.x < middle.x ? low.x : middle.x, at.y < middle.y ? low.y : middle.y);
        const Vec2 to = from + (high - low) * 0.5f;
        const bool fits =
            glm::all(glm::greaterThan(at - radius, from)) && glm::all(glm::lessThan(at + radius, to));
        // On ground from 0 to 100, a thing at (80, 20) with radius 5 fits the quarter (50, 0) to
        // (100, 50), which is child 1. In the next quarter, (75, 0) to (100, 25), 80 - 5 isn't
        // greater than 75, so it stays in child 1, provided kLeaf allows quarters that small.
        if (!fits || std::max(to.x - from.x, to.y - from.y) < kLeaf / 2) return *node;
        auto& child = node->children[(at.x < middle.x ? 0 : 1) + (at.y < middle.y ? 0 : 2)];
        if (!child) child = std::make_unique<Node>(Node{from, to, {}, {}});
        node = child.get();
    }
}

void Quadtree::ProcessVisible(const Frustum& view, double seconds) {
    if (m_bCull) return Cull(m_root, view, seconds, true);
    if (m_entities.empty()) return;
    m_processNode = (m_processNode + 1) % m_entities.size();
    // With 200 records each has its turn once in 200 calls, so it is charged 200 times the seconds
    // and its countdown keeps pace.
    Process(*m_entities[m_processNode], view, seconds * static_cast<double>(m_entities.size()), true);
}

void Quadtree::MakeAllObjectVisible() {
    for (const auto& entity : m_entities) Show(*entity);
}

void Quadtree::Cull(Node& node, const Frustum& view, double seconds, bool isSeen) {
    for (EntityMonoInfo* entity : node.entities) Process(*entity, view, seconds, isSeen);
    for (const auto& child : node.children) {
        if (!child) continue;
        const Vec3 low(child->low.x, child->bottom, child->low.y),
            high(child->high.x, child->top, child->high.y);
        // An unseen child is still walked, without further frustum tests for its nodes, because
        // its entities have to be hidden and their countdown has to run.
        Cull(*child, view, seconds,
             isSeen && view.Sees((low + high) * 0.5f, glm::distance(low, high) * 0.5f));
    }
}

void Quadtree::Process(EntityMonoInfo& entity, const Frustum& view, double seconds, bool isSeen) {
    // Where the player looks around, what is hidden goes the sooner.
    const double hidden = World::Get().Time().realNow - entity.fLastNotActiveTime;
    // The countdown falls while the real time hidden grows, so if both run at the same pace they
    // meet halfway: after 5 of the 10 seconds.
    if (isSeen && m_bCull && entity.flag == eDSEF_OUTTER && hidden > entity.fCachetime) Delete(entity);
    const Vec2 way(entity.center.x - vFocus.x, entity.center.z - vFocus.z);
    // Measured on the ground from the center, ignoring height and the thing's own radius. A
    // fRadius of 0 or less sets no limit.
    const bool isNear = fRadius <= 0 || glm::dot(way, way) < fRadius * fRadius;
    isSeen&& isNear&& view.Sees(entity.center, entity.radius) ? Show(entity) : Hide(entity, seconds);
}

void Quadtree::Show(EntityMonoInfo& info) {
    if (info.flag == eDSEF_INNER) return;
    if (info.entity == 0)
        info.entity = EntityManager::CreateEntity(eEntityType::eStaticEntity, {}, info.info);
    Entity* entity = EntityManager::GetEntity(info.entity);
    if (!entity) {
        info.entity = 0;
        // Only the first of several failures in a row is logged; the next Show tries again.
        if (std::exchange(info.flag, eDSEF_CREATE) != eDSEF_CREATE)
            DebugCustom::LogWarning("CreateEntity Fail");
        return;
    }
    entity->SetCacheTime(kCacheTime);
    entity->SetActive(true);
    info.flag = eDSEF_INNER;
}

void Quadtree::Hide(EntityMonoInfo& info, double seconds) {
    if (info.flag == eDSEF_INNER) {
        if (Entity* entity = EntityManager::GetEntity(info.entity)) entity->SetActive(false);
        info.flag = eDSEF_OUTTER;
        info.fCachetime = kCacheTime;
        info.fLastNotActiveTime = World::Get().Time().realNow;
    } else if (info.flag == eDSEF_OUTTER) {
        info.fCachetime -= seconds;
        // Deletion waits for one more call, and a Show before it still finds the entity and
        // needn't create it.
        if (info.fCachetime <= 0) info.flag = eDSEF_UNLOAD;
    } else if (info.flag == eDSEF_UNLOAD) {
        Delete(info);
    }
}

void Quadtree::Delete(EntityMonoInfo& info) {
    EntityManager::DeleteEntity(std::exchange(info.entity, 0));
    info.flag = eDSEF_NONE;
}
