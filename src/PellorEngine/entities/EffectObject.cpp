/*
 * Joins a row of the effect table with an entity, a span of life and up to two sounds. Place,
 * scale and alpha are kept here as well as passed on, so they can be set before Init and the
 * entity starts with them. Update only counts time and IsAlive only answers. One that is bound
 * attaches when both its bone and its model are there, in whichever order they come, and sounds
 * then.
 */
#include "PellorEngine/entities/EffectObject.h"

#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/Random.h"
#include "platform/SceneObject.h"

EffectObject::EffectObject(std::uint32_t id, const EffectData* config, float fDurationTime) {
    m_info.m_bStatic = false;
    m_info.m_eResType = ResType::eRT_Effect;
    if (!config) {
        DebugCustom::LogError("Effect not found! ID:" + std::to_string(id));
        return;
    }
    // A copy, so that SetLifeTime can change the kind of life for this effect without touching the
    // table.
    m_config = *config;
    m_info.m_nResID = config->nResID;
    m_fLifeTime = fDurationTime > 0 ? fDurationTime : config->fLiveTime;
}

EffectObject::~EffectObject() {
    Dead();
}

std::uint32_t EffectObject::Init(bool bSound) {
    if (!m_config) {
        DebugCustom::LogError("effect config is null");
        return 0;
    }
    if (!GlobleConfig::m_bCanCreateEffect) return 0;
    m_bSound = bSound;
    const std::uint32_t handle = EntityManager::CreateEntity(
        eEntityType::eEffectEntity, {this, &EffectObject::OnEntityInitNofity}, m_info);
    if (handle == EntityManager::kNoEntity) return 0;
    m_ent = handle;
    // Alpha has no place in m_info, so it is handed over separately.
    GetEntity()->SetAlpha(m_fAlpha);
    if (!WaitsToSound()) Sound();
    return m_ent;
}

void EffectObject::SetPosition(Vec3 vPos) {
    m_info.m_vPos = vPos;
    if (EffectEntity* entity = GetEntity()) entity->SetPos(vPos);
}

void EffectObject::SetRotation(Quat vRot) {
    m_info.m_vRotate = vRot;
    if (EffectEntity* entity = GetEntity()) entity->SetRot(vRot);
}

void EffectObject::SetScale(Vec3 vScale) {
    m_info.m_vScale = vScale;
    if (EffectEntity* entity = GetEntity()) entity->SetScale(vScale);
}

void EffectObject::SetAlpha(float fAlpha) {
    m_fAlpha = fAlpha;
    if (EffectEntity* entity = GetEntity()) entity->SetAlpha(fAlpha);
}

std::string EffectObject::GetName() const {
    const ResInfoPtr info = ResInfosResource::GetResInfo(m_info.m_nResID);
    return info ? info->strName : m_config ? m_config->strDesc : "";
}

void EffectObject::Sound() {
    // Sounds begin once, however often this is called. Only Init sets the flag, after its check of
    // m_config, so m_config can be used below.
    if (!std::exchange(m_bSound, false)) return;
    SoundManager& sounds = *SoundManager::GetInstance();
    if (m_config->uSoundID > 0) m_soundhandle = sounds.PlaySound(m_config->uSoundID, SoundGroup::eSG_Effect);
    if (m_config->listMoodSound.empty()) return;
    const int count = static_cast<int>(m_config->listMoodSound.size());
    const EffectData::SMoodSoundInfo& mood =
        m_config->listMoodSound[static_cast<std::size_t>(Random::Shared().Int(0, count))];
    // With a rate of 30 the draws 0 to 29 let the voice play; with a rate of 0 none does.
    if (Random::Shared().Int(0, 100) < mood.nMoodSoundRate)
        m_umoodsoundhandle = sounds.PlaySound(mood.uMoodSoundID, SoundGroup::eSG_Speak);
}

void EffectObject::Dead() {
    // Each handle is cleared as it is stopped, so the destructor can call this again after
    // somebody else has.
    for (std::uint32_t* sound : {&m_soundhandle, &m_umoodsoundhandle})
        if (*sound != kNoSound) SoundManager::GetInstance()->StopSound(std::exchange(*sound, kNoSound));
}

void EffectObject::SetLifeTime(float seconds) {
    // Counted from the beginning, not from now: after 3 seconds shown, a life of 2 ends it at
    // once. Without this line an effect that has no limit would ignore the number.
    m_fLifeTime = seconds;
    if (m_config) m_config->eLiveType = eEffectLiveType::eELT_Time;
}

void EffectObject::Update(const FrameTime& time) {
    if (IsAlive()) m_fShowedTime += static_cast<float>(time.delta);
}

bool EffectObject::IsAlive() const {
    return m_config && (!HasLimit() || m_fShowedTime < m_fLifeTime);
}

void BindEffectObject::Bind(SceneObject* bone, Entity* parentEntity) {
    m_tansBone = bone;
    m_parentEntity = parentEntity;
    Attach();
}

void BindEffectObject::Attach() {
    EffectEntity* entity = GetEntity();
    // Too early isn't lost: OnEntityInitNofity comes back here when the model is there.
    if (!entity || !entity->IsInited()) return;
    entity->SetActive(static_cast<bool>(m_tansBone));
    if (!m_tansBone) return entity->SetParent(nullptr);  // it mustn't go with the old one
    // Before Bind, which puts this factor on the object.
    entity->SetPhotoScale(m_fPhotoScale);
    entity->Bind(m_tansBone.Get(), m_parentEntity.Get());
    // Binding again to a new model doesn't repeat the sounds.
    Sound();
}
