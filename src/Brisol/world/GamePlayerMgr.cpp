#include "Brisol/world/GamePlayerMgr.h"

#include <algorithm>

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"

namespace {

CMainRolePlayer* Body() {
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->Body() : nullptr;
}

template <typename Test>
CPlayer* Find(Test test) {
    for (const auto& creature : Creatures::Instance()->All())
        if (auto* player = dynamic_cast<CPlayer*>(creature.get()); player && test(*player)) return player;
    return nullptr;
}

bool IsSameName(std::string_view a, std::string_view b) {
    const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; };
    return std::equal(a.begin(), a.end(), b.begin(), b.end(),
                      [lower](char x, char y) { return lower(x) == lower(y); });
}

}  // namespace

CPlayer* GamePlayerMgr::Get(std::string_view name) {
    if (name.empty()) return nullptr;
    return Find([name](const CPlayer& player) { return IsSameName(player.GetName(), name); });
}

CPlayer* GamePlayerMgr::GetByDBID(std::uint32_t id) {
    if (id == 0) return nullptr;
    return Find([id](const CPlayer& player) { return player.GetDBid() == id; });
}

void GamePlayerMgr::AddDance(CPlayer& player, std::int32_t nTeamID) {
    RemoveDance(player);
    if (nTeamID > 0 && player.PushCommand(StateID::Dance))
        m_dicDanceTeamPlayer[nTeamID].emplace_back(&player);
}

void GamePlayerMgr::RemoveDance(const CPlayer& player) {
    for (auto& [team, members] : m_dicDanceTeamPlayer)
        std::erase_if(members,
                      [&player](const Ref<CPlayer>& member) { return !member || member == &player; });
    std::erase_if(m_dicDanceTeamPlayer, [](const auto& team) { return team.second.empty(); });
}

bool GamePlayerMgr::IsDancer(const CPlayer& player) {
    for (const auto& [team, members] : m_dicDanceTeamPlayer)
        if (std::find(members.begin(), members.end(), &player) != members.end()) return true;
    return false;
}

CPlayer* GamePlayerMgr::GetDanceTeamer(std::int32_t nTeamID) {
    const auto team = m_dicDanceTeamPlayer.find(nTeamID);
    if (team == m_dicDanceTeamPlayer.end()) return nullptr;
    for (const Ref<CPlayer>& member : team->second)
        if (member) return member.Get();
    return nullptr;
}

CServant& GamePlayerMgr::CreateSalver(std::int64_t uid, Vec2 place) {
    CServant& servant = Creatures::Instance()->Add(std::make_unique<CServant>(uid));
    servant.Walk().Warp(place);
    return servant;
}

CPlayerRobotMonster& GamePlayerMgr::CreatePlayerRobot(std::int32_t profession, Vec2 place) {
    Creatures& all = *Creatures::Instance();
    auto& robot = all.Add(std::make_unique<CPlayerRobotMonster>(all.NewId(), profession));
    robot.Walk().Warp(place);
    if (CMainRolePlayer* body = Body()) {  // nobody tells how strong it is: as strong as the player
        robot.GetFighter()->Info().m_sFightLV2 = body->GetFighter()->Info().m_sFightLV2;
        const std::int32_t health = body->GetWounds().GetMaxHp();
        robot.GetWounds().SetHp(health, health);
    }
    return robot;
}

void GamePlayerMgr::SetHide(bool bHide, bool bNative) {
    m_bShield = bHide;
    if (CMainRolePlayer* body = Body(); body && bNative) body->SetHide(bHide, true);
    Update();
}

void GamePlayerMgr::Update() {
    constexpr std::size_t kPlayerRenderMax = 30;
    const CMainRolePlayer* body = Body();
    if (!body) return;
    std::vector<CPlayer*> others;
    for (const auto& creature : Creatures::Instance()->All())
        if (auto* player = dynamic_cast<CPlayer*>(creature.get()); player && player != body)
            others.push_back(player);
    const auto distance = [body](const CPlayer* player) {
        return glm::distance(player->GetPlace(), body->GetPlace());
    };
    if (others.size() > kPlayerRenderMax)
        std::stable_sort(others.begin(), others.end(),
                         [&](const CPlayer* a, const CPlayer* b) { return distance(a) < distance(b); });
    for (std::size_t i = 0; i < others.size(); ++i) {
        others[i]->SetHide(m_bShield, true);
        BoneEntity* entity = others[i]->GetFigure().GetEntity();
        const bool isDrawn = i < kPlayerRenderMax;
        if (entity && entity->GetRenderMesh() != isDrawn) entity->SetRenderMesh(isDrawn);
    }
}
