/*
 * Binds sections of the common settings to the members of Cfg_General. Single values are bound by
 * attribute name, tables are filled from rows under a key attribute, and small functions read the
 * attributes that hold lists or pairs. The getters then look up these tables by quality, level or
 * kind.
 */
#include "Brisol/config/Cfg_General.h"

using Cfg = Cfg_General;

// The attribute pro is read twice: it is the row's key in the table and is also kept in the entry
// as nIndex.
const Attributes<SSkillLingWuInfo> SSkillLingWuInfo::kAttributes = {
    {"pro", &SSkillLingWuInfo::nIndex},
    {"exp", &SSkillLingWuInfo::nExp},
    {"lingwu", &SSkillLingWuInfo::nCount},
};
const Attributes<SSkillLingWuNeedExp> SSkillLingWuNeedExp::kAttributes = {
    {"pro", &SSkillLingWuNeedExp::nIndex},
    {"exp", &SSkillLingWuNeedExp::nExp},
};

// An element may appear more than once, because one AddRows call fills one table. The rows of
// HeroPrestige give var to m_mapHeroPrestige and UpPower to m_mapHeroUpPower under the same key,
// and HeroChongmai is split likewise.
const Sections<Cfg_General> Cfg_General::kSections = {
    {"speedfight", {{"taskid", &Cfg::m_nSpeedFightTaskID}, {"maxtime", &Cfg::m_nSpeedFightTime}}},
    {"boss",
     {
         {"taskid", &Cfg::m_nBossFightTaskID},
         {"buytaskid", &Cfg::m_nBossFightBuyTaskID},
         {"freecnt", &Cfg::m_nBossFightFreeCnt},
         {"buy", &Cfg::m_nBossFightBuyNeedSilver},
         {"sweepitemid", &Cfg::m_nBossSweepNeedItemID},
         {"fightitemid", &Cfg::m_nBossFightNeedItemID},
     }},
    {"WineHouse",
     {
         {"BuyMoneyid", &Cfg::m_nWineHouseBuyMoneyTaskID},
         {"BuySilverid", &Cfg::m_nWineHouseBuySilverTaskID},
     }},
    {"HeroPrestige", {}, AddRows("", "pro", &Cfg::m_mapHeroPrestige, "var")},
    {"HeroPrestige", {}, AddRows("", "pro", &Cfg::m_mapHeroUpPower, "UpPower")},
    {"SkillLingWu", {{"LingWumax", &Cfg::m_nLingWumax}}, AddRows("", "pro", &Cfg::m_mapSkillLingWuInfo)},
    {"SkillLingWuNum", {}, AddRows("", "pro", &Cfg::m_mapSkillLingWuNeedExp)},
    {"GameAdsReward",
     {
         {"taskid", &Cfg::m_nAdsTaskID},
         {"rewardCnt", &Cfg::m_nAdsRewardCnt},
         {"maxCount", &Cfg::m_nAdsMaxCount},
     },
     [](Cfg& cfg, const SettingsElement& ads) {
         // The order in the attribute matters, since GetAdsTaskID takes the kind of advert as a
         // place in this list.
         cfg.m_lstAdsTaskID = ads.GetList<std::int32_t>("adstaskid");
     }},
    {"Forge", {}, AddRows("", "ID", &Cfg::m_mapForge, "var")},
    {"HeroChongmai", {}, AddRows("", "pro", &Cfg::m_mapHeroChongmai, "var")},
    {"HeroChongmai", {}, AddRows("", "pro", &Cfg::m_mapSkillTuPo, "skillvar")},
    {"BaoZangReset", {{"NeedSilver", &Cfg::m_nNeedSilver}, {"EachAddSilver", &Cfg::m_nEachAddSilver}}},
    {"RoleEffect", {{"rolesj", &Cfg::m_nRoleSjEffectID}, {"roleroll", &Cfg::m_nRoleRollEffectID}}},
    {"RandEvent",
     {
         {"rate", &Cfg::m_fRandEventRate},
         {"time", &Cfg::m_nRandEventTime},
         {"mapLimiteID", &Cfg::m_nRandEventOpenMapID},
     }},
    {"TianXiaBang",
     {
         {"ChallengeTime", &Cfg::m_nChallengeTime},
         {"ChallengeCount", &Cfg::m_nChallengeCount},
         {"ClearCD", &Cfg::m_nClearCDSilver},
     },
     [](Cfg& cfg, const SettingsElement& arena) {
         // Wins and losses stand as pairs inside one attribute each, not as rows, so AddRows
         // doesn't fit here.
         cfg.m_mapPVPWin = arena.GetPairs<std::int32_t, std::int32_t>("win");
         cfg.m_mapPVPFail = arena.GetPairs<std::int32_t, std::int32_t>("fail");
     }},
    {"Amazing", {{"TaskTime", &Cfg::m_nTaskTime}, {"RestoreTime", &Cfg::m_nRestoreTime}}},
    {"PaTa", {{"min", &Cfg::m_nPaTaSaoDang_Min}, {"taskid", &Cfg::m_nPaTaSaoDang_TaskID}}},
    {"BigMap", {{"column", &Cfg::m_nBigMapColumn}, {"count", &Cfg::m_nBigMapBgCount}}},
};

// With three counters listed, kind 1 reads entry 0 and kind 3 reads entry 2. Kind 4 gives index 3,
// which fails the size test, and returns 0.
std::int32_t Cfg_General::GetAdsTaskID(std::int32_t nType) const {
    const auto index = static_cast<std::size_t>(nType) - 1;  // 0 and less become too large
    return index < m_lstAdsTaskID.size() ? m_lstAdsTaskID[index] : 0;
}
