#include "Brisol/fights/SquadFaces.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/ui/IconAtlasLogic.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "platform/ui/Sprite.h"

void ShowSquadMember(const SquadMember& member, Sprite* icon, Sprite* frame, SceneObject* effect) {
    const CHeroPair* hero = CHeroTable::Instance()->GetHeroPair(member.heroId);
    IconAtlasLogic::SetSpriteInfo(icon, hero ? hero->m_strIconFile : "", eAtlasShowType::eShowType_Hero);
    if (frame) frame->SetSpriteName(hero ? "Icon_" + std::to_string(member.quality) : "");
    if (effect)
        effect->GetOrAdd<UIEffectCtrl>()->Show(
            hero ? SystemCommon::Instance()->GetTianShuEffCfg(member.bookLevel).strEffIcon : "");
}
