#pragma once
#include <array>
#include <unordered_map>

#include "PellorEngine/entities/Entity.h"

/// The folders of the scene in which entities stand.
class EntityParentSingleton {
public:
    static EntityParentSingleton& GetInstance();
    SceneObject* ParentOf(eEntityType type);
    /// For those of no type.
    SceneObject* SceneObjParent();
    /// Where objects wait that are used again as long as the program runs.
    SceneObject* BoneEntityPersistGoParent();
    SceneObject* EffectEntityPersistGoParent();

private:
    std::array<Ref<SceneObject>, 8> m_parents;
    Ref<SceneObject> m_sceneObjects, m_bonePersist, m_effectPersist;
};

/// All entities: there is one manager for each type. A handle leads to an entity until that is deleted, and
/// is never used again.
///     m_ent = EntityManager::CreateEntity(eEntityType::eEffectEntity, {this, &Mark::OnLoaded}, info);
///     ...
///     EntityManager::DeleteEntity(m_ent);
class EntityManager {
public:
    static constexpr std::uint32_t kNoEntity = ~0u;
    enum class ePreloadResType { GamePersist, RoleDepend, SceneDepend, Max };

    /// From here on entities can be made, until Shutdown ends all of them.
    static void Init();
    static void Shutdown();

    /// kNoEntity for a type that nobody makes. One that waits for reuse comes back with all it was before
    /// its record.
    static std::uint32_t CreateEntity(eEntityType eType, EntityInitNotify notify, const EntityBaseInfo& info);
    static Entity* GetEntity(std::uint32_t uHandle);
    template <typename T>
    static T* Get(std::uint32_t uHandle) {
        return dynamic_cast<T*>(GetEntity(uHandle));
    }
    /// Of an unknown one, 0 and kNoEntity: nothing. While entities are updated it happens at the frame's end.
    static void DeleteEntity(std::uint32_t uHandle);
    static std::size_t GetEntitysNum() { return s_mapEntity.size(); }
    static void DeleteAllEntity();

    /// Seconds for which new entities of the type wait for reuse, if nobody gives them a time.
    static void SetGlobalCacheTime(eEntityType type, float fTime);
    /// Those that wait go in the next frames.
    static void ForceClearAllCachedEntity();

    /// What is made before anybody needs it, so that it is there at once.
    static void AddPreLoadEntity(ePreloadResType type, std::uint32_t uHandle);
    static void DeletePreloadEntity(ePreloadResType type);
    static void DeleteAllPreloadEntity();

    static void SingletonUpdate(const FrameTime& time);
    static void SingletonAfterUpdate(const FrameTime& time);

    virtual ~EntityManager() = default;

protected:
    EntityManager(eEntityType type, std::size_t uCacheMax, std::size_t uPushPoolMax)
        : m_Type(type), m_uCacheMax(uCacheMax), m_uPushPoolMax(uPushPoolMax) {}
    virtual std::unique_ptr<Entity> Make(std::uint32_t uHandle, EntityInitNotify notify,
                                         const EntityBaseInfo& info) const = 0;

private:
    struct Cached {
        std::uint32_t resID;
        std::vector<std::unique_ptr<Entity>> entities;  // the earliest first
    };
    std::unique_ptr<Entity> TryGetEntityFromCache(std::uint32_t uNewHandle, EntityInitNotify notify,
                                                  const EntityBaseInfo& info);
    bool PushToPool(std::unique_ptr<Entity>& ent);
    void RemoveEntity(Entity& ent);
    void Update(const FrameTime& time);
    void UpdateCacheEntity(float fDTime);
    void ForceClearCachedEntity();
    void ReleaseCache();
    static void _DeleteEntity(std::uint32_t uHandle);

    static inline std::uint32_t s_uHandle = 0;
    static inline std::unordered_map<std::uint32_t, Entity*> s_mapEntity;
    static inline std::vector<std::uint32_t> s_listDelay;  // to be deleted
    static inline std::map<ePreloadResType, std::vector<std::uint32_t>> s_preloadedEntity;

    eEntityType m_Type;
    std::size_t m_uCacheMax;     // 0: none is used again
    std::size_t m_uPushPoolMax;  // so many wait at most
    std::size_t m_uCurCacheNums = 0;
    float m_fGlobalCacheTime = 0;
    std::vector<Cached> m_mapCache;
    std::vector<std::unique_ptr<Entity>> m_live;
};

/// The manager of a type whose entities are all of one class.
template <typename T, eEntityType type, std::size_t cacheMax = 32, std::size_t pushPoolMax = 64>
class EntityFactory : public EntityManager {
public:
    EntityFactory() : EntityManager(type, cacheMax, pushPoolMax) {}

protected:
    std::unique_ptr<Entity> Make(std::uint32_t uHandle, EntityInitNotify notify,
                                 const EntityBaseInfo& info) const override {
        return std::make_unique<T>(uHandle, std::move(notify), type, info);
    }
};
