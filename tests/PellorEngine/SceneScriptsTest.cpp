/*
 * Runs small scene components under a clock of the test's own and looks at what they do to
 * objects. SetUp registers the components so that ReadObjectTree can make them from XML, and Run
 * draws frames of a tenth of a second. The checks then read rotations, whether an object is
 * active, and the part of the picture a model shows.
 */
#include "PellorEngine/scenes/SceneScripts.h"

#include <gtest/gtest.h>

#include "platform/ObjectTree.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Model.h"

namespace {

class SceneScriptsTest : public testing::Test {
protected:
    void SetUp() override {
        World::Get().Clear();
        RegisterComponent<MyBillBoard>();
        RegisterComponent<Delay>();
        RegisterComponent<UVAnimCtrl>();
        RegisterComponent<Model>();
    }
    void TearDown() override { World::Get().Clear(); }
    void Run(double seconds) {
        // Taking off 0.1 again and again leaves a tiny rest, which must not become another frame.
        for (; seconds > 1e-6; seconds -= 0.1) {
            m_time.delta = m_time.realDelta = 0.1;
            m_time.now = m_time.realNow += 0.1;
            ++m_time.frame;
            World::Get().Frame(m_time);
        }
    }
    // Kept between calls of Run, so the times in a test add up.
    FrameTime m_time;
};

TEST_F(SceneScriptsTest, SignsFaceTheCameraAndComeLater) {
    SceneObject* eye = SceneObject::Create("eye");
    eye->SetPosition({10, 10, 0});
    eye->Add<Camera>();
    const SceneObject* upright = ReadObjectTree("<object name='a'><MyBillBoard/></object>", "a");
    const SceneObject* tilted =
        ReadObjectTree("<object name='b'><MyBillBoard isLookAtCamera='true'/></object>", "b");
    const SceneObject* late = ReadObjectTree("<object name='c'><Delay delayTime='0.5'/></object>", "c");
    Run(0.2);
    const auto forward = [](const SceneObject* object) { return object->WorldRotation() * Vec3(0, 0, 1); };
    // The +z of a sign points away from the camera at (10, 10, 0). The upright one ignores its
    // height, the tilted one doesn't.
    EXPECT_LT(glm::distance(forward(upright), Vec3(-1, 0, 0)), 1e-4f);
    EXPECT_LT(glm::distance(forward(tilted), glm::normalize(Vec3(-1, -1, 0))), 1e-4f);
    EXPECT_FALSE(late->ActiveSelf());
    // Now 0.8 seconds have passed, more than the delay of 0.5.
    Run(0.6);
    EXPECT_TRUE(late->ActiveSelf());
}

TEST_F(SceneScriptsTest, PicturesFollowEachOther) {
    SceneObject* object = SceneObject::Create("fire");
    const Model* model = object->Add<Model>();
    object->Add<UVAnimCtrl>();
    // The first two numbers are the size, a quarter each way for 4 x 4 pictures, and the last two
    // the offset. Offsets count from below, hence the subtraction to get rows from above.
    const auto at = [model] {
        const Vec4 area = model->PictureArea();
        EXPECT_EQ(Vec2(area), Vec2(0.25f));
        return glm::ivec2(glm::round(Vec2(area.z, 1 - area.w - area.y) * 4.0f));  // column and row
    };
    Run(0.1);
    EXPECT_EQ(at(), glm::ivec2(0, 0));
    // The results fit 0.2 seconds for each picture: at 0.5 the third, at 0.9 the fifth, which
    // begins the second row, and at 3.3 the 16 have been through and the first is back.
    Run(0.4);
    EXPECT_EQ(at(), glm::ivec2(2, 0));
    Run(0.4);
    EXPECT_EQ(at(), glm::ivec2(0, 1));
    Run(2.4);
    EXPECT_EQ(at(), glm::ivec2(0, 0));
}

TEST_F(SceneScriptsTest, PicturesFlowOnOrOnce) {
    constexpr const char* kWater[] = {
        "<object name='a'><Model/><UVAnimCtrl countX='1' countY='1' isOffset='true' ox='0.01' "
        "oy='0.005'/></object>",
        "<object name='b'><Model/><UVAnimCtrl countX='1' countY='1' isOffset='true' ox='0.01' "
        "loop='false'/></object>"};
    const Model *river = ReadObjectTree(kWater[0], "a")->Get<Model>(),
                *wave = ReadObjectTree(kWater[1], "b")->Get<Model>();
    Run(1);
    // 0.01 becomes 0.6 in a second, so offsets are meant for sixtieths of a second, whatever the
    // length of a frame. After 3 seconds 1.8 has wrapped to 0.8.
    EXPECT_LT(glm::distance(river->PictureArea(), Vec4(1, 1, 0.6f, -0.3f)), 1e-4f);
    Run(2);
    EXPECT_LT(glm::distance(river->PictureArea(), Vec4(1, 1, 0.8f, -0.9f)), 1e-4f);
    // Without loop it stops near 1; one frame moves it by 0.06, which the tolerance covers.
    EXPECT_NEAR(wave->PictureArea().z, 1, 0.07f);
}

}  // namespace
