#pragma once
#include <string_view>

/// What the launcher says that it does.
enum class eLauncherLogType {
    eLLog_LocalCfg,
    eLLog_ServerCfg,
    eLLog_Version,
    eLLog_Download,
    eLLog_Finished,
    eLLog_Faild,
};

/// The steps of start-up.
enum class eResLoadStage {
    eResLoadStage_Version,
    eResLoadStage_Patch,
    eResLoadStage_ResInfo,
    eResLoadStage_Csv,
    eResLoadStage_Ini,
    eResLoadStage_XML,
    eResLoadStage_Quest,
    eResLoadStage_Cfg,
    eResLoadStage_UI,
    eResLoadStage_Other,
    eResLoadStage_Succeed,
};

/// What the player reads meanwhile, and how far that is, 0 to 1.
struct StageInfo {
    std::string_view m_Info;
    float m_fPercent = 0;
};

class LauncherLog {
public:
    static std::string_view GetText(eLauncherLogType type);
    /// Without text for a step that isn't shown.
    static StageInfo GetStage(eResLoadStage stage);
};
