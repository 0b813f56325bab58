/*
 * Checks that items received one after another gather as rows of one box while it is open, and
 * that the list starts afresh after it was closed. The item table and the colours are loaded
 * before the box opens, because the rows show coloured names.
 */
#include <gtest/gtest.h>

#include "Brisol/items/GeneralGetItemTipsBoxLogic.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/tables/CColor_Configure.h"
#include "platform/io/Files.h"
#include "support/TestItems.h"
#include "support/WindowFixture.h"

namespace {

class GeneralGetItemTipsBoxTest : public WindowFixture {};

TEST_F(GeneralGetItemTipsBoxTest, ItemsGatherWhileTheBoxIsOpen) {
    TestItems items;
    items.Add<CItemCommon>(201, enumItemType::ITEMTYPE_OTHER, "铁");
    items.Add<CItemCommon>(202, enumItemType::ITEMTYPE_OTHER, "铜");
    CItemDetail::GetTheItemDetail()->Load(items.File());
    CColor_Configure::Instance()->LoadXML(AsText(*ReadFile(PROJECT_DIR "/content/config/color.xml")));
    auto* box = Open<GeneralGetItemTipsBoxLogic>();
    box->SetVisible(false);

    // The table has no item 999, so the box stays closed.
    box->AddGetItem(999, 1);
    EXPECT_FALSE(box->IsShow());
    // Iron comes twice and keeps two rows, 5 and 7, in the order of arrival, instead of one row of
    // 12.
    box->AddGetItem(201, 5);
    box->AddGetItem(202, 6);
    box->AddGetItem(201, 7);
    EXPECT_EQ(TextsOf("GeneralGetItemTipsBox/Grid"), "5\n[736659]铁\n6\n[736659]铜\n7\n[736659]铁\n");
    Click("GeneralGetItemTipsBox/Button_Close");
    EXPECT_FALSE(box->IsShow());
    box->AddGetItem(202, 8);
    EXPECT_EQ(TextsOf("GeneralGetItemTipsBox/Grid"), "8\n[736659]铜\n");
}

}  // namespace
