/*
 * Presses the switches of the settings windows one after the other, restarts the program after
 * each and compares what the windows show then with what was left. A restart saves the
 * preferences, tears the game down, resets what lives on in memory and logs in again, so a value
 * can only come back from storage.
 */
#include <gtest/gtest.h>

#include "Brisol/config/Config.h"
#include "Brisol/items/WQ_BatchDelItemLogic.h"
#include "Brisol/state/GameMain.h"
#include "PellorEngine/sound/SoundManager.h"
#include "platform/io/Preferences.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"
#include "support/GameFixture.h"

namespace {

/// Windows in which the player sets something that is his device's to remember.
struct Settings {
    // Name of the object to look for once open() has shown the window. Two entries may share it
    // when one window has separate settings for different kinds.
    const char* window;
    std::function<void()> open;
};

class SecondStartTest : public GameFixture {
protected:
    void TearDown() override {
        ForgetSounds();
        GameFixture::TearDown();
    }
    static void ForgetSounds() {
        // The sound manager outlives the fixture. Without this a switch would seem remembered just
        // because it was never forgotten, and the next test would inherit it.
        SoundManager::GetInstance()->SetCloseBgMusic(false);
        SoundManager::GetInstance()->SetCloseSoundEffect(false);
    }
    /// The program ends and begins anew, with nothing but its files.
    void StartAgain() {
        // Saving has to come before the teardown and the reset, so that only what the player left
        // is written.
        Preferences::Get().Save();
        GameFixture::TearDown();
        ForgetSounds();
        ServerFixture::SetUp();
        SoundManager::GetInstance()->InitModule();
        Config::GetInstance()->Load(ReadFile("content/config/LoginConfig.ini").value_or(Bytes()));
        GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);  // it knows who logs in
        ASSERT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }));
        Settle();
    }
    static std::vector<Toggle*> Switches(const Settings& settings) {
        settings.open();
        const SceneObject* window = Finger::Find(settings.window);
        std::vector<Toggle*> all = window ? window->AllBelow<Toggle>() : std::vector<Toggle*>();
        // Leaves out switches that a finger at their place wouldn't reach, for instance because
        // something covers them. Pressing those would change nothing and prove nothing.
        std::erase_if(all, [](const Toggle* one) { return Finger::PickedAt(*one->Owner()) != one->Owner(); });
        return all;
    }
    static std::string Read(const Settings& settings) {
        std::string text;
        for (const Toggle* one : Switches(settings))
            text += one->Owner()->Name() + (one->Value() ? " on\n" : " off\n");
        return text;
    }
};

TEST_F(SecondStartTest, EverySettingIsAsItWasLeft) {
    const auto batch = [](WQ_BatchDelItemLogic::emBatchDelType type) {
        return [type] { WQ_BatchDelItemLogic::GetInstance()->ShowBatchDelItem(type); };
    };
    const Settings all[] = {
        {"WQ_SystemSetting", [this] { Show(eUI_WQ_SystemSetting); }},
        {"WQ_BatchDelItem", batch(WQ_BatchDelItemLogic::emZhuZao)},
        {"WQ_BatchDelItem", batch(WQ_BatchDelItemLogic::emDanYao)},
    };
    for (const Settings& settings : all) {
        const std::size_t count = Switches(settings).size();
        // With no window or no switches found the loop would pass without testing anything.
        ASSERT_GT(count, 1u) << settings.window;
        for (std::size_t i = 0; i < count; ++i) {
            // Looked up anew each round, because the restart destroys the objects of the round
            // before; the name is copied for the same reason. Earlier changes stay, so each
            // comparison also covers the switches pressed before.
            Toggle* pressed = Switches(settings)[i];
            Finger::Press(*pressed->Owner());
            Frame();
            const std::string name = pressed->Owner()->Name(), left = Read(settings);
            StartAgain();
            // An ASSERT that fails in StartAgain leaves only that function, so the test has to
            // stop by itself.
            if (HasFatalFailure()) return;
            EXPECT_EQ(Read(settings), left) << settings.window << " after " << name;
        }
    }
}

}  // namespace
