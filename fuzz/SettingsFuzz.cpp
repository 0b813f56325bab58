#include "Brisol/config/AllSettings.h"
#include "Brisol/config/BatchDel.h"
#include "Brisol/config/SceneMonsterCfg.h"
#include "Utilites/DebugCustom.h"
#include "platform/Reader.h"

// Each text goes to the readers of all settings files, and to that of the player's stored choices.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    DebugCustom::EnableLog = DebugCustom::EnableLogWarn = DebugCustom::EnableLogError = false;
    const std::string_view text = AsText(ByteView(data, size));
    for (const SettingsFile& file : AllSettings()) file.load(text);
    SceneMonsterCfg().LoadXML(text, "Scene-1.monstercfg.xml");
    SceneMonsterCfg::GetMapID_ParsePath(text);
    BatchDel_ZhuZao::ToObject(text);
    return 0;
}
