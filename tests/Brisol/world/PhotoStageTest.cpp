/*
 * Puts a creature's figure on a widget through a photo stage, turns it and takes it away again,
 * with models from the built package. The creature must be in Creatures before the stage can take
 * it, and its figure appears under the widget's ModelView only after frames have passed.
 * Creatures, stages and pictures are held by singletons, so what a test leaves there would reach
 * the next one.
 */
#include "Brisol/world/PhotoStage.h"

#include <gtest/gtest.h>

#include "Brisol/world/Creatures.h"
#include "Brisol/world/GamePhotoMgr.h"
#include "platform/io/Bundle.h"
#include "platform/io/Files.h"
#include "platform/scene3d/ModelView.h"
#include "platform/ui/Sprite.h"
#include "support/BuiltPackage.h"
#include "support/ResourceFrames.h"
#include "support/WindowFixture.h"

namespace {

/// With the models that the build has packed.
class PhotoStageTest : public WindowFixture {
protected:
    void SetUp() override { WindowFixture::SetUp(); }
    // The stages and creatures are emptied while the window still exists, and only then does the
    // base class take that down.
    void TearDown() override {
        PhotoStageManager::GetInstrance()->DeleteAllPhoto();
        Creatures::Instance()->Clean();
        WindowFixture::TearDown();
    }
    // Resource loading and the window go on together: a window frame of 0.02 is played before each
    // look at the condition.
    template <typename Condition>
    bool Until(Condition condition) {
        return m_resources.Until([&] {
            Frame(0.02);
            return condition();
        });
    }

    ResourceFrames m_resources;
    BuiltPackage m_package;
};

TEST_F(PhotoStageTest, ShowsCreaturesOnWidgetsAndTurnsThem) {
    constexpr auto kStage = PhotoStageIndex::eRTBG_Role;
    constexpr std::int64_t kWolf = 5;
    CBiology& wolf =
        Creatures::Instance()->Add(std::make_unique<CBiology>(kWolf, tEntity_Class::tEntity_Class_Monster));
    wolf.GetFigure().Show(10101);
    const Ref<SceneObject> place = SceneObject::Create("Place");
    place->Add<Sprite>()->SetSize(200, 300);
    // Null until a model view exists and something stands on its floor, so it serves both for
    // waiting and for the check that the stage is empty.
    const auto shown = [&]() -> SceneObject* {
        const auto views = place->AllBelow<ModelView>();
        return views.empty() || views[0]->Floor().ChildCount() == 0 ? nullptr : views[0]->Floor().Child(0u);
    };
    PhotoStage& stage = PhotoStageManager::GetInstrance()->CreatePhotoStage(kStage);
    EXPECT_EQ(PhotoStageManager::GetInstrance()->GetGamePhotoStage(kStage), &stage);
    // Nobody has the number 6, so the stage refuses.
    EXPECT_FALSE(stage.AddObjectToStage(6, 2, *place));
    // Set while place 2 is still empty: the stage keeps the angle, and the wolf appears turned by
    // 90.
    stage.SetObjectAngle(2, 90);
    EXPECT_TRUE(stage.AddObjectToStage(kWolf, 2, *place));
    // The wolf has place 2 already, so a second place is refused.
    EXPECT_FALSE(stage.AddObjectToStage(kWolf, 3, *place));
    EXPECT_TRUE(GamePhotoMgr::GetInstance()->Get(kWolf));
    ASSERT_TRUE(Until([&] { return shown() != nullptr; }));
    EXPECT_NEAR(shown()->Euler().y, 90, 0.1f);
    stage.SetObjectAngle(2, 30);
    EXPECT_NEAR(shown()->Euler().y, 30, 0.1f);
    Creatures::Instance()->DeleteBiology(kWolf);  // its picture stays until it is taken away
    stage.RemoveAllObjectFromStage();
    EXPECT_FALSE(GamePhotoMgr::GetInstance()->Get(kWolf));
    Run(0.1);
    EXPECT_EQ(shown(), nullptr);
    SceneObject::Destroy(place);
    PhotoStageManager::GetInstrance()->DeleteAllPhoto();
    EXPECT_EQ(PhotoStageManager::GetInstrance()->GetGamePhotoStage(kStage), nullptr);
}

}  // namespace
