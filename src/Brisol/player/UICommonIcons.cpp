/*
 * Fills icon cells with an item, a hero or a picture given by name. The setters find the table row
 * where there is one, choose the quality and hand the cell to small helpers, which look up its
 * parts by fixed child names such as base_qa and base_cnt. A cell can be filled again with
 * something else, so the helpers write the off state as well as the on state. Held amounts and the
 * check of a need both go through GetItemCount, so number and colour agree.
 */
#include "Brisol/config/CMap_Config.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CHero.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_HeroBattleData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CColor_Configure.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/IconAtlasLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"
#include "platform/SceneObject.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

namespace {

constexpr Color kWhite{1, 1, 1, 1}, kDark{0.36f, 0.34f, 0.32f, 1};
// Items that stand for what isn't kept in the bag.
constexpr std::int32_t kPetLevelup = 109, kPetGradelv = 110;

template <typename T>
T* Part(SceneObject* cell, std::string_view name) {
    // A missing cell or child gives null, so a cell whose design lacks a part can go through the
    // same setters.
    SceneObject* part = cell ? cell->Child(name) : nullptr;
    return part ? part->Get<T>() : nullptr;
}
void ShowPart(SceneObject* cell, std::string_view name, bool show) {
    if (SceneObject* part = cell ? cell->Child(name) : nullptr) part->SetActive(show);
}

// Quality 3 shows the picture "Icon_3"; below 1 the name is cleared and the frame hidden.
// SetItemBaseIcon2 puts its own frame name over this one afterwards.
void SetFrame(SceneObject* cell, std::int32_t quality) {
    const IconAtlasLogic* icons = IconAtlasLogic::GetInstance();
    if (Sprite* frame = Part<Sprite>(cell, "base_qa")) {
        if (const auto atlas = icons ? icons->GetComAtlas() : nullptr) frame->SetAtlas(atlas);
        frame->SetSpriteName(quality < 1 ? "" : "Icon_" + std::to_string(quality));
    }
    ShowPart(cell, "base_qa", quality >= 1);
}
/// `atlas`: none leaves the cell that of its design.
void SetIcon(SceneObject* cell, const std::string& icon, const IconAtlasLogic::AtlasPtr& atlas,
             const IconLook& look) {
    if (Sprite* sprite = Part<Sprite>(cell, "base_icon")) {
        if (atlas) sprite->SetAtlas(atlas);
        sprite->SetSpriteName(icon);
        // White is written too, so that a cell which was dark before gets its normal look back.
        sprite->SetTint(look.bShowGray ? kDark : kWhite);
    }
    ShowPart(cell, "base_icon", true);
    // An empty icon name marks the cell as empty; the add sign needs both that and the caller's
    // wish, so it doesn't cover a picture.
    ShowPart(cell, "base_null", icon.empty());
    ShowPart(cell, "base_add", look.bShowAdd && icon.empty());
}
/// Of an item, or of a name with its eAtlasShowType. What its kind lacks is among the common pictures.
template <typename... A>
IconAtlasLogic::AtlasPtr AtlasOf(const A&... icon) {
    const IconAtlasLogic* icons = IconAtlasLogic::GetInstance();
    if (!icons) return nullptr;
    // One argument picks the overload for item ids defined below, two the one for a picture name
    // with its kind.
    const IconAtlasLogic::AtlasPtr own = icons->GetItemAtlas(icon...);
    return own ? own : icons->GetComAtlas();
}
/// An empty text hides the part.
Label* SetPartText(SceneObject* cell, std::string_view name, const std::string& text) {
    Label* label = Part<Label>(cell, name);
    SetText(label, text);
    ShowPart(cell, name, !text.empty());
    // Handed back so that the caller can colour it; null if the cell has no such label.
    return label;
}
void SetMarks(SceneObject* cell, const IconLook& look) {
    ShowPart(cell, "base_lock", look.bLocked);
    ShowPart(cell, "base_select", look.bSelected);
    ShowPart(cell, "base_active", look.bActive);
    ShowPart(cell, "base_fight", look.bFight);
}

/// The glow of what is rare, or of anything when a window asks for it.
void SetGlow(SceneObject* cell, std::int32_t quality, bool glows) {
    SceneObject* part = cell ? cell->Child("Texture_Effect") : nullptr;
    if (!part) return;
    // Without a glow the table isn't asked. The empty text then hides the part, just as it does
    // for a quality whose row has no effect text.
    const std::string effect =
        glows ? CMap_Config::Instance()->GetQualityEffbyLev(quality).wstrText : std::string();
    part->SetActive(!effect.empty());
    // The control is added to the part when it first has to glow and found again after that.
    if (!effect.empty()) part->GetOrAdd<UIEffectCtrl>()->Show(effect);
}

// With 3 held and 5 needed of an ordinary item this gives "3/5". For kExpItem only the need is
// shown, as CheckNeed doesn't compare a held amount for it either.
std::string HeldAndNeeded(std::int32_t itemId, std::int64_t need) {
    if (itemId == kExpItem) return std::to_string(need);
    const auto text = [itemId](std::int64_t amount) {
        if (itemId == kMoneyItem) return LogicCommon::FormatMoneyString(amount, true);
        if (itemId == kSilverItem || itemId == kPotentialItem)
            return LogicCommon::FormatCommonNumString(amount);
        return std::to_string(amount);
    };
    return text(UICommon::GetItemCount(itemId)) + "/" + text(need);
}
void SetCount(SceneObject* cell, std::int32_t itemId, const IconLook& look) {
    using enum IconLook::Count;
    // Without a player there is nothing to compare with, so Held falls through to the bare number.
    // For an nCount of 5 the texts are "3/5" with Held and 3 in the bag, "X5" with Times, "5" with
    // other kinds, and a hidden label with None.
    const bool held = look.eCount == Held && GameMain::m_GameMainPlayer;
    const std::string number = std::to_string(look.nCount);
    Label* label = SetPartText(cell, "base_cnt",
                               held                   ? HeldAndNeeded(itemId, look.nCount)
                               : look.eCount == Times ? "X" + number
                               : look.eCount != None  ? number
                                                      : "");
    // Only a held amount is coloured by whether it suffices. The label may be null here, which
    // SetTextColor allows for.
    if (held) UICommon::SetTextColor(label, UICommon::CheckNeed(itemId, look.nCount), look.eMeetColorType);
}

/// Of a picture that is no item: with a sign, or also what is missing.
void SetSignedCount(SceneObject* cell, const IconLook& look) {
    using enum ColorConfigure;
    const bool counts = look.nCount > 0 && look.eCount != IconLook::Count::None;
    // `minus` requires that `counts` is false and `plus` that it is true, so the two can't meet
    // and the colour below is unambiguous.
    const bool plus = counts && look.bShowPlusSymbol, minus = !counts && look.bShowMinusNumber;
    const std::string number = std::to_string(look.nCount);
    // An nCount of 5 gives "+5" with bShowPlusSymbol and "5" without it. With bShowMinusNumber, -5
    // gives "-5", its sign coming from the number itself, and 0 gives "0"; otherwise these two
    // hide the label.
    Label* label = SetPartText(cell, "base_cnt", plus ? "+" + number : counts || minus ? number : "");
    if (label && (plus || minus))
        label->SetTint(
            CColor_Configure::Instance()->getColorex(plus ? CC_CHATCHN_HYPER_QUALITY_2 : CC_NotMeet_Color));
}

}  // namespace

// Chooses the atlas by the kind of the item: skills and cards have one fixed kind each, the rest
// try the item atlas first. Null for an unknown id or a picture not found, upon which AtlasOf
// turns to the common atlas.
IconAtlasLogic::AtlasPtr IconAtlasLogic::GetItemAtlas(std::int32_t itemId) const {
    using enum enumItemType;
    using enum eAtlasShowType;
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(itemId);
    if (!item) return nullptr;
    const std::string& icon = item->strIconInItemBag;
    if (item->Is(ITEMTYPE_SKILL)) return GetItemAtlas(icon, eShowType_SkillBook);
    if (item->Is(ITEMTYPE_CARD)) return GetItemAtlas(icon, eShowType_Hero);
    const AtlasPtr atlas = GetItemAtlas(icon, eShowType_Item);
    // The condition is `atlas || IsEquip()`. Equipment therefore returns even a null atlas, and
    // only other items try the skill books as a second place.
    return atlas || item->IsEquip() ? atlas : GetItemAtlas(icon, eShowType_SkillBook);
}

// An unknown id is logged and leaves the cell as it was, since the check comes before the first
// part is written.
void UICommon::SetItemBaseIcon(SceneObject* cell, std::int32_t itemId, const IconLook& look) {
    if (!cell) return;
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(itemId);
    if (!item) return DebugCustom::LogWarning("error itemid : " + std::to_string(itemId));
    // 0 in the look means that the caller has no quality of its own, and the item's ustLevel from
    // the table counts.
    const std::int32_t quality = look.nQuality != 0 ? look.nQuality : item->ustLevel;
    const auto* equip = dynamic_cast<const CItemEquip*>(item);
    SetFrame(cell, quality);
    SetIcon(cell, item->strIconInItemBag, AtlasOf(itemId), look);
    SetCount(cell, itemId, look);
    SetPartText(cell, "base_lv", look.bShowItemLv ? std::to_string(item->stLevelReq) : "");
    // Exclusive equipment shows its wearing level unasked, other equipment only with
    // bShowItemReqLv. `equip` is null for what is no CItemEquip, so it has to be tested first.
    const bool needsLevel = equip && (equip->IsExclusive() || look.bShowItemReqLv);
    SetPartText(cell, "base_reqlv", needsLevel ? std::to_string(equip->ustNeedWearLevel) : "");
    SetPartText(cell, "base_name", look.bShowItemName ? LogicCommon::GetItemColorName(itemId, quality) : "");
    // Quality 4 and above glows by itself, lower ones with bEffect. The brackets make the
    // exception for skills hold for both cases.
    SetGlow(cell, quality, (quality > 3 || look.bEffect) && !item->Is(enumItemType::ITEMTYPE_SKILL));
    SetMarks(cell, look);
}

// Takes the look by value, because the count and quality of this very item replace the caller's
// before the overload for ids does the drawing. A null item keeps what the caller has set.
void UICommon::SetItemBaseIcon(SceneObject* cell, const SCharItem& item, IconLook look) {
    const std::int32_t itemId = item.itembaseinfo.ustItemID;
    const CItemCommon* definition = CItemDetail::GetTheItemDetail()->GetItemByID(itemId);
    if (definition && !item.IsNull()) {
        look.nCount = item.itembaseinfo.ustItemCount;
        // Armour has its quality from the number of its affixes. With none, and for other kinds,
        // the 0 makes the overload for ids use the table's quality.
        look.nQuality = definition->Is(enumItemType::ITEMTYPE_ARMOUR) ? item.CountAffixNum() : 0;
    }
    // An exclusive item shows no count. An unknown one gets here too and is then logged by the
    // overload for ids.
    if (!definition || definition->IsExclusive()) look.eCount = IconLook::Count::None;
    SetItemBaseIcon(cell, itemId, look);
}

// There is no table row behind a bare picture, so the quality is taken as given, and 0 means no
// frame. Of the labels only base_cnt is written; level, required level and name stay as they are.
void UICommon::SetItemBaseIcon(SceneObject* cell, const std::string& icon, const IconLook& look) {
    if (!cell) return;
    SetFrame(cell, look.nQuality);
    SetIcon(cell, icon, AtlasOf(icon, look.eShowAtlasType), look);
    SetSignedCount(cell, look);
    SetGlow(cell, look.nQuality, look.bEffect);
    SetMarks(cell, look);
}

void UICommon::SetHeroBaseIcon(SceneObject* cell, std::int32_t heroId, std::int32_t level,
                               const IconLook& look) {
    if (!cell) return;
    const CHeroPair* hero = CHeroTable::Instance()->GetHeroPair(heroId);
    if (!hero) return DebugCustom::LogWarning("error heroid : " + std::to_string(heroId));
    const std::int32_t quality = look.nQuality != 0 ? look.nQuality : hero->m_nQuality;
    SetFrame(cell, quality);
    SetIcon(cell, hero->m_strIconFile, AtlasOf(hero->m_strIconFile, eAtlasShowType::eShowType_Hero), look);
    SetQualityText(SetPartText(cell, "base_name", LogicCommon::GetHeroName(*hero)),
                   LogicCommon::GetHeroName(*hero), quality);
    // A level of 0 or less hides the label, for callers that know only the hero's id.
    SetPartText(cell, "base_lv", level > 0 ? std::to_string(level) : "");
    // These may still show the values of an item that was in the cell before.
    for (std::string_view ofItems : {"base_cnt", "base_reqlv"}) ShowPart(cell, ofItems, false);
    SetGlow(cell, quality, look.bEffect);
    SetMarks(cell, look);
}

// The hero's own quality and fight state replace those of the look; the other marks remain the
// caller's choice.
void UICommon::SetHeroBaseIcon(SceneObject* cell, const CHero& hero, IconLook look) {
    look.nQuality = hero.GetQuality();
    look.bFight = hero.IsState(eHeroState::eHS_Fight);
    SetHeroBaseIcon(cell, hero.HeroID(), hero.GetLevel(), look);
}

void UICommon::SetItemBaseIcon2(SceneObject* cell, std::int32_t itemId, std::int64_t needCount,
                                std::int64_t realCount, bool bShowBagCount, const IconLook& look) {
    using enum eString_client_EnumType;
    if (!cell) return;
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(itemId);
    if (!item) return DebugCustom::LogWarning("error itemid : " + std::to_string(itemId));
    const std::int32_t quality = look.nQuality != 0 ? look.nQuality : item->ustLevel;
    SetFrame(cell, quality);
    // Has to come after SetFrame, which would write "Icon_3" over it. The frames here count from
    // quality 2 on: quality 3 gives "bag_icon2".
    if (Sprite* frame = Part<Sprite>(cell, "base_qa"); frame && quality > 1)
        frame->SetSpriteName("bag_icon" + std::to_string(quality - 1));
    // SetFrame has shown the frame from quality 1 on; here quality 1 goes without.
    ShowPart(cell, "base_qa", quality > 1);
    SetIcon(cell, item->strIconInItemBag, AtlasOf(itemId), look);
    const bool single = item->Is(enumItemType::ITEMTYPE_ARMOUR) && item->IsExclusive();
    const bool ofBag = bShowBagCount && GameMain::m_GameMainPlayer;
    // Asks the player's bag directly, not UICommon::GetItemCount with its special ids. Without a
    // player, `realCount` stands in even if the bag was asked for.
    const std::int64_t have =
        ofBag ? GameMain::m_GameMainPlayer->GetItemCount(static_cast<std::uint16_t>(itemId)) : realCount;
    // Nothing needed means no count. Exclusive armour shows one only if the look's eCount isn't
    // None, other items regardless of it.
    const bool counts = needCount > 0 && (look.eCount != IconLook::Count::None || !single);
    Label* count = SetPartText(
        cell, "base_cnt",
        counts ? GetString(have >= needCount ? eEnumType_EnoughShowCount : eEnumType_NoEnoughShowCount, have,
                           needCount)
               : "");
    if (count && ofBag) count->SetTint(kWhite);
    // The name is written for exclusive armour alone; for other items the label isn't touched.
    if (Label* name = single ? SetPartText(cell, "base_name", item->strItemName) : nullptr)
        name->SetTint(CItemDetail::GetTheItemDetail()->GetQualityColorEx(itemId, quality));
    SetGlow(cell, quality, quality > 3 || look.bEffect);
}

void UICommon::ClearItemIconEffect(SceneObject* cell) {
    SetGlow(cell, 0, false);
}

// For a lone sprite without a cell around it. If no atlas is found, it keeps the one it has.
void UICommon::SetUISpriteIcon(Sprite* sprite, std::int32_t itemId) {
    if (!sprite) return;
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(itemId);
    if (!item) return DebugCustom::LogWarning("error itemid : " + std::to_string(itemId));
    if (const auto atlas = AtlasOf(itemId)) sprite->SetAtlas(atlas);
    sprite->SetSpriteName(item->strIconInItemBag);
}

void UICommon::ClearItemIcon(SceneObject* cell, bool retainBack, bool showAdd) {
    // Quality 1 keeps the plain frame "Icon_1" as a background, 0 hides it.
    SetFrame(cell, retainBack ? 1 : 0);
    SetIcon(cell, "", nullptr, {.bShowAdd = showAdd});
    // SetIcon has just switched this part on, along with base_null for the empty name, so hiding
    // it must come second.
    ShowPart(cell, "base_icon", false);
    for (std::string_view label : {"base_cnt", "base_lv", "base_reqlv", "base_name"})
        ShowPart(cell, label, false);
    SetGlow(cell, 0, false);
    SetMarks(cell, {});
}

void UICommon::SetIconEnable(SceneObject* cell, bool enable, bool onlyIcon) {
    // With `onlyIcon` the frame stays white while the icon darkens.
    if (Sprite* frame = Part<Sprite>(cell, "base_qa")) frame->SetTint(enable || onlyIcon ? kWhite : kDark);
    if (Sprite* icon = Part<Sprite>(cell, "base_icon")) icon->SetTint(enable ? kWhite : kDark);
}

void UICommon::SetItemSelect(SceneObject* cell, bool selected) {
    ShowPart(cell, "base_select", selected);
}
void UICommon::SetItemActive(SceneObject* cell, bool active) {
    ShowPart(cell, "base_active", active);
}
void UICommon::SetItemReqLv(SceneObject* cell, bool reached) {
    SetTextColor(Part<Label>(cell, "base_reqlv"), reached);
}
// Each of the two types has its own pair of colours for met and not met. With another type the
// label keeps its colour, and a null label is passed over.
void UICommon::SetTextColor(Label* label, bool met, eMeetTextColorType type) {
    using enum ColorConfigure;
    const auto tint = [label](ColorConfigure color) {
        if (label) label->SetTint(CColor_Configure::Instance()->getColorex(color));
    };
    if (type == eMeetTextColorType::eType_MeetSet1) tint(met ? CC_Meet_Color : CC_NotMeet_Color);
    if (type == eMeetTextColorType::eType_MeetSet2) tint(met ? CC_Meet2_Color : CC_NotMeet2_Color);
}

// Some ids stand for amounts kept in the player's data, not in the bag, and are read from there.
// What the switch doesn't list is counted in the bag, by an id cut to 16 bits. 0 without a player.
std::int64_t UICommon::GetItemCount(std::int32_t itemId) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return 0;
    switch (itemId) {
        case kMoneyItem:
            return player->GetAllMoney();
        case kSilverItem:
            return player->GetAllSliver();
        case kPotentialItem:
            return player->GetData(TYPE_AUTOMATICPOTENTIAL);
        case kEnergyItem:
            return player->GetData(TYPE_ENERGY);
        case kJusticeItem:
            return player->Record().baseinfo.liveinfo.ustTransfer;
        case kLotteryTicketItem:
            return player->GetData(TYPE_LOTTERY_TICKET);
        case kWuShiPointItem:
            return player->GetData(TYPE_WUSHIPOINT);
        case kShengWangPointItem:
            return player->GetData(TYPE_SHENGWANGPOINT);
        case kPetLevelup:
            return player->GetData(TYPE_PET_LEVELUP_ITEMNUM);
        case kPetGradelv:
            return player->GetData(TYPE_PET_GRADELV_ITEMNUM);
        default:
            return player->GetItemCount(static_cast<std::uint16_t>(itemId));
    }
}
std::string UICommon::GetItemCountString(std::int32_t itemId) {
    return LogicCommon::FormatCommonNumString(GetItemCount(itemId));
}
bool UICommon::CheckNeed(std::int32_t itemId, std::int64_t need) {
    // Without a player no need is met, not even one of 0. With one, kExpItem passes whatever the
    // amount.
    return GameMain::m_GameMainPlayer && (itemId == kExpItem || GetItemCount(itemId) >= need);
}

// The base harm times a growth that is quadratic in the level, plus nCoefficient4 for each level
// above the first, rounded up. With coefficients 0, 1, 1, 2 and a harm of 100, level 1 gives 1 *
// 100 + 0 = 100 and level 3 gives 3 * 100 + 4 = 304. A null skill gives 0.
std::int32_t UICommon::GetBaseHarm(const CItemSkill* skill, std::int32_t level) {
    if (!skill) return 0;
    const SSkill_Coefficient& c = skill->sHeroHarm_xs;
    const float l = static_cast<float>(level);
    const float growth = c.nCoefficient1 * l * l + c.nCoefficient2 * l - c.nCoefficient3 + 1;
    return CutTo<std::int32_t>(
        std::ceil(growth * static_cast<float>(skill->sHeroHarm.nHarm) + c.nCoefficient4 * (l - 1)));
}
