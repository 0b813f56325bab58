#include "Brisol/fights/DefeatAdvice.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/items/HeroEquips.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/state/GameMain.h"

namespace {

constexpr float kWeak = 0.9f;                 // of a healthy hero's strength
constexpr std::int64_t kMuchPotential = 200;  // takes a skill some levels up

bool IsWounded(const CHero& hero) {
    return Cfg_Data::Instance()->GetHeroHealthCoefficient(hero.GetHealth()) < kWeak;
}
bool HasBetterEquipment(const CHero& hero) {
    for (std::size_t part = 0; part < HeroEquips::kParts; ++part)
        if (HeroEquips::FindBetter(hero, static_cast<enumTovu_Equip>(part))) return true;
    return false;
}

}  // namespace

std::string DefeatAdvice() {
    const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    const std::vector<CHero*> squad = heroes.GetBattleHeroes();
    const auto any = [&squad](auto test) {
        return std::any_of(squad.begin(), squad.end(), [test](const CHero* hero) { return test(*hero); });
    };
    if (any(IsWounded)) return "有人带着伤：点“提升角色”，再点“治疗”";
    if (any(WQ_GameMain_ProfileLogic::HasPoints)) return "还有点数没用：点“提升角色”，再点“属性”";
    if (any(HasBetterEquipment)) return "换装备：点“提升角色”，再点“一键装备”";
    const CHero* main = heroes.GetMainHero();
    if (main && std::ssize(squad) < std::min(SystemCommon::Instance()->GetMaxFightHero(main->GetLevel()),
                                             heroes.GetHeroListCount()))
        return "队伍还有空位：点“调整阵容”";
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (player && player->Record().baseinfo.liveinfo.dwAutomaticPotential >= kMuchPotential)
        return "潜能还没用：点“提升角色”，再点“武功”";
    return "胜败乃兵家常事，升一级再来";
}
