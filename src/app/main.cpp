#include <cstdio>
#include <cstring>

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/DefaultDesign.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "platform/Application.h"
#include "platform/ui/Canvas.h"

int main(int argc, char** argv) {
    Application::Options options;
    options.title = "江湖";
    std::string window;
    for (int i = 1; i + 1 < argc; i += 2) {
        if (!std::strcmp(argv[i], "--screenshot")) options.screenshot = argv[i + 1];
        if (!std::strcmp(argv[i], "--frames")) options.frames = std::atoi(argv[i + 1]);
        if (!std::strcmp(argv[i], "--window")) window = argv[i + 1];
    }
    Application application(options);
    if (!application.Ok()) return 1;
    for (const WindowDefine& define : AllWindows()) BuildDefaultDesign(define, &Canvas::Get().Root());
    GameLogicManager::GetInstance()->InitAllLogicsData();
    GameLogicManager::GetInstance()->SetUIVisable(AllUIDefines::GetType(window), true);
    application.Run();
}
