#include "Brisol/world/GameZoneMgr.h"

#include "Brisol/config/SceneMonsterCfg.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GamePlayerMgr.h"

namespace {
const CClientZoneInfo* Here() {
    const CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    return body ? GameZoneMgr::CheckZoneInfo(body->GetPlace()) : nullptr;
}
}  // namespace

GameZoneMgr* GameZoneMgr::GetInstance() {
    static auto* const Inst = new GameZoneMgr;
    return Inst;
}

const CClientZoneInfo* GameZoneMgr::CheckZoneInfo(Vec2 place) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return nullptr;
    const std::uint32_t map = SceneMonsterCfg::GetMapID(player->GetMapID());
    if (const auto* zones = SceneMonsterCfg::GetInstrance()->GetElementZoneInfo(map))
        for (const CClientZoneInfo& zone : *zones)
            if (zone.m_rect.Contains(place)) return &zone;
    return nullptr;
}

bool GameZoneMgr::CanPK() {
    const CClientZoneInfo* zone = Here();
    return zone && zone->CanPK;
}

bool GameZoneMgr::MapGuildCanPK() {
    const CClientZoneInfo* zone = Here();
    return zone && zone->MapGuildCanPK;
}
