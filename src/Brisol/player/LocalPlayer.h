#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Brisol/player/PlayerQuests.h"
#include "Brisol/player/enUpdataType.h"
#include "platform/Math.h"
#include "platform/Object.h"

class CharInfo;
class CItemBag2;
class CMainRolePlayer;
class CPlayerSuits;
class CSkillBag;
class CStorage;
class PlayerPower;
struct BabelPackItem;
struct CHeroData;
struct CWorldMapCfgPair;
struct SCharAttrChange;
struct SCharInfoClient2;
struct SCharItem;
struct SCharOtherDataClient_9;
struct SCurrency;
struct SLiveSkillData;
struct SMapLevelsData;

/// How many messages have named variables since the world entry, 2 at most.
struct COtherInfo {
    std::int32_t FirstTaskNum = 0;
};

/// How far a battle that the player has asked for has come.
enum class eBattleStage { eBattleStage_Req, eBattleStage_Ing, eBattleStage_Max };

/// The player's own character: what the server keeps of it and what only this device knows. It lives from
/// the world entry until the world is left, and needs no scene. Windows read the record; whoever takes an
/// answer of the server writes it and calls UIUpdate::NeedUpdateUI.
class LocalPlayer {
public:
    LocalPlayer();
    explicit LocalPlayer(const SCharInfoClient2& record);
    ~LocalPlayer();
    LocalPlayer(const LocalPlayer&) = delete;

    /// All that the server has sent of the character (messages/CharacterRecord.h).
    SCharInfoClient2& Record() { return *m_charinfo; }
    const SCharInfoClient2& Record() const { return *m_charinfo; }
    /// The part of it in which features keep their state: production, shops, draws, towers, contests.
    SCharOtherDataClient_9& Features();
    const SCharOtherDataClient_9& Features() const;

    CItemBag2& GetBag() { return *m_bag; }
    const CItemBag2& GetBag() const { return *m_bag; }
    CStorage& GetStorage() { return *m_pStorage; }
    const CStorage& GetStorage() const { return *m_pStorage; }
    /// By what the figure wears: call UpdateSuits after each change of the visible equipment.
    const CPlayerSuits& GetSuits() const { return *m_cEquipSuits; }
    void UpdateSuits();
    /// Whether the figure wears exactly this piece.
    bool EquipIsDress(const SCharItem* pCharItem) const;
    /// The bag is counted more often than anything else: pieces of an item, and free places.
    std::int64_t GetItemCount(std::uint16_t ustItemID) const;
    std::int32_t GetNullItemCount() const;
    /// What was found in the tower and not yet carried out, 540 places.
    std::vector<BabelPackItem>& TowerBag() { return m_stBabel; }
    void AddBabelBagDate(const BabelPackItem& item);

    // Who it is and where

    std::string GetPlayersName() const;
    std::int64_t GetUid() const { return m_uid; }
    std::uint32_t GetDBid() const { return m_characterID; }
    void SetIds(std::int64_t uid, std::uint32_t characterID);
    std::int32_t GetLevel() const;
    std::int32_t GetProfession() const;
    PlayerPower& Power() { return *m_power; }
    std::int32_t GetMapID() const { return m_nMapID; }
    void SetMapID(std::int32_t nMapID);
    /// The row of the map where the local player is; null while nobody plays.
    static const CWorldMapCfgPair* GetMapPair();
    bool IsDied() const { return m_bDied; }
    void SetDied(bool bDied) { m_bDied = bDied; }
    /// What one sees of it in a scene; null where there is none, as in the main city.
    CMainRolePlayer* Body() const;
    void SetBody(CMainRolePlayer* body);
    void StandStill();
    /// Of the body, or the last one that is known.
    Vec3 GetPos() const;
    void SetPos(Vec3 pos) { m_pos = pos; }
    /// The place that the server has heard of last, on whatever map that was.
    Vec3 m_vLastSavePos{0};
    /// Metres a second: as the server has set it since the world entry, else as the settings say.
    float GetMoveSpeed() const;
    void SetMoveSpeed(float speed);
    /// The double-hour of the player's day, 0 to 11.
    std::uint8_t GetChrono() const;
    void SetChrono(std::int32_t nChrono);

    // Values by number, see enUpdataType

    /// kNoData for a type without a reading.
    std::int64_t GetData(enUpdataType enType) const;
    /// Changes nothing and answers false for kNoData. `btNoticeModel` says which changes of the further
    /// currencies a tip tells.
    bool UpdateData(enUpdataType enType, std::int64_t dwValue, std::uint8_t btNoticeModel = 2);
    static constexpr std::int64_t kNoData = 4294967295;
    /// Attributes that the server has changed, by their own numbers.
    void ApplyAttrs(const std::vector<SCharAttrChange>& lstPropData);

    /// The last rises of the reputation points and of the pets' fruit: what an escort has brought in. Whoever
    /// claims its reward sets them to 0 before.
    std::int64_t YBShengWang = 0, YBQiYiGuo = 0;

    /// Bound and free together.
    std::int64_t GetAllMoney() const;
    std::int64_t GetAllSliver() const;
    /// What an amount in a recipe or a price stands for: 1 to 7 money and the like, else an item.
    std::int64_t GetMaterial(std::int32_t nItemID) const;
    /// Further currencies, by eOtherCurrencyType; 0 for a type that does not exist.
    std::int64_t GetCurrencyByType(std::int32_t nType) const;
    /// Tells the change as far as `btNoticeModel` asks for it, by the name of the item that stands for the
    /// currency.
    void SetCurrencyByType(std::int32_t nType, std::int64_t nNum, std::uint16_t ItemID,
                           std::uint8_t btNoticeModel);
    void SetCurrencyData(const SCurrency& sTeamBattle);
    /// Times that the server keeps by number (ELASTSAVEITME), in seconds; 0 for other numbers.
    std::int64_t GetLastTime(std::int32_t shType) const;
    void Update_LastSaveTime(std::int32_t shType, std::int64_t uTime);

    // Quests and variables

    PlayerQuests& Quests() { return m_quests; }
    const PlayerQuests& Quests() const { return m_quests; }
    const QuestInfo* FindQuestInfoById(std::int32_t nQuestId) const {
        return m_quests.FindQuestInfoById(nQuestId);
    }
    std::int16_t GetCharVar(std::int32_t nID) const { return m_quests.GetCharVar(nID); }
    /// Looks again whether the needs of a quest's state are met, and keeps it as `bDone`.
    bool CheckTaskIsDone(std::int32_t nTaskID);
    /// Adds the quests under way that a variable, or an item, concerns, unless they are in the list already.
    void CheckTaskPress(std::int32_t nID, std::vector<std::int32_t>& listTask, bool bTaskItem) const;
    /// The map that the highest checkpoint lies on, that in which the squad idles, and the tower's layer.
    std::int32_t GetCurBattleMapID() const;
    std::int32_t GetHangMapID() const;
    std::int32_t GetCurMatchID() const;
    /// Whether the way to a city is still closed. A city that no quest opens is open.
    bool IsLockCity(const CWorldMapCfgPair* pCity) const;
    bool IsLockCityByID(std::int32_t nCityID) const;
    /// Whether the quest that opens a map has ended.
    bool IsDoneMap(std::int32_t nMapID) const;
    /// The tutorial is over, or nothing is known of it yet.
    bool IsGuildOver() const;
    /// The server has named the variables since the world entry.
    bool IsReturnVarValue() const { return m_bIsReturnVarValue; }
    void SetReturnVarValue() { m_bIsReturnVarValue = true; }
    COtherInfo m_OtherData;

    // Monthly cards 1 and 2, and VIP

    bool IsHaveVIP(std::int32_t nVIPLevel) const;
    bool QZ_IsMonthlyCard(std::int32_t nCard) const;
    std::int64_t QZ_GetMonthlyCardActivationTime(std::int32_t nCard) const;
    void QZ_SetMonthlyCardActivationTime(std::int32_t nCard, std::int64_t nTime);
    void QZ_SetMonthlyCardLastReceiveTime(std::int32_t nCard, std::int64_t nTime);
    std::int32_t QZ_GetMonthlyCardRemainingDays(std::int32_t nCard) const;
    /// By the server's date.
    bool QZ_ReceivedGiveBySameDay(std::int32_t nCard) const;
    bool QZ_IsChengZhangJiJinVip() const { return GetLastTime(4) > 0; }
    bool QZ_HaveClaimFirstChargeGiveBag() const { return GetLastTime(5) > 0; }
    // Sums over the VIP levels that are owned.
    std::int32_t GetVipAddQuickBattleCnt() const;
    std::int32_t GetVipDecTime() const;
    std::int32_t GetVipCangJingGe() const;
    float GetVipAutomatic() const;  // a fraction

    // Work at home

    bool IsSmithProducing() const;
    bool IsSmithEnding() const;
    bool IsSmithIdle() const;
    std::int32_t SumProductSmith() const;
    bool IsAlchemyProducing() const;
    bool IsAlchemyEnding() const;
    bool IsAlchemyIdle() const;
    std::int32_t SumProductAlchemy() const;
    /// A hero practises until the second in which its time is over.
    bool IsHeroPractice() const;
    bool IsHeroPracticeEnd() const;
    bool IsHeroPracticeIdle() const;
    std::int32_t GetPracticeLogCount(std::int64_t nHeroOnlyID) const;
    /// Forgets how often heroes have practised once another day has begun.
    void CheckPracticeLogCount();
    bool IsLearnEquipBook(std::int32_t nBookID) const;
    bool IsLearnElixirBook(std::int32_t nBookID) const;
    void UpdateEquipBookIDs(const std::vector<std::uint8_t>& bookIDs);
    void UpdateElixirBookIDs(const std::vector<std::uint8_t>& bookIDs);
    /// Null for a life skill that the player has not learned.
    const SLiveSkillData* GetLiveSkill(std::int32_t nLiveSkillID) const;
    /// 0 for such a one.
    std::int32_t GetLiveSkillLevel(std::int32_t nLiveSkillID) const;
    void UpdateLiveSkillData(const SLiveSkillData& info);
    std::int32_t GetRecruitRelationshipHeroValue(std::int32_t nCfgId) const;
    /// One lot of the travelling merchant is sold.
    void ClearShopItem(std::int32_t nIndex);

    // Fights

    /// The server says what stands on the maps.
    bool UseServerMonster = true;
    /// False for a place of the squad that doesn't exist, and when nobody stands at the first one.
    bool ChangHeroSquad(std::int32_t nSrcIndex, std::int32_t nTargetIndex);
    /// By the hero's row in the table; an empty place for who isn't in the squad.
    CHeroData GetHeroSquadDataByID(std::int32_t nHeroID) const;
    /// Empty also for a place that doesn't exist.
    CHeroData GetHeroSquadDataByIndex(std::int32_t nIndex) const;
    std::int32_t GetBattleHeroCount() const;
    /// Whether such a hero, or this one, is in the squad.
    bool IsFightHero(std::int32_t nHeroID) const;
    bool IsFightHeroByOnlyID(std::int64_t lOnlyID) const;
    /// The fights of a map so far; all zero for a map without a record.
    SMapLevelsData GetMapData(std::int32_t nMapID) const;
    void SetMapData(const SMapLevelsData& info);
    eBattleStage GetBattleStage() const { return m_battleStage; }
    void SetBattleStage(eBattleStage stage);
    /// Not during a battle, nor within two seconds of the last request.
    bool CanReqBattle() const;
    /// How many times as fast a battle may be shown.
    float GetCurFightSpeed() const;
    /// Whether the server has forbidden this player to fight for a while; a tip then says how long.
    bool IsDisgustingPlayer() const;
    /// None for a skill that the player doesn't have.
    std::optional<std::int32_t> GetSkillLevel(std::uint16_t ustSkillID) const;
    /// How many days of the server's month are signed, and which month the sign-in record counts.
    std::int32_t GetSigIn_CurMonth() const;
    std::int32_t GetCurMonth() const;
    bool Tovu_MonthlyCalendar_TodayHasSign() const;

    // What only this device knows

    CharInfo& GetCharInfo() { return *m_localInfo; }
    /// Reads the local character file, as the player enters the world.
    void LoadDataFile(const std::string& strAccountID);
    void SaveData();
    void ClearCharData(bool bDelSaveFile);
    /// Once a second by the server's clock: power grows back, finished breakthroughs are settled.
    void OnSecond();
    /// Every frame, with the seconds of game time that it took.
    void Update(double delta);

private:
    std::unique_ptr<SCharInfoClient2> m_charinfo;
    std::unique_ptr<CItemBag2> m_bag;
    std::unique_ptr<CStorage> m_pStorage;
    std::unique_ptr<CSkillBag> m_SkillBag;
    std::unique_ptr<CPlayerSuits> m_cEquipSuits;
    std::vector<BabelPackItem> m_stBabel;
    std::unique_ptr<CharInfo> m_localInfo;
    std::unique_ptr<PlayerPower> m_power;
    PlayerQuests m_quests;
    std::int64_t m_uid = 0;
    std::uint32_t m_characterID = 0;
    std::int32_t m_nMapID = 0;
    Vec3 m_pos{0};
    Ref<Object> m_body;
    float m_fMoveSpeed = 0;  // 0: the server hasn't set it
    double m_fChronoTimeSec = 0, m_fLastReqBattleTime = 0, m_now = 0;
    eBattleStage m_battleStage = eBattleStage::eBattleStage_Max;
    bool m_bDied = false;
    bool m_bIsReturnVarValue = false;
};
