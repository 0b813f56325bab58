#pragma once
#include <vector>

#include "Brisol/fights/WQ_Fight_MonsterInfoUI.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/ui/Logic.h"

struct MsgHeader;
struct Msg_S_C_Ack_Tovu_FightFront;

/// Monsters that the player has come near: who they are, how strong, what they may leave. The player fights
/// or flees.
class WQ_Fight_MonsterInfoLogic : public LogicOf<WQ_Fight_MonsterInfoLogic, WQ_Fight_MonsterInfoUI> {
public:
    static void RegisterMessages();

    /// The player stands before the monsters of a point of the map; the server tells who they are. Ignored
    /// while other ones wait.
    void Meet(std::int64_t uid, std::int32_t nPointIndex);
    /// The player has gone away from them.
    void Forget(std::int64_t uid);
    /// The monster before which the player stands, until it is fought or left; or 0.
    static std::int64_t GetUid() { return BattleState::MetMonster; }

    /// Whether monsters are fought without a question, as this character had it on this device last.
    static void SetAutoIntoBattle(bool bOn);
    static void RecallAutoIntoBattle();

    void Refresh() override;
    void UpdateUI(const FrameTime& time) override;
    void OnCharacterChanged() override { End(); }

protected:
    void InitData() override;

private:
    /// Nobody is met any more.
    void End();
    void Button_OKOnButtonClick(SceneObject*);
    void Button_EscapeOnButtonClick(SceneObject*);
    void Button_AutoIntoBattleOnButtonClick(SceneObject*);
    void OnItem(SceneObject* cell);
    void RefreshAutoIntoBattle();
    static void OnFightFront(const MsgHeader& header, const Msg_S_C_Ack_Tovu_FightFront& message);

    double m_wait = 0;  // seconds for the server's answer; 0: none is on its way
    std::int32_t m_nElementID = 0, m_nMainMonsterID = 0;
    std::int32_t m_nMonsterHardLv = 0;  // row of the table of what stands on maps
    std::vector<std::int32_t> m_monsters;
};
