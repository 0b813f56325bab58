/*
 * Checks that UIEffectCtrl loads an effect by name, keeps one instance of it below its object and
 * reports the end of one with a limited life. SetUp writes two tiny bundles into a temporary
 * package folder and registers them as resources, so that Show goes through real loading. That
 * takes some frames: Shows waits for it with the game's time standing still, and Run then spends
 * the life time. Calls to the completion callback are counted in m_completed.
 */
#include "Brisol/ui/UIEffectCtrl.h"

#include <gtest/gtest.h>

#include "Brisol/ui/PlayWhenShown.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "platform/Log.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"
#include "support/ResourceFrames.h"
#include "support/TemporaryFolder.h"
#include "support/WindowFixture.h"

namespace {

class UIEffectCtrlTest : public WindowFixture {
protected:
    void SetUp() override {
        WindowFixture::SetUp();
        SetPackageFolder(m_folder.Path());
        GlobleConfig::m_bInitCsvOk = true;
        constexpr std::string_view kObject = "<object name=\"glow\"/>";
        for (const char* name : {"vfx_glow", "vfx_flash"}) {
            const std::string file = std::string(name) + ".brevok";
            // Each bundle holds a single empty object, which is enough to see an effect arrive
            // without any picture.
            WriteFile(
                m_folder / file,
                WriteBundle(
                    name, std::string(name) + ".xml",
                    {{std::string(name) + ".xml", AssetKind::Object, {kObject.begin(), kObject.end()}}}, {}));
            auto info = std::make_shared<ResInfo>();
            info->iType = ResType::eRT_Effect;
            info->strName = name;
            // The address is relative to the package folder set above.
            info->strUrl = file;
            ResInfosResource::AddDependResInfo(info);
        }
        m_effect = SceneObject::Create("cell")->Add<UIEffectCtrl>();
        m_effect->SetPlayComplateCallFun([this] { ++m_completed; });
    }
    void TearDown() override {
        WindowFixture::TearDown();
        SetPackageFolder(m_packageBefore);
    }
    // The frames pass with a delta of 0, so waiting uses up none of the effect's life. The
    // instance is checked again after the wait, which may end without one.
    bool Shows(const std::string& name) {
        m_resources.Until([&] {
            Frame(0);
            return m_effect->GetUIEffect() != nullptr;
        });
        return m_effect->GetUIEffect() && m_effect->strResName == name;
    }

    TemporaryFolder m_folder;
    // Initialised when the fixture is built, before SetUp changes the folder, and so still holds
    // the path that TearDown restores.
    std::string m_packageBefore = PackageFolder();
    ResourceFrames m_resources;
    UIEffectCtrl* m_effect = nullptr;
    int m_completed = 0;
};

// With a life of 2 seconds the end is told between 1.9 and 2.1. The instance is gone by then, and
// 3 more seconds bring no second call.
TEST_F(UIEffectCtrlTest, PlaysForItsLifeTimeAndTellsTheEnd) {
    m_effect->fLifeTime = 2;
    m_effect->offset = {0, -5, 0};
    m_effect->Show("vfx_flash");
    ASSERT_TRUE(Shows("vfx_flash"));
    EXPECT_EQ(m_effect->GetUIEffect()->Parent(), m_effect->Owner());
    EXPECT_EQ(m_effect->GetUIEffect()->Position().y, -5);
    Run(1.9);
    EXPECT_EQ(m_completed, 0);
    Run(0.2);
    EXPECT_EQ(m_completed, 1);
    EXPECT_EQ(m_effect->Owner()->ChildCount(), 0u);
    Run(3);
    EXPECT_EQ(m_completed, 1);

    m_effect->OnDisable();
    m_effect->SetEnabled(true);  // once more
    EXPECT_TRUE(Shows("vfx_flash"));
    // Hiding the object cancels the running effect: its completion is never told, and showing the
    // object again does not start it anew.
    m_effect->Owner()->SetActive(false);  // nobody waits in a hidden window
    m_effect->Owner()->SetActive(true);
    Run(3);
    EXPECT_EQ(m_completed, 1);
    EXPECT_EQ(m_effect->Owner()->ChildCount(), 0u);
}

// A name without a resource logs an error once, but the life time still runs out and completes.
// Whoever waits for the end would otherwise be stuck.
TEST_F(UIEffectCtrlTest, AnEffectThatIsMissingKeepsNobodyWaiting) {
    LogCapture log;
    m_effect->fLifeTime = 1;
    m_effect->Show("vfx_lost");
    EXPECT_EQ(log.Count(LogLevel::Error, "UIEffect资源不存在，名字：vfx_lost"), 1);
    Run(1.1);
    EXPECT_EQ(m_completed, 1);
}

TEST_F(UIEffectCtrlTest, ALastingEffectGoesOnUntilThereIsAnother) {
    m_effect->Show("vfx_glow");
    ASSERT_TRUE(Shows("vfx_glow"));
    const Ref<SceneObject> first = m_effect->GetUIEffect();
    m_effect->Show("vfx_glow");
    // Asking for the effect that is already shown keeps the same instance and does not restart it.
    EXPECT_EQ(m_effect->GetUIEffect(), first.Get());

    // The copied object brings a copy of the effect as its child. The copied controller must not
    // add its own beside it.
    SceneObject* copy = SceneObject::Instantiate(*m_effect->Owner());  // has one effect, not two
    Frame();
    m_resources.Until([&] { return copy->Get<UIEffectCtrl>()->GetUIEffect() != nullptr; });
    EXPECT_EQ(copy->ChildCount(), 1u);

    m_effect->Show("vfx_flash");
    // The later request wins: "vfx_flash" must not turn up beside it or replace it when its
    // loading ends.
    m_effect->Show("vfx_glow");  // before the other has loaded
    ASSERT_TRUE(Shows("vfx_glow"));
    Frame();
    EXPECT_EQ(m_effect->Owner()->ChildCount(), 1u);
    // An empty name takes the effect away. The child is counted after a frame, when the removal
    // has taken effect.
    m_effect->Show("");
    Frame();
    EXPECT_EQ(m_effect->Owner()->ChildCount(), 0u);
}

TEST_F(UIEffectCtrlTest, CanPlayWheneverItsObjectAppears) {
    SceneObject& cell = *m_effect->Owner();
    // Hidden before PlayWhenShown is added, so that the effect's name is set by the time the
    // object first appears.
    cell.SetActive(false);
    cell.Add<PlayWhenShown>()->effect = "vfx_flash";
    // Hiding switches the controller off, so the second round proves that each appearance switches
    // it on again.
    for (int i = 0; i < 2; ++i) {
        cell.SetActive(true);
        EXPECT_TRUE(m_effect->Enabled());
        EXPECT_EQ(m_effect->strResName, "vfx_flash");
        cell.SetActive(false);
        EXPECT_FALSE(m_effect->Enabled());
    }
}

}  // namespace
