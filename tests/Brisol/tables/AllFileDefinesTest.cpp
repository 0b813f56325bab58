#include "Brisol/tables/AllFileDefines.h"

#include <gtest/gtest.h>

#include "PellorEngine/IniManager.h"
#include "PellorEngine/QuestManager.h"

TEST(AllFileDefines, OneReceiverTakesAllQuests) {
    struct Quests : QuestWrapper {
        void SetQuestRawByte(std::uint32_t, ByteView) override {}
    };
    const auto ini = []() -> IniWrapper* { return new IniWrapper; };
    const auto quests = []() -> QuestWrapper* {
        static Quests s_quests;
        return &s_quests;
    };
    AllFileDefines::RegisteAllFiles({ini, ini, quests, nullptr});
    QuestManager& manager = *QuestManager::GetInstance();
    ASSERT_NE(manager.GetOrCreate(3000), nullptr);
    EXPECT_EQ(manager.GetOrCreate(3000), manager.GetOrCreate(5999));
    EXPECT_EQ(manager.GetOrCreate(6000), nullptr);
    FileRegistry<IniWrapper> files;
    files.Add(2, ini, "ini/item");
    EXPECT_EQ(files.Get(2), nullptr);  // until its file comes
    EXPECT_EQ(IniManager::GetInstance()->GetOrCreate(1), nullptr);
}
