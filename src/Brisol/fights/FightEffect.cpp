/*
 * Looks an effect up in the table, hangs it on the named bone and plays its sound; an unknown id
 * shows nothing.
 */
#include "Brisol/fights/FightEffect.h"

#include "Brisol/tables/CEffectTable.h"
#include "Brisol/world/GameEffectMgr.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/Model.h"

void ShowFightEffect(std::uint32_t effectId, Model& model) {
    constexpr float kUnknownLife = 1.5f;
    const EffectData* effect = CEffectTable::Instance()->GetEffect(effectId);
    if (!effect) return;
    // Without that bone the effect goes on the model's owner, and a live time of 0 or less becomes
    // 1.5 seconds.
    SceneObject* bone = model.Node(effect->strBindBone1);
    GameEffectMgr::PlaySounds(*effect,
                              *GameEffectMgr::Show(effect->nResID, bone ? bone : model.Owner(),
                                                   effect->fLiveTime > 0 ? effect->fLiveTime : kUnknownLife));
}

void ShowLastingEffect(std::uint32_t resourceId, SceneObject& below) {
    GameEffectMgr::Show(resourceId, &below, 0);
}
