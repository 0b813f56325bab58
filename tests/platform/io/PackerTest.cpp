/*
 * Runs the packer tool on a small content folder and reads its output with the client's own
 * classes, so that both sides must agree on every format. The fixture writes the content, starts
 * the tool as a separate process and offers its errors and output for comparison. Further tests
 * cover patches, repeatable output and the messages for an author's mistakes. The last test needs
 * no fixture: it reads the game's real content as the build has packed it.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <map>

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/PackItems.h"
#include "Brisol/tables/AllTableDefines.h"
#include "PellorEngine/ConfigPack.h"
#include "PellorEngine/CsvManager.h"
#include "PellorEngine/IniManager.h"
#include "PellorEngine/XMLManager.h"
#include "Utilites/AESHelper.h"
#include "platform/Log.h"
#include "platform/Text.h"
#include "platform/Xml.h"
#include "platform/io/Bundle.h"
#include "support/TemporaryFolder.h"

namespace {
namespace fs = std::filesystem;

constexpr std::string_view kTable = "编号\nID\nint\n";

// Holds a content folder that packs without errors. A test adds or replaces single files with
// Content and then calls Pack; output and error text land beside the content in the same temporary
// folder.
struct Packer : testing::Test {
    TemporaryFolder folder;

    void SetUp() override {
        Content("cipher.xml", "<cipher key='01234567890123456789012345678901' vector='0123456789012345'/>");
        Content("version.xml", "<version main='2' android='a' ios='i'/>");
        Content("resources.csv", "number,bundle\n7,mdl_Hero\n9,tex_sky\n");
        Content("tables/PlayerConfig.csv", kTable);
        Content("config/sub/common.xml", "<common/>");
        Content("config/LoginConfig.ini", "a=1");
        Content("quests/quest3000.quest", "[Name]");
        Content("models/mdl_Hero/mdl_Hero.xml",
                "<object name=\"hero\" mesh=\"mdl_Hero/body\" skin=\"ResDpd_Wood\"/>");
        Content("models/mdl_Hero/parts/body.glb", "shape");
        Content("shared/ResDpd_Wood.png", "wood");
        Content("tex_sky.png", "sky");
        // The test process needs the key that the packer reads from cipher.xml, or Secret couldn't
        // decrypt anything.
        AESHelper::LoadKey("<cipher key='01234567890123456789012345678901' vector='0123456789012345'/>");
    }
    void Content(const std::string& name, std::string_view text) {
        WriteFile(folder / "content/" + name, text);
    }
    // Goes through the shell, which sends the error output to a file. Each run overwrites that
    // file, so Errors tells about the latest run alone.
    bool Pack(const std::string& options = "") {
        const std::string command = std::string(BUILD_DIR) + "/tools/packer " + (folder / "content") + " " +
                                    (folder / "out") + " " + options + " 2>" + (folder / "errors");
        return std::system(command.c_str()) == 0;
    }
    std::string Errors() { return std::string(AsText(ReadFile(folder / "errors").value_or(Bytes()))); }

    /// The one text of a configuration bundle.
    Bytes Config(const std::string& name) {
        // A bundle that can't be read gives empty bytes, so that the checks on its content fail.
        const auto bundle = Bundle::Read(folder / "out/" + name);
        return bundle ? bundle->MainAsset()->bytes : Bytes();
    }
    /// All files below a folder of the output with their content.
    std::map<std::string, Bytes> Output(const std::string& name) {
        // The map is sorted by relative path, so two outputs compare equal whatever order the
        // folders are listed in.
        std::map<std::string, Bytes> files;
        for (const auto& entry : fs::recursive_directory_iterator(folder / "out/" + name))
            if (entry.is_regular_file())
                files[fs::relative(entry.path(), folder / "out/" + name)] = *ReadFile(entry.path());
        return files;
    }
};

// A text is stored as a 32-bit length followed by that many bytes.
std::string Plain(Reader& reader) {
    return std::string(AsText(reader.Take(static_cast<std::size_t>(reader.Get<std::int32_t>()))));
}
std::string Secret(Reader& reader) {
    return AESHelper::AESDecrypt(Plain(reader)).value_or("damaged");
}
}  // namespace

TEST_F(Packer, MakesPackageAndServerFiles) {
    Content("scenes/cfg_town.png", "town");
    Content("resources.csv", "number,bundle\n7,mdl_Hero\n9,tex_sky\n12,cfg_town\n");
    ASSERT_TRUE(Pack()) << Errors();
    const std::string server = "server/Android/V2/";

    const Bytes tables = Config("package/csv.brevok");
    Reader csv(tables);
    EXPECT_EQ(csv.Get<std::int32_t>(), 1);
    EXPECT_GT(csv.Get<std::uint32_t>(), 0u);
    EXPECT_EQ(Secret(csv), "PlayerConfig.csv");
    // This length covers all that follows for the table: the encrypted text together with its own
    // length field. With one table in the pack, that is everything left.
    const auto skip = static_cast<std::size_t>(csv.Get<std::int32_t>());
    EXPECT_EQ(skip, csv.Left());
    EXPECT_EQ(Secret(csv), kTable);
    EXPECT_TRUE(csv.Ok() && csv.Left() == 0);

    const Bytes settings = Config(server + "config/xml.brevok");
    Reader xml(settings);
    // Two of the three files are made by the packer; sub/common.xml is the author's and keeps its
    // path below config.
    EXPECT_EQ(xml.Get<std::int32_t>(), 3);
    EXPECT_EQ(Secret(xml), "ResDepend.xml");
    XmlDocument depend;
    ASSERT_TRUE(depend.Parse(Secret(xml)));
    // The model's skin names ResDpd_Wood, so the model is listed with the shared bundle below it.
    // Both paths are in lower case although the content isn't.
    const XmlElement user = *depend.Root().begin();
    EXPECT_EQ(user.Attribute("Path"), "models/mdl_hero.brevok");
    EXPECT_EQ((*user.begin()).Attribute("Path"), "shared/resdpd_wood.brevok");
    EXPECT_EQ(Secret(xml), "backdownload.xml");
    XmlDocument later;
    ASSERT_TRUE(later.Parse(Secret(xml)));
    const XmlElement town = *later.Root().begin();
    // The scene is listed by its name without the leading "cfg_".
    EXPECT_EQ(town.Attribute("name"), "town");
    EXPECT_EQ((*town.begin()).Attribute("path"), "scenes/cfg_town.brevok");
    EXPECT_EQ(Secret(xml), "sub/common.xml");
    EXPECT_EQ(Secret(xml), "<common/>");

    const Bytes index = Config("package/config/res.brevok");
    Reader res(index);
    // Three entries, as many as resources.csv has bundles.
    EXPECT_EQ(res.Get<std::int32_t>(), 3);
    EXPECT_EQ(Secret(res), "地图配置");
    EXPECT_EQ(Secret(res), "scenes/cfg_town.brevok");
    EXPECT_EQ(Secret(res), "cfg_town");
    // Main version 2 with patch 0 appears as 2000; after the first patch, versions.brevok in the
    // next test begins with 2001.
    EXPECT_EQ(res.Get<std::int32_t>(), 2000);
    EXPECT_EQ(static_cast<std::size_t>(res.Get<std::int32_t>()),
              fs::file_size(folder / "out/package/scenes/cfg_town.brevok"));
    // The bundle's number from resources.csv.
    EXPECT_EQ(res.Get<std::uint32_t>(), 12u);

    const Bytes version = Config("package/config/mainversion.brevok");
    Reader main(version);
    EXPECT_EQ(main.Get<std::int32_t>(), 2);
    EXPECT_EQ(main.Get<std::int32_t>(), 0);
    // Ten entries for configuration bundles, and nothing may follow them.
    for (int i = 0; i < 10; ++i) EXPECT_NE(Plain(main).find(".brevok:config/"), std::string::npos);
    EXPECT_TRUE(main.Ok() && main.Left() == 0);
    // Who has installed the version before asks there.
    EXPECT_EQ(Config("server/Android/V1/config/versions.brevok"), Config(server + "config/versions.brevok"));

    // The shared bundle has to be loaded and held first, because reading a bundle fails while one
    // that it uses isn't loaded.
    const auto wood = Bundle::Read(folder / "out/package/shared/resdpd_wood.brevok");
    const auto hero = Bundle::Read(folder / "out/package/models/mdl_hero.brevok");
    ASSERT_TRUE(hero);
    EXPECT_EQ(hero->MainAsset()->kind, AssetKind::Object);
    EXPECT_EQ(hero->Load("body")->kind, AssetKind::Mesh);
}

TEST_F(Packer, PatchesHoldOnlyWhatChanged) {
    ASSERT_TRUE(Pack()) << Errors();
    const auto package = Output("package");
    ASSERT_TRUE(Pack("--patch"));  // nothing has changed
    EXPECT_EQ(Output("package"), package);
    // With the server folder emptied, whatever is found there afterwards comes from the next run.
    fs::remove_all(folder / "out/server");
    Content("tex_sky.png", "evening");
    ASSERT_TRUE(Pack("--patch")) << Errors();
    // A patch leaves the package as it was; the changed bundle goes to the server folder, and the
    // unchanged model doesn't.
    EXPECT_EQ(Output("package"), package);
    EXPECT_TRUE(FileExists(folder / "out/server/Android/V2/tex_sky.brevok"));
    EXPECT_FALSE(FileExists(folder / "out/server/Android/V2/models/mdl_hero.brevok"));
    XmlDocument patches;
    const Bytes list = Config("server/Android/V2/config/patchfilelist.brevok");
    ASSERT_TRUE(patches.Parse(AsText(list)));
    const XmlElement patch = *patches.Root().begin();
    // The first patch with a change is number 1, although --patch had already run once without
    // any.
    EXPECT_EQ(patch.Attribute("PatchVersion"), "1");
    EXPECT_EQ((*patch.begin()).Attribute("Path"), "tex_sky.brevok");
    const Bytes versions = Config("server/Android/V2/config/versions.brevok");
    Reader reader(versions);
    EXPECT_EQ(reader.Get<std::int32_t>(), 2001);
}

TEST_F(Packer, GivesTheSameBytesForTheSameContent) {
    ASSERT_TRUE(Pack());
    const auto package = Output("package");
    // Starting from nothing makes the second run write every file anew.
    fs::remove_all(folder / "out");
    ASSERT_TRUE(Pack());
    EXPECT_EQ(Output("package"), package);
}

TEST_F(Packer, TellsAnAuthorWhatIsWrong) {
    // The run must fail and also name the cause; a message with a successful exit isn't enough.
    const auto complains = [this](std::string_view about) {
        return !Pack() && Errors().find(about) != std::string::npos;
    };
    // A bundle without a line in resources.csv is refused, and the message proposes a number that
    // isn't taken.
    Content("tex_new.png", "");
    EXPECT_TRUE(complains("needs the line 1,tex_new"));
    // Each mistake is taken away before the next, so that a run has a single one to report.
    fs::remove(folder / "content/tex_new.png");
    Content("tables/Unknown.csv", "");
    EXPECT_TRUE(complains("Unknown.csv: the client has no such table"));
    fs::remove(folder / "content/tables/Unknown.csv");
    Content("tables/Npc.csv", std::string(kTable) + "狼\n");
    EXPECT_TRUE(complains("line 4, column ID: can't read")) << Errors();
    fs::remove(folder / "content/tables/Npc.csv");
    // An asset may use another bundle if that one is shared, as ResDpd_Wood is in the fixture;
    // tex_sky isn't.
    Content("models/mdl_Hero/a.xml", "<material skin=\"tex_sky/tex_sky\"/>");
    EXPECT_TRUE(complains("ResDpd_"));
    Content("models/mdl_Hero/a.xml", "<material");
    EXPECT_TRUE(complains("a.xml"));
    Content("models/mdl_Hero/a.xml", "<material/>");
    Content("resources.csv",
            "number,bundle\n7,mdl_Hero\n9,tex_sky\n11,mdl_Bridge\n12,ctr_animatorcfg_package\n");
    // The file begins like a binary glTF, but no valid header follows.
    Content("models/mdl_Bridge.glb", "glTF, and then the disk was full");
    EXPECT_TRUE(complains("mdl_Bridge.glb is damaged"));
    fs::remove(folder / "content/models/mdl_Bridge.glb");
    // The numbers 11 and 12 stay listed though neither has content now, and that is no error.
    EXPECT_TRUE(Pack()) << Errors();

    // Taken after a successful run, to show below that the failed ones in between published
    // nothing.
    const auto published = Output("server");
    Content("resources.csv", "number,bundle\n7,mdl_Hero\n9,tex_sky\n13,ui_game_main\n");
    // The real style sheet is needed so that the style names in the window below can be checked.
    Content("ui/styles.xml", AsText(*ReadFile(PROJECT_DIR "/content/ui/styles.xml")));
    // The one closing tag ends the inner object, so the outer is still open when the text ends.
    Content("ui/Login.xml", "<object name=\"Login\">\n  <object name=\"a\">\n</object>\n");
    EXPECT_TRUE(complains("Login.xml: no object tree: line 3")) << Errors();
    Content("ui/Login.xml", "<object name=\"Login\"><object name=\"a\" style=\"pretty\"/></object>");
    EXPECT_TRUE(complains("Login.xml: a: there is no style pretty")) << Errors();
    EXPECT_EQ(Output("server"), published);  // players go on with what was good
    fs::remove(folder / "content/ui/Login.xml");
    EXPECT_TRUE(Pack()) << Errors();
}

TEST_F(Packer, PublishesNoWrongItemsAndNamesTheirCells) {
    const std::string heading =
        "编号,名称,种类,属性,伤害\n"
        "ustItemID,strItemName,ucItemType,sAddAttrValue,sHeroHarm\n"
        "int,string,string,string,string\n";
    // Entries are split at | and their parts at *. The armour's first entry is 1, 10, 2, and its
    // second is 5, 3 with no third part.
    const std::string good =
        "7,铁剑,armour,1*10*2|5*3,\n"
        "8,长拳,skill,,20*1\n";
    // One mistake in each row: a part that is no number, an ID used before, an unknown kind, harm
    // with a single part, an ID that is too large, and a row one cell short. The last has four
    // cells because its final comma opens an empty one.
    const std::string wrong =
        "9,布甲,armour,1*a,\n"
        "7,木剑,armour,,\n"
        "10,石,pebble,,\n"
        "11,酒,other,,5\n"
        "70000,茶,other,,\n"
        "12,水,other,\n";
    Content("config/items.csv", heading + good + wrong);
    EXPECT_FALSE(Pack());
    // All six are expected from the same run, so the packer must go on after the first mistake.
    for (const char* error : {"line 6: sAddAttrValue: 1*a", "line 7: ustItemID is missing or repeated",
                              "line 8: ucItemType: pebble", "line 9: sHeroHarm: 5",
                              "line 10: ustItemID: 70000", "line 11: 4 cells for 5 columns"})
        EXPECT_NE(Errors().find(error), std::string::npos) << error << "\n" << Errors();
    // An unknown column is an error of the whole file and is reported without a line.
    Content("config/items.csv", "升\nnColour\nint\n");
    EXPECT_FALSE(Pack());
    EXPECT_NE(Errors().find("items.csv: items have no nColour"), std::string::npos) << Errors();

    Content("config/items.csv", heading + good);
    ASSERT_TRUE(Pack()) << Errors();
    const Bytes pack = Config("package/ini.brevok");
    Reader ini(pack);
    EXPECT_EQ(ini.Get<std::int32_t>(), 2);
    EXPECT_EQ(ini.Get<std::uint32_t>(), 2u);
    // An author who plays without packing has the others, too.
    const Bytes loose = PackItems(heading + good + wrong, [](const std::string&) {});
    // Both ways must give the same items. The packed file is preceded by its length, which is read
    // first and then passed to Take.
    for (const ByteView file : {ini.Take(ini.Get<std::uint32_t>()), ByteView(loose)}) {
        CItemDetail items;
        items.Load(file);
        const auto* sword = items.GetItemByID<CItemEquip>(7);
        ASSERT_TRUE(sword);
        EXPECT_EQ(sword->strItemName, "铁剑");
        // The third part of 1*10*2.
        EXPECT_EQ(sword->sAddAttrValue[0].stJingLian1Value, 2);
        // The second part of 5*3, from the second entry.
        EXPECT_EQ(sword->sAddAttrValue[1].stBaseValue, 3);
        // The heading has no such column, and a missing one reads as no item.
        EXPECT_EQ(sword->sSuitID, kNoItem);
        EXPECT_EQ(items.GetItemByID<CItemSkill>(8)->sHeroHarm.nBiLi, 1);
        // Number 7 isn't in this list: the good row keeps it, and the repeated one doesn't replace
        // it.
        for (int id : {9, 10, 11, 12}) EXPECT_FALSE(items.GetItemByID(id)) << id;
    }
}

// The game's own content, as the build has packed it, read as the client reads it.
TEST(PackedContent, IsWhatTheClientReads) {
    const std::string package = std::string(BUILD_DIR) + "/package/";
    const auto key = ReadFile(package + "cipher.xml");
    // The key comes first, since the packs hold encrypted names and texts.
    ASSERT_TRUE(key && AESHelper::LoadKey(AsText(*key)));
    // Gives a pack's content if the bundle has exactly one text, and otherwise empty bytes.
    const auto pack = [&package](const std::string& name) {
        const auto bundle = Bundle::Read(package + name + ".brevok");
        return bundle && bundle->LoadAll(AssetKind::Text).size() == 1 ? bundle->MainAsset()->bytes : Bytes();
    };

    // The tables must be registered before the pack is read into them.
    AllTableDefines::RegisteAllTables();
    LogCapture log;
    ASSERT_TRUE(ReadTablesPack(pack("csv")));
    EXPECT_EQ(log.Count(LogLevel::Error), 0);
    // Goes by the author's files and not by the pack, so that a table the packer left out is
    // noticed. The lookup wants the file's name in lower case.
    for (const fs::path& file : fs::directory_iterator(std::string(PROJECT_DIR) + "/content/tables"))
        if (file.extension() == ".csv") {
            const CsvExWrapper* table = CsvManager::GetInstance()->GetCsv(
                AllTableDefines::GetTableType(LowerCase(file.stem().string())));
            EXPECT_TRUE(table && table->IsLoaded()) << file;
        }

    // Collects the files that ReadXmlPack hands over, in place of the client's own receiver.
    struct Store : XMLWrapper {
        std::map<std::string, std::string> files;
        void AddFile(std::string_view name, std::string text) override {
            files.emplace(name, std::move(text));
        }
    } store;
    XMLManager::GetInstance()->Set(&store);
    EXPECT_TRUE(ReadXmlPack(pack("xml")));
    // The manager was given the address of a local object, so it must let go before the test ends.
    XMLManager::GetInstance()->Set(nullptr);
    EXPECT_TRUE(store.files.contains("ResDepend.xml"));
    // Registered before the pack is read, so that the items have a table to go to.
    IniManager::GetInstance()->Add(2, &CItemDetail::CreateIni, "ini/item");
    EXPECT_TRUE(ReadIniPack(pack("ini")));
    const CItemDetail& items = *CItemDetail::GetTheItemDetail();
    EXPECT_EQ(items.GetItemByID(1)->strItemName, "铜钱");
    // The author's list is read beside the packed items, to find any row that didn't make it. The
    // first cell of a row is the ID; the second, its name, goes into the message.
    CsvEx rows;
    ASSERT_TRUE(rows.Load(std::string(PROJECT_DIR) + "/content/config/items.csv"));
    for (int row = 0; row < rows.GetRows(); ++row)
        EXPECT_TRUE(items.GetItemByID(rows.GetIntData(row, 0))) << rows.GetData(row, 1);
    // For quests and scripts it is enough that the client's readers accept the whole pack.
    EXPECT_TRUE(ReadQuestPack(pack("quest")));
    EXPECT_TRUE(ReadScriptPack(pack("luainfo")));
}
