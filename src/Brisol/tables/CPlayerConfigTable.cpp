/*
 * Turns the text cells of a character row into lists, a position, a map of effects and two
 * animation steps, so that later questions need no parsing. LoadPair does this row by row, and
 * IsNormalAttackSkill searches the lists that it filled. A cell that can't be read doesn't stop
 * the rest of its row.
 */
#include "Brisol/tables/CPlayerConfigTable.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"

namespace {
// An empty cell keeps the defaults, and nothing is assigned unless the whole cell could be read.
void ReadElement(std::string_view cell, CCreateRole_Element& element, std::string_view error) {
    if (cell.empty()) return;
    const auto values = ListValues<std::string, float, float, std::int64_t, float, float>(cell, '|');
    if (!values) return DebugCustom::LogError(error);
    std::int64_t effect = 0;  // -1 stands for none, too
    std::tie(element.strActionName, element.fBeginTime, element.fHoldTime, effect, element.fBeginTime2,
             element.fHoldTime2) = *values;
    // Without the check, -1 would turn into the unsigned id 4294967295.
    element.nEffectResID = effect > 0 ? static_cast<std::uint32_t>(effect) : 0;
}
}  // namespace

void CPlayerConfigTable::LoadPair(CPlayerConfigPair& row) {
    if (!ListNumbers(row.m_strNormalAttackSkill, row.lstNormalAttackSkills))
        LogBadCell(row.m_strNormalAttackSkill);
    if (!ListNumbers(row.m_strDefaultSkill, row.lstDefaultSkills)) LogBadCell(row.m_strDefaultSkill);
    if (!ListNumbers(row.m_strProfessionSkill, row.lstProfessionSkills)) LogBadCell(row.m_strProfessionSkill);
    // 1x2x3 gives x 1, y 2 and z 3; an unreadable cell leaves the default position.
    if (const auto position = ListValues<float, float, float>(row.m_strGodPos, 'x'))
        std::tie(row.vGodPos.x, row.vGodPos.y, row.vGodPos.z) = *position;
    const auto addEffect = [&row](std::uint32_t part, std::uint32_t effect) {
        // The first effect of a part stays; a later one for the same part is ignored.
        row.dicEffects.emplace(part, effect);
    };
    if (!ListEach<std::uint32_t, std::uint32_t>(row.m_strequipEffect, addEffect))
        LogBadCell(row.m_strequipEffect);
    ReadElement(row.m_strCreateRole_Born, row.bornElement, "PlayerConfig.csv 字段 创建角色Step1-出生 出错！");
    ReadElement(row.m_strCreateRole_Attack, row.attackElement,
                "PlayerConfig.csv 字段 创建角色Step2-攻击 出错！");
}

bool CPlayerConfigTable::IsNormalAttackSkill(std::uint32_t usSkillID) const {
    return std::any_of(m_lst.begin(), m_lst.end(), [usSkillID](const CPlayerConfigPair& row) {
        const auto& skills = row.lstNormalAttackSkills;
        return std::find(skills.begin(), skills.end(), usSkillID) != skills.end();
    });
}

template TableEntry TableOf<CPlayerConfigTable>(std::uint32_t);
