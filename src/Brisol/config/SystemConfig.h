#pragma once
#include "PellorEngine/Settings.h"

/// A profession of heroes.
struct CProfessionInfo {
    std::int32_t m_nProID = -1;
    std::string m_strProShow;     // its name
    std::string m_strProName;     // in English
    std::string m_strCreateShow;  // for those who make a character
    std::string m_strNote;
    std::string m_strIcon;
    static const Attributes<CProfessionInfo> kAttributes;
};

class SystemConfig : public Settings<SystemConfig> {
public:
    static constexpr std::string_view kFile = "SystemConfig.xml";
    static const Sections<SystemConfig> kSections;

    std::vector<CProfessionInfo> m_listProfessionInfo;

    // Empty for an unknown profession.
    std::string GetProfessionIcon(std::int32_t nProfessionID) const { return Find(nProfessionID).m_strIcon; }
    std::string GetProfessionName(std::int32_t nProfessionID) const {
        return Find(nProfessionID).m_strProShow;
    }
    std::string GetProfessionEnglishName(std::int32_t nProfessionID) const {
        return Find(nProfessionID).m_strProName;
    }
    /// The name board of its school; empty for one without a school.
    static std::string_view GetPlayerProfessionImage(std::int32_t nProfessionID);
    std::string GetProInfo(std::int32_t nProfessionID) const { return Find(nProfessionID).m_strNote; }

private:
    const CProfessionInfo& Find(std::int32_t nProfessionID) const;
};
