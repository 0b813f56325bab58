/*
 * Plays the care of heroes through the windows as a player would: equipment, attribute points,
 * skills, meridians, stones and talents. Most steps go through Ask, which clicks, checks that the
 * button is locked, waits for the answer and then lets CompareWith hold the client's copies
 * against the server's player. Steps that open a window, are refused or take more time use Click
 * and Settle, and compare by hand where it matters. The order of the clicks counts, since each
 * window is reached from the one before.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/UICommon.h"
#include "server/Heroes.h"
#include "support/GameFixture.h"

namespace {

// Turns a record into the bytes it would have in a message, so that two records can be compared
// whole without an operator for each type. A difference shows only in what WriteBody writes.
template <typename T>
Bytes BytesOf(const T& record) {
    Bytes bytes;
    WriteBody(record, bytes);
    return bytes;
}

/// A master, to whom every feature is open, cares for heroes and things. After each step the client's copies
/// are what the server keeps, however quick the finger was.
class CareOfHeroesTest : public GameFixture {
protected:
    const char* Account() const override { return "zongshi"; }
    void SetUp() override {
        GameFixture::SetUp();
        Click("WQ_GameMain/Button_Profile");
    }
    /// Presses a button that asks the server, which can't be pressed again until the answer.
    void Ask(const std::string& button) {
        // Names the button in failures reported from inside CompareWith, which many steps share.
        SCOPED_TRACE(button);
        Click(button);
        // This has to be checked before Settle, because the answer unlocks the button again.
        EXPECT_FALSE(CanClick(button));
        Settle();
        Server([](Player& player) { CompareWith(player); });
    }
    static void CompareWith(Player& player) {
        const LocalPlayer& me = *GameMain::m_GameMainPlayer;
        for (const int amount : {1, 2, 3, 4, 5, 6, 20, 107})
            EXPECT_EQ(UICommon::GetItemCount(amount), player.Count(amount)) << amount;
        const auto bag = me.GetBag().GetPackItems();
        // Stops here if the sizes differ, since the loop below uses the client's size to index the
        // server's bag.
        ASSERT_EQ(std::ssize(bag), player.BagSize());
        for (std::size_t i = 0; i < bag.size(); ++i) {
            const SCharItem &mine = bag[i], &kept = player.bag[i];
            // Two empty places count as equal, whatever else their records still hold.
            EXPECT_TRUE((mine.IsNull() && kept.IsNull()) || BytesOf(mine) == BytesOf(kept)) << "place " << i;
        }
        const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
        EXPECT_EQ(heroes.GetBattleHeroList(), player.squad);
        // Each hero is copied on purpose: the lines below change the record, and the server's own
        // must stay as it is.
        for (TOVUHeroInfo hero : player.heroes) {
            // An id of 0 marks an empty place among the heroes.
            if (hero.nOnlyHeroID == 0) continue;
            const CHero* mine = heroes.FindHero(hero.nOnlyHeroID);
            ASSERT_TRUE(mine);
            UpdateFightData(player, hero);
            hero.nFight = mine->m_HeroInfo.nFight;  // the client adds it up
            EXPECT_EQ(BytesOf(mine->m_HeroInfo), BytesOf(hero)) << hero.ustHeroCsvID;
        }
        EXPECT_EQ(BytesOf(me.Features().m_sMingGeBag), BytesOf(player.record.otherdataclient_9.m_sMingGeBag));
    }
    static const CHero& Hero() { return *GameHeroMgr::GetInstance()->GetMainHero(); }
};

TEST_F(CareOfHeroesTest, APointOfAnAttributeCountsForWhatItGives) {
    constexpr int kPoints = 100;
    for (std::size_t i = 0; i < 4; ++i) {
        // Read anew in each round, because the points of earlier rounds stay on the hero.
        const std::uint32_t before = Hero().GetFighting();
        Server([i](Player& player) {
            player.MainHero().ustBaseAttrAddPoint[i] += kPoints;
            UpdateFightData(player, player.MainHero());
            player.ShowHero(player.MainHero());
        });
        // Otherwise the best piece of equipment would make its hero weaker.
        const float worth = LogicCommon::GetFightByBaseAttType(static_cast<std::int32_t>(i), kPoints);
        // The estimate may differ from the real gain by a quarter: a worth of 100 passes for gains
        // from 80 (100 / 80 = 1.25) to about 133 (100 / 133 = 0.75). No gain at all divides by
        // zero and fails too.
        EXPECT_NEAR(worth / static_cast<float>(Hero().GetFighting() - before), 1, 0.25) << i;
    }
}

TEST_F(CareOfHeroesTest, ClothesAndPoints) {
    // Puts on the best equipment first, so that there is a weapon to take off and put on again
    // below.
    Ask("WQ_GameMain_Profile/Button_AutoEquip");
    Click("WQ_GameMain_Profile/Button_Weapon");
    Ask("WQ_GeneralItemTipsBox/Button_Equip_Takeoff");
    Click("WQ_GameMain_Profile/Button_Weapon");
    Ask("WQ_GameMain_Profile/Button_Equip");
    EXPECT_NE(Hero().GetEquipIDByPart(enumTovu_Equip::eWeaponPart), 0);

    const std::int32_t strength = Hero().GetBaseAttributeEx(0);
    Click("WQ_GameMain_Profile/Button_Attribute");
    // The three presses are only gathered; Confirm sends them in one request, which is why these
    // are clicks and not Ask.
    for (int i = 0; i < 3; ++i) Click("WQ_Profile_Attribute/Button_AddBaseAttri1");
    Ask("WQ_Profile_Attribute/Button_Confirm");
    EXPECT_EQ(Hero().GetBaseAttributeEx(0), strength + 3);
    Click("WQ_Profile_Attribute/Button_BaseAttr_Restore");
    Ask("WQ_Profile_DanYao/Button_Use");

    // With a full bag everything stays on.
    Click("WQ_Profile_DanYao/Button_Close");
    Click("WQ_Profile_Attribute/Button_Close");
    // Fills the bag to the last place, so that a piece taken off has nowhere to go. The loop
    // relies on Give using up places.
    Server([](Player& player) {
        while (player.FreePlaces() > 0) player.Give(401, 1, false);
    });
    Click("WQ_GameMain_Profile/Button_Armor");
    // Throws away earlier tips, so that the check below sees only the refusal.
    Tips();
    Click("WQ_GeneralItemTipsBox/Button_Equip_Takeoff");
    Settle();
    EXPECT_EQ(Tips(), std::vector<std::string>{"背包已满"});
    Server([](Player& player) { CompareWith(player); });
}

TEST_F(CareOfHeroesTest, ManualsAndMeridians) {
    Click("WQ_GameMain_Profile/Button_HeroSkill");
    Click("WQ_Profile_Skill/Button_ShowSkillBooks");
    Ask("WQ_Profile_SkillBook/Button_Learn");
    Click("WQ_Profile_Skill/Entry_ProfileSkill(Clone)");
    Click("WQ_Profile_SkillInfo/Button_SkillUpgrade");
    // Nine upgrades bring the skill to the end of its first layer, and only then can it break
    // through to the next.
    for (int step = 1; step < 10; ++step) Ask("WQ_Profile_SkillLevelUp/Button_SKUP");
    Ask("WQ_Profile_SkillLevelUp/Button_SKBreak");
    // The breakthrough takes time. The server's clock is moved on by an hour, and the client then
    // gets 1.2 seconds and another exchange of messages before the label is read as second layer,
    // first degree.
    m_server.Play([](Game& game) { game.Advance(std::chrono::hours(1)); });
    Settle();
    Run(1.2);
    Settle();
    EXPECT_EQ(TextOf("WQ_Profile_SkillLevelUp/Label_SKUP_CurPJ"), "二层一重");
    // The end of the breakthrough came without a button, so Ask has not compared the two sides
    // after it.
    Server([](Player& player) { CompareWith(player); });
    Click("WQ_Profile_SkillLevelUp/Button_CloseMake");
    Click("WQ_Profile_SkillInfo/Button_CloseMake");
    Click("WQ_Profile_Skill/Button_Close");

    Click("WQ_GameMain_Profile/Button_HeroVein");
    Ask("WQ_Profile_Vein/Button_UnlockVein");
    Click("WQ_Profile_Vein/Button_UpgradeVein");
    Ask("WQ_Profile_VeinAcupoint/Button_Upgrade");
}

TEST_F(CareOfHeroesTest, StonesTalentsAndTheBook) {
    Click("WQ_GameMain_Profile/Button_MingGe");
    Click("WQ_Hero_MingGe/Button_GetMingGe");
    Click("WQ_Hero_MingGe_Shop/Button_TanMai_Multi");
    // The first draw is a plain click with time to play out; the repeat button is used only after
    // that.
    Run(1.5);
    Settle();
    Ask("WQ_Hero_MingGe_Shop/Button_RepeatMulti");
    Click("WQ_Hero_MingGe_Shop/Button_ResultMulti");
    Click("WQ_Hero_MingGe_Shop/Button_Close");
    Click("WQ_Hero_MingGe/HeroMingGe1");
    Ask("WQ_Hero_MingGe/Button_Equip");
    Click("WQ_Hero_MingGe/HeroMingGe1");
    Click("WQ_Hero_MingGe/Button_QiangHua");
    Click("WQ_Hero_MingGe/Button_SelectMingGe");
    Ask("WQ_Hero_MingGe/Button_Intensify");
    // A single strengthening must bring the stone in the hero's first place to level 2.
    EXPECT_EQ(Hero().m_HeroInfo.sMingGe[0].ustLevel, 2);
    Click("WQ_Hero_MingGe/Button_CloseIntensify");
    Click("WQ_Hero_MingGe/Button_Close");

    Click("WQ_GameMain_Profile/Button_HeroTianFu");
    // A question may come before the request goes out, so the button can't be expected to be
    // locked at once as Ask demands. The comparison is therefore made by hand.
    Click("WQ_Hero_TianFu/Button_Reset");
    if (!Message().empty()) Click("MessageBox/Button_Yes");  // there was a rare one
    Settle();
    Server([](Player& player) { CompareWith(player); });
    Click("WQ_Hero_TianFu/Button_Close");
    Click("WQ_GameMain_Profile/Button_TianShu");
    Ask("WQ_Hero_TianShu/Button_UpLevel");
}

}  // namespace
