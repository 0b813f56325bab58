#include <benchmark/benchmark.h>

#include "platform/Application.h"
#include "platform/World.h"
#include "platform/draw/Renderer.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Animator.h"
#include "platform/scene3d/ModelView.h"
#include "platform/scene3d/Raycast.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Panel.h"

namespace {

std::shared_ptr<const Bundle> Open(const std::string& name) {
    const std::string file = name + ".glb";
    const Bytes model = ReadFile(PROJECT_DIR "/content/models/" + file).value_or(Bytes());
    return Bundle::Read(file, WriteBundle(name, file, {{file, AssetKind::Mesh, model}}));
}

/// A battle: ten people in a window, each at its own moment. Without the graphics card's part.
void TenAnimatedFigures(benchmark::State& state) {
    Application application{Application::Options()};
    Renderer renderer;
    const auto moves = Open("ResDpd_people_moves"), man = Open("mdl_general");
    SceneObject* window = SceneObject::Create("Battle", &Canvas::Get().Root());
    window->Add<Panel>();
    std::vector<Animator*> figures;
    for (int i = 0; i < 10; ++i) {
        ModelView* view = SceneObject::Create("Place", window)->Add<ModelView>();
        SceneObject* figure = SceneObject::Instantiate(*man->MainAsset()->Template(), &view->Floor());
        figure->Get<Model>()->Node("name");  // something hangs there
        figures.push_back(figure->Get<Animator>());
    }
    FrameTime time;
    for (auto _ : state) {
        time.delta = time.realDelta = 0.016;
        time.realNow = time.now += 0.016;
        if (++time.frame % 50 == 0)  // half of the time they fade from one movement into another
            for (Animator* figure : figures) figure->Play("attack01", Animator::Wrap::Once, 0.4f);
        World::Get().Frame(time);
        Canvas::Get().Update(time);
        Canvas::Get().Draw(renderer);
        renderer.Clear();
    }
    if (figures[0]->Playing().empty()) state.SkipWithError("the figures stand still");
    World::Get().Clear();
}
BENCHMARK(TenAnimatedFigures)->Unit(benchmark::kMicrosecond);

void ReadAModel(benchmark::State& state) {
    const Bytes file = ReadFile(PROJECT_DIR "/content/models/mdl_general.glb").value_or(Bytes());
    for (auto _ : state) benchmark::DoNotOptimize(ReadModel(file, "mdl_general"));
}
BENCHMARK(ReadAModel)->Unit(benchmark::kMicrosecond);

/// A tap among 200 creatures and 50 houses.
void RayThroughATown(benchmark::State& state) {
    const auto house = Open("mdl_house");
    for (int i = 0; i < 250; ++i) {
        SceneObject* object = i % 5 ? SceneObject::Create("creature")
                                    : SceneObject::Instantiate(*house->MainAsset()->Template());
        if (i % 5) object->Add<Solid>()->shape = Solid::Shape::Capsule;
        object->SetPosition({i % 16 * 6, 0, i / 16 * 6});
    }
    int i = 0;
    for (auto _ : state) {
        const Vec3 from(static_cast<float>(++i % 90), 20, -10);
        benchmark::DoNotOptimize(RaycastNearest({from, glm::normalize(Vec3(0, -1, 1.5f))}));
    }
    World::Get().Clear();
}
BENCHMARK(RayThroughATown)->Unit(benchmark::kMicrosecond);

}  // namespace
