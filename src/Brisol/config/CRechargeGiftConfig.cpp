/*
 * Reads the recharge gifts, with their items, from elements named Gift0, Gift1 and so on, and
 * stores each under its level.
 */
#include "Brisol/config/CRechargeGiftConfig.h"

using Cfg = CRechargeGiftConfig;

const Attributes<SRechargeGiftItem> SRechargeGiftItem::kAttributes = {
    {"ItemName", &SRechargeGiftItem::strItemName},
    {"ItemCount", &SRechargeGiftItem::shCount},
    {"ItemQuality", &SRechargeGiftItem::shItemQuality},
    {"ItemIntensifyLevel", &SRechargeGiftItem::shItemIntensifyLevel},
};
const Attributes<RechargeGiftInfo> RechargeGiftInfo::kAttributes = {
    {"ID", &RechargeGiftInfo::nVIPGiftItemID},
    {"str", &RechargeGiftInfo::strGiftLvlInfo},
    {"varSys", &RechargeGiftInfo::nSystemVar},
};

const Sections<CRechargeGiftConfig> CRechargeGiftConfig::kSections = {
    {"*",
     {},
     [](Cfg& cfg, const SettingsElement& element) {
         // The counter moves on for every element, even one that is then skipped, so the number in
         // the name must equal the element's position. After Gift0 and Gift1, a third element
         // named Gift3 is left out.
         const std::int32_t level = cfg.m_nElements++;
         if (element.Name() != "Gift" + NumberText(level)) return;
         auto gift = element.Get<RechargeGiftInfo>();
         gift.nVIPLevel = level;
         AppendRows("Item", &RechargeGiftInfo::vecItemInfo)(gift, element);
         cfg.m_vecRechargeGiftInfo.Add(level, std::move(gift));
     }},
};
