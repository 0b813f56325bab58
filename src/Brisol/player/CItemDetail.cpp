/*
 * Decodes an item file into definitions of the class that each record's type asks for, and answers
 * lookups by id, name, skill, status level, suit and group. Load reads the whole file into a local
 * list before it changes a member, so a damaged file leaves the earlier definitions in use. Add
 * then gives each definition to m_items, which owns it, while the other indexes hold plain
 * pointers to the same object. Until a first Load has succeeded the indexes are empty and lookups
 * by id or name return null.
 */
#include "Brisol/player/CItemDetail.h"

#include "Brisol/player/ItemFile.h"
#include "Brisol/tables/CColor_Configure.h"
#include "Utilites/DebugCustom.h"
#include "platform/Text.h"
#include "platform/Utf8.h"

namespace {

constexpr std::int32_t kBestQuality = 5;
constexpr std::string_view kRed = "[ff0000]";

/// The part of an item file that holds records and texts, each found by its place.
class ItemFile {
public:
    explicit ItemFile(ByteView blob) : m_blob(blob) {}

    // Reads the header first, because its type decides which class is made and so which tails
    // follow. A type for which MakeItemDefinition makes nothing gives null without marking the
    // file as damaged, so Load just skips that record.
    std::unique_ptr<CItemCommon> ReadItem(std::size_t offset) {
        ItemHeader header;
        MessageReader in(From(offset));
        detail::Read(in, header);
        std::unique_ptr<CItemCommon> item = MakeItemDefinition(header.ucItemType);
        if (!in.Ok()) m_ok = false;
        if (!m_ok || !item) return nullptr;
        static_cast<ItemHeader&>(*item) = header;
        item->strItemName = Text(header.itemName);
        item->strItemDesc = Text(header.itemDesc);
        item->strIconInItemBag = Text(header.iconInItemBag);
        // The file writes a line break as two characters, a backslash and an n; here they become a
        // real one.
        ReplaceAll(item->strItemDesc, "\\n", "\n");
        ReadTail<CItemEquip, EquipTail>(*item, in);
        ReadTail<CItemStatus, StatusTail>(*item, in);
        ReadTail<CItemReel, ReelTail>(*item, in);
        ReadTail<CCreateMaterial, MaterialTail>(*item, in);
        if (CItemSkill* skill = ReadTail<CItemSkill, SkillTail>(*item, in)) {
            skill->strSkillName = Text(skill->skillName);
            skill->strSkillEffect = Text(skill->skillEffect);
            skill->strSkillColor = Text(skill->skillColor);
        }
        if (!in.Ok()) m_ok = false;
        return item;
    }
    bool Ok() const { return m_ok; }

private:
    // Reads the Tail part only if the item is of class Item. Otherwise the reader doesn't move, so
    // the calls in ReadItem can be made for every item, in the order in which the tails lie in the
    // file.
    template <typename Item, typename Tail>
    static Item* ReadTail(CItemCommon& item, MessageReader& in) {
        Item* full = dynamic_cast<Item*>(&item);
        if (full) detail::Read(in, static_cast<Tail&>(*full));
        return full;
    }
    // An offset at or past the end gives an empty view, since subspan must not be called with an
    // offset beyond the size.
    ByteView From(std::size_t offset) const {
        return offset < m_blob.size() ? m_blob.subspan(offset) : ByteView{};
    }
    // A length of 0 returns before the offset is looked at. Otherwise the text must lie wholly in
    // the blob: with 100 bytes, offset 96 and length 5, only 4 are left and the file counts as
    // damaged.
    std::string Text(const ItemText& at) {
        if (at.length == 0) return {};
        const ByteView rest = From(at.offset);
        if (rest.size() < at.length) {
            m_ok = false;
            return {};
        }
        return ValidUtf8(AsText(rest.first(at.length)));
    }

    ByteView m_blob;
    // Once false it stays false, which ends the loop in Load and makes it refuse the file.
    bool m_ok = true;
};

/// The colour of a quality; none for those above the best.
std::optional<ColorConfigure> ColorIdOf(std::int32_t quality) {
    // Relies on the colours of qualities 0 to 5 following one another in ColorConfigure: quality 3
    // is the third after CC_CHATCHN_HYPER_QUALITY_0.
    if (quality > kBestQuality) return std::nullopt;
    return static_cast<ColorConfigure>(static_cast<int>(ColorConfigure::CC_CHATCHN_HYPER_QUALITY_0) +
                                       quality);
}
void WarnOfMissing(std::int32_t id) {
    DebugCustom::LogWarning("Item中没有此物品：" + std::to_string(id));
}

}  // namespace

CItemDetail* CItemDetail::GetTheItemDetail() {
    static CItemDetail* m_instance = new CItemDetail;
    return m_instance;
}

// The layout is a count, that many 4-byte offsets, a size and a blob of that size. With 2 items
// the blob starts at byte 4 + 8 + 4 = 16, and the offsets count from there.
void CItemDetail::Load(ByteView data) {
    Reader in(data);
    const auto count = in.Get<std::uint32_t>();
    // The count is widened before it is multiplied, so that with a 64-bit size_t a huge count
    // can't wrap to a small length.
    const ByteView offsets = in.Take(std::size_t{count} * 4);
    const auto size = in.Get<std::uint32_t>();
    ItemFile file(in.Take(size));
    std::vector<std::unique_ptr<CItemCommon>> items;
    for (Reader each(offsets); each.Left() > 0 && file.Ok();)
        if (auto item = file.ReadItem(each.Get<std::uint32_t>())) items.push_back(std::move(item));
    if (!in.Ok() || !file.Ok()) return DebugCustom::LogError("the item database is damaged");
    // Those of an earlier file stay in memory, for others point to them.
    m_vectorItem.assign(kNoItem, nullptr);
    // The maps must be emptied before Add runs: try_emplace would keep an old entry over a new
    // one, and the lists of statuses and groups would go on growing.
    m_mapItemCSV.clear();
    m_mapSkill.clear();
    m_mapStatus.clear();
    m_dcDanYanItemID.clear();
    for (auto& item : items) Add(std::move(item));
}

// Where an id comes twice, m_vectorItem takes the later definition and m_mapSkill keeps the
// earlier one.
void CItemDetail::Add(std::unique_ptr<CItemCommon> item) {
    const std::uint16_t id = item->ustItemID;
    // m_vectorItem has places 0 to kNoItem - 1, so this id would write past its end.
    if (id == kNoItem) return;
    m_vectorItem[id] = item.get();
    // The key is a view of the definition's own name, so the name must not change while the map
    // holds it.
    m_mapItemCSV.try_emplace(item->strItemName, item.get());
    const auto group = static_cast<emDanYaoShowType>(item->nAddResult_Type);
    if (group > emDanYaoShowType::eType_None && group < emDanYaoShowType::eType_Max)
        m_dcDanYanItemID[group].push_back(id);
    if (const auto* skill = dynamic_cast<const CItemSkill*>(item.get());
        skill && !m_mapSkill.try_emplace(id, skill).second)
        DebugCustom::LogError("AddError itemskill ID=" + std::to_string(id));
    // Levels of a status share an id and are told apart by file order alone: the third record with
    // an id becomes level 3.
    if (const auto* status = dynamic_cast<const CItemStatus*>(item.get())) m_mapStatus[id].push_back(status);
    // This comes last because it empties `item`. The pointers stored above stay good, as the
    // definition itself doesn't move when m_items grows.
    m_items.push_back(std::move(item));
}

const CItemCommon* CItemDetail::GetItemByID(std::int32_t id) const {
    return id >= 0 && id < std::ssize(m_vectorItem) ? m_vectorItem[static_cast<std::size_t>(id)] : nullptr;
}

const CItemCommon* CItemDetail::GetItemByName(std::string_view name) const {
    const auto found = m_mapItemCSV.find(name);
    return found == m_mapItemCSV.end() ? nullptr : found->second;
}

const CItemSkill* CItemDetail::GetSkillByID(std::int32_t skillId) const {
    // The range is tested on the full number, because the lookup cuts it to 16 bits: 66536 would
    // otherwise find skill 1000.
    const bool isSkill = (skillId >= 1000 && skillId <= 2399) || (skillId >= 61001 && skillId <= 64000);
    const auto found = m_mapSkill.find(static_cast<std::uint16_t>(skillId));
    return isSkill && found != m_mapSkill.end() ? found->second : nullptr;
}

const CItemStatus* CItemDetail::GetStatus(std::int32_t statusId, std::int32_t level) const {
    if (statusId < 2400 || statusId > 3699 || level < 1 || level > 10) return nullptr;
    const auto found = m_mapStatus.find(static_cast<std::uint16_t>(statusId));
    return found != m_mapStatus.end() && level <= std::ssize(found->second)
               ? found->second[static_cast<std::size_t>(level - 1)]
               : nullptr;
}

const CSuitInfo* CItemDetail::GetSuitInfo(std::uint16_t suitId) const {
    const auto found = m_mapSuitsMan.find(suitId);
    return found == m_mapSuitsMan.end() ? nullptr : &found->second;
}

std::uint16_t CItemDetail::GetSuitID(const CItemCommon& item) {
    // Other kinds of equipment report no suit, even if their sSuitID is set.
    if (!item.IsExclusive() && !item.Is(enumItemType::ITEMTYPE_ARMOUR)) return kNoItem;
    const auto* equip = dynamic_cast<const CItemEquip*>(&item);
    return equip ? equip->sSuitID : kNoItem;
}

std::uint16_t CItemDetail::GetSuitID(std::uint16_t partId, std::uint16_t suitId) const {
    if (const CSuitInfo* suit = suitId == kNoItem ? nullptr : GetSuitInfo(suitId)) return suit->SuitID;
    const CItemCommon* part = GetItemByID(partId);
    return part ? GetSuitID(*part) : kNoItem;
}

// An empty word is never found, even if the list has an empty entry. Of equal words the first
// counts.
std::int32_t CItemDetail::GetIDByConstString(std::string_view word, std::span<const std::string_view> words) {
    if (word.empty()) return -1;
    const auto found = std::ranges::find_if(
        words, [wanted = LowerCase(word)](std::string_view each) { return LowerCase(each) == wanted; });
    return found == words.end() ? -1 : static_cast<std::int32_t>(found - words.begin());
}

emDanYaoShowType CItemDetail::GetItemDanYaoType(std::int32_t id) const {
    for (const auto& [type, items] : m_dcDanYanItemID)
        if (std::find(items.begin(), items.end(), id) != items.end()) return type;
    return emDanYaoShowType::eType_None;
}

// The result is a reference, so an unknown group needs a list that outlives the call. A list from
// the map lasts until the next Load.
const std::vector<std::uint16_t>& CItemDetail::GetDanYaoItemIDList(emDanYaoShowType type) const {
    static const std::vector<std::uint16_t> s_none;
    const auto found = m_dcDanYanItemID.find(type);
    return found == m_dcDanYanItemID.end() ? s_none : found->second;
}

std::int32_t CItemDetail::GetCountByGemId(std::int32_t gemId, std::int32_t index) const {
    constexpr std::int32_t kLast = 19;
    const auto* gem = GetItemByID<CItemGem>(gemId);
    return gem && index <= kLast ? gem->GetValueByID(index) : 0;
}

// ucGemID chooses the field to report. Kinds 101, 103 and 107 to 110 have no field here and give
// 1; kinds outside 100 to 110 give 0.
std::int32_t CItemDetail::GetGemAddPropertyVar(std::int32_t gemId) const {
    const auto* gem = GetItemByID<CItemGem>(gemId);
    if (!gem) return 0;
    switch (gem->ucGemID) {
        case 100:
            return gem->ustAtt[0];
        case 102:
            return gem->ustDef[0];
        case 104:
            return gem->stAddHp;
        case 105:
            return gem->ustExact;
        case 106:
            return gem->ustDodge;
        default:
            return gem->ucGemID > 100 && gem->ucGemID <= 110 ? 1 : 0;
    }
}

// A missing item and a quality above 5 both end in red, but only the missing item is logged. With
// quality 0 and an item of ustLevel 3, the colour is that of quality 3.
std::string CItemDetail::GetQualityColor(std::int32_t id, std::int32_t quality) const {
    const CItemCommon* item = GetItemByID(id);
    if (!item) WarnOfMissing(id);
    const auto color = item ? ColorIdOf(quality < 1 ? item->ustLevel : quality) : std::nullopt;
    return color ? CColor_Configure::Instance()->getColorString(*color) : std::string(kRed);
}

Color CItemDetail::GetQualityColorEx(std::int32_t id, std::int32_t quality) const {
    const CItemCommon* item = GetItemByID(id);
    if (!item) WarnOfMissing(id);
    // Only -1 means the item's own quality here; 0 is a quality with its own colour, unlike in
    // GetQualityColor.
    const auto color = item ? ColorIdOf(quality == -1 ? item->ustLevel : quality) : std::nullopt;
    return color ? CColor_Configure::Instance()->getColorex(*color) : Color{1, 0, 0, 1};
}
