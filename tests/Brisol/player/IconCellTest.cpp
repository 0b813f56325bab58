/*
 * Checks how an item cell looks after UICommon has filled it from an item id, an item of a
 * character or the name of a picture. The cell is built from the real window styles, while the
 * items are made up in SetUp. Shown turns the visible parts into one line of text, so a single
 * comparison also catches a part that should have been hidden. The last test compares the count
 * with what the player holds and looks at its colour.
 */
#include <gtest/gtest.h>

#include "Brisol/tables/CColor_Configure.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/WindowStyles.h"
#include "platform/io/Files.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"
#include "support/TestItems.h"
#include "support/TestPlayer.h"
#include "support/WindowFixture.h"

namespace {

using enum IconLook::Count;

class IconCellTest : public WindowFixture {
protected:
    void SetUp() override {
        WindowFixture::SetUp();
        const WindowStyles styles(PROJECT_DIR "/content/ui/styles.xml");
        m_cell = styles.Make("cell", "cell", {}, Canvas::Get().Root());
        TestItems items;
        items.Add<CItemCommon>(1, enumItemType::ITEMTYPE_OTHER, "铜钱");
        items.Add<CItemCommon>(201, enumItemType::ITEMTYPE_OTHER, "铁", [](CItemCommon& item) {
            item.bExclusive2 = 1;
            item.ustLevel = 2;
            item.strIconInItemBag = "item_ore";
        });
        items.Add<CItemEquip>(401, enumItemType::ITEMTYPE_ARMOUR, "甲", [](CItemEquip& item) {
            item.ustNeedWearLevel = 12;
            item.strIconInItemBag = "item_armour";
        });
        CItemDetail::GetTheItemDetail()->Load(items.File());
    }
    /// The parts that can be seen, with what they say.
    std::string Shown() const {
        std::string text;
        for (std::size_t i = 0; i < m_cell->ChildCount(); ++i) {
            SceneObject* part = m_cell->Child(i);
            if (!part->ActiveSelf()) continue;
            // Cuts off the five characters of "base_", so "base_cnt" becomes "cnt". A part with a
            // shorter name would make substr throw.
            text += part->Name().substr(5);
            if (const Label* label = part->Get<Label>()) text += "=" + label->Text();
            // A visible sprite without a picture is listed by its name alone, as in "icon null".
            if (const Sprite* sprite = part->Get<Sprite>(); sprite && !sprite->SpriteName().empty())
                text += "=" + sprite->SpriteName();
            text += " ";
        }
        return text;
    }
    SceneObject* m_cell = nullptr;
};

TEST_F(IconCellTest, ShowsAnItemAsAsked) {
    UICommon::SetItemBaseIcon(m_cell, 201);
    EXPECT_EQ(Shown(), "qa=Icon_2 icon=item_ore ");
    // The cell isn't cleared between the calls, so each one also has to hide what the one before
    // has shown.
    UICommon::SetItemBaseIcon(m_cell, 201, {.nCount = 5, .eCount = Times, .bSelected = true});
    EXPECT_EQ(Shown(), "qa=Icon_2 icon=item_ore cnt=X5 select=select ");
    // Item 1 has no icon name: its icon part stays without a picture and the "null" part appears.
    UICommon::SetItemBaseIcon(m_cell, 1, {.bShowAdd = true});
    EXPECT_EQ(Shown(), "qa=Icon_1 icon null add=plus ");
    UICommon::ClearItemIcon(m_cell);
    EXPECT_EQ(Shown(), "null ");

    SCharItem armour;
    armour.itembaseinfo = {.ustItemID = 401, .nOnlyInt = 1, .ustItemCount = 1};
    // A number is asked for, yet a single piece shows none. The 12 is the level needed to wear the
    // armour.
    UICommon::SetItemBaseIcon(m_cell, armour, {.eCount = Number});
    EXPECT_EQ(Shown(), "qa=Icon_1 icon=item_armour reqlv=12 ");
    // Three affixes lift the frame of the same armour from Icon_1 to Icon_3.
    for (int i = 0; i < 3; ++i) armour.equipdata.sEquipAffixAttribute[i] = {1, 1};
    UICommon::SetItemBaseIcon(m_cell, armour);
    EXPECT_EQ(Shown(), "qa=Icon_3 icon=item_armour reqlv=12 ");
}

TEST_F(IconCellTest, APictureWithASign) {
    const auto look = [](std::int64_t count, bool plus) {
        return IconLook{.nCount = count, .eCount = Number, .bShowPlusSymbol = plus, .bShowMinusNumber = true};
    };
    UICommon::ClearItemIcon(m_cell);
    // A picture given by name has no quality, so the "qa" part stays hidden.
    UICommon::SetItemBaseIcon(m_cell, "fate_attack", look(5, true));
    EXPECT_EQ(Shown(), "icon=fate_attack cnt=+5 ");
    UICommon::SetItemBaseIcon(m_cell, "fate_attack", look(-2, true));
    EXPECT_EQ(Shown(), "icon=fate_attack cnt=-2 ");
    // A count of 0 is left out, not written as "0".
    UICommon::SetItemBaseIcon(m_cell, "fate_attack", {.nCount = 0, .eCount = Number});
    EXPECT_EQ(Shown(), "icon=fate_attack ");
}

TEST_F(IconCellTest, TellsWhetherThereIsEnough) {
    CColor_Configure::Instance()->LoadXML(AsText(ReadFile(PROJECT_DIR "/content/config/color.xml").value()));
    TestPlayer player;
    player.Give(201, 3);
    player.SetMoney(123456);
    const Label* count = m_cell->Child("base_cnt")->Get<Label>();
    const Color enough = CColor_Configure::Instance()->getColorex(ColorConfigure::CC_Meet_Color);
    const Color tooFew = CColor_Configure::Instance()->getColorex(ColorConfigure::CC_NotMeet_Color);
    // Only the tendency is checked, green for enough and red for too few, so the content may
    // change the shades.
    EXPECT_GT(enough.g, enough.r);
    EXPECT_GT(tooFew.r, tooFew.g);
    // The player holds 3 of the 5 asked for.
    UICommon::SetItemBaseIcon(m_cell, 201, {.nCount = 5, .eCount = Held});
    EXPECT_EQ(count->Text(), "3/5");
    EXPECT_EQ(count->Tint(), tooFew);
    // Item 1 stands for money, so the purse is compared: 123456 coins are 123两 and 456文, at 1000
    // coins to one 两, and the 50000 asked for are 50两.
    UICommon::SetItemBaseIcon(m_cell, 1, {.nCount = 50000, .eCount = Held});
    EXPECT_EQ(count->Text(), "123两456文/50两");
    EXPECT_EQ(count->Tint(), enough);
}

}  // namespace
