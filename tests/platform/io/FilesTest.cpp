/*
 * Checks the file helpers and the preferences that are stored with them, each test in a temporary
 * folder. Writing replaces a file as a whole by way of a neighbour named .new, and reading takes a
 * cap on the size. Preferences are one shared object for the whole process, so the tests call Load
 * to forget what memory held and see what really reached the disk.
 */
#include "platform/io/Files.h"

#include <gtest/gtest.h>
#include <sys/stat.h>
#include <unistd.h>

#include "platform/FrameTime.h"
#include "platform/Log.h"
#include "platform/io/Preferences.h"
#include "support/TemporaryFolder.h"

TEST(Files, ReplacesAFileAsAWhole) {
    TemporaryFolder folder;
    // The folders a and b don't exist yet; WriteFile makes them.
    const std::string path = folder / "a/b/file";
    ASSERT_TRUE(WriteFile(path, "old"));
    // What an interrupted write left behind doesn't matter.
    ASSERT_TRUE(AppendFile(path + ".new", "half"));
    ASSERT_TRUE(WriteFile(path, AsBytes("new"), FileAccess::OwnerOnly));
    // Had the new text been added to the leftover, this would read "halfnew".
    EXPECT_EQ(AsText(*ReadFile(path)), "new");
    EXPECT_FALSE(FileExists(path + ".new"));
    struct stat status {};
    ASSERT_EQ(stat(path.c_str(), &status), 0);
    EXPECT_EQ(status.st_mode & 0777, 0600u);

    // It stays with its owner when root writes it.
    constexpr uid_t kSomebody = 65534;
    // Giving a file to another user takes root's rights, so other users skip this part.
    if (geteuid() == 0) {
        ASSERT_EQ(chown(path.c_str(), kSomebody, kSomebody), 0);
        // The replacement is a new file that would belong to root if the owner weren't carried
        // over.
        ASSERT_TRUE(WriteFile(path, AsBytes("newer"), FileAccess::OwnerOnly));
        ASSERT_EQ(stat(path.c_str(), &status), 0);
        EXPECT_EQ(status.st_uid, kSomebody);
    }

    LogCapture log;
    EXPECT_FALSE(WriteFile(folder / "a/b", "no file"));  // a folder is there
    EXPECT_EQ(log.Count(LogLevel::Error, "a/b"), 1);
}

TEST(Files, ReplacesNothingButFiles) {
    const TemporaryFolder folder;
    const std::string pipe = folder / "pipe";
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    LogCapture log;
    EXPECT_FALSE(WriteFile(pipe, "text"));
    // Renaming a new file over a pipe would succeed and destroy it, so the refusal has to come
    // before that.
    EXPECT_TRUE(std::filesystem::is_fifo(pipe));
    EXPECT_EQ(log.Count(LogLevel::Error, "can't write"), 1);
}

TEST(Files, ReadsUpToACap) {
    TemporaryFolder folder;
    ASSERT_TRUE(WriteFile(folder / "file", "12345"));
    LogCapture log;
    // The cap is inclusive: five bytes pass with 5 and fail with 4 below.
    EXPECT_EQ(ReadFile(folder / "file", 5)->size(), 5u);
    // A missing file is an ordinary answer and isn't logged, unlike one over the cap or a folder.
    EXPECT_FALSE(ReadFile(folder / "none"));
    EXPECT_EQ(log.Lines().size(), 0u);
    EXPECT_FALSE(ReadFile(folder / "file", 4));
    EXPECT_FALSE(ReadFile(folder.Path()));
    EXPECT_EQ(log.Count(LogLevel::Error), 2);
    EXPECT_GT(ReadFile("/proc/self/maps")->size(), 100u);  // its size reads as 0
}

TEST(Files, NamesFromOutsideStayInTheirFolder) {
    // Two dots within a name are no step upwards.
    EXPECT_EQ(PathInside("/f", "a/b..c"), "/f/a/b..c");
    EXPECT_EQ(PathInside("/f", "a\\b"), "/f/a/b");
    for (std::string_view name : {"", "/etc/passwd", "..", "a/../../b", "a\\..\\b", "c:\\b"})
        EXPECT_FALSE(PathInside("/f", name)) << name;
    // The explicit length keeps the zero byte in the name, where a C string would end.
    EXPECT_FALSE(PathInside("/f", std::string_view("a\0b", 3)));
}

TEST(Preferences, RememberWhatWasSet) {
    TemporaryFolder folder;
    Preferences& preferences = Preferences::Get();
    // Drops what an earlier test may have left in the shared object.
    preferences.Load();
    EXPECT_FALSE(preferences.Has("Sound"));
    preferences.SetText("Sound", " 真\n\"<&");
    preferences.SetInt("FirstInstall", 1);
    preferences.SetFloat("camerazoom", 0.1f);
    preferences.Update({.realNow = 5});
    preferences.SetText("Sound", "late");
    preferences.Update({.realNow = 5.5});  // too soon after the last save

    // "late" was set but not saved, so loading brings the earlier text back.
    preferences.Load();
    EXPECT_EQ(preferences.GetText("Sound"), " 真\n\"<&");
    EXPECT_EQ(preferences.GetInt("FirstInstall"), 1);
    EXPECT_EQ(preferences.GetFloat("camerazoom"), 0.1f);
    // Text that is no number gives the caller's default.
    EXPECT_EQ(preferences.GetInt("Sound", 7), 7);

    preferences.Remove("Sound");
    preferences.Save();
    preferences.Load();
    EXPECT_FALSE(preferences.Has("Sound"));

    // With the file gone, a Save that writes anything would show.
    std::filesystem::remove(folder / "preferences.xml");
    preferences.SetInt("FirstInstall", 1);  // no change, nothing to write
    preferences.Save();
    EXPECT_FALSE(FileExists(folder / "preferences.xml"));
}

TEST(Preferences, ADamagedFileIsLoggedAndStartsAnew) {
    TemporaryFolder folder;
    Preferences& preferences = Preferences::Get();
    ASSERT_TRUE(WriteFile(folder / "preferences.xml", "<preferences><value"));
    LogCapture log;
    preferences.Load();
    EXPECT_EQ(log.Count(LogLevel::Error, "preferences.xml"), 1);
    EXPECT_FALSE(preferences.Has("Sound"));
}
