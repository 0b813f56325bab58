/*
 * Fills a sheet about one piece of equipment and starts its exchange, its taking off or its
 * upgrade. ShowEquipInfo stores two ids, and Refresh and the exchange button look the piece up
 * from them again, so no item pointer is kept between calls. The texts come partly from the item's
 * definition (needs, base values) and partly from the item itself (rank, affixes). TakeOff is
 * static and uses only its arguments, so it works without this window.
 */
#include "Brisol/items/WQ_Common_EquipInfoLogic.h"

#include "Brisol/items/HeroEquips.h"
#include "Brisol/items/WQ_Common_EquipUpgradeLogic.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"

using enum eString_client_EnumType;

namespace {

// The wear level is written even when it is 0, whereas attribute needs of 0 are left out. Each
// part ends in a space, so parts can be appended without a separator check.
std::string Condition(const CItemEquip& equip) {
    std::string text =
        FormatText("{0} {1} ", UICommon::GetString(eEnumType_WQ_LevelName), equip.ustNeedWearLevel);
    for (const SAttributeData& need : equip.sNeedWearPro)
        if (need.fVar > 0)
            text += FormatText("{0} {1} ", TableCommon::GetBaseAttriTitle(need.stIndex), need.fVar);
    return text;
}

// Reads the definition only, so two pieces with the same item id give the same text whatever their
// refining level.
std::string BaseAttributes(const CItemEquip& equip) {
    std::string text;
    for (const SAddAttributeStep& step : equip.sAddAttrValue)
        if (step.stBaseValue > 0)
            text +=
                FormatText("{0} {1}\n", TableCommon::GetFightAttriTitle(step.stAttrIndex), step.stBaseValue);
    return text;
}

std::string Affixes(const CCharItem& item) {
    constexpr std::int32_t kBase = 3;
    std::string text;
    for (const SAffixAttribute& affix : item.equipdata.sEquipAffixAttribute) {
        // Null affixes and ids without a table row both end as a null row and add no line.
        const auto* row = affix.IsNull()
                              ? nullptr
                              : CEquipAffix_wqTable::Instance()->GetEquipAffix_wqPair(affix.ustAttriID);
        // The row's type decides which set of titles its index is looked up in: type 3 means base
        // attributes, any other value fight attributes.
        if (row)
            text +=
                FormatText("{0} {1} +{2}\n", row->m_strItemName,
                           row->m_nAddAttr_Type == kBase ? TableCommon::GetBaseAttriTitle(row->AttriIndex())
                                                         : TableCommon::GetFightAttriTitle(row->AttriIndex()),
                           affix.ustAttriValue);
    }
    return text;
}

}  // namespace

void WQ_Common_EquipInfoLogic::InitData() {
    using Self = WQ_Common_EquipInfoLogic;
    BindClick(GetUI()->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(GetUI()->GetButton_ExchangeObject(), &Self::Button_ExchangeOnButtonClick);
    BindClick(GetUI()->GetButton_TakeOffObject(), &Self::Button_TakeOffOnButtonClick);
    BindClick(GetUI()->GetButton_UpgradeObject(), &Self::Button_UpgradeOnButtonClick);
}

// The ids must be stored before the window is made visible, or a refresh caused by showing it
// would read the previous piece.
void WQ_Common_EquipInfoLogic::ShowEquipInfo(std::int64_t itemOnlyId, std::int64_t heroOnlyId) {
    m_itemOnlyId = itemOnlyId;
    m_heroOnlyId = heroOnlyId;
    SetVisible(true);
}

void WQ_Common_EquipInfoLogic::Refresh() {
    const CCharItem* item = WQ_Common_EquipUpgradeLogic::FindEquip(m_itemOnlyId, m_heroOnlyId);
    const auto* equip =
        item ? CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(item->itembaseinfo.ustItemID)
             : nullptr;
    // When the piece can't be found, the labels keep what they last showed.
    if (!equip || !GetUI()) return;
    UICommon::SetItemBaseIcon(GetUI()->GetItemBaseIconObject(), *item, {.bShowItemName = true});
    SetText(GetUI()->GetLabel_EquipRankObject(), TableCommon::GetJingLianTitle(*item));
    SetText(GetUI()->GetLabel_EquipTypeObject(), TableCommon::GetEquipTitle(equip->ustCanEquipPart));
    SetText(GetUI()->GetLabel_ConditionObject(), Condition(*equip));
    SetText(GetUI()->GetLabel_BaseAttributeObject(), BaseAttributes(*equip));
    SetText(GetUI()->GetLabel_AffixAttributeObject(), Affixes(*item));
    // A piece in the bag has a hero id of 0, so there is nothing to take off and the button is
    // hidden.
    if (Button* takeOff = GetUI()->GetButton_TakeOffObject()) takeOff->Owner()->SetActive(m_heroOnlyId > 0);
}

// Takes the set the hero is wanted to wear, blanks this piece in it and passes the whole set to
// HeroEquips::Wear. An unknown hero or a missing player also gives false, but without a tip.
bool WQ_Common_EquipInfoLogic::TakeOff(std::int64_t itemOnlyId, std::int64_t heroOnlyId) {
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(heroOnlyId);
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!hero || !player) return false;
    // The piece needs one free bag cell to go to.
    if (player->GetNullItemCount() < 1) {
        MessageTipsLogic::Tip(eEnumType_AckFetchItem4);
        return false;
    }
    HeroEquips::Set set = HeroEquips::Wanted(*hero);
    // Replaced by 0 rather than erased, so the other pieces keep their places: {11, 25, 30}
    // without 25 becomes {11, 0, 30}.
    std::replace(set.begin(), set.end(), itemOnlyId, std::int64_t{0});
    HeroEquips::Wear(*hero, set);
    return true;
}

void WQ_Common_EquipInfoLogic::Button_ExchangeOnButtonClick(SceneObject*) {
    const SCharItem* item = WQ_Common_EquipUpgradeLogic::FindEquip(m_itemOnlyId, m_heroOnlyId);
    const auto* equip =
        item ? CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(item->itembaseinfo.ustItemID)
             : nullptr;
    // The window closes even if the piece is gone; only the jump to the profile window needs the
    // definition, for the part it covers.
    SetVisible(false);
    if (equip) LeadTo(eUI_WQ_GameMain_Profile, equip->ustCanEquipPart);
}
void WQ_Common_EquipInfoLogic::Button_TakeOffOnButtonClick(SceneObject*) {
    // After a refusal the sheet stays open, so the player still sees the piece the tip is about.
    if (TakeOff(m_itemOnlyId, m_heroOnlyId)) SetVisible(false);
}
void WQ_Common_EquipInfoLogic::Button_UpgradeOnButtonClick(SceneObject*) {
    // Hides this sheet before the upgrade window opens on the same two ids.
    SetVisible(false);
    if (auto* window = WQ_Common_EquipUpgradeLogic::GetInstance())
        window->ShowEquipUpgrade(m_itemOnlyId, m_heroOnlyId);
}
