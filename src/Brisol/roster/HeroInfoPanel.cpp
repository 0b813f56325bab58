/*
 * Presents a hero from the hero table with the widgets that the window handed over: icon,
 * description, attributes, aptitudes, inborn skills and talent. `Show` first makes sure that the
 * table knows the hero, then fills these one after another. The skill cells are `SkillIconCtrl`s
 * that keep the item id of a manual, which a later click reads to open the tips. The player's own
 * heroes matter just for the level on the icon.
 */
#include "Brisol/roster/HeroInfoPanel.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/roster/WQ_GeneralHeroInfoBoxUI.h"
#include "Brisol/tables/CTianFu_wqTable.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "Brisol/ui/UIMessageManager.h"

namespace {

/// The talent that the hero is born with, or null.
const CTianFu_wqPair* TalentOf(std::int32_t heroId) {
    const CHeroTianFu_wqPair* row = CHeroTianFu_wqTable::Instance()->GetHeroTianFu_wqPair(heroId);
    return row ? CTianFu_wqTable::Instance()->GetTianFu_wqPair(row->GetFirstTianFuId()) : nullptr;
}

}  // namespace

// `ItemID` becomes 0 when no manual teaches the skill, and the click handler in `Show` takes 0 as
// nothing to open. An unknown skill leaves the icon as it was.
void SkillIconCtrl::SetSkillItem(std::uint16_t ustSkillID, std::int32_t nHeroID) {
    const CItemSkill* skill = CItemDetail::GetTheItemDetail()->GetSkillByID(ustSkillID);
    const CMartialCheatsPair* manual = WQ_SkillTool::GetMijiCfgBySkill(ustSkillID);
    ItemID = static_cast<std::uint16_t>(manual ? manual->m_nItemId : 0);
    if (skill) UICommon::SetItemBaseIcon(Owner(), skill->ustItemID);
    if (GetSkillZhuanShuObject())
        GetSkillZhuanShuObject()->SetActive(
            manual && manual->IsItAExclusiveSkillByHeroCsvID(static_cast<std::uint16_t>(nHeroID)));
}

void HeroInfoPanel::ShowIcon(SceneObject* cell, std::int32_t heroId) {
    const CHero* own = GameHeroMgr::GetInstance()->FindHeroByCsvID(static_cast<std::uint16_t>(heroId));
    UICommon::SetHeroBaseIcon(cell, heroId, own ? own->GetLevel() : 0);
}

void HeroInfoPanel::ShowGlow(const SceneObject* icon, std::int32_t quality) {
    SceneObject* part = icon ? icon->Child("Texture_Effect") : nullptr;
    if (!part) return;
    const std::string effect =
        Cfg_Data::Instance()->GetHeroIconEffectResname(static_cast<std::uint16_t>(quality));
    auto* glow = part->GetOrAdd<UIEffectCtrl>();
    glow->UIEffectScale = Vec3(UICommon::GetEffectScaleValue(0.8f, 720, 1280));
    // Without an effect name the part is switched off, so a glow from an earlier hero doesn't
    // stay.
    part->SetActive(!effect.empty());
    glow->Show(effect);
}

bool HeroInfoPanel::Show(std::int32_t heroId) const {
    const CHeroPair* hero = CHeroTable::Instance()->GetHeroPair(heroId);
    if (!hero) return false;
    if (m_icon) ShowIcon(m_icon->Owner(), heroId);
    SetText(m_words, hero->m_strDesc);
    // Label and table entry are tied by position alone: the order in the constructor has to match
    // that of `ustBronPro`, and below that of `ustBronRepair`.
    for (std::size_t i = 0; i < m_attributes.size(); ++i)
        SetText(m_attributes[i], std::to_string(hero->ustBronPro[i].stAddValue));
    for (std::size_t i = 0; i < m_aptitudes.size(); ++i)
        SetText(m_aptitudes[i],
                FormatText("{0:n2}", double{hero->ustBronRepair[i].GetAptitudeProportionalValue()}));

    std::vector<std::uint16_t> skills;
    // Ids of 0 or less are empty places: 101, 0, 205 give two cells, for 101 and 205.
    for (const std::int16_t id : hero->ustBronSkill)
        if (id > 0) skills.push_back(static_cast<std::uint16_t>(id));
    FillList<SkillIconCtrl>(
        m_skills, m_skill, skills.size(),
        [](SkillIconCtrl& cell) {
            // The handler reads the id from the cell at the click and captures nothing, so it
            // stays right when the cell is filled with another skill.
            UIMessageManager::GetInstance()->AddClickNotify(cell.Owner(), [](SceneObject* widget) {
                if (const std::uint16_t manual = widget->Get<SkillIconCtrl>()->ItemID)
                    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(manual);
            });
        },
        [&](SkillIconCtrl& cell, std::size_t i) { cell.SetSkillItem(skills[i], heroId); });

    const CTianFu_wqPair* talent = TalentOf(heroId);
    if (m_talent) m_talent->SetActive(talent != nullptr);
    if (talent) {
        // Colour markup of the label: colour "ff0000" and name "X" give "[ff0000]X[-]", where
        // "[-]" ends the colour.
        SetText(m_talentName, "[" + talent->m_strColor + "]" + talent->m_strItemName + "[-]");
        SetText(m_talentWords, talent->m_strDesc);
    }
    return true;
}
