/*
 * Checks the settings classes against the real files of the content. The typed tests run once for
 * each class in the list: the content must fill every listed attribute, a broken number must be
 * reported by name, and a missing file must bring the defaults back. The last test goes through
 * the list of all files, which fills the shared instances, and empties them again. A new XML file
 * in the folder therefore fails it until the list has that file too.
 */
#include "Brisol/config/AllSettings.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <regex>
#include <set>

#include "Brisol/config/BaiJiaXingConfig.h"
#include "Brisol/config/CAchieveConfig.h"
#include "Brisol/config/CAcrossMapFindConfig.h"
#include "Brisol/config/CActivityConfig.h"
#include "Brisol/config/CMap_Config.h"
#include "Brisol/config/CRechargeGiftConfig.h"
#include "Brisol/config/CSmeltCfg.h"
#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/FightCfg.h"
#include "Brisol/config/IntensifyInfoConfig.h"
#include "Brisol/config/QiangHuaConfig.h"
#include "Brisol/config/ServerListXML.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/config/SystemConfig.h"
#include "Brisol/config/UndueCharConfig.h"
#include "Brisol/config/UndueWordConfig.h"
#include "Brisol/config/XiangQianConfig.h"
#include "Brisol/tables/CColor_Configure.h"
#include "platform/Log.h"
#include "platform/io/Files.h"

namespace {
/// Attributes that begin with a number and yet may be anything: texts, lists that leave out what they can't
/// read, and numbers with a value for what is none.
constexpr std::string_view kAnything =
    " ip Backip buymax fail item levelinter reward win Single MonsterRotate RoleRotate ClaimCharVarID "
    "buQianYuanBao mijiUnlockShare value ";

/// Calls back for each part of a settings object.
template <typename Class, typename... Parts, typename Visit>
void EachPart(const Settings<Class, Parts...>& settings, Visit visit) {
    // A class without parts has the sections itself; otherwise the visitor is called for each part
    // in the order of the list.
    if constexpr (sizeof...(Parts) == 0)
        visit(static_cast<const Class&>(settings));
    else
        (visit(static_cast<const Parts&>(settings)), ...);
}

/// No template, for it would take half a minute to compile for all classes.
void BreakEachNumber(const std::string& text, std::string_view fileName, LogCapture& log,
                     const std::function<void(const std::string& wrong)>& load) {
    const std::string file(fileName);
    // The first group is the attribute's name, the second a value that begins with a number or is
    // true or false. Other texts are left alone, as a question mark would be no mistake there.
    static const std::regex kNumber(
        R"re(((?:mijiUnlockShare )?[A-Za-z_0-9]+)="(-?[0-9][^"]*|true|false)")re");
    // Skips the XML declaration, whose version looks like a number but is no setting.
    const auto begin = text.find("?>") + 2;
    for (std::sregex_iterator match(text.begin() + begin, text.end(), kNumber), end; match != end; ++match) {
        const std::string attribute = match->str(1);
        // The spaces on both sides keep a name from being found inside a longer one, such as ip in
        // Backip.
        if (kAnything.find(' ' + attribute + ' ') != std::string_view::npos) continue;
        // A fresh copy each time, so that just one value is wrong.
        std::string wrong = text;
        // The match counts from behind the declaration, so its length is added again.
        wrong.replace(begin + match->position(2), match->length(2), "?");
        log.Clear();
        load(wrong);
        // One wrong value must give one line, with the file and the attribute in it. More lines
        // would mean that it had spoilt its neighbours.
        EXPECT_EQ(log.Lines().size(), 1u) << file << ' ' << match->str();
        EXPECT_EQ(log.Count(LogLevel::Error, file + " error! "), 1) << file << ' ' << match->str();
        EXPECT_EQ(log.Count(LogLevel::Error, attribute), 1) << file << ' ' << match->str();
    }
}

template <typename Class>
class AllSettingsTest : public testing::Test {
protected:
    // Comes before the log, so what reading and decoding may report is not captured with the
    // messages of LoadXML. A file that can't be read gives an empty text.
    const std::string m_text =
        DecodeText(ReadFile(PROJECT_DIR "/content/config/" + std::string(Class::kFile)).value_or(Bytes()));
    LogCapture m_log;
    Class m_settings;
};
using Classes =
    testing::Types<ServerListXML, CColor_Configure, SystemConfig, UndueCharConfig, UndueWordConfig,
                   BaiJiaXingConfig, IntensifyInfoConfig, CMap_Config, XiangQianConfig, QiangHuaConfig,
                   SystemCommon, CAchieveConfig, CAcrossMapFindConfig, CActivityConfig, CSmeltCfg,
                   CRechargeGiftConfig, FightCfg, Cfg_Data>;
TYPED_TEST_SUITE(AllSettingsTest, Classes);
}  // namespace

TYPED_TEST(AllSettingsTest, TheContentFillsEachListedAttribute) {
    // The base class depends on the type parameter, so its members are found only through this.
    const std::string& text = this->m_text;
    this->m_settings.LoadXML(text);
    // Content that loads with any message at all is a failure, and its text is shown.
    for (const LogCapture::Line& line : this->m_log.Lines()) ADD_FAILURE() << line.text;
    EachPart(this->m_settings, [&]<typename Part>(const Part& part) {
        for (const Section<Part>& section : Part::kSections) {
            // New for each section, so that a member set by another section as well shows up as a
            // difference.
            Part expected;
            bool found = false;
            ReadSettings(text, TypeParam::kFile, [&](std::string_view path, const SettingsElement& element) {
                // The callback hears of every element in the file; only those at the section's
                // path count, and at least one must be there.
                if (!MatchesPath(section.path, path)) return;
                found = true;
                // Where a path occurs more than once, the later element writes over the earlier
                // one.
                element.Fill(expected, section.attributes);
            });
            EXPECT_TRUE(found) << section.path;
            // Two attributes for one member would differ here.
            for (const Attribute<Part>& attribute : section.attributes)
                EXPECT_EQ(attribute.member.Write(&part), attribute.member.Write(&expected))
                    << section.path << ' ' << attribute.name;
        }
    });
}

TYPED_TEST(AllSettingsTest, AWrongNumberIsNamedInOneLine) {
    BreakEachNumber(this->m_text, TypeParam::kFile, this->m_log,
                    [this](const std::string& wrong) { this->m_settings.LoadXML(wrong); });
}

TYPED_TEST(AllSettingsTest, AMissingFileLeavesTheDefaults) {
    // The real content goes in first; otherwise one could not tell values that were put back from
    // values that were never set.
    this->m_settings.LoadXML(this->m_text);
    this->m_settings.LoadXML("");
    // An empty text stands for the missing file, and is reported once with its name.
    EXPECT_EQ(this->m_log.Count(LogLevel::Error, TypeParam::kFile), 1);
    EachPart(this->m_settings, []<typename Part>(const Part& part) {
        const Part defaults;
        for (const Section<Part>& section : Part::kSections)
            for (const Attribute<Part>& attribute : section.attributes)
                EXPECT_EQ(attribute.member.Write(&part), attribute.member.Write(&defaults)) << attribute.name;
    });
}

TEST(AllSettings, ReadEverySettingsFileOfTheContent) {
    std::set<std::string> names, there;
    // Files of other kinds may lie in the folder and are not compared.
    for (const auto& file : std::filesystem::directory_iterator(PROJECT_DIR "/content/config"))
        if (file.path().extension() == ".xml") there.insert(file.path().filename());
    LogCapture log;
    for (const SettingsFile& file : AllSettings()) {
        names.insert(std::string(file.name));
        // A listed file that is not there ends the test here, since value() throws.
        file.load(AsText(ReadFile(PROJECT_DIR "/content/config/" + std::string(file.name)).value()));
    }
    EXPECT_TRUE(log.Lines().empty());
    // Equal sets rule out both a file that nobody loads and an entry without a file.
    EXPECT_EQ(names, there);
    // Shows that loading through the list reaches the shared instance, not just an object of its
    // own.
    EXPECT_EQ(FightCfg::Instance()->m_lstNormalSkill.size(), 2u);
    for (const SettingsFile& file : AllSettings()) file.load("");  // for the tests that follow
}
