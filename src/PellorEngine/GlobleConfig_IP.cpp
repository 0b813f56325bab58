/*
 * Puts together the base path of the file server from the settings in GlobleConfig_IP.
 */
#include "PellorEngine/GlobleConfig_IP.h"

#include "platform/Numbers.h"

namespace {
std::string_view PlatformFolder() {
    switch (GlobleConfig_IP::m_curPlatform) {
        case ePlatform::Windows:
            return "Windows/";
        case ePlatform::IPhone:
            return "IOS/";
        case ePlatform::Android:
            return "Android/";
    }
    // For another platform value the path ends with the project's folder.
    return "";
}
}  // namespace

const std::string& InitGameCfg::UpdateFileServerBasePath() {
    using IP = GlobleConfig_IP;
    // Assigning starts the path afresh, so repeated calls don't pile up folders.
    IP::s_FileServerBasePath =
        (IP::m_bResServerUseURL ? IP::s_FileServer : IP::s_FileServerIP) + "/" + IP::m_strProjectName + "/";
    return IP::s_FileServerBasePath += PlatformFolder();
}

const std::string& InitGameCfg::AddFileServerBasePathVersion(int iMainVersion) {
    // Drops the version of an earlier call; otherwise 12 and then 13 would give "V12/V13/".
    UpdateFileServerBasePath();
    return GlobleConfig_IP::s_FileServerBasePath += "V" + NumberText(iMainVersion) + "/";
}
