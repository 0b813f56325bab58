/*
 * Fills the widgets of a speaking figure from its row in the NPC table, which is looked up first
 * so that an unknown id leaves the earlier contents standing.
 */
#include "Brisol/roster/NpcHead.h"

#include "Brisol/tables/NpcTables.h"
#include "Brisol/ui/IconAtlasLogic.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

void ShowNpc(std::int32_t npcId, const std::string& text, const NpcHeadWidgets& widgets) {
    const CNpcPair* npc = CNpcTable::Instance()->GetNpcPair(npcId);
    if (!npc) return;
    IconAtlasLogic::SetSpriteInfo(widgets.head, npc->m_strImgPath, eAtlasShowType::eShowType_Hero);
    SetText(widgets.name, npc->m_strNpcName);
    SetText(widgets.level, std::to_string(npc->m_nLevel));
    SetText(widgets.text, text);
}
