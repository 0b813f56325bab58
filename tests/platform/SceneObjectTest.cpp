/*
 * Follows scene objects and components through hooks, copies, faults, routines and changes of
 * parent, and delegates past the end of their target. Probe writes the names of its hooks into one
 * static log, so that a test compares the order of calls as a single string; TakeLog empties it,
 * and the next comparison covers only what came since. Frame runs the world and then destroys what
 * was marked, so Destroy takes effect at the end of a frame.
 */
#include <gtest/gtest.h>

#include "platform/Log.h"
#include "platform/World.h"

namespace {

struct Probe : Component {
    static inline std::string s_log;
    Ref<SceneObject> friendInside, friendOutside;

    void OnAwake() override { s_log += "awake "; }
    void OnEnable() override { s_log += "enable "; }
    void OnStart() override { s_log += "start "; }
    void Update(const FrameTime&) override { s_log += "update "; }
    void OnDisable() override { s_log += "disable "; }
    void OnDestroy() override { s_log += "destroy "; }
    void Fields(FieldVisitor& v) override {
        v("inside", friendInside);
        v("outside", friendOutside);
    }
    // The count rises at once when the routine starts, then after a frame, then after half a
    // second, where the exception ends it.
    Routine Count(int* count) {
        ++*count;
        co_await NextFrame();
        ++*count;
        co_await Seconds(0.5);
        ++*count;
        throw std::runtime_error("done");
    }
};

struct Faulty : Component {
    void Update(const FrameTime&) override { throw std::runtime_error("broken"); }
};

class SceneObjectTest : public testing::Test {
protected:
    void SetUp() override { Probe::s_log.clear(); }
    void TearDown() override { World::Get().Clear(); }
    void Frame(double delta = 0.1) {
        m_time.delta = m_time.realDelta = delta;
        m_time.now += delta;
        World::Get().Frame(m_time);
        World::Get().DestroyMarked();
    }
    std::string TakeLog() { return std::exchange(Probe::s_log, {}); }
    FrameTime m_time;
};

TEST_F(SceneObjectTest, HooksFollowTheActiveFlags) {
    SceneObject* parent = SceneObject::Create("parent");
    SceneObject* child = SceneObject::Create("child", parent);
    child->Add<Probe>();
    EXPECT_EQ(TakeLog(), "awake enable ");
    Frame();
    Frame();
    // OnStart waits for the first frame and comes just before the first Update.
    EXPECT_EQ(TakeLog(), "start update update ");
    parent->SetActive(false);
    Frame();
    EXPECT_EQ(TakeLog(), "disable ");
    // Only the parent's flag was changed; the child keeps its own and is inactive through the
    // parent, so Find passes it over.
    EXPECT_TRUE(child->ActiveSelf());
    EXPECT_EQ(World::Get().Find("child"), nullptr);
    parent->SetActive(true);
    const Ref<SceneObject> handle = child;
    SceneObject::Destroy(handle);
    // A second Destroy adds nothing: the object still gets its Update in this frame and a single
    // destroy at the end.
    SceneObject::Destroy(handle);
    EXPECT_TRUE(handle);
    Frame();
    EXPECT_EQ(TakeLog(), "enable update disable destroy ");
    EXPECT_FALSE(handle);
}

TEST_F(SceneObjectTest, ACopyRefersToItself) {
    SceneObject* outside = SceneObject::Create("outside");
    SceneObject* original = SceneObject::Create("original");
    SceneObject* inside = SceneObject::Create("inside", original);
    auto* probe = inside->Add<Probe>();
    probe->friendInside = original;
    probe->friendOutside = outside;
    // The copy takes over this flag, so GetBelow finds the twin only when asked with true.
    original->SetActive(false);
    SceneObject* copy = SceneObject::Instantiate(*original);
    EXPECT_EQ(copy->Name(), "original(Clone)");
    EXPECT_FALSE(copy->ActiveSelf());
    auto* twin = copy->GetBelow<Probe>(true);
    ASSERT_TRUE(twin);
    // A reference into the copied tree moves to the copy; one that leads out of it stays.
    EXPECT_EQ(twin->friendInside, copy);
    EXPECT_EQ(twin->friendOutside, outside);
    EXPECT_EQ(copy->GetBelow<Probe>(), nullptr);
}

TEST_F(SceneObjectTest, AFaultInAHookEndsNeitherFrameNorComponent) {
    SceneObject::Create("a")->Add<Faulty>();
    SceneObject::Create("b")->Add<Probe>();
    LogCapture log;
    Frame();
    Frame();
    // One error for each frame: Faulty is called again after it has thrown, and b is updated both
    // times.
    EXPECT_EQ(log.Count(LogLevel::Error, "Faulty.Update: broken"), 2);
    EXPECT_EQ(TakeLog(), "awake enable start update update ");
}

TEST_F(SceneObjectTest, RoutinesEndWithTheirObjectAndDelayedCallsDoNot) {
    SceneObject* object = SceneObject::Create("a");
    auto* probe = object->Add<Probe>();
    int steps = 0, calls = 0;
    probe->StartRoutine(probe->Count(&steps));
    EXPECT_EQ(steps, 1);
    Frame();
    Frame();
    // Two frames are at most 0.2 of the 0.5 seconds waited for.
    EXPECT_EQ(steps, 2);
    LogCapture log;
    Frame(0.5);
    EXPECT_EQ(steps, 3);
    EXPECT_EQ(log.Count(LogLevel::Error, "Probe.routine: done"), 1);

    probe->StartRoutine(probe->Count(&steps));
    probe->CallLater(0.3, [&calls] { ++calls; });
    // This ends the routine at step 4, while the call set for 0.3 seconds still comes within the
    // ten frames of 0.1.
    object->SetActive(false);
    for (int i = 0; i < 10; ++i) Frame();
    EXPECT_EQ(steps, 4);
    EXPECT_EQ(calls, 1);
}

TEST_F(SceneObjectTest, TransformsAreLeftHandedAndKeptWhenTheParentChanges) {
    SceneObject* parent = SceneObject::Create("parent");
    parent->SetEuler({0, 90, 0});
    parent->SetScale({2, 2, 2});
    SceneObject* child = SceneObject::Create("child", parent);
    child->SetPosition({0, 0, 1});
    EXPECT_NEAR(child->WorldPosition().x, 2, 1e-5);  // forward turned by 90 degrees is right
    // The child takes over the scale of 2 and the turn of 90 degrees, so that it stays as it was
    // in the world.
    child->SetParent(nullptr);
    EXPECT_NEAR(child->WorldPosition().x, 2, 1e-5);
    EXPECT_NEAR(child->Scale().x, 2, 1e-5);
    EXPECT_NEAR(child->Euler().y, 90, 1e-3);
    const Vec3 down = FromEuler({30, 0, 0}) * Vec3(0, 0, 1);
    EXPECT_NEAR(down.y, -0.5, 1e-5);
}

TEST(DelegateTest, ComparesAndFallsSilent) {
    struct Target : Object {
        int sum = 0;
        void Add(int n) { sum += n; }
        void Sub(int n) { sum -= n; }
    };
    auto target = std::make_unique<Target>();
    const Delegate<void(int)> add{target.get(), &Target::Add}, sub{target.get(), &Target::Sub};
    EXPECT_TRUE(add == Delegate<void(int)>(target.get(), &Target::Add));
    EXPECT_FALSE(add == sub);
    add(5);
    sub(2);
    EXPECT_EQ(target->sum, 3);
    target.reset();
    EXPECT_FALSE(add);
    // Calling a delegate whose target is gone does nothing.
    add(1);
    Delegate<int()> self;
    self = [&self] {
        // The function drops itself from the delegate while it runs; its result must arrive all
        // the same.
        self = nullptr;
        return 7;
    };
    EXPECT_EQ(self(), 7);
}

}  // namespace
