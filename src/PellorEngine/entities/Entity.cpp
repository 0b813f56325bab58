/*
 * Carries an entity from its data to an object in the scene and back. Update starts the loading,
 * waits for the resource, makes the object, applies the stored data and then tells those who wait.
 * Setters store their value and also pass it on when the object exists, so most can be called at
 * any time. At the end OnDestroy tells listeners and lets go of what hangs on it, while Destroy
 * gives up object and resource; ReAlive starts again with the object that was kept.
 */
#include "PellorEngine/entities/Entity.h"

#include "ImitatorLib/CachInfo.h"
#include "ImitatorLib/CookData.h"
#include "ImitatorLib/StateMachine.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/entities/EffectEntity.h"
#include "PellorEngine/entities/EntityManager.h"
#include "PellorEngine/entities/GameObjectHelper.h"
#include "PellorEngine/resources/PackageRegistry.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"
#include "platform/SceneObject.h"
#include "platform/TypeName.h"
#include "platform/scene3d/Animator.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Frustum.h"
#include "platform/scene3d/ModelView.h"
#include "platform/scene3d/Particles.h"
#include "platform/scene3d/Raycast.h"

Entity::Entity(std::uint32_t uHandle, EntityInitNotify notify, eEntityType type, const EntityBaseInfo& info)
    : m_EntityBaseInfo(info), m_uHandle(uHandle), m_EntityType(type), m_hasParent(info.m_parent) {
    if (notify) m_InitNotify.push_back(std::move(notify));
}

bool Entity::Update(const FrameTime&) {
    // The parent has been destroyed, so this goes too. SetParent and ReParent keep the flag and
    // the reference in step, or a released child would be deleted here.
    if (m_hasParent && !m_EntityBaseInfo.m_parent) {
        EntityManager::DeleteEntity(m_uHandle);
        return false;
    }
    if (std::exchange(m_bNeedLoadResource, false)) {
        // A place loads nothing: it gets a bare object and is marked as done here, without
        // OnInited.
        if (IsPlace()) {
            m_Object = SceneObject::Create(m_EntityBaseInfo.m_strName, GetParent());
            UpdateEntityInfo();
            m_bNotified = true;
            return m_bActive;
        }
        // If this gives nothing, each later Update returns early, so no object comes and nobody is
        // told.
        m_res = ResourceManagerFactory::LoadResource(m_EntityBaseInfo.m_nResID, {});
        if (!m_res)
            DebugCustom::LogError(m_EntityBaseInfo.m_strName + " cannot find res ,ID：" +
                                  NumberText(m_EntityBaseInfo.m_nResID) + ",Type：" +
                                  std::string(EnumName(m_EntityBaseInfo.m_eResType)));
        return m_bActive;
    }
    if (m_bNotified || !m_res) return m_bActive;
    m_fEntityInitProcess = m_res->GetDownLoadProcess();
    if (m_res->IsLoading()) return m_bActive;
    // One that ReAlive has brought back still has its object, and only gets its new data below.
    if (!m_Object) LoadGameObjectByRes();
    if (m_Object) UpdateEntityInfo();
    // Also without an object, when loading has failed, so those who wait get an answer and must
    // check for it.
    OnInited();
    return m_bActive;
}

SceneObject* Entity::GetParent() const {
    SceneObject* parent = m_EntityBaseInfo.m_parent.Get();
    return parent ? parent : EntityParentSingleton::GetInstance().ParentOf(m_EntityType);
}

void Entity::LoadGameObjectByRes() {
    if (m_res->IsLoaded()) m_Object = m_res->Instantiate(GetParent());
    m_pAnimator = m_Object ? m_Object->GetBelow<Animator>(true) : nullptr;
}

void Entity::UpdateEntityInfo() {
    // Needs m_Object. This is a reference, so what the setters below store shows in it at once.
    const EntityBaseInfo& info = m_EntityBaseInfo;
    m_Object->SetPosition(info.m_vPos);
    m_Object->SetRotation(RotationOrNone(info.m_vRotate));
    m_Object->SetScale(info.m_vScale);
    // Layer 0 stands for "not chosen". SetLayer stores the result, so a usual layer other than 0
    // counts as chosen from then on.
    SetLayer(info.ilayer == 0 ? UsualLayer() : info.ilayer);
    SetCastShadow(info.m_bCastShadow);
    SetReceShadow(info.m_bReceShadow);
    m_Object->SetActive(m_bActive);
    // The type goes back to ST_ORIGIN first, so that ApplyMaterial takes the tints of the new
    // model for its own and keeps them.
    if (const ShaderType type = std::exchange(m_curMatType, ST_ORIGIN); type != ST_ORIGIN)
        ApplyMaterial(type, m_color, m_fMatValue);
    if (m_fAlpha != 1) SetAlpha(m_fAlpha);
    m_EntityBaseInfo.m_vSize = GetBoxBound().Size();
}

std::int32_t Entity::UsualLayer() const {
    return m_Object->Parent()->Layer();
}

void Entity::OnInited() {
    m_fEntityInitProcess = 1;
    m_bNotified = true;
    if (m_Object) {
        // A reused object has its helper already.
        m_GameObjectHelper = m_Object->GetOrAdd<GameObjectHelper>();
        m_GameObjectHelper->SetHelpObject(this);
        if (GlobleConfig::m_bOptimeshSkinMesh) PrepareMeshData();
    }
    // A listener may delete this entity or change the list, so the loop runs over a copy and asks
    // before each call whether the entity is still there.
    const Ref<Entity> self = this;
    for (const EntityInitNotify& notify : std::vector(m_InitNotify))
        if (self) notify(*this);
}

void Entity::ReAlive(std::uint32_t uNewHandle, EntityInitNotify notify, const EntityBaseInfo& info) {
    m_uHandle = uNewHandle;
    m_EntityBaseInfo = info;
    m_hasParent = static_cast<bool>(info.m_parent);
    m_InitNotify.clear();
    if (notify) m_InitNotify.push_back(std::move(notify));
    // Makes the next Update apply the new data and tell the new listener, although the resource is
    // there already.
    m_bNotified = false;
    m_bActive = true;
    m_fCache = 0;
    if (m_Object) m_Object->SetParent(GetParent(), false);
    // Back to idle without a blend, so nothing shows of the last user's movement.
    if (m_pAnimator) m_pAnimator->Play(m_pAnimator->idle, Animator::Wrap::Loop, 0);
    if (!m_GameObjectHelper) return;
    // These callbacks belong to the last user and mustn't be called for the new one.
    m_GameObjectHelper->SetCallBackOnHitPoint({});
    m_GameObjectHelper->SetCallBackOnGeneralAnimPoint({});
    m_GameObjectHelper->SetCallBackOnShakeCameraAnimPoint({});
    m_GameObjectHelper->SetCallBackOnFreezePoint({});
    m_GameObjectHelper->SetCallBackOnSearchAnimPoint({});
    m_GameObjectHelper->SetCallBackFootOnGround({});
}

void Entity::SetActive(bool bActive) {
    m_bActive = bActive;
    if (!m_Object) return;
    // Without a joined mesh, switching the object off is enough.
    if (!m_bMeshOptimized) return m_Object->SetActive(bActive);
    // The joined mesh stays as it is.
    m_Object->SetPosition(m_EntityBaseInfo.m_vPos);
    // The stored position is back by now, which undoes an earlier move out of sight; showing it
    // needs no more.
    if (bActive) return m_Object->SetActive(true);
    const Vec3 place = m_Object->WorldPosition();
    // Hidden by height alone: from (4, 0, 7) it goes to (4, m_iInActiveHeight, 7), and the object
    // stays switched on.
    m_Object->SetWorldPosition({place.x, GlobleConfig::m_iInActiveHeight, place.z});
}

void Entity::PrepareMeshData() {
    Model* skinned = m_Object->GetBelow<Model>(true);
    const bool isInWindow = m_Object->GetAbove<ModelView>() != nullptr;
    // Only a model with joints is joined with others, and not one in a window.
    if (!skinned || !skinned->Data() || skinned->Data()->joints.empty() || isInWindow) return;
    const auto* data = m_Object->Get<ImitatorLib::MeshCookingData>();
    const ResInfoPtr& info = m_res->GetResInfo();
    const AssetPtr baked =
        data ? FindAsset(data->m_MeshCookData) : MeshCookHelperManager::GetInstance()->Find(info->strName);
    // The data hangs on the resource and is made by the first entity that needs it; later ones add
    // their model to the same.
    if (!info->m_cookData)
        info->m_cookData = std::make_shared<ImitatorLib::CookData>(
            info->strName, baked, EntityParentSingleton::GetInstance().ParentOf(eEntityType::eBoneEntity));
    info->m_cookData->BuildCookData(*skinned);
    // From here on SetActive moves the object instead of switching it off, and Destroy must take
    // it out of the joined mesh.
    m_bMeshOptimized = true;
}

void Entity::OnDestroy() {
    // Listeners come first, while user strings and children are still there. The list is emptied
    // before the calls, so what they add to it doesn't disturb the loop.
    for (const EntityDestroyNotify& notify : std::exchange(m_DestroyNotify, {})) notify(*this);
    m_InitNotify.clear();
    m_UserString.clear();
    if (m_fAlpha != 1) SetAlpha(1);  // somebody else may get the object
    evtIn = evtOut = {};
    // Needs the object to find what hangs below it, so this has to happen before Destroy.
    ReParent();
}

void Entity::Destroy() {
    if (m_Object) {
        // The tint must be its own again before a pool can pass the object on.
        if (m_curMatType != ST_ORIGIN) RestoreMaterial();
        // Only PrepareMeshData sets the flag, and it has used m_res by then, so m_res needs no
        // check here.
        if (std::exchange(m_bMeshOptimized, false) && m_res->GetResInfo()->m_cookData)
            m_res->GetResInfo()->m_cookData->DestroyGameObject(*m_Object);
        const auto pool = m_res ? m_res->GetResInfo()->m_CacheInfo : nullptr;
        // Kept for reuse only if the resource has a pool and the switch is on; else the object is
        // destroyed.
        if (pool && GlobleConfig::m_bOptimzieLoad)
            pool->DestroyInstance(m_Object.Get());
        else
            SceneObject::Destroy(m_Object);
        m_Object = nullptr;
    }
    // Last, because the steps above still ask the resource for its joined mesh and its pool.
    ResourceManagerFactory::UnLoadResource(std::exchange(m_res, {}));
}

// What hung on this one goes back, and an effect lets its last particles die; in a window it ends at once.
void Entity::ReParent() {
    const bool isInWindow = m_Object && m_Object->GetAbove<ModelView>();
    for (const childRecord& record : std::exchange(m_ChildEntity, {})) {
        if (!record.child || !m_Object) continue;
        // Climbs from the child until it meets this object, so a child on a bone deep in the
        // skeleton is found too.
        const SceneObject* at = record.child->Parent();
        while (at && at != m_Object.Get()) at = at->Parent();
        if (!at) continue;  // it hangs elsewhere by now
        record.child->SetParent(record.parent.Get());
        if (!record.ent) continue;
        // The entity's own data must follow the object. Otherwise its next Update would find the
        // old parent gone and delete it before the last particles have died.
        record.ent->m_EntityBaseInfo.m_parent = record.parent;
        record.ent->m_hasParent = static_cast<bool>(record.parent);
        if (auto* effect = dynamic_cast<EffectEntity*>(record.ent.Get())) {
            if (isInWindow) effect->SetActive(false);
            effect->StopParticles();
        }
    }
}

void Entity::AddChildRecord(SceneObject& child, SceneObject* origParent, Entity& ent) {
    // Children that have gone are cleared out here, so the list doesn't grow with each effect.
    std::erase_if(m_ChildEntity, [](const childRecord& record) { return !record.child; });
    const bool isKnown = std::any_of(m_ChildEntity.begin(), m_ChildEntity.end(),
                                     [&](const childRecord& record) { return record.child.Get() == &child; });
    // The first record stays. An effect that moves from the hand to the head of the same figure
    // would otherwise have the hand as the parent to go back to.
    if (!isKnown) m_ChildEntity.push_back({&child, origParent, &ent});
}

void Entity::SetParent(SceneObject* parent) {
    m_EntityBaseInfo.m_parent = parent;
    // With null it goes below the common parent of its type and no longer ends with anyone.
    m_hasParent = parent != nullptr;
    if (m_Object) m_Object->SetParent(GetParent(), false);
}

Vec3 Entity::GetPos() const {
    if (m_Object) return m_Object->WorldPosition();
    const SceneObject* parent = m_EntityBaseInfo.m_parent.Get();
    // Before there is an object the place is worked out from the parent: one at (10, 0, 0),
    // neither turned nor scaled, and a position of (1, 0, 0) give (11, 0, 0). The 1 in Vec4 lets
    // the parent's own place count. The result is in the world, while SetPos takes a place
    // relative to the parent.
    return parent ? Vec3(parent->LocalToWorld() * Vec4(m_EntityBaseInfo.m_vPos, 1)) : m_EntityBaseInfo.m_vPos;
}

Quat Entity::GetRotate() const {
    if (m_Object) return m_Object->WorldRotation();
    const SceneObject* parent = m_EntityBaseInfo.m_parent.Get();
    const Quat own = RotationOrNone(m_EntityBaseInfo.m_vRotate);
    // The parent's rotation stands on the left, so the own one is applied within it.
    return parent ? parent->WorldRotation() * own : own;
}

void Entity::SetPos(Vec3 vPos) {
    m_EntityBaseInfo.m_vPos = vPos;
    if (m_Object) m_Object->SetPosition(vPos);
}

void Entity::SetRot(Quat vRot) {
    m_EntityBaseInfo.m_vRotate = vRot;
    if (m_Object) m_Object->SetRotation(RotationOrNone(vRot));
}

void Entity::SetDirection(Vec3 eularAngle, float fRotateAngel) {
    // The turn stands on the right, so it goes about the entity's own upright axis and not that of
    // the world.
    SetRot(FromEuler(eularAngle) * FromEuler({0, fRotateAngel, 0}));
}

void Entity::SetScale(Vec3 vScale) {
    m_EntityBaseInfo.m_vScale = vScale;
    if (m_Object) m_Object->SetScale(vScale);
}

Model* Entity::FindBind(std::string_view boneName) const {
    Model* model = m_Object ? m_Object->GetBelow<Model>(true) : nullptr;
    // Looks only at the first model below the object.
    return model && model->Has(boneName) ? model : nullptr;
}

SceneObject* Entity::GetBind(std::string_view boneName) const {
    // Without that bone the caller gets the node of the model, else the whole object, and null
    // only before there is one.
    if (Model* model = FindBind(boneName)) return model->Node(boneName);
    const Model* own = m_Object ? m_Object->GetBelow<Model>(true) : nullptr;
    return own ? own->Owner() : m_Object.Get();
}

Vec3 Entity::GetBindPos(std::string_view boneName) const {
    const Model* model = FindBind(boneName);
    return model ? model->NodePosition(boneName) : GetPos();
}

void Entity::SetLayer(std::int32_t layer) {
    m_EntityBaseInfo.ilayer = layer;
    if (!m_Object) return;
    m_Object->Visit(
        [layer](SceneObject& object) {
            // The mask keeps its layer, whatever the figure is moved to.
            if (object.Name() != "FogOfWarMask") object.SetLayer(layer);
        },
        true);
}

void Entity::SetCastShadow(bool bCaster) {
    m_EntityBaseInfo.m_bCastShadow = bCaster;
    if (!m_Object) return;
    for (Model* model : m_Object->AllBelow<Model>(true)) model->castsShadow = bCaster;
    // The joined mesh belongs to the resource, so this reaches beyond the one entity.
    if (m_bMeshOptimized && m_res->GetResInfo()->m_cookData)
        m_res->GetResInfo()->m_cookData->SetShadow(bCaster);
}

void Entity::SetReceShadow(bool bRece) {
    m_EntityBaseInfo.m_bReceShadow = bRece;
    if (!m_Object) return;
    for (Model* model : m_Object->AllBelow<Model>(true)) model->receivesShadow = bRece;
}

void Entity::SetRenderQueue(RenderQueue queue) {
    // The queue isn't stored, so this counts only for models that are there at the call.
    if (!m_Object) return;
    for (Model* model : m_Object->AllBelow<Model>(true)) model->renderQueue = static_cast<int>(queue);
}

void Entity::DrawMesh(const RenderTexture& renderTexture) const {
    // The models move to this layer for one picture and the camera sees nothing else, so other
    // things must stay out of it.
    constexpr int kAlone = 31;
    Camera* camera = Camera::Main();
    if (!m_Object || !camera) return;
    std::vector<std::pair<SceneObject*, int>> layers;
    for (const Model* model : m_Object->AllBelow<Model>()) {
        layers.emplace_back(model->Owner(), model->Owner()->Layer());
        model->Owner()->SetLayer(kAlone);
    }
    const std::uint32_t before = std::exchange(camera->layers, 1u << kAlone);
    camera->Render(renderTexture);
    camera->layers = before;
    // Each goes back to the layer it had, as parts of one figure may differ.
    for (const auto& [object, layer] : layers) object->SetLayer(layer);
}

Box Entity::GetMeshBounds() const {
    if (!m_Object) return {GetPos(), GetPos()};
    // Starts inside out, so the first part replaces both corners. Parts from 0 to 2 and from 1 to
    // 5 give 0 to 5.
    Box box{Vec3(std::numeric_limits<float>::max()), Vec3(std::numeric_limits<float>::lowest())};
    for (const Model* model : m_Object->AllBelow<Model>(true)) {
        const Box part = model->WorldBounds();
        box = {glm::min(box.low, part.low), glm::max(box.high, part.high)};
    }
    // Still inside out means that there was no model; then it is a single point at the entity's
    // place.
    return box.low.x > box.high.x ? Box{GetPos(), GetPos()} : box;
}

Box Entity::GetBoxBound() const {
    const Solid* solid = m_Object ? m_Object->GetBelow<Solid>(true) : nullptr;
    // Measured by the first solid, not by what is drawn; without one the box is a default one.
    return solid ? solid->Bounds().Moved(solid->Owner()->LocalToWorld()) : Box();
}

std::vector<Vec3> Entity::GetBoundCenters() const {
    std::vector<Vec3> centers;
    if (m_Object)
        for (const Model* model : m_Object->AllBelow<Model>(true))
            if (model->Data() && !model->Data()->joints.empty()) centers.push_back(model->Bounds().Center());
    return centers;
}

void Entity::SetBoxBoundCenter(Vec3 center) {
    if (Solid* solid = m_Object ? m_Object->GetBelow<Solid>(true) : nullptr) solid->center = center;
}

bool Entity::IsStillSee() const {
    const Camera* camera = Camera::Main();
    if (!camera || !m_Object || !m_Object->ActiveInHierarchy()) return false;
    const Box box = GetMeshBounds();
    // Tests a ball around the box: a size of (2, 2, 1) has a diagonal of 3 and so a radius of 1.5.
    // The ball is larger than the box, so near the edge of the view it can say yes when the box is
    // just outside.
    return camera->GetFrustum().Sees(box.Center(), glm::length(box.Size()) / 2);
}

void Entity::SetAlpha(float fAlpha) {
    // Stored before the check, so UpdateEntityInfo can apply it when the object comes.
    m_fAlpha = fAlpha;
    if (!m_Object) return;
    for (Model* model : m_Object->AllBelow<Model>(true)) model->SetAlpha(fAlpha);
    for (Particles* particles : m_Object->AllBelow<Particles>(true)) particles->alpha = fAlpha;
}

void Entity::ApplyMaterial(ShaderType eType, Color color, float value) {
    // Only on leaving ST_ORIGIN do the models show their own tints; from one effect to the next
    // they would give that of the effect.
    const bool isOwn = m_curMatType == ST_ORIGIN;
    m_curMatType = eType;
    m_color = color;
    m_fMatValue = value;
    if (!m_Object) return;
    for (Model* model : m_Object->AllBelow<Model>(true)) {
        // Models with the default tint aren't noted.
        if (isOwn && model->Tint() != Color()) m_orgMat.emplace_back(model, model->Tint());
        ShaderManager::UpdateMaterial(*model, eType, color, value);
    }
    if (eType != ST_ORIGIN) return;
    // After UpdateMaterial, so that the noted tints have the last word. A model may have gone
    // since.
    for (const auto& [model, tint] : std::exchange(m_orgMat, {}))
        if (model) model->SetTint(tint);
}

StateMachine* Entity::AddFSMComponent(std::string_view strPath, bool bAdd) {
    StateMachine* machine = m_Object ? m_Object->GetBelow<StateMachine>(true) : nullptr;
    // One that is there already is given back, whatever path was asked for.
    if (machine || !bAdd || !m_Object) return machine;
    const AssetPtr asset = StateMachinesResouceManager::GetInstance()->Find(ResInfo::NameOf(strPath));
    const SceneObject* made = asset ? asset->Template() : nullptr;
    // The copy is made below this object and the machine is looked up in it; without a template
    // the answer is null.
    return made ? SceneObject::Instantiate(*made, m_Object.Get())->GetBelow<StateMachine>(true) : nullptr;
}

void Entity::SetUserString(std::string_view strKey, std::string strUserString) {
    m_UserString.insert_or_assign(std::string(strKey), std::move(strUserString));
}

const std::string* Entity::GetUserString(std::string_view strKey) const {
    const auto found = m_UserString.find(strKey);
    // Points into the table, which OnDestroy clears, so a caller who needs the text longer must
    // copy it.
    return found == m_UserString.end() ? nullptr : &found->second;
}
