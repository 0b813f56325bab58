/*
 * Times two parts of a start: loading the packed configuration through the resource manager, and
 * reading an index of 5000 entries. The first needs the built package and its key and reports an
 * error without them; the second makes its own data in memory. Both discard what the previous
 * iteration loaded, within the timing.
 */
#include <benchmark/benchmark.h>

#include "Brisol/tables/AllTableDefines.h"
#include "PellorEngine/CsvManager.h"
#include "PellorEngine/SingletonManager.h"
#include "PellorEngine/resources/DownLoadHelperManager.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "Utilites/AESHelper.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/StreamWrapper.h"
#include "platform/io/Files.h"

namespace {
constexpr std::pair<const char*, ResType> kPacks[] = {
    {"mainversion", ResType::eRT_MainVersionInfo},
    {"res", ResType::eRT_ResInfos},
    {"csv", ResType::eRT_CsvList},
    {"ini", ResType::eRT_IniRes},
    {"xml", ResType::eRT_XMLRes},
    {"quest", ResType::eRT_QuestRes},
    {"ulua", ResType::eRT_uLuaRes},
};

/// What a start loads one after the other, from the packed content of this build.
void ColdStart(benchmark::State& state) {
    DebugCustom::EnableLog = false;
    SetPackageFolder(PROJECT_DIR "/build/package");
    const auto key = ReadFile(PackageFolder() + "/cipher.xml");
    if (!key || !AESHelper::LoadKey(AsText(*key))) return state.SkipWithError("there is no packed content");
    // The function may be entered several times in one process, and the tables are registered only
    // the first time.
    if (CsvManager::GetInstance()->GetTables().empty()) AllTableDefines::RegisteAllTables();
    SingletonManager& singletons = *SingletonManager::GetInstance();
    FrameTime time;
    for (auto _ : state) {
        // Tables and resources are dropped and the manager is started again, so nothing is left
        // over from the last iteration. The system may still have the files in its cache.
        CsvManager::GetInstance()->Destroy();
        ResourceManagerFactory::UnLoadAll();
        ResourceManagerFactory::Init();
        SingletonManager::GetInstance()->AddSingleton("DownLoadHelperManager",
                                                      DownLoadHelperManager::GetInstance());
        for (const auto& [name, type] : kPacks) {
            const auto info = std::make_shared<ResInfo>();
            info->iType = type;
            info->strUrl = std::string("config/") + name + ".brevok";
            bool done = false;
            // The callback refers to the local done, which works because the loop below doesn't
            // leave before it is set.
            ResourceManagerFactory::LoadResource(info, [&done](const ResourcePtr&) { done = true; });
            while (!done) {
                // The clock moves on 1 ms per turn, not by the time that really passes.
                time.realNow += 0.001;
                singletons.SingletonsBeforeUpdate(time);
                singletons.SingletonsUpdate(time);
            }
        }
    }
}
// Files are read beside this thread, so its processor time alone would leave out the waiting.
BENCHMARK(ColdStart)->Unit(benchmark::kMillisecond)->UseRealTime();

/// As many resources as a grown game has.
void ReadIndex(benchmark::State& state) {
    DebugCustom::EnableLog = false;
    // A key of its own, so that this benchmark runs without the built package.
    AESHelper::LoadKey(R"(<cipher key="0123456789abcdef0123456789abcdef" vector="0123456789abcdef"/>)");
    std::vector<ResInfo> infos(5000);
    for (ResInfo& info : infos) {
        info.iType = ResType::eRT_Model;
        // The distance from the first element is the index, so the third entry gets the number 2.
        info.nResID = static_cast<std::uint32_t>(&info - infos.data());
        info.strName = "mdl_monster_" + std::to_string(info.nResID);
        info.strUrl = "models/monsters/" + info.strName + ".brevok";
    }
    StreamWrapper stream;
    stream(infos);
    for (auto _ : state) {
        // Each reading must start from an empty index, so the clearing counts in the time as well.
        ResInfosResource::Clear();
        ResInfosResource::Read(stream.Written());
    }
}
BENCHMARK(ReadIndex)->Unit(benchmark::kMillisecond);
}  // namespace
