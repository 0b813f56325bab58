/*
 * Casts rays at boxes, capsules and a hilly triangle mesh, and turns a point into a canvas place
 * and back through a camera. Objects live in the one shared World, so the fixture empties it
 * before and after each test. RaycastAll and RaycastNearest are asked the same questions and must
 * agree, and the expected distances follow from the sizes and places of the shapes.
 */
#include <gtest/gtest.h>

#include "platform/World.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/TriangleTree.h"
#include "platform/ui/Canvas.h"

namespace {

class RaycastTest : public testing::Test {
protected:
    void SetUp() override { World::Get().Clear(); }
    void TearDown() override { World::Get().Clear(); }
    static Solid* Put(const char* name, Vec3 at, Solid::Shape shape, int layer = 0) {
        SceneObject* object = SceneObject::Create(name);
        object->SetPosition(at);
        object->SetLayer(layer);
        Solid* solid = object->Add<Solid>();
        solid->shape = shape;
        return solid;
    }
};

TEST_F(RaycastTest, BoxesAndCapsulesAreMetWhereTheyStand) {
    Solid* box = Put("box", {0, 0, 10}, Solid::Shape::Box, 3);
    // Turned by 45 degrees, the cube of side 2 points an edge at the origin; its half diagonal is
    // sqrt(2), hence the distance of 10 - sqrt(2).
    box->Owner()->SetEuler({0, 45, 0});
    box->Owner()->SetScale({2, 2, 2});
    Solid* man = Put("man", {0, 0, 5}, Solid::Shape::Capsule, 9);
    // The capsule has a radius of 0.5 and reaches from y = -1 to 1, so a ray along z meets it at
    // 4.5 and one falling from 400 at 399.
    man->size = {1, 2, 1};

    struct Case {
        Ray ray;
        std::uint32_t layers;
        const char* names;
        float distance;
    };
    const Vec3 ahead(0, 0, 1), down(0, -1, 0);
    const Case cases[] = {
        {{{0, 0, 0}, ahead}, ~0u, "man box ", 4.5f},
        {{{0, 0, 0}, ahead}, 1u << 3, "box ", 10 - std::sqrt(2.0f)},
        {{{0, 0, 5}, ahead}, ~0u, "box ", 5 - std::sqrt(2.0f)},                 // from inside the man
        {{{0, 400, 5}, down}, ~0u, "man ", 399},                                // on his head
        {{{0.4f, 0.95f, 0}, ahead}, ~0u, "box ", 10 - std::sqrt(2.0f) + 0.4f},  // past his round shoulder
        {{{0, 3, 0}, ahead}, ~0u, "", 0},
        {{{0, 0, 0}, -ahead}, ~0u, "", 0},
    };
    for (const Case& one : cases) {
        // Names are joined in the order of the hits, so the text also checks that the nearest
        // comes first.
        std::string names;
        const std::vector<RayHit> hits = RaycastAll(one.ray, one.layers);
        for (const RayHit& hit : hits) names += hit.object->Name() + " ";
        EXPECT_EQ(names, one.names);
        const std::optional<RayHit> nearest = RaycastNearest(one.ray, one.layers);
        ASSERT_EQ(nearest.has_value(), !hits.empty());
        if (!nearest) continue;
        EXPECT_EQ(nearest->object, hits[0].object);
        EXPECT_NEAR(nearest->distance, one.distance, 0.001f) << one.names;
        EXPECT_LT(glm::dot(nearest->normal, one.ray.direction), 0);
    }
    // The man begins at 4.5, just beyond the reach of 4.
    EXPECT_FALSE(RaycastNearest({{0, 0, 0}, ahead}, ~0u, 4));
    box->Owner()->SetActive(false);
    EXPECT_FALSE(RaycastNearest({{0, 0, 0}, ahead}, 1u << 3));
}

TEST_F(RaycastTest, GroundIsMetTriangleByTriangle) {
    // Hills, so that each place has a height of its own.
    const auto height = [](float x, float z) { return std::sin(x) + std::cos(z * 0.7f); };
    auto ground = std::make_shared<ModelData>();
    constexpr int kSize = 40;
    for (int z = 0; z <= kSize; ++z)
        for (int x = 0; x <= kSize; ++x)
            ground->vertices.push_back({{x, height(static_cast<float>(x), static_cast<float>(z)), z}});
    for (std::uint32_t z = 0; z < kSize; ++z)
        for (std::uint32_t x = 0; x < kSize; ++x) {
            // A row has kSize + 1 = 41 vertices, so for x = 1, z = 0 the corners are 1, 2, 42 and
            // 43. The order within each triangle makes its upper side the one that is hit.
            const std::uint32_t a = z * (kSize + 1) + x, b = a + 1, c = a + kSize + 1, d = c + 1;
            ground->indices.insert(ground->indices.end(), {a, c, b, b, c, d});
        }
    ground->Finish();
    SceneObject* object = MakeModelObject("ground", ground, nullptr);
    object->SetPosition({-20, 5, -20});
    // The rays fall exactly on vertices, vertex x standing at x - 20 in the world, so the expected
    // height needs no interpolation.
    for (int x = 1; x < kSize; x += 3) {
        const Vec3 above(x - 20, 400, x - 20);
        const auto hit = RaycastNearest({above, {0, -1, 0}});
        ASSERT_TRUE(hit);
        EXPECT_NEAR(hit->point.y, 5 + height(static_cast<float>(x), static_cast<float>(x)), 0.001f);
        EXPECT_GT(hit->normal.y, 0);
        EXPECT_FALSE(RaycastNearest({{above.x, -50, above.z}, {0, 1, 0}}));  // from below one sees through
    }
    // The ground ends at x = 20.
    EXPECT_FALSE(RaycastNearest({{30, 400, 0}, {0, -1, 0}}));
}

TEST_F(RaycastTest, ACameraFindsPlacesOnTheScreenAndBack) {
    Canvas::Get().SetScreenSize(720, 1280);
    SceneObject* object = SceneObject::Create("camera");
    object->SetPosition({3, 12, -8});
    object->SetEuler({45, 20, 0});
    Camera* camera = object->Add<Camera>();
    EXPECT_EQ(Camera::Main(), camera);
    for (const bool orthographic : {false, true}) {
        camera->orthographic = orthographic;
        const Vec3 place(1, 0.5f, 6);
        const Vec3 seen = camera->ToCanvas(place);
        EXPECT_GT(seen.z, 0);
        const Ray ray = camera->RayAt(Vec2(seen));
        const Vec3 way = place - ray.origin;
        // Taking away the part of way that runs along the ray leaves the distance between place
        // and ray; this counts on direction having length 1.
        EXPECT_LT(glm::length(way - ray.direction * glm::dot(way, ray.direction)), 0.01f);
        // This point lies behind the camera, which a negative z tells.
        EXPECT_LT(camera->ToCanvas({3, 12, -20}).z, 0);
        EXPECT_GT(camera->ToCanvas(place + Vec3(0, 1, 0)).y, seen.y);
        EXPECT_GT(camera->ToCanvas(place + Vec3(1, 0, 0)).x, seen.x);
    }
    object->SetActive(false);
    EXPECT_EQ(Camera::Main(), nullptr);
}

}  // namespace
