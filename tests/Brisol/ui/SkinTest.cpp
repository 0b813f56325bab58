/*
 * Checks how a designed window changes its look when LogicCommon::SetQuarn turns the flag on and
 * how it returns when the flag goes off. Design reads an object tree from XML under the canvas
 * root, and the tests then ask it through IsOn and Picture what is active and what is drawn. The
 * skin flag, the sound switches and the atlas and texture registries are global, so TearDown
 * resets them for the next test. Labels are checked in a real window against a small text table.
 */
#include "Brisol/ui/Skin.h"

#include "Brisol/player/LogicCommon.h"
#include "Brisol/tables/AllTableDefines.h"
#include "Brisol/tables/CString_UITable.h"
#include "Brisol/ui/eAllUIs.h"
#include "PellorEngine/sound/SoundManager.h"
#include "platform/ObjectTree.h"
#include "platform/World.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/Texture.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "support/TableText.h"
#include "support/WindowFixture.h"

namespace {

class SkinTest : public WindowFixture {
protected:
    void SetUp() override {
        WindowFixture::SetUp();
        // Both atlases have "button", at 30 wide for scale 1 and 60 for scale 2. The border
        // left='5' is given here alone, and "only_old" has no counterpart in the new atlas; the
        // first test relies on both differences.
        Atlas::Register("old", Atlas::Read("<atlas scale='1'><sprite name='button' width='30' left='5'/>"
                                           "<sprite name='only_old'/></atlas>",
                                           nullptr, "old"));
        Atlas::Register("new", Atlas::Read("<atlas scale='2'><sprite name='button' width='60'/></atlas>",
                                           nullptr, "new"));
        Texture::Register("lake", std::make_shared<Texture>(4, 4));
    }
    void TearDown() override {
        // The flag is written directly, so SetQuarn does not run for a tree that is about to go.
        // Emptying the callbacks keeps what was registered in this test from being called in the
        // next.
        LogicCommon::m_bQuarn = false;
        LogicCommon::m_CallbackQuarn = {};
        SoundManager::GetInstance()->SetCloseBgMusic(false);
        SoundManager::GetInstance()->SetCloseSoundEffect(false);
        Atlas::UnregisterAll();
        Texture::UnregisterAll();
        WindowFixture::TearDown();
    }
    void Design(std::string_view xml) {
        m_root = ReadObjectTree(xml, "design", &Canvas::Get().Root());
        ASSERT_TRUE(m_root);
    }
    // The name must exist below m_root and carry a Sprite, since neither step is checked before it
    // is dereferenced.
    const Sprite& Picture(std::string_view name) { return *m_root->Below(name)->Get<Sprite>(); }
    bool IsOn(std::string_view name) { return m_root->Below(name)->ActiveSelf(); }

    SceneObject* m_root = nullptr;
};

// The design mixes objects that begin on and off. "Gone" begins off, so changing back has to
// restore the former state and not simply switch everything on. "Mark" is hidden to show that
// inactive sprites change their atlas too.
TEST_F(SkinTest, ChangesTheInterfaceAndBack) {
    Design(R"(<object name="Main">
      <Skin MainSkin="true" ScrollView="List" MainBg="lake" MainBgGo="Bg" FakeMainBgGo="FakeBg" UIColorTint="ff8080">
        <FakeUI value="Fake"/>
        <HideMenus Open="false" go="Shop"/><HideMenus Open="false" go="Gone"/><HideMenus go="Bag"/>
        <Atlas OldAtlas="old" NewAtlas="new"/>
      </Skin>
      <object name="List"><Panel/><ScrollView/></object>
      <object name="Bg"/><object name="FakeBg" active="false"><UITexture/></object><object name="Fake"/>
      <object name="Shop"/><object name="Gone" active="false"/><object name="Bag"/>
      <object name="Button"><Sprite atlas="old" sprite="button" tint="808080"/></object>
      <object name="Mark" active="false"><Sprite atlas="old" sprite="button"/></object>
      <object name="Other"><Sprite atlas="old" sprite="only_old"/></object>
    </object>)");
    m_root->Get<Skin>()->Init();
    EXPECT_FALSE(IsOn("Fake"));
    const Color designed = Picture("Button").Tint();
    // The second round finds what adds up: a tint multiplied twice, a border scaled twice or a
    // former state recorded from the changed look would pass once and fail here.
    for (int round = 0; round < 2; ++round) {
        LogicCommon::SetQuarn(true);
        EXPECT_TRUE(IsOn("Fake") && IsOn("FakeBg") && IsOn("Bag"));
        EXPECT_FALSE(IsOn("Bg") || IsOn("Shop") || IsOn("Gone"));
        EXPECT_EQ(m_root->Below("FakeBg")->Get<UITexture>()->MainTexture(), Texture::Named("lake"));
        EXPECT_FALSE(m_root->Below("List")->Get<ScrollView>()->Enabled());
        for (const char* name : {"Button", "Mark"}) {
            EXPECT_EQ(Picture(name).GetAtlas(), Atlas::Named("new")) << name;
            // The new atlas gives no border for "button", so it is carried over from the old one
            // and scaled: 5 at scale 1 becomes 10 at scale 2.
            EXPECT_EQ(Picture(name).GetAtlas()->Find("button")->left, 10);
        }
        // The new atlas lacks this sprite name, so the sprite keeps its old atlas and can still be
        // drawn.
        EXPECT_EQ(Picture("Other").GetAtlas(), Atlas::Named("old"));
        // The tint ff8080 multiplies the designed colour: red ff leaves red as it was, while 80 is
        // about 0.5 and halves green.
        EXPECT_FLOAT_EQ(Picture("Button").Tint().r, designed.r);
        EXPECT_LT(Picture("Button").Tint().g, designed.g);
        EXPECT_TRUE(SoundManager::GetInstance()->IsCloseBgMusic());

        // What the server opens meanwhile is seen afterwards.
        Skin::VersionByServerControl(*m_root->Below("Shop"), true);
        Skin::VersionByServerControl(*m_root->Below("Bag"), true);
        // The skin still holds "Shop" back, so opening it is merely remembered until the flag goes
        // off. "Bag" has no Open="false" and is shown at once.
        EXPECT_FALSE(IsOn("Shop"));
        EXPECT_TRUE(IsOn("Bag"));

        LogicCommon::SetQuarn(false);
        EXPECT_TRUE(IsOn("Bg") && IsOn("Shop") && IsOn("Bag"));
        EXPECT_FALSE(IsOn("Fake") || IsOn("FakeBg") || IsOn("Gone"));
        EXPECT_TRUE(m_root->Below("List")->Get<ScrollView>()->Enabled());
        EXPECT_EQ(Picture("Button").GetAtlas(), Atlas::Named("old"));
        // The comparison is exact, so the designed colour has to come back without a rounding
        // error.
        EXPECT_EQ(Picture("Button").Tint(), designed);
    }
}

// Without MainSkin="true" the skin does not react to SetQuarn itself; it reads the flag in Init.
// The first Init runs with the flag off and changes nothing, so the second one must look again.
TEST_F(SkinTest, APartLooksOnceAsTheGameStarts) {
    Design(R"(<object name="Part"><Skin MainBgGo="Bg"><FakeUI value="Fake"/></Skin>
      <object name="Bg"/><object name="Fake"/></object>)");
    Skin& skin = *m_root->Get<Skin>();
    skin.Init();
    LogicCommon::SetQuarn(true);
    EXPECT_TRUE(IsOn("Bg"));
    skin.Init();
    EXPECT_FALSE(IsOn("Bg"));
    EXPECT_TRUE(IsOn("Fake"));
}

// Neither Init nor SetQuarn is called: UseSkin="true" in the design is enough, and the logo is
// already changed once the tree has been read.
TEST_F(SkinTest, TheLoadingScreenFollowsItsDesign) {
    Design(
        R"(<object name="Loading"><LoadingSkin UseSkin="true" Logo="lake" LogoGo="Logo" UIColorTint="808080"/>
      <object name="Logo"><UITexture/></object></object>)");
    const UITexture& logo = *m_root->Below("Logo")->Get<UITexture>();
    EXPECT_EQ(logo.MainTexture(), Texture::Named("lake"));
    // 80 is 128 of 255, about 0.502, so a white logo falls below 0.6, while an untinted one would
    // stay at 1.
    EXPECT_LT(logo.Tint().r, 0.6f);
}

TEST_F(SkinTest, LabelsShowTheirOtherTexts) {
    // The last column holds the other text, which the labels show while the flag is on. Row 3
    // leaves it empty.
    FillTable<CString_UITable>("1,同意,,好的\n2,不同意,,算了\n3,协议与隐私,,");
    Open(eUI_UserAgreementBox);
    SceneObject* row = World::Get().Find("UserAgreementBox");
    const auto shown = [row](std::string_view text) {
        int count = 0;
        for (const Label* label : row->AllBelow<Label>(true)) count += label->Text() == text;
        return count;
    };
    ASSERT_EQ(shown("同意"), 1);
    LogicCommon::SetQuarn(true);
    EXPECT_EQ(shown("好的") + shown("算了"), 2);
    // Changes a label while the other texts are shown, as a countdown in the window could.
    for (Label* label : row->AllBelow<Label>(true))
        if (label->Text() == "算了") label->SetText("五秒后可选");  // its window has its own mind
    LogicCommon::SetQuarn(false);
    // Going back touches a label if it still shows its other text. "好的" returns to "同意", while the
    // text set in between no longer matches and is kept.
    EXPECT_EQ(shown("同意"), 1);
    EXPECT_EQ(shown("五秒后可选"), 1);
}

}  // namespace
