/*
 * Lets an effect run out instead of cutting it off: StopParticles marks it as ending, and Update
 * deletes the entity once no particles are alive.
 */
#include "PellorEngine/entities/EffectEntity.h"

#include "platform/SceneObject.h"
#include "platform/scene3d/Particles.h"

void EffectEntity::StopParticles() {
    m_isEnding = true;
    if (!m_Object) return;
    for (Particles* particles : m_Object->AllBelow<Particles>(true)) particles->Stop();
}

bool EffectEntity::Update(const FrameTime& time) {
    if (m_isEnding) {
        const auto all = m_Object ? m_Object->AllBelow<Particles>() : std::vector<Particles*>{};
        // No particles at all count as finished, so an effect stopped before its object came goes
        // at the next Update.
        if (std::none_of(all.begin(), all.end(), [](const Particles* some) { return some->Alive(); })) {
            EntityManager::DeleteEntity(GetEntityHandle());
            return false;
        }
    }
    return DynamicEntity::Update(time);
}

void EffectEntity::ReAlive(std::uint32_t uNewHandle, EntityInitNotify notify, const EntityBaseInfo& info) {
    // Otherwise a reused effect would still be ending and be deleted at its first Update.
    m_isEnding = false;
    DynamicEntity::ReAlive(uNewHandle, std::move(notify), info);
}

// The same effects come again and again, hundreds in a fight.
void EffectEntity::LoadGameObjectByRes() {
    ResInfo& info = *GetRes()->GetResInfo();
    // Built once for each resource, and before Destroy asks for it to give the object back.
    if (!info.m_CacheInfo) info.BuildCacheInfo(nullptr);
    DynamicEntity::LoadGameObjectByRes();
}
