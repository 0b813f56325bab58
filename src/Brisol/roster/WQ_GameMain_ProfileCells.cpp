#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/PetRecords.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/roster/WQ_APetMgr.h"
#include "Brisol/roster/WQ_APetUI.h"
#include "Brisol/roster/WQ_GameMain_ProfileUI.h"
#include "Brisol/tables/PetTables.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;
using enum emDanYaoShowType;

namespace {

/// "+5", "-20", or with the number as a fraction "+500%"; empty for 0.
std::string Signed(std::int32_t value, bool fraction) {
    if (value == 0) return {};
    const std::int64_t shown = fraction ? std::int64_t{value} * 100 : value;
    return (value > 0 ? "+" : "") + std::to_string(shown) + (fraction ? "%" : "");
}

std::string EffectOf(const CItemCommon& pill, emDanYaoShowType type) {
    const std::int32_t which = pill.nAddResult_VarType, value = pill.nAddResult_Var;
    const std::string plain = std::to_string(value), percent = which != 0 ? plain + "%" : plain;
    const auto raises = [](const std::string& what, const std::string& by) { return what + " +" + by; };
    switch (type) {
        case eType_Exp:
            return raises(UICommon::GetString(eEnumType_Nature_Exp), percent);
        case eType_Health:
            return raises(UICommon::GetString(eEnumType_Nature_Health), percent);
        case eType_Energy:
            return raises(UICommon::GetString(eEnumType_Nature_Energy), percent);
        case eType_BaseAtt:
            return raises(TableCommon::GetBaseAttriTitle(which), plain);
        case eType_XiuWeiSkill:
            return raises(TableCommon::GetPotentialTitle(which), plain);
        case eType_FightAtt:
            return raises(TableCommon::GetFightAttriTitle(which), plain);
        case eTypeDanYao_ZiZhi:
            return raises(UICommon::GetString(eEnumType_WQ_HeroZiZhi), std::to_string(which) + "~" + plain);
        case eType_Justice:
            return UICommon::GetString(eEnumType_Nature_Justice) + " " + Signed(value, which != 0);
        case eType_TuPo:
            return CString_clientTable::GetString(
                Cfg_Data::Instance()->GetBreachUseItemTipsID(pill.ustItemID));
        default:
            return {};
    }
}

}  // namespace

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
    if (!GetItemBaseIconObject()) return;
    SceneObject* cell = GetItemBaseIconObject()->Owner();
    const auto* equip = CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(ItemID);
    UICommon::SetItemBaseIcon(cell, item,
                              {.bShowItemName = true, .bShowItemReqLv = true, .bActive = bActived});
    UICommon::SetItemReqLv(cell, equip && nHeroLevel >= equip->ustNeedWearLevel);
}

void Entry_ProfileElixirCtrl::UpdateInfo(std::uint16_t nItemID, std::int64_t lnHeroOnlyID,
                                         emDanYaoShowType eType) {
    ItemID = nItemID;
    HeroOnlyID = lnHeroOnlyID;
    const CItemCommon* pill = CItemDetail::GetTheItemDetail()->GetItemByID(nItemID);
    if (!pill) return;
    UICommon::SetQualityText(GetLabel_ValueObject(), EffectOf(*pill, eType), pill->ustLevel);
    const std::int64_t count = UICommon::GetItemCount(nItemID);
    if (GetItemBaseIconObject())
        UICommon::SetItemBaseIcon(GetItemBaseIconObject()->Owner(), nItemID,
                                  {.nCount = count, .eCount = IconLook::Count::Number});
    ShowWidget(GetButton_UseItemObject(), count > 0);
}

void Entry_ProfileAPetCtrl::UpdateInfo(const STovu_AttributePetData& pet, bool bSelected, bool bActived) {
    APetOnlyID = pet.n64APetOnlyID;
    SetText(Getbase_nameObject(),
            WQ_APetMgr::GetAPetName(pet.byAttPetCsvID, pet.byQuality, pet.stGradeLevel));
    ShowWidget(Getbase_selectObject(), bSelected);
    ShowWidget(Getbase_activeObject(), bActived);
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

void Item_APet_SMallIconCtrl::ShowAPet(std::int64_t n64APetOnlyID, bool bIsSel) {
    APetOnlyID = n64APetOnlyID;
    const WQ_APetMgr& pets = *WQ_APetMgr::Instance();
    const STovu_AttributePetData* pet = pets.GetAPetData(n64APetOnlyID);
    const CAttributePet_wqPair* row =
        pet ? CAttributePet_wqTable::Instance()->GetAttributePet_wqPair(pet->byAttPetCsvID) : nullptr;
    const std::int64_t owner = pet ? pet->n64MasterHeroOnlyID : 0;
    const CHero* master = owner > 0 ? GameHeroMgr::GetInstance()->FindHero(owner) : nullptr;
    SetText(GetLabel_APetNameObject(),
            row ? FormatText("{0}{1}+{2}[-]", UICommon::QualityColorString(pet->byQuality), row->m_strName,
                             pet->stGradeLevel)
                : "");
    SetText(GetLabel_MasterNameObject(), master ? UICommon::QualityColorString(master->GetQuality()) +
                                                      LogicCommon::GetHeroName(*master) + "[-]"
                                                : "空闲");
    if (row)
        UICommon::SetItemBaseIcon(
            GetItemObjObject(), row->m_strIconFile,
            {.nQuality = pet->byQuality, .nCount = pet->stLevel, .eCount = IconLook::Count::Number});
    else
        UICommon::ClearItemIcon(GetItemObjObject());
    ShowWidget(GetSprite_NowShowObject(), pet && pets.NowShowAPetOnlyID() == n64APetOnlyID);
    ShowWidget(GetSprite_SelObject(), bIsSel);
    Owner()->SetActive(true);
}
