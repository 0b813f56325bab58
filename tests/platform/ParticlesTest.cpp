/*
 * Takes two particle emitters, read from an XML tree, through burst, loop, restart, stop and
 * clear, and checks at each stage whether they are alive. The components must be registered before
 * the tree is read. Frames supplies the time: its steps are 0.02 seconds of real time, while game
 * time may run at another speed or stand still.
 */
#include <gtest/gtest.h>

#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/World.h"
#include "platform/scene3d/Particles.h"
#include "platform/ui/WidgetComponents.h"

namespace {

void Frames(int count, double gameSpeed = 1) {
    static FrameTime s_time;
    for (int i = 0; i < count; ++i) {
        s_time.realDelta = 0.02;
        s_time.delta = 0.02 * gameSpeed;
        World::Get().Frame(s_time);
        World::Get().DestroyMarked();
    }
}

TEST(ParticlesTest, AnEffectBeginsLivesOutAndEnds) {
    World::Get().Clear();
    RegisterWidgetComponents();
    LogCapture log;
    SceneObject* effect = ReadObjectTree(R"(<object name="vfx">
        <Particles burst="5" duration="0.5" life="0.3 0.3"/>
        <Particles rate="20" loops="true" duration="0.5" life="0.3 0.3" realTime="true">
          <colors value="ff0000"/> <colors value="ff000000"/>
        </Particles>
      </object>)",
                                         "vfx.xml");
    ASSERT_TRUE(effect);
    EXPECT_EQ(log.Lines().size(), 0u);
    const std::vector<Particles*> both = effect->AllBelow<Particles>();
    Particles &once = *both[0], &lasting = *both[1];
    Frames(10);
    EXPECT_TRUE(once.Alive());
    // With the ten frames above these make 0.6 seconds, past the duration of 0.5, so the burst is
    // over while the looping emitter goes on.
    Frames(20);
    EXPECT_FALSE(once.Alive());
    EXPECT_TRUE(lasting.Alive());
    once.Play();
    Frames(50, 0);  // game time stands still
    EXPECT_TRUE(once.Alive());

    lasting.Stop();
    Frames(5, 0);
    EXPECT_TRUE(lasting.Alive());  // what flies lives out
    // 0.1 seconds were less than a life of 0.3; now it is 0.5.
    Frames(20, 0);
    EXPECT_FALSE(lasting.Alive());
    lasting.Play();
    Frames(5, 0);
    lasting.Stop();
    lasting.Clear();
    EXPECT_FALSE(lasting.Alive());
    World::Get().Clear();
}

}  // namespace
