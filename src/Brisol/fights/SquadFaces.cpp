/*
 * Draws a member of another player's squad from the hero table, and tints a label by how their
 * fighting power compares with that of the player's battle squad.
 */
#include "Brisol/fights/SquadFaces.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/ui/IconAtlasLogic.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

void ShowStrength(Label* power, std::int64_t theirs) {
    constexpr Color kStronger{0.9372549f, 0.15686275f, 0.043137256f, 1},
        kWeaker{0.15686275f, 0.58431375f, 0.15686275f, 1};
    // Equal power counts as weaker: 5000 against 5000 is green, 5001 is red.
    if (power)
        power->SetTint(theirs > GameHeroMgr::GetInstance()->GetBattleFightPower() ? kStronger : kWeaker);
}

void ShowSquadMember(const SquadMember& member, Sprite* icon, Sprite* frame, SceneObject* effect) {
    const CHeroPair* hero = CHeroTable::Instance()->GetHeroPair(member.heroId);
    // A member whom the hero table lacks gets empty names for icon, frame and effect, which clears
    // a place that showed somebody before.
    IconAtlasLogic::SetSpriteInfo(icon, hero ? hero->m_strIconFile : "", eAtlasShowType::eShowType_Hero);
    if (frame) frame->SetSpriteName(hero ? "Icon_" + std::to_string(member.quality) : "");
    if (effect)
        effect->GetOrAdd<UIEffectCtrl>()->Show(
            hero ? SystemCommon::Instance()->GetTianShuEffCfg(member.bookLevel).strEffIcon : "");
}
