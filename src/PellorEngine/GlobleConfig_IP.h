#pragma once
#include <string>
#include <string_view>

enum class ePlatform { Windows = 2, IPhone = 8, Android = 11 };

/// The file server and the names of its files. Start-up sets the variables from the root component's
/// settings; there are no built-in addresses.
class GlobleConfig_IP {
public:
    static inline std::string s_FileServer;         // domain, with the port if it has one
    static inline std::string s_FileServerIP;       // address, likewise
    static inline bool m_bResServerUseURL = false;  // whether the domain is used, or else the address
    static inline std::string s_FileServerPort;
    static inline std::string s_LoginServer;
    static inline int s_LoginServerPort = -1;
    static inline std::string m_strProjectName;
    static inline ePlatform m_curPlatform = ePlatform::Windows;
    static inline std::string s_FileServerBasePath;  // made by InitGameCfg
    /// Whether the main-version file has a path of its own.
    static inline bool m_bUseFakeURL = false;
    static inline std::string m_strFakeMainVerURL = "config/mainversion.brevok";
    static inline bool m_bUseDownloadScene = false;  // downloads go on in the background
    static inline int s_iVersion = -1;

    static constexpr std::string_view s_ConfigPath = "config/";
    static constexpr std::string_view s_LocalConfigPath = "Config/";
    static constexpr std::string_view s_strlauncherPath = "config/launcher/";

    // Local files of the launcher
    static constexpr std::string_view s_strLauncherInfo = "launcher.ini";
    static constexpr std::string_view s_strLocVersionInfo = "localversion.txt";
    static constexpr std::string_view s_strServerListInfo = "serverlist.ini";
    static constexpr std::string_view s_strDownFileList = "downloadfilelist.txt";
    static constexpr std::string_view m_strPersistVersionInfo = "MainVersion.txt";
    static constexpr std::string_view s_strSingleFileCfg = "filecfg.xml";

    // Files of the file server
    static constexpr std::string_view s_strLauncherFile = "launcher.brevok";
    static constexpr std::string_view s_strLocVersionFile = "localversion.brevok";
    static constexpr std::string_view s_strVersionLogFile = "verlog.brevok";
    static constexpr std::string_view s_strVersionFile = "version.brevok";
    static constexpr std::string_view s_strServerListFile = "serverlist.brevok";
    static constexpr std::string_view m_strMainVerInfo = "mainversion.brevok";
    static constexpr std::string_view m_strPathchFileList = "patchfilelist.brevok";
    static constexpr std::string_view m_strVersionsFile = "versions.brevok";
    static constexpr std::string_view s_strSingleFileCfgFile = "filecfg.brevok";
    static constexpr std::string_view s_ResInfoFile = "res.brevok";
    static constexpr std::string_view s_CsvPackFile = "csv.brevok";
    static constexpr std::string_view s_QuestPackFile = "quest.brevok";
    static constexpr std::string_view s_LuaPackFile = "luainfo.brevok";
    static constexpr std::string_view s_IniPackFile = "ini.brevok";
    static constexpr std::string_view s_XMLPackFile = "xml.brevok";
    static constexpr std::string_view s_uLuaPackFile = "ulua.brevok";

    // What the names of such files begin with
    static constexpr std::string_view s_ResInfoFilePrefx = "res";
    static constexpr std::string_view s_CsvPackFilePrefix = "csv";
    static constexpr std::string_view s_QuestPackFilePrefix = "quest";
    static constexpr std::string_view s_uLuaPackFilePrfix = "ulua";
};

/// Makes GlobleConfig_IP::s_FileServerBasePath, where the file server has this client's files, and returns
/// it.
class InitGameCfg {
public:
    /// Server, project and platform: "files.example/game/Android/".
    static const std::string& UpdateFileServerBasePath();
    /// The same with the folder of a main version: "files.example/game/Android/V12/".
    static const std::string& AddFileServerBasePathVersion(int iMainVersion);
};
