#include <charconv>
#include <chrono>
#include <iostream>
#include <span>

#include "Brisol/frame/GameLaunch.h"
#include "Brisol/frame/GameMain.h"
#include "Brisol/frame/GameMainCamera.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/GameLogicManager.h"
#include "PellorEngine/AutoSceneMapInfos.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/scenes/PaintedGround.h"
#include "PellorEngine/sound/AudioMixerManager.h"
#include "Utilites/AESHelper.h"
#include "app/BrisolRoot.h"
#include "app/Tour.h"
#include "app/WindowPictures.h"
#include "platform/Application.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/World.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/Texture.h"
#include "platform/io/Files.h"
#include "platform/io/Preferences.h"
#include "platform/sound/Sound.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/WidgetComponents.h"

namespace {

struct Arguments {
    Application::Options application;
    std::string pictures, window, tour;
};

bool ReadArguments(std::span<char*> arguments, Arguments& read) {
    for (std::size_t i = 1; i < arguments.size(); i += 2) {
        const std::string_view name = arguments[i];
        if (i + 1 == arguments.size()) return false;
        const std::string value = arguments[i + 1];
        const char *begin = value.data(), *end = begin + value.size();
        if (name == "--screenshot") {
            read.application.screenshot = value;
        } else if (name == "--pictures") {
            read.pictures = value;
        } else if (name == "--window") {
            read.window = value;
        } else if (name == "--tour") {
            read.tour = value;
        } else if (name == "--payments") {
            if (value != "server") return false;
            Purchase::Instance()->LeaveToServer();
        } else if (name == "--frames") {
            if (std::from_chars(begin, end, read.application.frames).ptr != end) return false;
        } else if (name == "--size") {
            const auto width = std::from_chars(begin, end, read.application.width);
            if (width.ptr == end || *width.ptr != 'x') return false;
            if (std::from_chars(width.ptr + 1, end, read.application.height).ptr != end) return false;
        } else {
            return false;
        }
    }
    return true;
}

/// Puts the root scene up, with the few pictures that it shows. False, and logged, when a file is missing.
bool LoadRootScene() {
    RegisterWidgetComponents();
    RegisterComponent<BrisolRoot>();
    RegisterComponent<AudioMixerManager>();
    RegisterComponent<AutoSceneMapInfos>();
    RegisterComponent<GameMainCamera>();
    RegisterComponent<PaintedGround>();
    const std::string folder = PackageFolder() + "/start/";
    const auto cipher = ReadFile(PackageFolder() + "/cipher.xml"), picture = ReadFile(folder + "start.png"),
               index = ReadFile(folder + "start.xml"), scene = ReadFile(folder + "root.xml");
    const auto image = picture ? DecodePng(*picture, "start.png") : std::nullopt;
    if (!cipher || !AESHelper::LoadKey(AsText(*cipher)) || !image || !index || !scene) {
        LogError("the installation is damaged: " + PackageFolder() +
                 " must hold cipher.xml and the folder start");
        return false;
    }
    Atlas::Register("start", Atlas::Read(AsText(*index), std::make_shared<Texture>(*image), "start.xml"));
    const SceneObject* root = ReadObjectTree(AsText(*scene), "root.xml");
    SceneObject* canvas = root ? root->Below("UIRoot") : nullptr;
    if (canvas) Canvas::Get().SetRoot(*canvas);
    return canvas != nullptr;
}

/// Runs frames until the first screen of the game is there. False when loading has failed, or hangs.
bool FinishLoading(Application& application) {
    using Clock = std::chrono::steady_clock;
    constexpr auto kLongest = std::chrono::seconds(60);
    const auto begin = Clock::now();
    for (auto last = begin; GameMain::GetInstance()->GetGameState() == eGameState::eLoadGameFirstData;) {
        const auto now = Clock::now();
        application.Frame(std::chrono::duration<double>(now - last).count());
        last = now;
        if (GameLaunch::Instance()->HasFailed() || now - begin > kLongest) return false;
    }
    return true;
}

}  // namespace

int main(int argc, char** argv) {
    Arguments arguments;
    if (!ReadArguments({argv, static_cast<std::size_t>(argc)}, arguments)) {
        std::cerr << "These options are not understood; see ./play --help\n";
        return 2;
    }
    arguments.application.title = "侠客江湖";
    SetPersistentFolder(UserDataFolder("jianghu"));
    Application application(arguments.application);
    if (!application.Ok() || !LoadRootScene()) return 1;
    application.beforeFrame = [&application](const FrameTime& time) {
        Preferences::Get().Update(time);
        application.hurried = GlobleConfig::m_bLauncher;
    };
    const bool isPicture = arguments.application.frames > 0 || !arguments.pictures.empty() ||
                           !arguments.window.empty() || !arguments.tour.empty();
    if (arguments.application.frames == 0 && arguments.pictures.empty() && arguments.tour.empty())
        OpenSpeakers();
    if (isPicture && !FinishLoading(application)) return 1;
    if (!arguments.pictures.empty()) return SaveWindowPictures(application, arguments.pictures) ? 0 : 1;
    if (!arguments.tour.empty()) return PlayTour(application, arguments.tour) ? 0 : 1;
    GameLogicManager::GetInstance()->SetUIVisable(AllUIDefines::GetType(arguments.window), true);
    application.Run();
    Preferences::Get().Save();
}
