#include "Brisol/fights/FightEffect.h"

#include "Brisol/tables/CEffectTable.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "PellorEngine/sound/SoundManager.h"
#include "platform/Random.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/Model.h"

namespace {

class Effect : public Component {
public:
    using CopiedAnew = void;
    /// Seconds of game time; 0: until its object goes.
    void Begin(std::uint32_t resourceId, float seconds) {
        m_left = seconds;
        m_lasts = seconds <= 0;
        m_resource = ResourceManagerFactory::LoadResource(resourceId, {this, &Effect::OnResource});
    }
    void Update(const FrameTime& time) override {
        m_left -= static_cast<float>(time.delta);
        if (!m_lasts && m_left < 0) SceneObject::Destroy(Owner());
    }
    ~Effect() override { ResourceManagerFactory::UnLoadResource(m_resource); }

private:
    void OnResource(const ResourcePtr& resource) {
        if (resource->IsLoaded()) resource->Instantiate(Owner());
    }
    ResourcePtr m_resource;
    float m_left = 0;
    bool m_lasts = false;
};

}  // namespace

void ShowFightEffect(std::uint32_t effectId, Model& model) {
    constexpr float kUnknownLife = 1.5f;
    const CEffectTable* table = CEffectTable::Instance();
    const EffectData* effect = table ? table->GetEffect(effectId) : nullptr;
    if (!effect) return;
    SceneObject* bone = model.Node(effect->strBindBone1);
    SceneObject* object = SceneObject::Create("Effect", bone ? bone : model.Owner());
    object->Add<Effect>()->Begin(effect->nResID, effect->fLiveTime > 0 ? effect->fLiveTime : kUnknownLife);
    SoundManager& sounds = *SoundManager::GetInstance();
    if (effect->uSoundID > 0) sounds.PlaySound(effect->uSoundID, SoundGroup::eSG_Effect);
    for (const EffectData::SMoodSoundInfo& mood : effect->listMoodSound)
        if (Random::Shared().Int(0, 100) < mood.nMoodSoundRate) {
            sounds.PlaySound(mood.uMoodSoundID, SoundGroup::eSG_Speak);
            break;
        }
}

void ShowLastingEffect(std::uint32_t resourceId, SceneObject& below) {
    SceneObject::Create("Effect", &below)->Add<Effect>()->Begin(resourceId, 0);
}
