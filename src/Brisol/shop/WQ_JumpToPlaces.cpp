// Where the ways lead that WQ_JumpToLogic lists.
#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/shop/Features.h"
#include "Brisol/shop/WQ_FuliLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/JumpTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

using enum eString_client_EnumType;

namespace {

using Tab = WQ_GameMainLogic::EShowType;
using Feature = Features::Feature;

struct Place {
    eJumpToUI_wq_JumpType type;
    const char* log;
    Tab tab;
    eAllUIs window;
    std::optional<Feature> feature = {};  // that may be closed to the player
};
using enum eJumpToUI_wq_JumpType;
constexpr Place kPlaces[] = {
    {eJumpType_WQ_Home_Alchemy, "JumpToAlchemy", Tab::eType_Home, eUI_WQ_Home_Alchemy, Feature::Alchemy},
    {eJumpType_WQ_Fuli, "JumpToFuLi", Tab::eType_Home, eUI_WQ_Fuli, Feature::Welfare},
    {eJumpType_WQ_GameMain_Fight, "JumpToFight", Tab::eType_Fight, eUI_WQ_GameMain_Fight},
    {eJumpType_WQ_Home_Smelt, "JumpToSmelt", Tab::eType_Home, eUI_WQ_Home_Smelt, Feature::Smelt},
    {eJumpType_WQ_Shops, "JumpToShop", Tab::eType_Home, eUI_WQ_Shops, Feature::Shop},
    {eJumpType_WQ_Home_Smith, "JumpToSmith", Tab::eType_Home, eUI_WQ_Home_Smith, Feature::Smith},
    {eJumpType_WQ_Profile_Vein, "JumpToVein", Tab::eType_Profile, eUI_WQ_Profile_Vein},
    {eJumpType_WQ_Profile_Skill, "JumpToSkill", Tab::eType_Profile, eUI_WQ_Profile_Skill},
    {eJumpType_WQ_QuickBattle, "JumpToQuickBattle", Tab::eType_Fight, eUI_WQ_QuickBattle},
    {eJumpType_WQ_Home_Practice, "JumpToPractice", Tab::eType_Home, eUI_WQ_Home_Practice, Feature::Practise},
    {eJumpType_WQ_GameMain_Profile, "JumpToGameMainProfile", Tab::eType_Profile, eUI_WQ_GameMain_Profile},
    {eJumpType_WQ_Fight_BabelTower, "JumpToBabelTower", Tab::eType_Fight, eUI_WQ_Fight_BabelTower,
     Feature::BabelTower},
    {eJumpType_WQ_Discount, "JumpToDiscount", Tab::eType_Home, eUI_WQ_Discount, Feature::Discount},
    {eJumpType_WQ_Home_RandomShop, "JumpToRandomShop", Tab::eType_Home, eUI_WQ_Home_RandomShop,
     Feature::RandomShop},
};

/// A climb that must be ended first.
bool IsInTower() {
    if (!GameMain::m_GameMainPlayer) return false;
    const auto state = GameMain::m_GameMainPlayer->Features().m_sBabelTowerLog.m_stBabelTowerProg.m_ucState;
    return state == SBabelTowerProg::eTowerState_Fighting || state == SBabelTowerProg::eTowerState_Result;
}

/// They are those of the hero on the heroes' tab, which opens with the main hero.
bool LeadsToMeridians() {
    const auto* heroes = WQ_GameMain_ProfileLogic::GetInstance();
    return LogicCommon::CheckSystemUnlocked(
        static_cast<std::int32_t>(eSystemLimit_wq_OpenType::eOpenType_HeroVein),
        heroes && heroes->IsShow() ? heroes->CurOnlyHeroID() : 0, true);
}

}  // namespace

eAllUIs WQ_JumpToLogic::JumpTo(const CJumpToUI_wqPair& way) {
    const auto type = CJumpToUI_wqTable::GetJumpType(way.m_strJumpType);
    if (type == eJumpType_WQ_GeneralBuyGoodsInfo) {
        JumpToGeneralBuyGoodsInfo();
        return eUI_None;
    }
    const auto place = std::find_if(std::begin(kPlaces), std::end(kPlaces),
                                    [type](const Place& one) { return one.type == type; });
    if (place == std::end(kPlaces)) return eUI_None;
    DebugCustom::Log(place->log);
    if (type == eJumpType_WQ_Fight_BabelTower && IsInTower()) {
        MessageTipsLogic::Tip(eEnumType_WQ_JumpUI_Err_BabelTower_Cond1);
        return eUI_None;
    }
    if (place->feature && !Features::CanOpen(*place->feature)) return eUI_None;
    if (place->window == eUI_WQ_Profile_Vein && !LeadsToMeridians()) return eUI_None;
    auto* tabs = WQ_GameMainLogic::GetInstance();
    if (!tabs || !tabs->ClickTab(place->tab)) return eUI_None;
    if (place->feature && !Features::OpenFeature(*place->feature)) return eUI_None;
    GameLogicManager& windows = *GameLogicManager::GetInstance();
    const eAllUIs window = place->window == eUI_WQ_Profile_Skill && windows.ModuleCfg().SingleSkillVersion()
                               ? eUI_WQ_Profile_Skill_SignleVer
                               : place->window;
    if (place->window == eUI_WQ_Profile_Skill)
        WQ_GameMain_ProfileLogic::GetInstance()->ShowSkills();
    else if (!place->feature)
        windows.SetUIVisable(window, true);
    if (auto* welfare = WQ_FuliLogic::GetInstance(); welfare && place->window == eUI_WQ_Fuli) {
        if (way.m_strJumpParams == "RiChange") welfare->ShowPage(WQ_FuliLogic::emFuliPage::emRiChange);
        if (way.m_strJumpParams == "XunBao") welfare->ShowPage(WQ_FuliLogic::emFuliPage::emXunBao);
    }
    if (way.m_strJumpParams == "PaTa") Features::OpenFeature(Feature::PaTa);
    if (const auto person = ParseNumber<std::int32_t>(way.m_strJumpParams)) visit(*person);
    return window;
}
