/*
 * Gives an entity movement: it stands on the ground of the scene, scales for windows, hangs on
 * bones and plays clips through its animator. Update drives what has to wait: a placing that found
 * no ground is tried again each frame, and the callback of an action is called once its countdown
 * falls below zero. The stored position and scale stay the plain ones, and what a window or a bone
 * needs is put on the object alone. Before the model is there actions are refused, but names and
 * lengths of clips come from the controller's table.
 */
#include "PellorEngine/entities/DynamicEntity.h"

#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/entities/AnimatorControllerHelperManager.h"
#include "PellorEngine/entities/GameObjectHelper.h"
#include "PellorEngine/resources/PackageRegistry.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/SceneObject.h"

static bool MovesUpperHalf(const AnimationAction& uAction) {
    return uAction.eType == eActionType::EAT_upper || uAction.eType == eActionType::EAT_upperlower;
}

/// `clip` is for the whole body, or empty. False when the upper half lacks its own.
static bool SynAnimatorAction(Animator& animator, const AnimationAction& uAction, const std::string& clip) {
    // An empty clip, as for an action of the upper half alone, leaves the movement and speed of
    // the body as they are.
    if (!clip.empty()) {
        animator.speed = uAction.playSpeed;
        animator.Play(clip, uAction.eMode, uAction.crosstime);
    }
    // An action that doesn't move the upper half succeeds without either call; "spine" is tried
    // only when the first PlayUpper fails.
    return !MovesUpperHalf(uAction) || animator.PlayUpper(uAction.strUpper, uAction.eMode) ||
           animator.PlayUpper(uAction.strUpper, uAction.eMode, "spine");
}

std::int32_t DynamicEntity::UsualLayer() const {
    constexpr std::int32_t kMoving = 9;
    const std::int32_t around = Entity::UsualLayer();  // windows and cameras of their own have others
    // Layer 0 around it gives 9, while a parent in layer 5 gives 5. The base reads the object's
    // parent, so there must be an object.
    return around == 0 ? kMoving : around;
}

void DynamicEntity::SetPos(float x, float z, float fHeight) {
    m_EntityBaseInfo.m_vPos.x = x;
    m_EntityBaseInfo.m_vPos.z = z;
    m_fLeastHeight = fHeight;
    m_bNeedUpdatePosLoaded = true;
    UpdatePos();
}

void DynamicEntity::UpdatePos() {
    Vec3 pos = m_EntityBaseInfo.m_vPos;
    const auto ground = SceneManager::GetInstance()->GetTerrainHeight({pos.x, pos.z});
    // Without ground the flag stays set and Update comes back here in the next frame; meanwhile it
    // has its stored height.
    m_bNeedUpdatePosLoaded = !ground;
    // With ground at 3 and a VerifyHeight of 0.5, a least height of 0 gives 3.5 and a least height
    // of 5 gives 5.
    if (ground) pos.y = std::max(m_fLeastHeight, *ground + GlobleConfig::VerifyHeight);
    SetPos(pos);
}

void DynamicEntity::SetPosWithFloorHeight(float x, float z) {
    constexpr float fHeightElapse = 1;
    Vec3 pos(x, m_EntityBaseInfo.m_vPos.y, z);
    const auto ground = SceneManager::GetInstance()->GetTerrainHeight({x, z});
    // A step without ground is finished later by UpdatePos, which goes by m_fLeastHeight and knows
    // no limit for the climb.
    m_bNeedUpdatePosLoaded = !ground;
    // From height 10 it follows ground at 10.8, but not at 12: then the height stays 10, while x
    // and z still change.
    if (ground && std::abs(*ground - pos.y) > fHeightElapse)
        DebugCustom::LogError("距离太大");
    else if (ground)
        pos.y = *ground;
    SetPos(pos);
}

void DynamicEntity::SetPhotoScale(float fScale) {
    m_fPhotoScale = fScale;
    SetPhotoEffectScale(fScale);
}

void DynamicEntity::SetPhotoEffectScale(float fScale) {
    // Multiplies the stored scale without changing it, so repeated calls don't add up: a scale of
    // 2 with a factor of 3 gives 6 each time.
    if (m_Object) m_Object->SetScale(m_EntityBaseInfo.m_vScale * fScale);
}

void DynamicEntity::Bind(SceneObject* bone, Entity* parentEntity) {
    if (!m_Object) return;
    // This must come before SetParent, since it records the present parent as the one to go back
    // to.
    if (parentEntity) parentEntity->AddChildRecord(*m_Object, m_Object->Parent(), *this);
    SetParent(bone);
    // Set on the object itself, so the stored position and rotation outlast the binding.
    m_Object->SetPosition(Vec3(0));
    m_Object->SetRotation({1, 0, 0, 0});
    SetPhotoEffectScale(m_fPhotoScale);
    // Only now, because the usual layer depends on the new parent.
    SetLayer(UsualLayer());
}

bool DynamicEntity::Update(const FrameTime& time) {
    if (m_bNeedUpdatePosLoaded) UpdatePos();
    if (m_uActionCallback) {
        m_evtStartTime -= static_cast<float>(time.delta);
        if (m_evtStartTime < 0) CallBack();
    }
    return Entity::Update(time);
}

void DynamicEntity::UpdateEntityInfo() {
    Entity::UpdateEntityInfo();
    // The base has just set the plain scale, which would undo the factor for the window.
    if (m_fPhotoScale != 1) SetPhotoScale(m_fPhotoScale);
}

void DynamicEntity::Destroy() {
    // A callback that is still waiting is dropped, not called.
    m_uActionCallback = {};
    Entity::Destroy();
}

void DynamicEntity::CallBack() {
    // The member is emptied before the call, so a callback that starts another action can leave
    // its own there without losing it.
    std::exchange(m_uActionCallback, {})();
}

std::string DynamicEntity::ClipOf(std::string_view strName) const {
    if (strName.empty() || m_pAnimator->Has(strName)) return std::string(strName);
    const eAnimStateType state = GlobleConfig::GetActionParam(strName);
    if (state != eAnimStateType::eAnimStateType_Max) {
        const std::string& path = GlobleConfig::GetStateInfo(state).m_strFullStateName;
        // A state "Base.run" gives the clip "run". Without a dot rfind gives npos, and npos + 1 is
        // 0, so the whole name is taken.
        if (std::string clip = path.substr(path.rfind('.') + 1); m_pAnimator->Has(clip)) return clip;
    }
    return std::string(GlobleConfig::s_strStand);
}

bool DynamicEntity::SyncAction(const AnimationAction& uAction) {
    if (!m_pAnimator) return false;
    // The callback may end this entity or its model, so both are looked at again before anything
    // else is touched.
    const Ref<DynamicEntity> self = this;
    CallBack();  // of the one before
    if (!self || !m_pAnimator) return false;
    if (GetObjectHelper()) GetObjectHelper()->SetComboPointStart(false);
    // An action of the upper half alone gets an empty name here, and the rest of the body goes on
    // as before.
    const std::string whole = uAction.eType == eActionType::EAT_full         ? ClipOf(uAction.strFull)
                              : uAction.eType == eActionType::EAT_upperlower ? ClipOf(uAction.strLower)
                                                                             : "";
    if (!SynAnimatorAction(*m_pAnimator, uAction, whole)) {
        if (uAction.strFull != "NULL") DebugCustom::LogError(uAction.strFull + " animation not found ");
        return false;
    }
    if (uAction.m_EventCallBack) {
        m_uActionCallback = uAction.m_EventCallBack;
        // A clip of 2 seconds with a share of 0.5 calls back after 1 second. If the upper half
        // moves, its clip sets the time, even when the lower half has one too.
        m_evtStartTime = m_pAnimator->Length(MovesUpperHalf(uAction) ? uAction.strUpper : whole) *
                         uAction.eevttime_percent;
    }
    return true;
}

const ImitatorLib::AnimatorControllerHelper* DynamicEntity::GetAnimatorControllerHelper() const {
    if (!GetRes()) return nullptr;
    return AnimatorControllerHelperManager::GetInstance()->GetAnimatorCtrlCfgByName(
        GetRes()->GetResInfo()->strName);
}

std::vector<std::string> DynamicEntity::GetAnimationNameList() const {
    if (m_pAnimator) return m_pAnimator->Clips();
    std::vector<std::string> names;
    if (const auto* controller = GetAnimatorControllerHelper())
        for (const auto& state : controller->States()) names.push_back(state.m_stateName);
    return names;
}

bool DynamicEntity::HasAnimation(std::string_view strName) const {
    return m_pAnimator && m_pAnimator->Has(strName);
}

bool DynamicEntity::AttachAnimation(std::string_view strAnimationName) {
    if (!m_pAnimator) return false;
    if (HasAnimation(strAnimationName)) return true;
    const AssetPtr shared = AnimationClipManager::GetInstance()->Find(strAnimationName);
    if (const auto file = shared ? shared->Model() : nullptr) m_pAnimator->Add(*file, strAnimationName);
    // True says that there is an animator, even if no shared clip was found; HasAnimation tells
    // whether it can play.
    return true;
}

float DynamicEntity::GetAnimationClipTime(std::string_view strActionName) const {
    if (IsInited()) return m_pAnimator ? m_pAnimator->Length(strActionName) : 0;
    const auto* controller = GetAnimatorControllerHelper();
    return controller && controller->FindState(strActionName)
               ? controller->GetStateActionLength(strActionName)
               : 0;
}

bool DynamicEntity::IsPlayingSameAnimClip() {
    // Asking changes the answer: after a change of clip the first caller gets false and the next
    // one true. Without an animator the name is compared with itself, which gives true.
    const std::string_view playing = m_pAnimator ? m_pAnimator->Playing() : m_strCurPlayingAnimClipName;
    if (playing == m_strCurPlayingAnimClipName) return true;
    m_strCurPlayingAnimClipName = playing;
    return false;
}

bool DynamicEntity::IsPlaying(std::string_view strName) const {
    return m_pAnimator && m_pAnimator->Playing() == strName && !m_pAnimator->Finished();
}

float DynamicEntity::GetNormalizedTime(std::string_view strName) const {
    const float length = IsPlaying(strName) ? m_pAnimator->Length(strName) : 0;
    // The check keeps a clip without length from dividing by zero. Half a second into a clip of 2
    // seconds gives 0.25.
    return length > 0 ? m_pAnimator->Time() / length : 0;
}

void DynamicEntity::SetNormalizedTime(std::string_view strName, float time) {
    if (IsPlaying(strName)) m_pAnimator->SetTime(time * m_pAnimator->Length(strName));
}
