/*
 * Decides in each frame whether the player's place is due to be told, and sends the stretch since
 * the last report. While walking, a countdown spaces the reports; a stop is told at once. The
 * start of a stretch is kept in the LocalPlayer and not here, so direct calls of Send and those
 * from Update continue the same chain.
 */
#include "Brisol/world/MoveReport.h"

#include "Brisol/messages/MovementMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/Walker.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "platform/Format.h"

void MoveReport::Update(const Walker& walk, double seconds) {
    // Neither the countdown nor m_wasMoving changes meanwhile, so a stop is still noticed
    // afterwards.
    if (GameMain::GetInstance()->IsLoginingMap()) return;
    m_wait -= seconds;
    const bool isMoving = walk.IsMoving(), hasStopped = !isMoving && m_wasMoving;
    m_wasMoving = isMoving;
    if (!hasStopped && (!isMoving || m_wait > 0)) return;
    // A stop also restarts the countdown.
    m_wait = GlobleConfig::DefaultSendMoveMeassageTime;
    Send(walk);
}

void MoveReport::Send(const Walker& walk) {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    // After a change of the map a report begins at the last place on the old one.
    const Vec3 to = walk.Position(), from = std::exchange(player->m_vLastSavePos, to);
    // Height alone is no move: from (3, 0, 4) to (3, 2, 4) nothing is sent, though the saved place
    // has already been renewed.
    if (from.x == to.x && from.z == to.z) return;
    CServerTime& time = *CServerTime::Instance();
    time.CheckSendTime(false);
    DebugCustom::Log(FormatText("[Send_Msg_C_S_CheckMovePos] vStartPos({0},{1},{2}) vEndPos({3},{4},{5})",
                                from.x, from.y, from.z, to.x, to.y, to.z));
    ::Send(Msg_C_S_CheckMovePos{.vStartPos = {from.x, from.y, from.z},
                                .vEndPos = {to.x, to.y, to.z},
                                .lServerTime = time.GetSendServerTime(),
                                .lClientTime = time.GetSendClientTime(),
                                .bMove = true,
                                .nSpeed = static_cast<std::int32_t>(walk.speed * 1000)});
}
