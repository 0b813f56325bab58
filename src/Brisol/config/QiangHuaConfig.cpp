/*
 * Maps the elements of the strengthening settings to the fields they fill. Plain numbers go
 * through attribute tables, while master tiers and level positions go through functions that check
 * a row before storing it. A bad row ends in a SettingsError that tells where it is.
 */
#include "Brisol/config/QiangHuaConfig.h"

using Cfg = QiangHuaConfig;

const Sections<QiangHuaConfig> QiangHuaConfig::kSections = {
    {"Cfg/SysOpenLevel", {{"value", &Cfg::m_bySysOpenLev}, {"sx", &Cfg::m_bySysOpenSXLev}}},
    {"Cfg/QHMaxLev", {{"CurQHMaxLevFromRoleLev", &Cfg::m_ustCurQHMaxLevFromRoleLev}}},
    {"Cfg/QianHuaGreatMaster/QHGreatMaster",
     {},
     [](Cfg& cfg, const SettingsElement& row) {
         GreatMasterCfg tier;
         tier.m_ustLev = row.Get<std::uint16_t>("Lev");
         tier.m_ustNeedTotalLev = row.Get<std::uint16_t>("NeedQHTotalLev");
         tier.ReadValues(row, [](const std::string& bad) {
             throw SettingsError("readin QiangHu.xml error! [QHGreatMaster->" + bad + " Analysis fail.]");
         });
         // Checked before Add, so two rows with Lev 3 are an error rather than a silent choice
         // between them.
         if (cfg.m_mapQHGreatMasterCfg.ContainsKey(tier.m_ustLev))
             throw SettingsError("readion QiangHu.xml error! [GreatMaster Lev(" + NumberText(tier.m_ustLev) +
                                 ") is Repeat.]");
         cfg.m_mapQHGreatMasterCfg.Add(tier.m_ustLev, tier);
     }},
    {"Cfg/QHLevel", {{"Money", &Cfg::m_unQHMoney}, {"MoneyStep", &Cfg::m_unQHMoneyStep}}},
    {"Cfg/QHLevel/XPos",
     {},
     [](Cfg& cfg, const SettingsElement& row) {
         const auto position = row.Get<std::uint8_t>("Posit");
         // The byte can't be negative, so one test keeps it to 0 through 7. A repeated position
         // overwrites the earlier text.
         if (position >= cfg.m_strQHPrt.size())
             throw SettingsError("readin QiangHu.xml error! [QHLevel->XPos->Posit = " + NumberText(position) +
                                 "]");
         cfg.m_strQHPrt[position] = row.Get<std::string>("Prt");
     }},
    {"Cfg/VipLevel", {{"VIP", &Cfg::m_byVipLevle}, {"level", &Cfg::m_byPlayerLevle}}},
};
