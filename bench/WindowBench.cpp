/*
 * Times frames of the client's windows with everything on the processor's side. Frames builds the
 * application, pictures, window objects and their logic once, and its Step() then runs one frame
 * through world, logic and canvas. One benchmark leaves the windows as they are, another changes a
 * label before each frame; two more time the reading of a picture and a plain walk over numbers
 * for comparison.
 */
#include <benchmark/benchmark.h>

#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/WindowDesigns.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/Application.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/World.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/Texture.h"
#include "platform/io/Files.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Label.h"

// A frame with all windows of the client registered and three of them shown, with their pictures and without
// the graphics card's part. Run it in the project's folder.

namespace {
const std::string kDesigns = "content/ui", kArt = kDesigns + "/art/";

Bytes Content(const std::string& file) {
    return ReadFile(file).value_or(Bytes());
}

// m_application is the first member, so it is constructed before the renderer and destroyed after
// it.
class Frames {
public:
    Frames() : m_application(Application::Options()) {
        LogCapture silence;
        for (const std::string name : {"frames", "ui"})
            Texture::Register(name,
                              std::make_shared<Texture>(*DecodePng(Content(kArt + name + ".png"), name)));
        Atlas::Register("ui", Atlas::Read(AsText(Content(kArt + "ui.xml")), nullptr, "ui.xml"));
        ReadObjectTree(WriteWindowDesigns(kDesigns), "windows", &Canvas::Get().Root());
        // The windows must be read before this, and it must run before FindLogicModule() is asked
        // for any of them below.
        GameLogicManager::GetInstance()->InitAllLogicsData();
        for (const eAllUIs type : {eUI_WQ_GameMain, eUI_WQ_Profile_Attribute, eUI_WQ_Hero_TianShu}) {
            SceneObject* window = GameLogicManager::GetInstance()->FindLogicModule(type)->GetRoot();
            window->SetActive(true);
            for (Label* label : window->AllBelow<Label>()) {
                // Empty labels get a text so that they take part in layout and drawing.
                if (label->Text().empty()) label->SetText("江湖路远");
                // Ends up as the last label found in the windows shown, so ALabel() is one that is
                // on screen. At least one of them needs a label.
                m_label = label;
            }
        }
    }
    // The manager outlives this object; it is cleared here while the application still exists, as
    // members go after this body.
    ~Frames() { GameLogicManager::GetInstance()->Clear(); }

    // Time moves by a fixed 16 ms a frame, not by the clock, so a slow machine runs the same
    // frames as a fast one.
    void Step() {
        m_time.delta = m_time.realDelta = 0.016;
        m_time.realNow = m_time.now += 0.016;
        ++m_time.frame;
        World::Get().Frame(m_time);
        GameLogicManager::GetInstance()->SingletonUpdate(m_time);
        Canvas::Get().Update(m_time);
        Canvas::Get().Draw(m_renderer);
        m_renderer.Clear();
        // Last, so that objects marked during the frame still exist while it is updated and drawn.
        World::Get().DestroyMarked();
    }
    Label& ALabel() { return *m_label; }

private:
    Application m_application;
    Renderer m_renderer;
    FrameTime m_time;
    Label* m_label = nullptr;
};

void UnchangedFrame(benchmark::State& state) {
    Frames frames;
    // The first frame does work that later ones needn't repeat, so it stays outside the timing.
    frames.Step();
    for (auto _ : state) frames.Step();
    state.counters["widgets"] = static_cast<double>(Canvas::Get().Root().AllBelow<Widget>().size());
}
BENCHMARK(UnchangedFrame)->Unit(benchmark::kMicrosecond);

void FrameWithAChangedLabel(benchmark::State& state) {
    Frames frames;
    int number = 0;
    for (auto _ : state) {
        // Runs from 1000 to 1999 and starts again: always four digits, and never the text of the
        // frame before.
        frames.ALabel().SetText(std::to_string(1000 + number++ % 1000));
        frames.Step();
    }
}
BENCHMARK(FrameWithAChangedLabel)->Unit(benchmark::kMicrosecond);

/// What stands between a player and the first window: the pictures of its frames and buttons.
void ReadThePicturesOfWindows(benchmark::State& state) {
    const Application application{Application::Options()};
    // Decoded and packed once outside the loop; what is timed is ReadPicture() and making the
    // texture.
    const Bytes packed = PackPicture(*DecodePng(Content(kArt + "frames.png"), "frames"));
    for (auto _ : state) Texture(*ReadPicture(packed, "frames"));
    state.counters["bytes"] = static_cast<double>(packed.size());
}
BENCHMARK(ReadThePicturesOfWindows)->Unit(benchmark::kMillisecond);

/// What no frame can do without: a look at each of as many widgets.
void VisitAsManyNumbers(benchmark::State& state) {
    std::vector<std::unique_ptr<int>> numbers;
    // Each number has its own allocation, so the walk follows a pointer each time, as it would for
    // widgets.
    for (int i = 0; i < 200; ++i) numbers.push_back(std::make_unique<int>(i));
    for (auto _ : state) {
        int sum = 0;
        for (const auto& number : numbers) sum += *number;
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(VisitAsManyNumbers)->Unit(benchmark::kMicrosecond);
}  // namespace
