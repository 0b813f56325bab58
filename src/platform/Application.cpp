/*
 * Drives the game frame by frame. Run measures the real time since the last frame and hands it to
 * Frame, which reads input, moves the clocks, updates world and canvas, draws, and at last
 * destroys what was marked. Draw collects a picture each time but shows it only when the time from
 * Pause has passed and there is something new to see. Real time spaces the pictures, while game
 * time is capped and scaled.
 */
#include "platform/Application.h"

#include <chrono>
#include <thread>

#include "platform/InputState.h"
#include "platform/World.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/Font.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/Texture.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/SceneRenderer.h"
#include "platform/ui/Canvas.h"

namespace {
constexpr Color kBackground{0.13f, 0.12f, 0.11f, 1};
constexpr double kLongestFrame = 0.25;  // seconds; after a pause the game goes on where it was
// Seconds between pictures of a loading that goes as fast as it can; one that is over sooner shows none.
constexpr double kLoadingPause = 0.2;
constexpr double kCalmAfter = 1;  // seconds since the last touch
// One for the whole process, and not reset here: once it is set, every Application counts as over.
bool s_quit = false;
}  // namespace

void QuitApplication() {
    s_quit = true;
}

// The renderer is made only when both window and font are there. Ok tests just the renderer, so
// the early return is how a failure is told.
Application::Application(Options options) : m_options(std::move(options)) {
    m_window = Window::Open(m_options.title, m_options.width, m_options.height, m_options.isExactSize);
    if (!m_window || !Font::Default()) return;
    m_renderer = std::make_unique<Renderer>();
    m_isSoftware = Window::DrawsBySoftware();
    Canvas::Get().SetScreenSize(m_window->HasDisplay() ? m_window->Width() : m_options.width,
                                m_window->HasDisplay() ? m_window->Height() : m_options.height);
}

Application::~Application() {
    World::Get().Clear();  // geometry and textures go before their context
    if (const auto& font = Font::Default()) font->ReleaseTextures();
    Atlas::UnregisterAll();
    Texture::UnregisterAll();
    SceneRenderer::Close();
    // The window is a member and goes after this body, so it outlives the renderer and all that is
    // released above.
    m_renderer.reset();
}

void Application::ReadInput() {
    Canvas& canvas = Canvas::Get();
    InputState::Get().BeginFrame();
    std::vector<InputEvent> events = m_window->PollInput();
    // Pretended events come after the window's own and take the same way from here. The list is
    // emptied, so that each comes once.
    std::move(m_pretended.begin(), m_pretended.end(), std::back_inserter(events));
    m_pretended.clear();
    // The clocks move after the input is read, so this is still the time of the frame before.
    if (!events.empty()) m_touched = m_time.realNow;
    for (const InputEvent& event : events) {
        InputState::Get().Handle(event);
        if (event.type == InputEvent::Type::Quit) Quit();
        if (event.type == InputEvent::Type::Focus) focusChanged(event.down);
        if (event.type == InputEvent::Type::Exposed) m_exposed = true;
        if (event.type == InputEvent::Type::Resize && m_window->HasDisplay())
            canvas.SetScreenSize(m_window->Width(), m_window->Height());
        canvas.HandleInput(event);
    }
    const SceneObject* selected = canvas.Input().Selected();
    const bool wantsText = selected && selected->Get<Input>();
    // The window is told only when the wish changes; the assignment inside the call remembers it
    // for the next frame.
    if (wantsText != m_textInput) m_window->SetTextInput(m_textInput = wantsText);
}

void Application::Rest() {
    using std::chrono::microseconds;
    constexpr microseconds kNothingDone(400), kShortest(100), kLongest(4000);
    const bool isIdle = std::chrono::steady_clock::now() - m_begun < kNothingDone;
    // A frame shorter than 400 µs counts as idle, and rests grow by a quarter: 100, 125, 156, 195
    // and so on up to 4000 µs. One busy frame sets it back to 0, and the next idle one starts at
    // 100 again.
    m_rest = isIdle ? std::clamp(m_rest * 5 / 4, kShortest, kLongest) : microseconds(0);
    if (isIdle) std::this_thread::sleep_for(m_rest);
}

void Application::Frame(double realDelta) {
    m_begun = std::chrono::steady_clock::now();
    ReadInput();
    m_time.realDelta = realDelta;
    m_time.realNow += realDelta;
    // After a stop of 3 s with timeScale 2, realNow goes on by 3 s but game time by only 0.25 * 2
    // = 0.5 s.
    m_time.delta = std::min(realDelta, kLongestFrame) * timeScale;
    m_time.now += m_time.delta;
    ++m_time.frame;
    beforeFrame(m_time);
    World::Get().Frame(m_time);
    Canvas::Get().Update(m_time);
    if (m_window->HasDisplay()) Draw();
    // Comes last, so that what was marked in this frame still exists while the canvas updates and
    // the picture is drawn.
    World::Get().DestroyMarked();
}

// Seconds from one picture to the next. Nobody misses every other one of a figure that only breathes, nor
// three of four where each costs the processor much. There people walk in every other one, too.
double Application::Pause() const {
    // With frames of 16 ms, 0.03 s lets every second one through (32 ms), 0.06 s every fourth (64
    // ms) and 0.2 s every thirteenth (208 ms).
    constexpr double kOther = 0.03, kFourth = 0.06, kInShade = 0.2;
    if (hurried) return kLoadingPause;
    const bool isTouched = m_time.realNow - m_touched <= kCalmAfter;
    const Pace pace = m_renderer->GetPace(m_isSoftware);
    // For a second after a touch the pace is raised to Even where it would be lower. This compares
    // the enum's values, so their order matters.
    switch (isTouched ? std::max(pace, Pace::Even) : pace) {
        case Pace::Dim:
            return kInShade;
        case Pace::Calm:
            return m_isSoftware ? kFourth : kOther;
        case Pace::Even:
            return m_isSoftware ? kOther : 0;
        case Pace::Lively:
            break;
    }
    return 0;
}

void Application::Draw() {
    Canvas& canvas = Canvas::Get();
    Camera::AddWorld(*m_renderer);
    canvas.Draw(*m_renderer);
    const bool isSoon = m_time.realNow - m_drawn < Pause();
    // When it is too soon, the exchange isn't reached, so m_exposed stays set and the window is
    // still drawn anew at the next picture due.
    if (isSoon || (!std::exchange(m_exposed, false) && !m_renderer->Changed())) return m_renderer->Clear();
    m_drawn = m_time.realNow;
    m_renderer->Draw(nullptr, canvas.ScreenWidth(), canvas.ScreenHeight(), canvas.PixelsPerUnit(),
                     kBackground);
    m_window->Present(!hurried);
}

bool Application::IsOver() const {
    return !m_running || s_quit;
}

void Application::Run() {
    using Clock = std::chrono::steady_clock;
    auto last = Clock::now();
    for (int frame = 1; !IsOver(); ++frame) {
        const auto now = Clock::now();
        Frame(std::chrono::duration<double>(now - last).count());
        last = now;
        // Not every display makes frames wait, and one that didn't change doesn't ask it.
        if (hurried)
            Rest();
        else
            std::this_thread::sleep_until(now + kFrame);
        // Frames count from 1, so with `frames` at 1 the loop ends after the first.
        if (m_options.frames > 0 && frame >= m_options.frames) Quit();
    }
    if (!m_options.screenshot.empty()) SavePng(Picture(), m_options.screenshot);
}

// Draws into a texture instead of the window and asks neither Pause nor Changed. So it gives the
// present state even without display or when the last frame showed nothing.
Image Application::Picture() {
    Canvas& canvas = Canvas::Get();
    RenderTexture target(canvas.ScreenWidth(), canvas.ScreenHeight());
    Camera::AddWorld(*m_renderer);
    canvas.Draw(*m_renderer);
    m_renderer->Draw(&target, canvas.ScreenWidth(), canvas.ScreenHeight(), canvas.PixelsPerUnit(),
                     kBackground);
    return target.Read();
}
