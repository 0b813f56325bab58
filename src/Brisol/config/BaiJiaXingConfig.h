#pragma once
#include "PellorEngine/Settings.h"

/// The surnames and given names that random names are made of.
class BaiJiaXingConfig : public Settings<BaiJiaXingConfig> {
public:
    static constexpr std::string_view kFile = "baijiaxing.xml";
    static const Sections<BaiJiaXingConfig> kSections;

    std::vector<std::string> m_vecString_Xing;
    std::vector<std::string> m_vecString_Ming;  // of men
    std::vector<std::string> m_vecString_Ming_Gril;
};
