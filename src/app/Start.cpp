/*
 * Brings the game from nothing to its first screen. LoadRootScene registers the component types,
 * checks the files of the start folder and builds the scene under the canvas; ShowDamage builds a
 * plain window in code for when that fails. FinishLoading then drives frames by itself until
 * GameMain leaves its first loading state. UseServer replaces the server list by a single local
 * entry and has to come before the login that should use it.
 */
#include "app/Start.h"

#include <chrono>
#include <thread>

#include "Brisol/config/ServerListXML.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/shop/AdsStrategy.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/shop/TouTiaoAds.h"
#include "Brisol/shop/UmengApp.h"
#include "Brisol/start/GameLaunch.h"
#include "Brisol/start/LoginScene.h"
#include "Brisol/start/SceneHolders.h"
#include "Brisol/start/VantrelException.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/UIGameMainUI.h"
#include "Brisol/world/GameMainCamera.h"
#include "Brisol/world/PlayerCamera.h"
#include "PellorEngine/AutoSceneMapInfos.h"
#include "PellorEngine/scenes/CLocalAnimationHelper.h"
#include "PellorEngine/scenes/PaintedGround.h"
#include "PellorEngine/scenes/PaintedSky.h"
#include "PellorEngine/scenes/PaintedWater.h"
#include "PellorEngine/scenes/SceneScripts.h"
#include "PellorEngine/sound/AudioMixerManager.h"
#include "Utilites/AESHelper.h"
#include "app/BrisolRoot.h"
#include "platform/Application.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/SceneObject.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/Texture.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Light.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Label.h"
#include "platform/ui/Panel.h"
#include "platform/ui/WidgetComponents.h"

bool LoadRootScene() {
    // The types are registered before ReadObjectTree turns root.xml into objects further down.
    RegisterWidgetComponents();
    RegisterComponent<BrisolRoot>();
    RegisterComponent<AudioMixerManager>();
    RegisterComponent<AutoSceneMapInfos>();
    RegisterComponent<GameMainCamera>();
    RegisterComponent<Camera>();
    RegisterComponent<Light>();
    RegisterComponent<LoginScene>();
    RegisterComponent<UIGameMainUI>();
    RegisterComponent<UIMiniMapHolder>();
    RegisterComponent<GameAds>();
    RegisterComponent<PaintedGround>();
    RegisterComponent<PaintedSky>();
    RegisterComponent<PaintedWater>();
    RegisterComponent<PlayerCamera>();
    RegisterComponent<RadiaBlur>();
    RegisterComponent<MyBillBoard>();
    RegisterComponent<Delay>();
    RegisterComponent<Rotator>();
    RegisterComponent<UVAnimCtrl>();
    RegisterComponent<AutoClearRT>();
    RegisterComponent<CLocalAnimationHelperPosition>();
    RegisterComponent<CLocalAnimationHelperRotation>();
    RegisterComponent<VantrelException>();
    RegisterComponent<ByteDanceAds>();
    RegisterComponent<Purchase>();
    RegisterComponent<TouTiaoAds>();
    RegisterComponent<UmengApp>();
    const std::string folder = PackageFolder() + "/start/";
    const auto cipher = ReadFile(PackageFolder() + "/cipher.xml"), picture = ReadFile(folder + "start.png"),
               index = ReadFile(folder + "start.xml"), scene = ReadFile(folder + "root.xml");
    // A PNG ends with its IEND chunk, while its size stands at the front. A file that was cut
    // short could still tell its size, so the end is looked for first.
    const bool isWhole = picture && AsText(*picture).find("IEND") != std::string_view::npos;  // the last part
    const auto size = isWhole ? SizeOfPicture(*picture, "start.png") : std::nullopt;
    // The order matters: the cipher is tested before it is read through, and a missing or cut
    // picture has already left size empty. From here on each of the files can be used without a
    // further test.
    if (!cipher || !AESHelper::LoadKey(AsText(*cipher)) || !size || !index || !scene) {
        LogError("the installation is damaged: " + PackageFolder() +
                 " must hold cipher.xml and the folder start");
        return false;
    }
    // The texture's function keeps its own copy of the bytes, because picture ends with this call
    // and the decoding may come later.
    const auto sheet = std::make_shared<Texture>(
        size->first, size->second, [bytes = *picture] { return DecodePng(bytes, "start.png"); });
    Atlas::Register("start", Atlas::Read(AsText(*index), sheet, "start.xml"));
    const SceneObject* root = ReadObjectTree(AsText(*scene), "root.xml");
    // A tree without UIRoot gives false as well, and the canvas keeps the root that it had.
    SceneObject* canvas = root ? root->Below("UIRoot") : nullptr;
    if (canvas) Canvas::Get().SetRoot(*canvas);
    return canvas != nullptr;
}

void ShowDamage() {
    // SetRoot is reached only on success, so after a failure this hangs under the root that the
    // canvas had before.
    SceneObject* window = SceneObject::Create("Damage", &Canvas::Get().Root());
    window->Add<Panel>();
    Label* text = SceneObject::Create("Text", window)->Add<Label>();
    text->SetSize(620, 400);
    text->SetFontSize(30);
    // Tells that the files are damaged or incomplete, that the game should be installed again, and
    // that account and progress aren't lost.
    text->SetText("游戏文件已损坏或不完整，无法启动。\n\n请重新安装游戏。账号和进度不会丢失。");
}

// True at once, without a frame, if the first loading is already over.
bool FinishLoading(Application& application) {
    using Clock = std::chrono::steady_clock;
    constexpr auto kLongest = std::chrono::seconds(60);
    const auto begin = Clock::now();
    for (auto last = begin; GameMain::GetInstance()->GetGameState() == eGameState::eLoadGameFirstData;) {
        const auto now = Clock::now();
        // The game gets the real time since the frame before; the first one gets almost none.
        application.Frame(std::chrono::duration<double>(now - last).count());
        last = now;
        application.Rest();
        // Tested after the frame and before the state is looked at again: a frame that begins
        // after more than 60 seconds gives false even if the loading ends in it.
        if (application.IsOver() || GameLaunch::Instance()->HasFailed() || now - begin > kLongest)
            return false;
        std::this_thread::sleep_for(std::chrono::milliseconds(1));  // leaves the processor to what loads
    }
    return true;
}

bool UseServer(std::string_view port) {
    const std::string at = "ip='127.0.0.1' port='" + std::string(port) + "' Backip='127.0.0.1' Backport='" +
                           std::string(port) + "'";
    Purchase::LeaveToServer();
    AdsStrategy::LeaveToServer();
    *ServerListXML::Instance() = {};
    // The list has just been replaced by an empty one, so that entry 0 is this server and not one
    // of the usual ones.
    ServerListXML::Instance()->LoadXML("<l><server id='1' name='清风镇' " + at + " IsNew='1'/></l>");
    const ServerInfo* server = ServerListXML::Instance()->GetNode(0);
    if (server)
        LoginSession::GetInstance()->AskServerInfo(*server);  // the first screen has asked the usual one
    return server != nullptr;
}
