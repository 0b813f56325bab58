#pragma once
#include <cstdint>
#include <string>

/// What every player, the own one too, shows to others. Each player object keeps one.
struct SMsgZS_PropertyPublic {
    std::int32_t nPDBID = 0;  // database id
    std::int32_t m_nPMapID = 0;
    std::uint32_t m_nPCsvMapID = 0;
    std::string szActorName;
    std::string strName;
    std::string szTitle;
    std::string szFamilyName;
    std::uint16_t x = 0;  // on the ground, in whole world units
    std::uint16_t y = 0;
    std::uint8_t nSex = 0;
    std::uint8_t nOccupation = 0;
    std::uint16_t nLevel = 0;
    std::uint8_t byCampeID = 0;
    std::int32_t nShiZu = 0;
    std::int32_t nHPCur = 0;
    std::int32_t nMPCur = 0;
    std::uint16_t nAPCur = 0;
    std::int32_t nHPMaxCur = 0;
    std::int32_t nMaxMP = 0;
    std::uint16_t nMaxAP = 0;
    std::uint16_t nMoveSpeedLevel = 0;
    float fCurDir = 0;                    // degrees
    std::uint32_t dwHeTiID = 4294967295;  // none
    std::uint32_t dwRidePetID = 0;
    std::uint32_t dwGoddessID = 0;
    std::int32_t nTeamID = 0;
    std::string szSignature;
    std::uint8_t byStrengthenLeft = 0;
    std::uint8_t byStrengthenRight = 0;
    std::uint8_t byStrengthenMin = 0;
    std::int32_t nPKMode = 0;
    std::int32_t nVipLevel = 0;
};
