#pragma once
#include "PellorEngine/Settings.h"

/// The world around the player: its clock, speeds, maps and distances; the identity check.
struct Cfg_World {
    static const Sections<Cfg_World> kSections;

    std::uint8_t m_nChrono_Offset = 5;  // the double hour, 0 to 11, at which a player's day begins
    std::int32_t m_nChrono_Step = 600;  // its length in seconds of game time

    float m_fRoleMoveSpeed = 8;           // of players, in units a second
    bool m_bUseServerSpeedValue = false;  // the speed in the character record goes before it

    // The minimap, small and enlarged
    float SmallMapIconScale = 1;
    float BigMapIconScale = 1;
    float SmallMiniMapScale = 0.5f;
    float BigMiniMapScale = 1;
    float Normal_SmallMapIconScale = 1;
    float Normal_BigMapIconScale = 1;
    float Normal_SmallMiniMapScale = 0.5f;
    float Normal_BigMiniMapScale = 1;

    // How near the player must come
    float CommonCheckRange = 1;     // for a monster to attack
    float NPCCommonCheckRange = 1;  // for an NPC to talk

    // The server hears how far the player gets in the dialogue of one NPC while a quest is in state 1.
    std::int16_t m_stEventMonitor_GuideVar1 = 0;  // the quest; 0 for no such report
    std::int16_t m_stEventMonitor_GuideNpcId1 = 0;
    std::int16_t m_stEventMonitor_GuideSysVar1 = 0;  // the counter that the report names

    bool IDCardCheckFromServer = true;            // the server checks the number; else the client
    bool IDCardCheckFromServer_CheckName = true;  // and the name
};
