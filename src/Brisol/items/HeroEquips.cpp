/*
 * Picks equipment from the bag for a hero and keeps track of outfits that were asked for but not
 * yet answered. The lists come from Sorted, which filters the bag by part and a test and ranks by
 * power; WhyNot supplies the test, and FindBetter and MissingForBetter compare the lists with what
 * is worn. For changes, Wanted gives the set to start from, Wear records and sends the new one,
 * and Answered has to be called for each answer so that the record goes away.
 */
#include "Brisol/items/HeroEquips.h"

#include <chrono>
#include <map>

#include "Brisol/items/EquipTexts.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CHero.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/eString_client_EnumType.h"
#include "Brisol/ui/CommonTexts.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"

using enum eString_client_EnumType;

namespace {

// The last set asked for, how many requests still lack an answer, and when the last one was sent.
struct Asked {
    HeroEquips::Set set{};
    int unanswered = 0;
    std::chrono::steady_clock::time_point when;
};
std::map<std::int64_t, Asked> s_asked;  // by hero
std::int64_t s_offered = 0;

// A sect beyond the end of the table counts as allowed.
bool MayWear(const CHero& hero, const CItemEquip& equip) {
    const std::size_t sect = hero.m_HeroInfo.ustCamp;
    return sect >= equip.abEquipProfessionReq.size() || equip.abEquipProfessionReq[sect] != 0;
}

// Only attributes 0 to 3 count as conditions; other entries of sNeedWearPro are ignored by WhyNot
// and MissingForBetter.
bool IsBaseAttribute(const SAttributeData& need) {
    return need.stIndex >= 0 && need.stIndex <= 3;
}

/// Those that pass the test, the best first.
template <typename Test>
std::vector<const SCharItem*> Sorted(enumTovu_Equip part, Test test) {
    struct Entry {
        // Compared in ascending order, so values where more is better are negated: levels 40 and
        // 30 become -40 and -30, and 40 comes first. The piece's own ID comes last and settles
        // ties between otherwise equal pieces.
        std::tuple<int, int, int, int, std::int64_t> rank;
        const SCharItem* item;
    };
    std::vector<Entry> entries;
    if (const LocalPlayer* player = GameMain::m_GameMainPlayer)
        for (const SCharItem& item : player->GetBag().GetPackItems()) {
            const auto* equip =
                item.IsNull()
                    ? nullptr
                    : CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(item.itembaseinfo.ustItemID);
            if (equip && equip->ustCanEquipPart == static_cast<int>(part) && test(*equip))
                entries.push_back({{-equip->ustLevel, -equip->ustNeedWearLevel, equip->ustItemID,
                                    -item.CountAffixNum(), item.itembaseinfo.nOnlyInt},
                                   &item});
        }
    std::sort(entries.begin(), entries.end(), [](const Entry& a, const Entry& b) { return a.rank < b.rank; });
    // The pointers lead into the bag itself, so a list should be used at once and not kept over
    // changes to the bag.
    std::vector<const SCharItem*> items;
    for (const Entry& entry : entries) items.push_back(entry.item);
    // This sort is stable, so the rank above only decides between pieces of equal power.
    HeroEquips::SortHeroEquipsByPower(items);
    return items;
}

}  // namespace

void HeroEquips::SortHeroEquipsByPower(std::vector<const SCharItem*>& items) {
    // Works out the power once per piece rather than at every comparison.
    std::map<const SCharItem*, float> power;
    for (const SCharItem* item : items) power[item] = LogicCommon::GetEquipFighting(*item);
    std::stable_sort(items.begin(), items.end(),
                     [&power](const SCharItem* a, const SCharItem* b) { return power[a] > power[b]; });
}

// Gives the first obstacle in the order level, sect, attributes. Having exactly the needed value
// is enough.
eString_client_EnumType HeroEquips::WhyNot(const CHero& hero, const CItemEquip& equip) {
    if (hero.GetLevel() < equip.ustNeedWearLevel) return eEnumType_WQ_WearEquip_Condition_Err5;
    if (!MayWear(hero, equip)) return eEnumType_WQ_WearEquip_Condition_Err6;
    for (const SAttributeData& need : equip.sNeedWearPro)
        if (IsBaseAttribute(need) && need.fVar > hero.GetBaseAttribute(need.stIndex))
            return eEnumType_WQ_WearEquip_Condition_Err7;
    return eEnumType_None;
}

std::vector<const SCharItem*> HeroEquips::FilterHeroEquips(const CHero& hero, enumTovu_Equip ePart) {
    return Sorted(ePart, [&hero](const CItemEquip& equip) { return WhyNot(hero, equip) == eEnumType_None; });
}

// What can be worn now comes first, then what only lacks level or attributes. Each half is sorted
// by itself, so a stronger piece may stand behind a weaker one.
std::vector<const SCharItem*> HeroEquips::OfItsSect(const CHero& hero, enumTovu_Equip ePart) {
    std::vector<const SCharItem*> items = FilterHeroEquips(hero, ePart);
    const auto later = Sorted(ePart, [&hero](const CItemEquip& equip) {
        return MayWear(hero, equip) && WhyNot(hero, equip) != eEnumType_None;
    });
    items.insert(items.end(), later.begin(), later.end());
    return items;
}

const SCharItem* HeroEquips::FindBetter(const CHero& hero, enumTovu_Equip ePart) {
    const auto items = FilterHeroEquips(hero, ePart);
    if (items.empty()) return nullptr;
    // The list is sorted by power, so its first piece is the only one to compare. Equal power
    // isn't better; an empty part takes any piece.
    const SCharItem* worn = hero.GetHeroEquipByPart(ePart);
    const bool better =
        !worn || LogicCommon::GetEquipFighting(*items.front()) > LogicCommon::GetEquipFighting(*worn);
    return better ? items.front() : nullptr;
}

std::string HeroEquips::MissingForBetter(const CHero& hero) {
    const SCharItem* best = nullptr;
    // Starting at 0 lets only real improvements through. A piece of 130 over a worn one of 100
    // gains 30 and loses to a piece of 50 for an empty part.
    float gain = 0;
    for (std::size_t part = 0; part < kParts; ++part) {
        const SCharItem* worn = hero.GetHeroEquipByPart(static_cast<enumTovu_Equip>(part));
        const float now = worn ? LogicCommon::GetEquipFighting(*worn) : 0;
        for (const SCharItem* item : OfItsSect(hero, static_cast<enumTovu_Equip>(part)))
            if (const float more = LogicCommon::GetEquipFighting(*item) - now; more > gain) {
                best = item;
                gain = more;
            }
    }
    if (!best) return {};
    // Can't be null: Sorted only keeps items whose equipment entry was found.
    const auto& equip =
        *CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(best->itembaseinfo.ustItemID);
    std::string missing;
    const auto add = [&missing](const std::string& text) { missing += (missing.empty() ? "" : "、") + text; };
    // Level 40 needed and 37 reached gives 3; conditions already met add nothing. The attributes
    // below work the same way.
    if (const std::int32_t levels = equip.ustNeedWearLevel - hero.GetLevel(); levels > 0)
        add(UICommon::GetString(kText_Level, levels));
    for (const SAttributeData& need : equip.sNeedWearPro)
        if (const std::int32_t points =
                IsBaseAttribute(need) ? need.fVar - hero.GetBaseAttribute(need.stIndex) : 0;
            points > 0)
            add(UICommon::GetString(kText_MissingPoints, points,
                                    TableCommon::GetBaseAttriTitle(need.stIndex)));
    return UICommon::GetString(kText_BetterMissing, LogicCommon::GetItemColorName(equip.ustItemID) + "[-]",
                               missing);
}

// A request names the whole outfit. If a ring is changed before the answer about a new weapon is
// in, starting from the worn pieces would ask for the old weapon again, so the set last asked for
// is used. After five seconds without an answer the worn pieces count again; an empty part is 0.
HeroEquips::Set HeroEquips::Wanted(const CHero& hero) {
    constexpr std::chrono::seconds kLongest{5};
    const auto asked = s_asked.find(hero.OnlyID());
    if (asked != s_asked.end() && std::chrono::steady_clock::now() - asked->second.when < kLongest)
        return asked->second.set;
    Set set{};
    for (std::size_t part = 0; part < set.size(); ++part)
        if (const SCharItem* worn = hero.GetHeroEquipByPart(static_cast<enumTovu_Equip>(part)))
            set[part] = worn->itembaseinfo.nOnlyInt;
    return set;
}

void HeroEquips::Wear(const CHero& hero, const Set& set, Component* button) {
    Asked& asked = s_asked[hero.OnlyID()];
    // The count goes on from earlier requests, and a new entry starts at 0. Set and time are those
    // of the latest request.
    asked = {set, asked.unanswered + 1, std::chrono::steady_clock::now()};
    AskServer(button, Msg_C_S_Req_Tovu_Hero_WearEquip{hero.OnlyID(), set});
}

void HeroEquips::Offer(const CItemEquip& equip, std::int64_t itemOnlyId) {
    // Set only while LeadTo runs: what opens there can fetch it with TakeOffered, and an offer
    // nobody took is dropped afterwards.
    s_offered = itemOnlyId;
    LeadTo(eUI_WQ_GameMain_Profile, equip.ustCanEquipPart);
    s_offered = 0;
}
std::int64_t HeroEquips::TakeOffered() {
    // Reading it clears it, so an offer is taken once; 0 means that there is none.
    return std::exchange(s_offered, 0);
}

// An ID of 0 forgets all heroes. After two requests the first answer leaves a count of 1, so
// Wanted still gives the second set; the next answer removes the entry. An answer for a hero
// without an entry does nothing.
void HeroEquips::Answered(std::int64_t heroOnlyId) {
    if (heroOnlyId == 0) return s_asked.clear();
    const auto asked = s_asked.find(heroOnlyId);
    if (asked != s_asked.end() && --asked->second.unanswered <= 0) s_asked.erase(asked);
}
