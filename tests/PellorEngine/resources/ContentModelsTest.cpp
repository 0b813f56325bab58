/*
 * Loads every model that the tables name by number, from the built package, and checks that it can
 * be seen, that it can move and that no error is logged. The settings are unpacked first, because
 * the list of dependences in them must be known before anything can be loaded by number. Each
 * model is then put on the floor of a view, looked at and removed before the next.
 */
#include <gtest/gtest.h>

#include "PellorEngine/ConfigPack.h"
#include "PellorEngine/CsvEx.h"
#include "PellorEngine/XMLManager.h"
#include "PellorEngine/resources/AssetDependenceResource.h"
#include "platform/Log.h"
#include "platform/World.h"
#include "platform/scene3d/Animator.h"
#include "platform/scene3d/ModelView.h"
#include "platform/ui/WidgetComponents.h"
#include "support/BuiltPackage.h"
#include "support/ResourceFrames.h"

namespace {

// Catches the files of the settings by name; if a name comes twice, the first text stays.
struct Settings : XMLWrapper {
    std::map<std::string, std::string> files;
    void AddFile(std::string_view name, std::string text) override { files.emplace(name, std::move(text)); }
};

// Who and what the tables name by number, as the build has packed it and the game loads it.
TEST(ContentModels, AllThatTablesNameCanBeSeen) {
    World::Get().Clear();
    RegisterWidgetComponents();
    ResourceFrames frames;
    const BuiltPackage package;
    Settings settings;
    XMLManager::GetInstance()->Set(&settings);
    const auto pack = Bundle::Read(PackageFolder() + "/xml.brevok");
    ASSERT_TRUE(pack && ReadXmlPack(pack->MainAsset()->bytes));
    // The manager holds a bare pointer to a local object, so it is taken back as soon as the pack
    // is read.
    XMLManager::GetInstance()->Set(nullptr);
    AssetDependenceResource::LoadResDepend(settings.files["ResDepend.xml"]);

    // Starts only now, so that just the errors from loading and showing the models are counted.
    LogCapture log;
    SceneObject* window = SceneObject::Create("window");
    ModelView* view = window->Add<ModelView>();
    constexpr std::pair<const char*, const char*> kColumns[] = {
        {"Hero", "ResID"},  {"Monster", "ResID"},         {"Monster", "ShadowResId"},
        {"Npc", "ModelId"}, {"AttributePet_wq", "ResID"}, {"CollectRes_wq", "ResID"},
        {"Effect", "ResID"}};
    for (const auto& [file, column] : kColumns) {
        CsvEx table;
        ASSERT_TRUE(table.Load(std::string(PROJECT_DIR) + "/content/tables/" + file + ".csv"));
        const auto& names = table.GetArrEName();
        const auto at = static_cast<int>(std::find(names.begin(), names.end(), column) - names.begin());
        for (int row = 0; row < table.GetRows(); ++row) {
            const auto id = static_cast<std::uint32_t>(table.GetIntData(row, at));
            const ResourcePtr resource = ResourceManagerFactory::LoadResource(id, {});
            ASSERT_TRUE(resource && frames.Until([&] { return !resource->IsLoading(); })) << file << id;
            SceneObject* object = resource->Instantiate(&view->Floor());
            ASSERT_TRUE(object) << file << id;
            // A model may load without error and still have nothing to draw; that fails here.
            EXPECT_FALSE(view->GetStage().Visuals().empty()) << file << id;
            // What has no Animator isn't asked for movements; whatever has one must know all five.
            if (Animator* animator = object->Get<Animator>()) {
                for (const char* clip : {"stand", "attack01", "attackby", "attacked", "die"})
                    EXPECT_TRUE(animator->Play(clip)) << file << id << clip;
            }
            // Must go before the next round, or its visuals would let an invisible successor pass.
            SceneObject::DestroyNow(object);
            ResourceManagerFactory::UnLoadResource(resource);
        }
    }
    // The text is asked for only when the check fails, so front() isn't called on an empty log.
    EXPECT_EQ(log.Count(LogLevel::Error), 0) << log.Lines().front().text;
    World::Get().Clear();
}

}  // namespace
