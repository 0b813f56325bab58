#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Brisol/tables/Presentation.h"
#include "platform/Math.h"
#include "platform/Object.h"

class CHero;
class CItemEquip;
class Camera;
class SceneObject;
enum class eSound_Type : std::int32_t;
struct CHeroPair;
struct CSystemLimit_wqPair;
struct FrameTime;
struct SCharItem;

/// Texts, rules and switches that all features share.
class LogicCommon : public Presentation {
public:
    // Numbers as texts

    static constexpr std::int64_t UNIT_THOUSAND = 1000;
    static constexpr std::int64_t UNIT_TEN_THOUSAND = 10000;
    static constexpr std::int64_t UNIT_TEN_MILLION = 10000000;
    static constexpr std::int64_t UNIT_HUNDRED_MILLION = 100000000;
    static constexpr std::int64_t UNIT_HUNDRED_BILLION = 100000000000;
    static constexpr std::int32_t MAX_DIGIT_LENGTH = 13;

    /// A count: "9999", from ten thousand on in the units 万, 亿 and 千亿 with two decimals, never rounded
    /// up. The plus sign needs a unit.
    static std::string FormatCommonNumString(double fNum, bool bPlusSymbol = false);
    static std::string FormatCommonNumString(std::integral auto nNum, bool bPlusSymbol = false) {
        return FormatCommonNumString(static_cast<double>(nNum), bPlusSymbol);
    }
    /// An amount of copper coins: "1两5文". The minus sign of a negative one shows from a liang on only with
    /// `bAddSymbol`.
    static std::string FormatMoneyString(std::int64_t lNum, bool bAddSymbol = false);
    /// A duration in seconds: "01:01:01", from a day on in days, hours and minutes.
    static std::string GetTimeString(std::int32_t nTime);
    /// The same in words: "1天01时01分01秒", beginning with the largest unit that is needed.
    static std::string GetTimeSpanString(std::int64_t lTime);
    /// 0 to 12 as Chinese numerals; empty for other numbers.
    static std::string ConvertChineseNumString(std::int32_t nNumber);
    /// The name of a double-hour, 0 to 11; empty for others.
    static std::string FormatChronoTime(std::int32_t nIndexChrono);
    /// The double-hour after so many seconds of game time, and where one begins.
    static std::int32_t CalculateSecondToChrono(float fTimeSec);
    static std::int32_t CalculateChronoToSecond(std::int32_t nChrono);
    static bool CheckFloatZero(float fValue);

    // Names and descriptions. Empty for what doesn't exist.

    /// The main hero has the player's name.
    static std::string GetHeroName(const CHero& hero);
    static std::string GetHeroName(const CHeroPair& row);
    static std::string GetHeroNameByOnlyID(std::int64_t lHeroOnlyId);
    static std::string GetHeroNameByID(std::uint16_t ustHeroId);
    /// A quality of 0 means the item's own.
    static std::string GetItemColorName(std::int32_t nItemId, std::int32_t nQuality = 0,
                                        bool bNeedCol = true);
    static std::string GetItemColorName(const SCharItem& item, bool bNeedCol = true);
    static std::string GetPartName(const CItemEquip& equip);
    /// The description in the item's tips; `bShowCount` adds how many the player has.
    static std::string GetItemDetailInfoByID(std::int32_t nItemID, bool bShowCount);
    /// The picture behind a weapon.
    static std::string GetEquipTypePicBg(std::int32_t nWeaponID);
    /// An STaskType, or -1 for a quest without one.
    static std::int32_t GetTaskTypeByID(std::int32_t nTaskID);
    static std::string GetTaskTypeNameByType(std::int32_t nType);

    // Orders

    /// The best first: by quality, level and age.
    static void SortComHero(std::vector<const CHero*>& heroes);
    /// The same with the main hero before all others.
    static void SortHero(std::vector<const CHero*>& heroes);
    /// Materials of a recipe: those that the bag has enough of first, then by their level. Without a need,
    /// the largest number first.
    static void SortItemByNumWithQuality(std::vector<std::uint16_t>& lstItemID, std::int32_t nNeedNum);

    // What a player may do. What is refused is told by a tip.

    /// Whether a feature (eSystemLimit_wq_OpenType) is open. A level is asked of the hero, 0 for the main
    /// hero.
    static bool CheckSystemUnlocked(std::int32_t nSystemId, std::int64_t nHeroOnlyId = 0,
                                    bool bShowTips = true);
    /// The same for a row that asks for a level or for a quest.
    static bool CheckSystemUnlocked_Level(const CSystemLimit_wqPair& limit, std::int64_t nHeroOnlyId,
                                          bool bShowTips);
    static bool CheckSystemUnlocked_Task(const CSystemLimit_wqPair& limit, bool bShowTips);
    static bool HaveThisMoney(std::int32_t nNeed);
    static bool HaveThisSilver(std::int32_t nNeed);
    static bool HaveThisItem(std::uint16_t ustItemID, std::int32_t nCount);
    static void NotSilverTip();
    /// The player has confirmed to buy an item that a row of the jump-to-shop table offers.
    static void JumpToShopBuyGoodsInfoConfirmCallBackFun(std::int32_t nItemID, std::int32_t nPrice,
                                                         std::int32_t nExtendParam, std::int32_t nBuyCount);

    // Fights

    /// The name of how well a hero with that health is.
    static std::string FormatHealthStatus(std::uint16_t ustHealth);
    /// What refining adds to the attributes of a piece, by enumTovu_FightingLV2. `nQualityLv` is the number
    /// of its affixes.
    static std::map<std::int32_t, std::int32_t> GetEquipJingLianAddAttribute(std::int32_t nItemID,
                                                                             std::int32_t nJingLianLv,
                                                                             std::int32_t nQualityLv);
    /// The fighting power of a piece of equipment, 0 for other items.
    static float GetEquipFighting(const SCharItem& item);
    /// The fighting power that a value of an enumTovu_FightingLV2 or enumTovu_BaseAttr is worth.
    static float GetFightByType(std::int32_t nType, std::int32_t nValue);
    static float GetFightByBaseAttType(std::int32_t nType, std::int32_t nValue);
    /// What a hundred points of it are worth; 0 for other types.
    static std::int32_t GetFightFactorByType(std::int32_t nType);
    static std::int32_t GetFightFactorByBaseAttType(std::int32_t nType);
    /// Points that let battles be shown faster, from monthly cards and the main hero's skills.
    static std::int32_t CalcFightSpeedUpScore();
    static std::int32_t CalcFightSpeedUpScoreByVipMonthlyCard();
    static std::int32_t CalcFightSpeedUpScoreByHeroSkill(std::uint16_t ustHeroId);
    /// Lets time pass as fast as the player's battles may be shown, or with `bCanOpen` off as usual.
    static void CheckTimeScale(bool bCanOpen);

    // Flags in a 32-bit word; the index counts modulo 32.
    static constexpr bool IS_OPEN_INDEX_TITLE(std::uint32_t data, std::int32_t index) {
        return data >> (index & 31) & 1;
    }
    static constexpr std::uint32_t OPEN_INDEX_TITLE(std::uint32_t data, std::int32_t index) {
        return data | 1u << (index & 31);
    }
    static constexpr std::uint32_t CLOSE_INDEX_TITLE(std::uint32_t data, std::int32_t index) {
        return data & ~(1u << (index & 31));
    }

    // The music that plays over all windows, such as that of a fight

    /// Starts it, or stops it with `bStop`. It is played again some seconds after its end.
    static void PlayFrontBgSound(bool bStop, eSound_Type eType);
    static void Update(const FrameTime& time);

    // Device and presentation

    static void SetTextToClipBoard(const std::string& strText);
    /// Sets m_bQuarn and has the presentation changed.
    static void SetQuarn(bool bQuarn);
    /// What the platform calls the player's advertising id.
    static inline std::string m_strIDFA;
    /// Whether the player wants monsters that were met to be fought without asking.
    static inline bool m_bAutoGoIntoBattle = false;
    /// Whether recharging is offered.
    static inline bool m_bOpenRc = true;

    /// Settings "key*value|key*value" by which the server turns parts of the client to older versions; the
    /// first value of a key counts.
    static void ParseVersionByServerContorl(std::string_view text);
    /// 0 for a key without a value.
    static std::int32_t GetVersionInfo(std::int32_t nModel);
    static bool IsShowOldName() { return m_bShowOldName; }

    // The camera over a made map, whose picture the large minimap shows

    /// Finds camera and plane of the map that has just been made.
    static void ShowAutoGenMapFogOfWar(bool bShow);
    /// Points the camera at the whole map.
    static void CreateAutoGenerateMapTex();
    /// Where it must stand for that; width and height become those of the map, in metres.
    static Vec3 GetCamAdjusPosition(const Camera& camera, float& width, float& height);
    static void CaptureBigMiniMap(float width, float height, Vec3 position);
    static inline Ref<Camera> m_FogOfWarCamera_AutoGenMap;
    static inline Ref<SceneObject> m_FogOfWarPlane_AutoGenMap;

private:
    static inline bool m_bShowOldName = false;
};
