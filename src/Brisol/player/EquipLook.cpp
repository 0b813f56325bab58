/*
 * Finds the models for equipment in two steps: the item's definition yields a resource name, and
 * the resource list yields that name's number. WornBy does this for a hero's weapon and armour
 * places and reports both, even when they are empty.
 */
#include "Brisol/player/EquipLook.h"

#include "Brisol/player/CHero.h"
#include "Brisol/player/CItemDetail.h"
#include "PellorEngine/resources/ResInfosResource.h"

namespace {

/// A thing without a shape: in its place the figure's own weapon would be seen.
constexpr std::string_view kEmptyHands = "am_fists";

std::int32_t ModelID(const std::string& name) {
    const ResInfoPtr info = name.empty() ? nullptr : ResInfosResource::GetResInfo(name, true);
    return info ? static_cast<std::int32_t>(info->nResID) : -1;
}

}  // namespace

std::int32_t GetModelIDFromItem(std::int32_t itemID) {
    constexpr std::string_view kWeapons[] = {kEmptyHands, kEmptyHands, "am_sabre", "am_sword",
                                             "am_staff"};  // by class
    constexpr std::string_view kIcon = "item_";
    const auto* item = CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(itemID);
    if (!item) return -1;
    std::string name;
    if (item->ustCanEquipPart == static_cast<std::uint16_t>(enumTovu_Equip::eWeaponPart)) {
        // A negative class counts as 0 and so shows fists; a class past the end of kWeapons leaves
        // the name empty, which ends as -1.
        const auto kind = static_cast<std::size_t>(std::max<std::int16_t>(item->stEquipClass, 0));
        // A model made for this one item goes before its class: item 120 of class 3 tries
        // "am_item_120", then "am_sword".
        if (const std::int32_t own = ModelID("am_item_" + std::to_string(itemID)); own >= 0) return own;
        if (kind < std::size(kWeapons)) name = kWeapons[kind];
    } else if (item->strIconInItemBag.starts_with(kIcon)) {
        // Icon "item_cap" at quality 2 gives "sm_cap_2". An icon without the prefix leaves the
        // name empty.
        name = "sm_" + item->strIconInItemBag.substr(kIcon.size()) + "_" + std::to_string(item->ustLevel);
    }
    return ModelID(name);
}

std::vector<WornPiece> WornBy(const CHero& hero) {
    constexpr std::pair<enumTovu_Equip, eComponent> kSeen[] = {
        {enumTovu_Equip::eWeaponPart, eComponent::eComponent_Attatch_Hand_r},
        {enumTovu_Equip::eArmorPart, eComponent::eComponent_SkinMesh_body}};
    std::vector<WornPiece> worn;
    for (const auto& [place, part] : kSeen) {
        const std::uint16_t item = hero.GetEquipIDByPart(place);
        const std::int32_t model = item != 0                              ? GetModelIDFromItem(item)
                                   : place == enumTovu_Equip::eWeaponPart ? ModelID(std::string(kEmptyHands))
                                                                          : -1;
        // WornPiece has 0 for nothing; cast as it is, -1 would become 4294967295.
        worn.push_back({part, static_cast<std::uint32_t>(std::max(model, 0))});
    }
    return worn;
}
