/*
 * Makes a text of hints from the state of the battle squad, the player's potential and the number
 * of heroes in the squad. The tests that apply give the names of their buttons, joined into one
 * line about a hero's page, and a line about the squad may follow. When nothing applies, a general
 * text is returned instead.
 */
#include "Brisol/fights/DefeatAdvice.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/items/HeroEquips.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/UICommon.h"

namespace {

constexpr eString_client_EnumType kText_Wounded{1538}, kText_Points{1539}, kText_Equipment{1540},
    kText_Squad{1541}, kText_Potential{1542}, kText_Level{1543}, kText_Hero{1598};

constexpr float kWeak = 0.9f;                 // of a healthy hero's strength
constexpr std::int64_t kMuchPotential = 200;  // takes a skill some levels up

bool IsWounded(const CHero& hero) {
    return Cfg_Data::Instance()->GetHeroHealthCoefficient(hero.GetHealth()) < kWeak;
}
bool HasBetterEquipment(const CHero& hero) {
    // One part with something better is enough, so the search ends at the first.
    for (std::size_t part = 0; part < HeroEquips::kParts; ++part)
        if (HeroEquips::FindBetter(hero, static_cast<enumTovu_Equip>(part))) return true;
    return false;
}

}  // namespace

std::string DefeatAdvice() {
    const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    const std::vector<CHero*> squad = heroes.GetBattleHeroes();
    const auto any = [&squad](auto test) {
        // An empty squad fails every test and so names no button.
        return std::any_of(squad.begin(), squad.end(), [test](const CHero* hero) { return test(*hero); });
    };
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const bool hasPotential =
        player && player->Record().baseinfo.liveinfo.dwAutomaticPotential >= kMuchPotential;
    std::string buttons, advice;  // of a hero's page
    // The order of these rows is the order of the names in the text.
    for (const auto& [helps, button] : {std::pair{any(IsWounded), kText_Wounded},
                                        {any(WQ_GameMain_ProfileLogic::HasPoints), kText_Points},
                                        {any(HasBetterEquipment), kText_Equipment},
                                        {hasPotential, kText_Potential}})
        if (helps) buttons += (buttons.empty() ? "" : "、") + CString_clientTable::GetString(button);
    if (!buttons.empty()) advice = UICommon::GetString(kText_Hero, buttons);
    const CHero* main = heroes.GetMainHero();
    // The squad can't grow past the heroes owned. With 5 places and 3 heroes, a squad of 2 gets
    // the hint and a squad of 3 doesn't.
    if (main && std::ssize(squad) < std::min(SystemCommon::Instance()->GetMaxFightHero(main->GetLevel()),
                                             heroes.GetHeroListCount()))
        advice += (advice.empty() ? "" : "\n") + CString_clientTable::GetString(kText_Squad);
    return advice.empty() ? CString_clientTable::GetString(kText_Level) : advice;
}
