#include "Brisol/world/Creatures.h"

#include "platform/scene3d/Raycast.h"
#include "platform/scene3d/TriangleTree.h"

Creatures* Creatures::Instance() {
    static Creatures* s_instance = new Creatures;
    return s_instance;
}

void Creatures::Enter(std::unique_ptr<CBiology> creature) {
    DeleteBiology(creature->GetUid());
    m_all.push_back(std::move(creature));
    m_all.back()->Configure();
}

CBiology* Creatures::FindBiology(std::int64_t uid) const {
    for (const auto& creature : m_all)
        if (creature->GetUid() == uid) return creature.get();
    return nullptr;
}

void Creatures::DeleteBiology(std::int64_t uid) {
    const auto found = std::find_if(m_all.begin(), m_all.end(),
                                    [uid](const auto& creature) { return creature->GetUid() == uid; });
    if (found == m_all.end()) return;
    (*found)->GetFigure().SetVisible(false);
    m_leaving.push_back(std::move(*found));
    m_all.erase(found);
}

// A little more than the figure, for fingers.
CBiology* Creatures::Pick(const Ray& ray) const {
    constexpr float kAround = 0.5f;
    CBiology* nearest = nullptr;
    float distance = kAnyDistance;
    for (const auto& creature : m_all) {
        if (!creature->m_bInSight) continue;
        const Vec3 foot = creature->GetPos();
        const Box box{foot - Vec3(kAround, 0, kAround),
                      foot + Vec3(kAround, creature->GetFigure().Height(), kAround)};
        const auto enters = EnterBox(box, ray.origin, 1.0f / ray.direction, distance);
        if (!enters) continue;
        distance = *enters;
        nearest = creature.get();
    }
    return nearest;
}

void Creatures::Update(const FrameTime& time) {
    // They may add and delete each other meanwhile.
    const std::vector<Ref<CBiology>> present = [this] {
        std::vector<Ref<CBiology>> all;
        for (const auto& creature : m_all) all.emplace_back(creature.get());
        return all;
    }();
    for (const Ref<CBiology>& creature : present)
        if (creature) creature->Update(time);
    m_leaving.clear();
}

void Creatures::Clean() {
    m_all.clear();
    m_leaving.clear();
}
