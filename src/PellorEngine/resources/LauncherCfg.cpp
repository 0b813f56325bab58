/*
 * Turns the launcher's texts into the one LauncherCfg object. The "key=value" files go through
 * tables of keys that tie each name to a member of a record; the file settings come from XML.
 * Texts are read from copies in the persistent folder or passed in directly, and the ReadAndKeep
 * methods store a copy once the text has been read. Readers answer false at the first thing they
 * can't read, and what was filled before that stays.
 */
#include "PellorEngine/resources/LauncherCfg.h"

#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/Settings.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/StringHelper.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/io/Files.h"

namespace {
std::optional<std::string> ReadText(const std::string& path) {
    const auto bytes = ReadFile(path);
    return bytes ? std::optional(DecodeText(*bytes)) : std::nullopt;
}
std::string CopyOf(std::string_view file) {
    return PersistentFolder() + "/" + std::string(file);
}
// The three bytes in front are the UTF-8 byte order mark, which tells readers how the copy is
// encoded.
bool KeepCopy(std::string_view file, std::string_view text) {
    return WriteFile(CopyOf(file), "\xEF\xBB\xBF" + std::string(text));
}

/// A "key=value" of a launcher's file and the member that it fills. Most switches are numbers that are on
/// above 0.
struct Key {
    std::string_view name;
    // Belongs to one record type. ReadValue gets the record as void*, so a table must be passed
    // together with the type that its members come from.
    TextMember member;
    bool isOnBelowToo = false;
};

const Key kLauncherKeys[] = {
    {"title", TextMember(&Launcher_Config::strTitleName)},
    {"propjectname", TextMember(&Launcher_Config::strPropjectName)},
    {"platname", TextMember(&Launcher_Config::strPlatName)},
    {"iniurl", TextMember(&Launcher_Config::strPlatURL)},
    {"serverlisturl", TextMember(&Launcher_Config::strServerListURL)},
    {"versionurl", TextMember(&Launcher_Config::strVersionListURL)},
    {"resinfourl", TextMember(&Launcher_Config::strResinfourl)},
    {"verlogurl", TextMember(&Launcher_Config::strVerLogURL)},
    {"resurl", TextMember(&Launcher_Config::strResURL)},
    {"browser", TextMember(&Launcher_Config::strBrowserURL)},
    {"downurl", TextMember(&Launcher_Config::strDownURL)},
    {"rechargeurl", TextMember(&Launcher_Config::strRechargeURL)},
    {"newusercardurl", TextMember(&Launcher_Config::strNewUserCardURL)},
    {"registerurl", TextMember(&Launcher_Config::strRegisterURL)},
    {"defwallowurl", TextMember(&Launcher_Config::strDefWallowURL)},
    {"agreementurl", TextMember(&Launcher_Config::strAgreementURL)},
    {"linetype", TextMember(&Launcher_Config::nLineType)},
    {"publisher", TextMember(&Launcher_Config::bPublisher)},
    {"closerecharge", TextMember(&Launcher_Config::bCloseRecharge)},
    {"closecenshop", TextMember(&Launcher_Config::bCloseCenShop)},
};
const Key kLocalVersionKeys[] = {
    {"version", TextMember(&Version_Config::nCVersion)},
    {"showversion", TextMember(&Version_Config::strCShowVersion)},
};
// Fills the same record as the local keys but other members, so the two texts can be read in
// either order.
const Key kServerVersionKeys[] = {
    {"newver", TextMember(&Version_Config::nSVersion)},
    {"newresver", TextMember(&Version_Config::nResVersion)},
    {"newshowver", TextMember(&Version_Config::strSShowVersion)},
};
const Key kVersionKeys[] = {
    {"index", TextMember(&SVersion_Info::nIndex)},
    {"cur", TextMember(&SVersion_Info::nOldVer)},
    {"next", TextMember(&SVersion_Info::nNewVer)},
    {"resver", TextMember(&SVersion_Info::nResVer)},
    {"showver", TextMember(&SVersion_Info::strShowVer)},
    {"mainver", TextMember(&SVersion_Info::bMainVer), true},
};

bool ReadValue(const Key& key, void* record, std::string_view value) {
    if (key.member.Type() != TextMember::Kind::Bool) return key.member.Read(record, value);
    const auto number = ParseNumber<std::int32_t>(value);
    // 3 is on, 0 is off, and -1 is off unless isOnBelowToo is set. A text that isn't a number
    // switches the member off and answers false, which stops the reading.
    key.member.In<bool>(record) = number.value_or(0) > 0 || (key.isOnBelowToo && number.value_or(0) < 0);
    return number.has_value();
}

/// Fills the record's member that a "key=value" names; other texts are passed over. A key without a value is
/// one of them, unless it `needsValue`.
template <std::size_t Count>
bool ReadPair(std::string_view pair, const Key (&keys)[Count], void* record, bool needsValue = false) {
    const std::vector<std::string_view> parts = Split(pair, '=');
    if (parts.size() < 2 && !needsValue) return true;
    // Names are compared without case. A name that isn't in the table is no error, so files may
    // carry further keys.
    for (const Key& key : keys)
        if (StringHelper::EqualIgnoringCase(Trim(parts[0]), key.name) &&
            (parts.size() < 2 || !ReadValue(key, record, Trim(parts[1])))) {
            DebugCustom::LogError("launcher: " + std::string(pair) + " can't be read");
            return false;
        }
    return true;
}

/// Fills the record from a text with a pair in each line, or with '|' between them.
template <std::size_t Count>
bool ReadPairs(std::string_view text, char separator, const Key (&keys)[Count], void* record) {
    // Between '|' a known key must have a value: "cur" alone fails there, while in a file of lines
    // it is passed over.
    for (std::string_view pair : Split(text, separator))
        if (!ReadPair(Trim(pair), keys, record, separator == '|')) return false;
    return true;
}

std::vector<std::int32_t> ReadIds(const SettingsElement& pack, std::string_view attribute) {
    std::vector<std::int32_t> ids;
    const std::string text = pack.Text(attribute);
    if (text.empty()) return ids;
    // "3|7" gives the ids 3 and 7, while "3|x" is an error for the whole pack.
    for (std::string_view piece : Split(text, '|')) {
        const auto id = ParseNumber<std::int32_t>(piece);
        if (!id) pack.Fail(std::string(attribute) + "=\"" + text + "\" can't be read");
        // Counts on Fail throwing: after a bad piece there is no id to read here.
        ids.push_back(*id);
    }
    return ids;
}

SFileUse ReadFileUse(const SettingsElement& pack) {
    SFileUse use;
    pack.Fill(use, std::initializer_list<Attribute<SFileUse>>{
                       {"Diamond", &SFileUse::strDiamondCSV},
                       {"checkname", &SFileUse::bCheckProName, Attribute<SFileUse>::Optional}});
    use.lstItemMonitors = ReadIds(pack, "item");
    use.lstHeroMonitors = ReadIds(pack, "hero");
    // Each Monitor row writes into the same record, so a later row replaces what an earlier one
    // set.
    pack.EachRow("Monitor", [&use](const SettingsElement& monitor) {
        monitor.Fill(
            use, std::initializer_list<Attribute<SFileUse>>{{"intensify", &SFileUse::m_nMonitor_Intensify},
                                                            {"wuxin", &SFileUse::m_fMonitor_HeroWuXin},
                                                            {"star", &SFileUse::m_nMonitor_HeroStar}});
    });
    return use;
}
}  // namespace

LauncherCfg* LauncherCfg::Instance() {
    static auto* const s_instance = new LauncherCfg;
    return s_instance;
}

// An id without settings gets a default SFileUse, so callers need no check for a missing one.
SFileUse SSingle_FileCfg::GetUseFile(std::string_view id) const {
    const auto found = dicFileCfg.find(id);
    return found == dicFileCfg.end() ? SFileUse() : found->second;
}

std::vector<std::string> SVersionLog::GetNeedUpdateList(std::int32_t min, std::int32_t max) const {
    std::vector<std::string> needed;
    // The range leaves out min and takes in max: from 3 to 5 it uses the entries 4 and 5. A file
    // named in both is listed once, at its first place.
    for (const Entry& entry : mapVerLog)
        if (entry.index > min && entry.index <= max)
            for (const std::string& file : entry.files)
                if (std::find(needed.begin(), needed.end(), file) == needed.end()) needed.push_back(file);
    return needed;
}

std::int32_t SVersionList::GetCurVerIndex(std::int32_t version) const {
    for (const SVersion_Info& info : vecVersionData)
        if (info.nNewVer == version) return info.nIndex;
    // -1 stands for a version that the list doesn't have; of several entries with the same nNewVer
    // the first counts.
    return -1;
}

bool SingleFileCfg::ReadFileCfg() {
    const std::string file(GlobleConfig_IP::s_strSingleFileCfg);
    // The copy goes before the package's file. If it is missing or can't be read, the package's
    // takes its place.
    for (const std::string& path : {CopyOf(file), PackageFolder() + "/config/" + file})
        if (const auto text = ReadText(path); text && ReadFileCfg(*text)) return true;
    return false;
}

bool SingleFileCfg::ReadFileCfg(std::string_view text) {
    XmlDocument document;
    if (!document.Parse(text)) {
        DebugCustom::LogError("filecfg.xml: " + document.Error());
        return false;
    }
    auto& files = LauncherCfg::Instance()->m_sSingleFileCfg.dicFileCfg;
    // Cleared only after the text has parsed, so a text that isn't XML leaves the former settings
    // alone.
    files.clear();
    SettingsReport report(GlobleConfig_IP::s_strSingleFileCfg);
    try {
        for (XmlElement pack : document.Root())
            if (pack.Name() == "pack")
                files.emplace(pack.Attribute("name").value_or(""),
                              ReadFileUse(SettingsElement(pack, report)));
    } catch (const SettingsError& error) {
        DebugCustom::LogError(error.what());
        return false;
    }
    return true;
}

bool SingleFileCfg::ReadAndKeep(ByteView file) {
    const std::string text = DecodeText(file);
    // Read first and stored second: a bad file must not replace the copy that ReadFileCfg prefers
    // to the package's.
    if (!ReadFileCfg(text)) return false;
    KeepCopy(GlobleConfig_IP::s_strSingleFileCfg, text);
    return true;
}

bool LauncherINI::ReadLauncherINI() {
    // Unlike the file settings, these have no file in the package to fall back on: without a copy
    // the answer is false.
    const auto text = ReadText(CopyOf(GlobleConfig_IP::s_strLauncherInfo));
    return text && ReadLauncherINI(*text);
}

bool LauncherINI::ReadLauncherINI(std::string_view text) {
    return ReadPairs(text, '\n', kLauncherKeys, &LauncherCfg::Instance()->m_LauncherINI);
}

bool LauncherINI::ReadAndKeep(ByteView file) {
    const std::string text = DecodeText(file);
    if (!ReadLauncherINI(text)) return false;
    KeepCopy(GlobleConfig_IP::s_strLauncherInfo, text);
    return true;
}

bool LauncherLocalVersion::ReadVersionFile() {
    const auto text = ReadText(CopyOf(GlobleConfig_IP::s_strLocVersionInfo));
    return text && ReadVersionFile(*text);
}

bool LauncherLocalVersion::ReadVersionFile(std::string_view text) {
    return ReadPairs(text, '\n', kLocalVersionKeys, &LauncherCfg::Instance()->m_VersionCfg);
}

bool LauncherLocalVersion::WriteVersionFile() {
    const Version_Config& version = LauncherCfg::Instance()->m_VersionCfg;
    // The first two lines use the keys of kLocalVersionKeys, so ReadVersionFile gets them back:
    // nCVersion 12 becomes "version=12".
    return KeepCopy(GlobleConfig_IP::s_strLocVersionInfo,
                    "version=" + NumberText(version.nCVersion) + "\nshowversion=" + version.strCShowVersion +
                        "\nresversion=" + NumberText(version.nResVersion) + "\n");
}

bool LauncherVersion::ReadVersionFile(std::string_view text) {
    LauncherCfg& cfg = *LauncherCfg::Instance();
    TextLines lines(text);
    for (std::string_view line; lines.Next(line);) {
        // A line is sorted by the words in it, "newver" before "index": the first kind fills the
        // server's version, the second adds an entry to the list. "index=3|cur=10|next=11" becomes
        // an entry with nIndex 3, nOldVer 10 and nNewVer 11. Other lines are passed over.
        if (line.find("newver") != std::string_view::npos) {
            if (!ReadPairs(line, '|', kServerVersionKeys, &cfg.m_VersionCfg)) return false;
        } else if (line.find("index") != std::string_view::npos) {
            SVersion_Info info;
            if (!ReadPairs(line, '|', kVersionKeys, &info)) return false;
            cfg.m_VersionList.vecVersionData.push_back(std::move(info));
        }
    }
    return true;
}

bool LauncherVerLog::Read(ByteView file) {
    struct Line {
        // -1 marks a number that the line didn't name; the steps below go by what the line has
        // filled.
        std::int32_t maxIndex = -1, index = -1;
        std::string fileName;
    };
    static const Key kKeys[] = {
        {"maxindex", TextMember(&Line::maxIndex)},
        {"index", TextMember(&Line::index)},
        {"filename", TextMember(&Line::fileName)},
    };
    SVersionLog& log = LauncherCfg::Instance()->m_VersionLog;
    log = {};
    const std::string text = DecodeText(file);
    TextLines lines(text);
    for (std::string_view pair; lines.Next(pair);) {
        Line line;
        if (!ReadPair(pair, kKeys, &line)) return false;
        if (line.maxIndex >= 0) log.nMaxIndex = line.maxIndex;
        // A line without an index has -1 here and matches nothing, as no entry below 0 is stored.
        if (std::any_of(log.mapVerLog.begin(), log.mapVerLog.end(),
                        [&line](const SVersionLog::Entry& entry) { return entry.index == line.index; })) {
            DebugCustom::LogError("launcher: " + std::string(pair) + " is repeated");
            return false;
        }
        if (line.index >= 0) log.mapVerLog.push_back({line.index, {}});
        // A file name belongs to the last index before it; names ahead of the first index are
        // dropped. "index=4", "filename=a" and "filename=b" make one entry 4 with a and b.
        if (!line.fileName.empty() && !log.mapVerLog.empty())
            log.mapVerLog.back().files.push_back(std::move(line.fileName));
    }
    return true;
}

bool LauncherServerList::Keep(ByteView file) {
    // Nothing is parsed here; the text is decoded and stored in the same form as the other copies.
    return KeepCopy(GlobleConfig_IP::s_strServerListInfo, DecodeText(file));
}
