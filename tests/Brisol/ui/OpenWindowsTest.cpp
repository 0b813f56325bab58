/*
 * Opens real windows on top of each other and checks how they get along: who lies above whom, what
 * CloseTopWindow closes, and whether their widgets have the components they need. The order is
 * read from the depths of the panels: one window is over another if its lowest panel is above the
 * other's highest. Windows are reused between openings, so the order has to come from the latest
 * opening.
 */
#include <gtest/gtest.h>

#include "Brisol/ui/CloseTopWindow.h"
#include "Brisol/ui/GameUIManager.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Tween.h"
#include "support/TestPlayer.h"
#include "support/WindowFixture.h"

namespace {

class OpenWindowsTest : public WindowFixture {
protected:
    // The lowest and the highest depth of the panels in a part. Without a panel the pair stays
    // {INT_MAX, INT_MIN}, and IsOver is then true on whichever side the part stands.
    static std::pair<int, int> Depths(const SceneObject& part) {
        std::pair<int, int> depths{INT_MAX, INT_MIN};
        for (const Panel* panel : part.AllBelow<Panel>(true))
            depths = {std::min(depths.first, panel->Depth()), std::max(depths.second, panel->Depth())};
        return depths;
    }
    /// Whether all of the one lies over all of the other.
    static bool IsOver(const SceneObject* above, const SceneObject* below) {
        return Depths(*above).first > Depths(*below).second;
    }
};

TEST_F(OpenWindowsTest, EachLiesOverThoseBefore) {
    // Two of these windows occur in both orders, so no fixed depth for each window could pass.
    const std::pair<eAllUIs, eAllUIs> openings[] = {{eUI_WQ_Hero_MingGe, eUI_WQ_Profile_Tips},
                                                    {eUI_WQ_Hero_TianFu, eUI_WQ_JumpTo},
                                                    {eUI_WQ_GeneralItemTipsBox, eUI_WQ_JumpTo},
                                                    {eUI_WQ_JumpTo, eUI_WQ_Hero_TianFu}};
    for (const auto& [first, second] : openings) {
        Logic *below = Open(first), *above = Open(second);
        EXPECT_TRUE(IsOver(above->GetRoot(), below->GetRoot())) << second << " opened from " << first;
        // The question must lie over the window that was opened last, whichever that is.
        const SceneObject* question = Open(eUI_MessageBox)->GetRoot();
        EXPECT_TRUE(IsOver(question, above->GetRoot()));
        // Closed again, because the next pairs open some of the same windows and need a fresh
        // order.
        for (const eAllUIs type : {first, second, eUI_MessageBox}) FindLogic(type)->SetVisible(false);
    }
}

TEST_F(OpenWindowsTest, EscapeClosesThemHoweverTheirButtonLooks) {
    const TestPlayer player;
    for (const eAllUIs type : {eUI_WQ_SelectHeadIcon, eUI_WQ_Fight_BiWuDaHui, eUI_WQ_OtherItemTips}) {
        const Logic* window = Open(type);
        Frame();
        ASSERT_TRUE(window->IsShow());
        CloseTopWindow();
        // Gives a window that closes with a movement the time to finish it.
        Run(0.5);
        EXPECT_FALSE(window->IsShow()) << type;
    }
}

TEST_F(OpenWindowsTest, EscapeDoesntEndTheGame) {
    const Logic* window = Open(eUI_WQ_IdentityCheck);
    bool ends = false;
    // The button gets a handler that would tell of a click: CloseTopWindow must not press this one
    // on the player's behalf.
    UIMessageManager::GetInstance()->AddClickNotify(window->GetRoot()->Below("btn_Return"),
                                                    [&ends](SceneObject*) { ends = true; });
    CloseTopWindow();
    EXPECT_FALSE(ends);
}

TEST_F(OpenWindowsTest, AWindowMayBorrowAPartOfATab) {
    const Logic* tab = Open(eUI_WQ_GameMain_Profile);
    Logic* talents = Open(eUI_WQ_Hero_TianFu);
    SceneObject* part = tab->GetRoot()->Below("Panel_SelectorElixir");
    ASSERT_TRUE(part);
    // The tab was opened before the talents and lies below them; only this call lifts its part
    // above. A window opened later must still come out on top, so the raised depth has to count
    // for the next opening.
    GameUIManager::GetInstance()->RaisePart(*part);
    EXPECT_TRUE(IsOver(part, talents->GetRoot()));
    EXPECT_TRUE(IsOver(Open(eUI_WQ_Profile_Tips)->GetRoot(), part));
}

TEST_F(OpenWindowsTest, WidgetsCanDoWhatTheirTraitsSay) {
    // Nothing is added by hand here: the components must come with the opened window, or Get gives
    // null.
    EXPECT_TRUE(Open(eUI_WQ_HeroBattle)->GetRoot()->Below("HeroBattlePos1")->Get<DragItem>());
    EXPECT_TRUE(Open(eUI_WQ_Profile_SkillQueue)->GetRoot()->Below("Item_SkillQueue")->Get<DragItem>());
    EXPECT_TRUE(Open(eUI_WQ_Hero_MingGe_Shop)->GetRoot()->Below("Texture_Effect1")->Get<UIEffectCtrl>());
    EXPECT_TRUE(Open(eUI_MainBattle)->GetRoot()->Below("Label_MonsterUseSkill")->Get<Tween>());
}

}  // namespace
