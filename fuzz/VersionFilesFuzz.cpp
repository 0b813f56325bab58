/*
 * Feeds arbitrary bytes to nine readers of version, resource and launcher files, picked by the
 * first byte. The key is loaded once before the first input, and what the readers keep in shared
 * objects is cleared after each.
 */
#include "PellorEngine/resources/AssetDependenceResource.h"
#include "PellorEngine/resources/LauncherCfg.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/VersionResource.h"
#include "Utilites/AESHelper.h"
#include "Utilites/DebugCustom.h"

extern "C" int LLVMFuzzerInitialize(int*, char***) {
    DebugCustom::EnableLog = DebugCustom::EnableLogError = false;
    AESHelper::LoadKey(R"(<cipher key="0123456789abcdef0123456789abcdef" vector="0123456789abcdef"/>)");
    return 0;
}

// The first byte chooses the file.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size == 0) return 0;
    // A first byte of 10 gives 10 % 9 = 1, VersionResource::Read. The lambdas capture nothing, so
    // they turn into the plain function pointers that the list holds.
    constexpr bool (*kReaders[])(ByteView) = {
        MainVersionResource::Read,
        VersionResource::Read,
        PathchFileList::Read,
        ResInfosResource::Read,
        LauncherVerLog::Read,
        [](ByteView file) { return SingleFileCfg::ReadFileCfg(AsText(file)); },
        [](ByteView file) { return LauncherINI::ReadLauncherINI(AsText(file)); },
        [](ByteView file) { return LauncherVersion::ReadVersionFile(AsText(file)); },
        [](ByteView file) {
            AssetDependenceResource::LoadResDepend(AsText(file));
            return true;
        },
    };
    kReaders[data[0] % std::size(kReaders)](ByteView(data + 1, size - 1));
    // Without this, an input could behave differently depending on those before it, and a failure
    // couldn't be repeated from its input alone.
    PathchFileList::Clear();
    ResInfosResource::Clear();
    AssetDependenceResource::Clear();
    *LauncherCfg::Instance() = {};
    return 0;
}
