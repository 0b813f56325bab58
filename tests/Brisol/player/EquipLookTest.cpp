/*
 * Loads the items of the built package and checks, for ids 0 to 999, that a model is found exactly
 * for weapons and armour. An id without an item gives -1.
 */
#include "Brisol/player/EquipLook.h"

#include <gtest/gtest.h>

#include "Brisol/player/CItemDetail.h"
#include "PellorEngine/ConfigPack.h"
#include "PellorEngine/IniManager.h"
#include "support/BuiltPackage.h"

namespace {

TEST(EquipLookTest, ArmourAndWeaponsOfTheContentAreSeen) {
    const BuiltPackage package;
    const auto items = Bundle::Read(PackageFolder() + "/ini.brevok");
    IniManager::GetInstance()->Add(2, &CItemDetail::CreateIni, "ini/item");
    ASSERT_TRUE(items && ReadIniPack(items->MainAsset()->bytes));
    int seen = 0;
    for (int id = 0; id < 1000; ++id) {
        const auto* item = CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(id);
        if (!item) continue;
        const auto place = static_cast<enumTovu_Equip>(item->ustCanEquipPart);
        const std::int32_t model = GetModelIDFromItem(id);  // who fights with fists holds nothing
        EXPECT_EQ(model > 0, place == enumTovu_Equip::eWeaponPart || place == enumTovu_Equip::eArmorPart)
            << item->strItemName;
        seen += model > 0;
    }
    // Without this lower bound the loop would also pass on a table that has no equipment in it.
    EXPECT_GE(seen, 12);
    EXPECT_EQ(GetModelIDFromItem(0), -1);
}

}  // namespace
