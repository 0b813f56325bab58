/*
 * Lays out what is kept of a character, as records nested by value up to SCharInfoClient2.
 * SCharBaseInfo and SCharVisual hold the public side; the numbered SCharOtherDataClient parts and
 * the item bag add what the player alone gets. The arrays have fixed lengths, so free places take
 * up room as well. The wire_size assertions pin totals at compile time, but two swapped fields
 * leave a total as it was, so their order has to be kept by hand. The records after
 * SCharInfoClient2 stand apart from it.
 */
#pragma once
#include "Brisol/messages/CombatRecords.h"
#include "Brisol/messages/CommonRecords.h"
#include "Brisol/messages/EscortRecords.h"
#include "Brisol/messages/FightingDataLV2.h"
#include "Brisol/messages/HeroRecords.h"
#include "Brisol/messages/HomeRecords.h"
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/messages/LotteryRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Brisol/messages/QuestRecords.h"
#include "Brisol/messages/RankingRecords.h"
#include "Brisol/messages/ShopRecords.h"
#include "Brisol/messages/SkillRecords.h"
#include "Brisol/messages/TowerRecords.h"
#include "PellorEngine/DataWeight.h"
#include "Utilites/net/Message.h"

// What everybody may see of a character, as the character list shows it.

struct SCharAptotic {
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szCharacterName{};
    std::uint8_t ucRace = 0;
    std::uint8_t ucSex = 0;
    std::uint16_t usProfession = 0;
    std::uint8_t ucHeadPic = 0;
    std::uint8_t ucCountry = 0;
    std::uint8_t ucValar = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxYearName> szYearName{};
    // One byte holds 0 to 255, so a full calendar year doesn't fit.
    std::uint8_t byYear = 0;
    std::uint8_t byMonth = 0;
    std::uint8_t byDay = 0;
    bool bIsNewOtherData = false;
    bool bIsNewRepute = false;
};
static_assert(wire_size<SCharAptotic> == 61);

struct SCharLiveInfo {
    std::uint16_t ustLevel = 0;
    std::uint32_t dwMoney = 0;
    std::uint16_t ustWeight = 0;
    std::uint16_t ustWeightCanTake = 0;
    std::uint16_t ustModelID = 0;
    std::int16_t shSingleModelId = 0;
    std::uint32_t dwGuildId = 0;
    std::uint32_t dwExploit = 0;
    std::uint32_t dwTotalExploit = 0;
    std::uint8_t byOfficialLevel = 0;
    std::int16_t stSkillPoint = 0;
    std::int16_t stLhandWeaponType = 0;
    std::int16_t stRhandWeaponType = 0;
    std::uint16_t ustSkillLevel = 0;
    std::uint32_t dwRMBGold = 0;
    std::uint32_t dwSilver = 0;
    std::int32_t bIsVIP = 0;  // a level
    Text<MESSAGELEN_DEFINE::dr_MaxGuildName> BrotherClanName{};
    std::uint32_t dwReputeNameFlag = 0;
    SRankManager sRankMgr{};
    std::uint32_t ownAttribute = 0;
    std::uint32_t dwPreSilver = 0;
    std::uint32_t dwPreMoney = 0;
    std::uint32_t dwHelpFlag = 0;
    std::uint8_t btStorageMaxPage = 0;
    std::int32_t nPkVauleDaily = 0;
    std::int32_t nPkVauleMaxDaily = 0;
    std::int32_t nHighShoutCount = 0;
    std::int32_t nValarValue = 0;
    std::int32_t nTotalGodsValue = 0;
    std::uint8_t btGodSkillPoint = 0;
    std::int32_t nBattleValue = 0;
    std::uint32_t dwBindMoney = 0;
    std::uint32_t dwBindSilver = 0;
    std::uint16_t ustTransfer = 0;
    std::uint32_t dwAutomaticExp = 0;
    std::uint32_t dwAutomaticMoney = 0;
    std::uint32_t dwAutomaticPotential = 0;
    std::uint8_t chCurTitleIndex = 0;
    // Eight words of 32 bits make room for 256 titles, just as many as the byte chCurTitleIndex
    // can number.
    std::array<std::uint32_t, 8> dwTitleStorage{};  // one bit for each title
    // Loot of the time away.
    std::array<CCharItemOverview, MESSAGELEN_DEFINE::dr_Treasure_Size> stTbowlItem{};
    std::array<CCharItemOverview, MESSAGELEN_DEFINE::dr_FBItemBag_Size> stFBItemBag{};
    std::array<CCharItemOverview, MESSAGELEN_DEFINE::dr_WuKuBag_Size> stWuKuBag{};
};
static_assert(wire_size<SCharLiveInfo> == 1268);

struct S_StaminaInfo {
    // Signed 16 bits limit both numbers to 32767. The same record serves for sStamina and sEnergy
    // in SCharTemporaryInfo.
    std::int16_t stValue = 0;
    std::int16_t stValueMax = 0;
    std::uint32_t dwLastAddTime = 0;
};
static_assert(wire_size<S_StaminaInfo> == 8);

struct SCharTemporaryInfo {
    std::int32_t nHp = 0;
    std::int32_t nMp = 0;
    std::int32_t iPKWinRecord = 0;
    std::int32_t iPKLostRecord = 0;
    std::uint32_t dwState = 0;
    std::int64_t dwExp = 0;
    std::int64_t dwExpNotUsed = 0;
    std::int64_t dwSkillExp = 0;
    std::int64_t dwSkillExpNotUsed = 0;
    std::uint8_t ucFightStatus = 0;
    std::uint8_t ucSitStatus = 0;
    std::uint16_t ustSkillExpForSkillID = 0;
    std::uint16_t ustNowBagSize = 0;  // slots of the bag that may be used
    std::int16_t stPower = 0;
    std::int16_t stPowerPoint = 0;
    std::int16_t stIntegral = 0;
    std::int16_t stIntegralMax = 0;
    S_StaminaInfo sStamina{};
    S_StaminaInfo sEnergy{};
    std::array<std::uint16_t, 5> ustCurUseSkillID{};
    std::int16_t stCurUseElement = 0;
    std::uint16_t ustNowHeroSize = 0;
    std::uint16_t ustNowWukuSize = 0;
    std::int64_t n64OnlineTime = 0;
};
static_assert(wire_size<SCharTemporaryInfo> == 106);

struct CPlayerScore {
    std::uint32_t KillPlayerCnt = 0;
    std::uint32_t KillMonsterCnt = 0;
    std::uint32_t DieCnt = 0;
    std::uint32_t dwLineMoneyCnt = 0;
    std::uint32_t dwSilver = 0;

    /// These stop at the highest number.
    void KillMonster() { KillMonsterCnt += KillMonsterCnt != UINT32_MAX; }
    // The comparison adds 1 below the limit and 0 at it, so 4294967295 stays and doesn't wrap
    // round to 0.
    void KillPlayer() { KillPlayerCnt += KillPlayerCnt != UINT32_MAX; }
    void Die() { DieCnt += DieCnt != UINT32_MAX; }
};
static_assert(wire_size<CPlayerScore> == 20);

struct SCharBaseInfo {
    SCharAptotic aptotic{};
    SCharLiveInfo liveinfo{};
    SCharTemporaryInfo TemporaryInfo{};
    // The order is that of enumBaseAttr, so BATTR_AGILITY, which is 2, finds agility. The array
    // has the type of FightingDataLV1, which lets a CBaseFightInfo refer to it and write into it
    // directly; reordering it would put those writes in the wrong place without an error from the
    // compiler.
    std::array<DataWeight::SSignedStoreData, 6>
        BaseAttr{};  // strength, constitution, agility, intelligence, magic, charm
    FightingDataLV2 fight{};
    CPlayerScore Score{};
};
// The parts in their order: 61 + 1268 + 106 + 6 * 28 + 920 + 20.
static_assert(wire_size<SCharBaseInfo> == 2543);

struct SSingleData {
    std::int32_t nPower = 0;
    // 65535 is positive in this signed 32-bit field, so a test for negative numbers doesn't catch
    // the default.
    std::int32_t nItemID = 65535;
    std::int64_t nID_64 = 0;
};
static_assert(wire_size<SSingleData> == 16);

struct SFightingPowerData {
    std::array<std::int32_t, 12> m_EuipPart{};  // by place of equipment
    std::int32_t m_Player = 0;
    std::int32_t m_AllEquip = 0;
    std::int32_t m_All = 0;
    std::int32_t m_Gem = 0;
    SSingleData m_Dorme{};
    SSingleData m_Pet{};

    /// 0 for a place that does not exist.
    std::int32_t GetEuipPart(int part) const {
        // Places 0 to 11 are read; -1 and 12 give 0, the same as a place whose power is 0.
        // std::ssize is signed like part, so the comparison converts no negative number into a
        // large one.
        return part >= 0 && part < std::ssize(m_EuipPart) ? m_EuipPart[part] : 0;
    }
};
static_assert(wire_size<SFightingPowerData> == 96);

struct SCharVisual {
    // Twelve places, as many as m_EuipPart has; 12 * 69 for the items and 96 for the power make
    // 924.
    std::array<SCharItem, 12> equipitem{};  // by place
    SFightingPowerData fightPower{};
};
static_assert(wire_size<SCharVisual> == 924);

// What only its player gets.

struct SCharPosData {
    std::uint32_t dwMapID = 0;
    std::int16_t stX = 0;
    std::int16_t stY = 0;
    std::array<float, 3> vPos{};
    std::int32_t nMapX = 0;
    std::int32_t nMapY = 0;
};
static_assert(wire_size<SCharPosData> == 28);

struct SCharOtherDataClient0 {
    SCharPosData pos{};
    SCharPosData sBornPos{};
    std::array<DataWeight::Element, 4> elements{};
};
static_assert(wire_size<SCharOtherDataClient0> == 248);

struct SCharSkills {
    std::array<SCharSkill, 10> skill{};
};
static_assert(wire_size<SCharSkills> == 130);

struct SCharOtherDataClient_1 {
    SCharOtherDataClient0 sclient0{};
    SCharSkills skills{};
};
static_assert(wire_size<SCharOtherDataClient_1> == 378);

// Nothing is left of these parts.
struct SCharOtherDataClient_2 {};
// SCharInfoClient2 still has a member of each of these five types, so a type can't be removed
// without its member.
struct SCharOtherDataClient_2_2 {};
struct SCharOtherDataClient_2_3 {};
struct SCharOtherDataClient_3 {};
struct SCharOtherDataClient_4 {};

struct SCharOtherDataClient_5 {
    SSignIn sSingIn{};
    SVipCard sVipCard{};
    SAchievement sAchievementData{};
};
static_assert(wire_size<SCharOtherDataClient_5> == 4178);

struct STime_LastSave {
    // The 160 bytes are 20 times of 8 bytes, so an index from ELASTSAVEITME has to stay below 20.
    std::array<std::int64_t, MESSAGELEN_DEFINE::dr_MaxNum_LastSaveTime> nLastTime{};  // by ELASTSAVEITME
};
static_assert(wire_size<STime_LastSave> == 160);

struct SCharOtherDataClient_6 {
    STime_LastSave sLast_SaveTime{};
};
static_assert(wire_size<SCharOtherDataClient_6> == 160);

struct S_WantedInfo {
    // A default entry has id -1, not 0, and the ten in SWanted come without a count.
    std::int16_t stId = -1;
    std::int16_t stLevel = 0;
    bool bAccepted = false;
};
static_assert(wire_size<S_WantedInfo> == 5);

struct SWanted {
    std::int64_t n64LastUpdateWantTime = 0;
    std::array<S_WantedInfo, 10> sWanted{};
};
static_assert(wire_size<SWanted> == 58);

struct SCharOtherDataClient_7 {
    SWanted sWantedData{};
};
static_assert(wire_size<SCharOtherDataClient_7> == 58);

/// How often the fights of a map were fought and won.
struct SMapLevelsData {
    std::int16_t stMapID = 0;
    // Three counts share this number: the upper 32 bits hold one, bits 16 to 31 the second and
    // bits 0 to 15 the third. n64WinCnt is split the same way. Adding 1 to the whole number
    // therefore raises the lowest count, until that overflows into its neighbour.
    std::int64_t n64AllCnt = 0;  // see FightCnt and the like
    std::int64_t n64WinCnt = 0;
    std::int32_t nTime = 0;

    // For 0x0000000700030002 the three give 7, 3 and 2. The shift moves a count to the bottom and
    // the cast cuts off what lies above it. The casts to 16 bits are signed, so the two smaller
    // counts are right up to 32767, and 0x8000 reads as -32768.
    std::int32_t FightCnt() const { return static_cast<std::int32_t>(n64AllCnt >> 32); }
    std::int32_t FightBossCnt() const { return static_cast<std::int16_t>(n64AllCnt >> 16); }
    std::int32_t FightEBossCnt() const { return static_cast<std::int16_t>(n64AllCnt); }
    std::int32_t WinCnt() const { return static_cast<std::int32_t>(n64WinCnt >> 32); }
    std::int32_t BossWinCnt() const { return static_cast<std::int16_t>(n64WinCnt >> 16); }
    std::int32_t EBossWinCnt() const { return static_cast<std::int16_t>(n64WinCnt); }
};
static_assert(wire_size<SMapLevelsData> == 22);

struct SCharOtherDataClient_8 {
    std::array<SMapLevelsData, 100> sMapLevels{};  // by map id
    std::array<CShopCenterData, 9> sShopCenterData{};
    std::array<CSpecialSkillData, 10> sSpecialSkillData{};
};
static_assert(wire_size<SCharOtherDataClient_8> == 2321);

struct SCharOtherDataClient_9 {
    std::array<CHeroData, 30> sHeroPack{};
    std::array<CHeroData, 5> sHeroSquad{};
    std::array<CWinehouseHeroData, MESSAGELEN_DEFINE::dr_MaxCount_WineHouse> sWinehouseHero{};
    std::uint32_t dwAddSuccRateHeroOnlyID = 0;
    std::array<SLiveSkillData, 4> sLiveSkillData{};
    // A list and not a table by id: a recipe is found by searching for it. With 0 marking a free
    // place, a byte leaves 255 usable ids, and a search for 0 finds a gap instead of a recipe.
    std::array<std::uint8_t, 150> Equip_Book{};   // ids of learned recipes; 0 in free places
    std::array<std::uint8_t, 100> Elixir_Book{};  // the same
    std::int32_t nAddSecondTaskID = 0;
    Practice_Hero_Log sPracticeHeroLog{};
    Practice_Hero sPracticeHero{};
    Product_Smith sSmithPro{};
    Product_Alchemy sAlchemyPro{};
    std::array<SQuestStateTime, 5> sQuestTimeData{};
    SMasterDataInfo masterInfo{};
    // Here the position stands for the manual, whereas in the two books above the stored value
    // names the recipe.
    std::array<std::uint8_t, 120> cMartialCheats{};  // one for each manual
    std::array<std::uint16_t, 8> cShopNpcSellItem{};
    STovu_XunBao m_sTovuXunBao{};
    STovu_MonthlyCalendar m_sTovuMonthlyCalendar{};
    Lottery_Log m_sLotteryLog{};
    RecruitHeroShop_Log m_sRecruitHeroShopLog{};
    RelationshipHero_Log m_sRelationshipHeroLog{};
    RandomShop_Log m_sRandomShopLog{};
    SBabelTowerLog m_sBabelTowerLog{};
    MijiOfferRewardTaskLog m_sMijiOfferRewardTaskLog{};
    SWuShiShopLog m_sWuShiShopLog{};
    SShengWangShopLog m_sShengWangShopLog{};
    CMainRoleBuff m_sMainRoleBuff{};
    SMyYaBiaoLog m_sYaBiao{};
    std::int64_t nPetLevelupItemNum = 0;
    std::int64_t nPetGradelvItemNum = 0;
    SMingGeBag m_sMingGeBag{};
    SBiWuZhiLuData sBiWuZhiLu{};
    SBwdhEnemyData sBwdhEnemy{};
    SCurrency stCurrency{};
};
static_assert(wire_size<SCharOtherDataClient_9> == 15929);

/// Everything that the server keeps of the player's character.
struct SCharInfoClient2 {
    // The parts are held by value, so copying the record copies the whole character, 33943 bytes
    // as counted on the wire; pass it by reference.
    SCharBaseInfo baseinfo{};
    SCharVisual visual{};
    SCharOtherDataClient_1 otherdataclient_1{};
    SCharOtherDataClient_2 otherdataclient_2{};
    SCharOtherDataClient_2_2 otherdataclient_2_2{};
    SCharOtherDataClient_2_3 otherdataclient_2_3{};
    SCharOtherDataClient_3 otherdataclient_3{};
    SCharOtherDataClient_4 otherdataclient_4{};
    SCharOtherDataClient_5 otherdataclient_5{};
    SCharOtherDataClient_6 otherdataclient_6{};
    SCharOtherDataClient_7 otherdataclient_7{};
    SCharOtherDataClient_8 otherdataclient_8{};
    SCharOtherDataClient_9 otherdataclient_9{};
    SCharItemBagData ItemBagData{};
};
static_assert(wire_size<SCharInfoClient2> == 33943);

// Older forms, which no message carries.

struct SCharOtherDataClient {
    // Gathers in one record what SCharInfoClient2 spreads over its parts 1, 5, 6 and 7. With no
    // assertion here, the two can drift apart unnoticed.
    SCharOtherDataClient0 sclient0{};
    SCharSkills skills{};
    SSignIn sSingIn{};
    SVipCard sVipCard{};
    SAchievement sAchievementData{};
    STime_LastSave sLast_SaveTime{};
    SWanted sWantedData{};
};

struct SCharRootBaseInfo {
    std::string szCharacterName;
    std::uint16_t ustLevel = 0;
    std::uint32_t dwMoney = 0;
    std::uint8_t ucRace = 0;
    std::uint8_t ucSex = 0;
    std::uint8_t ucHeadPic = 0;
    // One byte here but 16 bits in SCharAptotic, so a number above 255 loses its upper half when
    // copied over.
    std::uint8_t usProfession = 0;
    std::uint8_t ucFightStatus = 0;
    std::uint8_t ucSitStatus = 0;
    std::uint8_t ucCountry = 0;
    std::int32_t nHp = 0;
    std::int32_t nMp = 0;
    std::int64_t dwExp = 0;
    std::array<DataWeight::SSignedStoreData, 6> BaseAttr{};
    std::uint16_t ustModelID = 0;
    SCharVisual visual{};
    std::uint32_t dwGuildId = 0;
    std::uint32_t dwExploit = 0;
    std::uint32_t dwTotalExploit = 0;
    std::uint8_t byOfficialLevel = 0;
    std::int32_t iPKWinRecord = 0;
    std::int32_t iPKLostRecord = 0;
    std::int16_t stSkillPoint = 0;
    std::uint32_t dwState = 0;
};

/// A place that the player has marked.
struct SCharMap {
    // A default entry has map -1 and both 16-bit coordinates at -1, but its height is
    // WORLD_HEIGHT, so the height can't tell whether a place is marked.
    std::int32_t m_iMapID = -1;
    std::int16_t m_posX = -1;
    std::int16_t m_posY = -1;
    float m_posZ = MESSAGELEN_DEFINE::WORLD_HEIGHT;
    std::string m_szRemark;
};

struct SDaily {
    SRealTime stOnlineDate{};
    std::uint32_t dwDailyOnlineTime = 0;
};
