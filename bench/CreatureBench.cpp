#include <benchmark/benchmark.h>

#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/WindowDesigns.h"
#include "Brisol/world/Creatures.h"
#include "platform/Application.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/Random.h"
#include "platform/World.h"
#include "platform/draw/Renderer.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Camera.h"
#include "platform/ui/Canvas.h"

namespace {

std::shared_ptr<const Bundle> Open(const std::string& name) {
    const std::string file = name + ".glb";
    const Bytes model = ReadFile(PROJECT_DIR "/content/models/" + file).value_or(Bytes());
    return Bundle::Read(file, WriteBundle(name, file, {{file, AssetKind::Mesh, model}}));
}

constexpr float kField = 40;  // metres

/// Walks about all the time.
class Wanderer : public CBiology {
public:
    explicit Wanderer(std::int64_t uid) : CBiology(uid, tEntity_Class::tEntity_Class_Monster) {}
    static Vec2 Anywhere() { return {Random::Shared().Float(0, kField), Random::Shared().Float(0, kField)}; }
    void Configure() override {
        Walk().speed = 1.2f;
        SetName("野狼");
    }
    double StandSeconds() const override { return 1; }
    bool AutoExecuteAI(StateID) override { return MoveToPos(Anywhere()); }
};

/// A crowded map: 200 beasts with names, of which the camera sees a part, as in the game. Without the
/// graphics card's part.
void TwoHundredCreatures(benchmark::State& state) {
    Application application{Application::Options()};
    Renderer renderer;
    const auto wolf = Open("mdl_wolf");
    {
        LogCapture silence;
        ReadObjectTree(WriteWindowDesigns("content/ui"), "windows", &Canvas::Get().Root());
        GameLogicManager::GetInstance()->InitAllLogicsData();
    }
    SceneObject* eye = SceneObject::Create("GameMainCamera");
    Camera* camera = eye->Add<Camera>();
    camera->orthographic = true;
    camera->size = 10;
    eye->SetPosition({kField / 2, 21, kField / 2 - 21});
    eye->SetEuler({45, 0, 0});
    Creatures& creatures = *Creatures::Instance();
    for (int i = 0; i < 200; ++i) {
        auto beast = std::make_unique<Wanderer>(i + 1);
        beast->Walk().Warp(Wanderer::Anywhere());
        SceneObject* body =
            SceneObject::Instantiate(*wolf->MainAsset()->Template(), &beast->GetFigure().Root());
        body->Get<Animator>()->Play(i % 3 == 0 ? "stand" : "walk");
        creatures.Add(std::move(beast));
    }
    FrameTime time;
    for (auto _ : state) {
        time.delta = time.realDelta = 0.016;
        time.realNow = time.now += 0.016;
        ++time.frame;
        creatures.Update(time);
        World::Get().Frame(time);
        Canvas::Get().Update(time);
        Camera::AddWorld(renderer);
        Canvas::Get().Draw(renderer);
        renderer.Clear();
        World::Get().DestroyMarked();
    }
    if (!creatures.All()[0]->GetHUD()) state.SkipWithError("there are no names");
    creatures.Clean();
    GameLogicManager::GetInstance()->Clear();
    World::Get().Clear();
}
BENCHMARK(TwoHundredCreatures)->Unit(benchmark::kMicrosecond);

/// Somebody comes into sight, with model and name, and leaves again.
void OneComesAndGoes(benchmark::State& state) {
    Application application{Application::Options()};
    const auto wolf = Open("mdl_wolf");
    {
        LogCapture silence;
        ReadObjectTree(WriteWindowDesigns("content/ui"), "windows", &Canvas::Get().Root());
        GameLogicManager::GetInstance()->InitAllLogicsData();
    }
    for (auto _ : state) {
        Wanderer beast(1);
        beast.Configure();
        if (state.range(0))
            SceneObject::Instantiate(*wolf->MainAsset()->Template(), &beast.GetFigure().Root());
        if (!beast.GetHUD()) state.SkipWithError("there are no names");
        World::Get().DestroyMarked();
    }
    GameLogicManager::GetInstance()->Clear();
    World::Get().Clear();
}
BENCHMARK(OneComesAndGoes)->ArgName("model")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
