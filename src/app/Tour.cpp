/*
 * Plays the game by written steps. PlayTour takes them from a file, or PlayPipe from a pipe; the
 * shorter Step cuts a line into action, name and rest, and the longer one carries the action out
 * through widgets, touches or the game's own calls. Steps let time pass through Run, which draws
 * the frames itself and shares s_last and s_pace with the others. PlayTour must set s_last before
 * the first Run.
 */
#include "app/Tour.h"

#include <fcntl.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <thread>

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/start/ChatCommand.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/CAutoFindPath.h"
#include "Brisol/world/CFingerMgr.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/world/Targets.h"
#include "app/Start.h"
#include "app/TourWords.h"
#include "platform/Application.h"
#include "platform/InputState.h"
#include "platform/Log.h"
#include "platform/Numbers.h"
#include "platform/SceneObject.h"
#include "platform/Text.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"

namespace {

using Clock = std::chrono::steady_clock;

// Real seconds, whatever the pace: after "fast 6" the game itself lives through about 120 of them.
constexpr double kLongestWait = 20;
double s_pace = 1;  // the game's seconds in a real one
/// When the last frame began. What a step does between two of them takes time, too.
Clock::time_point s_last;

/// Frames for so many real seconds, or until the condition holds or the game ends; false when it never does.
bool Run(Application& application, double seconds, const std::function<bool()>& condition) {
    // The end counts from now, but the loop looks at when the last frame began. That is never
    // later than now, so a positive time brings at least one frame unless the condition holds or
    // the game is over.
    for (const auto end = Clock::now() + std::chrono::duration<double>(seconds);
         s_last < end && !application.IsOver();) {
        if (condition()) return true;
        // Returns at once when the frame is already late. As s_last then becomes the present, lost
        // frames aren't made up for in a burst.
        std::this_thread::sleep_until(s_last + Application::kFrame);
        const auto now = Clock::now();
        // At pace 6, a frame after 0.02 real seconds moves the game on by 0.12.
        application.Frame(std::chrono::duration<double>(now - s_last).count() * s_pace);
        s_last = now;
    }
    // Asked once more, because the last frame may have brought it about.
    return condition();
}
void Run(Application& application, double seconds) {
    Run(application, seconds, [] { return false; });
}

// True once one of three screens is there: the game itself, the story, or the making of a
// character.
bool LogIn(Application& application, std::string_view name, std::string_view password) {
    const auto frame = [&application] { Run(application, 0.3); };
    frame();
    // Either box may be absent; then its click fails and no time is spent on it.
    for (const char* first : {"UserAgreementBox/Button_Accept", "MessageBox/Button_Confirm"})
        if (Finger::Click(first)) frame();
    constexpr std::string_view kAgreed = "Login/Button_Toggle_Agree";
    const SceneObject* agreed = Finger::Find(kAgreed);
    // A click turns the toggle over, so one that is already on must be left alone.
    if (agreed && !agreed->Get<Toggle>()->Value()) Finger::Click(kAgreed);
    if (!Finger::Type("Login/usename", name) || !Finger::Type("Login/password", password)) return false;
    frame();
    return Finger::Click("Login/btn_login_ok") && Run(application, kLongestWait, [] {
               return Finger::Find("WQ_GameMain") || Finger::Find("Story") || Finger::Find("Create");
           });
}

using Touch = InputEvent::Type;

// The frames after the event keep a press and its lifting from falling into the same one.
void Touches(Application& application, Touch touch, Vec2 place) {
    application.Pretend({.type = touch, .pointer = 0, .position = place});
    Run(application, 0.05);
}

// Nothing unless both are numbers. Tap and Drag refuse that, while Hold takes it as the wish to
// lift the finger.
std::optional<Vec2> Place(std::string_view x, std::string_view y) {
    const auto column = ParseNumber<float>(x), row = ParseNumber<float>(y);
    return column && row ? std::optional(Vec2(*column, *row)) : std::nullopt;
}

/// A short touch of the screen, whatever is there.
bool Tap(Application& application, std::optional<Vec2> place) {
    if (!place) return false;
    for (const Touch touch : {Touch::PointerDown, Touch::PointerUp}) Touches(application, touch, *place);
    return true;
}

/// Puts a finger on the screen, moves it there, or lifts it.
bool Hold(Application& application, std::optional<Vec2> place) {
    const InputState& input = InputState::Get();
    // "hold 360 800", "hold 360 500" and "hold" become a press, a move and a lift. The lift
    // happens at the last position known to the input, since it has no place of its own.
    const Touch touch = !place                 ? Touch::PointerUp
                        : input.Fingers() == 0 ? Touch::PointerDown
                                               : Touch::PointerMove;
    Touches(application, touch, place.value_or(input.MousePosition()));
    return true;
}

// The first number comes as the step's name, the other three in the rest, so exactly three must be
// left there.
bool Drag(Application& application, std::string_view fromX, std::string_view rest) {
    const std::vector<std::string_view> numbers = Split(rest, ' ');
    const auto from = Place(fromX, numbers[0]);
    const auto to = numbers.size() == 3 ? Place(numbers[1], numbers[2]) : std::nullopt;
    if (!from || !to) return false;
    constexpr int kSteps = 8;
    Touches(application, Touch::PointerDown, *from);
    // From 360 900 to 360 300 the finger goes 75 pixels at a time: 825, 750 and so on to 300.
    for (int i = 1; i <= kSteps; ++i)
        Touches(application, Touch::PointerMove, *from + (*to - *from) * (float(i) / kSteps));
    Run(application, 0.2);  // what rests doesn't fly on
    Touches(application, Touch::PointerUp, *to);
    return true;
}

// The condition does the work, as Run asks it before each frame. While the body walks, no monster
// is looked for and the walk isn't disturbed; whenever it stands still, the nearest one is chosen
// anew, so a monster that has moved is followed. It ends when the monster's window is shown.
bool MeetMonster(Application& application) {
    constexpr float kAnywhere = 9999;
    return Run(application, kLongestWait, [] {
        const CMainRolePlayer* body = GamePlayerMgr::GetMaster();
        const CBiology* monster =
            body && !body->Walk().IsMoving() ? GetNearestBiology(*body, kAnywhere) : nullptr;
        if (monster) QuestWay::GoTo(*monster);
        return Finger::Find("WQ_Fight_MonsterInfo") != nullptr;
    });
}

// Carries out one action; name is a single word and rest is whatever follows it, spaces included.
// An unknown action is one that can't be done.
bool Step(Application& application, std::string_view action, std::string_view name, std::string_view rest) {
    if (action == "server") return UseServer(name);
    if (action == "login") return LogIn(application, name, rest);
    if (action == "click") return Finger::Click(name);
    if (action == "type") return Finger::Type(name, rest);
    if (action == "press")
        return Tap(application, TourWords().PlaceOf(name, ParseNumber<int>(rest).value_or(1)));
    if (action == "tap") return Tap(application, Place(name, rest));
    if (action == "hold") return Hold(application, Place(name, rest));
    if (action == "drag") return Drag(application, name, rest);
    if (action == "dump") return TourWords(name).Print(), true;
    // Without a number the pace returns to 1. A negative one becomes 0: the game stands still, but
    // waits still end, as they count real time.
    if (action == "fast") return s_pace = std::max(ParseNumber<double>(name).value_or(1), 0.0), true;
    if (action == "until") return Run(application, kLongestWait, [name] { return Finger::Find(name); });
    if (action == "wait") return Run(application, ParseNumber<double>(name).value_or(1)), true;
    if (action == "picture") return SavePng(application.Picture(), std::string(name));
    if (action == "enter") {
        const auto map = ParseNumber<std::int32_t>(name);
        // The player is fetched anew at each look, since there may be none for a while. Both the
        // map's number and the body are waited for.
        return map && MapChange::ReqFlyToMap(*map, true) && Run(application, kLongestWait, [&map] {
                   const LocalPlayer* player = GameMain::m_GameMainPlayer;
                   return player && player->GetMapID() == *map && player->Body();
               });
    }
    if (action == "see") {
        GameMain::GetInstance()->ChangeLand(ParseNumber<std::int32_t>(name).value_or(0));
        const bool isThere = Run(application, kLongestWait, [] {
            return GameMain::m_GameMainPlayer && GameMain::m_GameMainPlayer->Body();
        });
        // The loading state and its window are put away by hand, even if the body hasn't come in
        // time.
        GameMain::GetInstance()->SetIsLoginingMap(false);
        GameLogicManager::GetInstance()->SetUIVisable(eUI_LoadingMap, false);
        return isThere;
    }
    if (action == "walk") {
        const LocalPlayer* player = GameMain::m_GameMainPlayer;
        const auto x = ParseNumber<float>(name), z = ParseNumber<float>(rest);
        // The chain stops at the first thing that is missing, so no walk is asked for without a
        // body. It is done when the body stands still or is gone, not when it has reached the
        // place.
        return x && z && player && player->Body() && CFingerMgr::OnSingleTap_Lua(*x, *z) &&
               Run(application, kLongestWait,
                   [player] { return !player->Body() || !player->Body()->Walk().IsMoving(); });
    }
    if (action == "meet") return MeetMonster(application);
    if (action == "pass") {
        const auto map = ParseNumber<std::int32_t>(name);
        return map && CAutoFindPath::Instance()->Start(*map) && Run(application, kLongestWait, [&map] {
                   return GameMain::m_GameMainPlayer->GetMapID() == *map &&
                          GameMain::m_GameMainPlayer->Body();
               });
    }
    if (action == "command" && name.empty()) return ChatCommand::SendCommand();
    // Puts together again what was cut apart: "/guide" and "3" become "/guide 3".
    if (action == "command") return ChatCommand::CheckCommand(std::string(name) + " " + std::string(rest));
    if (action == "open") {
        // The name serves twice, for the type of the window and for the widget, which must be
        // found at once, before another frame.
        GameLogicManager::GetInstance()->SetUIVisable(AllUIDefines::GetType(name), true);
        return Finger::Find(name);
    }
    if (action == "close") {
        GameLogicManager::GetInstance()->SetUIVisable(AllUIDefines::GetType(name), false);
        return true;
    }
    return false;
}

/// Does what a line says. False when that can't be done and the line doesn't begin with "try".
bool Step(Application& application, std::string_view line) {
    // Takes the first word off the line: "press 领取 2" gives "press", then "领取", and leaves "2". On
    // an empty line it gives an empty word.
    const auto next = [&line] {
        const std::string_view word = line.substr(0, line.find(' '));
        line = Trim(line.substr(word.size()));
        return word;
    };
    line = Trim(line);
    if (line.empty() || line[0] == '#') return true;
    // Trimming has removed a blank at the end, so a lone "try" is read as an action, and an
    // unknown one.
    const bool isNeeded = !line.starts_with("try ");
    if (!isNeeded) next();
    const std::string_view action = next(), name = next();
    const bool isDone = Step(application, action, name, line);
    // Gives the screen time to answer before the next step, after a failed one too.
    Run(application, 0.1);
    return isDone || !isNeeded;
}

/// The game goes on until somebody writes the next step, and tells what became of it.
bool PlayPipe(Application& application, const std::string& name) {
    // Being a writer itself, the game doesn't see the end of the pipe when the others close it.
    // Without waiting in read, frames can go on while nobody writes.
    const int pipe = open(name.c_str(), O_RDWR | O_NONBLOCK);  // stays open when its writers go
    if (pipe < 0) return LogError("can't read " + name), false;
    for (std::string text, line; line != "end" && !application.IsOver();) {
        char bytes[1024];
        // Gives -1 when nothing is there. What was read stays in text, so a line may come in
        // pieces, and several lines that come together are played one at a time.
        const ssize_t count = read(pipe, bytes, sizeof bytes);
        if (count > 0) text.append(bytes, std::size_t(count));
        const std::size_t end = text.find('\n');
        if (end == std::string::npos) {
            // No whole line yet: the game goes on for a moment instead.
            Run(application, 0.02);
            continue;
        }
        line = text.substr(0, end);
        text.erase(0, end + 1);
        // The end isn't given to Step, which doesn't know it, but is reported like the others.
        const bool isDone = line == "end" || Step(application, line);
        // The flush lets whoever waits for the answer see it before the next step.
        std::cout << (isDone ? "done: " : "can't: ") << line << std::endl;
    }
    close(pipe);
    return true;
}

}  // namespace

bool PlayTour(Application& application, const std::string& file) {
    // Otherwise the first frame would be given all the time since the clock's own beginning.
    s_last = Clock::now();
    if (std::filesystem::is_fifo(file)) return PlayPipe(application, file);
    std::ifstream lines(file);
    if (!lines) return LogError("can't read " + file), false;
    // Ending the game during the tour isn't a failure; a step that can't be done is, and stops the
    // rest.
    for (std::string line; !application.IsOver() && std::getline(lines, line);)
        if (!Step(application, line)) return LogError("the tour ends at: " + line), false;
    return true;
}
