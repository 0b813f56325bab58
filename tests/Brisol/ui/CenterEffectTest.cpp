/*
 * Checks the celebrations in the middle of the screen: requests wait their turn and wait for the
 * end of a battle, and the window closes itself when nothing is left to play. Plays runs one frame
 * and names the effect that is running, while Run lets the time of an effect pass.
 * BattleState::IsFight is shared by the whole program and is switched by hand here. Money is
 * followed by its position instead.
 */
#include <gtest/gtest.h>

#include "Brisol/state/BattleState.h"
#include "Brisol/ui/CenterEffectLogic.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "support/TestPlayer.h"
#include "support/WindowFixture.h"

using enum eCEffectType;

namespace {

class CenterEffectTest : public WindowFixture {
protected:
    void SetUp() override {
        WindowFixture::SetUp();
        m_window = Open<CenterEffectLogic>();
        Frame();
        EXPECT_FALSE(m_window->IsShow());  // nothing to celebrate
    }
    // Runs a frame before it looks, so that a waiting effect can start; empty if none is running.
    std::string Plays() {
        Frame();
        const auto* effect = m_window->GetUI()->Getcen_effectObject()->Get<UIEffectCtrl>();
        return effect->Running() ? effect->strResName : "";
    }
    CenterEffectLogic* m_window = nullptr;
};

TEST_F(CenterEffectTest, OneAfterTheOther) {
    m_window->ShowEffect(e_effect_accept);
    m_window->ShowEffect(e_effect_finish);
    EXPECT_EQ(Plays(), "vfx_center_begin");
    Run(1.5);
    EXPECT_EQ(Plays(), "vfx_center_done");
    Run(1.7);
    EXPECT_FALSE(m_window->IsShow());

    m_window->ShowEffect(e_effect_PlayerLevelUp);
    m_window->ShowEffect(e_effect_finish);
    EXPECT_EQ(Plays(), "vfx_center_level_up");
    // These 2.5 seconds must do for both requests: the window is closed afterwards, so the finish
    // doesn't hold it open.
    Run(2.5);
    EXPECT_FALSE(m_window->IsShow());
    m_window->ShowEffect(static_cast<eCEffectType>(11));
    EXPECT_FALSE(m_window->IsShow());
}

TEST_F(CenterEffectTest, WhatABattleBringsIsCelebratedAfterIt) {
    BattleState::IsFight = true;
    m_window->ShowEffect(e_effect_PlayerLevelUp);
    // The request outlasts four seconds of fighting and starts in the first frame after them.
    Run(4);
    EXPECT_FALSE(m_window->IsShow());
    BattleState::IsFight = false;
    EXPECT_EQ(Plays(), "vfx_center_level_up");
    Run(2.5);

    m_window->ShowEffect(e_effect_accept);
    m_window->ShowEffect(e_effect_finish);
    EXPECT_EQ(Plays(), "vfx_center_begin");
    BattleState::IsFight = true;  // the second one waits, too
    Run(1.5);
    EXPECT_FALSE(m_window->IsShow());
    BattleState::IsFight = false;
    EXPECT_EQ(Plays(), "vfx_center_done");
}

TEST_F(CenterEffectTest, MoneyFliesToThePurse) {
    m_window->ShowMoneyEffect(eMoneyEffect::e_Effect_Silver);
    EXPECT_FALSE(m_window->IsShow());  // nobody plays yet
    // From here on a player exists, without whom the same request for silver opened nothing.
    const TestPlayer player;
    m_window->ShowMoneyEffect(static_cast<eMoneyEffect>(4));
    EXPECT_FALSE(m_window->IsShow());
    m_window->ShowMoneyEffect(eMoneyEffect::e_Effect_Silver);
    const SceneObject* money = m_window->GetUI()->Getmoney_effectObject();
    // The start is set by the call itself, before any frame. After 0.85 seconds the money is above
    // 300, and 0.2 seconds later the window is closed.
    EXPECT_EQ(money->Position(), Vec3(-360, -640, 0));
    Run(0.85);
    EXPECT_GT(money->Position().y, 300);
    Run(0.2);
    EXPECT_FALSE(m_window->IsShow());
}

}  // namespace
