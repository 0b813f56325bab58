#pragma once
#include "platform/Component.h"

/// Marks the main screen in designs, and names its windows and the features that open from it.
class GameMainUIData : public Component {
public:
    enum GameMainShowType {
        eGameMainType_Main,
        eGameMainType_Fight,
        eGameMainType_BaseProperty,
        eGameMainType_Pack,
        eGameMainType_Skill,
        eGameMainType_Email,
        eGameMainType_Max,
    };
    enum OpenType {
        eOpenType_Team,
        eOpenType_KongFu,
        eOpenType_BaoZang,
        eOpenType_Arena,
        eOpenType_Hero,
        eOpenType_Found,
        eOpenType_Forge,
        eOpenType_WineHouse,
        eOpenType_TreasureSkill,
        eOpenType_TreasureHouse,
        eOpenType_HangTime,
        eOpenType_WineBar,
        eOpenType_EMS,
        eOpenType_Maze,
        eOpenType_Forests,
        eOpenType_Match,
        eOpenType_Max,
    };
};
