#pragma once
#include <array>
#include <memory>
#include <vector>

#include "PellorEngine/resources/Resource.h"
#include "PellorEngine/scenes/SceneCfg.h"

class Frustum;

/// The things that stand in a scene, sorted by their places. Those that the player sees are there, the others
/// are hidden, and ten seconds later they are gone with all that they take. They come back in time.
class Quadtree {
public:
    /// All of them begin to load. They stand below the object, on a ground that reaches from the origin so
    /// far. `visibleRange` enlarges what is kept in sight around each of them.
    Quadtree(SceneObject& parent, Vec2 size, float visibleRange, const std::vector<EntityBaseInfo>& things);
    ~Quadtree();
    Quadtree(const Quadtree&) = delete;

    /// The part of them that has loaded, or can't.
    float GetFirstLoadProcess() const;
    /// When that is 1: puts all of them there. Nothing hides before ProcessVisible.
    void Build();
    void ProcessVisible(const Frustum& view, double seconds);

private:
    struct EntityMonoInfo;
    struct Node {
        Vec2 low, high;
        std::vector<EntityMonoInfo*> entities;  // that lie in no single child
        std::array<std::unique_ptr<Node>, 4> children;
        float top = 0, bottom = 0;  // of all that it holds

        void Add(EntityMonoInfo& entity);
    };

    void Create(EntityMonoInfo& entity);
    void Cull(Node& node, const Frustum& view, double seconds, bool isSeen);
    void Show(EntityMonoInfo& entity);
    static void Hide(EntityMonoInfo& entity, double seconds);

    Ref<SceneObject> m_parent;
    float m_visibleRange;
    std::vector<std::unique_ptr<EntityMonoInfo>> m_entities;
    Node m_root;
};
