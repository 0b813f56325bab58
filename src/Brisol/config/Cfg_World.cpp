/*
 * Ties the world settings to plain members of Cfg_World: clock, movement speed, map scales, check
 * ranges, the monitored quest and the identity check. There are no lambdas here, so no entry
 * limits or corrects a value itself.
 */
#include "Brisol/config/Cfg_World.h"

using Cfg = Cfg_World;

// The dungeon and normal map sections use the same four attribute names. Only the section tells
// them apart, and the normal ones go to the members with the Normal_ prefix.
const Sections<Cfg_World> Cfg_World::kSections = {
    {"Tovu_Chrono", {{"Offset", &Cfg::m_nChrono_Offset}, {"Step", &Cfg::m_nChrono_Step}}},
    {"MoveSpeed", {{"speed", &Cfg::m_fRoleMoveSpeed}, {"use_server_value", &Cfg::m_bUseServerSpeedValue}}},
    {"DungeonMapScale",
     {
         {"SmallMapIconScale", &Cfg::SmallMapIconScale},
         {"BigMapIconScale", &Cfg::BigMapIconScale},
         {"SmallMiniMapScale", &Cfg::SmallMiniMapScale},
         {"BigMiniMapScale", &Cfg::BigMiniMapScale},
     }},
    {"NormalMapScale",
     {
         {"SmallMapIconScale", &Cfg::Normal_SmallMapIconScale},
         {"BigMapIconScale", &Cfg::Normal_BigMapIconScale},
         {"SmallMiniMapScale", &Cfg::Normal_SmallMiniMapScale},
         {"BigMiniMapScale", &Cfg::Normal_BigMiniMapScale},
     }},
    {"CheckRange",
     {{"CommonCheckRange", &Cfg::CommonCheckRange}, {"NPCCommonCheckRange", &Cfg::NPCCommonCheckRange}}},
    {"Tovu_EventMonitor",
     {
         {"monitorvar_guide", &Cfg::m_stEventMonitor_GuideVar1},
         {"npcid", &Cfg::m_stEventMonitor_GuideNpcId1},
         {"sysvar_guide", &Cfg::m_stEventMonitor_GuideSysVar1},
     }},
    {"IDCardCheckFromServer",
     {{"open", &Cfg::IDCardCheckFromServer}, {"checkname", &Cfg::IDCardCheckFromServer_CheckName}}},
};
