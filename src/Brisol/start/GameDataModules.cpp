/*
 * Brings the game from an empty process to the login state. InitDataAndModule first sets up
 * everything that needs no loaded data: managers, component types, entity creators, tables, files
 * and, unless the game runs as a local version, the network handlers. Then it starts the launcher,
 * whose DataLoaded callback reads the XML, links the maps and switches to login. The modules are
 * joined by functions handed over here, such as FightPower, OnLocalVersion and HasMainUI, so the
 * order of these calls is part of how the start works.
 */
#include "Brisol/state/GameData.h"

#include "Brisol/combat/CEquipData.h"
#include "Brisol/config/CAcrossMapFindConfig.h"
#include "Brisol/config/Config.h"
#include "Brisol/config/GameLuaMgr.h"
#include "Brisol/fights/BabelTowerNet.h"
#include "Brisol/fights/BiWuDaHuiData.h"
#include "Brisol/fights/GameFightMgr.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/ResultRewardLogic.h"
#include "Brisol/fights/WQ_Fight_BiWuZhiLuLogic.h"
#include "Brisol/fights/WQ_Fight_MonsterInfoLogic.h"
#include "Brisol/fights/WQ_OutLineRewardLogic.h"
#include "Brisol/fights/WQ_QuickBattleLogic.h"
#include "Brisol/home/CraftJob.h"
#include "Brisol/home/HeroPractice.h"
#include "Brisol/home/MailMgr.h"
#include "Brisol/home/Recipes.h"
#include "Brisol/items/CXiangQianMgr.h"
#include "Brisol/items/PackData.h"
#include "Brisol/items/PackNet.h"
#include "Brisol/items/StorageNet.h"
#include "Brisol/items/UseItemCom.h"
#include "Brisol/login/ComProcessNet.h"
#include "Brisol/login/LoginLogic.h"
#include "Brisol/login/LoginNet.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/NetworkHelper.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/CTaskCount.h"
#include "Brisol/player/CharInfo.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/quests/CCollect.h"
#include "Brisol/quests/GuideColliderCtrl.h"
#include "Brisol/quests/QuestNet.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/roster/WQ_APetDataNet.h"
#include "Brisol/roster/WQ_HeroDataNet.h"
#include "Brisol/shop/ShopNet.h"
#include "Brisol/start/BackDownLoadMgr.h"
#include "Brisol/start/GameLaunch.h"
#include "Brisol/start/GameXMLMgr.h"
#include "Brisol/start/Launcher.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/AllFileDefines.h"
#include "Brisol/tables/AllTableDefines.h"
#include "Brisol/tables/SingletonName.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/InputMgr.h"
#include "Brisol/ui/UIGameMainUI.h"
#include "Brisol/world/CItem.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/GameAurasMgr.h"
#include "Brisol/world/GameDropItemMgr.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GameNpcMgr.h"
#include "Brisol/world/GameSceneAnimationMgr.h"
#include "Brisol/world/GameSkillMgr.h"
#include "Brisol/world/GameZoneMgr.h"
#include "Brisol/world/HeroStateNet.h"
#include "Brisol/world/LocalWorld.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/world/PhotoStage.h"
#include "Brisol/world/PlayerControl.h"
#include "Brisol/world/PlayerNet.h"
#include "Brisol/world/ReputeListMgr.h"
#include "Brisol/world/SceneTriggers.h"
#include "Brisol/world/SightNet.h"
#include "Brisol/world/StoryTalk.h"
#include "Brisol/world/TaskMonsters.h"
#include "Brisol/worldmap/GameMainUIData.h"
#include "Brisol/worldmap/Gate.h"
#include "Brisol/worldmap/WorldMapNet.h"
#include "ImitatorLib/MovementActions.h"
#include "PellorEngine/DataBlockFactoryManager.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/SingletonManager.h"
#include "PellorEngine/entities/UIParticleSystemCtrl.h"
#include "PellorEngine/resources/DownLoadHelperManager.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "PellorEngine/scenes/ShaderManager.h"
#include "PellorEngine/scenes/SkyBoxHelper.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/MsgMgrInstance.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/ui/Canvas.h"

// The callback is set before OnStartLauncher, so it is in place whenever the loading ends.
// Whatever needs loaded files belongs into the callback; whatever the loading itself needs, such
// as the registered tables and files, belongs into InitAllModules, which has finished by then.
void GameData::InitDataAndModule(Component& host) {
    GetInstance()->FindSceneObjects();
    InitAllModules();
    GameLaunch::Instance()->DataLoaded = [] {
        DebugCustom::GameLog("InitAllXml");
        // The list of background downloads is read only when scenes are downloaded; otherwise the
        // file isn't even asked for.
        if (GlobleConfig_IP::m_bUseDownloadScene)
            BackDownLoadMgr::GetInstance()->ReadList(GameXMLMgr::Instance()->GetFileEx("backdownload.xml"));
        GameXMLMgr::Instance()->InitAllXml();
        // Stands after InitAllXml because it works on configuration that has to be filled: from an
        // empty map of crossings it would link nothing, and without an error.
        ReadAllScenesData();
        Recipes::ReadRecipeBooks();
        // The hook is set before the switch to the login state, so the login finds it there.
        // Without a new pack to download, this code leaves OnNewVersion as it was.
        if (Launcher::Instance()->GetFileUpdateState() == Launcher::FileUpdateState::e_NeedDownLoadGamePack)
            LoginLogic::OnNewVersion = &Launcher::OnSelectDownloadNewPack;
        DebugCustom::GameLog("SwitchGameState Login ");
        GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
        ResourceManagerFactory::DestroyAllUnloadedResource();
        GetInstance()->InitCompleted();
        DebugCustom::GameLog("InitCompleted");
    };
    GameLaunch::Instance()->OnStartLauncher(host);
}

// Tells the scene manager which maps lie next to each other: the father map first, then the target
// of each crossing. Map 5 with father 2 and crossings to 7 and 9 becomes the node 5 with 2, 7, 9.
// A father that is also a target is listed twice.
void GameData::ReadAllScenesData() {
    SceneManager& scenes = *SceneManager::GetInstance();
    for (const auto& [id, map] : CAcrossMapFindConfig::Instance()->m_mapAcrossMap) {
        std::vector<std::int32_t> neighbours;
        // A negative id means that there is no father; 0 counts as a map.
        if (map.nFatherMapID >= 0) neighbours.push_back(map.nFatherMapID);
        for (const auto& [target, gate] : map.mapMapAcrossInfo) neighbours.push_back(target);
        scenes.FillMapNode(id, neighbours);
    }
}

// Adding a manager here also gives it its place in the frame, so moving a line changes which
// manager sees the other's work of the same frame. The resource factory is set up before any
// manager is added.
void GameData::InitManagers() {
    ResourceManagerFactory::Init();

    // In this order they run in every frame.
    SingletonManager* singletons = SingletonManager::GetInstance();
    // Input is set up first, ahead of PlayerControl, which is the first in the frame and registers
    // its own input further down.
    InputMgr::Init();
    singletons->AddSingleton(SingletonName::s_GamePointMgr, PlayerControl::Instance());
    singletons->AddSingleton(SingletonName::s_SceneMgr, SceneManager::GetInstance());
    SceneManager::GetInstance()->InitModule();
    singletons->AddSingleton("GameMain", GameMain::GetInstance());
    singletons->AddSingleton("DownLoadHelperManager", DownLoadHelperManager::GetInstance());
    singletons->AddSingleton("LoginSession", LoginSession::GetInstance());
    singletons->AddSingleton(SingletonName::s_datablockMgr, DataBlockFactoryManager::GetInstance());
    // Follows the data block factory, so that the factory exists and is listed before the blocks
    // of the characters are registered.
    CharInfo::RegisterBlocks();
    singletons->AddSingleton(SingletonName::s_SoundMgr, SoundManager::GetInstance());
    SoundManager::GetInstance()->InitModule();
    singletons->AddSingleton(SingletonName::s_ShaderMgr, ShaderManager::GetInstance());
    singletons->AddSingleton(SingletonName::s_LogicMgr, GameLogicManager::GetInstance());
    singletons->AddSingleton(SingletonName::s_SkillMgr, GameSkillMgr::GetInstance());
    singletons->AddSingleton(SingletonName::s_EffectManager, GameEffectMgr::GetInstance());
    singletons->AddSingleton(SingletonName::s_SceneAnimationMgr, GameSceneAnimationMgr::Instance());
    singletons->AddSingleton(SingletonName::s_PhotoManager, PhotoStageManager::GetInstrance());
    singletons->AddSingleton(SingletonName::s_AurasMgr, GameAurasMgr::GetInstance());
    singletons->AddSingleton(SingletonName::s_ZoneMgr, GameZoneMgr::GetInstance());
    singletons->AddSingleton(SingletonName::s_FightMgr, GameFightMgr::GetInstance());
    singletons->AddSingleton("BackDownLoadMgr", BackDownLoadMgr::GetInstance());
    singletons->AddSingleton(SingletonName::s_MsgMgr, MsgMgr::GetInstance());

    // From here on nothing is added to the frame. These calls make component types known by which
    // objects can be built later, so they have to be done before the first scene or window that
    // uses them is read.
    RegisterComponent<SceneAnimationClip>();
    RegisterComponent<StoryTalk>();
    RegisterSceneTriggers();
    RegisterMovementActions();
    PlayerControl::Instance()->RegisterAllInput();
    RegisterComponent<SkyBoxHelper>();
    RegisterComponent<UIParticleSystemCtrl>();
    RegisterComponent<GameMainUIData>();
    RegisterComponent<GuideColliderCtrl>();
    RegisterComponent<GuideColliderList>();

    // Each kind of entity registers how it is created. This happens before the network handlers
    // are registered and before login, so no message can ask for an entity whose creator is still
    // unknown.
    Gate::RegisterCreator();
    CNpc::RegisterCreator();
    CCollect::RegisterCreator();
    CItem::RegisterCreator();
    CMonster::RegisterCreator();
    QuestWay::Register();
}

// Managers come before tables and files, and the network comes last, so that handlers are
// registered when the modules they serve have been set up. Nothing is loaded from the launcher
// yet.
void GameData::InitAllModules() {
    // The pack gets the fight power through a function. It is worked out from the item alone, by
    // building a CEquipData for each call; the equipment row that is passed along isn't needed.
    PackData::GetInstance()->FightPower = [](const SCharItem& item, const CItemEquip&) {
        return CEquipData(item).m_nFightPower;
    };
    InitGameCfg::UpdateFileServerBasePath();
    InitManagers();
    AllTableDefines::RegisteAllTables();
    // The functions are handed over, not called: the files are created later, by whoever loads
    // them. The XML manager is the same instance that DataLoaded asks for its files afterwards.
    AllFileDefines::RegisteAllFiles({.itemDatabase = &CItemDetail::CreateIni,
                                     .loginConfig = &Config::CreateIni,
                                     .quests = &CQuestMgr::CreateQuests,
                                     .xml = GameXMLMgr::Instance(),
                                     .scripts = GameLuaMgr::Instance(),
                                     .scriptBytes = GameULuaMgr::Instance()});
    LoginLogic::OnLocalVersion = [] { LocalVersionPlayerEnterWorld(); };
    LogicCommon::m_strBundleID = "com.example.jianghu";
    // A local version opens no socket and registers no handlers; it enters the world through
    // OnLocalVersion, set above.
    if (!GlobleConfig::LocalVersion) InitNetwork();
}

// Runs inside InitAllModules, and so before the launcher starts and before the login state. A
// module that handles messages needs its line here, or its handlers stay unregistered in a game
// with a server.
void GameData::InitNetwork() {
    // The state is asked for at each call, not copied now, so the socket layer sees the state of
    // that moment. The second function takes the waiting sign away.
    NetworkHelper::InitSocket([] { return static_cast<int>(GameMain::GetInstance()->GetGameState()); },
                              [] { UIUpdate::ShowWait(false); });
    MsgMgrInstance::GetInstance()->SetOnAnswerCallBack(&AskedServer::Answered);
    // Looks at the canvas root each time it is asked, so the answer changes as the main window
    // comes and goes.
    MsgMgr::GetInstance()->HasMainUI = [] { return Canvas::Get().Root().Get<UIGameMainUI>() != nullptr; };
    LoginNet::Instance()->RegisterMessages();
    ComProcessNet::RegisterMessages();
    CServerTime::Instance()->RegisterMessages();
    PlayerNet::RegisterMessages();
    HeroStateNet::RegisterMessages();
    MapChange::RegisterMessages();
    MapPoints::RegisterMessages();
    SightNet::RegisterMessages();
    GameDropItemMgr::RegisterMessages();
    TaskMonsters::RegisterMessages();
    GameNpcMgr::RegisterMessages();
    CTaskCount::RegisterMessages();
    WorldMapNet::RegisterMessages();
    WQ_HeroDataNet::RegisterMessages();
    WQ_APetDataNet::RegisterMessages();
    PackNet::RegisterMessages();
    CQiangHuMgr::RegisterMessages();
    CXiangQianMgr::RegisterMessages();
    StorageNet::RegisterMessages();
    MailMgr::RegisterMessages();
    CraftJob::RegisterMessages();
    HeroPractice::RegisterMessages();
    ReputeListMgr::RegisterMessages();
    UseItemCom::RegisterMessages();
    QuestNet::RegisterMessages();
    WQ_Fight_MonsterInfoLogic::RegisterMessages();
    MainBattleData::RegisterMessages();
    ResultRewardLogic::RegisterMessages();
    ShopNet::RegisterMessages();
    BiWuDaHuiData::RegisterMessages();
    WQ_Fight_BiWuZhiLuLogic::RegisterMessages();
    WQ_OutLineRewardLogic::RegisterMessages();
    WQ_QuickBattleLogic::RegisterMessages();
    BabelTowerNet::RegisterMessages();
    // Left to the end, when all the handlers above are registered, and done only when the check is
    // switched on.
    if (NetworkUtility::m_bCheckMobile) NetworkUtility::CheckMobileMsg();
}
