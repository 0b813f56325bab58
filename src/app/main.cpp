#include <cstdio>
#include <cstring>

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/WindowDesigns.h"
#include "app/WindowPictures.h"
#include "platform/Application.h"
#include "platform/io/Bundle.h"
#include "platform/io/Files.h"

int main(int argc, char** argv) {
    Application::Options options;
    options.title = "江湖";
    std::string window, pictures;
    for (int i = 1; i + 1 < argc; i += 2) {
        if (!std::strcmp(argv[i], "--screenshot")) options.screenshot = argv[i + 1];
        if (!std::strcmp(argv[i], "--frames")) options.frames = std::atoi(argv[i + 1]);
        if (!std::strcmp(argv[i], "--pictures")) pictures = argv[i + 1];
        if (!std::strcmp(argv[i], "--window")) window = argv[i + 1];
    }
    Application application(options);
    if (!application.Ok()) return 1;
    const auto windows = Bundle::Read(PackageFolder() + "/ui/" + kWindowBundle + ".brevok");
    if (!windows || !LoadWindowDesigns(*windows)) return 1;
    GameLogicManager::GetInstance()->InitAllLogicsData();
    GameLogicManager::GetInstance()->SetUIVisable(AllUIDefines::GetType(window), true);
    if (!pictures.empty()) return SaveWindowPictures(application, pictures) ? 0 : 1;
    application.Run();
}
