/*
 * Opens each window of the game in the other presentation, presses its tabs and collects the
 * sprites whose picture the second atlas lacks although the usual one has it. The fixture switches
 * the server to that presentation, registers both atlases from their real descriptions and runs
 * the waiting callbacks, and afterwards undoes this static state. The test fails with the list of
 * what is missing.
 */
#include <gtest/gtest.h>

#include <set>

#include "Brisol/player/LogicCommon.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/WindowDefine.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/Texture.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Sprite.h"
#include "server/LoginRoad.h"
#include "support/GameFixture.h"

namespace {

/// The game as it is while the server asks for the other presentation.
class SecondLookTest : public GameFixture {
protected:
    const char* Account() const override { return "zongshi"; }
    void SetUp() override {
        // Set first, so that whatever GameFixture::SetUp sets going already finds the flag.
        LoginRoad::s_secondLook = true;
        GameFixture::SetUp();
        // Only the names in the atlases matter here, so a texture of 4 by 4 stands in for the
        // pictures.
        for (const std::string name : {"ui", "jade"})
            Atlas::Register(name, Atlas::Read(AsText(*ReadFile("content/ui/art/" + name + ".xml")),
                                              std::make_shared<Texture>(4, 4), name));
        // The list is emptied before its callbacks run: each runs once, and one that adds to the
        // list doesn't disturb the loop.
        for (const Delegate<void()>& prepare : std::exchange(Presentation::m_CallbackSkin, {})) prepare();
    }
    void TearDown() override {
        LoginRoad::s_secondLook = false;
        LogicCommon::SetQuarn(false);
        Atlas::UnregisterAll();
        GameFixture::TearDown();
    }
    /// What leads to the pages of a window.
    static std::vector<SceneObject*> TabsOf(const SceneObject& window) {
        std::vector<SceneObject*> tabs;
        for (const Button* button : window.AllBelow<Button>())
            if (std::ranges::any_of(button->Owner()->AllBelow<Sprite>(true), [](const Sprite* sprite) {
                    // A tab is recognised by its picture, in either state, anywhere below the
                    // button.
                    return sprite->SpriteName() == "tab" || sprite->SpriteName() == "tab_lit";
                }))
                tabs.push_back(button->Owner());
        return tabs;
    }
};

TEST_F(SecondLookTest, NoWindowLacksAPicture) {
    const auto usual = Atlas::Named("ui"), other = Atlas::Named("jade");
    std::set<std::string> missing;
    const auto look = [&] {
        Settle();
        for (const Sprite* sprite : Canvas::Get().Root().AllBelow<Sprite>(true)) {
            const std::string& name = sprite->SpriteName();
            // A name that the usual atlas doesn't know either isn't counted, since the second look
            // is not what lacks it. The set keeps a sprite met on several pages from being listed
            // again.
            if (sprite->GetAtlas() == other && !other->Find(name) && usual->Find(name))
                missing.insert(sprite->Owner()->Name() + ": " + name);
        }
    };
    for (const WindowDefine& window : AllWindows()) {
        GameLogicManager::GetInstance()->SetUIVisable(window.type, true);
        look();
        const SceneObject* root = GameLogicManager::GetInstance()->FindLogicModule(window.type)->GetRoot();
        // A window may have no root object; then there are no tabs to press, and the look at the
        // whole canvas above has to do.
        for (const SceneObject* tab : root ? TabsOf(*root) : std::vector<SceneObject*>()) {
            Finger::Press(*tab);
            look();
        }
        GameLogicManager::GetInstance()->SetUIVisable(window.type, false);
    }
    EXPECT_EQ(missing, std::set<std::string>());
}

}  // namespace
