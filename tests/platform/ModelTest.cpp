/*
 * Reads real model files and checks what becomes of them in the world: their orientation, their
 * refusal when cut short, their movements and events, and the nodes that things hang on. Most of
 * it goes through MakeModelObject and then Frame, since the animator works only as the world's
 * time moves on. Movements may also come from a bundle of their own, which the last tests open
 * late or let go early.
 */
#include <gtest/gtest.h>

#include "platform/Log.h"
#include "platform/World.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Animator.h"

namespace {

#define MODELS PROJECT_DIR "/content/models/"

// Gives null when the file is missing or can't be read as a model, so a test that goes on with it
// should check first.
std::shared_ptr<const ModelData> Read(const std::string& name) {
    const auto bytes = ReadFile(MODELS + name + ".glb");
    return bytes ? ReadModel(*bytes, name) : nullptr;
}

class ModelTest : public testing::Test {
protected:
    void SetUp() override { World::Get().Clear(); }
    void TearDown() override { World::Get().Clear(); }
    // Moves both clocks by the same step, lets the world work, and then removes what was marked
    // for destruction, so that a test sees the state after a whole frame.
    void Frame(double delta = 0.02) {
        m_time.realDelta = m_time.delta = delta;
        m_time.realNow = m_time.now += delta;
        World::Get().Frame(m_time);
        World::Get().DestroyMarked();
    }
    FrameTime m_time;
};

TEST_F(ModelTest, AFileBecomesLeftHanded) {
    const auto wolf = Read("mdl_wolf");
    ASSERT_TRUE(wolf);
    SceneObject* object = MakeModelObject("wolf", wolf, nullptr);
    const Model& model = *object->Get<Model>();
    EXPECT_GT(model.NodePosition("R_hand_node").x, 0.05f);  // it looks to +z with its right paw at +x
    EXPECT_GT(model.NodePosition("name").z, 0.2f);
    EXPECT_NEAR(model.Bounds().low.y, 0, 0.05f);
    // Corners go clockwise seen from outside.
    int outside = 0, all = 0;
    for (std::size_t i = 0; i < wolf->indices.size(); i += 3, ++all) {
        const auto corner = [&](std::size_t k) -> const ModelVertex& {
            return wolf->vertices[wolf->indices[i + k]];
        };
        // With clockwise corners in left-handed space this product points outwards. For a wall
        // facing -z, edges (0, 1, 0) and (2, 1, 0) give z = 0 * 1 - 1 * 2 = -2, towards whoever
        // looks at it.
        const Vec3 faces =
            glm::cross(corner(1).position - corner(0).position, corner(2).position - corner(0).position);
        outside += glm::dot(faces, corner(0).normal) > 0;
    }
    EXPECT_GT(outside, all * 9 / 10);
}

TEST_F(ModelTest, DamagedFilesAreRefused) {
    const auto bytes = ReadFile(MODELS "mdl_ore.glb");
    ASSERT_TRUE(bytes);
    LogCapture log;
    // Cuts the file after 0, 997, 1994 ... bytes. With one message for each cut, the count below
    // needs a file of more than 5 * 997 = 4985 bytes.
    for (std::size_t size = 0; size < bytes->size(); size += 997)
        EXPECT_FALSE(ReadModel(ByteView(*bytes).first(size), "ore"));
    EXPECT_GT(log.Count(LogLevel::Error, "can't read the model ore"), 5);
}

TEST_F(ModelTest, AMovementTellsItsEventsAndGoesBackToRest) {
    SceneObject* object = MakeModelObject("wolf", Read("mdl_wolf"), nullptr);
    Animator* animator = object->Get<Animator>();
    std::string told;
    animator->onEvent = [&told](std::string_view event) { told += std::string(event) + " "; };
    animator->onPlay = [&told](std::string_view clip) { told += "[" + std::string(clip) + "] "; };
    Frame();
    const Vec3 before = object->Get<Model>()->NodePosition("R_hand_node");
    EXPECT_TRUE(animator->Play("attack02", Animator::Wrap::Once));
    // An unknown name is refused and leaves the running attack alone, as the list of what was told
    // shows.
    EXPECT_FALSE(animator->Play("fly"));
    // A tenth of a millisecond into the attack the hand must still be where it was, so the new
    // movement has to start from the old pose.
    Frame(0.0001);
    EXPECT_LT(glm::distance(before, object->Get<Model>()->NodePosition("R_hand_node")), 0.01f);  // no jump
    // Fifty frames make one second, enough for the attack to end. The first [stand] came from the
    // frame before Play, the last one by itself once the attack was over.
    for (int i = 0; i < 50; ++i) Frame();
    EXPECT_EQ(told, "[stand] [attack02] FXStart HitPoint HitPoint1 [stand] ");

    // Unlike Once, Hold doesn't go back to standing: two seconds later the clip is finished and
    // still counts as the one that plays.
    animator->Play("die", Animator::Wrap::Hold);
    for (int i = 0; i < 100; ++i) Frame();
    EXPECT_TRUE(animator->Finished());
    EXPECT_EQ(animator->Playing(), "die");

    // The end is told once, however long the last pose stays.
    const auto wolf = std::make_shared<ModelData>(*Read("mdl_wolf"));
    for (Clip& clip : wolf->clips)
        if (clip.name == "die") clip.events = {{clip.length, "Fallen"}};
    object->Get<Model>()->SetData(wolf);
    told.clear();
    animator->Play("die", Animator::Wrap::Hold);
    for (int i = 0; i < 100; ++i) Frame();
    EXPECT_EQ(told, "[die] Fallen ");

    // Whoever is told may end it all.
    animator->Play("attack01", Animator::Wrap::Once);
    // The event comes from inside the animator's own update, which must not touch itself after the
    // call. From here on animator and object may dangle, and only the Ref can be asked.
    animator->onEvent = [object](std::string_view) { SceneObject::DestroyNow(object); };
    const Ref<SceneObject> alive = object;
    for (int i = 0; i < 20; ++i) Frame();
    EXPECT_FALSE(alive);
}

TEST_F(ModelTest, MovesMayComeLaterThanTheirModel) {
    auto wolf = std::make_shared<ModelData>(*Read("mdl_wolf"));
    wolf->clips.clear();
    wolf->moves = "late_moves";
    const Animator& animator = *MakeModelObject("wolf", wolf, nullptr)->Get<Animator>();
    LogCapture log;
    // The movements are looked for in each of these frames, but their absence is reported once.
    for (int i = 0; i < 3; ++i) Frame();
    EXPECT_EQ(animator.Playing(), "");
    EXPECT_EQ(log.Count(LogLevel::Error, "late_moves"), 1);
    // The bundle has to stay in its variable: while it is open, the next frame finds the movements
    // by the name late_moves.
    const auto moves = Bundle::Read(
        "late", WriteBundle("late_moves", "wolf.glb",
                            {{"wolf.glb", AssetKind::Mesh, ReadFile(MODELS "mdl_wolf.glb").value()}}));
    Frame();
    EXPECT_EQ(animator.Playing(), "stand");
}

TEST_F(ModelTest, MovesStayWhenTheFilesAreLetGo) {
    const auto open = [](const std::string& name) {
        const std::string file = name + ".glb";
        return Bundle::Read(
            name, WriteBundle(name, file, {{file, AssetKind::Mesh, ReadFile(MODELS + file).value()}}));
    };
    auto moves = open("ResDpd_people_moves"), figure = open("skn_swordsman");
    // The model has to be taken while its bundle is open; afterwards this pointer keeps it.
    const auto model = figure->MainAsset()->Model();
    // This second bundle of the same name is gone at the end of the line and must not take the
    // first one's movements with it.
    open("ResDpd_people_moves");  // somebody else has come and gone
    moves = figure = nullptr;
    const Animator& animator = *MakeModelObject("swordsman", model, nullptr)->Get<Animator>();
    Frame();
    EXPECT_EQ(animator.Playing(), "stand");
}

TEST_F(ModelTest, ThingsHangOnNodesAlsoInCopies) {
    SceneObject* object = MakeModelObject("wolf", Read("mdl_wolf"), nullptr);
    SceneObject* node = object->Get<Model>()->Node("R_hand_node");
    ASSERT_TRUE(node);
    EXPECT_FALSE(object->Get<Model>()->Node("wing"));
    SceneObject::Create("ring", node);
    // The ring is hung up before the copy is made, so the copy has a ring of its own, which must
    // follow the copy's hand.
    SceneObject* copy = SceneObject::Instantiate(*object);
    copy->SetPosition({5, 0, 0});
    copy->Get<Animator>()->Play("move");
    for (int i = 0; i < 7; ++i) Frame();
    const Vec3 ring = copy->Below("ring")->WorldPosition();
    EXPECT_LT(glm::distance(ring, copy->Get<Model>()->NodePosition("R_hand_node")), 0.001f);
    // Without the five metres between them the rings still differ, because the copy walks while
    // the original stands.
    EXPECT_GT(glm::distance(ring, object->Below("ring")->WorldPosition() + Vec3(5, 0, 0)), 0.05f);
}

}  // namespace
