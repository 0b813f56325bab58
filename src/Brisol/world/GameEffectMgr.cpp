#include "Brisol/world/GameEffectMgr.h"

#include "Brisol/tables/CEffectTable.h"
#include "Brisol/world/Figure.h"
#include "ImitatorLib/CachInfo.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/Random.h"

namespace {

/// Effects that have ended serve again, by resource.
std::map<std::uint32_t, ImitatorLib::CachInfo>& Caches() {
    static auto* s_caches = new std::map<std::uint32_t, ImitatorLib::CachInfo>;
    return *s_caches;
}
ImitatorLib::CachInfo& CacheOf(const Resource& resource) {
    constexpr ImitatorLib::PrefabPoolSetting kSetting{.limitInstances = false};
    return Caches().try_emplace(resource.GetResInfo()->nResID, kSetting).first->second;
}

class Effect : public Component {
public:
    using CopiedAnew = void;
    void Begin(std::uint32_t resourceId, float seconds) {
        m_left = seconds;
        m_lasts = seconds <= 0;
        m_resource = ResourceManagerFactory::LoadResource(resourceId, {this, &Effect::OnResource});
    }
    void Update(const FrameTime& time) override {
        m_left -= static_cast<float>(time.delta);
        if (m_lasts || m_left >= 0) return;
        if (m_shown) CacheOf(*m_resource).DestroyInstance(std::exchange(m_shown, {}).Get());
        SceneObject::Destroy(Owner());
    }
    void Sound(std::uint32_t nResID, SoundGroup group) {
        m_sounds.push_back(SoundManager::GetInstance()->PlaySound(nResID, group));
    }
    ~Effect() override {
        for (const std::uint32_t sound : m_sounds) SoundManager::GetInstance()->StopSound(sound);
        ResourceManagerFactory::UnLoadResource(m_resource);
    }

private:
    void OnResource(const ResourcePtr& resource) {
        if (!resource->IsLoaded()) return;
        m_shown = CacheOf(*resource).Instantiate(
            Owner(), [&](SceneObject* parent) { return resource->Instantiate(parent); });
    }

    ResourcePtr m_resource;
    Ref<SceneObject> m_shown;
    std::vector<std::uint32_t> m_sounds;
    float m_left = 0;
    bool m_lasts = false;
};

/// Holds the effects at places.
Ref<SceneObject> s_places;

const EffectData* FindEffect(std::uint32_t id) {
    const EffectData* effect = CEffectTable::Instance()->GetEffect(id);
    if (!effect) DebugCustom::LogError("Effect not found! ID:" + std::to_string(id));
    return effect;
}

float LifeOf(const EffectData& effect, float duration) {
    if (effect.eLiveType != eEffectLiveType::eELT_Time) return 0;
    return std::max(duration > 0 ? duration : effect.fLiveTime, 0.01f);
}

}  // namespace

SceneObject* GameEffectMgr::Show(std::uint32_t resourceId, SceneObject* below, float seconds) {
    SceneObject* object = SceneObject::Create("Effect", below);
    object->Add<Effect>()->Begin(resourceId, seconds);
    return object;
}

SceneObject* GameEffectMgr::Show(std::string_view resource, SceneObject& below) {
    const ResInfoPtr info = ResInfosResource::GetResInfo(resource);
    if (!info) return nullptr;
    SceneObject* object = Show(info->nResID, &below, 0);
    object->SetPosition({0, 0.08f, 0});  // rings would lie in the ground
    return object;
}

void GameEffectMgr::PlaySounds(const EffectData& effect, SceneObject& object) {
    Effect& host = *object.Get<Effect>();
    if (effect.uSoundID > 0) host.Sound(effect.uSoundID, SoundGroup::eSG_Effect);
    if (effect.listMoodSound.empty()) return;
    const int count = static_cast<int>(effect.listMoodSound.size());
    const EffectData::SMoodSoundInfo& mood =
        effect.listMoodSound[static_cast<std::size_t>(Random::Shared().Int(0, count))];
    if (Random::Shared().Int(0, 100) < mood.nMoodSoundRate)
        host.Sound(mood.uMoodSoundID, SoundGroup::eSG_Speak);
}

SceneObject* GameEffectMgr::CreateEffect(std::uint32_t uEffectTemplateID, Vec3 vPos, float fDurationTime,
                                         Vec3 vEuler, Vec3 vScale) {
    const EffectData* effect = FindEffect(uEffectTemplateID);
    if (!effect) return nullptr;
    if (!s_places) s_places = SceneObject::Create("Effects");
    SceneObject* object = Show(effect->nResID, s_places.Get(), LifeOf(*effect, fDurationTime));
    object->SetPosition(vPos);
    object->SetEuler(vEuler);
    object->SetScale(vScale);
    PlaySounds(*effect, *object);
    return object;
}

SceneObject* GameEffectMgr::CreateBindEffect(std::uint32_t uEffectTemplateID, Figure& figure,
                                             float fDurationTime, Vec3 vScale) {
    const EffectData* effect = FindEffect(uEffectTemplateID);
    if (!effect) return nullptr;
    SceneObject* object = Show(effect->nResID, &figure.Root(), LifeOf(*effect, fDurationTime));
    object->SetScale(vScale);
    figure.Bind(*object, effect->strBindBone1);
    PlaySounds(*effect, *object);
    return object;
}

void GameEffectMgr::DeleteAllEffect() {
    SceneObject::Destroy(std::exchange(s_places, {}));
    Caches().clear();
}
