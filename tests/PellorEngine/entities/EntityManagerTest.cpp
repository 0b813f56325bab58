/*
 * Checks the life of entities from the request through loading to deletion and reuse, with real
 * packed models. CreateEntity gives a handle at once while the model comes during later frames, so
 * a test asks through Make, lets frames pass in Ready and only then looks at the scene object.
 * Deleting ends the handle, but with a cache time the object waits and goes to the next entity of
 * the same kind and resource. The manager and the world are shared by all tests, so the world is
 * cleared around each one.
 */
#include "PellorEngine/entities/EntityManager.h"

#include <gtest/gtest.h>

#include "ImitatorLib/CookData.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/entities/AnimatorControllerHelperManager.h"
#include "PellorEngine/entities/ComponentEntity.h"
#include "PellorEngine/resources/PackageRegistry.h"
#include "platform/Log.h"
#include "platform/World.h"
#include "platform/io/Bundle.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Raycast.h"
#include "platform/ui/WidgetComponents.h"
#include "support/BuiltPackage.h"
#include "support/ResourceFrames.h"
#include "support/Seen.h"

namespace {

using enum eEntityType;
constexpr std::uint32_t kHouse = 11023, kWolf = 10101, kSwordsman = 6;

/// With the models that the build has packed.
class EntityManagerTest : public testing::Test {
protected:
    void SetUp() override { World::Get().Clear(); }
    void TearDown() override { World::Get().Clear(); }
    // m_info lives as long as the test: a position, name, layer or parent set once also holds for
    // the entities made later, until it is changed.
    std::uint32_t Make(eEntityType type, std::uint32_t resource, EntityInitNotify notify = {}) {
        m_info.m_nResID = resource;
        return EntityManager::CreateEntity(type, std::move(notify), m_info);
    }
    // Lets frames pass until the model is there. The entity must not be deleted meanwhile, as it
    // is looked up by its handle in every round, and the reference is good only until its
    // deletion.
    Entity& Ready(std::uint32_t handle) {
        EXPECT_TRUE(m_resources.Until([handle] { return EntityManager::GetEntity(handle)->IsInited(); }));
        return *EntityManager::GetEntity(handle);
    }

    ResourceFrames m_resources;
    BuiltPackage m_package;
    EntityBaseInfo m_info;
};

TEST_F(EntityManagerTest, WhatIsAskedForBeforeItIsThereHappensThen) {
    m_info.m_vPos = {1, 2, 3};
    int told = 0;
    const std::uint32_t handle = Make(eBoneEntity, kWolf, [&told](Entity&) { ++told; });
    Entity& wolf = *EntityManager::GetEntity(handle);
    EXPECT_FALSE(wolf.IsInited());
    EXPECT_EQ(wolf.GetPos(), Vec3(1, 2, 3));
    // All of these come before there is a model. The entity has to remember them and pass them on
    // to the object, the last place winning over the one in m_info.
    wolf.SetPos({4, 0, 0});
    wolf.SetScale(Vec3(2));
    wolf.SetLayer(5);
    wolf.SetActive(false);
    Ready(handle);
    EXPECT_EQ(told, 1);
    const SceneObject& object = *wolf.GetObject();
    EXPECT_EQ(object.WorldPosition(), Vec3(4, 0, 0));
    EXPECT_EQ(object.Scale(), Vec3(2));
    EXPECT_EQ(object.Layer(), 5);
    EXPECT_FALSE(object.ActiveSelf());
    wolf.SetScale(Vec3(1));  // an enlarged one shrinks back
    EXPECT_EQ(object.Scale(), Vec3(1));
    EntityManager::DeleteEntity(handle);
    EXPECT_FALSE(EntityManager::GetEntity(handle));
}

TEST_F(EntityManagerTest, OneThatWaitsServesTheNextOwner) {
    int first = 0, second = 0;
    const std::uint32_t handle = Make(eBoneEntity, kWolf, [&first](Entity&) { ++first; });
    // A Ref becomes empty when its object is destroyed, so it can still be asked after the
    // deletion.
    const Ref<SceneObject> object = Ready(handle).GetObject();
    // Without a cache time the deletion would not leave the object waiting for another owner.
    EntityManager::GetEntity(handle)->SetCacheTime(1);
    EntityManager::GetEntity(handle)->ApplyMaterial(ST_DIFFUSE, {1, 0, 0, 1});
    EntityManager::DeleteEntity(handle);
    EXPECT_TRUE(object);
    EXPECT_FALSE(object->ActiveSelf());
    // Same kind and same resource, so the waiting object is taken; the handle is new all the same.
    const std::uint32_t again = Make(eBoneEntity, kWolf, [&second](Entity&) { ++second; });
    EXPECT_NE(again, handle);
    EXPECT_EQ(second, 0);  // never inside the request
    m_resources.Frame();
    EXPECT_EQ(EntityManager::GetEntity(again)->GetObject(), object.Get());
    EXPECT_TRUE(object->ActiveSelf());
    // The red of the first owner must be gone.
    EXPECT_EQ(object->GetBelow<Model>()->Tint(), Color());
    EXPECT_EQ(first, 1);
    EXPECT_EQ(second, 1);

    // All kinds that wait go after their time, whichever came first.
    const std::uint32_t house = Make(eStaticEntity, kHouse);
    const Ref<SceneObject> houseObject = Ready(house).GetObject();
    // The wolf is deleted first but waits 60 seconds, the house only 1. The 30 frames of 0.05 make
    // 1.5 seconds, so the house has to go although the wolf stands before it.
    EntityManager::GetEntity(again)->SetCacheTime(60);
    EntityManager::GetEntity(house)->SetCacheTime(1);
    EntityManager::DeleteEntity(again);
    EntityManager::DeleteEntity(house);
    for (int i = 0; i < 30; ++i) m_resources.Frame(0.05);
    // What has been marked goes only here, so the Refs are asked afterwards.
    World::Get().DestroyMarked();
    EXPECT_TRUE(object);
    EXPECT_FALSE(houseObject);
}

TEST_F(EntityManagerTest, WhoGetsItNextLooksLikeTheFirst) {
    // Every wolf gets a long cache time, so that its object is still waiting when the next one is
    // made.
    const auto make = [this] {
        Entity& wolf = Ready(Make(eBoneEntity, kWolf));
        m_resources.Frame();
        wolf.SetCacheTime(60);
        return &wolf;
    };
    Entity* wolf = make();
    const Ref<SceneObject> object = wolf->GetObject();
    // The look of an untouched wolf, against which all later owners are measured.
    const std::string look = SeenOf(*object);
    const Color red{1, 0, 0, 1};
    const std::function<void()> changes[] = {
        [&] { wolf->SetAlpha(0.3f); },
        [&] { wolf->ApplyMaterial(ST_DIFFUSE, red); },
        [&] { wolf->SetScale(Vec3(3)); },
        [&] { wolf->SetPos(Vec3(1, 2, 3)); },
        [&] { wolf->SetDirection(Vec3(10, 20, 30)); },
        [&] { wolf->SetLayer(5); },
        [&] { wolf->SetActive(false); },
    };
    for (const auto& change : changes) {
        change();
        // The change has to be visible first, otherwise finding the old look afterwards would
        // prove nothing.
        EXPECT_NE(SeenOf(*object), look);
        EntityManager::DeleteEntity(wolf->GetEntityHandle());
        wolf = make();
        // Only the very same object can show whether the change was undone; a fresh one would look
        // right anyway.
        ASSERT_EQ(wolf->GetObject(), object.Get());
        // The number in the message is the place of the change in the list.
        EXPECT_EQ(SeenOf(*object), look) << &change - changes;
    }
}

TEST_F(EntityManagerTest, ClothesDontWaitForAWeaponAndDontStayForTheNextOwner) {
    constexpr std::uint32_t kArmour = 10931, kSword = 10914;
    constexpr auto kBody = eComponent::eComponent_SkinMesh_body,
                   kHand = eComponent::eComponent_Attatch_Hand_r;
    // Not used by name again; it is held so that the movements shared by people stay loaded during
    // the test.
    const auto moves = Bundle::Read(PackageFolder() + "/models/resdpd_people_moves.brevok");
    const std::uint32_t handle = Make(eComponentEntity, kSwordsman);
    Model& model = *Ready(handle).GetObject()->GetBelow<Model>();
    const auto bare = model.Data();
    auto& body = *EntityManager::Get<ComponentEntity>(handle);
    body.ChangeComponent(kBody, kArmour);
    body.ChangeComponent(kHand, kSword);
    // Ends as soon as the body has another mesh, and asks nothing about the sword requested along
    // with it.
    EXPECT_TRUE(m_resources.Until([&model, &bare] { return model.Data() != bare; }));
    // A place of its own for the sword, which the next owner must not inherit: there the bone is
    // EB_none again.
    body.AttachComponentToBone(kHand, eBone::EB_back);
    body.SetCacheTime(60);
    const Ref<SceneObject> object = body.GetObject();
    EntityManager::DeleteEntity(handle);
    const std::uint32_t again = Make(eComponentEntity, kSwordsman);
    auto& other = *EntityManager::Get<ComponentEntity>(again);
    m_resources.Frame();
    EXPECT_EQ(other.GetObject(), object.Get());
    // The pointer to the mesh data is compared, so the next owner has exactly the mesh from before
    // the armour.
    EXPECT_EQ(model.Data(), bare);
    EXPECT_EQ(other.GetComponentBone(kHand), eBone::EB_none);
}

TEST_F(EntityManagerTest, AnEffectOutlivesWhoHadIt) {
    constexpr std::uint32_t kAura = 10406;
    RegisterWidgetComponents();
    const std::uint32_t wolf = Make(eBoneEntity, kWolf), effect = Make(eEffectEntity, kAura);
    Ready(wolf);
    auto& glow = dynamic_cast<DynamicEntity&>(Ready(effect));
    // Ties the effect both to the bone it follows and to the entity it belongs to, whose deletion
    // ends it.
    glow.Bind(EntityManager::GetEntity(wolf)->GetBind("Bind_bone"), EntityManager::GetEntity(wolf));
    FrameTime time;
    // One frame of 0.05 seconds in a fixed order: the world moves on, marked objects go, then the
    // entities and resources get their turn. The time is kept outside so that it grows from call
    // to call.
    const auto frame = [this, &time] {
        time.delta = time.realDelta = 0.05;
        time.now = time.realNow += 0.05;
        World::Get().Frame(time);
        World::Get().DestroyMarked();
        m_resources.Frame(0.05);
    };
    // One second, in which the effect can get going before its owner disappears.
    for (int i = 0; i < 20; ++i) frame();
    EntityManager::DeleteEntity(wolf);
    frame();
    EXPECT_TRUE(EntityManager::GetEntity(effect));  // its last particles fly on
    // Leaves the particles up to 10 seconds, and stops as soon as the effect is gone.
    for (int i = 0; i < 200 && EntityManager::GetEntity(effect); ++i) frame();
    EXPECT_FALSE(EntityManager::GetEntity(effect));
}

TEST_F(EntityManagerTest, OneMayEndWhileAllAreUpdated) {
    std::uint32_t other = 0;
    // Deletes the other one and itself from inside the update that tells it. The handle of the
    // other is captured by reference because it is known only after the next request; that works
    // since nobody is told inside the request itself.
    const std::uint32_t handle = Make(eBoneEntity, kWolf, [&other](Entity& self) {
        EntityManager::DeleteEntity(other);
        EntityManager::DeleteEntity(self.GetEntityHandle());
    });
    other = Make(eBoneEntity, kWolf);
    EXPECT_TRUE(m_resources.Until([] { return EntityManager::GetEntitysNum() == 0; }));
    EXPECT_FALSE(EntityManager::GetEntity(handle));
}

TEST_F(EntityManagerTest, WhatIsMissingIsToldOnce) {
    const LogCapture log;
    // The name is what the message begins with, so that the entity can be found from the log.
    m_info.m_strName = "ghost";
    const std::uint32_t handle = Make(eStaticEntity, 999999);
    for (int i = 0; i < 3; ++i) m_resources.Frame();
    EXPECT_EQ(log.Count(LogLevel::Error, "ghost cannot find res ,ID：999999"), 1);
    // Nothing more will come, and whoever waits for the entity must be able to see that.
    EXPECT_TRUE(EntityManager::GetEntity(handle)->IsSettled());
    // A kind that can't be made gives kNoEntity, and deleting that does nothing.
    EXPECT_EQ(Make(eShatterEntity, kHouse), EntityManager::kNoEntity);
    EntityManager::DeleteEntity(EntityManager::kNoEntity);
}

TEST_F(EntityManagerTest, SceneryHasItsLayersAndBarriersAreSolid) {
    const std::uint32_t house = Make(eStaticEntity, kHouse);
    EXPECT_EQ(Ready(house).GetObject()->Layer(), 8);
    // On a static entity this layer makes a barrier: the same house now also carries a Solid.
    m_info.ilayer = 4;
    const std::uint32_t barrier = Make(eStaticEntity, kHouse);
    EXPECT_TRUE(Ready(barrier).GetObject()->GetBelow<Solid>());
}

TEST_F(EntityManagerTest, WithoutAResourceItIsAPlaceForOthers) {
    m_info.m_vPos = {3, 0, 4};
    const std::uint32_t place = Make(eDynamicEntity, 0);
    // With resource 0 there is nothing to load, so the object is there without a single frame.
    SceneObject* object = EntityManager::GetEntity(place)->GetObject();
    ASSERT_TRUE(object);
    m_info.m_vPos = {0, 0, 1};
    m_info.m_parent = object;
    const std::uint32_t wolf = Make(eBoneEntity, kWolf);
    // The place in m_info counts from the parent, while GetPos answers for the world: (3, 0, 4) +
    // (0, 0, 1) = (3, 0, 5).
    EXPECT_EQ(Ready(wolf).GetPos(), Vec3(3, 0, 5));
    EntityManager::DeleteEntity(place);
    World::Get().DestroyMarked();
    m_resources.Frame();
    // The wolf was never deleted by its handle; it goes with the object it hung on.
    EXPECT_EQ(EntityManager::GetEntitysNum(), 0);
}

TEST_F(EntityManagerTest, OneMeshDrawsAllFiguresOfAModel) {
    // The setting is global, so its old value is kept and put back by the last line.
    const bool before = std::exchange(GlobleConfig::m_bOptimeshSkinMesh, true);
    const std::uint32_t first = Make(eBoneEntity, kWolf), second = Make(eBoneEntity, kWolf);
    const auto isDrawn = [](std::uint32_t wolf) {
        return EntityManager::GetEntity(wolf)->GetObject()->GetBelow<Model>()->Enabled();
    };
    Ready(first);
    Ready(second);
    // The figure's own model is switched off because the joined mesh draws it.
    EXPECT_FALSE(isDrawn(first));
    const auto* joined = World::Get().Find("mdl_wolfBaker_CombineMesh");
    ASSERT_TRUE(joined);
    EXPECT_EQ(joined->Get<ImitatorLib::MultiMeshBaker>()->Sources().size(), 2u);
    Entity& hidden = *EntityManager::GetEntity(first);
    hidden.SetActive(false);
    // Since the joined mesh does the drawing, a hidden figure is moved to a set height, and comes
    // back to 0 when it is shown.
    EXPECT_EQ(hidden.GetPos().y, static_cast<float>(GlobleConfig::m_iInActiveHeight));
    hidden.SetActive(true);
    EXPECT_EQ(hidden.GetPos().y, 0);
    EntityManager::DeleteEntity(first);
    // Leaves the joined mesh at once, without a frame in between.
    EXPECT_EQ(joined->Get<ImitatorLib::MultiMeshBaker>()->Sources().size(), 1u);
    GlobleConfig::m_bOptimeshSkinMesh = before;
}

TEST_F(EntityManagerTest, MovementsAreKnownBeforeTheModelIsThere) {
    const auto moves = Bundle::Read(PackageFolder() + "/models/resdpd_people_moves.brevok");  // of all people
    const ResourcePtr package = ResourceManagerFactory::LoadResource("ctr_animatorcfg_package", {});
    ASSERT_TRUE(m_resources.Until([&package] { return !package->IsLoading(); }));
    // The times and names of the movements come from this package, so it must be loaded before
    // anyone asks for them.
    AnimatorControllerHelperManager::GetInstance()->OnLoaded(package);
    for (const std::uint32_t resource : {kWolf, kSwordsman}) {
        const std::uint32_t handle = Make(eBoneEntity, resource);
        const auto& body = *EntityManager::Get<DynamicEntity>(handle);
        // Asked before Ready, so only the package can answer. After Ready the same questions are
        // asked again, and the answers must agree to within a thousandth.
        const float told = body.GetAnimationClipTime("attack01");
        const std::vector<std::string> names = body.GetAnimationNameList();
        EXPECT_FALSE(body.IsInited());
        EXPECT_GT(told, 0);
        Ready(handle);
        EXPECT_NEAR(body.GetAnimationClipTime("attack01"), told, 0.001f);
        EXPECT_EQ(body.GetAnimationNameList(), names);
    }
    ResourceManagerFactory::UnLoadResource(package);
}

TEST_F(EntityManagerTest, AModelTakesAMovementThatAllShare) {
    constexpr std::string_view kShakesHead = "anim_PickFailed";
    const auto moves = Bundle::Read(PackageFolder() + "/models/resdpd_people_moves.brevok");
    const ResourcePtr package = ResourceManagerFactory::LoadResource("anim_package", {});
    ASSERT_TRUE(m_resources.Until([&package] { return !package->IsLoading(); }));
    AnimationClipManager::GetInstance()->OnLoaded(package);
    const std::uint32_t handle = Make(eBoneEntity, kSwordsman);
    auto& body = *EntityManager::Get<DynamicEntity>(handle);
    // Refused as long as there is no model to attach the movement to.
    EXPECT_FALSE(body.AttachAnimation(kShakesHead));
    Ready(handle);
    EXPECT_FALSE(body.HasAnimation(kShakesHead));
    EXPECT_TRUE(body.AttachAnimation(kShakesHead));
    EXPECT_NEAR(body.GetAnimationClipTime(kShakesHead), 1.6f, 0.01f);
    // Taken before the movement starts, as the place to compare with.
    const Vec3 before = body.GetBind("hair_1")->WorldPosition();
    EXPECT_TRUE(body.SyncAction({.strFull = std::string(kShakesHead), .crosstime = 0}));
    // Goes straight to a fifth of the movement, about 0.32 of 1.6 seconds. With no crossfade the
    // bone must have moved at once, which shows that the shared movement really drives this model.
    body.SetNormalizedTime(kShakesHead, 0.2f);
    EXPECT_GT(glm::distance(body.GetBind("hair_1")->WorldPosition(), before), 0.01f);
    ResourceManagerFactory::UnLoadResource(package);
}

TEST_F(EntityManagerTest, AMissingMovementBecomesStanding) {
    const std::uint32_t handle = Make(eBoneEntity, kWolf);
    Ready(handle);
    auto& wolf = *EntityManager::Get<DynamicEntity>(handle);
    EXPECT_TRUE(wolf.SyncAction({.strFull = "move"}));
    EXPECT_TRUE(wolf.IsPlaying("move"));
    // The wolf has no such movement, yet the answer is true and it stands instead of going on with
    // "move".
    EXPECT_TRUE(wolf.SyncAction({.strFull = "gather"}));
    EXPECT_TRUE(wolf.IsPlaying("stand"));
    // Whoever waits for a part of a movement hears of it, at the latest when another one begins.
    int heard = 0;
    const Delegate<void()> hear = [&heard] { ++heard; };
    // Due at half of the movement. One frame is too early, so it is the start of "stand" that
    // calls it, and only once.
    EXPECT_TRUE(wolf.SyncAction({.strFull = "attack01", .m_EventCallBack = hear, .eevttime_percent = 0.5f}));
    m_resources.Frame();
    EXPECT_EQ(heard, 0);
    EXPECT_TRUE(wolf.SyncAction({.strFull = "stand"}));
    EXPECT_EQ(heard, 1);
}

}  // namespace
