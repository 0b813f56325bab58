#include "PellorEngine/entities/EffectEntity.h"

#include "platform/SceneObject.h"
#include "platform/scene3d/Particles.h"

void EffectEntity::StopParticles() {
    if (!m_Object) return;
    for (Particles* particles : m_Object->AllBelow<Particles>(true)) particles->Stop();
}

// The same effects come again and again, hundreds in a fight.
void EffectEntity::LoadGameObjectByRes() {
    ResInfo& info = *GetRes()->GetResInfo();
    if (!info.m_CacheInfo) info.BuildCacheInfo(nullptr);
    DynamicEntity::LoadGameObjectByRes();
}
