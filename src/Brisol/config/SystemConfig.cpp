#include "Brisol/config/SystemConfig.h"

const Attributes<CProfessionInfo> CProfessionInfo::kAttributes = {
    {"Id", &CProfessionInfo::m_nProID},        {"CName", &CProfessionInfo::m_strProShow},
    {"EName", &CProfessionInfo::m_strProName}, {"CreateShowString", &CProfessionInfo::m_strCreateShow},
    {"Text", &CProfessionInfo::m_strNote},     {"strIcon", &CProfessionInfo::m_strIcon},
};

const Sections<SystemConfig> SystemConfig::kSections = {
    {"Professions", {}, AppendRows("Profession", &SystemConfig::m_listProfessionInfo)},
};

const CProfessionInfo& SystemConfig::Find(std::int32_t nProfessionID) const {
    static const CProfessionInfo s_none;
    for (const CProfessionInfo& profession : m_listProfessionInfo)
        if (profession.m_nProID == nProfessionID && nProfessionID >= 0) return profession;
    return s_none;
}
