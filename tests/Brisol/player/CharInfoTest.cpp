/*
 * Writes a player's local data to a file and reads it back, in the current format, in two older
 * ones, and from files that are damaged or too new. Fill sets the data and ExpectFilled checks it,
 * while Read clears the object in between, so that nothing left in memory can pass for loaded
 * data. The generated maps sit in a static table shared by all CharInfo objects. Later tests go
 * through LoadDataFile, which picks the right file for a player or takes what the server has sent.
 */
#include "Brisol/player/CharInfo.h"

#include <gtest/gtest.h>

#include "Brisol/player/RWCharData.h"
#include "platform/Crypto.h"
#include "platform/Log.h"
#include "support/TemporaryFolder.h"

namespace {

class CharInfoTest : public testing::Test {
protected:
    // The temporary object is gone at once. What counts is the static map table, which would
    // otherwise carry maps from one test into the next.
    void SetUp() override { CharInfo().Clear(); }

    /// A player who tracks a quest and has visited a cave; a second map isn't generated yet.
    static void Fill(CharInfo& info) {
        info.m_otherinfo->m_strAccountName = "xiake";
        info.m_otherinfo->m_dictTaskIDTrack = {{3001, true}, {3002, false}};
        info.m_otherinfo->m_dictDiscountTime = {{7, "1773100800"}};
        AutoSceneDataInfo& maps = *info.m_autoSceneinfo;
        maps.GetAndUpdateCurSceneData(3);
        maps.CurAutoSceneData = maps.GetAndUpdateCurSceneData(12);
        SavedMapInfo& map = maps.CurAutoSceneData->m_savedMapInfo;
        map.m_strAutoSceneCfgName = "ridge";
        // Two rows of three columns, so six cells.
        map.m_map = {2, 3, {0, 1, 1, 0, 0, 1}};
        map.m_iBaseBrushBlock = {4, 5};
        map.m_lstBorderObjects.push_back({.m_iResID = 10701, .m_vPos = {1, 2, 3}});
        // The fourth number of the room is its height, which ExpectFilled reads back as 4.
        map.Recover2DData = {{{1, 2, 3, 4}}, {0.25f}};
        maps.CurAutoSceneData->m_DicSceneItemPoint[77] = {{.m_vTileCenter = {5, 0, 6}, .m_iID = 2001}};
        // Only map 12 is saved. Map 3 is not, so it stays out of the file and a single map comes
        // back.
        maps.SavedMapInfo(12);
    }
    static void ExpectFilled(const CharInfo& info) {
        EXPECT_EQ(info.m_otherinfo->m_strAccountName, "xiake");
        EXPECT_EQ(info.m_otherinfo->m_dictTaskIDTrack.size(), 2u);
        EXPECT_EQ(info.m_otherinfo->m_dictDiscountTime[7], "1773100800");
        // Stops the test here on failure, as the next line dereferences the entry of map 12.
        ASSERT_TRUE(info.m_autoSceneinfo->HasSavedSceneData(12));
        const AutoSceneData& data = *AutoSceneDataInfo::AllAutoSceneData[12];
        EXPECT_EQ(data.m_savedMapInfo.m_map.columns, 3);
        EXPECT_EQ(data.m_savedMapInfo.m_map.cells, (std::vector<std::int32_t>{0, 1, 1, 0, 0, 1}));
        // Fill leaves this grid alone: an empty one has to come back empty.
        EXPECT_EQ(data.m_savedMapInfo.m_brushNoiseMap.rows, 0);
        EXPECT_EQ(data.m_savedMapInfo.m_lstBorderObjects.at(0).m_iResID, 10701);
        EXPECT_EQ(data.m_savedMapInfo.Recover2DData.SavedRooms.at(0).height, 4);
        EXPECT_EQ(data.m_DicSceneItemPoint.at(77).m_iID, 2001);
    }
    /// What a new start finds.
    bool Read(CharInfo& info) {
        info.Clear();
        return m_file.ReadCharData(info, "xiake");
    }
    Bytes File() const { return ReadFile(m_path).value_or(Bytes()); }

    TemporaryFolder m_folder;
    const std::string m_path = m_folder / "save/charinfo_xiake.bytes";
    RWCharData m_file;
    LogCapture m_log;
};

}  // namespace

TEST_F(CharInfoTest, ComesBackWithAnyKey) {
    CharInfo info;
    EXPECT_TRUE(Read(info));  // no file yet
    Fill(info);
    // The data alone, without header or key, to compare with what the file holds behind its
    // header.
    const Bytes blocks = info.WriteFile();
    // The key isn't fixed, it only has to lie between 130 and 254, so the checks run over twenty
    // writes.
    for (int i = 0; i < 20; ++i) {
        ASSERT_TRUE(m_file.WriteCharData(info));
        Bytes file = File();
        // The header takes 4 bytes for the version, 4 for the length of the digest, 32 for the
        // digest and 1 for the key: 41 in all.
        ASSERT_EQ(file.size(), 41 + blocks.size());
        EXPECT_EQ(file[0], 2);
        // Byte 40 is the key itself. Byte 44 equals it as well, because the fourth byte of the
        // blocks is 0, and 0 xor key gives the key.
        const std::uint8_t key = file[40];
        EXPECT_TRUE(key >= 130 && key <= 254 && file[44] == key);
        // The same xor undoes itself. The first four bytes stay out of it, so the version can be
        // read before the key is known.
        for (std::size_t at = 4; at < file.size(); ++at) file[at] ^= key;
        EXPECT_EQ(file[4], 32);
        EXPECT_EQ(AsText(ByteView(file).subspan(8, 32)), Md5(blocks));
        EXPECT_TRUE(std::equal(blocks.begin(), blocks.end(), file.begin() + 41));
    }
    CharInfo again;
    EXPECT_TRUE(Read(again));
    ExpectFilled(again);
    EXPECT_EQ(AutoSceneDataInfo::AllAutoSceneData.size(), 1u);
}

TEST_F(CharInfoTest, ReadsOlderVersions) {
    CharInfo info;
    Fill(info);
    const Bytes blocks = info.WriteFile();
    // The oldest form is the blocks alone, with no header at all.
    WriteFile(m_path, blocks);
    EXPECT_TRUE(Read(info));
    ExpectFilled(info);

    // Version 1 has the digest but neither key nor xor. The length 8 must be given, since the
    // string would otherwise end at the first zero byte.
    std::string first("\1\0\0\0\x20\0\0\0", 8);
    WriteFile(m_path, first + Md5(blocks) + std::string(AsText(blocks)));
    EXPECT_TRUE(Read(info));
    ExpectFilled(info);
}

TEST_F(CharInfoTest, SetsAsideWhatItCannotRead) {
    CharInfo info;
    Fill(info);
    ASSERT_TRUE(m_file.WriteCharData(info));
    const Bytes good = File();
    Bytes changed = good;
    // Byte 50 is the tenth byte of the blocks, so the stored digest no longer fits the data.
    changed.at(50) ^= 1;
    // A changed byte, a file cut off two bytes into its blocks, a version with nothing behind it,
    // and a file too short even for a version.
    const Bytes files[] = {changed, Bytes(good.begin(), good.begin() + 43), {2, 0, 0, 0}, {1}};
    // The names follow the order of the files: the first one set aside gets no number and each
    // further one the next number, because the earlier ones are still there.
    for (const char* name : {"", "1", "2", "3"}) {
        const Bytes& file = files[*name ? *name - '0' : 0];
        WriteFile(m_path, file);
        EXPECT_FALSE(Read(info));
        EXPECT_EQ(info.m_otherinfo->m_strAccountName, "");
        EXPECT_FALSE(FileExists(m_path));
        EXPECT_EQ(ReadFile(m_folder / "save/charinfo_error" + name + ".bytes"), file);
    }
    // One that a newer client has written is kept from being overwritten.
    const Bytes newer = {3, 0, 0, 0, 9};
    WriteFile(m_path, newer);
    EXPECT_FALSE(Read(info));
    EXPECT_EQ(File(), newer);
    // The failed read has left the name empty, and WriteCharData picks the file by this name.
    info.m_otherinfo->m_strAccountName = "xiake";
    ASSERT_TRUE(m_file.WriteCharData(info));
    EXPECT_EQ(ReadFile(m_folder / "save/charinfo_error4.bytes"), newer);
    EXPECT_TRUE(Read(info));
}

TEST_F(CharInfoTest, EveryPlayerOfADeviceKeepsTheirOwn) {
    const auto enter = [](const char* player) {
        auto info = std::make_unique<CharInfo>();
        info->LoadDataFile(player);
        EXPECT_EQ(info->m_otherinfo->m_strAccountName, player);
        return info;
    };
    RWCharData& files = *RWCharData::Instance();
    const auto first = enter("12:7");
    Fill(*first);
    // Fill has put in another name, under which the data would go to the wrong file.
    first->m_otherinfo->m_strAccountName = "12:7";
    ASSERT_TRUE(files.WriteCharData(*first));
    // One shares the part before the colon with the first player, the other the part after it, so
    // neither part alone may choose the file.
    for (const char* other : {"12:8", "13:7"}) {
        const auto info = enter(other);
        EXPECT_TRUE(info->m_otherinfo->m_dictTaskIDTrack.empty());
        EXPECT_TRUE(info->m_otherinfo->m_dictDiscountTime.empty());
        EXPECT_TRUE(AutoSceneDataInfo::AllAutoSceneData.empty());
        ASSERT_TRUE(files.WriteCharData(*info));
    }
    const auto again = enter("12:7");
    // ExpectFilled compares with this name.
    again->m_otherinfo->m_strAccountName = "xiake";
    ExpectFilled(*again);
}

TEST_F(CharInfoTest, TheOneFileOfOlderClientsGoesToItsPlayer) {
    const std::string shared = m_folder / "save/charinfo.bytes";
    CharInfo info;
    Fill(info);
    WriteFile(shared, info.WriteFile());
    CharInfo other;
    // The shared file names its owner only inside, in the account name. Another player gets
    // nothing from it and has to leave it in place.
    other.LoadDataFile("qingfeng");
    EXPECT_TRUE(other.m_otherinfo->m_dictTaskIDTrack.empty());
    EXPECT_TRUE(AutoSceneDataInfo::AllAutoSceneData.empty());
    EXPECT_TRUE(FileExists(shared));
    CharInfo own;
    own.LoadDataFile("xiake");
    ExpectFilled(own);
    EXPECT_FALSE(FileExists(shared));
    EXPECT_TRUE(FileExists(m_path));
}

TEST_F(CharInfoTest, WhatTheServerHasSentGoesBeforeTheFile) {
    CharInfo info;
    Fill(info);
    CClientData& sent = RWCharData::Instance()->m_pServerCharData;
    sent.byServerData = info.WriteFile();
    sent.nMaxLength = static_cast<std::int64_t>(sent.byServerData.size());
    sent.nCurLength = sent.nMaxLength - 1;
    info.Clear();
    EXPECT_FALSE(RWCharData::Instance()->ReadClientData(info));  // a piece is still to come
    ++sent.nCurLength;
    info.LoadDataFile("xiake");
    ExpectFilled(info);
    // The data is used up by the read, so it can't replace the file a second time.
    EXPECT_EQ(sent.nMaxLength, 0);
}

TEST_F(CharInfoTest, KeepsTheFirstOfTwoMaps) {
    CharInfo info;
    Fill(info);
    // The entry under 99 still calls itself 12 inside, so the file holds map 12 twice.
    AutoSceneDataInfo::AllAutoSceneData[99] = AutoSceneDataInfo::AllAutoSceneData[12];
    WriteFile(m_path, info.WriteFile());
    EXPECT_TRUE(Read(info));
    EXPECT_EQ(m_log.Count(LogLevel::Error, "12 same key"), 1);
    ExpectFilled(info);
}
