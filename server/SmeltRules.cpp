/*
 * Melts armour down into materials. A request names up to eight pieces; SmeltPieces checks them
 * all and adds up their materials before it takes anything from the bag, and puts the pieces back
 * if the materials can't be given.
 */
#include <set>

#include "Brisol/messages/HomeMessages.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Game.h"
#include "server/Heroes.h"

namespace {

using Answer = Msg_S_C_Ack_Tovu_Smelt;

/// What the piece is made of, by its affixes, and what refining has taken.
void AddMaterials(Game& game, const SCharItem& piece, ItemCounts& materials) {
    // Entries are split by '|'. One of three numbers means affix count, item and amount, and it
    // counts when the first equals the piece's own affix count and the item exists.
    std::string_view given = game.Items().Cell(piece.itembaseinfo.ustItemID, "sAffixReBItem");
    while (!given.empty()) {
        const std::string_view part = given.substr(0, given.find('|'));
        given.remove_prefix(std::min(part.size() + 1, given.size()));
        const std::vector<int> numbers = Numbers(part);
        if (numbers.size() == 3 && numbers[0] == piece.CountAffixNum() && game.Items().Find(numbers[1]))
            materials[static_cast<std::uint16_t>(numbers[1])] += numbers[2];
    }
    // The upper level is left out: from hedge level 2 to level 5, rows 2, 3 and 4 are added.
    for (int level = piece.equipdata.m_nIntensifyHedgeLevel; level < piece.equipdata.m_nIntensifyLevelES;
         ++level)
        if (const CJingLian_wqPair* step = game.Table<CJingLian_wqTable>().Find(level))
            for (const auto& [material, count] : step->m_dictAffixCount) materials[material] += count;
}

Answer::emResult SmeltPieces(Player& player, const std::array<std::int64_t, 8>& onlyIds) {
    // These are copies, because the originals leave the bag below and a refused gift must restore
    // them.
    std::vector<SCharItem> pieces;
    ItemCounts materials;
    // The set drops a repeated id, which would otherwise add its materials twice.
    for (const std::int64_t onlyId : std::set(onlyIds.begin(), onlyIds.end())) {
        if (onlyId == 0) continue;
        const SCharItem* piece = player.FindItem(onlyId);
        const ItemRow* row = piece ? player.game.Items().Find(piece->itembaseinfo.ustItemID) : nullptr;
        if (!row || row->kind != "armour" || piece->storageinfo.bIsLocked) return Answer::emRE_Fail;
        pieces.push_back(*piece);
        AddMaterials(player.game, *piece, materials);
    }
    if (pieces.empty()) return Answer::emRE_Fail;
    // Money among the materials is not paid back.
    materials.erase(kMoneyItem);
    for (const SCharItem& piece : pieces) player.TakeFrom(*player.FindItem(piece.itembaseinfo.nOnlyInt), 1);
    if (materials.empty() || player.Give(materials)) return Answer::emRE_Success;
    for (const SCharItem& piece : pieces) player.Give(piece, false);
    return Answer::emRE_Fail;
}

void Smelt(Player& player, const Msg_C_S_Req_Tovu_Smelt& request) {
    player.Send(Answer{SmeltPieces(player, request.lstItemOnlyID), request.lstItemOnlyID});
}

const Rules kSmelt("Smelt", [](Game& game) { game.OnRequest(Smelt); });

}  // namespace
