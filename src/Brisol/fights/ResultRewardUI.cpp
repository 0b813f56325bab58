/*
 * Fills two kinds of list cell, one by a hero's own id and one by an item id, and clears the
 * picture when the lookup finds nothing, so that a cell filled again doesn't keep what it showed
 * before.
 */
#include "Brisol/fights/ResultRewardUI.h"

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/ui/UICommon.h"

void HeroHealthCtrl::UpdateInfo(std::int64_t lHeroOnlyID) {
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(lHeroOnlyID);
    if (hero)
        UICommon::SetHeroBaseIcon(GetHeroBaseIconObject(), *hero);
    else
        UICommon::ClearItemIcon(GetHeroBaseIconObject(), true);
    SetText(GetLabel_HealthObject(),
            hero ? UICommon::GetString(eString_client_EnumType::eEnumType_WQ_Profile_StatusVar1,
                                       hero->GetHealth(), 100)
                 : "");
}

void Entry_LotteryItemCtrl::UpdateInfo(std::uint16_t ustItemID) {
    // The id is kept even when the item table lacks it and the picture is cleared.
    ItemID = ustItemID;
    if (CItemDetail::GetTheItemDetail()->GetItemByID(ustItemID))
        UICommon::SetItemBaseIcon(GetItemBaseIconObject(), ustItemID);
    else
        UICommon::ClearItemIcon(GetItemBaseIconObject(), true);
}
