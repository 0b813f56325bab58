/*
 * Names some rows by their number, with gaps such as 5 and 7 to 25; each value is written out so
 * that a new entry can't shift those after it.
 */
#pragma once
#include <cstdint>

/// The sounds that the code plays: rows of the creature-sound table, 0 to 58.
enum class eSound_Type : std::int32_t {
    eRC_SoundNone = 0,
    eRC_SoundClick = 1,
    eRC_SoundHover = 2,
    eRC_SoundManDead = 3,
    eRC_SoundWoManDead = 4,
    eRC_SoundUseItem = 6,
    eRC_Sound_BattleLose = 26,
    eRC_Sound_BattleWin = 27,
    eRC_Sound_CloseWindow = 30,
    eRC_Sound_EquipSuc = 33,
    eRC_Sound_Warm = 36,
    eRC_Sound_LevelUp = 37,
    eRC_Sound_SkillLevelUp = 38,
    eRC_Sound_PandoraSuc = 44,
    eRC_Sound_BG_Fight = 50,
    eRC_Sound_Run_WarriorMale = 54,
    eRC_Sound_Run_BowMale = 55,
    eRC_Sound_Run_MagicMale = 56,
    eRC_Sound_BG_BigMap = 57,
    eRC_Sound_BaoZang = 58,
};
