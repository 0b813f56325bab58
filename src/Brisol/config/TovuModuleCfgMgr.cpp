/*
 * Turns control texts into one number for each switch, and answers two of the switches from the
 * local settings until the server has sent a value.
 */
#include "Brisol/config/TovuModuleCfgMgr.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "platform/Numbers.h"
#include "platform/Text.h"

void TovuModuleCfgMgr::Analyze(std::string_view strInfo) {
    // The order must follow emTovuModuleName, since the position of a name becomes its slot in
    // m_versions.
    static constexpr std::string_view kNames[kCount] = {
        "",
        "skill_version",
        "tong_tian_ta_force_close",
        "random_shop_force_close",
        "lottery_item_force_close",
        "discount_force_close",
        "welfare_force_close",
        "miji_unlock_share",
        "pack_fast_op",
        "apet_close",
        "yabiao_close",
    };
    const std::vector<std::string_view> parts = Split(strInfo, '|');
    // An empty name would otherwise match the first entry and write to the slot of emMCfg_None.
    if (parts.size() != 2 || parts[0].empty()) return;
    const auto* name = std::find(std::begin(kNames), std::end(kNames), LowerCase(parts[0]));
    const auto version = ParseNumber<std::int32_t>(parts[1]);
    if (name != std::end(kNames) && version)
        m_versions[static_cast<std::size_t>(name - std::begin(kNames))] = *version;
}

// Once a number has arrived, only 1 means yes; 0 and 2 both override a local true.
bool TovuModuleCfgMgr::SingleSkillVersion() const {
    const std::int32_t version = GetModule_Version(emTovuModuleName::emMCfg_SkillVersion);
    return version == kNotReceived ? SystemCommon::Instance()->SignleSkillVersion : version == 1;
}

bool TovuModuleCfgMgr::MijiUnlockShare() const {
    const std::int32_t version = GetModule_Version(emTovuModuleName::emMCfg_MijiUnlockShare);
    return version == kNotReceived ? Cfg_Data::Instance()->Tovu_Wuxue_MijiUnlockShare : version == 1;
}
