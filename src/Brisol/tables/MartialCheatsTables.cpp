/*
 * Turns the text cells of manual rows into skill slots, refinement lists and hero lists, and
 * answers questions about them. Loading runs one ManualReader over the row: breakthrough skills
 * first, then the refinement entries, then the texts that attach to those entries. The lookups
 * afterwards search the parsed lists and return pointers into the row, or null when nothing
 * matches. A second table gives the cost and refund of each refinement level, with one column for
 * each grade.
 */
#include "Brisol/tables/MartialCheatsTables.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"

namespace {
using CMijiBreachSkill = CMartialCheatsPair::CMijiBreachSkill;
using CMijiUpgradeSkillCfg = CMartialCheatsPair::CMijiUpgradeSkillCfg;

/// The first of the list for which the test holds, or none.
template <typename List, typename Test>
const typename List::value_type* FirstOf(const List& list, Test test) {
    // The result points into the list itself, so it holds only as long as the list lives and is
    // not changed.
    const auto found = std::find_if(list.begin(), list.end(), test);
    return found == list.end() ? nullptr : &*found;
}

template <typename T>
bool Contains(const std::vector<T>& list, T value) {
    return std::find(list.begin(), list.end(), value) != list.end();
}

/// Reads the cells of a manual; what is wrong in one is logged and left out.
class ManualReader {
public:
    explicit ManualReader(CMartialCheatsPair& row) : m_row(row) {}

    // Three cells are read side by side: the text at position i belongs to the skill at position
    // i. A shorter text list leaves the remaining descriptions empty.
    void ReadBreachSkills() {
        // The tuples start at zero, so a slot that is not filled keeps skill 0 and counts as
        // empty.
        std::array<std::tuple<std::uint16_t, std::uint16_t>, 5> skills;
        if (!ListSlots<std::uint16_t, std::uint16_t>(m_row.m_strUnlockSkills, skills)) Error("");
        const auto unlocks = ListParts(m_row.m_strUnlockDesc);
        const auto texts = ListParts(m_row.m_strSkillDesc);
        for (std::size_t i = 0; i < skills.size(); ++i) {
            CMijiBreachSkill& skill = m_row.m_pArrBreachSkills[i];
            std::tie(skill.ustSkillID, skill.ustUnlockBreach) = skills[i];
            if (i < unlocks.size()) skill.strUnlockDesc = unlocks[i];
            if (i < texts.size()) skill.strSkillDesc = texts[i];
        }
    }

    /// "breakthrough level#skill of refinement level 1*skill of level 2|..."
    void ReadUpgradeSkills() {
        // "3#101*102" gives an entry for breakthrough level 3 with skills 101 and 102, so its
        // MaxLevel() is 2.
        const auto read = [this](std::string_view part) {
            const auto level = ListValues<std::uint16_t, std::string_view>(part, '#');
            auto skills = level ? PartNumbers<std::uint16_t>(std::get<1>(*level)) : std::nullopt;
            if (!skills) return false;
            CMijiUpgradeSkillCfg cfg;
            cfg.ulstUpgradeSkill = std::move(*skills);
            cfg.ustBreach = std::get<0>(*level);
            // Has to come after the skills are moved into cfg, because MaxLevel() counts them, and
            // before cfg itself is moved into the row.
            m_row.MijiMaxJingYanLevel =
                std::max(m_row.MijiMaxJingYanLevel, static_cast<std::uint16_t>(cfg.MaxLevel()));
            // A later part for the same breakthrough level replaces the earlier one, so there is
            // one entry for each level and FindCfg has a single match.
            if (CMijiUpgradeSkillCfg* old = FindCfg(cfg.ustBreach))
                *old = std::move(cfg);
            else
                m_row.m_lstUpgradeSkillCfg.push_back(std::move(cfg));
            return true;
        };
        if (!ForEachPart(m_row.m_strUpgradeMijiCfg, read)) Error("UpgradeMijiCfg ");
    }

    /// "breakthrough level#text of refinement level 1*text of level 2|..."
    void ReadUpgradeTexts(std::string_view cell, std::vector<std::string> CMijiUpgradeSkillCfg::*texts,
                          std::string_view name) {
        // Texts are added only to an entry that ReadUpgradeSkills has made; a part for an unknown
        // breakthrough level counts as an error. The member pointer chooses which of the four text
        // lists is filled.
        const auto read = [this, texts](std::string_view part) {
            const auto level = ListValues<std::uint16_t, std::string_view>(part, '#');
            CMijiUpgradeSkillCfg* cfg = level ? FindCfg(std::get<0>(*level)) : nullptr;
            if (cfg)
                for (std::string_view text : Split(std::get<1>(*level), '*'))
                    (cfg->*texts).emplace_back(text);
            return cfg != nullptr;
        };
        if (!ForEachPart(cell, read)) Error(name);
    }

    // The cell is taken by value because its separators are rewritten, while the row keeps its own
    // text. Both '#' and '|' separate heroes: "12#15|12" gives 12 and 15 and logs the second 12 as
    // a duplicate.
    void ReadHeroes(std::string cell, std::vector<std::uint16_t>& heroes, const std::string& name) {
        std::replace(cell.begin(), cell.end(), '#', '|');
        for (std::string_view piece : ListParts(cell)) {
            // Blank pieces are skipped silently, so an empty cell or a trailing separator is no
            // error.
            if (Trim(piece).empty()) continue;
            const auto hero = ParseNumber<std::uint16_t>(piece);
            if (!hero)
                Error(name, "非数值类型 ");
            else if (Contains(heroes, *hero))
                Error(name, "内容重复  ");
            else
                heroes.push_back(*hero);
        }
    }

    // Names are passed with a trailing space because "is ERROR!!!" follows directly.
    void Error(std::string_view cell, std::string_view problem = "") {
        DebugCustom::LogError("MartialCheats " + std::string(cell) + "is ERROR!!! " + std::string(problem) +
                              "MijiID=" + std::to_string(m_row.m_nMijiId));
    }

private:
    // The pointer goes into a vector that push_back may reallocate, so use it before another entry
    // is added.
    CMijiUpgradeSkillCfg* FindCfg(std::uint16_t breach) {
        for (CMijiUpgradeSkillCfg& cfg : m_row.m_lstUpgradeSkillCfg)
            if (cfg.ustBreach == breach) return &cfg;
        return nullptr;
    }

    CMartialCheatsPair& m_row;
};

using Costs = CMartialCheats_UpgradePair;
// The order must follow the grades of enumTovu_Skill_Pinjie from value 1 on, since ByGrade uses
// the grade less one as the index. The refund columns below need the same order.
constexpr std::int32_t Costs::*kConsume[] = {&Costs::m_nBasis_Consume, &Costs::m_nAdvanced_Consume,
                                             &Costs::m_nSuperior_Consume, &Costs::m_nTownSchool_Consume,
                                             &Costs::m_nDies_Consume};
constexpr std::int32_t Costs::*kRefund[] = {&Costs::m_nBasis_Refund, &Costs::m_nAdvanced_Refund,
                                            &Costs::m_nSuperior_Refund, &Costs::m_nTownSchool_Refund,
                                            &Costs::m_nDies_Refund};

/// The value in the column of a grade; -1 for no grade.
std::int32_t ByGrade(const Costs& row, std::int32_t Costs::*const (&columns)[5],
                     enumTovu_Skill_Pinjie ePinJie) {
    // Grade 2 reads index 1, the advanced column. Grade 0 wraps round to a huge unsigned number,
    // so the one bound check below turns away both no grade and a grade above 5.
    const auto grade = static_cast<std::size_t>(ePinJie) - 1;
    return grade < std::size(columns) ? row.*columns[grade] : -1;
}
}  // namespace

void CMartialCheatsTable::LoadPair(CMartialCheatsPair& row) {
    // Cells write a line break as a backslash and an n. They are replaced before any parsing,
    // because the readers copy pieces of these texts into the lists.
    for (std::string* text : {&row.m_strSkillDesc, &row.m_strUpgradeSkillDesc, &row.m_strUpgradeHelpDescript})
        ReplaceAll(*text, "\\n", "\n");

    ManualReader reader(row);
    reader.ReadBreachSkills();
    if (!ListNumbers(row.m_strRecommendedOccupation, row.m_lustRecommendedOccupation))
        reader.Error(" RecommendedOccupation ");
    // Must run before the ReadUpgradeTexts calls, which look up the entries made here.
    reader.ReadUpgradeSkills();
    reader.ReadUpgradeTexts(row.m_strUpgradeSkillDesc, &CMijiUpgradeSkillCfg::ulstUpgradeSkillDesc,
                            "UpgradeSkillDesc ");
    reader.ReadUpgradeTexts(row.m_strUpgradeSkillDesc1, &CMijiUpgradeSkillCfg::ulstUpgradeSkillDesc1,
                            "UpgradeSkillDesc1 ");
    reader.ReadUpgradeTexts(row.m_strUpgradeSkillDesc2, &CMijiUpgradeSkillCfg::ulstUpgradeSkillDesc2,
                            "UpgradeSkillDesc2 ");
    reader.ReadUpgradeTexts(row.m_strUpgradeSkillDesc3, &CMijiUpgradeSkillCfg::ulstUpgradeSkillDesc3,
                            "UpgradeSkillDesc3 ");
    reader.ReadHeroes(row.m_strOnlyTheyCanLearn, row.m_lustOnlyTheyCanLearn_HeroCsvID, "OnlyTheyCanLearn ");
    reader.ReadHeroes(row.m_strOnlyTheyCanNotLearn, row.m_lustOnlyTheyCanNotLearn_HeroCsvID,
                      "OnlyTheyCanNotLearn ");
}

std::vector<const CMartialCheatsPair*> CMartialCheatsTable::GetMijiByType(enumTovu_SkillClass emType) const {
    return FindAll([emType](const CMartialCheatsPair& row) {
        return row.m_nMartialTyp == static_cast<std::int32_t>(emType);
    });
}

const CMijiBreachSkill* CMartialCheatsPair::GetMijiBreachInfo(std::uint16_t ustBreach) const {
    return FirstOf(m_pArrBreachSkills,
                   [=](const CMijiBreachSkill& skill) { return skill.ustUnlockBreach == ustBreach; });
}

// Takes the first fit in slot order, so it gives the next unlock only when the slots ascend. With
// unlocks at 0, 3 and 6, level 3 gives the slot of 6. The test on the skill id passes over empty
// slots.
const CMijiBreachSkill* CMartialCheatsPair::GetMijiNextBreachInfo(std::uint16_t ustBreach) const {
    return FirstOf(m_pArrBreachSkills, [=](const CMijiBreachSkill& skill) {
        return skill.ustSkillID != 0 && skill.ustUnlockBreach > ustBreach;
    });
}

// Looks among the breakthrough skills first. A skill found only in a refinement list is traced
// through that entry's breakthrough level back to the slot it unlocks.
const CMijiBreachSkill* CMartialCheatsPair::GetMijiBreachInfoBySkillID(std::uint16_t ustSkillID) const {
    if (const CMijiBreachSkill* found = FirstOf(m_pArrBreachSkills, [=](const CMijiBreachSkill& skill) {
            return skill.ustSkillID == ustSkillID;
        }))
        return found;
    const CMijiUpgradeSkillCfg* cfg = FirstOf(m_lstUpgradeSkillCfg, [=](const CMijiUpgradeSkillCfg& c) {
        return Contains(c.ulstUpgradeSkill, ustSkillID);
    });
    return cfg ? GetMijiBreachInfo(cfg->ustBreach) : nullptr;
}

const CMijiUpgradeSkillCfg* CMartialCheatsPair::GetMijiUpgradeSkillCfg(std::uint16_t ustBreach) const {
    return FirstOf(m_lstUpgradeSkillCfg,
                   [=](const CMijiUpgradeSkillCfg& cfg) { return cfg.ustBreach == ustBreach; });
}

const CMijiUpgradeSkillCfg* CMartialCheatsPair::GetMijiUpgradeSkillCfgByJingYanLevel(
    std::uint16_t ustJingYanLevel, std::uint16_t ustMaxBreach) const {
    // Say level 3 has 5 skills and level 6 has 10. Refinement level 4 with a limit of 6 picks 6,
    // and with a limit of 5 picks 3. Without a fit, best stays 0 and the lookup is for level 0.
    std::uint16_t best = 0;
    for (const CMijiUpgradeSkillCfg& cfg : m_lstUpgradeSkillCfg)
        if (cfg.MaxLevel() >= ustJingYanLevel && cfg.ustBreach <= ustMaxBreach)
            best = std::max(best, cfg.ustBreach);
    return GetMijiUpgradeSkillCfg(best);
}

std::uint16_t CMartialCheatsPair::GetJingYanLevelNeedBreach(std::uint16_t ustJingYanLevel,
                                                            std::uint16_t ustMinBreach) const {
    // Takes the first fit in the order of the cell, which is the lowest level only if the parts
    // ascend. With 5 skills at level 3 and 10 at level 6, refinement level 7 needs 6.
    const CMijiUpgradeSkillCfg* cfg = FirstOf(m_lstUpgradeSkillCfg, [=](const CMijiUpgradeSkillCfg& c) {
        return c.MaxLevel() >= ustJingYanLevel && c.ustBreach >= ustMinBreach;
    });
    return cfg ? cfg->ustBreach : 10;
}

bool CMartialCheatsPair::IsItAExclusiveSkillByHeroCsvID(std::uint16_t ustHeroCsvID) const {
    return Contains(m_lustOnlyTheyCanLearn_HeroCsvID, ustHeroCsvID);
}
bool CMartialCheatsPair::OnlyICanNotLearn(std::uint16_t ustHeroCsvID) const {
    return Contains(m_lustOnlyTheyCanNotLearn_HeroCsvID, ustHeroCsvID);
}
bool CMartialCheatsPair::IsRecommendOccupation(std::uint16_t ustCamp) const {
    // An empty list recommends the manual to every sect.
    return m_lustRecommendedOccupation.empty() || Contains(m_lustRecommendedOccupation, ustCamp);
}

std::uint16_t CMartialCheats_UpgradePair::CmeValue(enumTovu_Skill_Pinjie ePinJie) const {
    // The cast turns the -1 of ByGrade into 65535, so callers must rule that value out before
    // using it as a cost.
    return static_cast<std::uint16_t>(ByGrade(*this, kConsume, ePinJie));
}
std::uint16_t CMartialCheats_UpgradePair::RefundValue(enumTovu_Skill_Pinjie ePinJie) const {
    return static_cast<std::uint16_t>(ByGrade(*this, kRefund, ePinJie));
}

std::uint16_t CMartialCheats_UpgradeTable::GetPinJieMaxLevel(enumTovu_Skill_Pinjie ePinJie) const {
    std::int32_t max = 0;
    // A level counts as reachable when its cost for the grade is above 0: costs of 1, 2 and 0 at
    // levels 1 to 3 give 2. No grade yields -1 on each row and so a result of 0.
    for (const CMartialCheats_UpgradePair& row : m_lst)
        if (ByGrade(row, kConsume, ePinJie) > 0) max = std::max(max, row.m_nLevel);
    return static_cast<std::uint16_t>(max);
}

template TableEntry TableOf<CMartialCheatsTable>(std::uint32_t);
template TableEntry TableOf<CMartialCheats_UpgradeTable>(std::uint32_t);
