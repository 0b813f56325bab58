/*
 * Reads the rules for intensifying, transfer and suits, along with help texts and bless rows. The
 * suit table pairs a number of attributes with the pieces it takes, and the two functions at the
 * end search it in opposite directions. Help texts are stored by the position of their page name.
 */
#include "Brisol/config/IntensifyInfoConfig.h"

using Cfg = IntensifyInfoConfig;

namespace {
// The position is the index that GetIntensifyHelpInfo expects, so a new order would give pages the
// wrong text; "reduce" is 2.
constexpr std::string_view kHelpPages[] = {"intensify", "recasting", "reduce", "transfer", "fusion",
                                           "refine",    "advance",   "smelt",  "unbound",  "levelup"};
}  // namespace

const Attributes<Cfg::IntensifyBless> Cfg::IntensifyBless::kAttributes = {
    {"index", &IntensifyBless::nIntensifyLevel},
    {"value", &IntensifyBless::nBlessMax},
    {"sysvar", &IntensifyBless::nSysvar},
};

const Sections<IntensifyInfoConfig> IntensifyInfoConfig::kSections = {
    {"IntensifyInfo/IntensifyMaxLevel", {{"value", &Cfg::m_nIntensifyMaxLevel}}},
    {"IntensifyInfo/SucceedTellLevel", {{"value", &Cfg::m_nSucceedTellLevel}}},
    {"IntensifyInfo/TellTipsLevel", {{"value", &Cfg::m_nSucceedTellLevel}}},
    {"IntensifyInfo/OpenIntensifyActivate", {{"value", &Cfg::m_bOpenIntensifyActivate}}},
    {"IntensifyInfo/OpenGemEnchaseActivate", {{"value", &Cfg::m_bOpenGemEnchaseActivate}}},
    {"IntensifyInfo/OpenEnchase",
     {{"value", &Cfg::m_bOpenEnchase}},
     [](Cfg& cfg, const SettingsElement&) { cfg.m_nSinglePerfectEnchaseAddPro = 10; }},
    {"IntensifyInfo/SinglePerfectEnchaseAddPro",
     {},
     [](Cfg& cfg, const SettingsElement& bonus) {
         // Held to a percentage: 150 becomes 100 and -5 becomes 0.
         cfg.m_nSinglePerfectEnchaseAddPro = std::clamp(bonus.Get<std::int32_t>("value"), 0, 100);
     }},
    {"IntensifyInfo/GemEnchaseNeedEquipLevel", {{"value", &Cfg::m_bGemEnchaseNeedEquipLevel}}},
    {"IntensifyInfo/UseNewUpdatePro", {{"value", &Cfg::m_bUseNewUpdatePro}}},
    {"IntensifyInfo/IsDirectUse", {{"value", &Cfg::m_bDirectUse}}},
    {"IntensifyInfo/transfer/level",
     {{"open", &Cfg::m_bOpenTransfer}},
     [](Cfg& cfg, const SettingsElement& level) {
         cfg.m_stLowToHigh = level.GetBits<std::int16_t>("lowtohigh");
         cfg.m_stHighToLow = level.GetBits<std::int16_t>("hightolow");
         cfg.m_stSame = level.GetBits<std::int16_t>("same");
         cfg.m_nLevelRange = level.GetBits<std::int16_t>("levelrange");
     }},
    {"IntensifyInfo/ReduceItem", {{"ItemID", &Cfg::m_nReduceItemID}}},
    {"equipsuit", {}, AddRows("addpro", "index", &Cfg::m_mapSuitPart, "partnum")},
    {"equipsuit/min",
     {{"quality", &Cfg::m_nAcSuitMinQuality}},
     [](Cfg& cfg, const SettingsElement& min) {
         cfg.m_vecSuitProOrder = min.GetList<std::int32_t>("prooder", '*');
     }},
    {"help/*",
     {},
     [](Cfg& cfg, const SettingsElement& page) {
         // A page whose name isn't in the list is ignored.
         for (std::size_t i = 0; i < std::size(kHelpPages); ++i)
             if (page.Name() == kHelpPages[i])
                 cfg.m_mapIntensifyHelp.Set(static_cast<std::int32_t>(i), page.Text("str"));
     }},
    {"IntensifyBless", {}, AppendRows("Bless", &Cfg::m_vecIntensifyBless)},
};

std::int32_t IntensifyInfoConfig::GetNeedPartCnt(std::int32_t nProCnt) const {
    std::int32_t needed = 0;
    for (const auto& [attributes, parts] : m_mapSuitPart) {
        // Rows come in rising order, so the last one not above nProCnt wins. With 2 pieces for 1
        // attribute, 4 for 2 and 6 for 3, asking for 2 gives 4, asking for 5 gives 6, and 0 gives
        // 0.
        if (attributes > nProCnt) break;
        needed = parts;
    }
    return needed;
}
std::int32_t IntensifyInfoConfig::GetAddProCnt(std::int32_t nPartCnt) const {
    std::int32_t given = 0;
    for (const auto& [attributes, parts] : m_mapSuitPart) {
        // Here the pieces must rise along with the attributes, or the search would stop too early.
        // In the same table 5 pieces give 2 attributes, and 1 piece gives 0.
        if (parts > nPartCnt) break;
        given = attributes;
    }
    return given;
}
