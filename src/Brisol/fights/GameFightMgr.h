#pragma once
#include <deque>
#include <map>
#include <set>
#include <span>
#include <vector>

#include "Brisol/messages/CombatRecords.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/world/CFormula.h"
#include "PellorEngine/Singleton.h"
#include "platform/Object.h"

class CBiology;
class CItemSkill;
struct CWorldMapCfgPair;
class MainBattleLogic;
class PhotoFighter;
struct Msg_C_S_Req_ChangeMapLevelsData;
struct SMapLevelsData;

/// Shows the blows that the server has sent (MainBattleData::TurnDatas) with the fighters of the battle's
/// window, each at its time on the battle's clock. What a blow does is seen when it strikes home: numbers,
/// health and falls come in the order of the blows, and none is left out, whatever happens to the figures.
class GameFightMgr : public Singleton {
public:
    static GameFightMgr* GetInstance();

    enum eFightState {
        eFight_CDTime,  // nothing goes on, or the window counts down
        eFight_BeginReady,
        eFight_Fight,
        eFight_EndReady,  // all blows have been seen; the clock still goes
    };
    void SetFightState(eFightState eState) { m_eState = eState; }

    /// Forgets the last battle and sets the clock to its beginning.
    void Reset();
    /// All blows that have come have been seen.
    bool IsFinished() const;
    /// Shows at once what is left of them.
    void EndFight();

    /// A battle that is told bout by bout: the sides of the window strike in turn, the player's first. Bout 0
    /// or 99 is the end, and so is the fall of a side.
    static void StartFight(std::span<const SDamageResultsData> bouts);
    /// A fighter has come to whom it strikes, or strikes from where it stands.
    static void TriggerAttack(PhotoFighter& attacker);
    /// Whether everybody strikes with it who has learned nothing better.
    static bool IsNormalAttack(std::int32_t nNormalSkillID);

    /// The battle's clock, in seconds.
    double Now() const { return m_now; }
    /// After the frame's messages, so that new blows are seen at once.
    void SingletonAfterUpdate(const FrameTime& time) override;

    // Fights in the world that no server decides

    /// One blow at one enemy. Both belong to these fights from now on.
    const CFormula::SATResult& TryAttack(CBiology& attack, CBiology& target, bool bCounter);
    /// Whether that is one of the player's side in them.
    bool IsFriendPlayer(std::int64_t uID) const;
    /// Those of the other side, "狼,狼".
    std::string GetAllTargetName() const;
    /// They are over: everybody in them goes but the player, who is as well as before.
    void RemoveAllPlayer();

    // On which map the squad fights

    /// The player has come there.
    void ChangeFightMap(std::int32_t nMapID);
    /// An enumQv_MonsterType; a boss ends what goes on.
    void SetMonsterType(enumQv_MonsterType eType);
    enumQv_MonsterType GetMonsterType() const { return m_eMonsterType; }

    // How often the squad has fought on a map

    /// Tells the server, which decides what it brings.
    static void SendFightCntMsg(const Msg_C_S_Req_ChangeMapLevelsData& fights);
    /// The player has entered the world, and the server hasn't told the time since then.
    static inline bool m_bFirstEnterWorld = false;
    /// Called at the first time that the server tells after a world entry. Reports what the squad is likely
    /// to have fought on the present map while the player was away, by what it did there before.
    static void CheckOutLineFightReward();
    /// The fights of so many seconds, at the pace and with the luck of that record.
    static Msg_C_S_Req_ChangeMapLevelsData OutLineFights(const SMapLevelsData& record, std::int64_t seconds);
    /// One fight with a boss of the map, won without being fought.
    static void SweepBossFightReward(std::int32_t nMapID, std::int16_t nType);

private:
    GameFightMgr();
    /// A blow on its way: its targets haven't felt it yet.
    struct Flying {
        AttackData turn;
        int number;
        double latest;  // when they feel it anyway
    };
    void ProcessFight(double seconds);
    void Begin(const AttackData& turn);
    /// A new one begins when somebody strikes for the second time.
    void CountBout(std::int64_t attacker);
    void ShowAttacker(const AttackData& turn, PhotoFighter& attacker);
    void StrikeHome(const AttackData& turn);
    void ShowTarget(const AttackData& turn, const AttackTargetInfo& hit, PhotoFighter& target,
                    PhotoFighter* attacker);
    /// That blow and all before it.
    void OnHit(int number);

    eFightState m_eState = eFight_CDTime;
    const CWorldMapCfgPair* m_pPair = nullptr;  // of the map where the squad fights; null for others
    enumQv_MonsterType m_eMonsterType{};
    std::deque<Flying> m_flying;
    int m_lastNumber = 0;
    double m_now = 0;
    std::int32_t m_nCurFightCnt = 0;       // bouts
    std::set<std::int64_t> m_hasStruck{};  // in the present one
    std::vector<Ref<CBiology>> m_lstAttack{}, m_lstMonster{};
    std::map<std::int64_t, CFormula::SATResult> m_mapResult{};  // the last one of each target
};
