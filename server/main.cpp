// The scripted game server as a program, to play against:
//     build/game_server --port 10000 --keep build/players
#include <sys/prctl.h>

#include <csignal>
#include <cstdio>
#include <exception>
#include <filesystem>
#include <map>
#include <memory>

#include "platform/Numbers.h"
#include "server/GameServer.h"
#include "server/Heroes.h"
#include "server/ProjectFolder.h"
#include "server/Shops.h"

// Returns 2 for wrong options, 1 when the server cannot start and 0 after a signal to end.
int main(int argc, char** argv) {
    const std::map<std::string_view, Payments> kPayments = {
        {"pays", Payments::Pays}, {"refuses", Payments::Refuses}, {"silent", Payments::Silent}};
    int port = 0, later = 0;
    std::string file;
    // Options come in pairs; a last one without its value gets an empty one.
    for (int i = 1; i < argc; i += 2) {
        const std::string_view option = argv[i], value = i + 1 < argc ? argv[i + 1] : "";
        if (option == "--port")
            port = ParseNumber<int>(value).value_or(-1);
        else if (option == "--keep" && !value.empty())
            file = std::filesystem::absolute(value);  // as seen from where one starts this
        else if (option == "--later")
            later = ParseNumber<int>(value).value_or(0);
        else if (option == "--look" && (value == "second" || value == "usual"))
            LoginRoad::s_secondLook = value == "second";
        else if (option == "--skills" && (value == "one" || value == "many"))
            g_oneSkill = value == "one";
        else if (option == "--identity" && (value == "asked" || value == "known"))
            LoginRoad::s_asksIdentity = value == "asked";
        else if (option == "--payments" && kPayments.contains(value))
            g_payments = kPayments.at(value);
        else
            port = -1;
    }
    // -1 also marks an option or value that no branch took.
    if (port < 0 || port > 65535) {
        std::fprintf(stderr,
                     "usage: game_server [--port N] [--keep FILE] [--later HOURS] [--payments "
                     "pays|refuses|silent] [--look usual|second] [--skills many|one] [--identity "
                     "known|asked]\n"
                     "FILE holds accounts and players from start to start; --later lets so much more time "
                     "pass between two of them.\n");
        return 2;
    }
    // Has to follow the options, because a relative --keep refers to the folder the program was
    // started in.
    if (!GoToProjectFolder()) return 1;
    // SIGTERM is among the signals waited for below, so this end is as orderly as one with Ctrl+C.
    prctl(PR_SET_PDEATHSIG, SIGTERM);  // end with the program that started this one
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    // Threads inherit the mask. Without it, a signal could end the process at once, past the
    // server's destructor.
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);  // before the server's thread begins

    const auto print = [](const std::string& line) {
        std::puts(line.c_str());
        // A pipe would otherwise hold the lines back while main sleeps in sigwait.
        std::fflush(stdout);
    };
    try {
        // With the same gate as before, players who were in the world when the last server ended come back.
        std::unique_ptr<GameServer> server;
        try {
            // The second port follows the first: 10000 gives 10001. With 0, both are left open.
            server = std::make_unique<GameServer>(port, port > 0 ? port + 1 : 0, print, file);
        } catch (const std::runtime_error&) {
            // The second port may be taken, so it is left open here. If the first one is the
            // trouble, this throws as well and ends in the outer catch.
            server = std::make_unique<GameServer>(port, 0, print, file);
        }
        if (later > 0) server->Play([later](Game& game) { game.Advance(std::chrono::hours(later)); });
        print("login server 127.0.0.1:" + std::to_string(server->LoginPort()) +
              "; accounts xiake, xinren (new) and zongshi (a master), password jianghu; other names register "
              "themselves");
        int signal = 0;
        // A blocked signal stays pending, so one sent during the start is still received here.
        // Leaving the block then destroys the server.
        sigwait(&ends, &signal);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
