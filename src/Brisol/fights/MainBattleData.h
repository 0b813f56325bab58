#pragma once
#include <cstdint>
#include <vector>

#include "Brisol/state/BattleState.h"
#include "platform/Delegate.h"

class CHero;
struct AttackData;
struct FrameTime;
struct MsgHeader;
struct Msg_S_C_Ack_BiWuDaHui_Pvp;
struct Msg_S_C_Ack_CombatFlow;
struct Msg_S_C_Ack_FightSpeed;
struct Msg_S_C_Ack_Tovu_BattleMonster;
struct Msg_S_C_Ack_Tovu_FightItem;
struct Msg_S_C_Ack_Tovu_PVPHeroInfo;
struct MSG_S_C_ACK_CheckpointChallenge;
struct SCharItem;
struct SMonsterInfo;

/// The player's battle, from the request to the closed result. The server decides it as a whole; the client
/// shows it blow by blow (GameFightMgr) in the battle's window, and then what it has brought.
class MainBattleData : public BattleState {
public:
    static MainBattleData* GetInstance();
    static void RegisterMessages();

    /// Every step but the last ends by itself, whatever the server does.
    enum class Step {
        None,
        Asked,         // the player hears after ten seconds that there will be no battle
        CountingDown,  // both sides stand there
        Playing,
        Ending,  // the last blow has fallen; what was won is asked for
        Result,  // until the player closes it
    };
    Step GetStep() const { return m_step; }
    /// Seconds until the first blow.
    double CountDown() const;

    /// Asks for a battle: against what stands at a point of the present map (`nPaTa` 0), or on a floor of the
    /// climb tower. False, and nothing happens, while another one is under way.
    bool SendMainBattle(std::int32_t nMapID, std::int32_t nElementID, std::int32_t nPaTa);
    /// A battle without a server, for developers: the squad beats those who stand in a row of the table of
    /// map points, blow by blow at random.
    void TestShowFight(std::int32_t nMapPoint);
    /// The outcome of a battle: it is shown once the opponents are known, too.
    void GetSendMainBattleInfo(const MSG_S_C_ACK_CheckpointChallenge& message);
    /// What the player has won, once he has seen the last blow.
    void GetSendMainBattleInfoEx(const Msg_S_C_Ack_Tovu_FightItem& message);
    /// The battle is over or won't be: everything goes back to where the player was. With `bRemovePt` a point
    /// of the map that was won is empty from now on.
    void Leave(bool bRemovePt);
    /// The connection was lost meanwhile: what the battle still lacks doesn't come any more. Or the way to
    /// another map closes the result. The player hears how it has ended, as far as he hasn't seen it.
    void BreakOff();
    /// The same without a word, for another character or the way out.
    void Clear();
    /// Each frame, also while no window is open.
    void Update(const FrameTime& time);
    /// Shows at once what is left.
    void Skip();

    // Against whom

    bool IsPVP() const { return m_isPvp; }
    bool IsPaTa() const { return IsTower; }
    bool IsBiWuDaHui() const { return m_isRanked; }
    const std::vector<SMonsterInfo>& Monsters() const { return m_monsters; }
    /// By place; without HeroID where nobody stands.
    const std::vector<CHero>& Rivals() const { return m_rivals; }
    /// Whose squad that is, by whom the player has challenged: the battle itself doesn't tell.
    static inline std::string RivalName;

    // What the server has decided

    bool GetBattleResults() const { return m_bWin; }
    std::int32_t RewardMoney() const { return m_nRewardMoney; }
    std::int32_t RewardExp() const { return m_nRewardExp; }
    std::int32_t RewardPotential() const { return m_nRewardPotential; }
    /// Whom the player has sparred with; 0 in other battles.
    std::int32_t NpcQieCuoId() const { return m_nNpcQieCuoId; }
    bool NeedBagFullTips() const { return m_needBagFullTips; }
    /// Those that the outcome names, until the server has told all of them.
    const std::vector<SCharItem>& RewardItems() const { return m_cRewardItemsData; }
    /// The blows that aren't shown yet, in their order, and whether all have come.
    std::vector<AttackData>& TurnDatas() { return m_turns; }
    bool IsComplete() const { return m_isComplete; }

    /// Who shows a defeat in another way than the common result says so here: true if it was shown. Then it
    /// calls Leave.
    static inline Delegate<bool()> onLost;

private:
    MainBattleData();
    ~MainBattleData();
    void GoTo(Step step);
    /// A battle is on its way: the player stops where he is.
    void Expect();
    /// The opponents come; with the outcome the battle is whole, whichever is told first.
    void Begin(bool isPvp);
    void ShowWhenWhole();
    void ShowResult();
    /// The squad's share of experience, unless the server has told of it meanwhile.
    void GiveExperience() const;

    /// Of a battle that nobody has seen to its end.
    static void TellItems(const Msg_S_C_Ack_Tovu_FightItem& message);

    void OnMonsters(const MsgHeader& header, const Msg_S_C_Ack_Tovu_BattleMonster& message);
    void OnRivals(const MsgHeader& header, const Msg_S_C_Ack_Tovu_PVPHeroInfo& message);
    void OnRanked(const MsgHeader& header, const Msg_S_C_Ack_BiWuDaHui_Pvp& message);
    void OnTurns(const MsgHeader& header, const Msg_S_C_Ack_CombatFlow& message);
    static void OnSpeed(const MsgHeader& header, const Msg_S_C_Ack_FightSpeed& message);

    Step m_step = Step::None;
    double m_inStep = 0;  // seconds of real time
    bool m_askedForItems = false;
    bool m_tellsItems = false;  // of the battle that was broken off

    bool m_isPvp = false, m_isRanked = false;
    bool m_hasOpponents = false, m_hasOutcome = false;
    std::vector<SMonsterInfo> m_monsters;
    std::vector<CHero> m_rivals;

    bool m_bWin = false, m_needBagFullTips = false, m_isComplete = false;
    std::int32_t m_nRewardMoney = 0, m_nRewardExp = 0, m_nRewardPotential = 0, m_nNpcQieCuoId = 0;
    std::int64_t m_FightRestKey = 0;
    std::int64_t m_squadExp = 0;  // as the battle was decided
    std::vector<SCharItem> m_cRewardItemsData;
    std::vector<AttackData> m_turns;
};
