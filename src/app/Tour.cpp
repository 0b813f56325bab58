#include "app/Tour.h"

#include <chrono>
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
#include "Brisol/world/CMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/MapChange.h"
#include "app/Start.h"
#include "platform/Application.h"
#include "platform/InputState.h"
#include "platform/Log.h"
#include "platform/Numbers.h"
#include "platform/SceneObject.h"
#include "platform/Text.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Label.h"

namespace {

using Clock = std::chrono::steady_clock;

constexpr double kLongestWait = 20;

/// Frames in real time until the condition holds; false when it never does.
bool Run(Application& application, double seconds, const std::function<bool()>& condition) {
    auto last = Clock::now();
    for (const auto end = last + std::chrono::duration<double>(seconds); last < end;) {
        if (condition()) return true;
        std::this_thread::sleep_until(last + Application::kFrame);
        const auto now = Clock::now();
        application.Frame(std::chrono::duration<double>(now - last).count());
        last = now;
    }
    return condition();
}

void PrintTexts(const SceneObject& object) {
    for (const Label* label : object.AllBelow<Label>())
        if (!label->Text().empty()) std::cout << label->Owner()->Name() << ": " << label->Text() << "\n";
}

bool LogIn(Application& application, std::string_view name, std::string_view password) {
    const auto frame = [&application] { Run(application, 0.3, [] { return false; }); };
    frame();
    for (const char* first : {"UserAgreementBox/Button_Accept", "MessageBox/Button_Confirm"})
        if (Finger::Click(first)) frame();
    constexpr std::string_view kAgreed = "Login/Button_Toggle_Agree";
    const SceneObject* agreed = Finger::Find(kAgreed);
    if (agreed && !agreed->Get<Toggle>()->Value()) Finger::Click(kAgreed);
    if (!Finger::Type("Login/usename", name) || !Finger::Type("Login/password", password)) return false;
    frame();
    return Finger::Click("Login/btn_login_ok") && Run(application, kLongestWait, [] {
               return Finger::Find("WQ_GameMain") || Finger::Find("Story") || Finger::Find("Create");
           });
}

/// Puts a finger on the world, moves it there, or lifts it.
bool HoldWorld(std::string_view x, std::string_view y) {
    using Type = InputEvent::Type;
    InputState& input = InputState::Get();
    const auto column = ParseNumber<float>(x), row = ParseNumber<float>(y);
    const bool isHeld = input.MouseHeld(InputState::Left);
    const Vec2 place = column && row ? Vec2(*column, *row) : input.MousePosition();
    input.Handle({.type = !column  ? Type::PointerUp
                          : isHeld ? Type::PointerMove
                                   : Type::PointerDown,
                  .pointer = 0,
                  .position = place});
    return true;
}

/// A short touch of the screen, whatever is there.
bool Tap(Application& application, std::string_view x, std::string_view y) {
    const auto column = ParseNumber<float>(x), row = ParseNumber<float>(y);
    if (!column || !row) return false;
    using Type = InputEvent::Type;
    for (const Type type : {Type::PointerDown, Type::PointerUp}) {
        application.Pretend({.type = type, .position = {*column, *row}});
        Run(application, 0.05, [] { return false; });
    }
    return true;
}

const CMonster* NearestMonster(const Vec2& here) {
    const CMonster* nearest = nullptr;
    for (const auto& creature : Creatures::Instance()->All())
        if (const auto* monster = dynamic_cast<const CMonster*>(creature.get());
            monster &&
            (!nearest || glm::distance(monster->GetPlace(), here) < glm::distance(nearest->GetPlace(), here)))
            nearest = monster;
    return nearest;
}

bool MeetMonster(Application& application) {
    return Run(application, kLongestWait, [] {
        const LocalPlayer* player = GameMain::m_GameMainPlayer;
        const CMainRolePlayer* body = player ? player->Body() : nullptr;
        const CMonster* monster =
            body && !body->Walk().IsMoving() ? NearestMonster(body->GetPlace()) : nullptr;
        if (monster) QuestWay::GoTo(*monster);
        return Finger::Find("WQ_Fight_MonsterInfo") != nullptr;
    });
}

bool Step(Application& application, std::string_view action, std::string_view name, std::string_view rest) {
    if (action == "server") return UseServer(name);
    if (action == "login") return LogIn(application, name, rest);
    if (action == "click") return Finger::Click(name);
    if (action == "type") return Finger::Type(name, rest);
    if (action == "tap") return Tap(application, name, rest);
    if (action == "hold") return HoldWorld(name, rest);
    if (action == "until") return Run(application, kLongestWait, [name] { return Finger::Find(name); });
    if (action == "wait")
        return Run(application, ParseNumber<double>(name).value_or(1), [] { return false; }), true;
    if (action == "picture") return SavePng(application.Picture(), std::string(name));
    if (action == "enter") {
        const auto map = ParseNumber<std::int32_t>(name);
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
        GameMain::GetInstance()->SetIsLoginingMap(false);
        GameLogicManager::GetInstance()->SetUIVisable(eUI_LoadingMap, false);
        return isThere;
    }
    if (action == "walk") {
        const LocalPlayer* player = GameMain::m_GameMainPlayer;
        const auto x = ParseNumber<float>(name), z = ParseNumber<float>(rest);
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
    if (action == "command") return ChatCommand::CheckCommand(std::string(name) + " " + std::string(rest));
    if (action == "open") {
        GameLogicManager::GetInstance()->SetUIVisable(AllUIDefines::GetType(name), true);
        return Finger::Find(name);
    }
    if (action == "close") {
        GameLogicManager::GetInstance()->SetUIVisable(AllUIDefines::GetType(name), false);
        return true;
    }
    const SceneObject* object = action == "texts" ? Finger::Find(name) : nullptr;
    if (object) PrintTexts(*object);
    return object;
}

}  // namespace

bool PlayTour(Application& application, const std::string& file) {
    std::ifstream lines(file);
    if (!lines) return LogError("can't read " + file), false;
    for (std::string text; std::getline(lines, text);) {
        std::string_view line = Trim(text);
        if (line.empty() || line[0] == '#') continue;
        const auto next = [&line] {
            const std::string_view word = line.substr(0, line.find(' '));
            line = Trim(line.substr(word.size()));
            return word;
        };
        const std::string step(line);
        const bool isNeeded = !line.starts_with("try ");
        if (!isNeeded) next();
        const std::string_view action = next(), name = next();
        if (!Step(application, action, name, line) && isNeeded)
            return LogError("the tour ends at: " + step), false;
        Run(application, 0.1, [] { return false; });
    }
    return true;
}
