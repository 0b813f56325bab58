/*
 * Holds the request to enter the world, the names of player pictures, the loading progress and the
 * regular ping. SingletonBeforeUpdate notes the frame's time in m_fTime, from which both the ping
 * and the wait for an answer are measured.
 */
#include "Brisol/state/GameMain.h"

#include "Brisol/config/SystemConfig.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/LoginMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/UnManagedHelper.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Random.h"

namespace {
constexpr double kEnterWorldSeconds = 5;
}  // namespace

GameMain* GameMain::GetInstance() {
    static GameMain* m_Instance = new GameMain;
    return m_Instance;
}

void GameMain::ReqEnterWorld(std::int16_t stWhichSlot, std::uint32_t dwCharacterID,
                             ReqEnterWorldTimeoutCheck timeout) {
    if (m_bClickReqEnterWorld) return;
    const Bytes request = WriteMessage(
        MsgEnterWorld{.stWhichSlot = stWhichSlot,
                      .dwCharacterID = dwCharacterID,
                      .dwEnterWorldTime = static_cast<std::uint32_t>(UnManagedHelper::HQ_TimeGetTime())});
    // When the message isn't taken, no request is pending: the timeout is dropped uncalled and the
    // player can ask again at once.
    if (!MsgMgr::GetInstance()->InsertMsg(request, "MsgEnterWorld"))
        return DebugCustom::LogError("Send Message Fail:EnterWorld");
    m_EnterWorldTimeout = std::move(timeout);
    m_bClickReqEnterWorld = true;
    // Counts from the current frame's time: asked at 12.0, the request times out in the first
    // check after 17.0.
    m_fReqEnterWorldTime = m_fTime;
    DebugCustom::Log("Send ReqEnterWorld Msg.");
}

void GameMain::CheckReqEnterWorldTimeout(double now) {
    if (!m_bClickReqEnterWorld || now - m_fReqEnterWorldTime <= kEnterWorldSeconds) return;
    m_bClickReqEnterWorld = false;
    // The flag is cleared and the delegate moved out before the call, so the callback may itself
    // start a new request without its timeout being wiped.
    std::exchange(m_EnterWorldTimeout, {})();
}

std::string GameMain::GetPlayerImage(std::int32_t nProfession) {
    return SystemConfig::Instance()->GetProfessionIcon(nProfession);
}

std::string GameMain::GetPlayerImage(std::int32_t nProfession, std::int32_t nSex, bool bStory, bool bMap) {
    const std::string icon = GetPlayerImage(nProfession);
    // Without an icon there is nothing to put an ending on, so the name stays empty.
    if (icon.empty()) return icon;
    // The map's ending wins when both flags are set: sex 1 with bMap and bStory gives the icon's
    // name with "_woman_unhead".
    return icon + (nSex != 0 ? "_woman" : "_man") + (bMap ? "_unhead" : bStory ? "_story" : "");
}

void GameMain::SetLoadInfo(std::string_view strText, float fPercent) {
    m_strLoadInfo = strText;
    m_fLoadPercent = fPercent;
}

void GameMain::NetWork_Ping(double now) {
    // Only these states ping; in the others m_fTime_SendPingMsg stays, so the first ping after a
    // long pause goes out at once.
    const bool talks = m_eGameState == eGameState::eCreate || m_eGameState == eGameState::eGame ||
                       m_eGameState == eGameState::eProbe;
    if (!talks || now - m_fTime_SendPingMsg < GlobleConfig::m_fDefaultSendPingMeassageTime) return;
    m_fTime_SendPingMsg = now;
    Send(MsgPing{.m_nTime = Random::Shared().Int(1, 1001)});
}

void GameMain::SingletonBeforeUpdate(const FrameTime& time) {
    // Set before the return below, so the time runs on in a local game too.
    m_fTime = time.realNow;
    if (GlobleConfig::LocalVersion) return;
    if (NetworkUtility::IsConnected()) NetWork_Ping(m_fTime);
}
