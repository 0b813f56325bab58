/*
 * Registers the creators of settings and quests with their managers, then checks which ids and
 * file names lead to a type.
 */
#include "Brisol/tables/AllFileDefines.h"

#include <gtest/gtest.h>

#include "Brisol/config/Config.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CQuestMgr.h"
#include "PellorEngine/IniManager.h"
#include "PellorEngine/QuestManager.h"

TEST(AllFileDefines, OneReceiverTakesAllQuests) {
    AllFileDefines::RegisteAllFiles(
        {&CItemDetail::CreateIni, &Config::CreateIni, &CQuestMgr::CreateQuests, nullptr});
    QuestManager& manager = *QuestManager::GetInstance();
    ASSERT_NE(manager.GetOrCreate(3000), nullptr);
    // The ids 3000 to 5999 share one receiver; 6000 is the first id beyond it and gets none.
    EXPECT_EQ(manager.GetOrCreate(3000), manager.GetOrCreate(5999));
    EXPECT_EQ(manager.GetOrCreate(6000), nullptr);
    FileRegistry<IniWrapper> files;
    files.Add(2, &CItemDetail::CreateIni, "ini/item");
    EXPECT_EQ(files.Get(2), nullptr);  // until its file comes
    EXPECT_EQ(IniManager::GetInstance()->GetOrCreate(1), nullptr);
}

TEST(AllFileDefines, FindsFilesByTheirNames) {
    // The bare name is looked up, not a path; 0 means that no type fits.
    EXPECT_EQ(AllFileDefines::GetIniType("ITEM"), 2u);
    EXPECT_EQ(AllFileDefines::GetIniType("ini/item"), 0u);
    EXPECT_EQ(AllFileDefines::GetXMLType("COLOR"), 3u);
    EXPECT_EQ(AllFileDefines::GetXMLType("common") + AllFileDefines::GetXMLType(""), 0u);
    // The number behind the prefix is the type itself, so a name without a number gives 0.
    EXPECT_EQ(AllFileDefines::GetQuestType("quest3001"), 3001u);
    EXPECT_EQ(AllFileDefines::GetQuestType("quest"), 0u);
}
