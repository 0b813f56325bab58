/*
 * Looks up fate stones, lists those in the player's bag, and prepares their texts and icons for
 * display. InBag relies on Find to leave out stones that the table lacks, so whoever uses the list
 * can dereference the stone.
 */
#include "Brisol/roster/FateStones.h"

#include <algorithm>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CHero.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MingGeTables.h"
#include "Brisol/ui/IconAtlasLogic.h"
#include "platform/Format.h"
#include "platform/ui/Sprite.h"

const CMingGe_wqPair* FateStones::Find(std::int32_t stoneId) {
    // Id 0 means no stone and gives null without asking the table.
    return stoneId != 0 ? CMingGe_wqTable::Instance()->GetMingGe_wqPair(stoneId) : nullptr;
}

std::vector<FateStones::Held> FateStones::InBag(bool bestFirst) {
    // Stays empty while there is no player.
    std::vector<Held> stones;
    if (const LocalPlayer* player = GameMain::m_GameMainPlayer)
        for (const MingGeBagItem& item : player->Features().m_sMingGeBag.sMingGeBag)
            if (const CMingGe_wqPair* stone = item.IsNull() ? nullptr : Find(item.ustMingGeID))
                stones.push_back({stone, item});
    std::sort(stones.begin(), stones.end(), [bestFirst](const Held& a, const Held& b) {
        const auto key = [bestFirst](const CMingGe_wqPair& stone) {
            // Negating the quality reverses only that part of the order: qualities 2 and 5 become
            // -2 and -5, so 5 comes first, while equal qualities still go by ascending id.
            return std::pair(bestFirst ? -stone.m_nQuality : stone.m_nQuality, stone.m_nID);
        };
        return key(*a.stone) < key(*b.stone);
    });
    return stones;
}

std::string FateStones::Attribute(const CMingGe_wqPair& stone, std::int32_t level) {
    return FormatText("{0} +{1}", TableCommon::GetFightAttriTitle(stone.m_nProid),
                      stone.GetProByLevel(std::max(level, 1)));
}

void FateStones::ShowIcon(Sprite* icon, Sprite* frame, const CMingGe_wqPair& stone) {
    IconAtlasLogic::SetSpriteInfo(icon, stone.m_strIcon, eAtlasShowType::eShowType_MingGe);
    // The frame is optional; quality 3 selects "Icon_3".
    if (frame) frame->SetSpriteName("Icon_" + std::to_string(stone.m_nQuality));
}

std::int32_t FateStones::OpeningLevel(std::int32_t socket) {
    // Sockets count from 0 here but from 1 in the configuration, so socket 0 asks for index 1.
    return SystemCommon::Instance()->GetMingGeUnlockLevelByIndex(socket + 1);
}
