/*
 * Checks the text encryption and the MD5 helper. AESHelper keeps one loaded key for all calls, so
 * each test loads its own first and then compares what comes back after encrypting and decrypting.
 */
#include "Utilites/AESHelper.h"

#include <gtest/gtest.h>

#include "Utilites/HashHelper.h"
#include "platform/Log.h"

namespace {
constexpr std::string_view kKey =
    R"(<cipher key="0123456789abcdef0123456789abcdef" vector="fedcba9876543210"/>)";
// Differs only in the case of the last letter, which matters because the key is taken as text and
// not as hexadecimal digits.
constexpr std::string_view kOtherKey =
    R"(<cipher key="0123456789abcdef0123456789abcdeF" vector="fedcba9876543210"/>)";
}  // namespace

TEST(AESHelper, TurnsTextsIntoBase64AndBack) {
    ASSERT_TRUE(AESHelper::LoadKey(kKey));
    for (const std::string_view text : {"", "a", "0123456789abcdef", "江湖 csv/Npc"}) {
        const std::string secret = AESHelper::AESEncrypt(text);
        // Padding always adds 1 to 16 bytes: 16 characters become 32 bytes, and 32 / 3 * 4 + 4 =
        // 44 in Base64.
        EXPECT_EQ(secret.size(), (text.size() / 16 + 1) * 16 / 3 * 4 + 4);
        EXPECT_EQ(AESHelper::AESDecrypt(secret), text);
    }
    EXPECT_EQ(AESHelper::AESEncrypt("csv/Npc"), "nwAhBsjNOHLYK8wn0lRegA==");

    const std::string secret = AESHelper::AESEncrypt(std::string(100, 'x'));
    for (std::string_view bad : {"", "AAAA", "no Base64", "====", "AA=A"})
        EXPECT_EQ(AESHelper::AESDecrypt(bad), std::nullopt) << bad;
    EXPECT_EQ(AESHelper::AESDecrypt(" " + secret + "   "), std::nullopt);
    // 64 characters are 48 bytes, three whole blocks, so only the missing padding gives the cut
    // away.
    EXPECT_EQ(AESHelper::AESDecrypt(secret.substr(0, 64)), std::nullopt);
    ASSERT_TRUE(AESHelper::LoadKey(kOtherKey));
    // A wrong key may give nothing or garbage, so only the original text is ruled out.
    EXPECT_NE(AESHelper::AESDecrypt(secret), std::string(100, 'x'));
}

TEST(AESHelper, KeepsItsKeyWhenTheSettingsAreBad) {
    ASSERT_TRUE(AESHelper::LoadKey(kKey));
    const std::string secret = AESHelper::AESEncrypt("text");
    LogCapture log;
    for (std::string_view xml : {"", "<cipher/>", R"(<cipher key="short" vector="fedcba9876543210"/>)"})
        EXPECT_FALSE(AESHelper::LoadKey(xml));
    EXPECT_EQ(log.Count(LogLevel::Error), 3);
    // The error must not repeat the key.
    EXPECT_EQ(log.Count(LogLevel::Error, "short"), 0);
    EXPECT_EQ(AESHelper::AESDecrypt(secret), "text");
}

TEST(HashHelper, GivesMd5) {
    EXPECT_EQ(HashHelper::GetMD5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(HashHelper::GetMD5(""), "");
}
