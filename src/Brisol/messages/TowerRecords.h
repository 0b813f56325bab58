/*
 * Holds the state of a tower run as it travels in the tower messages: a log with the totals, the
 * progress on the current floor and the place on the map. SBabelTowerLog contains the other two,
 * so a change in either changes its size and that of each message with a log in it.
 */
#pragma once
#include "Utilites/net/Message.h"

struct SBabelTowerProg {
    enum ETowerState : std::uint8_t {
        eTowerState_Init,
        eTowerState_Fighting,
        eTowerState_Result,
        eTowerState_Rewarded,
        eTowerState_Finish,
        eTowerState_Max
    };
    enum EAskRewardType : std::uint8_t {
        eAskRewardType_Wait,
        eAskRewardType_Retain,
        eAskRewardType_GiveUp,
        eAskRewardType_Max
    };
    std::uint16_t m_ustCurFloorNum = 0;
    // Starts as eTowerState_Init, and the reward choice below as eAskRewardType_Wait, since both
    // enums begin at 0.
    ETowerState m_ucState{};
    bool m_bIsWin = false;
    EAskRewardType m_ucRetainReward{};
    std::uint8_t m_ucExitItemCnt = 0;                 // exit items held
    // Shares its index with m_ucTotalElement: place 3 in both arrays means the same kind. Each
    // count ends at 255.
    std::array<std::uint8_t, 16> m_ucKillElement{};   // defeated, by kind
    std::array<std::uint8_t, 16> m_ucTotalElement{};  // on the floor, by kind
};
static_assert(wire_size<SBabelTowerProg> == 38);

struct SBabelTowerEnterMapLog {
    std::uint32_t m_dwMapID = 0;
    std::int16_t m_stPosX = 0;  // tiles
    std::int16_t m_stPosY = 0;
};
static_assert(wire_size<SBabelTowerEnterMapLog> == 8);

struct SBabelTowerLog {
    std::uint16_t m_ustTopFloorNum = 0;      // highest floor reached
    std::uint16_t m_ustEntryCountDaily = 0;  // entries used today
    std::int64_t m_nLastResetTime = 0;       // server time in seconds
    SBabelTowerProg m_stBabelTowerProg{};
    SBabelTowerEnterMapLog m_stBabelTowerEnterMap{};
};
// 2 + 2 + 8 + 38 + 8 = 58.
static_assert(wire_size<SBabelTowerLog> == 58);
