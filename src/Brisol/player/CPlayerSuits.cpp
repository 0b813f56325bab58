/*
 * Keeps a row of twelve places for each suit, holding the id of the piece worn in each place, and
 * answers from these rows how many pieces of a suit are worn and whether a given piece is among
 * them. A row appears with the first piece of its suit and stays until Clear.
 */
#include "Brisol/player/CPlayerSuits.h"

#include <algorithm>

#include "Brisol/player/CItemDetail.h"

void CPlayerSuits::UpdateEquipPart(std::uint16_t partId, std::int32_t part) {
    const auto* piece = CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(partId);
    if (!piece || !piece->Is(enumItemType::ITEMTYPE_ARMOUR) || !piece->IsExclusive()) return;
    UpdateEquipPart(CItemDetail::GetSuitID(*piece), partId, part == -1 ? piece->ustCanEquipPart : part);
}

void CPlayerSuits::UpdateEquipPart(std::uint16_t suitId, std::uint16_t partId, std::int32_t part) {
    if (suitId == kNoItem || part < 0 || part >= kParts) return;
    const auto [suit, isNew] = m_mapEuqipSuits.try_emplace(suitId);
    // A fresh row is all zeros, which would count as twelve worn pieces, since only kNoItem marks
    // a free place.
    if (isNew) suit->second.fill(kNoItem);
    suit->second[static_cast<std::size_t>(part)] = partId;
}

std::int32_t CPlayerSuits::GetEquipCount(std::uint16_t suitId) const {
    const auto suit = m_mapEuqipSuits.find(suitId);
    if (suit == m_mapEuqipSuits.end()) return 0;
    return kParts - static_cast<std::int32_t>(std::ranges::count(suit->second, kNoItem));
}

bool CPlayerSuits::IsEquipPart(std::uint16_t partId, std::uint16_t suitId) const {
    const CItemCommon* piece = CItemDetail::GetTheItemDetail()->GetItemByID(partId);
    if (suitId == kNoItem && piece) suitId = CItemDetail::GetSuitID(*piece);
    const auto suit = m_mapEuqipSuits.find(suitId);
    return piece && suit != m_mapEuqipSuits.end() &&
           std::ranges::find(suit->second, partId) != suit->second.end();
}
