/*
 * Protects texts with a key file in the current temporary folder and checks that they can be
 * revealed with that key alone.
 */
#include "platform/io/KeyStore.h"

#include <gtest/gtest.h>
#include <sys/stat.h>

#include "support/TemporaryFolder.h"

TEST(KeyStore, OnlyThisInstallationReadsItsSecrets) {
    TemporaryFolder folder;
    const std::string text = ProtectSecret("密码 1");
    EXPECT_EQ(text.find("密码"), std::string::npos);
    // Equal texts give different results each time.
    EXPECT_NE(ProtectSecret("密码 1"), text);
    EXPECT_EQ(RevealSecret(text), "密码 1");
    EXPECT_EQ(RevealSecret(ProtectSecret("")), "");
    struct stat status {};
    ASSERT_EQ(stat((folder / "key").c_str(), &status), 0);
    EXPECT_EQ(status.st_mode & 0777, 0600u);

    for (std::string_view other :
         {"", "password", "cGFzc3dvcmQ=", "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA="})
        EXPECT_FALSE(RevealSecret(other)) << other;

    TemporaryFolder elsewhere;
    // First there is no matching key here; then ProtectSecret works with this folder's own key,
    // which doesn't fit either.
    EXPECT_FALSE(RevealSecret(text));
    ProtectSecret("x");
    EXPECT_FALSE(RevealSecret(text));
}
