/*
 * Exercises the name displays above creatures as objects that are handed out, given back and
 * handed out again. CreateBiologyHUD gives one, setters fill in texts, colours and icons, and
 * Remove returns it, so much of the checking asks whether anything of the last owner reaches the
 * next. The looks are taken from the texts, the shown parts and the tint that the scene really
 * has, often after a Frame or two. The last test is about placement, which follows the camera and
 * the game state.
 */
#include "Brisol/ui/BiologyHUDLogic.h"

#include "Brisol/state/GameMain.h"
#include "Brisol/ui/BiologyUI.h"
#include "platform/scene3d/Camera.h"
#include "support/ClientFixture.h"
#include "support/Seen.h"

namespace {

/// Before a camera that looks at the middle of the scene.
class BiologyHUDLogicTest : public ClientFixture {
protected:
    void SetUp() override {
        ClientFixture::SetUp();
        SceneObject* eye = SceneObject::Create("Camera");
        eye->SetPosition({0, 0, -10});
        // Orthographic, so lengths on the canvas depend on size and not on distance; the test of
        // the name's height changes size for this reason.
        eye->Add<Camera>()->orthographic = true;
    }
};

TEST_F(BiologyHUDLogicTest, WhoeverLeavesGivesItBack) {
    BiologyHUDLogic::MakeInAdvance(3);
    BiologyHUDLogic::MakeInAdvance(3);
    const Ref<BiologyHUDLogic> wolf = BiologyHUDLogic::CreateBiologyHUD();
    ASSERT_TRUE(wolf);
    wolf->ChangeCreatureName("野狼", {});
    wolf->CreateTitle("狼王");
    wolf->CreateMasterName("猎户", {});
    wolf->SetCreatureChat("呜");
    wolf->SetMainPlayerStatePicBg(false, true);
    wolf->ShowState(true);
    Frame();
    Frame();
    const std::string texts = TextsOf("scene_creature");
    for (const char* text : {"野狼", "狼王", "(猎户)", "呜"})
        EXPECT_NE(texts.find(text), std::string::npos) << text;
    // Switched off right before it is given back: the next owner's name must be seen all the same.
    wolf->IsShowName(false);
    BiologyHUDLogic::Remove(wolf);
    // Null is accepted here, and nothing remains on the scene after both calls.
    BiologyHUDLogic::Remove(nullptr);
    Frame();
    EXPECT_EQ(TextsOf("scene_creature"), "");

    const Ref<BiologyHUDLogic> girl = BiologyHUDLogic::CreateBiologyHUD();
    // What was given back is handed out next, so this is the wolf's own object and any leftover
    // would show below.
    EXPECT_EQ(girl, wolf);
    girl->ChangeCreatureName("小满", {});
    Frame();
    Frame();
    // The whole text is compared, not searched, so a title, master or chat left by the wolf would
    // fail here.
    EXPECT_EQ(TextsOf("scene_creature"), "小满\n");
    girl->CreateTitle("绣娘");
    girl->HideTitle(true);
    EXPECT_EQ(TextsOf("scene_creature"), "小满\n");
    girl->HideTitle(false);
    const auto height = [&girl](std::string_view part) {
        return girl->Owner()->Below(part)->WorldPosition().y;
    };
    EXPECT_GT(height("text_repute"), height("nameGO"));
    girl->SetBattleIcon("Icon_1");
    EXPECT_TRUE(IsShown("pic_battlefield"));
    // The fight icon takes the place of the battle icon, although that one was never switched off.
    girl->SetShowFightIcon(true);
    EXPECT_FALSE(IsShown("pic_battlefield"));
    BiologyHUDLogic::Remove(girl);
}

TEST_F(BiologyHUDLogicTest, WhoGetsItNextLooksLikeTheFirst) {
    // Gives a display the same name each time and runs two frames, so that looks taken after it
    // can be compared.
    const auto meet = [this] {
        const Ref<BiologyHUDLogic> girl = BiologyHUDLogic::CreateBiologyHUD();
        girl->ChangeCreatureName("小满", {});
        Frame();
        Frame();
        return girl;
    };
    const Ref<BiologyHUDLogic> first = meet();
    const std::string look = SeenOf(*first->Owner());
    first->CreateTitle("狼王");
    first->CreateTaskTitle("quest_new");
    first->CreateMasterName("猎户", {});
    first->SetCreatureChat("呜");
    first->SetNameColor("[FF0000]");
    first->SetNameScale(40);
    first->nameHeight = 50;
    first->ShowState(true);
    first->UpdateHPInfo(0.3f);
    Frame();
    // Makes sure that the changes above can be seen at all; otherwise the equalities in the loop
    // would prove nothing.
    EXPECT_NE(SeenOf(*first->Owner()), look);
    // Gives the display back in two opposite conditions: first with title and name on and bHideAll
    // false, then with both off and bHideAll true. Neither may show in the next look.
    for (const bool hides : {false, true}) {
        first->HideTitle(hides);
        first->IsShowName(!hides);
        first->bHideAll = hides;
        BiologyHUDLogic::Remove(first);
        ASSERT_EQ(meet(), first);
        EXPECT_EQ(SeenOf(*first->Owner()), look);
        // Set after the comparison, so the second round also gives back a display that has had
        // icons.
        first->SetBattleIcon("Icon_1");
        first->SetShowFightIcon(true);
    }
    BiologyHUDLogic::Remove(first);
}

TEST_F(BiologyHUDLogicTest, ANameHasItsOwnColourAgainWithTheNextOne) {
    const Ref<BiologyHUDLogic> wolf = BiologyHUDLogic::CreateBiologyHUD();
    const auto color = [&wolf] { return wolf->Owner()->Below("nameGO")->Get<Label>()->Tint(); };
    const Color own{0, 1, 0, 1}, red{1, 0, 0, 1};
    wolf->ChangeCreatureName("野狼", own);
    // The colour is understood with and without brackets. "[-]" leaves the red as it is; a new
    // name without a colour brings back the green that came with the first one.
    for (const char* mark : {"[FF0000]", "FF0000"}) {
        wolf->SetNameColor(mark);
        EXPECT_EQ(color(), red);
        wolf->SetNameColor("[-]");
        EXPECT_EQ(color(), red);
        wolf->ChangeCreatureName("狼王");
        EXPECT_EQ(color(), own);
    }
    EXPECT_FALSE(wolf->IsShowState());
    wolf->ShowState(true);
    EXPECT_TRUE(wolf->IsShowState());
    // Hides the texts even though ShowState is on, from the next frame.
    wolf->bHideAll = true;
    Frame();
    EXPECT_EQ(TextsOf("scene_creature"), "");
    BiologyHUDLogic::Remove(wolf);
}

TEST_F(BiologyHUDLogicTest, FromNearANameStandsHigherAboveTheFeet) {
    const Ref<BiologyHUDLogic> wolf = BiologyHUDLogic::CreateBiologyHUD();
    const Camera& camera = *Camera::Main();
    // The height of the name above the feet in canvas units: its offset from the head, plus the
    // length that 1.8 units of the scene have under the present camera.
    const auto height = [&] {
        Frame();
        const float person = camera.ToCanvas(wolf->head).y - camera.ToCanvas(wolf->head - Vec3(0, 1.8f, 0)).y;
        return wolf->Owner()->Below("nameParent")->Position().y + person;
    };
    GameMain::GetInstance()->SwitchGameState(eGameState::eProbe);
    Camera::Main()->size = 20;
    EXPECT_NEAR(height(), 55, 0.01);
    // A smaller size shows less of the scene and so brings it nearer: from 20 to 12 the height
    // grows from 55 to 95.
    Camera::Main()->size = 12;
    EXPECT_NEAR(height(), 95, 0.01);
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
    Frame();
    // In this state the offset is a plain 20, with the camera still at size 12.
    EXPECT_EQ(wolf->Owner()->Below("nameParent")->Position().y, 20);
    BiologyHUDLogic::Remove(wolf);
}

}  // namespace
