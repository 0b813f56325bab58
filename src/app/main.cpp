/*
 * Starts the program from its command line. The options are read into one struct, the window is
 * opened and the root scene loaded; then window pictures are written, a tour is played or the main
 * loop runs. Memory is set up first, so that the large allocations of the start profit from it.
 * The exit code is 2 for options that aren't understood, 1 when the start, the pictures or the
 * tour fail, and 0 otherwise.
 */
#ifdef __linux__
#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>
#endif

#include <charconv>
#include <iostream>
#include <span>

#include "Brisol/shop/AdsStrategy.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/start/ContentFolder.h"
#include "Brisol/start/FreeRoam.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/world/LocalWorld.h"
#include "app/BrisolRoot.h"
#include "app/Start.h"
#include "app/Tour.h"
#include "app/WindowPictures.h"
#include "platform/Application.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/io/KeptFiles.h"
#include "platform/io/Preferences.h"
#include "platform/sound/Sound.h"

namespace {

// An empty text, or 0 for the map, means that the option wasn't given; main chooses what to do by
// that.
struct Arguments {
    Application::Options application;
    std::string pictures, window, tour;
    std::int32_t map = 0;
};

// Options come as pairs of name and value, so the loop goes by twos from 1, past the program's
// name. For `play --map 3 --size` the last name stands at 3 of 4 arguments, has no value and makes
// it fail. `--content` and `--payments` take effect while reading, before main has made the
// application.
bool ReadArguments(std::span<char*> arguments, Arguments& read) {
    for (std::size_t i = 1; i < arguments.size(); i += 2) {
        const std::string_view name = arguments[i];
        if (i + 1 == arguments.size()) return false;
        const std::string value = arguments[i + 1];
        const char *begin = value.data(), *end = begin + value.size();
        if (name == "--screenshot") {
            read.application.screenshot = value;
        } else if (name == "--pictures") {
            read.pictures = value;
        } else if (name == "--window") {
            read.window = value;
        } else if (name == "--tour") {
            read.tour = value;
        } else if (name == "--map") {
            // from_chars stops at the first character that doesn't belong to the number, so `12a`
            // ends before the end and is refused.
            if (std::from_chars(begin, end, read.map).ptr != end) return false;
        } else if (name == "--content") {
            SetPackageFolder(value);
            ContentFolder::PlayLoose();
        } else if (name == "--payments") {
            if (value != "server") return false;
            Purchase::LeaveToServer();
            AdsStrategy::LeaveToServer();
        } else if (name == "--frames") {
            if (std::from_chars(begin, end, read.application.frames).ptr != end) return false;
        } else if (name == "--size") {
            const auto width = std::from_chars(begin, end, read.application.width);
            // In `720x1280` the first number must stop at the `x` and the second at the end: `720`
            // alone fails here, `720x1280a` below.
            if (width.ptr == end || *width.ptr != 'x') return false;
            if (std::from_chars(width.ptr + 1, end, read.application.height).ptr != end) return false;
            read.application.isExactSize = true;
        } else {
            return false;
        }
    }
    return true;
}

/// The start needs much memory, and taking it page by page would be a quarter of the work. So all threads
/// share one heap that grows by much at a time, in huge pages where the system has them.
void TakeMemoryInLargePieces() {
#ifdef M_TOP_PAD
    constexpr std::size_t kPiece = 128 << 20, kHugePage = 2 << 20;
    mallopt(M_ARENA_MAX, 1);
    mallopt(M_MMAP_THRESHOLD, 8 << 20);  // larger pictures are given back at once
    mallopt(M_TOP_PAD, kPiece);
    // Volatile, so that the compiler can't drop the pair of malloc and free. One MiB is below the
    // threshold of 8 MiB set above, so it comes from the heap, not from a mapping of its own.
    void* volatile first = std::malloc(1 << 20);  // the heap grows now
    std::free(first);
    const auto end = reinterpret_cast<std::uintptr_t>(sbrk(0));
    // madvise needs a start on a page boundary, so this rounds up to a whole huge page: an end at
    // 301 MiB less 128 gives 173, and begin becomes 174 MiB.
    const std::uintptr_t begin = (end - kPiece + kHugePage - 1) / kHugePage * kHugePage;
    madvise(reinterpret_cast<void*>(begin), end - begin, MADV_HUGEPAGE);
#endif
}

}  // namespace

int main(int argc, char** argv) {
    TakeMemoryInLargePieces();
    Arguments arguments;
    if (!ReadArguments({argv, static_cast<std::size_t>(argc)}, arguments)) {
        std::cerr << "These options are not understood; see ./play --help\n";
        return 2;
    }
    arguments.application.title = "侠客江湖";
    SetPersistentFolder(UserDataFolder("jianghu"));
    Application application(arguments.application);
    if (!application.Ok()) return 1;
    if (!LoadRootScene()) {
        ShowDamage();
        // Runs on only where somebody can see the damage or a number of frames ends the loop;
        // otherwise nobody would be there to close it.
        if (application.HasDisplay() || arguments.application.frames > 0) application.Run();
        return 1;
    }
    // Frame calls this ahead of the world. `hurried` is set anew from the game's state each time,
    // so it goes off by itself once the first loading is over.
    application.beforeFrame = [&application](const FrameTime& time) {
        Preferences::Get().Update(time);
        UpdateKeptFiles(time);
        application.hurried = GameMain::GetInstance()->GetGameState() == eGameState::eLoadGameFirstData;
    };
    application.focusChanged = [](bool hasFocus) {
        // Looked up at each change of focus instead of kept, so that a missing root or component
        // just means that nobody is told.
        const SceneObject* root = World::Get().Find("Root");
        if (BrisolRoot* game = root ? root->Get<BrisolRoot>() : nullptr) game->OnApplicationFocus(hasFocus);
    };
    const bool isPicture = arguments.application.frames > 0 || !arguments.pictures.empty() ||
                           !arguments.window.empty() || !arguments.tour.empty() || arguments.map > 0;
    // Runs with a number of frames, pictures or a tour stay silent; `--window` or `--map` alone
    // still have sound.
    if (arguments.application.frames == 0 && arguments.pictures.empty() && arguments.tour.empty())
        OpenSpeakers();
    // The special runs need a loaded game before they go on, while a plain start goes straight to
    // the main loop.
    if (isPicture && !FinishLoading(application)) return 1;
    if (!arguments.pictures.empty()) return SaveWindowPictures(application, arguments.pictures) ? 0 : 1;
    if (arguments.map > 0) {
        LocalVersionPlayerEnterWorld(arguments.map);
        BeginFreeRoam();
    }
    if (!arguments.tour.empty()) return PlayTour(application, arguments.tour) ? 0 : 1;
    GameLogicManager::GetInstance()->SetUIVisable(AllUIDefines::GetType(arguments.window), true);
    application.Run();
    // After the loop, so that changes from its last frame are saved too. The returns above for
    // pictures and tours don't come here.
    Preferences::Get().Save();
    SaveKeptFiles();
}
