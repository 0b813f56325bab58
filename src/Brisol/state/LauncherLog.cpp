/*
 * Gives the launcher and the loading screen their fixed texts, and for loading also the share that
 * is done. The views point at string literals, so they stay valid and nobody has to free them.
 */
#include "Brisol/state/LauncherLog.h"

std::string_view LauncherLog::GetText(eLauncherLogType type) {
    switch (type) {
        case eLauncherLogType::eLLog_LocalCfg:
            return "正在读取本地配置";
        case eLauncherLogType::eLLog_ServerCfg:
            return "正在读取服务器配置";
        case eLauncherLogType::eLLog_Version:
            return "正在读取版本配置";
        case eLauncherLogType::eLLog_Download:
            // Ends in a colon, so that what is being loaded can follow.
            return "正在下载:";
        case eLauncherLogType::eLLog_Finished:
            return "更新完成";
        case eLauncherLogType::eLLog_Faild:
            return "更新失败了,请检查网络";
    }
    // Reached only by a value outside the enum, which gets an empty text.
    return {};
}

StageInfo LauncherLog::GetStage(eResLoadStage stage) {
    switch (stage) {
        case eResLoadStage::eResLoadStage_Version:
        case eResLoadStage::eResLoadStage_Patch:
            // No text and 0, which tells the caller to show nothing for these steps.
            return {};
        case eResLoadStage::eResLoadStage_ResInfo:
            return {"加载资源配置信息", 0.15f};
        case eResLoadStage::eResLoadStage_Csv:
            return {"加载表格信息", 0.20f};
        case eResLoadStage::eResLoadStage_Ini:
            return {"加载Ini信息", 0.25f};
        case eResLoadStage::eResLoadStage_XML:
            return {"加载XML信息", 0.30f};
        case eResLoadStage::eResLoadStage_Quest:
            return {"加载任务信息", 0.40f};
        case eResLoadStage::eResLoadStage_Cfg:
            return {"加载脚本信息", 0.55f};
        case eResLoadStage::eResLoadStage_UI:
            return {"加载UI信息", 0.85f};
        case eResLoadStage::eResLoadStage_Other:
            // Below the interface's 0.85 although it comes later in the enum: the order of the
            // enum isn't the order of progress.
            return {"加载其他信息", 0.70f};
        case eResLoadStage::eResLoadStage_Succeed:
            return {"加载完成", 1.0f};
    }
    return {};
}
