/*
 * Makes, finds, updates and ends all entities. CreateEntity takes one from the type's pool or
 * makes one, enters it under a new handle and gives it to that manager's live list, which owns it.
 * DeleteEntity leads back through the handle: the entity leaves the map and the live list, then
 * waits in the pool or is destroyed. SingletonUpdate must run before SingletonAfterUpdate in a
 * frame, since the second carries out the deletions that the first put off and then ages the
 * pools. Handles, put-off deletions and preload lists are shared by all managers.
 */
#include "PellorEngine/entities/EntityManager.h"

#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/SingletonManager.h"
#include "PellorEngine/entities/ComponentEntity.h"
#include "PellorEngine/entities/EffectEntity.h"
#include "PellorEngine/entities/StaticEntity.h"
#include "PellorEngine/sound/SoundEntity.h"
#include "Utilites/DebugCustom.h"
#include "platform/SceneObject.h"

namespace {

// Never destroyed: at exit the scene is gone first.
auto& s_managers = *new std::vector<std::unique_ptr<EntityManager>>;

/// What is deleted meanwhile is deleted later.
class Updating {
public:
    // m_before is set before this body runs, so it holds the former value, and a nested one
    // doesn't end the outer one's update early.
    Updating() { GlobleConfig::m_bUpdating = true; }
    ~Updating() { GlobleConfig::m_bUpdating = m_before; }
    Updating(const Updating&) = delete;

private:
    bool m_before = GlobleConfig::m_bUpdating;
};

}  // namespace

EntityParentSingleton& EntityParentSingleton::GetInstance() {
    static auto* const Inst = new EntityParentSingleton;
    return *Inst;
}

SceneObject* EntityParentSingleton::ParentOf(eEntityType type) {
    // In the order of eEntityType, whose value is the index: eEffectEntity is 6 and gets
    // "EffectEntity". A new type needs its name here and a place in m_parents, or it lands under
    // SCENEOBJECT.
    constexpr const char* kNames[] = {"StaticEntity", "DynamicEntity", "BoneEntity",   "ComponentEntity",
                                      "SoundEntity",  "TerrainEntity", "EffectEntity", "ShatterEntity"};
    const auto index = static_cast<std::size_t>(type);
    if (index >= m_parents.size()) return SceneObjParent();
    Ref<SceneObject>& parent = m_parents[index];
    // Made when first asked for, and again if the folder has been destroyed since, as the Ref is
    // then null.
    if (!parent) parent = SceneObject::Create(kNames[index]);
    return parent.Get();
}

SceneObject* EntityParentSingleton::SceneObjParent() {
    if (!m_sceneObjects) m_sceneObjects = SceneObject::Create("SCENEOBJECT");
    return m_sceneObjects.Get();
}

SceneObject* EntityParentSingleton::BoneEntityPersistGoParent() {
    if (!m_bonePersist)
        m_bonePersist = SceneObject::Create("BoneEntityPersistFolder", ParentOf(eEntityType::eBoneEntity));
    return m_bonePersist.Get();
}

SceneObject* EntityParentSingleton::EffectEntityPersistGoParent() {
    if (!m_effectPersist)
        m_effectPersist =
            SceneObject::Create("EffectEntityPersistFolder", ParentOf(eEntityType::eEffectEntity));
    return m_effectPersist.Get();
}

void EntityManager::Init() {
    if (!s_managers.empty()) return;
    s_managers.push_back(std::make_unique<StaticEntityFactory>());
    s_managers.push_back(std::make_unique<BoneEntityFactory>());
    s_managers.push_back(std::make_unique<CombineEntityFactory>());
    s_managers.push_back(std::make_unique<DynamicEntityFactory>());
    s_managers.push_back(std::make_unique<SoundEntityFactory>());
    s_managers.push_back(std::make_unique<TerrainEntityFactory>());
    s_managers.push_back(std::make_unique<EffectEntityFactory>());
    static bool s_inFrames = false;
    // Init can run again after Shutdown, but the frame phases stay registered, and a second
    // registration would update everything twice a frame.
    if (std::exchange(s_inFrames, true)) return;
    SingletonManager::GetInstance()->AddLatePhases({}, &EntityManager::SingletonUpdate,
                                                   &EntityManager::SingletonAfterUpdate);
}

void EntityManager::Shutdown() {
    // The live ones go first and straight to their end, not into the pools; ReleaseCache then ends
    // those that were waiting already. s_uHandle runs on, so that old handles stay unknown after
    // another Init.
    DeleteAllEntity();
    for (const auto& manager : s_managers) manager->ReleaseCache();
    s_managers.clear();
}

std::uint32_t EntityManager::CreateEntity(eEntityType eType, EntityInitNotify notify,
                                          const EntityBaseInfo& info) {
    const auto found = std::find_if(s_managers.begin(), s_managers.end(),
                                    [eType](const auto& manager) { return manager->m_Type == eType; });
    if (found == s_managers.end()) return kNoEntity;
    EntityManager& manager = **found;
    const std::uint32_t uHandle = ++s_uHandle;
    // `notify` is copied here, because Make still needs it when the pool has nothing.
    auto entity = manager.TryGetEntityFromCache(uHandle, notify, info);
    if (!entity) entity = manager.Make(uHandle, std::move(notify), info);
    // A reused one goes on with what is left of its time: after 12 of 30 seconds in the pool it
    // has 18. Only one with nothing left gets the time of its type.
    if (entity->GetCacheTime() <= 0) entity->SetCacheTime(manager.m_fGlobalCacheTime);
    s_mapEntity[uHandle] = entity.get();
    // One from the pool has its resource already, since PushToPool takes none without. The handle
    // and the live list are filled before Update, so that whatever this sets off can find the
    // entity.
    const bool isNew = !entity->GetRes();
    Entity& made = *manager.m_live.emplace_back(std::move(entity));
    if (isNew) made.Update({});  // asks for its resource
    return uHandle;
}

Entity* EntityManager::GetEntity(std::uint32_t uHandle) {
    const auto found = s_mapEntity.find(uHandle);
    return found == s_mapEntity.end() ? nullptr : found->second;
}

void EntityManager::DeleteEntity(std::uint32_t uHandle) {
    if (uHandle == 0 || uHandle == kNoEntity) return;
    // RemoveEntity reorders the live list and may free the entity, which must not happen while
    // Update walks that list or the entity itself is running. Until the frame's end the handle
    // still leads to it.
    if (GlobleConfig::m_bUpdating)
        s_listDelay.push_back(uHandle);
    else
        _DeleteEntity(uHandle);
}

void EntityManager::_DeleteEntity(std::uint32_t uHandle) {
    Entity* entity = GetEntity(uHandle);
    // Also the case of a handle that was put off twice in one frame: the second finds nothing.
    if (!entity) {
        if (GlobleConfig::m_bLogOtherInfo) DebugCustom::LogWarning("_DeleteEntity fail ");
        return;
    }
    // Goes before the destroy notices are sent, so that a listener who asks for the handle gets
    // null and can't delete it again. The pointer stays good, as the live list owns the entity.
    s_mapEntity.erase(uHandle);
    for (const auto& manager : s_managers)
        if (manager->m_Type == entity->GetEntityType()) return manager->RemoveEntity(*entity);
}

void EntityManager::RemoveEntity(Entity& ent) {
    const auto found =
        std::find_if(m_live.begin(), m_live.end(), [&](const auto& live) { return live.get() == &ent; });
    if (found == m_live.end()) return;
    // Taken out before OnDestroy, whose listeners may make or delete other entities and so change
    // the list. The last one fills the gap, so the order of the list isn't kept.
    std::unique_ptr<Entity> entity = std::move(*found);
    *found = std::move(m_live.back());
    m_live.pop_back();
    entity->OnDestroy();
    if (!PushToPool(entity)) entity->Destroy();
}

// Takes `ent` over only when it returns true; otherwise the caller still owns it and has to
// destroy it. With a limit of 64, the 65th is refused.
bool EntityManager::PushToPool(std::unique_ptr<Entity>& ent) {
    const bool isWanted = ent->IsAlwaysCached() || ent->GetCacheTime() > 0;
    const bool isUseful = ent->IsInited() && ent->GetRes();
    if (!isWanted || !isUseful || m_uCacheMax == 0 || m_uCurCacheNums >= m_uPushPoolMax) return false;
    ent->RestoreMaterial();
    ent->SetActive(false);
    // Away from its old parent, with which it would otherwise go while it waits.
    ent->GetObject()->SetParent(EntityParentSingleton::GetInstance().ParentOf(m_Type), false);
    const std::uint32_t resID = ent->GetEntityBaseInfo().m_nResID;
    auto list = std::find_if(m_mapCache.begin(), m_mapCache.end(),
                             [resID](const Cached& cached) { return cached.resID == resID; });
    if (list == m_mapCache.end()) list = m_mapCache.insert(list, Cached{resID, {}});
    list->entities.push_back(std::move(ent));
    ++m_uCurCacheNums;
    return true;
}

std::unique_ptr<Entity> EntityManager::TryGetEntityFromCache(std::uint32_t uNewHandle,
                                                             EntityInitNotify notify,
                                                             const EntityBaseInfo& info) {
    for (Cached& cached : m_mapCache) {
        // The resource alone decides; all else in the record is left to ReAlive. A list may be
        // empty here until UpdateCacheEntity clears it away.
        if (cached.resID != info.m_nResID || cached.entities.empty()) continue;
        std::unique_ptr<Entity> entity = std::move(cached.entities.front());
        cached.entities.erase(cached.entities.begin());
        --m_uCurCacheNums;
        entity->ReAlive(uNewHandle, std::move(notify), info);
        return entity;
    }
    return nullptr;
}

// At most one of each resource goes in a frame.
void EntityManager::UpdateCacheEntity(float fDTime) {
    for (Cached& cached : m_mapCache) {
        std::unique_ptr<Entity> expired;
        for (auto& entity : cached.entities) {
            entity->SetCacheTime(entity->GetCacheTime() - fDTime);
            // Below 0, not at 0: with 0.01 s left, a frame of 0.016 s ends it. Those that are
            // always cached count down too, but stay. The loop goes on after a find, so that the
            // others age as well.
            if (!expired && entity->GetCacheTime() < 0 && !entity->IsAlwaysCached())
                expired = std::move(entity);
        }
        if (!expired) continue;
        // The move above left a null in the list, which has to go before the next walk calls
        // through it.
        std::erase(cached.entities, nullptr);
        --m_uCurCacheNums;
        expired->Destroy();
    }
    std::erase_if(m_mapCache, [](const Cached& cached) { return cached.entities.empty(); });
}

void EntityManager::ForceClearCachedEntity() {
    for (Cached& cached : m_mapCache)
        for (const auto& entity : cached.entities) {
            if (const SceneObject* object = entity->GetObject(); object && !object->Name().empty())
                DebugCustom::LogError("强制删除 " + object->Name());
            // The next frame takes it below 0, and UpdateCacheEntity ends it then. Three of one
            // resource need three frames; those that are always cached stay.
            entity->SetCacheTime(0);
        }
}

void EntityManager::ReleaseCache() {
    m_uCurCacheNums = 0;
    for (const Cached& cached : std::exchange(m_mapCache, {}))
        for (const auto& entity : cached.entities) entity->Destroy();
}

void EntityManager::Update(const FrameTime& time) {
    // By index, with the size read anew: an updated entity may create others, which can move the
    // list's storage. Those are updated in the same pass.
    for (std::size_t i = 0; i < m_live.size(); ++i) m_live[i]->Update(time);
}

void EntityManager::SingletonUpdate(const FrameTime& time) {
    const Updating updating;
    for (const auto& manager : s_managers) manager->Update(time);
}

void EntityManager::SingletonAfterUpdate(const FrameTime& time) {
    // The flag is down again by now, so a deletion that one of these sets off happens at once.
    // What enters a pool here is aged by this same frame below.
    for (const std::uint32_t uHandle : std::exchange(s_listDelay, {})) _DeleteEntity(uHandle);
    for (const auto& manager : s_managers) manager->UpdateCacheEntity(static_cast<float>(time.realDelta));
}

void EntityManager::DeleteAllEntity() {
    // Every handle is forgotten before the first notice goes out, so that listeners find none of
    // the entities that are ending. Pools are neither filled nor emptied here.
    s_listDelay.clear();
    s_preloadedEntity.clear();
    s_mapEntity.clear();
    for (const auto& manager : s_managers)
        for (const auto& entity : std::exchange(manager->m_live, {})) {
            entity->OnDestroy();
            entity->Destroy();
        }
}

void EntityManager::SetGlobalCacheTime(eEntityType type, float fTime) {
    // Entities that have time of their own left keep it; CreateEntity reads this only for those
    // without.
    for (const auto& manager : s_managers)
        if (manager->m_Type == type) manager->m_fGlobalCacheTime = fTime;
}

void EntityManager::ForceClearAllCachedEntity() {
    for (const auto& manager : s_managers) manager->ForceClearCachedEntity();
}

void EntityManager::AddPreLoadEntity(ePreloadResType type, std::uint32_t uHandle) {
    s_preloadedEntity[type].push_back(uHandle);
}

void EntityManager::DeletePreloadEntity(ePreloadResType type) {
    // The list is emptied first. Handles that somebody has deleted already do no harm, as
    // DeleteEntity ignores them.
    for (const std::uint32_t uHandle : std::exchange(s_preloadedEntity[type], {})) DeleteEntity(uHandle);
}

void EntityManager::DeleteAllPreloadEntity() {
    using enum ePreloadResType;
    for (const ePreloadResType type : {GamePersist, RoleDepend, SceneDepend}) DeletePreloadEntity(type);
}
