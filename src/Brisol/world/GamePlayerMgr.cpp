/*
 * Looks up players among the creatures, keeps the dance teams and decides which players are seen.
 * No player is owned here: searches walk the list of Creatures, and the teams hold Refs that may
 * have become empty. The calls that hide or show others only set flags and then run Update, which
 * carries them to the figures. Update also picks the nearest by their places at that moment, so it
 * has to run again when players come or move.
 */
#include "Brisol/world/GamePlayerMgr.h"

#include <algorithm>

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameMonsterMgr.h"
#include "PellorEngine/scenes/SceneManager.h"

namespace {

/// Null for who only acts in a cutscene, too.
CPlayer* AsPlayer(CBiology* creature) {
    return creature->IsSceneItem() ? nullptr : dynamic_cast<CPlayer*>(creature);
}

template <typename Test>
CPlayer* Find(Test test) {
    // Returns the first match in the order of the list and looks no further.
    for (const auto& creature : Creatures::Instance()->All())
        if (auto* player = AsPlayer(creature.get()); player && test(*player)) return player;
    return nullptr;
}

}  // namespace

CMainRolePlayer* GamePlayerMgr::GetMaster() {
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->Body() : nullptr;
}

CPlayer* GamePlayerMgr::Get(std::string_view name) {
    return Find([name](const CPlayer& player) { return player.IsNamed(name); });
}

CPlayer* GamePlayerMgr::GetByDBID(std::uint32_t id) {
    // Number 0 stands for nobody; without this line it would find the first player whose own
    // number is 0.
    if (id == 0) return nullptr;
    return Find([id](const CPlayer& player) { return player.GetDBid() == id; });
}

void GamePlayerMgr::AddDance(CPlayer& player, std::int32_t nTeamID) {
    // Leaving the old team first keeps a player in one team at most. A team of 0 or less, or a
    // refused Dance command, therefore ends with him in none.
    RemoveDance(player);
    if (nTeamID > 0 && player.PushCommand(StateID::Dance))
        m_dicDanceTeamPlayer[nTeamID].emplace_back(&player);
}

void GamePlayerMgr::RemoveDance(const CPlayer& player) {
    // Goes through all teams, as the caller doesn't say which one, and clears out empty Refs on
    // the way. Teams left without members are erased afterwards.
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
    // The first members may be gone since the last clearing, so the first Ref that still holds
    // somebody counts.
    for (const Ref<CPlayer>& member : team->second)
        if (member) return member.Get();
    return nullptr;
}

CPlayerRobotMonster& GamePlayerMgr::CreatePlayerRobot(std::int32_t profession, Vec2 place) {
    Creatures& all = *Creatures::Instance();
    auto& robot = all.Add(std::make_unique<CPlayerRobotMonster>(all.NewId(), profession));
    robot.Walk().Warp(place);
    if (CMainRolePlayer* body = GetMaster()) {  // nobody tells how strong it is: as strong as the player
        robot.GetFighter()->Info().m_sFightLV2 = body->GetFighter()->Info().m_sFightLV2;
        const std::int32_t health = body->GetWounds().GetMaxHp();
        robot.GetWounds().SetHp(health, health);
    }
    // It starts to fight only after its strength and health are set. Without a local body it keeps
    // the values it was created with.
    robot.RobotAutoBattle();
    return robot;
}

void GamePlayerMgr::SetHide(bool bHide, bool bNative) {
    // The flag must be set before Update, which reads it. Without a body Update does nothing, but
    // the flag stays and holds for the next call.
    m_bShield = bHide;
    if (CMainRolePlayer* body = GetMaster(); body && bNative) body->SetHide(bHide, true);
    Update();
}

void GamePlayerMgr::ShieldNonNativePlayer() {
    m_bHideClient = !m_bHideClient;
    // The switch is turned over before the call, because ShieldPlayer combines its argument with
    // m_bHideClient; with the old value still set, nobody could be shown again.
    ShieldPlayer(m_bHideClient);
    if (!m_bHideClient) GameMonsterMgr::SetHide(false);
}

void GamePlayerMgr::OnArrived() {
    constexpr float kNearest = 2, kFarthest = 6;
    const CMainRolePlayer* body = GetMaster();
    if (!body) return;
    for (const auto& creature : Creatures::Instance()->All()) {
        // The local body stays where it is, being the centre round which the others are placed.
        if (!creature->IsPlayer() || creature.get() == body) continue;
        creature->Walk().Warp(
            SceneManager::GetInstance()->RandomPosInRange(body->GetPlace(), kFarthest, kNearest));
        creature->GetFigure().SetVisible(true);
    }
}

void GamePlayerMgr::Update() {
    constexpr std::size_t kPlayerRenderMax = 30;
    const CMainRolePlayer* body = GetMaster();
    if (!body) return;
    std::vector<CPlayer*> others;
    for (const auto& creature : Creatures::Instance()->All())
        if (auto* player = AsPlayer(creature.get()); player && player != body) others.push_back(player);
    const auto distance = [body](const CPlayer* player) {
        return glm::distance(player->GetPlace(), body->GetPlace());
    };
    // Up to 30 others are all drawn, so their order doesn't matter and the sorting is saved. Among
    // equal distances the stable sort keeps the order of the list.
    if (others.size() > kPlayerRenderMax)
        std::stable_sort(others.begin(), others.end(),
                         [&](const CPlayer* a, const CPlayer* b) { return distance(a) < distance(b); });
    for (std::size_t i = 0; i < others.size(); ++i) {
        // Hiding and drawing are separate: the flag goes to everybody, the mesh depends on rank.
        // Of 45 others, 0 to 29 keep their mesh and 30 to 44 lose it, whether hidden or not.
        others[i]->SetHide(m_bShield, true);
        BoneEntity* entity = others[i]->GetFigure().GetEntity();
        const bool isDrawn = i < kPlayerRenderMax;
        // A figure may have no entity yet; otherwise the mesh is switched only where its state
        // changes.
        if (entity && entity->GetRenderMesh() != isDrawn) entity->SetRenderMesh(isDrawn);
    }
}
