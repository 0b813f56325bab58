/*
 * Owns the creatures of the scene in one list, finds them by id, name or touch, and runs them once
 * a frame. Enter puts a creature into the list and DeleteBiology moves it to a second one,
 * m_leaving, which Update empties after its loop. Because of this delay a creature can be deleted
 * while its own code, or that of another, is still running. The list is searched from front to
 * back, so of several matches the first one counts.
 */
#include "Brisol/world/Creatures.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/GameAurasMgr.h"
#include "Brisol/world/GameMonsterMgr.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/UnManagedHelper.h"
#include "platform/Numbers.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Raycast.h"

Creatures* Creatures::Instance() {
    // Made at the first call and never destroyed, so it can still be used while other statics are
    // torn down at exit.
    static Creatures* s_instance = new Creatures;
    return s_instance;
}

std::int64_t Creatures::NewId() {
    // Inverting the bits turns n into -n - 1: 0 becomes -1 and 5 becomes -6, so no id from zero
    // upwards can stay positive or give 0.
    return ~UnManagedHelper::CreateOnlyID();
}

void Creatures::Enter(std::unique_ptr<CBiology> creature) {
    // The old one must go before the new one is in the list, or the search by id could meet the
    // wrong one of the two.
    DeleteBiology(creature->GetUid());
    m_all.push_back(std::move(creature));
    // Configure comes after the insertion, so a search by its id already finds the creature while
    // it sets itself up.
    m_all.back()->Configure();
}

std::unique_ptr<CBiology> Creatures::CreateBiology(tEntity_Class kind, std::int64_t uid, std::int32_t number,
                                                   std::int32_t nResID) {
    using enum tEntity_Class;
    switch (kind) {
        case tEntity_Class_Player:
            return std::make_unique<CPlayer>(uid, static_cast<std::uint32_t>(number), nResID);
        case tEntity_Class_SlavePerson:
            return std::make_unique<CServant>(uid);
        case tEntity_Class_Npc:
            return std::make_unique<CNpc>(uid, number);
        case tEntity_Class_Monster:
            return GameMonsterMgr::Create(uid, number);
        case tEntity_Class_None:
            DebugCustom::LogError("没有对应的实体对象,创建失败");
            break;
        default:
            // This relies on the order of the enum: what lies outside Soul to BlockItem isn't
            // offered to GameMonsterMgr at all.
            if (kind < tEntity_Class_Soul || kind > tEntity_Class_BlockItem) break;
            if (auto monster = GameMonsterMgr::Create(uid, number, kind)) return monster;
    }
    DebugCustom::LogError("创建角色失败");
    return nullptr;
}

CBiology* Creatures::FindBiologyByName(std::string_view name) const {
    const auto found = std::ranges::find_if(m_all, [name](const auto& one) { return one->IsNamed(name); });
    return found == m_all.end() ? nullptr : found->get();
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
    // Only the ownership moves, the object stays where it is in memory. Pointers to it hold until
    // m_leaving is cleared, though FindBiology no longer returns it.
    m_leaving.push_back(std::move(*found));
    m_all.erase(found);
}

namespace {
bool IsMe(const CBiology& creature) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && &creature == player->Body();
}

// Whoever one has to do with wins over those who only stand in the way.
int GetBiologySelectPrority(const CBiology& creature) {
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

/// How far it stands from a place of the canvas, from its feet to its head.
float DistanceOf(CBiology& creature, Vec2 place, const Camera& camera) {
    // Measures to the nearest point of the line from foot to head on the canvas. With the foot at
    // (100, 100), the head at (100, 180) and the place at (130, 140), share is 3200 / 6400 = 0.5,
    // the nearest point is (100, 140) and the result is 30.
    const Vec3 up(0, creature.GetFigure().Height(), 0);
    const Vec3 seen = camera.ToCanvas(creature.GetPos());
    if (seen.z <= 0) return std::numeric_limits<float>::max();  // behind the camera
    const Vec2 foot(seen), body = Vec2(camera.ToCanvas(creature.GetPos() + up)) - foot;
    // The lower limit of 1 prevents a division by zero when foot and head fall on the same point,
    // as when seen from straight above.
    const float share = glm::dot(place - foot, body) / std::max(glm::dot(body, body), 1.0f);
    return glm::distance(place, foot + body * glm::clamp(share, 0.0f, 1.0f));
}
}  // namespace

// Whose model is struck; or else whose name is, or who stands less than a finger's width beside.
CBiology* Creatures::Pick(const Ray& ray) const {
    const Camera* camera = Camera::Main();
    if (!camera) return nullptr;
    // A point further along the ray is projected back, which gives the place on the canvas that
    // the names and distances below are compared with.
    const Vec2 place(camera->ToCanvas(ray.origin + ray.direction));
    CBiology* picked = nullptr;
    std::pair<int, float> best;  // order, distance
    const auto consider = [&](CBiology& creature, float distance) {
        // Pairs compare by order first and by distance only when that is equal: (0, 30) wins over
        // (1, 5). On a full tie the earlier one stays.
        const std::pair found(GetBiologySelectPrority(creature), distance);
        if (picked && best <= found) return;
        best = found;
        picked = &creature;
    };
    const auto canBePicked = [](CBiology& creature) {  // of a crowd some are hidden
        return creature.m_bInSight && !creature.IsDied() && !creature.IsDisAppear() &&
               creature.GetFigure().Root().ActiveSelf();
    };
    for (const RayEntityResult& hit : SceneManager::PickEntities(ray)) {
        // The model carries the id of its creature as text. Without one, or with one that doesn't
        // belong to a creature in the list, the hit is passed over.
        const std::string* uid = hit.entity->GetUserString(CThing::kLogicModelID);
        CBiology* creature = uid ? FindBiology(ParseNumber<std::int64_t>(*uid).value_or(0)) : nullptr;
        if (creature && canBePicked(*creature)) consider(*creature, glm::distance(ray.origin, hit.vHit));
    }
    // A struck model settles it, unless it is the player's own; then he stays picked while the
    // search below looks for somebody better. Distances are in scene units above and in canvas
    // units below, but they don't get mixed between creatures, as nobody else shares his order of
    // 4.
    if (picked && !IsMe(*picked)) return picked;
    constexpr float kFinger = 40, kOwn = 12;  // canvas units; the player himself is always near, too
    for (const auto& creature : m_all) {
        if (!canBePicked(*creature) || creature->IsPet()) continue;  // pets are always near
        const float away = creature->GetHUD() && creature->GetHUD()->IsNameAt(place)
                               ? 0
                               : DistanceOf(*creature, place, *camera);
        if (away < (IsMe(*creature) ? kOwn : kFinger)) consider(*creature, away);
    }
    return picked;
}

void Creatures::Update(const FrameTime& time) {
    // They may add and delete each other meanwhile.
    const std::vector<Ref<CBiology>> present = [this] {
        // The loop runs over a copy, so m_all may change under it. Who is added meanwhile first
        // runs in the next call; who is deleted meanwhile still exists until m_leaving is cleared.
        std::vector<Ref<CBiology>> all;
        for (const auto& creature : m_all) all.emplace_back(creature.get());
        return all;
    }();
    for (const Ref<CBiology>& creature : present)
        if (creature) {
            creature->Update(time);
            if (creature->Walk().IsMoving()) GameAurasMgr::GetInstance()->CheckTargetsByMove(*creature);
        }
    // This must come after the loop, since the creatures in it may have been running when they
    // were deleted.
    m_leaving.clear();
}

void Creatures::Clean(bool bNative) {
    // The main role goes even with bNative. What is erased here is destroyed at once, without the
    // delay of DeleteBiology.
    std::erase_if(m_all, [bNative](const auto& creature) {
        const bool stays = bNative && creature->IsPlayer() && creature->IsNative() && !creature->IsMainRole();
        if (stays) creature->GetFigure().SetVisible(false);
        return !stays;
    });
    m_leaving.clear();
}
