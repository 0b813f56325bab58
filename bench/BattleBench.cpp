/*
 * Measures what one frame of a full battle window costs the processor. Setup packs the models into
 * bundles in memory, loads the window designs, starts the logics and puts five fighters with
 * animated bodies on each side. The timed loop then moves one clock on and hands it to the world,
 * the logics and the canvas in turn, and ends with a drawing that is thrown away. Fighters, logics
 * and world are torn down in that order, since the earlier ones were built upon the later.
 */
#include <benchmark/benchmark.h>

#include "Brisol/fights/MainBattleLogic.h"
#include "Brisol/fights/PhotoFighter.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/WindowDesigns.h"
#include "platform/Application.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/World.h"
#include "platform/draw/Renderer.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"
#include "platform/scene3d/ModelView.h"
#include "platform/ui/Canvas.h"

namespace {

constexpr const char* kMoves = "ResDpd_people_moves";  // of all people

// Packs the model in memory, so no built package is needed. A file that can't be read gives empty
// bytes and no error at this point. The movements must not name themselves among their uses, hence
// the test.
std::shared_ptr<const Bundle> Open(const std::string& name) {
    const std::string file = name + ".glb";
    const Bytes model = ReadFile("content/models/" + file).value_or(Bytes());
    std::vector<std::string> uses;
    if (name != kMoves) uses.emplace_back(kMoves);
    return Bundle::Read(file, WriteBundle(name, file, {{file, AssetKind::Mesh, model}}, uses));
}

/// The battle's window with both sides full, all at something. Without the graphics card's part.
void TenFighters(benchmark::State& state) {
    const Application application{Application::Options()};
    Renderer renderer;
    // The movements are opened before the two bundles that name them, and held until the function
    // ends.
    const std::shared_ptr<const Bundle> moves = Open(kMoves), hero = Open("skn_swordsman"),
                                        bandit = Open("mdl_bandit");
    {
        LogCapture silence;
        ReadObjectTree(WriteWindowDesigns("content/ui"), "windows", &Canvas::Get().Root());
        GameLogicManager::GetInstance()->InitAllLogicsData();
    }
    MainBattleLogic& window = *MainBattleLogic::GetInstance();
    window.GetRoot()->SetActive(true);
    std::vector<std::unique_ptr<PhotoFighter>> fighters;
    // Slots count from 0 but the sprites of the window from 1, so slot 4 stands at sprite 5.
    for (const bool isPlayers : {true, false})
        for (int slot = 0; slot < 5; ++slot) {
            const MainBattleUI& ui = *window.GetUI();
            Sprite* place =
                isPlayers ? ui.GetSprite_Player_Object(slot + 1) : ui.GetSprite_Monster_Object(slot + 1);
            fighters.push_back(std::make_unique<PhotoFighter>(PhotoFighter::Person{.maxHp = 100}, isPlayers,
                                                              slot, *place->Owner(),
                                                              ui.GetFightInfoObject()));
            SceneObject& floor = place->Owner()->GetBelow<ModelView>(true)->Floor();
            const Bundle& model = isPlayers ? *hero : *bandit;
            SceneObject* body = SceneObject::Instantiate(*model.MainAsset()->Template(), &floor);
            // Slots 0, 2 and 4 walk while 1 and 3 stand, so both movements are in the measured
            // mix.
            body->GetBelow<Animator>(true)->Play(slot % 2 ? "standby" : "move");
        }
    FrameTime time;
    for (auto _ : state) {
        // A fixed step of 16 ms keeps the work of a frame independent of how fast the loop runs.
        time.delta = time.realDelta = 0.016;
        time.realNow = time.now += 0.016;
        ++time.frame;
        for (const auto& fighter : fighters) fighter->Update(0.016f);
        World::Get().Frame(time);
        GameLogicManager::GetInstance()->SingletonUpdate(time);
        Canvas::Get().Update(time);
        Canvas::Get().Draw(renderer);
        renderer.Clear();
        World::Get().DestroyMarked();
    }
    // The fighters were made upon objects of the window, so they go while those still exist.
    fighters.clear();
    GameLogicManager::GetInstance()->Clear();
    World::Get().Clear();
}
BENCHMARK(TenFighters)->Unit(benchmark::kMicrosecond);

}  // namespace
