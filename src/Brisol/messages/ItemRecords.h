#pragma once
#include "Brisol/messages/CommonRecords.h"
#include "Utilites/net/Message.h"

struct SItemBaseInfo {
    std::uint16_t ustItemID = 65535;  // none
    std::int64_t nOnlyInt = 0;        // 0 is none
    std::int16_t stPacketIdx = 0;
    std::uint16_t ustItemCount = 0;
    std::uint32_t dwMoneyValue = 0;
    std::int64_t n64UseTime = -1;
    std::uint32_t dwValue = 0;
    std::int8_t bIsCanTrade = -1;
    std::int8_t bIsCanSellShop = -1;
};
static_assert(wire_size<SItemBaseInfo> == 32);

struct SAffixAttribute {
    std::uint16_t ustAttriID = 0;
    std::uint16_t ustAttriValue = 0;

    bool IsNull() const { return ustAttriID == 0 || ustAttriValue == 0; }
};
static_assert(wire_size<SAffixAttribute> == 4);

struct SEquipData {
    std::int32_t usHP = -1;
    std::int32_t usHpMax = 0;
    bool bIsSoulBounded = false;
    std::uint8_t m_nIntensifyLevelES = 0;
    std::uint8_t m_nIntensifyHedgeLevel = 0;
    std::uint8_t m_szQualityES = 0;
    std::array<SAffixAttribute, 5> sEquipAffixAttribute{};
};
static_assert(wire_size<SEquipData> == 32);

struct StorageInfo {
    bool bIsLocked = false;
};
static_assert(wire_size<StorageInfo> == 1);

/// An owned item.
struct SCharItem {
    Bool32 bCanUse = true;
    SItemBaseInfo itembaseinfo{};
    SEquipData equipdata{};
    StorageInfo storageinfo{};

    bool IsNull() const {
        return itembaseinfo.ustItemID == 0 || itembaseinfo.ustItemID == 65535 || itembaseinfo.nOnlyInt == 0 ||
               itembaseinfo.ustItemCount == 0;
    }
    int CountAffixNum() const {
        const auto& affixes = equipdata.sEquipAffixAttribute;
        return static_cast<int>(std::count_if(affixes.begin(), affixes.end(),
                                              [](const SAffixAttribute& affix) { return !affix.IsNull(); }));
    }
    /// Whether it is the same kind of item and there are at least as many.
    bool Included(const SCharItem& other) const {
        return itembaseinfo.ustItemID == other.itembaseinfo.ustItemID &&
               itembaseinfo.ustItemCount >= other.itembaseinfo.ustItemCount;
    }
};
static_assert(wire_size<SCharItem> == 69);
using CCharItem = SCharItem;  // as the bag, the storage, heroes and windows call it

/// An item id and how many there are.
struct CCharItemOverview {
    std::uint16_t m_ustItemID = 65535;  // none
    std::uint16_t m_ustItemCount = 0;

    /// False, and no change, for the id that means none.
    bool SetItem(std::uint16_t id, std::uint16_t count) {
        if (id == 65535) return false;
        *this = {id, count};
        return true;
    }
    /// These stop at 65535 and at 0.
    void AddItem(std::uint16_t count) {
        m_ustItemCount = static_cast<std::uint16_t>(std::min(m_ustItemCount + count, 65535));
    }
    void DelItem(std::uint16_t count) {
        m_ustItemCount = static_cast<std::uint16_t>(std::max(m_ustItemCount - count, 0));
    }
};
static_assert(wire_size<CCharItemOverview> == 4);

// Places for items.

struct SCharItemBagData {
    std::array<SCharItem, 108> stPackItems{};
};
static_assert(wire_size<SCharItemBagData> == 7452);

/// The bag as the player has it.
struct SCharItemBagData_qv {
    std::array<SCharItem, 540> stPackItems{};
    std::array<SCharItem, 200> stOtherPack{};
    std::array<BabelPackItem, 540> stBabel{};
};
static_assert(wire_size<SCharItemBagData_qv> == 57540);

struct SCharStorageData {
    std::array<SCharItem, 90> stStorageItems{};
};
static_assert(wire_size<SCharStorageData> == 6210);

/// Which slots change places, two links for each change.
struct SExchangeLink {
    enum ESORTTYPE : std::int32_t { ES_PACK, ES_STORAGE, ES_MAX };
    ESORTTYPE eExType = ES_MAX;
    std::int32_t nCount = 0;  // of the links that count
    std::array<std::uint16_t, 108> ustExchangeLink{};

    /// Drops the link when the limit of the server's last answer, or the room here, is reached.
    void PushBack(std::uint16_t link, std::int32_t limit) {
        if (nCount >= 0 && nCount < std::min<std::int32_t>(limit, std::ssize(ustExchangeLink)))
            ustExchangeLink[nCount++] = link;
    }
};
static_assert(wire_size<SExchangeLink> == 224);

struct SConfirmInfo {
    std::int32_t nIndex = -1;
    std::uint16_t ustItemID = 65535;
    std::uint16_t ustCount = 0;
    std::int64_t n64OnlyID = 0;
};
static_assert(wire_size<SConfirmInfo> == 16);

// Parts of definitions in the item database.

struct SAddAttributeStep {
    std::int16_t stAttrIndex = 0;
    std::int16_t stBaseValue = 0;
    std::int16_t stJingLian1Value = 0;
    std::int16_t stJingLian2Value = 0;
    std::int16_t stJingLian3Value = 0;
    std::int16_t stJingLian4Value = 0;
    std::array<std::uint16_t, 40> aryAddAttrValue{};  // for the levels 1 to 40

    /// 0 for levels without a value.
    std::uint16_t GetJingLianAddValueByLevel(int level) const {
        return level >= 1 && level <= std::ssize(aryAddAttrValue) ? aryAddAttrValue[level - 1] : 0;
    }
};
static_assert(wire_size<SAddAttributeStep> == 92);

struct SAffixTypeGroup {
    std::array<std::int32_t, 10> sAffixType{};
};
static_assert(wire_size<SAffixTypeGroup> == 40);

struct SAffixReBItem {
    std::int16_t stAffixCount = 0;
    std::int16_t stItemID = 0;
    std::int16_t stItemCount = 0;
};
static_assert(wire_size<SAffixReBItem> == 6);
