#pragma once
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/tables/SharedEnums.h"
#include "platform/Component.h"

class CItemCommon;

/// Lies on a cell and remembers the item that it shows, with what the item was when it was shown.
///     Logic::RegisterItemInfo(cell)->SetData(item, place, eIconDrawState::eIcon_Enable);
class S_ListImg : public Component {
public:
    std::int32_t m_nIndex = -1;
    eIconDrawState m_eEnable = eIconDrawState::eIcon_Enable;
    CCharItem m_stItem;
    bool m_bShowCount = true;
    std::int32_t m_nQuality = 0, m_nStarLevel = 0, m_nIntensifyLevel = 0;

    void Clear();
    /// Both leave it as it is for what the item database doesn't know.
    void SetData(const CCharItem& item, std::int32_t nIndex, eIconDrawState state);
    void SetData(std::uint16_t ustItemID, std::uint16_t ustCount, std::int32_t nIndex, eIconDrawState state);
};
