/*
 * Finds out which equipment in the bag beats what the player wears. UpdateBetterItemData rebuilds
 * the map of better pieces from the worn items and the bag, and IsHaveBetterItem answers from that
 * map until the next rebuild.
 */
#include "Brisol/items/PackData.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"

PackData* PackData::GetInstance() {
    static PackData* s_instance = new PackData;
    return s_instance;
}

bool PackData::IsItemReqProfession(const CItemCommon* item, std::int32_t profession) {
    const auto* equip = dynamic_cast<const CItemEquip*>(item);
    return equip && profession >= 0 && profession < std::ssize(equip->abEquipProfessionReq) &&
           equip->abEquipProfessionReq[static_cast<std::size_t>(profession)] != 0;
}

// Without a player the earlier result stays.
void PackData::UpdateBetterItemData() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    m_mapBetterItem.clear();
    const auto definition = [](const SCharItem& item) {
        return item.IsNull()
                   ? nullptr
                   : CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(item.itembaseinfo.ustItemID);
    };
    // The strongest power met so far by part, first filled from the worn pieces. A part with
    // nothing on it starts at 0.
    std::map<std::int32_t, std::uint32_t> best;
    const auto& worn = player->Record().visual.equipitem;
    for (std::size_t part = 0; part < worn.size(); ++part)
        if (const CItemEquip* equip = definition(worn[part]))
            best[static_cast<std::int32_t>(part)] = FightPower(worn[part], *equip);
    const auto bag = player->GetBag().GetPackItems();
    for (std::size_t place = 0; place < bag.size(); ++place) {
        const CItemEquip* equip = definition(bag[place]);
        if (!equip || player->GetData(TYPE_EXP) < equip->nNeedExp) continue;
        const std::uint32_t power = FightPower(bag[place], *equip);
        std::uint32_t& known = best[equip->ustCanEquipPart];
        // A tie keeps the earlier piece. With 50 worn and 60, 60 and 70 in the bag, the map ends
        // with the place of the 70.
        if (power <= known) continue;
        known = power;
        m_mapBetterItem[equip->ustCanEquipPart] = static_cast<std::uint32_t>(place);
    }
}
