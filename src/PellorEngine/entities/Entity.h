#pragma once
#include <map>

#include "PellorEngine/entities/EntityBaseInfo.h"
#include "PellorEngine/resources/Resource.h"
#include "PellorEngine/scenes/ShaderManager.h"
#include "platform/FrameTime.h"
#include "platform/scene3d/ModelData.h"

class Animator;
class Entity;
class GameObjectHelper;
class Model;
class RenderTexture;
class StateMachine;

enum class eEntityType : std::int32_t {
    eStaticEntity,
    eDynamicEntity,
    eBoneEntity,
    eComponentEntity,
    eSoundEntity,
    eTerrainEntity,
    eEffectEntity,
    eShatterEntity,
};

/// Lower numbers are drawn first.
enum class RenderQueue : std::int32_t {
    Background = 1000,
    ParallaxLayers = 1100,
    GroundLines = 1200,
    StaticGeometry = 2000,
    XRay = 2100,
    DynamicGeometry = 2200,
    OutLine = 2300,
    Dissolve = 2310,
    Water = 2350,
    AlphaTest = 2400,
    Transparent = 3000,
    ScreenLines = 3100,
    Overlay = 4000,
};

/// It has loaded or failed: told in a later frame, never inside the call that makes the entity.
using EntityInitNotify = Delegate<void(Entity&)>;
using EntityDestroyNotify = Delegate<void(Entity&)>;

/// One thing that stands in a scene or a window: it loads its resource, shows what that holds, and gives both
/// back. EntityManager makes it and owns it; keep the handle or a Ref. What is asked of it before its object
/// is there happens when that comes. One without a resource is an empty object, which is there at once.
class Entity : public Object {
public:
    /// Only EntityManager makes them.
    Entity(std::uint32_t uHandle, EntityInitNotify notify, eEntityType type, const EntityBaseInfo& info);

    std::uint32_t GetEntityHandle() const { return m_uHandle; }
    eEntityType GetEntityType() const { return m_EntityType; }
    const EntityBaseInfo& GetEntityBaseInfo() const { return m_EntityBaseInfo; }
    virtual bool IsStaticEntity() const { return m_EntityBaseInfo.m_bStatic; }
    const ResourcePtr& GetRes() const { return m_res; }
    std::int32_t GetMemorySize() const { return m_res ? m_res->GetResInfo()->iSize : 0; }
    /// Null until it has loaded, and when the resource is nothing that can be seen.
    SceneObject* GetObject() const { return m_Object.Get(); }
    bool IsInited() const { return GetObject() != nullptr; }
    /// Whether nothing more will come: it is there, or can't be had.
    bool IsSettled() const { return m_bNotified || (!m_bNeedLoadResource && !m_res); }
    float GetDownLoadProcess() const { return m_fEntityInitProcess; }

    /// Who was to hear that it has loaded or failed doesn't any more.
    void RemoveNotify(const EntityInitNotify& notify) { std::erase(m_InitNotify, notify); }
    /// It goes; its object is still there.
    void AddDestroyNofity(EntityDestroyNotify notify) { m_DestroyNotify.push_back(std::move(notify)); }
    void RemoveDestroyNofity(const EntityDestroyNotify& notify) { std::erase(m_DestroyNotify, notify); }

    /// Seconds for which a deleted entity waits, hidden, for somebody who wants the same.
    float GetCacheTime() const { return m_fCache; }
    void SetCacheTime(float fCache) { m_fCache = fCache; }
    /// It waits for ever.
    bool IsAlwaysCached() const { return m_bAlwaysCached; }
    void SetAlwaysCached(bool bCache) { m_bAlwaysCached = bCache; }

    bool IsActive() const { return m_bActive; }
    virtual void SetActive(bool bActive);
    /// Below another object, with its place as seen from there; none: in the world. It goes with its parent.
    void SetParent(SceneObject* parent);
    /// In the world; before it has loaded, where it will be.
    Vec3 GetPos() const;
    Quat GetRotate() const;
    Vec3 GetForward() const { return GetRotate() * Vec3(0, 0, 1); }
    Vec3 GetScale() const { return m_EntityBaseInfo.m_vScale; }
    virtual void SetPos(Vec3 vPos);
    /// The turn about its own upright axis comes after the angles.
    virtual void SetDirection(Vec3 eularAngle, float fRotateAngel = 0);
    virtual void SetRot(Quat vRot);
    virtual void SetScale(Vec3 vScale);
    /// The model that has a node of that name: its own or, for figures, one that it wears. Null for none.
    virtual Model* FindBind(std::string_view boneName) const;
    /// That node, to hang things on. Without one: its object.
    SceneObject* GetBind(std::string_view boneName) const;
    Vec3 GetBindPos(std::string_view boneName) const;

    /// All that belongs to it, but for what is named "FogOfWarMask".
    void SetLayer(std::int32_t layer);
    /// On the ground of its scene.
    void SetCastShadow(bool bCaster);
    /// It is darker where its scene lies in the shade.
    void SetReceShadow(bool bRece);
    /// After all that has a lower one; things that can be seen through come late in any case.
    void SetRenderQueue(RenderQueue queue);
    /// Its models alone, as the player sees them now.
    void DrawMesh(const RenderTexture& renderTexture) const;
    /// Around all its models, in the world.
    Box GetMeshBounds() const;
    /// Around what is solid of it, in the world; empty at the origin when nothing is.
    Box GetBoxBound() const;
    /// The middles of its moving shapes, in their own coordinates.
    std::vector<Vec3> GetBoundCenters() const;
    /// What is solid of it lies around that place, seen from its object.
    void SetBoxBoundCenter(Vec3 center);

    /// Fades the whole of it: 0 to 1.
    void SetAlpha(float fAlpha);

    /// Another look for the whole of it. `value`: see ShaderManager.
    void ApplyMaterial(ShaderType eType, Color color = {}, float value = 0);
    /// Its own again.
    void RestoreMaterial() { ApplyMaterial(ST_ORIGIN); }

    void SetUserString(std::string_view strKey, std::string strUserString);
    /// Null for an undefined key.
    const std::string* GetUserString(std::string_view strKey) const;

    /// The player sees it, or would if nothing stood before it.
    bool IsStillSee() const;

    Animator* GetAnimator() const { return m_pAnimator.Get(); }
    /// Null before it has loaded.
    GameObjectHelper* GetObjectHelper() const { return m_GameObjectHelper.Get(); }

    /// What its object does by itself, as its artists wrote it down. With `bAdd` one that lacks it gets the
    /// state machine of that name from the package of them. Null without one, and before it has loaded.
    StateMachine* AddFSMComponent(std::string_view strPath = {}, bool bAdd = false);

    /// Somebody comes into an area that belongs to its object, or leaves it.
    Delegate<void(SceneObject&other)> evtIn, evtOut;

    /// An object of somebody else hangs on this one from now on. When this one goes, it returns to its old
    /// parent.
    void AddChildRecord(SceneObject& child, SceneObject* origParent, Entity& ent);

protected:
    friend class EntityManager;
    virtual bool Update(const FrameTime& time);
    /// The resource has come: shows it.
    virtual void LoadGameObjectByRes();
    /// Gives the new object all that was asked for before.
    virtual void UpdateEntityInfo();
    virtual void OnInited();
    virtual void Destroy();
    /// Draws it together with all that have the same model, while that is switched on.
    void PrepareMeshData();
    /// Somebody else wants the same: it begins anew for him.
    virtual void ReAlive(std::uint32_t uNewHandle, EntityInitNotify notify, const EntityBaseInfo& info);
    /// Its folder, or what the record names.
    SceneObject* GetParent() const;
    /// For a record that names none: that of where it stands.
    virtual std::int32_t UsualLayer() const;

    EntityBaseInfo m_EntityBaseInfo;
    Ref<SceneObject> m_Object;
    Ref<Animator> m_pAnimator;
    bool m_bMeshOptimized = false;  // it is drawn by its resource's joined mesh
    ShaderType m_curMatType = ST_ORIGIN;
    Color m_color;
    float m_fMatValue = 0;
    float m_fAlpha = 1;
    std::vector<std::pair<Ref<Model>, Color>> m_orgMat;  // what was tinted before it took on another look

private:
    bool IsPlace() const {
        return m_EntityBaseInfo.m_nResID == 0 && m_EntityBaseInfo.m_eResType == ResType::eRT_UnKnown;
    }
    struct childRecord {
        Ref<SceneObject> child, parent;
        Ref<Entity> ent;
    };
    void OnDestroy();
    void ReParent();

    std::uint32_t m_uHandle;
    eEntityType m_EntityType;
    ResourcePtr m_res;
    bool m_hasParent;
    bool m_bNeedLoadResource = true;
    bool m_bNotified = false;
    bool m_bActive = true;
    bool m_bAlwaysCached = false;
    float m_fCache = 0;
    float m_fEntityInitProcess = 0;
    Ref<GameObjectHelper> m_GameObjectHelper;
    std::vector<EntityInitNotify> m_InitNotify;
    std::vector<EntityDestroyNotify> m_DestroyNotify;
    std::vector<childRecord> m_ChildEntity;
    std::map<std::string, std::string, std::less<>> m_UserString;
};
