/*
 * Reads one tier's attributes, each a text with one number per profession, into the array that
 * GetValue indexes by profession less one.
 */
#include "Brisol/config/GreatMasterCfg.h"

#include "Utilites/DebugCustom.h"

void GreatMasterCfg::ReadValues(const SettingsElement& tier,
                                const std::function<void(const std::string& bad)>& onBad) {
    static constexpr std::pair<std::string_view, std::uint32_t Value::*> kValues[] = {
        {"PrtAtt", &Value::m_unPrtAtt},
        {"PrtHP", &Value::m_unPrtHP},
        {"PrtPhyDef", &Value::m_unPrtPhyDef},
        {"PrtMagDef", &Value::m_unPrtMagDef},
    };
    for (const auto& [name, member] : kValues) {
        const std::string text = tier.Text(name);
        const auto numbers = ListValues<std::uint32_t, std::uint32_t, std::uint32_t>(text, '|');
        if (!numbers) {
            if (ListParts(text).size() > 2) DebugCustom::LogError("Unknown Attribute.");
            onBad(std::string(name) + '(' + text + ')');
            // A bad attribute is reported and the others are still read.
            continue;
        }
        // "10|20|30" for PrtAtt gives profession 1 the 10, 2 the 20 and 3 the 30.
        std::tie(m_sValue[0].*member, m_sValue[1].*member, m_sValue[2].*member) = *numbers;
    }
}
