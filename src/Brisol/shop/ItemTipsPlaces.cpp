// Where the bag's things lead that are used elsewhere.
#include "Brisol/home/WQ_Home_RecruitHeroLogic.h"
#include "Brisol/items/ItemTipsLogic.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/shop/Features.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SharedEnums.h"

namespace {

/// None for what the heroes take on their own page.
std::optional<Features::Feature> FeatureFor(const CItemCommon& pill) {
    using enum emDanYaoShowType;
    using enum Features::Feature;
    switch (static_cast<emDanYaoShowType>(pill.nAddResult_Type)) {
        case eType_Exp:
            return pill.nAddResult_VarType == 0 ? std::nullopt : std::optional(Practise);  // incense
        case eType_Relation:
            return RecruitHeroFast;
        case eTypeDanYao_YaBiao:
            return YaBiao;
        default:
            return {};
    }
}

}  // namespace

void ItemTipsLogic::Button_Equip_RongLianOnButtonClick(SceneObject*) {
    SetVisible(false);
    if (Features::IsUnlocked(Features::Feature::Smelt, true))
        LeadTo(eUI_WQ_Home_Smelt,
               GameMain::m_GameMainPlayer->GetBag().GetItemIndexByOnlyID(m_itemOnlyId) + 1);
}

void ItemTipsLogic::Button_Restore_UseOnButtonClick(SceneObject*) {
    SetVisible(false);
    const CItemCommon* pill = CItemDetail::GetTheItemDetail()->GetItemByID(m_itemId);
    const auto feature = pill ? FeatureFor(*pill) : std::nullopt;
    if (!feature) {
        if (auto* tabs = WQ_GameMainLogic::GetInstance())
            tabs->ClickTab(WQ_GameMainLogic::EShowType::eType_Profile);
    } else if (Features::OpenFeature(*feature) && *feature == Features::Feature::RecruitHeroFast) {
        WQ_Home_RecruitHeroLogic::GetInstance()->ShowPage(false);  // of those who take gifts
    }
}
