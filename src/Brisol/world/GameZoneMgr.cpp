#include "Brisol/world/GameZoneMgr.h"

#include "Brisol/config/SceneMonsterCfg.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "PellorEngine/scenes/SceneManager.h"

namespace {
const CClientZoneInfo* Here() {
    const CMainRolePlayer* body = GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->Body() : nullptr;
    return body ? GameZoneMgr::CheckZoneInfo(body->GetPlace()) : nullptr;
}
}  // namespace

const CClientZoneInfo* GameZoneMgr::CheckZoneInfo(Vec2 place) {
    constexpr int kSceneBits = 16;  // see SceneMonsterCfg::GetMapID_ParsePath
    const std::uint32_t scene = SceneManager::GetInstance()->GetCurSceneID();
    if (const auto* zones = SceneMonsterCfg::GetInstrance()->GetElementZoneInfo(scene << kSceneBits))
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
