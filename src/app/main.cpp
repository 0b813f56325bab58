#include <cstdio>
#include <cstring>
#include <fstream>

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/DefaultDesign.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "app/WindowPictures.h"
#include "platform/Application.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/Texture.h"
#include "platform/ui/Canvas.h"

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
    const auto read = [](const char* path) {
        std::ifstream in(path, std::ios::binary);
        return std::string(std::istreambuf_iterator<char>(in), {});
    };
    if (const auto image = DecodePng(AsBytes(read("content/ui/art/ui.png")), "ui.png"))
        Atlas::Register(
            "ui", Atlas::Read(read("content/ui/art/ui.xml"), std::make_shared<Texture>(*image), "ui.xml"));
    for (const WindowDefine& define : AllWindows()) BuildDefaultDesign(define, &Canvas::Get().Root());
    GameLogicManager::GetInstance()->InitAllLogicsData();
    GameLogicManager::GetInstance()->SetUIVisable(AllUIDefines::GetType(window), true);
    if (!pictures.empty()) return SaveWindowPictures(application, pictures) ? 0 : 1;
    application.Run();
}
