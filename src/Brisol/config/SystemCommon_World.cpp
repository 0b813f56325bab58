/*
 * Binds the sections of the settings to the fields of SystemCommon_World and answers questions
 * about maps, drops, monster skills and hours. Plain sections fill fields directly and lists grow
 * row by row, while two sections have readers of their own: one skips skills already stored, the
 * other protects the angles from incomplete text. The queries search those lists from the front.
 * While the lists are empty, no map is excluded, every drop shows its name and no skill counts as
 * normal.
 */
#include "Brisol/config/SystemCommon_World.h"

using Cfg = SystemCommon_World;

namespace {
/// Anything but three numbers leaves the angles as they are.
void ReadAngles(const SettingsElement& element, std::string_view attribute, Vec3& angles) {
    // Split serves only to count the parts, and Get does the reading. "0|180|0" has three and is
    // read; "0|180" has two, so the angles keep their earlier value.
    if (Split(element.Text(attribute), '|').size() == 3) angles = element.Get<Vec3>(attribute);
}

// The callers hold unsigned ids and the lists signed ones. The cast makes both sides signed, so an
// id above 2147483647 turns negative and can't match a positive entry.
bool Contains(const std::vector<std::int32_t>& list, std::uint32_t id) {
    return std::find(list.begin(), list.end(), static_cast<std::int32_t>(id)) != list.end();
}
}  // namespace

// The rows of "StaminaTask" are appended without naming an attribute, so this table fills each
// whole. The lists of ids name "ID" and take that single number.
const Attributes<SStaminaTaskCfg> SStaminaTaskCfg::kAttributes = {
    {"start", &SStaminaTaskCfg::nStartHour},
    {"end", &SStaminaTaskCfg::nEndHour},
    {"taskID", &SStaminaTaskCfg::nTaskID},
};

const Sections<SystemCommon_World> SystemCommon_World::kSections = {
    {"login", {{"useacc", &Cfg::m_bLoginUseAcc}}},
    {"CanelAutoMap", {}, AppendRows("Map", &Cfg::m_List_CanelAutoMapID, "ID")},
    {"MonsterNormalSkill",
     {},
     [](Cfg& cfg, const SettingsElement& skills) {
         skills.EachRow("element", [&](const SettingsElement& row) {
             const auto index = row.Get<std::int32_t>("Index");
             const auto skill = row.Get<std::int32_t>("SkillID");
             // The test asks for the skill, not the index, and sees the rows stored so far. Rows 1
             // with 50, 2 with 50 and 3 with 60 leave only 1 with 50 and 3 with 60.
             if (!cfg.IsMonsterNormalSkill(skill)) cfg.m_dicMonsterNormalSkill.Add(index, skill);
         });
     }},
    {"AddMoney",
     {
         {"Moneytaskcount", &Cfg::m_AddMoneyTaskCount},
         {"Staminataskcount", &Cfg::m_AddStaminaTaskCount},
         {"Energytaskcount", &Cfg::m_AddEnergyTaskCount},
         {"Moneytaskcount1", &Cfg::m_AddMoneyTaskCount1},
     }},
    {"EctypeSweep",
     {
         {"NeedItemID", &Cfg::m_Sweep_NeedItemID},
         {"NeedVIPLevel", &Cfg::m_Sweep_NeedVIPLevel},
         {"MaxSweepCount", &Cfg::m_usSweepMaxCount},
     }},
    {"IsShowLive", {{"IsLive", &Cfg::m_bIsShowLive}}},
    {"CancelShowDropItemName", {}, AppendRows("DropItemRes", &Cfg::m_List_CancleDropItemResID, "ID")},
    {"PerfectReliveNeedSilver", {{"Silver", &Cfg::m_unPerfectReliveNeedSilver}}},
    {"StaminaTask", {}, AppendRows("Time", &Cfg::m_dicStaminaTask)},
    {"WorldMap", {{"IsShowDisable", &Cfg::m_bIsShowDisable}}},
    {"Lorath",
     {},
     [](Cfg& cfg, const SettingsElement& stage) {
         // Each attribute is judged by itself, so a faulty one doesn't keep the other from being
         // read.
         ReadAngles(stage, "RoleRotate", cfg.m_vecRoleRotate);
         ReadAngles(stage, "MonsterRotate", cfg.m_vecMonsterRotate);
     }},
    {"RecordMap",
     {
         {"mapbai", &Cfg::m_nRecordCheckpoint_100},
         {"mapge", &Cfg::m_nRecordCheckpoint_0},
         {"selmaphigh", &Cfg::m_nSelRecordCheckpoint_100},
         {"selmaplow", &Cfg::m_nSelRecordCheckpoint_0},
         {"Match_Cur100", &Cfg::m_nMatch_Cur100},
         {"Match_Cur0", &Cfg::m_nMatch_Cur0},
         {"Match_Max100", &Cfg::m_nMatch_Max100},
         {"Match_Max0", &Cfg::m_nMatch_Max0},
         {"Forst_Cur100", &Cfg::m_nForst_Cur100},
         {"Forst_Cur0", &Cfg::m_nForst_Cur0},
         {"Forst_Max100", &Cfg::m_nForst_Max100},
         {"Forst_Max0", &Cfg::m_nForst_Max0},
         {"EMS_Cur100", &Cfg::m_nEMS_Cur100},
         {"EMS_Cur0", &Cfg::m_nEMS_Cur0},
         {"EMS_Max100", &Cfg::m_nEMS_Max100},
         {"EMS_Max0", &Cfg::m_nEMS_Max0},
     }},
    {"GuildDone",
     {
         {"sysvar", &Cfg::m_nGuildQuestID},
         {"begin", &Cfg::m_nGuideQuestId_Begin},
         {"end", &Cfg::m_nGuideQuestId_End},
     }},
    {"AutomaticMax", {{"max", &Cfg::m_AutomaticMax}}},
    {"ReturnCity", {{"itemID", &Cfg::m_nReturnCityItemID}, {"Price", &Cfg::m_nReturnCityItemIDPrice}}},
    {"NpcDialog", {{"radius", &Cfg::m_nNpcDialogRadius}, {"GuildCheckRange", &Cfg::m_fGuildCheckRange}}},
    {"XiaoHao", {{"Jingli", &Cfg::m_nXiaoHaoJingli}}},
};

bool SystemCommon_World::IsCanelAutoMap(std::uint32_t nMapID) const {
    return Contains(m_List_CanelAutoMapID, nMapID);
}
// The list names the exceptions, hence the negation: a resource that isn't listed shows its name.
bool SystemCommon_World::IsCanShowDropItemName(std::uint32_t uResID) const {
    return !Contains(m_List_CancleDropItemResID, uResID);
}
// Searches the values, not the keys, so the index of a row plays no part. The reader of
// "MonsterNormalSkill" relies on this to store a skill once.
bool SystemCommon_World::IsMonsterNormalSkill(std::int32_t nSkillId) const {
    return std::any_of(m_dicMonsterNormalSkill.begin(), m_dicMonsterNormalSkill.end(),
                       [nSkillId](const auto& entry) { return entry.second == nSkillId; });
}
// Both hours belong to the task: 12 to 14 holds 12, 13 and 14. Where two tasks share an hour, the
// one earlier in the list wins. A span over midnight, such as 22 to 2, fits no hour and has to be
// given as two rows.
SStaminaTaskCfg SystemCommon_World::GetStaminaTaskCfg(std::int32_t nHour) const {
    for (const SStaminaTaskCfg& task : m_dicStaminaTask)
        if (task.nStartHour <= nHour && nHour <= task.nEndHour) return task;
    return {};
}
