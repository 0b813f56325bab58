#include "Brisol/world/LocalWorld.h"

#include "Brisol/login/LoginSession.h"
#include "Brisol/messages/EnterWorldMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/PlayerPower.h"
#include "Brisol/state/GameMain.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/net/MsgHeader.h"

void LocalVersionPlayerEnterWorld(std::int32_t nMapID) {
    GlobleConfig::LocalVersion = true;
    MsgAckEnterWorld2 answer;
    answer.dwPlayerCharacterID = 1;
    answer.charinfo.baseinfo.aptotic.usProfession = 1;
    answer.charinfo.otherdataclient_1.sclient0.pos.dwMapID = static_cast<std::uint32_t>(nMapID);
    GameMain::GetInstance()->AckEnterWorld({}, answer);
    if (LocalPlayer* player = GameMain::m_GameMainPlayer) player->Power().ChangePower(100, 100);
    LoginSession::GetInstance()->Leave();  // else it would look for the lost connection
}
