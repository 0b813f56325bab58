/*
 * Turns a table of item definitions in CSV into the bytes of an item file. Column names are
 * matched with the names of the members they fill, and a row's ucItemType decides which kind of
 * item is made before its cells are read into it. Problems go to `complain`, and a row with a
 * problem is left out while the others are still packed.
 */
#include "Brisol/player/PackItems.h"

#include <set>

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/ItemFile.h"
#include "PellorEngine/CsvEx.h"
#include "PellorEngine/ListCell.h"

namespace {

/// The values of one part of a list, with '*' between them.
struct Values {
    // These views point into the cell, so its text must outlive them.
    std::vector<std::string_view> texts;
    std::size_t next = 0;
};

/// Values that are missing at the end keep their defaults.
template <typename T>
bool Read(Values& values, T& member) {
    if constexpr (std::is_arithmetic_v<T>) {
        if (values.next == values.texts.size()) return true;
        using Number = std::conditional_t<std::is_same_v<T, bool>, std::uint8_t, T>;
        const auto number = ParseNumber<Number>(values.texts[values.next++]);
        // A bool is read as a small number, so 1 and 2 are both true. A text that is no number
        // leaves 0 in the member and fails the read.
        member = static_cast<T>(number.value_or(0));
        return number.has_value();
    } else if constexpr (requires { member.begin(); }) {
        return std::all_of(member.begin(), member.end(), [&](auto& each) { return Read(values, each); });
    } else {
        // The members take the values in the order in which VisitMembers gives them, and the fold
        // stops at the first failure.
        return VisitMembers(member, [&](auto&... members) { return (Read(values, members) && ...); });
    }
}
template <typename T>
bool ReadPart(std::string_view part, T& member) {
    Values values{Split(part, '*')};
    // Values left over fail the part: a record of two numbers accepts 1*2, and also 1 with the
    // second at its default, but not 1*2*3.
    return Read(values, member) && values.next == values.texts.size();
}
// A text takes the cell as it stands, so a '*' in it isn't split.
bool ReadCell(std::string_view cell, std::string& text) {
    text = cell;
    return true;
}
template <typename T>
bool ReadCell(std::string_view cell, T& member) {
    return ReadPart(cell, member);
}
template <typename T, std::size_t Size>
bool ReadCell(std::string_view cell, std::array<T, Size>& list) {
    const auto parts = ListParts(cell);
    // More parts than the array holds are an error, while fewer leave the remaining entries at
    // their defaults.
    if (parts.size() > Size) return false;
    for (std::size_t i = 0; i < parts.size(); ++i)
        if (!ReadPart(parts[i], list[i])) return false;
    return true;
}

// It needs no body, as it is never called: decltype uses it to find the class to which a member
// pointer belongs.
template <typename Record, typename T>
Record RecordOf(T Record::*);

/// A column is named like the member that it fills.
struct ItemColumn {
    std::string_view name;
    /// False for a cell that is no value of the member, and for an item of a kind without it.
    bool (*read)(std::string_view cell, CItemCommon& item);
};
template <auto Member>
constexpr std::string_view MemberName() {
    std::string_view name = __PRETTY_FUNCTION__;
    // The compiler's text is cut at the first ';' or ']' and the name starts after the last ':'
    // that remains, so `&ItemHeader::dwCost` gives dwCost. Cutting first matters, as later text
    // may hold colons too.
    name = name.substr(0, name.find_first_of(";]"));
    return name.substr(name.rfind(':') + 1);
}
template <auto... Members>
constexpr auto Columns() {
    return std::array{ItemColumn{MemberName<Members>(), [](std::string_view cell, CItemCommon& item) {
                                     using Record = decltype(RecordOf(Members));
                                     auto* record = dynamic_cast<Record*>(&item);
                                     return record && ReadCell(cell, record->*Members);
                                 }}...};
}
// Columns are found by name, so the order here is free, but a member must be listed to be filled.
// ucItemType is left out because PackItems handles it itself.
constexpr auto kColumns = Columns<
    &ItemHeader::ustItemID, &CItemCommon::strItemName, &CItemCommon::strItemDesc,
    &CItemCommon::strIconInItemBag, &ItemHeader::dwCost, &ItemHeader::stLevelReq, &ItemHeader::ustLevel,
    &ItemHeader::bIsCanSellShop, &ItemHeader::bPickUseitem, &ItemHeader::nPackType,
    &ItemHeader::shUseGetSkill, &ItemHeader::dwRandomMoney, &ItemHeader::dwRandomSliver,
    &ItemHeader::ucRedType, &ItemHeader::bExclusive2, &ItemHeader::nAddResult_Type,
    &ItemHeader::nAddResult_VarType, &ItemHeader::nAddResult_Var, &ItemHeader::nLimitUseCount,
    // what one wears
    &EquipTail::ustCanEquipPart, &EquipTail::stEquipClass, &EquipTail::abEquipProfessionReq,
    &EquipTail::sSuitID, &EquipTail::ucAddAttriCalcType, &EquipTail::sAddAttrValue, &EquipTail::nNeedExp,
    &EquipTail::nAddPower, &EquipTail::sAffixReBItem, &EquipTail::ustNeedWearLevel, &EquipTail::sNeedWearPro,
    &EquipTail::ustQuality_Min, &EquipTail::ustQuality_Max,
    // skills
    &CItemSkill::strSkillName, &CItemSkill::strSkillEffect, &CItemSkill::strSkillColor,
    &SkillTail::ustSkillMaxLvl, &SkillTail::ustAddAttrIndex, &SkillTail::nAddAttrValue,
    &SkillTail::nAddAttrValue_Grow, &SkillTail::ustMeAddStatusID, &SkillTail::ustDstAddStatusID,
    &SkillTail::ustClearStatus, &SkillTail::stSkillType, &SkillTail::shMaxTargetNum, &SkillTail::stSkillNeed,
    &SkillTail::stWeaponNeed, &SkillTail::stSkillQuality, &SkillTail::stSkillClass, &SkillTail::fQualityMod,
    &SkillTail::sSkillGrowValue, &SkillTail::sTuPoAttr, &SkillTail::fPowerMod, &SkillTail::sNeedPro,
    &SkillTail::sNeedRepair, &SkillTail::ustHurtType, &SkillTail::sHeroHarm, &SkillTail::nMonsterHarm,
    &SkillTail::nMijiId, &SkillTail::nMijiJieShu, &SkillTail::sAttr_xs, &SkillTail::sHeroHarm_xs,
    &SkillTail::sMonsterHarm_xs,
    // statuses
    &StatusTail::bAvail, &StatusTail::nStatusHitRate, &StatusTail::iDurationTime, &StatusTail::stType,
    &StatusTail::stPriority, &StatusTail::bIsCanCong, &StatusTail::nSuperpositionCount,
    &StatusTail::bNotAttack, &StatusTail::bNotChant, &StatusTail::nRestoreType, &StatusTail::nXiXue,
    &StatusTail::nToxicDeepenPer, &StatusTail::nZhongDu, &StatusTail::nLiuXue, &StatusTail::bHunLuan,
    &StatusTail::nHuiFu, &StatusTail::nJianMian, &StatusTail::bMianKong, &StatusTail::bBiZhong,
    &StatusTail::bBiPo, &StatusTail::nChangeAttrIndex, &StatusTail::nChangeAttrValue,
    &StatusTail::nChangeAttrPerIndex, &StatusTail::nChangeAttrPerValue,
    // manuals and materials
    &ReelTail::ustAddSkillID, &MaterialTail::stMaterialType, &MaterialTail::stRestoreChildType,
    &MaterialTail::stMaterialLevel>();

const ItemColumn* FindColumn(std::string_view name) {
    const auto found = std::find_if(kColumns.begin(), kColumns.end(),
                                    [name](const ItemColumn& column) { return column.name == name; });
    return found == kColumns.end() ? nullptr : &*found;
}

}  // namespace

Bytes PackItems(std::string_view csv, const std::function<void(const std::string&)>& complain) {
    constexpr std::string_view kTypeColumn = "ucItemType";
    CsvEx rows;
    rows.Load(AsBytes(csv));  // rows of another length are told below
    const std::vector<std::string>& names = rows.GetArrEName();
    const auto typeAt = static_cast<int>(std::find(names.begin(), names.end(), kTypeColumn) - names.begin());
    // Unknown columns are told once here, and the cell loop then passes over them in silence.
    for (const std::string& name : names)
        if (name != kTypeColumn && !FindColumn(name)) complain("items have no " + name);

    ItemFileWriter file;
    std::set<std::uint16_t> ids;
    for (int row = 0; row < rows.GetRows(); ++row) {
        const auto wrong = [&](const std::string& what) {
            complain("line " + std::to_string(rows.GetLine(row)) + ": " + what);
        };
        const auto cells = rows.GetRow(row);
        // The cell loop pairs cells with names by index, so the counts must be equal first.
        if (cells.size() != names.size()) {
            wrong(std::to_string(cells.size()) + " cells for " + std::to_string(names.size()) + " columns");
            continue;
        }
        const std::string_view word = rows.GetData(row, typeAt);
        const auto type = static_cast<enumItemType>(CItemDetail::GetItemTypeByString(word));
        const auto item = MakeItemDefinition(type);
        if (!item) {
            wrong("ucItemType: " + std::string(word));
            continue;
        }
        item->ucItemType = type;
        bool good = true;
        for (std::size_t i = 0; i < cells.size(); ++i) {
            const ItemColumn* column = FindColumn(names[i]);
            // An empty cell keeps the default of its member. After a bad cell the loop goes on, so
            // a row tells all its bad cells.
            if (!column || cells[i].empty() || column->read(cells[i], *item)) continue;
            wrong(names[i] + ": " + std::string(cells[i]));
            good = false;
        }
        // A status has a row for each of its levels.
        const bool isNew = ids.insert(item->ustItemID).second || type == enumItemType::ITEMTYPE_STATUS;
        // The id went into the set even for a status or a row with bad cells, so a later row of
        // another kind with the same id is refused as repeated. Bad cells were told already and
        // bring no second message.
        if (good && (item->ustItemID == kNoItem || !isNew))
            wrong("ustItemID is missing or repeated");
        else if (good)
            file.Add(*item);
    }
    return file.File();
}
