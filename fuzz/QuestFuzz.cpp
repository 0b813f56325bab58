/*
 * Creates the first quest from arbitrary text, in one manager shared by all inputs.
 */
#include "Brisol/player/CQuestMgr.h"
#include "Utilites/DebugCustom.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    DebugCustom::EnableLog = false;
    CQuestMgr::Instance()->CreateQuest(AsText(ByteView(data, size)), CQuestMgr::kFirstQuest);
    return 0;
}
