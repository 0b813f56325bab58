#pragma once
#include "Brisol/quests/WQ_GameMain_TaskUI.h"
#include "Brisol/ui/Logic.h"

enum class eTaskShowType;
struct MsgHeader;
struct Msg_S_C_Ack_LiveSkillData_Single;
struct Msg_S_C_Ack_TaskSecondAddData;

/// The quest log: the story and side quests, adventures and life skills. A tap on a quest leads to whom or
/// what it asks for.
class WQ_GameMain_TaskLogic : public LogicOf<WQ_GameMain_TaskLogic, WQ_GameMain_TaskUI> {
public:
    static void RegisterMessages();

    void ShowTask();
    void ShowTask(eTaskShowType page);
    void OpenFor(std::int32_t) override { ShowTask(); }
    void SetVisible(bool bShow) override;
    void Refresh() override;
    void RefreshTime() override;
    void UpdateUI(const FrameTime& time) override;
    void OnCharacterChanged() override { SetVisible(false); }

protected:
    void InitData() override;

private:
    void OnTab(SceneObject* tab);
    void OnTask(SceneObject* row);
    void OnTaskTrack(SceneObject* toggle);
    void OnSkill(SceneObject* row);
    void Button_CloseOnButtonClick(SceneObject* button);
    void ShowTabs();
    template <typename Row>
    void ShowTasks(UITable* list, Component* model);
    void ShowAchievements();
    void ShowSkills();

    static void OnLiveSkill(const MsgHeader& header, const Msg_S_C_Ack_LiveSkillData_Single& message);
    static void OnSecondReward(const MsgHeader& header, const Msg_S_C_Ack_TaskSecondAddData& message);

    eTaskShowType m_eCurShowType{};
    std::int32_t m_nFirstTask = 0;  // that is chosen until the player taps another one
};
