#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Reader.h"

/// What an application's build has of its own.
struct SFileUse {
    std::string strDiamondCSV = "Diamond.csv";  // its table of prices
    bool bCheckProName = false;
    std::vector<std::int32_t> lstItemMonitors;
    std::vector<std::int32_t> lstHeroMonitors;
    std::int32_t m_nMonitor_Intensify = 9;
    float m_fMonitor_HeroWuXin = 2.5f;
    std::int32_t m_nMonitor_HeroStar = 8;
};

struct SSingle_FileCfg {
    std::map<std::string, SFileUse, std::less<>> dicFileCfg;  // by the application's bundle id

    /// The defaults for an unknown id.
    SFileUse GetUseFile(std::string_view id) const;
};

// The launcher's older road asks for the files below.

struct Launcher_Config {
    std::string strPropjectName, strPlatName, strTitleName;
    std::string strPlatURL, strServerListURL, strVersionListURL, strResinfourl, strVerLogURL, strResURL;
    std::string strBrowserURL, strDownURL, strRechargeURL, strNewUserCardURL, strRegisterURL, strDefWallowURL,
        strAgreementURL;
    std::int32_t nLineType = 0;
    bool bPublisher = false, bCloseRecharge = false, bCloseCenShop = false;
};

struct Version_Config {
    std::int32_t nResVersion = 0;                  // of the resource index
    std::int32_t nCVersion = 0;                    // the client's
    std::int32_t nSVersion = 0;                    // the server's
    std::string strCShowVersion, strSShowVersion;  // as players see them
};

struct SVersionLog {
    struct Entry {
        std::int32_t index;
        std::vector<std::string> files;
    };
    std::int32_t nMaxIndex = -1;
    std::vector<Entry> mapVerLog;

    /// The files that changed after `min` and up to `max`, each once.
    std::vector<std::string> GetNeedUpdateList(std::int32_t min, std::int32_t max) const;
};

struct SVersion_Info {
    std::int32_t nIndex = 0;  // in the version log
    std::int32_t nOldVer = 0, nNewVer = 0, nResVer = 0;
    bool bMainVer = false;
    std::string strShowVer;
};

struct SVersionList {
    std::vector<SVersion_Info> vecVersionData;

    /// Where the log has the step to that version; -1 when no step leads there.
    std::int32_t GetCurVerIndex(std::int32_t version) const;
};

/// What the launcher has read.
struct LauncherCfg {
    Launcher_Config m_LauncherINI;
    Version_Config m_VersionCfg;
    SVersionLog m_VersionLog;
    SVersionList m_VersionList;
    SSingle_FileCfg m_sSingleFileCfg;

    static LauncherCfg* Instance();
};

// The readers fill LauncherCfg. False, with a line in the log, when a text can't be understood; what was read
// before that place stays. Some files leave a copy in the persistent folder, for starts without network: a
// text that can't be understood does not replace it.

class SingleFileCfg {
public:
    /// Reads the copy of an earlier start, or else what the package has.
    static bool ReadFileCfg();
    static bool ReadFileCfg(std::string_view text);
    static bool ReadAndKeep(ByteView file);
};

class LauncherINI {
public:
    static bool ReadLauncherINI();
    static bool ReadLauncherINI(std::string_view text);
    static bool ReadAndKeep(ByteView file);
};

class LauncherLocalVersion {
public:
    static bool ReadVersionFile();
    static bool ReadVersionFile(std::string_view text);
    static bool WriteVersionFile();
};

class LauncherVersion {
public:
    static bool ReadVersionFile(std::string_view text);
};

class LauncherVerLog {
public:
    static bool Read(ByteView file);
};

class LauncherServerList {
public:
    static bool Keep(ByteView file);
};
