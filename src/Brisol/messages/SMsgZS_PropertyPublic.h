/*
 * Keeps the properties of a character in two plain structs, one for what others may see and one
 * for its own player. Neither has a message id or an asserted size, and the public one holds
 * strings, so it cannot be filled by copying raw bytes from a packet. The map and the VIP level
 * appear in both, in different widths, as separate values.
 */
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
    // Unsigned whole units lose the fraction, so 12.7 becomes 12, and they cannot express a place
    // below zero.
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
    // Starts at 0, so check it before dividing nHPCur by it.
    std::int32_t nHPMaxCur = 0;
    std::int32_t nMaxMP = 0;
    std::uint16_t nMaxAP = 0;
    std::uint16_t nMoveSpeedLevel = 0;
    float fCurDir = 0;                    // degrees
    // Here 0 does not mean none, while the two ids below start at 0.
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

/// What only its player sees of a character.
struct SMsgZS_PropertyPrivate {
    // Has 16 bits where m_nPMapID has 32: a map id of 70000 would be cut to 4464.
    std::uint16_t nMapID = 0;
    std::uint8_t byFaceID = 0;
    // Compare it with nCurLevMaxExp in 64 bits. Cut to 32, a value of 4294967297 would become 1.
    std::int64_t nExpCur = 0;
    std::int32_t nMoney = 0;
    std::uint32_t nGongXun = 0;
    std::int32_t nLiQuan = 0;
    std::int32_t nDianQuan = 0;
    std::int32_t streng = 0;
    std::uint16_t package_size = 0;
    std::int32_t nPKPoint = 0;
    // Nothing here ties it to nVipLevel of the public part, so code that changes one has to see to
    // the other.
    std::uint8_t byVipLevel = 0;
    std::int32_t nLiLiang = 0;
    std::int32_t nZhiLi = 0;
    std::int32_t nTiLi = 0;
    std::int32_t nJingShen = 0;
    std::int32_t nCurLevMaxExp = 0;
    std::int32_t nMin_P_A = 0;
    std::int32_t nMax_P_A = 0;
    std::int32_t nMin_M_A = 0;
    std::int32_t nMax_M_A = 0;
    std::int32_t nMin_P_D = 0;
    std::int32_t nMax_P_D = 0;
    std::int32_t nMin_M_D = 0;
    std::int32_t nMax_M_D = 0;
    std::uint8_t byPresentRatio = 0;
    std::uint8_t byHedgeRatio = 0;
    std::uint8_t byBaoJiRatio = 0;
    std::uint8_t byBaoFangRatio = 0;
    std::uint8_t byJiPoRatio = 0;
    std::uint8_t byGeDang = 0;
    std::uint8_t byDamageAdd = 0;
    std::uint8_t byDamageReduce = 0;
    std::uint8_t byPersonDamage = 0;
    std::uint8_t byMonsterDamage = 0;
    std::uint8_t byPetDamage = 0;
    std::uint8_t byRidePetLevel = 0;
    std::int32_t nFightsPoint = 0;
    std::int32_t currLevMaxScore = 0;
    std::int32_t VipScore = 0;
    std::uint32_t VipOutOfTime = 0;
    std::uint16_t IsSendVipTips = 0;
    std::uint16_t VipType = 0;
    std::uint16_t medalLevel = 0;
    std::uint16_t canGetMedalPackage = 0;
    std::uint16_t StrengthenGiftTimes = 0;
    std::int32_t workPetMaxCount = 0;
    std::int32_t carryPetMaxCount = 0;
    std::uint16_t petCleanTimes = 0;
    std::uint16_t petHungryTimes = 0;
    std::uint16_t petAccelerateTimes = 0;
    std::uint16_t homeInjectTimes = 0;
};
