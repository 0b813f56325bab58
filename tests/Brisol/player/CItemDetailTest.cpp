/*
 * Checks how CItemDetail loads an item file and finds its records again. TestItems collects
 * records and turns them into the bytes of a file, Load reads these, and the getters then search
 * by ID, name or level. A LogCapture placed before Load counts the errors. Load takes a file whole
 * or not at all: damage at the very end keeps out the records before it too.
 */
#include "Brisol/player/CItemDetail.h"

#include <gtest/gtest.h>

#include "platform/Log.h"
#include "support/TestItems.h"

using enum enumItemType;

TEST(CItemDetail, FindsWhatTheFileDefines) {
    TestItems items;
    items.Add<CItemEquip>(7, ITEMTYPE_WEAPON, "铁剑", [](CItemEquip& sword) {
        // The file holds a backslash and an n as two characters, which loading turns into one line
        // break.
        sword.strItemDesc = "第一行\\n第二行";
        sword.ustNeedWearLevel = 12;
        sword.sSuitID = 3;
    });
    items.Add<CItemSkill>(1000, ITEMTYPE_SKILL, "长拳", [](CItemSkill& skill) { skill.nMijiId = 5; });
    // Read without an error, yet GetSkillByID finds nothing under 2400, while 1000 is found.
    items.Add<CItemSkill>(2400, ITEMTYPE_SKILL, "醉拳");
    // Both records share one ID and Add is told no level. Levels count from 1, so level 2 gives
    // the second record with 20, and level 3 gives null.
    for (int level = 1; level <= 2; ++level)
        items.Add<CItemStatus>(2401, ITEMTYPE_STATUS, "中毒",
                               [level](CItemStatus& status) { status.nZhongDu = level * 10; });
    items.Add<CItemCommon>(8, ITEMTYPE_RESTORE, "铁剑", [](CItemCommon& pill) { pill.nAddResult_Type = 2; });
    items.Add<CItemCommon>(9, ITEMTYPE_STONE, "石");
    CItemDetail database;
    LogCapture log;
    database.Load(items.File());
    EXPECT_EQ(log.Count(LogLevel::Error), 0);

    const auto* sword = database.GetItemByID<CItemEquip>(7);
    ASSERT_TRUE(sword);
    EXPECT_EQ(sword->strItemDesc, "第一行\n第二行");
    EXPECT_EQ(sword->ustNeedWearLevel, 12);
    EXPECT_EQ(CItemDetail::GetSuitID(*sword), 3);
    // The pill with ID 8 bears the same name, and the sword added before it is the one returned.
    EXPECT_EQ(database.GetItemByName("铁剑"), sword);
    // The ID exists, but not as a CItemEquip, so the typed getter gives null instead of a wrong
    // cast.
    EXPECT_EQ(database.GetItemByID<CItemEquip>(8), nullptr);
    EXPECT_EQ(database.GetItemDanYaoType(8), emDanYaoShowType::eType_Health);
    // The stone is in the file but is not served as an item. The other numbers have no record, and
    // -1 and 70000 do not even fit 16 unsigned bits.
    for (int id : {9, 65535, -1, 70000}) EXPECT_EQ(database.GetItemByID(id), nullptr) << id;
    EXPECT_EQ(database.GetSkillByID(1000)->nMijiId, 5);
    EXPECT_EQ(database.GetSkillByID(2400), nullptr);
    EXPECT_EQ(database.GetStatus(2401, 2)->nZhongDu, 20);
    EXPECT_EQ(database.GetStatus(2401, 3), nullptr);
}

TEST(CItemDetail, WordsOfTables) {
    EXPECT_EQ(CItemDetail::GetItemTypeByString("Armour"), 2);
    EXPECT_EQ(CItemDetail::GetItemTypeByString("drome"), 21);
    // An empty or unknown word gives -1.
    EXPECT_EQ(CItemDetail::GetItemTypeByString(""), -1);
    EXPECT_EQ(CItemDetail::GetItemTypeByString("sword"), -1);
}

TEST(CItemDetail, ADamagedFileAddsNothing) {
    TestItems items;
    items.Add<CItemCommon>(1, ITEMTYPE_OTHER, "布");
    items.Add<CItemEquip>(2, ITEMTYPE_ARMOUR, "甲");
    const Bytes file = items.File();
    // The last size lacks a single byte of the armour's end, yet item 1 must be missing as well.
    // Each cut logs exactly one error.
    for (std::size_t size : {std::size_t{3}, std::size_t{11}, std::size_t{40}, file.size() - 1}) {
        CItemDetail database;
        LogCapture log;
        database.Load(ByteView(file).first(size));
        EXPECT_EQ(database.GetItemByID(1), nullptr) << size;
        EXPECT_EQ(log.Count(LogLevel::Error), 1) << size;
    }
    Bytes wrong = file;
    wrong[4] = wrong[5] = 0xff;  // a record beyond the end
    CItemDetail database;
    LogCapture log;
    database.Load(wrong);
    EXPECT_EQ(database.GetItemByID(2), nullptr);
    EXPECT_EQ(log.Count(LogLevel::Error), 1);
}
