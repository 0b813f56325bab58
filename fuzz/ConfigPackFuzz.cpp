/*
 * Feeds arbitrary bytes to the five readers of configuration packs. Initialisation runs once and
 * registers one receiver, which drops what it gets, with the managers that the readers hand their
 * contents to; the first byte of each input then picks a reader for the rest.
 */
#include "PellorEngine/ConfigPack.h"
#include "PellorEngine/IniManager.h"
#include "PellorEngine/LuaManager.h"
#include "PellorEngine/QuestManager.h"
#include "PellorEngine/XMLManager.h"
#include "Utilites/AESHelper.h"
#include "Utilites/DebugCustom.h"

namespace {
struct Receiver : IniWrapper, QuestWrapper, XMLWrapper, LuaWrapper {
    void SetQuestRawByte(std::uint32_t, ByteView) override {}
    void AddFile(std::string_view, std::string) override {}
    void AddLua(std::string_view, std::string) override {}
} s_receiver;
}  // namespace

extern "C" int LLVMFuzzerInitialize(int*, char***) {
    DebugCustom::EnableLog = DebugCustom::EnableLogError = false;
    // The key is fixed, so a stored input deciphers to the same contents in every run.
    AESHelper::LoadKey(R"(<cipher key="0123456789abcdef0123456789abcdef" vector="0123456789abcdef"/>)");
    IniManager::GetInstance()->Add(
        2, []() -> IniWrapper* { return &s_receiver; }, "item");
    IniManager::GetInstance()->Add(
        3, []() -> IniWrapper* { return &s_receiver; }, "config");
    QuestManager::GetInstance()->Add(
        3, []() -> QuestWrapper* { return &s_receiver; }, "quest");
    XMLManager::GetInstance()->Set(&s_receiver);
    LuaManager::GetInstance()->Set(&s_receiver);
    return 0;
}

// The first byte chooses the kind of pack.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size == 0) return 0;
    constexpr bool (*kReaders[])(ByteView) = {ReadTablesPack, ReadIniPack, ReadXmlPack, ReadQuestPack,
                                              ReadScriptPack};
    // A first byte of 7 gives 7 % 5 = 2, ReadXmlPack. Reordering the list sends stored inputs to
    // other readers.
    kReaders[data[0] % std::size(kReaders)](ByteView(data + 1, size - 1));
    return 0;
}
