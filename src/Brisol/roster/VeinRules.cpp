/*
 * Works out what a meridian asks for and what it gives, as lines of text for windows, and sends
 * the request to open one. Nothing is stored here: each function combines table rows with the
 * hero's present state. Conditions tells the player which demands are met, while Open tests the
 * same demands again, adds the price, and only then asks the server. HasSkill serves both, so that
 * the display and the test can't disagree about skills. In m_dictExtraEffect, key 0 holds the
 * effects of opening and keys from 1 those of the layers.
 */
#include "Brisol/roster/VeinRules.h"

#include <algorithm>

#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/roster/ManualSlots.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MeridianTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"

using enum eString_client_EnumType;

namespace {

using SkillNeed = CHeroJingMai_wqPair::SNeedSkill;
using NeedType = SkillNeed::ENeedSkillType;

}  // namespace

const CHeroJingMai_wqPair* VeinRules::Vein(std::int32_t veinId) {
    return CHeroJingMai_wqTable::Instance()->GetHeroJingMai_wqPair(veinId);
}
const CHeroXueWei_wqPair* VeinRules::Acupoint(std::int32_t veinId, std::int32_t layer,
                                              std::int32_t acupoint) {
    return CHeroXueWei_wqTable::Instance()->GetXueWei(veinId, layer, acupoint);
}

// The meaning of the need's fields depends on its type. For a particular skill stID is that
// skill's id; for a rank it is the kind of manual, and stLevel is the lowest quality that will do.
bool VeinRules::HasSkill(const CHeroJingMai_wqPair& vein, const CHero& hero) {
    const SkillNeed& need = vein.sNeedSkill;
    if (need.eNeedSkillType == NeedType::eType_None) return true;
    if (need.eNeedSkillType == NeedType::eType_SkillID) return hero.GetSkill(need.stID) != nullptr;
    const auto& skills = hero.m_HeroInfo.vCharSkill;
    for (std::size_t place = 0; place < skills.size(); ++place) {
        if (skills[place].IsNull()) continue;
        const CItemSkill* skill = CItemDetail::GetTheItemDetail()->GetSkillByID(skills[place].ustSkillID);
        const CMartialCheatsPair* manual = WQ_SkillTool::GetMijiCfgBySkill(skills[place].ustSkillID);
        // A better manual than asked for also counts: quality 4 meets a need of 3. A skill without
        // a definition or a manual is passed over, and the search goes on.
        if (!skill || !manual || manual->m_nSkillQuality < need.stLevel ||
            !IsManualOfKind(manual->m_nChildTyp, need.stID))
            continue;
        // Skills in places before kFirstMingGePlace count as they are. From that place on, a skill
        // counts only if the hero has unlocked its class; a locked one doesn't end the search,
        // since a later place may still fit.
        if (place < CHero::kFirstMingGePlace ||
            hero.IsUnLockSkill_MingGe(static_cast<enumTovu_SkillClass>(skill->stSkillClass)))
            return true;
    }
    return false;
}

// The line for the level is always there; those for a skill and an attribute appear only if the
// meridian asks for them. Each line carries its text and whether the hero meets it.
std::vector<TextLine> VeinRules::Conditions(const CHeroJingMai_wqPair& vein, const CHero& hero) {
    std::vector<TextLine> lines;
    lines.emplace_back(UICommon::GetString(eEnumType_VeinUnlock_Condition_Level, vein.m_nNeedLevel),
                       hero.GetLevel() >= vein.m_nNeedLevel);
    const SkillNeed& skill = vein.sNeedSkill;
    if (skill.eNeedSkillType == NeedType::eType_SkillRank) {
        lines.emplace_back(UICommon::GetString(eEnumType_VeinUnlock_Condition_SkillRank,
                                               TableCommon::GetSkillRankTitle(skill.stLevel) +
                                                   TableCommon::GetPotentialTitle(skill.stID)),
                           HasSkill(vein, hero));
    } else if (skill.eNeedSkillType == NeedType::eType_SkillID) {
        // Without a definition the line stays, with an empty text, and still tells whether the
        // need is met.
        const CItemSkill* definition = CItemDetail::GetTheItemDetail()->GetSkillByID(skill.stID);
        lines.emplace_back(
            definition ? UICommon::GetString(eEnumType_VeinUnlock_Condition_Skill, definition->strItemName)
                       : std::string(),
            HasSkill(vein, hero));
    }
    // A negative index means that no attribute is asked for; 0 is a real one.
    if (const auto& need = vein.sNeddAttribute; need.stIndex >= 0)
        lines.emplace_back(UICommon::GetString(eEnumType_VeinUnlock_Condition_Attribute,
                                               TableCommon::GetPotentialTitle(need.stIndex), need.stVar),
                           hero.m_HeroInfo.GetXiuWeiVar(need.stIndex) >= need.stVar);
    return lines;
}

std::string VeinRules::EffectTexts(const std::vector<AttributeEffect>& effects) {
    std::string texts;
    // The space goes before every text but the first, so none is left at the end.
    for (const AttributeEffect& effect : effects)
        texts += (texts.empty() ? "" : " ") + TableCommon::GetEffectTextFmt1(effect);
    return texts;
}
std::string VeinRules::OpeningEffect(const CHeroJingMai_wqPair& vein) {
    const auto found = vein.m_dictExtraEffect.find(0);
    return found == vein.m_dictExtraEffect.end() ? std::string() : EffectTexts(found->second);
}
std::string VeinRules::LayerEffect(const CHeroJingMai_wqPair& vein, std::int32_t layer) {
    const auto found = vein.m_dictExtraEffect.find(layer);
    // A missing entry and an empty list are treated alike. Otherwise the heading of the layer
    // would appear with nothing after it, and LayerEffects would list it.
    if (found == vein.m_dictExtraEffect.end() || found->second.empty()) return {};
    return UICommon::GetString(eEnumType_VeinInfo_Unlock_Rank, LogicCommon::ConvertChineseNumString(layer)) +
           "  " + EffectTexts(found->second);
}

std::vector<TextLine> VeinRules::Sum(const CHeroJingMai_wqPair& vein, const CHero& hero) {
    const std::int32_t layer = hero.GetJingMaiCeng(vein.m_nID), acupoint = hero.GetJingMaiLevel(vein.m_nID);
    const auto opening = vein.m_dictExtraEffect.find(0);
    // A layer that was just begun gives what the last one gave at its end.
    const CHeroXueWei_wqPair* last =
        acupoint == 0 ? Acupoint(vein.m_nID, layer - 1, kAcupoints) : Acupoint(vein.m_nID, layer, acupoint);
    std::vector<AttributeEffect> effects;
    // The row already holds a total, so neither earlier rows nor the opening effects are added to
    // it. Layer 1 with acupoint 0 has no layer before it; if the table has no row for that, the
    // effects of opening are all there is so far.
    if (last)
        effects = last->m_lstTotalEffect;
    else if (layer == 1 && acupoint == 0 && opening != vein.m_dictExtraEffect.end())
        effects = opening->second;
    std::vector<TextLine> lines;
    for (const AttributeEffect& effect : effects) lines.emplace_back(TableCommon::GetEffectTextFmt1(effect));
    return lines;
}
std::vector<TextLine> VeinRules::LayerEffects(const CHeroJingMai_wqPair& vein, const CHero& hero) {
    std::vector<TextLine> lines;
    for (std::int32_t layer = 1; layer <= kLayers; ++layer)
        if (const std::string text = LayerEffect(vein, layer); !text.empty())
            lines.emplace_back(text, layer < hero.GetJingMaiCeng(vein.m_nID));
    return lines;
}

// The first demand that fails decides the tip, and nothing is sent. A hero who lacks both level
// and skill hears only of the level. The checks for a missing meridian and hero must stay in
// front, as the later ones read both.
void VeinRules::Open(std::int64_t heroOnlyId, std::int32_t veinId, Component* button, eAllUIs window) {
    const CHeroJingMai_wqPair* vein = Vein(veinId);
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(heroOnlyId);
    if (!vein) return MessageTipsLogic::Tip(eEnumType_WQ_Vein_Learn_Condition_Err1);
    if (!hero) return MessageTipsLogic::Tip(eEnumType_WQ_Vein_Learn_Condition_Err2);
    if (hero->GetLevel() < vein->m_nNeedLevel)
        return MessageTipsLogic::Tip(eEnumType_WQ_Vein_Learn_Condition_Err3);
    if (!HasSkill(*vein, *hero)) return MessageTipsLogic::Tip(eEnumType_WQ_Vein_Learn_Condition_Err4);
    if (const auto& need = vein->sNeddAttribute;
        need.stIndex >= 0 && hero->m_HeroInfo.GetXiuWeiVar(need.stIndex) < need.stVar)
        return MessageTipsLogic::Tip(eEnumType_WQ_Vein_Learn_Condition_Err5);
    const auto& price = vein->sNeedItem;
    // kNoItem means that opening costs no item, and the checks of the price are skipped.
    if (price.stItemID != kNoItem) {
        if (!CItemDetail::GetTheItemDetail()->GetItemByID(price.stItemID))
            return MessageTipsLogic::Tip(eEnumType_WQ_Vein_Learn_Condition_Err6);
        // The last hurdle before the request; if the hero's side can't pay, HasOrLearnsWhere has
        // been given the text and the windows it needs, and no further tip follows here.
        if (!HasOrLearnsWhere(price.stItemID, price.stItemCount,
                              UICommon::GetString(eEnumType_WQ_Vein_Learn_Condition_Err7),
                              {window, eUI_WQ_Profile_Vein}))
            return;
    }
    // The message has 16 bits for the meridian, hence the cast. By now the id has been found in
    // the table.
    AskServer(button, Msg_C_S_Req_Tovu_Hero_JingMai_Grasp{heroOnlyId, static_cast<std::uint16_t>(veinId)});
}
