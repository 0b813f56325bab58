#include "Brisol/tables/AllFileDefines.h"

#include "PellorEngine/IniManager.h"
#include "PellorEngine/QuestManager.h"
#include "PellorEngine/XMLManager.h"

namespace {
constexpr std::uint32_t kItemDatabase = 2, kLoginConfig = 3;
constexpr std::uint32_t kFirstQuest = 3000, kLastQuest = 5999;
}  // namespace

void AllFileDefines::RegisteAllFiles(const FileReceivers& receivers) {
    IniManager::GetInstance()->Add(kItemDatabase, receivers.itemDatabase, "ini/item");
    IniManager::GetInstance()->Add(kLoginConfig, receivers.loginConfig, "ini/LoginConfig");
    for (std::uint32_t id = kFirstQuest; id <= kLastQuest; ++id)
        QuestManager::GetInstance()->Add(id, receivers.quests, "quest/quest" + std::to_string(id));
    XMLManager::GetInstance()->Set(receivers.xml);
}
