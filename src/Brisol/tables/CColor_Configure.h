#pragma once
#include <map>

#include "PellorEngine/Settings.h"

/// The ids of the themed colours. A quality from 0 to 11 has the colour CC_CHATCHN_HYPER_QUALITY_0 and up.
enum class ColorConfigure : std::int32_t {
    CC_CHAT_NORMAL = 0,
    CC_TEXT_DEFAULT = 1,
    CC_TEXT_TITLE = 2,
    CC_SKILL_CD = 3,
    CC_SKILL_CD_OUTLINE = 4,
    CC_Type_TASKOver = 5,
    CC_Type_Jackaroo = 6,
    CC_Type_Masterstroke = 7,
    CC_Type_Lateral = 8,
    CC_Type_Capitol = 9,
    CC_Type_Guild = 10,
    CC_Type_Adventure = 11,
    CC_Type_challenge = 12,
    CC_Type_punish = 13,
    CC_Type_other = 14,
    CC_Meet_Color = 15,
    CC_NotMeet_Color = 16,
    CC_Meet2_Color = 17,
    CC_NotMeet2_Color = 18,
    CC_NAME_NORMAL = 19,
    CC_CHATCHN_HYPER_QUALITY_0 = 20,
    CC_CHATCHN_HYPER_QUALITY_1 = 21,
    CC_CHATCHN_HYPER_QUALITY_2 = 22,
    CC_CHATCHN_HYPER_QUALITY_3 = 23,
    CC_CHATCHN_HYPER_QUALITY_4 = 24,
    CC_CHATCHN_HYPER_QUALITY_5 = 25,
    CC_CHATCHN_HYPER_QUALITY_6 = 26,
    CC_CHATCHN_HYPER_QUALITY_7 = 27,
    CC_CHATCHN_HYPER_QUALITY_8 = 28,
    CC_CHATCHN_HYPER_QUALITY_9 = 29,
    CC_CHATCHN_HYPER_QUALITY_10 = 30,
    CC_CHATCHN_HYPER_QUALITY_11 = 31,
    CC_NUMBER_DEFAULT = 32,
    CC_NUMBER_OUT = 33,
    CC_PIAOZI_PLAYER = 34,
    CC_PIAOZI_MONSTER = 35,
    CC_PIAOZI_HERO = 36,
    CC_PIAOZI_TOGETHER = 37,
    CC_PIAOZI_ADDHP = 38,
    CC_PIAOZI_MONSTERCRIT = 39,
    CC_ACTIVITY_UNDONE = 40,
    CC_ACTIVITY_DONE = 41,
    CC_NAME_NORMAL_PET = 42,
    CC_BUTTON_NORMAL = 43,
    CC_BUTTON_SELECTL = 44,
    CC_BUTTON_TYPE1 = 45,
    CC_BUTTON_NORMALTYPE = 46,
    CC_BUTTON_YELLOWTYPE = 47,
    CC_Toggle_NORMAL = 48,
    CC_Toggle_SELECT = 49,
    CC_PIAOZI_MONSTER_PETATTACK = 50,
    CC_PIAOZI_MONSTERCRIT_PETATTACK = 51,
    CC_PIAOZI_HEROCRIT = 52,
    CC_TEXT_SUBPAGEBTN1_DISENABLE_START = 53,
    CC_TEXT_SUBPAGEBTN1_DISENABLE_END = 54,
    CC_TEXT_GRAYCOLOR = 55,
    CC_TEXT_DIFICULTCOLOR_END = 56,
    CC_TEXT_DIFICULTCOLOR_SLIDER = 57,
    CC_FIGHT_FRIEND_NAME = 58,
    CC_FIGHT_TARGET_NAME = 59,
    CC_FIGHT_USESKILL_NAME = 60,
    CC_FIGHT_DAMAGE = 61,
    CC_FIGHT_ELEMENTDAMAGE = 62,
    CC_FIGHT_ELEMENTDAMAGE_GRAY = 63,
    CC_BIOLOGY_NPC_NAEM = 64,
    CC_BIOLOGY_NPC_BOSS = 65,
    CC_BIOLOGY_NPC_COLLECT = 66,
    CC_BIOLOGY_MonsterNameColor_Gray = 67,
    CC_BIOLOGY_MonsterNameColor_White = 68,
    CC_BIOLOGY_MonsterNameColor_Yellow = 69,
    CC_BIOLOGY_MonsterNameColor_Red = 70,
    CC_EquipSuit_PartMeet_Color = 71,
    CC_EquipSuit_PartNotMeet_Color = 72,
    CC_EquipSuit_EffectMeet_Color = 73,
    CC_EquipSuit_EffectNotMeet_Color = 74,
    Color_Configure_MAX = 75,
};

/// The themed colours of the client. An id that the file doesn't configure is white.
class CColor_Configure : public Settings<CColor_Configure> {
public:
    static constexpr std::string_view kFile = "color.xml";
    static const Sections<CColor_Configure> kSections;

    /// To tint a widget.
    Color getColorex(ColorConfigure type) const;
    /// To put in front of a text: "[FF0000]" colours what follows red.
    std::string getColorString(ColorConfigure type) const;
    /// Red, green and blue from the third byte down; 0xFFFFFFFF for an id without a colour.
    std::uint32_t getColor(ColorConfigure type) const;

private:
    void AddColor(const SettingsElement& configure);

    std::map<std::int32_t, std::uint32_t> color_configure;
};
