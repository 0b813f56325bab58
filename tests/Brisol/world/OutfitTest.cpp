/*
 * Checks what a figure wears, with real models from the built package. Things given to its outfit
 * load over several frames: weapons are hung on a node of the body, while clothes are merged with
 * it into new model data. The outfit belongs to the figure, not to the model, so it has to survive
 * a change of body and pass a new look on to its parts. The tests run frames until a thing hangs
 * where it should or the data changes, and compare it with the bare body.
 */
#include "Brisol/world/Outfit.h"

#include <gtest/gtest.h>

#include "Brisol/world/CBiology.h"
#include "Brisol/world/Creatures.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "platform/Log.h"
#include "platform/World.h"
#include "platform/io/Bundle.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/Particles.h"
#include "support/BuiltPackage.h"
#include "support/ResourceFrames.h"
#include "support/WindowFixture.h"

namespace {

using enum eComponent;
using enum eBone;
constexpr int kSwordsman = 6, kMonk = 10007, kSpear = 10912, kSword = 10914;
constexpr std::uint32_t kGlow = 10406;

/// With the models that the build has packed.
class OutfitTest : public WindowFixture {
protected:
    void SetUp() override {
        WindowFixture::SetUp();
        // The member keeps the bundle of moves in memory for the whole test.
        m_moves = Bundle::Read(PackageFolder() + "/models/resdpd_people_moves.brevok");
        m_figure = std::make_unique<Figure>("Biology");
        m_figure->Show(kSwordsman);
        ASSERT_TRUE(Until([&] { return m_figure->GetModel() != nullptr; }));
    }
    void TearDown() override {
        // The figure goes before the window fixture that it was made in.
        m_figure = nullptr;
        WindowFixture::TearDown();
    }
    template <typename Condition>
    bool Until(Condition condition) {
        // Loading needs both resource steps and frames, so each try runs a short frame before it
        // asks.
        return m_resources.Until([&] {
            Frame(0.02);
            return condition();
        });
    }
    /// The node on which it hangs, or nothing.
    std::string PlaceOf(std::string_view thing) {
        const SceneObject* object = m_figure->Root().Below(thing);
        return object ? object->Parent()->Name() : "";
    }

    std::shared_ptr<const Bundle> m_moves;
    ResourceFrames m_resources;
    BuiltPackage m_package;
    std::unique_ptr<Figure> m_figure;
};

TEST_F(OutfitTest, WeaponsAreHeldOrCarried) {
    Outfit& outfit = m_figure->Wear();
    // The glow is an effect on the spear itself. It appears after the spear and must go with it
    // when the sword takes the place.
    outfit.ChangeComponent(eComponent_Attatch_Hand_r, kSpear, kGlow, "R_hand_node");
    ASSERT_TRUE(Until([&] { return PlaceOf("am_spear(Clone)") == "R_hand_node"; }));
    EXPECT_TRUE(Until([&] { return m_figure->Root().GetBelow<Particles>(); }));
    outfit.HoldWeapons(false);
    EXPECT_EQ(PlaceOf("am_spear(Clone)"), "B_md_node");
    // Another one takes its place, and another body has it, too.
    outfit.ChangeComponent(eComponent_Attatch_Hand_r, kSword);
    ASSERT_TRUE(Until([&] { return PlaceOf("am_sword(Clone)") == "B_md_node"; }));
    EXPECT_EQ(PlaceOf("am_spear(Clone)"), "");
    EXPECT_FALSE(m_figure->Root().GetBelow<Particles>());
    m_figure->Show(kMonk);
    const Ref<Model> before = m_figure->GetModel();
    // The Ref turns false when the old model is destroyed, which shows that the new body is there.
    // The sword must then hang on the same node of that body.
    ASSERT_TRUE(Until([&] { return !before; }));
    EXPECT_EQ(PlaceOf("am_sword(Clone)"), "B_md_node");
    // The hand reaches for it first.
    m_figure->Play("stand");
    // While the figure stands, a gesture comes first, so the sword is still in its old place right
    // after the call. Once it is in the hand the clip from before plays on.
    outfit.HoldWeapons(true);
    EXPECT_EQ(PlaceOf("am_sword(Clone)"), "B_md_node");
    ASSERT_TRUE(Until([&] { return PlaceOf("am_sword(Clone)") == "R_hand_node"; }));
    EXPECT_EQ(m_figure->GetAnimator()->Playing(), "stand");
    outfit.HoldWeapons(false);
    // A clip that plays once must not be broken off by the gesture, so the sword changes its place
    // within the call, in both directions.
    m_figure->Play("attack01", Animator::Wrap::Once);  // takes no time for that
    EXPECT_EQ(PlaceOf("am_sword(Clone)"), "B_md_node");
    outfit.HoldWeapons(true);
    EXPECT_EQ(PlaceOf("am_sword(Clone)"), "R_hand_node");
    // Swords of ghosts are none of steel.
    const Color green{0, 1, 0, 1};
    // The look applies to what is worn already and is kept for what comes later, such as the spear
    // below.
    m_figure->ApplyMaterial(ST_DIFFUSE, green);
    EXPECT_EQ(m_figure->Root().Below("am_sword(Clone)")->GetBelow<Model>()->Tint(), green);
    outfit.ChangeComponent(eComponent_Attatch_Hand_l, kSpear);
    ASSERT_TRUE(Until([&] { return PlaceOf("am_spear(Clone)") == "L_hand_node"; }));
    EXPECT_EQ(m_figure->Root().Below("am_spear(Clone)")->GetBelow<Model>()->Tint(), green);
    outfit.RemoveAll();
    Frame();
    EXPECT_EQ(PlaceOf("am_sword(Clone)"), "");
    const LogCapture log;
    // This body has no such bone. That must end in a warning, which comes only once the thing has
    // loaded.
    outfit.ChangeComponent(eComponent_Attatch_Wing, kSword);
    EXPECT_TRUE(
        Until([&] { return log.Count(LogLevel::Warning, "AttachSkinned cann't find bone Wing_node"); }));
}

TEST_F(OutfitTest, ClothesBecomeOneWithTheBody) {
    // Declaring the monk's whole body a piece of clothing lets it stand in for one.
    ResInfosResource::GetResInfo(kMonk)->iType = ResType::eRT_SkinnedCompenont;
    const auto bare = m_figure->GetModel()->Data();
    // A held clip shows whether the change of model keeps the animation: the new body must still
    // lie there and not start to stand.
    m_figure->Play("die", Animator::Wrap::Hold);
    m_figure->Wear().ChangeComponent(eComponent_SkinMesh_body, kMonk);
    EXPECT_EQ(m_figure->GetModel()->Data(), bare);  // it isn't naked meanwhile
    ASSERT_TRUE(Until([&] { return m_figure->GetModel()->Data() != bare; }));
    Frame();
    EXPECT_EQ(m_figure->GetAnimator()->Playing(), "die");
    EXPECT_EQ(m_figure->GetModel()->Data()->nodes.size(), bare->nodes.size());

    // Equal pointers prove that a second figure with the same body and clothes shares the merged
    // data.
    Figure other("Biology");  // the same clothes aren't made twice
    other.Show(kSwordsman);
    other.Wear().ChangeComponent(eComponent_SkinMesh_body, kMonk);
    EXPECT_TRUE(
        Until([&] { return other.GetModel() && other.GetModel()->Data() == m_figure->GetModel()->Data(); }));
    m_figure->Wear().RemoveComponent(eComponent_SkinMesh_body);
    // Undressing needs no loading; the data of the bare body is back at once.
    EXPECT_EQ(m_figure->GetModel()->Data(), bare);
}

TEST_F(OutfitTest, ArmourLeavesTheHeadAsItIs) {
    const auto bare = m_figure->GetModel()->Data();
    const ResInfoPtr armour = ResInfosResource::GetResInfo("sm_armour_2");
    ASSERT_TRUE(armour);
    m_figure->Wear().ChangeComponent(eComponent_SkinMesh_body, static_cast<std::int32_t>(armour->nResID));
    ASSERT_TRUE(Until([&] { return m_figure->GetModel()->Data() != bare; }));
    const auto sizes = [](const ModelData& model) {
        std::map<std::string, std::size_t> all;
        // Several parts may have the same name, so their index counts are added up.
        for (const ModelData::Part& part : model.parts) all[part.name] += part.indexCount;
        return all;
    };
    auto before = sizes(*bare), now = sizes(*m_figure->GetModel()->Data());
    EXPECT_EQ(now.size(), 3u);
    // Only the body may change. Face and weapon keep their size, and the skeleton and the height
    // stay as they were, so the clips still fit.
    EXPECT_EQ(now["face"], before["face"]);
    EXPECT_EQ(now["weapon"], before["weapon"]);
    EXPECT_NE(now["body"], before["body"]);
    EXPECT_EQ(m_figure->GetModel()->Data()->joints.size(), bare->joints.size());
    EXPECT_NEAR(m_figure->GetModel()->Data()->bounds.high.y, bare->bounds.high.y, 0.01f);
}

TEST_F(OutfitTest, WhoHasDrawnTheWeaponRunsWithItInTheHand) {
    CBiology& man =
        Creatures::Instance()->Add(std::make_unique<CBiology>(1, tEntity_Class::tEntity_Class_Player));
    man.GetFigure().Show(kSwordsman);
    // Runs frames and updates the creatures until the clip plays, since the states choose the
    // clips during that update.
    const auto plays = [&](std::string_view clip) {
        return Until([&] {
            Creatures::Instance()->Update(World::Get().Time());
            const Animator* animator = man.GetFigure().GetAnimator();
            return animator && animator->Playing() == clip;
        });
    };
    ASSERT_TRUE(plays("stand"));
    // So far off that the walk can't end during the test.
    ASSERT_TRUE(man.MoveToPos({0, 900}));
    EXPECT_TRUE(plays("move"));
    // Drawing the weapon changes the clip of the walk but must not stop it. The fighting stance
    // does the same for a walk that begins later.
    EXPECT_TRUE(man.PushCommand(StateID::Weapon));  // on the way
    EXPECT_TRUE(plays("warn"));
    EXPECT_TRUE(man.Walk().IsMoving());
    man.Walk().Stop();
    EXPECT_TRUE(plays("stand"));
    EXPECT_TRUE(man.PushCommand(StateID::BattleIng));
    EXPECT_TRUE(plays("attackby"));
    ASSERT_TRUE(man.MoveToPos({0, 900}));
    EXPECT_TRUE(plays("warn"));
    // The fixture itself doesn't clear the creatures, so the man is removed here, while the window
    // still exists.
    Creatures::Instance()->Clean();
}

TEST_F(OutfitTest, WhoRunsTwiceAsFastAsTheClipIsMadeForPlaysItTwiceAsFast) {
    // Speed 10 with a clip made for 5 gives a rate of 10 / 5 = 2, which keeps the feet from
    // sliding.
    m_figure->PlayWalk(10, false, 5);
    EXPECT_EQ(m_figure->GetAnimator()->Playing(), "move");
    EXPECT_FLOAT_EQ(m_figure->GetAnimator()->speed, 2);
}

}  // namespace
