/*
 * Plays the heroes' tab from end to end: choosing a hero, dressing, healing, dismissing, pets and
 * the ways that lead there from other windows. A test changes the player on the server, calls
 * ShowHero so that the client hears of it, clicks, and calls Settle where an answer must come
 * back. The hero whom the tab shows is the state most tests turn on, since panels and buttons act
 * on that one. Heroes go by two numbers: the small table number used here, and the OnlyID that the
 * tab and the messages use.
 */
#include <gtest/gtest.h>

#include "Brisol/items/HeroEquips.h"
#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/PetMessages.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/roster/WQ_APetMgr.h"
#include "Brisol/roster/WQ_APetUI.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/GameLogicManager.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"
#include "server/Heroes.h"
#include "server/Pets.h"
#include "support/GameFixture.h"

namespace {

constexpr std::uint16_t kHealthPill = 5701;
// Indexes into a HeroEquips::Set, used to change single places of what a hero should wear.
constexpr int kBlade = 0, kBoots = 3;  // parts

/// What a player does in the heroes' tab, and what the server makes of it.
class WQ_GameMain_ProfileTest : public GameFixture {
protected:
    // The fixture's own set-up must run first, since the click needs a running game with its main
    // window.
    void SetUp() override {
        GameFixture::SetUp();
        Click("WQ_GameMain/Button_Profile");
    }
    static WQ_GameMain_ProfileLogic& Tab() { return *WQ_GameMain_ProfileLogic::GetInstance(); }
    // Takes the table number. The result is dereferenced at once, so the hero must still be among
    // the player's.
    static const CHero& Hero(std::uint16_t id) { return *GameHeroMgr::GetInstance()->FindHeroByCsvID(id); }
    /// Looks at a hero as a tap on its head does.
    void LookAt(std::uint16_t id) {
        // Heads are told apart by their hero's OnlyID and clicked through the message manager, not
        // looked up by a path.
        for (auto* head : Tab().GetRoot()->AllBelow<Entry_ProfileHeroIconCtrl>(false))
            if (head->OnlyHeroID == Hero(id).OnlyID())
                UIMessageManager::GetInstance()->OnClick(head->Owner());
        Frame();
        // A failed ASSERT leaves just this helper. The calling test goes on, so its later failures
        // may stem from here.
        ASSERT_EQ(Tab().CurOnlyHeroID(), Hero(id).OnlyID());
    }
    // Gives one piece and returns its own number, by which it can be told from other pieces of the
    // same item. It is read from the client's bag, so the item must have arrived there when Server
    // returns.
    std::int64_t Give(int itemId) {
        Server([itemId](Player& player) { player.Give(itemId, 1, false); });
        return GameMain::m_GameMainPlayer->GetBag()
            .GetItemByItemID(static_cast<std::uint16_t>(itemId))
            ->itembaseinfo.nOnlyInt;
    }
};

TEST_F(WQ_GameMain_ProfileTest, TheSheetShowsTheHeroThatIsTapped) {
    EXPECT_EQ(TextOf("WQ_GameMain_Profile/Label_HeroName"), "青衫客");
    // The label for justice belongs to the main hero, and the button for dismissal to the others.
    // Both must switch when hero 5 is tapped.
    EXPECT_TRUE(IsShown("WQ_GameMain_Profile/Label_RoleJustice"));
    EXPECT_FALSE(IsShown("WQ_GameMain_Profile/Button_DissolveHero"));
    LookAt(5);
    EXPECT_EQ(TextOf("WQ_GameMain_Profile/Label_HeroName"), "萧寒山");
    EXPECT_FALSE(IsShown("WQ_GameMain_Profile/Label_RoleJustice"));
    EXPECT_TRUE(IsShown("WQ_GameMain_Profile/Button_DissolveHero"));
    // What has changed is shown, and the hero stays.
    Server([](Player& player) {
        // The list counts from 0, so heroes[4] is the hero with number 5 who is being looked at.
        player.heroes[4].nLevel = 12;
        player.ShowHero(player.heroes[4]);
    });
    EXPECT_EQ(TextOf("WQ_GameMain_Profile/Label_Level"), "12");
    Click("WQ_GameMain/Button_Home");
    Click("WQ_GameMain/Button_Profile");
    // Leaving the tab forgets the choice: it opens with the main hero again, not with number 5.
    EXPECT_EQ(TextOf("WQ_GameMain_Profile/Label_HeroName"), "青衫客");
}

TEST_F(WQ_GameMain_ProfileTest, AttributesAreShownOfThoseToWhomTheyAreOpen) {
    constexpr int kRecruit = 5, kOther = 4;
    Server([](Player& player) {
        // Level 3 is too low for the recruit's attributes to be open. Hero 4 keeps his level and
        // serves as the counterpart.
        player.heroes[4].nLevel = 3;
        player.ShowHero(player.heroes[4]);
    });
    Click("WQ_GameMain_Profile/Button_Attribute");
    LookAt(kOther);
    EXPECT_TRUE(IsShown("WQ_Profile_Attribute/Button_Confirm"));
    LookAt(kRecruit);
    EXPECT_FALSE(IsShown("WQ_Profile_Attribute/Button_Confirm"));  // the server would take no points for him
}

TEST_F(WQ_GameMain_ProfileTest, WhomOneHasLookedAtClosesNoWay) {
    constexpr int kMeridians = 1004, kYoungest = 5;
    LookAt(kYoungest);
    // Makes sure that the way would be closed if it were judged by the hero last looked at.
    // Otherwise the jump below would prove nothing.
    ASSERT_FALSE(Tab().IsMenuUnlocked(eSystemLimit_wq_OpenType::eOpenType_HeroVein, false));
    Click("WQ_GameMain/Button_Home");
    WQ_JumpToLogic::GetInstance()->ShowInfo(kMeridians);
    Frame();
    Click("WQ_JumpTo/Button_Jump");
    EXPECT_TRUE(IsShown("WQ_Profile_Vein"));  // of the main hero, whom the tab shows then
}

TEST_F(WQ_GameMain_ProfileTest, NorTheWayFromAPillInTheBag) {
    constexpr int kRecruit = 5, kStrengthPill = 5702;
    Server([](Player& player) {
        // The bag is emptied so that the pill is its one entry. The click on the entry names no
        // item and could hit another one.
        for (SCharItem& item : player.bag)
            if (!item.IsNull()) player.TakeFrom(item, item.itembaseinfo.ustItemCount);
        player.Give(kStrengthPill, 1, false);
        player.heroes[4].nLevel = 3;
        player.ShowHero(player.heroes[4]);
    });
    LookAt(kRecruit);
    Click("WQ_GameMain/Button_Pack");
    Click("WQ_GameMain_Pack/RadioButton_Elixir");
    Click("WQ_GameMain_Pack/Entry_PackItem(Clone)");
    Click("WQ_OtherItemTips/Button_Restore_Use");
    EXPECT_TRUE(IsShown("WQ_Profile_DanYao"));  // of the main hero, who may take it
}

TEST_F(WQ_GameMain_ProfileTest, ATaskLeadsToTheStarsOfTheMainHero) {
    // The same number names the variable on the server and the task that QuestWay follows.
    constexpr int kAskTheStars = 3033;
    Server([](Player& player) {
        player.MainHero().nLevel = 20;
        player.ShowHero(player.MainHero());
        player.SetVariable(kAskTheStars, 1);
    });
    QuestWay::Follow(kAskTheStars);
    Frame();
    EXPECT_EQ(TextOf("WQ_Hero_MingGe/Label_HeroName"), "青衫客");
}

TEST_F(WQ_GameMain_ProfileTest, AHeroIsDressed) {
    Server([](Player& player) {
        // Hero 2 starts with nothing on, so whatever is worn later comes from the pieces given
        // here.
        player.heroes[1].vEquip = {};
        player.ShowHero(player.heroes[1]);
    });
    const std::int64_t plain = Give(401);
    Give(402);
    LookAt(2);
    Click("WQ_GameMain_Profile/Button_Weapon");
    EXPECT_EQ(TextOf("WQ_GameMain_Profile/Label_SelectorTitle"), "武器");
    Click("WQ_GameMain_Profile/Button_Equip");  // the best one is chosen already
    Settle();
    EXPECT_FALSE(IsShown("WQ_GameMain_Profile/Panel_Selector"));
    const CHero& hero = Hero(2);
    const SCharItem* worn = hero.GetHeroEquipByPart(enumTovu_Equip::eWeaponPart);
    ASSERT_TRUE(worn);
    // Item 402 is the better weapon, so the piece worn must not be the plain one.
    EXPECT_NE(worn->itembaseinfo.nOnlyInt, plain);
    // A piece is either in the bag or on a hero. Once worn, it must be gone from the bag.
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetBag().GetItemByOnlyeID(worn->itembaseinfo.nOnlyInt), nullptr);

    // Of two quick changes the second keeps the first.
    const std::int64_t boots = Give(427);
    HeroEquips::Set set = HeroEquips::Wanted(hero);
    set[kBlade] = plain;
    HeroEquips::Wear(hero, set);
    // Wear sends a whole set, and no answer has come yet. Wanted must already hold the blade just
    // asked for, or this second set would put the old one back.
    set = HeroEquips::Wanted(hero);
    set[kBoots] = boots;
    HeroEquips::Wear(hero, set);
    Settle();
    EXPECT_EQ(HeroEquips::Wanted(hero)[kBlade], plain);
    EXPECT_EQ(hero.GetHeroEquipByPart(enumTovu_Equip::eWeaponPart)->itembaseinfo.nOnlyInt, plain);

    // The mark on the weapon's place says that the bag holds something better. It is there now
    // because the plain blade is worn and the better one lies in the bag.
    const auto hasDot = [] {
        return Finger::Find("WQ_GameMain_Profile/Button_Weapon")->Child("Sprite_TiShi")->ActiveSelf();
    };
    EXPECT_TRUE(hasDot());
    Click("WQ_GameMain_Profile/Button_AutoEquip");
    Settle();
    EXPECT_FALSE(hasDot());
    Tips();
    // Nothing better can be put on any more, so the second click tells what is lacking for a piece
    // that would be better: here 6 levels and 21 points.
    Click("WQ_GameMain_Profile/Button_AutoEquip");
    const std::vector<std::string> tips = Tips();
    ASSERT_EQ(tips.size(), 1u);
    EXPECT_NE(tips[0].find("银丝软甲[-]更好，但还差6级、21点根骨"), std::string::npos) << tips[0];
    // That better piece is no weapon. For this place the search comes back empty, as the best
    // blade is on again.
    EXPECT_EQ(HeroEquips::FindBetter(hero, enumTovu_Equip::eWeaponPart), nullptr);
    EXPECT_NE(hero.GetHeroEquipByPart(enumTovu_Equip::eWeaponPart)->itembaseinfo.nOnlyInt, plain);

    // Whoever asks for a piece in the bag gets that one, not the best.
    HeroEquips::Offer(*CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(401), plain);
    Click("WQ_GameMain_Profile/Button_Equip");
    Settle();
    EXPECT_EQ(hero.GetHeroEquipByPart(enumTovu_Equip::eWeaponPart)->itembaseinfo.nOnlyInt, plain);
}

TEST_F(WQ_GameMain_ProfileTest, APillGoesToTheHeroWhoIsLookedAt) {
    Server([](Player& player) {
        for (TOVUHeroInfo& hero : player.heroes) {
            hero.ustHealthState = 40;
            player.ShowHero(hero);
        }
    });
    const std::int64_t pills = GameMain::m_GameMainPlayer->GetItemCount(kHealthPill);
    Click("WQ_GameMain_Profile/Button_CureHero");
    // The panel was opened for the hero shown before. Tapping another head must move it to hero 3,
    // whose name stands in the title.
    LookAt(3);
    EXPECT_EQ(TextOf("WQ_GameMain_Profile/Label_SelectorElixirTitle"), "石破岳");
    Click("WQ_GameMain_Profile/Button_UseItem");
    EXPECT_FALSE(CanClick("WQ_GameMain_Profile/Button_UseItem"));  // until the answer
    Settle();
    // One pill brings 20: hero 3 goes from 40 to 60, hero 1 stays at 40, and a single pill is
    // gone.
    EXPECT_EQ(Hero(3).GetHealth(), 60);
    EXPECT_EQ(Hero(1).GetHealth(), 40);
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetItemCount(kHealthPill), pills - 1);
    EXPECT_EQ(TextOf("WQ_GameMain_Profile/Label_SelectorStatusVar"), "健康：60/100");
    Click("WQ_GameMain_Profile/Button_CloseSelectorElixir");

    // Who is too far above the main hero takes no pills for experience.
    Server([](Player& player) {
        // Exactly three levels above the main hero is already too much. heroes[2] is number 3, who
        // is still the one shown.
        player.heroes[2].nLevel = static_cast<std::uint16_t>(player.Level() + 3);
        player.ShowHero(player.heroes[2]);
    });
    Tips();
    Click("WQ_GameMain_Profile/Button_AddExperience");
    EXPECT_EQ(Tips(), std::vector<std::string>{"等级不能超过主角3级"});
    EXPECT_FALSE(IsShown("WQ_GameMain_Profile/Panel_SelectorElixir"));
}

TEST_F(WQ_GameMain_ProfileTest, TheHeroThatWasAskedAboutIsDismissed) {
    // Kept for later, because Hero(5) can't be asked once he is gone.
    const std::int64_t gone = Hero(5).OnlyID();
    LookAt(5);
    Click("WQ_GameMain_Profile/Button_DissolveHero");
    // Moves the tab to hero 4 before the answer. Yes must still dismiss number 5, about whom the
    // question was asked.
    Tab().ShowProfile(Hero(4).OnlyID());  // while the question is open
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_EQ(GameHeroMgr::GetInstance()->FindHero(gone), nullptr);
    EXPECT_EQ(Tab().CurOnlyHeroID(), Hero(4).OnlyID());

    // The squad stays together, and so do heroes who still wear something.
    Tips();
    LookAt(2);
    Click("WQ_GameMain_Profile/Button_DissolveHero");
    EXPECT_FALSE(IsShown("MessageBox"));  // what can't be isn't asked about
    EXPECT_EQ(Tips(), std::vector<std::string>{"侠客正在阵中，不能遣散"});
    Server([](Player& player) { player.SetVariable(3003, 3); });  // the quest with which she has joined
    // The button goes as soon as the variable changes, without another tap on her head.
    EXPECT_FALSE(IsShown("WQ_GameMain_Profile/Button_DissolveHero"));
    LookAt(4);
    Click("WQ_GameMain_Profile/Button_DissolveHero");
    Click("MessageBox/Button_Yes");
    Settle();
    // This time the dismissed hero is the one on show, so the tab falls back to the main hero.
    EXPECT_EQ(Tab().CurHero(), GameHeroMgr::GetInstance()->GetMainHero());
}

TEST_F(WQ_GameMain_ProfileTest, APetIsSummonedAndRises) {
    Click("WQ_GameMain_Profile/Button_APet");
    EXPECT_NE(TextsOf("WQ_GameMain_Profile/Panel_SelectorAPet").find("空闲"), std::string::npos);
    Click("WQ_GameMain_Profile/Button_Summon");
    Settle();
    Click("WQ_GameMain_Profile/Button_CloseSelectorAPet");
    Click("WQ_GameMain_Profile/Button_APet_Show");
    Settle();
    EXPECT_FALSE(IsShown("WQ_GameMain_Profile/Button_APet_Show"));

    Click("WQ_GameMain_Profile/Button_APet");
    EXPECT_NE(TextOf("WQ_APet/Label_APetName").find("雪狐"), std::string::npos);
    EXPECT_FALSE(CanClick("WQ_APet/Button_Change"));  // there is no other
    Click("WQ_APet/Button_Upgrade_Level");
    EXPECT_EQ(TextOf("WQ_APet/Label_UpgradeLevel_NowLevel"), "等级 1");
    const std::string now = TextOf("UpgradeLevel_BastAtt1/Label_Now");
    // The value in the upgrade panel must also stand in the pet's own table. The space behind it
    // keeps 12 from being found at the start of 120.
    EXPECT_NE(TextsOf("WQ_APet/Table_BaseAtt").find(now + " "), std::string::npos) << now;
    Tips();
    Click("WQ_APet/Button_UpgradeLevel_Submit");
    EXPECT_EQ(Tips(), std::vector<std::string>{"材料不足"});
    // The refusal leads on to the jump window, which is put away before the clicks go on.
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_JumpTo, false);
    Server([](Player& player) { player.Give(109, 100, false); });
    // The panel is open all the while and must take up the new count by itself. The brackets
    // belong to the colour marks around the number held.
    EXPECT_NE(TextOf("WQ_APet/Label_NeedItemCount").find("]100[-]/"), std::string::npos);
    Click("WQ_APet/Button_UpgradeLevel_Submit");
    Settle();
    EXPECT_EQ(TextOf("WQ_APet/Label_UpgradeLevel_NowLevel"), "等级 2");
    Click("WQ_APet/Button_CloseMask_Upgrade");

    Click("WQ_APet/Button_UnWear");
    Settle();
    EXPECT_FALSE(Finger::Find("WQ_APet/Button_UnWear")->Get<Button>()->Enabled());  // nobody has it now
    Click("WQ_APet/Button_CloseMask");
    EXPECT_FALSE(IsShown("WQ_GameMain_Profile/Button_APet_Hide"));
    // The test clicks the button for showing once. The second message comes from taking the pet
    // off, which puts away a pet that is out.
    EXPECT_EQ(m_server.Received(Msg_C_S_Req_TOVU_APet_Show::kMsg.type).size(), 2u);  // shown, and put away
}

TEST_F(WQ_GameMain_ProfileTest, WhatTheNextGradeOfAPetBringsHasComeThen) {
    Click("WQ_GameMain_Profile/Button_APet");
    Click("WQ_GameMain_Profile/Button_Summon");
    Settle();
    Click("WQ_GameMain_Profile/Button_CloseSelectorAPet");
    Click("WQ_GameMain_Profile/Button_APet");
    // Enough to pay for all five grades of the loop without another gift.
    Server([](Player& player) { player.Give(110, 900, false); });
    Click("WQ_APet/Button_Upgrade_GradeLevel");
    const auto text = [this](const std::string& label) {
        return TextOf("WQ_APet/Label_UpgradeGradeLevel_" + label);
    };
    int learned = 0;
    for (int i = 0; i < 5; ++i) {
        // What the panel promises is noted before the click and must be the present state after
        // it.
        const std::string grade = text("Next"), strength = text("BastAtt1_Next");
        const bool isLearnt = text("TianFu2_Name") == grade;
        Click("WQ_APet/Button_UpgradeGradeLevel_Submit");
        Settle();
        EXPECT_EQ(text("Now"), grade);
        EXPECT_EQ(text("BastAtt1_Now"), strength);
        // If the second label bore the next grade's name before the step, the first must bear it
        // afterwards. In the first round the first label bears it in either case.
        EXPECT_EQ(text("TianFu1_Name") == grade, isLearnt || i == 0) << grade;
        learned += isLearnt;
    }
    // Two of the five steps bring something learnt. Without this count the loop could pass with
    // none at all.
    EXPECT_EQ(learned, 2);
    EXPECT_FALSE(IsShown("WQ_APet/UpgradeNeedItem"));  // there is nothing more to pay for
}

TEST_F(WQ_GameMain_ProfileTest, PetsAreTakenOffOnceWhenTheServerClosesThem) {
    Click("WQ_GameMain_Profile/Button_APet");
    Click("WQ_GameMain_Profile/Button_Summon");
    Settle();
    // Closes the pets through the client's settings while one of them is worn.
    GameLogicManager::GetInstance()->ModuleCfg().Analyze("apet_close|1");
    const auto asked = [this] { return m_server.Received(Msg_C_S_Req_TOVU_APet_Wear::kMsg.type).size(); };
    const std::size_t before = asked();
    // Three new pets are three separate pieces of news, each of which could set off the request to
    // take the worn one off. It may go out just once.
    for (int i = 0; i < 3; ++i) Server([i](Player& player) { AddPet(player, 2 + i); });
    Settle();
    EXPECT_EQ(asked(), before + 1);
    EXPECT_FALSE(IsShown("WQ_GameMain_Profile/Button_APet"));
    EXPECT_FALSE(IsShown("WQ_GameMain_Profile/Panel_SelectorAPet"));
}

TEST_F(WQ_GameMain_ProfileTest, JusticeIsToldAndShown) {
    Tips();
    Server([](Player& player) { player.Give(6, 7); });
    // The hero starts at 60, and item 6 adds 7 to it.
    EXPECT_EQ(TextOf("WQ_GameMain_Profile/Label_RoleJustice"), "67");
    const std::vector<std::string> tips = Tips();
    // Counts the one tip instead of comparing the whole list, so other tips may stand beside it,
    // but this one must not come twice.
    EXPECT_EQ(std::count(tips.begin(), tips.end(), "正义值增加7"), 1);
}

TEST_F(WQ_GameMain_ProfileTest, PillsShortenABreakthrough) {
    const CHero* hero = nullptr;
    for (const CHero* one : GameHeroMgr::GetInstance()->GetHeroList())
        if (one->BreachMiJiID() != 0) hero = one;
    ASSERT_TRUE(hero);
    LookAt(hero->HeroID());
    Tab().ShowElixirSelector(emDanYaoShowType::eType_TuPo);
    Frame();
    const std::int64_t left = WQ_SkillTool::GetBreachTime(*hero).left;
    EXPECT_EQ(TextOf("WQ_GameMain_Profile/Label_SelectorBreakVar"), LogicCommon::GetTimeSpanString(left));
    Click("WQ_GameMain_Profile/Button_UseItem");
    Settle();
    // A pill takes off at least 1800, and the time may run on besides, hence "at most". With 5000
    // left no more than 3200 may remain, with 1000 left nothing.
    EXPECT_LE(WQ_SkillTool::GetBreachTime(*hero).left, std::max<std::int64_t>(left - 1800, 0));
    Server([hero](Player& player) {
        TOVUHeroInfo& info = *player.FindHero(hero->OnlyID());
        // Ends the breakthrough on the server. With nothing left to shorten, the panel must close
        // by itself.
        info.ustBreachMiJiID = 0;
        player.ShowHero(info);
    });
    EXPECT_FALSE(IsShown("WQ_GameMain_Profile/Panel_SelectorElixir"));
}

TEST_F(WQ_GameMain_ProfileTest, ASmallCardTellsWhoCarriesAPet) {
    SceneObject* card = SceneObject::Create("card");
    // The card is built by hand, without a window. The labels must hang below it before Bind is
    // called, as the cell reads and writes them.
    for (const char* label : {"Label_APetName", "Label_MasterName"})
        SceneObject::Create(label, card)->Add<Label>();
    auto* cell = card->Add<Item_APet_SMallIconCtrl>();
    cell->Bind();
    const std::int64_t pet = WQ_APetMgr::Instance()->GetAPetDatas().front()->n64APetOnlyID;
    cell->ShowAPet(pet, false);
    EXPECT_EQ(cell->GetLabel_MasterNameObject()->Text(), "空闲");
    // The pet is handed over by a plain message, with no window involved. ShowAPet is then called
    // again so that the card shows its new master.
    Send(Msg_C_S_Req_TOVU_APet_Wear{pet, Hero(3).OnlyID()});
    Settle();
    cell->ShowAPet(pet, false);
    EXPECT_NE(cell->GetLabel_MasterNameObject()->Text().find("石破岳"), std::string::npos);
    EXPECT_NE(cell->GetLabel_APetNameObject()->Text().find("雪狐"), std::string::npos);
    // The card belongs to no window, so the test removes it itself.
    SceneObject::Destroy(card);
}

}  // namespace
