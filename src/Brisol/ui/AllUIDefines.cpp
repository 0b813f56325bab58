#include "Brisol/ui/AllUIDefines.h"

#include "Brisol/fights/MainBattleUI.h"
#include "Brisol/fights/ResultRewardUI.h"
#include "Brisol/fights/WQ_Fight_BabelTowerUI.h"
#include "Brisol/fights/WQ_Fight_BabelTower_ResultUI.h"
#include "Brisol/fights/WQ_Fight_BiWuDaHuiUI.h"
#include "Brisol/fights/WQ_Fight_BiWuZhiLuUI.h"
#include "Brisol/fights/WQ_Fight_HeroHealthUI.h"
#include "Brisol/fights/WQ_Fight_MonsterInfoUI.h"
#include "Brisol/fights/WQ_Fight_PaTaUI.h"
#include "Brisol/fights/WQ_OutLineRewardUI.h"
#include "Brisol/fights/WQ_QuickBattleUI.h"
#include "Brisol/fights/WQ_YaBiaoUI.h"
#include "Brisol/home/WQ_Home_AlchemyUI.h"
#include "Brisol/home/WQ_Home_BookStoreUI.h"
#include "Brisol/home/WQ_Home_LotteryUI.h"
#include "Brisol/home/WQ_Home_MailDetailUI.h"
#include "Brisol/home/WQ_Home_MailUI.h"
#include "Brisol/home/WQ_Home_PracticeUI.h"
#include "Brisol/home/WQ_Home_RandomShopUI.h"
#include "Brisol/home/WQ_Home_RecruitHeroUI.h"
#include "Brisol/home/WQ_Home_SmeltUI.h"
#include "Brisol/home/WQ_Home_SmithUI.h"
#include "Brisol/items/WQ_BatchDelItemUI.h"
#include "Brisol/items/WQ_Common_EquipInfoUI.h"
#include "Brisol/items/WQ_Common_EquipUpgradeUI.h"
#include "Brisol/items/WQ_Common_ItemsShowUI.h"
#include "Brisol/items/WQ_GameMain_PackUI.h"
#include "Brisol/items/WQ_GameMain_StoragePackUI.h"
#include "Brisol/items/WQ_GeneralBuyGoodsInfoUI.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxUI.h"
#include "Brisol/items/WQ_ItemDetailUI.h"
#include "Brisol/items/WQ_JumpToUI.h"
#include "Brisol/items/WQ_NewFeatureNoticeUI.h"
#include "Brisol/items/WQ_OfficialQQUI.h"
#include "Brisol/items/WQ_OtherItemTipsUI.h"
#include "Brisol/login/BindAccountLogic.h"
#include "Brisol/login/CreateLogic.h"
#include "Brisol/login/LoginLogic.h"
#include "Brisol/login/LoginRegisterLogic.h"
#include "Brisol/login/ProgressBarLogic.h"
#include "Brisol/login/SelectLogic.h"
#include "Brisol/login/UserAgreementBoxLogic.h"
#include "Brisol/login/UserAgreementContentLogic.h"
#include "Brisol/login/WQ_IdentityCheckLogic.h"
#include "Brisol/login/WQ_SelectHeadIconUI.h"
#include "Brisol/login/WQ_SystemSettingUI.h"
#include "Brisol/quests/GuideUI.h"
#include "Brisol/quests/StoryUI.h"
#include "Brisol/quests/WQ_GameMain_TaskUI.h"
#include "Brisol/quests/WQ_NpcChatDialogUI.h"
#include "Brisol/quests/WQ_NpcCollectUI.h"
#include "Brisol/quests/WQ_NpcDetailUI.h"
#include "Brisol/quests/WQ_NpcShopUI.h"
#include "Brisol/roster/WQ_APetUI.h"
#include "Brisol/roster/WQ_GameMain_ProfileUI.h"
#include "Brisol/roster/WQ_GeneralHeroInfoBoxUI.h"
#include "Brisol/roster/WQ_HeroBattleUI.h"
#include "Brisol/roster/WQ_Hero_MingGeUI.h"
#include "Brisol/roster/WQ_Hero_MingGe_ShopUI.h"
#include "Brisol/roster/WQ_Hero_TianFuUI.h"
#include "Brisol/roster/WQ_Hero_TianShuUI.h"
#include "Brisol/roster/WQ_MijiConvertUI.h"
#include "Brisol/roster/WQ_MijiOfferRewardUI.h"
#include "Brisol/roster/WQ_MijiRecycleUI.h"
#include "Brisol/roster/WQ_Profile_AttributeUI.h"
#include "Brisol/roster/WQ_Profile_DanYaoUI.h"
#include "Brisol/roster/WQ_Profile_SkillBookUI.h"
#include "Brisol/roster/WQ_Profile_SkillInfoUI.h"
#include "Brisol/roster/WQ_Profile_SkillLevelUpUI.h"
#include "Brisol/roster/WQ_Profile_SkillQueueUI.h"
#include "Brisol/roster/WQ_Profile_SkillUI.h"
#include "Brisol/roster/WQ_Profile_Skill_SignleVerUI.h"
#include "Brisol/roster/WQ_Profile_TipsUI.h"
#include "Brisol/roster/WQ_Profile_VeinAcupointUI.h"
#include "Brisol/roster/WQ_Profile_VeinInfoUI.h"
#include "Brisol/roster/WQ_Profile_VeinUI.h"
#include "Brisol/shop/WQ_ChongZhiUI.h"
#include "Brisol/shop/WQ_DiscountUI.h"
#include "Brisol/shop/WQ_FirstChargeUI.h"
#include "Brisol/shop/WQ_FuliUI.h"
#include "Brisol/shop/WQ_ShengWangShopUI.h"
#include "Brisol/shop/WQ_ShopsUI.h"
#include "Brisol/shop/WQ_VipUI.h"
#include "Brisol/shop/WQ_WuShiShopUI.h"
#include "Brisol/ui/BiologyUI.h"
#include "Brisol/ui/CenterEffectUI.h"
#include "Brisol/ui/FirstLoadingUI.h"
#include "Brisol/ui/GeneralGetItemTipsBoxUI.h"
#include "Brisol/ui/HelpTipsLogic.h"
#include "Brisol/ui/IconAtlasUI.h"
#include "Brisol/ui/InputMessageBoxLogic.h"
#include "Brisol/ui/LoadingMapLogic.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageBoxUI.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/MessageTipsUI.h"
#include "Brisol/ui/UIAlphaCtrl.h"
#include "Brisol/ui/UIAutoDestroy.h"
#include "Brisol/ui/UIBaseChat.h"
#include "Brisol/ui/UISliderEffect.h"
#include "Brisol/ui/UITypewriterEffect.h"
#include "Brisol/ui/WaitServerUI.h"
#include "Brisol/ui/WidgetTraits.h"
#include "Brisol/worldmap/BigMinimapUI.h"
#include "Brisol/worldmap/JoyStickUI.h"
#include "Brisol/worldmap/MiniMapUI.h"
#include "Brisol/worldmap/WQ_BullUI.h"
#include "Brisol/worldmap/WQ_CDKeyGiftUI.h"
#include "Brisol/worldmap/WQ_CityDetailUI.h"
#include "Brisol/worldmap/WQ_GameMainUI.h"
#include "Brisol/worldmap/WQ_GameMain_FightUI.h"
#include "Brisol/worldmap/WQ_GameMain_HomeUI.h"
#include "Brisol/worldmap/WQ_HangRewarUI.h"

namespace {

/// A window with a controller of its own.
template <typename T, typename UI>
WindowDefine Window(eAllUIs type, std::string_view root) {
    return {type, root, &kComponentType<UI>,
            []() -> std::unique_ptr<Logic> { return std::make_unique<T>(); }};
}

/// A window that only shows its design.
template <typename UI, eAllUIs Type>
class PlainLogic : public LogicOf<PlainLogic<UI, Type>, UI, Type> {};

template <typename UI, eAllUIs Type>
WindowDefine PlainWindow(std::string_view root) {
    return Window<PlainLogic<UI, Type>, UI>(Type, root);
}

const std::array kWindows{
    PlainWindow<BiologyUI, eUI_BiologyHUD>("BiologyHUD"),
    PlainWindow<IconAtlasUI, eUI_IconAtlas>("IconAtlas"),
    Window<MessageBoxLogic, MessageBoxUI>(eUI_MessageBox, "MessageBox"),
    Window<MessageTipsLogic, MessageTipsUI>(eUI_MessageTips, "MessageTips"),
    Window<CreateLogic, CreateUI>(eUI_Create, "Create"),
    Window<SelectLogic, SelectUI>(eUI_Select, "Select"),
    Window<LoginLogic, LoginUI>(eUI_Login, "Login"),
    Window<LoginRegisterLogic, LoginRegisterUI>(eUI_LoginRegister, "LoginRegister"),
    Window<BindAccountLogic, BindAccountUI>(eUI_BindAccount, "BindAccount"),
    PlainWindow<StoryUI, eUI_Story>("Story"),
    PlainWindow<GuideUI, eUI_Guide>("Guide"),
    PlainWindow<WaitServerUI, eUI_WaitServer>("WaitServer"),
    PlainWindow<FirstLoadingUI, eUI_FirstLoading>("FirstLoading"),
    Window<LoadingMapLogic, LoadingMapUI>(eUI_LoadingMap, "LoadingMap"),
    Window<ProgressBarLogic, ProgressBarUI>(eUI_ProgressBar, "ProgressBar"),
    PlainWindow<CenterEffectUI, eUI_CenterEffect>("CenterEffect"),
    PlainWindow<MainBattleUI, eUI_MainBattle>("MainBattle"),
    PlainWindow<ResultRewardUI, eUI_ResultReward>("ResultReward"),
    PlainWindow<JoyStickUI, eUI_JoyStick>("JoyStick"),
    PlainWindow<BigMinimapUI, eUI_BigMinimap>("BigMinimap"),
    PlainWindow<MiniMapUI, eUI_MiniMap>("MiniMap"),
    PlainWindow<WQ_Common_EquipInfoUI, eUI_WQ_Common_EquipInfo>("WQ_Common_EquipInfo"),
    PlainWindow<WQ_Common_EquipUpgradeUI, eUI_WQ_Common_EquipUpgrade>("WQ_Common_EquipUpgrade"),
    PlainWindow<WQ_Common_ItemsShowUI, eUI_WQ_Common_ItemsShow>("WQ_Common_ItemsShow"),
    PlainWindow<WQ_GeneralItemTipsBoxUI, eUI_WQ_GeneralItemTipsBox>("WQ_GeneralItemTipsBox"),
    PlainWindow<WQ_GameMainUI, eUI_WQ_GameMain>("WQ_GameMain"),
    PlainWindow<WQ_GameMain_HomeUI, eUI_WQ_GameMain_Home>("WQ_GameMain_Home"),
    PlainWindow<WQ_GameMain_FightUI, eUI_WQ_GameMain_Fight>("WQ_GameMain_Fight"),
    PlainWindow<WQ_GameMain_ProfileUI, eUI_WQ_GameMain_Profile>("WQ_GameMain_Profile"),
    PlainWindow<WQ_GameMain_TaskUI, eUI_WQ_GameMain_Task>("WQ_GameMain_Task"),
    PlainWindow<WQ_GameMain_PackUI, eUI_WQ_GameMain_Pack>("WQ_GameMain_Pack"),
    PlainWindow<WQ_Home_PracticeUI, eUI_WQ_Home_Practice>("WQ_Home_Practice"),
    PlainWindow<WQ_Home_AlchemyUI, eUI_WQ_Home_Alchemy>("WQ_Home_Alchemy"),
    PlainWindow<WQ_Home_SmithUI, eUI_WQ_Home_Smith>("WQ_Home_Smith"),
    PlainWindow<WQ_Home_SmeltUI, eUI_WQ_Home_Smelt>("WQ_Home_Smelt"),
    PlainWindow<WQ_Home_BookStoreUI, eUI_WQ_Home_BookStore>("WQ_Home_BookStore"),
    PlainWindow<WQ_Home_MailUI, eUI_WQ_Home_Mail>("WQ_Home_Mail"),
    PlainWindow<WQ_Home_MailDetailUI, eUI_WQ_Home_MailDetail>("WQ_Home_MailDetail"),
    PlainWindow<WQ_Fight_HeroHealthUI, eUI_WQ_Fight_HeroHealth>("WQ_Fight_HeroHealth"),
    PlainWindow<WQ_Fight_MonsterInfoUI, eUI_WQ_Fight_MonsterInfo>("WQ_Fight_MonsterInfo"),
    PlainWindow<WQ_Profile_AttributeUI, eUI_WQ_Profile_Attribute>("WQ_Profile_Attribute"),
    PlainWindow<WQ_Profile_SkillUI, eUI_WQ_Profile_Skill>("WQ_Profile_Skill"),
    PlainWindow<WQ_Profile_SkillBookUI, eUI_WQ_Profile_SkillBook>("WQ_Profile_SkillBook"),
    PlainWindow<WQ_Profile_SkillInfoUI, eUI_WQ_Profile_SkillInfo>("WQ_Profile_SkillInfo"),
    PlainWindow<WQ_Profile_SkillLevelUpUI, eUI_WQ_Profile_SkillLevelUp>("WQ_Profile_SkillLevelUp"),
    PlainWindow<WQ_Profile_SkillQueueUI, eUI_WQ_Profile_SkillQueue>("WQ_Profile_SkillQueue"),
    PlainWindow<WQ_Profile_VeinUI, eUI_WQ_Profile_Vein>("WQ_Profile_Vein"),
    PlainWindow<WQ_Profile_VeinInfoUI, eUI_WQ_Profile_VeinInfo>("WQ_Profile_VeinInfo"),
    PlainWindow<WQ_Profile_VeinAcupointUI, eUI_WQ_Profile_VeinAcupoint>("WQ_Profile_VeinAcupoint"),
    PlainWindow<WQ_Profile_TipsUI, eUI_WQ_Profile_Tips>("WQ_Profile_Tips"),
    PlainWindow<WQ_SystemSettingUI, eUI_WQ_SystemSetting>("WQ_SystemSetting"),
    PlainWindow<WQ_SelectHeadIconUI, eUI_WQ_SelectHeadIcon>("WQ_SelectHeadIcon"),
    PlainWindow<WQ_CDKeyGiftUI, eUI_WQ_CDKeyGift>("WQ_CDKeyGift"),
    PlainWindow<WQ_BullUI, eUI_WQ_Bull>("WQ_Bull"),
    PlainWindow<WQ_JumpToUI, eUI_WQ_JumpTo>("WQ_JumpTo"),
    PlainWindow<WQ_OutLineRewardUI, eUI_WQ_OutLineReward>("WQ_OutLineReward"),
    PlainWindow<WQ_HangRewarUI, eUI_WQ_HangRewar>("WQ_HangRewar"),
    PlainWindow<WQ_CityDetailUI, eUI_WQ_CityDetail>("WQ_CityDetail"),
    PlainWindow<WQ_ItemDetailUI, eUI_WQ_ItemDetail>("WQ_ItemDetail"),
    PlainWindow<WQ_NpcDetailUI, eUI_WQ_NpcDetail>("WQ_NpcDetail"),
    PlainWindow<WQ_NpcChatDialogUI, eUI_WQ_NpcChatDialog>("WQ_NpcChatDialog"),
    PlainWindow<WQ_NpcCollectUI, eUI_WQ_NpcCollect>("WQ_NpcCollect"),
    PlainWindow<WQ_NpcShopUI, eUI_WQ_NpcShop>("WQ_NpcShop"),
    PlainWindow<WQ_QuickBattleUI, eUI_WQ_QuickBattle>("WQ_QuickBattle"),
    PlainWindow<WQ_HeroBattleUI, eUI_WQ_HeroBattle>("WQ_HeroBattle"),
    PlainWindow<WQ_ShopsUI, eUI_WQ_Shops>("WQ_Shops"),
    PlainWindow<WQ_FuliUI, eUI_WQ_Fuli>("WQ_Fuli"),
    Window<WQ_IdentityCheckLogic, WQ_IdentityCheckUI>(eUI_WQ_IdentityCheck, "WQ_IdentityCheck"),
    PlainWindow<WQ_GameMain_StoragePackUI, eUI_WQ_GameMain_StoragePack>("WQ_GameMain_StoragePack"),
    PlainWindow<WQ_NewFeatureNoticeUI, eUI_WQ_NewFeatureNotice>("WQ_NewFeatureNotice"),
    PlainWindow<WQ_MijiConvertUI, eUI_WQ_MijiConvert>("WQ_MijiConvert"),
    PlainWindow<WQ_Home_LotteryUI, eUI_WQ_Home_Lottery>("WQ_Home_Lottery"),
    PlainWindow<WQ_DiscountUI, eUI_WQ_Discount>("WQ_Discount"),
    PlainWindow<WQ_Home_RecruitHeroUI, eUI_WQ_Home_RecruitHero>("WQ_Home_RecruitHero"),
    PlainWindow<WQ_Hero_TianFuUI, eUI_WQ_Hero_TianFu>("WQ_Hero_TianFu"),
    PlainWindow<WQ_Profile_DanYaoUI, eUI_WQ_Profile_DanYao>("WQ_Profile_DanYao"),
    PlainWindow<WQ_Home_RandomShopUI, eUI_WQ_Home_RandomShop>("WQ_Home_RandomShop"),
    PlainWindow<WQ_Profile_Skill_SignleVerUI, eUI_WQ_Profile_Skill_SignleVer>("WQ_Profile_Skill_SignleVer"),
    PlainWindow<WQ_Fight_BabelTowerUI, eUI_WQ_Fight_BabelTower>("WQ_Fight_BabelTower"),
    PlainWindow<WQ_Fight_BabelTower_ResultUI, eUI_WQ_Fight_BabelTower_Result>("WQ_Fight_BabelTower_Result"),
    PlainWindow<WQ_GeneralHeroInfoBoxUI, eUI_WQ_GeneralHeroInfoBox>("WQ_GeneralHeroInfoBox"),
    Window<InputMessageBoxLogic, InputMessageBoxUI>(eUI_InputMessageBox, "InputMessageBox"),
    Window<UserAgreementBoxLogic, UserAgreementBoxUI>(eUI_UserAgreementBox, "UserAgreementBox"),
    Window<UserAgreementContentLogic, UserAgreementContentUI>(eUI_UserAgreementContent,
                                                              "UserAgreementContent"),
    PlainWindow<GeneralGetItemTipsBoxUI, eUI_GeneralGetItemTipsBox>("GeneralGetItemTipsBox"),
    PlainWindow<WQ_ChongZhiUI, eUI_WQ_ChongZhi>("WQ_ChongZhi"),
    PlainWindow<WQ_BatchDelItemUI, eUI_WQ_BatchDelItem>("WQ_BatchDelItem"),
    PlainWindow<WQ_MijiOfferRewardUI, eUI_WQ_MijiOfferReward>("WQ_MijiOfferReward"),
    PlainWindow<WQ_MijiRecycleUI, eUI_WQ_MijiRecycle>("WQ_MijiRecycle"),
    PlainWindow<WQ_WuShiShopUI, eUI_WQ_WuShiShop>("WQ_WuShiShop"),
    PlainWindow<WQ_ShengWangShopUI, eUI_WQ_ShengWangShop>("WQ_ShengWangShop"),
    PlainWindow<WQ_FirstChargeUI, eUI_WQ_FirstCharge>("WQ_FirstChe"),
    PlainWindow<WQ_GeneralBuyGoodsInfoUI, eUI_WQ_GeneralBuyGoodsInfo>("WQ_GeneralBuyGoodsInfo"),
    PlainWindow<WQ_YaBiaoUI, eUI_WQ_YaBiao>("WQ_YaBiao"),
    PlainWindow<WQ_APetUI, eUI_WQ_APet>("WQ_APet"),
    PlainWindow<WQ_Fight_PaTaUI, eUI_WQ_Fight_PaTa>("WQ_Fight_PaTa"),
    PlainWindow<WQ_VipUI, eUI_WQ_Vip>("WQ_Vip"),
    PlainWindow<WQ_Hero_MingGeUI, eUI_WQ_Hero_MingGe>("WQ_Hero_MingGe"),
    PlainWindow<WQ_Hero_MingGe_ShopUI, eUI_WQ_Hero_MingGe_Shop>("WQ_Hero_MingGe_Shop"),
    Window<HelpTipsLogic, HelpTipsUI>(eUI_HelpTips, "HelpTips"),
    PlainWindow<WQ_Hero_TianShuUI, eUI_WQ_Hero_TianShu>("WQ_Hero_TianShu"),
    PlainWindow<WQ_Fight_BiWuZhiLuUI, eUI_WQ_Fight_BiWuZhiLu>("WQ_Fight_BiWuZhiLu"),
    PlainWindow<WQ_Fight_BiWuDaHuiUI, eUI_WQ_Fight_BiWuDaHui>("WQ_Fight_BiWuDaHui"),
    PlainWindow<WQ_OfficialQQUI, eUI_WQ_OfficialQQ>("WQ_OfficialQQ"),
    PlainWindow<WQ_OtherItemTipsUI, eUI_WQ_OtherItemTips>("WQ_OtherItemTips"),
};

/// Popups and the models of rows were on so that they could be bound.
void SwitchOffHidden(const SceneObject& root) {
    const Binder* binder = root.Get<Binder>();
    if (!binder) return;
    for (const WidgetSpec& spec : binder->Specs()) {
        const WidgetTraits traits(spec.traits);
        SceneObject* widget = traits.hidden || traits.isTemplate ? root.Below(spec.name) : nullptr;
        if (widget) widget->SetActive(false);
    }
}

}  // namespace

std::span<const WindowDefine> AllWindows() {
    return kWindows;
}

void RegisterWindowComponents() {
    const auto registerRows = [](const auto& self, const ComponentType& type) -> void {
        const std::unique_ptr<Component> binder = type.create();
        for (const WidgetSpec& spec : static_cast<const Binder&>(*binder).Specs()) {
            if (!spec.row || FindComponentType(spec.row->name)) continue;
            RegisterComponentType(*spec.row);
            self(self, *spec.row);
        }
    };
    for (const WindowDefine& window : kWindows) registerRows(registerRows, *window.ui);
    RegisterComponent<UIAlphaCtrl>();
    RegisterComponent<UIAutoDestroy>();
    RegisterComponent<UIAutoDestroyByTime>();
    RegisterComponent<UISliderEffect>();
    RegisterComponent<UITypewriterEffect>();
    RegisterComponent<UIBaseChat>();
}

AllUIDefines::AllUIDefines() : m_dicLogics(kWindows.size()) {}
AllUIDefines::~AllUIDefines() = default;

Logic* AllUIDefines::RegisterLogic(eAllUIs type) {
    std::unique_ptr<Logic>& logic = m_dicLogics[type - 1];
    if (!logic) {
        logic = kWindows[type - 1].create();
        logic->InitLogic(std::string(kWindows[type - 1].root));
        if (const SceneObject* root = logic->GetRoot()) SwitchOffHidden(*root);
    }
    return logic.get();
}

void AllUIDefines::RegisterAllLogics() {
    for (const WindowDefine& window : kWindows) RegisterLogic(window.type);
    CloseAllUI();
}

eAllUIs AllUIDefines::GetType(std::string_view name) {
    for (const WindowDefine& window : kWindows)
        if (window.root == name) return window.type;
    return eUI_None;
}

std::string_view AllUIDefines::GetName(eAllUIs type) {
    return type > eUI_None && type <= static_cast<int>(kWindows.size()) ? kWindows[type - 1].root
                                                                        : std::string_view{};
}

Logic* AllUIDefines::GetLogic(eAllUIs type) const {
    return type > eUI_None && type <= static_cast<int>(m_dicLogics.size()) ? m_dicLogics[type - 1].get()
                                                                           : nullptr;
}

void AllUIDefines::CloseAllUI() {
    for (const auto& logic : m_dicLogics)
        if (logic) logic->SetVisible(false);
}

void AllUIDefines::Update(const FrameTime& time) {
    for (const auto& logic : m_dicLogics)
        if (logic) logic->UpdateUI(time);
}

bool AllUIDefines::ChangeTo(eAllUIs source, eAllUIs target) {
    Logic *from = GetLogic(source), *to = GetLogic(target);
    if (!from || !to) return false;
    from->SetVisible(false);
    to->SetVisible(true);
    return true;
}
