/*
 * Hands configuration to the stores of the managers, either from packs in memory or from loose
 * files below a content folder. A pack begins with a count, and one PackReader reads its entries
 * in order until they end or a read fails. Each entry is checked before it is handed on, and
 * Finish gives the result at the end. An entry without a taker must still be passed over in full,
 * since the next one starts right behind it. The loose readers look files up by their registered
 * names or walk a folder with ForEachFile.
 */
#include "PellorEngine/ConfigPack.h"

#include <algorithm>
#include <filesystem>
#include <optional>
#include <set>

#include "PellorEngine/CsvManager.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/IniManager.h"
#include "PellorEngine/LuaManager.h"
#include "PellorEngine/QuestManager.h"
#include "PellorEngine/XMLManager.h"
#include "Utilites/AESHelper.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/StringHelper.h"
#include "platform/io/Files.h"

namespace {
constexpr std::int32_t kMaxTables = 188;
constexpr std::uint32_t kItemDatabase = 2;  // the one file of the INI pack that is binary and not enciphered

/// Reads the fields of a pack. The first one that fails marks the whole pack as bad.
class PackReader : public Reader {
public:
    PackReader(std::string_view name, ByteView pack) : Reader(pack), m_name(name) {}

    // A size of zero or less gives an empty field and is no failure. The test comes before the
    // cast, which would turn -1 into a huge unsigned size.
    ByteView Field() {
        const auto size = Get<std::int32_t>();
        return size < 1 ? ByteView() : Take(static_cast<std::size_t>(size));
    }
    // An empty field doesn't go through the cipher. Where deciphering fails, the text is empty
    // too, so callers have to ask Ok to tell the two apart.
    std::string CipherField() {
        const ByteView field = Field();
        if (field.empty()) return {};
        std::optional<std::string> text = AESHelper::AESDecrypt(AsText(field));
        if (!text) Fail();
        return std::move(text).value_or(std::string());
    }
    /// Passes over a field that nobody takes.
    void SkipField() { Take(static_cast<std::size_t>(Get<std::uint32_t>())); }

    bool Finish() const {
        if (!Ok()) DebugCustom::LogError("The pack of " + std::string(m_name) + " is damaged");
        return Ok();
    }

private:
    // Only a view: the name has to outlive the reader, as the literals below do.
    std::string_view m_name;
};

/// Calls back for every file below the folder whose name ends like this, with its path from there.
/// "a.xml.xml" is a copy that somebody has kept, and of two names that differ in their letter case only one
/// counts.
template <typename Read>
void ForEachFile(const std::string& folder, std::string_view ending, Read read) {
    std::error_code error;
    std::set<std::string> known;
    // With an error code these calls report instead of throwing. A folder that can't be opened
    // leaves it set, so the loop is skipped and the line at the end tells why.
    std::filesystem::recursive_directory_iterator entries(folder, error);
    for (; !error && entries != std::filesystem::recursive_directory_iterator(); entries.increment(error)) {
        const std::string name = entries->path().filename().string();
        if (entries->is_directory(error) && name.find(".svn") != std::string::npos)
            entries.disable_recursion_pending();
        // Compares the end of the first match with the length of the name: for a.xml that is 1 + 4
        // = 5 of 5, for a.xml.xml 5 of 9.
        const bool isCopy = !ending.empty() && name.find(ending) + ending.size() != name.size();
        if (!entries->is_regular_file(error) || !name.ends_with(ending) || isCopy) continue;
        const std::string path = entries->path().string();
        // The folder must come without a closing slash, since one character more than its length
        // is cut off. The converted name serves only to find duplicates; the callback gets the
        // path as it is spelled on disk.
        const std::string registered = StringHelper::ConvFileName(path.substr(folder.size() + 1));
        // The first one met counts, and the order in which a directory lists its files is not
        // fixed.
        if (!known.insert(registered).second) {
            DebugCustom::LogError(registered + "重复注册");
            continue;
        }
        if (const std::optional<Bytes> bytes = ReadFile(path)) read(path.substr(folder.size() + 1), *bytes);
    }
    if (error) DebugCustom::LogError(folder + ": " + error.message());
}

/// The packs name their files with a folder.
std::string LooseName(std::string_view registered) {
    // Without a slash rfind gives npos, and adding 1 wraps round to 0, so the whole name stays:
    // a/b and b both give b.
    return std::string(registered.substr(registered.rfind('/') + 1));
}
}  // namespace

bool ReadTablesPack(ByteView pack) {
    PackReader reader("tables", pack);
    const auto count = reader.Get<std::int32_t>();
    for (std::int32_t i = 0; i < std::min(count, kMaxTables) && reader.Ok(); ++i) {
        const auto id = reader.Get<std::uint32_t>();
        const std::string name = reader.CipherField();
        CsvExWrapper* table = CsvManager::GetInstance()->GetOrCreateGetCsv(id);
        if (!table) {
            // The number that comes next covers the size and the text behind it, so one skip
            // passes over both: for 16 bytes of text it is 20, followed by 16.
            reader.SkipField();
            DebugCustom::Log("csv: is null ," + name);
            continue;
        }
        reader.Get<std::int32_t>();  // the size of the next field, for those who pass over it
        const std::string text = reader.CipherField();
        // Asked before Load, so that a text that was cut off or couldn't be deciphered doesn't get
        // into the table.
        if (!reader.Ok()) break;
        table->Load(AsBytes(text), name);
        table->InitTableSum();
    }
    // The surplus is reported but doesn't count as a failure: the result depends on the reader
    // alone.
    if (count > kMaxTables)
        DebugCustom::LogError("The pack of tables has more than 188 entries: the rest is not read");
    return reader.Finish();
}

bool ReadIniPack(ByteView pack) {
    PackReader reader("INI files", pack);
    const auto count = reader.Get<std::int32_t>();
    for (std::int32_t i = 0; i < count && reader.Ok(); ++i) {
        const auto id = reader.Get<std::uint32_t>();
        IniWrapper* ini = IniManager::GetInstance()->GetOrCreate(id);
        if (!ini) {
            // Fits both kinds of entry below, as each starts with the size of all that follows in
            // it.
            reader.SkipField();
            DebugCustom::Log("failed to load Ini ID:" + std::to_string(id));
        } else if (id == kItemDatabase) {
            const ByteView data = reader.Field();
            if (reader.Ok()) ini->Load(data);
        } else {
            // The outer size, which only SkipField needs; the text has its own.
            reader.Get<std::int32_t>();
            const std::string text = reader.CipherField();
            if (reader.Ok()) ini->Load(AsBytes(text));
        }
    }
    return reader.Finish();
}

bool ReadXmlPack(ByteView pack) {
    PackReader reader("XML files", pack);
    const auto count = reader.Get<std::int32_t>();
    XMLWrapper* store = XMLManager::GetInstance()->Get();
    // Without a store only the count is read, and that alone decides the result.
    for (std::int32_t i = 0; store && i < count && reader.Ok(); ++i) {
        const std::string name = reader.CipherField();
        std::string text = reader.CipherField();
        if (reader.Ok()) store->AddFile(name, DecodeText(AsBytes(text)));
    }
    return reader.Finish();
}

bool ReadQuestPack(ByteView pack) {
    PackReader reader("quests", pack);
    const auto count = reader.Get<std::int32_t>();
    for (std::int32_t i = 0; i < count && reader.Ok(); ++i) {
        const auto id = reader.Get<std::uint32_t>();
        QuestWrapper* quests = QuestManager::GetInstance()->GetOrCreate(id);
        if (!quests) {
            // Passed over without a line in the log, unlike tables and INI files.
            reader.SkipField();
            continue;
        }
        reader.Get<std::int32_t>();
        const std::string text = reader.CipherField();
        if (reader.Ok()) quests->SetQuestRawByte(id, AsBytes(text));
    }
    return reader.Finish();
}

bool ReadULuaPack(ByteView pack) {
    PackReader reader("script bytes", pack);
    const auto count = reader.Get<std::int32_t>();
    uLuaWrapper* store = uLuaManager::GetInstance()->Get();
    for (std::int32_t i = 0; store && i < count && reader.Ok(); ++i) {
        const std::string name = reader.CipherField();
        const std::string text = reader.CipherField();
        // Handed on byte for byte, whereas ReadScriptPack decodes its texts first.
        if (reader.Ok()) store->AddLua(name, AsBytes(text));
    }
    return reader.Finish();
}

// Neither names nor texts go through the cipher here; they are taken from the pack as plain
// fields.
bool ReadScriptPack(ByteView pack) {
    PackReader reader("scripts", pack);
    const auto count = reader.Get<std::int32_t>();
    LuaWrapper* store = LuaManager::GetInstance()->Get();
    for (std::int32_t i = 0; store && i < count && reader.Ok(); ++i) {
        const ByteView name = reader.Field();
        const ByteView text = reader.Field();
        if (reader.Ok()) store->AddLua(AsText(name), DecodeText(text));
    }
    return reader.Finish();
}

void ReadLooseTables(const std::string& content) {
    CsvManager& tables = *CsvManager::GetInstance();
    for (std::uint32_t id : tables.GetTables()) {
        const std::string path = content + "/tables/" + LooseName(tables.GetTableNameByType(id)) + ".csv";
        // Comes before the table is asked for, so one without a file is left as it is.
        if (!FileExists(path)) continue;
        CsvExWrapper* table = tables.GetOrCreateGetCsv(id);
        table->Load(path);
        table->InitTableSum();
    }
}

void ReadLooseIni(const std::string& content) {
    for (const auto& [id, file] : IniManager::GetInstance()->Files()) {
        const std::string path = content + "/config/" + LooseName(file.name);
        IniWrapper* ini = IniManager::GetInstance()->GetOrCreate(id);
        if (id == kItemDatabase) {
            // The registered name ends in "item", so adding "s.csv" gives items.csv. While no
            // function is set, the database stays as it is, without an error line.
            if (s_makeItemDatabase) ini->Load(s_makeItemDatabase(path + "s.csv"));
        } else if (const auto bytes = ReadFile(path + ".ini")) {
            ini->Load(*bytes);
        } else {
            DebugCustom::LogError(path + ".ini can't be read");
        }
    }
}

void ReadLooseXml(const std::string& content) {
    XMLWrapper* store = XMLManager::GetInstance()->Get();
    if (!store) return;
    // ForEachFile gives names as on disk, so they are converted before the store gets them.
    ForEachFile(content + "/config", ".xml", [store](const std::string& name, ByteView bytes) {
        store->AddFile(StringHelper::ConvFileName(name), DecodeText(bytes));
    });
}

// A quest whose file can't be read is passed over without an error line.
void ReadLooseQuests(const std::string& content) {
    for (const auto& [id, file] : QuestManager::GetInstance()->Files())
        if (const auto bytes = ReadFile(content + "/quests/" + LooseName(file.name) + ".quest"))
            QuestManager::GetInstance()->GetOrCreate(id)->SetQuestRawByte(id, *bytes);
}

void ReadLooseScripts(const std::string& content) {
    LuaWrapper* store = LuaManager::GetInstance()->Get();
    // Tested first because ForEachFile would report a missing folder as an error.
    if (!store || !std::filesystem::exists(content + "/scripts")) return;
    ForEachFile(content + "/scripts", ".lua", [store](const std::string& name, ByteView bytes) {
        store->AddLua(StringHelper::ConvFileName(name), DecodeText(bytes));
    });
}

// Takes the same .lua files as ReadLooseScripts, but for the other store, with names as spelled on
// disk and bytes that aren't decoded.
void ReadLooseULua(const std::string& content) {
    uLuaWrapper* store = uLuaManager::GetInstance()->Get();
    if (!store || !std::filesystem::exists(content + "/scripts")) return;
    ForEachFile(content + "/scripts", ".lua",
                [store](const std::string& name, ByteView bytes) { store->AddLua(name, bytes); });
}

// Map 12 at level 3 leads to Scene-12.M3.monstercfg.xml, at level 0 to Scene-12.monstercfg.xml.
// True says that the load was asked for, not that the file was there.
bool LoadResourceWhenEnterScene(const std::string& content, std::uint32_t mapID, std::uint32_t level) {
    XMLWrapper* store = XMLManager::GetInstance()->Get();
    if (!GlobleConfig::m_bLoadRawResource || !store) return false;
    const std::string map = std::to_string(mapID), ofLevel = level > 0 ? ".M" + std::to_string(level) : "";
    store->Load(content + "/config/World/Scene-" + map + "/Scene-" + map + "/Scene-" + map + ofLevel +
                    ".monstercfg.xml",
                "");
    return true;
}
