#pragma once
#include "PellorEngine/Settings.h"

/// A difficulty or stage of an activity.
struct SActivityInfo {
    std::int32_t index = -1;
    std::int32_t nLevel = 0;
    std::string strName;
    std::string strTips;
    std::string strAtlas;
    std::string strIcon;
    static const Attributes<SActivityInfo> kAttributes;
};

struct SHeroeTtriedInfo {
    std::int32_t index = 0;
    std::int32_t nLevel = 0;
    std::string strDifficulty;
    std::string strMaxTime;
    std::int32_t nPower = 0;
    static const Attributes<SHeroeTtriedInfo> kAttributes;
};
/// The hero trial and the weekdays on which each of its two sides is open.
struct SHeroeTtried {
    std::int32_t nEventID = 0;
    std::int32_t nlevel = 0;
    std::string strName;
    std::vector<std::int32_t> strPhysicalTiem;
    std::vector<std::int32_t> strMagicTime;
    std::vector<SHeroeTtriedInfo> vecHeroeTtriedInfo;
    static const Attributes<SHeroeTtried> kAttributes;
};

/// More rewards on some weekdays.
struct CAdditional {
    std::int32_t eventID = 0;
    std::vector<std::int32_t> weekday;
    std::int32_t addnum = 0;
    static const Attributes<CAdditional> kAttributes;
};

/// The activities' levels, difficulties and weekdays.
class CActivityConfig : public Settings<CActivityConfig> {
public:
    static constexpr std::string_view kFile = "Activity.xml";
    static const Sections<CActivityConfig> kSections;

    std::int32_t m_OpenActivityLevel = 0;
    SHeroeTtried m_HeroTtried;
    DictionaryView<std::int32_t, std::vector<SActivityInfo>> m_EventDiffInfo;  // by event
    std::vector<CAdditional> m_Additional;
    std::int32_t m_Activity_Xingkong = 0;
    std::vector<std::int32_t> eventID;  // events whose names are shown
    std::int32_t m_nActypePQJEventID = 0;
    std::vector<SActivityInfo> m_ActypePQJInfo;
    std::int32_t m_nActypeSYBZEventID = 0;
    std::vector<SActivityInfo> m_ActypeSYBZInfo;

    bool GetPhysicalTiem(std::int32_t nDay) const;
    /// None for an event without difficulties.
    const std::vector<SActivityInfo>* GetEventDifficultyCfg(std::int32_t ID) const {
        return m_EventDiffInfo.Find(ID);
    }
    const CAdditional* GetAdditionalByID(std::int32_t nEventID) const;
    bool GetIsShowActivityName(std::int32_t id) const;
};
