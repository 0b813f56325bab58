/*
 * Measures four things that a scene is made of: animating ten figures, reading a model, casting a
 * ray among many bodies, and drawing a whole made map. They share no state but the world, which
 * those that fill it clear at the end, so that the next one starts empty. Models come straight
 * from the content folder, without a built package.
 */
#include <benchmark/benchmark.h>

#include "PellorEngine/AutoSceneMapInfos.h"
#include "PellorEngine/scenes/MadeMap.h"
#include "platform/Application.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/Random.h"
#include "platform/World.h"
#include "platform/draw/Renderer.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Animator.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/ModelView.h"
#include "platform/scene3d/Raycast.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Panel.h"

namespace {

// Makes a bundle in memory from the model's file. If it can't be read, the bundle is made from
// empty bytes and nothing is reported here.
std::shared_ptr<const Bundle> Open(const std::string& name) {
    const std::string file = name + ".glb";
    const Bytes model = ReadFile(PROJECT_DIR "/content/models/" + file).value_or(Bytes());
    return Bundle::Read(file, WriteBundle(name, file, {{file, AssetKind::Mesh, model}}));
}

/// A battle: ten people in a window, each at its own moment. Without the graphics card's part.
void TenAnimatedFigures(benchmark::State& state) {
    Application application{Application::Options()};
    Renderer renderer;
    // The movements aren't named again below, but are held as long as the figures play.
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
        // Every 50 frames are 0.8 s, and the fade of 0.4 s fills 25 of them.
        if (++time.frame % 50 == 0)  // half of the time they fade from one movement into another
            for (Animator* figure : figures) figure->Play("attack01", Animator::Wrap::Once, 0.4f);
        World::Get().Frame(time);
        Canvas::Get().Update(time);
        Canvas::Get().Draw(renderer);
        renderer.Clear();
    }
    // A frame with figures that don't move would be cheap and say nothing, so it counts as an
    // error.
    if (figures[0]->Playing().empty()) state.SkipWithError("the figures stand still");
    World::Get().Clear();
}
BENCHMARK(TenAnimatedFigures)->Unit(benchmark::kMicrosecond);

void ReadAModel(benchmark::State& state) {
    // Read once before the loop, so that the time is that of the parsing, not of the disk.
    const Bytes file = ReadFile(PROJECT_DIR "/content/models/mdl_general.glb").value_or(Bytes());
    for (auto _ : state) benchmark::DoNotOptimize(ReadModel(file, "mdl_general"));
}
BENCHMARK(ReadAModel)->Unit(benchmark::kMicrosecond);

/// A tap among 200 creatures and 50 houses.
void RayThroughATown(benchmark::State& state) {
    const auto house = Open("mdl_house");
    for (int i = 0; i < 250; ++i) {
        // Every fifth object is a house: of 250 these are 50, and the other 200 are bare capsules
        // without a model.
        SceneObject* object = i % 5 ? SceneObject::Create("creature")
                                    : SceneObject::Instantiate(*house->MainAsset()->Template());
        if (i % 5) object->Add<Solid>()->shape = Solid::Shape::Capsule;
        // Rows of 16, 6 apart: object 37 stands at x = 37 % 16 * 6 = 30 and z = 37 / 16 * 6 = 12.
        object->SetPosition({i % 16 * 6, 0, i / 16 * 6});
    }
    int i = 0;
    for (auto _ : state) {
        // The start moves along x from 0 to 89, so the rays meet different columns. Each falls 20
        // while it goes 30 forward, and so reaches the ground at z = 20, after crossing the first
        // rows.
        const Vec3 from(static_cast<float>(++i % 90), 20, -10);
        benchmark::DoNotOptimize(RaycastNearest({from, glm::normalize(Vec3(0, -1, 1.5f))}));
    }
    World::Get().Clear();
}
BENCHMARK(RayThroughATown)->Unit(benchmark::kMicrosecond);

/// The wilds as a player sees them, drawn and read back, at ten places in turn.
void PictureOfABambooGrove(benchmark::State& state) {
    Application application{Application::Options()};
    const LogCapture otherComponents;  // of the root scene; they aren't known here
    // Must come before the tree is read, since the component is looked up by its type right after.
    RegisterComponent<AutoSceneMapInfos>();
    const Bytes file = ReadFile(PROJECT_DIR "/content/start/root.xml").value_or(Bytes());
    const SceneObject* scene = ReadObjectTree(AsText(file), "root.xml");
    const AutoGenMapInfo* info = scene->GetBelow<AutoSceneMapInfos>()->GetAutoGenMapInfo("bamboo");
    const std::map<std::int32_t, std::string> names = {{11001, "bamboo"},        {11002, "bamboo_edge_1"},
                                                       {11003, "bamboo_edge_2"}, {11004, "bamboo_edge_3"},
                                                       {11005, "bamboo_edge_4"}, {11027, "pine"},
                                                       {11034, "rock"}};
    std::map<std::int32_t, std::shared_ptr<const ModelData>> models;
    // All models are read before the map is built, so that the function given to Build has merely
    // to look them up. An id that isn't in the names gives null.
    for (const auto& [id, name] : names)
        models[id] =
            ReadModel(ReadFile(PROJECT_DIR "/content/models/mdl_" + name + ".glb").value_or(Bytes()), name);
    SavedMapInfo record;
    MadeMap map(*info);
    // Set before the map is built and the places are chosen, so that whatever draws from the
    // shared generator repeats from run to run.
    Random::Shared() = Random(7);
    map.Build(
        *SceneObject::Create("map"), [&](std::int32_t id) { return models[id]; }, {}, record, false);
    SceneObject* eye = SceneObject::Create("eye");
    eye->SetEuler({45, 0, 0});
    eye->Add<Camera>()->orthographic = true;
    std::vector<Vec3> places;
    // The places found so far are passed along with each request. If none is found, the origin
    // takes its place, so there are always ten.
    for (int i = 0; i < 10; ++i) places.push_back(map.RandomGetWalkableTile(places).value_or(Vec3(0)));
    std::size_t next = 0;
    for (auto _ : state) {
        // 21 above and 21 behind the place, which at a tilt of 45 degrees puts it in the middle of
        // the picture. The count goes up first, so place 0 comes after the other nine.
        eye->SetPosition(places[++next % places.size()] + Vec3(0, 21, -21));
        benchmark::DoNotOptimize(application.Picture());
    }
    std::size_t points = 0;
    // Adds up the vertices of the models on the stage, leaving out the owners named "Edge". Data
    // that several models share counts once for each of them. It has to happen before the world is
    // cleared.
    for (const Visual* visual : Stage::World().Visuals())
        if (const auto* model = dynamic_cast<const Model*>(visual))
            if (model->Owner()->Name() != "Edge") points += model->Data()->vertices.size();
    state.counters["points of the ground"] = static_cast<double>(points);
    World::Get().Clear();
}
BENCHMARK(PictureOfABambooGrove)->Unit(benchmark::kMillisecond);

}  // namespace
