/*
 * Runs one frame of the client, shuts it down in order at the end, and keeps the servers and the
 * account that the login uses. Update wraps the frame's own work in the three phases of the
 * registered singletons. On the login road the setters only store: the connect methods use what is
 * stored, and SendAllocClient addresses the gate by its id.
 */
#include "Brisol/login/GameFrame.h"

#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/LoginMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SingletonName.h"
#include "Brisol/ui/CloseTopWindow.h"
#include "Brisol/ui/InputMgr.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/SingletonManager.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "PellorEngine/scenes/RenderTextureManager.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

// Made at the first call and never deleted, so it can still be used while static objects are
// destroyed at exit.
GameFrame* GameFrame::GetInstance() {
    static GameFrame* Inst = new GameFrame;
    return Inst;
}

GameFrame::GameFrame() {
    CServerTime::Instance()->OnSecond = &UIUpdate::OnSecond;
}

void GameFrame::Update(const FrameTime& time) {
    SingletonManager* singletons = SingletonManager::GetInstance();
    singletons->SingletonsBeforeUpdate(time);
    InputMgr::Update(time);
    // Escape is handled before the singletons' main phase, not in the middle of it.
    if (InputState::Get().KeyDown(Key::Escape)) CloseTopWindow();
    singletons->SingletonsUpdate(time);
    CServerTime::Instance()->UpdateUI(time.realDelta);
    UIUpdate::Update(time);
    singletons->SingletonAfterUpdate(time);
}

void GameFrame::OnApplicationQuit() {
    DebugCustom::LogWarning("ExitGame---OnApplicationQuit");
    // At once: the queue's next frame never comes.
    if (!GlobleConfig::LocalVersion && NetworkUtility::IsConnected() &&
        !NetworkUtility::SendMessage(MsgExit{}))
        DebugCustom::LogError("退出消息发送失败");
    if (GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->SaveData();
    // Has to come after MsgExit, which needs the open connection.
    NetworkUtility::Close();
    RenderTextureManager::GetInstance()->ReleaseAll();
    HotKeyManager::GetInstance()->Destroy();
    MouseStateManager::GetInstance()->Destroy();
    for (const std::string_view key :
         {SingletonName::s_KeyMgr, SingletonName::s_MouseMgr, SingletonName::s_PhotoManager})
        SingletonManager::GetInstance()->RemoveSingleton(key);
    // The report is made while the resources are still loaded, since UnLoadAll lets go of what it
    // lists.
    const std::string unused = ResourceManagerFactory::PrintUnLoadResources();
    ResourceManagerFactory::UnLoadAll();
    DebugCustom::LogWarning("Res Unloaded :" + unused);
}

void GameFrame::ConnectLoginServer() const {
    DebugCustom::Log("begin StartConnectToGate ");
    NetworkUtility::ConnectServer(m_loginServer.address, m_loginServer.port, m_loginServer.backupAddress,
                                  m_loginServer.backupPort);
}

// Opens no connection. dwGateIP is the id that SendAllocClient sends to; the address to connect to
// is szGateIPaddr.
void GameFrame::SetGateServer(std::int32_t dwGateIP, std::string szGateIPaddr, int dwGatePort) {
    m_dwGateIP = dwGateIP;
    m_szGateIPaddr = std::move(szGateIPaddr);
    m_dwGatePort = dwGatePort;
}

void GameFrame::ConnectGateServer() const {
    // Does nothing until SetGateServer has given an address.
    if (!m_szGateIPaddr.empty()) NetworkUtility::ConnectServer(m_szGateIPaddr, m_dwGatePort);
}

void GameFrame::SendAllocClient() const {
    NetworkUtility::SendMessage(Msg_G2GW_AllocClient{}, {.server = m_dwGateIP});
}

void GameFrame::SetAccount(std::string szUserName, std::string szPassword) {
    m_szUserName = std::move(szUserName);
    m_szPassword = std::move(szPassword);
}
