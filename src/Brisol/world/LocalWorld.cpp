/*
 * Enters a map without a server by filling in the answer a server would send and handing it to
 * GameMain::AckEnterWorld. Both entry points go through Enter, which sets
 * GlobleConfig::LocalVersion; once the scene is loaded and the player has his body, MapChange sees
 * that mark and calls LocalVersionArrived to add skills and, if wanted, a monster. Whether one is
 * wanted travels in s_hasFoe, which each entry point therefore sets anew.
 */
#include "Brisol/world/LocalWorld.h"

#include "Brisol/login/LoginSession.h"
#include "Brisol/messages/EnterWorldMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/PlayerPower.h"
#include "Brisol/state/ChangeLandInfo.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/world/SkillUse.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/MsgHeader.h"

namespace {

bool s_hasFoe = false;

void SetPlayerInfo(const stChangeLandInfo& info, SCharBaseInfo& base) {
    // Attack follows the level, so level 30 gives 60.
    constexpr std::int32_t kAttackPerLevel = 2, kAlmostAlwaysHits = 10'000;
    base.aptotic.usProfession = static_cast<std::uint16_t>(info.m_iProfessional);
    base.aptotic.ucSex = static_cast<std::uint8_t>(info.m_iSex);
    base.liveinfo.ustLevel = static_cast<std::uint16_t>(info.m_iLV);
    const auto set = [](auto& attribute, std::int32_t value) {
        attribute.Clear();
        attribute.nbase = value;
        attribute.UpdateFinal();
    };
    set(base.fight.sHPMax, info.m_iMaxHP);
    set(base.fight.sMPMax, info.m_iMaxMP);
    set(base.fight.sAtt, kAttackPerLevel * info.m_iLV);
    set(base.fight.sHitRate, kAlmostAlwaysHits);
    base.TemporaryInfo.nHp = info.m_iHP;
    base.TemporaryInfo.nMp = info.m_iMP;
}

void Enter(std::int32_t nMapID, Vec2 place) {
    // MapChange reads this when it chooses the place of arrival and again when the scene is
    // loaded.
    GlobleConfig::LocalVersion = true;
    MsgAckEnterWorld2 answer;
    answer.dwPlayerCharacterID = 1;
    SetPlayerInfo(stChangeLandInfo::Current(), answer.charinfo.baseinfo);
    SCharPosData& pos = answer.charinfo.otherdataclient_1.sclient0.pos;
    pos.dwMapID = static_cast<std::uint32_t>(nMapID);
    // The message carries thousandths: 12.5 becomes 12500.
    pos.nMapX = static_cast<std::int32_t>(place.x * 1000);
    pos.nMapY = static_cast<std::int32_t>(place.y * 1000);
    GameMain::GetInstance()->AckEnterWorld({}, answer);
    if (LocalPlayer* player = GameMain::m_GameMainPlayer) player->Power().ChangePower(100, 100);
    LoginSession::GetInstance()->Leave();  // else it would look for the lost connection
}

}  // namespace

void LocalVersionPlayerEnterWorld(std::int32_t nMapID) {
    s_hasFoe = false;
    Enter(nMapID, Vec2(0));
}

void LocalVersionPlayerEnterWorld() {
    const stChangeLandInfo& info = stChangeLandInfo::Current();
    s_hasFoe = true;
    const auto maps = CWorldMapCfgTable::Instance()->GetLstWorldMapCfgBySceneID(info.m_uSceneID);
    // When several maps share the scene, the first one is taken.
    if (!maps.empty()) return Enter(maps.front()->m_nMapId, {info.m_x, info.m_y});
    DebugCustom::LogError("没有配置的场景ID " + std::to_string(info.m_uSceneID));
}

void LocalVersionArrived(LocalPlayer& player) {
    constexpr std::uint32_t kAlways[] = {1300, 1310};
    const stChangeLandInfo& info = stChangeLandInfo::Current();
    // Needs the body, so this may run only after MapChange::EnterWorld has set it.
    GameSkillMgr& learned = player.Body()->Skills().Learned();
    for (const std::int32_t skill : info.m_singlePlayerSkill)
        learned.AddSkill({.ustSkillID = static_cast<std::uint32_t>(skill)});
    for (const std::uint32_t skill : kAlways) learned.AddSkill({.ustSkillID = skill});
    // Made maps are left out because MapChange::OnSceneLoaded fills their points at random right
    // after this.
    if (!SceneManager::GetInstance()->GetCurScene()->GetMadeMap()) MapPoints::Instance()->FillSceneMapPoint();
    if (!s_hasFoe) return;
    // Has to differ from the player's own id, which Enter sets to 1.
    constexpr std::int64_t kFoe = 2;
    constexpr float kNearest = 2, kFarthest = 9;
    auto foe = std::make_unique<CMonster>(kFoe, -1, info.m_singlePlayerMonsterId);
    // Done before the move, after which foe is empty; from then on Creatures owns the monster.
    foe->SetClientAI();
    Creatures::Instance()
        ->Add(std::move(foe))
        .Walk()
        .Warp(SceneManager::GetInstance()->RandomPosInRange(player.Body()->GetPlace(), kFarthest, kNearest));
}
