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
    }
    void TearDown() override { World::Get().Clear(); }
    void Run(double seconds) {
        for (; seconds > 1e-6; seconds -= 0.1) {
            m_time.delta = m_time.realDelta = 0.1;
            m_time.now = m_time.realNow += 0.1;
            ++m_time.frame;
            World::Get().Frame(m_time);
        }
    }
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
    EXPECT_LT(glm::distance(forward(upright), Vec3(-1, 0, 0)), 1e-4f);
    EXPECT_LT(glm::distance(forward(tilted), glm::normalize(Vec3(-1, -1, 0))), 1e-4f);
    EXPECT_FALSE(late->ActiveSelf());
    Run(0.6);
    EXPECT_TRUE(late->ActiveSelf());
}

TEST_F(SceneScriptsTest, PicturesFollowEachOther) {
    SceneObject* object = SceneObject::Create("fire");
    auto corner = std::make_shared<ModelData>();
    corner->vertices.resize(1);
    corner->vertices[0].uv = {0, 1};  // the lower left
    object->Add<Model>()->SetData(corner);
    object->Add<UVAnimCtrl>();
    const auto at = [object] {
        const Vec2 uv = object->Get<Model>()->Data()->vertices[0].uv;
        return glm::ivec2(glm::round(Vec2(uv.x, 1 - uv.y) * 4.0f));  // column and row
    };
    Run(0.1);
    EXPECT_EQ(at(), glm::ivec2(0, 0));
    Run(0.4);
    EXPECT_EQ(at(), glm::ivec2(2, 0));
    Run(0.4);
    EXPECT_EQ(at(), glm::ivec2(0, 1));
}

}  // namespace
