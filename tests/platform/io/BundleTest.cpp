/*
 * Writes bundles in memory, loads them from files or bytes and looks their assets up, both in the
 * bundle and through the global FindAsset. Much of it is about lifetime: an asset keeps its bundle
 * loaded, a bundle keeps the ones it uses, and templates go with their bundle. The rest feeds
 * damaged archives to the loader, which must answer with no bundle and one logged error.
 */
#include "platform/io/Bundle.h"

#include <gtest/gtest.h>

#include <chrono>
#include <random>
#include <thread>

#include "platform/Log.h"
#include "platform/World.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"
#include "support/TemporaryFolder.h"

namespace {
Bytes BytesOf(std::string_view text) {
    return Bytes(text.begin(), text.end());
}

// The main asset stands third, so it must be found by its name and not by its place. The last
// asset has no content, which is valid.
Bytes Hero() {
    return WriteBundle("mdl_hero", "mdl_hero.xml",
                       {{"parts/body.glb", AssetKind::Mesh, BytesOf("shape")},
                        {"mdl_hero.png", AssetKind::Texture, Bytes(100'000, 7)},
                        {"mdl_hero.xml", AssetKind::Object, BytesOf("<object/>")},
                        {"空", AssetKind::Text, {}}});
}

// Polls the request and gives up after 20 seconds, so that a load that hangs fails the test
// instead of blocking the run.
std::shared_ptr<const Bundle> Wait(const std::shared_ptr<const BundleRequest>& request) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (!request->Done() && std::chrono::steady_clock::now() < end) std::this_thread::yield();
    return request->Result();
}
}  // namespace

TEST(Bundle, GivesItsAssets) {
    TemporaryFolder folder;
    ASSERT_TRUE(WriteFile(folder / "a.brevok", Hero()));
    auto bundle = Wait(LoadBundle(folder / "a.brevok"));
    ASSERT_TRUE(bundle);
    EXPECT_EQ(bundle->Name(), "mdl_hero");
    EXPECT_EQ(AsText(bundle->MainAsset()->bytes), "<object/>");
    // Case doesn't matter, and an asset is found by its bare name as well as by its path with
    // folder and extension.
    EXPECT_EQ(bundle->Load("BODY")->kind, AssetKind::Mesh);
    EXPECT_EQ(bundle->Load("parts/Body.glb")->Name(), "body");
    // The texture has the same bare name and comes first in the list, yet the main asset wins.
    EXPECT_EQ(bundle->Load("mdl_hero"), bundle->MainAsset());
    EXPECT_EQ(bundle->Load("空")->Name(), "空");
    EXPECT_FALSE(bundle->Load("leg"));
    EXPECT_EQ(bundle->LoadAll().size(), 4u);
    ASSERT_EQ(bundle->LoadAll(AssetKind::Texture).size(), 1u);
    EXPECT_EQ(bundle->LoadAll(AssetKind::Texture)[0]->bytes.size(), 100'000u);

    // An asset keeps its bundle, so that what it names is found.
    AssetPtr object = bundle->MainAsset();
    bundle = nullptr;
    EXPECT_EQ(AsText(FindAsset("MDL_hero/body")->bytes), "shape");
    // A bundle's name without an asset stands for its main asset.
    EXPECT_EQ(FindAsset("mdl_hero"), object);
    EXPECT_FALSE(FindAsset("mdl_hero/leg"));
    // This was the last reference that held the bundle, so its assets can't be found from here on.
    object = nullptr;
    EXPECT_FALSE(FindAsset("mdl_hero/body"));
}

TEST(Bundle, ObjectsAreCopiedFromATemplate) {
    World::Get().Clear();
    auto bundle = Bundle::Read(
        "a",
        WriteBundle("a", "a.xml",
                    {{"a.xml", AssetKind::Object, BytesOf("<object name='a'><object name='b'/></object>")},
                     {"c.xml", AssetKind::Object, BytesOf("<object")}}));
    const Ref<SceneObject> original = bundle->MainAsset()->Template();
    ASSERT_TRUE(original);
    // A second call gives the same object instead of building another.
    EXPECT_EQ(bundle->MainAsset()->Template(), original.Get());
    // The template itself stays out of the world; its copies are what Find sees.
    EXPECT_FALSE(World::Get().Find("a"));
    SceneObject* copy = SceneObject::Instantiate(*original);
    EXPECT_EQ(World::Get().Find("a(Clone)"), copy);
    EXPECT_TRUE(copy->Child("b"));
    LogCapture log;
    // Broken object text doesn't spoil the bundle. It is noticed and logged when the template is
    // asked for.
    EXPECT_FALSE(bundle->Load("c")->Template());
    EXPECT_EQ(log.Count(LogLevel::Error, "c.xml"), 1);
    bundle = nullptr;
    // The template died with its bundle and the Ref turned empty, while the copy lives on by
    // itself.
    EXPECT_FALSE(original);
    EXPECT_TRUE(World::Get().Find("a(Clone)"));
    World::Get().Clear();
}

TEST(Bundle, KeepsTheBundlesThatItUses) {
    const Bytes user = WriteBundle("mdl_a", "", {}, {"ResDpd_wood"});
    LogCapture log;
    // A bundle that is used must be loaded already, or reading its user fails.
    EXPECT_FALSE(Bundle::Read("mdl_a.brevok", user));
    EXPECT_EQ(log.Count(LogLevel::Error, "mdl_a.brevok: uses ResDpd_wood"), 1);

    auto wood = Bundle::Read("wood", WriteBundle("ResDpd_wood", "", {{"w", AssetKind::Data, BytesOf("w")}}));
    const auto bundle = Bundle::Read("mdl_a.brevok", user);
    ASSERT_TRUE(bundle);
    EXPECT_FALSE(bundle->MainAsset());
    // The user still holds wood, so giving up this reference doesn't unload it.
    wood = nullptr;
    EXPECT_TRUE(FindAsset("ResDpd_wood/w"));
}

TEST(Bundle, LogsOneErrorForAFileThatIsNone) {
    const Bytes good = Hero();
    // Each call captures the log afresh and wants exactly one line, an error that names the file.
    const auto refused = [](Bytes bytes) {
        LogCapture log;
        const auto bundle = Wait(LoadBundle("some.brevok", std::move(bytes)));
        return !bundle && log.Lines().size() == 1 && log.Count(LogLevel::Error, "some.brevok") == 1;
    };
    EXPECT_TRUE(refused({}));
    EXPECT_TRUE(refused(BytesOf("no archive at all")));
    // The main asset must be among the assets.
    EXPECT_TRUE(refused(WriteBundle("a", "missing", {})));
    for (std::size_t size = 1; size < good.size(); size += 97)
        EXPECT_TRUE(refused(Bytes(good.begin(), good.begin() + static_cast<std::ptrdiff_t>(size)))) << size;

    // An archive that claims 2 GB of content.
    Bytes liar = good;
    // Overwrites the uncompressed size in each matching ZIP header. That field is at byte 24 of a
    // central directory entry and at byte 22 of a local header, and both must tell the same lie.
    const auto claim = [&liar](std::string_view mark, int offset) {
        for (auto at = AsText(liar).find(mark); at != std::string::npos;
             at = AsText(liar).find(mark, at + 4)) {
            const std::uint32_t size = 0x7fffffff;
            std::memcpy(&liar[at + static_cast<std::size_t>(offset)], &size, 4);
        }
    };
    claim(std::string_view("PK\x01\x02", 4), 24);
    claim(std::string_view("PK\x03\x04", 4), 22);
    EXPECT_TRUE(refused(liar));

    // Whatever else happens to a file, reading it ends well.
    LogCapture log;
    // The fixed seed makes a failure repeatable. Results are ignored because a changed byte may
    // still leave a readable bundle.
    std::mt19937 random(1);
    for (int i = 0; i < 500; ++i) {
        Bytes bytes = good;
        for (int j = 0; j < 5; ++j) bytes[random() % bytes.size()] = static_cast<std::uint8_t>(random());
        Bundle::Read("some.brevok", bytes);
    }
    EXPECT_FALSE(Wait(LoadBundle("/none.brevok")));
    EXPECT_EQ(log.Count(LogLevel::Error, "/none.brevok"), 1);
}

TEST(Bundle, IsWrittenTheSameEachTime) {
    EXPECT_EQ(Hero(), Hero());
}
