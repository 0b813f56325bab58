/*
 * Shows one city of the world map with its people, its rewards and the buttons that fit the
 * player's state. ShowCityDetail stores the city's id, and Refresh and the button handlers look
 * the row up again from that id. Refresh decides by lock, level and the city where the squad stays
 * which text and which button appear. The go button passes the city on as a target, while the
 * enter button asks for the map change and is then turned off until the answer.
 */
#include "Brisol/worldmap/WQ_CityDetailLogic.h"

#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/Quest.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/worldmap/WQ_GameMain_FightData.h"
#include "Brisol/worldmap/WQ_NpcDetailLogic.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_PerMinute{1563}, kText_StayMoves{1596};

// Null without a player or for an id of 0 or less. A city found here therefore also proves that
// there is a player, and the code below uses him without asking again.
const CWorldMapCfgPair* FindCity(std::int32_t id) {
    return GameMain::m_GameMainPlayer && id > 0 ? CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(id)
                                                : nullptr;
}
// Needs a player, as it reads him unchecked.
bool IsIdleCity(const CWorldMapCfgPair& city) {
    return GameMain::m_GameMainPlayer->GetHangMapID() == city.m_nMapId;
}
/// The server lets nobody in before that level, whatever the story says.
bool IsTooEarly(const CWorldMapCfgPair& city) {
    return GameHeroMgr::GetInstance()->GetMainHeroLevel() < city.m_nEnterLevel;
}
// A quest that is unknown or has no name gives an empty text, which leaves the label blank.
std::string HowToUnlock(const CWorldMapCfgPair& city) {
    const Quest* quest = CQuestMgr::Instance()->GetQuest(city.m_nActTaskID);
    return quest && !quest->wszName.empty() ? UICommon::GetString(eEnumType_UnLockCityInfo, quest->wszName)
                                            : "";
}

}  // namespace

std::string WQ_CityDetailLogic::PerMinute(std::int32_t gain) {
    // With a bonus of 0.5 the percentage is 150, so a gain of 20 becomes 30 and a gain of 5
    // becomes 7, because the division drops the rest. Rounding keeps a bonus that falls just short
    // of a whole percent from losing it. The 64-bit type leaves room for the product.
    const std::int64_t percent = 100 + std::lround(100 * GameMain::m_GameMainPlayer->GetVipAutomatic());
    return UICommon::GetString(kText_PerMinute, percent * gain / 100);
}

void WQ_CityDetailLogic::InitData() {
    BindClick(GetUI()->GetButton_GoObject(), &WQ_CityDetailLogic::Button_GoOnButtonClick);
    BindClick(GetUI()->GetButton_EnterObject(), &WQ_CityDetailLogic::Button_EnterOnButtonClick);
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_CityDetailLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_CityDetailLogic::ShowCityDetail(std::int32_t nCityID) {
    // Stored even when it is no city; Refresh then finds no row and leaves the widgets alone.
    m_nCityID = nCityID;
    SetVisible(FindCity(nCityID));
    // Both lists go back to their start, so that a city does not open where the last one was
    // scrolled to.
    for (ScrollView* list :
         {GetUI()->GetScrollView_ShowNpcObject(), GetUI()->GetScrollView_RewardItemObject()})
        if (list) list->ResetPosition();
}

void WQ_CityDetailLogic::Refresh() {
    const CWorldMapCfgPair* city = FindCity(m_nCityID);
    if (!city) return;
    const auto show = [](Component* widget, bool shows) {
        if (widget) widget->Owner()->SetActive(shows);
    };
    const bool locked = GameMain::m_GameMainPlayer->IsLockCity(city);
    SetText(GetUI()->GetLabel_CityNameObject(), city->m_strMapName);
    SetText(GetUI()->GetLabel_CityDescObject(), city->m_strDesc);
    SetText(GetUI()->GetLabel_NeedLvObject(), UICommon::GetString(eEnumType_NeedLevel, city->m_nEnterLevel));
    const CWorldMapCfgPair* stay = FindCity(GameMain::m_GameMainPlayer->GetHangMapID());
    // True only if the player may go there and the squad now stays in some other known city. Only
    // then are the two gains set side by side.
    const bool moves = !locked && !IsTooEarly(*city) && stay && stay != city;
    SetText(GetUI()->GetLabel_ActTaskInfoObject(),
            locked  ? HowToUnlock(*city)
            : moves ? UICommon::GetString(kText_StayMoves, stay->m_strMapName,
                                          PerMinute(stay->m_nSecondsMoney), PerMinute(city->m_nSecondsMoney))
                    : "");
    // Testing moves first also guards stay, which may be null otherwise. Equal gains count as
    // good: 20 against 20 gives true, 20 against 30 gives false.
    UICommon::SetTextColor(GetUI()->GetLabel_ActTaskInfoObject(),
                           moves && city->m_nSecondsMoney >= stay->m_nSecondsMoney);
    // At most one of the two buttons shows, as one needs the squad to be elsewhere and the other
    // needs it here. The level counts only for going, so a city where the squad already stays can
    // be entered regardless of it.
    show(GetUI()->GetButton_GoObject(), !locked && !IsTooEarly(*city) && !IsIdleCity(*city));
    show(GetUI()->GetButton_EnterObject(), !locked && IsIdleCity(*city));

    std::vector<const CNpcPair*> people;
    // Ids without a row are dropped before the count is taken, so no head stays empty.
    for (const std::int32_t id : city->m_lstShowNpc)
        if (const CNpcPair* npc = CNpcTable::Instance()->GetNpcPair(id)) people.push_back(npc);
    FillList<NpcHeadCtrl>(
        GetUI()->GetGrid_ShowNpcObject(), GetUI()->GetNpcHeadObject(), people.size(),
        [this](NpcHeadCtrl& head) { BindClick(&head, &WQ_CityDetailLogic::NpcHeadOnButtonClick); },
        [&people](NpcHeadCtrl& head, std::size_t i) {
            // The click handler reads this id back from the head to know whom to show.
            head.NpcID = people[i]->m_nNpcID;
            if (Sprite* picture = head.GetSprite_HeadObject())
                picture->SetSpriteName(people[i]->m_strImgPath);
        });
    // Copied into a vector because the rows ask for their reward by index.
    const std::vector<std::pair<std::uint16_t, std::int64_t>> rewards(city->m_dicRewardItem.begin(),
                                                                      city->m_dicRewardItem.end());
    FillList<RewardItemCtrl>(
        GetUI()->GetGrid_RewardItemObject(), GetUI()->GetRewardItemObject(), rewards.size(),
        [this](RewardItemCtrl& item) { BindClick(&item, &WQ_CityDetailLogic::RewardItemOnButtonClick); },
        [&rewards](RewardItemCtrl& item, std::size_t i) {
            item.UpdateRewardItem(rewards[i].first, static_cast<std::int32_t>(rewards[i].second));
        });
}

void WQ_CityDetailLogic::Button_GoOnButtonClick(SceneObject*) {
    // The window closes first, whatever the checks below find.
    SetVisible(false);
    const CWorldMapCfgPair* city = FindCity(m_nCityID);
    if (!city) return;
    // Asked again at the click, since the lock may have changed after Refresh last set the button.
    if (GameMain::m_GameMainPlayer->IsLockCity(city))
        return MessageTipsLogic::Tip(UICommon::GetString(eEnumType_NoCanGoCityByLock, city->m_strMapName));
    WQ_GameMain_FightData::GetInstance()->SetTargetCityID(m_nCityID);
}

void WQ_CityDetailLogic::Button_EnterOnButtonClick(SceneObject*) {
    const CWorldMapCfgPair* city = FindCity(m_nCityID);
    // The same conditions under which Refresh shows the button, tested again; when they no longer
    // hold, the click does nothing.
    if (!city || !IsIdleCity(*city) || GameMain::m_GameMainPlayer->IsLockCityByID(m_nCityID)) return;
    // Turned off only if the request reports success, because otherwise there might be no answer
    // to turn the button on again.
    if (MapChange::ReqFlyToMap(m_nCityID, true))
        TurnOffUntilAnswer<Msg_C_S_Req_Tovu_FlyToMap>(GetUI()->GetButton_EnterObject());
}

void WQ_CityDetailLogic::NpcHeadOnButtonClick(SceneObject* head) {
    // The control is not tested for null, as this handler is bound only to heads that have one.
    if (auto* window = WQ_NpcDetailLogic::GetInstance())
        window->ShowNpcDetail(head->Get<NpcHeadCtrl>()->NpcID);
}

void WQ_CityDetailLogic::RewardItemOnButtonClick(SceneObject* item) {
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(item->Get<RewardItemCtrl>()->ItemID);
}
