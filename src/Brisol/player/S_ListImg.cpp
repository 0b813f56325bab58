/*
 * Fills a cell's item record either from a full item or from a bare id and count. Both ways look
 * the definition up first and return before writing anything if there is none. Neither touches
 * m_bShowCount, so a value set by the caller lasts until Clear.
 */
#include "Brisol/player/S_ListImg.h"

#include "Brisol/player/CItemDetail.h"
#include "Brisol/ui/Logic.h"

namespace {
constexpr std::int32_t kNeverWears = std::numeric_limits<std::int32_t>::max();
}

S_ListImg* Logic::RegisterItemInfo(SceneObject* ui) {
    return ui ? ui->GetOrAdd<S_ListImg>() : nullptr;
}

void S_ListImg::Clear() {
    m_nIndex = -1;
    m_eEnable = eIconDrawState::eIcon_Enable;
    m_stItem = {};
    m_bShowCount = true;
    m_nQuality = m_nStarLevel = m_nIntensifyLevel = 0;
}

void S_ListImg::SetData(const CCharItem& item, std::int32_t nIndex, eIconDrawState state) {
    const CItemCommon* definition = CItemDetail::GetTheItemDetail()->GetItemByID(item.itembaseinfo.ustItemID);
    if (!definition) return;
    const bool armour = definition->Is(enumItemType::ITEMTYPE_ARMOUR);
    m_stItem = item;
    // Changes the copy in the cell; the caller's item keeps its negative value.
    if (m_stItem.equipdata.usHP < 0) m_stItem.equipdata.usHP = kNeverWears;
    m_nIndex = nIndex;
    m_eEnable = state;
    // Armour carries its own quality and levels; for other items the quality is the level in the
    // definition, and the other two are 0.
    m_nQuality = armour ? item.equipdata.m_szQualityES : definition->ustLevel;
    m_nStarLevel = armour ? item.equipdata.m_nIntensifyLevelES : 0;
    m_nIntensifyLevel = armour ? item.equipdata.m_nIntensifyHedgeLevel : 0;
}

void S_ListImg::SetData(std::uint16_t ustItemID, std::uint16_t ustCount, std::int32_t nIndex,
                        eIconDrawState state) {
    const CItemCommon* definition = CItemDetail::GetTheItemDetail()->GetItemByID(ustItemID);
    if (!definition) return;
    // Emptied first so that no equipment data of the item shown before remain.
    m_stItem = {};
    m_stItem.itembaseinfo.ustItemID = ustItemID;
    m_stItem.itembaseinfo.ustItemCount = ustCount;
    m_stItem.itembaseinfo.n64UseTime = -1;
    m_stItem.equipdata.usHP = kNeverWears;
    m_nIndex = nIndex;
    m_eEnable = state;
    m_nQuality = definition->ustLevel;
    m_nStarLevel = m_nIntensifyLevel = 0;
}
