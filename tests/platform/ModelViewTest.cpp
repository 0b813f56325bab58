#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include "platform/Application.h"
#include "platform/World.h"
#include "platform/draw/Texture.h"
#include "platform/scene3d/AfterImages.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/ModelLook.h"
#include "platform/scene3d/ModelView.h"
#include "platform/scene3d/Particles.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/WidgetPainter.h"

namespace {

/// A wall of that size that faces the player, its lower edge at the origin.
std::shared_ptr<const ModelData> Wall(float width, float height, std::uint32_t color) {
    // Red is in the lowest byte of a colour, then green, then blue: 0xff0000ff is red and
    // 0xffff0000 blue. The corners run clockwise from the lower left as the player sees them,
    // which makes this the front side.
    auto wall = std::make_shared<ModelData>();
    for (const Vec2& corner : {Vec2(-1, 0), Vec2(-1, 1), Vec2(1, 1), Vec2(1, 0)})
        wall->vertices.push_back({Vec3(corner.x * width / 2, corner.y * height, 0),
                                  {0, 0, -1},
                                  color,
                                  {},
                                  {255},
                                  Vec2(0, 1 - corner.y)});
    wall->indices = {0, 1, 2, 0, 2, 3};
    wall->Finish();
    return wall;
}

// Gives a dot when even the strongest channel is below 60, so dim remains count as nothing. On a
// tie red wins over green and green over blue: white is 'r'.
char ColorAt(const Image& picture, int x, int y) {
    const std::uint8_t* pixel = picture.At(x, y);
    const int most = std::max({pixel[0], pixel[1], pixel[2]});
    return most < 60 ? '.' : pixel[0] == most ? 'r' : pixel[1] == most ? 'g' : 'b';
}

class ModelViewTest : public testing::Test {
protected:
    // This body runs before the members go, so the objects are cleared while the application still
    // exists.
    ~ModelViewTest() override { World::Get().Clear(); }
    void SetUp() override { ASSERT_TRUE(application.Ok()); }

    static SceneObject* OpenWindow() {
        SceneObject* window = SceneObject::Create("window", &Canvas::Get().Root());
        window->Add<Panel>();
        return window;
    }
    /// Ten metres before the origin, with a hundred pixels for each metre.
    static void AddCamera() {
        SceneObject* eye = SceneObject::Create("camera");
        eye->SetPosition({0, 0, -10});
        Camera* camera = eye->Add<Camera>();
        camera->orthographic = true;
        // Half the height of the view in metres: 12.8 metres fill 1280 pixels. The origin is in
        // the middle of the screen, so a point h metres up is at row 640 - 100 * h.
        camera->size = 6.4f;
        camera->background = {0, 0, 0, 1};
    }

    // The world is emptied before the application starts. The lambda returns a temporary, which is
    // built right in the member without a move.
    Application application = [] {
        World::Get().Clear();
        Application::Options options;
        options.isExactSize = true;
        return Application(options);
    }();
};

// One column of the screen from above, a letter for each colour.
TEST_F(ModelViewTest, FiguresStandAmongWidgetsAndBeforeTheWorld) {
    SceneObject* window = OpenWindow();
    const auto strip = [&](float y, int depth) {
        UITexture* strip = SceneObject::Create("strip", window)->Add<UITexture>();
        strip->SetMainTexture(std::make_shared<Texture>(Image{1, 1, {255, 255, 255, 255}}));
        strip->Owner()->SetPosition({0, y, 0});
        strip->SetSize(700, 100);
        strip->SetDepth(depth);
        strip->SetTint({0, 0, 1, 1});
    };
    strip(200, 1);
    strip(0, 3);
    ModelView* view = SceneObject::Create("view", window)->Add<ModelView>();
    view->SetSize(100, 600);
    view->SetDepth(2);
    view->SetUnitsPerMetre(100);
    view->SetLookDown(0);
    // The view is 600 high around row 640, so the floor is at row 940. The near wall reaches up to
    // 940 - 300 = 640, the far one to 340.
    MakeModelObject("near", Wall(2, 3, 0xff0000ff), &view->Floor());
    MakeModelObject("far", Wall(2, 6, 0xff00ff00), &view->Floor())->SetPosition({0, 0, 1});
    const auto column = [&] {
        application.Frame(0.02);
        const Image picture = application.Picture();
        std::string colors;
        // Thirteen samples, at rows 50, 150 ... 1250. The strips lie around rows 440 and 640 and
        // so show at the fifth and the seventh letter.
        for (int y = 50; y < picture.height; y += 100) colors += ColorAt(picture, 360, y);
        return colors;
    };
    EXPECT_EQ(column(), "...gggbrr....");  // above: green over the first strip; then the second over all

    // The window's clipping counts for figures, too, and so does its transparency.
    Panel* panel = window->Get<Panel>();
    panel->clips = true;
    // A height of 350 around row 640 leaves rows 465 to 815, which hold the samples at 550, 650
    // and 750.
    panel->clipSize = {720, 350};
    EXPECT_EQ(column(), ".....gbr.....");
    panel->clips = false;
    // With the window invisible only the world is left: the house is three metres high, rows 340
    // to 640. Once the window is back, its figures cover the house again.
    panel->SetAlpha(0);
    AddCamera();
    MakeModelObject("house", Wall(4, 3, 0xffff0000), nullptr);
    EXPECT_EQ(column(), "...bbb.......");
    panel->SetAlpha(1);
    EXPECT_EQ(column(), "...gggbrr....");

    // Where a model's picture is transparent, one sees what lies behind it.
    Image painted{1, 8, {}};
    // The upper half of the near wall, rows 640 to 790, becomes transparent. The sample at 750 now
    // shows the green wall, while the one at 850 stays red.
    for (int y = 0; y < 8; ++y)
        painted.pixels.insert(painted.pixels.end(),
                              {255, 255, 255, static_cast<std::uint8_t>(y < 4 ? 0 : 255)});
    view->Floor().Child("near")->Get<Model>()->SetPicture(std::make_shared<Texture>(painted));
    EXPECT_EQ(column(), "...gggbgr....");
}

// Where the processor draws, what stands still is kept. One row of the window, a letter for every two metres.
TEST_F(ModelViewTest, PeopleWalkBeforeWhatStandsStill) {
    AddCamera();
    SceneObject* house = MakeModelObject("house", Wall(4, 2, 0xffff0000), nullptr);
    SceneObject* walker = MakeModelObject("walker", Wall(1, 2, 0xff0000ff), nullptr);
    MakeModelObject("far", Wall(7, 2, 0xff00ff00), nullptr)->SetPosition({0, 0, 2});
    Renderer renderer;
    int age = 1;  // only what has changed is drawn
    renderer.pictureAge = [&age] { return age; };
    int size = 100;  // pixels of a metre
    // Puts the walker somewhere, draws the world with this renderer alone and reads one row of
    // pixels.
    const auto row = [&](float x, float z) {
        walker->SetPosition({x, 0, z});
        Camera::AddWorld(renderer);
        const int width = 72 * size / 10;
        renderer.Draw(nullptr, width, 128 * size / 10, static_cast<float>(size) / 100, {});
        Image line{width, 1, Bytes(static_cast<std::size_t>(width) * 4)};
        // GL counts rows from below: 740 is 100 pixels above the middle, one metre above the
        // ground, where each of the walls can be hit.
        glReadPixels(0, 74 * size / 10, width, 1, GL_RGBA, GL_UNSIGNED_BYTE, line.pixels.data());
        std::string colors;
        // Seven samples, at x = -3 to 3 metres. The house reaches from -2 to 2, but its right edge
        // no longer belongs to it, so it gives four letters.
        for (int at = 6 * size / 10; at < width; at += size) colors += ColorAt(line, at, 0);
        return colors;
    };
    EXPECT_EQ(row(-3, -1), "rbbbbgg");
    EXPECT_EQ(row(-2, -1), "grbbbgg");
    EXPECT_EQ(row(-1, -1), "gbrbbgg");
    EXPECT_EQ(row(0, -1), "gbbrbgg");
    EXPECT_EQ(row(0, 1), "gbbbbgg");  // behind the house
    EXPECT_EQ(row(2, 1), "gbbbbrg");
    house->SetPosition({1, 0, 0});
    // The frame that notices the moved house and those that may reuse a kept picture must all look
    // the same.
    for (int i = 0; i < 4; ++i) EXPECT_EQ(row(-3, 1), "rgbbbbg") << i;
    ModelLook look;
    look.kind = ModelLook::Kind::XRay;
    look.color = {1, 0, 0, 1};
    walker->Get<Model>()->SetLook(std::make_shared<ModelLook>(look));
    // At z = 1 the walker is behind the house, and this look shows him all the same.
    for (int i = 0; i < 3; ++i) EXPECT_EQ(row(1, 1), "ggbbrbg") << i;
    // Now everything is drawn anew, and the result must not differ from the one with kept parts.
    age = 0;
    EXPECT_EQ(row(1, 1), "ggbbrbg");
    age = 1;

    // A pet has a camera of its own, and stands before the house or behind it all the same.
    constexpr int kPets = 16;
    Camera* main = Camera::Main();
    main->layers &= ~(1u << kPets);
    // With the look still on, he would be seen through the house and the next rows would prove
    // nothing.
    walker->Get<Model>()->SetLook(nullptr);
    walker->SetLayer(kPets);
    // As a child of the main camera, with the same size, it sees the walker at the same pixels.
    SceneObject* eye = SceneObject::Create("pet's", main->Owner());
    Camera* own = eye->Add<Camera>();
    own->orthographic = true;
    own->size = main->size;
    own->layers = 1u << kPets;
    own->overMain = true;
    // The house drawn by the main camera still hides him at z = 1, and doesn't at z = -1.
    own->clears = false;
    EXPECT_EQ(row(1, 1), "ggbbbbg");
    EXPECT_EQ(row(1, -1), "ggbbrbg");
    EXPECT_EQ(row(-3, 1), "rgbbbbg");
    own->clears = true;  // on painted maps it stands before all
    EXPECT_EQ(row(1, 1), "ggbbrbg");

    // Half as many pixels for the same metres: the samples move to 30, 80 ... and must give the
    // same letters.
    size = 50;
    Canvas::Get().SetScreenSize(360, 640);
    EXPECT_EQ(row(1, 1), "ggbbrbg");
    EXPECT_EQ(row(-3, 1), "rgbbbbg");
    // The canvas is shared, so later tests need its usual size back.
    Canvas::Get().SetScreenSize(720, 1280);
}

TEST_F(ModelViewTest, WhoBreathesIsDrawnAnewOnceOneWouldSeeIt) {
    AddCamera();
    auto body = std::make_shared<ModelData>(*Wall(1, 2, 0xff0000ff));
    body->nodes = {{"chest", -1, {}}};
    // One joint without a parent carries the whole wall, so moving the chest moves every corner by
    // the same amount.
    body->joints = {{0, Mat4(1)}};
    Model* person = MakeModelObject("person", body, nullptr)->Get<Model>();
    Renderer renderer;
    renderer.pictureAge = [] { return 1; };
    // Poses the person that far aside and tells whether the renderer found a change; the picture
    // is drawn only then.
    const auto isDrawn = [&](float millimetres) {
        person->SetPose({{{millimetres / 1000, 0, 0}, {1, 0, 0, 0}, Vec3(1)}});
        Camera::AddWorld(renderer);
        const bool changed = renderer.Changed();
        if (changed) renderer.Draw(nullptr, 720, 1280, 1, {});
        renderer.Clear();
        return changed;
    };
    EXPECT_TRUE(isDrawn(0));
    std::string drawn;  // a pixel is ten millimetres wide
    for (const float breath : {1, 2, 3, 4, 6, 7, 8, 10, 12, 30, 30, 28, 24})
        drawn += isDrawn(breath) ? 'x' : '.';
    // What counts is the distance from the pose last drawn, not from the last frame, so small
    // steps add up. After 0 the 4 is too near and the 6 is drawn; then 10 is 4 away and waits,
    // while 12 is 6 away. From 30 the 28 waits and the 24 is drawn.
    EXPECT_EQ(drawn, "....x...xx..x");
    person->Owner()->SetPosition({0.002f, 0, 0});
    // Place and pose count together: 2 + 24 = 26, only two millimetres from what was drawn.
    EXPECT_FALSE(isDrawn(24));
    person->Owner()->SetPosition({0.002f, 0, 0.01f});  // farther away: it may go behind something
    EXPECT_TRUE(isDrawn(24));
}

// A letter for each metre from the ground up: the house covers two, the figure behind it is three high.
TEST_F(ModelViewTest, LooksShowWhatAPlainFigureDoesNot) {
    AddCamera();
    MakeModelObject("house", Wall(4, 2, 0xffff0000), nullptr);
    SceneObject* figure = MakeModelObject("figure", Wall(2, 3, 0xff0000ff), nullptr);
    figure->SetPosition({0, 0, 1});
    Model& model = *figure->Get<Model>();
    const auto column = [&] {
        application.Frame(0.02);
        const Image picture = application.Picture();
        std::string colors;
        for (int metre = 0; metre < 4; ++metre) {
            const int y = 640 - 50 - 100 * metre;
            // Two neighbouring pixels are compared, so a look that left a pattern of holes would
            // show as an x.
            const std::string two{ColorAt(picture, 360, y), ColorAt(picture, 361, y)};
            colors += two[0] == two[1] ? two.substr(0, 1) : "x";
        }
        return colors;
    };
    const auto show = [&](ModelLook look) { model.SetLook(std::make_shared<ModelLook>(look)); };
    EXPECT_EQ(column(), "bbr.");
    show({.kind = ModelLook::Kind::XRay, .color = {0, 1, 0, 1}});
    // The green stands for the figure where the house hides it; above the house the figure keeps
    // its own red.
    EXPECT_EQ(column(), "ggr.");
    const Image picture = application.Picture();
    EXPECT_GT(picture.At(360, 590)[2], 60);  // one sees the house through the green
    show({.kind = ModelLook::Kind::Toon, .color = {0, 0, 0, 1}});
    EXPECT_EQ(column(), "bbr.");
    for (const auto kind : {ModelLook::Kind::Toon, ModelLook::Kind::Dissolve}) {
        // Five frames of 0.02 at a speed of 10 make 0.1 * 10 = 1, the whole way. Without a speed,
        // as above, the figure stays whole.
        show({.kind = kind, .color = {0, 0, 0, 1}, .since = World::Get().Time().now, .speed = 10});
        for (int i = 0; i < 5; ++i) application.Frame(0.02);
        EXPECT_EQ(column(), "bb..");  // gone after a tenth of a second
    }
    model.SetLook(nullptr);
    EXPECT_EQ(column(), "bbr.");

    // Through two things one sees the nearer one first.
    Model& house = *World::Get().Find("house")->Get<Model>();
    for (Model* glass : {&house, &model}) glass->SetTint({1, 1, 1, 0.5f});
    EXPECT_EQ(column(), "bbr.");
    // Half of the red figure passes into the picture and half of that through the house, about a
    // quarter of 255, so 30 is a careful bound.
    EXPECT_GT(application.Picture().At(360, 590)[0], 30);
    for (Model* glass : {&house, &model}) glass->SetTint({1, 1, 1, 1});

    // A figure's ink line is a skin whose corners have no light.
    auto line = std::make_shared<ModelData>(*Wall(2, 3, 0x000000ff));
    line->Finish();
    model.SetData(line);
    show({.kind = ModelLook::Kind::Outline, .color = {0, 1, 0, 1}});
    // The line takes the look's green and not the red of its corners, and the house still hides
    // its lower part.
    EXPECT_EQ(column(), "bbg.");

    // The nearer cloud is made first, so drawing in order of creation would leave the green one on
    // top. Both are half a metre wide around row 590 and touch only the lowest letter.
    for (const auto& [z, color] :
         {std::pair(-5.0f, Color{1, 0, 0, 1}), std::pair(-4.0f, Color{0, 1, 0, 1})}) {
        Particles& cloud = *SceneObject::Create("cloud")->Add<Particles>();
        cloud.Owner()->SetPosition({0, 0.5f, z});
        cloud.shape = Particles::Shape::Disc;
        cloud.burst = 1;
        cloud.size = Vec2(0.5f);
        cloud.colors = {color};
    }
    EXPECT_EQ(column(), "rbg.");  // the nearer cloud
}

// Three of a kind, each with its own pose and place.
TEST_F(ModelViewTest, ACrowdIsDrawnAtOnceAndEachMovesByItself) {
    AddCamera();
    auto data = std::make_shared<ModelData>(*Wall(1, 1, 0xff0000ff));
    data->nodes.emplace_back();
    data->joints.push_back({0, Mat4(1)});
    data->Finish();
    for (int i = 0; i < 3; ++i) {
        SceneObject* figure = MakeModelObject("figure", data, nullptr);
        figure->SetPosition({static_cast<float>(2 * i - 2), 0, 0});
        std::vector<NodePose> pose = data->RestPose();
        // The three share one model. Place moves each sideways to -2, 0 and 2 metres, and pose
        // lifts it by 0, 1 and 2.
        pose[0].position.y = static_cast<float>(i);
        figure->Get<Model>()->SetPose(pose);
    }
    application.Frame(0.02);
    const Image picture = application.Picture();
    std::string colors;
    for (int y = 390; y < 640; y += 100)
        for (int x = 160; x < 720; x += 200) colors += ColorAt(picture, x, y);
    // The rows are read from 2.5 metres down to 0.5, so the steps rise from left to right.
    EXPECT_EQ(colors, "..r.r.r..");
}

// A letter for each two metres from left to right.
TEST_F(ModelViewTest, AFastFigureIsAlsoSeenWhereItWas) {
    AddCamera();
    SceneObject* figure = MakeModelObject("figure", Wall(1, 3, 0xff0000ff), nullptr);
    AfterImages* images = figure->Add<AfterImages>();
    images->tint = {1, 1, 1, 0.9f};
    const auto row = [&] {
        application.Frame(0.02);
        const Image picture = application.Picture();
        std::string colors;
        for (int x = 160; x < 720; x += 200) colors += ColorAt(picture, x, 600);
        return colors;
    };
    images->Play(0.05f);
    figure->SetPosition({-2, 0, 0});
    EXPECT_EQ(row(), "r..");
    figure->SetPosition({0, 0, 0});
    // Called for its frame alone: the figure has to be seen in the middle once to leave an image
    // there.
    row();
    figure->SetPosition({2, 0, 0});
    EXPECT_EQ(row(), "rrr");
    // After 0.6 seconds the images at the old places have faded, and the figure remains.
    for (int i = 0; i < 30; ++i) application.Frame(0.02);
    EXPECT_EQ(row(), "..r");
}

TEST_F(ModelViewTest, AFigureThatTurnsKeepsToItsPlace) {
    SceneObject* window = OpenWindow();
    ModelView* view = SceneObject::Create("view", window)->Add<ModelView>();
    view->SetSize(100, 600);
    auto data = std::make_shared<ModelData>(*Wall(1, 1, 0xff0000ff));
    data->nodes.emplace_back();
    data->joints.push_back({0, Mat4(1)});
    data->Finish();
    SceneObject* figure = MakeModelObject("figure", data, &view->Floor());
    Model& model = *figure->Get<Model>();
    std::vector<NodePose> pose = data->RestPose();
    // The wall's middle is off the axis it turns on, so it swings from side to side and the room
    // it needs changes with the angle.
    pose[0].position.x = 0.2f;  // half a step aside
    model.SetPose(pose);
    std::vector<Rect> places;
    for (int angle = 0; angle < 720; angle += 30) {
        figure->SetEuler({0, static_cast<float>(angle), 0});
        const Rect place = places.emplace_back(view->Reach());
        const Box now = model.MovedBounds();
        // At each angle the room given must hold the figure from left to right, or a part of it
        // would be cut off.
        EXPECT_GE(now.low.x, place.x);
        EXPECT_LE(now.high.x, place.Right());
    }
    // Twelve steps of 30 degrees are a full turn. From then on the room no longer changes, as the
    // last of the 24 steps shows.
    EXPECT_EQ(places[12], places.back());  // after a turn it is known

    // Drawn twice with nothing moved in between, the view counts as still; a small turn ends that.
    for (int i = 0; i < 2; ++i) application.Picture();
    EXPECT_TRUE(view->IsStill());
    figure->SetEuler({0, 10, 0});
    EXPECT_FALSE(view->IsStill());

    figure->SetScale(Vec3(0.1f));
    // The smaller room isn't given at once: time has to pass while the view is asked again and
    // again.
    for (int i = 0; i < 3; ++i) {
        application.Frame(2.1);
        view->Reach();
    }
    EXPECT_LT(view->Reach().width, places.back().width / 2);  // who needs less for a while gets less
}

// A sprite seen through a second texture, which is stretched over its whole area. Without a mask
// it draws as usual.
class MaskedPicture : public UITexture {
public:
    std::shared_ptr<const Texture> mask;
    void Draw(WidgetPainter& painter) override {
        // The mask has to be set before the sprite draws. The painter gets a bare pointer, while
        // the member holds the texture.
        if (mask) painter.SetMask(mask.get(), LocalRect());
        UITexture::Draw(painter);
    }
};

// A letter for each fifth of the picture, from the top.
TEST_F(ModelViewTest, OfAMaskedPictureOneSeesWhatTheMaskCovers) {
    SceneObject* window = OpenWindow();
    MaskedPicture* sprite = SceneObject::Create("face", window)->Add<MaskedPicture>();
    sprite->SetMainTexture(std::make_shared<Texture>(Image{1, 1, {255, 255, 255, 255}}));
    sprite->SetSize(500, 500);
    sprite->SetTint({1, 0, 0, 1});
    const auto column = [&] {
        application.Frame(0.02);
        const Image picture = application.Picture();
        std::string colors;
        // The picture covers rows 390 to 890, so each sample hits the middle of a fifth, 100
        // pixels high.
        for (int y = 440; y < 900; y += 100) colors += ColorAt(picture, 360, y);
        return colors;
    };
    EXPECT_EQ(column(), "rrrrr");
    Image mask{1, 5, {}};
    for (const std::uint8_t alpha : {0, 255, 255, 0, 0})
        mask.pixels.insert(mask.pixels.end(), {255, 255, 255, alpha});
    sprite->mask = std::make_shared<Texture>(mask);
    // A tint just short of opaque makes the sprite itself translucent too; 0.99 * 255 is still far
    // above the 60 that ColorAt asks for.
    sprite->SetTint({1, 0, 0, 0.99f});
    EXPECT_EQ(column(), ".rr..");
    window->SetPosition({0, 100, 0});
    // The mask moves along with the picture, 100 pixels up, so each sample now sees the next fifth
    // and the last one falls below the edge.
    EXPECT_EQ(column(), "rr...");
    sprite->mask = nullptr;
    sprite->SetTint({1, 0, 0, 1});
    // Without the mask the whole picture is back, so nothing of it may linger in the painter. The
    // last sample is still below the edge.
    EXPECT_EQ(column(), "rrrr.");
}

}  // namespace
