#include <benchmark/benchmark.h>

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/DefaultDesign.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/WindowDefine.h"
#include "Brisol/ui/WindowStyles.h"
#include "platform/Application.h"
#include "platform/Log.h"
#include "platform/World.h"
#include "platform/draw/Renderer.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Label.h"
#include "platform/ui/WidgetComponents.h"

// A frame with all windows of the client registered and three of them shown, without the graphics card's
// part.

namespace {
class Frames {
public:
    Frames() : m_application(Application::Options()) {
        LogCapture silence;
        RegisterWidgetComponents();
        RegisterWindowComponents();
        SceneObject& root = Canvas::Get().Root();
        const WindowStyles styles(PROJECT_DIR "/content/ui/styles.xml");
        for (const WindowDefine& window : AllWindows()) BuildDefaultDesign(window, styles, &root);
        GameLogicManager::GetInstance()->InitAllLogicsData();
        for (const eAllUIs type : {eUI_WQ_GameMain, eUI_WQ_Profile_Attribute, eUI_WQ_Hero_TianShu}) {
            SceneObject* window = GameLogicManager::GetInstance()->FindLogicModule(type)->GetRoot();
            window->SetActive(true);
            for (Label* label : window->AllBelow<Label>()) {
                if (label->Text().empty()) label->SetText("江湖路远");
                m_label = label;
            }
        }
    }
    ~Frames() { GameLogicManager::GetInstance()->Clear(); }

    void Step() {
        m_time.delta = m_time.realDelta = 0.016;
        m_time.realNow = m_time.now += 0.016;
        ++m_time.frame;
        World::Get().Frame(m_time);
        GameLogicManager::GetInstance()->SingletonUpdate(m_time);
        Canvas::Get().Update(m_time);
        Canvas::Get().Draw(m_renderer);
        m_renderer.Clear();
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
    frames.Step();
    for (auto _ : state) frames.Step();
    state.counters["widgets"] = static_cast<double>(Canvas::Get().Root().AllBelow<Widget>().size());
}
BENCHMARK(UnchangedFrame)->Unit(benchmark::kMicrosecond);

void FrameWithAChangedLabel(benchmark::State& state) {
    Frames frames;
    int number = 0;
    for (auto _ : state) {
        frames.ALabel().SetText(std::to_string(1000 + number++ % 1000));
        frames.Step();
    }
}
BENCHMARK(FrameWithAChangedLabel)->Unit(benchmark::kMicrosecond);

/// What no frame can do without: a look at each of as many widgets.
void VisitAsManyNumbers(benchmark::State& state) {
    std::vector<std::unique_ptr<int>> numbers;
    for (int i = 0; i < 200; ++i) numbers.push_back(std::make_unique<int>(i));
    for (auto _ : state) {
        int sum = 0;
        for (const auto& number : numbers) sum += *number;
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(VisitAsManyNumbers)->Unit(benchmark::kMicrosecond);
}  // namespace
