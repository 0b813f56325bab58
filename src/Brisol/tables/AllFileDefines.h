#pragma once
#include <cstdint>
#include <string_view>

class IniWrapper;
class LuaWrapper;
class QuestWrapper;
class XMLWrapper;
class uLuaWrapper;

enum eAllIni : std::uint32_t { eIni_None, eIni_ServerList, eIni_ItemPak, eIni_LoginConfig, eIni_Max };

enum eAllXML : std::uint32_t {
    eXML_None,
    eXML_Important,
    eXML_Map,
    eXML_Color,
    eXML_SystemConfig,
    eXML_XiangQian,
    eXML_BaiJiaXing,
    eXML_QiangHu,
    eXML_IntensifyInfo,
    eXML_UndueChar,
    eXml_UndueWord,
    eXml_Ectype,
    eXml_RechargeGift,
    eXml_SceneMonsterCfg = 100000,
    eXML_Max,
};

/// Who takes in the files of the configuration packs that are no tables.
struct FileReceivers {
    IniWrapper* (*itemDatabase)() = nullptr;
    IniWrapper* (*loginConfig)() = nullptr;
    QuestWrapper* (*quests)() = nullptr;
    XMLWrapper* xml = nullptr;
    LuaWrapper* scripts = nullptr;
    uLuaWrapper* scriptBytes = nullptr;
};

class AllFileDefines {
public:
    /// Makes the receivers known. Once, at start-up, before any pack is read.
    static void RegisteAllFiles(const FileReceivers& receivers);

    // The id of a file by its name, in any letter case; 0 for an unknown one.
    static std::uint32_t GetIniType(std::string_view strType);
    static std::uint32_t GetXMLType(std::string_view strType);
    /// "quest3001" is 3001.
    static std::uint32_t GetQuestType(std::string_view strType);
};
