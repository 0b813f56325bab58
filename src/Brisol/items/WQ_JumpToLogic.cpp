#include "Brisol/items/WQ_JumpToLogic.h"

#include "Brisol/items/WQ_GeneralBuyGoodsInfoLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/shop/WQ_FuliLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/JumpTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/worldmap/WQ_GameMain_HomeLogic.h"

using enum eString_client_EnumType;

namespace {

using Tab = WQ_GameMainLogic::EShowType;
using Feature = WQ_GameMain_HomeLogic::Feature;

struct Place {
    eJumpToUI_wq_JumpType type;
    Tab tab;
    eAllUIs window;
    std::optional<Feature> feature = {};  // that may be closed to the player
};
using enum eJumpToUI_wq_JumpType;
constexpr Place kPlaces[] = {
    {eJumpType_WQ_Home_Alchemy, Tab::eType_Home, eUI_WQ_Home_Alchemy, Feature::Alchemy},
    {eJumpType_WQ_Fuli, Tab::eType_Home, eUI_WQ_Fuli, Feature::Welfare},
    {eJumpType_WQ_GameMain_Fight, Tab::eType_Fight, eUI_WQ_GameMain_Fight},
    {eJumpType_WQ_Home_Smelt, Tab::eType_Home, eUI_WQ_Home_Smelt, Feature::Smelt},
    {eJumpType_WQ_Shops, Tab::eType_Home, eUI_WQ_Shops, Feature::Shop},
    {eJumpType_WQ_Home_Smith, Tab::eType_Home, eUI_WQ_Home_Smith, Feature::Smith},
    {eJumpType_WQ_Profile_Vein, Tab::eType_Profile, eUI_WQ_Profile_Vein},
    {eJumpType_WQ_Profile_Skill, Tab::eType_Profile, eUI_WQ_Profile_Skill},
    {eJumpType_WQ_QuickBattle, Tab::eType_Fight, eUI_WQ_QuickBattle},
    {eJumpType_WQ_Home_Practice, Tab::eType_Home, eUI_WQ_Home_Practice, Feature::Practise},
    {eJumpType_WQ_GameMain_Profile, Tab::eType_Profile, eUI_WQ_GameMain_Profile},
    {eJumpType_WQ_Fight_BabelTower, Tab::eType_Fight, eUI_WQ_Fight_BabelTower, Feature::BabelTower},
    {eJumpType_WQ_Discount, Tab::eType_Home, eUI_WQ_Discount, Feature::Discount},
    {eJumpType_WQ_Home_RandomShop, Tab::eType_Home, eUI_WQ_Home_RandomShop, Feature::RandomShop},
};

std::vector<const CJumpToUI_wqPair*> WaysTo(std::int32_t jumpId) {
    return CJumpToUI_wqTable::Instance()->GetJumpOptionByID(jumpId);
}

/// A climb that must be ended first.
bool IsInTower() {
    if (!GameMain::m_GameMainPlayer) return false;
    const auto state = GameMain::m_GameMainPlayer->Features().m_sBabelTowerLog.m_stBabelTowerProg.m_ucState;
    return state == SBabelTowerProg::eTowerState_Fighting || state == SBabelTowerProg::eTowerState_Result;
}

}  // namespace

void WQ_JumpToLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_JumpToLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_JumpToLogic::ShowInfo(std::int32_t nJumpID, const std::string& strTitle,
                              std::vector<eAllUIs> lstOriginUI, std::int32_t nCount) {
    const auto ways = WaysTo(nJumpID);
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(nJumpID);
    const std::string name = item ? item->strItemName : std::string();
    if (ways.empty()) MessageTipsLogic::Tip(UICommon::GetString(eEnumType_Missing) + name);
    SetVisible(!ways.empty());
    if (ways.empty() || !GetUI()) return;
    m_lstOriginUI = std::move(lstOriginUI);
    m_nJumpID = nJumpID;
    m_nCount = std::max(1, nCount);
    SetText(GetUI()->GetLabel_TipsObject(),
            strTitle.empty() ? UICommon::GetString(eEnumType_WQ_JumpUI_Title, name) : strTitle);
    FillList<Entry_JumpOptionItemCtrl>(
        GetUI()->GetGrid_EntryListObject(), GetUI()->GetEntry_JumpOptionItemObject(), ways.size(),
        [this](Entry_JumpOptionItemCtrl& row) {
            BindClick(row.GetButton_JumpObject(), &WQ_JumpToLogic::Evt_JumpToClick);
        },
        [&ways](Entry_JumpOptionItemCtrl& row, std::size_t i) {
            row.JumpIndex = ways[i]->m_nID;
            SetText(row.GetLabel_TitleObject(), ways[i]->m_strTitle);
            SetText(row.GetLabel_DescObject(), ways[i]->m_strDesc);
            if (const Button* jump = row.GetButton_JumpObject())
                jump->Owner()->SetActive(!ways[i]->m_strJumpType.empty());
        });
}

void WQ_JumpToLogic::Evt_JumpToClick(SceneObject* button) {
    const auto* row = button->GetAbove<Entry_JumpOptionItemCtrl>();
    const auto* way = row ? CJumpToUI_wqTable::Instance()->GetJumpToUI_wqPair(row->JumpIndex) : nullptr;
    if (!way) return;
    SetVisible(false);
    const eAllUIs opened = JumpTo(*way);
    if (opened == eUI_None) return;  // the player stays where something is missing
    for (eAllUIs origin : m_lstOriginUI)
        if (origin != opened) GameLogicManager::GetInstance()->SetUIVisable(origin, false);
}

eAllUIs WQ_JumpToLogic::JumpTo(const CJumpToUI_wqPair& way) {
    const auto type = CJumpToUI_wqTable::GetJumpType(way.m_strJumpType);
    if (type == eJumpType_WQ_GeneralBuyGoodsInfo) {
        JumpToGeneralBuyGoodsInfo();
        return eUI_None;
    }
    if (type == eJumpType_WQ_Fight_BabelTower && IsInTower()) {
        MessageTipsLogic::Tip(UICommon::GetString(eEnumType_WQ_JumpUI_Err_BabelTower_Cond1));
        return eUI_None;
    }
    const auto place = std::find_if(std::begin(kPlaces), std::end(kPlaces),
                                    [type](const Place& one) { return one.type == type; });
    auto* tabs = WQ_GameMainLogic::GetInstance();
    if (place == std::end(kPlaces) || !tabs || !tabs->ClickTab(place->tab)) return eUI_None;
    if (place->feature && !WQ_GameMain_HomeLogic::OpenFeature(*place->feature)) return eUI_None;
    if (place->window == eUI_WQ_Profile_Vein && !WQ_GameMain_ProfileLogic::GetInstance()->IsMenuUnlocked(
                                                    eSystemLimit_wq_OpenType::eOpenType_HeroVein, true))
        return eUI_None;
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
    return window;
}

void WQ_JumpToLogic::JumpToGeneralBuyGoodsInfo() const {
    const CJumpToShop_wqPair* offer = CJumpToShop_wqTable::Instance()->GetJumpOptionByID(m_nJumpID);
    auto* dialog = WQ_GeneralBuyGoodsInfoLogic::GetInstance();
    if (!offer || !dialog) return;
    dialog->ShowBuyInfo({.nTargetID = m_nJumpID,
                         .nPrice = offer->m_nSilverPrice,
                         .nExtendParam = offer->m_nIndex,
                         .nOnceMax = offer->m_nOnceMax,
                         .nBuyCount = m_nCount},
                        &LogicCommon::JumpToShopBuyGoodsInfoConfirmCallBackFun);
}
