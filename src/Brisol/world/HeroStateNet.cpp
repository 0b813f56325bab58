#include "Brisol/world/HeroStateNet.h"

#include <algorithm>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

void HeroStateNet::RegisterMessages() {
    OnAnswer<&HeroStateNet::AckHealthState>();
    OnAnswer<&HeroStateNet::AckFightIngLv2>();
}

void HeroStateNet::AckHealthState(const MsgHeader&, const Msg_S_C_Ack_Tovu_HealthState& message) {
    GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    CHero* hero = heroes.FindHero(message.nOnlyHeroID);
    if (!hero) return DebugCustom::LogError("Msg_S_C_Ack_Tovu_HealthState dwOnlyHeroID not found");
    const std::int64_t before = hero->GetFighting();
    hero->m_HeroInfo.ustHealthState = message.ustHealthState;
    hero->ReCalculateFighting();
    const std::int64_t change = hero->GetFighting() - before;
    const GameHeroMgr::Squad& squad = heroes.GetBattleHeroList();
    MessageTipsLogic* tips = MessageTipsLogic::GetInstance();
    if (tips && change != 0 && std::find(squad.begin(), squad.end(), hero->OnlyID()) != squad.end())
        tips->ShowTips(UICommon::GetString(change > 0 ? eEnumType_WQ_Fight_CalculateFighting_3
                                                      : eEnumType_WQ_Fight_CalculateFighting_4,
                                           std::abs(change)),
                       MessageTipsLogic::ETipsListType::eType_Delay_Fight);
    UIUpdate::NeedUpdateUI();
}

void HeroStateNet::AckFightIngLv2(const MsgHeader&, const Msg_S_C_Ack_Tovu_FightingLv2& message) {
    CHero* hero = GameHeroMgr::GetInstance()->FindHero(message.lnHeroOnlyID);
    if (!hero) return;
    hero->m_HeroInfo.m_FightLV2 = message.sFightLV2;
    UIUpdate::NeedUpdateUI();
}
