#pragma once
#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Settings.h"

/// The achievements.
class CAchieveConfig : public Settings<CAchieveConfig> {
public:
    static constexpr std::string_view kFile = "achieve.xml";
    static const Sections<CAchieveConfig> kSections;

    bool m_bOpen = false;
    std::int32_t m_nOpenLevel = 0;
    DictionaryView<std::int32_t, CAchCfg> m_mapAchieveList;  // by the quest that counts it
};
