/*
 * Turns the text cells of guides and guide steps into typed conditions, and answers which step
 * comes next. CGuideTable::LoadPair sends start conditions through ReadCondition and the early
 * finish through ReadFinishCondition; both return false for a bad cell, which the loader logs
 * before it goes on with what was read. Steps have a simpler condition of their own, but share the
 * operator words of GetGuideCondOperate. The conditions are only stored here, not tested against
 * the state of the game.
 */
#include "Brisol/tables/GuideTables.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"

namespace {
/// "key*value*value|..."; an entry without a value is left out.
bool ReadKeyValues(const std::vector<std::string_view>& entries, std::vector<CCondKeyValues>& list) {
    bool good = true;
    for (std::string_view entry : entries) {
        const std::size_t end = entry.find('*');
        if (end == std::string_view::npos) continue;
        auto numbers = PartNumbers<std::int32_t>(entry.substr(end + 1));
        // One bad entry makes the result false for good, yet the entries after it are still read.
        good = good && numbers;
        if (!numbers) continue;
        CCondKeyValues& values = list.emplace_back();
        values.SKeyId = entry.substr(0, end);
        // "101*1*2" gives the key 101 and the values 1 and 2. A key that is a word gives 0 here
        // and remains readable in SKeyId.
        values.NKeyId = ParseNumber<std::int32_t>(values.SKeyId).value_or(0);
        values.ListValues = std::move(*numbers);
    }
    return good;
}

/// "Task|quest*state*state|..." and the like; an unknown first word is no condition. False for a bad number.
bool ReadCondition(std::string_view text, std::vector<CGuideCondition>& conditions) {
    std::vector<std::string_view> entries = Split(text, '|');
    // Split has to return at least one part here, even for empty text. The word is compared with
    // its letter case, unlike the operators.
    const std::string_view kind = entries[0];
    entries.erase(entries.begin());
    if (kind == "Task") {
        CGuideCondTask task;
        const bool good = ReadKeyValues(entries, task.ListQuestState);
        // The condition is added even when all its entries were dropped. As it then has no entry
        // that could hold, it still counts against the guide instead of vanishing.
        conditions.push_back(std::move(task));
        return good;
    }
    if (kind == "Variable") {
        CGuideCondVariable variable;
        const bool good = ReadKeyValues(entries, variable.ListVariables);
        // Keys of variables are words, so the number from ReadKeyValues is replaced; anything but
        // "skillver" becomes eType_None, which never holds.
        for (CCondKeyValues& values : variable.ListVariables)
            values.NKeyId = values.SKeyId == "skillver" ? CGuideCondVariable::eType_SkillVer
                                                        : CGuideCondVariable::eType_None;
        conditions.push_back(std::move(variable));
        return good;
    }
    if (kind == "TaskFight") {
        CGuideCondTaskFight fights;
        bool good = true;
        for (std::string_view entry : entries) {
            // A blank entry, as after a trailing '|', is skipped and doesn't make the cell bad.
            if (Trim(entry).empty()) continue;
            const auto fight = ListValues<std::int32_t, std::int32_t, std::int32_t, std::int32_t>(entry);
            good = good && fight;
            if (!fight) continue;
            const auto [quest, state, monster, won] = *fight;
            fights.ListTaskFights.push_back({quest, state, monster, won > 0});
        }
        conditions.push_back(std::move(fights));
        return good;
    }
    return true;
}

/// "operator|value*value", where the state of a quest has the quest in the operator's place. False when
/// something is missing or no number.
bool ReadFinishCondition(eGuide_FinishType type, std::string_view cell, CGuideFinishCondition& condition) {
    using enum eGuide_FinishType;
    // Without a type or a cell the condition stays std::monostate, which is a valid row and not an
    // error.
    if (cell.empty() || type == eFinishType_None) return true;
    const std::vector<std::string_view> parts = Split(cell, '|');
    const auto numbers = parts.size() < 2 ? std::nullopt : PartNumbers<std::int32_t>(parts[1]);
    if (!numbers) return false;
    const std::vector<std::int32_t>& v = *numbers;
    const EGuideCondOperate operate = GetGuideCondOperate(parts[0]);
    // For Skill_Count, "ge|0*2*5" means that the main hero has at least 5 skills of kind 2.
    // Surplus numbers are ignored, except for Skill_Used, which takes all from the fourth on as
    // its list of skills.
    if (type == eFinishType_Task_State && v.size() >= 1)
        condition = CgfcTaskState{NumberAt<std::int32_t>(parts, 0), v[0]};
    else if (type == eFinishType_Hero_Count && v.size() >= 1)
        condition = CgfcHeroCount{operate, v[0]};
    else if (type == eFinishType_Battle_Count && v.size() >= 1)
        condition = CgfcBattleCount{operate, v[0]};
    else if (type == eFinishType_Equip_Count && v.size() >= 2)
        condition = CgfcEquipCount{operate, v[0], v[1]};
    else if (type == eFinishType_Skill_Count && v.size() >= 3)
        condition = CgfcSkillCount{{}, operate, v[0], v[1], v[2]};
    else if (type == eFinishType_Skill_Learned && v.size() >= 4)
        condition = CgfcSkillLearned{{}, operate, v[0], v[1], v[2], v[3]};
    else if (type == eFinishType_Skill_Used && v.size() >= 4)
        condition = CgfcSkillUsed{{}, operate, v[0], v[1], v[2], {v.begin() + 3, v.end()}};
    // Still std::monostate means that no branch fitted: "ge|0" for Equip_Count, for instance,
    // lacks its second number.
    return condition.index() != 0;
}
}  // namespace

EGuideCondOperate GetGuideCondOperate(std::string_view strOp) {
    // The position of a word is the value of its enumerator, so both orders must change together.
    // "gt" is at 2, eType_GT; an unknown word ends at 6, eType_Max.
    constexpr std::string_view kWords[] = {"lt", "le", "gt", "ge", "eq", "ue"};
    return static_cast<EGuideCondOperate>(std::find(std::begin(kWords), std::end(kWords), LowerCase(strOp)) -
                                          std::begin(kWords));
}

void CGuideTable::LoadPair(CGuidePair& row) {
    if (!ListNumbers(row.m_strSteps, row.m_lstSteps)) LogBadCell(row.m_strSteps);
    for (std::string_view text : ListParts(row.m_strCheckCondition, '#'))
        if (!ReadCondition(text, row.m_lstCheckCondition)) LogBadCell(row.m_strCheckCondition);
    if (!row.m_strCheckType.empty() && !row.m_strCheckParam.empty()) {
        std::string entry = row.m_strCheckParam;
        // The parameter cell puts '|' where a condition has '*'. Type "Task" with "101|1" becomes
        // "Task|101*1"; left as it was, it would split into two entries without values, and both
        // would be dropped.
        std::replace(entry.begin(), entry.end(), '|', '*');
        if (!ReadCondition(row.m_strCheckType + '|' + entry, row.m_lstCheckCondition))
            LogBadCell(row.m_strCheckParam);
    }
    if (!ReadFinishCondition(EnumValue<eGuide_FinishType>(kGuide_FinishType, row.m_strFinishType),
                             row.m_strFinishCount, row.m_finishCondition))
        LogBadCell(row.m_strFinishCount);
    // These two come from the same cell, behind operator and values: "ge|3|12|15" gives 12 for
    // success and 15 for failure. They are read even when the condition was refused.
    const std::vector<std::string_view> parts = Split(row.m_strFinishCount, '|');
    row.NNextStepTypeSucc = NumberAt<std::int32_t>(parts, 2);
    row.NNextStepTypeFail = NumberAt<std::int32_t>(parts, 3);
}

bool CGuideTable::IsNeedCheckTaskState(std::int32_t nQuestId) const {
    return std::any_of(m_lst.begin(), m_lst.end(), [this, nQuestId](const CGuidePair& row) {
        // If guide 2 needs guide 1, and guide 1 has quest 500, then 500 gives true. A needed guide
        // that isn't in the table counts as none.
        const CGuidePair* before = row.m_nNeedPreID != 0 ? Find(row.m_nNeedPreID) : nullptr;
        return before && before->m_nQuestId == nQuestId;
    });
}

std::int32_t CGuidePair::GetGuideStep(std::int32_t nIndex) const {
    return nIndex >= 0 && nIndex < GetTotalSteps() ? m_lstSteps[static_cast<std::size_t>(nIndex)] : 0;
}

std::int32_t CGuidePair::GetGuideIndex(std::int32_t nStepId) const {
    // A step listed twice is found at its first position: in 5, 8, 5 step 5 gives 0.
    const auto found = std::find(m_lstSteps.begin(), m_lstSteps.end(), nStepId);
    return found == m_lstSteps.end() ? -1 : static_cast<std::int32_t>(found - m_lstSteps.begin());
}

void CGuideStepCfgTable::LoadPair(CGuideStepCfgPair& row) {
    if (!ListNumbers(row.m_strQuestID, row.m_lstQuestID)) LogBadCell(row.m_strQuestID);
    row.m_enFinishType = EnumValue<eGuideStepCfg_FinishType>(kGuideStepCfg_FinishType, row.m_strFinishType);
    if (row.m_enFinishType != eGuideStepCfg_FinishType::eFinishType_None && !row.m_strFinishCount.empty()) {
        // "operator|number|step after success|step after failure", the last two may be missing
        const std::vector<std::string_view> parts = Split(row.m_strFinishCount, '|');
        // Made before the parts are checked, so a cell without a number is logged but still leaves
        // a condition on the step.
        CGuideStepCondition& condition = row.m_condition.emplace();
        // A step compares with "lt", "le", "gt" and "ge" only.
        const EGuideCondOperate operate = GetGuideCondOperate(parts[0]);
        // Relies on these four being the first enumerators. "eq", "ue" and unknown words leave
        // eType_Max, which never holds.
        if (operate <= EGuideCondOperate::eType_GE) condition.EGuideStepOperate = operate;
        condition.NValue = NumberAt<std::int32_t>(parts, 1);
        // The size tests preserve the defaults: "ge|5" goes to the next step on success and
        // repeats this one on failure, while "ge|5|12" goes to step 12 on success.
        if (parts.size() > 2) condition.NNextStepTypeSucc = NumberAt<std::int32_t>(parts, 2);
        if (parts.size() > 3) condition.NNextStepTypeFail = NumberAt<std::int32_t>(parts, 3);
        if (parts.size() < 2) LogBadCell(row.m_strFinishCount);
    }
    if (!row.m_strPanelRenderQ.empty()) {
        const std::vector<std::string_view> parts = Split(row.m_strPanelRenderQ, '|');
        row.NPanelRenderQ = NumberAt<std::int32_t>(parts, 0);
        row.NPanelRenderStartAt = NumberAt<std::int32_t>(parts, 1);
    }
}

std::int32_t CGuideStepCfgPair::GetNextStepIndex(bool bSuccess) const {
    // Without a condition the guide simply moves on, whatever bSuccess says.
    if (!m_condition) return static_cast<std::int32_t>(EGuideStepNextType::eType_Next);
    return bSuccess ? m_condition->NNextStepTypeSucc : m_condition->NNextStepTypeFail;
}

EGuideStepNextType CGuideStepCfgPair::GetNextStepType(bool bSuccess) const {
    const auto next = static_cast<EGuideStepNextType>(GetNextStepIndex(bSuccess));
    // Only -1 and 0 have a meaning of their own; any other value is a step id. So 12, and also 1,
    // gives eType_Specify, and the caller takes the id from GetNextStepIndex.
    const bool named = next != EGuideStepNextType::eType_Next && next != EGuideStepNextType::eType_Loop;
    return named ? EGuideStepNextType::eType_Specify : next;
}

template TableEntry TableOf<CGuideTable>(std::uint32_t);
template TableEntry TableOf<CGuideStepCfgTable>(std::uint32_t);
