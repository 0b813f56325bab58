/*
 * Feeds packs built in memory, and loose files in a temporary folder, to the config readers and
 * checks what reaches the receivers. The fixture registers one recorder for ini, quest, XML and
 * Lua texts and a small table for CSV, and the recorder keeps each text under a key that the tests
 * look up. Pack writes the binary layout field by field, so the order of its calls is the order in
 * which a reader meets the fields. The managers and the recorder outlive a single test, which is
 * why SetUp resets them before each one.
 */
#include "PellorEngine/ConfigPack.h"

#include <gtest/gtest.h>

#include <map>

#include "PellorEngine/IniManager.h"
#include "PellorEngine/LuaManager.h"
#include "PellorEngine/QuestManager.h"
#include "PellorEngine/Table.h"
#include "PellorEngine/XMLManager.h"
#include "Utilites/AESHelper.h"
#include "platform/Log.h"
#include "platform/io/Files.h"
#include "support/TableText.h"
#include "support/TemporaryFolder.h"

namespace {
struct CPackPair {
    std::int32_t m_nID = 0;
};
class CPackTable : public Table<CPackTable, CPackPair> {
public:
    static constexpr std::string_view kTable = "Pack";
    static inline const Column<CPackPair> kColumns[] = {&CPackPair::m_nID};
};

// Stands in for all four receivers at once and stores what it is given by name. A later text under
// the same key replaces the earlier one, and every ini id shares the key "ini".
struct PackFiles : IniWrapper, QuestWrapper, XMLWrapper, LuaWrapper {
    void Load(ByteView data) override { files["ini"] = AsText(data); }
    void SetQuestRawByte(std::uint32_t id, ByteView text) override {
        files["quest" + std::to_string(id)] = AsText(text);
    }
    void AddFile(std::string_view name, std::string text) override { files[std::string(name)] = text; }
    void AddLua(std::string_view name, std::string text) override { files[std::string(name)] = text; }

    std::map<std::string, std::string> files;
};
PackFiles s_files;

/// A pack as the tool that publishes them makes it.
class Pack {
public:
    explicit Pack(std::uint32_t count) { Number(count); }
    Pack& Number(std::uint32_t number) {
        // Writes the lowest byte first whatever the machine's own byte order is: 201 becomes C9 00
        // 00 00, and 999 becomes E7 03 00 00.
        for (int shift = 0; shift < 32; shift += 8) m_bytes += static_cast<char>(number >> shift);
        return *this;
    }
    // The length counts bytes, not characters, and comes from the view, so a text may hold zero
    // bytes.
    Pack& Plain(std::string_view text) {
        Number(static_cast<std::uint32_t>(text.size()));
        m_bytes += text;
        return *this;
    }
    Pack& Cipher(std::string_view text) { return Plain(AESHelper::AESEncrypt(text)); }
    /// With the size of the field in front.
    Pack& Skippable(std::string_view text) {
        const std::string cipher = AESHelper::AESEncrypt(text);
        // The outer size covers the inner length field too, hence the 4. A cipher of 16 bytes is
        // written as 20, 16 and then the bytes, so a reader can step over the entry without
        // decrypting it.
        return Number(static_cast<std::uint32_t>(cipher.size() + 4)).Plain(cipher);
    }
    // The view points into m_bytes, so it lasts no longer than the Pack. A temporary Pack passed
    // as an argument lives until the call has returned.
    operator ByteView() const { return AsBytes(m_bytes); }

private:
    std::string m_bytes;
};

class ConfigPack : public testing::Test {
protected:
    void SetUp() override {
        // Must come before any Pack is filled, because Cipher and Skippable encrypt as soon as
        // they are called.
        AESHelper::LoadKey(R"(<cipher key="0123456789abcdef0123456789abcdef" vector="0123456789abcdef"/>)");
        // The manager keeps its registrations between tests, so table 201 is added just once.
        // RemoveCSV then drops what an earlier test loaded into it.
        if (CsvManager::GetInstance()->GetTableNameByType(201).empty())
            CsvManager::GetInstance()->AddCSVCreate(201, TableOf<CPackTable>(201).create, "csv/Pack");
        CsvManager::GetInstance()->RemoveCSV(201);
        s_files.files.clear();
        // The explicit return type converts the recorder to the base class that the manager asks
        // for. The recorder is global, so the lambda needs no capture and the pointer stays valid
        // after the test.
        const auto ini = []() -> IniWrapper* { return &s_files; };
        const auto quests = []() -> QuestWrapper* { return &s_files; };
        IniManager::GetInstance()->Add(2, ini, "ini/item");
        IniManager::GetInstance()->Add(3, ini, "ini/LoginConfig");
        QuestManager::GetInstance()->Add(3000, quests, "quest/quest3000");
        XMLManager::GetInstance()->Set(&s_files);
        LuaManager::GetInstance()->Set(&s_files);
    }
    void TearDown() override {
        XMLManager::GetInstance()->Set(nullptr);
        LuaManager::GetInstance()->Set(nullptr);
    }
    LogCapture m_log;
};

// The first text that loads wins, not the first one listed. The broken 201 entry leaves the table
// open, the next one fills it with row 1, and the last one with row 2 is passed over.
TEST_F(ConfigPack, TablesTakeTheFirstTextOfAnId) {
    const std::string one = TableText(1, "1"), two = TableText(1, "2");
    EXPECT_TRUE(ReadTablesPack(Pack(4)
                                   .Number(999)
                                   .Cipher("Other")
                                   .Skippable(one)
                                   .Number(201)
                                   .Cipher("Pack")
                                   .Skippable("broken")
                                   .Number(201)
                                   .Cipher("Pack")
                                   .Skippable(one)
                                   .Number(201)
                                   .Cipher("Pack")
                                   .Skippable(two)));
    ASSERT_NE(CPackTable::Instance(), nullptr);
    EXPECT_NE(CPackTable::Instance()->Find(1), nullptr);
    EXPECT_EQ(CPackTable::Instance()->Find(2), nullptr);
    // Id 999 belongs to no table, so its entry is skipped with a note that gives its name, and the
    // pack still counts as read.
    EXPECT_EQ(m_log.Count(LogLevel::Info, "csv: is null ,Other"), 1);
}

// The 201 entry is number 189, one beyond the 188 that are read. Its row must not arrive, yet the
// load itself succeeds.
TEST_F(ConfigPack, TablesBeyondTheLimitAreLogged) {
    Pack pack(189);
    for (int i = 0; i < 188; ++i) pack.Number(999).Cipher("Other").Skippable("");
    pack.Number(201).Cipher("Pack").Skippable(TableText(1, "1"));
    EXPECT_TRUE(ReadTablesPack(pack));
    EXPECT_TRUE(CPackTable::Instance()->Rows().empty());
    EXPECT_EQ(m_log.Count(LogLevel::Error, "188"), 1);
}

TEST_F(ConfigPack, OtherFilesReachTheirReceivers) {
    // Id 2 carries its text as it is, and the explicit length 3 keeps the zero byte in it. Id 9
    // has no receiver and is stepped over by its length; "raw" comes last and is what the recorder
    // still holds.
    EXPECT_TRUE(ReadIniPack(
        Pack(3).Number(2).Plain(std::string("a\0b", 3)).Number(9).Plain("skipped").Number(2).Plain("raw")));
    EXPECT_EQ(s_files.files["ini"], "raw");
    // Id 3 differs from id 2 in its layout: its text is encrypted and has the outer size in front.
    EXPECT_TRUE(ReadIniPack(Pack(1).Number(3).Skippable("key=1")));
    EXPECT_EQ(s_files.files["ini"], "key=1");
    EXPECT_TRUE(ReadXmlPack(Pack(1).Cipher("Map.xml").Cipher("<a/>")));
    EXPECT_EQ(s_files.files["Map.xml"], "<a/>");
    // Quest 6000 isn't registered, so its entry is skipped and the reader has to land exactly on
    // quest 3000.
    EXPECT_TRUE(ReadQuestPack(Pack(2).Number(6000).Skippable("x").Number(3000).Skippable("[Name]")));
    EXPECT_EQ(s_files.files["quest3000"], "[Name]");
    EXPECT_TRUE(ReadScriptPack(Pack(1).Plain("a.lua").Plain("return")));
    EXPECT_EQ(s_files.files["a.lua"], "return");
}

// A missing receiver is no error: the read succeeds and the text goes nowhere.
TEST_F(ConfigPack, FilesWithoutAReceiverAreLeft) {
    XMLManager::GetInstance()->Set(nullptr);
    EXPECT_TRUE(ReadXmlPack(Pack(1).Cipher("Map.xml").Cipher("<a/>")));
    EXPECT_TRUE(s_files.files.empty());
}

TEST_F(ConfigPack, ADamagedPackFailsTheLoad) {
    for (const auto read : {ReadTablesPack, ReadIniPack, ReadXmlPack, ReadQuestPack, ReadScriptPack}) {
        // An empty input lacks even the count, and a bare count of 1 promises an entry that isn't
        // there.
        EXPECT_FALSE(read({}));
        EXPECT_FALSE(read(Pack(1)));
    }
    EXPECT_FALSE(ReadXmlPack(Pack(1).Plain("no cipher").Plain("text")));
    // The entry claims 0xFFFFFFFF bytes with nothing behind the number, so the size has to be
    // checked against what is left before it is used.
    EXPECT_FALSE(ReadTablesPack(Pack(1).Number(999).Cipher("Other").Number(0xFFFFFFFF)));
    EXPECT_TRUE(s_files.files.empty());
    // Five readers fail twice each, which makes 10, and the two special packs bring it to 12: one
    // message for each failed read.
    EXPECT_EQ(m_log.Count(LogLevel::Error, "is damaged"), 12);
}

// Loose files are plain text, so no key or size field is involved. Names are relative to their
// folder and in lower case: config/Sub/Map.xml arrives as sub/map.xml.
TEST_F(ConfigPack, LooseFilesDoTheSame) {
    const TemporaryFolder temporary;
    const std::string& folder = temporary.Path();
    WriteFile(folder + "/tables/Pack.csv", TableText(1, "5"));
    WriteFile(folder + "/config/LoginConfig.ini", std::string_view("key=1"));
    WriteFile(folder + "/quests/quest3000.quest", std::string_view("[Name]"));
    WriteFile(folder + "/config/Sub/Map.xml", std::string_view("<a/>"));
    // Neither this file nor the .bak below may show up: one lies in a hidden folder, the other
    // merely has .xml inside its name.
    WriteFile(folder + "/config/.svn/Old.xml", std::string_view("<a/>"));
    WriteFile(folder + "/config/Map.xml.bak", std::string_view("<a/>"));
    WriteFile(folder + "/scripts/A.lua", std::string_view("return"));
    ReadLooseTables(folder);
    ReadLooseIni(folder);
    ReadLooseXml(folder);
    ReadLooseQuests(folder);
    ReadLooseScripts(folder);
    ASSERT_NE(CPackTable::Instance(), nullptr);
    EXPECT_NE(CPackTable::Instance()->Find(5), nullptr);
    const std::map<std::string, std::string> expected = {
        {"a.lua", "return"}, {"ini", "key=1"}, {"quest3000", "[Name]"}, {"sub/map.xml", "<a/>"}};
    EXPECT_EQ(s_files.files, expected);
    EXPECT_EQ(m_log.Count(LogLevel::Error), 0);
}
}  // namespace
