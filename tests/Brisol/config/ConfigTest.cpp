/*
 * Runs Config against a LoginConfig.ini in a temporary folder and checks what one program start
 * leaves for the next. Values set by the player live in memory until SaveConfig writes them, and a
 * saved value then goes before the built-in one.
 */
#include "Brisol/config/Config.h"

#include <gtest/gtest.h>

#include "support/TemporaryFolder.h"

namespace {

class ConfigTest : public testing::Test {
protected:
    std::string Saved() const {
        const auto bytes = ReadFile(m_folder / "LoginConfig.ini");
        return bytes ? std::string(AsText(*bytes)) : "";
    }
    /// What the next start reads.
    static Config Started(std::string_view builtIn) {
        Config config;
        config.Load(AsBytes(builtIn));
        return config;
    }
    TemporaryFolder m_folder;
};

TEST_F(ConfigTest, TheFirstStartWritesTheFile) {
    const Config config = Started("// server\r\n\r\na = 1 = 2\r\nServerName=\r\nno setting");
    // Saving adds a byte order mark, turns line ends into single newlines and trims around the
    // first equals sign; later ones belong to the value.
    EXPECT_EQ(Saved(), "\xEF\xBB\xBF// server\n\na=1 = 2\nServerName=\nno setting\n");
    EXPECT_EQ(config.GetValue("a"), "1 = 2");
    EXPECT_EQ(config.GetValue("ServerName"), "");
    EXPECT_EQ(config.GetValue("AccountName"), std::nullopt);
}

TEST_F(ConfigTest, ThePlayersSettingsOutliveTheProgram) {
    constexpr std::string_view kBuiltIn = "// 登录\nServerName = 一区\nCloseChat=False\n";
    Config config = Started(kBuiltIn);
    config.SetValue("ServerName", "二区");
    // The line break must not smuggle in a second setting: CloseChat is still False at the next
    // start.
    config.SetValue("AccountName", "xiake\nCloseChat=True");
    config.SetValue("AccountPassWord", "秘密 a=b");
    config.SetValue("ServerID", "a=b=");
    // SetValue alone doesn't touch the file, so another start still sees the built-in name.
    EXPECT_EQ(Started(kBuiltIn).GetValue("ServerName"), "一区");
    EXPECT_TRUE(config.SaveConfig());

    // The password isn't readable in the file, yet the next start gets it back whole.
    EXPECT_EQ(Saved().find("秘密"), std::string::npos);
    const Config next = Started(kBuiltIn);
    EXPECT_EQ(next.GetValue("ServerName"), "二区");
    EXPECT_EQ(next.GetValue("CloseChat"), "False");
    EXPECT_EQ(next.GetValue("AccountPassWord"), "秘密 a=b");
    EXPECT_EQ(next.GetValue("ServerID"), "a=b=");
}

TEST_F(ConfigTest, APasswordInClearIsProtectedAtTheNextSave) {
    WriteFile(m_folder / "LoginConfig.ini",
              "\xEF\xBB\xBF"
              "AccountPassWord=geheim1\n");
    const Config config = Started("ServerName=\n");
    EXPECT_EQ(config.GetValue("AccountPassWord"), "geheim1");
    config.SaveConfig();
    EXPECT_EQ(Saved().find("geheim1"), std::string::npos);
    EXPECT_EQ(Started("ServerName=\n").GetValue("AccountPassWord"), "geheim1");
}

TEST_F(ConfigTest, WithoutABuiltInFileNothingIsReadButTheListenerHearsOfIt) {
    WriteFile(m_folder / "LoginConfig.ini", "ServerName=一区\n");
    Config config;
    int calls = 0;
    config.loaded = [&calls] { ++calls; };
    // Empty built-in data stops the loading before the saved file counts, but the callback still
    // runs once.
    config.Load({});
    EXPECT_EQ(config.GetValue("ServerName"), std::nullopt);
    EXPECT_EQ(calls, 1);
}

}  // namespace
