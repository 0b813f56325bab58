/*
 * Builds the text for the item tips as strings with colour codes, without touching widgets.
 * MakeItemTipsText picks a builder by the item's class: equipment, a manual whose skill and manual
 * records are found, or plain text for the rest. The builders append to one list of rows, and an
 * empty string there is a blank line before the next section. With a piece its own refinement,
 * affixes and count are told; without one the item is described in general.
 */
#include "Brisol/items/ItemTipsText.h"

#include "Brisol/items/UseItemCom.h"
#include "Brisol/messages/HeroRecords.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/tables/CColor_Configure.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/UICommon.h"
#include "platform/Utf8.h"

using enum eString_client_EnumType;

namespace {

std::string Normal(std::string_view text) {
    return UICommon::GetString(eEnumType_WQ_CommonItemTips_NormalDescript_Color, text);
}
std::string Title(std::string_view text) {
    return UICommon::GetString(eEnumType_WQ_CommonItemTips_Title_Color, text);
}
std::string Title(eString_client_EnumType text) {
    return Title(UICommon::GetString(text));
}
// Colour codes open with the colour in brackets and close with [-]: text "x" in "ff0000" becomes
// "[ff0000]x[-]". An empty colour falls back to the normal text colour.
std::string Colored(const std::string& text, const std::string& color) {
    return color.empty() ? Normal(text) : "[" + color + "]" + text + "[-]";
}

/// What is said of any item, and how many pieces lie there.
std::vector<std::string> PlainRows(const CItemCommon& item, const CCharItem* piece) {
    std::vector<std::string> rows{Normal(UseItemCom::DescriptionOf(item))};
    if (piece) {
        // The number gets the normal colour first and is then set into the title text, so the two
        // differ in colour within one row.
        const std::string count = Normal(std::to_string(piece->itembaseinfo.ustItemCount));
        rows.insert(rows.end(), {"", Title(UICommon::GetString(eEnumType_ItemCount, count))});
    }
    return rows;
}

/// How many of a pill the hero has taken, of how many it may.
void AddUses(const CItemCommon& pill, std::int64_t heroOnlyId, std::vector<std::string>& rows) {
    // Without a known hero, or with a limit of 0 or less, there is nothing to count and no row is
    // added.
    const CHero* hero = heroOnlyId > 0 ? GameHeroMgr::GetInstance()->FindHero(heroOnlyId) : nullptr;
    if (!hero || pill.nLimitUseCount <= 0) return;
    // A negative count is shown as 0.
    const std::int32_t uses = std::max(0, hero->m_HeroItemUseInfo.GetDanYaoUseCount(pill.ustItemID));
    rows.insert(rows.end(), {"", Title(eEnumType_WQ_HeroUseDanYao_NowUseCountTitle) +
                                     Normal(UICommon::GetString(eEnumType_WQ_HeroUseDanYao_NowUseCount, uses,
                                                                pill.nLimitUseCount))});
}

// Equipment

std::string AffixRow(const SAffixAttribute& affix, const CEquipAffix_wqPair& row) {
    // Base attributes show a percent sign whenever the row says so, fight attributes only below
    // index 9. So a fight row flagged as percent gets the sign at index 8 but not at index 9.
    constexpr std::int32_t kBase = 3, kFight = 6, kFirstWithoutPercent = 9;
    // Other types still yield a row, just one without text.
    if (row.m_nAddAttr_Type != kBase && row.m_nAddAttr_Type != kFight) return Colored("", row.m_strColor);
    const bool isBase = row.m_nAddAttr_Type == kBase;
    const std::int32_t index = row.AttriIndex();
    const bool percent = row.IsPercent() && (isBase || index < kFirstWithoutPercent);
    return Colored(
        FormatText("{0} {1} +{2}{3}", row.m_strItemName,
                   isBase ? TableCommon::GetBaseAttriTitle(index) : TableCommon::GetFightAttriTitle(index),
                   affix.ustAttriValue, percent ? "%" : ""),
        row.m_strColor);
}

std::string Themed(ColorConfigure color) {
    return CColor_Configure::Instance()->getColorString(color);
}

/// The names of the parts, some to a line, each in the colour that tells whether the hero wears it.
void AddParts(const CEquipSuit_wqPair& suit, const std::vector<std::uint16_t>& worn,
              std::vector<std::string>& rows) {
    // Names are padded to 20 characters to form columns. A name of 15 gets 5 spaces, so three such
    // names fill 60, and a fourth (60 + 15 > 60) starts a new line. Names of 25 get no padding,
    // and only two fit on a line.
    constexpr std::size_t kLine = 60, kName = 20;  // characters, colour codes included
    std::string line;
    for (std::int32_t part : suit.LstSuitPartItemId) {
        const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(part);
        if (!item) continue;
        const bool wears = std::find(worn.begin(), worn.end(), part) != worn.end();
        const std::string name = Themed(wears ? ColorConfigure::CC_EquipSuit_PartMeet_Color
                                              : ColorConfigure::CC_EquipSuit_PartNotMeet_Color) +
                                 item->strItemName + "[-]";
        const std::size_t length = CharacterCount(name);
        // The test for an empty line lets a name longer than a whole line through without pushing
        // a blank row first. The exchange hands over the full line and empties it for the next
        // one.
        if (!line.empty() && CharacterCount(line) + length > kLine) rows.push_back(std::exchange(line, {}));
        // The min keeps the unsigned subtraction from wrapping round when a name is longer than
        // its column.
        line += name + std::string(kName - std::min(kName, length), ' ');
    }
    // The last line is rarely full, so the loop hasn't pushed it yet.
    if (!line.empty()) rows.push_back(line);
}

void AddSuits(std::uint16_t itemId, std::int64_t heroOnlyId, std::vector<std::string>& rows) {
    const CEquipSuit_wqTable* table = CEquipSuit_wqTable::Instance();
    // Null when the item belongs to no suit; then nothing is added.
    const std::vector<std::int32_t>* suits = table->GetSuitIdsByItemId(itemId);
    if (!suits) return;
    const CHero* hero = heroOnlyId > 0 ? GameHeroMgr::GetInstance()->FindHero(heroOnlyId) : nullptr;
    // Without a hero the map is empty, so each suit shows 0 worn parts and all its effects in the
    // colour for not met.
    const auto wornSuits =
        hero ? hero->GetHeroEquipSuit() : std::map<std::int32_t, std::vector<std::uint16_t>>();
    for (std::int32_t id : *suits) {
        const CEquipSuit_wqPair* suit = table->GetEquipSuit_wqPair(id);
        if (!suit) continue;
        const auto found = wornSuits.find(id);
        const auto worn = found == wornSuits.end() ? std::vector<std::uint16_t>() : found->second;
        const auto wornCount = static_cast<std::int32_t>(worn.size());
        rows.insert(
            rows.end(),
            {"", Title(FormatText("{0} ({1}/{2})", suit->m_strName, wornCount, suit->SuitPartCount()))});
        AddParts(*suit, worn, rows);
        // Each entry pairs a number of worn parts with the effects it opens. With 3 worn, an entry
        // that needs 2 is coloured as met and one that needs 4 as not met.
        for (const auto& [needed, effects] : suit->DictSuitEffects) {
            const std::string color =
                Themed(wornCount < needed ? ColorConfigure::CC_EquipSuit_EffectNotMeet_Color
                                          : ColorConfigure::CC_EquipSuit_EffectMeet_Color);
            // The title with the number of parts stands only before the first effect that has
            // text; later ones are indented instead. Effects without text are skipped before the
            // switch, so they don't use up the title.
            std::string before = UICommon::GetString(eEnumType_WQ_EquipSuit_Part_Title, needed);
            for (const AttributeEffect& effect : effects) {
                const std::string text = TableCommon::GetEffectTextFmt1(effect);
                if (text.empty()) continue;
                rows.push_back(color + before + text + "[-]");
                before.assign(14, ' ');  // as wide as the number of parts
            }
        }
    }
}

ItemTipsText EquipText(const CItemEquip& equip, const CCharItem* piece, std::int64_t heroOnlyId) {
    ItemTipsText text;
    text.part = Normal("【" + TableCommon::GetEquipTitle(equip.ustCanEquipPart) + "】");
    text.subtitle = Normal(piece ? TableCommon::GetJingLianTitle(*piece) : "");
    std::vector<std::string>& rows = text.rows;
    rows = {Normal(equip.strItemDesc), "", Title(eEnumType_WQ_Equip_BaseAtt)};
    // In general the equipment is shown unrefined and with a quality of 1. For a piece the quality
    // is its number of affixes, and both values feed the base attributes below.
    const std::int32_t refined = piece ? piece->equipdata.m_nIntensifyLevelES : 0;
    const std::int32_t quality = piece ? piece->CountAffixNum() : 1;
    for (const auto& [attribute, value] :
         LogicCommon::GetEquipJingLianAddAttribute(equip.ustItemID, refined, quality))
        rows.push_back(Normal(FormatText("{0} {1}", TableCommon::GetFightAttriTitle(attribute), value)));
    // The heading appears only when there is an affix to list. Empty slots, and affix ids that the
    // table doesn't know, are passed over in the loop.
    if (piece && piece->CountAffixNum() > 0) {
        rows.insert(rows.end(), {"", Title(eEnumType_WQ_Equip_ExtraAtt)});
        for (const SAffixAttribute& affix : piece->equipdata.sEquipAffixAttribute)
            if (const auto* row =
                    affix.IsNull() ? nullptr
                                   : CEquipAffix_wqTable::Instance()->GetEquipAffix_wqPair(affix.ustAttriID))
                rows.push_back(AffixRow(affix, *row));
    }
    AddSuits(equip.ustItemID, heroOnlyId, rows);
    // The level is told for all equipment, while attributes follow only where more than 0 is
    // needed.
    rows.insert(
        rows.end(),
        {"", Title(eEnumType_WQ_Equip_Condition),
         Normal(FormatText("{0} {1}", UICommon::GetString(eEnumType_WQ_LevelName), equip.ustNeedWearLevel))});
    for (const SAttributeData& need : equip.sNeedWearPro)
        if (need.fVar > 0)
            rows.push_back(
                Normal(FormatText("{0} {1}", TableCommon::GetBaseAttriTitle(need.stIndex), need.fVar)));
    return text;
}

/// A manual tells what its first skill does and what its breakthroughs open.
ItemTipsText ReelText(const CItemReel& reel, const CItemSkill& skill, const CMartialCheatsPair& manual) {
    ItemTipsText text;
    text.subtitle = Normal(TableCommon::GetSkillPinjin(reel.ustLevel));
    std::vector<std::string>& rows = text.rows;
    rows = {Normal(reel.strItemDesc), "", Title(eEnumType_WQ_MijiWuXue_BeiDongShuXing)};
    // The values are worked out for the skill at breakthrough 1 and advance 1, whatever a hero may
    // have reached with it.
    const TOVUHeroSkillData atFirst{.ustSkillID = skill.ustItemID, .ustBreach = 1, .ustAdvanced = 1};
    for (std::int32_t i = 0; i < 3; ++i) {
        const std::int16_t attribute = skill.ustAddAttrIndex[static_cast<std::size_t>(i)];
        const std::int32_t value = WQ_SkillTool::GetMijiArrValue(atFirst, skill, i);
        // An attribute whose value is 0 gets no row.
        if (value != 0) rows.push_back(Normal(TableCommon::GetFightLV2AttNameAndValue(attribute, value)));
    }
    // The effect is taken from the first breakthrough entry. In the single skill version that text
    // is a pattern, and the base harm is filled into it; otherwise it is shown as it stands.
    const std::string& effect = manual.m_pArrBreachSkills[0].strSkillDesc;
    const bool single = GameLogicManager::GetInstance()->ModuleCfg().SingleSkillVersion();
    rows.insert(rows.end(),
                {"", Title(eEnumType_WQ_MijiWuXue_ZhaoShiXiaoGuo),
                 Normal(single ? FormatText(effect, UICommon::GetBaseHarm(&skill, 1)) : effect), ""});
    // Entries with an unlock number of 0 open nothing and are left out.
    for (const auto& breach : manual.m_pArrBreachSkills)
        if (breach.ustUnlockBreach != 0)
            rows.push_back(UICommon::GetString(eEnumType_WQ_MijiWuXue_JieSuo,
                                               LogicCommon::ConvertChineseNumString(breach.ustUnlockBreach),
                                               breach.strUnlockDesc));
    return text;
}

}  // namespace

ItemTipsText MakeItemTipsText(std::int32_t itemId, const CCharItem* piece, const ItemTipsFrom& from) {
    const CItemDetail& items = *CItemDetail::GetTheItemDetail();
    const CItemCommon* item = items.GetItemByID(itemId);
    // An unknown id gives an empty text, without part, subtitle or rows.
    if (!item) return {};
    if (const auto* equip = dynamic_cast<const CItemEquip*>(item))
        return EquipText(*equip, piece, from.heroOnlyId);
    // A manual whose skill or manual record is missing isn't an error: it falls through to the
    // plain description below.
    if (const auto* reel = dynamic_cast<const CItemReel*>(item)) {
        const CItemSkill* skill = items.GetSkillByID(reel->ustAddSkillID);
        const auto* manual = WQ_SkillTool::GetMijiCfgBySkill(reel->ustAddSkillID);
        if (skill && manual) return ReelText(*reel, *skill, *manual);
    }
    ItemTipsText text;
    text.rows = PlainRows(*item, piece);
    if (const auto* material = dynamic_cast<const CCreateMaterial*>(item))
        text.subtitle = Normal(TableCommon::GetMaterialTypeName(material->stMaterialType));
    // The count of uses is told only when the item is shown in general and without buttons, not
    // for a piece in the bag.
    if (item->Is(enumItemType::ITEMTYPE_RESTORE) && !piece && from.justShow)
        AddUses(*item, from.heroOnlyId, text.rows);
    return text;
}
