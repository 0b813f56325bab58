#include "Brisol/world/Creatures.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GameAurasMgr.h"
#include "PellorEngine/scenes/SceneManager.h"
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

namespace {
bool IsMe(const CBiology& creature) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && &creature == player->Body();
}

// Whoever one has to do with wins over those who only stand in the way.
int PickOrder(const CBiology& creature) {
    switch (creature.GetClassId()) {
        case tEntity_Class::tEntity_Class_Item:
            return 1;
        case tEntity_Class::tEntity_Class_Player:
            return IsMe(creature) ? 4 : 2;
        case tEntity_Class::tEntity_Class_Pet:
            return 3;
        default:
            return 0;
    }
}
}  // namespace

// Whose model is struck; or else a little more than the figure, for fingers.
CBiology* Creatures::Pick(const Ray& ray) const {
    constexpr float kAround = 0.5f;
    CBiology* picked = nullptr;
    std::pair<int, float> best;  // order, distance
    const auto consider = [&](CBiology& creature, float distance) {
        const std::pair found(PickOrder(creature), distance);
        if (picked && best <= found) return;
        best = found;
        picked = &creature;
    };
    const auto canBePicked = [](CBiology& creature) {  // of a crowd some are hidden
        return creature.m_bInSight && !creature.IsDied() && creature.GetFigure().Root().ActiveSelf();
    };
    for (const RayEntityResult& hit : SceneManager::PickEntities(ray))
        for (const auto& creature : m_all)
            if (creature->GetFigure().GetEntity() == hit.entity && canBePicked(*creature))
                consider(*creature, glm::distance(ray.origin, hit.vHit));
    if (picked && !IsMe(*picked)) return picked;
    for (const auto& creature : m_all) {
        if (!canBePicked(*creature)) continue;
        const Vec3 foot = creature->GetPos();
        const Box box{foot - Vec3(kAround, 0, kAround),
                      foot + Vec3(kAround, creature->GetFigure().Height(), kAround)};
        if (const auto enters = EnterBox(box, ray.origin, 1.0f / ray.direction, kAnyDistance))
            consider(*creature, *enters);
    }
    return picked;
}

void Creatures::Update(const FrameTime& time) {
    // They may add and delete each other meanwhile.
    const std::vector<Ref<CBiology>> present = [this] {
        std::vector<Ref<CBiology>> all;
        for (const auto& creature : m_all) all.emplace_back(creature.get());
        return all;
    }();
    for (const Ref<CBiology>& creature : present)
        if (creature) {
            creature->Update(time);
            if (creature->Walk().IsMoving()) GameAurasMgr::GetInstance()->CheckTargetsByMove(*creature);
        }
    m_leaving.clear();
}

void Creatures::Clean() {
    m_all.clear();
    m_leaving.clear();
}
