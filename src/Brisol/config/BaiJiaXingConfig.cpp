/*
 * Maps three sections of the name file to three lists; the rows add their "str" texts.
 */
#include "Brisol/config/BaiJiaXingConfig.h"

using Cfg = BaiJiaXingConfig;

const Sections<BaiJiaXingConfig> BaiJiaXingConfig::kSections = {
    {"root_Xing", {}, AppendRows("", &Cfg::m_vecString_Xing, "str")},
    {"root_Ming_Boy", {}, AppendRows("", &Cfg::m_vecString_Ming, "str")},
    {"root_Ming_Gril", {}, AppendRows("", &Cfg::m_vecString_Ming_Gril, "str")},
};
