/*
 * Reads the list of professions and finds one by its id for the getters of the header; the name
 * boards come from a fixed table instead and need no reading.
 */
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
    // Static, because the caller gets a reference that must outlive the call.
    static const CProfessionInfo s_none;
    // The test for 0 and above keeps -1, the default id, from matching a row that was left without
    // one.
    for (const CProfessionInfo& profession : m_listProfessionInfo)
        if (profession.m_nProID == nProfessionID && nProfessionID >= 0) return profession;
    return s_none;
}

std::string_view SystemConfig::GetPlayerProfessionImage(std::int32_t nProfessionID) {
    constexpr std::string_view kBoards[] = {"",           "bz_saolin", "bz_wudang",   "bz_emei",
                                            "bz_gumu",    "bz_xuedao", "bz_quanzhen", "bz_huashan",
                                            "bz_henshan", "bz_gaibang"};
    // The id is the position in the table: 1 to 9 have a board, while 0, negative ids and 10 or
    // more give an empty text.
    return nProfessionID > 0 && nProfessionID < std::ssize(kBoards) ? kBoards[nProfessionID] : "";
}
