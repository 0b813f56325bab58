/*
 * Fills single cells for heroes, equipment, elixirs and pets from the records handed in or looked
 * up by id. Each method first keeps the ids of what it shows in the cell, then sets icon, texts
 * and marks. The cells hold no copy of the data beyond those ids, so they must be filled again
 * when it changes.
 */
#include "Brisol/items/UseItemCom.h"
#include "Brisol/messages/PetRecords.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/roster/WQ_APetMgr.h"
#include "Brisol/roster/WQ_APetUI.h"
#include "Brisol/roster/WQ_GameMain_ProfileUI.h"
#include "Brisol/tables/PetTables.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

void Entry_ProfileHeroIconCtrl::UpdateInfo(const CHero& hero, bool bSelected, bool bAlert) {
    OnlyHeroID = hero.OnlyID();
    UICommon::ShowAlert(Owner(), bAlert);
    UICommon::SetHeroBaseIcon(GetHeroBaseIconObject(), hero.HeroID(), hero.GetLevel(),
                              {.nQuality = hero.GetQuality(),
                               .bSelected = bSelected,
                               .bActive = hero.IsState(eHeroState::eHS_Fight)});
}

void Entry_ProfileEquipCtrl::UpdateInfo(const SCharItem& item, bool bActived, std::int32_t nHeroLevel) {
    ItemOnlyId = item.itembaseinfo.nOnlyInt;
    ItemID = item.itembaseinfo.ustItemID;
    // The ids are already kept here, so the cell knows its item even without an icon to draw on.
    if (!GetItemBaseIconObject()) return;
    SceneObject* cell = GetItemBaseIconObject()->Owner();
    const auto* equip = CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(ItemID);
    UICommon::SetItemBaseIcon(cell, item,
                              {.bShowItemName = true, .bShowItemReqLv = true, .bActive = bActived});
    // Set after the icon. An item that is not found as equipment counts as not wearable; for one
    // that needs level 30, a hero of 29 fails and one of 30 passes.
    UICommon::SetItemReqLv(cell, equip && nHeroLevel >= equip->ustNeedWearLevel);
}

void Entry_ProfileElixirCtrl::UpdateInfo(std::uint16_t nItemID, std::int64_t lnHeroOnlyID) {
    ItemID = nItemID;
    HeroOnlyID = lnHeroOnlyID;
    const CItemCommon* pill = CItemDetail::GetTheItemDetail()->GetItemByID(nItemID);
    // An unknown item leaves the texts, icon and button as they were, though the ids have already
    // changed.
    if (!pill) return;
    UICommon::SetQualityText(GetLabel_ValueObject(), UseItemCom::EffectOf(*pill).Text(), pill->ustLevel);
    const std::int64_t count = UICommon::GetItemCount(nItemID);
    if (GetItemBaseIconObject())
        UICommon::SetItemBaseIcon(GetItemBaseIconObject()->Owner(), nItemID,
                                  {.nCount = count, .eCount = IconLook::Count::Number});
    // With none held the count shows 0 and the button to use it is hidden.
    ShowWidget(GetButton_UseItemObject(), count > 0);
}

void Entry_ProfileAPetCtrl::UpdateInfo(const STovu_AttributePetData& pet, bool bSelected, bool bActived) {
    APetOnlyID = pet.n64APetOnlyID;
    SetText(Getbase_nameObject(),
            WQ_APetMgr::GetAPetName(pet.byAttPetCsvID, pet.byQuality, pet.stGradeLevel));
    ShowWidget(Getbase_selectObject(), bSelected);
    ShowWidget(Getbase_activeObject(), bActived);
    // The cell shows one of three states: active, owned by a named hero, or idle. An active pet
    // gets no owner's name, and a pet for which no name is found counts as idle.
    const std::string owner = bActived ? "" : LogicCommon::GetHeroNameByOnlyID(pet.n64MasterHeroOnlyID);
    SetText(Getbase_ownerObject(), owner);
    ShowWidget(Getbase_ownerObject(), !owner.empty());
    ShowWidget(Getbase_idleObject(), !bActived && owner.empty());
    if (const CAttributePet_wqPair* row =
            CAttributePet_wqTable::Instance()->GetAttributePet_wqPair(pet.byAttPetCsvID))
        UICommon::SetItemBaseIcon(Owner(), row->m_strIconFile,
                                  {.nQuality = pet.byQuality,
                                   .nCount = pet.stLevel,
                                   .eCount = IconLook::Count::Number,
                                   .bSelected = bSelected,
                                   .bActive = bActived});
}

// Looks the pet up by id and copes with gaps: pet, row and master may each be null, and the texts
// and icon below have a case for that.
void Item_APet_SMallIconCtrl::ShowAPet(std::int64_t n64APetOnlyID, bool bIsSel) {
    APetOnlyID = n64APetOnlyID;
    const WQ_APetMgr& pets = *WQ_APetMgr::Instance();
    const STovu_AttributePetData* pet = pets.GetAPetData(n64APetOnlyID);
    const CAttributePet_wqPair* row =
        pet ? CAttributePet_wqTable::Instance()->GetAttributePet_wqPair(pet->byAttPetCsvID) : nullptr;
    const std::int64_t owner = pet ? pet->n64MasterHeroOnlyID : 0;
    const CHero* master = owner > 0 ? GameHeroMgr::GetInstance()->FindHero(owner) : nullptr;
    // Unlike GetAPetName this writes the grade even when it is 0, so a new pet reads "+0".
    SetText(GetLabel_APetNameObject(),
            row ? FormatText("{0}{1}+{2}[-]", UICommon::QualityColorString(pet->byQuality), row->m_strName,
                             pet->stGradeLevel)
                : "");
    // The general text stands in both for a pet without a master and for a master who is not among
    // the known heroes.
    SetText(GetLabel_MasterNameObject(), master ? UICommon::QualityColorString(master->GetQuality()) +
                                                      LogicCommon::GetHeroName(*master) + "[-]"
                                                : UICommon::GetString(eString_client_EnumType{1514}));
    if (row)
        UICommon::SetItemBaseIcon(
            GetItemObjObject(), row->m_strIconFile,
            {.nQuality = pet->byQuality, .nCount = pet->stLevel, .eCount = IconLook::Count::Number});
    else
        UICommon::ClearItemIcon(GetItemObjObject());
    // The test for a pet matters for id 0: it would equal the shown id when no pet walks beside
    // the player.
    ShowWidget(GetSprite_NowShowObject(), pet && pets.NowShowAPetOnlyID() == n64APetOnlyID);
    ShowWidget(GetSprite_SelObject(), bIsSel);
    Owner()->SetActive(true);
}
