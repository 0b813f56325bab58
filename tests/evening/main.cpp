// An evening of a player who does whatever comes to mind, in minutes:
//     build/tests/evening --minutes 10 --seed 7
// It ends at the first thing that is wrong, and says what led to it. build/evening.png shows the last screen.
#include <sys/resource.h>

#include <atomic>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <iostream>
#include <thread>

#include "app/Start.h"
#include "evening/RandomPlayer.h"
#include "platform/Application.h"
#include "platform/Numbers.h"
#include "platform/io/Files.h"
#include "platform/io/Preferences.h"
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

/// In every other evening the server is sometimes late, says things twice, forgets them, or hangs up.
GameServer::Change Troubled(std::uint32_t seed) {
    return [random = Random(seed)](int, Steps usual) mutable -> Steps {
        using std::chrono::milliseconds;
        const int choice = random.Int(0, 400);
        if (choice == 0) return {};
        if (choice == 1) return {Action::Cut};
        if (choice < 6) usual.insert(usual.begin(), milliseconds(random.Int(1, 200)));
        return usual;
    };
}

}  // namespace

int main(int argc, char** argv) {
    double minutes = 1;
    std::uint32_t seed = std::uint32_t(Clock::now().time_since_epoch().count());
    for (int i = 1; i + 1 < argc; i += 2) {
        const std::string_view option = argv[i], value = argv[i + 1];
        if (option == "--minutes") minutes = ParseNumber<double>(value).value_or(minutes);
        if (option == "--seed") seed = ParseNumber<std::uint32_t>(value).value_or(seed);
    }
    std::cout << "seed " << seed << std::endl;

    const TemporaryFolder folder;
    Random::Shared() = Random(seed);
    SetPackageFolder(BUILD_DIR "/package");
    GameServer server(0, 0, [](const std::string& line) { std::cout << "    server " + line + "\n"; });
    server.Play([seed](Game& game) { game.random = Random(seed); });
    const bool isTroubled = seed % 2 == 0;
    if (isTroubled) server.ChangeAnswers(Troubled(seed));
    Application::Options options;
    options.title = "evening";
    Application application(options);
    if (!application.Ok() || !LoadRootScene()) return 1;
    application.beforeFrame = [](const FrameTime& time) { Preferences::Get().Update(time); };
    if (!FinishLoading(application) || !UseServer(std::to_string(server.LoginPort()))) return 1;

    static Watch watch;
    RandomPlayer player(application, server, seed, !isTroubled);
    const auto begin = Clock::now(), end = begin + std::chrono::duration_cast<Clock::duration>(
                                                       std::chrono::duration<double>(minutes * 60));
    auto nextReport = begin;
    while (Clock::now() < end && player.DoSomething()) {
        ++watch.steps;
        if (Clock::now() < nextReport) continue;
        nextReport = Clock::now() + std::chrono::minutes(1);
        std::cerr << player.Steps() << " steps, " << int(player.GameSeconds() / 60) << " min of the game, "
                  << player.Touched() << " widgets, " << Megabytes() << " MB" << std::endl;
    }
    if (player.Fault().empty()) return 0;
    SavePng(application.Picture(), BUILD_DIR "/evening.png");
    std::cout << "seed " << seed << ", step " << player.Steps() << ": " << player.Fault() << std::endl;
    return 1;
}
