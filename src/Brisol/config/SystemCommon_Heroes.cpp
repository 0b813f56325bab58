/*
 * Binds the attributes and sections of the settings to the fields of SystemCommon_Heroes and
 * answers lookups on them. kSections lists, section by section, the plain fields to fill and,
 * where rows or checks are needed, a reader that gets the element; the kAttributes tables do the
 * same for the types of the rows. The getters read what those readers left behind, so they are of
 * use only after a reading. On a miss they differ: two give a fixed number, one logs, and one
 * returns an empty look.
 */
#include "Brisol/config/SystemCommon_Heroes.h"

#include "Utilites/DebugCustom.h"

using Cfg = SystemCommon_Heroes;

namespace {
// The largest number of 16 bits. ReadTraining puts it in place of the item when the counts of the
// training fail their check.
constexpr std::uint16_t kNoItem = 65535;

// Training needs a reader of its own because its fields lie in the nested m_sTrainCfg, which the
// field lists of kSections don't reach into. The plain attributes come first, through
// STrainCfg::kAttributes, since the check below depends on them.
void ReadTraining(Cfg& cfg, const SettingsElement& element) {
    STrainCfg& train = cfg.m_sTrainCfg;
    element.Fill(train);
    // One count below 1 spoils the whole: 5, 0 and 3 fail by the 0. The function then leaves
    // before it reads a profession, while the other fields keep what Fill gave them.
    if (std::min({train.nNeedCnt, train.nMoneyNeedCnt, train.nGoldNeedCnt}) < 1) {
        DebugCustom::LogError("train cfg error");
        train.ustItemID = kNoItem;
        return;
    }
    element.EachRow("profession", [&](const SettingsElement& row) {
        STrainAttrCfg caps;
        caps.stProfession = row.Get<std::int16_t>("index");
        // AddRows makes a reader, which is called at once on this row, so the attributes of a
        // profession land in its own caps.
        AddRows("attr", "index", &STrainAttrCfg::mapAttrMaxValue, "maxvalue")(caps, row);
        // Tested before Add, so that a second row for a profession is reported and not silently
        // taken for the first.
        if (train.mapAttr.ContainsKey(caps.stProfession)) row.Fail("repeats a profession");
        train.mapAttr.Add(caps.stProfession, caps);
    });
}
}  // namespace

const Attributes<STrainCfg> STrainCfg::kAttributes = {
    {"open", &STrainCfg::bOpen},
    {"openlevel", &STrainCfg::nOpenLevel},
    {"itemid", &STrainCfg::ustItemID},
    {"needcount", &STrainCfg::nNeedCnt},
    {"money_needcnt", &STrainCfg::nMoneyNeedCnt},
    {"gold_needcnt", &STrainCfg::nGoldNeedCnt},
    {"need_money", &STrainCfg::nNeedMoney},
    {"need_gold", &STrainCfg::nNeedGold},
};
const Attributes<STianFuCfg> STianFuCfg::kAttributes = {
    {"min", &STianFuCfg::nMin},
    {"max", &STianFuCfg::nMax},
};
// "Index" serves twice: it fills ustLockCount here and is also the key under which kSections files
// the row, so the two agree.
const Attributes<STianFuLockCfg> STianFuLockCfg::kAttributes = {
    {"Index", &STianFuLockCfg::ustLockCount},
    {"count", &STianFuLockCfg::ustNeedItemCount},
    {"needZiZhi", &STianFuLockCfg::ustNeedZiZhi},
};
const Attributes<SMingGeUnlockSkillCfg> SMingGeUnlockSkillCfg::kAttributes = {
    {"id", &SMingGeUnlockSkillCfg::nType},
    {"count", &SMingGeUnlockSkillCfg::nCount},
    {"level", &SMingGeUnlockSkillCfg::nLevel},
    {"Quality", &SMingGeUnlockSkillCfg::nQuality},
};
const Attributes<STianShuEffCfg> STianShuEffCfg::kAttributes = {
    {"index", &STianShuEffCfg::nIndex},    {"min", &STianShuEffCfg::nMin},
    {"max", &STianShuEffCfg::nMax},        {"effIcon", &STianShuEffCfg::strEffIcon},
    {"effResID", &STianShuEffCfg::nResID},
};

// An entry holds the path of a section, its plain fields and an optional reader; empty braces mean
// that the reader does all the work. A slash in the path leads to a nested element.
const Sections<SystemCommon_Heroes> SystemCommon_Heroes::kSections = {
    {"train", {}, &ReadTraining},
    {"HeroLevelUp", {{"sysvar", &Cfg::m_nHeroLevelUpSysVar}, {"addrate", &Cfg::m_nHeroLevelUpAddRate}}},
    {"Hero_ResetBit",
     {{"NeedSilver", &Cfg::m_nTovu_Hero_ResetBit_NeedSilver},
      {"NextResetDay", &Cfg::m_nTovu_Hero_RestBit_Day}}},
    {"BaseAttr", {{"Max", &Cfg::m_nTovu_BaseAttr_Max}, {"Rate", &Cfg::m_nTovu_BaseAttr_Rate}}},
    {"Tovu_TianFuCfg",
     {
         {"ItemID_CS", &Cfg::m_nTianFu_ChongSu_ItemID},
         {"ItemID_GG", &Cfg::m_nTianFu_GengGai_ItemID},
         {"ChangeTianFuNeedCount", &Cfg::m_nTianFu_ChangeNeedItemCount},
         {"ResetTianFuNeedBoxTipsQuality", &Cfg::m_nResetTianFuNeedBoxTipsQuality},
     }},
    {"Tovu_TianFuCfg/unlock", {}, AddRows("element", "num", &Cfg::m_dicUnlockTianFu)},
    {"Tovu_TianFuCfg/TianFuXiaoHaos", {}, AddRows("xiaohao", "Index", &Cfg::m_dicTianFuLockCfg)},
    {"Tovu_Skill_Version",
     {},
     [](Cfg& cfg, const SettingsElement& version) {
         // A text that isn't a number counts as 0 and gives false. Any number but 0 gives true, so
         // 2 does as well as 1.
         cfg.SignleSkillVersion = ParseNumber<std::int32_t>(version.Text("Single")).value_or(0) != 0;
     }},
    {"Tovu_MijiTuPo", {{"time", &Cfg::m_nTovu_MijiTuPo_Time}}},
    {"MingGe",
     {
         {"OpenLevel", &Cfg::nMingGe_OpenLevel},
         {"SingleLottery", &Cfg::nMingGe_SingleLottery},
         {"ManyLottery", &Cfg::nMingGe_ManyLottery},
         {"TaskID", &Cfg::nMingGe_TaskID},
         {"TaskCount", &Cfg::nMingGe_TaskCount},
         {"LotteryItemID", &Cfg::nMingGe_LotteryItemID},
         {"SingleLotteryItem", &Cfg::nMingGe_SingleLotteryItem},
         {"ManyLotteryItem", &Cfg::nMingGe_ManyLotteryItem},
     },
     SetRows("element", "id", &Cfg::m_mapMingGe_OpenLattice, "value")},
    {"MingGeUnlockSkill", {}, SetRows("element", "id", &Cfg::m_mapMingGe_UnlockSkill)},
    {"TianShu",
     {
         {"ResetItemID", &Cfg::nTianShu_ResetItemID},
         {"ResetItemCount", &Cfg::nTianShu_ResetItemCount},
         {"ResetNameNeedSilver", &Cfg::nTianShu_ResetNameNeedSilver},
         {"OpenReset", &Cfg::nTianShu_OpenReset},
         {"OpenTianShuLv", &Cfg::nTianShu_OpenTianShuLv},
         {"name", &Cfg::strTianShu_Name},
     },
     AddRows("element", "index", &Cfg::m_mapTianShu_SkillOpenLevel, "unlock")},
    {"TianShuEff", {}, AddRows("element", "index", &Cfg::m_dicTianShuEff)},
};

// A count without a row costs 99 items, not 0, so a gap in the settings doesn't look like a free
// reset.
std::uint16_t SystemCommon_Heroes::GetResetTianFuItemCount(std::uint16_t ustLockCount) const {
    const STianFuLockCfg* cost = m_dicTianFuLockCfg.Find(ustLockCount);
    return cost ? cost->ustNeedItemCount : std::uint16_t{99};
}
// Finds its row as GetResetTianFuItemCount does, but a missing one demands 500.
std::uint16_t SystemCommon_Heroes::GetTianFuLockNeedZiZhi(std::uint16_t ustLockCount) const {
    const STianFuLockCfg* cost = m_dicTianFuLockCfg.Find(ustLockCount);
    return cost ? cost->ustNeedZiZhi : std::uint16_t{500};
}
std::int32_t SystemCommon_Heroes::GetTianFuUnLockMin(std::int32_t nIndex) const {
    // Without any rows the answer is 500 for every index, and nothing is logged.
    if (m_dicUnlockTianFu.Count() == 0) return 500;
    // The log doesn't end the call: Get still runs for the number that has no row.
    if (!m_dicUnlockTianFu.ContainsKey(nIndex)) DebugCustom::Log("GetTianFuUnLockZiZhi  No nLockNumber");
    return m_dicUnlockTianFu.Get(nIndex).nMin;
}

// Both ends of a range count. With ranges of 1 to 10 and 10 to 20, level 10 fits both and takes
// the one that the map yields first.
STianShuEffCfg SystemCommon_Heroes::GetTianShuEffCfg(std::uint8_t byLevel) const {
    for (const auto& [index, look] : m_dicTianShuEff)
        if (look.nMin <= byLevel && byLevel <= look.nMax) return look;
    return {};
}
