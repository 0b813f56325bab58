/*
 * Lists the battle squad with the weapon type, face and health of each hero. Refresh takes the
 * squad's hero ids from WQ_HeroBattleData, looks each one up in GameHeroMgr and hands the result
 * to Fill, which writes one row. Nothing is kept between calls, so a change of health shows only
 * after another Refresh.
 */
#include "Brisol/fights/WQ_Fight_HeroHealthLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_HeroBattleData.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/UICommon.h"

namespace {

// A null hero stands for a free place: its icon and both texts are cleared, so that nothing of an
// earlier hero stays in the row.
void Fill(Entry_FightHeroHealthCtrl& row, const CHero* hero) {
    using enum eString_client_EnumType;
    const std::string weapon =
        hero ? LogicCommon::GetEquipTypePicBg(hero->GetEquipIDByPart(enumTovu_Equip::eWeaponPart)) : "";
    if (Sprite* sign = row.GetSprite_EquipTypeObject()) {
        sign->SetSpriteName(weapon);
        // Set both ways on each call, because a row may have shown or hidden its sign before.
        sign->Owner()->SetActive(!weapon.empty());
    }
    if (!hero) {
        UICommon::ClearItemIcon(row.GetHeroBaseIconObject(), true);
        SetText(row.GetLabel_StateObject(), "");
        return SetText(row.GetLabel_HeroStatusVarObject(), "");
    }
    UICommon::SetHeroBaseIcon(row.GetHeroBaseIconObject(), *hero);
    const float strength = Cfg_Data::Instance()->GetHeroHealthCoefficient(hero->GetHealth());
    SetText(row.GetLabel_StateObject(),
            FormatText("{0}({1:###.##%})", LogicCommon::FormatHealthStatus(hero->GetHealth()), strength));
    SetText(row.GetLabel_HeroStatusVarObject(),
            UICommon::GetString(eEnumType_WQ_Profile_StatusVar, hero->GetHealth(), 100));
}

}  // namespace

void WQ_Fight_HeroHealthLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_Fight_HeroHealthLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_Fight_HeroHealthLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    // The scroll position is put back only on opening; hiding needs no such work, and the window
    // may not be there yet.
    if (!bShow || !GetUI()) return;
    if (const Grid* list = GetUI()->GetGrid_FightHeroHealthObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

void WQ_Fight_HeroHealthLogic::Refresh() {
    const GameHeroMgr::Squad& squad = WQ_HeroBattleData::GetInstance()->GetBattleHeroIDsList();
    FillList<Entry_FightHeroHealthCtrl>(
        GetUI()->GetGrid_FightHeroHealthObject(), GetUI()->GetEntry_FightHeroHealthObject(), squad.size(),
        [](Entry_FightHeroHealthCtrl&) {},
        [&squad](Entry_FightHeroHealthCtrl& row, std::size_t i) {
            // A place without a positive id still gets its row, so rows and places of the squad
            // keep the same order. An id that FindHero does not know ends up the same way.
            Fill(row, squad[i] > 0 ? GameHeroMgr::GetInstance()->FindHero(squad[i]) : nullptr);
        });
}
