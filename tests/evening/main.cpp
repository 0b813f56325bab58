// An evening of a player who does whatever comes to mind, in minutes:
//     build/tests/evening --minutes 10 --seed 7
// Odd seeds meet an honest server, 2, 6, 10 ... one with troubles, 4, 8, 12 ... one that lies.
// It ends at the first thing that is wrong, or with --faults 20 at the twentieth, and says what led to it.
// build/evening7.png shows the last screen of seed 7. Who plays begins as somebody new, or with --player
// zongshi as the master.
//     build/tests/evening --days 10 --seed 7
// tells instead what ten evenings are like, a day apart, for somebody who knows what he does: see
// TenEvenings.h.
//     build/tests/evening --journey zongshi
// goes to every place of the world and looks around there, always with an honest server: see Journey.h.
#include <sys/resource.h>

#include <atomic>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <iostream>
#include <limits>
#include <thread>

#include "Brisol/messages/ControlMessages.h"
#include "Utilites/net/MsgHeader.h"
#include "app/Start.h"
#include "evening/Journey.h"
#include "evening/RandomPlayer.h"
#include "evening/TenEvenings.h"
#include "platform/Application.h"
#include "platform/Numbers.h"
#include "platform/io/Files.h"
#include "platform/io/Preferences.h"
#include "server/ProjectFolder.h"
#include "support/TemporaryFolder.h"

namespace {

using Clock = std::chrono::steady_clock;

/// Ends the program when nothing has moved for a minute.
class Watch {
public:
    Watch() {
        std::thread([this] {
            for (std::size_t last = 0;; last = steps) {
                std::this_thread::sleep_for(std::chrono::minutes(1));
                if (steps == last) {
                    std::cout << "nothing has moved for a minute" << std::endl;
                    std::abort();
                }
            }
        }).detach();
    }
    std::atomic<std::size_t> steps = 1;
};

std::size_t Megabytes() {
    std::ifstream file("/proc/self/statm");
    std::size_t all = 0, resident = 0;
    file >> all >> resident;
    return resident * 4096 / 1'000'000;
}

/// The server is sometimes late, says things twice, forgets them, or hangs up.
GameServer::Change Troubled(std::uint32_t seed) {
    return [random = Random(seed)](int, Steps usual) mutable -> Steps {
        using std::chrono::milliseconds;
        const int choice = random.Int(0, 400);
        if (choice == 0) return {};
        if (choice == 1) return {Action::Cut};
        if (choice == 2) usual.insert(usual.end(), usual.begin(), usual.end());
        if (choice > 394) usual.insert(usual.begin(), milliseconds(random.Int(1, 200)));
        return usual;
    };
}

/// The server sometimes sends wrong numbers, counts, ids and lengths.
GameServer::Change Lying(std::uint32_t seed) {
    return [random = Random(seed)](int, Steps usual) mutable {
        constexpr std::int32_t kLies[] = {0, 1, -1, 127, 255, 32767, 65535, INT32_MAX, INT32_MIN};
        constexpr int kHeader = 14;
        for (Step& step : usual) {
            Bytes* message = std::get_if<Bytes>(&step);
            if (!message || random.Int(0, 20) > 0) continue;
            if (ReadHeader(*message).m_stMsgType == Msg_S_C_Update::kMsg.type) continue;  // lets nobody in
            const int size = static_cast<int>(message->size());
            for (int i = random.Int(1, 6); i > 0 && size > kHeader; --i) {
                const auto lie = random.Int(0, 3) ? kLies[random.Int(0, std::size(kLies))]
                                                  : random.Int(INT32_MIN, INT32_MAX);
                const int place = random.Int(kHeader, size), bytes = std::min(random.Int(1, 5), size - place);
                std::memcpy(message->data() + place, &lie, static_cast<std::size_t>(bytes));
            }
            if (random.Int(0, 10) == 0 && size > kHeader) {  // it ends too soon
                const std::int32_t shorter = random.Int(kHeader, size);
                message->resize(static_cast<std::size_t>(shorter));
                std::memcpy(message->data(), &shorter, sizeof shorter);
            }
        }
        return usual;
    };
}

}  // namespace

int main(int argc, char** argv) {
    double minutes = 1, steps = std::numeric_limits<double>::max();
    std::string name, journey;
    int faults = 1, days = 0;
    std::uint32_t seed = std::uint32_t(Clock::now().time_since_epoch().count());
    for (int i = 1; i < argc; i += 2) {
        const std::string_view option = argv[i], value = i + 1 < argc ? argv[i + 1] : "";
        const auto number = ParseNumber<double>(value);
        if (number && option == "--minutes") {
            minutes = *number;
        } else if (number && option == "--steps") {
            steps = *number;
        } else if (option == "--player" && !value.empty()) {
            name = value;
        } else if (option == "--journey" && !value.empty()) {
            journey = name = value;
        } else if (number && option == "--faults") {
            faults = CutTo<int>(*number);
        } else if (number && option == "--seed") {
            seed = CutTo<std::uint32_t>(*number);
        } else if (number && option == "--days") {
            days = CutTo<int>(*number);
        } else {
            std::cout << "evening [--minutes 10 | --days 10 | --journey zongshi] [--steps 500] [--seed 7] "
                         "[--player zongshi] [--faults 20]\n";
            return option == "--help" ? 0 : 2;
        }
    }
    if (!GoToProjectFolder()) return 1;
    if (days > 0) return TellEvenings(days, seed) ? 0 : 1;
    std::cout << "seed " << seed << std::endl;

    const TemporaryFolder folder;
    Random::Shared() = Random(seed);
    SetPackageFolder(BUILD_DIR "/package");
    GameServer server(0, 0, [](const std::string& line) { std::cout << "    server " + line + "\n"; });
    server.Play([seed](Game& game) { game.random = Random(seed); });
    using Trust = RandomPlayer::Trust;
    const bool isHonest = !journey.empty() || seed % 2 != 0;
    const Trust trust = isHonest ? Trust::Honest : seed % 4 ? Trust::Troubled : Trust::Lying;
    if (trust == Trust::Troubled) server.ChangeAnswers(Troubled(seed));
    if (trust == Trust::Lying) server.ChangeAnswers(Lying(seed));
    Application::Options options;
    options.title = "evening";
    if (!journey.empty()) {
        options.width = 360;
        options.height = 640;
        options.isExactSize = true;
    }
    Application application(options);
    if (!application.Ok() || !LoadRootScene()) return 1;
    application.beforeFrame = [](const FrameTime& time) { Preferences::Get().Update(time); };
    if (!FinishLoading(application) || !UseServer(std::to_string(server.LoginPort()))) return 1;

    RandomPlayer player(application, server, seed, trust);
    if (!name.empty()) player.LogIn(name);
    if (!journey.empty()) return TravelEverywhere(application, server) ? 0 : 1;
    static Watch watch;
    const auto begin = Clock::now(), end = begin + std::chrono::duration_cast<Clock::duration>(
                                                       std::chrono::duration<double>(minutes * 60));
    auto nextReport = begin;
    bool isRight = true;
    while (Clock::now() < end && double(player.Steps()) < steps) {
        if (!player.DoSomething()) {
            isRight = false;
            SavePng(application.Picture(), BUILD_DIR "/evening" + std::to_string(seed) + ".png");
            std::cout << "seed " << seed << ", step " << player.Steps() << ": " << player.TakeFault()
                      << std::endl;
            if (--faults < 1) break;
        }
        ++watch.steps;
        if (Clock::now() < nextReport) continue;
        nextReport = Clock::now() + std::chrono::minutes(1);
        std::cerr << player.Steps() << " steps, " << int(player.GameSeconds() / 60) << " min of the game, "
                  << player.Touched() << " widgets, " << Megabytes() << " MB" << std::endl;
    }
    return isRight ? 0 : 1;
}
