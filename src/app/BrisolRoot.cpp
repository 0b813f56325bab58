#include "app/BrisolRoot.h"

#include "Brisol/config/DataAnalyst.h"
#include "Brisol/login/GameFrame.h"
#include "Brisol/start/ContentFolder.h"
#include "Brisol/shop/RuvoSdk.h"
#include "Brisol/shop/TouTiaoAds.h"
#include "Brisol/start/GameData.h"
#include "Brisol/ui/GameLogicManager.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/resources/DownLoadHelperManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/InputState.h"

void BrisolRoot::Fields(FieldVisitor& v) {
    v("strProjectName", strProjectName);
    v("FileServerDomain", FileServerDomain);
    v("FilerServerIP", FilerServerIP);
    v("m_bResServerUseURL", m_bResServerUseURL);
    v("m_bLoadRawResource", m_bLoadRawResource);
    v("m_bLoadFromLocalBundle", m_bLoadFromLocalBundle);
    v("m_bLocalVersion", m_bLocalVersion);
    v("UseFakeURL", UseFakeURL);
    v("MainVersionFakeURL", MainVersionFakeURL);
    v("m_bAlwaysSkin", m_bAlwaysSkin);
    v("PlatformType", PlatformType);
    v("AdvPlatform", AdvPlatform);
    v("m_bWinEditorIgnoreIDCheck", m_bWinEditorIgnoreIDCheck);
    v("bOpenDebugLog", bOpenDebugLog);
    v("bOpenDebugWarn", bOpenDebugWarn);
    v("bOpenDebugError", bOpenDebugError);
}

void BrisolRoot::OnAwake() {
    GlobleConfig::LocalVersion = m_bLocalVersion;
    GlobleConfig::m_bLoadResourceFromLocalPackage = m_bLoadFromLocalBundle;
    if (m_bLoadRawResource) ContentFolder::PlayLoose();
    GlobleConfig_IP::s_FileServer = FileServerDomain;
    GlobleConfig_IP::s_FileServerIP = FilerServerIP;
    GlobleConfig_IP::m_bResServerUseURL = m_bResServerUseURL;
    GlobleConfig_IP::m_strProjectName = strProjectName;
    GlobleConfig_IP::m_curPlatform = ePlatform::Android;
    GlobleConfig_IP::m_bUseFakeURL = UseFakeURL;
    GlobleConfig_IP::m_strFakeMainVerURL = MainVersionFakeURL;
    DownLoadHelperManager::nMaxTry = 5;
    DebugCustom::EnableLog = bOpenDebugLog;
    DebugCustom::EnableLogWarn = bOpenDebugWarn;
    DebugCustom::EnableLogError = bOpenDebugError;
    RuvoSdk::g_platform = static_cast<PLATFORM>(PlatformType);
    RuvoSdk::AdvtisePlatform = static_cast<AdvertisePlatform>(AdvPlatform);
    GameLogicManager::m_bIgnoreIDCheck = m_bAlwaysSkin || m_bWinEditorIgnoreIDCheck;
}

void BrisolRoot::OnStart() {
    GameData::InitDataAndModule(*this);
}

void BrisolRoot::Update(const FrameTime& time) {
    GameFrame::GetInstance()->Update(time);
    const bool focused = InputState::Get().Focused();
    if (std::exchange(m_focused, focused) == focused) return;
    if (TouTiaoAds* adverts = TouTiaoAds::Instance()) adverts->TTADS_OnFocus(focused ? "1" : "0");
}

void BrisolRoot::OnDestroy() {
    GameFrame::GetInstance()->OnApplicationQuit();
    DataAnalyst::GAProfileSignOff();
}
