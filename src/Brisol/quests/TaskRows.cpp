/*
 * Puts quests, achievements and live skills into the widgets of their rows. The quest texts come
 * ready-made from WQ_GameMain_TaskData, and the row is then laid out from the top down by their
 * heights. Quests and achievements share ShowReward, for which an achievement's rewards are first
 * turned into Reward records. Row widgets may be missing: the code here tests a pointer before it
 * uses one itself.
 */
#include "Brisol/quests/TaskRows.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/WQ_GameMain_TaskData.h"
#include "Brisol/quests/WQ_GameMain_TaskUI.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/TaskTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/UICommon.h"

namespace {

/// The item that stands for a reward, or null.
const CItemCommon* ItemOf(const Reward& reward) {
    using enum eRewardType;
    // Amounts have no item of their own, so each kind borrows the picture of a fixed item:
    // experience, for one, is drawn as item 3.
    constexpr std::pair<eRewardType, std::int32_t> kAmounts[] = {{eReward_Money, 1},
                                                                 {eReward_NoBindMoney, 2},
                                                                 {eReward_Exp, 3},
                                                                 {eReward_QianNeng, 4},
                                                                 {eReward_Honor, 5}};
    // A kind that is neither an item nor in the table keeps 0 and so gives null, which makes
    // ShowReward leave it out.
    std::int32_t id = reward.byType == eReward_Item ? reward.ustItemID : 0;
    for (const auto& [type, item] : kAmounts)
        if (reward.byType == type) id = item;
    return id > 0 ? CItemDetail::GetTheItemDetail()->GetItemByID(id) : nullptr;
}

template <typename Row>
void ShowReward(Row& row, const std::vector<Reward>& all) {
    // Filtered before the list is filled, since the number of cells comes from what is left. It
    // also guarantees that ItemOf isn't null when a cell asks for its picture.
    std::vector<Reward> rewards;
    for (const Reward& reward : all)
        if (reward.nValue > 0 && WQ_GameMain_TaskData::IsForPlayer(reward) && ItemOf(reward))
            rewards.push_back(reward);
    // Title and grid vanish together when nothing is left to show.
    for (Component* part : {static_cast<Component*>(row.GetLabel_RewardTitObject()),
                            static_cast<Component*>(row.GetGrid_RewardItemObject())})
        if (part) part->Owner()->SetActive(!rewards.empty());
    FillList<RewardTaskItemCtrl>(
        row.GetGrid_RewardItemObject(), row.GetRewardItemObject(), rewards.size(), [](RewardTaskItemCtrl&) {},
        [&rewards](const RewardTaskItemCtrl& cell, std::size_t i) {
            if (Sprite* picture = cell.GetSprite_ItemObject())
                picture->SetSpriteName(ItemOf(rewards[i])->strIconInItemBag);
            SetText(cell.GetLabel_CountObject(), std::to_string(rewards[i].nValue));
        });
}

float HeightOf(const Widget* widget) {
    return widget ? static_cast<float>(widget->Height()) : 0;
}
void MoveTo(const Component* part, float y) {
    if (!part) return;
    const Vec3 place = part->Owner()->Position();
    part->Owner()->SetPosition({place.x, y, place.z});
}

}  // namespace

void TaskRows::InitTaskData(TaskItemCtrl& row, const STaskData& task) {
    row.m_nTaskID = task.nTaskID;
    const bool story = task.stTaskType == STaskType::enum_Type_Masterstroke;
    using enum eString_client_EnumType;
    SetText(
        row.GetLabel_TypeObject(),
        UICommon::GetString(task.stTaskType == STaskType::enum_Type_Lateral     ? eEnumType_Lateral
                            : task.stTaskType == STaskType::enum_Type_Adventure ? eEnumType_Adventure
                                                                                : eEnumType_Masterstroke));
    SetText(row.GetLabel_NameObject(), task.strTaskName);
    if (Toggle* track = row.GetCheckBox_TaskTrackObject()) {
        track->SetValue(task.bTrack);
        // A quest that isn't taken yet, such as the next goal that UpdateTaskList offers, can't be
        // tracked, so its box is hidden.
        track->Owner()->SetActive(GameMain::m_GameMainPlayer->GetCharVar(task.nTaskID) !=
                                  eQuestNotActiveState);
    }

    // From the top down, as the texts need.
    float y = -45;
    SetText(row.GetLabel_DescObject(), task.strTaskIntro);
    // The height is read after the text is set, because it depends on it. With a description 40
    // high and a target 20 high, y goes from -45 to -85, the target stands at -97, and y ends at
    // -117.
    y -= HeightOf(row.GetLabel_DescObject());
    SetText(row.GetLabel_TargetObject(), WQ_GameMain_TaskData::TargetOf(task));
    MoveTo(row.GetLabel_TargetObject(), y - 12);
    y -= HeightOf(row.GetLabel_TargetObject()) + 12;

    // Extra amounts exist for story quests alone; without a table row the three labels are hidden
    // and take up no space.
    const CTask_AddExp_wqPair* more =
        story ? CTask_AddExp_wqTable::Instance()->GetTask_AddExp_wqPair(task.nTaskID) : nullptr;
    if (more) y -= 30;
    const auto showAmount = [&](Label* label, std::int32_t amount) {
        if (!label) return;
        label->Owner()->SetActive(more);
        SetText(label, std::to_string(amount));
        MoveTo(label, y);
    };
    showAmount(row.GetLabel_AddExpObject(), more ? more->m_nAddExp : 0);
    showAmount(row.GetLabel_AddMoneyObject(), more ? more->m_nAddMoney : 0);
    showAmount(row.GetLabel_AddPotentialObject(), more ? more->m_nAddPotential : 0);

    if (const Quest* quest = CQuestMgr::Instance()->GetQuest(task.nTaskID)) {
        ShowReward(row, quest->stReward);
        // Rewards need 10 more below the line of amounts than directly below the target.
        y -= more ? 40 : 30;
        MoveTo(row.GetLabel_RewardTitObject(), y);
        MoveTo(row.GetGrid_RewardItemObject(), y);
    }
    // Carrying on the numbers above, a quest without extra amounts has its rewards at -147 and
    // becomes 177 high; with them y ends at -187 and the row is 217 high.
    if (Widget* card = row.Owner()->Get<Widget>()) card->SetSize(card->Width(), static_cast<int>(30 - y));
}

void TaskRows::RefreshTaskTime(const TaskItemCtrl& row) {
    const STaskData task = WQ_GameMain_TaskData::GetTask(row.m_nTaskID);
    // A quest that can no longer be found comes back without a number, and the row keeps its old
    // text. The height isn't adjusted here.
    if (task.nTaskID > 0) SetText(row.GetLabel_TargetObject(), WQ_GameMain_TaskData::TargetOf(task));
}

void TaskRows::InitAchieveData(AchieveItemCtrl& row, const SAchivevInfo& achievement) {
    using enum eRewardType;
    SetText(row.GetLabel_NameObject(), achievement.strName);
    SetText(row.GetLabel_TargetObject(), achievement.strIntro);
    const auto reward = [](eRewardType type, std::int32_t value, std::uint16_t item = Reward::kNoItem) {
        Reward made;
        made.byType = type;
        made.nValue = value;
        made.ustItemID = item;
        return made;
    };
    // Amounts of zero may be passed on as they are, since ShowReward drops them.
    ShowReward(row, {reward(eReward_NoBindMoney, achievement.nReward_Gold),
                     reward(eReward_Money, achievement.nReward_Money),
                     reward(eReward_Item, achievement.nReward_ItemCnt, achievement.ustReward_ItemID)});
}

void TaskRows::InitLiveSkillData(SkillLiveItemCtrl& row, const CLiveSkill_wqPair& skill) {
    row.m_nLiveSkillID = skill.m_nID;
    if (Sprite* picture = row.GetSprite_IconObject()) picture->SetSpriteName(skill.m_strIconFile);
    const eLiveSkill_wq_Type type = CLiveSkill_wqTable::GetType(skill.m_strType);
    const SLiveSkillData* learned = GameMain::m_GameMainPlayer->GetLiveSkill(static_cast<std::int32_t>(type));
    const CLiveSkillExp_wqTable* table = CLiveSkillExp_wqTable::Instance();
    // A skill that isn't learned counts as level 0 and may still have a table row, which then
    // gives its title and the experience needed.
    const std::int32_t level = learned ? learned->nSkillLv : 0;
    const CLiveSkillExp_wqPair* step = table->GetLiveSkillExp_wqPair(level);
    SetText(row.GetLabel_NameObject(), step ? step->GetLiveSkillTitle(type) : skill.m_strName);
    SetText(row.GetLabel_LevelObject(), std::to_string(level));

    const std::int64_t need = step ? step->GetLiveSkillExp(type) : 0;
    const std::int64_t have = learned ? learned->n64CurSkillExp : 0;
    // A learned level without a table row also counts as the highest. At level 0 a missing row
    // means nothing of the kind, hence the second test.
    const bool complete = level >= skill.m_nMaxLevel || (!step && level > 0);
    // With 30 of 120 the bar stands at 0.25 and the text reads 30/120. If no need is known, the
    // bar is empty and so is the text, which also avoids a division by zero.
    if (Slider* bar = row.GetUISlider_SkillExpObject())
        bar->SetValue(complete               ? 1
                      : need > 0 && have > 0 ? static_cast<float>(have) / static_cast<float>(need)
                                             : 0);
    if (complete)
        SetText(row.GetLabel_SliderInfoObject(),
                UICommon::GetString(eString_client_EnumType::eEnumType_SkillLevelUp1));
    else
        SetText(row.GetLabel_SliderInfoObject(), need > 0 ? FormatText("{0}/{1}", have, need) : "");
}
