/*
 * Joins a hero's skill record with its two table rows and turns them into the names, texts and
 * icons that windows show. `Find` looks the record up and passes it to `Of`, which refuses if
 * either row is lacking; the other methods therefore follow `m_definition` and `m_manual` without
 * a check. The record is a copy, so `Refined` can alter it for a preview. Hero and rows are held
 * by pointer and must outlive the object.
 */
#include "Brisol/roster/HeroSkill.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/tables/CSkill_TuPo_wqTable.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/GameUIManager.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"
#include "platform/ui/Label.h"

namespace {

/// No other window about skills lies over that of the cell.
bool IsOnTop(const SceneObject* cell) {
    static constexpr eAllUIs kWindows[] = {eUI_WQ_Profile_Skill, eUI_WQ_Profile_Skill_SignleVer,
                                           eUI_WQ_Profile_SkillInfo, eUI_WQ_Profile_SkillQueue,
                                           eUI_WQ_Profile_SkillLevelUp};
    const std::vector<Logic*>& open = GameUIManager::GetInstance()->ActiveUI();
    // The last of the open windows that is in the list counts as the topmost, and the loop below
    // climbs from the cell until it meets that window's root or runs out of parents. With none of
    // them open there is no climb, and a cell that isn't null passes.
    const auto top = std::find_if(open.rbegin(), open.rend(), [](const Logic* window) {
        return std::ranges::find(kWindows, window->GetLogicType()) != std::end(kWindows);
    });
    while (top != open.rend() && cell && cell != (*top)->GetRoot()) cell = cell->Parent();
    return cell != nullptr;
}

}  // namespace

std::optional<HeroSkill> HeroSkill::Find(std::int64_t heroOnlyId, std::uint16_t manualId) {
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(heroOnlyId);
    const TOVUHeroSkillData* skill =
        hero ? WQ_SkillTool::GetHeroMijiSkill_byMijiID(*hero, manualId) : nullptr;
    return skill ? Of(*hero, *skill) : std::nullopt;
}
std::optional<HeroSkill> HeroSkill::Of(const CHero& hero, const TOVUHeroSkillData& skill) {
    const CItemSkill* definition = CItemDetail::GetTheItemDetail()->GetSkillByID(skill.ustSkillID);
    const CMartialCheatsPair* manual = WQ_SkillTool::GetMijiCfgBySkill(skill.ustSkillID);
    if (!definition || !manual) return std::nullopt;
    return HeroSkill(hero, skill, *definition, *manual);
}

std::uint16_t HeroSkill::ManualID() const {
    return static_cast<std::uint16_t>(m_manual->m_nMijiId);
}
const CMartialCheatsPair::CMijiBreachSkill* HeroSkill::Stage() const {
    return m_manual->GetMijiBreachInfoBySkillID(m_skill.ustSkillID);
}
std::int32_t HeroSkill::Grade() const {
    return m_definition->stSkillQuality;
}
std::uint16_t HeroSkill::Refinement() const {
    // Levels 0 and 1 both mean that it was never refined.
    return m_skill.ustSkillLevel > 1 ? m_skill.JianYanLevel() : 0;
}
const CMartialCheatsPair* HeroSkill::RefinedWith() const {
    // A consumed id of 0 means that the manual is refined with copies of itself.
    return m_manual->m_nJingYanConsumeMijiID == 0
               ? m_manual
               : CMartialCheatsTable::Instance()->GetMartialCheatsPair(m_manual->m_nJingYanConsumeMijiID);
}
HeroSkill HeroSkill::Refined(std::uint16_t refinement) const {
    HeroSkill other = *this;
    // The level lies one above the refinement: 4 is stored as level 5, and 0 as level 1, which
    // `Refinement` reads as not refined.
    other.m_skill.ustSkillLevel = static_cast<std::uint16_t>(refinement + 1);
    return other;
}
bool HeroSkill::IsMaxLevel() const {
    return m_skill.NowBaseLevel() >= CSkill_TuPo_wqTable::Instance()->GetPinJieMaxLevel(Grade());
}
const CSkill_TuPo_wqPair* HeroSkill::NextStep() const {
    // The top is no fault, so it returns before the look-up; just a gap in the table reaches the
    // log. Rows go by the level to be reached: at base level 3 it is row 4.
    if (IsMaxLevel()) return nullptr;
    const std::int32_t next = m_skill.NowBaseLevel() + 1;
    const CSkill_TuPo_wqPair* step = CSkill_TuPo_wqTable::Instance()->GetSkill_TuPo_wqPair(next);
    if (!step) DebugCustom::LogError("_refreshCme CSkill_TuPo_wqPair(" + NumberText(next) + ") not found");
    return step;
}
bool HeroSkill::IsBreaking() const {
    return m_hero->BreachMiJiID() == ManualID();
}

std::string HeroSkill::Attribute(std::int32_t index, bool next) const {
    const std::int32_t value = next ? WQ_SkillTool::GetMijiArrValue_NextPinjie(m_skill, *m_definition, index)
                                    : WQ_SkillTool::GetMijiArrValue(m_skill, *m_definition, index);
    return TableCommon::GetFightLV2AttNameAndValue(
        m_definition->ustAddAttrIndex[static_cast<std::size_t>(index)], value);
}

std::string HeroSkill::Story() const {
    const std::string& story = m_definition->strItemDesc;
    // The comparison is with the text for the present stage and refinement, so a story that was
    // held back can appear once the description changes.
    return story == Description() ? "" : story;
}

std::string HeroSkill::Description() const {
    std::string text;
    if (const std::uint16_t refinement = Refinement(); refinement > 0) {
        // The texts start with the first refinement: refinement 3 needs at least three entries and
        // takes index 2. If the row or the entry is lacking, the text stays empty and doesn't fall
        // back to that of the stage.
        const auto* refined = m_manual->GetMijiUpgradeSkillCfgByJingYanLevel(refinement, m_skill.ustBreach);
        if (refined && refinement <= refined->ulstUpgradeSkillDesc.size())
            text = refined->ulstUpgradeSkillDesc[refinement - 1u];
    } else if (Stage()) {
        text = Stage()->strSkillDesc;
    }
    // In the single skill version the text is a pattern, and the base harm at the present level is
    // put into it.
    return GameLogicManager::GetInstance()->ModuleCfg().SingleSkillVersion()
               ? FormatText(text, UICommon::GetBaseHarm(m_definition, m_skill.NowBaseLevel()))
               : text;
}

std::string HeroSkill::ColorName() const {
    const std::string name = LogicCommon::GetItemColorName(m_skill.ustSkillID);
    return Refinement() > 0 ? FormatText("{0}+{1}", name, Refinement()) : name;
}

void HeroSkill::ShowIcon(SceneObject* cell, IconLook look) const {
    if (!cell) return;
    look.bShowItemName = true;
    UICommon::SetItemBaseIcon(cell, m_skill.ustSkillID, look);
    // Has to follow `SetItemBaseIcon`, which gets the skill's id but not its record, and so can't
    // add the refinement as `ColorName` does.
    if (SceneObject* name = cell->Child("base_name")) SetText(name->Get<Label>(), ColorName());
    if (SceneObject* mark = cell->Child("SkillZhuanShu"))
        mark->SetActive(m_manual->IsItAExclusiveSkillByHeroCsvID(m_hero->HeroID()));
    if (SceneObject* glow = cell->Child("Texture_Effect")) {
        // A cell in a covered window gets the empty name, which switches its glow off below like
        // that of a skill without an effect.
        const std::string effect =
            IsOnTop(cell) ? Cfg_Data::Instance()->GetMijiJingYanEffectResname(Refinement()) : "";
        glow->SetActive(!effect.empty());
        if (!effect.empty()) glow->GetOrAdd<UIEffectCtrl>()->Show(effect);
    }
}
void HeroSkill::ShowIcon(SceneObject* cell) const {
    ShowIcon(cell, {});
}
