/*
 * Fills the head of the tab on maps that are walked through, and handles its return and map
 * buttons. Refresh redraws the whole head, while UpdateLocation and UpdatMapTime can also be
 * called alone to renew the parts that change quickly. The countdown keeps one flag between calls,
 * by which it notices the moment when the beaten monsters return. The way home goes through
 * MapChange, either at once or after the player agrees to pay silver in place of the item.
 */
#include "Brisol/worldmap/WQ_GameMain_FightProbe.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/worldmap/BigMinimapLogic.h"
#include "Brisol/worldmap/CMapPointElement.h"
#include "Brisol/worldmap/MiniMapLogic.h"
#include "Brisol/worldmap/PlayerAssets.h"
#include "platform/ui/Tween.h"

using enum eString_client_EnumType;

namespace {

// The key under which the player keeps the time when the monsters come back; UpdatMapTime
// subtracts the server's time from it.
constexpr auto kMonstersAreBack =
    static_cast<std::int32_t>(ELASTSAVEITME::eType_LastSaveTime_ResetMap_Monster);

// Both texts take minutes and seconds, in this order.
constexpr eString_client_EnumType kText_FoesReturn{1592}, kText_StayEnds{1593};

}  // namespace

void WQ_GameMain_FightProbe::Init() {
    BindClick(UI().GetButton_ReturnCityObject(), &WQ_GameMain_FightProbe::Button_ReturnCityOnButtonClick);
    BindClick(UI().GetButton_MapIconObject(), &WQ_GameMain_FightProbe::Button_MapIconOnButtonClick);
}

void WQ_GameMain_FightProbe::Refresh() {
    ShowPlayerAssets(UI().GetLabel_PotentialProbeObject(), UI().GetLabel_MoneyProbeObject(),
                     UI().GetLabel_SilverProbeObject());
    SetText(UI().GetLabel_RoleEnergyObject(),
            std::to_string(GameMain::m_GameMainPlayer->GetData(TYPE_ENERGY)));
    ShowHealth();
    ShowMapName();
    UpdateLocation();
    UpdatMapTime();
}

void WQ_GameMain_FightProbe::ShowHealth() {
    struct Look {
        const char *sprite, *color;
    };
    constexpr Look kLooks[] = {
        {"ZhuangTaiDi", "[11d902]"}, {"ZhuangTaiDi1", "[e1b506]"}, {"ZhuangTaiDi2", "[f0251f]"}};
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    if (BattleState::IsFight || !hero) return;  // a battle shows its own end
    const int status = Cfg_Data::Instance()->GetHeroHealthStatus(hero->GetHealth());
    // Status 1 picks the first look, 2 the second and 3 the third. The clamp keeps values outside
    // this range on the nearest look, so 0 shows as 1 and 5 as 3.
    const Look& look = kLooks[std::clamp(status - 1, 0, 2)];
    if (Sprite* sign = UI().GetSprite_RoleStatusObject()) {
        const bool blinks = status > 1;
        sign->SetSpriteName(look.sprite);
        // The tween may have stopped halfway through a blink, so a sign that no longer blinks gets
        // its full opacity back.
        if (!blinks) sign->SetAlpha(1);
        if (TweenAlpha* tween = sign->Owner()->Get<TweenAlpha>()) tween->SetEnabled(blinks);
    }
    // The colour opens in front of the text, and the closing mark ends it so that nothing after it
    // is tinted.
    SetText(UI().GetLabel_RoleStatusObject(),
            look.color + LogicCommon::FormatHealthStatus(hero->GetHealth()) + "[-]");
}

void WQ_GameMain_FightProbe::ShowMapName() {
    const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
    std::string name = CMapPointElement::NameOfMap(map);
    // In the tower the name alone doesn't tell the floors apart, so the text also takes the number
    // of the current one.
    if (map && map->IsTongTianTaMap())
        name = UICommon::GetString(
            eEnumType_WQ_Fight_BabelTower_FloorName, name,
            GameMain::m_GameMainPlayer->Features().m_sBabelTowerLog.m_stBabelTowerProg.m_ustCurFloorNum);
    SetText(UI().GetLabel_MapNameObject(), name);
    if (Sprite* picture = UI().GetSprite_MapImgObject())
        picture->SetSpriteName(map ? map->m_strIconName : "");
}

void WQ_GameMain_FightProbe::UpdateLocation() {
    const Vec3 place = GameMain::m_GameMainPlayer->GetPos();
    SetText(UI().GetLabel_LocationObject(), CMapPointElement::TextOf({place.x, place.z}));
}

void WQ_GameMain_FightProbe::UpdatMapTime() {
    const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
    const CMainRolePlayer* body = GameMain::m_GameMainPlayer->Body();
    // A limit on the stay takes precedence over the return of the monsters, and the choice of text
    // below follows the same rule.
    const auto stay = body ? body->GetMapTime() : std::nullopt;  // the more urgent of both
    const std::int64_t left = stay.value_or(GameMain::m_GameMainPlayer->GetLastTime(kMonstersAreBack) -
                                            CServerTime::Instance()->GetNowTime());
    // Cities are left out even where they count as explore maps, so the countdown for monsters
    // doesn't show there.
    const bool isWild = map && map->IsExploreMap() && !map->m_bIsCity;
    // The exchange comes first in the condition so that the flag is renewed on each call. If one
    // call has 1 second left and the next has 0, the old flag is still true and the map is
    // refreshed; the call after that finds it false and does nothing.
    if (std::exchange(m_hasMonstersAway, isWild && left > 0) && isWild && left <= 0 && !stay)
        MapPoints::RefreshAutoMapOnTime();
    const bool shows = stay || (isWild && left > 0);
    ShowWidget(UI().GetLabel_RestMapTimeObject(), shows);
    // 125 seconds left give 2 and 5.
    if (shows)
        SetText(UI().GetLabel_RestMapTimeObject(),
                UICommon::GetString(stay ? kText_StayEnds : kText_FoesReturn, left / 60, left % 60));
}

// Three outcomes once the feature is unlocked: without a configured item, or with one in the bag,
// the request goes out at once. Otherwise the player is asked to pay silver, provided that the
// item has a definition to name it by. Without a definition nothing happens.
void WQ_GameMain_FightProbe::Button_ReturnCityOnButtonClick(SceneObject*) {
    if (!LogicCommon::CheckSystemUnlocked(
            static_cast<std::int32_t>(eSystemLimit_wq_OpenType::eOpenType_ReturnCity)))
        return;
    const SystemCommon& rules = *SystemCommon::Instance();
    const auto item = static_cast<std::uint16_t>(rules.m_nReturnCityItemID);
    if (item < 1 || GameMain::m_GameMainPlayer->GetItemCount(item) > 0)
        return MapChange::ReqReturnMainCity(false, false, false, false, UI().GetButton_ReturnCityObject());
    if (const CItemCommon* definition = CItemDetail::GetTheItemDetail()->GetItemByID(item))
        MessageBoxLogic::ShowAlarm(
            UICommon::GetString(eEnumType_NoReturnCityItemBySliver, definition->strItemName,
                                rules.m_nReturnCityItemIDPrice),
            {this, &WQ_GameMain_FightProbe::ReturnMainCityCallBack}, eShowYesOrNoType::eTypeYesNo);
}

// The answer comes later than the question, so the player is looked up again and the silver is
// counted now. Having exactly the price is enough. The second argument of the request is what sets
// this paid way apart from the direct one.
void WQ_GameMain_FightProbe::ReturnMainCityCallBack(bool bPress) {
    if (!bPress || !GameMain::m_GameMainPlayer) return;
    if (GameMain::m_GameMainPlayer->GetAllSliver() < SystemCommon::Instance()->m_nReturnCityItemIDPrice)
        return LogicCommon::NotSilverTip();
    MapChange::ReqReturnMainCity(false, true, false, false, UI().GetButton_ReturnCityObject());
}

void WQ_GameMain_FightProbe::Button_MapIconOnButtonClick(SceneObject*) {
    // Works for both kinds of minimap, which needn't share a base for this. One that is absent or
    // hidden is passed over.
    const auto makeLarge = [](auto* map) {
        if (map && map->IsShow()) map->Button_MinimapOnButtonClick(nullptr);
    };
    makeLarge(MiniMapLogic::GetInstance());
    makeLarge(BigMinimapLogic::GetInstance());
}
