/*
 * Carries the start-up settings into the client's globals, then passes on frames, focus changes
 * and the end of the run. Fields offers the members to a visitor, and OnAwake copies them into
 * static settings such as GlobleConfig and GlobleConfig_IP, so a member changed later does not
 * reach those by itself. OnStart sets up GameData and takes the main light from it. From then on
 * Update drives GameFrame, and OnDestroy tells GameFrame and DataAnalyst that the run is over.
 */
#include "app/BrisolRoot.h"

#include "Brisol/config/DataAnalyst.h"
#include "Brisol/login/GameFrame.h"
#include "Brisol/shop/RuvoSdk.h"
#include "Brisol/shop/TouTiaoAds.h"
#include "Brisol/start/ContentFolder.h"
#include "Brisol/state/CVLGlobalCfg.h"
#include "Brisol/state/GameData.h"
#include "Brisol/ui/GameLogicManager.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/resources/DownLoadHelperManager.h"
#include "Utilites/DebugCustom.h"
#include "app/EditorGlobleConfig.h"
#include "platform/InputState.h"
#include "platform/SceneObject.h"
#include "platform/io/KeptFiles.h"
#include "platform/io/Preferences.h"
#include "platform/scene3d/Light.h"

// Defaults that stand until a visitor overwrites them through Fields. The land info's copies of
// the component's own switches are not set here but in OnAwake.
BrisolRoot::BrisolRoot() {
    m_stChangeLandInfo.m_bLogState = m_stChangeLandInfo.m_bShowFPS = m_stChangeLandInfo.m_bLogFile =
        m_stChangeLandInfo.m_bLogLua = false;
    m_stChangeLandInfo.m_iProfessional = m_stChangeLandInfo.m_iSex = m_stChangeLandInfo.m_iLV = 1;
    m_stChangeLandInfo.m_iMoveSpeed = 5;
    m_stChangeLandInfo.m_uSceneID = 404;
    m_stChangeLandInfo.m_x = m_stChangeLandInfo.m_y = 100;
}

void BrisolRoot::Fields(FieldVisitor& v) {
    // The land info shows its fields to the same visitor, ahead of the component's own.
    m_stChangeLandInfo.Fields(v);
    v("FileServerPort", FileServerPort);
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

/// "files.example" becomes "files.example:1055", unless it names a port itself.
std::string BrisolRoot::WithPort(const std::string& server) const {
    const std::size_t host = server.find("://") == std::string::npos ? 0 : server.find("://") + 3;
    const bool hasPort = server.find(':', host) != std::string::npos;
    // An empty server stays empty and does not turn into ":1055", and an empty FileServerPort adds
    // no bare colon.
    return server.empty() || FileServerPort.empty() || hasPort ? server : server + ":" + FileServerPort;
}

void BrisolRoot::OnAwake() {
    Owner()->GetOrAdd<EditorGlobleConfig>();
    m_stChangeLandInfo.m_bLocalVersion = m_bLocalVersion;
    m_stChangeLandInfo.m_bLoadLocalBundle = m_bLoadFromLocalBundle;
    m_stChangeLandInfo.m_bLoadRawResource = m_bLoadRawResource;
    m_stChangeLandInfo.m_strPlatformLoadPath = PackageFolder();
    // Has to follow the four assignments above, since it copies the struct as it stands at this
    // moment.
    stChangeLandInfo::Current() = m_stChangeLandInfo;
    GlobleConfig::m_bLogState = m_stChangeLandInfo.m_bLogState;
    GlobleConfig::m_bLogAction = m_stChangeLandInfo.m_bLogAction;
    // The local version, the bundle switch and the load path now stand both in
    // stChangeLandInfo::Current() and in GlobleConfig; a change to one has to be made in the other
    // too.
    GlobleConfig::LocalVersion = m_bLocalVersion;
    GlobleConfig::m_bLoadResourceFromLocalPackage = m_bLoadFromLocalBundle;
    GlobleConfig::m_strPlatformLoadPath = m_stChangeLandInfo.m_strPlatformLoadPath;
    GlobleConfig::s_bXRayEnabled = false;
    CVLGlobalCfg::bUseNewNetwork = true;
    if (m_bLoadRawResource) ContentFolder::PlayLoose();
    GlobleConfig_IP::s_FileServer = WithPort(FileServerDomain);
    GlobleConfig_IP::s_FileServerIP = WithPort(FilerServerIP);
    GlobleConfig_IP::m_bResServerUseURL = m_bResServerUseURL;
    GlobleConfig_IP::m_strProjectName = strProjectName;
    GlobleConfig_IP::m_curPlatform = ePlatform::Android;
    // Loading raw resources overrules UseFakeURL, which is on by default.
    GlobleConfig_IP::m_bUseFakeURL = UseFakeURL && !m_bLoadRawResource;
    GlobleConfig_IP::m_strFakeMainVerURL = MainVersionFakeURL;
    DownLoadHelperManager::nMaxTry = 5;
    DebugCustom::EnableLog = bOpenDebugLog;
    DebugCustom::EnableLogWarn = bOpenDebugWarn;
    DebugCustom::EnableLogError = bOpenDebugError;
    RuvoSdk::g_platform = static_cast<PLATFORM>(PlatformType);
    RuvoSdk::AdvtisePlatform = static_cast<AdvertisePlatform>(AdvPlatform);
    // Either switch is enough to turn the check off.
    GameLogicManager::m_bIgnoreIDCheck = m_bAlwaysSkin || m_bWinEditorIgnoreIDCheck;
}

void BrisolRoot::OnStart() {
    GameData::InitDataAndModule(*this);
    GlobleConfig::s_MainLight = GameData::GetInstance()->m_GameMainLight;
}

void BrisolRoot::OnApplicationFocus(bool bFocus) {
    // The log speaks of a pause, the opposite of focus, so gaining the focus is logged as "False".
    DebugCustom::Log(std::string("OnApplicationPause:") + (bFocus ? "False" : "True"));
    if (bFocus) return;
    Preferences::Get().Save();  // the system may end what nobody sees
    SaveKeptFiles();
}

void BrisolRoot::Update(const FrameTime& time) {
    GameFrame::GetInstance()->Update(time);
    const bool focused = InputState::Get().Focused();
    // The exchange stores the new state and yields the old one, so the adverts hear of changes
    // only. As m_focused starts out true, a start with the focus reports nothing. A change that
    // comes while there is no adverts instance is not reported later.
    if (std::exchange(m_focused, focused) == focused) return;
    if (TouTiaoAds* adverts = TouTiaoAds::Instance()) adverts->TTADS_OnFocus(focused ? "1" : "0");
}

void BrisolRoot::OnDestroy() {
    GameFrame::GetInstance()->OnApplicationQuit();
    DataAnalyst::GAProfileSignOff();
}
