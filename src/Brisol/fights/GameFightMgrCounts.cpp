/*
 * Keeps the map and monster type of the squad's fights and reports to the server how many were
 * fought and won. The absence report runs from CheckOutLineFightReward through OutLineFights,
 * which only reckons, to SendFightCntMsg, which a sweep uses as well.
 */
#include <algorithm>

#include "Brisol/fights/GameFightMgr.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

void GameFightMgr::ChangeFightMap(std::int32_t nMapID) {
    m_pPair = CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(nMapID);
    SetMonsterType(enumQv_MonsterType::eQvMType_Normal);
}

void GameFightMgr::SetMonsterType(enumQv_MonsterType eType) {
    // On a map without a row the type stays as it was and no fight is ended.
    if (!m_pPair) return;
    m_eMonsterType = eType;
    if (eType == enumQv_MonsterType::eQvMType_Normal) return;
    RemoveAllPlayer();
    Reset();
}

void GameFightMgr::SendFightCntMsg(const Msg_C_S_Req_ChangeMapLevelsData& fights) {
    DebugCustom::Log("fight time = " + std::to_string(fights.nTime));
    Send(fights);
}

Msg_C_S_Req_ChangeMapLevelsData GameFightMgr::OutLineFights(const SMapLevelsData& record,
                                                            std::int64_t seconds) {
    constexpr std::int64_t kLongest = 24 * 3600;
    Msg_C_S_Req_ChangeMapLevelsData report{
        .nMapID = record.stMapID,
        .nTime = static_cast<std::int32_t>(std::clamp<std::int64_t>(seconds, 0, kLongest)),
        .bOutLine = true};
    // The pace is time per win: 600 seconds with 20 wins give 30. Without wins, or below one
    // second per win, the report goes back without counts, which also avoids a division by zero.
    const std::int32_t secondsPerWin = record.WinCnt() > 0 ? record.nTime / record.WinCnt() : 0;
    if (secondsPerWin <= 0) return report;
    report.nFightCnt = report.nTime / secondsPerWin;
    // A record may hold wins without fights.
    const float luck = static_cast<float>(record.WinCnt()) /
                       static_cast<float>(std::max(record.FightCnt(), record.WinCnt()));
    // Rounded up. At 30 seconds per win and 20 wins in 40 fights, 100 seconds give 3 fights and
    // 1.5, so 2 wins.
    report.nWinCnt = CutTo<std::int32_t>(std::ceil(static_cast<float>(report.nFightCnt) * luck));
    return report;
}

void GameFightMgr::CheckOutLineFightReward() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!LocalPlayer::GetMapPair()) return;
    const SMapLevelsData record = player->GetMapData(player->GetMapID());
    // Map id 0 means that there is no record to reckon from, and a last time of 0 that no leaving
    // is known; nothing is sent in either case.
    if (record.stMapID == 0) return;
    const std::int64_t left = player->GetLastTime(static_cast<std::int32_t>(ELASTSAVEITME::eRT_OutLine));
    if (left != 0) SendFightCntMsg(OutLineFights(record, CServerTime::Instance()->GetNowTime() - left));
}

void GameFightMgr::SweepBossFightReward(std::int32_t nMapID, std::int16_t nType) {
    SendFightCntMsg({.nMapID = nMapID, .nFightCnt = 1, .nWinCnt = 1, .stMType = nType, .bSweep = true});
}
