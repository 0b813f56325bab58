#pragma once
#include <array>
#include <memory>
#include <vector>

#include "PellorEngine/entities/EntityBaseInfo.h"

class Frustum;

/// What the tree did last with a thing.
enum StaticEntiyFlag {
    eDSEF_NONE = 0,    // it is gone
    eDSEF_UNLOAD = 1,  // hidden for so long that it goes
    eDSEF_OUTTER = 2,  // hidden
    eDSEF_INNER = 3,   // shown
    eDSEF_CREATE = 4,  // wanted, but it couldn't be made: the tree goes on trying
};

/// The things that stand in a scene, sorted by their places. Those that the player sees are there, the others
/// are hidden, and ten seconds later they are gone with all that they take. They come back in time.
class Quadtree {
public:
    static constexpr int kLeaf = 16;    // metres; no node is shorter than half of it
    static inline bool m_bCull = true;  // all are looked at in each frame; else one after the other
    /// Only what is so near to the focus is shown; 0: all that is seen.
    static inline Vec3 vFocus{0};
    static inline float fRadius = 0;

    /// All of them begin to load. They stand below the object, on a ground that reaches from the origin so
    /// far. `visibleRange` enlarges what is kept in sight around each of them.
    Quadtree(SceneObject& parent, Vec2 size, float visibleRange, const std::vector<EntityBaseInfo>& things);
    ~Quadtree();
    Quadtree(const Quadtree&) = delete;

    /// The part of those that are wanted that has loaded, or can't.
    float GetSceneLoadPercent() const;
    /// When that is 1: sorts them. Nothing hides before ProcessVisible.
    void Build();
    void ProcessVisible(const Frustum& view, double seconds);
    void MakeAllObjectVisible();

private:
    struct EntityMonoInfo;
    struct Node {
        Vec2 low, high;
        std::vector<EntityMonoInfo*> entities;  // that lie in no single child
        std::array<std::unique_ptr<Node>, 4> children;
        float top = 0, bottom = 0;  // of all that it holds
    };

    /// The smallest node that holds the ball; it becomes part of the tree, and higher if need be.
    Node& Tracing(Vec3 center, float radius);
    void Cull(Node& node, const Frustum& view, double seconds, bool isSeen);
    void Process(EntityMonoInfo& entity, const Frustum& view, double seconds, bool isSeen);
    static void Show(EntityMonoInfo& entity);
    static void Hide(EntityMonoInfo& entity, double seconds);
    static void Delete(EntityMonoInfo& entity);

    float m_visibleRange;
    std::vector<std::unique_ptr<EntityMonoInfo>> m_entities;
    std::size_t m_processNode = 0;  // the next one, while they come one after the other
    Node m_root;
};
