/*
 * Reads the settings of gems, holes and positions into arrays and maps, and hands out pointers to
 * their entries. Numbers that serve as an index or key pass GetInRange first, and RefuseRepeated
 * guards two of the maps; both throw SettingsError, which ends the reading. The great master rows
 * log such faults instead. The getters return null for what is out of range or unknown, so callers
 * must test the result.
 */
#include "Brisol/config/XiangQianConfig.h"

#include "Utilites/DebugCustom.h"

using Cfg = XiangQianConfig;

namespace {
/// The attribute as a number from a range; any other ends the reading.
template <typename T>
T GetInRange(const SettingsElement& element, std::string_view attribute, std::string_view place, int lowest,
             int highest) {
    const T value = element.Get<T>(attribute);
    const bool isGem = place.starts_with("Gem");  // those messages leave more room
    // Both bounds are allowed. The comparison is done in int, so one template serves bytes and
    // 16-bit numbers; for a byte with bounds of 1 and 255 it refuses only 0.
    if (value < lowest || value > highest)
        throw SettingsError("read XiangQian.xml error. [" + std::string(place) + " = " + NumberText(value) +
                            (isGem ? "  " : " ") + "(Correct Range : " + NumberText(lowest) + " to " +
                            NumberText(highest) + ")]");
    return value;
}

// Has to be called before Add, while the map still shows whether the key is new. Key is deduced
// from both arguments, so the number passed must have exactly the key type of the map.
template <typename Key, typename Value>
void RefuseRepeated(const DictionaryView<Key, Value>& map, Key key, std::string_view place) {
    if (map.ContainsKey(key))
        throw SettingsError("read XiangQian.xml error. [" + std::string(place) + " = " + NumberText(key) +
                            " is repate.]");
}

// A value that ReadValues rejects or a level that occurs twice is only logged here, and the row
// still goes on to Add, so it doesn't stop the rest from being read.
void ReadGreatMaster(Cfg& cfg, const SettingsElement& row) {
    const std::string place = "XiangQian.xml error! [GemGreatMaster->GemGMaster->";
    GreatMasterCfg tier;
    tier.m_ustLev = row.Get<std::uint16_t>("Lev");
    tier.m_ustNeedTotalLev = row.Get<std::uint16_t>("NeedGemTotalLev");
    tier.ReadValues(row, [&place](const std::string& bad) {
        DebugCustom::LogError("readin " + place + bad + " Analysis fail.]");
    });
    if (cfg.m_mapGemGreatMasterCfg.ContainsKey(tier.m_ustLev))
        DebugCustom::LogError("readion " + place + "Lev(" + NumberText(tier.m_ustLev) + ") is Repeat.]");
    cfg.m_mapGemGreatMasterCfg.Add(tier.m_ustLev, tier);
}
}  // namespace

const Attributes<CXQ_HoleCfg> CXQ_HoleCfg::kAttributes = {
    {"OpenLev", &CXQ_HoleCfg::m_byOpenLevel},
    {"XGemTypeID", &CXQ_HoleCfg::m_byXGemTypeID},
};
const Attributes<CXQ_GemLevelCfg> CXQ_GemLevelCfg::kAttributes = {
    {"Lev", &CXQ_GemLevelCfg::m_byGemLevel},
    {"ConsumeMoney", &CXQ_GemLevelCfg::m_unConsumeMoney},
    {"ConsumeGold", &CXQ_GemLevelCfg::m_unConsumeGold},
    {"SuccessRate", &CXQ_GemLevelCfg::m_bySuccessRate},
    {"COFMoney", &CXQ_GemLevelCfg::m_unCOFMoney},
    {"COFGold", &CXQ_GemLevelCfg::m_unCOFGold},
    {"COFSuccessRate", &CXQ_GemLevelCfg::m_byCOFSuccessRate},
    {"COFNeedLastLevGemCount", &CXQ_GemLevelCfg::m_byCOFNeedLastLevGemCount},
    {"FDMoney", &CXQ_GemLevelCfg::m_unFlodDownMoney},
    {"FDGold", &CXQ_GemLevelCfg::m_unFlodDownGold},
    {"FDSuccessRate", &CXQ_GemLevelCfg::m_byFlodDownSuccessRate},
};
const Attributes<CXQ_GemCfg> CXQ_GemCfg::kAttributes = {
    {"XGemTypeID", &CXQ_GemCfg::m_byGemTypeID},
    {"GemItemIDStart", &CXQ_GemCfg::m_ustGemStartID},
    {"GemTypeDesc", &CXQ_GemCfg::m_strGemType},
};
const Attributes<CXQ_CanCOFGemList> CXQ_CanCOFGemList::kAttributes = {
    {"GemItemID", &CXQ_CanCOFGemList::m_ustCanGemItemID},
    {"GemType", &CXQ_CanCOFGemList::m_byGemType},
    {"GemLev", &CXQ_CanCOFGemList::m_ustGemLev},
};

// "Cfg/Gem" empties the gem map and has to come before "Cfg/Gem/GemCfg", whose rows fill it.
// Without that, a second reading would meet its own earlier types and be refused as repeated.
const Sections<XiangQianConfig> XiangQianConfig::kSections = {
    {"Cfg/SysOpenLevel", {{"value", &Cfg::m_bySysOpenLevel}}},
    {"Cfg/GemLevel/GemL",
     {},
     [](Cfg& cfg, const SettingsElement& row) {
         // Levels count from 1 and slots from 0, so level 3 fills slot 2. The range must be
         // checked before the subtraction, as level 0 would point outside the array. A level given
         // twice fills the same slot again.
         const int level = GetInRange<std::uint8_t>(row, "Lev", "GemLevel->GemL->GemLev", 1, kGemLevels);
         row.Fill(cfg.m_sGemLevelCfg[static_cast<std::size_t>(level) - 1]);
     }},
    {"Cfg/Gem", {}, [](Cfg& cfg, const SettingsElement&) { cfg.m_mapGemCfg.Clear(); }},
    {"Cfg/Gem/GemCfg",
     {},
     [](Cfg& cfg, const SettingsElement& row) {
         // The type is read twice: here, checked, as the key, and below through kAttributes as a
         // field of the gems.
         const auto type = GetInRange<std::uint8_t>(row, "XGemTypeID", "Gem->GemCfg->XGemTypeID", 1, 255);
         const auto gems = row.Get<CXQ_GemCfg>();
         RefuseRepeated(cfg.m_mapGemCfg, type, "Gem->GemCfg->XGemTypeID");
         cfg.m_mapGemCfg.Add(type, gems);
     }},
    {"Cfg/XQPosition/XPos",
     {},
     [](Cfg& cfg, const SettingsElement& row) {
         // Checked before use, because it is the index into m_sXPosition and is also cast to the
         // enum.
         const auto place = GetInRange<std::uint8_t>(row, "Posit", "XQPosition->XPos->Posit", 0, 15);
         CXQ_XPosition& position = cfg.m_sXPosition[place];
         position.m_emPosition = static_cast<emXiangQian_Member>(place);
         row.EachRow("HoleCfg", [&](const SettingsElement& hole) {
             const auto index =
                 GetInRange<std::uint8_t>(hole, "HoleIndex", "XQPosition->XPos->HoleCfg->HoleIndex", 0, 4);
             // Takes the index of the hole, whatever its name suggests. Fill doesn't touch it,
             // since CXQ_HoleCfg::kAttributes binds only the opening level and the gem type.
             position.m_sHoleCfg[index].m_byHoleLevel = index;
             hole.Fill(position.m_sHoleCfg[index]);
         });
     }},
    {"Cfg/COFGem/COFItem",
     {},
     [](Cfg& cfg, const SettingsElement& row) {
         const auto item =
             GetInRange<std::uint16_t>(row, "GemItemID", "COFGem->COFItem->GemItemID", 0, 65534);
         // Called for its check alone, so the result is dropped; the level is stored by the Get
         // that follows.
         GetInRange<std::uint16_t>(row, "GemLev", "COFGem->COFItem->GemLev", 1, kGemLevels);
         const auto gem = row.Get<CXQ_CanCOFGemList>();
         RefuseRepeated(cfg.m_mapCanCOFGemList, item, "COFGem->GemLev->GemItemID");
         cfg.m_mapCanCOFGemList.Add(item, gem);
     }},
    {"Cfg/GemGreatMaster/GemGMaster", {}, &ReadGreatMaster},
};

// The pointer leads into the settings themselves, not to a copy.
const CXQ_XPosition* XiangQianConfig::GetXPosition(std::uint8_t byPositionType) const {
    return byPositionType < m_sXPosition.size() ? &m_sXPosition[byPositionType] : nullptr;
}
// The position is tested first, so an unknown one gives null and its holes are not touched.
const CXQ_HoleCfg* XiangQianConfig::GetHoleCfg(std::uint8_t byPositionType, std::uint8_t byHoldIndex) const {
    const CXQ_XPosition* position = GetXPosition(byPositionType);
    return position && byHoldIndex < position->m_sHoleCfg.size() ? &position->m_sHoleCfg[byHoldIndex]
                                                                 : nullptr;
}
const CXQ_GemLevelCfg* XiangQianConfig::GetGemLevelCfg(std::int32_t nGemLev) const {
    // The cast comes before the subtraction, so even the lowest int can't overflow as a signed
    // number.
    const auto index = static_cast<std::size_t>(nGemLev) - 1;  // 0 and less become too large
    return index < m_sGemLevelCfg.size() ? &m_sGemLevelCfg[index] : nullptr;
}
// The items of a type have consecutive ids, one for each level: from a start of 1000, they run up
// to 1000 + kGemLevels - 1. The loop must bind by reference, since the address of the entry is
// returned; Clear on the map ends its validity.
const CXQ_GemCfg* XiangQianConfig::GetGemCfgByItemID(std::uint16_t ustGemItemID) const {
    for (const auto& [type, gems] : m_mapGemCfg)
        if (ustGemItemID >= gems.m_ustGemStartID && ustGemItemID < gems.m_ustGemStartID + kGemLevels)
            return &gems;
    return nullptr;
}
