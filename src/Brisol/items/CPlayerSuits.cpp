/*
 * Groups the worn pieces by suit once, in the constructor; the queries then just look them up. The
 * object is a snapshot, so a change of equipment needs a new one.
 */
#include "Brisol/items/CPlayerSuits.h"

#include "Brisol/config/IntensifyInfoConfig.h"
#include "Brisol/player/CItemDetail.h"

CPlayerSuits::CPlayerSuits(std::span<const SCharItem> worn) {
    for (const SCharItem& item : worn) {
        const std::uint16_t id = item.itembaseinfo.ustItemID;
        const auto* piece =
            item.IsNull() ? nullptr : CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(id);
        if (!piece || item.equipdata.m_szQualityES < IntensifyInfoConfig::Instance()->m_nAcSuitMinQuality)
            continue;
        // The set holds item ids, so two worn pieces with the same id count once.
        if (const std::uint16_t suit = CItemDetail::GetSuitID(*piece); suit != kNoItem)
            m_mapEuqipSuits[suit].insert(id);
    }
}

std::int32_t CPlayerSuits::GetEquipCount(std::uint16_t suitId) const {
    const auto suit = m_mapEuqipSuits.find(suitId);
    return suit == m_mapEuqipSuits.end() ? 0 : static_cast<std::int32_t>(suit->second.size());
}

bool CPlayerSuits::IsEquipPart(std::uint16_t itemId, std::uint16_t suitId) const {
    const auto suit = m_mapEuqipSuits.find(suitId);
    return suit != m_mapEuqipSuits.end() && suit->second.contains(itemId);
}
