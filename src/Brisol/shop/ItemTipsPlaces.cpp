// Where the bag's things lead that are used elsewhere.
#include "Brisol/home/WQ_Home_RecruitHeroLogic.h"
#include "Brisol/items/ItemTipsLogic.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/roster/WQ_Profile_DanYaoLogic.h"
#include "Brisol/shop/Features.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/MessageTipsLogic.h"

namespace {

using enum emDanYaoShowType;
using Feature = Features::Feature;

/// The first of the roster for whom it holds; null for none.
template <typename Test>
const CHero* FindHero(Test test) {
    // The list is kept in a local, so the iterator stays good until the hero it points to is
    // returned. When several heroes pass the test, the first in the list's order is taken.
    const auto heroes = GameHeroMgr::GetInstance()->GetHeroList();
    const auto found = std::ranges::find_if(heroes, test);
    return found == heroes.end() ? nullptr : *found;
}

/// Who could take the pill now; else the main hero.
const CHero* TakerOf(emDanYaoShowType type) {
    // A hero with health 99 counts as a taker, one with 100 doesn't.
    constexpr int kHealthy = 100;
    const CHero* taker =
        type == eType_Exp      ? FindHero([](const CHero* hero) { return !hero->IsMainHero(); })
        : type == eType_TuPo   ? FindHero([](const CHero* hero) { return hero->BreachMiJiID() != 0; })
        : type == eType_Health ? FindHero([](const CHero* hero) { return hero->GetHealth() < kHealthy; })
                               : nullptr;
    // Types without a test of their own end here as well. For eType_Exp the test leaves out the
    // main hero, so getting him back means that the roster has nobody else, and GoToHero turns
    // that into a tip.
    return taker ? taker : GameHeroMgr::GetInstance()->GetMainHero();
}

/// To the list of such pills on a hero's page.
void GoToHero(emDanYaoShowType type, std::uint16_t pill) {
    using enum eString_client_EnumType;
    auto* tabs = WQ_GameMainLogic::GetInstance();
    auto* profile = WQ_GameMain_ProfileLogic::GetInstance();
    const CHero* hero = TakerOf(type);
    if (!tabs || !profile || !hero) return;
    const bool isForAttributes = type == eType_BaseAtt || type == eType_XiuWeiSkill || type == eType_FightAtt;
    if (type == eType_Exp && hero->IsMainHero())
        return MessageTipsLogic::Tip(eEnumType_WQ_Profile_AddEXP_Condition_Err1);
    constexpr auto kAttributes = static_cast<std::int32_t>(eSystemLimit_wq_OpenType::eOpenType_HeroAttribute);
    // Asked before the tab changes, so a refusal leaves the player on the present page.
    if (isForAttributes && !LogicCommon::CheckSystemUnlocked(kAttributes, hero->OnlyID(), true)) return;
    if (!tabs->ClickTab(WQ_GameMainLogic::EShowType::eType_Profile)) return;
    profile->ShowProfile(hero->OnlyID());
    if (isForAttributes)
        WQ_Profile_DanYaoLogic::GetInstance()->ShowDanYao(hero->OnlyID(), type, pill);
    else if (type == eType_TuPo && hero->BreachMiJiID() == 0)
        profile->ShowSkills();  // where breakthroughs begin
    else
        profile->ShowElixirSelector(type);
}

// The type decides the place, and what has no branch of its own goes to GoToHero. Experience pills
// split by nAddResult_VarType: 0 leads to a hero's page, another value to Practise.
void GoToUseOf(const CItemCommon& pill) {
    const auto type = static_cast<emDanYaoShowType>(pill.nAddResult_Type);
    if (type == eType_Exp && pill.nAddResult_VarType != 0)
        Features::OpenFeature(Feature::Practise);  // incense
    else if (type == eTypeDanYao_YaBiao)
        Features::OpenFeature(Feature::YaBiao);
    else if (type != eType_Relation)
        GoToHero(type, pill.ustItemID);
    else if (Features::OpenFeature(Feature::RecruitHeroFast))
        WQ_Home_RecruitHeroLogic::GetInstance()->ShowPage(false);  // of those who take gifts
}

}  // namespace

// The tips close first, also when the feature turns out to be locked. The window gets the bag
// index plus one, so the item at index 0 is passed as 1.
void ItemTipsLogic::Button_Equip_RongLianOnButtonClick(SceneObject*) {
    SetVisible(false);
    if (Features::IsUnlocked(Feature::Smelt, true))
        LeadTo(eUI_WQ_Home_Smelt,
               GameMain::m_GameMainPlayer->GetBag().GetItemIndexByOnlyID(m_itemOnlyId) + 1);
}

// An item id without a table entry only closes the tips.
void ItemTipsLogic::Button_Restore_UseOnButtonClick(SceneObject*) {
    SetVisible(false);
    if (const CItemCommon* pill = CItemDetail::GetTheItemDetail()->GetItemByID(m_itemId)) GoToUseOf(*pill);
}
