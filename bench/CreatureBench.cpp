/*
 * Measures creatures with models and names: 200 of them on one field, frame by frame, and a single
 * one that is made and destroyed in each iteration. Both draw on the packed content of the build,
 * which has to be opened before the window designs and logics are loaded. Resources arrive while
 * the singletons are updated, so that update is repeated until the models are there, and then the
 * timing starts. A static flag decides for all beasts whether they ask for a model.
 */
#include <benchmark/benchmark.h>

#include <chrono>

#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/WindowDesigns.h"
#include "Brisol/world/Creatures.h"
#include "PellorEngine/SingletonManager.h"
#include "PellorEngine/resources/DownLoadHelperManager.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "Utilites/AESHelper.h"
#include "platform/Application.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/Random.h"
#include "platform/World.h"
#include "platform/draw/Renderer.h"
#include "platform/io/Bundle.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Camera.h"
#include "platform/ui/Canvas.h"

namespace {

constexpr int kWolf = 10101;

/// The models that the build has packed.
void OpenPackage() {
    // The order counts: the key is in place before the index is read, and the index before the
    // resource manager starts. A missing file raises no error here; the benchmarks find out by the
    // names or models that don't appear.
    SetPackageFolder(PROJECT_DIR "/build/package");
    AESHelper::LoadKey(AsText(ReadFile(PackageFolder() + "/cipher.xml").value_or(Bytes())));
    if (const auto index = Bundle::Read(PackageFolder() + "/res.brevok"))
        ResInfosResource::Read(index->MainAsset()->bytes);
    ResourceManagerFactory::Init();
    // Registered so that UpdateEntities reaches it, on which the loading in WaitFor depends.
    SingletonManager::GetInstance()->AddSingleton("DownLoadHelperManager",
                                                  DownLoadHelperManager::GetInstance());
    EntityManager::Init();
}
void UpdateEntities(const FrameTime& time) {
    SingletonManager::GetInstance()->SingletonsBeforeUpdate(time);
    SingletonManager::GetInstance()->SingletonsUpdate(time);
    SingletonManager::GetInstance()->SingletonAfterUpdate(time);
}
/// Files are read beside the game: some seconds, if it must be.
void WaitFor(FrameTime& time, const std::function<bool()>& isReady) {
    // The limit is measured in real time, while the clock that is passed on moves 16 ms per turn
    // however fast the loop spins. When the limit is over it returns without a sign, so the
    // callers have to check for themselves what they waited for.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(5);
    while (!isReady() && std::chrono::steady_clock::now() < end) {
        // Only the real time moves on. The game time and the frame number stay, so the measured
        // frames still begin at zero.
        time.realNow += time.realDelta = 0.016;
        UpdateEntities(time);
    }
}

constexpr float kField = 40;  // metres

/// Walks about all the time.
class Wanderer : public CBiology {
public:
    explicit Wanderer(std::int64_t uid) : CBiology(uid, tEntity_Class::tEntity_Class_Monster) {}
    // Within braces the values are drawn from left to right, so x is always drawn before y.
    static Vec2 Anywhere() { return {Random::Shared().Float(0, kField), Random::Shared().Float(0, kField)}; }
    void Configure() override {
        Walk().speed = 1.2f;
        SetName("野狼");
        // Without a model the beast still has its name, which lets OneComesAndGoes measure the
        // name alone.
        if (hasModel) GetFigure().Show(kWolf);
    }
    static inline bool hasModel = true;
    double StandSeconds() const override { return 1; }
    // Whatever the state, the answer is a walk to a new random place on the field.
    bool AutoExecuteAI(StateID) override { return MoveToPos(Anywhere()); }
};

/// A crowded map: 200 beasts with names, of which the camera sees a part, as in the game. Without the
/// graphics card's part.
void TwoHundredCreatures(benchmark::State& state) {
    Application application{Application::Options()};
    Renderer renderer;
    {
        LogCapture silence;
        OpenPackage();
        ReadObjectTree(WriteWindowDesigns("content/ui"), "windows", &Canvas::Get().Root());
        GameLogicManager::GetInstance()->InitAllLogicsData();
    }
    SceneObject* eye = SceneObject::Create("GameMainCamera");
    Camera* camera = eye->Add<Camera>();
    camera->orthographic = true;
    camera->size = 10;
    // 21 up and 21 back at a tilt of 45 degrees: from (20, 21, -1) the middle of the view meets
    // the ground at (20, 0, 20), the centre of the field.
    eye->SetPosition({kField / 2, 21, kField / 2 - 21});
    eye->SetEuler({45, 0, 0});
    Creatures& creatures = *Creatures::Instance();
    for (int i = 0; i < 200; ++i) {
        auto beast = std::make_unique<Wanderer>(i + 1);
        // Placed before it joins the others, so it doesn't start at the origin.
        beast->Walk().Warp(Wanderer::Anywhere());
        creatures.Add(std::move(beast));
    }
    FrameTime time;
    const auto isReady = [&creatures] {
        return std::all_of(creatures.All().begin(), creatures.All().end(),
                           [](const auto& creature) { return creature->GetFigure().GetModel() != nullptr; });
    };
    // Without this wait the first frames would be timed with creatures that have no model yet.
    WaitFor(time, isReady);
    for (auto _ : state) {
        time.delta = time.realDelta = 0.016;
        time.realNow = time.now += 0.016;
        ++time.frame;
        UpdateEntities(time);
        creatures.Update(time);
        World::Get().Frame(time);
        Canvas::Get().Update(time);
        // The world goes to the renderer before the canvas does, so that the windows and names
        // come after the ground and the creatures.
        Camera::AddWorld(renderer);
        Canvas::Get().Draw(renderer);
        renderer.Clear();
        World::Get().DestroyMarked();
    }
    // Creatures without names or models would make a frame look cheap, so such a result is
    // reported as an error. The checks stand behind the loop to stay out of the time.
    if (!creatures.All()[0]->GetHUD()) state.SkipWithError("there are no names");
    if (!isReady()) state.SkipWithError("there are no models");
    // The creatures go first, while the logics and the world that they were shown with still
    // exist.
    creatures.Clean();
    GameLogicManager::GetInstance()->Clear();
    World::Get().Clear();
}
BENCHMARK(TwoHundredCreatures)->Unit(benchmark::kMicrosecond);

/// Somebody comes into sight, with model and name, and leaves again.
void OneComesAndGoes(benchmark::State& state) {
    Application application{Application::Options()};
    {
        LogCapture silence;
        OpenPackage();
        ReadObjectTree(WriteWindowDesigns("content/ui"), "windows", &Canvas::Get().Root());
        GameLogicManager::GetInstance()->InitAllLogicsData();
    }
    Wanderer::hasModel = state.range(0) != 0;
    // Held over the whole loop, so that a beast that leaves isn't the last user of the model and
    // the next one doesn't have to wait for a file. It is held for both arguments, so they differ
    // only in what the beast itself does.
    const ResourcePtr held = ResourceManagerFactory::LoadResource(kWolf, {});
    FrameTime time;
    // With no resource at all there is nothing to wait for; the check in the loop then reports the
    // missing model.
    WaitFor(time, [&held] { return !held || !held->IsLoading(); });
    for (auto _ : state) {
        Wanderer beast(1);
        // No list of creatures takes this beast in, so it is configured by hand.
        beast.Configure();
        UpdateEntities(time);
        if (Wanderer::hasModel && !beast.GetFigure().GetModel()) state.SkipWithError("there is no model");
        if (!beast.GetHUD()) state.SkipWithError("there are no names");
        // The beast lives until the end of the iteration, so whatever its destructor marks is
        // removed here one iteration later, and after the last one by the Clear below.
        World::Get().DestroyMarked();
    }
    // The flag is shared by all beasts, and TwoHundredCreatures relies on its being true if it
    // runs again.
    Wanderer::hasModel = true;
    ResourceManagerFactory::UnLoadResource(held);
    GameLogicManager::GetInstance()->Clear();
    World::Get().Clear();
}
BENCHMARK(OneComesAndGoes)->ArgName("model")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
