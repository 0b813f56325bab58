/*
 * Follows effects from creation to their end, at a place and on a figure. An effect has an id at
 * once, gets an object later, and is seen when that object has particles, which needs resources to
 * load. Tests therefore wait with Until(), which lets loading go on without spending the effect's
 * time, and use Run() where time should pass.
 */
#include "Brisol/world/GameEffectMgr.h"

#include <gtest/gtest.h>

#include "Brisol/tables/CEffectTable.h"
#include "Brisol/world/Creatures.h"
#include "PellorEngine/sound/SoundManager.h"
#include "platform/Log.h"
#include "platform/io/Bundle.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/Particles.h"
#include "support/BuiltPackage.h"
#include "support/ResourceFrames.h"
#include "support/TableText.h"
#include "support/WindowFixture.h"

namespace {

constexpr std::uint32_t kBlow = 801, kGlow = 806;  // 1.5 seconds; until somebody ends it
constexpr int kBear = 10105, kWolf = 10101;

/// With the effects and models that the build has packed.
class GameEffectMgrTest : public WindowFixture {
protected:
    void SetUp() override {
        WindowFixture::SetUp();
        FillTable<CEffectTable>(
            "801,10401,blow,1,1.5,Bind_bone,Bind_bone,0,\n"
            "806,10406,glow,2,,Root_node,Root_node,0,\n");
    }
    void TearDown() override {
        // Effects go first, while the window and the world they live in are still there.
        GameEffectMgr::DeleteAllEffect();
        WindowFixture::TearDown();
    }
    /// Without letting time pass for what is seen.
    template <typename Condition>
    bool Until(Condition condition) {
        return m_resources.Until([&] {
            // Frames of zero length: an effect of 0.5 seconds would otherwise be over before its
            // resources had come.
            Frame(0);
            return condition();
        });
    }
    static bool IsThere(std::uint32_t effect) { return GameEffectMgr::GetEffect(effect) != nullptr; }
    // Null both for an unknown id and for an entity that has no object yet.
    static const SceneObject* ObjectOf(std::uint32_t effect) {
        const Entity* entity = EntityManager::GetEntity(effect);
        return entity ? entity->GetObject() : nullptr;
    }
    static bool IsSeen(std::uint32_t effect) {
        return ObjectOf(effect) && ObjectOf(effect)->GetBelow<Particles>();
    }

    ResourceFrames m_resources;
    BuiltPackage m_package;
};

TEST_F(GameEffectMgrTest, AtAPlaceAsLongAsTheTableSays) {
    const LogCapture log;
    const std::uint32_t blow = GameEffectMgr::CreateEffect(kBlow, {24, 1, 14});
    // A duration given here replaces the table's 1.5 seconds for the blow, but not for the glow,
    // which is still seen after 2.1 seconds.
    const std::uint32_t brief = GameEffectMgr::CreateEffect(kBlow, {24, 1, 15}, 0.5f);
    const std::uint32_t glow = GameEffectMgr::CreateEffect(kGlow, {24, 1, 16}, 0.5f);
    EXPECT_EQ(GameEffectMgr::CreateEffect(4, {}), 0u);
    EXPECT_EQ(log.Count(LogLevel::Error, "Effect not found! ID:4"), 1);
    EXPECT_TRUE(Until([&] { return IsSeen(blow) && IsSeen(brief) && IsSeen(glow); }));
    EXPECT_EQ(ObjectOf(glow)->WorldPosition(), Vec3(24, 1, 16));
    EXPECT_EQ(GameEffectMgr::PrintEffects(), "vfx_hit:2,vfx_aura_red:1");
    int ended = 0;
    // Counts a call just when it names the right effect, so 1 means told once and with the proper
    // id.
    GameEffectMgr::AddDestroyNotify(brief, [&](std::uint32_t id) { ended += id == brief; });
    Run(0.6);
    EXPECT_TRUE(IsThere(blow));
    EXPECT_FALSE(IsThere(brief));
    EXPECT_EQ(ended, 1);
    Run(1.5);
    EXPECT_FALSE(IsThere(blow));
    EXPECT_TRUE(IsSeen(glow));
    GameEffectMgr::DeleteAllEffect();
    EXPECT_FALSE(EntityManager::GetEntity(glow));
}

TEST_F(GameEffectMgrTest, OnAFigureOnceItsModelIsThere) {
    auto figure = std::make_unique<Figure>("Biology");
    // Bound before there is a model: the effect gets its object but shows nothing. The glow waits
    // for the model, while the blow's 1.5 seconds run all the same.
    const std::uint32_t glow = GameEffectMgr::CreateBindEffect(kGlow, *figure);
    const std::uint32_t early = GameEffectMgr::CreateBindEffect(kBlow, *figure);
    EXPECT_TRUE(Until([&] { return ObjectOf(glow) && ObjectOf(early); }));
    Run(2);
    EXPECT_FALSE(IsSeen(glow));
    EXPECT_FALSE(IsThere(early));  // nobody has seen it, but its time is over
    const std::uint32_t blow = GameEffectMgr::CreateBindEffect(kBlow, *figure);
    figure->Show(kWolf);
    ASSERT_TRUE(Until([&] { return IsSeen(glow) && IsSeen(blow); }));
    EXPECT_TRUE(figure->GetModel());
    EXPECT_EQ(ObjectOf(glow)->Parent()->Name(), "Root_node");
    Run(1.6);
    EXPECT_FALSE(IsThere(blow));
    // Who takes on another shape still glows.
    const Ref<Model> wolf = figure->GetModel();
    figure->Show(kBear);
    // Waits for the old model to go, so that the checks below can't be met by the glow still
    // hanging on the wolf.
    ASSERT_TRUE(Until([&] { return !wolf; }));
    ASSERT_TRUE(IsSeen(glow));
    EXPECT_EQ(ObjectOf(glow)->Parent()->Name(), "Root_node");
    EXPECT_TRUE(ObjectOf(glow)->Parent()->Parent()->Get<Model>());
    // Without a model the glow is unseen but not ended, and it returns with the next shape.
    figure->Show(0);
    EXPECT_FALSE(IsSeen(glow));
    figure->Show(kWolf);
    EXPECT_TRUE(Until([&] { return IsSeen(glow); }));
    figure = nullptr;
    Frame();
    EXPECT_TRUE(Until([&] { return !IsThere(glow); }));  // once its last particles are out
}

TEST_F(GameEffectMgrTest, ItsLastSparksOutliveWhoGoes) {
    constexpr std::int64_t kId = 1;
    Creatures& creatures = *Creatures::Instance();
    Figure& figure =
        creatures.Add(std::make_unique<CBiology>(kId, tEntity_Class::tEntity_Class_Monster)).GetFigure();
    figure.Show(kWolf);
    const std::uint32_t glow = GameEffectMgr::CreateBindEffect(kGlow, figure);
    ASSERT_TRUE(Until([&] { return IsSeen(glow); }));
    Run(1);
    creatures.DeleteBiology(kId);
    // The removal is carried through by this update. The reference to the figure must not be used
    // from here on.
    creatures.Update({});
    Frame();
    ASSERT_TRUE(IsSeen(glow));
    EXPECT_TRUE(ObjectOf(glow)->GetBelow<Particles>()->Alive());
    EXPECT_TRUE(Until([&] {
        // Particles need time to burn out, and the frames of Until() have none, so it is added
        // here.
        Run(0.1);
        return !IsThere(glow);
    }));
}

TEST_F(GameEffectMgrTest, ItsSoundEndsWithIt) {
    FillTable<CEffectTable>("806,10406,glow,2,,Root_node,Root_node,10674,\n");
    SoundManager& sounds = *SoundManager::GetInstance();
    sounds.SetCloseSoundEffect(false);
    const std::uint32_t before = sounds.PlaySound(10674, SoundGroup::eSG_Effect);
    ASSERT_NE(before, kNoSound);
    const std::uint32_t glow = GameEffectMgr::CreateEffect(kGlow, {});
    // Effects and sounds draw their ids from one sequence, so the sound started along with the
    // glow has the next number.
    const std::uint32_t its = glow + 1;  // the next that was made
    EXPECT_TRUE(sounds.IsPlaying(its));
    GameEffectMgr::DeleteEffect(glow);
    EXPECT_FALSE(sounds.IsPlaying(its));
    // The same sound started by somebody else plays on: the effect stops its own by id and not by
    // what is played.
    EXPECT_TRUE(sounds.IsPlaying(before));
    sounds.StopSound(before);
}

}  // namespace
