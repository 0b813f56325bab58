/*
 * Builds one constant table that pairs each settings file's name with a function that loads it, so
 * start-up can walk the files without knowing their classes. FileOf makes an entry from a class's
 * kFile and the LoadXML of its shared instance, and AllSettings hands the table out as a view.
 */
#include "Brisol/config/AllSettings.h"

#include "Brisol/config/BaiJiaXingConfig.h"
#include "Brisol/config/CAchieveConfig.h"
#include "Brisol/config/CAcrossMapFindConfig.h"
#include "Brisol/config/CActivityConfig.h"
#include "Brisol/config/CMap_Config.h"
#include "Brisol/config/CRechargeGiftConfig.h"
#include "Brisol/config/CSkillConfig.h"
#include "Brisol/config/CSmeltCfg.h"
#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/FightCfg.h"
#include "Brisol/config/IntensifyInfoConfig.h"
#include "Brisol/config/QiangHuaConfig.h"
#include "Brisol/config/ServerListXML.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/config/SystemConfig.h"
#include "Brisol/config/UndueCharConfig.h"
#include "Brisol/config/UndueWordConfig.h"
#include "Brisol/config/XiangQianConfig.h"
#include "Brisol/tables/CColor_Configure.h"

namespace {
template <typename Class>
constexpr SettingsFile FileOf() {
    // The lambda captures nothing, so it converts to the plain function pointer in SettingsFile,
    // and Instance() is called when load runs, not while the table is built.
    return {Class::kFile, [](std::string_view text) { Class::Instance()->LoadXML(text); }};
}
}  // namespace

std::span<const SettingsFile> AllSettings() {
    // Static storage keeps the returned span valid after the call. A new class is read at the
    // place where it is put in this list.
    static constexpr SettingsFile kFiles[] = {
        FileOf<ServerListXML>(),        FileOf<CColor_Configure>(), FileOf<SystemConfig>(),
        FileOf<UndueCharConfig>(),      FileOf<UndueWordConfig>(),  FileOf<BaiJiaXingConfig>(),
        FileOf<IntensifyInfoConfig>(),  FileOf<CMap_Config>(),      FileOf<XiangQianConfig>(),
        FileOf<QiangHuaConfig>(),       FileOf<SystemCommon>(),     FileOf<CAchieveConfig>(),
        FileOf<CAcrossMapFindConfig>(), FileOf<CActivityConfig>(),  FileOf<CSmeltCfg>(),
        FileOf<CRechargeGiftConfig>(),  FileOf<FightCfg>(),         FileOf<Cfg_Data>(),
        FileOf<CSkillConfig>(),
    };
    return kFiles;
}
